// Der fremde Zug dieses Bildes, wie ihn Rauch und Lampen sehen.
import { Vector3 } from "three";
import type { Zugverband } from "../verband/zugverband.ts";

export const fremdstand = {
  /** null, solange keiner auf der Strecke steht */
  zug: null as Zugverband | null,
  /** Seine Lok steht auf der Linie und ist mehr als halb eingeblendet. */
  lokZuSehen: false,
  rauchAn: true,
};

/** Gilt nur, wenn `da`. `s`: Lage auf der Linie, `vx` und `vz`: Fahrt über Grund. */
export const fremdSchlot = {
  da: false,
  ort: new Vector3(),
  vx: 0,
  vz: 0,
  s: 0,
  dreiD: false,
  lage: { tempoMs: 0, beschlMs2: 0, steigung: 0, gegenwindMs: 0, masseT: 0 },
};
