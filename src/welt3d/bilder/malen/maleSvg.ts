// Der Browser malt die Zeichnung selbst. Er kann alles, hält aber solange die Seite an.
import type { Rasterer } from "../../../zeichnen/svg/bildpunkte.ts";

/**
 * Stretches the box to exactly w by h, even out of proportion, because malgroesse picks width and
 * height from its steps separately.
 */
export const maleSvg: Rasterer = async (markup, { x, y, width, height }, w, h) => {
  const masse = `width="${w}" height="${h}" viewBox="${x} ${y} ${width} ${height}" preserveAspectRatio="none"`;
  const bild = new Image();
  bild.src =
    "data:image/svg+xml;charset=utf-8," +
    encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" ${masse}>${markup}</svg>`);
  // Waits until the picture is ready to draw; unreadable markup rejects here and so reaches the
  // caller as an error.
  await bild.decode();
  const leinwand = Object.assign(document.createElement("canvas"), { width: w, height: h });
  const stift = leinwand.getContext("2d", { willReadFrequently: true });
  if (!stift) throw new Error("ohne 2D");
  stift.drawImage(bild, 0, 0, w, h);
  return { width: w, height: h, data: stift.getImageData(0, 0, w, h).data };
};
