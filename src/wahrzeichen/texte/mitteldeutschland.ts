/*
 * Provides the captions for one group of landmarks: under each key lies a descriptive German text
 * and a short line of dimensions. The object is pure data, built once when the module loads and
 * then shared by its importers, since nothing here copies or freezes it. Its only dependency is a
 * type, so loading it pulls in no code from eintrag.ts at run time. The texts speak from the early
 * twentieth century: the latest year they name is 1901, and phrases such as "Heute", "eben
 * vollendete" and "des vorigen Jahrhunderts" count from that standpoint, so modernising one entry
 * alone would break the shared voice.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Check the reference point before comparing or adding heights in masse. In dom_erfurt the 81 m
 * count from the square and so include the 17 m hill, leaving about 64 m above it; in
 * schloss_altenburg the 63 m count from the valley and include the 16 m rock. In
 * stiftskirche_quedlinburg the 46 m start on top of the 14 m rock, giving about 60 m in all, and
 * oberes_schloss_greiz likewise adds 30 and 27 to 57 m. One part may also carry two values under a
 * single unit: "Türme rund 99 und 101 m" stays one piece when split at " · ".
 */
export const TEXTE: Texte<"mitteldeutschland"> = {
  magdeburger_dom: {
    text: "Der 1209 begonnene Dom, der früheste gotische Bau auf deutschem Boden, birgt das Grab Ottos des Großen. Links stehen die 1520 vollendeten Türme mit ihren steinernen Helmen; es folgen das Langhaus mit seiner Giebelreihe, das Querhaus und der Chor, alles aus altersgrauem Sandstein.",
    masse: "Länge rund 118 m · Türme rund 99 und 101 m",
  },
  marktkirche_halle: {
    text: "Kardinal Albrecht ließ seit 1529 zwei alte Kirchen niederlegen und zwischen ihre Turmpaare eine einzige Halle setzen. Links ragen die spitzen Blauen Türme, rechts die Hausmannstürme mit Kupferhauben und der Brücke des Türmers. Hier wurde Händel getauft.",
    masse: "Blaue Türme rund 83 m · Hausmannstürme rund 62 m",
  },
  braunschweiger_dom: {
    text: "Heinrich der Löwe hat den Dom 1173 gestiftet und liegt darin begraben. Links steht der wuchtige Westbau mit dem gotischen Glockenhause; unter roten Ziegeldächern folgen das Langhaus mit den Giebeln des Seitenschiffs, das romanische Querhaus, der Chor und die Apsis.",
    masse: "Traufe rund 21 m · Turm rund 50 m",
  },
  dom_erfurt: {
    text: "Über dem weiten Platze stehen zwei Kirchen beieinander. Links ruht der Hohe Chor des Domes auf mächtigen Gewölben, den Kavaten, und dahinter hängt im Mittelturm die Gloriosa von 1497. Eine breite Freitreppe scheidet ihn von der Severikirche mit ihren drei spitzen Helmen.",
    masse: "Domberg rund 17 m · Mittelturm rund 81 m über dem Platz",
  },
  rathaus_dessau: {
    text: "Die anhaltische Residenz hat ihr neues Rathaus erst 1901 bezogen, einen hellen Sandsteinbau in den Formen der deutschen Renaissance. Links sitzen ein Erker und der hohe Ziergiebel, rechts steigt der Uhrturm über einem Umgang zu Haube, Laterne und nadelfeiner Spitze auf.",
    masse: "Front rund 46 m · Turm rund 72 m",
  },
  rathaus_gera: {
    text: "Das weiße Rathaus der reußischen Hauptstadt stammt aus den Jahren um 1575 und wurde nach dem Stadtbrande von 1780 erneuert. Vor seiner Mitte steht der schlanke Turm mit dem reichen Portal, der Türmerstube und der Schieferhaube; rechts schließt ein steiler Giebel an.",
    masse: "Front rund 34 m · Turm rund 56 m",
  },
  halberstaedter_dom: {
    text: "Nach französischem Vorbilde ist der Dom vom dreizehnten bis zum fünfzehnten Jahrhundert emporgewachsen. Links stehen die 1896 erneuerten Türme; Strebepfeiler begleiten Langhaus und Chor, über dem Querhaus sitzt ein Dachreiter, und rechts schließt die Marienkapelle den Bau.",
    masse: "Länge rund 103 m · Türme rund 91 m",
  },
  schloss_altenburg: {
    text: "Auf steilem Porphyrfelsen liegt das Schloss der Herzöge, aus dem Kunz von Kauffungen 1455 die sächsischen Prinzen raubte. Links erstreckt sich der ockergelbe Hauptflügel, über den der Hausmannsturm schaut; rechts steht auf hohen Bögen die spätgotische Schlosskirche.",
    masse: "Fels rund 16 m · Front rund 98 m · Dachreiter rund 63 m über dem Tal",
  },
  schloss_friedenstein: {
    text: "Ernst der Fromme begann das weiße Schloss über Gotha 1643, noch mitten im großen Kriege. Vom Garten aus sieht man hinten den langen Nordflügel mit dem Tor und vorn die beiden ungleichen Ecktürme, den linken unter einem Zeltdach, den rechten unter einer Kuppel.",
    masse: "Front rund 112 m · Türme rund 48 und 50 m",
  },
  schloss_bernburg: {
    text: "Hoch über der Saale reihen sich die Bauten der Fürsten von Anhalt-Bernburg, in der Mitte das Renaissancehaus mit drei Ziergiebeln und rotem Erker. Auf dem runden Bergfried aus dem zwölften Jahrhundert soll Till Eulenspiegel als Turmbläser gedient haben.",
    masse: "Front rund 80 m · Turm rund 39 m über dem Fels",
  },
  marienkirche_muehlhausen: {
    text: "In der fünfschiffigen Halle aus hellem Kalkstein hat 1525 Thomas Müntzer gepredigt. Links überragt der eben vollendete Mittelturm mit seinem Kupferhelm den alten Südturm; vom Altan über dem Portal neigt sich, in Stein gehauen, Kaiser Karl IV. mit seinem Gefolge herab.",
    masse: "Traufe rund 24 m · Mittelturm rund 87 m",
  },
  schloss_weimar: {
    text: "Den Brand von 1774 haben das alte Torhaus, die Bastille, und der runde Schlossturm mit seinem barocken Schieferaufsatz überstanden. Rechts davon dehnt sich der helle klassizistische Flügel, der unter Goethes Aufsicht erstand und 1803 bezogen wurde.",
    masse: "Flügel rund 78 m · Turm rund 53 m",
  },
  naumburger_dom: {
    text: "Der Dom des dreizehnten Jahrhunderts hat zwei Chöre und vier Türme. Links, bei den Westtürmen mit ihren spitzen Kupferhelmen, liegt der Chor mit den Standbildern der Stifter; rechts vom romanischen Langhause tragen die Osttürme barocke Hauben.",
    masse: "Länge rund 90 m · Westtürme rund 72 m · Osttürme rund 54 m",
  },
  stiftskirche_quedlinburg: {
    text: "Auf dem Sandsteinfelsen über der Stadt liegt König Heinrich I. begraben. Links steht das Schloss der Äbtissinnen mit seinen Zwerchgiebeln, in der Mitte die 1129 geweihte Stiftskirche, deren Turmpaar erst 1882 vollendet wurde, und rechts ein Flügel mit Staffelgiebel.",
    masse: "Fels rund 14 m · Türme rund 46 m über dem Fels",
  },
  veste_coburg: {
    text: "Die Fränkische Krone liegt hinter starken Mauerringen auf bewaldetem Berge. Links steht der Fürstenbau mit Staffelgiebel und Ecktürmchen, daneben der hohe Turm, rechts folgen die roten Dächer des Hohen Hauses. Hier wohnte Luther 1530 während des Augsburger Reichstages.",
    masse: "Mauern rund 98 m lang · Turm rund 43 m über dem Berg",
  },
  st_michael_jena: {
    text: "Die spätgotische Stadtkirche aus hellem Muschelkalk bewahrt die eherne Platte, die für Luthers Grab gegossen wurde. Links geht der 1557 vollendete Turm ins Achteck über und endet in einer Haube mit Laterne; rechts liegt die Halle unter hohem Schieferdach.",
    masse: "Länge rund 54 m · Turm rund 75 m",
  },
  merseburger_dom: {
    text: "Bischof Thietmar legte 1015 den Grundstein des Domes, in dem der Gegenkönig Rudolf von Schwaben ruht. Zwischen zwei Türmen mit spitzen Schieferhelmen steht die Giebelfront mit drei Maßwerkfenstern und dem Portal; links lehnt sich ein Flügel des Schlosses an.",
    masse: "Front rund 31 m · Türme rund 61 m",
  },
  nordhaeuser_dom: {
    text: "Der Dom geht auf ein Stift zurück, das Königin Mathilde 961 gründete. Links liegt die spätgotische Halle, rechts der ältere Chor, und zwischen beiden stehen die romanischen Türme, deren geschweifte Schieferhelme in schlanke Spitzen auslaufen.",
    masse: "Länge rund 74 m · Türme rund 50 m",
  },
  schloss_weissenfels: {
    text: "Seit 1660 bauten sich die Herzöge von Sachsen-Weißenfels ihr Schloss auf dem Berge über der Saale. Fünf Reihen Fenster gliedern die lange helle Front, über deren Schieferdach rechts ein Turm mit Haube schaut. Heute werden hier preußische Unteroffiziere ausgebildet.",
    masse: "Front rund 78 m · Turm rund 42 m über dem Berg",
  },
  schloss_moritzburg_zeitz: {
    text: "Herzog Moritz von Sachsen-Zeitz ließ seit 1657 an der Stelle der zerstörten Bischofsburg sein Schloss errichten. Ockergelb und rot gedeckt liegt es mit seinem Uhrturm hinter der alten Festungsmauer, aus der runde Türme mit Kegeldächern vortreten.",
    masse: "Front rund 76 m · Turm rund 40 m",
  },
  st_andreas_eisleben: {
    text: "In der spätgotischen Marktkirche hielt Luther im Februar 1546 seine letzten Predigten. Von Westen zeigt sie eine schlichte verputzte Giebelfront zwischen zwei Türmen aus Bruchstein, die ins Achteck übergehen und Schieferhauben mit Laternen tragen.",
    masse: "Front rund 30 m · Türme rund 45 und 47 m",
  },
  st_jakob_koethen: {
    text: "Die spätgotische Halle aus dunklem Sandstein birgt die Gruft der Fürsten von Anhalt-Cöthen. Links stehen die beiden schlanken, durch eine Brücke verbundenen Türme, die erst 1897 fertig wurden; rechts folgen das gewaltige Schieferdach, ein Treppenturm und der Chor.",
    masse: "First rund 42 m · Türme rund 74 m",
  },
  uenglinger_tor: {
    text: "Um die Mitte des fünfzehnten Jahrhunderts setzte sich das reiche Stendal eines der schönsten Tore der Mark. Über dem Feldsteinsockel steigt der rote Backstein mit weißen Blenden und Bändern auf, bis zwischen den Ecktürmchen ein runder Aufsatz mit Zinnen den Bau krönt.",
    masse: "Breite rund 10 m · Höhe rund 28 m",
  },
  oberes_schloss_greiz: {
    text: "Auf einem bewaldeten Bergkegel über der Weißen Elster steht der alte Sitz der Fürsten Reuß älterer Linie. Links erhebt sich frei der Bergfried mit seiner Haube, rechts drängen sich die hohen hellen Wohnbauten, die nach dem Brande von 1540 erneuert wurden.",
    masse: "Berg rund 30 m · Bergfried rund 27 m über dem Berg",
  },
  lutherkirche_apolda: {
    text: "Die Stadt der Wirker und Glockengießer hat ihre große Kirche 1894 geweiht, einen roten Backsteinbau mit hellen Bändern. Links steht der Turm mit Uhr und spitzem Schieferhelm; es folgen das Langhaus, das Querhaus mit der Rose und der Chor mit einem runden Treppenturm.",
    masse: "Länge rund 58 m · Turm rund 72 m",
  },
  st_stephani_aschersleben: {
    text: "Von 1406 bis 1507 haben die Bürger an ihrer Hallenkirche aus dunklem Sandstein gebaut. Von den zwei geplanten Türmen wurde nur der südliche vollendet; mit Umgang, Ecktürmchen und spitzem Helm steht er links neben dem mächtigen Schieferdach.",
    masse: "Länge rund 72 m · Turm rund 81 m",
  },
  oberkirche_burg: {
    text: "Die Kirche der Burger Oberstadt wird schon 1186 genannt. Ihr Westwerk aus Feldstein trägt zwei ungleiche Türme, den linken mit Uhr und barocker Haube, den rechten mit hohem Spitzhelm; daran schließt sich die gotische Halle unter rotem Ziegeldach.",
    masse: "Länge rund 62 m · Türme rund 48 und 60 m",
  },
  marien_stassfurt: {
    text: "Mit dem Kalibergbau kamen viele Katholiken nach Staßfurt, die sich gegen Ende des vorigen Jahrhunderts diese gotische Backsteinkirche bauten. Links steht der Turm mit Giebel und schlankem Helm, rechts folgen das Langhaus mit runden Oberfenstern, Querhaus, Dachreiter und Chor.",
    masse: "Länge rund 55 m · Turm rund 62 m",
  },
};
