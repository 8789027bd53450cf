// Das Licht der Szene in einem Bündel, wie die Lader der Fahrzeuge es nehmen.
import {
  dunstU,
  lichtFarbe,
  nachtU,
  nebelWerte,
  roehreU,
  schattenU,
  sonnenRichtung,
  umgebung,
  zugU,
} from "./lichtwerte";
import { dunstGlsl, nachtGlsl, roehreGlsl, schattenGlsl } from "./shadertexte";

export const szenenlicht = {
  sonne: sonnenRichtung,
  licht: lichtFarbe,
  nebel: nebelWerte,
  umgebung,
  zugU,
  schattenU,
  schattenGlsl,
  nachtU,
  nachtGlsl,
  roehreU,
  roehreGlsl,
  dunstU,
  dunstGlsl,
};
