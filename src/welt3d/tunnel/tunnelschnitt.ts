// Steckt der Zug im Berg, öffnet sich der Berg: Was vor dem Gleis liegt, schwindet, und man sieht in die Röhre.
import { DataTexture, FloatType, RGBAFormat } from "three";
import { glatt } from "../../welt/glatt.ts";
import { LANDKLASSE } from "../../welt/land/landklassen.ts";
import { gleisBei, linie, neueGleislage, SCHRITT } from "../gleis/linie.ts";
import { roehreU } from "../licht/lichtwerte.ts";
import { schattenstand } from "../licht/schattenwerfer.ts";
import { stufeMalen } from "../stufen.ts";
import { gegendDaten } from "../weltstand.ts";
import { fenster, talHinterDerBahn } from "./fenster.ts";
import { grubensohle, grubenweite, KUPPE_M, SCHNITTKURVE } from "./grube.ts";
import { BODEN_MASCHE_M, GRUNDWEITE_M, legeSchnittflaeche, schnittFlaeche } from "./schnittflaeche.ts";
import { Schnittkurve } from "./schnittkurve.ts";
import { reblandU } from "./schnittstoff.ts";
import { type Augenort, offenBis } from "./wandende.ts";

const BLENDE_JE_S = 2.2;
const SCHEIBE_MS = 0.7;
const FENSTER_S = 2.5;
const WANDENDE_S = 1.5;
const NIE_M = 1e5;
/** Über so viel Berg schließt sich das Fenster, bis man wieder nur Gestein sieht. */
const KUPPE_ZU_M = 400;
/** Bis zu diesem Anteil der Grube kann nach jeder Seite ein Zug im Bild stehen; so oft wird dort gemessen. */
const ZUG_IM_BILD = 0.6;
const SOHLENPROBEN = 6;
/** So weit vor und hinter dem Blick zählt es, ob die Linie im Berg liegt. */
const UMSCHAU_PROBEN = 30;
/** In diesen Schritten rückt die Fläche mit dem Zug weiter und dreht sich mit dem Gleis. */
const RASTER = stufeMalen.schnitt ? { proben: 30, grad: 12 } : { proben: 20, grad: 4 };

/** Hier wird nach Weinbergen gesucht; von diesem Anteil an stehen auch auf der Sohle Reben. */
const REBEN = { umM: [250, 450, 650], richtungen: 12, ab: 0.05, ganz: 0.12 };

const kurvenwerte = new Float32Array(SCHNITTKURVE.punkte * 4);
const kurvenbild = new DataTexture(kurvenwerte, SCHNITTKURVE.punkte, 1, RGBAFormat, FloatType);
kurvenbild.needsUpdate = true;
roehreU.schnittT.value = kurvenbild;

const gebaut = { probe: -1, winkel: 0, streckung: 1, reben: 0 };
const lage = neueGleislage();
const hier = neueGleislage();
/** So weit ist die Grube längs der Linie offen, voraus und zurück. */
const offenM = { voraus: 0, zurueck: 0 };

/** Die nächste Fläche entsteht in Scheiben, während man die alte noch sieht. */
let arbeit: Generator<void, void> | null = null;

/** Die Linie oder ihr Boden hat sich geändert. */
export function vergissSchnitt(): void {
  gebaut.probe = -1;
  arbeit = null;
}

/** Anteil der Weinberge am Land ringsum, auf beiden Ufern. */
function rebenUm(x: number, z: number): number {
  let reben = 0;
  for (const weit of REBEN.umM) {
    for (let k = 0; k < REBEN.richtungen; k++) {
      const winkel = (2 * Math.PI * k) / REBEN.richtungen;
      const klasse = gegendDaten?.klasseRoh(x + weit * Math.cos(winkel), z + weit * Math.sin(winkel));
      if (klasse === LANDKLASSE.reben) reben++;
    }
  }
  return reben / (REBEN.umM.length * REBEN.richtungen);
}

function* legeKurve(probe: number, rx: number, rz: number, streckung: number): Generator<void, void> {
  const kurve = new Schnittkurve(probe, rx, rz);
  yield* legeSchnittflaeche(kurve, streckung);
  kurvenwerte.set(kurve.werte);
  kurvenbild.needsUpdate = true;
  roehreU.schnittEbene.value.set(kurve.x, kurve.z, rx, rz);
  gebaut.reben = glatt(REBEN.ab, REBEN.ganz, rebenUm(kurve.x, kurve.z));
  roehreU.schnittMasche.value = BODEN_MASCHE_M * streckung;
  // Wo der Berg fehlt, stehen auch seine Bäume tiefer.
  schattenstand.schattenNeu = true;
}

function folgeDemGleis(s: number, rx: number, rz: number, weiteM: number): void {
  const sofort = gebaut.probe < 0;
  if (sofort || !arbeit) {
    const probe = Math.min(linie.N, Math.max(0, Math.round(s / SCHRITT / RASTER.proben) * RASTER.proben));
    const winkel = Math.round((Math.atan2(rz, rx) * 180) / Math.PI / RASTER.grad);
    const streckung = Math.ceil((2 * Math.max(weiteM, GRUNDWEITE_M)) / GRUNDWEITE_M) / 2;
    if (probe === gebaut.probe && winkel === gebaut.winkel && streckung === gebaut.streckung) return;
    Object.assign(gebaut, { probe, winkel, streckung });
    arbeit = legeKurve(probe, rx, rz, streckung);
  }
  const bis = sofort ? Infinity : performance.now() + SCHEIBE_MS;
  while (arbeit) {
    if (arbeit.next().done) arbeit = null;
    else if (performance.now() > bis) return;
  }
}

function anteilImBerg(s: number): number {
  const mitte = Math.round(s / SCHRITT);
  let proben = 0;
  for (let k = -UMSCHAU_PROBEN; k < UMSCHAU_PROBEN; k++) if (linie.tunnel[mitte + k]) proben++;
  return proben / (2 * UMSCHAU_PROBEN);
}

function fuehreWandende(s: number, weiteM: number, dt: number, auge: Augenort | undefined): void {
  const { z: rx, w: rz } = roehreU.schnittEbene.value;
  const anteil = dt >= 1 || offenM.voraus === 0 ? 1 : 1 - Math.exp(-dt / WANDENDE_S);
  const soll = (richtung: 1 | -1) => (auge ? offenBis(s, richtung, weiteM, auge, rx, rz) : weiteM);
  offenM.voraus += (soll(1) - offenM.voraus) * anteil;
  offenM.zurueck += (soll(-1) - offenM.zurueck) * anteil;
}

/** So weit ragte eine gerade Sohle über das Gleis, wo eine Bergbahn flacher ansetzt oder sich windet. */
function ueberDemGleis(s: number, weiteM: number, steigung: number): number {
  const { z: rx, w: rz } = roehreU.schnittEbene.value;
  const { x, z, h } = gleisBei(s, 0, lage);
  let hoechstens = 0;
  for (let k = -SOHLENPROBEN; k <= SOHLENPROBEN; k++) {
    const dort = gleisBei(s + (k / SOHLENPROBEN) * ZUG_IM_BILD * weiteM, 0, hier);
    const laengs = (dort.z - z) * rx - (dort.x - x) * rz;
    hoechstens = Math.max(hoechstens, h + steigung * laengs - dort.h);
  }
  return hoechstens;
}

/** Die Grube bleibt unter dem Blick und steigt mit dem Gleis; die Kuppe dahinter senkt sich, wo ein Tal liegt. */
function fuehreGrube(s: number, weiteM: number, dt: number): void {
  const { x: x0, y: z0, z: rx, w: rz } = roehreU.schnittEbene.value;
  const voraus = gleisBei(s + weiteM, 0, lage).h;
  const zurueck = gleisBei(s - weiteM, 0, lage).h;
  const { x, z, h, tx, tz } = gleisBei(s, 0, lage);
  const laengs = tz * rx - tx * rz;
  const steigung = ((voraus - zurueck) / (2 * weiteM)) * laengs;
  // Ist sie nach einer Seite kürzer, rückt ihre Mitte zur anderen.
  const rueckt = (Math.sign(laengs) * (offenM.voraus - offenM.zurueck)) / 2;
  const planum = h + steigung * rueckt;
  const imBerg = anteilImBerg(s);
  roehreU.schnittY.value.set(planum + grubensohle(imBerg) - ueberDemGleis(s, weiteM, steigung), steigung);
  const soll = talHinterDerBahn(x, z, h, rx, rz) * glatt(0.6, 1, imBerg);
  const anteil = dt >= 1 ? 1 : 1 - Math.exp(-dt / FENSTER_S);
  fenster.offen += (soll - fenster.offen) * anteil;
  reblandU.rebland.value += (gebaut.reben - reblandU.rebland.value) * anteil;
  const zu = 1 - fenster.offen;
  roehreU.schnittKuppe.value = zu > 0.99 ? NIE_M : planum + KUPPE_M + KUPPE_ZU_M * zu ** 3;
  roehreU.schnittGrube.value.set((z - z0) * rx - (x - x0) * rz + rueckt, (offenM.voraus + offenM.zurueck) / 2);
}

/**
 * `s`: wohin geblickt wird; (rx, rz): quer vom Gleis zur Kamera; `offen`: ob der Schnitt gebraucht wird; `abstandM`:
 * wie weit die Kamera entfernt ist.
 */
export function baueTunnelSchnitt(
  s: number,
  rx: number,
  rz: number,
  dt: number,
  offen: boolean,
  abstandM = 80,
  auge?: Augenort,
): void {
  const { schnittAn, schnittWeg } = roehreU;
  schnittAn.value = Math.min(1, Math.max(0, schnittAn.value + (offen ? dt : -dt) * BLENDE_JE_S));
  schnittFlaeche.visible = schnittAn.value > 0.001;
  schnittWeg.value = Number(schnittFlaeche.visible);
  if (!schnittFlaeche.visible) {
    vergissSchnitt();
    fenster.offen = 0;
    offenM.voraus = 0;
  }
  if (!offen) return;
  const weiteM = grubenweite(abstandM);
  folgeDemGleis(s, rx, rz, weiteM);
  fuehreWandende(s, weiteM, dt, auge);
  fuehreGrube(s, weiteM, dt);
}
