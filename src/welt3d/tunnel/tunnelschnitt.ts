// Steckt der Zug im Berg, öffnet sich der Berg: Was vor dem Gleis liegt, schwindet, und man sieht in die Röhre.
import { DataTexture, FloatType, RGBAFormat } from "three";
import { gleisBei, linie, neueGleislage, SCHRITT } from "../gleis/linie";
import { roehreU } from "../licht/lichtwerte";
import { stufeMalen } from "../stufen";
import { grubensohle, grubenweite } from "./grube";
import { GRUNDWEITE_M, legeSchnittflaeche, schnittFlaeche } from "./schnittflaeche";
import { KURVEN_PUNKTE, Schnittkurve } from "./schnittkurve";

const BLENDE_JE_S = 2.2;
/** So weit vor und hinter dem Blick zählt es, ob die Linie im Berg liegt. */
const UMSCHAU_PROBEN = 30;
/** In diesen Schritten rückt die Fläche mit dem Zug weiter und dreht sich mit dem Gleis. */
const RASTER = stufeMalen.schnitt ? { proben: 30, grad: 12 } : { proben: 20, grad: 4 };

const kurvenwerte = new Float32Array(KURVEN_PUNKTE * 4);
const kurvenbild = new DataTexture(kurvenwerte, KURVEN_PUNKTE, 1, RGBAFormat, FloatType);
kurvenbild.needsUpdate = true;
roehreU.schnittT.value = kurvenbild;

const gebaut = { probe: -1, winkel: 0, streckung: 1 };
const lage = neueGleislage();

/** Die Linie oder ihr Boden hat sich geändert. */
export const vergissSchnitt = (): void => void (gebaut.probe = -1);

function legeKurve(s: number, rx: number, rz: number, weiteM: number): void {
  const probe = Math.min(linie.N, Math.max(0, Math.round(s / SCHRITT / RASTER.proben) * RASTER.proben));
  const winkel = Math.round((Math.atan2(rz, rx) * 180) / Math.PI / RASTER.grad);
  const streckung = Math.ceil((2 * Math.max(weiteM, GRUNDWEITE_M)) / GRUNDWEITE_M) / 2;
  if (probe === gebaut.probe && winkel === gebaut.winkel && streckung === gebaut.streckung) return;
  Object.assign(gebaut, { probe, winkel, streckung });
  const kurve = new Schnittkurve(probe, rx, rz);
  kurvenwerte.set(kurve.werte);
  kurvenbild.needsUpdate = true;
  roehreU.schnittEbene.value.set(kurve.x, kurve.z, rx, rz);
  legeSchnittflaeche(kurve, streckung);
}

function anteilImBerg(s: number): number {
  const mitte = Math.round(s / SCHRITT);
  let proben = 0;
  for (let k = -UMSCHAU_PROBEN; k < UMSCHAU_PROBEN; k++) if (linie.tunnel[mitte + k]) proben++;
  return proben / (2 * UMSCHAU_PROBEN);
}

/** Die Grube bleibt unter dem Blick und steigt mit dem Gleis. */
function fuehreGrube(s: number, weiteM: number): void {
  const { x: x0, y: z0, z: rx, w: rz } = roehreU.schnittEbene.value;
  const voraus = gleisBei(s + weiteM, 0, lage).h;
  const zurueck = gleisBei(s - weiteM, 0, lage).h;
  const { x, z, h, tx, tz } = gleisBei(s, 0, lage);
  const steigung = ((voraus - zurueck) / (2 * weiteM)) * (tz * rx - tx * rz);
  roehreU.schnittY.value.set(h + grubensohle(anteilImBerg(s)), steigung);
  roehreU.schnittGrube.value.set((z - z0) * rx - (x - x0) * rz, weiteM);
}

/**
 * `s`: wohin geblickt wird; (rx, rz): quer vom Gleis zur Kamera; `offen`: ob der Schnitt gebraucht wird; `abstandM`:
 * wie weit die Kamera entfernt ist.
 */
export function baueTunnelSchnitt(s: number, rx: number, rz: number, dt: number, offen: boolean, abstandM = 80): void {
  const { schnittAn, schnittWeg } = roehreU;
  schnittAn.value = Math.min(1, Math.max(0, schnittAn.value + (offen ? dt : -dt) * BLENDE_JE_S));
  schnittFlaeche.visible = schnittAn.value > 0.001;
  schnittWeg.value = Number(schnittFlaeche.visible);
  if (!schnittFlaeche.visible) vergissSchnitt();
  if (!offen) return;
  legeKurve(s, rx, rz, grubenweite(abstandM));
  fuehreGrube(s, grubenweite(abstandM));
}
