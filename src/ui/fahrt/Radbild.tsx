/*
 * Draws the handwheel in a 200 by 200 space centred on (100, 100). Spokes and beads are computed
 * once at load, and memo without props keeps a parent's render from redrawing them.
 */
import { memo } from "react";

/**
 * Starts at the top and runs clockwise, since SVG's y axis points down. With 5 points and radius
 * 76, the first is (100, 24) and the second (172.3, 76.5).
 */
const rundum = (anzahl: number, radius: number) =>
  Array.from({ length: anzahl }, (_, i) => {
    const w = (i * 2 * Math.PI) / anzahl;
    return { x: Number((100 + radius * Math.sin(w)).toFixed(1)), y: Number((100 - radius * Math.cos(w)).toFixed(1)) };
  });

/**
 * The rounded coordinates double as React keys, so points within a set must stay distinct to one
 * decimal.
 */
const SPEICHEN = rundum(5, 76);
const PERLEN = rundum(20, 78);

/** Ring, Speichen, Nabe und Griff des Handrads. */
export const Radbild = memo(function Radbild() {
  return (
    <>
      <g className="handrad__speichen">
        {SPEICHEN.map(({ x, y }) => (
          <path key={`${x} ${y}`} d={`M100 100L${x} ${y}`} />
        ))}
      </g>
      <circle className="handrad__ring handrad__ring--tief" cx="100" cy="100" r="80" />
      <circle className="handrad__ring" cx="100" cy="100" r="80" />
      <circle className="handrad__ring handrad__ring--glanz" cx="100" cy="100" r="83" />
      {PERLEN.map(({ x, y }) => (
        <circle key={`${x} ${y}`} className="handrad__perle" cx={x} cy={y} r="2.6" />
      ))}
      <circle className="handrad__nabe" cx="100" cy="100" r="20" />
      <circle className="handrad__perle" cx="100" cy="100" r="8" />
      <circle className="handrad__knauf" cx="100" cy="21" r="14" />
    </>
  );
});
