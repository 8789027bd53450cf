// Wie ein Feld von Weitem aussieht: seine Farbe und sein Muster.

type Farben = Readonly<Record<string, string | undefined>>;

/**
 * Serves twice: as the colour of the stage "furche" and as the answer of feldFarbe when no table
 * has an entry.
 */
const FURCHE = "#7d5f3f";
/**
 * Looked up before the table of the crop, so these three stages look alike on any field and an
 * entry of the same name in FELDFARBEN would have no effect.
 */
const JEDE_FRUCHT: Farben = { furche: FURCHE, egge: "#8a6a48", stoppel: "#b49a62" };
/**
 * Spread first into a crop's row, so a colour written after it in that row would win.
 */
const GETREIDE: Farben = { keim: "#8b834d", saat: "#76753e", aufgang: "#798a42", hocken: "#b8a064" };

// biome-ignore format: Tabelle
const FELDFARBEN: Readonly<Record<string, Farben | undefined>> = {
  weizen: { ...GETREIDE, jung: "#6f9a40", gruen: "#7d9a58", reif: "#c9b25a" },
  roggen: { ...GETREIDE, jung: "#6a9058", gruen: "#7a9470", reif: "#b8a878" },
  hafer: { ...GETREIDE, jung: "#78a050", gruen: "#7a9a6a", reif: "#d0c08a" },
  kartoffel: { daemme: "#6b5038", triebe: "#67613a", bluete: "#5f8446", kraut: "#4f7a34", welk: "#8a8a3e", ernte: "#6e5a3c" },
  rueben: { keim: "#8b834d", rosette: "#626238", dach: "#3a6229", rodung: "#7a6a40" },
  klee: { winter: "#56663e", frisch: "#5f8f3a", dicht: "#56783a", bluete: "#76704c", heu: "#7a9a4a", kurz: "#6a8a44" },
  raps: { keim: "#8a8a52", rosette: "#626a48", trieb: "#5f7040", bluete: "#d8c838", schoten: "#8a9440" },
  gemuese: { bestand: "#62684a" },
  tabak: { bestand: "#5f8a3e" },
  hopfen: { stangen: "#8a6a48", gesteckt: "#7a5c3e", ranken: "#5f7a3e", wuchs: "#4a7e32", dolden: "#5a8a3a", ernte: "#8a8048" },
  spargel: { winter: "#a8906a", daemme: "#b09872", kraut: "#5f8a46", gelb: "#c8a83e" },
  gerste: { jung: "#7aa452", gruen: "#86a462", reif: "#d8c47e" },
  dinkel: { jung: "#6c9a42", gruen: "#7a9a56", reif: "#c4a85a" },
  mais: { keim: "#8b834d", jung: "#6e6a40", hoch: "#4a7a30", fahnen: "#4e7c32", reif: "#a8935a" },
  flachs: { keim: "#8b834d", jung: "#6a9450", bluete: "#8aa4c0", kapseln: "#9a9454", raufe: "#a89870" },
  zichorie: { keim: "#8b834d", rosette: "#5e6a3c", dach: "#46703a", rodung: "#7a6a40" },
  kraut: { setzlinge: "#7a6040", rosette: "#5e6e50", koepfe: "#5a7a6a", ernte: "#6e6a48" },
  luzerne: { winter: "#56663e", frisch: "#5a8a3a", dicht: "#4e7a36", bluete: "#5e6a50", heu: "#7a9a4a", kurz: "#6a8a44" },
  ackerbohne: { keim: "#8b834d", jung: "#6a6c40", bluete: "#4e7040", schoten: "#566a3e", reif: "#4e4430" },
  buchweizen: { keim: "#8b834d", jung: "#5e8240", bluete: "#d2c6bc", reif: "#7a4a38" },
  rebe: { winter: "#8a7454", austrieb: "#7f7a50", laub: "#5a7a3e", lese: "#5e783e", herbst: "#9a8a4a" },
  weide: { winter: "#5c6a40", frisch: "#5f8a3c", vieh: "#5a8238", spaet: "#687e44" },
};

/**
 * Gives a colour for any input. "kartoffel" with "egge" takes "#8a6a48" from JEDE_FRUCHT, "mais"
 * with "hoch" takes its own "#4a7a30", and "gerste" with "keim", which has no entry, gets FURCHE.
 */
export const feldFarbe = (frucht: string, stufe: string): string =>
  JEDE_FRUCHT[stufe] ?? FELDFARBEN[frucht]?.[stufe] ?? FURCHE;

/**
 * The test for the calendar expects these numbers as literals, so renumbering changes what
 * feldMusterCode promises.
 */
export const FELDMUSTER = { bestand: 0, reihen: 1, futter: 2, erde: 3, stoppeln: 4 } as const;

const REIHENFRUECHTE = ["kartoffel", "rueben", "kraut", "zichorie", "mais", "ackerbohne"];

/**
 * The stage is asked before the crop, and the order decides: "kartoffel" with "egge" is erde (3),
 * although potatoes are a row crop and would otherwise give reihen (1).
 */
export function feldMusterCode(frucht: string, stufe: string): number {
  if (["furche", "egge", "saat", "rodung"].includes(stufe)) return FELDMUSTER.erde;
  // "ernte" belongs here for potatoes, cabbage and hops alike, so a harvested potato field no
  // longer shows rows.
  if (["stoppel", "hocken", "ernte"].includes(stufe)) return FELDMUSTER.stoppeln;
  // The check for "daemme" is needed for asparagus, which is not among the row crops; its later
  // stages "kraut" and "gelb" fall through to bestand.
  if (stufe === "daemme" || REIHENFRUECHTE.includes(frucht)) return FELDMUSTER.reihen;
  // What remains is a plain stand, for instance ripe wheat or hops in any stage but "ernte".
  return stufe === "heu" || ["klee", "luzerne", "weide"].includes(frucht) ? FELDMUSTER.futter : FELDMUSTER.bestand;
}
