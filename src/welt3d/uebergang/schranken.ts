// Die Schranken senken sich vor dem eigenen Zug und heben sich hinter ihm.
import type { Object3D } from "three";
import { glatt } from "../../welt/glatt.ts";
import { SCHRITT } from "../gleis/linie.ts";
import { type Bauumgebung, bauumgebung } from "./bauumgebung.ts";

const SCHRANKE_OFFEN_WINKEL = (82 * Math.PI) / 180;
const WARNUNG_M = 200;
const WARNUNG_S = 30;
const DAHINTER_M = 15;
const SENKEN_S = 6;
const HEBEN_S = 4;
const AUF_DER_FAHRT_M = 2;

interface Gleisort {
  x: number;
  z: number;
}

interface Schranke {
  dreh: Object3D;
  wurzel: Object3D;
  /** wo die Straße die Gleise quert, die sie schützt */
  gleise: readonly Gleisort[];
  /** 0 gesenkt bis 1 gehoben, −1 vor dem ersten Bild */
  offen: number;
  /** Meter der Fahrt, NaN an anderen Strecken; gilt in der Umgebung `welt`. */
  s: number;
  welt?: Bauumgebung;
}

export const schranken = new Set<Schranke>();

export const nimmSchranke = (dreh: Object3D, wurzel: Object3D, gleise: readonly Gleisort[]): void =>
  void schranken.add({ dreh, wurzel, gleise, offen: -1, s: Number.NaN });

function haengtInDerSzene(ding: Object3D): boolean {
  while (ding.parent) ding = ding.parent;
  return "isScene" in ding;
}

/**
 * Meter der Fahrt an einem Punkt des Gleises, NaN abseits. Gefragt wird die Fahrt selbst: Teilen sich zwei Linien ein
 * Gleis, kann das nächste Netzstück das der anderen sein.
 */
function meterDerFahrt({ gx, gz, N }: Bauumgebung, { x, z }: Gleisort): number {
  let naechste = -1;
  let abstand = AUF_DER_FAHRT_M;
  for (let i = 0; i <= N; i++) {
    const d = Math.hypot(gx[i] - x, gz[i] - z);
    if (d < abstand) [naechste, abstand] = [i, d];
    // Was zu weit weg liegt, ist so viele Proben später noch nicht hier.
    else i += Math.floor((0.8 * (d - abstand)) / SCHRITT);
  }
  return naechste < 0 ? Number.NaN : naechste * SCHRITT;
}

/** Wessen Übergang nicht in der Szene steht, fällt weg, auch wenn er nie dort stand. */
export function bewegeSchranken(dt: number, vorn: number, hinten: number, tempoMs: number): void {
  const warnung = Math.max(WARNUNG_M, WARNUNG_S * Math.abs(tempoMs));
  const [vor, nach] = tempoMs < 0 ? [DAHINTER_M, warnung] : [warnung, DAHINTER_M];
  for (const schranke of schranken) {
    const { wurzel, gleise, offen } = schranke;
    if (!haengtInDerSzene(wurzel)) {
      schranken.delete(schranke);
      continue;
    }
    if (bauumgebung && schranke.welt !== bauumgebung) {
      schranke.welt = bauumgebung;
      schranke.s = Number.NaN;
      for (const ort of gleise) if (Number.isNaN(schranke.s)) schranke.s = meterDerFahrt(bauumgebung, ort);
    }
    const zu = Math.max(vorn, hinten) > schranke.s - vor && Math.min(vorn, hinten) < schranke.s + nach;
    if (offen < 0) schranke.offen = zu ? 0 : 1;
    else schranke.offen = zu ? Math.max(0, offen - dt / SENKEN_S) : Math.min(1, offen + dt / HEBEN_S);
    schranke.dreh.rotation.z = SCHRANKE_OFFEN_WINKEL * glatt(0, 1, schranke.offen);
  }
}
