// Was die Lampen des eigenen Zuges den Stoffen der Fahrzeuge sagen.
import { Vector2, Vector4 } from "three";

export const innenLicht = { value: 0 };
export const laternen = { value: [new Vector4(0, 0, 0, 0), new Vector4(0, 0, 0, 0), new Vector4(0, 0, 0, 0)] };
export const schlussLicht = { value: new Vector2() };
