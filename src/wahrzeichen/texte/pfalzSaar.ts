/*
 * Holds the German captions for eight landmarks around the Palatinate, the Saar, Trier and Metz,
 * pairing a prose description under text with a line of rounded dimensions under masse. It is pure
 * data: the single import is a type and is erased on compilation, so loading the module only
 * builds one object. The prose leads the eye across a building from one chosen side, and the
 * dimensions pick out large features of the same building. Description, dimensions and viewpoint
 * depend on one another and have to be changed together.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Left and right hold only for the side the prose is written from. The field side of porta_nigra
 * is the north, so the viewer faces south and the west tower stands on the right. For speyerer_dom
 * the view is from the south, which puts the west end on the left, and for
 * stiftskirche_kaiserslautern it is from the north, which puts the choir there. Turning a view
 * around reverses these words. In speyerer_dom the phrase "im vorigen Jahrhundert" means the
 * nineteenth century, so the narrator speaks from the early twentieth and relative dates must keep
 * that standpoint.
 */
export const TEXTE: Texte<"pfalzSaar"> = {
  porta_nigra: {
    text: "Von der Feldseite zeigt das Nordtor des römischen Trier seine ohne Mörtel gefügten, vom Alter geschwärzten Quader. Über den beiden Durchfahrten laufen zwei Geschosse von Bogenfenstern zwischen Halbsäulen; der Westturm zur Rechten steht noch in voller Höhe, während sich links an den gekürzten Ostturm die Apsis der Kirche lehnt, zu der das Mittelalter das Tor gemacht hatte.",
    masse: "Breite mit Apsis rund 44 m · Westturm rund 29 m",
  },
  speyerer_dom: {
    text: "Kaiser Konrad II. hat den Dom um 1030 als Grablege seines Hauses begonnen. Von Süden gesehen steht links der hellere, im vorigen Jahrhundert erneuerte Westbau mit Kuppel und Turmpaar; dann zieht das rote Langhaus unter seiner Zwerggalerie zum Querhaus, über dem sich die Haube der Vierung und die Osttürme erheben, und rechts schließt die runde Apsis den Bau.",
    masse: "Länge rund 134 m · Osttürme rund 71 m · Westtürme rund 66 m",
  },
  metzer_dom: {
    text: "Aus dem gelben Stein des Mosellandes gebaut, ist die Kathedrale fast ganz in Fenster aufgelöst, weshalb man sie die Laterne Gottes nennt. Von Süden gesehen folgen auf das schlanke Uhrtürmchen der Portalbau, eine Kapelle und der Mutteturm, in dem die Glocke der Stadt hängt; weiter rechts steht das Querhaus mit seinem riesigen Fenster vor dem Chor.",
    masse: "Länge rund 121 m · Traufe rund 46 m · Mutteturm rund 88 m",
  },
  ludwigskirche: {
    text: "Friedrich Joachim Stengel hat die 1775 vollendete Kirche für die Fürsten von Nassau-Saarbrücken über einem griechischen Kreuz errichtet. Von Süden zeigt sie rot und gelb gebänderte Wände, hohe Fenster unter Ochsenaugen, den Wappengiebel und die Standbilder auf der Balustrade; links steigt der Turm auf, der ohne Helm mit einer Brüstung endet.",
    masse: "Länge rund 39 m · Hauptgesims rund 16 m · Turm rund 40 m",
  },
  stiftskirche_kaiserslautern: {
    text: "Die gotische Hallenkirche des früheren Stiftes, in der 1818 die pfälzischen Protestanten ihre Union schlossen, ist ganz aus rotem Sandstein gebaut. Von Norden gesehen steht links über dem Chor der achteckige Hauptturm, dann folgen vier Joche mit eigenen Quergiebeln und rechts die beiden ungleichen Westtürme unter spitzen Schieferhelmen.",
    masse: "Länge rund 57 m · Hauptturm rund 64 m · Westturm rund 57 m",
  },
  lutherkirche_pirmasens: {
    text: "Landgraf Ludwig IX. von Hessen-Darmstadt, der Pirmasens zu seiner Soldatenstadt machte, ließ die Kirche für Hof und Garnison errichten. Der weiß verputzte Saal mit roten Pilastern und vier Rundbogenfenstern liegt unter einem hohen Walmdach; rechts steht der Turm aus rotem Sandstein mit Uhr, kupferner Haube, Laterne und goldenem Kreuz.",
    masse: "Saal rund 26 m lang · First rund 20 m · Turm rund 34 m",
  },
  neunkircher_eisenwerk: {
    text: "Mitten im Orte steht das Eisenwerk der Gebrüder Stumm: drei Hochöfen mit ihren Gichtaufzügen, dazwischen paarweise die runden Winderhitzer, darüber die Gasleitung und drei hohe Schlote. Vorn glüht in den Gießhallen aus Backstein der Abstich, und zur Rechten steht auf steinernem Sockel das eherne Denkmal des Hüttenherrn.",
    masse: "Länge rund 97 m · Hochöfen rund 30 m · höchster Schlot rund 64 m",
  },
  burbacher_huette: {
    text: "Am Ufer der Saar reiht die 1856 gegründete Hütte vier Hochöfen mit ihren eisernen Aufzügen und acht Winderhitzer unter einer langen Gasleitung auf, von vier Schloten überragt. Vor jedem Ofen liegt seine Gießhalle aus Backstein, aus deren Tor die Glut des Abstichs leuchtet; zur Rechten schließt sich mit hohen Bogenfenstern das Stahlwerk an.",
    masse: "Länge rund 125 m · Hochöfen rund 30 m · höchster Schlot rund 70 m",
  },
};
