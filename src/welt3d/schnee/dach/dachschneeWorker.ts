/*
 * Runs dachschneeMaske per message and answers under the same nr, handing over the mask's buffer
 * without copying.
 */
import { dachschneeMaske } from "./dachschneeMaske.ts";
import type { DachschneeAntwort, DachschneeAuftrag } from "./frageDachschnee.ts";

self.onmessage = ({ data: { nr, d, k, w, h, o } }: MessageEvent<DachschneeAuftrag>) => {
  const m = dachschneeMaske(d, k, w, h, o);
  self.postMessage({ nr, m } satisfies DachschneeAntwort, { transfer: m ? [m.buffer] : [] });
};
