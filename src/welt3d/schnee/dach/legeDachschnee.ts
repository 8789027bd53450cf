// Legt den gefundenen Schnee auf ein gemaltes Haus.
import type { Bildtafel } from "../../bilder/bildtafel.ts";
import { schreibeBildDaten } from "../../bilder/karte/bilddaten.ts";
import { dachFeldVon } from "../../bilder/karte/bildklassen.ts";
import { punktBytes } from "../../bilder/karte/bildschichten.ts";
import type { Motiv } from "../../bilder/liste/bildplan.ts";
import { passtInDenSpeicher } from "../../bilder/malen/freierSpeicher.ts";
import { schneestand } from "../schneestand.ts";
import { verkleinereMaske } from "./suchmass.ts";

interface Schneemaske {
  w: number;
  h: number;
  punkte: Uint8Array<ArrayBuffer>;
}

/** Kommt der Zug näher, malt sich ein Wahrzeichen feiner; sein Dach soll darüber nicht wieder kahl werden. */
const gemerkt = new WeakMap<Motiv, Schneemaske>();

/** Ohne Maske bleibt das Haus kahl. */
export function legeDachschnee(bild: Bildtafel, maske: Schneemaske | null): void {
  const feld = maske && bild.klasse && dachFeldVon(bild.klasse);
  bild.dachLeer = !feld || !passtInDenSpeicher(feld);
  if (!feld || bild.dachLeer) return;
  if (bild.wz) gemerkt.set(bild.motiv, maske);
  const { width, height } = bild.tex.image;
  const klein = verkleinereMaske(maske.punkte, maske.w, maske.h, width, height);
  bild.texDach = feld.belege(klein.data, klein.width, klein.height);
  bild.bytes += punktBytes(bild.texDach.image, 2);
  schreibeBildDaten(bild);
}

export function legeGemerktenDachschnee(bild: Bildtafel): void {
  const maske = schneestand.schneeBildLage !== "aus" && gemerkt.get(bild.motiv);
  if (maske) legeDachschnee(bild, maske);
}
