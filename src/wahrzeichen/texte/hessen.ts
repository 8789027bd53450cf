/*
 * Stores display texts for ten landmarks in Hesse and the country around it, from Frankfurt to
 * Göttingen, the Wartburg and Kreuznach. The grouping is therefore wider than the political
 * borders of Hesse, and a place has to be looked up in the table that lists it, not in the one its
 * state would suggest. Each entry pairs a description with a line of dimensions, and both are
 * complete strings that need no other entry to make sense. The module has no state beyond this one
 * constant and no order of calls to respect.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Left and right depend on the viewpoint named in the text. johannis_goettingen is seen from the
 * west, so the viewer faces east and the south tower stands on the right; frankfurter_dom is seen
 * from the south, so its west tower stands on the left. The figures in masse may measure pieces
 * and not the whole: at herkules_cassel the 30 m pyramid and the 8 m statue add up to 38 m, yet
 * the octagon beneath them has only its width given, so no total height follows. At
 * brueckenhaeuser_kreuznach the 21 m count from the roadway, not from the water.
 */
export const TEXTE: Texte<"hessen"> = {
  frankfurter_dom: {
    text: "Von Süden gesehen steht links der Westturm aus rotem Mainsandstein, den Madern Gerthener 1415 begann; Kuppel und Laterne hat er erst nach dem Brande von 1867 erhalten. Auf das kurze Langhaus folgen der Giebel des Querhauses mit seinen Ecktürmchen und der Chor der Kirche, in der die deutschen Könige gewählt wurden.",
    masse: "Länge rund 85 m · Westturm rund 95 m",
  },
  herkules_cassel: {
    text: "Von der Stadt aus sieht man die Kaskaden mitten durch den Wald zum Oktogon hinaufsteigen, das Landgraf Karl aus grauem Tuff in drei Geschossen auftürmen ließ. Darauf steht die steile Pyramide und auf ihrer Spitze seit 1717 der in Kupfer getriebene Herkules, der, auf seine Keule gestützt, über das Land blickt.",
    masse: "Oktogon rund 56 m breit · Pyramide rund 30 m · Standbild rund 8 m",
  },
  marktkirche_wiesbaden: {
    text: "Carl Boos hat den nassauischen Landesdom bis 1862 ganz aus rotem Backstein erbaut. Von Süden gesehen steht links hinter einem kleineren Begleiter der hohe Westturm mit Uhr, Galerie und nadelspitzem Helm; dann folgen die fünf Joche des Langhauses, der schlanke Chorturm und der niedrigere Chor unter seinem Schieferdach.",
    masse: "Länge rund 80 m · Westturm rund 88 m · Chorturm rund 73 m",
  },
  ludwigsmonument_darmstadt: {
    text: "Mitten auf dem Luisenplatz steht seit 1844 die Säule aus rotem Sandstein, die der Darmstädter den Langen Ludwig nennt. Über dem Sockel mit der Inschrift steigt der gekehlte Schaft zur Plattform mit ihren Laternen auf; zuoberst hält der erste Großherzog, in Erz gegossen, die Urkunde der Verfassung in der Hand.",
    masse: "Höhe rund 39 m · Standbild rund 5 m",
  },
  isenburger_schloss: {
    text: "Die Grafen von Isenburg bauten im sechzehnten Jahrhundert am Offenbacher Mainufer dieses rote Schloss. Der Stadt kehrt es links den Wohnbau unter hohem Schieferdach zu und rechts drei Geschosse offener Lauben im Geschmack der Renaissance, die zwischen zwei Treppentürmen mit welschen Hauben eingespannt sind.",
    masse: "Front rund 52 m · großer Treppenturm rund 34 m",
  },
  rathaus_hanau: {
    text: "Am Markte der Hanauer Neustadt steht das barocke Rathaus aus rotem Sandstein mit neun Arkaden, Balkon und Wappengiebel; auf dem Mansarddach sitzt ein Uhrtürmchen. Links davor erhebt sich seit 1896 das Denkmal der Brüder Grimm, die in dieser Stadt geboren sind: Jacob steht, Wilhelm sitzt ihm zur Seite.",
    masse: "Front rund 30 m · Dachreiter rund 32 m · Denkmal rund 8 m",
  },
  stadtkirche_giessen: {
    text: "Links steht der alte, weiß verputzte Turm mit seinem Treppentürmchen, dem eisernen Umgang und der verschieferten Stube des Türmers unter der welschen Haube. Rechts schließt sich die Kirche von 1821 an, ein klassizistischer Saal über einem Sockel aus Quadern, mit Rundfenstern, Palmettenfries und flachem Giebel.",
    masse: "Saal rund 34 m lang · Turm rund 51 m",
  },
  johannis_goettingen: {
    text: "Von Westen zeigt die gotische Ratskirche zwischen zwei oben achteckigen Türmen ihr Portal und den steilen Giebel der Halle. Der Südturm zur Rechten trägt die Uhr und einen spitzen Schieferhelm, der höhere Nordturm eine welsche Haube, in deren Laterne des Nachts das Licht des Türmers über der Stadt brennt.",
    masse: "Front rund 26 m · Nordturm rund 62 m · Südturm rund 57 m",
  },
  wartburg: {
    text: "Auf schmalem Felsgrat über den Wäldern liegt die Burg der Thüringer Landgrafen, auf der Luther das Neue Testament verdeutschte und die Großherzog Carl Alexander erneuern ließ. Links stehen Torhaus und Vogtei mit ihrem Fachwerk, in der Mitte der Bergfried mit dem goldenen Kreuz, rechts der Südturm und der Palas mit seinen Arkaden.",
    masse: "Ringmauer rund 74 m lang · Bergfried mit Kreuz rund 39 m",
  },
  brueckenhaeuser_kreuznach: {
    text: "Seit dem Mittelalter verbindet die steinerne Nahebrücke die beiden Hälften von Kreuznach. Weil der Platz in den Mauern knapp war, haben die Bürger ihre Häuser auf die Pfeiler gesetzt, wo sie auf hölzernen Streben über dem Wasser hängen: das linke unter rotem Walmdach, das rechte mit steilem Giebel zum Flusse.",
    masse: "Giebelhaus rund 21 m über der Fahrbahn",
  },
};
