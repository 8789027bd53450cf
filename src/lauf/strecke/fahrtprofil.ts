// Die Strecke, wie sie vor dem Zug liegt: Neigungen, Bögen, Zahnstangen und Tempogrenzen in Fahrtrichtung. Die Tafeln
// bleiben je Segmentliste liegen, damit eine zweite Prüfung derselben Strecke nur noch ihre Fahrt kostet.
import { PFLUG_TEMPO, pflugRaeumt } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneBogenKmh } from "../bewegung/entgleisung.ts";
import { rechneBogenWiderstandPromille } from "../bewegung/gleislage.ts";

/** Das Gleis, gleich wie weit der Zug darauf fährt */
export type Gleis = Pick<Strecke, "segmente" | "laengeM" | "richtungVorwaerts">;
/**
 * The tables below are not keyed by zielM, so two trips with different targets on the same track
 * share them.
 */
export type Pruefstrecke = Gleis & Pick<Strecke, "zielM">;

interface Bereichstueck {
  vonM: number;
  bisM: number;
}

interface Steigungsstueck extends Bereichstueck {
  /** bergauf positiv */
  promille: number;
}

export interface Rampe extends Steigungsstueck {
  /**
   * Each joined slope stays here with its own length and gradient, while `promille` of the ramp
   * itself holds only the steepest of them.
   */
  stuecke: { laengeM: number; promille: number }[];
}

interface Bogenstueck extends Bereichstueck {
  radius: number;
  widerstandPromille: number;
}

const RAMPE_AB_PROMILLE = 0.5;
const RAMPE_LUECKE_M = 1;

/**
 * Results for one travel direction and track length. Each optional field stays undefined until its
 * function is first asked, then is handed out again as the same object, so callers must not alter
 * it.
 */
interface Tafeln {
  vorwaerts: boolean;
  laengeM: number;
  boegen?: readonly Bogenstueck[];
  /** größtes Ende aller Bögen bis zu diesem */
  bogenEnden?: Float64Array;
  profil?: readonly Steigungsstueck[];
  rampen?: Rampe[];
  zahnstangen?: Bereichstueck[];
  bogenmittel?: Float64Array;
  deckel: Map<string, (m: number) => number>;
}

/**
 * Keyed by the identity of the segment list: a new list starts with empty tables, and the old ones
 * can be collected along with their list. A list must therefore not be changed in place once it
 * has been read here.
 */
const jeListe = new WeakMap<readonly Streckensegment[], Tafeln[]>();

function holeTafeln({ segmente, laengeM, richtungVorwaerts: vorwaerts }: Gleis): Tafeln {
  let liste = jeListe.get(segmente);
  if (!liste) {
    liste = [];
    jeListe.set(segmente, liste);
  }
  let tafeln = liste.find((t) => t.vorwaerts === vorwaerts && t.laengeM === laengeM);
  if (!tafeln) {
    tafeln = { vorwaerts, laengeM, deckel: new Map() };
    liste.push(tafeln);
  }
  return tafeln;
}

const vonVorn = (a: Bereichstueck, b: Bereichstueck) => a.vonM - b.vonM;

/** Die Segmente einer Art mit ihren Metern in Fahrtrichtung */
function* geheSegmente(
  { segmente, laengeM, richtungVorwaerts }: Gleis,
  art: Streckensegment["type"],
): Generator<Bereichstueck & { params: Streckensegment["params"] }> {
  for (const { type, start, end, params } of segmente) {
    // Travelling backwards mirrors the metres: on 1000 m of track, a segment from 200 to 500 lies
    // at 500 to 800. Start and end swap so that vonM stays the smaller, but the order of the
    // segments turns round, which is why callers that need an order sort afterwards.
    if (type !== art) continue;
    if (richtungVorwaerts) yield { vonM: start, bisM: end, params };
    else yield { vonM: laengeM - end, bisM: laengeM - start, params };
  }
}

export function rechneStreckenziel({ zielM, laengeM }: Pick<Pruefstrecke, "zielM" | "laengeM">): number {
  // A target of 0 or less means the whole track; a target beyond the end is cut to the track
  // length.
  return zielM > 0 ? Math.min(zielM, laengeM) : laengeM;
}

function listeSteigungen(strecke: Gleis): Steigungsstueck[] {
  const stuecke: Steigungsstueck[] = [];
  // A climb becomes a descent when the train comes from the other side. slope is a fraction, so
  // 0.015 gives 15 ‰ forwards and -15 ‰ backwards.
  const vorzeichen = strecke.richtungVorwaerts ? 1 : -1;
  for (const { vonM, bisM, params } of geheSegmente(strecke, "grade")) {
    if (params.slope) stuecke.push({ vonM, bisM, promille: vorzeichen * params.slope * 1000 });
  }
  return stuecke.sort(vonVorn);
}

/** Lückenlos von 0 bis zum Ende der Strecke */
export function holeSteigungsprofil(strecke: Gleis): readonly Steigungsstueck[] {
  const tafeln = holeTafeln(strecke);
  if (tafeln.profil) return tafeln.profil;
  const profil: Steigungsstueck[] = [];
  let bis = 0;
  // `bis` is how far the profile is already filled. Where slopes overlap, the earlier one keeps
  // its metres and the later one gets only what sticks out beyond it; a piece that would end at or
  // before `bis` vanishes.
  const nimm = (bisM: number, promille: number) => {
    if (bisM <= bis) return;
    profil.push({ vonM: bis, bisM, promille });
    bis = bisM;
  };
  // Each slope first fills the level gap before it, then itself. On 1000 m with 10 ‰ from 200 to
  // 500 this gives 0–200 level, 200–500 at 10 ‰ and, from the last call, 500–1000 level.
  for (const { vonM, bisM, promille } of listeSteigungen(strecke)) {
    nimm(vonM, 0);
    nimm(bisM, promille);
  }
  nimm(strecke.laengeM, 0);
  tafeln.profil = profil;
  return profil;
}

/** Der letzte Platz mit `wert(i) <= m`; -1, wenn keiner. */
function findeLetzten(anzahl: number, wert: (i: number) => number, m: number): number {
  // Binary search, so `wert` must not fall as i grows. Everything below `unten` is <= m and
  // everything from `oben` on is greater; with equal values the last one wins.
  let unten = 0;
  let oben = anzahl;
  while (unten < oben) {
    const mitte = (unten + oben) >> 1;
    if (wert(mitte) <= m) unten = mitte + 1;
    else oben = mitte;
  }
  return unten - 1;
}

export function findeProfilStueck(profil: readonly Steigungsstueck[], m: number): Steigungsstueck | undefined {
  const stueck = profil[findeLetzten(profil.length, (i) => profil[i].vonM, m)];
  // Pieces are half open: at a boundary the next piece counts. Before the first piece, or at the
  // end of the track and beyond, there is none.
  return stueck && m < stueck.bisM ? stueck : undefined;
}

export function listeRampen(strecke: Pruefstrecke): Rampe[] {
  const tafeln = holeTafeln(strecke);
  if (tafeln.rampen) return tafeln.rampen;
  const rampen: Rampe[] = [];
  for (const { vonM, bisM, promille } of listeSteigungen(strecke)) {
    if (promille <= RAMPE_AB_PROMILLE) continue;
    const stueck = { laengeM: bisM - vonM, promille };
    const letzte = rampen.at(-1);
    // Climbs no more than RAMPE_LUECKE_M apart become one ramp. 0–100 at 10 ‰ and 100.5–300 at 15
    // ‰ give 0–300 at 15 ‰, with pieces of 100 m and 199.5 m. The maximum for bisM matters when a
    // short climb lies inside a longer one.
    if (letzte && vonM <= letzte.bisM + RAMPE_LUECKE_M) {
      letzte.bisM = Math.max(letzte.bisM, bisM);
      letzte.promille = Math.max(letzte.promille, promille);
      letzte.stuecke.push(stueck);
    } else rampen.push({ vonM, bisM, promille, stuecke: [stueck] });
  }
  tafeln.rampen = rampen;
  return rampen;
}

export function listeZahnstangen(strecke: Gleis): readonly Bereichstueck[] {
  const tafeln = holeTafeln(strecke);
  tafeln.zahnstangen ??= Array.from(geheSegmente(strecke, "zahnstange"), ({ vonM, bisM }) => ({ vonM, bisM }));
  return tafeln.zahnstangen;
}

function holeBoegen(strecke: Pruefstrecke): { boegen: readonly Bogenstueck[]; enden: Float64Array } {
  const tafeln = holeTafeln(strecke);
  if (!tafeln.boegen || !tafeln.bogenEnden) {
    const boegen: Bogenstueck[] = [];
    for (const { vonM, bisM, params } of geheSegmente(strecke, "curve")) {
      const { radius } = params;
      if (radius) boegen.push({ vonM, bisM, radius, widerstandPromille: rechneBogenWiderstandPromille(radius) });
    }
    boegen.sort(vonVorn);
    const enden = new Float64Array(boegen.length);
    // Curves are sorted by their start, so their ends may jump back. The running maximum never
    // falls and can be searched: ends 500 and 200 become 500 and 500.
    for (const [i, { bisM }] of boegen.entries()) enden[i] = i > 0 ? Math.max(enden[i - 1], bisM) : bisM;
    tafeln.boegen = boegen;
    tafeln.bogenEnden = enden;
  }
  return { boegen: tafeln.boegen, enden: tafeln.bogenEnden };
}

/** Ruft `nimm` für jeden Bogen, der in das Stück reicht, mit der gemeinsamen Länge. */
export function geheBoegen(
  strecke: Pruefstrecke,
  vonM: number,
  bisM: number,
  nimm: (bogen: Bogenstueck, laengeM: number) => void,
): void {
  const { boegen, enden } = holeBoegen(strecke);
  // Starts at the first curve whose running maximum lies beyond vonM, as all before it have ended
  // by then. Later curves may still have ended too, so the shared length is checked for each one.
  for (let i = findeLetzten(boegen.length, (k) => enden[k], vonM) + 1; i < boegen.length; i++) {
    const bogen = boegen[i];
    if (bogen.vonM >= bisM) return;
    const laengeM = Math.min(bisM, bogen.bisM) - Math.max(vonM, bogen.vonM);
    if (laengeM > 0) nimm(bogen, laengeM);
  }
}

/** Der mittlere Bogenwiderstand je Zelle von `zelleM`, wie sie der Reihe nach auf den Stücken des Profils liegen; in ‰ */
export function holeBogenmittel(strecke: Pruefstrecke, zelleM: number): Float64Array {
  const tafeln = holeTafeln(strecke);
  if (tafeln.bogenmittel) return tafeln.bogenmittel;
  const mittel: number[] = [];
  for (const { vonM, bisM } of holeSteigungsprofil(strecke)) {
    // The cells start afresh on each profile piece and its last one may be shorter: 250 m in cells
    // of 100 m gives 100, 100 and 50. Whoever reads the array by index has to step through the
    // pieces the same way.
    for (let m = vonM; m < bisM; m += zelleM) {
      const endeM = Math.min(bisM, m + zelleM);
      let summe = 0;
      geheBoegen(strecke, m, endeM, ({ widerstandPromille }, laengeM) => {
        summe += widerstandPromille * laengeM;
      });
      // Weighted by length over the true cell length: 30 m of curve at 4 ‰ in a 100 m cell gives
      // 1.2 ‰. Overlapping curves add up.
      mittel.push(summe / (endeM - m));
    }
  }
  tafeln.bogenmittel = Float64Array.from(mittel);
  return tafeln.bogenmittel;
}

/** Stelle -> Quadrat des erlaubten Tempos (m/s); unendlich ohne Grenze. Sie gilt, bis der ganze Zug vorbei ist. */
export function holeTempoDeckel(
  strecke: Pruefstrecke,
  zugLaengeM: number,
  kurvenFaktor: number,
  lok: Pick<Lokmodell, "schneepflug"> = {},
): (m: number) => number {
  const { deckel } = holeTafeln(strecke);
  // Everything besides the track that changes the limits has to be in this key, or one train would
  // get the limits of another.
  const schluessel = `${zugLaengeM}|${kurvenFaktor}|${lok.schneepflug === true}`;
  const bekannt = deckel.get(schluessel);
  if (bekannt) return bekannt;

  const grenzen: (Bereichstueck & { v2: number })[] = [];
  const nimm = ({ vonM, bisM }: Bereichstueck, kmh: number) => {
    // The end moves back by the train length, because the last wagon must clear the limit too. 36
    // km/h from 1000 to 1200 with a 100 m train gives 100 m²/s² from 1000 to 1300.
    grenzen.push({ vonM, bisM: bisM + zugLaengeM, v2: (kmh / 3.6) ** 2 });
  };
  for (const stueck of geheSegmente(strecke, "obstacle")) {
    const kmh = stueck.params.speed_limit_kmh ?? 0;
    if (kmh > 0) nimm(stueck, kmh * (pflugRaeumt(lok, stueck.params) ? PFLUG_TEMPO : 1));
  }
  for (const stueck of geheSegmente(strecke, "curve")) {
    if (stueck.params.radius) nimm(stueck, rechneBogenKmh(stueck.params.radius) * kurvenFaktor);
  }
  grenzen.sort(vonVorn);
  // The lowest limit can change only where one begins or ends, so one value per such place is
  // enough.
  const stellen = [...new Set(grenzen.flatMap(({ vonM, bisM }) => [vonM, bisM]))].sort((a, b) => a - b);
  const werte = new Float64Array(stellen.length);
  let offen: typeof grenzen = [];
  let naechste = 0;
  for (const [i, m] of stellen.entries()) {
    while (naechste < grenzen.length && grenzen[naechste].vonM <= m) offen.push(grenzen[naechste++]);
    // A limit no longer counts at its exact end. If none is left open, the reduce below yields
    // infinity.
    offen = offen.filter((g) => g.bisM > m);
    werte[i] = offen.reduce((kleinstes, { v2 }) => Math.min(kleinstes, v2), Number.POSITIVE_INFINITY);
  }
  // Wer fährt, fragt der Reihe nach: Meist gilt noch die Stelle von eben oder die nächste.
  let hier = -1;
  // Index -1 stands for the stretch before the first place, where nothing limits the train. The
  // last index holds without end.
  const gilt = (i: number, m: number) => (i < 0 || stellen[i] <= m) && (i + 1 >= stellen.length || m < stellen[i + 1]);
  const frage = (m: number) => {
    // `hier` is shared by all who get this function from the cache. It only shortens the search:
    // jumps and steps backwards fall through to the binary search and give the same answer.
    if (!gilt(hier, m)) hier = gilt(hier + 1, m) ? hier + 1 : findeLetzten(stellen.length, (i) => stellen[i], m);
    return hier < 0 ? Number.POSITIVE_INFINITY : werte[hier];
  };
  deckel.set(schluessel, frage);
  return frage;
}
