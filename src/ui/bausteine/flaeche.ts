// Wo etwas im Fenster liegt, auch wenn es verkleinert ist. Safari bis 26.1 und Chrome bis 127 nennen von einem Element
// mit `zoom` die Maße davor, neuere Browser die danach.
import { spaeterWert } from "../../zug/grund/spaeteWerte.ts";

const PROBE_PX = 10;
const PROBE_ZOOM = 2;

const enthaeltZoom = spaeterWert(() => {
  const probe = document.createElement("i");
  probe.style.cssText = `position:fixed;width:${PROBE_PX}px;height:1px;visibility:hidden;zoom:${PROBE_ZOOM}`;
  document.body.append(probe);
  const { width } = probe.getBoundingClientRect();
  probe.remove();
  return width > (PROBE_PX * (1 + PROBE_ZOOM)) / 2;
});

function zoomVon(element: Element): number {
  let zoom = 1;
  for (let teil: Element | null = element; teil; teil = teil.parentElement) {
    zoom *= Number(getComputedStyle(teil).zoom) || 1;
  }
  return zoom;
}

/** Wie `getBoundingClientRect`, aber in jedem Browser in den Maßen des Fensters. */
export function messeFlaeche(element: Element): DOMRect {
  const flaeche = element.getBoundingClientRect();
  if (enthaeltZoom()) return flaeche;
  const zoom = zoomVon(element);
  return new DOMRect(flaeche.x * zoom, flaeche.y * zoom, flaeche.width * zoom, flaeche.height * zoom);
}
