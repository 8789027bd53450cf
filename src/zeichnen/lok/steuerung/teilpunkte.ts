// Welche Bolzen ein bewegtes Teil des Bildes verbindet: zwei Namen sind eine Stange, einer ist ein Gleitstück.

type Teiltafel = Readonly<Record<string, readonly string[]>>;

/**
 * The names on the right must match the keys the steering functions return. A modifier such as
 * "--vor" or "--walschaerts" gives the same kind of part other bolts.
 */
const ERSTES_TRIEBWERK: Teiltafel = {
  treibstange: ["kreuzkopf", "kurbelzapfen"],
  kolbenstange: ["stopfbuchse", "kreuzkopf"],
  exzenterstange: ["exzenter", "hebelEnde"],
  "exzenterstange--vor": ["exzenterVor", "kulisseOben"],
  "exzenterstange--rueck": ["exzenterRueck", "kulisseUnten"],
  steuerhebel: ["hebelDreh", "hebelEnde"],
  schwinge: ["kulisseOben", "kulisseUnten"],
  schieberschubstange: ["stein", "schieber"],
  schieberstange: ["schieberBuchse", "schieber"],
  gegenkurbel: ["kurbelzapfen", "gegenkurbel"],
  schwingenstange: ["gegenkurbel", "kulisseUnten"],
  kulissenstein: ["stein"],
  "schieberschubstange--walschaerts": ["stein", "voreil"],
  voreilhebel: ["schieber", "hebelUnten"],
  lenker: ["hebelUnten", "kreuzkopfArm"],
  hubstange: ["hubarm", "hubpunkt"],
  haengeeisen: ["haenger", "kulisseMitte"],
  kreuzkopf: ["kreuzkopf"],
  kurbelzapfen: ["kurbelzapfen"],
  exzenter: ["exzenter"],
  "exzenter--vor": ["exzenterVor"],
  "exzenter--rueck": ["exzenterRueck"],
};

/**
 * Derives the second set by suffix, so "lenker--2" joins hebelUnten2 and kreuzkopfArm2; a new part
 * belongs in the first table only.
 */
export const TEIL_PUNKTE: Teiltafel = {
  ...ERSTES_TRIEBWERK,
  ...Object.fromEntries(
    Object.entries(ERSTES_TRIEBWERK).map(([klasse, namen]) => [`${klasse}--2`, namen.map((name) => `${name}2`)]),
  ),
};

/** Die letzte bekannte Klasse entscheidet. */
export function teilPunkte(klassen?: string | readonly string[] | null): readonly string[] | null {
  const liste = typeof klassen === "string" ? klassen.split(/\s+/) : (klassen ?? []);
  // The own-property check keeps inherited names such as "constructor" from matching. Unknown
  // classes are skipped, and without a match the result is null.
  const klasse = liste.findLast((name) => Object.hasOwn(TEIL_PUNKTE, name));
  return klasse ? TEIL_PUNKTE[klasse] : null;
}

export const KLASSENATTRIBUT = /class="([^"]*)"/g;

/** Weist die Teile eines Bildes dem zweiten Triebwerk zu. */
export function ergaenzeZweitKlassen(bild: string): string {
  return bild.replace(KLASSENATTRIBUT, (_, klassen: string) => {
    // Dropping empty strings keeps an empty attribute from gaining a bare "--2" class.
    const namen = klassen.split(/\s+/).filter(Boolean);
    // The suffixed names go last because teilPunkte takes the last known class: "exzenter
    // exzenter--vor" then resolves to exzenterVor2, while the plain classes stay for styling.
    return `class="${[...namen, ...namen.map((name) => `${name}--2`)].join(" ")}"`;
  });
}
