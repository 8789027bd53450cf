// Malt den Namen des Bahnhofs auf sein Schild, auf eine Tafel oder als Schrift auf die Wand.
import { schildText } from "../../zeichnen/bahnhof/schrift.ts";
import { neueLeinwand } from "../leinwand.ts";

/**
 * `hoehe` is an upper limit that a long name may fall below; `platz` is the width in metres
 * available to it.
 */
export interface Schildplatz {
  stil: string;
  hoehe: number;
  platz: number;
  land: string;
}

const SCHRIFT = "Georgia, 'Times New Roman', 'Noto Serif', serif";
const RAHMEN_M = 0.06;
const RAND_M = 0.1;

const schriftfarbe = (stil: string, land: string) =>
  stil === "schild" ? "#1e1a16" : stil === "versal" ? (land === "CH" ? "#3a3026" : "#2c2c2a") : "#2c3036";

/** Ein langer Name steht lieber klein auf einem schmaleren Schild als gekürzt. */
export function hoeheFuer(stil: string, name: string, hoehe: number, platz: number): number {
  // Tries the largest height first and takes the first at which no letter is lost: from 0.5 m that
  // is 0.5, 0.45, 0.4 and so on down to 0.25.
  const anteil = [1, 0.9, 0.8, 0.7, 0.6, 0.5].find(
    (a) => schildText(stil, name, a * hoehe, platz).text.length === name.length,
  );
  // If the name is cut even at half height, shrinking gains nothing enough, so it returns to full
  // height and the name appears shortened.
  return (anteil ?? 1) * hoehe;
}

export function maleNamensschild(
  { stil, hoehe: hoechstens, platz, land }: Schildplatz,
  name: string,
): { bild: OffscreenCanvas; breiteM: number; hoeheM: number } {
  const hoehe = hoeheFuer(stil, name, hoechstens, platz);
  const breiteM = platz + 0.5;
  const hoeheM = hoehe + 2 * RAND_M;
  // Pixels per metre, between 48 and 160. With 5 m of room the picture is 5.5 m wide; 2048 / 5.5
  // would allow 372, so 160 applies and it becomes 880 pixels wide.
  const k = Math.min(160, Math.max(48, Math.floor(2048 / breiteM)));
  const bild = neueLeinwand(Math.ceil(breiteM * k), Math.ceil(hoeheM * k));
  const g = bild.getContext("2d");
  if (!g) return { bild, breiteM, hoeheM };
  const { text, s, abstand, breite } = schildText(stil, name, hoehe, platz);
  const mitte = bild.width / 2;
  const unten = bild.height - RAND_M * k;
  if (stil === "schild") {
    // The board follows the text, with 0.6 heights of margin on either side; the rest of the
    // picture stays transparent.
    const halb = ((breite + 1.2 * hoehe) / 2) * k;
    const rand = RAHMEN_M * k;
    g.fillStyle = land === "CH" ? "#5a3a26" : "#222222";
    g.fillRect(mitte - halb - rand, unten - hoehe * k - rand, 2 * (halb + rand), hoehe * k + 2 * rand);
    g.fillStyle = land === "CH" ? "#efe6cf" : "#f1f0ea";
    g.fillRect(mitte - halb, unten - hoehe * k, 2 * halb, hoehe * k);
  }
  g.fillStyle = schriftfarbe(stil, land);
  g.font = `${(s / 0.7) * k}px ${SCHRIFT}`;
  g.textBaseline = "alphabetic";
  // `s` is the letter height, so outside "versal" the letters sit centred: height 0.5 and s 0.3
  // put the baseline 0.1 m above the lower edge.
  const grundlinie = unten - (stil === "versal" ? 0.2 * s : (hoehe - s) / 2) * k;
  const zeichen = Array.from(text, (z) => [z, g.measureText(z).width] as const);
  const natuerlich = zeichen.reduce((summe, [, b]) => summe + b, abstand * k * (zeichen.length - 1));
  // The font in use may run wider than the computed width. Then letters and gaps are squeezed by
  // one factor, 440 pixels into 400 by 0.91; they are never stretched.
  const eng = natuerlich > breite * k ? (breite * k) / natuerlich : 1;
  let x = mitte - (natuerlich * eng) / 2;
  for (const [z, b] of zeichen) {
    g.setTransform(eng, 0, 0, 1, x, 0);
    g.fillText(z, 0, grundlinie);
    x += (b + abstand * k) * eng;
  }
  return { bild, breiteM, hoeheM };
}
