// Woraus die Welt besteht. Ein neuer Teil ist eine Zeile hier.
import { bilderTeil } from "./bilder/bilderTeil";
import { fernorteTeil } from "./bilder/fernorteTeil";
import { landTeil } from "./boden/landTeil";
import { fahrtTeil } from "./fahrt/fahrtTeil";
import { bahnTeil } from "./gleis/bahnTeil";
import { jahreszeitTeil } from "./jahreszeit/jahreszeitTeil";
import { kameraTeil } from "./kamera/kameraTeil";
import { windTeil } from "./klang/windTeil";
import { lichtTeil } from "./licht/lichtTeil";
import { schneeTeil } from "./schnee/schneeTeil";
import { wehenTeil } from "./schnee/wehen/wehenTeil";
import { voegelTeil } from "./voegel/voegelTeil";
import type { Weltteil } from "./weltteil";
import { wetterTeil } from "./wetter/wetterTeil";
import { zugTeil } from "./zug/zugTeil";

// biome-ignore format: je Teil eine Zeile
export const WELTTEILE: readonly Weltteil[] = [
  fahrtTeil,
  kameraTeil,
  jahreszeitTeil,
  bilderTeil,
  landTeil,
  fernorteTeil,
  schneeTeil,
  wehenTeil,
  voegelTeil,
  bahnTeil,
  zugTeil,
  wetterTeil,
  windTeil,
  lichtTeil,
];
