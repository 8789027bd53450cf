/*
 * Draws a long coach house with two or three arched gates, a stable door beside them and a row of
 * windows above. The chosen number of gates drives the layout: the gate positions decide where the
 * coach, the coat of arms and the stable go. One gate stands open with a coach inside and the
 * others are closed. The roof is either laid with stone slabs or ruled with plain course lines.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneKreisring } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus, zeichneLagenlinien } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../../zeichnen/stift/weg.ts";
import { kamin, steinplatten, traufdach } from "../daecher.ts";
import { SCHWEIZERROT, TORDUNKEL, TORFUGE } from "../farben.ts";
import { eckverband, fensterzeile, wappenschild, weissesKreuz } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 20;
const TRAUFE = 7.6;
const FIRST = 10.4;
const TOR = 3.4;
/**
 * Distance from gate to gate. With 3.4 for the gate and 0.3 of stone on each side, 0.4 of wall
 * remains between two surrounds.
 */
const TORABSTAND = 4.4;

function postkutsche(s: Dorfstift, x: number): string {
  const schwarz = "#3a302a";
  // The dark arch is the gate opening and has to come first; the 2.6 wide coach leaves 0.4 free on
  // either side.
  return reihe(
    s.bogen(x, 0, TOR, 4.2, TORDUNKEL),
    s.kasten(x + 0.4, 0.9, 2.6, 1.7, "#c9a43a"),
    je([0.6, 1.7], (ein) => s.kasten(x + ein, 1.8, 0.9, 0.6, s.licht)),
    s.kasten(x + 0.3, 2.6, 2.8, 0.2, schwarz),
    je([0.8, 2.6], (ein) => zeichneKreisring(s, x + ein, 0.55, 0.5, 0.08, schwarz)),
  );
}

function torfluegel(s: Dorfstift, x: number, holz: string): string {
  return reihe(
    s.bogen(x, 0, TOR, 4.2, holz),
    s.striche(senkrechte([x + 0.25 * TOR, x + 0.75 * TOR], 0, 3.9), "#00000040", 0.6),
    s.strich(x + TOR / 2, 0, x + TOR / 2, 4.2, "#00000040", 1),
    s.strich(x + 0.05 * TOR, 1.4, x + 0.95 * TOR, 2.6, "#00000030", 1),
  );
}

function stall(s: Dorfstift, x: number, stein: string, holz: string): string {
  // The windows fill whatever the gates leave over. Three gates put x at 14.8 and give one window
  // at 17; two gates put it at 10.4 and give windows at 12.6, 14.4, 16.2 and 18.
  return reihe(
    s.kasten(x + 0.3, 0, 1.3, 2.3, stein),
    s.kasten(x + 0.45, 0, 1, 2.2, holz),
    s.strich(x + 0.45, 1.2, x + 1.45, 1.2, TORFUGE, 0.8),
    fensterzeile(s, schritte(x + 2.2, 0.93 * W, 1.8), 2.4, 0.7, 0.6, { rahmen: stein }),
  );
}

function traenke(s: Dorfstift, x: number): string {
  return (
    s.kasten(x, 0, 2.6, 0.8, "#a8a296") +
    s.kasten(x + 0.2, 0.8, 0.4, 1.3, "#8e887c") +
    s.strich(x + 0.6, 1.8, x + 1, 1.8, DORF_DUNKEL, 1)
  );
}

export const zeichnePferdepostRemise = dorfzeichner("posthalterei", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#e4e0d6", "#ddd8cc", "#e6ddcc"]);
  const stein = waehleAus(zufall, ["#9d968a", "#a8a296", "#948e84"]);
  const holz = waehleAus(zufall, ["#6e5038", "#5e4632", "#7a5a3e"]);
  const mitPlatten = zufall() < 0.6;
  const dach = waehleAus(zufall, mitPlatten ? ["#6f6a64", "#77736c"] : ["#6f6259", "#7a6a5c"]);
  const tore = achsen(1.6, TORABSTAND, waehleAus(zufall, [3, 3, 2]));
  // Picked from tore itself, so the comparison by value further down matches exactly one gate.
  const offen = waehleAus(zufall, tore);
  // Centre of the last gate but one, 7.7 with three gates and 3.3 with two. This needs at least
  // two gates.
  const wappen = tore[tore.length - 2] + TOR / 2;
  // Slabs or course lines go over the finished roof, and the chimneys follow so that they stand in
  // front of both. The cross at 4.975 is the mid-height of the shield, which runs from 4.5 to
  // 5.45.
  return reihe(
    s.band(0, TRAUFE, putz),
    s.band(0, 0.5, stein),
    eckverband(s, 0.5, TRAUFE, 0.6, 0.8, stein),
    tore.map((x) => [
      s.bogen(x - 0.3, 0, TOR + 0.6, 4.5, stein),
      x === offen ? postkutsche(s, x) : torfluegel(s, x, holz),
    ]),
    stall(s, 1.6 + tore.length * TORABSTAND, stein, holz),
    s.band(4.7, 0.2, stein),
    fensterzeile(s, achsen(1.6, 3.2, 6), 5.7, 0.8, 1, { rahmen: stein, laden: holz }),
    wappenschild(s, wappen, 0.8, 4.5, 4.95, 5.45, SCHWEIZERROT),
    weissesKreuz(s, wappen, 4.975, 0.55, 0.14, 0.5),
    traufdach(s, TRAUFE, FIRST, dach, { ueber: 0.8, brett: 0.4 }),
    mitPlatten
      ? steinplatten(s, TRAUFE, FIRST, { lage: 0.5, platte: 1.1, ueber: 0.7, streu: 131, versatz: 0.8 })
      : zeichneLagenlinien(s, -0.8, W + 0.8, 7.2, FIRST, 0.3, "#00000024", 0.5),
    je([5, 14], (x) => kamin(s, x, 9.2, 11.2, 0.6, stein)),
    traenke(s, 0.86 * W),
  );
});
