/*
 * Captions three landmarks on the Gotthard route, two in Ticino and one in Uri, as plain constant
 * strings with rounded dimensions.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Rock and masonry are measured separately: castelgrande lists 49 m of rock beside towers of 28 m,
 * and kirche_wassen a 22 m crag beside a 26 m tower. Adding the rock to the tower figure, or
 * leaving out its label, would misstate the building.
 */
export const TEXTE: Texte<"tessinUri"> = {
  castelgrande: {
    text: "Auf einem Felsrücken mitten in Bellinzona sperrt das Castelgrande das Tal. Hinter der Ringmauer mit den Schwalbenschwanzzinnen stehen der Weiße und der Schwarze Turm und die Bauten des Zeughauses; rechts läuft die Murata den Hang hinab.",
    masse: "Ringmauer rund 176 m · Fels rund 49 m · Türme rund 28 m",
  },
  san_lorenzo: {
    text: "Gleich unter dem Bahnhof von Lugano steht San Lorenzo mit seiner gebänderten Marmorfront aus dem Anfang des sechzehnten Jahrhunderts. Pilaster teilen sie in drei Felder mit drei Portalen, der Rose und Figuren in den Nischen und auf dem Gesims. Rechts trägt der Campanile eine achteckige Laterne mit Kuppel.",
    masse: "Front rund 22 m · Campanile rund 40 m",
  },
  kirche_wassen: {
    text: "Dreimal zeigt die Gotthardbahn dem Reisenden das Kirchlein von Wassen: von unten, auf gleicher Höhe und von oben. Weiß steht die Pfarrkirche von 1734 mit rotem Walmdach, Turmuhr und Zwiebelhaube auf ihrem Felskopf, daneben das runde Beinhaus von 1742.",
    masse: "Länge rund 40 m · Turm rund 26 m · Felskopf rund 22 m",
  },
};
