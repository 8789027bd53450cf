// Hinter einer eingestürzten Brücke steht mancher Zug in einem Tal ohne Ausgang. Heraus kommt er nur geschleppt, oder wenn er
// die Güter für eine Behelfsbrücke schon an Bord hat.
import { fehlendeStuecke, type Materialliste, reparaturMaterial } from "../../zug/bau/bauauftraege.ts";
import { kommtHeim } from "../../zug/bau/depotorte.ts";
import { findePfad } from "../../zug/netz/pfade.ts";
import { findeStelle, gleisAb, STELLE } from "../../zug/netz/stellengleise.ts";
import { EINGESTUERZT, type Freischaltung, SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { findeBahnsteig } from "../../zug/strecke/bahnsteig.ts";
import type { Spiel } from "../spiel.ts";

/** Eine gefallene Brücke, hinter der es heimgeht, und was sie ersetzt */
interface Ausgang {
  stelle: string;
  liefern: Materialliste;
}

/** Was der Zug an einer Stelle vom Heimweg weiß */
interface Heimlage {
  netz: readonly Freischaltung[];
  marken: number;
  strecke: string;
  positionM: number;
  bahnhof: string | null;
  /** null, solange ein offener Weg heimführt */
  ausgaenge: readonly Ausgang[] | null;
}

interface HeimwegFelder {
  heimlage: Heimlage | null;
}

export const heimwegFelder = (): HeimwegFelder => ({ heimlage: null });

function sucheAusgaenge(spiel: Spiel): readonly Ausgang[] | null {
  const { zustand, strecke } = spiel;
  const { freischaltungen } = zustand;
  const gefallene = freischaltungen.filter((marke) => marke.startsWith(EINGESTUERZT));
  if (gefallene.length === 0) return null;
  const hier = spiel.bahnhofHier() ?? findeBahnsteig(strecke, 0, zustand.streckePositionM)?.name;
  if (hier === undefined) return [];
  if (kommtHeim(zustand, hier)) return null;
  const offen = [...freischaltungen, SPERREN_BEACHTEN];
  return gefallene.flatMap((marke) => {
    const stelle = marke.slice(EINGESTUERZT.length);
    const orte = gleisAb(stelle, freischaltungen) ?? [];
    const draussen = orte.some((ort) => kommtHeim(zustand, ort));
    if (!draussen || !orte.some((ort) => ort === hier || findePfad(hier, ort, offen))) return [];
    const [, { von_m, bis_m }] = findeStelle(stelle)!;
    return { stelle, liefern: reparaturMaterial("eingestuerzt", Math.abs(bis_m - von_m)).liefern };
  });
}

/** An derselben Stelle wird nicht zwanzigmal in der Sekunde gesucht. */
function holeAusgaenge(spiel: Spiel): readonly Ausgang[] | null {
  const { freischaltungen: netz, streckeName: strecke, streckePositionM: positionM } = spiel.zustand;
  const bahnhof = spiel.bahnhofHier();
  const merk = spiel.heimlage;
  // Ein Einsturz hängt sich an dieselbe Liste an, eine Reparatur bringt eine neue.
  const selbesNetz = merk?.netz === netz && merk.marken === netz.length;
  if (selbesNetz && merk.strecke === strecke && merk.positionM === positionM && merk.bahnhof === bahnhof) {
    return merk.ausgaenge;
  }
  const ausgaenge = sucheAusgaenge(spiel);
  spiel.heimlage = { netz, marken: netz.length, strecke, positionM, bahnhof, ausgaenge };
  return ausgaenge;
}

/** Ob der Zug in einem Tal steht, aus dem er sich nicht selbst helfen kann. */
export function sitztHinterDerLuecke(spiel: Spiel): boolean {
  const ausgaenge = holeAusgaenge(spiel);
  if (!ausgaenge) return false;
  return !ausgaenge.some(({ stelle, liefern }) =>
    Object.entries(spiel.zustand.bauauftraege?.[STELLE + stelle]?.liefern ?? liefern).every(
      ([gut, wagen]) => spiel.freieMenge(gut) >= fehlendeStuecke(gut, wagen),
    ),
  );
}
