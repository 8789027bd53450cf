/*
 * Holds the German captions for the landmarks of "bayern" as plain data, a description and a line
 * of dimensions under each key. The module computes nothing and imports only a type, so it can be
 * edited without affecting control flow.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The annotation has the compiler check the literal against Texte<"bayern">. Several texts fix a
 * viewpoint, such as from the south for st_martin_landshut or from the north for hohensalzburg,
 * and name parts from left to right; they hold only for a picture seen from that side. One
 * dimension line may cover two buildings, as for rathaus_augsburg, where town hall and Perlachturm
 * each get their own figures.
 */
export const TEXTE: Texte<"bayern"> = {
  frauenkirche_muenchen: {
    text: "Schlicht und gewaltig steht die Westfront der Frauenkirche da, die Jörg von Halspach von 1468 an ganz aus Backstein aufführte. Zwischen den Türmen liegen Hauptportal, Maßwerkfenster und der steile Giebel; über den achteckigen Obergeschossen mit ihren Uhren sitzen die beiden grünen welschen Hauben, an denen jeder München schon von weitem erkennt.",
    masse: "Front rund 39 m · Türme rund 99 m",
  },
  rathaus_augsburg: {
    text: "Links ragt neben dem Kirchlein St. Peter der Perlachturm mit Uhr, Kuppel und Laterne auf. Rechts steht das hell verputzte Rathaus, das Elias Holl von 1615 bis 1620 erbaute: Zwei Türme mit kupfernen Zwiebeln flankieren den hohen Mittelbau, dessen Giebel den doppelköpfigen Reichsadler und zuoberst die Zirbelnuss der Stadt trägt.",
    masse: "Rathaus rund 58 m breit, 57 m hoch · Perlachturm rund 70 m",
  },
  kreuztor_ingolstadt: {
    text: "Von der Feldseite zeigt das 1385 errichtete Tor sein Vorwerk aus rotem Backstein mit der spitzbogigen Durchfahrt, dem weißen Bogenfries und zwei runden Ecktürmchen. Dahinter geht der Torturm ins Achteck über und trägt zwischen kleinen Erkern Zinnenkranz und Ziegelhelm; zu beiden Seiten setzt die Stadtmauer an.",
    masse: "Vorwerk rund 13 m breit · Höhe rund 37 m",
  },
  st_martin_landshut: {
    text: "Von Süden gesehen steigt links der höchste aller Backsteintürme auf, um 1500 vollendet: erst viereckig zwischen Strebepfeilern, dann achteckig bis zum Fialenkranz unter dem schlanken Helm. Rechts folgen unter steilen Ziegeldächern die Halle des Hans von Burghausen und der etwas niedrigere Chor mit zusammen fünfzehn hohen Fenstern.",
    masse: "Länge rund 110 m · Turm rund 130 m",
  },
  hohensalzburg: {
    text: "Über dem bewaldeten Berge liegt, von Norden gesehen, die 1077 begonnene Feste der Salzburger Erzbischöfe. Hinter der langen Ringmauer staffeln sich von links die Basteien, der graue Hohe Stock, der weiße Palast mit dem Glockenturm unter seiner Zwiebel und der Ostflügel, bis ein zinnengekrönter Turm die Reihe zur Rechten beschließt.",
    masse: "Ringmauer rund 120 m lang · Glockenturm rund 40 m über dem Fels",
  },
};
