// Vom Schlüssel eines Wagens zu der Art, als die er gezeichnet wird. Schlüssel kommen auch von Mitspielern.
import { LADUNG } from "../../zug/waren/warentabelle.ts";

export const PERSONENWAGEN = "Personenwagen:";
const LEERWAGEN = "Leerwagen:";
const MIT_BREMSERHAUS = "^BH";

/** Nur eigene Einträge: "constructor" ist keine Ware. */
export const eintragIn = <T>(tabelle: Readonly<Record<string, T>>, name: string): T | undefined =>
  Object.hasOwn(tabelle, name) ? tabelle[name] : undefined;

export const ohneHauszeichen = (schluessel: string) =>
  schluessel.endsWith(MIT_BREMSERHAUS) ? schluessel.slice(0, -MIT_BREMSERHAUS.length) : schluessel;

export const istLeerwagen = (schluessel: string) => schluessel.startsWith(LEERWAGEN);

export function wagenart(text: string): string {
  const schluessel = ohneHauszeichen(text);
  if (schluessel === "Depotwagen") return "depot";
  if (schluessel.startsWith("Kranwagen")) return "kran";
  if (schluessel.startsWith("Mastwagen")) return "mast";
  if (schluessel === "Montagewagen") return "montage";
  if (schluessel.startsWith("Trommelwagen")) return "trommel";
  if (istLeerwagen(schluessel)) return schluessel.slice(LEERWAGEN.length);
  if (schluessel.startsWith(PERSONENWAGEN)) return "personen";
  return eintragIn(LADUNG, schluessel)?.art ?? "gedeckt";
}
