// Die Häuser und Laternen der gebauten Kacheln als Lichter der Nacht.
import { JE_STUECK } from "../../welt/kachel/kacheldaten.ts";
import { baumBilder } from "../bilder/bildtafel.ts";
import { hausWach } from "../bilder/hauslicht.ts";
import { gebauteKacheln } from "../boden/gebauteKacheln.ts";
import { tagesStand } from "../wetter/wetterstand.ts";
import type { Lichtzaehler } from "./lichtkarte.ts";

/** Ein Haus zählt so viel, wie von seinesgleichen zu dieser Stunde wach sind. */
export function zaehleHauslichter(zaehle: Lichtzaehler): void {
  for (const bild of baumBilder) {
    const wach = bild.licht ? Math.min(1, hausWach(bild, tagesStand.stunde)) : 0;
    if (wach === 0) continue;
    for (const { baeume, steht } of gebauteKacheln.values()) {
      const stuecke = baeume[bild.nr];
      if (steht && stuecke)
        for (let k = 0; k < stuecke.length; k += JE_STUECK) zaehle(stuecke[k], stuecke[k + 2], wach);
    }
  }
}
