// Rechnet das Wetter ganzer Tage, damit die Seite darüber nicht stockt.

import { rechneTageswetter } from "../../lauf/wetter/wetterstationen";
import { setzeSpieldaten } from "../../zug/daten/spieldaten";
import type { AnWetterfaden, Tagesantwort } from "./wetterfaden";

self.onmessage = ({ data }: MessageEvent<AnWetterfaden>) => {
  if ("daten" in data) setzeSpieldaten(data.daten);
  else {
    const tag = rechneTageswetter(data.anfangMs);
    self.postMessage({ nr: data.nr, tag } satisfies Tagesantwort, { transfer: [tag.buffer] });
  }
};
