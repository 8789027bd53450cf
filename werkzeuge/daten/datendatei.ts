// Wie eine Datendatei des Spiels geschrieben wird.
import { writeFileSync } from "node:fs";
import type { Abschnitt } from "../../src/zug/daten/netzdaten.ts";

/**
 * Ein einziges Zeichen jenseits von Latin-1 verdoppelte im Browser den Speicher der ganzen Datei und die Zeit, sie zu lesen:
 * Darum stehen die wenigen maskiert da.
 */
export const alsDatendatei = (json: string): string =>
  `${json.replace(/[\u0100-\uffff]/g, (zeichen) => `\\u${zeichen.charCodeAt(0).toString(16).padStart(4, "0")}`)}\n`;

const ZEILE_HOECHSTENS = 300;
const NUR_ZAHLEN = /^[-\d.,[\]]*$/;

/**
 * JSON mit einer Zeile je Eintrag, damit Unterschiede lesbar bleiben und zwei neue Einträge einander nicht stören. Längeres
 * geht in seine Teile auseinander, Zahlenreihen nie.
 */
export function alsZeilen(wert: object, hoechstens = ZEILE_HOECHSTENS): string {
  const zeile = (teil: unknown): string => {
    const text = JSON.stringify(teil);
    return text.length <= hoechstens || typeof teil !== "object" || NUR_ZAHLEN.test(text)
      ? text
      : alsZeilen(teil as object, hoechstens);
  };
  if (Array.isArray(wert)) return `[\n${wert.map(zeile).join(",\n")}\n]`;
  const felder = Object.entries(wert).filter(([, teil]) => teil !== undefined);
  return `{\n${felder.map(([name, teil]) => `${JSON.stringify(name)}:${zeile(teil)}`).join(",\n")}\n}`;
}

/** Ein Abschnitt ist ein Eintrag, wie lang er auch wird; was er nicht hat, steht nicht da. */
export function schreibeAbschnitte(abschnitte: readonly Abschnitt[]): void {
  const voll = abschnitte.map((abschnitt) =>
    Object.fromEntries(Object.entries(abschnitt).filter(([, wert]) => !Array.isArray(wert) || wert.length > 0)),
  );
  schreibe("abschnitte", alsZeilen(voll, Number.POSITIVE_INFINITY));
}

export const schreibeNetzdatei = (name: string, inhalt: object) => schreibe(name, alsZeilen(inhalt));

function schreibe(name: string, json: string): void {
  writeFileSync(new URL(`../../data/netz/${name}.json`, import.meta.url), alsDatendatei(json));
}
