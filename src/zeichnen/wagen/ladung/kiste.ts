// Eine Kiste im Kistenwagen, mit dem Zeichen ihrer Ware.
import { KISTEN } from "../../../zug/waren/warentabelle.ts";
import { heller, holeDaempfung, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { BEIDSEITS, kreis, mittig, pfad, rechteck, reihe, senkrecht, svg, waagrecht } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../fahrzeug/stile.ts";
import { maskiereText } from "../../stift/svgtext.ts";
import { beiAnteilen, gestrichelt, hochweg, mitUmriss, querweg, wege } from "../striche.ts";
import { eintragIn } from "../wagenart.ts";
import { tiefer } from "../wagenfarben.ts";

/**
 * Draws the mark centred on (x, y). Most shapes scale with `r`, while "band" runs along the crate
 * and therefore uses `halbeHoehe`.
 */
function zeichneKistenmarke(
  art: string,
  x: number,
  y: number,
  halbeHoehe: number,
  farbe: string,
  f: Tagesfarben,
): string {
  // Grows with the crate up to a limit: a half height of 1 gives 0.62, and from about 1.53 on it
  // stays at 0.95.
  const r = Math.min(0.95, 0.62 * halbeHoehe);
  // Converts offsets given in units of `r` into a point, so that the shapes keep their proportions
  // at any size.
  const bei = (dx: number, dy: number) => svg`${x + dx * r} ${y + dy * r}`;
  switch (art) {
    case "uhr":
      return (
        kreis(x, y, r, mitUmriss(farbe, 0.14)) +
        pfad(`M${bei(0, -0.7)}L${bei(0, 0)}L${bei(0.5, 0.2)}`, strich(UMRISS_FARBE, 0.12))
      );
    // A filled square with lighter strokes on it. All measures derive from the side `q`, and `y -
    // q / 2` puts its centre on y.
    case "stempel": {
      const q = 1.5 * r;
      const zeichen = [-0.25, 0.2].map((dx) => hochweg(x + dx * q, y - 0.3 * q, y + 0.3 * q));
      return (
        mittig(x, y - q / 2, q, q, flaeche(farbe)) +
        wege([...zeichen, querweg(x - 0.35 * q, x + 0.35 * q, y)], stumpf(heller(farbe, 0.55), 0.12))
      );
    }
    case "band":
      // Stops 0.1 short of the top and bottom edges so that the crate's outline stays visible. The
      // two triangles meet at the ribbon and form a bow.
      return (
        senkrecht(x - 0.35, y - halbeHoehe + 0.1, y + halbeHoehe - 0.1, stumpf(farbe, 0.5)) +
        wege(
          BEIDSEITS.map((s) => svg`M${x - 0.35} ${y}l${0.8 * s} -0.45v0.9z`),
          flaeche(farbe),
        )
      );
    case "rosette":
      return kreis(x, y, r, gestrichelt(stumpf(farbe, 0.32), "0.3 0.22")) + kreis(x, y, 0.35 * r, flaeche(farbe));
    // The outline starts and ends at `ferse`, so both halves join there; moving that point keeps
    // the shape closed.
    case "sohle": {
      const ferse = svg`${x - 1.3 * r} ${y + 0.05}`;
      const oben = `M${ferse}Q${bei(-1.3, -0.55)} ${bei(-0.3, -0.5)}L${bei(0.9, -0.3)}`;
      const unten = `Q${bei(1.4, 0)} ${bei(0.9, 0.35)}L${bei(-0.3, 0.5)}Q${bei(-1.3, 0.6)} ${ferse}Z`;
      return pfad(oben + unten, mitUmriss(farbe, 0.1));
    }
    case "tupfen": {
      // The tone is a parameter because only the first dot takes the mark's colour; the other two
      // have fixed ones.
      const tupfen = (dx: number, dy: number, ton: string) => kreis(x + dx * r, y + dy * r, 0.45 * r, flaeche(ton));
      const daempfe = holeDaempfung(f);
      return tupfen(-0.95, 0.2, farbe) + tupfen(0, -0.35, daempfe("#a8322a")) + tupfen(0.95, 0.2, daempfe("#d8b23a"));
    }
    case "schild":
      return (
        mittig(x, y - 0.55 * r, 2.2 * r, 1.1 * r, mitUmriss(farbe, 0.12)) +
        waagrecht(x - 0.704 * r, x + 0.704 * r, y, stumpf(tiefer(farbe, 0.55), 0.14))
      );
    // Also reached with the empty mark of goods that have no entry. The crate then simply stays
    // plain.
    default:
      return "";
  }
}

/** (x, y) ist die linke obere Ecke. */
export function zeichneKiste(
  x: number,
  y: number,
  breite: number,
  hoehe: number,
  gut: string,
  farbe: string,
  markenFarbe: string,
  f: Tagesfarben,
): string {
  const marke = eintragIn(KISTEN, gut)?.marke ?? "";
  // Distance of the upright battens from the edge: a tenth of the width, at most 0.55. A crate 4
  // wide gets 0.4, and from 5.5 on the limit holds.
  const rand = Math.min(0.55, 0.1 * breite);
  const leisten = [x + rand, x + breite - rand].map((stelle) => hochweg(stelle, y + 0.08, y + hoehe - 0.08));
  // Only a crate taller than 3.2 gets the cross batten.
  if (hoehe > 3.2) leisten.push(querweg(x + rand, x + breite - rand, y + hoehe / 2));
  // `maskiereText` escapes the name because it stands inside a quoted attribute. The mark "reifen"
  // is drawn here and not in `zeichneKistenmarke`, since its hoops sit at 30 and 70 percent of the
  // width, and that function does not know the width.
  return reihe(
    rechteck(x, y, breite, hoehe, `class="kiste" data-gut="${maskiereText(gut)}" ${mitUmriss(farbe, 0.16)}`),
    wege(leisten, stumpf(tiefer(farbe, 0.4), 0.14)),
    marke === "reifen"
      ? wege(
          beiAnteilen(x, x + breite, 0.3, 0.7).map((stelle) => hochweg(stelle, y, y + hoehe)),
          stumpf(markenFarbe, 0.32),
        )
      : zeichneKistenmarke(marke, x + breite / 2, y + hoehe / 2, hoehe / 2, markenFarbe, f),
  );
}
