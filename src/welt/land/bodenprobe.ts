// Ein Punkt des nahen Bodens, wie die Kacheln ihn zeigen: mit Bahnkörper, Flussbett und Wasserspiegel.
import type { Weltmodell } from "../welttypen.ts";
import { BACH_HALB_BIS_M } from "./bodenecke.ts";

export const GLEIS_WEIT_M = 200;
export const KEIN_WASSER_M = -99;
/**
 * Unter einer Brücke und am Fuß eines Dammes liegt kein Bahngrund. Daran erkennt der Shader, was aufgeschüttet ist; über
 * einem Tunnel steht ein anderer Abstand.
 */
export const UNTER_DEM_GLEIS_M = 44;
/** So breit ist auch ein Rinnsal, halb gemessen: In der Ferne sähe man es sonst nicht. */
const BACH_JE_MASCHE = 0.15;

export interface Bodenprobe {
  h: number;
  gleisM: number;
  /** Meter ins Wasser hinein, draußen negativ */
  kante: number;
  /** siehe `schreibeEcke` */
  bachHalb: number;
  jenseits: boolean;
  ufersaum: boolean;
}

export function probiereBoden(welt: Weltmodell, x: number, z: number, masche: number, probe: Bodenprobe): void {
  const { h, d, geebnet } = welt.eckenhoehe(x, z);
  const darunter = d < UNTER_DEM_GLEIS_M && welt.amGleis(x, z).h - h > 1.5;
  probe.h = h;
  probe.gleisM = darunter ? UNTER_DEM_GLEIS_M : Math.min(GLEIS_WEIT_M, d);
  probe.ufersaum = !!welt.G && welt.uferSaum(x, z);
  const ufer = welt.G?.uferBei(x, z);
  const [abstand, halb] = welt.wasserLage(x, z, h);
  const bett = welt.flussBett(x, z);
  // Unter dem Bahnhof fließt der Bach in einer Röhre.
  const verdolt = !!bett && (geebnet === "abgetragen" || (geebnet === "aufgeschuettet" && h > bett.s));
  const amFluss = !verdolt && Math.abs(abstand) < 900;
  const sichtbar = Math.max(halb, BACH_JE_MASCHE * masche);
  const bachHalb = amFluss && sichtbar <= BACH_HALB_BIS_M ? Math.round(sichtbar) : 0;
  const fluss = amFluss ? (bachHalb || sichtbar) - Math.abs(abstand) : KEIN_WASSER_M;
  const see = ufer ? -ufer.abstand : KEIN_WASSER_M;
  probe.kante = Math.min(60, Math.max(fluss, see));
  probe.bachHalb = fluss > see ? bachHalb : 0;
  probe.jenseits = probe.bachHalb > 0 && abstand < 0;
  if (ufer && ufer.abstand < 0) probe.h = ufer.spiegel;
  // Das Wasser liegt als ebene Fläche auf seinem Bett.
  if (bett && !verdolt && bett.t > 0 && h < bett.s) probe.h = bett.s;
}
