import { holeDaempfung } from "../../../fahrzeug/farben";
import type { Tagesfarben } from "../../../fahrzeug/palette";
import type { Zufall } from "../../typen";
import { eintragIn } from "../../wagenart";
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
): string | null {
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
    );
  switch (gut) {
    case "Kartoffeln":
    case "Zuckerrüben":
      return zeichneKnollenhaufen(gut, von, bis, wandOben, f, zufall);
    case "Christbäume":
      return zeichneChristbaumladung(von, bis, wandOben, f, zufall);
    case "Heu":
      return zeichneHeuballen(von, bis, wandOben, boden, f, zufall);
    case "Marmor":
    case "Sandstein":
      return zeichneSteinbloecke(gut, von, bis, wandOben, boden, f, zufall);
    case "Torf":
      return zeichneTorfsoden(von, bis, wandOben, f, zufall);
    case "Schiefer":
      return zeichneSchieferplatten(von, bis, wandOben, boden, f, zufall);
    case "Asphalt":
      return barren("#2f2b29", 5.6, 3);
    default: {
      const metall = eintragIn(METALL_FARBEN, gut);
      return metall ? barren(metall, 4.2, 4) : null;
    }
  }
}
