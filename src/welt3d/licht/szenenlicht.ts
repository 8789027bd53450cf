// Das Licht der Szene in einem Bündel, wie die Lader der Fahrzeuge es nehmen.
import { lichtFarbe, lichtkartenU, nebelWerte, sonnenRichtung, umgebung, zugU } from "./lichtwerte.ts";
import { dunstGlsl, nachtGlsl, roehreGlsl, schattenGlsl } from "./shadertexte.ts";

export const szenenlicht = {
  sonne: sonnenRichtung,
  licht: lichtFarbe,
  nebel: nebelWerte,
  umgebung,
  zugU,
  lichtU: lichtkartenU,
  schattenGlsl,
  nachtGlsl,
  roehreGlsl,
  dunstGlsl,
};
