/*
 * Holds the descriptions and measurements for ten Franconian and neighbouring landmarks, keyed by
 * short ASCII names. The strings themselves carry umlauts and the middle dot, so the file has to
 * stay in UTF-8 for them to display properly, while the keys spell umlauts out, as in fuerth.
 * Access is a plain property lookup that yields both strings of a landmark together. The constant
 * is called TEXTE, the same name the other regional tables export, so code that imports several by
 * name must rename them or use namespace imports.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Directions follow the side from which a building is seen. The Bamberg entry puts the east choir
 * on the left and the western towers on the right, which is the view from the north; the usual
 * southern view would swap them. Heights do not share one base line: the keep of
 * festung_marienberg is given as 36 m above its courtyard, not above the river. Commas can also
 * stand inside a single part, as in "rund 96 m lang, 16 m hoch" at burg_eger, so only " · " marks
 * the border between two parts. "Vorigen Jahrhunderts" at rathaus_fuerth means the nineteenth,
 * seen from a speaker in the twentieth.
 */
export const TEXTE: Texte<"franken"> = {
  st_lorenz_nuernberg: {
    text: "Die Westfront der Lorenzkirche, im vierzehnten Jahrhundert aus rotem Sandstein gefügt, zeigt über dem figurenreichen Portal die große Fensterrose und einen mit Krabben besetzten Giebel. Zu beiden Seiten steigen die Türme über hohen Schallfenstern ins Achteck und enden in schlanken Helmen aus grünem Kupfer.",
    masse: "Front rund 30 m · Rose rund 9 m · Türme rund 80 m",
  },
  festung_marienberg: {
    text: "Hoch über den Rebhängen am Main liegt auf breiten Basteien die alte Burg der Würzburger Fürstbischöfe. Links steht das Zeughaus, rechts der lange Fürstenbau mit drei Reihen von Fenstern zwischen Ecktürmen unter Schieferhauben; über sein rotes Dach schaut aus dem Hofe der Bergfried mit seiner Laterne.",
    masse: "Basteien rund 115 m lang · Bergfried rund 36 m über dem Hof",
  },
  rathaus_fuerth: {
    text: "Um die Mitte des vorigen Jahrhunderts hat sich die gewerbfleißige Stadt ein Rathaus nach italienischer Art gebaut, drei Geschosse mit Rundbogenfenstern aus gelbem Sandstein. Der Turm mit der Uhr, dem vorkragenden Zinnenkranz und der offenen Glockenstube ist dem des Palazzo Vecchio in Florenz nachgebildet.",
    masse: "Front rund 44 m · Traufe rund 20 m · Turm rund 55 m",
  },
  regensburger_dom: {
    text: "Die Westfront des Domes, der um 1275 aus hellem Kalkstein begonnen wurde, zeigt in der Mitte die Vorhalle des Hauptportals, darüber das große Maßwerkfenster, die Galerie und den Giebel. Die beiden Türme blieben Jahrhunderte hindurch Stümpfe und haben ihre durchbrochenen Helme erst 1869 erhalten.",
    masse: "Front rund 38 m · Giebel rund 49 m · Türme rund 106 m",
  },
  bamberger_dom: {
    text: "Der Dom Kaiser Heinrichs, im dreizehnten Jahrhundert neu errichtet, hat an beiden Enden ein Turmpaar mit spitzen Kupferhelmen. Links tritt der Ostchor vor, rechts steht das Querhaus bei den Westtürmen, und inmitten des Langhauses öffnet sich mit vielfach gestuftem Gewände das Fürstenportal.",
    masse: "Länge rund 99 m · First rund 32 m · Türme rund 76 m",
  },
  michaelis_hof: {
    text: "Nach dem großen Stadtbrande von 1823 ist die Hofer Hauptkirche in gotischen Formen wiedererstanden. Ihre Westfront zeigt zwei weiß verputzte Türme mit roten Ecksteinen, Uhren und Schieferhelmen; hoch über dem Giebel, dem Westfenster und dem Portal verbindet sie ein frei gespannter Bogen.",
    masse: "Front rund 26 m · Bogen rund 34 m · Türme rund 61 m",
  },
  festspielhaus_bayreuth: {
    text: "Auf dem Grünen Hügel hat Richard Wagner sein Theater 1876 mit dem Ring des Nibelungen eröffnet, einen schlichten Bau aus Ziegeln und Fachwerk. Vorn steht der helle Königsbau mit seinem Balkon, dahinter liegt der Zuschauerraum unter flachem Schieferdach, und alles überragt das Bühnenhaus mit dem großen Bogenfenster.",
    masse: "Front rund 72 m · Königsbau rund 14 m · Bühnenhaus rund 40 m",
  },
  hugenottenkirche_erlangen: {
    text: "Den aus Frankreich geflohenen Reformierten ließ der Markgraf von 1686 an diesen schmucklosen Saal aus Sandstein bauen, mit sechs hohen Rundbogenfenstern unter rotem Walmdach. Der später angefügte Turm zur Linken trägt über seiner Brüstung ein Achteck mit der Uhr und eine welsche Haube aus Kupfer.",
    masse: "Länge rund 40 m · First rund 22 m · Turm rund 51 m",
  },
  st_martin_amberg: {
    text: "An der Vils steht die 1421 begonnene Hallenkirche der Amberger Bürger, deren elf Maßwerkfenster sich unter einem einzigen, gewaltig steilen Ziegeldache reihen. Der Turm zur Linken geht über Glockenstube und Uhr ins Achteck über und hat in der Barockzeit seine Kupferhaube mit der Laterne erhalten.",
    masse: "Länge rund 84 m · First rund 40 m · Turm rund 92 m",
  },
  burg_eger: {
    text: "Vom Flusse gesehen liegt die Pfalz Kaiser Friedrich Barbarossas hinter einer hohen Bastei aus Ziegeln. Links steht ein Eckturm unter seinem Zeltdach, rechts über dem gedeckten Wehrgang die Doppelkapelle, und zwischen beiden ragt der Schwarze Turm auf, aus Buckelquadern von dunkler Lava gefügt.",
    masse: "Bastei rund 96 m lang, 16 m hoch · Schwarzer Turm rund 21 m",
  },
};
