// Verputzte Pfarrkirchen von der Längsseite: Turm, Schiff und Chor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKirchendach, zeichneKirchengiebel } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import { zeichneKirchenfenster, zeichneSpitzbogen } from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import {
  zeichneEckverzahnung,
  zeichneKirchenhahn,
  zeichneKirchenkreuz,
  zeichneKirchenstrebe,
} from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneKirchenhelm, zeichneKirchenzwiebel } from "./helme.ts";
import { zeichneBeideEcken, zeichneSockelwand } from "./mauern.ts";
import {
  TUERBRAUN,
  zeichneBogenfenster,
  zeichneMasswerkfenster,
  zeichneOchsenauge,
  zeichneSchallladen,
  zeichneScharte,
} from "./oeffnungen.ts";
import { HELLE_UHR, SCHWARZE_UHR, waehleUhr } from "./uhren.ts";

/**
 * Paints the church from back to front: choir, nave, tower, tower roof, cock. Tower and choir are
 * 7 wide, and the nave takes the remaining 5 per field plus 3. With 4 fields the width is 37 and
 * the nave runs from 7 to 30, its window axes at 11, 16, 21 and 26.
 */
export const zeichneZuercherLandkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const felder = waehleAus(zufall, [4, 4, 5]);
  const s = neuerKirchenstift(x0, boden, breite, 5 * felder + 17, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#e8e2d4", "#e4ddcc", "#ece6d8"]);
  const stein = waehleAus(zufall, ["#aca78f", "#b5ad94", "#a39f8a"]);
  const dach = waehleAus(zufall, ["#9a4e38", "#8c4834", "#a25a40"]);
  const kaesbissen = zufall() < 0.55;
  // Drawn for both tower roofs although only the spire is painted with it, so the clock pick that
  // follows does not depend on kaesbissen.
  const helm = waehleAus(zufall, [dach, "#5c5a57"]);
  const uhr = waehleUhr(zufall, SCHWARZE_UHR, HELLE_UHR);
  const chorX = s.B - 7;

  // The choir wall starts 0.3 left of chorX, behind the nave painted later, so no seam shows
  // between them.
  const chor = reihe(
    zeichneSockelwand(s, chorX - 0.3, 7.3, 8.4, wand, 0.7, stein),
    zeichneBogenfenster(s, chorX + 2.8, 3, 1.4, 4.3, licht, stein),
    zeichneKirchendach(s, chorX, s.B, 8.4, 5.4, dach, { walmR: 3.2, ueber: 0.5 }),
  );
  const eingang = (m: number) =>
    reihe(
      zeichneKirchenfenster(s, m - 0.95, 0, 1.9, 3, "#6e4a30", stein, { rund: false, rahmen: 0.28 }),
      s.eck(trapez(m, 3.4, 2.8, 3.35, 3.95), dach),
      zeichneOchsenauge(s, m, 6.4, 0.9, 0.66, stein, licht),
    );
  // The entrance replaces the window at index 2 for both field counts, so its axis is 21 either
  // way.
  const schiff = reihe(
    zeichneSockelwand(s, 7, chorX - 7, 9.5, wand, 0.8, stein),
    je(achsen(11, 5, felder), (m, k) =>
      k === Math.floor(felder / 2) ? eingang(m) : zeichneBogenfenster(s, m - 0.85, 3.4, 1.7, 4.6, licht, stein),
    ),
    zeichneKirchendach(s, 7, chorX, 9.5, 7, dach),
  );
  // The upper slit ends at 13.9 and would run into the clock, which the spire variant places at
  // 14.2. With a gable the clock moves up to 25.3, and the slit has room.
  const turm = reihe(
    zeichneSockelwand(s, 0, 7, 23, wand, 0.9, stein),
    zeichneBeideEcken(s, 0, 7, 0.9, 23, stein),
    je([9.5, 17], (y) => s.kasten(-0.15, y, 7.3, 0.35, stein)),
    zeichneScharte(s, 3.2, 4.2, 0.6, 1.5),
    kaesbissen && zeichneScharte(s, 3.2, 12.2, 0.6, 1.7),
    je([1.25, 4.25], (x) => zeichneSchallladen(s, x, 18.1, 1.5, 3.5, { rahmen: stein })),
    s.kasten(-0.25, 22.75, 7.5, 0.45, stein),
  );
  // The spire is 6.8 wide, but its foot of 0.4 widens it to -0.3 and 7.3, just past the cornice
  // that ends at -0.25 and 7.25.
  const abschluss = kaesbissen
    ? zeichneKirchengiebel(s, 0, 7, 23.2, 6.2, wand, dach, { ueber: 0.45 }) + uhr(s, 3.5, 25.3, 1.2)
    : uhr(s, 3.5, 14.2, 1.3) + zeichneKirchenhelm(s, 0.1, 6.9, 23.2, 15, helm, { fuss: 0.4, reihe: 0.8 });
  // The cock's height follows the roof: the spire's tip is at 23.2 + 15 = 38.2, the gable's peak
  // at 23.2 + 6.2 = 29.4. Change these values together with the roof heights.
  return kirchenbild(chor, schiff, turm, abschluss, zeichneKirchenhahn(s, 3.5, kaesbissen ? 29.8 : 38.1, 2.3));
};

export const zeichneSundgauerDorfkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const felder = waehleAus(zufall, [4, 5]);
  // 16.9 is made up of the tower at 7.5, the choir at 7 and 2.4 of extra nave. With 4 fields the
  // nave spans 7.5 to 29.1, and the outer window axes, 11.1 and 25.5, both keep 3.6 to its ends.
  const s = neuerKirchenstift(x0, boden, breite, 4.8 * felder + 16.9, zufall() < 0.5);
  const putz = waehleAus(zufall, ["#e8d9c6", "#eadfcb", "#e3d3bf", "#efe6d4"]);
  const stein = waehleAus(zufall, ["#a8604c", "#b06a52", "#9c5a48"]);
  const dach = waehleAus(zufall, ["#9c4f3a", "#8f4836", "#a4583f"]);
  const spitz = zufall() < 0.6;
  const helm = waehleAus(zufall, ["#56585a", "#5e5347", dach]);
  const uhr = waehleUhr(zufall, HELLE_UHR, SCHWARZE_UHR);
  const chorX = s.B - 7;

  const chor = reihe(
    zeichneSockelwand(s, chorX - 0.3, 7.3, 8.6, putz, 0.8, stein),
    zeichneEckverzahnung(s, s.B, 0.8, 8.6, stein, { rechts: true }),
    zeichneBogenfenster(s, chorX + 2.8, 3.4, 1.4, 3.8, licht, stein),
    zeichneKirchendach(s, chorX, s.B, 8.6, 5.2, dach, { walmR: 3.5 }),
  );
  // The keystone runs from 7.9 to 8.45. It starts just above the glass, which ends at 7.8, and
  // crosses the frame's crown, so it must be painted after the window.
  const schiff = reihe(
    zeichneSockelwand(s, 7.5, chorX - 7.5, 9.5, putz, 0.8, stein),
    zeichneEckverzahnung(s, chorX, 0.8, 9.5, stein, { rechts: true }),
    je(
      achsen(11.1, 4.8, felder),
      (m) =>
        zeichneBogenfenster(s, m - 0.9, 3.4, 1.8, 4.4, licht, stein, { rahmen: 0.28 }) +
        s.kasten(m - 0.22, 7.9, 0.44, 0.55, stein),
    ),
    zeichneKirchendach(s, 7.5, chorX, 9.5, 7.5, dach),
  );
  const turm = reihe(
    zeichneSockelwand(s, 0, 7.5, 25, putz, 1, stein),
    zeichneBeideEcken(s, 0, 7.5, 1, 25, stein),
    zeichneKirchenfenster(s, 2.65, 0, 2.2, 3.9, TUERBRAUN, stein, { rahmen: 0.35 }),
    s.bogen(3.2, 5.1, 1.1, 2, stein),
    s.bogen(3.35, 5.2, 0.8, 1.7, "#00000030"),
    je([9.5, 18.4], (y) => s.kasten(-0.15, y, 7.8, 0.35, stein)),
    zeichneBogenfenster(s, 3.3, 11.5, 0.9, 2.1, licht, stein, { sprossen: false }),
    je([1.3, 4.9], (x) => zeichneSchallladen(s, x, 19.4, 1.3, 3.6, { rahmen: stein })),
    s.kasten(-0.25, 24.8, 8, 0.45, stein),
    uhr(s, 3.75, 15.8, 1.2),
  );
  // A side gable seen edge-on, as a narrow strip falling slightly from 28.3 outside to 28.1
  // inside. The right one passes an aussen larger than innen, which merely reverses the direction
  // of the outline.
  const seitengiebel = (aussen: number, innen: number) =>
    s.eck(
      [
        [aussen, 25.25],
        [aussen, 28.3],
        [innen, 28.1],
        [innen, 25.25],
      ],
      putz,
    );
  // The spire is painted first, so that the gables stand in front of its foot. Its tip at 25.25 +
  // 16.5 = 41.75 carries the cross.
  const giebelhelm = () =>
    reihe(
      zeichneKirchenhelm(s, -0.05, 7.55, 25.25, 16.5, helm, { reihe: 0.8 }),
      seitengiebel(0, 0.55),
      seitengiebel(7.5, 6.95),
      zeichneKirchengiebel(s, 0.4, 7.1, 25.25, 3.3, putz, helm, { ueber: 0.3, band: 0.4 }),
      zeichneOchsenauge(s, 3.75, 26.4, 0.55, 0.4, stein, KIRCHE_LOCHFARBE),
      zeichneKirchenkreuz(s, 3.75, 41.75, 2.4),
    );
  // The onion is 8 wide around 3.75 and thus exactly covers the cornice from -0.25 to 7.75. The
  // thin spire begins at 30.3, below the onion's tip at 31.45, and is wide enough to hide its
  // neck. It ends at 37.8, where the cross stands.
  const zwiebel = () =>
    reihe(
      zeichneKirchenzwiebel(s, 3.75, 25.25, 8, 6.2, helm, { fuss: 1, bauch: 1, hals: 0.1 }),
      zeichneKirchenhelm(s, 3.2, 4.3, 30.3, 7.5, helm, { acht: false }),
      zeichneKirchenkreuz(s, 3.75, 37.8, 2.2),
    );
  return kirchenbild(chor, schiff, turm, spitz ? giebelhelm() : zwiebel());
};

/**
 * Two layouts share this code. Usually the tower stands at the left end, before the nave; with
 * chorturm the nave starts at 0 and the tower rises over the choir. The later positions derive
 * from schiffX, chorX and turmX, so both layouts run through the same drawing steps.
 */
export const zeichneMarkgraeflerDorfkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const chorturm = zufall() < 0.35;
  const laenge = waehleAus(zufall, [12, 14, 15]);
  const [schiffX, chorL] = chorturm ? [0, 10.5] : [6.5, 6];
  const chorX = schiffX + laenge;
  // The model width depends on the layout and the nave's length, so these are drawn before the pen
  // is made. A nave of 12 gives 22.5 with chorturm and 24.5 without.
  const s = neuerKirchenstift(x0, boden, breite, chorX + chorL, zufall() < 0.5);
  const putz = waehleAus(zufall, ["#e6d3a8", "#eadbb8", "#e9e2d0", "#e2cca0"]);
  const stein = waehleAus(zufall, ["#a8614d", "#9e5a47", "#b06c55"]);
  const dach = waehleAus(zufall, ["#9a4d38", "#8a4634", "#a3563e"]);
  const [traufstaendig, gotisch, gewalmt] = [zufall() < 0.5, zufall() < 0.5, zufall() < 0.5];
  const uhr = waehleUhr(zufall, HELLE_UHR, SCHWARZE_UHR);
  const turmX = chorturm ? chorX + 0.3 : 0;
  const [achse, tuerX] = [turmX + 3.25, schiffX + 0.41 * laenge];

  // With chorturm the tower covers the choir up to chorX + 6.8, so the window moves into the free
  // stretch on the right. Otherwise it sits in the middle of the 6 wide choir.
  const chor = reihe(
    zeichneSockelwand(s, chorX - 0.3, chorL + 0.3, 6, putz, 0.7, stein),
    zeichneEckverzahnung(s, s.B, 0.7, 6, stein, { rechts: true, lage: 0.55 }),
    zeichneMasswerkfenster(s, chorturm ? s.B - 2.6 : chorX + 2.35, 2.2, 1.3, 3, licht, stein),
    zeichneKirchendach(s, chorX, s.B, 6, 4.6, dach, { ueber: 0.4, walmR: gewalmt ? 3.2 : 0 }),
  );
  // Both window kinds are 1.3 wide, which is why the caller subtracts 0.65 to centre them on their
  // share of the nave.
  const fenster = (x: number) =>
    gotisch
      ? zeichneMasswerkfenster(s, x, 3, 1.3, 3.3, licht, stein)
      : zeichneBogenfenster(s, x, 3, 1.3, 3.2, licht, stein);
  // The left corner needs its own toothing only with chorturm. In the other layout the tower
  // adjoins there and has corner stones of its own.
  const schiff = reihe(
    zeichneSockelwand(s, schiffX, laenge, 7.2, putz, 0.7, stein),
    zeichneEckverzahnung(s, chorX, 0.7, 7.2, stein, { rechts: true, lage: 0.55 }),
    chorturm && zeichneEckverzahnung(s, 0, 0.7, 7.2, stein, { lage: 0.55 }),
    je([0.2, 0.62, 0.86], (anteil) => fenster(schiffX + anteil * laenge - 0.65)),
    zeichneKirchenfenster(s, tuerX - 0.8, 0, 1.6, 2.6, "#6b4a30", stein, { rund: false, rahmen: 0.25 }),
    s.eck(trapez(tuerX, 2.8, 2.2, 3, 3.65), dach),
    zeichneKirchendach(s, schiffX, chorX, 7.2, 6.2, dach),
  );
  // A tower over the choir gets a slit at ground level instead of a portal. The plus binds tighter
  // than the conditional, so the two pointed arches together form the other branch.
  const turm = reihe(
    zeichneSockelwand(s, turmX, 6.5, 18, putz, 0.9, stein),
    zeichneBeideEcken(s, turmX, turmX + 6.5, 0.9, 18, stein, { kurz: 0.5, lang: 1, lage: 0.65 }),
    chorturm
      ? zeichneScharte(s, achse - 0.2, 2)
      : zeichneSpitzbogen(s, achse - 0.95, 0, 1.9, 3.3, stein) +
          zeichneSpitzbogen(s, achse - 0.7, 0, 1.4, 3, "#6b4a30", true),
    je([5.4, 8.4], (y) => zeichneScharte(s, achse - 0.2, y)),
    uhr(s, achse, 11.2, 1.1),
    je([1.3, 4.1], (x) => zeichneSchallladen(s, turmX + x, 13.4, 1.1, 3, { rahmen: stein, spitzig: true })),
  );
  const turmdach = traufstaendig
    ? zeichneKirchendach(s, turmX, turmX + 6.5, 18, 5, dach, { ueber: 0.35, reihe: 0.8 })
    : zeichneKirchengiebel(s, turmX, turmX + 6.5, 18, 6, putz, dach, { ueber: 0.45 }) +
      s.bogen(achse - 0.45, 19.2, 0.9, 1.9, KIRCHE_LOCHFARBE);
  // 23 is the ridge of the eaves-on roof, 18 + 5. The gabled roof peaks at 18 + 6 = 24, so the
  // cock starts somewhat higher there.
  return kirchenbild(chor, schiff, turm, turmdach, zeichneKirchenhahn(s, achse, traufstaendig ? 23 : 24.45, 2));
};

/**
 * The nave runs from 0 to chorX, and the tower stands in front of its right end, which is why it
 * is painted last. chorX is drawn before the pen because the model width depends on it.
 */
export const zeichneBuendnerKirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const chorX = waehleAus(zufall, [15, 17, 19]);
  const s = neuerKirchenstift(x0, boden, breite, chorX + 7.5, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#ece7db", "#e7e1d3", "#efeae0"]);
  const grau = waehleAus(zufall, ["#9d9a92", "#8f8b84", "#a39c8e"]);
  const helm = waehleAus(zufall, ["#6a655e", "#6d5c4c", "#5f5a55"]);
  const dach = waehleAus(zufall, ["#6d5c4c", "#7a6a5a", "#8a4a36"]);
  const [geschweift, mitHahn] = [zufall() < 0.5, zufall() < 0.6];
  const uhr = waehleUhr(zufall, HELLE_UHR, SCHWARZE_UHR);
  const [stein, sockel] = ["#b8b0a0", "#9d978b"];
  const sgraffito = { lage: 0.55, kurz: 0.4, lang: 0.8 };
  // The tower is 5.6 wide and ends at chorX. With chorX 15 it starts at 9.4, the portal is centred
  // at 4.7 in the visible part of the nave, and the tower's axis is 12.2.
  const turmX = chorX - 5.6;
  const [portal, achse] = [turmX / 2, turmX + 2.8];

  // The buttresses come after the wall and the roof, since they stand in front. The translucent
  // strip beside them darkens what is already painted.
  const chor = reihe(
    zeichneSockelwand(s, chorX - 0.3, 7.8, 7.2, wand, 0.6, sockel),
    zeichneMasswerkfenster(s, chorX + 2.6, 2.8, 1.3, 3.5, licht, stein),
    zeichneKirchendach(s, chorX, s.B, 7.2, 5.5, dach, { walmR: 4, reihe: 0.8 }),
    je(
      [chorX + 1, s.B - 0.7],
      (x) =>
        zeichneKirchenstrebe(s, x, 1.4, 4.6, "#dcd5c6", stein) + s.kasten(x + 0.3, 0, 0.4, 4.3, "#0000001a", false),
    ),
  );
  // The windows are placed by shares of turmX, not of the nave's full length, so they stay clear
  // of the tower. The grey rectangle is overpainted with the wall colour 0.2 further in, leaving a
  // painted band around the portal on three sides.
  const schiff = reihe(
    zeichneSockelwand(s, 0, chorX, 8, wand, 0.6, sockel),
    zeichneEckverzahnung(s, 0, 0.6, 8, grau, sgraffito),
    je([0.2, 0.8], (anteil) => zeichneMasswerkfenster(s, anteil * turmX - 0.7, 3.2, 1.4, 3.9, licht, stein)),
    s.kasten(portal - 1.45, 0, 2.9, 4.4, grau, false),
    s.kasten(portal - 1.25, 0, 2.5, 4.2, wand, false),
    zeichneSpitzbogen(s, portal - 1.05, 0, 2.1, 3.7, stein),
    zeichneSpitzbogen(s, portal - 0.8, 0, 1.6, 3.3, TUERBRAUN, true),
    zeichneKirchendach(s, 0, chorX, 8, 7.5, dach, { reihe: 0.8 }),
  );
  // The cornice ends at 22.85 + 0.35 = 23.2, where the spire begins, and 23.2 + 18 = 41.2 is its
  // tip, where cock or cross is set. A geschweift spire flares by 0.5 and bends at 24.3; without
  // it the edges are straight.
  const turm = reihe(
    zeichneSockelwand(s, turmX, 5.6, 23, wand, 0.6, sockel),
    zeichneBeideEcken(s, turmX, chorX, 0.6, 23, grau, sgraffito),
    zeichneScharte(s, achse - 0.2, 5.5),
    zeichneScharte(s, achse - 0.2, 10.5, 0.4, 1.4),
    uhr(s, achse, 15.3, 1),
    s.kasten(turmX - 0.1, 18.3, 5.8, 0.3, stein),
    je([1, 3.6], (x) => zeichneSchallladen(s, turmX + x, 19.1, 1, 3, { rahmen: stein, spitzig: true })),
    s.kasten(turmX - 0.2, 22.85, 6, 0.35, stein),
    zeichneKirchenhelm(s, turmX - 0.1, chorX + 0.1, 23.2, 18, helm, { reihe: 0.7, fuss: geschweift ? 0.5 : 0 }),
    mitHahn ? zeichneKirchenhahn(s, achse, 41.2, 1.8) : zeichneKirchenkreuz(s, achse, 41.2, 2),
  );
  return kirchenbild(chor, schiff, turm);
};
