// Kran und Bühne, wenn niemand mit ihnen arbeitet, wie im Zug eines Mitspielers.
import { MathUtils, Quaternion, Vector3 } from "three";
import type { Modellangaben } from "./modell/wagenmodell.ts";
import type { Gelenke } from "./satz/wagenstand.ts";

const umHochachse = (grad: number) => new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), grad * MathUtils.DEG2RAD);

export function fahrstellung(
  gut: string,
  { haken_ruhe, fahrstellung_grad, einfahren = {} }: Modellangaben,
): Gelenke | null {
  // The shift mirrors the hook's rest position: from x = 3 it goes by -6 to -3, matching the
  // crane's half turn.
  if (Array.isArray(haken_ruhe) && gut.endsWith(":hinten")) {
    return { kran_dreh: { q: umHochachse(180) }, kran_haken: { d: new Vector3(-2 * haken_ruhe[0], 0, 0) } };
  }
  if (typeof fahrstellung_grad !== "number") return null;
  const q = umHochachse(fahrstellung_grad);
  // The values are metres downwards: .4 becomes a y of -.4.
  const gesenkt = Object.entries(einfahren as Record<string, number>).map(([name, m]) => [
    name,
    { d: new Vector3(0, -m, 0) },
  ]);
  // `buehne` and `arm` share one quaternion, so changing it in place would turn both.
  return { buehne: { q }, arm: { q }, ...Object.fromEntries(gesenkt) };
}
