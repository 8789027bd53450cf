/*
 * Gives the captions for a bridge, a tower and two churches as static strings. The descriptions
 * follow a side view, naming what stands left and what comes after it, so they fit only a picture
 * taken from the same side.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Treat masse as text, not as numbers: "9,5 m" uses the German decimal comma, and
 * parseFloat("9,5") would yield 9. Heights are not sorted either, as freiburger_muenster lists the
 * 116 m tower before its 70 m platform.
 */
export const TEXTE: Texte<"oltenFreiburg"> = {
  holzbruecke: {
    text: "Die gedeckte Holzbrücke führt in vier Feldern über die Aare in die Oltner Altstadt. Drei Pfahljoche mit Eisbrechern tragen sie zwischen den steinernen Widerlagern. Das Bild zeigt sie im Zustande von 1902, mit dem Schindelschirm, den kleinen Fenstern und dem langen Ziegeldach.",
    masse: "Zwischen den Widerlagern rund 78 m · Fahrbahn rund 7 m über dem Wasser",
  },
  oberturm: {
    text: "Hoch über den Giebeln von Aarau steht der Obere Turm, links an ihn gelehnt das niedrige Torhaus. Auf den Buckelquadern des Unterbaues folgt ein glatter Schaft mit Sonnenuhr und Zifferblatt. Das steile Kupferdach endet in einem Glockentürmchen mit Windfahne.",
    masse: "Breite rund 9,5 m · Höhe rund 62 m",
  },
  temple: {
    text: "Die neugotische Stephanskirche ist das Wahrzeichen des gewerbfleißigen Mülhausen. Links steigt der Turm mit Portal, Rose und offener Glockenstube zu einem durchbrochenen Steinhelm empor; rechts reihen sich an der Halle sechs hohe Maßwerkfenster zwischen Strebepfeilern und Fialen.",
    masse: "Länge rund 62 m · Turm rund 97 m",
  },
  freiburger_muenster: {
    text: "Von Süden gesehen beginnt das Münster links mit seinem vielgerühmten Westturm, dessen Achteck den ganz durchbrochenen Steinhelm trägt; es folgen das Langhaus mit dem Strebewerk, der Giebel des Querhauses mit der Rose, der romanische Hahnenturm und der hohe Chor mit dem Kapellenkranz, alles aus rotem Sandstein.",
    masse: "Länge rund 126 m · Turm rund 116 m · Plattform rund 70 m",
  },
};
