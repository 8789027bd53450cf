// Finger, Maus und Tasten in der Landschaft: ziehen dreht, zwei Finger oder das Rad zoomen, doppelt tippen stellt zurück.
import { fenster } from "../seitenlage.ts";
import { spielModus } from "../seitenparameter.ts";
import type { Zugkamera } from "./zugkamera.ts";

const GRAD_JE_PX = 0.22;
const NEIGE_JE_PX = 0.12;
const DOPPELT_MS = 320;
const RUHIG_PX = 8;

interface Finger {
  x: number;
  y: number;
}

export function bindeEingabe(kamera: Zugkamera): void {
  const finger = new Map<number, Finger>();
  let spanne = 0;
  // Path in pixels summed over all fingers since the first one went down; above RUHIG_PX the
  // gesture no longer counts as a tap.
  let bewegt = 0;
  let getipptMs = 0;

  const abstand = () => {
    const [a, b] = [...finger.values()];
    return Math.hypot(a.x - b.x, a.y - b.y);
  };

  fenster.addEventListener("pointerdown", (e) => {
    finger.set(e.pointerId, { x: e.clientX, y: e.clientY });
    // Reset only for the first finger, so movement during a pinch still counts when the last
    // finger lifts.
    if (finger.size === 1) bewegt = 0;
    if (finger.size === 2) spanne = abstand();
  });
  fenster.addEventListener("pointermove", (e) => {
    const f = finger.get(e.pointerId);
    if (!f) return;
    const dx = e.clientX - f.x;
    const dy = e.clientY - f.y;
    f.x = e.clientX;
    f.y = e.clientY;
    bewegt += Math.abs(dx) + Math.abs(dy);
    if (finger.size === 1) kamera.drehe(dx * GRAD_JE_PX * kamera.wunsch.seite, dy * NEIGE_JE_PX);
    else if (finger.size === 2) {
      const neu = abstand();
      // Fingers spreading from 100 to 200 px give 0.5, and a factor below 1 zooms in, as with the
      // plus key. The guard keeps a zero distance out of the division.
      if (spanne > 0 && neu > 0) kamera.zoome(spanne / neu);
      spanne = neu;
    }
  });
  const los = (e: PointerEvent) => {
    // Only lifting the last known finger can be a tap; delete returns false for a pointer that
    // never went down here.
    if (!finger.delete(e.pointerId) || finger.size > 0 || e.type === "pointercancel" || bewegt > RUHIG_PX) return;
    if (e.timeStamp - getipptMs < DOPPELT_MS) kamera.stelleZurueck();
    getipptMs = e.timeStamp;
  };
  fenster.addEventListener("pointerup", los);
  fenster.addEventListener("pointercancel", los);
  // Clamping to 120 limits one wheel event to a factor between about 0.83 and 1.21; thanks to the
  // exponential, equal steps up and down cancel out.
  fenster.addEventListener("wheel", (e) => kamera.zoome(Math.exp(Math.min(120, Math.max(-120, e.deltaY)) * 0.0016)));
  if (spielModus) return;
  window.addEventListener("keydown", (e) => {
    // Leaves combinations such as Ctrl and plus to the browser.
    if (e.ctrlKey || e.altKey || e.metaKey) return;
    const taste = e.key.toLowerCase();
    if (taste === "arrowleft") kamera.drehe(-4 * kamera.wunsch.seite, 0);
    else if (taste === "arrowright") kamera.drehe(4 * kamera.wunsch.seite, 0);
    else if (taste === "arrowup") kamera.drehe(0, 2);
    else if (taste === "arrowdown") kamera.drehe(0, -2);
    else if (taste === "+") kamera.zoome(0.9);
    else if (taste === "-") kamera.zoome(1.1);
  });
}
