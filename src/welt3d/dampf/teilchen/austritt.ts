// Eine Öffnung, aus der Dampf oder Rauch tritt, wie sie in diesem Bild steht.
import { Vector3 } from "three";
import { betrag } from "../physik/fahne.ts";
import type { Schlotprofil } from "../schlot/schlotprofil.ts";

export class Austritt {
  /** Alles Weitere gilt nur, wenn es sie gerade gibt. */
  da = false;
  readonly ort = new Vector3();
  /** Fahrt über Grund und Lage auf der Linie */
  vx = 0;
  vz = 0;
  s = 0;
  /** Länge aller Fahne, die sie ausgestoßen hat */
  fahnenM = 0;
  /** 0 bei Ventil und Pfeife */
  rohrM = 0;
  profil: Schlotprofil;
  /** Ein Modell verdeckt, was noch im Schlot steckt; eine Karte tut das nicht. */
  dreiD = false;

  constructor(readonly istSchlot: boolean) {}
}

/** Die Luft, in die alles strömt. */
export interface Umluft {
  temperaturC: number;
  feuchte: number;
  windX: number;
  windZ: number;
  windMs: number;
}

/** Auch im Stand bei Windstille weht etwas Luft über die Mündung. */
export const fahrtDurchLuft = ({ vx, vz }: Austritt, { windX, windZ }: Umluft): number =>
  Math.max(2, betrag(vx - windX, vz - windZ));
