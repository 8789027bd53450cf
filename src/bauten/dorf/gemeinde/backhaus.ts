/*
 * Draws a small bakehouse: a gable wall with door, window and hatch, an oven built onto its right
 * side and a lean-to on its left, with stacked bundles beneath it in some variants. The drawer
 * settles colours and variants first; the rubble joints take their draws last, so they cannot
 * change a colour.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { weg } from "../../../zeichnen/stift/weg.ts";
import { kamin, zeichneDorfgiebeldach } from "../daecher.ts";
import { LUKE } from "../farben.ts";
import { zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 6;
const TRAUFE = 2.5;
const FIRST = 5;

function bruchsteinfugen(s: Dorfstift, zufall: Zufall): string {
  return je(zaehle(10), () => {
    const [x, y] = [(0.05 + 0.8 * zufall()) * W, 0.3 + 2.8 * zufall()];
    // Above the eaves a joint is kept only if it fits under the slope. At y = 3 the limit is 0.3,
    // so x may run from 0.84 to 4.44. The centre 0.44 instead of 0.5 allows for the stroke going
    // 0.5 to the right. Rejected points are not drawn again, so fewer than ten joints can appear.
    const inDerWand = y < TRAUFE || Math.abs(x / W - 0.44) < (0.5 * (FIRST - y)) / (FIRST - TRAUFE) - 0.1;
    return inDerWand ? s.strich(x, y, x + 0.5, y, "#6a6258", 0.7) : "";
  });
}

/**
 * The parts start at x = W and grow to the right, so the oven leans against the wall without a
 * gap.
 */
function ofen(s: Dorfstift, mauer: string, stein: string, dach: string, holz: string): string {
  const [bauch, rand] = s.bei(1.24, 1.28);
  return reihe(
    s.pfad(weg`M${[W, 0]}L${[bauch, 0]}L${[bauch, 0.9]}Q${[bauch, 1.6]} ${[W, 1.6]}Z`, mauer),
    s.kasten(W, 0, 0.245 * W, 0.35, stein),
    s.eck(ecken([W, 2.25], [W, 1.95], [rand, 1.55], [rand, 1.78]), dach),
    s.strich(1.26 * W, 0, 1.26 * W, 1.6, holz, 1.4),
  );
}

function reiswellen(s: Dorfstift): string {
  // Odd layers shift by 0.16, about half the spacing of 0.33, so their circles sit in the hollows
  // of the layer below.
  return je([4, 4, 3], (anzahl, lage) =>
    je(achsen(-0.21 * W + (lage % 2) * 0.16, 0.33, anzahl), (x) => s.kreis(x, 0.17 + 0.3 * lage, 0.16, "#a88a5a")),
  );
}

export const zeichneDorfbackhaus = dorfzeichner("backhaus", W, (s, zufall) => {
  const bruchstein = zufall() < 0.5;
  const wand = waehleAus(zufall, bruchstein ? ["#a39a88", "#9a9284"] : ["#e2dac8", "#d8d0bc"]);
  const stein = waehleAus(zufall, ["#8f887c", "#9a9080"]);
  // Two of the four entries are undefined and fall through to the second list. That second choice
  // happens only then, and it moves the draws for holz and mitWellen along.
  const dach =
    waehleAus(zufall, [undefined, undefined, "#6f6259", "#77736c"]) ?? waehleAus(zufall, ["#9c4a36", "#8a4332"]);
  const holz = waehleAus(zufall, ["#7a5a3e", "#6b4f36"]);
  const mitWellen = zufall() < 0.75;
  const tuer = 0.12 * W;
  return reihe(
    zeichneGiebelwand(s, 0, W, 0, TRAUFE, FIRST, wand),
    bruchstein && bruchsteinfugen(s, zufall),
    s.band(0, 0.3, stein),
    s.kasten(tuer, 0, 1.2, 2.05, stein),
    s.kasten(tuer + 0.1, 0, 1, 1.95, holz),
    s.strich(tuer + 0.6, 0, tuer + 0.6, 1.95, "#00000040", 0.7),
    zeichneDorffenster(s, 0.6 * W, 1, 0.6, 0.7, { rahmen: stein }),
    s.kasten(W / 2 - 0.2, 3, 0.4, 0.5, LUKE),
    zeichneDorfgiebeldach(s, TRAUFE, FIRST, dach, { ueber: 0.08 * W, dicke: 0.3 }),
    ofen(s, bruchstein ? wand : "#c9bfa8", stein, dach, holz),
    kamin(s, 0.6 * W, 4.2, 6.1, 0.75, "#8a8076"),
    s.eck(ecken([0, 2.4], [-0.28 * W, 1.95], [-0.28 * W, 1.75], [0, 2.15]), dach),
    s.strich(-0.26 * W, 0, -0.26 * W, 1.8, holz, 1.6),
    mitWellen && reiswellen(s),
  );
});
