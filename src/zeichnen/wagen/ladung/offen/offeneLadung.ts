import { holeDaempfung } from "../../../fahrzeug/farben";
import type { Tagesfarben } from "../../../fahrzeug/palette";
import type { Zufall } from "../../typen";
import { eintragIn } from "../../wagenart";
import { geladene, senkeHaufen } from "../anteil";
import { METALL_FARBEN, zeichneBarrenstapel } from "../barren";
import { zeichneChristbaumladung } from "./christbaeume";
import { zeichneHeuballen } from "./heu";
import { zeichneKnollenhaufen } from "./knollen";
import { zeichneSchieferplatten, zeichneSteinbloecke } from "./steine";
import { zeichneTorfsoden } from "./torf";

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
  const haufenOben = senkeHaufen(wandOben, boden, anteil);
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
      return barren("#2f2b29", 5.6, 3);
    default: {
      const metall = eintragIn(METALL_FARBEN, gut);
      return metall ? barren(metall, 4.2, 4) : null;
    }
  }
}
