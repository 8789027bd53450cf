/*
 * Provides the wording for ten landmarks of the Hanover region, with Bremen, Oldenburg and the
 * North Sea ports among them, as a static table without any logic. A lookup by key returns the
 * description and the measurements side by side, ready to be shown. The literal is checked against
 * the type for this region where it is declared, so an entry that does not fit that type is
 * reported at this table and not at the place that reads it.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Eight of the ten masse strings hold a single figure with no separator, so splitting on " · "
 * yields one part there and two only for rathaus_bremen and rathaus_harburg. Code that expects a
 * second part has to allow for its absence. At Bremen the 10 m belong to the statue in front of
 * the building, not to the 42 m front. Relative dates assume a speaker shortly after 1900:
 * "vorigen Jahrhunderts" at st_martin_linden means the nineteenth century, and the latest year
 * named is 1892.
 */
export const TEXTE: Texte<"hannover"> = {
  marktkirche_hannover: {
    text: "Die Backsteinhalle des 14. Jahrhunderts liegt unter einem einzigen gewaltigen Ziegeldache. Ihr Turm endet in vier steilen Giebeln mit dem Stern im Kreise; statt des geplanten Helmes trägt er nur einen Dachreiter, der ihn im Kleinen wiederholt.",
    masse: "Turm rund 98 m",
  },
  rathaus_bremen: {
    text: "Dem gotischen Saalbau gab Lüder von Bentheim bis 1612 seine Front der Weserrenaissance, mit elf Bögen, dem Erker der Güldenkammer und drei Giebeln vor dem Kupferdache. Davor wacht seit 1404 der steinerne Roland über die Freiheit der Stadt.",
    masse: "Front rund 42 m · Roland rund 10 m",
  },
  st_martin_linden: {
    text: "Mitten in der Fabrikstadt steht noch die barocke Saalkirche des alten Dorfes Linden. Ihrem verputzten Turme hat man um die Mitte des vorigen Jahrhunderts ein Achteck aus Backstein mit Fialen und schlankem Schieferhelm aufgesetzt.",
    masse: "Turm rund 53 m",
  },
  rathaus_harburg: {
    text: "Die rasch gewachsene Hafenstadt bezog 1892 ihr neues Rathaus in den Formen der flämischen Renaissance: roter Backstein mit Bändern von Sandstein, ein Volutengiebel mit dem Stadtwappen über drei Bögen und darüber der hohe Dachreiter.",
    masse: "Front rund 61 m · Dachreiter rund 40 m",
  },
  knochenhaueramtshaus: {
    text: "Das Zunfthaus der Fleischer von 1529 gilt vielen als das schönste Fachwerkhaus der Welt. Geschoss um Geschoss kragt es über den Hildesheimer Markt vor, die Brüstungen bunt bemalt, bis hinauf in die verschieferte Spitze des Giebels.",
    masse: "Giebel rund 26 m",
  },
  lambertikirche: {
    text: "Um die klassizistische Rotunde der Oldenburger Hauptkirche hat man bis 1887 einen neugotischen Mantel aus Backstein gelegt. Der Hauptturm und seine vier kleineren Gefährten tragen Helme von Kupfer und sind weit über das flache Land zu sehen.",
    masse: "Hauptturm rund 86 m",
  },
  garnisonkirche_wilhelmshaven: {
    text: "Für die Mannschaften des jungen Kriegshafens baute Friedrich Adler bis 1872 diese Backsteinkirche in Kreuzesform. Über der Vierung steht der Turm mit Uhrgiebeln und kupfernem Helme, neben dem großen Fenster des Querhauses ein Treppentürmchen.",
    masse: "Turm rund 55 m",
  },
  st_johannis_lueneburg: {
    text: "Am Ende des Platzes Am Sande steht die älteste Kirche der Salzstadt, eine fünfschiffige Backsteinhalle unter Kupfer. Ihr Helm ist sichtlich aus dem Lote geraten; der Baumeister, so erzählt man, habe sich darum vom Turme gestürzt und sei in einen Heuwagen gefallen.",
    masse: "Turm rund 108 m",
  },
  dionysius_lehe: {
    text: "Die alte Pfarrkirche des Fleckens Lehe an der Wesermündung ist ein schlichter Saal aus Backstein mit Rundbogenfenstern. Vor ihm steht der hell verputzte Turm, dessen Kupferhelm am Fuße die Giebel der Uhren trägt.",
    masse: "Turm rund 40 m",
  },
  loschenturm: {
    text: "Simon Loschen baute den Leuchtturm am Neuen Hafen bis 1855 in den Formen der Backsteingotik, als wäre es ein Kirchturm. Sein Feuer ist für Hunderttausende von Auswanderern das letzte Licht der Heimat; an der Rah werden die Signale gehisst.",
    masse: "Turm rund 40 m",
  },
};
