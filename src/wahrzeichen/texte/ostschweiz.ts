/*
 * Holds the captions for six landmarks, pairing a German description with its dimensions, and runs
 * no code of its own. The strings use ß, yet the name Grossmünster keeps its Swiss ss, so a
 * blanket spelling replacement would damage it.
 */
import type { Texte } from "../eintrag.ts";

/**
 * In masse the horizontal size comes first and the heights follow in rising order. The prose leans
 * on these figures in places: konzil calls the roof far higher than the house itself, which holds
 * because eaves at 11 m and a ridge at 28 m leave 17 m of roof above 11 m of wall. Changing either
 * number means checking that sentence again.
 */
export const TEXTE: Texte<"ostschweiz"> = {
  grossmuenster: {
    text: "Über der Limmat steht das romanische Grossmünster, die Kirche Zwinglis, mit seinem weithin bekannten Turmpaar. Bogenfriese und Schallarkaden gliedern die grauen Schäfte, die in Glockenstuben mit gewölbten Hauben enden; dazwischen steht der schmale Giebel des Schiffes.",
    masse: "Front rund 25 m · Türme rund 63 m",
  },
  stadtkirche_winterthur: {
    text: "Zwischen zwei hell verputzten Türmen zeigt die Winterthurer Stadtkirche ihren gerade geschlossenen Chor mit dem hohen Maßwerkfenster. Jeder Turm hat seine Uhr und über der Glockenstube eine grüne Haube mit Laterne und Kreuz.",
    masse: "Front rund 25 m · Türme rund 64 m",
  },
  stiftskirche: {
    text: "Die barocke Kirche der alten Fürstabtei wendet der Stadt ihre Ostfront zu. Zwischen den beiden Türmen mit den grünen Hauben tritt die Mitte mit Pilastern, Nischen und einem figurenreichen Giebel vor; dahinter wölbt sich die Kuppel der Rotunde.",
    masse: "Front rund 36 m · Türme rund 68 m",
  },
  munot: {
    text: "Wie eine steinerne Trommel liegt die Festung Munot über den Reben von Schaffhausen, ringsum mit Scharten und Geschützluken und oben von Zinnen bekränzt. Auf der Stadtseite ragt der Turm des Wächters mit Zeltdach und Glöcklein darüber hinaus.",
    masse: "Durchmesser rund 50 m · Rundbau rund 25 m · Turm rund 48 m",
  },
  martinskirche: {
    text: "Sankt Martin ist die Pfarrkirche der Churer Altstadt. Der Turm, unten mit Diamantquadern und Figuren bemalt, trägt seit 1889 über einer Plattform das Glockengeschoss mit Ziergiebel und kurzem Spitzhelm. Rechts folgen Schiff und Chor mit spätgotischen Fenstern.",
    masse: "Länge rund 49 m · Turm rund 45 m",
  },
  konzil: {
    text: "Am Konstanzer Hafen steht das alte Kaufhaus, in dem das Konzil 1417 einen Papst wählte. Über der Bruchsteinmauer mit sieben Spitzbogentoren und zwei Fensterreihen liegt ein gewaltiges Walmdach, weit höher als das Haus selbst.",
    masse: "Länge rund 50 m · Traufe rund 11 m · First rund 28 m",
  },
};
