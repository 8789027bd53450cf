// Erzeugt Wolkenfelder, ohne das Bild aufzuhalten.
import { erzeugeWolkenfeld, type Wolkenauftrag, type Wolkenfeld } from "./wolkenfeld.ts";

self.onmessage = ({ data: { A, x, z } }: MessageEvent<Wolkenauftrag>) => {
  const feld: Wolkenfeld = { ...erzeugeWolkenfeld(A), x, z, str: A.str };
  // Transferring the four buffers moves them without copying; `feld` is unusable here afterwards,
  // because its arrays are then detached.
  self.postMessage(feld, { transfer: [feld.mitte, feld.rel, feld.mass, feld.schwelle].map(({ buffer }) => buffer) });
};
