// Eine Zeile der Streckenvorschau: was ein Segment für den Zug bedeutet.
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";
import { PFLUG_TEMPO, PFLUG_WIDERSTAND, pflugRaeumt } from "../../zug/lok/ausruestung.ts";
import { achslastTempoKmh, KLASSE_NACH_STUFE, STRECKENKLASSEN } from "../../zug/netz/linienklassen.ts";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import type { Segmentangaben, Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneBogenKmh, rechneSchwerpunktFaktor } from "../bewegung/entgleisung.ts";
import { holeStreckenlisten } from "../strecke/streckenlisten.ts";
import { SCHNEEMAUER } from "../wetter/schnee.ts";

/**
 * Racks and line classes that are too weak for the locomotive have no kind of their own; they
 * appear as "hindernis".
 */
export type Vorschauart =
  "gleisende" | "steigung" | "gefaelle" | "kurve" | "hindernis" | "bahnhof" | "signal" | "wahrzeichen" | "abzweig";

export interface Vorschauzeile {
  art: Vorschauart;
  text: string;
  detail: string;
  /** 0: davor anhalten */
  limitKmh?: number;
  /**
   * Carries no sign; the direction is in art.
   */
  promille?: number;
  /** bis zur Stelle, bei `imSegment` bis zu ihrem Ende */
  distanzM: number;
  imSegment: boolean;
  /** Anfang des Segments auf der Strecke */
  stelleM?: number;
  /** Ende einer Steigung */
  endeM?: number;
  schwierig?: boolean;
  /** Gefälle mit Zahnstange, und die Grenze dort */
  zahnstange?: boolean;
  danach?: { art: "steigung" | "gefaelle"; promille: number; abM: number; endeM: number };
  ohneDistanz?: boolean;
  vorwarnung?: boolean;
  /**
   * ordneVorschau sets wichtig and knapp on copies and keeps them where they come in already set.
   */
  wichtig?: boolean;
  knapp?: boolean;
  /** so schnell fährt dieser Zug nie */
  unerheblich?: boolean;
  zuoberst?: boolean;
  /** "ziel" oder ein Pflichthalt */
  auftrag?: string;
  neuland?: boolean;
  gesellschaft?: boolean;
}

/** Eine Zeile, bevor feststeht, wie weit ihre Stelle weg ist. */
export type Stellenbeschreibung = Omit<Vorschauzeile, "distanzM" | "imSegment">;

export interface VorschauLok {
  /** Stufe der Achslast */
  stufe: number;
  achslastT: number;
  /** nur bei Zahnradloks */
  zahnradKmh?: number;
  /** neben der Zahnstange muss sie schleichen */
  nurZahnstange?: boolean;
  schneepflug?: boolean;
}

const HAUPTBAHN_STUFE = 2;
const FLACH_BIS = 0.001;
export const STEIL_AB_PROMILLE = 15;
/** So beginnt, was auf die Steigung unter dem Zug folgt. */
export const DANACH = " · danach ";
const ENG_UNTER_M = 400;
const ABZWEIG = /^abzw/i;

const tonnen = zahlenformat("de-CH", { maximumFractionDigits: 1 });

/** Die Lok, für die Segmente beschrieben werden. */
export let vorschauAchslast: VorschauLok = { stufe: 0, achslastT: 0 };

/**
 * Replaces the locomotive for the whole module, so it must run before segments are described or
 * filtered, and the choice stays in force until the next call.
 */
export function setzeVorschauAchslast(lok: VorschauLok): void {
  vorschauAchslast = lok;
}

/**
 * Above 0 the locomotive is too heavy for the line: stufe 2 on klasse_stufe 1 gives 1. A segment
 * without a class counts as stufe 2.
 */
const ueberschuss = ({ klasse_stufe = HAUPTBAHN_STUFE }: Segmentangaben) => vorschauAchslast.stufe - klasse_stufe;

function beschreibeSteigung({ slope = 0 }: Segmentangaben): Stellenbeschreibung | null {
  // slope is a fraction, so −0.022 becomes 22.0 Promille; its sign only picks the kind below.
  const promille = Math.abs(slope * 1000);
  if (promille <= FLACH_BIS) return null;
  const detail = `${promille.toFixed(1)} Promille`;
  return slope > 0
    ? { art: "steigung", text: "Steigung", detail, promille }
    : { art: "gefaelle", text: "Gefälle", detail, promille };
}

function beschreibeKurve({ radius, direction }: Segmentangaben, schwerpunktHoeheM: number): Stellenbeschreibung | null {
  if (!radius) return null;
  const text = `Kurve ${direction === "right" ? "rechts" : "links"}`;
  const kmh = rechneBogenKmh(radius) * rechneSchwerpunktFaktor(schwerpunktHoeheM);
  const detail = `R ${radius.toFixed(0)} m`;
  // A computed speed of 0 must not become limitKmh, because 0 there means stopping before the
  // place; the curve is then shown without a limit.
  return kmh > 0
    ? { art: "kurve", text, detail: `${detail} - max ${kmh.toFixed(0)} km/h`, limitKmh: kmh }
    : { art: "kurve", text, detail };
}

/**
 * The order of the checks decides: a snow wall wins over a closure, and both win over a speed
 * limit the segment still carries. Their limitKmh of 0 makes ordneVorschau treat them as pressing
 * even at a standstill.
 */
function beschreibeHindernis(params: Segmentangaben): Stellenbeschreibung {
  const { name, wehe_stufe, gesperrt, kraft_kn, speed_limit_kmh, widerstand_promille } = params;
  const limitKmh = speed_limit_kmh ?? 0;
  if (wehe_stufe === SCHNEEMAUER) {
    const detail = "unpassierbar - nur eine Schneeschleuder käme durch";
    return { art: "hindernis", text: name || "Schneemauer", detail, limitKmh: 0 };
  }
  // Eine eingestürzte Brücke behält das Tempo, das auf ihr galt, als sie noch stand.
  if (gesperrt) return { art: "hindernis", text: name || "Gesperrt", detail: "hier kommt kein Zug durch", limitKmh: 0 };
  if (kraft_kn) {
    // A plough that copes with this drift changes both speed and resistance, so the text and
    // limitKmh must use the same adjusted values.
    const pflug = pflugRaeumt(vorschauAchslast, params);
    const kmh = limitKmh * (pflug ? PFLUG_TEMPO : 1);
    const kn = kraft_kn * (pflug ? PFLUG_WIDERSTAND : 1);
    const detail = `max ${kmh} km/h · zäh wie ${kn.toFixed(0)} kN`;
    return { art: "hindernis", text: name || "Schneeverwehung", detail, limitKmh: kmh };
  }
  const text = name || "Hindernis";
  // Ohne Grenze, etwa an einer Spitzkehre, ist die Stelle keine Mauer.
  if (speed_limit_kmh === undefined) {
    const detail = widerstand_promille ? `bremst wie ${widerstand_promille} Promille · mit Schwung anfahren` : "";
    return { art: "hindernis", text, detail };
  }
  return { art: "hindernis", text, detail: `max ${limitKmh} km/h`, limitKmh };
}

function beschreibeZahnstange(): Stellenbeschreibung | null {
  const { zahnradKmh } = vorschauAchslast;
  if (!zahnradKmh) return null;
  const detail = `max ${zahnradKmh} km/h`;
  return { art: "hindernis", text: "Zahnstange", detail, limitKmh: zahnradKmh, zahnstange: true };
}

function beschreibeKlasse(params: Segmentangaben): Stellenbeschreibung | null {
  const stufen = ueberschuss(params);
  if (stufen <= 0) return null;
  // The segment's class gives the name and the permitted axle load, while the speed depends only
  // on how many steps the locomotive is above it.
  const { name, bisT } = STRECKENKLASSEN[KLASSE_NACH_STUFE[params.klasse_stufe ?? HAUPTBAHN_STUFE]];
  const kmh = achslastTempoKmh(stufen);
  const lok = tonnen(vorschauAchslast.achslastT);
  const detail = `Achslast bis ${bisT} t, die Lok hat ${lok} t - max ${kmh} km/h`;
  return { art: "hindernis", text: name, detail, limitKmh: kmh };
}

/** Der gedeckte Bahnhof mit seinem Schlüssel; den Namen vom Schild bekommt er erst für den Spieler. */
export const signalort = ({ signalOrt, name = "" }: Segmentangaben): string => signalOrt ?? name;

function beschreibeSignal(params: Segmentangaben): Stellenbeschreibung {
  const ort = signalort(params);
  // A clear signal carries no limitKmh, so no speed makes it pressing; one at stop gets 0.
  if (!params.zeigtHalt) return { art: "signal", text: "Signal", detail: `${ort} · Fahrt frei` };
  const detail = `${ort} · höchstens ${SIGNAL_WARTEBEREICH_M} m davor anhalten`;
  return { art: "signal", text: "Signal auf Halt", detail, limitKmh: 0 };
}

function beschreibeAbzweig({ name = "", nach }: Segmentangaben): Stellenbeschreibung {
  const ort = name.trim();
  // "Abzw. Nord" stays as it is, "Nord" becomes "Abzweig Nord", and an empty name leaves just
  // "Abzweig", because the trailing blank is trimmed.
  const text = ABZWEIG.test(ort) ? ort : `Abzweig ${ort}`.trim();
  return { art: "abzweig", text, detail: nach ? `Weiche · Linie nach ${nach}` : "Weiche" };
}

function beschreibeSegment({ type, params }: Streckensegment, schwerpunktHoeheM: number): Stellenbeschreibung | null {
  switch (type) {
    case "grade":
      return beschreibeSteigung(params);
    case "curve":
      return beschreibeKurve(params, schwerpunktHoeheM);
    case "obstacle":
      return beschreibeHindernis(params);
    case "zahnstange":
      return beschreibeZahnstange();
    case "klasse":
      return beschreibeKlasse(params);
    case "station":
      return { art: "bahnhof", text: params.name || "Bahnhof", detail: "" };
    case "signal":
      return beschreibeSignal(params);
    case "abzweig":
      return beschreibeAbzweig(params);
    case "wahrzeichen":
      return { art: "wahrzeichen", text: params.name || "Wahrzeichen", detail: "Wahrzeichen" };
    // Types without a line of their own, such as fahrleitung, end here, so callers must expect
    // null.
    default:
      return null;
  }
}

/**
 * Adds to the type's own text what holds for the place: its position, its difficulty and, if
 * strecke is given, whether a rack lies on a downgrade.
 */
export function erstelleVorschauEintrag(
  segment: Streckensegment,
  schwerpunktHoeheM: number,
  strecke?: Pick<Strecke, "segmente">,
): Stellenbeschreibung | null {
  const eintrag = beschreibeSegment(segment, schwerpunktHoeheM);
  if (!eintrag) return null;
  eintrag.stelleM = segment.start;
  if (segment.type === "grade") eintrag.endeM = segment.end;
  if (istSchwierig(segment)) eintrag.schwierig = true;
  if (strecke && eintrag.art === "gefaelle") {
    const { zahnstangen } = holeStreckenlisten(strecke);
    // A true overlap is enough, mere contact is not: a rack from 1000 to 2000 marks a downgrade
    // from 1900 to 2500, but not one starting at 2000.
    if (zahnstangen.some(({ start, end }) => start < segment.end && end > segment.start)) eintrag.zahnstange = true;
  }
  return eintrag;
}

/**
 * A quick test ahead of erstelleVorschauEintrag that depends on the locomotive set last. It lets
 * through some segments that then yield null, such as a curve without a radius, so it does not
 * replace the null check.
 */
export function istVorschauRelevant({ type, params }: Streckensegment): boolean {
  switch (type) {
    case "klasse":
      return ueberschuss(params) > 0;
    case "zahnstange":
      return vorschauAchslast.zahnradKmh !== undefined;
    case "grade":
      return Math.abs(params.slope ?? 0) > FLACH_BIS;
    case "fahrleitung":
      return false;
    default:
      return true;
  }
}

function istSchwierig({ type, params }: Streckensegment): boolean {
  switch (type) {
    case "grade":
      // The bound is inclusive: exactly 15 Promille already counts as steep.
      return Math.abs(params.slope ?? 0) * 1000 >= STEIL_AB_PROMILLE;
    case "curve":
      // A curve without a radius counts as infinitely wide and so not as tight; exactly 400 m is
      // not tight either.
      return (params.radius ?? Number.POSITIVE_INFINITY) < ENG_UNTER_M;
    case "obstacle":
      return params.speed_limit_kmh !== undefined;
    case "klasse":
      return ueberschuss(params) > 0;
    default:
      return false;
  }
}

/** Stellen, die erst vorbei sind, wenn der ganze Zug sie verlassen hat. */
export function istVorschauMerkmal({ type }: Pick<Streckensegment, "type">): boolean {
  // Callers look for these under the whole train and measure their end from its rear.
  return type === "grade" || type === "curve" || type === "obstacle";
}
