// Was die Bilder auf der Grafikkarte höchstens belegen dürfen.
import { aktiveStufe, type Stufe3d } from "../../stufen.ts";

interface Bildgrenzen {
  /** alle zusammen */
  bytes: number;
  /** längste Kante und Fläche eines einzelnen; ein größeres hochzuladen hielte das Spiel merklich an */
  kante: number;
  punkte: number;
}

const JE_STUFE: Record<Stufe3d, Bildgrenzen> = {
  voll: { bytes: 350e6, kante: 8192, punkte: 3e6 },
  handy: { bytes: 110e6, kante: 2048, punkte: 1e6 },
  spar: { bytes: 60e6, kante: 2048, punkte: 0.5e6 },
};

export const BILDGRENZEN = JE_STUFE[aktiveStufe];
