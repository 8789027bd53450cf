// Die Bischofskirchen von Minden, Paderborn und Osnabrück.

import { achsen, aufKreis, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, GROSSQUADER, KLEINE_GAUBE, KLEINQUADER } from "./bauhuette.ts";

export const zeichneMindenerDom: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b2a993", zier: "#c5bca6", dunkel: "#968d78" });
  // Buttresses stand every 11 from 22 to 66, and a window 4.4 wide starting at 25.3 is centred in
  // the first bay at 27.5. The shadow comes last and darkens the outer buttress with the wall.
  const halle = [
    b.dach(22, 66, 18, 13, { walmR: 6 }),
    b.wand(22, 66, 0, 18),
    b.masswerk(achsen(25.3, 11, 4), 3, 4.4, 12.5, 3),
    b.streben(achsen(22, 11, 5), 1.3, 17.5, 2.2),
    b.schatten(62, 66, 0, 18),
  ];
  // Everything mirrors about 11.25. The three sound openings are 5.2 wide, so the middle one
  // starts at 8.65. The cross stands at 48.1, which is the gable's foot at 36.5 plus its height of
  // 11 and its band of 0.6.
  const westwerk = [
    b.schaft(0.5, 22, 36, 18.5),
    b.lisenen(0.5, 22, 1, 36, 5),
    b.baender(0.3, 22.2, [14, 27], 0.5),
    b.rundportal(11.25, 3.4, 6, 3),
    b.rundfenster([5.75, 10.25, 14.75], 16, 2, 6, { sprossen: false }),
    je([2.3, 8.65, 15], (x) => b.rundschall(x, 29, 5.2, 5.4, 3)),
    b.baender(0.2, 22.3, [36], 0.5),
    b.giebel(0.5, 22, 36.5, 11, 0.3, 0.6),
    je([8.75, 12.25], (x) => b.bogenloch(x, 40, 1.5, 3)),
    zeichneTurmkreuz(s, 11.25, 48.1, 1.8),
  ];
  return reihe(halle, westwerk, b.sockel(0.5, 66));
};

export const zeichnePaderbornerDom: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b8ae97", zier: "#cac0aa", dunkel: "#9c927b", fugen: GROSSQUADER });
  // The upper row of dormers is shorter and smaller, from 22 to 60 instead of 18 to 64, which
  // follows the roof as it narrows towards the ridge.
  const halle = [
    b.dach(16, 72, 20, 16, { walmR: 7 }),
    b.gauben(18, 64, 24, 6),
    b.gauben(22, 60, 29, 4, KLEINE_GAUBE),
    b.wand(16, 72, 0, 20),
    b.fugen(16, 68, 0.8, 19.6),
    b.gesims(16, 72, 2.6),
    b.masswerk(achsen(19.6, 11.2, 5), 3, 4, 14, 3),
    b.streben(achsen(16, 11.2, 6), 1.3, 19.5, 2.4),
    b.schatten(68, 72, 0, 20),
  ];
  // Here x is the left edge. The shadow begins 1.6 further right, and the cone projects 0.1 on
  // either side. Both cone and shaft meet at 46, so that height must change in both calls.
  const rundturm = (x: number) => b.schaft(x, x + 2.8, 46, x + 1.6, "#00000022") + b.kegel(x - 0.1, x + 2.9, 46, 5);
  // The round turrets come after the bands and cover their ends. At -0.2 and 14.4 they reach out
  // beyond the shaft of 1 to 16, which is why the plinth also starts at -0.2. The bands at 16, 32
  // and 46 divide the tower, and windows and blind arches are sized to fit between them.
  const turm = [
    b.schaft(1, 16, 60, 12.5),
    b.fugen(1, 12.5, 0.8, 59.8),
    b.lisenen(1, 16, 1, 60, 3),
    b.rundblenden(2.5, 14.5, 26.5, 4.5, 4),
    b.rundblenden(2.5, 14.5, 41, 4.2, 4),
    b.baender(0.8, 16.2, [16, 32, 46], 0.5),
    je([-0.2, 14.4], rundturm),
    b.rundportal(8.5, 3.6, 7, 3),
    je([19, 34], (y) => b.rundfenster([7.3], y, 2.4, 6, { sprossen: false })),
    je([4.5, 8.9], (x) => b.rundschall(x, 49.5, 3.6, 7)),
    b.baender(0.6, 16.4, [60], 0.6),
    b.kreuzhelm(1, 16, 60.6, 30, 2.2),
    b.helmluken(ecken([5.5, 64], [10.3, 64], [7.1, 71], [8.9, 78]), 1, 1.2),
  ];
  return reihe(halle, turm, b.sockel(-0.2, 72));
};

export const zeichneOsnabrueckerDom: Zeichnung = (s, licht) => {
  // Both tones are named because the south tower uses them again for its corner strips and the
  // spokes of its rose.
  const [zier, dunkel] = ["#c3b9a2", "#958b75"];
  // KLEINQUADER has to be spread in, since a given fugen replaces the default whole and the course
  // height and colour would otherwise be missing.
  const b = bauhuette(s, licht, { wand: "#b0a68f", zier, dunkel, fugen: { ...KLEINQUADER, stoss: 1.4, dicke: 0.12 } });
  // The dormers are split into two rows to leave room for the crossing tower, which stands between
  // 41.5 and 50.5.
  const langhaus = [
    b.dach(18, 64, 17, 12, { walmR: 6 }),
    b.gauben(20, 41, 20.5, 3),
    b.gauben(51, 57, 20.5, 1),
    b.wand(18, 64, 0, 17),
    b.fugen(18, 64, 0.8, 17),
    b.gesims(18, 64, 2.6),
    b.baender(18, 64, [16.4], 0.6),
    b.masswerk(achsen(21.2, 11.5, 4), 3, 3.4, 11),
    b.streben(achsen(18, 11.5, 5), 1.2, 16.4, 2, 3),
    b.schatten(60, 64, 0, 17),
  ];
  // The storey starts at 25, below the ridge at 17 + 12 = 29. Drawn after the roof, it stands in
  // front of it and leaves no gap.
  const vierungsturm = [
    b.geschoss(41.5, 50.5, 25, 37, 48),
    b.fugen(41.5, 48, 25.2, 36.8),
    b.fries(41.5, 50.5, [36.6], 1.1),
    b.rundschall(43.4, 29, 5.2, 4.6),
    b.kreuzhelm(41.2, 50.8, 37, 11, 1.6),
    b.luken(43.4, 48.6, 39, 2),
  ];
  // This tower has to precede the south tower, which covers it from x = 6 onwards and leaves only
  // the strip from 2 to 6 visible at the lower levels.
  const nordturm = [
    b.schaft(2, 9, 40, 7),
    b.fugen(2, 7, 0.8, 39.8),
    b.lisenen(2, 9, 20, 40, 2),
    b.kreuzhelm(1.8, 9.2, 40, 13, 1.4),
  ];
  // Eight lines from the centre of the rose, 45 degrees apart. Their length of 1.9 equals the
  // glass radius in b.rose below, so they end at the stone ring; centre and radius must be changed
  // in both places.
  const speichen = achsen(0, Math.PI / 4, 8).map((winkel): Linie => [12, 17.5, ...aufKreis(12, 17.5, 1.9, winkel)]);
  // Wall and shadow are separate calls here so that the joints go in between and are darkened with
  // the wall. The corner strips come after the shadow and keep their own tones, and the frieze
  // fits between them from 6.8 to 17.2.
  const suedturm = [
    b.wand(6, 18, 0, 38),
    b.fugen(6, 18, 0.8, 38),
    b.schatten(15, 18, 0, 38, "#0000001e"),
    s.feld(6, 6.8, 0, 38, zier, false),
    s.feld(17.2, 18, 0, 38, dunkel, false),
    b.fries(6.8, 17.2, [37.6], 1.3),
    b.baender(5.8, 18.2, [13, 26], 0.5),
    b.rundportal(12, 3.4, 6.4, 3),
    b.rose(12, 17.5, 2.4, 1.9),
    s.fein > 0 && s.striche(speichen, zier, 0.16),
    je([6.8, 13.6], (x) => b.rundblenden(x, x + 3.6, 7.5, 6)),
    b.rundblenden(6.8, 17.2, 21, 4, 4),
    b.spitzschall(9.4, 29.5, 5.2, 6),
    b.baender(5.6, 18.4, [38], 0.6),
    b.kreuzhelm(6, 18, 38.6, 16),
  ];
  return reihe(langhaus, vierungsturm, nordturm, suedturm, b.sockel(2, 64));
};
