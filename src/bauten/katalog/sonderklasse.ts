// Burgen, Türme, Schächte und Friedhöfe stehen nicht Wand an Wand: von jeder Klasse höchstens eines je Zelle.
import { DENKMALTURM } from "./namen.ts";

interface Abstandsklasse {
  klasse: string;
  abstandM: number;
  zelleM: number;
}

/**
 * A building with a role outside this list gets no class, whatever its name contains.
 */
const SONDERROLLEN: readonly string[] = ["nebenbau", "lager", "fabrik", "grossbau"];

/**
 * Matched as lower-case fragments anywhere in the name. A word in SONDERKLASSEN only takes effect
 * if the name also contains one of these: "wasserturm" and "malakowturm" get through by way of
 * "turm".
 */
const SONDERNAMEN_MUSTER: readonly string[] = [
  "turm",
  "burg",
  "ruine",
  "schloss",
  "gasometer",
  "foerdergeruest",
  "schacht",
  "hochofen",
  "kokerei",
  "windmuehle",
  "hollaender",
  "friedhof",
  "mausoleum",
  "musikpavillon",
  "pulvermagazin",
  "proviantamt",
  "schlachthof",
  "strassenbahndepot",
];

/** Die erste passende gilt. */
const SONDERKLASSEN: readonly (Abstandsklasse & { woerter: readonly string[] })[] = [
  { klasse: "burg", woerter: ["burg", "ruine", "schloss"], abstandM: 3000, zelleM: 4000 },
  { klasse: "aussichtsturm", woerter: [DENKMALTURM, "aussichtsturm"], abstandM: 15000, zelleM: 20000 },
  { klasse: "wasserturm", woerter: ["wasserturm"], abstandM: 2000, zelleM: 3000 },
  { klasse: "gasometer", woerter: ["gasometer"], abstandM: 2000, zelleM: 3000 },
  { klasse: "schacht", woerter: ["foerdergeruest", "malakowturm", "schacht"], abstandM: 1000, zelleM: 1500 },
  { klasse: "friedhof", woerter: ["friedhof", "mausoleum"], abstandM: 2000, zelleM: 3000 },
];

/**
 * Holds null as well, so names without a class are not worked out again. That is why sonderKlasse
 * asks has() instead of testing the value from get().
 */
const bestimmt = new Map<string, Abstandsklasse | null>();

function bestimmeKlasse(name: string, rolle: string): Abstandsklasse | null {
  const imNamen = (wort: string) => name.includes(wort);
  if (!SONDERROLLEN.includes(rolle) || !SONDERNAMEN_MUSTER.some(imNamen)) return null;
  // Order decides when several words match: a name containing both "schloss" and "wasserturm"
  // becomes "burg" with 3000 and 4000.
  const benannt = SONDERKLASSEN.find(({ woerter }) => woerter.some(imNamen));
  if (benannt) return { klasse: benannt.klasse, abstandM: benannt.abstandM, zelleM: benannt.zelleM };
  // Without a shared class the name is its own class, so "hochofen" as "fabrik" gets 1000 and
  // 1500.
  return rolle === "fabrik" || rolle === "lager"
    ? { klasse: name, abstandM: 1000, zelleM: 1500 }
    : { klasse: name, abstandM: 2000, zelleM: 3000 };
}

/** Die erste Antwort für einen Namen bleibt. */
export function sonderKlasse({ name, rolle }: { name: string; rolle: string }): Abstandsklasse | null {
  // The key is the name alone, so a later call with another role still gets the first result.
  if (!bestimmt.has(name)) bestimmt.set(name, bestimmeKlasse(name, rolle));
  return bestimmt.get(name)!;
}
