/*
 * Holds the German captions for the landmarks of "basel", each a description and a line of
 * dimensions. It is pure data: the only import is a type, which vanishes when compiled.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The descriptions say what stands left, right or behind, so a mirrored or rearranged picture
 * needs its text changed too. The dimensions are prose with rounded metres, separated by a middle
 * dot, and not numbers to calculate with.
 */
export const TEXTE: Texte<"basel"> = {
  muenster: {
    text: "Vom Rheine gesehen zeigt das Münster in rotem Vogesensandstein den Chor über der Krypta, das Querhaus mit der romanischen Galluspforte und dem Glücksrad und das Langhaus unter seinem Rautendach, dessen 1880 bis 1890 aufgelegte glasierte Ziegel noch in allen Farben leuchten. Zur Rechten stehen die ungleichen Westtürme, vorn der Georgsturm, dahinter der Martinsturm.",
    masse: "Länge rund 73 m · Georgsturm rund 67 m",
  },
  zollhaus: {
    text: "An der Straße nach Basel hat das Reich im Jahre 1900 sein Hauptzollamt errichtet. Über dem Erdgeschoss aus Quadern mit fünfzehn Achsen und Maskenköpfen stehen Inschrift und Adler, im Giebel die Wappen von Elsass und Lothringen am Merkurstab. Auf dem Dache weht Schwarz-Weiß-Rot, und links sperrt der Schlagbaum beim Schilderhaus den Weg.",
    masse: "Front rund 31 m · Traufe rund 11 m · Flagge rund 21 m",
  },
  obertor: {
    text: "Das Törli, ein Torturm des dreizehnten Jahrhunderts mit spitzbogiger Durchfahrt, trägt seit 1554 sein Pyramidendach mit dem offenen Glockentürmchen. Eckquader und Gesimse sind gemalt; unter dem großen weißen Zifferblatt halten zwei Schildhalter den roten Baselstab, und über dem Tore hängt eine hölzerne Laube.",
    masse: "Breite rund 7 m · Höhe rund 30 m",
  },
};
