// Wie ein Neuling an eine Stelle heranfährt, an der er halten soll: bremsen, rollen, und fehlt ein Stück, noch einmal
// wenig Gas. Ein Griff gilt, bis die Lage sich deutlich geändert hat; sonst widerspräche sich der Zettel alle paar Sekunden.
import { type Bremsaussicht, haltewegM, hoechstesTempoAb } from "../../lauf/bremse/bremsaussicht.ts";
import { gross } from "./rat.ts";

export type Griff = "bremsen" | "rollen" | "anfahren";

interface Hebelstand {
  gasProzent: number;
  bremseProzent: number;
}

export interface Zuglauf extends Hebelstand {
  kmh: number;
  /**
   * wie der Zug weiterläuft, wenn erst in so vielen Sekunden gebremst wird; `rollt`: bis dahin ohne Gas und Bremse;
   * `ganz`: dann mit ganzer Kraft
   */
  rechneAussicht: (liestS: number, rollt?: boolean, ganz?: boolean) => Bremsaussicht;
  /** wohin er aus dem Stand von selbst anrollt */
  rollt: -1 | 0 | 1;
}

/** Wo die Spitze stehen soll, vom Zug aus in Fahrtrichtung gemessen. */
export interface Halteziel {
  vonM: number;
  /** hierhin wird gebremst */
  besteM: number;
  bisM: number;
}

export const FAEHRT_KMH = 1;
/** Bis ein Neuling einen neuen Zettel gelesen und verstanden hat */
export const LIEST_S = 7;
/** Wer schon beim Heranfahren ist, hat die Hand am Hebel. */
export const GREIFT_S = 5;
/** Wer die Bremse löst, soll wenigstens so lange rollen. */
const ROLLT_S = 20;
/** So lange darf das letzte Stück dauern; sonst hilft etwas Gas. */
const HERAN_S = 45;
const MERKLICH_KMH = 1;
export const SCHRITT_KMH = 4;
const KRIECHT_KMH = 8;
const HERAN_KMH = 25;
/** Von hier an ist auch wenig Gas schon viel. */
const KNAPP_M = 150;
/** So viel gibt, wer „etwas“ liest; trägt die Schiene weniger, steht die Zahl da. */
const WENIG_GAS = 30;
/** Erst wenn so viel vom Weg übrig bliebe, ist eine Warnung überholt, der noch niemand gefolgt ist. */
export const UEBERHOLT_ANTEIL = 0.7;

/** So viel weiter als nötig soll der Zug rollen können, wenn er ohne Gas ankommen soll. */
const ROLLT_GEWISS = 1.3;

/** So schnell ist der Rest des Wegs bald geschafft. */
const wunschKmh = (wegM: number) => Math.max(KRIECHT_KMH, Math.min(HERAN_KMH, (wegM / HERAN_S) * 3.6));

function mussBremsen({ vonM, besteM }: Halteziel, lauf: Zuglauf, bisher?: Griff): boolean {
  const { gasProzent, bremseProzent, rechneAussicht } = lauf;
  if (bisher !== "bremsen") {
    if (haltewegM(rechneAussicht(bisher ? GREIFT_S : LIEST_S)) < besteM) return false;
    // Am Hang rollt er lieber langsam weiter, als alle paar Meter zu stehen, solange ihn die ganze Bremse leicht hält.
    return lauf.kmh >= KRIECHT_KMH || haltewegM(rechneAussicht(LIEST_S + GREIFT_S, true, true)) >= besteM / 2;
  }
  if (gasProzent > 0 && bremseProzent === 0) {
    return haltewegM(rechneAussicht(LIEST_S)) >= besteM * UEBERHOLT_ANTEIL;
  }
  // Bergab hält er das Tempo mit der Bremse, statt sie alle paar Sekunden zu lösen.
  if (lauf.kmh > SCHRITT_KMH && schiebtBergab(lauf)) return true;
  return haltewegM(rechneAussicht(ROLLT_S, true)) >= vonM;
}

export function waehleGriff(ziel: Halteziel, richtung: 1 | -1, lauf: Zuglauf, bisher?: Griff): Griff {
  if (ziel.vonM <= 0) return "bremsen";
  // Schiebt ihn der Hang schon dorthin, braucht er kein Gas.
  if (lauf.kmh < FAEHRT_KMH) return lauf.rollt === richtung ? "rollen" : "anfahren";
  if (mussBremsen(ziel, lauf, bisher)) return "bremsen";
  // Wer eben Gas geben sollte, behält es, bis er bremsen muss.
  if (bisher === "anfahren" && lauf.kmh < HERAN_KMH) return "anfahren";
  if (lauf.kmh >= wunschKmh(ziel.besteM) * (bisher === "rollen" ? 0.5 : 0.75)) return "rollen";
  const rolltM = haltewegM(lauf.rechneAussicht(Number.POSITIVE_INFINITY, true));
  return rolltM >= ziel.vonM * (bisher === "rollen" ? 1 : ROLLT_GEWISS) ? "rollen" : "anfahren";
}

/** Ob der Zug ohne Gas und Bremse merklich schneller wird. */
export function schiebtBergab({ kmh, rechneAussicht }: Zuglauf): boolean {
  return hoechstesTempoAb(rechneAussicht(ROLLT_S, true), 1) > kmh + MERKLICH_KMH;
}

/** Nennt nur, was der Spieler nicht schon tut. */
export function nenneBremsen({ gasProzent, bremseProzent }: Hebelstand, eilt: boolean): string {
  if (gasProzent > 0) return "Nimm das Gas weg und brems";
  if (bremseProzent === 0) return "Brems";
  return eilt && bremseProzent < 100 ? "Brems stärker" : "Brems weiter";
}

/** `griffigProzent`: Mehr Gas trägt die Schiene nicht. */
export function nenneGriff(
  griff: Griff,
  hebel: Hebelstand,
  { besteM }: Halteziel,
  eilt: boolean,
  griffigProzent: number,
): string {
  const { gasProzent, bremseProzent } = hebel;
  if (griff === "bremsen") return `${nenneBremsen(hebel, eilt)}.`;
  if (griff === "rollen") {
    const davor = bremseProzent > 0 ? "Lös die Bremse und lass" : gasProzent > 0 ? "Nimm das Gas weg und lass" : "Lass";
    return `${davor} den Zug rollen.`;
  }
  const wenig = griffigProzent < WENIG_GAS ? `${griffigProzent} %` : besteM > KNAPP_M ? "etwas" : "ganz wenig";
  const gib = gasProzent > 0 ? "fahr langsam heran" : `gib ${wenig} Gas`;
  return bremseProzent > 0 ? `Lös die Bremse und ${gib}.` : `${gross(gib)}.`;
}
