// Steckt der Zug im Berg, öffnet sich der Berg: Alles vor dem Gleis schwindet, und man sieht in die Röhre.
import { DataTexture, FloatType, RGBAFormat } from "three";
import { linie, SCHRITT } from "../gleis/linie";
import { roehreU } from "../licht/lichtwerte";
import { stufeMalen } from "../stufen";
import { legeSchnittflaeche, schnittFlaeche } from "./schnittflaeche";
import { KURVEN_PUNKTE, Schnittkurve } from "./schnittkurve";

const BLENDE_JE_S = 2.2;
/** In diesen Schritten rückt die Fläche mit dem Zug weiter und dreht sich mit dem Gleis. */
const RASTER = stufeMalen.schnitt ? { proben: 200, grad: 12 } : { proben: 20, grad: 4 };

const kurvenwerte = new Float32Array(KURVEN_PUNKTE * 4);
const kurvenbild = new DataTexture(kurvenwerte, KURVEN_PUNKTE, 1, RGBAFormat, FloatType);
kurvenbild.needsUpdate = true;
roehreU.schnittT.value = kurvenbild;

const gebaut = { probe: -1, winkel: 0 };

/** Die Linie oder ihr Boden hat sich geändert. */
export const vergissSchnitt = (): void => void (gebaut.probe = -1);

/** `s`: wohin geblickt wird; (rx, rz): quer vom Gleis zur Kamera; `offen`: ob der Schnitt gebraucht wird. */
export function baueTunnelSchnitt(s: number, rx: number, rz: number, dt: number, offen: boolean): void {
  const { schnittAn, schnittWeg, schnittEbene, schnittY } = roehreU;
  schnittAn.value = Math.min(1, Math.max(0, schnittAn.value + (offen ? dt : -dt) * BLENDE_JE_S));
  schnittFlaeche.visible = schnittAn.value > 0.001;
  schnittWeg.value = Number(schnittFlaeche.visible);
  if (!schnittFlaeche.visible) vergissSchnitt();
  if (!offen) return;
  const probe = Math.min(linie.N, Math.max(0, Math.round(s / SCHRITT / RASTER.proben) * RASTER.proben));
  const winkel = Math.round((Math.atan2(rz, rx) * 180) / Math.PI / RASTER.grad);
  if (probe === gebaut.probe && winkel === gebaut.winkel) return;
  Object.assign(gebaut, { probe, winkel });
  const kurve = new Schnittkurve(probe, rx, rz);
  kurvenwerte.set(kurve.werte);
  kurvenbild.needsUpdate = true;
  schnittEbene.value.set(kurve.x, kurve.z, rx, rz);
  schnittY.value.set(legeSchnittflaeche(kurve), 0);
}
