/*
 * Gathers the captions for twenty-one landmarks, the longest of the caption tables here. The
 * region is drawn more widely than its name: Posen, Bromberg, Gnesen and Inowrazlaw are filed here
 * beside the Silesian towns, so an entry has to be looked up by this grouping and not by province.
 * As constant data with a type-only import, the table can be loaded without side effects. The
 * prose mixes history with visible features and uses older dative forms such as "Rathause" and
 * "Turme", a tone that new entries need to match.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Keys carry the town because the dedication alone would collide: four begin with pfarrkirche and
 * three with marien, and an object literal can hold a name only once. Each masse line has two
 * figures, a horizontal extent and then a height. The height is not always a tower: jakobus_neisse
 * gives the ridge at 52 m, since its bell tower was left unfinished and stays lower than the roof,
 * and its 80 m length includes that detached tower. Phrases such as "vor einem Jahrzehnt" and "vor
 * wenigen Jahren" are counted from the narrator's early twentieth century, so they must not be
 * brought up to date.
 */
export const TEXTE: Texte<"schlesien"> = {
  rathaus_breslau: {
    text: "Seit dem Ende des 13. Jahrhunderts hat die Bürgerschaft an ihrem Rathause auf dem Ringe gebaut. Drei Erker mit grünen Spitzen und rote Staffelgiebel schmücken die lange Südseite; der Turm trägt über seinem Achteck einen zweimal durchbrochenen Helm von 1559.",
    masse: "Länge rund 62 m · Turm rund 66 m",
  },
  rathaus_posen: {
    text: "Giovanni Battista di Quadro aus Lugano gab dem gotischen Rathause um 1555 seine italienische Front: drei Loggien übereinander, darüber eine hohe Attika mit Türmchen. Hinter ihr steigt der Turm auf, dessen Kupferhelm ein goldener Adler krönt.",
    masse: "Front rund 36 m · Turm rund 61 m",
  },
  barbara_koenigshuette: {
    text: "Um die Mitte des 19. Jahrhunderts erhielten die Berg- und Hüttenleute der jungen Stadt ihre Pfarrkirche und weihten sie ihrer Schutzheiligen. Der helle Bau mit dem Querhausgiebel und dem grauen Spitzhelm behauptet sich zwischen Schloten und Fördertürmen.",
    masse: "Länge rund 48 m · Turm rund 55 m",
  },
  peter_paul_liegnitz: {
    text: "Die Oberkirche der Piastenstadt stammt aus dem 14. Jahrhundert und ist vor einem Jahrzehnt ganz mit neuen Ziegeln verkleidet worden. Zu Seiten der großen Rose stehen zwei ungleiche Türme: der nördliche mit Haube und Laterne, der südliche mit geripptem Kupferhelm.",
    masse: "Front rund 32 m · Südturm rund 72 m",
  },
  allerheiligen_gleiwitz: {
    text: "Die alte Pfarrkirche nahe dem Ringe entstand im 15. Jahrhundert, als Gleiwitz noch ein Städtchen der Tuchmacher und Hopfenbauern war. Vor dem Schiffe mit dem kleinen Zwiebelreiter steht der wuchtige Turm, dessen Uhrgeschoss einen Schieferhelm trägt.",
    masse: "Länge rund 56 m · Turm rund 54 m",
  },
  pfarrkirche_bromberg: {
    text: "Dicht am Ufer der Brahe erbauten die Bromberger nach 1466 ihre Pfarrkirche, eine Backsteinhalle unter steilem Dache. Der Turm steht vor der Langseite und endet in Haube und Laterne; auf dem Firste sitzt ein grüner Dachreiter mit einer Zwiebel.",
    masse: "Länge rund 46 m · Turm rund 48 m",
  },
  anna_zabrze: {
    text: "Erst im Jahre 1900 ist die Annakirche für die rasch wachsende Gemeinde der Grubenarbeiter vollendet worden. Zwei Giebel fassen die rundbogige Front aus dunklem Backstein ein; über Portal und Rose erhebt sich der Turm mit Ecktürmchen und Schieferhelm.",
    masse: "Front rund 30 m · Turm rund 58 m",
  },
  marien_beuthen: {
    text: "Die älteste Kirche der Bergstadt geht auf das 13. Jahrhundert zurück und ist nach manchem Brande in gotischen Formen erneuert worden. Ihr Backsteinturm mit den Blenden, den Eckfialen und dem schlanken Schieferhelm überragt die Häuser am Ringe.",
    masse: "Länge rund 52 m · Turm rund 62 m",
  },
  pfarrkirche_ratibor: {
    text: "Die Liebfrauenkirche am Ringe gehört zu den ältesten Pfarrkirchen Oberschlesiens; ihre Mauern reichen ins 13. Jahrhundert zurück. Grüne Bänder gliedern den erneuerten Backsteinturm, dessen Kupferhelm zwischen schlanken Nadeln über die Oder schaut.",
    masse: "Länge rund 48 m · Turm rund 55 m",
  },
  marien_kattowitz: {
    text: "Alexis Langer aus Breslau erbaute die Marienkirche von 1862 bis 1870, während aus dem Dorfe eine Stadt wurde. Sie ist ganz aus schlesischem Dolomit gefügt: das Querhaus mit der Rose, das Achteck über dem Umgange und selbst der mit Krabben besetzte Helm.",
    masse: "Länge rund 43 m · Turm rund 71 m",
  },
  kreuzkirche_oppeln: {
    text: "Die gotische Pfarrkirche der Oppelner Herzöge hat ihren Namen von einem Splitter des heiligen Kreuzes. Erst vor wenigen Jahren sind ihre beiden Türme vollendet worden; mit hellen Bändern und doppelten Laternen stehen sie eng zu Seiten des Blendengiebels.",
    masse: "Front rund 27 m · Türme rund 73 m",
  },
  jakobus_neisse: {
    text: "Die Hallenkirche der Bischofsstadt, um 1430 vollendet, trägt eines der steilsten und größten Dächer weit und breit. Abseits steht der steinerne Glockenturm, an dem man 1516 nach vier Geschossen zu bauen aufhörte; so bleibt er niedriger als der First.",
    masse: "Länge mit dem Turm rund 80 m · First rund 52 m",
  },
  marien_inowrazlaw: {
    text: "Um 1200 aus Granitquadern errichtet, ist die Marienkirche das älteste Bauwerk der kujawischen Salzstadt. Nach dem Brande von 1834 lag sie lange wüst; nun tragen das niedrige Schiff, der Chor mit der Apsis und die beiden Ziegeltürme wieder ihre Dächer.",
    masse: "Länge rund 49 m · Türme rund 31 m",
  },
  torbau_brieg: {
    text: "Italienische Meister schufen um 1553 für Herzog Georg II. das Tor seines Schlosses, das reichste Werk der Renaissance in Schlesien. Über der Durchfahrt reihen sich die Bildnisse der Piasten; den Sandsteinbau zwischen den Ziegelflügeln krönt eine Balustrade.",
    masse: "Breite mit den Flügeln rund 36 m · Höhe rund 25 m",
  },
  dom_gnesen: {
    text: "Über dem Grabe des heiligen Adalbert wurden einst die polnischen Könige gekrönt. Der gotische Dom auf dem Lechhügel ist 1342 begonnen worden; seine beiden Backsteintürme mit den barocken Kupferhelmen sieht man weit über das flache Land und die Seen.",
    masse: "Front rund 34 m · Türme rund 63 m",
  },
  kollegiat_glogau: {
    text: "Auf der Dominsel in der Oder steht die Kirche eines der ältesten Stifte Schlesiens, eine lange Backsteinhalle des 15. Jahrhunderts mit Kapellen unter Staffelgiebeln. Der 1831 eingestürzte Turm ist neu aufgeführt und trägt ein hohes vergoldetes Kreuz.",
    masse: "Länge rund 66 m · Turm rund 75 m",
  },
  hedwig_gruenberg: {
    text: "Die älteste Kirche der Weinstadt ist der Landespatronin Schlesiens geweiht und hat mehrere Stadtbrände überstanden. Vor der gotischen Backsteinhalle steht der hell verputzte Turm von 1832 mit eisernem Umgang, Kupferkuppel und kleiner Laterne.",
    masse: "Länge rund 44 m · Turm rund 46 m",
  },
  pfarrkirche_schweidnitz: {
    text: "Herzog Bolko II. soll 1330 den Grundstein zu der mächtigen Basilika St. Stanislaus und Wenzel gelegt haben. Ihr Turm, 1565 mit einem zweimal durchbrochenen Helme vollendet, ist der höchste in Schlesien und vom Zobten wie vom Eulengebirge aus zu sehen.",
    masse: "Länge rund 84 m · Turm rund 103 m",
  },
  peterskirche_goerlitz: {
    text: "Hoch über der Neiße liegt die fünfschiffige Halle von St. Peter und Paul, 1497 vollendet, unter ihrem weiten grünen Kupferdache. Die beiden Türme haben erst 1891 ihre grauen, gerippten Helme erhalten; von der Seite gesehen deckt einer fast den anderen.",
    masse: "Länge rund 72 m · Türme rund 84 m",
  },
  michael_neustadt: {
    text: "Die Pfarrkirche der Weberstadt unter der Bischofskoppe ist in den Jahren nach 1730 barock erneuert worden. Weiße Pilaster und runde Fenster gliedern den rosenfarbenen Putz; der Turm steigt in drei Stufen zu einem Umgange und dem kupfernen Laternenhelm auf.",
    masse: "Länge rund 62 m · Turm rund 62 m",
  },
  pfarrkirche_troppau: {
    text: "Der Deutsche Orden erbaute im 14. Jahrhundert die Hauptkirche der Landeshauptstadt, einen strengen Backsteinbau unter hohem Dache. Dem großen Turme hat die Barockzeit über dem Umgange einen Helm mit Laternen aufgesetzt, an dem goldene Knöpfe blinken.",
    masse: "Länge rund 72 m · Turm rund 72 m",
  },
};
