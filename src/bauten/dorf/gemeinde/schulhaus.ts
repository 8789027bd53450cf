/*
 * Draws a schoolhouse with a projecting middle section under its own small gable, a portal and a
 * turret on the ridge. The drawer takes its random choices first and derives the width of the
 * middle section from the number of window axes. Main roof and turret are drawn before the small
 * gable, which therefore covers the roof's lower edge.
 */
import { DORF_DUNKEL, DORF_GOLD } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, weg } from "../../../zeichnen/stift/weg.ts";
import { kamin, traufdach, turmspitze, zeichneDorfgiebeldach } from "../daecher.ts";
import { SCHALLLOCH, TUERHOLZ, ZIFFERBLATT } from "../farben.ts";
import { eckverband, fensterachsen, fensterzeile } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 20;
const MITTE = W / 2;
const TRAUFE = 8.4;

/**
 * The two steps are 0.35 high each, so frame and door start at 0.7. The centre line stops at 2.9,
 * where a bar separates the door leaves from the arched top.
 */
function portal(s: Dorfstift, stein: string): string {
  return reihe(
    s.kasten(MITTE - 1.5, 0, 3, 0.35, stein),
    s.kasten(MITTE - 1.2, 0.35, 2.4, 0.35, stein),
    s.kasten(MITTE - 1, 0.7, 2, 3.3, stein),
    s.bogen(MITTE - 0.75, 0.7, 1.5, 3, TUERHOLZ),
    s.strich(MITTE, 0.7, MITTE, 2.9, "#2e241c", 0.8),
    s.kasten(MITTE - 0.75, 2.9, 1.5, 0.12, stein, false),
  );
}

function dachreiter(
  s: Dorfstift,
  putz: string,
  stein: string,
  helm: string,
  mitUhr: boolean,
  zwiebel: boolean,
): string {
  const p = (x: number, y: number): Punkt => [MITTE + x, y];
  // The onion shape starts at 16.25 and ends at 19, just like the plain triangle with its height
  // of 2.75, so turmspitze and the gold ball fit both. p measures x from MITTE, which lets left
  // and right use the same numbers with opposite signs.
  const haube = weg`M${p(-1.05, 16.25)}Q${p(-1.25, 17.4)} ${p(-0.15, 17.9)}L${p(0, 19)}L${p(0.15, 17.9)}Q${p(1.25, 17.4)} ${p(1.05, 16.25)}Z`;
  return reihe(
    s.kasten(MITTE - 0.95, 12.8, 1.9, 3.2, putz),
    s.bogen(MITTE - 0.4, 14.5, 0.8, 1.4, SCHALLLOCH, false),
    mitUhr && [
      s.kreis(MITTE, 13.9, 0.5, ZIFFERBLATT),
      s.striche(linienzug([p(0, 14.22), p(0, 13.9), p(0.24, 13.9)]), DORF_DUNKEL, 0.9),
    ],
    s.kasten(MITTE - 1.1, 16, 2.2, 0.25, stein),
    zwiebel ? s.pfad(haube, helm) : s.eck(dreieck(MITTE - 1.05, MITTE + 1.05, 16.25, 2.75), helm),
    turmspitze(s, MITTE, 19, 19.9),
    s.kreis(MITTE, 19.15, 0.15, DORF_GOLD),
  );
}

export const zeichneDorfschulhaus = dorfzeichner("dorfschulhaus", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#e6d8b8", "#ddd6c6", "#e9dcc2", "#e2cfae"]);
  const stein = waehleAus(zufall, ["#b5a888", "#a7a58f", "#bdae8a"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#9c5a3e", "#7d4332"]);
  const helm = waehleAus(zufall, ["#5f6a6c", "#6b5a4a"]);
  // An odd number gives a middle axis for the portal; the filter removes that window on the ground
  // floor, index 3 of 7 or 4 of 9.
  const achszahl = waehleAus(zufall, [7, 7, 9]);
  const walm = zufall() < 0.55 ? 0.14 * W : 0;
  const mitUhr = zufall() < 0.5;
  const zwiebel = zufall() < 0.4;
  const kanten = fensterachsen(s, 0.07, achszahl, 1.2);
  // Three axes wide. The factor 0.86 is what remains after the margin of 0.07 on both sides that
  // fensterachsen receives, so the two belong together. Seven axes give about 7.37, nine give
  // about 5.73.
  const risalit = (3 * 0.86 * W) / achszahl;
  const [x0, x1] = [MITTE - risalit / 2, MITTE + risalit / 2];
  // The gable triangle rises 3 above TRAUFE to 11.4, the ridge height its roof is given. The
  // second eckverband call gets x0 and x1, so the middle section has corner stones of its own.
  return reihe(
    s.band(0, TRAUFE, putz),
    s.kasten(x0, 0, risalit, TRAUFE, putz),
    s.band(0, 1, stein),
    s.band(4.5, 0.22, stein),
    s.kasten(-0.1, 8.1, W + 0.2, 0.35, stein),
    eckverband(s, 1, 8.1, 0.55, 0.65, stein),
    eckverband(s, 1, 8.1, 0.55, 0.65, stein, x0, x1),
    fensterzeile(
      s,
      kanten.filter((_, i) => 2 * i + 1 !== achszahl),
      1.8,
      1.2,
      2,
      { rahmen: stein },
    ),
    fensterzeile(s, kanten, 5.3, 1.2, 2, { rahmen: stein }),
    je(kanten, (x) => s.kasten(x - 0.3, 7.5, 1.8, 0.18, stein)),
    portal(s, stein),
    traufdach(s, TRAUFE, 13.6, dach, { ueber: 0.6, brett: 0.4, walm, lagen: 0.55 }),
    je(s.bei(0.22, 0.75), (x) => kamin(s, x, 12, 14.5)),
    dachreiter(s, putz, stein, helm, mitUhr, zwiebel),
    s.eck(dreieck(x0, x1, TRAUFE, 3), putz),
    s.kreis(MITTE, 9.6, 0.55, stein),
    s.kreis(MITTE, 9.6, 0.4, s.licht),
    zeichneDorfgiebeldach(s, TRAUFE, 11.4, stein, { x0, x1, ueber: 0.24, dicke: 0.4 }),
  );
});
