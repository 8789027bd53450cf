// Woraus die Welt besteht. Ein neuer Teil ist eine Zeile hier.
import { bahnrandTeil } from "./bahn/bahnrandTeil.ts";
import { bautruppTeil } from "./bautrupp/bautruppTeil.ts";
import { bilderTeil } from "./bilder/bilderTeil.ts";
import { fernorteTeil } from "./bilder/fernorteTeil.ts";
import { fernwahrzeichenTeil } from "./bilder/fernwahrzeichenTeil.ts";
import { landTeil } from "./boden/landTeil.ts";
import { dampfTeil } from "./dampf/dampfTeil.ts";
import { fahrtTeil } from "./fahrt/fahrtTeil.ts";
import { bahnTeil } from "./gleis/bahnTeil.ts";
import { jahreszeitTeil } from "./jahreszeit/jahreszeitTeil.ts";
import { kameraTeil } from "./kamera/kameraTeil.ts";
import { windTeil } from "./klang/windTeil.ts";
import { lichtTeil } from "./licht/lichtTeil.ts";
import { letztesBildTeil } from "./messen/letztesBildTeil.ts";
import { schneeTeil } from "./schnee/schneeTeil.ts";
import { wehenTeil } from "./schnee/wehen/wehenTeil.ts";
import { tunnelTeil } from "./tunnel/tunnelTeil.ts";
import { voegelTeil } from "./voegel/voegelTeil.ts";
import type { Weltteil } from "./weltteil.ts";
import { wetterTeil } from "./wetter/wetterTeil.ts";
import { zugTeil } from "./zug/zugTeil.ts";

// biome-ignore format: je Teil eine Zeile
export const WELTTEILE: readonly Weltteil[] = [
  fahrtTeil,
  kameraTeil,
  jahreszeitTeil,
  bilderTeil,
  landTeil,
  fernorteTeil,
  fernwahrzeichenTeil,
  schneeTeil,
  wehenTeil,
  voegelTeil,
  bahnTeil,
  bahnrandTeil,
  bautruppTeil,
  tunnelTeil,
  zugTeil,
  dampfTeil,
  wetterTeil,
  windTeil,
  lichtTeil,
  letztesBildTeil,
];
