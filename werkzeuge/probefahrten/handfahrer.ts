// Ein vernünftiger Neuling, der tut, was die Fahransicht sagt: Er liest die Zeilen und nimmt sich ein Tempo vor.
import type { Blickzeile, Fahrblick } from "./fahrblick.ts";
import { type Grenze, liesGrenzen, liesSteilstes, liesZahl, sagtBremsen } from "./vorschauworte.ts";

export interface Vorsatz {
  /** so schnell will er jetzt fahren */
  kmh: number;
  /** Hält ihn die Bremse nicht, nimmt er Gegendampf: Eine Zeile hat es ihm gesagt. */
  gegendampf: boolean;
  /** die Zeile, die ihn am meisten bremst */
  wegen?: Blickzeile;
}

/** Was er sich von einem Blick zum nächsten merkt. */
export interface Gedaechtnis {
  /** so rasch würde sein Zug in der Ebene langsamer, wenn er fest bremst */
  bremstMs2: number;
  /** So weit vor dem Ziel liegt der Halt, für den er schon einmal bremsen sollte oder kurz vor dem er stand. */
  haltVorEndeM: number;
  /** Er hält gerade an einem Bahnsteig und lässt sich davon nicht mehr abbringen. */
  haelt: boolean;
  kmh: number;
}

/** Zuerst traut er seinem Zug wenig zu. */
const ERSTE_BREMSE_MS2 = 0.06;
const LERNT = 0.3;
/** So viel von dem, was seine Bremse kann, plant er ein. */
const BREMST_GERN = 0.6;
const BIS_ER_BREMST_S = 8;
const JE_PROMILLE_MS2 = 0.01;
const MINDESTENS_MS2 = 0.005;

const UNTER_DER_GRENZE_KMH = 2;
const SCHLEICHT_KMH = 4;
const ROLLT_AB_KMH = 1;
const RUECKT_VOR_KMH = 20;
const KURZ_VOR_M = 500;
const DERSELBE_HALT_M = 200;
const KRIECHT_BIS_KMH = 15;
/** Im Kriechen steht er danach etwa, wo der ganze Zug am Bahnsteig ist. */
const HAELT_VOR_M_JE_KMH = 5;
const HAELT_VOR_M = 5;
const SIGNAL_DAVOR_M = 30;
const SIGNAL_STEHT_M = 10;
const ZIEL_BIS_M = 1000;

const STEIGEN_EIN = /^Reisende steigen/;
const VORZIEHEN = /\d m vorziehen/;
const RAD_HOECHSTENS = /^Rad auf höchstens ([\d,]+)/;

export const neuesGedaechtnis = (): Gedaechtnis => ({
  bremstMs2: ERSTE_BREMSE_MS2,
  haltVorEndeM: Number.POSITIVE_INFINITY,
  haelt: false,
  kmh: 0,
});

/** Er hat fest gebremst und gesehen, was es bringt. */
export function lerneBremsen(gedaechtnis: Gedaechtnis, blick: Fahrblick, verzoegerungMs2: number): void {
  const inDerEbeneMs2 = Math.max(MINDESTENS_MS2, verzoegerungMs2 + JE_PROMILLE_MS2 * liesSteilstes(blick, 0));
  gedaechtnis.bremstMs2 += LERNT * (inDerEbeneMs2 - gedaechtnis.bremstMs2);
}

/** So schnell darf er noch sein, um in diesem Abstand auf `kmh` herunter zu sein; bergab bremst es sich schlechter. */
function tempoDavor(kmh: number, inM: number, blick: Fahrblick, { bremstMs2 }: Gedaechtnis): number {
  const wegM = Math.max(0, inM - (BIS_ER_BREMST_S * Math.abs(blick.kmh)) / 3.6);
  const ms2 = Math.max(MINDESTENS_MS2, BREMST_GERN * bremstMs2 - JE_PROMILLE_MS2 * liesSteilstes(blick, inM));
  return 3.6 * Math.sqrt((kmh / 3.6) ** 2 + 2 * ms2 * wegM);
}

/** Unbekannte Bahnhöfe heißen alle gleich; welcher das Ziel ist, verrät der Rest des Wegs im Kopf. */
function mussHalten(zeile: Blickzeile, { ziel, halt, restM, zeilen }: Fahrblick): boolean {
  const { text, abstandM = 0 } = zeile;
  if (sagtBremsen(zeile) || text === halt || zeilen.some((andere) => andere.text === `Wende in ${text}`)) return true;
  return text === ziel && restM - abstandM < ZIEL_BIS_M;
}

/** Wann er für einen Halt bremst, überlässt er der Zeile. Steht er zu früh, rückt er langsam vor. */
function tempoVorHalt(zeile: Blickzeile, blick: Fahrblick, gedaechtnis: Gedaechtnis): number {
  const { noch, abstandM = 0 } = zeile;
  const dahinterM = blick.restM - abstandM;
  if (sagtBremsen(zeile) || (blick.steht && abstandM < KURZ_VOR_M)) gedaechtnis.haltVorEndeM = dahinterM;
  const kriecht = !blick.steht && blick.kmh < KRIECHT_BIS_KMH;
  const haeltVorM = HAELT_VOR_M_JE_KMH * (gedaechtnis.haelt ? KRIECHT_BIS_KMH : blick.kmh);
  gedaechtnis.haelt = kriecht && abstandM < Math.max(HAELT_VOR_M, haeltVorM);
  if (sagtBremsen(zeile) || noch || gedaechtnis.haelt) return 0;
  // Am Namen erkennt er ihn nicht wieder: Ein unbekannter Bahnhof bekommt seinen erst am Schild.
  if (Math.abs(gedaechtnis.haltVorEndeM - dahinterM) > DERSELBE_HALT_M) return Number.POSITIVE_INFINITY;
  return Math.min(RUECKT_VOR_KMH, Math.max(SCHLEICHT_KMH, tempoDavor(0, abstandM, blick, gedaechtnis)));
}

function tempoVorGrenze({ kmh, inM }: Grenze, blick: Fahrblick, gedaechtnis: Gedaechtnis): number {
  if (kmh > 0) return tempoDavor(Math.max(SCHLEICHT_KMH, kmh - UNTER_DER_GRENZE_KMH), inM, blick, gedaechtnis);
  const bisM = inM - SIGNAL_DAVOR_M;
  return bisM < SIGNAL_STEHT_M ? 0 : Math.max(SCHLEICHT_KMH, tempoDavor(0, bisM, blick, gedaechtnis));
}

export function nimmSichVor(blick: Fahrblick, gedaechtnis: Gedaechtnis): Vorsatz {
  const vorsatz: Vorsatz = { kmh: blick.hoechstKmh - UNTER_DER_GRENZE_KMH, gegendampf: false };
  const bremse = (kmh: number, wegen: Blickzeile) => {
    if (kmh < vorsatz.kmh) Object.assign(vorsatz, { kmh, wegen });
  };
  for (const zeile of blick.zeilen) {
    if (zeile.art === "bahnhof" && mussHalten(zeile, blick)) bremse(tempoVorHalt(zeile, blick, gedaechtnis), zeile);
    for (const grenze of liesGrenzen(zeile)) {
      bremse(tempoVorGrenze(grenze, blick, gedaechtnis), zeile);
      if (grenze.gegendampf && grenze.inM === 0 && blick.kmh > 0) vorsatz.gegendampf = true;
    }
  }
  for (const meldung of blick.meldungen) {
    vorsatz.kmh = Math.min(vorsatz.kmh, liesZahl(meldung, RAD_HOECHSTENS) ?? vorsatz.kmh);
    // Steht er zu früh, sagt ihm eine Meldung, wie weit er noch muss.
    if (blick.steht && VORZIEHEN.test(meldung)) vorsatz.kmh = SCHLEICHT_KMH;
    if (blick.steht && STEIGEN_EIN.test(meldung)) vorsatz.kmh = 0;
  }
  // Kaum steht er, sieht er sich erst um; rollt er davon, hält er an.
  if ((blick.steht && gedaechtnis.kmh > ROLLT_AB_KMH) || blick.kmh < -SCHLEICHT_KMH) vorsatz.kmh = 0;
  gedaechtnis.kmh = blick.kmh;
  return vorsatz;
}
