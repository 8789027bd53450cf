// Kleine Geschichten vom Bahnsteig; „{ort}“ wird eine Stadt in der Nähe des Zuges.
interface Geschichte {
  titel: string;
  /**
   * Holds the placeholder {ort} at most once, because waehleVermischtes replaces just the first
   * one it finds. The sentence around it must take a dative, so that the fallback "der Stadt" fits
   * too.
   */
  text: string;
}

/**
 * Length of a UTC day, which has no clock changes, so whole dates divide by it without a
 * remainder.
 */
const TAG_MS = 86_400_000;

const g = (titel: string, text: string): Geschichte => ({ titel, text });

/**
 * The position in the list decides the day of printing. Inserting or removing a story shifts the
 * choice for nearly all dates.
 */
export const VERMISCHTES: readonly Geschichte[] = [
  g(
    "Wolle brennt, Zug fährt weiter",
    "Bei {ort} geriet ein Ballen in Funkenflug. Der Bremser warf ihn vom Wagen, der Zug kam drei Minuten zu spät. Der Ballen nicht mehr.",
  ),
  g(
    "Kuh auf Gleis zwei",
    "In {ort} wartete gestern eine Kuh am Bahnsteig. Man verkaufte ihr keine Fahrkarte, ließ sie aber stehen, bis der Bauer kam.",
  ),
  g(
    "Der Hut ist wieder da",
    "Ein Reisender verlor im Frühjahr bei {ort} seinen Hut aus dem Fenster. Jetzt brachte ihn ein Streckenwärter zurück. Eine Amsel hatte darin gebrütet.",
  ),
  g(
    "Uhr geht vor",
    "Die Bahnhofsuhr von {ort} ging zwei Minuten vor. Nun geht sie richtig, und die halbe Stadt verpasst den Frühzug.",
  ),
  g(
    "Trommler im Abteil",
    "Die Blechmusik von {ort} übte auf der Heimfahrt. Der Schaffner zählte danach neun Reisende weniger, als eingestiegen waren.",
  ),
  g(
    "Lokführer grüßt Großmutter",
    "Seit vierzig Jahren winkt Frau Amrein bei {ort} jedem Zug. Gestern pfiff ihr einer zum Geburtstag ein ganzes Lied. Es waren zwei Töne.",
  ),
  g(
    "Käse reist allein",
    "Ein Rad Käse rollte in {ort} vom Wagen, über den Platz und in den Keller der „Krone“. Der Wirt sagt, es sei von selbst gekommen.",
  ),
  g(
    "Neues aus dem Wartesaal",
    "Der Ofen im Wartesaal von {ort} heizt wieder. Gefunden wurden darin zwei Zeitungen, ein Handschuh und die Dienstvorschrift.",
  ),
  g(
    "Hund kennt Fahrplan",
    "Der Hund des Weichenwärters von {ort} bellt eine Minute vor jedem Zug. Kommt keiner, ist der Zug zu spät, nicht der Hund.",
  ),
  g(
    "Streit um das Fenster",
    "Zwischen {ort} und dem nächsten Halt machte ein Herr das Fenster auf und eine Dame es zu, siebzehnmal. Der Tunnel entschied für die Dame.",
  ),
  g(
    "Die längste Pfeife",
    "Ein Heizer aus {ort} hat sich eine Tabakspfeife aus einem alten Siederohr gebaut. Sie zieht gut, sagt er, besonders bergab.",
  ),
  g(
    "Brautpaar im Güterwagen",
    "Weil der Personenzug voll war, fuhr ein Brautpaar aus {ort} zwischen Mehlsäcken in die Flitterwochen. Beide kamen in Weiß an.",
  ),
  g(
    "Hühner legen Verspätung",
    "In {ort} gingen beim Verladen sechs Hühner durch. Man fing fünf. Das sechste fuhr auf dem Puffer mit und kam pünktlich an.",
  ),
  g(
    "Lehrer misst Zug",
    "Ein Schulmeister aus {ort} zählt Schienenstöße und errechnet daraus das Tempo. Der Lokführer bittet ihn, das für sich zu behalten.",
  ),
  g(
    "Regen im Speisewagen",
    "Bei {ort} tropfte es durchs Dach in die Suppe. Der Kellner brachte einen Schirm und schrieb ihn nicht auf die Rechnung.",
  ),
  g(
    "Kohle gefunden",
    "Kinder aus {ort} brachten dem Bahnhof einen Eimer Kohlen zurück, die vom Tender gefallen waren. Zum Dank durften sie einmal pfeifen. Zweimal.",
  ),
  g(
    "Der falsche Koffer",
    "Ein Zahnarzt stieg in {ort} mit dem Koffer eines Zauberers aus. Die Patienten warten noch auf ihn, das Kaninchen auch.",
  ),
  g(
    "Bürgermeister fährt dritte Klasse",
    "Der Bürgermeister von {ort} wurde in der dritten Klasse gesehen. Auf Nachfrage erklärte er, die zweite sei ihm zu teuer und die vierte besetzt gewesen.",
  ),
  g(
    "Neuer Rekord im Sandfassen",
    "In {ort} füllte ein Lehrling den Sandkasten in elf Sekunden. Danach füllte er zwei Stunden lang den Bahnsteig wieder in den Eimer.",
  ),
  g(
    "Stille Post",
    "Aus {ort} wurde telegrafiert: „Zug fährt ab.“ Angekommen ist: „Zug fährt Rad.“ Man schickte vorsichtshalber einen Schlosser.",
  ),
  g(
    "Schneemann auf Posten",
    "Die Rangierer von {ort} bauen jeden Winter dem Vorstand einen Doppelgänger aus Schnee. In manchen Sommern vermisst man ihn.",
  ),
];

/** Zwei am Tag, der Reihe nach: Bis sich eine wiederholt, sind alle anderen erschienen. */
export function waehleVermischtes(ausgabe: string, orte: readonly string[], anzahl = 2): Geschichte[] {
  // A plain date such as 2026-02-01 is parsed as midnight UTC, so the quotient is a whole number
  // of days, here 20485. Times two this gives 40970, the running number of the first story that
  // day. A time of day in ausgabe would leave a fraction, and a fraction finds no story in the
  // list.
  const erste = (Date.parse(ausgabe) / TAG_MS) * anzahl;
  // The start moves on by anzahl a day and anzahl stories are taken, so one day joins the next
  // without a gap or an overlap. That holds as long as anzahl stays the same from day to day.
  return Array.from({ length: anzahl }, (_, i) => {
    // The remainder wraps round at the end of the list. With 21 stories, 40970 gives 20 and 40971
    // gives 0: the last story and the first share a page, and the next day goes on with 1 and 2.
    const { titel, text } = VERMISCHTES[(erste + i) % VERMISCHTES.length];
    // Places are handed out in turn, and a single place serves both stories. With an empty list
    // the index is NaN, the lookup gives undefined, and "der Stadt" steps in.
    return { titel, text: text.replace("{ort}", orte[i % orte.length] ?? "der Stadt") };
  });
}
