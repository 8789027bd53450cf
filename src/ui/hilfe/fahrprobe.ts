// Kommt der Zug dort an, mit dieser Ladung und bei diesem Wetter? Die Führung fragt, was auch die Karte fragt, und rät zu
// nichts, woran ein Neuling verzweifelt.
import { holeZugdaten, rechneBremsbarKmh } from "../../lauf/bremse/bremsvermoegen.ts";
import { holeSteigungsprofil } from "../../lauf/strecke/fahrtprofil.ts";
import { planeProbefahrt } from "../../spiel/auskunft/probefahrt/probefahrt.ts";
import { pruefeHindernisAuf, type Weghindernis } from "../../spiel/auskunft/weghindernis.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { sucheUmweg } from "../../spiel/ziele/ziele.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { suchePfad, umkreis } from "../../zug/netz/pfade.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { sucheStreckenplan } from "../../zug/strecke/streckenplan.ts";
import { listeFahrthalte } from "./ankunft.ts";

/** Ein Halt, zu dem der Zug fahren könnte. */
export interface Fahrziel {
  /** Schlüssel des Halts */
  name: string;
  /** Gleis bis dorthin, ohne Rücksicht auf Wenden */
  gleisM: number;
  /** Er liegt an der Strecke, die der Zug schon hat, und über diese Orte führt sie dorthin. */
  ueber?: readonly string[];
}

export interface Fahrt {
  strecke: Strecke;
  distanzM: number;
}

/** So viele Halte rundum kommen in Frage, wenn an der Strecke keiner etwas nimmt. */
const NACHBARN = 12;
const UMWEG_M = 500;
/** So schnell soll er auf einem Gefälle wenigstens noch fahren und halten können; ein kurzes zählt nicht. */
const BERGAB_KMH = 15;
const GEFAELLE_M = 500;

/** Halte vor der Lok, der nächste zuerst, mit dem Weg bis ans Ende ihres Bahnsteigs. */
export function halteVoraus(spiel: Spiel): Fahrziel[] {
  const { strecke } = spiel;
  const spitzeM = spiel.lokSpitzeM();
  const voraus = listeFahrthalte(strecke).filter(({ endeM }) => endeM > spitzeM);
  return voraus.map(({ name, endeM }, i) => {
    const davor = voraus.slice(0, i);
    const ueber = strecke.ueber.filter((punkt) => davor.some((halt) => halt.name === punkt));
    return { name, gleisM: endeM - spitzeM, ueber };
  });
}

/** Halte an anderen Strecken, der nächste zuerst */
export const halteRundum = (hier: string): Fahrziel[] =>
  umkreis(hier, knoten, abschnitte, NACHBARN).halte.map(([name, gleisM]) => ({ name, gleisM }));

/** Wie weit der Zug dorthin fährt; null, wo er unterwegs wenden müsste oder gar nicht hinkommt. */
function* sucheDistanzM(hier: string, { name, gleisM, ueber }: Fahrziel): Generator<void, number | null> {
  if (ueber) return gleisM;
  const pfad = yield* suchePfad(hier, name);
  return pfad && pfad.laenge <= gleisM + UMWEG_M ? pfad.laenge : null;
}

/** Der Weg dorthin, wie der Zug ihn nähme; null, wo er unterwegs wenden müsste. */
export function* ladeFahrt(spiel: Spiel, hier: string, ziel: Fahrziel): Generator<void, Fahrt | null> {
  const distanzM = yield* sucheDistanzM(hier, ziel);
  if (distanzM === null) return null;
  const kurz = streckenName(hier, ziel.name, ziel.ueber);
  const name = ziel.ueber ? kurz : ((yield* sucheUmweg(spiel, kurz)) ?? kurz);
  yield;
  // Erst der Plan, dann das Profil daraus: Beides zugleich hielte das erste Bild an.
  const gelesen = leseStreckenName(name);
  if (gelesen) yield* sucheStreckenplan(gelesen, spiel.zustand.freischaltungen);
  yield;
  const strecke = spiel.ladePlanstrecke(name);
  yield;
  return strecke && { strecke, distanzM };
}

/** Ein langes Gefälle, das seine Bremsen nur im Schritt beherrschen, schafft ein Zug; ein Neuling verzweifelt daran. */
function* schleichtBergab(
  { eigenschaften: lok }: Spiel,
  strecke: Strecke,
  zustand: Spielzustand,
): Generator<void, boolean> {
  const zug = holeZugdaten(zustand, lok);
  let laengeM = 0;
  for (const { vonM, bisM, promille } of holeSteigungsprofil(strecke)) {
    yield;
    const schleicht = promille < 0 && rechneBremsbarKmh(lok, zug, -promille) < BERGAB_KMH;
    laengeM = schleicht ? laengeM + bisM - vonM : 0;
    if (laengeM > GEFAELLE_M) return true;
  }
  return false;
}

/** Was den Zug aufhielte, im Wortlaut der Karte. */
export function* sucheHindernis(
  spiel: Spiel,
  strecke: Strecke,
  zustand: Spielzustand,
): Generator<void, Weghindernis | null> {
  const fahrt = planeProbefahrt(spiel, strecke.name, { zustand });
  yield;
  return yield* pruefeHindernisAuf(fahrt, strecke, Number.POSITIVE_INFINITY);
}

/** Sagt von einem Hindernis, ob es nicht zählt. */
export type Duldung = (hindernis: Weghindernis) => true | undefined;

/** Ob er ankommt, ohne bergab zu schleichen; ohne `duldet` auch bei schlechterem Wetter, als zu erwarten ist. */
export function* schafftEs(
  spiel: Spiel,
  strecke: Strecke,
  zustand: Spielzustand,
  duldet?: Duldung,
): Generator<void, boolean> {
  if (yield* schleichtBergab(spiel, strecke, zustand)) return false;
  yield;
  const hindernis = yield* sucheHindernis(spiel, strecke, zustand);
  return hindernis === null || duldet?.(hindernis) === true;
}
