/*
 * Holds the German description and the measurements of three landmarks as plain display strings,
 * with no logic; the type-only import vanishes on compilation.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The annotation makes the compiler check the literal against Texte. Heights are approximate, and
 * for duomo_como the 65 m include the cross on the dome.
 */
export const TEXTE: Texte<"ludwigshafenComo"> = {
  anilinfabrik: {
    text: "Mit der Anilinfabrik ist Ludwigshafen zur Fabrikstadt geworden: von links nach rechts sieht man die Halle mit dem Sägedach, das Kesselhaus mit seinen hohen Bogenfenstern, dahinter die Schornsteine, dann den Wasserturm und den langen Bau der Farbenfabrik.",
    masse: "Schornstein rund 60 m",
  },
  duomo_como: {
    text: "Der Mariendom von Como zeigt seine Marmorfront von 1457 bis 1487 mit Rose, Portalen und Fialen, das Langhaus und die kupferne Kuppel von 1744 bis 1770 mit ihrer Laterne, während links der Broletto mit seinem rosa und weiß gestreiften Turm anschließt.",
    masse: "Kuppel samt Kreuz rund 65 m",
  },
  grand_temple: {
    text: "Die Uhrmacherstadt im Hochjura hat ihren Großen Tempel von 1796, einen ovalen Saal unter schiefernem Walmdach mit zwei Reihen von Rundbogenfenstern. Davor steht der Glockenturm mit Uhr und gewölbter Haube.",
    masse: "Turm rund 39 m",
  },
};
