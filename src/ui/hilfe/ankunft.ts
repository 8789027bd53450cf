// Was der Zug geladen hat, und an welchen Halten seiner Strecke es ankommt.
import { HALT_TOLERANZ_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { holeAbfahrtsstrecke, rechneAbfahrtSpitzeM } from "../../lauf/strecke/abfahrt.ts";
import { rechneHaltplatzM } from "../../lauf/strecke/haltplatz.ts";
import { listeStreckenBahnhoefe, type Streckenbahnhof } from "../../lauf/strecke/streckenorte.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { rechneRueckkauf, rueckkaufPreis } from "../../stand/buchung/handel.ts";
import { SCHUTT, TAFEL_TOLERANZ_M } from "../../zug/bau/bauauftraege.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { abladebereich } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";

/** Ein Halt, an dem etwas aus dem Zug ankommt, von seiner Spitze aus; dahinter sind die Wege negativ. */
export interface Zielhalt {
  schluessel: string;
  name: string;
  /** bis dahin, wo sie stehen soll */
  haltM: number;
  /** zwischen diesen beiden Stellen lässt sich abladen */
  vonM: number;
  bisM: number;
  /** bis ans Ende des Bahnsteigs */
  endeM: number;
  /** hier endet das Gleis, und der Zug fährt andersherum weiter */
  wendet?: boolean;
  /** kein Bahnhof, sondern die Tafel einer Baustelle */
  tafel?: true;
}

/** Eine Ware im Zug, die keinem Auftrag gehört, und was der Bahnhof hier damit tut. */
export interface Ware {
  gut: string;
  /** er kauft sie */
  gefragt: boolean;
  /** so lange nimmt er sie zum Kaufpreis zurück */
  zurueckBisMs?: number;
  /** was er sonst dafür gibt; 0, wo er nichts nimmt */
  abgabeEuro: number;
}

export interface Haltelage {
  /** wo als Nächstes etwas ankommt; bei leerem Zug das Ziel der Fahrt */
  ankunft: Zielhalt | null;
  /** was er von der Ladung kauft; nichts, wenn dort nur Reisende aussteigen oder die Fahrt endet */
  dortGefragt: readonly string[];
  /** wo der Zug als Nächstes halten muss: dort oder vorher an einer Wende */
  halt: Zielhalt | null;
  /** der letzte, an dem der Zug vorbei ist */
  verpasst: Zielhalt | null;
}

/** Die Bahnhöfe der Fahrt bis zu ihrem Ziel. Einer dahinter liegt schon im Auslauf, und gleich nach ihm endet das Gleis. */
export function listeFahrthalte(strecke: Pick<Strecke, "segmente" | "zielM">): readonly Streckenbahnhof[] {
  const bisM = strecke.zielM > 0 ? strecke.zielM : Number.POSITIVE_INFINITY;
  return listeStreckenBahnhoefe(strecke).filter(({ startM }) => startM <= bisM);
}

export function liesWaren(spiel: Spiel, hier: string | null): Ware[] {
  const { zustand } = spiel;
  const ort = hier && zustand.aktuellerBahnhofName;
  return zustand.zugLadung
    .filter(({ gut, verdorben }) => gut !== SCHUTT && !verdorben && spiel.frei(gut, 1))
    .map(({ gut }) => {
      const zurueckBisMs = ort ? spiel.ruecknahme(gut).bisMs : undefined;
      return {
        gut,
        gefragt: ort !== null && zurueckBisMs === undefined && rechneAbnahme(zustand, ort, gut) > 0,
        zurueckBisMs,
        abgabeEuro: ort ? rechneRueckkauf(zustand, ort, gut) * rueckkaufPreis(zustand, ort, gut) : 0,
      };
    });
}

/** Der Lokführer legt die Steuerung auch zum Bremsen zurück; wohin es geht, sagt sein Handrad. */
const willZurueck = ({ steuerung, sollKmh = 0, zugGeschwindigkeitMs, fahrtrichtung }: Spiel["zustand"]) =>
  steuerung === "indirekt" ? sollKmh < 0 || zugGeschwindigkeitMs < 0 : fahrtrichtung < 0;

/** Ein Baugleis endet an der Tafel der Baustelle; zurück geht es rückwärts bis zum Bahnhof, an dem es beginnt. */
function findeHalteAmBaugleis(
  { zustand }: Spiel,
  vorDerTafelM: number,
  start: Zielhalt | undefined,
): Pick<Haltelage, "halt" | "verpasst"> {
  if (willZurueck(zustand)) {
    const istDa = start !== undefined && start.bisM > 0;
    return istDa ? { halt: start, verpasst: null } : { halt: null, verpasst: start ?? null };
  }
  const haltM = vorDerTafelM - TAFEL_TOLERANZ_M / 2;
  const lage = { haltM, vonM: vorDerTafelM - TAFEL_TOLERANZ_M, bisM: vorDerTafelM, endeM: haltM };
  return { halt: { schluessel: "", name: "zur Baustelle", ...lage, tafel: true }, verpasst: null };
}

/** Die Halte der Strecke, an denen etwas aus dem Zug ankommt; unterwegs sonst das Ziel der Fahrt. */
export function findeHalte(spiel: Spiel, waren: readonly Ware[], hier: string | null): Haltelage {
  const { zustand, kontext } = spiel;
  const strecke = holeAbfahrtsstrecke(kontext);
  const spitzeM = rechneAbfahrtSpitzeM(kontext);
  const zugM = rechneZuglaenge(zustand);
  const start = bahnhofSchluesselVon(strecke.startBahnhof);
  const ziel = bahnhofSchluesselVon(strecke.zielBahnhof);
  const erwartet = new Set([
    ...zustand.reisende.map((gruppe) => gruppe.ziel).filter((ziel) => spiel.haeltFuerReisende(ziel)),
    ...(zustand.warenAuftraege ?? []).map((auftrag) => auftrag.ziel),
  ]);
  // Wo der Zug noch steht, wird nur verkauft, was nicht eben dort gekauft ist.
  const kauft = (ort: string, { gut, gefragt }: Ware) =>
    ort === hier ? gefragt : rechneAbnahme(zustand, ort, gut) > 0;
  const nimmt = (ort: string) => erwartet.has(ort) || waren.some((ware) => kauft(ort, ware));
  const alle = listeFahrthalte(strecke).map(({ name, startM, endeM }) => ({
    schluessel: bahnhofSchluesselVon(name),
    name: bahnhofsName(name),
    haltM: rechneHaltplatzM(strecke, startM, endeM, zugM) - spitzeM,
    ...abladebereich(zustand, { vonM: startM - spitzeM, bisM: endeM - spitzeM }, zugM),
    endeM: endeM - spitzeM,
  }));
  let halte = alle.filter(({ schluessel }) => nimmt(schluessel));
  const leer = waren.length === 0 && erwartet.size === 0;
  if (halte.every(({ bisM }) => bisM <= 0) && (leer || !hier)) {
    halte = [...halte, ...alle.filter(({ schluessel }) => schluessel === ziel && schluessel !== hier)];
  }
  const ankunft = halte.find(({ bisM }) => bisM > 0) ?? null;
  const wende = strecke.offeneWende(spitzeM - HALT_TOLERANZ_M);
  const wendehalt = wende && alle.find(({ schluessel, bisM }) => bisM > 0 && schluessel === wende.bahnhof);
  const wendetErst = wendehalt && !(ankunft && ankunft.endeM < wendehalt.endeM);
  const dortGefragt = ankunft ? waren.filter((ware) => kauft(ankunft.schluessel, ware)).map(({ gut }) => gut) : [];
  if (strecke.baugleis && !hier) {
    const amStart = alle.find(({ schluessel }) => schluessel === start);
    return { ankunft, dortGefragt, ...findeHalteAmBaugleis(spiel, strecke.baugleis.tafelM - spitzeM, amStart) };
  }
  return {
    ankunft,
    dortGefragt,
    halt: wendetErst ? { ...wendehalt, wendet: true } : ankunft,
    verpasst: halte.findLast(({ bisM, schluessel }) => bisM <= 0 && schluessel !== start) ?? null,
  };
}
