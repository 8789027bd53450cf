/*
 * Holds the German captions for the landmarks of "bernZug", each with a description and a line of
 * dimensions. Nothing is computed here, and the sole import is a type that leaves no trace at run
 * time. The constant has the same name, TEXTE, as in the neighbouring caption modules, so code
 * that imports two of them has to rename at least one.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Keys keep the local name of a building, whatever the text calls it: saint_nicolas is described
 * as Sankt Niklaus, zytglogge as the Zeitglockenturm. Match entries by key, never by a name found
 * in the text. The dimension lines vary in form, for example "rund 35 m hoch und 12 m dick" for
 * the water tower at kapellbruecke.
 */
export const TEXTE: Texte<"bernZug"> = {
  zytglogge: {
    text: "Der Zeitglockenturm, einst das Westtor der Stadt, zeigt über der Durchfahrt sein gemaltes Feld mit dem großen Zifferblatt und zwei Berner Wappen. Hoch im offenen Glockenstuhl über dem Ziegelhelm steht der goldene Stundenschläger neben seiner Glocke.",
    masse: "Breite rund 11 m · Traufe rund 24 m · Höhe rund 55 m",
  },
  schloss_thun: {
    text: "Weiß leuchtet der Donjon der Zähringer über Stadt und See, mit runden Ecktürmen unter spitzen Hüten und einem Walmdach, das so hoch ist wie die Mauern selbst. Rechts lehnt sich das niedrigere Neue Schloss mit grünen Läden an.",
    masse: "Breite des Donjons rund 28 m · Traufe rund 21 m · First rund 42 m",
  },
  saint_nicolas: {
    text: "Über der Saane erhebt sich Sankt Niklaus aus grünlichem Molassesandstein, links der Westturm, der statt eines Helmes eine Krone von Fialen trägt. Langhaus und Chor folgen mit Maßwerkfenstern und Strebepfeilern unter grauen Dächern.",
    masse: "Länge rund 78 m · Turm rund 76 m",
  },
  sankt_ursen: {
    text: "Eine Freitreppe von dreimal elf Stufen steigt zwischen zwei Brunnen zur hellen Schauseite von Sankt Ursen hinauf, die mit Säulen, Reliefs und Standbildern ganz italienisch anmutet. Dahinter zeigen sich die grüne Kuppel und rechts der Glockenturm.",
    masse: "Front rund 34 m · Turm rund 67 m",
  },
  stadtkirche_biel: {
    text: "Die spätgotische Stadtkirche steht am Ring, mitten in der Bieler Altstadt. Links trägt der Turm mit Uhr und Ecktürmchen einen schlanken Schieferhelm, rechts schließt der Chor mit seinen Strebepfeilern das ziegelgedeckte Langhaus ab.",
    masse: "Länge rund 44 m · Turm rund 46 m",
  },
  kapellbruecke: {
    text: "Auf lauter Pfahljochen zieht die gedeckte Kapellbrücke über die Reuss, und unter ihrem Dache hängen dreieckige Bildtafeln aus der Geschichte der Stadt. Daneben steht der achteckige Wasserturm mit seinem hohen Ziegelhut mitten im Strome.",
    masse: "Länge rund 204 m · Wasserturm rund 35 m hoch und 12 m dick",
  },
  zytturm: {
    text: "Der schlanke Zeitturm am Eingang der Zuger Altstadt trägt sein steiles Dach in den Standesfarben Blau und Weiß. Über dem Tore stehen acht Wappen, die astronomische Uhr und das Zifferblatt, zuoberst zwischen zwei Erkern die Stube des Wächters.",
    masse: "Breite rund 7 m · Höhe rund 52 m",
  },
};
