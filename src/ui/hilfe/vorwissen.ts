// Was die Führung im Bahnhof voraus weiß: womit hier etwas zu verdienen ist, und ob der Zug dort ankommt, wohin er gleich
// abfährt. Beides zu suchen dauert: Solange sich an der Lage nichts ändert, bleibt es dabei.
import { stelleWetterfrage } from "../../spiel/auskunft/probefahrt/probefahrt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { gueterwagenName } from "../../zug/wagen/wagenliste.ts";
import { findeHalte, liesWaren, type Ware } from "./ankunft.ts";
import { findeTrotzdemGefragt, type Geschaeft, sucheGeschaeft } from "./erstesGeschaeft.ts";
import { halteRundum, halteVoraus, ladeFahrt, schafftEs, sucheHindernis } from "./fahrprobe.ts";

export interface Abfahrtshindernis {
  /** im Wortlaut der Karte */
  text: string;
  /** Name eines Halts, zu dem der Zug so käme */
  ausweg?: string;
}

export interface Vorwissen {
  /** womit von hier aus etwas zu verdienen ist: was zu kaufen oder wohin die Ladung zu bringen ist */
  geschaeft: Geschaeft | null;
  /** was den Zug auf dem Weg zur nächsten Ankunft aufhielte, so wie er jetzt dasteht */
  hindernis: Abfahrtshindernis | null;
  /** ohne Geschäft: welcher Ort eine geladene Ware nähme, wenn der Weg dorthin nicht zu schwer wäre */
  schwerErreichbar: ReadonlyMap<string, string>;
}

export const WEISS_NICHTS: Vorwissen = { geschaeft: null, hindernis: null, schwerErreichbar: new Map() };

function findeAnkunft(spiel: Spiel) {
  const hier = spiel.bahnhofHier();
  const waren = liesWaren(spiel, hier);
  return { waren, ankunft: findeHalte(spiel, waren, hier).ankunft };
}

/** Der nächste Halt, zu dem der Zug so käme, wie er ist. */
function* sucheAusweg(spiel: Spiel, hier: string, nicht: string): Generator<void, string | undefined> {
  for (const ziel of [...halteVoraus(spiel), ...halteRundum(hier)]) {
    if (ziel.name === hier || ziel.name === nicht) continue;
    const fahrt = yield* ladeFahrt(spiel, hier, ziel);
    if (fahrt && (yield* schafftEs(spiel, fahrt.strecke, spiel.zustand))) return bahnhofsName(ziel.name);
  }
  return undefined;
}

/** Ein leerer Zug soll erst laden, und wohin das Geschäft seine Ware bringt, ist schon geprüft. */
function istGeprueft({ zustand }: Spiel, waren: readonly Ware[], { halt }: Geschaeft, ankunft: string): boolean {
  if (waren.length > 0) return halt === ankunft;
  return zustand.personenwagen.length === 0 && !zustand.warenAuftraege?.length;
}

function* sucheAbfahrtshindernis(spiel: Spiel, geschaeft: Geschaeft | null): Generator<void, Abfahrtshindernis | null> {
  const { zustand } = spiel;
  const { waren, ankunft } = findeAnkunft(spiel);
  if (!ankunft || (geschaeft && istGeprueft(spiel, waren, geschaeft, ankunft.schluessel))) return null;
  const hier = zustand.aktuellerBahnhofName;
  const ziel = halteVoraus(spiel).find(({ name }) => bahnhofSchluesselVon(name) === ankunft.schluessel);
  const fahrt = ziel && (yield* ladeFahrt(spiel, hier, ziel));
  const hindernis = fahrt && (yield* sucheHindernis(spiel, fahrt.strecke, zustand));
  if (!hindernis || hindernis.nurBeiNaesse) return null;
  const { text } = hindernis;
  if (waren.length > 0) return { text, ausweg: geschaeft?.haltName };
  // Ein Auftrag hat nur ein Ziel.
  return zustand.warenAuftraege?.length ? { text } : { text, ausweg: yield* sucheAusweg(spiel, hier, ziel.name) };
}

interface Fund {
  marke: string;
  geldEuro: number;
  vorwissen: Vorwissen;
}

const funde = new WeakMap<Spiel, Fund>();
/** Wer so viel ärmer ist, kann sich den alten Rat vielleicht nicht mehr leisten. */
const AERMER_ANTEIL = 0.9;

/** Alles, woran Geschäft und Hindernis hängen: der Ort, der Weg, die Schiene und der Zug. */
function markeVon(spiel: Spiel): string {
  const { zustand, strecke } = spiel;
  return [
    zustand.aktuellerBahnhofName,
    strecke.name,
    findeAnkunft(spiel).ankunft?.schluessel,
    stelleWetterfrage(spiel).schieneHier,
    zustand.aktuellerZugtypName,
    zustand.personenwagen.length,
    ...zustand.gueterwagen.map(gueterwagenName),
    ...zustand.zugLadung.map(({ gut, menge }) => `${gut} ${menge}`),
  ].join("|");
}

/** Was zur Lage gehört; undefined, wenn es erst zu suchen ist. Gehandelt wird nur im Stand. */
export function holeVorwissen(spiel: Spiel): Vorwissen | undefined {
  if (!spiel.imBahnhof() || !spiel.steht) return WEISS_NICHTS;
  const fund = funde.get(spiel);
  const { zugLadung, spielerGeldEuro } = spiel.zustand;
  if (fund?.marke !== markeVon(spiel)) return undefined;
  return zugLadung.length > 0 || spielerGeldEuro >= AERMER_ANTEIL * fund.geldEuro ? fund.vorwissen : undefined;
}

function* rechneVorwissen(spiel: Spiel): Generator<void, Vorwissen> {
  yield;
  const geschaeft = yield* sucheGeschaeft(spiel);
  const hindernis = yield* sucheAbfahrtshindernis(spiel, geschaeft);
  return { geschaeft, hindernis, schwerErreichbar: geschaeft ? new Map() : findeTrotzdemGefragt(spiel) };
}

/** Der Spieler wartet nicht darauf: Fährt er unterdessen an oder kauft etwas, gilt der Fund nicht. */
export function* sucheVorwissen(spiel: Spiel): Generator<void, Vorwissen> {
  const bekannt = holeVorwissen(spiel);
  if (bekannt) return bekannt;
  const marke = markeVon(spiel);
  const geldEuro = spiel.zustand.spielerGeldEuro;
  const rechnung = rechneVorwissen(spiel);
  let schritt = rechnung.next();
  for (; !schritt.done; schritt = rechnung.next()) {
    yield;
    if (!spiel.imBahnhof() || !spiel.steht) return WEISS_NICHTS;
  }
  const vorwissen = schritt.value;
  if (markeVon(spiel) === marke) funde.set(spiel, { marke, geldEuro, vorwissen });
  return vorwissen;
}

/**
 * Zu welchem Kauf die Führung hier rät; null: zu keinem, undefined: Sie sucht noch. Gesucht wird dafür nicht: Das hielte
 * den Bahnhof auf.
 */
export const empfohlenerKauf = (spiel: Spiel): Geschaeft | null | undefined =>
  spiel.zustand.zugLadung.length > 0 ? null : holeVorwissen(spiel)?.geschaeft;
