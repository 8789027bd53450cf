// Gleise, die als Folge von Krümmungen beschrieben sind, als Punkte auf der Erde.
import type { Gleisform } from "../../zug/daten/netzdaten.ts";

/** Meter je Grad nach Osten und nach Norden auf dem Erdellipsoid. */
export function meterJeGrad(breite: number): [ost: number, nord: number] {
  const p = (breite * Math.PI) / 180;
  return [
    111412.84 * Math.cos(p) - 93.5 * Math.cos(3 * p) + 0.118 * Math.cos(5 * p),
    111132.954 - 559.822 * Math.cos(2 * p) + 1.175 * Math.cos(4 * p),
  ];
}

/** Folgt der Krümmungsbeschreibung in gleichen Schritten, keiner länger als `schrittM`. */
export function gleisformZuLonLat(
  [laenge0, breite0, richtung, teile, kruemmungen]: Gleisform,
  schrittM: number,
): { lon: Float64Array; lat: Float64Array; laenge: number } {
  const enden = [0];
  const drehung = [0];
  for (const [i, teil] of teile.entries()) {
    enden.push(enden[i] + teil);
    // Heading changes by the mean of both curvatures times the length; 2e11 joins the halving with
    // the scale of 1e11. Values of 1e8 and 3e8 over 100 m give 0.002 × 100 = 0.2 radians.
    drehung.push(drehung[i] + ((kruemmungen[i] + kruemmungen[i + 1]) / 2e11) * teil);
  }
  const laenge = enden[teile.length];
  // The small allowance keeps a rounding error from adding a step when the length divides evenly.
  const schritte = Math.max(1, Math.ceil(laenge / schrittM - 1e-9));
  const f = laenge / schritte;
  const lon = new Float64Array(schritte + 1);
  const lat = new Float64Array(schritte + 1);
  lon[0] = laenge0;
  lat[0] = breite0;
  const jeBreite = meterJeGrad(breite0)[1];
  let i = 0;
  let nordM = 0;
  for (let w = 0; w < schritte; w++) {
    // Heading is taken at the middle of the step, which follows a curve more closely than its
    // start would.
    const s = (w + 0.5) * f;
    while (i < teile.length - 1 && s >= enden[i + 1]) i++;
    const u = s - enden[i];
    const k = kruemmungen[i] / 1e11;
    const g = teile[i] < 1e-12 ? 0 : (kruemmungen[i + 1] / 1e11 - k) / teile[i];
    const h = richtung + drehung[i] + k * u + 0.5 * g * u * u;
    const nord = f * Math.sin(h);
    nordM += nord;
    // `nordM` already includes this step, so half of it is taken off to get the scale at the
    // step's middle latitude.
    const [mx, mz] = meterJeGrad(breite0 + (nordM - nord / 2) / jeBreite);
    lon[w + 1] = lon[w] + (f * Math.cos(h)) / mx;
    lat[w + 1] = lat[w] + nord / mz;
  }
  return { lon, lat, laenge };
}
