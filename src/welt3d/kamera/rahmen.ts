// Wie der Zug im Bild steht: so groß, dass er es füllt, ohne anzustoßen, und so tief, dass darüber Platz für das Land ist.
import { glatt } from "../../welt/glatt.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Öffnung des Bildes in Grad. Wird sie weiter, rückt das Auge heran und der Zug bleibt gleich groß. */
export const OEFFNUNG = 30;
const OEFFNUNG_WEIT = 48;
/** Grad, um die das Auge auf den Zug hinabsieht */
export const NEIGE = 5;

/** Bis hierher reichen die Enden des Zuges, Anteil der halben Bildbreite. */
const RAND = 0.8;
/**
 * So viele Meter Zug zeigt das Bild, von längeren Zügen nur den Anfang: auf dem Telefon die Lok und ihre ersten Wagen,
 * auf einem breiten Schirm einen kurzen Zug ganz. Dazwischen wächst es mit dem Format.
 */
const TELEFONBILD = { format: 1.3, zugM: 30 };
const BREITES_BILD = { format: 2, zugM: 88 };
const ZUG_HOECHSTENS_M = 100;
const ZUG_MINDESTENS_M = 26;
/** Blickt das Auge einem langen Zug nach, steht die Lok am fernen Ende: Es rückt zu ihr vor und lässt mehr Wagen weg. */
const VON_HINTEN = { kuerzer: 0.5, sinus: [0.55, 0.85] as const };
/** Eine Lok allein wird wie ein Zug dieser Länge gerahmt: groß genug fürs Telefon, und der Bahnhof passt noch dazu. */
const KURZER_ZUG_M = 34;
/** Halbe Bildhöhe am nächsten Fahrzeug: Näher würde es zum Riesen. */
const LUFT_AM_ZUG_M = 12;
/** Höhe des Zuges im Bild, von −1 bis 1: gewöhnlich, unter hohen Bergen und auf der höchsten Brücke. */
const ZUG_Y = { eben: -0.4, berg: -0.54, bruecke: 0.25 };
/**
 * Auf dem Telefon ragen Tempo und Wind von unten in die Ecken des Bildes; der Zug bleibt über ihnen. Ein kurzer reicht
 * kaum bis dorthin und steht so viel tiefer: Dann passt die Uhr des Bahnhofs ins Bild. Oben rechts liegt das Geld; damit
 * es sie nicht verdeckt, rückt er um diesen Teil der halben Bildbreite nach links, mit Wagen nur bis vor den Rand.
 */
const TELEFON = { formatBis: 1.5, zugY: -0.34, kurzTiefer: 0.16, kurzLinks: 0.33, linksBis: 0.7 };
/**
 * Pixel der Seite, die Tempo und Wind in den unteren Ecken des Bildes verdecken. Auf flachen Bildern reichen sie bis an
 * den Zug: Passt er zwischen sie, bleibt die Lok dort, sonst fährt er über ihnen. Auf großen steht nur eine Lok so tief,
 * die dem Auge entgegenkommt: Das Bild wendet sich, bis sie neben ihnen steht.
 */
const FELDER = { breit: 175, hoch: 56, flachBisPx: 280, dazwischenAb: 0.4 };
const GROSSE_FELDER = { breit: 190, hoch: 96, abBreitePx: 641 };
/** Steht die Lok um diesen Teil der halben Bildhöhe zu tief, hat sich das Bild ganz gewendet. */
const SANFT = 0.04;
/** Halbe Breite einer Lok und etwas Luft */
const LOK_HALB_M = 2;
/** Dabei reicht das Ende eines kurzen Zuges höchstens bis hierher, Anteil der halben Bildbreite. */
const RAND_HINTEN = 0.92;
/** Auf diese Höhe blickt das Auge. */
export const ZUGMITTE_UEBER_GLEIS_M = 2.2;
/** Bis zu diesem Anteil des gezeigten Gleises ist ein Zug kurz, und ab jenem nicht mehr. */
const KURZ = [0.7, 1] as const;
/** Himmel über dem Höchsten, was ins Bild soll */
const ZUGABE_GRAD = 3.5;
const SENKUNG_JE_M = 0.105;
/** Lässt der Zug seitlich Platz, bekommt so viel davon die Ferne. */
const SCHWENK = 0.85;
/** Tangens des halben Bildwinkels, ab dem die Ränder sich verzerren. */
const BREIT_HOECHSTENS = 0.92;

export interface Bildwunsch {
  zugM: number;
  /** Breite durch Höhe */
  format: number;
  oeffnung: number;
  /** Grad voraus gegen den Blick quer zum Gleis; negativ sieht man dem Zug entgegen */
  dreh: number;
  /** So weit hinab soll das Bild unter dem Zug reichen. */
  tiefeM: number;
  /** 1: Der Zug füllt das Bild; mehr lässt dem Land Platz. */
  weite: number;
  felder: Felder;
}

/** Was das Spiel unten vom Bild verdeckt. */
interface Felder {
  /** bis hierher, Anteil der Bildhöhe */
  readonly hoch: number;
  /** Anteil der Bildbreite, der zwischen ihnen frei bleibt */
  readonly dazwischen: number;
  /** Auf dem flachen Bild reichen sie bis an jeden Zug. */
  readonly flach: boolean;
}

export function felderIn(breitePx: number, hoehePx: number): Felder {
  const flach = hoehePx < FELDER.flachBisPx;
  const { breit, hoch } = flach || breitePx < GROSSE_FELDER.abBreitePx ? FELDER : GROSSE_FELDER;
  return { hoch: hoch / hoehePx, dazwischen: Math.max(0, 1 - (2 * breit) / breitePx), flach };
}

interface Rahmen {
  abstandM: number;
  /** So weit hinter der Spitze des Zuges liegt die Mitte des Bildes. */
  hinterSpitzeM: number;
  /** So viel vom Zug ist zu sehen. */
  zugM: number;
  zugY: number;
  /** Auf hohen Brücken sinkt das Auge um so viele Grad, bis der Zug vor dem Himmel steht. */
  senkung: number;
  /** Um diesen Winkel wendet sich das Bild vom Zug ab, dem Gleis nach in die Ferne; positiv voraus. */
  schwenk: number;
  /** Um diesen Winkel wendet es sich weiter voraus, damit die Lok neben Tempo und Wind steht. */
  neben: number;
  /** Um diesen Winkel wendet es sich nach rechts, wohin der Zug auch fährt. */
  nachRechts: number;
}

export const neuerRahmen = (): Rahmen => ({
  abstandM: 0,
  hinterSpitzeM: 0,
  zugM: 0,
  zugY: 0,
  senkung: 0,
  schwenk: 0,
  neben: 0,
  nachRechts: 0,
});

function zugImBild(format: number): number {
  const breiter = (format - TELEFONBILD.format) / (BREITES_BILD.format - TELEFONBILD.format);
  const zugM = TELEFONBILD.zugM + (BREITES_BILD.zugM - TELEFONBILD.zugM) * breiter;
  return begrenze(zugM, ZUG_MINDESTENS_M, ZUG_HOECHSTENS_M);
}

/** Den Anteil der Bildbreite füllen so viele Meter eines langen Zuges, wenn man quer auf ihn sieht. */
export const breiteQuer = (meter: number, format: number): number => (RAND * meter) / zugImBild(format);

export function rahme({ zugM, format, oeffnung, dreh, tiefeM, weite, felder }: Bildwunsch, rahmen: Rahmen): Rahmen {
  const offen = Math.tan((oeffnung * GRAD) / 2);
  const passtDazwischen = felder.dazwischen > FELDER.dazwischenAb;
  const randanteil = passtDazwischen && felder.flach ? Math.min(RAND, felder.dazwischen) : RAND;
  const rand = randanteil * offen * format;
  const quer = Math.abs(Math.cos(dreh * GRAD));
  const laengs = Math.sin(dreh * GRAD);
  const ganz = (zugImBild(format) * randanteil) / RAND;
  const platz = zugM > ganz ? ganz * (1 - VON_HINTEN.kuerzer * glatt(...VON_HINTEN.sinus, laengs)) : ganz;
  const spanne = begrenze(zugM, Math.min(platz, KURZER_ZUG_M), platz);
  // Schräg gesehen braucht das nahe Ende mehr Platz als das ferne.
  const nah = spanne * Math.max(0.36, 0.5 - (rand * Math.abs(laengs)) / (2 * quer + 0.001));
  const fuerDenZug = Math.max((nah * quer) / rand, LUFT_AM_ZUG_M / offen) + nah * Math.abs(laengs);
  rahmen.abstandM = Math.max(fuerDenZug * weite, tiefeM / (1 + ZUG_Y.bruecke) / offen);
  rahmen.zugM = Math.min(zugM, spanne);
  rahmen.hinterSpitzeM = (laengs > 0 ? spanne - nah : nah) - (spanne - rahmen.zugM) / 2;
  const berg = begrenze((oeffnung - OEFFNUNG) / (OEFFNUNG_WEIT - OEFFNUNG), 0, 1);
  const kurz = format < TELEFON.formatBis ? 1 - glatt(...KURZ, rahmen.zugM / spanne) : 0;
  const zugY =
    format < TELEFON.formatBis
      ? TELEFON.zugY - TELEFON.kurzTiefer * kurz
      : ZUG_Y.eben + (ZUG_Y.berg - ZUG_Y.eben) * berg;
  const platzLinks = TELEFON.linksBis * (1 - rahmen.zugM / spanne);
  rahmen.nachRechts = Math.atan(Math.min(TELEFON.kurzLinks * kurz, platzLinks) * offen * format);
  rahmen.zugY = Math.max(zugY, tiefeM / (rahmen.abstandM * offen) - 1);
  // Kommt die Lok dem Auge entgegen, steht sie tiefer im Bild als die Mitte des Zuges.
  const hochM = rahmen.abstandM * Math.sin(NEIGE * GRAD);
  const zurLokM = rahmen.abstandM + rahmen.hinterSpitzeM * laengs;
  const tiefer = ((hochM + ZUGMITTE_UEBER_GLEIS_M) / zurLokM - hochM / rahmen.abstandM) / offen;
  if (!passtDazwischen) rahmen.zugY = Math.max(rahmen.zugY, 2 * felder.hoch - 1 + tiefer);
  rahmen.senkung = SENKUNG_JE_M * tiefeM;
  const nahesEnde = Math.atan2(nah * quer, rahmen.abstandM - nah * Math.abs(laengs));
  rahmen.schwenk = Math.max(0, Math.atan(rand) - nahesEnde) * laengs * SCHWENK;
  // Ganz neben die Felder kommt sie, solange das Ende eines kurzen Zuges im Bild bleibt. Schräg passt mehr als `spanne`.
  const zuTief = passtDazwischen && !felder.flach ? glatt(0, SANFT, 2 * felder.hoch - 1 + tiefer - rahmen.zugY) : 0;
  const lokSeitlich = Math.atan2(rahmen.hinterSpitzeM * quer - LOK_HALB_M * laengs, zurLokM) - rahmen.schwenk;
  const hintenM = zugM - rahmen.hinterSpitzeM;
  const endeSeitlich = Math.atan2(hintenM * quer, rahmen.abstandM - hintenM * laengs) + rahmen.schwenk;
  const platzHinten = zugM > ZUG_HOECHSTENS_M ? Infinity : Math.atan(RAND_HINTEN * offen * format) - endeSeitlich;
  const hinterDenFeldern = lokSeitlich - Math.atan(felder.dazwischen * offen * format);
  rahmen.neben = zuTief * Math.max(0, Math.min(hinterDenFeldern, platzHinten));
  return rahmen;
}

export function weitesteOeffnung(format: number): number {
  return begrenze((2 * Math.atan(BREIT_HOECHSTENS / format)) / GRAD, OEFFNUNG, OEFFNUNG_WEIT);
}

/** Woher man auf den Zug sieht: wie viele Grad hinab, wie hoch er im Bild steht, und wie breit das Bild ist. */
export interface Aufsicht {
  hinab: number;
  zugY: number;
  format: number;
}

/** Die Öffnung, die fasst, was so hoch über der Waagerechten und so weit seitlich liegt (beides als Tangens). */
export function oeffnungFuer(oben: number, seitlich: number, { hinab, zugY, format }: Aufsicht): number {
  const hoch = (2 * (Math.atan(oben) / GRAD + hinab + ZUGABE_GRAD)) / (1 - zugY);
  return Math.max(OEFFNUNG, hoch, (2 * Math.atan(seitlich / format)) / GRAD);
}
