// Die Maße der Bäume, Häuser, Wahrzeichen und Dinge liegen fertig bei ("masse3d.json"); was dort fehlt, wird gezeichnet
// und gemessen.
import { formname } from "../../../bauten/katalog/bauarten.ts";
import type { Bildplatz } from "../../../welt/kachel/bildangabe.ts";
import { svgKasten } from "../../../zeichnen/svg/svgKasten.ts";
import { zeichneTagbild } from "../malstube/zeichnungen.ts";
import type { Kopf, Motiv } from "./bildplan.ts";

/** Der Kasten ohne Rand in Einheiten der Zeichnung, bei Häusern mit den Kaminköpfen. */
type Bildmass = [x: number, y: number, width: number, height: number, koepfe?: Kopf[]];
export type Massdatei = Record<string, Bildmass | undefined>;

/** Kürzer ist nur eine leere Gruppe. */
const KUERZESTE_ZEICHNUNG = 21;

export const baumMasseSchluessel = ({ art, v, stufe }: Bildplatz, schnee: boolean): string =>
  `b:${art}:${v}:${stufe}${schnee ? "|s" : ""}`;

export const hausMasseSchluessel = (name: string, form = 0): string => `haus:${formname(name, form)}`;

/** Leer, wo kein Maß beiliegt. */
export function massschluessel(motiv: Motiv, schnee: boolean): string {
  switch (motiv.art) {
    case "gehoelz":
      return baumMasseSchluessel(motiv.platz, schnee);
    case "haus":
      return hausMasseSchluessel(motiv.name, motiv.form);
    case "wahrzeichen":
      return `wz:${motiv.was}`;
    case "ding":
      // Jede Flagge ist so groß wie die des Reichs.
      return motiv.flagge ? `${motiv.name}|reich` : motiv.name;
    default:
      return "";
  }
}

let datei: Promise<Massdatei> | undefined;

export const ladeMassdatei = (): Promise<Massdatei> =>
  (datei ??= import("../../../../data/welt3d/masse3d.json?raw")
    .then((text) => JSON.parse(text.default))
    .catch(() => {
      datei = undefined;
      return {};
    }));

const runde = (zahl: number) => Math.round(zahl * 10) / 10 || 0;

/** `null`, wenn die Zeichnung leer oder verrechnet ist. */
export async function vermesseMotiv(motiv: Motiv, schnee: boolean): Promise<Bildmass | null> {
  const { markup, koepfe } = await zeichneTagbild(motiv, schnee);
  if (markup.length < KUERZESTE_ZEICHNUNG || markup.includes("NaN")) return null;
  const { x, y, width, height } = svgKasten(markup);
  const mass: Bildmass = [runde(x), runde(y), runde(width), runde(height)];
  if (koepfe?.length) mass.push(koepfe.map((kopf) => kopf.map(runde) as Kopf));
  return mass;
}
