// Das Licht der Szene in einem Bündel, wie die Lader der Fahrzeuge es nehmen.
import { lichtFarbe, lichtkartenU, nebelWerte, sonnenRichtung, umgebung, zugU } from "./lichtwerte";
import { dunstGlsl, nachtGlsl, roehreGlsl, schattenGlsl } from "./shadertexte";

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
