// Malt ein Fahrzeug des eigenen Zuges auf seine Leinwand. Läuft im Worker, zur Not auf der Seite.
import { ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { aufBild } from "../../../zeichnen/svg/abbildung.ts";
import { type Figur, leseFiguren } from "../../../zeichnen/svg/figuren.ts";
import { male } from "../../../zeichnen/svg/leinwand.ts";
import { type Motiv, zeichneMotiv } from "../../bausteine/seitenbild/motive.ts";
import { dunkleAb, LICHT, leuchtkraft } from "./nachtlicht.ts";

export interface Fahrzeugauftrag {
  motiv: Motiv;
  radwinkel: number;
  nacht: number;
  pxJeM: number;
  /** Das ganze Bild wird gespiegelt gezeigt: man sieht den Zug von links. */
  gespiegelt: boolean;
}

/** So klein liest sie niemand, und die erste Schrift zu setzen dauert so lange wie die halbe Lok. */
const SCHILDSCHRIFT = /<text class="lokschild".*?<\/text>/gs;

export function bildgroesse({ von, bis, hoehe }: Motiv, pxJeM: number): [breite: number, hoehe: number] {
  const px = pxJeM / ZEICHEN_EINHEITEN_JE_METER;
  return [Math.max(1, Math.ceil((bis - von) * px)), Math.max(1, Math.ceil(hoehe * px))];
}

/** Nur die Fenster, alle erleuchtet. */
function leuchtend(figur: Figur): Figur[] {
  if (figur.art === "gruppe") return [{ ...figur, kinder: figur.kinder.flatMap(leuchtend) }];
  if (figur.art === "schrift" || figur.klasse !== "lichtfenster") return [];
  return [{ ...figur, stil: { ...figur.stil, fill: LICHT, "fill-opacity": "0.8", stroke: "none" } }];
}

export async function maleFahrzeug(
  stift: CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D,
  { motiv, radwinkel, nacht, gespiegelt }: Fahrzeugauftrag,
): Promise<void> {
  // Gezeichnet wird mit der Spitze links, gezeigt mit der Spitze rechts.
  const zeichnung = (await zeichneMotiv(motiv, gespiegelt ? -1 : 1, radwinkel)).replace(SCHILDSCHRIFT, "");
  const { wurzel } = leseFiguren(`<g transform="scale(-1 1)">${zeichnung}</g>`);
  const { von, bis, hoehe } = motiv;
  const { width, height } = stift.canvas;
  const bild = aufBild({ x: -bis, y: -hoehe, width: bis - von, height: hoehe }, width, height);
  male(stift, wurzel, bild);
  if (nacht === 0) return;
  dunkleAb(stift, nacht);
  for (const fenster of leuchtend(wurzel)) male(stift, fenster, bild, leuchtkraft(nacht));
}
