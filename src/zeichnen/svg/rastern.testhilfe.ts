/*
 * Wraps the markup in an SVG whose viewBox is the requested box, stretched to w by h pixels
 * regardless of proportions, and renders it without system fonts.
 */
import { Resvg } from "@resvg/resvg-js";
import type { Rasterer } from "./bildpunkte.ts";

/** Malt ohne Browser, für Tests. */
export const rastereImTest: Rasterer = async (markup, { x, y, width, height }, w, h) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${x} ${y} ${width} ${height}" preserveAspectRatio="none">${markup}</svg>`;
  const { pixels } = new Resvg(svg, { font: { loadSystemFonts: false } }).render();
  return { width: w, height: h, data: Uint8ClampedArray.from(pixels) };
};
