/*
 * Draws a wagon for one side and picks the drawer by what the image name says and which type of
 * wagon was asked for. An empty wagon is decided first, then goods in their usual wagon, and what
 * is left is goods in another one.
 */
import { aufSeite } from "../../../zeichnen/fahrzeug/beschriftung.ts";
import { palette } from "../../../zeichnen/fahrzeug/palette.ts";
import { gueterwagen, zeichneLeerwagen } from "../../../zeichnen/wagen/gueterwagen.ts";
import { istKesselgut } from "../../../zeichnen/wagen/ladung/fluessig/fluessigladung.ts";
import { istLeerwagen, wagenart } from "../../../zeichnen/wagen/wagenart.ts";
import type { Wagenwahl } from "./motive.ts";

export function zeichneWagenblatt({ bild, art, bremserhaus, kisten, posten }: Wagenwahl, seite: 1 | -1): string {
  const tag = palette(40, "sommer");
  const kennung = `depot-${bild}`;
  const bildart = istKesselgut(bild) ? "kessel" : wagenart(bild);
  return aufSeite(seite, () => {
    if (istLeerwagen(bild)) return zeichneLeerwagen(bildart, tag, kennung, { bremserhaus });
    // Only this way passes on the crates. With a usual type of "kessel" and art "offen" the last
    // line draws instead, and it keeps the type "offen".
    if (!art || art === bildart) return gueterwagen(bild, tag, kennung, { bremserhaus, kisten, posten });
    // Die Ware reist in einem anderen Wagen als sonst: er bleibt, was er ist, und zeigt irgendeine Ladung.
    return zeichneLeerwagen(art, tag, kennung, { bremserhaus, posten, leer: false });
  });
}
