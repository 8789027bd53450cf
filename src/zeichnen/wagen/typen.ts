import type { Enden } from "../fahrzeug/kupplung.ts";

/** Ein Wagen im luftgebremsten Teil des Zuges. */
export interface Luftschlauchangabe {
  /** Der Schlauch ist an diesem Ende gekuppelt. */
  vorn: boolean;
  hinten: boolean;
  /** Nur beim ersten Wagen: wie weit die Bohle von Lok oder Tender vor deren Ende liegt. */
  lokBohle?: number | null;
}

export interface Kistenposten {
  gut: string;
  kisten: number;
}

export interface Ladeposten {
  gut: string;
  menge: number;
}

export interface Wagenbildoptionen {
  /** Bei Personenwagen: der Wagen hat eine Handbremse. */
  bremserhaus?: boolean;
  enden?: Enden | null;
  kisten?: readonly Kistenposten[] | null;
  /** Was der Wagen trägt; ohne Liste ist er voll. */
  posten?: readonly Ladeposten[] | null;
  luft?: Luftschlauchangabe | null;
  /** Offene, Rungen- und Viehwagen zeigen dann nichts von ihrer Ladung. */
  leer?: boolean;
}

/** Die Zufallsquelle eines Bildes. Die Folge der Züge bestimmt, wie es aussieht. */
export type { Zufall } from "../../zug/grund/zufall.ts";
