// Ein Bild malen: die Zeichnung messen, rastern und aus ihrer Nachtfassung das Licht herauslösen.
import type { Bildart } from "../../../welt/kachel/bildangabe";
import type { Kasten } from "../svg/abbildung";
import { type Bildpunkte, bildmass, KLEINSTE_KANTE, type Rasterer } from "../svg/bildpunkte";
import { mitRand, svgKasten } from "../svg/svgKasten";
import { halbiere, nachtMaske, streueFenster } from "./nachtbild";

/** Platz für Schneehauben und Überhänge, in m */
export const HAUS_RAND = { oben: 0.5, seite: 0.3 } as const;
export const HALLEN_FENSTER_M = 2.8;

export interface Zeichnung {
  tag: string;
  nacht: string | null;
}

export interface Malauftrag {
  art: Bildart;
  jeM: number;
  /** gewünschte Höhe in Punkten */
  px: number;
  /** höchstens so viele Punkte je Meter */
  dichte: number;
  /** längste Kante */
  grenze: number;
  hallen: boolean;
}

export interface Gemaltes {
  tag: Bildpunkte;
  nacht: Bildpunkte | null;
  /** Der Alphakanal der Nacht trägt die Lose der Fenster. */
  mitLosen: boolean;
  kasten: Kasten;
  gekappt: boolean;
}

export const bildkasten = (kasten: Kasten, art: Bildart, jeM: number): Kasten =>
  art === "haus" ? mitRand(kasten, HAUS_RAND.seite * jeM, HAUS_RAND.oben * jeM) : mitRand(kasten);

export function malgroesse(kasten: Kasten, { jeM, px, dichte, grenze }: Malauftrag): [w: number, h: number] {
  const noetig = Math.max(KLEINSTE_KANTE, Math.ceil((kasten.height / jeM) * dichte));
  return bildmass(kasten.width, kasten.height, Math.min(px, noetig), grenze);
}

export async function maleZeichnung(zeichnung: Zeichnung, auftrag: Malauftrag, rastere: Rasterer): Promise<Gemaltes> {
  const { art, jeM, px, hallen } = auftrag;
  const kasten = bildkasten(svgKasten(zeichnung.tag), art, jeM);
  const [w, h] = malgroesse(kasten, auftrag);
  const tag = await rastere(zeichnung.tag, kasten, w, h);
  const bild: Gemaltes = { tag, nacht: null, mitLosen: art === "haus", kasten, gekappt: h < px };
  if (!zeichnung.nacht) return bild;
  const nacht = await rastere(zeichnung.nacht, kasten, w, h);
  if (bild.mitLosen) streueFenster(tag, nacht, hallen ? (HALLEN_FENSTER_M * jeM * h) / kasten.height : Infinity);
  nachtMaske(tag, nacht);
  return { ...bild, nacht: halbiere(nacht, bild.mitLosen) };
}
