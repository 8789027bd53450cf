// Was der Spieler den Worten der Vorschau entnimmt: wie schnell er wo noch fahren darf und wie steil es hinabgeht.
import type { Blickzeile, Fahrblick } from "./fahrblick.ts";

export interface Grenze {
  /** 0: davor anhalten */
  kmh: number;
  /** so weit ist es bis dorthin; 0, wenn sie schon gilt */
  inM: number;
  /** nur Gegendampf hält den Zug dort */
  gegendampf: boolean;
}

const HOECHSTENS = /(?:max|höchstens) (\d+) km\/h/;
const BREMSWEG_AUS = /Bremsweg aus (\d+) km\/h/;
const BREMSWEG_KM = /Bremsweg aus \d+ km\/h ca\. ([\d,]+) km/;
const GERADE_NOCH = /aus (\d+) km\/h gerade noch/;
const NUR_GEGENDAMPF = /nur mit Gegendampf, bis (\d+) km\/h/;
const HAELT_NICHT = /hält gar nicht mehr/;
const DANACH = " · danach ";

const VIEL_STEILER_PROMILLE = 5;
/** Aus diesem Weg zieht er den Schluss, wie viel langsamer er auf einem Gefälle fahren muss. */
const BREMSWEG_RECHT_M = 1000;
/** Steht da, dass gar nichts hält, führe er nicht. Muss er doch, dann so. */
const IM_SCHRITT_KMH = 10;

export const sagtHaeltNicht = ({ detail }: Blickzeile): boolean => HAELT_NICHT.test(detail);
export const sagtZuSchnell = ({ detail }: Blickzeile): boolean => detail.startsWith("Zu schnell, um hier zu halten");
export const sagtBremsen = (zeile: Blickzeile): boolean =>
  zeile.detail.startsWith("Jetzt bremsen, um hier zu halten") || sagtZuSchnell(zeile);

export function liesZahl(text: string, muster: RegExp): number | undefined {
  const zahl = text.match(muster)?.[1];
  return zahl === undefined ? undefined : Number(zahl.replace(",", "."));
}

/** Wie steil es unter dem Zug hinabgeht und wie steil danach; bergauf 0. */
function liesNeigungen({ art, detail }: Blickzeile): [hier: number, dann: number] {
  const [hier, dann = ""] = detail.split(DANACH);
  const bergab = (text: string, faellt: boolean) => (faellt ? (liesZahl(text, /([\d.]+) Promille/) ?? 0) : 0);
  const dannBergab = dann.startsWith("Gefälle") || (art === "gefaelle" && !dann.startsWith("Steigung"));
  return [bergab(hier, art === "gefaelle"), bergab(dann, dannBergab)];
}

/** Das steilste Gefälle, das von hier bis dorthin angeschrieben ist. */
export function liesSteilstes({ zeilen }: Fahrblick, bisM: number): number {
  let steilstes = 0;
  for (const zeile of zeilen) {
    const { art, noch, abstandM = 0 } = zeile;
    if ((art !== "gefaelle" && art !== "steigung") || (!noch && abstandM > bisM)) continue;
    const [hier, dann] = liesNeigungen(zeile);
    steilstes = Math.max(steilstes, hier, abstandM < bisM ? dann : 0);
  }
  return steilstes;
}

function liesTalTempo(wort: string): number | undefined {
  if (HAELT_NICHT.test(wort)) return IM_SCHRITT_KMH;
  const wegKm = liesZahl(wort, BREMSWEG_KM);
  // Halb so schnell, ein Viertel so weit
  const anteil = wegKm ? Math.sqrt(BREMSWEG_RECHT_M / (1000 * wegKm)) : 1;
  const bremswegKmh = liesZahl(wort, BREMSWEG_AUS);
  if (bremswegKmh !== undefined) return bremswegKmh * anteil;
  return liesZahl(wort, NUR_GEGENDAMPF) ?? liesZahl(wort, GERADE_NOCH);
}

/** Ein Wort gilt für das Gefälle, hinter dem es steht. */
function liesTalgrenzen(zeile: Blickzeile, abstandM: number): Grenze[] {
  const inM = zeile.noch ? 0 : abstandM;
  const [hier, dann] = liesNeigungen(zeile);
  const worte = zeile.detail.split(DANACH);
  const hierSteht = liesTalTempo(worte[0]) !== undefined;
  return worte.flatMap((wort, nr) => {
    const kmh = liesTalTempo(wort);
    if (kmh === undefined) return [];
    // Hält die Bremse auf dem nächsten nicht, traut er ihr auch auf diesem nicht, wenn es fast so steil ist.
    const erstDann = nr > 0 && (hierSteht || dann > hier + VIEL_STEILER_PROMILLE);
    const gegendampf = NUR_GEGENDAMPF.test(wort) || HAELT_NICHT.test(wort);
    return { kmh, inM: erstDann ? abstandM : inM, gegendampf };
  });
}

/** Wo und wie sehr diese Zeile den Zug bremst; leer, wenn sie es nicht tut. */
export function liesGrenzen(zeile: Blickzeile): Grenze[] {
  const { art, text, detail, noch, abstandM } = zeile;
  if (abstandM === undefined) return [];
  if (art === "gefaelle" || art === "steigung") return liesTalgrenzen(zeile, abstandM);
  if (art === "signal") {
    const inM = detail.startsWith("Jetzt bremsen") ? 0 : abstandM;
    return text === "Signal auf Halt" ? [{ kmh: 0, inM, gegendampf: false }] : [];
  }
  const kmh = liesZahl(detail, HOECHSTENS);
  return kmh === undefined ? [] : [{ kmh, inM: noch ? 0 : abstandM, gegendampf: false }];
}
