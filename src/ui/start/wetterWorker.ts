// Rechnet das Wetter ganzer Tage, damit die Seite darüber nicht stockt.

import { rechneTageswetter } from "../../lauf/wetter/wetterstationen.ts";
import { setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import type { AnWetterfaden, Tagesantwort } from "./wetterfaden.ts";

self.onmessage = ({ data }: MessageEvent<AnWetterfaden>) => {
  if ("daten" in data) setzeSpieldaten(data.daten);
  else {
    const tag = rechneTageswetter(data.anfangMs);
    self.postMessage({ nr: data.nr, tag } satisfies Tagesantwort, { transfer: [tag.buffer] });
  }
};
