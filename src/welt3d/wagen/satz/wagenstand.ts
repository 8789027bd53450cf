// Wie ein Wagen in diesem Bild steht.
import { Matrix4, type Quaternion, type Vector3 } from "three";
import type { Wagenposten } from "../../../zeichnen/zug/wagenposten.ts";
import type { Anschluss } from "../../zug/lok/typen.ts";
import type { JeEnde } from "../modell/wagenform.ts";

export interface Gast {
  platz: number;
  figur: number;
}

export interface Arbeiterstand {
  figur: number;
  /** im Rahmen des Wagens */
  matrix: Matrix4;
  glieder: Readonly<Record<string, Quaternion | undefined>>;
  werkzeug: boolean;
}

/** Drehung und Weg ab der Ruhelage */
export type Gelenke = Readonly<Record<string, { q?: Quaternion; d?: Vector3 } | undefined>>;

export interface Wagenstand {
  matrix: Matrix4;
  /** Platz im Zug */
  nr: number;
  gut: string;
  kisten: Wagenposten["kisten"] | null;
  posten: Wagenposten["posten"] | null;
  /** so weit eingedrückt, in m */
  puffer: JeEnde<number>;
  /** wohin in der Welt die Kupplung reicht */
  kupplung: JeEnde<Vector3 | null>;
  kupplungAus: JeEnde<boolean>;
  /** 0: so lang wie im Modell */
  kupplungLaengeM: JeEnde<number>;
  luft: { vorn: Anschluss | null; hinten: boolean };
  bremse: number;
  /** Umdrehungen eines Rads von 1 m; bei NaN drehen alle Wagen einer Form gleich. */
  radPhase: number;
  drehgestelle: number[];
  mittelachse: number;
  gaeste: readonly Gast[] | null;
  leute: readonly Arbeiterstand[] | null;
  gelenke: Gelenke | null;
  /** Anteil des nahen Modells am Bild; NaN, bis der Wagen zum ersten Mal zu sehen ist. */
  naehe: number;
}

/** Als Literal teilte es seine Gestalt mit allem, was je Ende gilt, und jede Zahl darin würde zu Müll. */
class MeterJeEnde {
  vorn = 0;
  hinten = 0;
}

export const neuerWagenstand = (nr: number, gut: string): Wagenstand => ({
  matrix: new Matrix4(),
  nr,
  gut,
  kisten: null,
  posten: null,
  puffer: new MeterJeEnde(),
  kupplung: { vorn: null, hinten: null },
  kupplungAus: { vorn: false, hinten: false },
  kupplungLaengeM: new MeterJeEnde(),
  luft: { vorn: null, hinten: false },
  bremse: 0,
  radPhase: Number.NaN,
  drehgestelle: [],
  mittelachse: 0,
  gaeste: null,
  leute: null,
  gelenke: null,
  naehe: Number.NaN,
});
