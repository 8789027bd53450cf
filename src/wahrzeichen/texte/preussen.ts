/*
 * Supplies descriptions and dimensions for ten landmarks in the towns of East and West Prussia.
 * The object is a constant literal with no logic, keyed by landmark, and the type-only import
 * leaves no dependency at run time. The prose avoids left and right altogether and places parts by
 * neighbourhood, height or compass, so these captions do not depend on a mirrored or turned view.
 * The exported name TEXTE is shared with the neighbouring caption modules, so code that imports
 * several of them has to rename them or use namespace imports.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Each masse line here has exactly two figures joined by a spaced middle dot, first the horizontal
 * extent, then a height: rathaus_thorn gives a front of 52 m and a tower of 40 m. In
 * speicher_graudenz the word "bis" marks 34 m as the upper limit for a row of unequal roofs.
 * Legends are hedged with "soll", as with the baker's boy of Elbing and Napoleon in Tilsit, and
 * dropping that word would turn them into fact. "Seit zwei Jahrzehnten" in marienburg counts from
 * the narrator's present, not the reader's.
 */
export const TEXTE: Texte<"preussen"> = {
  marien_danzig: {
    text: "Anderthalb Jahrhunderte haben die Danziger Bürger an ihrer Oberpfarrkirche gebaut, einer der größten Backsteinkirchen der Welt. Der stumpfe Westturm steht wie ein Fels über den Giebeln der Rechtstadt, und von den Ecken der Halle steigen schlanke Türmchen mit grünen Nadeln auf.",
    masse: "Länge rund 105 m · Turm rund 82 m",
  },
  schloss_koenigsberg: {
    text: "Aus der Burg des Ordens wurde der Sitz der Herzöge, und 1701 setzte sich hier der erste König in Preußen die Krone auf. Neben dem runden Eckturme zieht sich der helle Flügel mit seinen Staffelgiebeln hin, überragt vom backsteinernen Schlossturme mit seinem neugotischen Helm.",
    masse: "Front rund 104 m · Schlossturm rund 82 m",
  },
  markttor_elbing: {
    text: "Von den Mauern der Hansestadt ist allein das Markttor geblieben. Über der spitzbogigen Durchfahrt steigt eine hohe weiße Blende bis unter die Uhr; den Umgang und die Laterne hat das 18. Jahrhundert aufgesetzt. Ein Bäckerjunge soll hier 1521 mit dem Spaten das Fallgatter gelöst haben.",
    masse: "Breite rund 9 m · Höhe rund 37 m",
  },
  rathaus_thorn: {
    text: "Rathaus, Tuchhalle und Gericht vereinigte die reiche Weichselstadt um 1400 in einem einzigen Backsteinbau. Hohe Blenden gliedern die Front, die Giebel und Ecktürmchen kamen um 1600 hinzu. Der Turm verlor seinen Helm 1703 im Feuer der Schweden und endet seither in Zinnen.",
    masse: "Front rund 52 m · Turm rund 40 m",
  },
  speicher_graudenz: {
    text: "Hoch über der Weichsel stehen die Kornspeicher von Graudenz Wand an Wand und dienten der Stadt zugleich als Mauer. Von der Gasse aus scheinen sie niedrig; zum Strome hin zeigen sie bis zu sechs Böden mit kleinen Luken zwischen mächtigen Strebepfeilern.",
    masse: "Zeile rund 108 m · Firste bis rund 34 m",
  },
  deutsche_kirche_tilsit: {
    text: "Nahe der Memel steht die Stadtkirche aus der Zeit um 1600. Ihr Turm erhielt hundert Jahre später den dreifachen kupfernen Aufsatz, der auf acht Kugeln ruht; Napoleon soll ihn so bewundert haben, dass er ihn nach Paris mitnehmen wollte.",
    masse: "Länge rund 51 m · Turm rund 63 m",
  },
  burg_allenstein: {
    text: "Über der Alle erbaute das ermländische Domkapitel im 14. Jahrhundert seine Burg, die Kopernikus einige Jahre verwaltet und zur Verteidigung gerüstet hat. Das Haupthaus endet in einem Staffelgiebel, der Turm geht über viereckigem Fuße ins Runde über.",
    masse: "Anlage rund 63 m · Turm rund 41 m",
  },
  johannis_memel: {
    text: "Nach dem großen Brande von 1854 wurde die Stadtkirche der nördlichsten Stadt des Reiches nach Stülers Plänen in rotem Backstein erneuert. Ihr hoher Turm mit dem Kranze von Giebeln und Fialen dient den Schiffern vor dem Tief als Landmarke.",
    masse: "Länge rund 52 m · Turm rund 75 m",
  },
  reformierte_insterburg: {
    text: "Die Gemeinde der Schotten, Schweizer und Hugenotten, die einst ins Land gerufen wurden, weihte 1890 ihre neue Kirche. Friedrich Adler entwarf sie in romanischen Formen aus rotem Backstein, mit dem hohen Westturme und kleineren Türmen am Chore.",
    masse: "Länge rund 56 m · Westturm rund 54 m",
  },
  marienburg: {
    text: "An der Nogat residierten von 1309 bis 1457 die Hochmeister des Deutschen Ordens. Seit zwei Jahrzehnten stellt Conrad Steinbrecht die Burg wieder her: das Hochschloss mit Staffelgiebel und Glockenturm und die Kirche, von deren Chor die acht Meter hohe Madonna golden ins Land blickt.",
    masse: "Front rund 96 m · Turm rund 57 m",
  },
};
