// Preise und Abnehmer: ein Gut kostet ab Werk überall fast gleich; wo es fehlt, kommen Fracht und Spanne dazu.

import {
  HANDELSWERT_HOECHSTENS_EURO,
  handelswertEuro,
  preisMitPromille,
} from "../../../src/zug/daten/wirtschaftskodierung.ts";
import { preisAbWerkEuro } from "../../../src/zug/waren/preise.ts";
import { FRANKEN_AB_WERK } from "../../../src/zug/waren/preistabelle.ts";
import { FRANKEN_1903_EURO, frachtEuro } from "../../../src/zug/waren/tarif.ts";
import { gutGewichtKg } from "../../../src/zug/waren/waren.ts";
import { wuerfel } from "../erdmass.ts";
import type { Faktenort } from "../fakten.ts";
import type { Ortswirtschaft } from "./betriebe.ts";
import type { Bedarf } from "./tafeln.ts";
import type { Wegenetz } from "./wegenetz.ts";

interface Markt {
  /** je Ort Gut -> Aufschlag in Promille des Handelswerts */
  kaufen: Map<string, number>[];
  verkaufen: Map<string, number>[];
  kohleKm: number[];
}

/** Mit dem Weg vom Erzeuger steigt der Preis; darum bringt der Sprung zum Nachbarort auch bei teurer Ware wenig. */
const SPANNE_FERN = 0.12;
const SPANNE_WEG_KM = 100;
/** Lohn des Händlers je Wagen; bei billiger Ware höchstens dieser Anteil. */
const HANDELSLOHN_EURO = 350;
const HANDELSLOHN_ANTEIL = 0.03;
/** In der Stadt ist die Kundschaft dichter: je Verdoppelung der Einwohner über tausend. */
const SPANNE_JE_VERDOPPLUNG = 0.002;
/** Kleine Erzeuger arbeiten teurer als große: so viele km Fracht je fehlender Größe. */
const KLEINERZEUGER_KM = 2;
/** Über diesen Frachtanteil lohnt billige Ware den Weg nicht mehr, Kohle ausgenommen. */
const FRACHT_HOECHSTENS = 1.2;
const FRACHT_FREI_FRANKEN = 0.5;

function frachtFranken(gut: string, km: number): number {
  return frachtEuro(gut, gutGewichtKg(gut), km);
}

/** Aufschlag so weit vom Erzeuger, in Promille des Handelswerts. `verkauf` ist der Aufschlag beim Abnehmer. */
function promille(gut: string, km: number, verkauf?: number): number {
  const wert = handelswertEuro(gut);
  const fracht = frachtFranken(gut, km) - (verkauf === undefined ? frachtFranken(gut, 0) : 0);
  const spanne = SPANNE_FERN * (1 - Math.exp(-km / SPANNE_WEG_KM)) + (verkauf ?? 0);
  return Math.round(((wert + fracht * FRANKEN_1903_EURO) * (1 + spanne) - wert) * (1000 / wert));
}

/** Was der Ort haben will: der Bedarf seiner Leute und die Rohstoffe seiner Werke. */
function wuensche(
  ort: Faktenort,
  einwohner: number,
  wirtschaft: Ortswirtschaft,
  bedarf: readonly Bedarf[],
): Set<string> {
  const gueter = new Set<string>();
  const zufall = wuerfel(`Bedarf ${ort.key}`);
  for (const { gut, ab, bis } of bedarf) {
    const schwelle = ab * (0.75 + 0.5 * zufall());
    if (einwohner >= schwelle && einwohner <= bis) gueter.add(gut);
  }
  for (const { art } of wirtschaft.betriebe) for (const gut of art.braucht) gueter.add(gut);
  for (const gut of wirtschaft.angebot.keys()) gueter.delete(gut);
  return gueter;
}

export function rechneMarkt(
  orte: readonly Faktenort[],
  einwohner: readonly number[],
  wirtschaft: readonly Ortswirtschaft[],
  bedarf: readonly Bedarf[],
  netz: Wegenetz,
): Markt {
  const gewuenscht = orte.map((ort, i) =>
    ort.art === "abzweig" ? new Set<string>() : wuensche(ort, einwohner[i]!, wirtschaft[i]!, bedarf),
  );
  const markt: Markt = { kaufen: orte.map(() => new Map()), verkaufen: orte.map(() => new Map()), kohleKm: [] };
  for (const gut of Object.keys(FRANKEN_AB_WERK)) {
    const quellen: [number, number][] = [];
    for (const [i, { angebot }] of wirtschaft.entries()) {
      const posten = angebot.get(gut);
      if (posten) quellen.push([i, posten.aufschlagKm + KLEINERZEUGER_KM * (6 - posten.groesse)]);
    }
    if (!quellen.length) continue;
    const km = netz.entfernungen(quellen);
    if (gut === "Kohle") markt.kohleKm = [...km].map((weg) => Math.round(weg));
    for (const [i] of quellen) markt.kaufen[i]!.set(gut, promille(gut, km[i]!));
    const lohn = Math.min(HANDELSLOHN_ANTEIL, HANDELSLOHN_EURO / handelswertEuro(gut));
    for (const i of orte.keys()) {
      if (!gewuenscht[i]!.has(gut) || !Number.isFinite(km[i]!)) continue;
      const frachtJe100kg = (frachtFranken(gut, km[i]!) / gutGewichtKg(gut)) * 100;
      const zuWeit = frachtJe100kg > FRANKEN_AB_WERK[gut]! * FRACHT_HOECHSTENS + FRACHT_FREI_FRANKEN;
      if (zuWeit && gut !== "Kohle") continue;
      const stadt = Math.max(0, Math.log2(einwohner[i]! / 1000)) * SPANNE_JE_VERDOPPLUNG;
      markt.verkaufen[i]!.set(gut, promille(gut, km[i]!, lohn + stadt));
    }
  }
  return markt;
}

const NAHE_ZIELE = 3;
/** Ferne Ziele liegen wenigstens so viel weiter als das letzte nahe. */
const FERNE_ZIELE = [1.6, 2.6, 4];
const FERN_AB_KM = 25;
const AUFTRAG_HOECHSTENS_KM = 600;
/** Darunter bliebe vom Lohn eines Auftrags nichts übrig. */
const AUFTRAG_GEWINN = 1.03;

/** Zu jedem Gut des Angebots: Zahl der nahen Ziele, dann Ort und km aller Ziele. */
export function auftragsziele(ort: number, gueter: readonly string[], markt: Markt, netz: Wegenetz): number[][] {
  const zeilen = gueter.map((): number[] => [0]);
  // Der Bonus eines Auftrags hängt am ganzen Warenwert: Für die teuersten Güter gibt es keinen.
  const mindestens = gueter.map((gut) =>
    preisAbWerkEuro(gut) > HANDELSWERT_HOECHSTENS_EURO
      ? Infinity
      : preisMitPromille(gut, markt.kaufen[ort]!.get(gut)!) * AUFTRAG_GEWINN,
  );
  let offen = mindestens.filter(Number.isFinite).length;
  if (!offen) return zeilen;
  netz.laufe([[ort, 0]], (ziel, km) => {
    if (km > AUFTRAG_HOECHSTENS_KM) return "halt";
    const nimmt = markt.verkaufen[ziel]!;
    if (ziel === ort || !nimmt.size) return undefined;
    for (const [g, gut] of gueter.entries()) {
      const zeile = zeilen[g]!;
      const bisher = (zeile.length - 1) / 2;
      const aufschlag = nimmt.get(gut);
      if (bisher >= NAHE_ZIELE + FERNE_ZIELE.length || aufschlag === undefined) continue;
      if (preisMitPromille(gut, aufschlag) < mindestens[g]!) continue;
      if (bisher < NAHE_ZIELE) zeile[0] = bisher + 1;
      else if (km < Math.max(FERN_AB_KM, zeile[NAHE_ZIELE * 2]!) * FERNE_ZIELE[bisher - NAHE_ZIELE]!) continue;
      zeile.push(ziel, Math.max(1, Math.round(km)));
      if (bisher + 1 === NAHE_ZIELE + FERNE_ZIELE.length) offen--;
    }
    return offen ? undefined : "halt";
  });
  return zeilen.map((zeile) => (zeile.length > 1 ? zeile : []));
}
