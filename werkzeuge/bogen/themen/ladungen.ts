// Jede Ware auf ihrem Wagen; Kistenwaren im Kistenwagen. Filter: die Wagenart oder "kisten".
// Wünsche: bremserhaus=1, voll=0.3 (so weit beladen)
import { gueterwagen } from "../../../src/zeichnen/wagen/gueterwagen.ts";
import { fassungVonArt } from "../../../src/zug/waren/mengen.ts";
import { KISTEN, LADUNG } from "../../../src/zug/waren/warentabelle.ts";
import type { Thema } from "../thema.ts";
import { TAG, wagenbild } from "./wagen.ts";

export const thema: Thema = {
  pxJeMeter: 48,
  bilder(wuensche) {
    const bremserhaus = Boolean(wuensche.bremserhaus);
    const voll = Number(wuensche.voll ?? 1);
    return Object.entries(LADUNG).map(([gut, { art, kg }]) => {
      const kisten = gut in KISTEN ? [{ gut, kisten: Math.round((voll * kg) / KISTEN[gut].kg) }] : null;
      const posten = [{ gut, menge: Math.ceil(voll * fassungVonArt(gut, art, bremserhaus)) }];
      return wagenbild(gut, kisten ? "kisten" : art, () => gueterwagen(gut, TAG, "w", { bremserhaus, kisten, posten }));
    });
  },
};
