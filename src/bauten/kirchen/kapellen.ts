/*
 * Draws three small chapels seen from the gable side. Each function creates a pen with a fixed
 * model width, makes its random choices, builds groups of shapes in model units and hands them to
 * kirchenbild from back to front. The choices come from one shared zufall sequence, so adding,
 * removing or reordering a draw changes what the later ones yield. Bell gables, caps and crosses
 * are stacked with absolute heights, so a change to one level has to be carried through to those
 * above it.
 */
import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGlocke as zeichneKirchenglocke } from "../../zeichnen/elemente/glocken.ts";
import {
  giebelHoeheBei,
  zeichneGlockengiebel,
  zeichneKirchengiebel,
  zeichneZiegelreihen,
} from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { KIRCHE_GOLD, KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import { zeichneKirchenfenster } from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift, zeichneRing } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { zeichneKirchenkreuz } from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez, weg } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneKirchenhelm, zeichneKirchenzwiebel } from "./helme.ts";
import { zeichneQuaderfugen, zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import { zeichneBogenfenster, zeichneOchsenauge, zeichneScharte } from "./oeffnungen.ts";

const GLOCKENBRONZE = "#7a6440";

export const zeichneInnerschweizerKapelle: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  // The 8 is the model width: wall, gable and roof below run from 0 to 8 with the axis at 4,
  // whatever breite is.
  const s = neuerKirchenstift(x0, boden, breite, 8, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#ece7dc", "#e8e2d5", "#efe9dd"]);
  const dach = waehleAus(zufall, ["#8e4a36", "#6d5c4c", "#7d4a3a"]);
  const zwiebel = waehleAus(zufall, ["#6e9280", "#5b4a3e", "#8e4a36", "#5e6468"]);
  const holz = waehleAus(zufall, ["#8a6242", "#7a5236"]);
  const mitFenstern = zufall() < 0.6;
  const stein = "#b8b0a0";

  // The two windows are 0.8 wide, so 0.55 and 6.65 leave the same 0.55 margin at both wall ends
  // (6.65 + 0.8 = 7.45).
  const front = reihe(
    zeichneSockelwand(s, 0, 8, 5.2, wand, 0.5, "#a39d90"),
    s.eck(dreieck(0, 8, 5.2, 4.6), wand),
    zeichneOchsenauge(s, 4, 7.5, 0.62, 0.45, stein, licht),
    mitFenstern && je([0.55, 6.65], (x) => zeichneBogenfenster(s, x, 2, 0.8, 1.7, licht, stein, { sprossen: false })),
  );
  // The heights build on one another: the bell gable ends at 12.2, the cap adds 0.22, the onion
  // starts at 12.42 and is 2.1 high, and the cross stands on its tip at 14.52.
  const reiter = reihe(
    zeichneGlockengiebel(s, 0, 8, 5.2, 4.6, 0.45, 4, 1.3, 12.2, wand),
    s.bogen(3.7, 10.75, 0.6, 1.15, KIRCHE_LOCHFARBE),
    zeichneKirchenglocke(s, 4, 10.9, 0.45, GLOCKENBRONZE),
    s.kasten(3.2, 12.2, 1.6, 0.22, dach),
    zeichneKirchenzwiebel(s, 4, 12.42, 1.8, 2.1, zwiebel),
    zeichneKirchenkreuz(s, 4, 14.52, 1.3),
  );
  // Board joints at 2.5, 3.1 and so on up to 5.5, running from the porch eaves at 3 up to the
  // slope. The arguments of giebelHoeheBei must match the porch gable drawn below, or the joints
  // end short of the slope or poke through it.
  const bretter = achsen(2.5, 0.6, 6).map((x): Linie => [x, 3, x, giebelHoeheBei(1.9, 6.1, 3, 2.4, 0, x)]);
  const vorzeichen = reihe(
    s.kasten(2, 0, 4, 3, "#6d6150"),
    s.bogen(3.3, 0, 1.4, 2.5, holz, true),
    s.kasten(3.7, 1.4, 0.6, 0.55, licht),
    zeichneStriche(s, senkrechte([3.85, 4, 4.15], 1.4, 1.95), KIRCHE_LOCHFARBE, 0.05),
    je([1.9, 5.85], (x) => s.kasten(x, 0, 0.25, 3, holz)),
    s.kasten(1.9, 2.7, 4.2, 0.3, holz),
    s.eck(dreieck(1.9, 6.1, 3, 2.4), holz),
    zeichneStriche(s, bretter, "#00000040", 0.05),
    zeichneKirchengiebel(s, 1.9, 6.1, 3, 2.4, holz, dach, { ueber: 0.35, band: 0.35, mauer: false }),
  );
  // The main roof comes after the bell gable and so covers its foot, and the porch comes last
  // because it stands in front of everything.
  return kirchenbild(
    front,
    reiter,
    zeichneKirchengiebel(s, 0, 8, 5.2, 4.6, wand, dach, { ueber: 0.55, mauer: false }),
    vorzeichen,
  );
};

/**
 * Outlines in the coordinates of the 6.5 wide Valais chapel, reaching its wall edges at 0 and 6.5
 * and staying below the eaves at 4. They are painted in the stone colour, so the plaster seems to
 * have come off.
 */
const ABGEFALLENER_KALK = [
  ecken([0, 0], [1.6, 0], [1.3, 0.5], [0.6, 0.9], [0, 0.8]),
  ecken([5.4, 0], [6.5, 0], [6.5, 1.3], [5.9, 0.7]),
  ecken([0.5, 3], [1.3, 3.3], [1.1, 3.7], [0.4, 3.5]),
];

export const zeichneWalliserBergkapelle: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 6.5, zufall() < 0.5);
  const roh = zufall() < 0.45;
  const stein = waehleAus(zufall, ["#a39b8e", "#9b9387"]);
  // A rough wall takes the stone colour and skips this pick, so the draws that follow shift
  // between the two variants.
  const wand = roh ? stein : waehleAus(zufall, ["#e3dfd4", "#dcd7cb", "#e6e1d6"]);
  const platten = waehleAus(zufall, ["#6f6a63", "#77716a", "#66625c"]);
  const gemauert = zufall() < 0.7;
  const gewaende = "#8f887c";

  // The joints use up a varying number of draws, which does no harm here since all other choices
  // have been made by now. The barred opening sits 0.08 inside its surround: 4.35 + 0.08 = 4.43 on
  // the left and 4.82 + 0.08 = 4.9 on the right.
  const front = reihe(
    s.kasten(0, 0, 6.5, 4, wand),
    s.eck(dreieck(0, 6.5, 4, 3.4), wand),
    roh
      ? zeichneQuaderfugen(s, 0, 6.5, 0, 4, zufall, "#00000038", 0.5)
      : je(ABGEFALLENER_KALK, (fleck) => s.eck(fleck, stein, false)),
    zeichneKirchenfenster(s, 2.65, 0, 1.2, 2.3, "#5a4432", gewaende, { rahmen: 0.22 }),
    s.kasten(4.35, 1.1, 0.55, 0.75, gewaende),
    zeichneScharte(s, 4.43, 1.18, 0.39, 0.59),
    zeichneStriche(s, [...senkrechte([4.56, 4.69], 1.18, 1.77), [4.43, 1.48, 4.82, 1.48]], "#9a9080", 0.05),
    zeichneOchsenauge(s, 3.25, 5.1, 0.4, 0.28, gewaende, licht),
  );
  // Written as a function, like reiter, so that only the variant picked by gemauert is built. The
  // cross starts at 9.8, slightly below the top of the capping slab at 9.3 + 0.55 = 9.85, which
  // leaves no gap.
  const joch = () =>
    reihe(
      zeichneGlockengiebel(s, 0, 6.5, 4, 3.4, 0.6, 3.25, 1.6, 9.3, wand),
      s.bogen(2.9, 8.15, 0.7, 1, KIRCHE_LOCHFARBE),
      zeichneKirchenglocke(s, 3.25, 8.25, 0.5, GLOCKENBRONZE),
      s.eck(dreieck(2.3, 4.2, 9.3, 0.55), platten),
      zeichneKirchenkreuz(s, 3.25, 9.8, 0.9),
    );
  const reiter = () =>
    reihe(
      zeichneGlockengiebel(s, 0, 6.5, 4, 3.4, 0.6, 3.25, 1, 8.8, "#6b5238"),
      zeichneScharte(s, 3, 8.05, 0.5, 0.6),
      zeichneKirchenhelm(s, 2.6, 3.9, 8.8, 2, platten, { acht: false }),
      zeichneKirchenkreuz(s, 3.25, 10.8, 0.8),
    );
  // Joints between the roof slabs lie 0.6 apart, from -0.2 to 6.4. Those closer than 0.3 to the
  // ridge axis at 3.25 are dropped, which here removes 3.4, while 2.8 stays.
  const fugen = schritte(-0.2, 6.8, 0.6)
    .filter((x) => Math.abs(x - 3.25) >= 0.3)
    .map((x): Linie => {
      const y = giebelHoeheBei(0, 6.5, 4, 3.4, -0.05, x);
      return [x, y, x, y + 0.51];
    });
  const dach = zeichneKirchengiebel(s, 0, 6.5, 4, 3.4, wand, platten, { ueber: 0.45, band: 0.6, mauer: false });
  // The joints have to follow the roof, since its edge band would otherwise hide them.
  return kirchenbild(front, gemauert ? joch() : reiter(), dach, zeichneStriche(s, fugen, "#00000040", 0.05));
};

export const zeichneTessinerOratorio: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 8, zufall() < 0.5);
  const putz = waehleAus(zufall, ["#e4cfa8", "#e9d6b6", "#dfc39a", "#e8d9c0"]);
  const mitPlatten = zufall() < 0.55;
  // mitPlatten decides the palette here and also whether slab rows are drawn on the porch roof, so
  // the two always agree.
  const dach = waehleAus(zufall, mitPlatten ? ["#6f6a63", "#7a746c"] : ["#a4583e", "#98503a"]);
  // Listing 3 twice tilts the pick toward the arcade with three arches.
  const boegen = waehleAus(zufall, [3, 3, 1]);
  const mantel = waehleAus(zufall, ["#5f7890", "#6a7f96", "#8a5a4a"]);
  const [granit, schatten] = ["#a8a296", "#4d4034"];

  const front = s.kasten(0, 0, 8, 6.8, putz) + s.eck(dreieck(0, 8, 6.8, 2.7), putz);
  // The niche begins at 5.2, just above the top of the porch roof at 4.95, so the porch painted
  // later leaves it visible.
  const madonna = reihe(
    s.bogen(3.2, 5.2, 1.6, 1.5, "#d8c7a4"),
    s.bogen(3.35, 5.3, 1.3, 1.3, "#b98f62"),
    s.eck(dreieck(3.58, 4.42, 5.3, 0.9), mantel, false),
    s.kreis(4, 6.25, 0.14, "#e2c9a4", false),
    zeichneRing(s, 4, 6.25, 0.22, KIRCHE_GOLD, 0.05),
  );
  const giebel = reihe(
    zeichneOchsenauge(s, 4, 7.8, 0.36, 0.25, granit, licht),
    zeichneGlockengiebel(s, 0, 8, 6.8, 2.7, 0.4, 4, 2, 11.8, putz),
    s.bogen(3.6, 10.2, 0.8, 1.3, KIRCHE_LOCHFARBE),
    zeichneKirchenglocke(s, 4, 10.3, 0.6, GLOCKENBRONZE),
    s.eck(dreieck(2.88, 5.12, 11.8, 0.5), granit),
    zeichneKirchenkreuz(s, 4, 12.25, 0.9),
    zeichneKirchengiebel(s, 0, 8, 6.8, 2.7, putz, dach, { ueber: 0.45, band: 0.4, mauer: false }),
  );
  // Three arches, 2 wide, start at 0.55, 3 and 5.45. The gaps of 0.45 at 2.55 and 5 are filled by
  // the piers, whose capitals project 0.08 on both sides. The single arch instead spans 1.8 to
  // 6.2, also centred on 4. Both forms start at 0.35, the top of the plinth.
  const arkade =
    boegen === 3
      ? je(achsen(0.55, 2.45, 3), (x) => s.bogen(x, 0.35, 2, 3.1, schatten, true)) +
        je([2.55, 5], (x) => s.kasten(x, 0.35, 0.45, 2.1, granit) + s.kasten(x - 0.08, 2.3, 0.61, 0.2, granit))
      : s.pfad(
          weg`M${[1.8, 0.35]} L${[1.8, 2.3]} C${[1.8, 3.2]} ${[2.8, 3.75]} ${[4, 3.75]} C${[5.2, 3.75]} ${[6.2, 3.2]} ${[6.2, 2.3]} L${[6.2, 0.35]} Z`,
          schatten,
        );
  // The rows of slabs repeat the roof's outline: a trapezoid 8.9 wide below and 8.6 above, centred
  // on 4, gives -0.45 to 8.45 and -0.3 to 8.3. Change both calls together. The dark door follows
  // the arcade, so it shows inside the middle arch.
  const vorhalle = reihe(
    zeichneSockelwand(s, -0.15, 8.3, 4.2, putz, 0.35, granit),
    arkade,
    s.bogen(3.45, 0.35, 1.1, 2.2, "#33271e"),
    s.eck(trapez(4, 8.9, 8.6, 4.1, 4.95), dach),
    mitPlatten && zeichneZiegelreihen(s, 4.1, -0.45, 8.45, 4.95, -0.3, 8.3, 0.22, "#00000040", 0.05),
  );
  return kirchenbild(front, madonna, giebel, vorhalle);
};
