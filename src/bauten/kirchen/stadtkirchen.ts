// Die Stadtkirchen des Historismus.

import { achsen, aufKreis, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGlocke as zeichneKirchenglocke } from "../../zeichnen/elemente/glocken.ts";
import {
  zeichneKirchendach,
  zeichneKirchengiebel,
  zeichneZiegelreihen,
} from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import {
  zeichneKirchenfenster,
  zeichneSchallfensterpaar,
  zeichneSpitzbogen,
} from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift, zeichneLinienpfad } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import {
  zeichneKirchenbogenfries,
  zeichneKirchenfiale,
  zeichneKirchenkreuz,
  zeichneKirchenstrebe,
} from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { BEIDSEITS, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, trapez, weg } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneDurchbruchhelm } from "./helme.ts";
import { zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import {
  TUERBRAUN,
  zeichneBogenfenster,
  zeichneMasswerkfenster,
  zeichneOchsenauge,
  zeichneSchallladen,
} from "./oeffnungen.ts";
import { BLAUE_UHR, HELLE_UHR, waehleUhr } from "./uhren.ts";

/** Wand, dunkler und heller Stein. */
const SANDSTEINE = [
  ["#b06e5a", "#955846", "#c9897a"],
  ["#c7b58c", "#a89870", "#d8caa6"],
  ["#aaa597", "#8f8b80", "#c2bdb0"],
];

/**
 * Builds the church from left to right as tower, nave and choir on a ground line at 0, with the
 * width depending on the drawn number of joche. Each part becomes one string of shapes, and
 * kirchenbild receives them as choir, nave, tower and octagon, so the parts that overlap a
 * neighbour come later. The calls that use zufall run in a fixed order (joche, coin toss, stone,
 * slate, clock); adding, removing or moving one changes every later choice for the same random
 * sequence.
 */
export const zeichneNeugotischeStadtkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  // Drawn before the stift exists because the design width depends on it: 7.2 * 5 + 20 = 56, or
  // 63.2 for six. The 20 is the tower's 11 plus the choir's 9, which leaves exactly 7.2 for each
  // joch of the nave.
  const joche = waehleAus(zufall, [5, 6]);
  const s = neuerKirchenstift(x0, boden, breite, 7.2 * joche + 20, zufall() < 0.5);
  const [wand, dunkel, hell] = waehleAus(zufall, SANDSTEINE);
  const schiefer = waehleAus(zufall, ["#4e5358", "#565451", "#5a5f66"]);
  const uhr = waehleUhr(zufall, BLAUE_UHR, HELLE_UHR);
  const chorX = s.B - 9;
  // The height h is passed twice, as the height of the buttress and as the foot of the pinnacle,
  // so the pinnacle stands on top of the buttress whatever height is asked for.
  const pfeiler = (x: number, h: number, fiale: number) =>
    zeichneKirchenstrebe(s, x, 1.4, h, wand, hell) + zeichneKirchenfiale(s, x, 1, h, fiale, hell);

  // The wall starts 0.3 before chorX and is 9.3 wide, so it reaches under the nave, which comes
  // later in the picture and covers the joint.
  const chor = reihe(
    zeichneSockelwand(s, chorX - 0.3, 9.3, 15.5, wand, 1.2, dunkel),
    zeichneMasswerkfenster(s, chorX + 2.6, 4.5, 2.6, 9.2, licht, hell),
    zeichneKirchendach(s, chorX, s.B, 15.5, 10, schiefer, { walmR: 5.5 }),
    pfeiler(s.B - 0.7, 14, 5),
  );
  // Windows sit in the middle of the fields: with five joche the first field runs from 11 to 18.2,
  // its middle is 14.6, and the 3.6 wide window starts at 12.8. Buttresses stand on the field
  // borders instead, at 18.2, 25.4, 32.6, 39.8 and 47, the last one on the joint with the choir.
  // The wall ends at 17 and the roof starts at 18; the light band from 16.7 to 18.1 closes that
  // gap and has to follow both.
  const schiff = reihe(
    zeichneSockelwand(s, 11, chorX - 11, 17, wand, 1.2, dunkel),
    je(feldmitten(11, chorX, joche), (m) => zeichneMasswerkfenster(s, m - 1.8, 4.2, 3.6, 10.5, licht, hell, 3)),
    zeichneKirchendach(s, 11, chorX, 18, 13, schiefer, { reihe: 1, schatten: false }),
    s.kasten(11, 16.7, chorX - 11, 1.4, hell),
    zeichneKirchenbogenfries(s, 11, chorX, 18, 0.9, dunkel, 0.14),
    je(achsen(18.2, 7.2, joche), (x) => pfeiler(x, 16.5, 5.5)),
  );
  // Everything is centred on x = 5.5, the middle of the 11 wide tower, and goes from the outside
  // in. The light arch is 4.4 wide and the brown one 3.2, so a frame of 0.6 stays visible on each
  // side; in the opposite order the light arch would hide the door.
  const portal = reihe(
    zeichneSpitzbogen(s, 3.3, 0, 4.4, 7.6, hell, true),
    zeichneSpitzbogen(s, 3.9, 0, 3.2, 6.6, "#5a3e2e", true),
    s.kasten(3.9, 4, 3.2, 0.3, hell),
    s.kasten(4.4, 4.3, 2.2, 1.6, "#7e5a44"),
    zeichneLinienpfad(s, weg`M${[3, 5.8]} L${[5.5, 11.2]} L${[8, 5.8]}`, hell, 0.3),
    s.kreis(5.5, 11.4, 0.4, hell),
  );
  // The finished portal is inserted after the wall and the buttresses, otherwise the wall would
  // cover it. The ledge runs from 30.6 to 31.4, overlaps the wall top at 31 and gives the height
  // at which the octagon begins.
  const turm = reihe(
    zeichneSockelwand(s, 0, 11, 31, wand, 1.2, dunkel),
    je([0.65, 10.35], (x) => zeichneKirchenstrebe(s, x, 1.3, 30, dunkel, hell)),
    portal,
    zeichneMasswerkfenster(s, 3.9, 13.2, 3.2, 7.6, licht, hell),
    uhr(s, 5.5, 25, 1.6),
    s.kasten(-0.3, 30.6, 11.6, 0.8, hell),
    zeichneKirchenbogenfries(s, 1.3, 9.7, 30.6, 0.8, dunkel),
  );
  // Stacks upward from the tower ledge at 31.4: the body ends at 45.5, the cornice covers that
  // edge from 45.3 to 46, and the spire starts at 46 and rises 25.5 to 71.5, just below the cross
  // at 71.7. A change to one height has to be carried through all those above it. Appending a8 to
  // wand adds an alpha of about 66 percent, which works only while the wall colours are six-digit
  // hex values.
  const achteck = reihe(
    s.kasten(1.7, 31.4, 7.6, 14.1, wand),
    s.kasten(7.1, 31.4, 2.2, 14.1, "#0000001c", false),
    je([2.6, 7], (x) => zeichneSchallladen(s, x, 33.5, 1.4, 9.5, { rahmen: hell, spitzig: true })),
    je([0.7, 10.3], (x) => zeichneKirchenfiale(s, x, 1.2, 31.4, 9, hell)),
    s.kasten(1.3, 45.3, 8.4, 0.7, hell),
    zeichneDurchbruchhelm(s, 1.6, 9.4, 46, 25.5, hell, dunkel, `${wand}a8`),
    zeichneKirchenkreuz(s, 5.5, 71.7, 2.6),
  );
  return kirchenbild(chor, schiff, turm, achteck);
};

/**
 * Fixed design 33 wide: the aisles and front lie between 0 and 26 around the axis x = 13, and the
 * campanile stands from 26 to 33 around x = 29.5. Only colours, the coin toss for the stift, the
 * entrance and the clock vary. All random draws happen here at the top, so the helpers below can
 * be rearranged without changing which variant a random sequence produces.
 */
export const zeichneNeuromanischeStadtkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 33, zufall() < 0.5);
  const stein = waehleAus(zufall, ["#cdb487", "#c9b69a", "#d2bc8e"]);
  const putz = waehleAus(zufall, ["#e4d7b9", "#e8dcc2", "#ddd0b2"]);
  const dach = waehleAus(zufall, ["#8e4a36", "#7e4a3a", "#5e5a58"]);
  const helm = waehleAus(zufall, ["#8e4a36", "#6d8a7c"]);
  // Drawn even though it is needed only at the end. Both entrances take nothing from zufall
  // themselves, so the clock drawn next is not affected by which one is built.
  const mitVorhalle = zufall() < 0.45;
  const uhr = waehleUhr(zufall, HELLE_UHR, BLAUE_UHR);
  const [sockel, holz] = ["#9c8a68", "#6a4a32"];

  // The brick courses go straight onto the wall, and the translucent light strip on the left edge
  // and dark strip on the right then tint them. The friezes span 26.7 to 32.3, exactly the space
  // between these strips. Three dark openings start at 27, 28.8 and 30.6; the bell follows them
  // because it hangs in front of the middle one. The top slab ends at 40.35, the base height for
  // everything in giebelhelm.
  const campanile = reihe(
    zeichneSockelwand(s, 26, 7, 40, stein, 1.2, sockel),
    zeichneZiegelreihen(s, 1.2, 26, 33, 40, 26, 33, 0.75, "#00000020", 0.06),
    s.kasten(26, 1.2, 0.7, 38.8, "#ffffff26", false),
    s.kasten(32.3, 1.2, 0.7, 38.8, "#00000014", false),
    je([12, 20, 27.5, 33.2], (y) => zeichneKirchenbogenfries(s, 26.7, 32.3, y, 0.93, "#00000066", 0.11)),
    s.bogen(29.2, 5, 0.6, 1.8, KIRCHE_LOCHFARBE),
    s.bogen(29.2, 14.5, 0.6, 2, KIRCHE_LOCHFARBE),
    zeichneSchallfensterpaar(s, 27.8, 21.3, 3.4, 4.2),
    uhr(s, 29.5, 30.3, 1.3),
    je(achsen(27, 1.8, 3), (x) => s.bogen(x, 34.2, 1.2, 4.3, KIRCHE_LOCHFARBE, true)),
    zeichneKirchenglocke(s, 29.5, 35.4, 1, "#7c6644"),
    s.kasten(25.65, 39.8, 7.7, 0.55, sockel),
  );
  // Draws one side gable in profile, with seite as the sign: u is the distance from the tower
  // axis, so u = 3.5 gives x = 33 for 1 and x = 26 for -1. One set of numbers therefore serves
  // both edges.
  const seitengiebel = (seite: number) => {
    const bei = (u: number, y: number): Punkt => [29.5 + seite * u, y];
    return reihe(
      s.eck([bei(3.5, 40.35), bei(3.5, 43.4), bei(2.95, 43.15), bei(2.95, 40.35)], stein),
      s.eck([bei(3.6, 43.25), bei(3.6, 43.7), bei(2.9, 43.45), bei(2.9, 43)], helm),
    );
  };
  // Right half of the spire outline, running from the foot up to the tip on the axis. Mirrored at
  // 29.5 it gives the whole spire; closed with the point [29.5, 40.35] it gives the shaded half,
  // so both shapes keep the same edge.
  const helmhaelfte = ecken([33.05, 40.35], [33.05, 43.4], [29.5, 50.85]);
  // The brick courses narrow from the full width 26 to 33 at 43.4 down to a single point at 50.85
  // and so follow the spire. The shadow has to come after them to darken them too, and the front
  // gable after the shadow, because it stands before the spire.
  const giebelhelm = reihe(
    s.eck(gespiegelt(helmhaelfte, 29.5), helm),
    zeichneZiegelreihen(s, 43.4, 26, 33, 50.85, 29.5, 29.5, 0.9),
    s.eck([[29.5, 40.35], ...helmhaelfte], "#0000001e", false),
    je(BEIDSEITS, seitengiebel),
    zeichneKirchengiebel(s, 26.45, 32.55, 40.35, 3.4, stein, helm, { ueber: 0.3, band: 0.4 }),
    zeichneKirchenbogenfries(s, 26.9, 32.1, 40.8, 0.9, "#00000055", 0.1),
    s.bogen(29.15, 40.9, 0.7, 1.5, KIRCHE_LOCHFARBE),
    zeichneKirchenkreuz(s, 29.5, 50.85, 3),
  );
  // Builds the left aisle for seite = -1 and the right one for 1. For 1 the values are innen 20,
  // aussen 26, traufe 26.5 and x 20; for -1 they are 6, 0, -0.5 and 0. x is the left edge in both
  // cases, because boxes and windows extend to the right and are not mirrored. The roof is a
  // slanted strip 0.65 thick that covers the sloping wall top and juts out 0.5 at the eaves.
  const seitenschiff = (seite: number) => {
    const [innen, aussen, traufe, x] = [13 + 7 * seite, 13 + 13 * seite, 13 + 13.5 * seite, 10 + 10 * seite];
    return reihe(
      s.eck(
        [
          [aussen, 0],
          [aussen, 9],
          [innen, 12.5],
          [innen, 0],
        ],
        putz,
      ),
      s.kasten(x, 0, 6, 1.2, sockel, false),
      s.eck(
        [
          [traufe, 8.65],
          [traufe, 9.3],
          [innen, 13.05],
          [innen, 12.4],
        ],
        dach,
      ),
      zeichneKirchenfenster(s, x + 2.1, 0, 1.8, 3.4, holz, stein, { rahmen: 0.35 }),
      zeichneBogenfenster(s, x + 2.4, 5, 1.2, 2.5, licht, stein),
    );
  };
  // Twelve spokes, 30 degrees apart, each made of two points on circles around the rose centre.
  // The radii 0.5 and 2 match the hub and the inner radius of the round window in front, so all
  // three have to change together.
  const speichen = achsen(0, Math.PI / 6, 12).map(
    (w): Linie => [...aufKreis(13, 12.4, 0.5, w), ...aufKreis(13, 12.4, 2, w)],
  );
  // The order matters for the rose: first the round window, then the spokes over its glass, then
  // the hub, which covers their inner ends. The gable comes before them because the wall ends at
  // 16 and the gable starts there.
  const front = reihe(
    zeichneSockelwand(s, 6, 14, 16, putz, 1.2, sockel),
    je([6, 19.2], (x) => s.kasten(x, 1.2, 0.8, 14.8, stein, false)),
    zeichneKirchenbogenfries(s, 6.8, 19.2, 15.8, 1, sockel),
    zeichneKirchengiebel(s, 6, 20, 16, 5.5, putz, stein, { ueber: 0.3, band: 0.55 }),
    zeichneOchsenauge(s, 13, 12.4, 2.35, 2, stein, licht),
    zeichneStriche(s, speichen, stein, 0.16),
    s.kreis(13, 12.4, 0.5, stein),
    s.kasten(6.8, 8.6, 12.4, 0.35, stein),
  );
  // Kept as a function so that it runs only when this entrance is chosen. The dark arches start at
  // 7.3, 11.5 and 15.7, and the door, 2.2 wide from 11.9, is placed after them so that it shows
  // inside the middle one.
  const vorhalle = () =>
    reihe(
      zeichneSockelwand(s, 6.4, 13.2, 6.8, stein, 1.2, sockel),
      je(achsen(7.3, 4.2, 3), (x) => s.bogen(x, 0, 3.2, 5.2, "#4e4034", true)),
      s.bogen(11.9, 0, 2.2, 3.8, holz),
      s.eck(trapez(13, 14.2, 13.2, 6.5, 7.7), dach),
    );
  // Three arches of width 4.8, 3.8 and 3, all centred on x = 13, are laid over each other from
  // large to small, and the visible rims form the steps. The stone arch field fills the door
  // opening from 3.9 up to its top at 5.4; the lintel stroke lies on that seam, and the line
  // between the door leaves stops there.
  const stufenportal = () =>
    reihe(
      s.bogen(10.6, 0, 4.8, 6.6, stein, true),
      s.bogen(11.1, 0, 3.8, 6, sockel),
      s.bogen(11.5, 0, 3, 5.4, TUERBRAUN, true),
      s.bogen(11.5, 3.9, 3, 1.5, stein, true),
      zeichneKirchenkreuz(s, 13, 4.05, 1.1, sockel),
      s.strich(11.5, 3.9, 14.5, 3.9, stein, 1.5),
      s.strich(13, 0, 13, 3.9, "#00000066", 0.8),
    );
  // The order decides what stands in front: the right aisle's eaves reach 26.5 and overlap the
  // campanile, the front wall covers the inner edges of the aisles, and the entrance lies before
  // the front.
  return kirchenbild(
    campanile,
    giebelhelm,
    je(BEIDSEITS, seitenschiff),
    front,
    mitVorhalle ? vorhalle() : stufenportal(),
  );
};
