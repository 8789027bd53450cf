/*
 * Converts colour text to channels from 0 to 1, and those to hue, saturation and lightness and
 * back. Callers read with liesFarbe, change the values between nachHsl and ausHsl, and write with
 * schreibeFarbe. Unreadable text gives null, which callers must handle.
 */
import { begrenze } from "../../../zug/grund/zahlen.ts";
/** Rot, Grün und Blau von 0 bis 1 */
export type Rgb = readonly [number, number, number];
/** Farbton in Grad, Sättigung und Helligkeit von 0 bis 1 */
type Hsl = readonly [number, number, number];

const HEX = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i;
/**
 * The pattern is open at the end, so an alpha value is accepted and dropped.
 */
const RGB = /^rgba?\(\s*([\d.]+)[\s,]+([\d.]+)[\s,]+([\d.]+)/;

export function liesFarbe(text: string | undefined): Rgb | null {
  const hex = HEX.exec(text ?? "");
  const treffer = hex ?? RGB.exec(text ?? "");
  if (!treffer) return null;
  const kanal = (i: number) => (hex ? Number.parseInt(treffer[i], 16) : Number(treffer[i])) / 255;
  return [kanal(1), kanal(2), kanal(3)];
}

export function schreibeFarbe(farbe: Rgb): string {
  const bytes = farbe.map((kanal) => Math.round(255 * begrenze(kanal)));
  return `#${bytes.map((byte) => byte.toString(16).padStart(2, "0")).join("")}`;
}

export function nachHsl([r, g, b]: Rgb): Hsl {
  const hoechst = Math.max(r, g, b);
  const spanne = hoechst - Math.min(r, g, b);
  const hell = hoechst - spanne / 2;
  // Grey has no hue; leaving here also avoids dividing by a zero span.
  if (spanne === 0) return [0, 0, hell];
  let sechstel = (r - g) / spanne + 4;
  if (hoechst === r) sechstel = ((g - b) / spanne + 6) % 6;
  else if (hoechst === g) sechstel = (b - r) / spanne + 2;
  return [60 * sechstel, spanne / (1 - Math.abs(2 * hell - 1)), hell];
}

/**
 * For [120, 1, 0.5], weite is 0.5 and the channels come out as 0, 1, 0: pure green.
 */
export function ausHsl([ton, satt, hell]: Hsl): Rgb {
  const weite = satt * Math.min(hell, 1 - hell);
  const kanal = (versatz: number) => {
    const k = (versatz + ton / 30) % 12;
    return hell - weite * Math.max(-1, Math.min(k - 3, 9 - k, 1));
  };
  return [kanal(0), kanal(8), kanal(4)];
}
