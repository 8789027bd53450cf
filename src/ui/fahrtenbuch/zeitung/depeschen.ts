// Was 1903 in der Welt geschah. Alles darin ist wahr.

interface Depesche {
  /** 1 ist Januar */
  monat: number;
  /**
   * Day of the month, from 1. No year is stored, since all entries belong to 1903.
   */
  tag: number;
  ort: string;
  /**
   * Depeschen also uses this text as the React key, so two entries must not share the same
   * wording.
   */
  text: string;
}

/**
 * Takes the day before the month, as a German date is written, whereas neuesteDepeschen takes the
 * month first. Both are plain numbers, so the compiler does not notice a swap.
 */
const d = (tag: number, monat: number, ort: string, text: string): Depesche => ({ tag, monat, ort, text });

/** In der Reihenfolge des Jahres. */
export const DEPESCHEN: readonly Depesche[] = [
  d(
    1,
    1,
    "Delhi",
    "Mit Elefanten und Kanonendonner ist König Edward zum Kaiser von Indien ausgerufen worden. Er blieb zu Hause.",
  ),
  d(6, 1, "Bern", "Ein junger Beamter des Patentamts, Albert Einstein, hat Fräulein Mileva Marić geheiratet."),
  d(
    18,
    1,
    "Cape Cod",
    "Präsident Roosevelt grüßt König Edward über den Ozean, ohne Draht. Herr Marconi hat die Funken geschickt.",
  ),
  d(11, 2, "Wien", "Bruckners neunte Symphonie ist zum ersten Mal erklungen, sechs Jahre nach seinem Tod."),
  d(
    14,
    3,
    "Washington",
    "Präsident Roosevelt stellt die kleine Pelikaninsel in Florida unter Schutz. Dort darf niemand mehr Vögel schießen.",
  ),
  d(
    12,
    4,
    "Roubaix",
    "Hippolyte Aucouturier gewinnt das Radrennen von Paris. Die Pflastersteine gewannen gegen die übrigen.",
  ),
  d(
    1,
    5,
    "Bern",
    "Die Jura-Simplon-Bahn gehört dem Bund. Die Schweizerischen Bundesbahnen fahren nun bis Genève und ins Wallis.",
  ),
  d(
    24,
    5,
    "Bordeaux",
    "Das Automobilrennen Paris–Madrid ist nach schweren Unfällen abgebrochen. Die Wagen mussten mit der Bahn heim.",
  ),
  d(31, 5, "Altona", "Der VfB Leipzig schlägt den DFC Prag 7:2 und ist der erste deutsche Fußballmeister."),
  d(16, 6, "Detroit", "Ein Herr Henry Ford hat mit elf Teilhabern eine Fabrik für Motorwagen gegründet."),
  d(27, 6, "Elberfeld", "Die Schwebebahn fährt jetzt die ganze Strecke bis Rittershausen, hoch über der Wupper."),
  d(28, 6, "München", "Oskar von Miller gründet ein Museum für Meisterwerke der Naturwissenschaft und Technik."),
  d(1, 7, "Thusis", "Die Albulabahn ist offen. In Kehren und Tunneln steigt sie über Bergün ins Engadin."),
  d(
    19,
    7,
    "Paris",
    "Maurice Garin, ein gelernter Kaminfeger, gewinnt die erste Tour de France: 2428 Kilometer in sechs Etappen.",
  ),
  d(4, 8, "Rom", "Die Kardinäle haben Giuseppe Sarto zum Papst gewählt. Er nennt sich Pius X."),
  d(14, 8, "London", "Motorwagen bekommen Nummernschilder und dürfen bald zwanzig Meilen in der Stunde fahren."),
  d(
    27,
    9,
    "Danville",
    "In Virginia ist ein verspäteter Postzug zu schnell in eine Kurve gefahren und von der Brücke gestürzt. Elf Männer sind tot.",
  ),
  d(
    6,
    10,
    "Zossen",
    "Ein elektrischer Triebwagen ist auf der Militärbahn schneller als 200 Kilometer in der Stunde gefahren.",
  ),
  d(28, 10, "Zossen", "Neuer Rekord auf der Militärbahn: 210 Kilometer in der Stunde, diesmal mit dem Wagen der AEG."),
  d(1, 11, "Charlottenburg", "Theodor Mommsen, der Geschichtsschreiber Roms, ist im Alter von 85 Jahren gestorben."),
  d(
    23,
    11,
    "New York",
    "Der Tenor Enrico Caruso sang zum ersten Mal an der Metropolitan Opera, den Herzog im „Rigoletto“.",
  ),
  d(
    10,
    12,
    "Stockholm",
    "Den Nobelpreis der Physik teilen sich Henri Becquerel und das Ehepaar Pierre und Marie Curie für ihre Strahlen.",
  ),
  d(
    17,
    12,
    "Kitty Hawk",
    "Die Brüder Wright sollen mit einer Maschine mit Motor geflogen sein, beim vierten Versuch 59 Sekunden lang.",
  ),
  d(21, 12, "Paris", "Der erste Prix Goncourt geht an John-Antoine Nau für seinen Roman „Force ennemie“."),
];

/**
 * Turns a date into a number that sorts like the calendar: 11 February becomes 211 and 14 March
 * 314. That works because no day reaches 100.
 */
const folge = ({ monat, tag }: Pick<Depesche, "monat" | "tag">) => monat * 100 + tag;

/** Die jüngsten Nachrichten des Jahres bis zu diesem Tag, die neueste zuerst. */
export function neuesteDepeschen(monat: number, tag: number, anzahl = 2): Depesche[] {
  // The month counts from 1 here, as in the entries; a caller whose months start at 0 has to add
  // one first.
  const heute = folge({ monat, tag });
  // The filter keeps the order of the list, so the last entries are the latest only while
  // DEPESCHEN stays sorted by date. For 12 March the limit is 312: 101, 106, 118 and 211 remain,
  // the last two are taken, and reversed they give Vienna (211) before Cape Cod (118). From 1 to 5
  // January only Delhi qualifies, so fewer than `anzahl` may come back, but the entry for 1
  // January keeps the result from being empty. `anzahl` must be at least 1, because slice(-0)
  // returns the whole list.
  return DEPESCHEN.filter((depesche) => folge(depesche) <= heute)
    .slice(-anzahl)
    .reverse();
}
