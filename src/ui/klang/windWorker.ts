import { formeWindschleife } from "./windschleifen";
import type { Windstufe } from "./windtafel";

self.onmessage = ({ data }: MessageEvent<Windstufe>) => {
  const schleife = formeWindschleife(data);
  self.postMessage(schleife, { transfer: schleife.map(({ buffer }) => buffer) });
};
