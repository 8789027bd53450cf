// Ob ein Wahrzeichen hinter Bahnhof, Häusern, Wald und Nebel hervorschaut, sagt nur das Bild selbst:
// Es wird einmal ohne und einmal mit ihm gezeichnet.
import { Vector3 } from "three";
import { EIGENER_HUEGEL_M } from "../../wahrzeichen/huegel.ts";
import { kamera } from "../buehne.ts";
import { neueLeinwand } from "../leinwand.ts";
import type { Pinsel } from "../pinsel.ts";
import { baumBilder, bildNummer } from "./bildtafel.ts";
import { schreibeBildDaten } from "./karte/bilddaten.ts";
import { wahrzeichenImBild, wahrzeichenOrt } from "./wahrzeichenImBild.ts";

const PROBE_PX = 24;
/** So viel seines Rahmens füllt etwa ein Kirchturm, der über die Dächer ragt. */
const MINDESTANTEIL = 0.07;
/** Summe über Rot, Grün und Blau. */
const MERKLICH = 18;

let probe: Pinsel | null = null;

function rahmenImBild(was: string, leinwand: HTMLCanvasElement): [x: number, y: number, b: number, h: number] {
  const { x, y, z, b, h } = wahrzeichenOrt(was)!;
  const huegel = EIGENER_HUEGEL_M[was] ?? 0;
  const [fuss, spitze] = [huegel, h].map((hoehe) => new Vector3(x, y + hoehe, z).project(kamera));
  const hoch = ((spitze.y - fuss.y) / 2) * leinwand.height;
  const breit = (hoch * b) / (h - huegel);
  return [((1 + fuss.x) / 2) * leinwand.width - breit / 2, ((1 - spitze.y) / 2) * leinwand.height, breit, hoch];
}

export function wahrzeichenZuSehen(was: string, leinwand: HTMLCanvasElement, zeichne: () => void): boolean {
  if (!wahrzeichenImBild(was)) return false;
  const stift = (probe ??= neueLeinwand(PROBE_PX, PROBE_PX).getContext("2d", { willReadFrequently: true }));
  if (!stift) return true;
  const bild = baumBilder[bildNummer(`wz:${was}`)];
  const rahmen = rahmenImBild(was, leinwand);
  const [ohne, mit] = [{ ...bild, b: 0, h: 0 }, bild].map((tafel) => {
    schreibeBildDaten(tafel);
    zeichne();
    stift.clearRect(0, 0, PROBE_PX, PROBE_PX);
    stift.drawImage(leinwand, ...rahmen, 0, 0, PROBE_PX, PROBE_PX);
    return stift.getImageData(0, 0, PROBE_PX, PROBE_PX).data;
  });
  let anders = 0;
  for (let i = 0; i < mit.length; i += 4) {
    const abstand =
      Math.abs(mit[i] - ohne[i]) + Math.abs(mit[i + 1] - ohne[i + 1]) + Math.abs(mit[i + 2] - ohne[i + 2]);
    if (abstand > MERKLICH) anders++;
  }
  return anders >= MINDESTANTEIL * PROBE_PX ** 2;
}
