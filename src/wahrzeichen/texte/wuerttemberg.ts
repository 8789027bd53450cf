/*
 * Holds the captions for twelve landmarks of Württemberg and the neighbouring Hohenzollern lands.
 * Several describe a whole scene and not one building: stiftskirche_stuttgart also takes in the
 * Old Castle, neckarfront_tuebingen a row of houses with the church above, and
 * frauenkirche_esslingen the hillside fortifications. The key therefore names only the leading
 * motif, and the prose says how the other parts stand around it. The table is static and typed,
 * with no import left at run time.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Each masse line names two features, but their order follows no fixed rule: schloss_lichtenstein
 * puts the tower before the rock, schloss_sigmaringen the rock before the keep. The label must
 * therefore stay with its number. Where a bare figure could be misread, a qualifier follows it, as
 * in burgruine_hohenneuffen with walls 100 m long and an upper castle 18 m high, or in
 * neckarfront_tuebingen, whose spire is measured from the river bank and so includes the slope. In
 * stiftskirche_stuttgart the second figure belongs to the castle and not to the church.
 */
export const TEXTE: Texte<"wuerttemberg"> = {
  ulmer_muenster: {
    text: "Von Süden gesehen steigt links der 1890 vollendete Westturm mit seinem durchbrochenen Helme auf, der höchste Kirchturm der Erde. An das 1377 begonnene Langhaus mit seinen neun Jochen schließen sich rechts Chorturm und Chor.",
    masse: "Länge rund 124 m · Westturm rund 161 m",
  },
  stiftskirche_stuttgart: {
    text: "Links steht die Stiftskirche mit ihren ungleichen Türmen, dem stumpfen Achteck im Westen und dem spitz behelmten Südturm. Rechts davor lagert das Alte Schloss der Herzöge zwischen zwei mächtigen Rundtürmen.",
    masse: "Westturm rund 61 m · Schlosstürme rund 40 m",
  },
  burg_hohenzollern: {
    text: "Auf ihrem bewaldeten Kegel erhebt sich die Stammburg des Kaiserhauses, bis 1867 in gotischen Formen neu erbaut. Über den Basteien drängen sich Türme und Schieferhelme, und vom Wartturme weht die schwarz-weiße Fahne.",
    masse: "Basteien rund 105 m lang · Wartturm rund 53 m",
  },
  schloss_lichtenstein: {
    text: "Nach Hauffs Roman hat Graf Wilhelm von Württemberg das Schlösschen auf die Felsnadel über dem Echaztal setzen lassen. Von der Vorburg zur Linken führt die Brücke über die Kluft zum weißen Rundturm und zum Steinhaus, dessen Erker über dem Abgrund hängt.",
    masse: "Turm rund 33 m · Fels rund 40 m",
  },
  residenzschloss_ludwigsburg: {
    text: "Die gelbe Gartenfront des Schlosses, das Herzog Eberhard Ludwig 1704 begann, zählt vierunddreißig Achsen zwischen zwei Eckpavillons. Den Mittelbau krönen Standbilder, ein geschweiftes Dach und eine Laterne mit kupferner Haube.",
    masse: "Front rund 150 m · Laterne rund 37 m",
  },
  neckarfront_tuebingen: {
    text: "Vom anderen Ufer gesehen reihen sich die bunten Häuser über der Neckarmauer, mitten darin der gelbe Turm, in dem Hölderlin seine letzten Jahrzehnte verlebte. Darüber steht die Stiftskirche mit ihrem achteckig endenden Turme.",
    masse: "Häuserzeile rund 130 m · Turmspitze rund 68 m über dem Ufer",
  },
  schloss_sigmaringen: {
    text: "Auf dem Kalkfelsen über der Donau thront der Sitz der Fürsten von Hohenzollern. Auf den langen Flügel mit dem Zwiebeltürmchen folgen der Bergfried mit seinem Helm aus Tuff, der Torbau und ein Flügel, der rechts den Hang hinabsteigt.",
    masse: "Fels rund 30 m · Bergfried rund 50 m",
  },
  st_michael_hall: {
    text: "Dreiundfünfzig Stufen führen vom Markte der alten Salzstadt zur Michaelskirche hinauf. Hinter dem romanischen Westturm mit seiner Kupferkuppel folgen die gotische Halle und der noch höhere Chor unter steilen Ziegeldächern.",
    masse: "Freitreppe rund 8 m · Turm rund 48 m",
  },
  frauenkirche_esslingen: {
    text: "Links steht die Frauenkirche mit dem zierlich durchbrochenen Steinhelm. Dahinter steigt die gedeckte Burgstaffel durch die Weinberge zur Hochwacht, von der die Mauer zum Dicken Turm mit seinem hölzernen Obergeschoss hinüberzieht.",
    masse: "Kirchturm rund 72 m · Dicker Turm rund 33 m",
  },
  mehlsack_ravensburg: {
    text: "Vom Obertor mit Staffelgiebel, Uhr und Erker klettert die Stadtmauer den Hang hinauf zum Mehlsack, dem weiß verputzten Rundturm mit der Zinnenkrone aus Backstein, von dem die Reichsstädter die Veitsburg im Auge behielten.",
    masse: "Mehlsack rund 53 m · Obertor rund 35 m",
  },
  schwarzes_tor: {
    text: "Am oberen Ende der Hauptstraße steht zwischen zwei Bürgerhäusern der Torturm der alten Reichsstadt. Auf den dunklen Buckelquadern sitzen zwei hellere Geschosse, ein Kranz runder Zinnen und das Zeltdach mit dem Glockentürmchen.",
    masse: "Breite rund 12 m · Höhe rund 42 m",
  },
  burgruine_hohenneuffen: {
    text: "Über den Wäldern des Albtraufs liegt die geschleifte württembergische Landesfestung. Zwei Rondelle fassen die äußere Mauer ein; dahinter ragen die gebrochenen Kronen der Oberburg, ihre Rundtürme und das rote Dach der Schenke.",
    masse: "Mauern rund 100 m lang · Oberburg rund 18 m hoch",
  },
};
