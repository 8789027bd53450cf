/*
 * Maps landmark keys to the prose and the dimensions shown for them, again as static strings
 * without any computation. A reader picks an entry by key and takes text and masse from it, so the
 * two have to agree although nothing compares them. Keys are plain ASCII identifiers with umlauts
 * written out, as in muengstener_bruecke or struenkede, while the strings keep the German
 * spelling. Several keys, such as petrikirche, gertrud or remigius, carry no town name; the town
 * appears only in the text. Renaming a key therefore means changing whatever looks it up, whereas
 * rewording a text touches nothing else.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Some facts stand in both fields and must change together: muengstener_bruecke gives 465, 107 and
 * 170 m in its text and again in masse, there without "rund" because they are stated as exact. The
 * parts of masse follow no fixed order: salvatorkirche puts the tower before the length. They can
 * also depend on each other, as in berliner_tor, where "rund 22 m hoch" takes its subject from the
 * part before it, so the string should stay whole. Wording is tied to a moment too: schloss_burg
 * has the keep, partly collapsed in January 1902, still in scaffolding, and salvatorkirche already
 * mentions 1903.
 */
export const TEXTE: Texte<"niederrheinWestfalen"> = {
  duesseldorf_lambertus: {
    text: "Vom Rheine gesehen steht links der runde Schlossturm mit seiner welschen Haube, der Rest des 1872 abgebrannten Schlosses. Daneben erhebt sich St. Lambertus, eine gotische Hallenkirche aus Backstein, deren Westturm den verdrehten Helm trägt.",
    masse: "Kirchturm rund 72 m · Schlossturm rund 37 m",
  },
  schwebebahn: {
    text: "Seit 1901 fährt die Schwebebahn zwischen Elberfeld und Barmen über der Wupper: Schräge Stahlstützen tragen den Fachwerkträger, an dem der Wagen hängt. Links steht eine Haltestelle mit Treppe und verglaster Halle, rechts ein bergisches Schieferhaus.",
    masse: "Bahn rund 14 m über dem Wasser · Stützenabstand rund 27 m",
  },
  ruhmeshalle: {
    text: "Die Barmer Ruhmeshalle ist von 1897 bis 1900 nach den Plänen Erdmann Hartigs erbaut worden. Zwischen zwei Flügeln steht der Mittelbau mit Säulenhalle und Giebel, darüber auf dem Tambour die kupferne Kuppel mit ihrer Laterne.",
    masse: "Breite rund 56 m · Kuppel rund 40 m",
  },
  aachener_dom: {
    text: "Links steht der von 1879 bis 1884 erhöhte Westturm mit seinem spitzen Helm, in der Mitte das Oktogon Karls des Großen unter Faltdach und barocker Haube. Rechts folgt die gotische Chorhalle, die zwischen ihren hohen Strebepfeilern fast nur aus Fenstern besteht.",
    masse: "Westturm rund 74 m · Chorhalle rund 47 m",
  },
  essener_muenster: {
    text: "Das ottonische Westwerk der alten Stiftskirche trägt zwischen zwei Treppentürmen seinen achteckigen Mittelturm. Dahinter schließt sich die gotische Halle mit Strebepfeilern und Maßwerkfenstern unter hohem Schieferdach an.",
    masse: "Westwerk rund 51 m · Länge rund 65 m",
  },
  dionysius: {
    text: "Vor dem verputzten klassizistischen Schiff mit seinen Rundbogenfenstern steht der neugotische Backsteinturm von 1893/94. Über dem Zinnenkranz folgen das Achteck, eine kupferne Haube im Geschmack der Renaissance und die schlanke Spitze.",
    masse: "Turm rund 77 m (mit Kreuz 79 m)",
  },
  salvatorkirche: {
    text: "Der Westturm der Duisburger Stadtkirche hat 1903 sein achteckiges Glockengeschoss und den neugotischen Helm erhalten. Hinter ihm liegt die spätgotische Basilika aus hellgrauem Tuff unter dunklem Schiefer, mit Seitenschiff, Obergaden, Strebepfeilern und hohem Chor.",
    masse: "Turm rund 90 m · Länge rund 73 m",
  },
  gladbacher_muenster: {
    text: "Der romanische Westturm der Abteikirche trägt ein Achteck von 1343, das 1892 erhöht worden ist. Auf die romanische Basilika mit Seitenschiff und Obergaden folgt der hochgotische Chor mit seinen schmalen, sehr hohen Fenstern.",
    masse: "Turm rund 52 m · Chor rund 34 m",
  },
  muengstener_bruecke: {
    text: "Seit 1897 führt die Bahn von Solingen nach Remscheid auf 465 Metern Länge und 107 Meter hoch über die Wupper. Ein stählerner Bogen von 170 Metern Weite überspannt das waldige Tal; auf jedem Hange tragen drei Gerüstpfeiler das Fachwerk der Fahrbahn.",
    masse: "Länge 465 m · Höhe 107 m · Bogenweite 170 m",
  },
  schloss_burg: {
    text: "Die Burg der Grafen von Berg auf ihrem Sporn über der Wupper, seit 1890 im Wiederaufbau, zeigt von Westen die Kemenate mit Fachwerkgiebel und Erker, den Palas mit den gekuppelten Fenstern des Rittersaals und zwei Gaubenreihen im hohen Schieferdach, das innere Torhaus mit zwei Fachwerkgeschossen und Ecktürmchen, den runden Treppenturm, den gedeckten Wehrgang und den Diebsturm. Dahinter steht der Bergfried, der im Januar 1902 zum Teil eingestürzt ist, noch im Gerüst.",
    masse: "Berg rund 100 m über der Wupper · Palas rund 27 m lang · Bergfried rund 34 m über dem Hof",
  },
  schloss_oberhausen: {
    text: "Das klassizistische Schloss ist von 1804 bis 1818 nach den Plänen August Reinkings entstanden. Der hell verputzte Mittelbau hat zwei Geschosse und einen Risalit mit Giebel; zu beiden Seiten liegen niedrigere Flügel unter Schiefer.",
    masse: "Breite rund 60 m",
  },
  petrikirche: {
    text: "Auf dem Kirchenhügel über der Mülheimer Altstadt steht die evangelische Petrikirche, eine gotische Halle aus Ruhrsandstein mit Strebepfeilern. Ihr Westturm trägt einen schlanken Helm und darauf den Wetterhahn.",
    masse: "Turm rund 58 m",
  },
  schloss_rheydt: {
    text: "Das Renaissanceschloss liegt in seinem Wassergraben: links der Eckturm mit welscher Haube, dann das zweigeschossige Herrenhaus aus Backstein mit Steinbändern und geschweiften Zwerchgiebeln. Rechts schließt die niedrige Vorburg mit dem Tore an.",
    masse: "Herrenhaus rund 46 m lang",
  },
  annakirche: {
    text: "Zum Haupte der heiligen Anna wallfahrtet man in diese gotische Hallenkirche mit ihren Strebepfeilern und Maßwerkfenstern. Der mächtige Westturm trägt zwischen Ecktürmchen einen hohen Helm.",
    masse: "Turm rund 70 m",
  },
  remigius: {
    text: "Die Viersener Pfarrkirche ist eine spätgotische Halle aus Backstein mit Strebepfeilern und Maßwerkfenstern. Ihr Turm, durch Blendnischen und helle Steinbänder gegliedert, endet in einem spitzen Schieferhelm.",
    masse: "Turm rund 58 m",
  },
  berliner_tor: {
    text: "Das Tor der Festung Wesel ist von 1718 bis 1722 in barocken Formen aus Sandstein errichtet worden: Pilaster fassen die rundbogige Durchfahrt, über dem Gebälk steht die Attika mit Wappen, Giebel und Trophäen. Zu beiden Seiten setzt die Wallmauer aus Backstein an.",
    masse: "Torbau rund 20 m breit · rund 22 m hoch",
  },
  peter_und_paul: {
    text: "Die Eschweiler Pfarrkirche ist eine Halle mit Strebepfeilern, aus deren Mitte der Giebel des Querhauses mit seiner Rose tritt. Der Westturm zeigt ein weißes Zifferblatt und trägt einen spitzen Schieferhelm.",
    masse: "Turm rund 58 m",
  },
  reinoldikirche: {
    text: "Der Turm der Dortmunder Stadtkirche, 1661 eingestürzt, trägt seit 1701 seine barocke Haube mit Laterne und Nadel. Auf das spätromanische Langhaus mit Seitenschiff und Obergaden folgt der hohe gotische Chor.",
    masse: "Turm rund 103 m",
  },
  hoerder_burg: {
    text: "Die alte Burg der Grafen von der Mark steht seit 1852 mitten im Hüttenwerk. Turm und Wohnbau sind aus Bruchstein gefügt und tragen Walmdächer; dahinter ragen über der Gießhalle der Hochofen, die Winderhitzer und die Schlote auf.",
    masse: "Turm rund 27 m",
  },
  zeche_rheinelbe: {
    text: "Neben dem Maschinenhaus aus Backstein steht die Schachthalle, über der sich das stählerne Fördergerüst mit seiner Strebe und den beiden Seilscheiben erhebt. Rechts ragt der Kamin des Kesselhauses auf.",
    masse: "Fördergerüst rund 40 m · Kamin rund 46 m",
  },
  schloss_berge: {
    text: "Das hell verputzte Herrenhaus bei Buer liegt in seiner Gräfte, mit elf Fensterachsen, grünen Läden und einem Mansarddach voller Gauben. Links steht der Eckturm mit Haube und Laterne.",
    masse: "Haus rund 48 m lang",
  },
  propsteikirche: {
    text: "Bochums älteste Kirche ist eine spätgotische Halle aus Sandstein mit Strebepfeilern und dreibahnigen Maßwerkfenstern. Der Westturm trägt über Uhr, Brüstung und Eckfialen einen achteckigen Helm.",
    masse: "Turm rund 60 m",
  },
  gertrud: {
    text: "Die Wattenscheider Pfarrkirche ist eine Basilika in gotischen Formen, mit Seitenschiff, Obergaden und dem Giebel des Querhauses. Über dem Giebel ihres Westturms steigt ein schlanker achteckiger Helm auf.",
    masse: "Turm rund 55 m",
  },
  struenkede: {
    text: "Das Wasserschloss bei Herne ist aus Backstein gebaut und mit hellen Steinbändern geziert. Links steht der Treppenturm mit seiner Haube, in der Mitte das Herrenhaus, rechts das Haus mit dem Stufengiebel.",
    masse: "Breite rund 48 m",
  },
  hardenstein: {
    text: "Am Ufer der Ruhr stehen die Reste der Burg Hardenstein: die Mauer des Palas mit leeren Fensterhöhlen und Balkenlöchern, daneben der Stumpf eines Turmes. Efeu und Gesträuch wachsen aus dem Bruchstein.",
    masse: "Mauern rund 24 m über dem Fluss",
  },
  petruskirche: {
    text: "Die Hauptkirche Recklinghausens hat eine Halle mit Lisenen, Bogenfries und Maßwerkfenstern. Ihr romanisch gegliederter Westturm trägt über den Giebeln ein Rautendach mit dem Wetterhahn.",
    masse: "Turm rund 48 m",
  },
  pauluskirche: {
    text: "Die gotische Stadtkirche von Hamm ist eine Halle von fünf Jochen mit Maßwerkfenstern und Fialen auf den Strebepfeilern. Der hohe Westturm trägt über Uhr und Galerie zwischen Ecktürmchen einen achteckigen Helm.",
    masse: "Turm rund 77 m",
  },
  johanniskirche: {
    text: "Am Hagener Markt steht die Johanniskirche, ein hell verputzter barocker Saal mit Pilastern und Rundbogenfenstern. Ihr Turm mit Eckquadern und Uhr endet in einer doppelten Haube mit Laterne und Spitze.",
    masse: "Turm rund 49 m",
  },
  obere_stadtkirche: {
    text: "Auf ihrem Kalkfelsen über Iserlohn steht die Obere Stadtkirche, eine gotische Halle von drei Jochen mit Strebepfeilern. Der Turm mit Blendbögen und Uhr trägt einen achteckigen Schieferhelm.",
    masse: "Turm rund 48 m über dem Felsen",
  },
  erloeserkirche: {
    text: "Die evangelische Stadtkirche von Lüdenscheid ist ein verputzter Bau des Klassizismus. Über den Dächern der Altstadt steht ihr Turm mit seiner barocken Haube.",
    masse: "Turm rund 64 m",
  },
  prinzipalmarkt: {
    text: "Giebel an Giebel stehen die Häuser des Prinzipalmarkts über ihrem Bogengang. Am Ende der Straße ragt St. Lamberti mit dem durchbrochenen Helm auf; an seinem Turme hängen die drei eisernen Körbe der Wiedertäufer.",
    masse: "Turm rund 99 m",
  },
  sparrenburg: {
    text: "Auf dem waldigen Kamm über Bielefeld liegt die Burg der Grafen von Ravensberg. Über der Ringmauer mit ihren Streben und Scharten stehen der runde Turm mit dem Zinnenkranz und der Wohnbau unter seinem Walmdach.",
    masse: "Turm rund 28 m",
  },
  herforder_muenster: {
    text: "Die Kirche des Herforder Damenstifts ist eine niedrige spätromanische Halle mit Rundbogenfenstern, Lisenen und Friesen. Ihr breiter Turm mit Blendbögen und Uhr trägt ein quer gestelltes Walmdach.",
    masse: "Turm rund 43 m",
  },
  mindener_dom: {
    text: "Als breiter Block steht das romanische Westwerk des Mindener Doms da, mit Lisenen, drei Schallarkaden und hohem Giebel. Dahinter liegt die gotische Halle mit ihren weiten Maßwerkfenstern.",
    masse: "Westwerk rund 50 m",
  },
  paderborner_dom: {
    text: "Der wuchtige romanische Westturm des Paderborner Doms steht zwischen zwei runden Ecktürmen und trägt einen hohen Helm. An ihn schließt sich die gotische Halle mit großen Maßwerkfenstern unter steilem Dache.",
    masse: "Turm rund 93 m",
  },
  nikolaikirche: {
    text: "Die Siegener Stadtkirche ist ein hell verputzter Bau über sechseckigem Grundriss unter steilem Schieferdach. Auf der Spitze ihres Turmes glänzt das vergoldete Krönchen, das Wahrzeichen der Stadt.",
    masse: "Turm rund 48 m",
  },
  rathaus_bocholt: {
    text: "Das Bocholter Rathaus ist in den Formen der niederländischen Renaissance erbaut. Über dem Laubengang aus Sandstein liegt das Backsteingeschoss mit seinen Kreuzfenstern, und vor dem Dache stehen zwei Zwerchhäuser mit geschweiften Giebeln.",
    masse: "Breite rund 32 m",
  },
  osnabruecker_dom: {
    text: "Den Osnabrücker Dom kennt man an seinen ungleichen Westtürmen, dem schlanken im Norden und dem dicken mit der Rose im Süden. Über dem Langhaus mit seinen Strebepfeilern sitzt der Vierungsturm.",
    masse: "Südturm rund 56 m",
  },
};
