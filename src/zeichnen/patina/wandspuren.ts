// Was Wetter und Jahre auf einer Wand hinterlassen. Die Folge der Züge aus dem Zufall gehört zum Bild.
import { skaliereFarbe } from "../stift/farbe.ts";
import { UMRISSFARBE } from "../stift/kern.ts";
import { je, schritte, zaehle } from "../stift/teilung.ts";
import type { Punkt, Zufall } from "../stift/typen.ts";
import type { Fenster, Patina } from "./befund.ts";
import type { Kasten, Umriss } from "./lesen.ts";
import {
  d,
  ellipse,
  fuellung,
  pfad,
  rechteck,
  ring,
  runderStrich,
  strich,
  umrandet,
  viereck,
  zug,
} from "./schreiben.ts";

export interface Wand extends Umriss {
  farbe: string;
  flaecheM2: number;
  fenster: Fenster[];
  /** Ob der Platz ganz auf der Wand liegt und keinem Fenster zu nahe kommt. */
  frei(x: number, y: number, w: number, h: number): boolean;
}

/**
 * A trace returns finished elements as text, or an empty string if the wall gets none.
 */
type Spur = (patina: Patina, wand: Wand) => string;

/**
 * Rounds first: 0.04 per m² on a wall of 10 m² is 0.4 and means no attempt at all.
 */
const oft = (wieOft: number, tue: () => string) => je(zaehle(Math.round(wieOft)), tue);
const richtung = (zufall: Zufall) => (zufall() < 0.5 ? -1 : 1);

/** Ein ausgefranstes Oval; jede Ecke reicht mindestens `kern` weit hinaus. */
function klecks(zufall: Zufall, { x, y, w, h }: Kasten, ecken: number, kern: number): string {
  return ring(
    zaehle(ecken).map((k): Punkt => {
      // `weit` lies between `kern` and 1, so no corner leaves the box: with `kern` 0.75 it sits at
      // 75 to 100 % of the half axis.
      const [winkel, weit] = [(k / ecken) * 2 * Math.PI, kern + (1 - kern) * zufall()];
      return [x + (w / 2) * (1 + weit * Math.cos(winkel)), y + (h / 2) * (1 + weit * Math.sin(winkel))];
    }),
  );
}

export const risse: Spur = ({ m, s, zufall }, wand) => {
  // A crack keeps one sideways direction and takes 3 or 4 steps downwards. It ends early at the
  // edge of the wall; if that happens on the first step, only a start point remains, which draws
  // nothing.
  function riss(x: number, y: number): string {
    const hin = richtung(zufall);
    const punkte: Punkt[] = [[x, y]];
    for (let rest = 3 + Math.floor(zufall() * 2); rest > 0; rest--) {
      x += hin * (0.08 + 0.18 * zufall()) * m;
      y += (0.1 + 0.22 * zufall()) * m;
      if (!wand.innen(x, y)) break;
      punkte.push([x, y]);
    }
    return zug(punkte);
  }
  const anFenstern = je(wand.fenster, ({ x, y, w, h }) => {
    const ecke = () => (zufall() < 0.5 ? x : x + w);
    return (zufall() < 0.22 ? riss(ecke(), y + h + 0.02 * m) : "") + (zufall() < 0.12 ? riss(ecke(), y - 0.3 * m) : "");
  });
  // About one attempt per 25 m²; a spot that is not free is not replaced by another.
  const imFeld = oft(0.04 * wand.flaecheM2, () => {
    const [x, y] = [wand.x + zufall() * wand.w, wand.y + 0.3 * m + zufall() * Math.max(0, wand.h - 1.2 * m)];
    return wand.frei(x - 0.2 * m, y, 0.4 * m, 0.6 * m) ? riss(x, y) : "";
  });
  return pfad(anFenstern + imFeld, runderStrich(skaliereFarbe(wand.farbe, 0.68), 0.38 * s));
};

export const flecken: Spur = ({ m, zufall }, wand) => {
  let [helle, dunkle] = ["", ""];
  for (let rest = Math.max(1, Math.round(0.025 * wand.flaecheM2)); rest > 0; rest--) {
    const [w, h] = [(0.8 + 1.8 * zufall()) * m, (0.5 + 1.2 * zufall()) * m];
    const x = wand.x + zufall() * Math.max(0, wand.w - w);
    const y = wand.y + 0.4 * m + zufall() * Math.max(0, wand.h - h - 0.6 * m);
    // Only two opposite corners are tested, and a rejected spot uses up its attempt, so a wall can
    // end up without stains.
    if (!wand.innen(x, y) || !wand.innen(x + w, y + h)) continue;
    const fleck = klecks(zufall, { x, y, w, h }, 8, 0.7);
    if (zufall() < 0.5) helle += fleck;
    else dunkle += fleck;
  }
  return pfad(helle, fuellung("#ffffff", 0.09)) + pfad(dunkle, fuellung(UMRISSFARBE, 0.07));
};

export const maserung: Spur = ({ m, s, zufall }, wand) => {
  // Filled as a side effect while `fasern` is built, so the fibres must be finished before the
  // knots are written out.
  let aeste = "";
  const fasern = oft(0.6 * wand.flaecheM2, () => {
    const [x, y, laenge] = [wand.x + zufall() * wand.w, wand.y + zufall() * wand.h, (0.3 + 0.6 * zufall()) * m];
    if (!wand.frei(x - 0.05 * m, y, 0.1 * m, laenge)) return "";
    if (zufall() < 0.12) aeste += ellipse(x, y + laenge / 2, 0.04 * m, 0.06 * m);
    // The control point lies 0.04 m to the side, so the fibre bulges by half of that and ends
    // straight below its start.
    return d`M${x} ${y}q${0.04 * m} ${laenge / 2} 0 ${laenge}`;
  });
  return (
    pfad(fasern, strich(skaliereFarbe(wand.farbe, 0.72), 0.35 * s)) +
    pfad(aeste, fuellung(skaliereFarbe(wand.farbe, 0.62)))
  );
};

export const ziegelflicken: Spur = ({ m, zufall }, wand) => {
  const [stein, lage] = [0.42 * m, 0.15 * m];
  let [helle, dunkle] = ["", ""];
  for (let rest = Math.max(1, Math.round(wand.flaecheM2 / 10)); rest > 0; rest--) {
    // The space asked for is 3 bricks by 5 courses, 1.26 m by 0.75 m; 5 is also the largest number
    // of courses drawn.
    const [x, y] = [wand.x + zufall() * (wand.w - 3 * stein), wand.y + zufall() * (wand.h - 5 * lage)];
    if (!wand.frei(x, y, 3 * stein, 5 * lage)) continue;
    const hell = zufall() < 0.5;
    // 3 to 5 courses of 1 to 3 bricks, every second course shifted by half a brick, with about a
    // quarter of the bricks left out.
    const flicken = je(zaehle(3 + Math.floor(zufall() * 3)), (j) =>
      je(zaehle(1 + Math.floor(zufall() * 3)), (k) =>
        zufall() < 0.25
          ? ""
          : viereck(x + (k + 0.5 * (j % 2) + 0.06) * stein, y + (j + 0.1) * lage, 0.88 * stein, 0.8 * lage),
      ),
    );
    if (hell) helle += flicken;
    else dunkle += flicken;
  }
  return (
    pfad(helle, fuellung(skaliereFarbe(wand.farbe, 1.13))) + pfad(dunkle, fuellung(skaliereFarbe(wand.farbe, 0.86)))
  );
};

/**
 * Only a wall that comes down to less than 5 cm above the ground gets splashes. The spans are
 * taken at mid-height of the 0.5 m strip.
 */
export const spritzwasser: Spur = ({ m, cm, boden }, { y, h, spannen }) =>
  cm(boden - y - h) < 5
    ? je(spannen(y + h - 0.25 * m), ([von, bis]) =>
        rechteck(von, y + h - 0.5 * m, bis - von, 0.5 * m, fuellung(UMRISSFARBE, 0.08)),
      )
    : "";

export const regenspuren: Spur = ({ m, zufall }, wand) => {
  const spuren = je(wand.fenster, ({ x, y, w, h }) => {
    if (zufall() > 0.3) return "";
    const [mitte, oben] = [x + w * (0.2 + 0.6 * zufall()), y + h + 0.1 * m];
    // The streak stops at the foot of the wall: with 1 m of wall under the window it starts 0.1 m
    // down and is 0.9 m long. At 0.3 m or less it is left out. It widens from 0.1 m to 0.18 m.
    const laenge = Math.min(1.4 * m, wand.y + wand.h - oben);
    return laenge > 0.3 * m ? d`M${mitte - 0.05 * m} ${oben}h${0.1 * m}l${0.04 * m} ${laenge}h${-0.18 * m}Z` : "";
  });
  return pfad(spuren, fuellung(UMRISSFARBE, 0.07));
};

function ziegelfugen({ m }: Patina, { x, y, w, h }: Kasten): string {
  // The bed joints run from 12 to 88 % of the width, because the damaged spot is an oval that does
  // not fill its box.
  const lager = je(schritte(y + 0.12 * m, y + h - 0.05 * m, 0.11 * m), (v) => d`M${x + 0.12 * w} ${v}h${0.76 * w}`);
  const stoss = je(schritte(y + 0.12 * m, y + h - 0.1 * m, 0.11 * m), (v, k) =>
    je(schritte(x + 0.15 * w + 0.12 * m * (k % 2), x + 0.85 * w, 0.25 * m), (u) => d`M${u} ${v}v${0.11 * m}`),
  );
  return lager + stoss;
}

/**
 * Corners around a centre, used in units of 0.12 m: one stone is 0.24 m wide and 0.18 m high.
 */
const BRUCHSTEIN: Punkt[] = [
  [-1, 0],
  [-0.3, -0.8],
  [1, -0.5],
  [0.8, 0.6],
  [-0.4, 0.7],
];

function steinfugen({ m, zufall }: Patina, { x, y, w, h }: Kasten): string {
  return oft(4, () => {
    const [u, v] = [x + w * (0.2 + 0.5 * zufall()), y + h * (0.2 + 0.5 * zufall())];
    return ring(BRUCHSTEIN.map(([du, dv]) => [u + 0.12 * m * du, v + 0.12 * m * dv]));
  });
}

export const putzschaeden: Spur = (patina, wand) => {
  const { m, s, zufall, gewerbe } = patina;
  // One draw decides whether the wall is damaged at all, the next whether one or two spots are
  // tried.
  if (zufall() >= (gewerbe ? 0.7 : 0.4)) return "";
  return oft(zufall() < 0.3 ? 2 : 1, () => {
    const [w, h, tief] = [(0.6 + 0.7 * zufall()) * m, (0.4 + 0.4 * zufall()) * m, zufall() < 0.6];
    const x = wand.x + 0.2 * m + zufall() * Math.max(0, wand.w - w - 0.4 * m);
    // A low spot ends 0.2 to 0.7 m above the foot of the wall; a high one starts at least 0.4 m
    // below its top.
    const y = tief
      ? wand.y + wand.h - h - (0.2 + 0.5 * zufall()) * m
      : wand.y + 0.4 * m + zufall() * Math.max(0, wand.h - h - 1.2 * m);
    if (!wand.frei(x, y, w, h)) return "";
    const stelle = { x, y, w, h };
    const rand = klecks(zufall, stelle, 9, 0.75);
    // Only the chosen branch runs: `ziegelfugen` takes nothing from the random source,
    // `steinfugen` takes two numbers per stone.
    const [farbe, fugen] =
      zufall() < 0.5 ? ["#a65a40", ziegelfugen(patina, stelle)] : ["#9d9584", steinfugen(patina, stelle)];
    return (
      pfad(rand, umrandet(farbe, 0.45 * s, skaliereFarbe(wand.farbe, 0.78))) + pfad(fugen, strich("#00000040", 0.3 * s))
    );
  });
};
