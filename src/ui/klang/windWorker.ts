/*
 * Shapes one loop per message and hands its channel buffers over without copying.
 */
import { formeWindschleife } from "./windschleifen.ts";
import type { Windstufe } from "./windtafel.ts";

self.onmessage = ({ data }: MessageEvent<Windstufe>) => {
  const schleife = formeWindschleife(data);
  self.postMessage(schleife, { transfer: schleife.map(({ buffer }) => buffer) });
};
