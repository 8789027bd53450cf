// Dieselbe Strecke vom anderen Ende her gesehen, für einen Zug, der zurücksetzt.
import { Strecke, type Streckensegment } from "../../zug/strecke/strecke.ts";

/**
 * Turns a track end for end: positions count from the far end, grades change sign, curves swap
 * sides, signals drop out and the terminal stations trade places. The mirror is kept per track and
 * reused only while `segmente` is the same array object; segments edited in place would leave it
 * stale.
 */
const spiegel = new WeakMap<Strecke, { segmente: readonly Streckensegment[]; strecke: Strecke }>();

/** Das Segment, gegen die wachsenden Meter gesehen. */
export function wendeSegment(segment: Streckensegment): Streckensegment {
  const params = { ...segment.params };
  // `0 - slope` keeps a level grade at 0, where a plain minus would give -0.
  if (segment.type === "grade" && params.slope !== undefined) params.slope = 0 - params.slope;
  if (segment.type === "curve") params.direction = params.direction === "left" ? "right" : "left";
  return { ...segment, params };
}

export function spiegleStrecke(strecke: Strecke): Strecke {
  const bekannt = spiegel.get(strecke);
  if (bekannt?.segmente === strecke.segmente) return bekannt.strecke;
  const { laengeM } = strecke;
  const gespiegelt = new Strecke();
  gespiegelt.name = strecke.name;
  gespiegelt.laengeM = laengeM;
  gespiegelt.zielM = laengeM;
  gespiegelt.richtungVorwaerts = strecke.richtungVorwaerts;
  gespiegelt.startBahnhof = strecke.zielBahnhof;
  gespiegelt.zielBahnhof = strecke.startBahnhof;
  gespiegelt.segmente = strecke.segmente
    .filter(({ type }) => type !== "signal")
    .map((segment) => {
      const gewendet = wendeSegment(segment);
      // The old end becomes the new start, so the order holds: with 10 000 m, 1000 to 1500 becomes
      // 8500 to 9000.
      gewendet.start = laengeM - segment.end;
      gewendet.end = laengeM - segment.start;
      if (gewendet.params.mitte_m !== undefined) gewendet.params.mitte_m = laengeM - gewendet.params.mitte_m;
      return gewendet;
    })
    .sort((a, b) => a.start - b.start);
  gespiegelt.alleSegmente = gespiegelt.segmente;
  spiegel.set(strecke, { segmente: strecke.segmente, strecke: gespiegelt });
  return gespiegelt;
}
