// Woraus die Welt besteht. Ein neuer Teil ist eine Zeile hier.
import { bahnrandTeil } from "./bahn/bahnrandTeil";
import { bautruppTeil } from "./bautrupp/bautruppTeil";
import { bilderTeil } from "./bilder/bilderTeil";
import { fernorteTeil } from "./bilder/fernorteTeil";
import { fernwahrzeichenTeil } from "./bilder/fernwahrzeichenTeil";
import { landTeil } from "./boden/landTeil";
import { dampfTeil } from "./dampf/dampfTeil";
import { fahrtTeil } from "./fahrt/fahrtTeil";
import { bahnTeil } from "./gleis/bahnTeil";
import { jahreszeitTeil } from "./jahreszeit/jahreszeitTeil";
import { kameraTeil } from "./kamera/kameraTeil";
import { windTeil } from "./klang/windTeil";
import { lichtTeil } from "./licht/lichtTeil";
import { letztesBildTeil } from "./messen/letztesBildTeil";
import { schneeTeil } from "./schnee/schneeTeil";
import { wehenTeil } from "./schnee/wehen/wehenTeil";
import { tunnelTeil } from "./tunnel/tunnelTeil";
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
