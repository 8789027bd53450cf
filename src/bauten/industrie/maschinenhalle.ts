/*
 * Draws a hall end with a high gabled nave between two lower lean-to aisles, laid out
 * symmetrically around x = 16 in a frame 32 units wide. The random picks are all read at the top;
 * they decide colours, an open or closed gate, the gable window, a ridge lantern and a chimney.
 * Lantern and chimney are painted first, so the walls and roofs in front hide their feet, and the
 * verge closes the picture.
 */
import { BEIDSEITS, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGiebelwand, zeichneOrtgang, zeichnePult, zeichneSpitzdach } from "./daecher.ts";
import { FABRIK_SPROSSE, RUSSSCHWARZ } from "./fabrikfarben.ts";
import { fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  oeffnungsgitter,
  radspeichen,
  zeichneBretter,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneLisenen,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneFenster, zeichneLinien, zeichneRundbogenfries } from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

const GELBER_ZIEGEL = "#c7a574";
const MITTE = 16;

export const zeichneMaschinenhalle: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 32);
  const wand = waehleAus(zufall, ["#9c5140", "#a65c45", "#8f4a3a", GELBER_ZIEGEL]);
  // Yellow brick gets a fixed red trim without a pick, so the choices below read other numbers
  // from the sequence than with red brick.
  const zier = wand === GELBER_ZIEGEL ? "#a55a42" : waehleAus(zufall, ["#cbbf9f", "#c2b897"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#55504c", "#6a5a52"]);
  const [offen, mitRad, mitLaterne] = [zufall() < 0.45, zufall() < 0.65, zufall() < 0.75];
  const esse = waehleAus(zufall, [undefined, undefined, 3.2, 28.8]);

  // The box starts at 18.9. The verge drawn last stands at about 18.99 above the box edges, 3
  // units off the middle, so it just covers the foot; a flatter roof would expose it.
  const laterne =
    mitLaterne &&
    reihe(
      s.kasten(13, 18.9, 6, 3.4, "#6e6a64"),
      zeichneBretter(s, 13.6, 19, 0.8, 18.9, 22.3, RUSSSCHWARZ, 0.5),
      zeichneSpitzdach(s, MITTE, 3.6, 22.2, 24.3, dach),
    );
  const kamin = esse !== undefined && zeichneFabrikkamin(s, esse, 19, 1.4, skaliereFarbe(wand, 0.9), false);
  // Openings and pilasters are given by their left edge, so half their width is subtracted after
  // mirroring, not multiplied by seite. The window thus stays centred on 12.75, midway between 9.5
  // and 16.
  const seitenschiff = (seite: number) => {
    const bei = (abstand: number) => MITTE + seite * abstand;
    return reihe(
      zeichnePult(s, [bei(16), 0, 8], [bei(9.5), 0, 10.8], wand),
      zeichneGerahmteFenster(s, [[bei(12.75) - 1.3, 1.4, 2.6, 5]], licht, zier, 0.25, "rund", 3, 4),
      zeichnePult(s, [bei(16.5), 7.7, 8.4], [bei(9.5), 10.7, 11.4], dach),
      zeichneLisenen(s, [bei(15.65) - 0.35], 0.7, 0.8, 7.6, zier),
    );
  };
  // The plinth spans the full 32 units and therefore has to follow the aisles. The frieze fills
  // the gap between the two pilasters, from 6.5 + 0.9 = 7.4 to 24.6.
  const mittelschiff = reihe(
    zeichneGiebelwand(s, MITTE, 9.5, 0, 14, 20.5, wand),
    zeichneZiegellagen(s, 6.5, 1, 19, 14),
    s.kasten(0, 0, 32, 0.8, "#aaa28c"),
    zeichneLisenen(s, [6.5, 24.6], 0.9, 0.8, 14, zier),
    s.kasten(6.2, 13.9, 19.6, 0.5, zier),
    zeichneRundbogenfries(s, 7.4, 24.6, 13.9, 0.9),
    zeichneGerahmteFenster(s, oeffnungsgitter([9.6, 20.6], [1.6], 1.8, 6.2), licht, zier, 0.25, "rund", 2, 5),
  );
  // The closed gate has its glazed arch from 5.8 to 8.6, ending level with the frame. Three lines
  // fan out from the middle below the glass to the floor.
  const tor = reihe(
    zeichneGerahmteTore(s, [[13.2, 0, 5.6, 8.6]], offen ? "#2b2723" : "#6a5038", zier, 0.4, "rund"),
    offen
      ? zeichneLinien(s, waagrechte([5, 5.5], 13.2, 18.8), "#57524a", 1.2)
      : zeichneFenster(s, [[13.2, 5.8, 5.6, 2.8]], licht, "rund", 4, 1) +
          zeichneLinien(
            s,
            [13.2, MITTE, 18.8].map((x) => [MITTE, 5.8, x, 0]),
            "#3a2c1f",
          ),
  );
  // The wheel window is stacked: trim disc, glass, spokes, then the hub over the spoke ends. The
  // alternative is a group of three, with the side windows lower because the gable falls away
  // there.
  const giebelfenster = mitRad
    ? reihe(
        s.kreis(MITTE, 16.2, 2.4, zier),
        s.kreis(MITTE, 16.2, 1.95, licht),
        zeichneLinien(s, radspeichen(MITTE, 16.2, 0.55, 1.95, 8), FABRIK_SPROSSE, 0.45),
        s.kreis(MITTE, 16.2, 0.55, zier),
      )
    : zeichneGerahmteFenster(
        s,
        [[15.1, 14.3, 1.8, 4.4], ...oeffnungsgitter([13.1, 17.4], [14.3], 1.5, 3.6)],
        licht,
        zier,
        0.25,
        "rund",
      );
  return fabrikbild(
    "maschinenhalle",
    laterne,
    kamin,
    je(BEIDSEITS, seitenschiff),
    mittelschiff,
    tor,
    giebelfenster,
    zeichneOrtgang(s, MITTE, 13.7, [10.2, 21.2], [9.5, 20.4], dach),
  );
};
