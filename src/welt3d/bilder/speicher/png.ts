/*
 * Turns raw pixels into PNG blobs and back. Encoding goes to a worker through one shared
 * Fadenpost, or to a canvas on the page if OffscreenCanvas is missing, the post is broken or no
 * bitmap can be made.
 */
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import { Fadenpost } from "../../../zug/grund/fadenpost.ts";
import { alsBilddatei, neueLeinwand } from "../../leinwand.ts";

export interface PngAuftrag {
  id: number;
  bild: ImageBitmap;
}

export interface PngAntwort {
  id: number;
  b: Blob | null;
}

const FRIST_MS = 60_000;

const post = new Fadenpost<PngAuftrag, PngAntwort>(
  () => new Worker(new URL("./pngWorker.ts", import.meta.url), { type: "module" }),
  ({ id }) => id,
  FRIST_MS,
);

const holePngWorker = () => (typeof OffscreenCanvas === "undefined" || post.kaputt ? null : post);

function kodiereSelbst(punkte: ImageData): Promise<Blob | null> {
  const leinwand = neueLeinwand(punkte.width, punkte.height);
  leinwand.getContext("2d")?.putImageData(punkte, 0, 0);
  return alsBilddatei(leinwand, "image/png");
}

export async function kodierePng({ data, width, height }: Bildpunkte): Promise<Blob | null> {
  const punkte = new ImageData(data, width, height);
  const faden = holePngWorker();
  const bild = faden && (await createImageBitmap(punkte).catch(() => null));
  if (!faden || !bild) return kodiereSelbst(punkte);
  // Once the worker has been asked, a failure gives null with no second try on the page;
  // speichereBild then stores nothing.
  const antwort = await faden.frage((id) => ({ id, bild }), [bild]).catch(() => null);
  return antwort?.b ?? null;
}

/**
 * Keeps colour values from being premultiplied by alpha or converted on decoding.
 */
export const dekodierePng = (png: Blob): Promise<ImageBitmap> =>
  createImageBitmap(png, { premultiplyAlpha: "none", colorSpaceConversion: "none" });
