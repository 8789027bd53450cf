/*
 * Chooses the picture for goods in an open wagon. Loose goods receive a lowered top edge, while
 * stacked goods receive the wall's edge together with `anteil` and reduce their own layers. Names
 * outside the switch are looked up among the metals, and if that fails too the result is null, on
 * which `zeichneSchuettgut` falls back to bricks or a plain heap.
 */
import { holeDaempfung } from "../../../fahrzeug/farben.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import type { Zufall } from "../../typen.ts";
import { eintragIn } from "../../wagenart.ts";
import { geladene, senkeHaufen } from "../anteil.ts";
import { METALL_FARBEN, zeichneBarrenstapel } from "../barren.ts";
import { zeichneChristbaumladung } from "./christbaeume.ts";
import { zeichneHeuballen } from "./heu.ts";
import { zeichneKnollenhaufen } from "./knollen.ts";
import { zeichneSchieferplatten, zeichneSteinbloecke } from "./steine.ts";
import { zeichneTorfsoden } from "./torf.ts";

/** Null, wenn die Ware kein eigenes Bild hat. */
export function zeichneOffeneLadung(
  gut: string,
  von: number,
  bis: number,
  wandOben: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil = 1,
): string | null {
  // Only the tubers and the peat use this; passing it to a drawer that also takes `anteil` would
  // apply the share twice.
  const haufenOben = senkeHaufen(wandOben, boden, anteil);
  // Shared by asphalt and the metals. `hoehe` is measured from the wall's top edge upwards, so 5.6
  // puts the top of the stack at `wandOben - 5.6`. The stack is inset by 0.6 at both ends.
  const barren = (farbe: string, hoehe: number, stapel: number) =>
    zeichneBarrenstapel(
      von + 0.6,
      bis - 0.6,
      boden,
      wandOben - hoehe,
      holeDaempfung(f)(farbe),
      stapel,
      wandOben + 0.5,
      gut === "Eisen",
      geladene(stapel, anteil),
    );
  switch (gut) {
    case "Kartoffeln":
    case "Zuckerrüben":
      return zeichneKnollenhaufen(gut, von, bis, haufenOben, f, zufall);
    case "Christbäume":
      return zeichneChristbaumladung(von, bis, wandOben, boden, f, zufall, anteil);
    case "Heu":
      return zeichneHeuballen(von, bis, wandOben, boden, f, zufall, anteil);
    case "Marmor":
    case "Sandstein":
      return zeichneSteinbloecke(gut, von, bis, wandOben, boden, f, zufall, anteil);
    case "Torf":
      return zeichneTorfsoden(von, bis, haufenOben, f, zufall);
    case "Schiefer":
      return zeichneSchieferplatten(von, bis, wandOben, boden, f, zufall, anteil);
    case "Asphalt":
      // Asphalt is not in the switch's metal lookup, so it brings its own colour and a taller
      // stack.
      return barren("#2f2b29", 5.6, 3);
    default: {
      // The table decides which names count as metal; a new entry there is drawn as bars without
      // any change here.
      const metall = eintragIn(METALL_FARBEN, gut);
      return metall ? barren(metall, 4.2, 4) : null;
    }
  }
}
