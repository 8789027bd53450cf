/*
 * Supplies the German description and the rough dimensions of twelve landmarks in Alsace and on
 * the Upper Rhine as one constant lookup table. A landmark's key leads to a pair of finished
 * display strings, prose under text and measurements under masse, so a reader needs only the key
 * and no further formatting. Nothing is computed: the object is built once when the module loads,
 * and every importer receives that same object, so a string changed by one would change for the
 * others too. The type-only import is erased before running, which means loading this table pulls
 * in no other module.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The prose speaks from a fixed moment: at hohkoenigsburg the rebuilding is still going on, and
 * its masse says "bisher rund 42 m", so text and figure must change together. Most descriptions
 * walk from left to right. Seen from the south, west lies on the left, which is why Strasbourg
 * begins with the west front and ends with the choir; a mirrored picture would contradict the
 * words. In masse, " · " separates the parts and decimals take a German comma, as in "8,5 m" at
 * kapellturm_oberehnheim. Number("8,5") gives NaN, so these strings are for display, not for
 * arithmetic.
 */
export const TEXTE: Texte<"elsassBaden"> = {
  strassburger_muenster: {
    text: "Von Süden gesehen erhebt sich links der Westbau aus rosigem Vogesensandstein mit der Plattform und dem einen Turm, dessen gestufte Spitze 1439 vollendet wurde. Es folgen das Langhaus mit seinem Strebewerk, das Querhaus mit Doppelportal, Uhr und zwei Rosen unter dem Vierungsturm und zuletzt der romanische Chor.",
    masse: "Länge rund 109 m · Turm rund 142 m · Plattform rund 66 m",
  },
  martinsmuenster_kolmar: {
    text: "Gelber und rosiger Sandstein wechseln an Sankt Martin in Colmar. Von Süden sieht man links den Turm, der auf seiner Plattform nur eine kleine kupferne Laterne trägt, dann das Langhaus mit der Vorhalle, das Querhaus mit dem großen Fenster und den Chor, alles unter Dächern aus rautenförmig verlegten Ziegeln.",
    masse: "Länge rund 82 m · Turm rund 71 m",
  },
  hohkoenigsburg: {
    text: "Auf ihrem Waldberg über Sankt Pilt lässt der Kaiser die Hohkönigsburg wieder aufbauen. Links liegt das Große Bollwerk mit seinen Rundtürmen noch in Trümmern, in der Mitte steht das Hochschloss in frischem Mauerwerk ohne Dach, und über dem eingerüsteten Bergfried ragt der Kran. Rechts folgen die Reste der Vorburg.",
    masse: "Länge der Burg rund 106 m · Bergfried bisher rund 42 m",
  },
  theobald_thann: {
    text: "Am Ausgang des Thurtales steht das Theobaldsmünster aus gelbem Sandstein unter rot und grün glasierten Dächern. Von Süden sieht man links das Ecktürmchen der Westfront, das Langhaus, eine Kapelle mit grünem Zeltdach und den hohen Chor; dahinter steigt der Turm mit seinem zierlich durchbrochenen Helm empor.",
    masse: "Länge rund 70 m · Turm rund 76 m",
  },
  rohanschloss_zabern: {
    text: "Das Schloss der Straßburger Fürstbischöfe aus dem Hause Rohan wendet dem Garten eine schier endlose Front aus rotem Sandstein zu. Zwischen zwei Eckpavillons mit Giebeln und Mansarddächern reihen sich Fenster und Pilaster; die Mitte nimmt eine Halle von acht Säulen ein, auf deren Attika zwei Adler sitzen.",
    masse: "Front rund 140 m · Höhe rund 30 m",
  },
  georg_hagenau: {
    text: "Sankt Georg, die alte Pfarrkirche der Stauferstadt, ist aus rotem Sandstein gebaut. Von Süden sieht man links die niedrige romanische Basilika mit kleinen Rundbogenfenstern, dann das Querhaus mit dem Vierungsturm, seiner Schieferspitze und dem Treppentürmchen und rechts den höheren gotischen Chor.",
    masse: "Länge rund 67 m · Turm rund 54 m",
  },
  peter_paul_weissenburg: {
    text: "Die Kirche der alten Abtei Weißenburg hat links ihren romanischen Westturm mit Bogenfriesen und Pyramidendach behalten. Daran schließen sich in gotischen Formen das Langhaus mit seinen Strebepfeilern, das Querhaus mit der Rose unter dem spitzen Vierungsturm und der Chor mit hohen Fenstern.",
    masse: "Länge rund 75 m · Vierungsturm rund 62 m · Westturm rund 42 m",
  },
  leodegar_gebweiler: {
    text: "Sankt Leodegar in Gebweiler ist ein spätromanischer Bau aus rotem Sandstein. Von Süden sieht man links den Südturm der Westfront mit Uhr, Schallarkaden und steinernem Helm, dann das Langhaus mit Lisenen und Bogenfries, das Querhaus unter dem achteckigen Vierungsturm und den gotischen Chor.",
    masse: "Länge rund 65 m · Westturm rund 49 m",
  },
  kapellturm_oberehnheim: {
    text: "Mitten in Oberehnheim steht der Kapellturm, der Glockenturm der Stadt, an den sich links ein verputztes Haus lehnt. Sein Schaft aus rotem Bruchstein trägt die Uhr und eine Maßwerkgalerie mit Erkertürmchen an den Ecken; darüber sitzt ein Achteck mit schlanker Schieferspitze.",
    masse: "Breite rund 8,5 m · Höhe rund 61 m",
  },
  belforter_tor_neubreisach: {
    text: "Vauban hat Neubreisach als regelmäßigen Stern in die Rheinebene gesetzt, und noch heute ist es Festung. Zwischen den rasenbedeckten Wällen mit ihren Scharten steht das Belforter Tor aus rotem Sandstein, mit vier Pilastern, zwei gelben Feldern, einer Inschrifttafel und dem flachen Giebel.",
    masse: "Torbau rund 14 m breit und 18 m hoch · Wall rund 12 m",
  },
  muenster_breisach: {
    text: "Hoch über dem Rhein liegt das Stephansmünster auf seinem Berge hinter der Mauer der Oberstadt. Von Süden sieht man links das hell verputzte Langhaus und das Querhaus, dann den Turm mit Schallarkaden und ziegelgedecktem Rautenhelm und rechts den gotischen Chor aus rotem Sandstein.",
    masse: "Länge rund 64 m · Turm rund 41 m · Berg rund 22 m",
  },
  burgen_rappoltsweiler: {
    text: "Drei Burgen auf einem Berge, so rühmt es ein alter Elsässer Spruch. Auf dem Waldrücken über Rappoltsweiler liegen links die Ulrichsburg mit Palas und viereckigem Bergfried, daneben auf seinem Felsen der kleine Girsberg und zuoberst Hohrappoltstein, alle längst verfallen.",
    masse: "Bergfried der Ulrichsburg rund 20 m · Bergfried von Hohrappoltstein rund 19 m",
  },
};
