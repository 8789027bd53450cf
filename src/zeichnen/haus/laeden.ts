// Fensterläden: wie breit ihre offenen Flügel sein können, und wie sie aussehen.
import { dunkler } from "../stift/farbe.ts";
import type { Zeichenstift } from "../stift/typen.ts";
import { senkrechte, waagrechte } from "../stift/weg.ts";
import type { Flaeche, Ladenfluegel, Teillage } from "./hausangaben.ts";
import { aufGleicherHoehe } from "./hindernisse.ts";

/** Zwischen der Scheibe und ihrem offenen Laden. */
export const LADENABSTAND = 0.08;

/** Zwei Fenster teilen sich den Pfeiler zwischen ihnen; was kaum breiter als eine Latte wäre, entfällt. */
export function ladenfluegelVon(
  eines: Flaeche,
  fenster: readonly Flaeche[],
  festes: readonly Flaeche[],
  { u, w }: Teillage,
): Ladenfluegel {
  const nebenan = (flaechen: readonly Flaeche[]) => flaechen.filter((flaeche) => aufGleicherHoehe(flaeche, eines));
  const fluegel = (abstandZu: (flaeche: Flaeche) => number, rand: number) => {
    const abstaende = [...nebenan(festes).map(abstandZu), ...nebenan(fenster).map((f) => abstandZu(f) / 2)];
    const platz = Math.min(rand, ...abstaende.filter((abstand) => abstand > -0.02)) - LADENABSTAND - 0.02;
    return platz < 0.2 ? 0 : Math.min((eines.u1 - eines.u0) / 2 + 0.03, platz);
  };
  return [fluegel(({ u1 }) => eines.u0 - u1, eines.u0 - u), fluegel(({ u0 }) => u0 - eines.u1, u + w - eines.u1)];
}

/** Ohne Kanten verschwände ein heller Flügel auf heller Wand. */
export function zeichneLaden(stift: Zeichenstift, x: number, y: number, w: number, h: number, farbe: string): string {
  if (!w) return "";
  const kanten = [...senkrechte([x + 0.03, x + w - 0.03], y, y + h), ...waagrechte([y + 0.03, y + h - 0.03], x, x + w)];
  const leisten = waagrechte([y + 0.2 * h, y + 0.8 * h], x, x + w);
  return stift.kasten(x, y, w, h, farbe, false) + stift.buendel([...kanten, ...leisten], dunkler(farbe, 0.3), 0.06);
}
