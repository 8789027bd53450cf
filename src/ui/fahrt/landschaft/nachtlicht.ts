// Wie Gemaltes bei Nacht aussieht: dunkel, und die Fenster leuchten.

const NACHTBLAU = "8, 15, 24";
const NACHT_DECKT = 0.8;
export const LICHT = "#ffd27a";

/** Wie hell erleuchtete Fenster in der Nacht stehen. */
export const leuchtkraft = (nacht: number) => Math.min(1, nacht * 1.4);

/** Taucht alles Gemalte in die Nacht; auch was danach kommt, färbt nur noch Gemaltes. */
export function dunkleAb(stift: CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D, nacht: number): void {
  stift.globalCompositeOperation = "source-atop";
  stift.save();
  stift.resetTransform();
  stift.globalAlpha = 1;
  stift.fillStyle = `rgba(${NACHTBLAU}, ${NACHT_DECKT * nacht})`;
  stift.fillRect(0, 0, stift.canvas.width, stift.canvas.height);
  stift.restore();
}
