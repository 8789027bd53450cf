// Malt Zeichnungen auf eine Leinwand ohne Seite. Der Browser malt SVG nur im Faden des Spiels und hielte es dabei an.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { type Abbildung, aufBild, type Kasten, leseZahlen, verkette } from "./abbildung.ts";
import type { Bildpunkte } from "./bildpunkte.ts";
import { type Figur, type Form, type Gruppe, leseFiguren, type Schrift, type Stil, zahlVon } from "./figuren.ts";
import { figurKasten, mitRand } from "./svgKasten.ts";

type Stift = OffscreenCanvasRenderingContext2D | CanvasRenderingContext2D;

/** Die Zeichnung nutzt etwas, das nur der Browser selbst malen kann. */
export class FremdesSvg extends Error {}

function neuerStift(w: number, h: number): OffscreenCanvasRenderingContext2D {
  const leinwand = typeof OffscreenCanvas === "undefined" ? null : new OffscreenCanvas(w, h);
  // `maleAufLeinwand` reads the pixels back, which this option prepares the canvas for.
  const stift = leinwand?.getContext("2d", { willReadFrequently: true });
  if (!stift) throw new FremdesSvg("ohne 2D");
  return stift;
}

function nimmFuellung(stift: Stift, stil: Stil, deckung: number): boolean {
  if (stil.fill === "none") return false;
  // Eine unlesbare Farbe ließe die vorige stehen.
  stift.fillStyle = "#000";
  stift.fillStyle = stil.fill;
  // `globalAlpha` is replaced, not multiplied, so the full product has to be set: `deckung` 0.5
  // with `fill-opacity` 0.5 gives 0.25.
  stift.globalAlpha = deckung * begrenze(zahlVon(stil["fill-opacity"], 1));
  return true;
}

function nimmStrich(stift: Stift, stil: Stil, deckung: number): boolean {
  const breite = zahlVon(stil["stroke-width"], 1);
  // The canvas ignores a line width of zero and would keep the previous one, so such a stroke must
  // end here.
  if (stil.stroke === "none" || breite <= 0) return false;
  // The canvas also ignores an unreadable colour; the stroke then stays transparent instead of
  // taking the colour of the figure before.
  stift.strokeStyle = "transparent";
  stift.strokeStyle = stil.stroke;
  stift.globalAlpha = deckung * begrenze(zahlVon(stil["stroke-opacity"], 1));
  stift.lineWidth = breite;
  stift.lineCap = stil["stroke-linecap"] as CanvasLineCap;
  stift.lineJoin = stil["stroke-linejoin"] as CanvasLineJoin;
  stift.miterLimit = zahlVon(stil["stroke-miterlimit"], 4);
  // A dash pattern stays set on the context, so a solid line has to clear it with an empty list.
  stift.setLineDash(stil["stroke-dasharray"] === "none" ? [] : leseZahlen(stil["stroke-dasharray"]));
  stift.lineDashOffset = zahlVon(stil["stroke-dashoffset"]);
  return true;
}

function maleForm(stift: Stift, { element, d, stil }: Form, deckung: number): void {
  const pfad = new Path2D(d);
  if (element !== "line" && nimmFuellung(stift, stil, deckung)) {
    stift.fill(pfad, stil["fill-rule"] === "evenodd" ? "evenodd" : "nonzero");
  }
  // Comes after the fill so that the inner half of the outline is not covered.
  if (nimmStrich(stift, stil, deckung)) stift.stroke(pfad);
}

/** Winzige Schriftgrade rundet der Browser; darum wird groß gesetzt und verkleinert. */
const SATZGROESSE = 64;

function maleSchrift(stift: Stift, { text, x, y, stil }: Schrift, deckung: number): void {
  const k = zahlVon(stil["font-size"], 16) / SATZGROESSE;
  const anker = stil["text-anchor"];
  stift.transform(k, 0, 0, k, x, y);
  stift.font = `${stil["font-style"]} ${stil["font-weight"]} ${SATZGROESSE}px ${stil["font-family"]}`;
  // The scaling by `k` shrinks the spacing too, so it is divided by `k` first: at font size 16,
  // `k` is 0.25 and a spacing of 1 is set as 4px.
  stift.letterSpacing = `${zahlVon(stil["letter-spacing"]) / k}px`;
  stift.textAlign = anker === "middle" ? "center" : anker === "end" ? "right" : "left";
  if (nimmFuellung(stift, stil, deckung)) stift.fillText(text, 0, 0);
  if (!nimmStrich(stift, stil, deckung)) return;
  stift.lineWidth /= k;
  stift.strokeText(text, 0, 0);
}

function beschneide(stift: Stift, formen: readonly Form[], bild: Abbildung): void {
  const pfad = new Path2D();
  for (const { d, m } of formen) pfad.addPath(new Path2D(d), new DOMMatrix([...verkette(bild, m)]));
  // The path is already in pixels through `verkette(bild, m)`; a transform still in place would
  // shift it a second time. An empty list gives an empty path, which hides everything.
  stift.resetTransform();
  stift.clip(pfad, formen[0]?.stil["clip-rule"] === "evenodd" ? "evenodd" : "nonzero");
}

/**
 * Without this kind of canvas, `male` passes a group's opacity on to its children one by one.
 */
const KANN_FOLIEN = typeof OffscreenCanvas !== "undefined";

/** Eine durchscheinende Gruppe deckt als Ganzes: Wo ihre Formen einander überlappen, wird sie nicht dunkler. */
function maleAufFolie(stift: Stift, gruppe: Gruppe, bild: Abbildung, deckung: number): void {
  const { x, y, width, height } = mitRand(figurKasten(gruppe), 1, 1);
  // Just scale and shift are taken from `bild`, which suffices because `aufBild` yields no
  // rotation or skew.
  const [kx, , , ky, e, f] = bild;
  const links = Math.max(0, Math.floor(kx * x + e));
  const oben = Math.max(0, Math.floor(ky * y + f));
  const w = Math.min(stift.canvas.width, Math.ceil(kx * (x + width) + e)) - links;
  const h = Math.min(stift.canvas.height, Math.ceil(ky * (y + height) + f)) - oben;
  if (!(w > 0 && h > 0)) return;
  const folie = neuerStift(w, h);
  // The children are drawn without the group's opacity, shifted so that the sheet's corner is at
  // 0, 0. `deckung` then applies once to the finished sheet: two overlapping shapes at 0.5 stay at
  // 0.5, where single drawing would reach 0.75.
  for (const kind of gruppe.kinder) male(folie, kind, [kx, 0, 0, ky, e - links, f - oben]);
  stift.resetTransform();
  stift.globalAlpha = deckung;
  stift.drawImage(folie.canvas, links, oben);
}

export function male(stift: Stift, figur: Figur, bild: Abbildung, aussen = 1): void {
  const deckung = aussen * figur.deckung;
  if (figur.art !== "gruppe") {
    stift.setTransform(...verkette(bild, figur.m));
    if (figur.art === "form") maleForm(stift, figur, deckung);
    else maleSchrift(stift, figur, deckung);
    return;
  }
  if (figur.ausschnitt) {
    // A clip can only be narrowed, so the state before it is saved here and brought back after the
    // children.
    stift.save();
    beschneide(stift, figur.ausschnitt, bild);
  }
  // A single child gets the opacity directly, which saves the extra canvas.
  if (KANN_FOLIEN && deckung < 1 && figur.kinder.length > 1) maleAufFolie(stift, figur, bild, deckung);
  else for (const kind of figur.kinder) male(stift, kind, bild, deckung);
  if (figur.ausschnitt) stift.restore();
}

export async function maleAufLeinwand(markup: string, kasten: Kasten, w: number, h: number): Promise<Bildpunkte> {
  const { wurzel, fremd } = leseFiguren(markup);
  // Checked before painting, so a foreign drawing rejects the promise instead of giving a partial
  // image.
  if (fremd) throw new FremdesSvg(fremd);
  const stift = neuerStift(w, h);
  male(stift, wurzel, aufBild(kasten, w, h));
  return { width: w, height: h, data: stift.getImageData(0, 0, w, h).data };
}
