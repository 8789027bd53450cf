// Die Spielhilfe. Kennungen beginnen mit der ihres Kapitels; andere Ansichten verweisen auf sie.
import { WENDE_UMWEG_M } from "../../zug/netz/pfade.ts";

/**
 * One node of the help tree. Chapters and the topics below them share this type, so findeHilfeweg
 * and sucheHilfe can call themselves on any level without knowing how deep they are. The fields
 * are not readonly, but the lists in them are; both functions hand out nodes of HILFE itself, so a
 * caller that changes one changes the help for everybody.
 */
export interface Hilfethema {
  /**
   * Must be unique across the whole tree, chapters included, because findeHilfeweg stops at the
   * first match and a second entry with the same id could not be reached. Callers pass ids as
   * plain strings, so the type checker does not notice a renamed one; nenneHilfePfad throws at run
   * time instead.
   */
  id: string;
  /**
   * Serves as one step of the path that nenneHilfePfad joins with " › ", and is searched together
   * with the paragraphs.
   */
  titel: string;
  /**
   * Required, but may be empty: a chapter such as "fahren" has nothing of its own to say and only
   * groups topics. sucheHilfe also empties it in the copies it makes.
   */
  absaetze: readonly string[];
  /**
   * Left out on an entry without topics below it. Whoever walks the tree has to put an empty list
   * in its place before passing it on.
   */
  themen?: readonly Hilfethema[];
}

/** Dieses Kapitel gilt nur, wo es einen Dienst dafür gibt. */
export const GEMEINSAME_WELT = "welt";

/**
 * Builds an entry without subtopics; each argument after the title becomes one paragraph, so
 * thema("personal-schaffner", "Schaffner", "…") gets a list with a single text. It has to stand
 * above HILFE, which calls it while the module is still loading; further down, the constant would
 * not be initialised yet and the import would fail.
 */
const thema = (id: string, titel: string, ...absaetze: string[]): Hilfethema => ({ id, titel, absaetze });

/**
 * The order here is the order sucheHilfe keeps in its results. The tree has two levels today,
 * chapter and topic, but both functions below would follow deeper ones. The texts are fixed when
 * the module loads, including the detour in "fahren-wenden", which is worked out from
 * WENDE_UMWEG_M so that the sentence follows the constant. Tests rely on some wording: "Reisende ›
 * Speisewagen" must stay a path, and only "fahren-signale" may contain both "roten" and "signal".
 */
export const HILFE: readonly Hilfethema[] = [
  {
    id: "anfang",
    titel: "Die ersten Schritte",
    absaetze: [
      "Du hast eine kleine Lok, ein paar Wagen und etwas Geld. Daraus wird eine Eisenbahn: Du fährst Güter und Reisende, kaufst bessere Loks und baust das Netz von 1903 wieder auf.",
    ],
    themen: [
      thema(
        "anfang-geld",
        "Das erste Geld",
        "Kauf im Bahnhof eine Ware, die es dort billig gibt, und verkauf sie an einem Ort, der sie braucht. Unter „Güter kaufen“ steht, wo sie gefragt ist, sobald ein Zugführer mitfährt.",
        "Häng im Depot einen Personenwagen an, dann steigen Reisende ein. Sie zahlen beim Aussteigen.",
      ),
      thema(
        "anfang-ziel",
        "Wohin es geht",
        "Auf der Karte tippst du einen Ort an und wählst ihn als Ziel. Manche Namen kennst du von Anfang an, andere liest du im Bahnhof und in der Zeitung. Die übrigen Orte heißen „Unbekannter Bahnhof“, bis du dort durchfährst oder hältst.",
      ),
      thema(
        "anfang-speichern",
        "Speichern",
        "Das Spiel speichert von selbst, auch beim Schließen. Von Hand sicherst du unter Optionen › Spieldaten.",
      ),
    ],
  },
  {
    id: "fahren",
    titel: "Fahren",
    absaetze: [],
    themen: [
      thema(
        "fahren-hebel",
        "Gas und Bremse",
        "Der goldene Hebel gibt Dampf oder Strom, der rote bremst. Beide wirken mit Verzögerung: Ein langer Zug braucht viele hundert Meter, bis er steht.",
        "Bergab reicht oft schon wenig Bremse. Halte sie, statt zu pumpen.",
      ),
      thema(
        "fahren-richtung",
        "Umsteuern",
        "Vorwärts und rückwärts wechselst du nur ohne Gas, am besten im Stillstand. Rückwärts ist der Zug langsamer.",
      ),
      thema(
        "fahren-vorschau",
        "Die Streckenvorschau",
        "Sie zeigt, was vor dir liegt: Kurven, Steigungen, Signale, Bahnhöfe. Gelb heißt, du bist knapp unter der Grenze, rot heißt zu schnell. Je schneller du in eine rote Stelle fährst, desto eher entgleist der Zug.",
        "Auf Strecken, die du kennst, siehst du weiter voraus.",
      ),
      thema(
        "fahren-signale",
        "Signale",
        "Vor einem roten Signal wartest du, bis es Fahrt zeigt. Wer vorbeifährt, zahlt eine Strafe, und am nächsten Halt wird der Zug untersucht.",
      ),
      thema(
        "fahren-halten",
        "Am Bahnsteig halten",
        "Nur am Bahnsteig kannst du handeln, Kohle und Wasser fassen und Reisende einsteigen lassen. Zum Abladen müssen auch die Wagen am Bahnsteig sein; sonst sagt dir der Bahnhof, wie weit du vorziehen musst.",
      ),
      thema(
        "fahren-schlupf",
        "Schlupf",
        "Zieht die Lok stärker, als ihre Räder auf der Schiene halten, drehen sie durch: Das ist Schlupf. Er kostet Kraft und nutzt die Lok ab. Nimm Gas weg, bis die Räder wieder greifen. Auf nasser Schiene und im Herbstlaub hilft Sand.",
      ),
      thema(
        "fahren-gegendampf",
        "Gegendampf",
        "Legst du die Steuerung gegen die Fahrt und gibst Gas, bremst die Dampfmaschine. Das hält den Zug, wo die Bremsen nicht reichen. Über 15 km/h beschädigt es die Zylinder, wenn die Lok keine Gegendruckbremse hat.",
      ),
      thema(
        "fahren-wenden",
        "Wenden unterwegs",
        `Manche Wege führen in einen Bahnhof hinein und andersherum wieder hinaus: Du hältst am Bahnsteig und fährst dann in die andere Richtung weiter. Bei der Suche nach dem kürzesten Weg zählt jede solche Wende wie ${WENDE_UMWEG_M / 1000} km Umweg; gefahren und berechnet wird nur das Gleis.`,
      ),
      thema(
        "fahren-handrad",
        "Das Handrad",
        "Mit einem Lokführer und der indirekten Steuerung (Optionen › Spiel › Steuerung) stellst du am Handrad nur noch das Tempo ein. Regler und Bremse bedient er.",
        "Ein geschulter Lokführer fährt auf Knopfdruck selbst bis zum nächsten Halt, aber nur auf Strecken, die du schon gefahren bist. Schließt du das Spiel, fährt er weiter, höchstens acht Stunden.",
      ),
      thema(
        "fahren-entgleist",
        "Entgleist oder liegen geblieben",
        "Ein Hilfszug hebt den Zug aufs Gleis und bringt ihn zum nächsten Bahnhof. Ohne die Wagen ist es billiger. Kommt die Lok einen Berg nicht hinauf, hilft eine zweite zurück.",
      ),
    ],
  },
  {
    id: "lok",
    titel: "Die Lok",
    absaetze: [],
    themen: [
      thema(
        "lok-dampf",
        "Kohle, Wasser und Dampf",
        "Eine Dampflok frisst Kohle und trinkt noch mehr Wasser. Beides fasst du im Bahnhof unter „Versorgung“. Eine kalte Lok anzuheizen dauert; eine warme ist bald bereit.",
        "Geht das Wasser im Kessel aus, schmilzt der Pfropfen und löscht das Feuer. Halte an: Mit Wasser im Tender bringt die Mannschaft die Lok wieder in Gang, sonst hilft nur noch Abschleppen.",
      ),
      thema(
        "lok-sand",
        "Sand und Schleudern",
        "Drehen die Räder durch, schleudert die Lok. Auf nassen, vereisten und laubigen Schienen hilft Sand; sie streut ihn von selbst, solange der Kasten nicht leer ist.",
      ),
      thema(
        "lok-elektro",
        "Elektrische Loks",
        "Sie fahren nur unter Fahrdraht. Werden Motor oder Widerstand zu heiß, nimm das Gas ganz weg und halt an: Sie kühlen nur ohne Strom, und mit weniger Gas werden sie am Berg noch heißer. Fällt der Hauptschalter, stellst du die Lok neu an; ist die Sicherung durch, ersetzt du sie zuerst.",
        "Gib Gas Stufe um Stufe, dem Tempo höchstens eine Stufe voraus: halbes Gas erst, wenn der Zug halb so schnell fährt, wie sein Gang erlaubt. Reißt du den Hebel auf wie bei einer Dampflok, brennt die Sicherung sofort durch.",
      ),
      thema(
        "lok-verschleiss",
        "Ausbessern",
        "Jede Fahrt nutzt die Lok ab, schnelle Fahrten und Schleudern mehr. Eine müde Lok zieht schlechter. Ausgebessert wird im Bahnhof; im Depot ist es ein Viertel billiger.",
        "Rollt sie viel schneller, als sie darf, läuft ein Lager heiß oder eine Stange bricht. Halte an und warte, bis sie geflickt ist; danach geht es langsam zum nächsten Lokschuppen.",
      ),
      thema(
        "lok-kaufen",
        "Neue Loks",
        "Viele Loks musst du erst entdecken: Halte an dem Bahnhof, an dem sie zu Hause sind. Danach steht im Depot, was sie kostet. Manche verlangen eine Konzession; was dafür zu tun ist, steht bei der Lok.",
        "Mit „Als Ziel merken“ behältst du eine Lok im Auge. Wer dieselbe Lok lange fährt, holt mehr aus ihr heraus und darf sie umlackieren.",
      ),
    ],
  },
  {
    id: "gueter",
    titel: "Güter",
    absaetze: [],
    themen: [
      thema(
        "gueter-handel",
        "Kaufen und verkaufen",
        "Jede Ware ist dort teurer, wo sie fehlt. Mit jeder verkauften Ladung sinkt der Preis; nach und nach nimmt der Ort wieder mehr. Zu viel gekauft? Eine Stunde lang nimmt derselbe Bahnhof die Ware zum Kaufpreis zurück.",
      ),
      thema(
        "gueter-wagen",
        "Güterwagen",
        "Jede Ware braucht ihren Wagen: Kohle den offenen, Bier den Fasswagen, Vieh den Viehwagen. Passende leere Wagen hängt der Bahnhof beim Kauf aus deinem Depot an, wenn dort eines ist.",
        "Wagen mit Bremserhaus bremsen mit. Bergab braucht ein schwerer Zug einige davon.",
      ),
      thema(
        "gueter-frisch",
        "Was verdirbt",
        "Milch, Fisch oder Obst halten nur eine Weile, bei Hitze kürzer, bei Frost länger. Verdorbenes bringt nichts mehr.",
      ),
      thema(
        "gueter-werke",
        "Werke und Fabriken",
        "Manche Orte machen aus einer Ware eine andere. Bringst du einem Werk seinen Rohstoff, bekommst du auf sein Erzeugnis Nachlass.",
      ),
      thema(
        "gueter-auftraege",
        "Warenaufträge",
        "Jeden Tag vergeben die Werke Aufträge: eine feste Menge, ein Ziel, eine Frist und ein sicherer Preis mit Bonus. Die nächsten stehen im Eisenbahn-Boten, angenommen wird am Bahnhof, an dem die Ware liegt.",
      ),
    ],
  },
  {
    id: "personen",
    titel: "Reisende",
    absaetze: [
      "Reisende steigen ein, sobald der Zug am Bahnsteig steht, und zahlen am Ziel, je nach Weg, Klasse und Tempo.",
    ],
    themen: [
      thema(
        "personen-halteart",
        "Die Halteart",
        "Sie sagt, wen du mitnimmst. „Alle Halte“ füllt den Zug, dafür musst du überall halten. „Große Bahnhöfe“ geht schneller. „Durchfahrt“ nimmt nur mit, wer bis ans Ziel will. Wer an seinem Halt vorbeigefahren wird, will entschädigt werden.",
        "Niemand fährt bis zu einem Bahnhof, den du noch nicht kennst.",
      ),
      thema(
        "personen-klassen",
        "Klassen und Wagen",
        "In der dritten Klasse sitzen die meisten, in der ersten zahlt man am besten. Welche Klassen ein Wagen hat, steht im Depot.",
      ),
      thema(
        "personen-speisewagen",
        "Speisewagen",
        "Im Speisewagen essen und trinken die Reisenden unterwegs und zahlen das beim Aussteigen mit dem Fahrgeld. Er bedient die drei Wagen vor und die drei hinter sich. Häng ihn darum in die Mitte. Durch Wagen ohne Durchgang kommt niemand zu ihm.",
        "Frühstück gibt es bis halb zehn, Mittagessen ab halb zwölf, Kaffee am Nachmittag und Abendessen ab halb sieben. Am meisten bringen lange Fahrten mit vielen Reisenden der ersten und zweiten Klasse.",
      ),
    ],
  },
  {
    id: "personal",
    titel: "Personal",
    absaetze: [
      "Lohn fällt nur an, solange die Lok unter Dampf steht. Wer arbeitet, lernt dazu. Ein ruhender Vertrag kostet nichts, und die Erfahrung bleibt.",
    ],
    themen: [
      thema(
        "personal-heizer",
        "Heizer",
        "Er hält das Feuer: Die Lok macht in Fahrt mehr Dampf und ist schneller angeheizt.",
      ),
      thema(
        "personal-bremser",
        "Bremser",
        "Ab Stufe 1 liegen die Bremsen von Lok und Wagen mit ihm schneller an und greifen fester, je Stufe um 0,5\u00a0%.",
      ),
      thema("personal-zugfuehrer", "Zugführer", "Er kennt die Preise der Bahnhöfe, an denen ihr schon wart."),
      thema("personal-streckenkundiger", "Streckenkundiger", "Mit ihm siehst du weiter voraus."),
      thema("personal-schaffner", "Schaffner", "Er sorgt für mehr Einnahmen und kürzere Halte."),
      thema("personal-lokfuehrer", "Lokführer", "Er bedient Regler und Bremse nach deinem Handrad."),
      thema("personal-bautrupp", "Bautrupp", "Er baut Fahrleitungen. Dazu braucht er die Bauwagen im Zug."),
    ],
  },
  {
    id: "netz",
    titel: "Strecken, Depots und Wetter",
    absaetze: [],
    themen: [
      thema(
        "netz-schaeden",
        "Schäden und neue Strecken",
        "Unwetter, Lawinen und Felsstürze haben Strecken beschädigt. Im Bahnhof daneben gibst du die Reparatur in Auftrag. Große Baustellen brauchen Material, das du mit dem Zug bringst; den Schutt nimmst du wieder mit. Auch Tunnel und neue Linien lassen sich so bauen.",
      ),
      thema(
        "netz-depots",
        "Eigene Depots",
        "Im Depot wechselst du Loks und Wagen. Für ein neues bringst du den Depotwagen in eine große Stadt. Eine Lokstation ist kleiner und passt an jeden Bahnhof. Ohne Wagen reist du einmal in der Stunde sofort von Depot zu Depot.",
      ),
      thema(
        "netz-wetter",
        "Wetter",
        "Es gilt das Wetter des Tages, und es ist überall anders. Nässe und Eis machen die Schienen glatt, Gegenwind kostet Kraft, und bei Kälte friert das Personal. In den Bergen wehen im Winter Strecken zu. Dann hilft ein Schneepflug.",
      ),
    ],
  },
  {
    id: "buch",
    titel: "Zeitung und Fahrtenbuch",
    absaetze: [
      "Der Eisenbahn-Bote erscheint jeden Morgen um acht: mit Wetter, Markt, Warenaufträgen und dem, was gestern geschah.",
      "Fährst du an einem Wahrzeichen vorbei, kommt eine Ansichtskarte ins Fahrtenbuch. Die Kalenderblätter zeigen, was jeder Tag gebracht hat.",
    ],
  },
  {
    id: GEMEINSAME_WELT,
    titel: "Die gemeinsame Welt",
    absaetze: [
      "Mit einem Konto handelst du mit anderen Spielern an denselben Bahnhöfen, und dein Spielstand ist auch online sicher. Ohne Verbindung geht es auf dem Gerät weiter: Optionen › Spieldaten.",
    ],
  },
];

/** Die Titel vom Kapitel bis zum Thema; leer, wenn es keines mit dieser Kennung gibt. */
export function findeHilfeweg(id: string, themen: readonly Hilfethema[] = HILFE): string[] {
  // Goes depth first, finishing one chapter with all its topics before the next. For
  // "personen-speisewagen" the chapters from "anfang" to "gueter" each yield an empty list, then
  // "personen" finds the topic among its own and the walk ends there.
  for (const eintrag of themen) {
    // The entry itself is compared before its topics, so a chapter id gives a path of one title.
    // Only an exact match counts; the shared prefix "personen" does not lead to
    // "personen-speisewagen".
    if (eintrag.id === id) return [eintrag.titel];
    // The empty list is vital. Passing undefined would bring in the default value HILFE, and the
    // first topic without subtopics would start the search again from the top, over and over until
    // the stack overflows.
    const rest = findeHilfeweg(id, eintrag.themen ?? []);
    // A hit holds at least one title, so a length above zero means found. Each level puts its own
    // title in front on the way back: ["Speisewagen"] becomes ["Reisende", "Speisewagen"].
    if (rest.length > 0) return [eintrag.titel, ...rest];
  }
  // Reached for every branch without a hit, also at once for an entry without topics. At the top
  // level it means the id is unknown, which nenneHilfePfad turns into an error.
  return [];
}

/** Was alle Wörter der Suche nennt; ein Kapitel bleibt mit den Themen, die passen. */
export function sucheHilfe(suche: string, themen: readonly Hilfethema[] = HILFE): readonly Hilfethema[] {
  // Blanks at either end leave empty strings after the split, and filter drops them: "  ROTEN
  // Signal " becomes ["roten", "signal"]. If they stayed, the check for a blank search below would
  // never apply, since splitting always yields at least one piece.
  const woerter = suche.toLocaleLowerCase("de").split(/\s+/).filter(Boolean);
  // A blank search shows everything and returns the very list it was given, not a copy. Callers
  // may compare it with HILFE, but must not change it.
  if (woerter.length === 0) return themen;
  // Each entry contributes either nothing or exactly one entry, so flatMap filters and rebuilds in
  // one pass and the order stays.
  return themen.flatMap((eintrag) => {
    // Lowered with the same German rules as the search words, or capitals would prevent a match.
    // Ids and the texts of subtopics are not part of it, so words spread over a chapter and its
    // topic, or over two topics, do not add up to a hit.
    const text = [eintrag.titel, ...eintrag.absaetze].join(" ").toLocaleLowerCase("de");
    // Parts of words count, so "signal" also finds "Signale", and the order of the words does not
    // matter. An entry that matches by itself comes back whole, with topics that do not contain
    // the words: "geld" stands in the opening text of "anfang", so "anfang-speichern" comes along
    // too.
    if (woerter.every((wort) => text.includes(wort))) return [eintrag];
    // The search text is handed down as typed and split again on each level. It cannot be blank
    // here, so the early return above does not interfere. The empty list matters as in
    // findeHilfeweg: undefined would search all of HILFE again without end.
    const passende = sucheHilfe(suche, eintrag.themen ?? []);
    // Works on a copy, because emptying the paragraphs in place would damage HILFE for every later
    // search. They go since they did not contain all the words; id and title stay, so the reader
    // sees where the topics belong. "heizer" gives "personal" without its text on wages and with
    // the one topic "personal-heizer". A chapter with no fitting topic disappears, and
    // "Raumschiff" leaves an empty list.
    return passende.length > 0 ? [{ ...eintrag, absaetze: [], themen: passende }] : [];
  });
}
