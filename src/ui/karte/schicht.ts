import type { Ausschnitt } from "./ausschnitt.ts";

/** Schiebt etwas Gezeichnetes mit, ohne es neu zu zeichnen. `x` und `y` sind seine Ecke bei seinem Maßstab. */
export function schiebeMit(element: HTMLElement, massstab: number, x: number, y: number, jetzt: Ausschnitt): void {
  const f = jetzt.massstab / massstab;
  if (f === 1) {
    // Auf ganzen Gerätepunkten, sonst verschwimmt die Schrift.
    const dichte = devicePixelRatio || 1;
    const ganz = (px: number) => Math.round(px * dichte) / dichte;
    element.style.transform = `translate(${ganz(x - jetzt.links)}px, ${ganz(y - jetzt.oben)}px)`;
  } else {
    element.style.transform = `translate(${x * f - jetzt.links}px, ${y * f - jetzt.oben}px) scale(${f})`;
  }
}
