// Jede Ware auf ihrem Wagen; Kistenwaren im Kistenwagen. Filter: die Wagenart oder "kisten". Wünsche: bremserhaus=1
import { gueterwagen } from "../../../src/zeichnen/wagen/gueterwagen.ts";
import { KISTEN, LADUNG } from "../../../src/zug/waren/warentabelle.ts";
import type { Thema } from "../thema.ts";
import { TAG, wagenbild } from "./wagen.ts";

export const thema: Thema = {
  pxJeMeter: 48,
  bilder(wuensche) {
    const bremserhaus = Boolean(wuensche.bremserhaus);
    return Object.entries(LADUNG).map(([gut, { art, kg }]) => {
      const kisten = gut in KISTEN ? [{ gut, kisten: Math.round(kg / KISTEN[gut].kg) }] : null;
      return wagenbild(gut, kisten ? "kisten" : art, () => gueterwagen(gut, TAG, "w", { bremserhaus, kisten }));
    });
  },
};
