import type { Anleitungsschritt } from "../start/ansichten.ts";

const aufFahrt = (teil: string, titel: string, text: string): Anleitungsschritt => ({
  ansicht: "fahrt",
  ziel: `[data-teil="${teil}"]`,
  titel,
  text,
});

const ANSTELLEN = aufFahrt(
  "motor",
  "Die Lok anheizen",
  "Mit „Zug an“ macht die Mannschaft Feuer. Das dauert ein wenig.",
);

/** Was ein neuer Spieler im Führerstand braucht, in der Reihenfolge, in der er es braucht. */
const FAHRTANLEITUNG: readonly Anleitungsschritt[] = [
  ANSTELLEN,
  aufFahrt("bremse", "Bremse lösen", "Zieh den roten Hebel ganz nach unten."),
  aufFahrt("gas", "Gas geben", "Schieb den goldenen Hebel langsam nach oben: Der Dampf treibt den Zug an."),
  aufFahrt(
    "vorschau",
    "Was vor dir liegt",
    "Kurven, Signale und Bahnhöfe. Gelb heißt: gleich wird es eng. Rot heißt: zu schnell.",
  ),
  aufFahrt("streckenkopf", "Dein Ziel", "Halte am Bahnsteig an. Dort handelst du und lässt Reisende einsteigen."),
];

/** Läuft die Lok schon, fällt das Anheizen weg. */
export function fahrtanleitung(motorAn: boolean): readonly Anleitungsschritt[] {
  return motorAn ? FAHRTANLEITUNG.filter((schritt) => schritt !== ANSTELLEN) : FAHRTANLEITUNG;
}
