// Wie das Modell einer Ware heißt. Der Anfang des Namens sagt, auf welchem Wagen sie fährt.
import { gebindeVon } from "../../../zug/waren/waren.ts";
import { LADUNG } from "../../../zug/waren/warentabelle.ts";

const KESSEL = "kessel_petroleum";
/**
 * These names replace the derived ones where a good has both.
 */
const EIGENE_NAMEN: Readonly<Record<string, string>> = {
  Kirsch: "kirsch",
  Milch: "kanne",
  Schwefelsäure: "ballon",
  Wild: "tor_wild",
  Hering: "kiste_hering",
  Schnittblumen: "kiste_schnittblumen",
  Fahrräder: "kiste_fahrraeder",
  Möbel: "kiste_moebel",
  "Leerwagen:kessel": KESSEL,
  Mast: "rungen_mast",
  Drahttrommel: "rungen_drahttrommel",
};
const FAMILIEN: Readonly<Record<string, string>> = { offen: "schuett", flach: "rungen", vieh: "vieh", fass: "fass" };
/**
 * Lower case letters suffice, because `modellname` lowers the text before replacing.
 */
const UMSCHRIFT: Readonly<Record<string, string>> = { ä: "ae", ö: "oe", ü: "ue", ß: "ss", " ": "_" };

/**
 * Expects a good from `LADUNG`. On a `flach` wagon, Röhren would become `rungen_roehren`.
 */
function modellname(gut: string): string {
  const gebinde = gebindeVon(gut)!;
  if (gebinde.wagen === "kessel") return KESSEL;
  // Wagon kinds without a family of their own split by packing: `kiste` for goods that are not
  // loose and come in crates, `tor` for the rest.
  const familie = FAMILIEN[gebinde.wagen] ?? (!gebinde.lose && gebinde.stueck === "Kiste" ? "kiste" : "tor");
  return `${familie}_${gut.toLowerCase().replace(/[äöüß ]/g, (zeichen) => UMSCHRIFT[zeichen])}`;
}

/**
 * The order matters: in a Map the later entry wins, so the special names must follow the derived
 * ones.
 */
export const LADUNGSMODELLE: ReadonlyMap<string, string> = new Map([
  ...Object.keys(LADUNG).map((gut) => [gut, modellname(gut)] as const),
  ...Object.entries(EIGENE_NAMEN),
]);

/** Tausende Steine zeichnet niemand einzeln: Sie kommen als ganze Säulen, ganze Lagen und ein Rest. */
export const BLOCKMODELLE: ReadonlyMap<string, string> = new Map([
  ["Ziegel", "block_ziegel"],
  ["Pflastersteine", "block_pflastersteine"],
]);
export const BLOCKTEILE = ["saeule", "lage", "stein"] as const;

const STUECKMODELL_AUSNAHMEN: ReadonlyMap<string, string> = new Map([["Kirsch", "kirsch"]]);

/**
 * Hering gives `kiste_hering_stueck`, whereas Kirsch uses its load model as the piece as well. Any
 * other good must be in `LADUNGSMODELLE`, as its name is built from the entry there.
 */
export const stueckmodell = (gut: string): string =>
  STUECKMODELL_AUSNAHMEN.get(gut) ?? `${LADUNGSMODELLE.get(gut)}_stueck`;

/** Ihre Stücke dürfen auf jeder Seite liegen. */
export const KIPPGUETER: ReadonlySet<string> = new Set(
  (
    "Schiefer Eisen Kupfer Zinn Asphalt Blei Stroh Tonrohre Zink Holz Stahl Aluminium Bleche Fassdauben Gusswaren " +
    "Röhren Schienen Schnittholz Schwellen Träger"
  ).split(" "),
);
