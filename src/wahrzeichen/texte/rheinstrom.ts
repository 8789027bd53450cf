/*
 * Collects the captions for eleven landmarks along the Rhine and close to it, from Karlsruhe and
 * Heidelberg down to Cologne and Neuss. Nothing is computed; the annotation lets the compiler
 * check the literal against the shape required for this region, and the strings are held ready for
 * display. Keys spell umlauts out, as in koelner_dom and maeuseturm, while the displayed strings
 * keep the real letters. A caption for a long church usually follows its axis, so the order of the
 * parts in the sentence carries information about their position.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The number of figures in masse varies: koelner_dom has three, while maeuseturm has one and
 * therefore no middle dot, so a reader of these strings cannot count on the separator. Heights do
 * not share one zero level either. The terrace of heidelberger_schloss is 60 m above the valley
 * and the rock of ehrenbreitstein 118 m above the Rhine, and each says so, because a bare number
 * would read as the height of the building. In koelner_dom the view from the south puts the
 * western towers on the left and the choir on the right.
 */
export const TEXTE: Texte<"rheinstrom"> = {
  koelner_dom: {
    text: "Im Jahre 1248 begonnen und erst 1880 vollendet, steht der Dom als ein Gebirge aus grauem Stein neben dem Hauptbahnhof. Von Süden sieht man links die beiden Türme mit ihren durchbrochenen Helmen und Kreuzblumen, dann Langhaus und Querhaus unter dem Vierungsturm mit dem goldenen Stern und rechts den Chor mit seinem Kapellenkranz.",
    masse: "Länge rund 145 m · Türme rund 157 m · First rund 61 m",
  },
  mainzer_dom: {
    text: "An dem roten Sandsteindom der Mainzer Erzbischöfe haben neun Jahrhunderte gebaut. Links steigt über dem geschweiften Giebel der Westturm in Stufen empor, dann folgen das Langhaus mit den gotischen Seitenkapellen, der Ostturm mit seinem Schieferhelm und ein runder Treppenturm.",
    masse: "Länge rund 115 m · Westturm rund 83 m",
  },
  wormser_dom: {
    text: "Der romanische Kaiserdom aus rotem Sandstein hat an jedem Ende einen Mittelturm und ein Paar runder Treppentürme mit steinernen Helmen. Dazwischen liegt das Langhaus mit Lisenen und Bogenfriesen, in seiner Mitte das gotische Südportal.",
    masse: "Länge rund 106 m · Rundtürme rund 65 m",
  },
  bonner_muenster: {
    text: "Aus hellem Tuff erbaut, zeigt das Münster links den Westbau, dann das Langhaus mit den Fächerfenstern, den Vierungsturm mit seiner schlanken Schieferspitze und rechts den Chor mit der Zwerggalerie zwischen den beiden Osttürmen.",
    masse: "Länge rund 82 m · Vierungsturm rund 81 m",
  },
  quirinusmuenster: {
    text: "Heller Tuff und dunkler Basalt gliedern das spätromanische Münster, von dem mächtigen Westturm zur Linken über das Langhaus mit den Fächerfenstern bis zum Kleeblattchor, auf dessen Kupferkuppel der heilige Quirinus steht.",
    masse: "Länge rund 69 m · Westturm rund 60 m",
  },
  st_peter_rommerskirchen: {
    text: "Weit über die Rübenäcker schaut der Tuffsteinturm von Sankt Peter mit seinen fünf Geschossen und der Uhr. Über einer Maßwerkbrüstung sitzt das helle Achteck mit dem Schieferhelm. Das weiße Schiff liegt niedrig dahinter.",
    masse: "Länge rund 39 m · Turm rund 43 m",
  },
  heidelberger_schloss: {
    text: "Rot steht die Ruine der Pfalzgrafen auf ihrer Terrasse vor dem Bergwald: von links der Gesprengte Turm, der Glockenturm, der wieder gedeckte Friedrichsbau, der Gläserne Saalbau, die leere Schauwand des Ottheinrichsbaues und der Dicke Turm.",
    masse: "Front rund 113 m · Terrasse rund 60 m über dem Tal",
  },
  wasserturm_mannheim: {
    text: "Am Friedrichsplatz hat sich Mannheim einen Wasserturm gebaut wie andere Städte ein Denkmal: ein runder Schaft aus Sandstein mit Brunnennischen und Pilastern, darüber Attika und Kupferkuppel, und zuoberst die Meeresgöttin Amphitrite.",
    masse: "Durchmesser rund 19 m · Höhe rund 60 m",
  },
  karlsruher_schloss: {
    text: "Vom Turm des großherzoglichen Schlosses laufen die Straßen der Residenz wie die Stäbe eines Fächers auseinander. Davor liegt hell verputzt der lange Hauptbau mit Mittelgiebel und Balkon, unter Mansarddächern wie die beiden schräg ansetzenden Flügel.",
    masse: "Front rund 140 m · Turm rund 50 m",
  },
  ehrenbreitstein: {
    text: "Gegenüber der Moselmündung liegt die preußische Festung auf ihrem Felsen, eine lange Front mit zwei Reihen von Kasematten zwischen geböschten Bastionen und dahinter die Kaserne, zu der sich links der Fahrweg in Kehren durch den Wald hinaufwindet.",
    masse: "Front rund 136 m · Fels rund 118 m über dem Rhein",
  },
  maeuseturm: {
    text: "Auf einem Felseiland vor dem Binger Loch steht gelb gestrichen der Mäuseturm mit Zinnen, Spitzbogenfenstern und seinem Treppentürmchen. Die Sage lässt hier den Bischof Hatto von den Mäusen fressen; heute gibt man von ihm aus den Schiffern Zeichen.",
    masse: "Höhe rund 25 m",
  },
};
