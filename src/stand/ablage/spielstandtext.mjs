// Woran ein Spielstand zu erkennen ist. Auch der Starter liest das, und er läuft ohne Übersetzung: darum kein TypeScript.

/** Eines davon hat jeder, auch ein alter; fremder Text hat nichts davon. */
const KENNZEICHEN = ["gespeichert_ms", "echtzeit_unix", "zug", "strecke", "spieler", "besessene_zugtypen"];

/**
 * Der Datensatz im Text; wirft, wenn es kein Spielstand ist.
 * @param {string} text
 * @param {(schluessel: string, wert: unknown) => unknown} [wandle]
 * @returns {Readonly<Record<string, unknown>>}
 */
export function liesSpielstandText(text, wandle) {
  const stand = JSON.parse(text, wandle);
  const istSatz = typeof stand === "object" && stand !== null && !Array.isArray(stand);
  if (!istSatz || !KENNZEICHEN.some((feld) => Object.hasOwn(stand, feld))) throw new TypeError("kein Spielstand");
  return stand;
}
