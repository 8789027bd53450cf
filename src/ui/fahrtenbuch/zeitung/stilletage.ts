// Womit der Bote seine Spalten füllt, wenn nichts geschah. Jeden Tag ein anderes, drei Wochen lang.

interface StillerTag {
  /**
   * Titles have to differ within a month: the test counts the distinct ones for all twelve months
   * and expects the same number each time.
   */
  titel: string;
  vorspann: string;
  absatz: string;
}

/** Manches gibt es nur in seiner Jahreszeit; in den anderen Monaten steht an seiner Stelle etwas Ähnliches. */
interface Jahreszeit {
  /** erster und letzter Monat, ab 0 gezählt */
  von: number;
  /**
   * Inclusive, and not smaller than von: the month is tested with von <= monat && monat <= bis, so
   * a span from November to February would match no month at all. Something for winter therefore
   * goes into sonst, with the warm months as the span.
   */
  bis: number;
  /**
   * Printed from von to bis, both months included.
   */
  darin: StillerTag;
  /**
   * Takes the same slot in the remaining months. It has to make sense in all of them, which is why
   * the owl, the cat and the bird house do without a season of their own.
   */
  sonst: StillerTag;
}

/**
 * The names are paired with the numbers by position, and the numbers count from 0 like the month
 * given to stilleTage: MAERZ is 2, OKTOBER is 9. Adding a month means adding to both lists at the
 * same place.
 */
const [MAERZ, MAI, JUNI, AUGUST, SEPTEMBER, OKTOBER] = [2, 4, 5, 7, 8, 9];

/**
 * Short form that keeps the long list below readable. The three texts are told apart by order
 * alone: title, lead, paragraph.
 */
const t = (titel: string, vorspann: string, absatz: string): StillerTag => ({ titel, vorspann, absatz });

/**
 * Twenty-one entries make the three weeks, and a seasonal pair counts as one of them. Adding or
 * removing an entry changes the length of the cycle. The order matters as well: the test expects
 * hedgehog, swallows and roses in this sequence.
 */
const VORRAT: readonly (StillerTag | Jahreszeit)[] = [
  t(
    "Ein ruhiger Tag auf der Schiene",
    "Alle Züge fahren, alle Signale stehen, und kein Ochse liegt auf dem Gleis.",
    "Der Bahnmeister nutzte die Zeit und strich sein Häuschen. Es ist jetzt grün.",
  ),
  t(
    "Frische Schwellen",
    "Vier Mann wechseln seit gestern Schwellen, zwölf Stück am Tag.",
    "Die alten gibt der Bahnmeister als Gartenzaun ab. Sie riechen noch zehn Jahre nach Teer.",
  ),
  t(
    "Zweiter Zeiger gefunden",
    "Nach vier Tagen hat die Uhr am Güterschuppen ihren großen Zeiger wieder.",
    "Er lag im Schotter. Bis dahin fuhr man nach dem kleinen und nach Gefühl.",
  ),
  t(
    "Wartesaal neu gestrichen",
    "Die zweite Klasse wartet jetzt in Beige, die dritte wie bisher in Braun.",
    "Vor frischer Farbe warnt ein Schild. Zwei Herren haben es erst danach gelesen.",
  ),
  t(
    "Die Verwaltung zählt",
    "In diesen Tagen werden auf allen Bahnhöfen die Laternen gezählt.",
    "Es sind drei mehr als im Vorjahr. Woher sie kommen, wird untersucht.",
  ),
  {
    von: MAERZ,
    bis: OKTOBER,
    darin: t(
      "Nachtzug hält für Igel",
      "Der Lokführer sah ihn im Schein der Laterne und pfiff. Der Igel rollte sich ein.",
      "Der Heizer trug ihn in der Schaufel ans andere Gleis. Eingetragen ist: „vier Minuten, Tier“.",
    ),
    sonst: t(
      "Nachtzug hält für Katze",
      "Der Lokführer sah sie im Schein der Laterne und pfiff. Die Katze putzte sich.",
      "Sie fuhr auf dem Führerstand mit, wo es warm ist. Eingetragen ist: „vier Minuten, Tier“.",
    ),
  },
  t(
    "Schrankenwärterin dreißig Jahre im Dienst",
    "Sie hat nachgerechnet: zweihunderttausendmal auf und, wie sie betont, ebenso oft zu.",
    "Die Direktion schickte eine Urkunde. Sie hängt im Wärterhaus neben dem Fahrplan von 1873.",
  ),
  t(
    "Neue Bank auf dem Bahnsteig",
    "Sie steht unter dem Vordach und hat eine Lehne.",
    "Am ersten Tag ließen drei Reisende ihren Zug fahren. Der Wirt gegenüber verlangt nun auch eine.",
  ),
  t(
    "Kohle trocken gelagert",
    "Das Heizhaus hat ein Dach über den Kohlenbansen gesetzt.",
    "Nasse Kohle wiegt mehr und heizt weniger. Verkauft wurde sie bisher nach Gewicht.",
  ),
  t(
    "Fahrplan fehlerfrei",
    "Der neue Aushang ist gedruckt und zum ersten Mal ohne Berichtigung.",
    "Ein Lehrer hat ihn zweimal gelesen und ging enttäuscht nach Hause.",
  ),
  {
    von: MAI,
    bis: AUGUST,
    darin: t(
      "Schwalben im Lokschuppen",
      "Über Stand drei wird gebrütet. Die Lokomotive steht bis auf Weiteres auf Stand vier.",
      "Der Werkmeister sagt, das habe betriebliche Gründe.",
    ),
    sonst: t(
      "Eule im Lokschuppen",
      "Über Stand drei schläft seit Tagen eine Eule. Die Lokomotive steht bis auf Weiteres auf Stand vier.",
      "Der Werkmeister sagt, das habe betriebliche Gründe.",
    ),
  },
  t(
    "Telegraph wieder stumm",
    "Ein Drachen hing in der Leitung. Er gehört dem Sohn des Vorstehers.",
    "Gemeldet wurde eine Störung durch Wind. Das stimmt auch.",
  ),
  t(
    "Weiche geschmiert",
    "Weiche sieben geht wieder leicht. Der Wärter legt sie mit einer Hand um.",
    "Mit der anderen grüßt er jetzt. Man hatte ihn für unfreundlich gehalten.",
  ),
  t(
    "Dienstmütze gefunden",
    "Sie lag auf dem Dach eines Viehwagens und hat zwei Grenzen überquert.",
    "Der Eigentümer möge sich melden. Er wird gebeten, dabei eine Mütze zu tragen.",
  ),
  t(
    "Brunnen am Bahnhof läuft",
    "Seit Montag gibt der Brunnen vor dem Bahnhof wieder Wasser.",
    "Die Lokführer loben es, weil es kaum Kalk hat. Die Gäste loben das Bier.",
  ),
  {
    von: JUNI,
    bis: SEPTEMBER,
    darin: t(
      "Rosen am Wärterhaus",
      "Posten vierzehn hat den schönsten Garten der Strecke, so der Bahnmeister.",
      "Posten fünfzehn bittet um eine zweite Besichtigung nach dem Regen.",
    ),
    sonst: t(
      "Vogelhaus am Wärterhaus",
      "Posten vierzehn hat das schönste Vogelhaus der Strecke, so der Bahnmeister.",
      "Posten fünfzehn bittet um eine zweite Besichtigung, sobald die Meisen umgezogen sind.",
    ),
  },
  t(
    "Streckenläufer läuft weit",
    "Ein Streckenläufer hat ausgerechnet, dass er in zwanzig Jahren bis nach Amerika und zurück gegangen ist.",
    "Gesehen habe er davon nur sechzehn Kilometer, diese aber gründlich.",
  ),
  t(
    "Gepäckkarren quietscht nicht mehr",
    "Ein Unbekannter hat nachts den Gepäckkarren geölt.",
    "Die Anwohner danken ihm. Die Reisenden erschrecken nun, wenn er kommt.",
  ),
  t(
    "Signal bekommt neue Farbe",
    "Das Einfahrsignal ist frisch rot und weiß. Man sieht es jetzt auch gegen die Sonne.",
    "Der Maler saß zwei Tage oben und weiß seither, wer wann nach Hause kommt.",
  ),
  t(
    "Lehrling findet Kurve",
    "Beim Vermessen eines geraden Gleises fand ein Lehrling darin eine Kurve.",
    "Der Ingenieur maß nach. Es bleibt bei der Kurve, und der Lehrling bleibt beim Vermessen.",
  ),
  t(
    "Milchkannen vertauscht",
    "Zwei Höfe bekamen gestern die leeren Kannen des anderen.",
    "Beide behaupten, die eigenen seien schöner gewesen. Getauscht wird am Sonntag nach der Kirche.",
  ),
];

/**
 * Tells the two shapes apart by the key darin alone. A StillerTag must therefore not get a field
 * of that name, or it would be taken for a seasonal pair and its texts would be lost.
 */
const istJahreszeit = (eintrag: StillerTag | Jahreszeit): eintrag is Jahreszeit => "darin" in eintrag;

/** Gleich viele in jedem Monat: So kommt der Reihe nach jeder dran. */
export const stilleTage = (monat: number): StillerTag[] =>
  VORRAT.map((eintrag) => {
    // Entries without a season pass through as the same object in each month, so callers share
    // them with VORRAT and should not change them.
    if (!istJahreszeit(eintrag)) return eintrag;
    const { von, bis, darin, sonst } = eintrag;
    // Picks one of the two and drops neither, so the list keeps its length and each slot its
    // place. For the swallows, with von 4 and bis 7, month 7 still gives darin and month 8 gives
    // sonst, the owl.
    return monat >= von && monat <= bis ? darin : sonst;
  });
