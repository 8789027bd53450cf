// Wie ein Neuling an eine Stelle heranfährt, an der er halten soll: bremsen, rollen, und fehlt ein Stück, noch einmal
// wenig Gas. Ein Griff gilt, bis die Lage sich deutlich geändert hat; sonst widerspräche sich der Zettel alle paar Sekunden.

export type Griff = "bremsen" | "rollen" | "anfahren";

export interface Hebelstand {
  gasProzent: number;
  bremseProzent: number;
}

export const FAEHRT_KMH = 1;
const LIEST_S = 15;
/** Wer schon beim Heranfahren ist, hat die Hand am Hebel. */
const GREIFT_S = 6;
/** Erst mit so viel Weg in Reserve hört er wieder auf zu bremsen. */
const BREMST_ANTEIL = 0.6;
const KRIECHT_KMH = 4;
const ROLLT_KMH = 10;

/** Weg in Metern, bis ein sanft gebremster Zug von `kmh` auf `bisKmh` kommt; vorher liest der Spieler noch. */
export function rechneHalteweg(kmh: number, verzoegerungMs2: number, bisKmh = 0, liestS = LIEST_S): number {
  const ms = kmh / 3.6;
  return Math.max(0, ms ** 2 - (bisKmh / 3.6) ** 2) / (2 * verzoegerungMs2) + liestS * ms;
}

/** Bis zur besten Stelle sind es `restM`; bis `spielM` davor steht der Zug auch schon gut. */
export function waehleGriff(
  restM: number,
  spielM: number,
  kmh: number,
  verzoegerungMs2: number,
  bisher?: Griff,
): Griff {
  const steht = kmh < FAEHRT_KMH;
  const bremste = bisher === "bremsen";
  const schleicht = kmh < (bisher === "anfahren" ? ROLLT_KMH : KRIECHT_KMH);
  // Wer bremst, rollt noch gut hinein; wer eben noch Gas geben sollte, soll es erst ein Stück tun.
  const rolltM = bremste ? rechneHalteweg(kmh, verzoegerungMs2, 0, 0) : 0;
  if (restM - rolltM <= (bremste || steht ? spielM : spielM / 2) && (bremste || schleicht)) return "bremsen";
  const wegM = rechneHalteweg(kmh, verzoegerungMs2, 0, bisher && !bremste ? GREIFT_S : LIEST_S);
  if (!steht && wegM >= restM * (bremste ? BREMST_ANTEIL : 1)) return "bremsen";
  return schleicht ? "anfahren" : "rollen";
}

/** Nennt nur, was der Spieler nicht schon tut. */
export function nenneBremsen({ gasProzent, bremseProzent }: Hebelstand, eilt: boolean): string {
  if (gasProzent > 0) return "Nimm das Gas weg und brems";
  if (bremseProzent === 0) return "Brems";
  return eilt && bremseProzent < 100 ? "Brems stärker" : "Brems weiter";
}

export function nenneGriff(griff: Griff, hebel: Hebelstand, eilt: boolean): string {
  if (griff === "bremsen") return `${nenneBremsen(hebel, eilt)}.`;
  const weiter = griff === "anfahren" && hebel.gasProzent === 0 ? "gib ganz wenig Gas" : "fahr langsam heran";
  return hebel.bremseProzent > 0 ? `Lös die Bremse und ${weiter}.` : `${weiter[0].toUpperCase()}${weiter.slice(1)}.`;
}
