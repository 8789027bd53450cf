// Woraus die Welt besteht. Ein neuer Teil ist eine Zeile hier.
import { landTeil } from "./boden/landTeil";
import { fahrtTeil } from "./fahrt/fahrtTeil";
import { bahnTeil } from "./gleis/bahnTeil";
import { kameraTeil } from "./kamera/kameraTeil";
import { lichtTeil } from "./licht/lichtTeil";
import type { Weltteil } from "./weltteil";
import { wetterTeil } from "./wetter/wetterTeil";
import { zugTeil } from "./zug/zugTeil";

// biome-ignore format: je Teil eine Zeile
export const WELTTEILE: readonly Weltteil[] = [
  fahrtTeil,
  kameraTeil,
  landTeil,
  bahnTeil,
  zugTeil,
  wetterTeil,
  lichtTeil,
];
