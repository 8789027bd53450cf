// Die Gefahren einer ganzen Fahrt bis zum Ziel. Wo der Spieler die Strecke nicht kennt, erfährt er nur,
// zwischen welchen Bahnhöfen sie liegen.
import { PFLUG_TEMPO } from "../../zug/lok/ausruestung.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { bekanntBei } from "../../zug/strecke/streckenkunde.ts";
import {
  beschreibeOrtZwischen,
  findeBahnhofIndex,
  findeStreckenAbschnitt,
  formatiereEntgleisHinweis,
  type Kartenanker,
  kmText,
  listeStreckenBahnhoefe,
  rechneBogenRatKmh,
  tempoListeText,
} from "../strecke/streckenorte.ts";
import { rechneWehenStufe, WEHENSTUFEN } from "../wetter/schnee.ts";
import { wehenPrognose } from "../wetter/wehenprognose.ts";
import { holeFahrtgrenzeM } from "./vorschau.ts";

type Hinweisart = "langsam" | "kurve" | "gefaelle" | "steigung" | "wehe";

export interface Streckenhinweis {
  stufe: "hindernis" | "moeglich" | "gut" | "unbekannt" | "steckt" | "halt";
  art?: Hinweisart;
  text: string;
  /** ordnet die Zeilen */
  beiM?: number;
  karte?: Kartenanker & { art?: Hinweisart; info?: string };
  /**
   * The lowest limit named in `text`, as a number. It stays unset for a closed or impassable
   * place.
   */
  kmh?: number;
  /** die Stelle ohne ihr Limit */
  wo?: string;
  /** was geschieht, wenn der Zug schneller fährt */
  folge?: string;
  nurKarte?: boolean;
}

/** Ein Gefälle, auf dem der Zug durchgeht. */
interface Talfahrt {
  vonM: number;
  bisM: number;
  promille: number;
  /**
   * Set when the descent also takes the train too fast through curves; without it the text drops
   * that clause.
   */
  kurveKmh?: number;
}

export interface Warnzug {
  /**
   * The yardstick for what is worth a warning: limits and curve speeds at or above it are left
   * out.
   */
  hoechstKmh: number;
  kurvenFaktor: number;
  /** räumt Wehen und kommt schneller durch */
  schneepflug?: boolean;
  talfahrten: readonly Talfahrt[];
}

/** Was vom Schnee bekannt ist */
export type Schneekunde = Pick<Spielzustand, "wehen" | "wehenGesehen" | "wehenNachtMs" | "wehenStand" | "schneelage">;

/**
 * Null or undefined means the player does not know the name; the station is then counted from the
 * start of the trip instead.
 */
export type Namenskunde = (name: string) => string | null | undefined;

const GESPERRT = "Gesperrt: hier kommt kein Zug durch";
const ENTGLEIST = "der Zug kann entgleisen";
/** Engen Bögen, die näher beisammen liegen, gilt eine Warnung vor einer Kurve. */
const EINE_KURVE_BIS_M = 400;
/**
 * The drift stage that gets the word "unpassierbar" and no speed, since no speed would help there.
 */
const UNPASSIERBAR = 3;

/** Wo etwas liegt: in Kilometern oder vom Zug aus, und für Unbekanntes zwischen welchen Bahnhöfen. */
class Ortskunde {
  readonly bekannt: (m: number) => boolean;
  readonly #bahnhoefe;
  readonly #erster: number;

  /**
   * `abM` fixes the station from which unknown ones are counted, and `zugM` switches the wording
   * from line kilometres to distances ahead of the train.
   */
  constructor(
    readonly strecke: Strecke,
    bekannteAbschnitte: Iterable<string>,
    readonly nameFuerSpieler: Namenskunde,
    abM: number,
    readonly zugM: number | undefined,
  ) {
    this.bekannt = bekanntBei(strecke, new Set(bekannteAbschnitte));
    this.#bahnhoefe = listeStreckenBahnhoefe(strecke);
    // A negative index, with no station found before `abM`, falls back to the first station.
    this.#erster = Math.max(0, findeBahnhofIndex(this.#bahnhoefe, abM));
  }

  /**
   * Without a train position the place is given as a line kilometre. With the train at 4000 m, a
   * place at 6500 m is 2500 m ahead, and one at 4000 m or less becomes `hier`.
   */
  #phrase(vorsatz: string, hier: string, m: number): string {
    if (this.zugM === undefined) return `${vorsatz} km ${kmText(m)}`;
    return m <= this.zugM ? hier : `in ${kmText(m - this.zugM)} km`;
  }

  bei(m: number): string {
    return this.#phrase("bei", "hier", m);
  }

  ab(m: number): string {
    return this.#phrase("ab", "ab hier", m);
  }

  stueck(vonM: number, bisM: number): string {
    if (this.zugM === undefined) return `zwischen km ${kmText(vonM)} und ${kmText(bisM)}`;
    const bis = kmText(bisM - this.zugM);
    return vonM <= this.zugM ? `von hier bis in ${bis} km` : `in ${kmText(vonM - this.zugM)} bis ${bis} km`;
  }

  /** Der Bahnhof vor der Stelle. */
  feld(m: number): number {
    return findeBahnhofIndex(this.#bahnhoefe, m);
  }

  /** Der erste Bahnhof ab m, mindestens der nach `feld`. */
  naechster(feld: number, m: number): number {
    // With stations starting at 0, 5000 and 9000 m and `feld` 0, m = 6000 gives index 2 and m =
    // 9500 finds none, so the last station is taken. The lower bound `feld + 1` keeps both ends
    // from being the same station; it may lie past the end of the list, for which `#ort` returns
    // null.
    const index = this.#bahnhoefe.findIndex(({ startM }) => startM >= m);
    return Math.max(feld + 1, index < 0 ? this.#bahnhoefe.length - 1 : index);
  }

  #ort(index: number) {
    const bahnhof = this.#bahnhoefe[index];
    if (!bahnhof) return null;
    // Stations up to the one where the trip begins are named even if the player does not know
    // them. A later unknown one keeps a null name and is counted: with the start at index 2, index
    // 4 becomes "2.".
    const name = this.nameFuerSpieler(bahnhof.name) ?? (index <= this.#erster ? bahnhof.name : null);
    return { name, zahl: `${index - this.#erster}.` };
  }

  zwischen(feld: number, bis = feld + 1): string {
    return beschreibeOrtZwischen(this.#ort(feld), this.#ort(bis), " ab hier");
  }

  karte(m: number): Kartenanker | undefined {
    return findeStreckenAbschnitt(this.strecke, m) ?? undefined;
  }

  /**
   * Anchors the map halfway between the two stations, so the marker does not give away the real
   * place: an end at 1200 m and a start at 5000 m give 3100 m.
   */
  karteZwischen(feld: number, bis = feld + 1): Kartenanker | undefined {
    const von = this.#bahnhoefe[feld];
    const nach = this.#bahnhoefe[bis];
    return von && nach ? this.karte((von.endeM + nach.startM) / 2) : undefined;
  }
}

/** Sammelt Stellen, die zwischen denselben Bahnhöfen liegen; Bekanntes und Unbekanntes bleibt getrennt. */
function gruppiere<T extends { vonM: number }>(stellen: readonly T[], orte: Ortskunde) {
  // The map and its lists keep the input order, and a group is created with its first place in it.
  // Callers rely on both when they read `stellen[0]` without a check.
  const gruppen = new Map<string, { feld: number; bekannt: boolean; stellen: T[] }>();
  for (const stelle of stellen) {
    const feld = orte.feld(stelle.vonM);
    const bekannt = orte.bekannt(stelle.vonM);
    const schluessel = `${feld}|${bekannt}`;
    const gruppe = gruppen.get(schluessel);
    if (gruppe) gruppe.stellen.push(stelle);
    else gruppen.set(schluessel, { feld, bekannt, stellen: [stelle] });
  }
  return [...gruppen.values()];
}

/**
 * Returns the fields to spread into a hint. A closed place, or one without limits, yields the text
 * alone, so `kmh` and `wo` stay absent. Limits of 30 and 20 are both listed in the text, while
 * `kmh` becomes 20.
 */
function mitLimit(
  wo: string,
  limits: readonly number[],
  gesperrt: boolean,
): Partial<Streckenhinweis> & { text: string } {
  if (gesperrt || limits.length === 0) return { text: wo };
  return { text: `${wo}: höchstens ${tempoListeText(limits)}`, kmh: Math.min(...limits), wo };
}

interface Hindernisstelle {
  vonM: number;
  segment: Streckensegment;
}

function beschreibeBekanntes({ vonM, segment }: Hindernisstelle, orte: Ortskunde): Streckenhinweis {
  const { name, art, stelle_id, speed_limit_kmh, gesperrt = false } = segment.params;
  const limits = speed_limit_kmh === undefined ? [] : [speed_limit_kmh];
  const hinweis: Streckenhinweis = {
    stufe: "hindernis",
    art: "langsam",
    ...mitLimit(`${name || "Hindernis"} ${orte.bei(vonM)}`, limits, gesperrt),
    beiM: vonM,
    karte: orte.karte((vonM + segment.end) / 2),
  };
  // The bridge wording needs both the kind and a `stelle_id`; a bridge without one gets the
  // derailment wording.
  const was = art === "bruecke" && stelle_id ? "die Brücke kann einstürzen" : ENTGLEIST;
  // Closure comes before the limit, because a speed hint would suggest that slow trains get
  // through. With neither, no consequence is given.
  if (gesperrt) hinweis.folge = GESPERRT;
  else if (speed_limit_kmh !== undefined) hinweis.folge = formatiereEntgleisHinweis(speed_limit_kmh, was);
  return hinweis;
}

/**
 * Folds all unknown places between two stations into one hint that tells their number and limits,
 * not their position. `beiM` is still exact, as it is needed for sorting.
 */
function beschreibeUnbekannte(stellen: readonly Hindernisstelle[], feld: number, orte: Ortskunde): Streckenhinweis {
  // One closed place decides the whole group: the text says "Gesperrt", the limits are dropped and
  // the hint is sorted at that place.
  const sperre = stellen.find(({ segment }) => segment.params.gesperrt);
  const gesperrt = sperre !== undefined;
  // Places without a limit fall out here: 30, none and 15 become [30, 15], and the consequence is
  // then worded for 15.
  const limits = stellen.flatMap(({ segment }) => segment.params.speed_limit_kmh ?? []);
  const was = stellen.length === 1 ? "Langsamfahrstelle" : `${stellen.length} Langsamfahrstellen`;
  const hinweis: Streckenhinweis = {
    stufe: "hindernis",
    art: "langsam",
    ...mitLimit(`${gesperrt ? "Gesperrt" : was} ${orte.zwischen(feld)}`, limits, gesperrt),
    beiM: (sperre ?? stellen[0]).vonM,
    karte: orte.karteZwischen(feld),
  };
  if (gesperrt) hinweis.folge = GESPERRT;
  else if (limits.length > 0) hinweis.folge = formatiereEntgleisHinweis(Math.min(...limits), ENTGLEIST);
  return hinweis;
}

function sammleHindernisse(segmente: readonly Streckensegment[], orte: Ortskunde, zug?: Warnzug | null) {
  const stellen: Hindernisstelle[] = [];
  for (const segment of segmente) {
    const { wehe_id, schnee_ab_m, gesperrt, speed_limit_kmh } = segment.params;
    // Drifts are reported by `sammleWehen`; taking them here too would list them twice.
    if (segment.type !== "obstacle" || wehe_id !== undefined || schnee_ab_m !== undefined) continue;
    // For a train with a top speed of 60, a limit of 60 is dropped and one of 50 stays. Closed
    // places stay at any limit, and so do obstacles without one.
    if (zug && !gesperrt && speed_limit_kmh !== undefined && speed_limit_kmh >= zug.hoechstKmh) continue;
    stellen.push({ vonM: segment.start, segment });
  }
  return gruppiere(stellen, orte).flatMap(({ feld, bekannt, stellen }) =>
    bekannt ? stellen.map((stelle) => beschreibeBekanntes(stelle, orte)) : beschreibeUnbekannte(stellen, feld, orte),
  );
}

/**
 * Reports one hint per group of curves that are too tight for the train's top speed. The limit
 * comes from the tightest curve, the position from the first.
 */
function sammleKurven(segmente: readonly Streckensegment[], orte: Ortskunde, zug: Warnzug): Streckenhinweis[] {
  const kurven = segmente.flatMap(({ type, start, end, params: { radius } }) => {
    // 0 marks segments that are no curve or have no radius; the test below removes them.
    const kmh = type === "curve" && radius ? rechneBogenRatKmh(radius, zug.kurvenFaktor) : 0;
    return kmh > 0 && kmh < zug.hoechstKmh ? [{ vonM: start, bisM: end, kmh }] : [];
  });
  return gruppiere(kurven, orte).map(({ feld, bekannt, stellen }) => {
    const vonM = stellen[0].vonM;
    // The largest end is searched for, since the curve listed last need not reach furthest.
    const bisM = Math.max(...stellen.map((kurve) => kurve.bisM));
    const engste = stellen.reduce((a, b) => (b.kmh < a.kmh ? b : a));
    // Curves from 1000 to 1390 m span 390 m and read as one curve; up to 1450 m they are given as
    // a stretch.
    const eine = bisM - vonM < EINE_KURVE_BIS_M;
    const bekannterOrt = eine ? orte.bei(vonM) : orte.stueck(vonM, bisM);
    const wo = `${eine ? "Enge Kurve" : "Enge Kurven"} ${bekannt ? bekannterOrt : orte.zwischen(feld)}`;
    return {
      stufe: "hindernis",
      art: "kurve",
      ...mitLimit(wo, [engste.kmh], false),
      beiM: vonM,
      karte: bekannt ? orte.karte(engste.vonM) : orte.karteZwischen(feld),
      folge: "Schneller: der Zug kann im Bogen entgleisen, je schneller, desto wahrscheinlicher",
    };
  });
}

function beschreibeTalfahrt({ vonM, bisM, promille, kurveKmh }: Talfahrt, orte: Ortskunde, zug: Warnzug) {
  const bekannt = orte.bekannt(vonM);
  const feld = orte.feld(vonM);
  // The metre taken off gives some tolerance: a descent ending at 5001 m still counts as reaching
  // the station that starts at 5000 m, not the one after.
  const bis = orte.naechster(feld, bisM - 1);
  // The gradient is told where the player knows the line; elsewhere the two stations must do.
  const ort = bekannt ? `${orte.ab(vonM)} (${Math.round(promille)} ‰)` : orte.zwischen(feld, bis);
  const kurven = kurveKmh === undefined ? "" : `; dabei zu schnell für die Kurven dort (höchstens ${kurveKmh} km/h)`;
  const hinweis: Streckenhinweis = {
    stufe: "hindernis",
    art: "gefaelle",
    text: `Gefälle ${ort}: ungebremst schneller als ${Math.round(zug.hoechstKmh)} km/h – Schaden, bremsen${kurven}`,
    beiM: vonM,
    karte: bekannt ? orte.karte(vonM) : orte.karteZwischen(feld, bis),
  };
  return hinweis;
}

/**
 * Reports drifts in two ways: those seen recently with their stage, and those that may exist or
 * grow as merely possible. One drift can appear in both.
 */
function sammleWehen(
  segmente: readonly Streckensegment[],
  orte: Ortskunde,
  schnee: Schneekunde,
  jetztMs: number,
  zug?: Warnzug | null,
): Streckenhinweis[] {
  const jeWehe = new Map<string, Streckensegment>();
  for (const segment of segmente) {
    const { wehe_id } = segment.params;
    // Several segments may carry the same drift; the first one supplies its position and limit.
    if (wehe_id !== undefined && !jeWehe.has(wehe_id)) jeWehe.set(wehe_id, segment);
  }
  if (jeWehe.size === 0) return [];
  const prognose = wehenPrognose(schnee, jetztMs);
  const hinweise: Streckenhinweis[] = [];
  const moegliche: { vonM: number }[] = [];
  for (const [id, { start, end, params }] of jeWehe) {
    const jetzt = rechneWehenStufe(schnee.wehen[id]?.cm ?? 0);
    const morgen = prognose.get(id) ?? 0;
    const gesehenMs = schnee.wehenGesehen[id];
    // A sighting counts if it is no older than `wehenNachtMs`. Without that time the bound is 0.
    const gesehen = gesehenMs !== undefined && gesehenMs >= (schnee.wehenNachtMs ?? 0);
    // A drift seen at stage 1 with a forecast of 2 is listed as possible because it may grow. An
    // unseen one is listed as soon as either value is above 0, so its real stage is not revealed.
    if (gesehen ? morgen > jetzt : morgen > 0 || jetzt > 0) moegliche.push({ vonM: start });
    if (!gesehen || jetzt === 0) continue;
    const hinweis: Streckenhinweis = {
      stufe: "hindernis",
      art: "wehe",
      text: `${WEHENSTUFEN[jetzt - 1].name} ${orte.bei(start)}${jetzt === UNPASSIERBAR ? ": unpassierbar" : ""}`,
      beiM: start,
      karte: orte.karte((start + end) / 2),
    };
    // Without a limit this stays infinite and fails the comparison below, so no speed is set.
    const kmh = (params.speed_limit_kmh ?? Number.POSITIVE_INFINITY) * (zug?.schneepflug ? PFLUG_TEMPO : 1);
    if (zug && jetzt !== UNPASSIERBAR && kmh < zug.hoechstKmh) hinweis.kmh = kmh;
    hinweise.push(hinweis);
  }
  for (const { feld, bekannt, stellen } of gruppiere(moegliche, orte)) {
    const vonM = stellen[0].vonM;
    const bisM = stellen[stellen.length - 1].vonM;
    const eine = stellen.length === 1;
    let text: string;
    if (bekannt) {
      text = eine
        ? `Schneewehe möglich ${orte.bei(vonM)}`
        : `Schneewehen möglich: ${stellen.length} Stellen ${orte.stueck(vonM, bisM)}`;
    } else {
      text = eine
        ? `Schneewehe möglich ${orte.zwischen(feld)}`
        : `Schneewehen möglich ${orte.zwischen(feld)} (${stellen.length} Stellen)`;
    }
    const karte = bekannt ? orte.karte((vonM + bisM) / 2) : orte.karteZwischen(feld);
    hinweise.push({ stufe: "moeglich", art: "wehe", text, beiM: vonM, karte });
  }
  return hinweise;
}

/** `abM`: wo die Fahrt beginnt; `zugM`: wo der Zug steht, wenn er schon auf dieser Strecke fährt. */
export function sammleStreckenwarnungen(
  strecke: Strecke,
  schnee: Schneekunde,
  jetzt: Date = new Date(),
  nameFuerSpieler: Namenskunde = (name) => name,
  zug?: Warnzug | null,
  bekannteAbschnitte: Iterable<string> = [],
  abM = 0,
  zugM?: number,
): Streckenhinweis[] {
  const orte = new Ortskunde(strecke, bekannteAbschnitte, nameFuerSpieler, abM, zugM);
  // A trip limit of 0 means no limit here; otherwise the filter would drop everything ahead.
  const bisM = holeFahrtgrenzeM(strecke) || Number.POSITIVE_INFINITY;
  // Keeps segments that overlap the trip. One that ends exactly at `abM` is already behind and
  // drops out.
  const aufDerFahrt = ({ start, end }: Streckensegment) => end > abM && start < bisM;
  const alle = strecke.alleSegmente.filter(aufDerFahrt);
  const hinweise = sammleHindernisse(alle, orte, zug);
  if (zug) {
    hinweise.push(...sammleKurven(strecke.segmente.filter(aufDerFahrt), orte, zug));
    for (const talfahrt of zug.talfahrten) {
      if (talfahrt.bisM > abM) hinweise.push(beschreibeTalfahrt(talfahrt, orte, zug));
    }
  }
  hinweise.push(...sammleWehen(alle, orte, schnee, jetzt.getTime(), zug));
  // The sort is stable, so at the same metre obstacles come before curves, descents and drifts, as
  // collected.
  return hinweise.sort((a, b) => (a.beiM ?? 0) - (b.beiM ?? 0));
}
