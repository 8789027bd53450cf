// Woraus ein Feld der Farbtafel besteht, sagt der Anfang seines Namens.

export const STOFFART = {
  schlicht: 0,
  lack: 1,
  stahl: 2,
  messing: 3,
  holz: 4,
  eisen: 5,
  tafel: 6,
  polster: 7,
  innenwand: 8,
  innenboden: 9,
} as const;

/**
 * One of the numbers 0 to 9 from STOFFART, so a plain number outside that range does not
 * type-check in the tables below.
 */
type Stoffart = (typeof STOFFART)[keyof typeof STOFFART];

/**
 * Length of the array that stoffArten returns, so usable colour fields run from 0 to 63.
 */
export const FELDER = 64;

const { schlicht, lack, stahl, messing, holz, eisen, tafel, polster, innenwand, innenboden } = STOFFART;

/**
 * Joins the words into one pattern anchored at the start: "stahl band$" becomes ^(?:stahl|band$).
 * A word is thus a prefix, unless it ends in $, which demands the whole name. The words enter the
 * pattern unescaped.
 */
const beginnt = (namen: string) => new RegExp(`^(?:${namen.trim().split(/\s+/).join("|")})`);

/** Die erste passende Zeile gilt. */
const STOFFART_NAMEN: readonly (readonly [RegExp, Stoffart])[] = [
  [/^polster\d/, polster],
  [
    beginnt(`innen kasten_innen kohle brocken gummi scheibe lampenglas glas namensfeld skala linie fuge schrift polster
      bank vorhang tischtuch milch balg seil kette rad_fern fenster_fern loch$`),
    schlicht,
  ],
  [beginnt("messing kupfer bronze gold"), messing],
  [beginnt("stahl reif schneide zahnrad leitung feder metall griff fassreif schlotring band$"), stahl],
  [beginnt("schwarz schlot rauch unterbau lager motor kammer ofen dach eisen"), eisen],
  [beginnt("feld tuer tafel"), tafel],
  [
    beginnt(
      "holz bohle boden eiche tenderholz tenderleiste fass klotz sattel brett werkbank leiste hell kiste kasten$",
    ),
    holz,
  ],
  [
    beginnt(`lok kessel dom haus dunkel band rad speiche rahmen zylinder schildgrund gegengewicht kufe laterne blech
      fensterrahmen porzellan mastrohr lochring unten oben zier felge rot`),
    lack,
  ],
];

/** Ausnahmen nach dem Namen der Modelldatei; eine spätere Zeile geht vor. */
const STOFFART_MODELLE: readonly (readonly [RegExp, Readonly<Record<string, Stoffart>>])[] = [
  [beginnt("bme1b"), { reif: lack, band: lack, dach: lack, zylinder: stahl }],
  [beginnt("badviia"), { dach: lack }],
  [beginnt("g71 prs3 prs4 scbed22 t9e t3"), { reif: lack }],
  [beginnt("patentee"), { reif: lack, lager: lack }],
  [beginnt("koechlin limmat"), { lok: holz, kessel: holz }],
  [beginnt("rocket"), { schlot: lack }],
  [beginnt("btbde22"), { holzstange: tafel }],
  [beginnt("gedeckt vieh depot"), { holz: tafel, innen: tafel }],
  [
    beginnt("ice1"),
    {
      ...{ lack, streifen: lack, weiss: lack, buegel: lack, luftfeder: schlicht, schwelle: schlicht, gitter: eisen },
      ...{ chrom: stahl, scheibe_brems: stahl, schiene: stahl, draht: stahl, reflektor: stahl },
      ...{ innen_sitz1: polster, innen_sitz2: polster, innen_boden: innenboden, innen_metall: stahl, innen_holz: holz },
      ...{ innen_wand: innenwand, innen_decke: innenwand, innen_tisch: innenwand, innen_pult: innenwand },
    },
  ],
];

/**
 * The result is indexed by colour field, not by name. Fields that no name points to keep the
 * initial 0, which is schlicht.
 */
export function stoffArten(farbfelder: Readonly<Record<string, number>> = {}, modell = ""): Float32Array {
  // Only the file name counts, not its folder. Without a slash lastIndexOf gives -1, and slicing
  // from 0 keeps the whole string.
  const datei = modell.slice(modell.lastIndexOf("/") + 1);
  // Unlike the prefix table, these keys must equal the whole field name: an exception for reif
  // leaves reifen alone.
  const ausnahmen = new Map(
    STOFFART_MODELLE.flatMap(([name, arten]) => (name.test(datei) ? Object.entries(arten) : [])),
  );
  const arten = new Float32Array(FELDER);
  for (const [name, feld] of Object.entries(farbfelder)) {
    // Written as a negation so that NaN is dropped as well.
    if (!(feld >= 0 && feld < FELDER)) continue;
    // The model's exception comes first, then the prefix table, then schlicht. It has to be ??
    // because schlicht is 0, and || would skip an exception that asks for it.
    arten[feld] = ausnahmen.get(name) ?? STOFFART_NAMEN.find(([anfang]) => anfang.test(name))?.[1] ?? schlicht;
  }
  return arten;
}
