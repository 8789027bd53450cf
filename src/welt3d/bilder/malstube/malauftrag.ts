// Ein Bild malen: die Zeichnung messen, rastern und aus ihrer Nachtfassung das Licht herauslösen.
import type { Bildart } from "../../../welt/kachel/bildangabe.ts";
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import { type Bildpunkte, bildmass, KLEINSTE_KANTE, type Rasterer } from "../../../zeichnen/svg/bildpunkte.ts";
import { mitRand, svgKasten } from "../../../zeichnen/svg/svgKasten.ts";
import { stelleDeckungEin } from "./deckung.ts";
import { halbiere, nachtMaske, streueFenster } from "./nachtbild.ts";

/** Platz für Schneehauben und Überhänge, in m */
export const HAUS_RAND = { oben: 0.5, seite: 0.3 } as const;
export const HALLEN_FENSTER_M = 2.8;

const KANTEN = [16, 32, 64, 128, 192, 256, 384, 512, 768, 1024];
const STAUCHEN_BIS = 1.25;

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

/**
 * Gemalt wird auf eine von wenigen Kanten gestreckt oder gestaucht. So füllt jedes Bild seine Schicht ganz, und die
 * Welt kommt mit zwei Dutzend Größenklassen aus statt mit hundert: Jede kostet in jedem Gang einen Zeichenaufruf.
 */
const aufStufe = (px: number) => KANTEN.find((kante) => px <= kante * STAUCHEN_BIS) ?? px;

export function malgroesse(kasten: Kasten, { jeM, px, dichte, grenze }: Malauftrag) {
  const noetig = Math.max(KLEINSTE_KANTE, Math.ceil((kasten.height / jeM) * dichte));
  const [w, h] = bildmass(kasten.width, kasten.height, Math.min(px, noetig), grenze);
  return { width: aufStufe(w), height: aufStufe(h), gekappt: h < px };
}

export async function maleZeichnung(zeichnung: Zeichnung, auftrag: Malauftrag, rastere: Rasterer): Promise<Gemaltes> {
  const { art, jeM, hallen } = auftrag;
  const kasten = bildkasten(svgKasten(zeichnung.tag), art, jeM);
  const { width: w, height: h, gekappt } = malgroesse(kasten, auftrag);
  const tag = await rastere(zeichnung.tag, kasten, w, h);
  const nacht = zeichnung.nacht ? await rastere(zeichnung.nacht, kasten, w, h) : null;
  const mitLosen = art === "haus";
  if (nacht && mitLosen) streueFenster(tag, nacht, hallen ? (HALLEN_FENSTER_M * jeM * h) / kasten.height : Infinity);
  if (nacht) nachtMaske(tag, nacht);
  return { tag: stelleDeckungEin(tag), nacht: nacht && halbiere(nacht, mitLosen), mitLosen, kasten, gekappt };
}
