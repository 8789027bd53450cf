// Die Wahrzeichen, jedes groß und daneben mit 2 Pixeln je Meter. Filter: Schlüssel oder Tafel.
// `hoehe=1100` und `breite=1500` begrenzen das große Bild, `licht=nacht` zündet die Fenster an, `wasser=1` stellt es ins Wasser,
// `schnee=1` lässt es schneien.
import { ladeAllePracht } from "../../../src/wahrzeichen/pracht.ts";
import { prachtbau } from "../../../src/wahrzeichen/prachtbau.ts";
import { FUNDSTELLEN } from "../../../src/wahrzeichen/verzeichnis.ts";
import { legeSchneeAuf } from "../schneebild.ts";
import type { Thema } from "../thema.ts";

/** So fein malt die Welt. */
const MAL_JE_METER = 18;
const KLEIN_JE_METER = 2;

export const thema: Thema = {
  pxJeMeter: KLEIN_JE_METER,
  async bilder({ hoehe = "560", breite = "1150", licht, wasser, schnee }) {
    const glas = licht === "nacht" ? "#ffd98a" : "#cfd8de";
    return [...(await ladeAllePracht())].map(([was, { B, H }]) => ({
      name: was,
      stichworte: [FUNDSTELLEN.get(was)!.tafel],
      zeichne() {
        const male = (x: number, jeMeter: number) => {
          const bild = prachtbau(was, x, 0, jeMeter * B, glas, { wasser: wasser === "1" });
          return schnee ? legeSchneeAuf(bild, jeMeter) : bild;
        };
        const gross = Math.min(MAL_JE_METER, Number(hoehe) / H, Number(breite) / B);
        const daneben = gross > 1.5 * KLEIN_JE_METER ? male(gross * (B + 2), KLEIN_JE_METER) : "";
        return `<g transform="scale(${gross / MAL_JE_METER})">${male(0, MAL_JE_METER)}</g>${daneben}`;
      },
    }));
  },
};
