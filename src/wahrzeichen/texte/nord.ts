/*
 * Contains the northern landmark captions, each made of a prose text and a compact line of
 * dimensions. The prose carries the history and the look of the building, while the figures sit in
 * masse, so a corrected measurement normally needs an edit in that one string. The constant is
 * called TEXTE as in the sibling modules; code that imports several of them into one scope has to
 * alias the names or use namespace imports, or the bindings collide. The descriptions keep a
 * period standpoint, with 1898 as the latest year named.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The measurements here share one pattern that new entries should follow: three parts, first the
 * horizontal extent, then two heights with the lower one before the higher. For holstentor that
 * reads 33 m wide, eaves at 18 m, towers at 39 m; for schloss_schwerin it is a 90 m front, the
 * dome at 50 m and the main tower at 69 m. The middle part changes its meaning, being eaves, ridge
 * or dome depending on the building, so the label must stay with its number. Repeating a key
 * inside this literal is a compile error, not a silent override.
 */
export const TEXTE: Texte<"nord"> = {
  holstentor: {
    text: "Das 1478 vollendete Holstentor wendet dem Ankommenden seine Feldseite zu: zwei mächtige Rundtürme unter schiefernen Kegeldächern, dazwischen der Mittelbau mit dem Staffelgiebel. Dunkel glasierte Schichten und Friese aus Terrakotta umgürten den roten Backstein, und über der Durchfahrt glänzt die goldene Inschrift.",
    masse: "Breite rund 33 m · Traufe rund 18 m · Türme rund 39 m",
  },
  rathaus_hamburg: {
    text: "Die Freie und Hansestadt hat ihr neues Rathaus 1897 eingeweiht. Über einem Sockel aus Granit dehnt sich die Sandsteinfront mit den Standbildern deutscher Kaiser zwischen zwei hohen Ziergiebeln; aus der Mitte des grünen Kupferdaches steigt der Turm mit Wappen, Uhr und doppelter Laterne empor.",
    masse: "Front rund 111 m · Traufe rund 28 m · Turm rund 112 m",
  },
  michel_hamburg: {
    text: "Den Michel sieht der Seemann als Erstes, wenn er die Elbe heraufkommt. Sonnins barocke Kirche ist aus rotem Backstein mit hellen Pilastern gebaut; ihr Turm ist über dem gemauerten Sockel ganz in Kupfer gekleidet und trägt über der großen Uhr einen offenen Säulenumgang mit Kuppel und Laterne.",
    masse: "Länge rund 74 m · Traufe rund 24 m · Turm rund 132 m",
  },
  schloss_schwerin: {
    text: "Auf einer Insel im See liegt das Schloss der Großherzöge von Mecklenburg, 1857 nach dem Vorbild der Loireschlösser vollendet. Links ragt der Hauptturm auf, es folgen der alte Flügel mit seinen Giebeln aus roter Terrakotta und, von Türmchen umstellt, die vergoldete Kuppel mit dem Erzengel Michael.",
    masse: "Front rund 90 m · Kuppel rund 50 m · Hauptturm rund 69 m",
  },
  marienkirche_rostock: {
    text: "Wie ein Gebirge aus Backstein steht die Marienkirche über den Giebeln der Hansestadt. An das wuchtige Westwerk mit Walmdach und spitzer Laterne schließt die hohe Basilika an; ihr Querhaus öffnet sich nach Süden in einem einzigen riesigen Maßwerkfenster, und über der Vierung sitzt ein Dachreiter.",
    masse: "Länge rund 76 m · First rund 48 m · Turm rund 86 m",
  },
  rathaus_altona: {
    text: "Altona hat 1898 seinen alten Bahnhof zum Rathaus umgebaut. Die weiße Front mit ihren drei Geschossen und der Attika hat in der Mitte sechs Säulen, die einen Giebel voller Figuren tragen; vor dem linken Flügel reitet auf rotem Postament der alte Kaiser Wilhelm in Bronze.",
    masse: "Front rund 70 m · Traufe rund 19 m · Giebel rund 28 m",
  },
  nordertor: {
    text: "Das Nordertor, um 1595 aus rotem Backstein errichtet, ist das letzte der Flensburger Stadttore und bezeichnete lange das Ende der Stadt gegen Norden. Über der rundbogigen Durchfahrt steigt der breite Giebel in sechs Staffeln an, mit Blendnischen, weißen Fenstern, einer Luke und der Uhr.",
    masse: "Breite rund 20 m · Traufe rund 11 m · Giebel rund 24 m",
  },
  nikolai_kiel: {
    text: "St. Nikolai am Markte ist die älteste Kirche der Stadt, die nun Reichskriegshafen geworden ist. Die gotische Halle hat ein neues Kleid aus rotem Backstein mit Fialen und einem Seitengiebel erhalten; über der Uhr und vier Ecktürmchen weist der Schieferhelm den Schiffen den Weg in die Förde.",
    masse: "Länge rund 56 m · First rund 29 m · Turm rund 75 m",
  },
  marienkirche_wismar: {
    text: "Die Ratskirche der alten Hansestadt ist eine der höchsten Backsteinbasiliken an der Ostsee. Zwölf Joche mit Maßwerkfenstern in zwei Reihen liegen unter dem dunklen Kupferdach; der gewaltige Westturm, mit Blenden und dunklen Bändern geziert, dient den Schiffern als Seezeichen.",
    masse: "Länge rund 84 m · First rund 48 m · Turm rund 80 m",
  },
  vicelinkirche: {
    text: "Christian Frederik Hansen hat der Tuchmacherstadt eine Kirche in strengem Klassizismus gebaut, benannt nach dem Apostel Holsteins. Der Saal aus gelbem Backstein empfängt sein Licht durch hohe Fenster und Halbkreise darüber; der Turm endet über Uhr und Umgang in einer kleinen Kupferkuppel.",
    masse: "Länge rund 48 m · Traufe rund 12 m · Turm rund 43 m",
  },
  christuskirche_wandsbek: {
    text: "Am Markte von Wandsbek, wo einst Matthias Claudius seinen Boten schrieb, steht die neue Kirche in gotischen Formen aus rotem Backstein. Zwei Quergiebel mit Rosen treten vor das Schieferdach; der Westturm zeigt über dem Portal eine große Rose, drei hohe Schallluken und einen schlanken Helm.",
    masse: "Länge rund 46 m · First rund 22 m · Turm rund 63 m",
  },
};
