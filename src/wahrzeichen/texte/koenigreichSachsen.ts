/*
 * Gathers the descriptions and dimensions of fifteen landmarks in and near the Kingdom of Saxony
 * into one keyed constant. Warnsdorf belongs to it although its own text places it just behind the
 * Saxon border, so being in the table says nothing about lying inside the kingdom. The keys are
 * the only link between a landmark and its strings: renaming one means renaming it wherever it is
 * used for a lookup. Because reading has no side effects and nothing is loaded on demand, the
 * entries can be read in any order and as often as needed.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Several keys share a beginning, such as peter_paul_reichenbach and peter_paul_warnsdorf, so the
 * place name at the end is what keeps them apart; a repeated key is a type error in an object
 * literal, and at run time the later entry would replace the earlier one. All fifteen masse
 * strings have two parts, the horizontal extent first and a height second. Some prose depends on
 * those figures: at st_laurentius_crimmitschau the spire is said to be taller than its masonry, so
 * of the 56 m more than 28 m must be spire. At burgberg_meissen the 45 m count from the courtyard,
 * and the cathedral is described as still waiting for its spires.
 */
export const TEXTE: Texte<"koenigreichSachsen"> = {
  frauenkirche_dresden: {
    text: "George Bährs Frauenkirche, 1726 bis 1743 am Neumarkt erbaut, ist bis zur Laterne hinauf aus Elbsandstein gefügt, den der Ruß der Residenz fast geschwärzt hat. Über dem Unterbau mit seinen Pilastern und zwei Reihen hoher Fenster steigt zwischen den Ecktürmen die Kuppel auf, die man die steinerne Glocke nennt. Zuoberst trägt eine kupferne Haube das goldene Kreuz.",
    masse: "Breite rund 42 m · Höhe rund 91 m",
  },
  altes_rathaus_leipzig: {
    text: "Hieronymus Lotter hat das Rathaus 1556 an der Ostseite des Marktes aufgeführt. Die lange helle Front mit ihren Gewänden aus rotem Porphyr ruht auf Lauben, und vor dem steilen Ziegeldache stehen sechs gestufte Zwerchhäuser. Der Turm mit dem Altan, zwei Uhren und der kupfernen Haube ist aus der Mitte nach links gerückt.",
    masse: "Front rund 93 m · Turm rund 41 m",
  },
  rathaus_chemnitz: {
    text: "Am Chemnitzer Markte stehen Kirche und Rathaus Wand an Wand. Links zeigt St. Jakobi den gotischen Giebel vor dem gerauteten Schieferdach mit dem spitzen Dachreiter; es folgen der Hohe Turm aus rötlichem Tuff, das Alte Rathaus mit Staffelgiebel und Figurenportal und zuletzt der helle Rathausturm mit seiner Uhr.",
    masse: "Breite rund 58 m · Hoher Turm rund 61 m",
  },
  burgberg_meissen: {
    text: "Hoch über der Elbe liegt die weiße Albrechtsburg, seit 1471 von Arnold von Westfalen erbaut, mit dem Großen Wendelstein und einer Reihe hoher Zwerchhäuser; lange war sie die Stätte der Porzellanmanufaktur. Dahinter ragt dunkel der Dom mit dem Höckrigen Turme und dem stumpfen Westbau, der noch auf seine Spitzen wartet.",
    masse: "Burgfront rund 48 m · Domturm rund 45 m über dem Burghof",
  },
  marienkirche_zwickau: {
    text: "Die spätgotische Hallenkirche zeugt vom Reichtum, den Tuch und Silber nach Zwickau brachten. Fialen und eine Maßwerkbrüstung säumen das gewaltige Schieferdach, in der Mitte springt die Brauthalle vor. Der Westturm trägt eine barocke Kupferhaube mit zwei offenen Laternen übereinander.",
    masse: "Länge rund 82 m · Turm rund 87 m",
  },
  johanniskirche_plauen: {
    text: "Die Hauptkirche der Spitzenstadt erkennt man von weitem an ihrem Turmpaar, dessen romanische Schäfte grüne Zwiebelhauben mit Laternen tragen. An das Langhaus mit Rundbogenfenstern und Bogenfries schließt rechts das Querhaus an, mit einer Rose über dem Portal und drei Lanzetten im steilen Giebel.",
    masse: "Länge rund 52 m · Türme rund 53 m",
  },
  rathaus_zittau: {
    text: "Wie ein italienischer Palazzo steht das Rathaus am Zittauer Markte. Vier zinnengekrönte Pfeilertürme gliedern die graue Sandsteinfront mit ihren drei Reihen von Rundbogenfenstern und dem großen Tore; zur Linken erhebt sich der Uhrturm mit offener Glockenstube und Fahnenstange.",
    masse: "Front rund 48 m · Turm rund 50 m",
  },
  petrikirche_freiberg: {
    text: "Drei ungleiche Türme überragen die Petrikirche der alten Bergstadt: links der runde Hahnenturm, hinter dem Dache ein gedrungener mit Zeltdach, rechts der hohe Petriturm mit eisernem Umgang und doppelter Kupferhaube. Im hell geputzten Schiffe steht eine Orgel Gottfried Silbermanns.",
    masse: "Länge rund 45 m · Petriturm rund 74 m",
  },
  dom_bautzen: {
    text: "Den Dom St. Petri teilen sich seit der Reformation Katholiken und Lutheraner. Über der langen Halle mit ihren Maßwerkfenstern liegt ein Schieferdach, so hoch wie die Mauern selbst; der Westturm endet über der hellen Glockenstube in einer barocken Haube und einer Nadel mit goldenen Kugeln.",
    masse: "Länge rund 79 m · Turm rund 84 m",
  },
  schloss_glauchau: {
    text: "Auf einem Felssporn über der Mulde liegt Hinterglauchau, der alte Sitz des Hauses Schönburg. Links steht der Bergfried unter spitzem Ziegelhelm, daneben der weiße Hauptflügel mit zwei welschen Giebeln und dem Treppenturm; rechts führt ein weiter Bogen durch den niedrigen Torbau.",
    masse: "Länge rund 48 m · Bergfried rund 31 m über dem Hof",
  },
  st_martin_meerane: {
    text: "Bei der Stadtkirche der Weberstadt Meerane steht der Turm zwischen Schiff und Chor: unten aus Quadern, oben geputzt, mit der Uhr in der schiefernen Haube. Den hellen Saal schmücken ein Giebel mit Rose und Fialen und ein schlankes Treppentürmchen an der Westecke.",
    masse: "Länge rund 48 m · Turm rund 47 m",
  },
  st_laurentius_crimmitschau: {
    text: "Weißer Putz und roter Sandstein geben der Laurentiuskirche der Tuchmacherstadt ihr Gesicht. Vor das steile Schieferdach tritt die Vorhalle mit Blendbögen und kleiner Rose im Giebel; der Westturm trägt einen nadelschlanken Helm, der höher ist als sein Mauerwerk.",
    masse: "Länge rund 40 m · Turm rund 56 m",
  },
  peter_paul_reichenbach: {
    text: "Die Reichenbacher Stadtkirche ist ein gelblich geputzter Barocksaal unter hohem Ziegeldach, dessen zwei Fensterreihen die Emporen im Innern verraten. Der gedrungene Westturm trägt über der Uhr eine große welsche Haube aus Schiefer mit Laterne und kleiner Zwiebel.",
    masse: "Länge rund 44 m · Turm rund 42 m",
  },
  peter_paul_warnsdorf: {
    text: "Gleich hinter der sächsischen Grenze grüßt die Warnsdorfer Pfarrkirche in böhmischem Barock. Helle Pilaster teilen das graue Langhaus mit seinen fünf hohen Fenstern; der Turm geht geschweift ins Achteck über und schließt mit Haube, Laterne und Zwiebel, und über dem Chore sitzt ein Dachreiter.",
    masse: "Länge rund 45 m · Turm rund 48 m",
  },
  rathaus_reichenberg: {
    text: "Die reiche Tuchstadt hat sich 1888 bis 1893 ein Rathaus in deutscher Renaissance gebaut, das an das Wiener erinnert. Zwischen zwei Volutengiebeln steigen über dem Portal und dem großen Fenster des Festsaales drei Türme mit Kupferhauben auf; auf der Spitze des mittleren hält ein goldener Roland Wache.",
    masse: "Front rund 46 m · Turm rund 65 m",
  },
};
