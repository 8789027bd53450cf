/*
 * Describes five landmarks of French-speaking Switzerland in German prose with rounded dimensions.
 * Some entries cover a pair of buildings under one key: collegiale includes the castle beside the
 * church, and valere_tourbillon treats two hills as one picture. Their left and right tell the two
 * apart and must agree with the view.
 */
import type { Texte } from "../eintrag.ts";

/**
 * A part of masse between two middle dots can hold more than one number: schloss_yverdon gives its
 * main tower as 38 m high and 13 m thick in one part. In collegiale the towers measure 39 m from
 * the terrace, not from the lake. The copper in saint_pierre is "noch braun" because the spire is
 * new to the narrator, so a green spire would contradict the text.
 */
export const TEXTE: Texte<"romandie"> = {
  kathedrale_lausanne: {
    text: "Von Süden zeigt die Kathedrale aus grünlich grauem Sandstein links den Glockenturm, dann das Langhaus mit dem bemalten Portal, das Querhaus mit der großen Rose und den Chor mit seinem Umgang. Über der Vierung steht der Laternenturm, der 1876 seine schlanke Spitze erhalten hat.",
    masse: "Länge rund 100 m · Laternenturm rund 80 m · Glockenturm rund 67 m",
  },
  saint_pierre: {
    text: "Von Westen gesehen stellt die Kirche Calvins eine Vorhalle von sechs korinthischen Säulen und eine Kuppel vor ihre beiden stumpfen Türme. Dazwischen steigt die neue Spitze empor, an der seit 1898 gebaut wurde und deren Kupfer noch braun ist.",
    masse: "Türme rund 48 m · Spitze rund 71 m",
  },
  collegiale: {
    text: "Vom See her erblickt man auf der Terrasse über Neuchâtel links das Schloss mit seinem Torturm, rechts die Stiftskirche aus gelbem Kalkstein unter bunt glasierten Ziegeln. Ihre beiden Türme zu Seiten der Apsis tragen Steinhelme aus den Jahren 1867 bis 1870.",
    masse: "Terrasse rund 87 m · Türme rund 39 m über der Terrasse",
  },
  valere_tourbillon: {
    text: "Zwei Felshügel ragen bei Sion aus der Rhoneebene, an ihren Füßen mit Reben bepflanzt. Der linke trägt die befestigte Kirche Valère, der höhere rechte die Bischofsburg Tourbillon, die seit dem Brande von 1788 ohne Dach dasteht.",
    masse: "Valère rund 130 m · Tourbillon rund 164 m über der Ebene",
  },
  schloss_yverdon: {
    text: "Das Schloss ist ein savoyisches Viereck des dreizehnten Jahrhunderts; in seinen Sälen hielt Pestalozzi Schule. Von vorn sieht man links den großen Rundturm, in der Mitte die Zinnenmauer mit dem Tor vor dem Wohnflügel und rechts einen der kleineren Ecktürme.",
    masse: "Front rund 50 m · Hauptturm rund 38 m hoch und 13 m dick",
  },
};
