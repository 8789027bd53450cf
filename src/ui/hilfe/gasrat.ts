// Wie viel Gas Schiene und Steigung verlangen und vertragen, und was der Zettel sagt, wenn der Hebel anders liegt.
import { griffigesGas } from "../../lauf/antrieb/anzug.ts";
import type { Fahrtlage } from "./fahrtlage.ts";
import { FAEHRT_KMH } from "./heranfahrt.ts";
import { fahrrat, type Rat } from "./rat.ts";

/** Langsamer fährt niemand mit Absicht, solange der Halt noch weit ist. */
export const SCHLEICHT_KMH = 12;
export const BERG_GAS = 50;
/** Erst dann ist ein Zug, der eben anzieht, in Fahrt: Bei jedem Ruck stünde sonst ein anderer Zettel da. */
const ANGEZOGEN_KMH = 2;
/** So weit muss der Hebel daneben liegen, dass sich ein Wort lohnt. */
const merklichMehrGas = (prozent: number) => prozent + Math.min(prozent / 2, 10);

export const istGlatt = (lage: Fahrtlage) => griffigesGas(lage) < BERG_GAS;

/** Trägt die Schiene weniger, als der Spieler nach `sonst` gäbe, sagt der Zettel gleich, wie weit der Hebel darf. */
export const nenneGas = (lage: Fahrtlage, sonst: string, gaebeProzent: number) =>
  griffigesGas(lage) < gaebeProzent ? `schieb das Gas auf ${griffigesGas(lage)} %` : sonst;

/** Womit es weitergeht, wenn die Lok den Zug nicht von der Stelle bringt. */
export const nenneAusweg = ({ festgefahren }: Fahrtlage) =>
  festgefahren
    ? "Wer dann hilft, steht oben in der Liste."
    : "Nimm im Bahnhof weniger mit, oder lass ihn auf der Karte abschleppen.";

/** Der Hebel liegt offen, und doch kommt der Zug nicht voran: zu viel Gas für die Schiene oder zu wenig für den Berg. */
export function rateGas(lage: Fahrtlage, bisher: Rat | null, titel = "Mehr Gas"): Rat | undefined {
  const { gasProzent, bremseProzent, kmh, schlupf, griffigProzent, noetigProzent, zuGlatt } = lage;
  if (gasProzent === 0 || bremseProzent > 0) return undefined;
  if (zuGlatt && kmh < FAEHRT_KMH) {
    const text = `Hier zieht ihn die Lok erst wieder bei trockenem Wetter. ${nenneAusweg(lage)}`;
    return fahrrat("zuGlatt", "menue", "Zu schwer für die glatte Schiene", text);
  }
  const griffig = griffigesGas(lage);
  // Wer es schon liest, liest es weiter, bis das Gas stimmt: Die Räder fassen dabei immer wieder kurz.
  const drehtDurch = schlupf || kmh < SCHLEICHT_KMH || bisher?.regel === "schlupf";
  if (drehtDurch && gasProzent >= merklichMehrGas(Math.max(griffig, griffigProzent))) {
    const text = `Die Schiene ist glatt. Zieh das Gas auf ${griffig} % zurück, dann greifen sie.`;
    return fahrrat("schlupf", "gas", "Die Räder drehen durch", text);
  }
  if (gasProzent >= noetigProzent) return undefined;
  // Auf Eis zählt jedes Prozent: Sonst schliche er den ganzen Berg hinauf.
  const aufEis = kmh >= FAEHRT_KMH && istGlatt(lage);
  if (griffig >= (aufEis ? gasProzent + 1 : merklichMehrGas(gasProzent))) {
    return fahrrat("mehrGas", "gas", titel, `So wird der Zug kaum schneller. Gib mehr Gas, bis ${griffig} %.`);
  }
  if (kmh >= (bisher?.regel === "anziehen" ? ANGEZOGEN_KMH : FAEHRT_KMH)) return undefined;
  // Gestreckte Kupplungen halten alle Wagen zugleich fest. Sackt er etwas zurück, zieht die Lok einen nach dem anderen an.
  const text = `Steht er gleich noch, nimm das Gas kurz weg und gib wieder ${griffig} %. Hilft es nicht, ist er zu schwer: ${nenneAusweg(lage)}`;
  return fahrrat("anziehen", "gas", "Der Zug zieht an", text);
}
