/*
 * Draws a Bernese country inn seen from the front, in masonry or timber and with one of three roof
 * forms. The drawing function first settles all random choices, then gathers wall, roof and window
 * colours in one record that the parts above the ground floor share. It stacks the parts from back
 * to front: chimney, walls, windows, canopy, then the chosen gable or hipped roof, and finally the
 * inn sign. Later parts cover earlier ones, so the order of the list is part of the picture.
 */
import { achsen, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, senkrechte, trapez, weg } from "../../../zeichnen/stift/weg.ts";
import { dachlagen, kamin, zeichneDorfgiebeldach } from "../daecher.ts";
import { BERNER_HOLZ, BERNER_LAEDEN, BERNER_ZIEGEL } from "../farben.ts";
import { eckverband, type Fensterfassung, fensterachsen, fensterzeile, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";
import { type Schildfigur, zeichneWirtshausschild } from "../wirtshausschild.ts";

const W = 17;
const MITTE = W / 2;
const TRAUFE = 9.3;
const BALKEN = "#5a3a22";
/**
 * The ridge heights grow with the width: 19.89, 19.04 and 18.36 for W = 17. The keys must match
 * the names in form, because the chimney looks up its height with FIRST[form].
 */
const FIRST = { ruende: 1.17 * W, kwalm: 1.12 * W, walm: 1.08 * W };

/** Wand, Dach und Fensterfassung über dem Erdgeschoss. */
interface Oberbau extends Fensterfassung {
  wand: string;
  dach: string;
}

/**
 * Only the frame is handed on, so the attic windows have no shutters even when the floors below
 * do.
 */
function dachfenster(s: Dorfstift, rahmen?: string | false): string {
  return (
    fensterzeile(s, s.bei(0.35, 0.47, 0.59), 13, 0.9, 1.2, { rahmen }) + zeichneDorffenster(s, 0.47 * W, 14.9, 0.9, 0.9)
  );
}

function giebelfenster(s: Dorfstift, oben: Oberbau): string {
  return fensterzeile(s, s.bei(0.16, 0.32, 0.47, 0.62, 0.78), 10, 1, 1.45, oben) + dachfenster(s, oben.rahmen);
}

function giebellaube(s: Dorfstift): string {
  // The 21 balusters run from 0.12 to 0.88 of the width and so stay within the beam, which spans
  // 0.1 to 0.9. Start, spacing and count have to be changed together.
  return reihe(
    s.kasten(0.1 * W, TRAUFE, 0.8 * W, 0.25, BALKEN),
    s.striche(senkrechte(achsen(0.12 * W, 0.038 * W, 21), TRAUFE + 0.25, TRAUFE + 1.1), BALKEN, 0.7),
    s.strich(0.1 * W, TRAUFE + 1.1, 0.9 * W, TRAUFE + 1.1, BALKEN, 1.4),
    fensterzeile(s, s.bei(0.24, 0.4, 0.54, 0.7), TRAUFE + 1.3, 1, 1.2),
    dachfenster(s),
  );
}

function ruende(s: Dorfstift, oben: Oberbau, schalung: string, mitLaube: boolean): string {
  // Both coordinates are fractions of the width, heights included, so the gable keeps its
  // proportions if W changes. That is why traufe is divided by W, giving about 0.547.
  const p = (x: number, y: number): Punkt => [x * W, y * W];
  const traufe = TRAUFE / W;
  // Left outer roof edge at height y. It follows the mirrored line from (-0.2, 0.47) to (0.38,
  // 1.12), whose slope is 0.65 / 0.58, about 1.121. If those roof points move, this formula must
  // move too.
  const aussen = (y: number) => -0.2 + (y - 0.47) / 1.121;
  const fluegellagen = [0.62, 0.74, 0.86, 0.98].flatMap((y) => {
    // a lies just inside the outer edge, b just inside the inner one, which rises by 1.43 from
    // (-0.03, traufe).
    const [a, b] = [aussen(y) + 0.012, -0.03 + (y - traufe) / 1.43 - 0.008];
    // The wing narrows upwards and courses of 0.03 or less are dropped. At 0.62 the length is
    // about 0.067 and at 0.74 about 0.044, so both are drawn; at 0.86 it is 0.021 and at 0.98
    // below zero.
    return b - a > 0.03 ? linien([...p(a, y), ...p(b, y)], [...p(1 - a, y), ...p(1 - b, y)]) : [];
  });
  // Above 1.02 the two wings have met, so these courses run through from one outer edge to the
  // other.
  const firstlagen = [1.05, 1.09].map((y): Linie => [...p(aussen(y) + 0.02, y), ...p(0.98 - aussen(y), y)]);
  // The boarding goes behind the curved wall and stays visible around its arch. The roof follows
  // the windows and covers the ends of wall and boarding.
  return reihe(
    s.eck(trapez(MITTE, 1.06 * W, 0.4 * W, TRAUFE, 1.02 * W), schalung),
    s.pfad(weg`M${p(0.05, traufe)}Q${p(0.08, 0.9)} ${p(0.5, 0.95)}Q${p(0.92, 0.9)} ${p(0.95, traufe)}Z`, oben.wand),
    mitLaube ? giebellaube(s) : giebelfenster(s, oben),
    s.eck(gespiegelt([p(0.7, 1.02), p(1.03, traufe), p(1.2, 0.47), p(0.62, 1.12)], MITTE), oben.dach),
    s.eck([p(0.38, 1.12), p(0.62, 1.12), p(0.5, 1.17)], oben.dach),
    s.striche([...fluegellagen, ...firstlagen], "#00000030", 0.8),
  );
}

function krueppelwalm(s: Dorfstift, oben: Oberbau): string {
  // Wall and roof both receive 0.28 and have to agree. The hip then starts at about 16.31, above
  // the topmost window, which ends at 15.8. A missing frame colour stands for timber here and
  // brings in the extra beam.
  return reihe(
    zeichneGiebelwand(s, 0, W, 9.2, TRAUFE, FIRST.kwalm, oben.wand, 0.28),
    !oben.rahmen && s.strich(0.2 * W, 11.9, 0.8 * W, 11.9, BALKEN, 1.2),
    giebelfenster(s, oben),
    zeichneDorfgiebeldach(s, TRAUFE, FIRST.kwalm, oben.dach, { ueber: 0.1 * W, dicke: 0.55, krueppel: 0.28 }),
  );
}

function vollwalm(s: Dorfstift, { wand, dach }: Oberbau): string {
  // The courses use the same base width, 1.16 * W, the same foot at 9 and the same ridge as the
  // triangle, so they end on its edges. Each dormer is centred on x, and its roof starts 0.1 below
  // the top of its wall.
  return reihe(
    s.kasten(0, 8.6, W, 0.5, DORF_SCHATTEN, false),
    s.eck(dreieck(-0.08 * W, 1.08 * W, 9, FIRST.walm - 9), dach),
    dachlagen(s, MITTE, 1.16 * W, 0, 9, FIRST.walm, 0.9),
    s
      .bei(0.32, 0.68)
      .map((x) => [
        s.kasten(x - 0.75, 11.3, 1.5, 1.5, wand),
        zeichneDorffenster(s, x - 0.45, 11.5, 0.9, 1.05),
        s.eck(dreieck(x - 1, x + 1, 12.7, 1), dach),
      ]),
  );
}

function eingang(s: Dorfstift, stein: string): string {
  // Two steps of 0.3 carry surround and door, which is why both begin at 0.6. The door leaves 0.2
  // of stone at each side and above.
  return reihe(
    s.kasten(MITTE - 1.5, 0, 3, 0.3, stein),
    s.kasten(MITTE - 1.15, 0.3, 2.3, 0.3, stein),
    s.kasten(MITTE - 0.8, 0.6, 1.6, 2.5, stein),
    s.bogen(MITTE - 0.6, 0.6, 1.2, 2.3, "#4e3622"),
  );
}

export const zeichneBernerLandgasthof = dorfzeichner("berner-gasthof", W, (s, zufall) => {
  // All choices are drawn here, even those that the chosen form never uses, such as mitLaube for a
  // hipped roof. Inserting or moving a draw shifts the random values for those after it.
  const gemauert = zufall() < 0.45;
  const holz = waehleAus(zufall, BERNER_HOLZ);
  const kalkstein = zufall() < 0.35;
  const putz = waehleAus(zufall, kalkstein ? ["#e8d6ae", "#e6d0a6", "#eadcb8"] : ["#ece5d4", "#e6dcc4", "#efe8da"]);
  const stein = waehleAus(zufall, kalkstein ? ["#d6d4cb", "#cfcdc5", "#dbd8ce"] : ["#a9a58b", "#b4ab8d", "#9fa089"]);
  const dach = waehleAus(zufall, BERNER_ZIEGEL);
  const form = waehleAus(zufall, ["ruende", "ruende", "kwalm", "walm"] as const);
  const laden = waehleAus(zufall, BERNER_LAEDEN);
  const schalung = waehleAus(zufall, ["#b98552", "#c9b48e", "#a8784a"]);
  const achszahl = waehleAus(zufall, [6, 7, 7, 8]);
  const mitKlebdach = zufall() < 0.6;
  const mitLaube = zufall() < 0.6;
  const figur = waehleAus<Schildfigur>(zufall, ["baer", "baer", "kreuz", "loewe", "sonne", "pferd"]);
  // Timber leaves out rahmen and laden, which removes frames and shutters on the upper floors.
  const oben: Oberbau = gemauert ? { wand: putz, dach, rahmen: stein, laden } : { wand: holz, dach };
  const kanten = fensterachsen(s, 0.08, achszahl, 1);
  // Keeps the door free: with 7 axes the middle window goes, with 6 or 8 the two middle ones, as
  // they lie just 0.5 from the centre.
  const nebenDerTuer = kanten.filter((_, i) => Math.abs(i - (achszahl - 1) / 2) >= 1);
  // The chimney starts 1.6 below the ridge and comes first, so the roof hides its foot.
  return reihe(
    kamin(s, MITTE - 0.3, FIRST[form] - 1.6, FIRST[form] + 0.9),
    s.band(0, 3.4, putz),
    s.band(0, 0.6, stein),
    fensterzeile(s, nebenDerTuer, 1.1, 1, 1.45, { ...oben, rahmen: stein }),
    eingang(s, stein),
    s.band(3.4, TRAUFE - 3.4, oben.wand),
    gemauert
      ? [eckverband(s, 0, TRAUFE, 0.6, 0.7, stein), s.band(6.3, 0.2, stein)]
      : [
          je([3.4, 6.4], (y) => s.band(y, 0.35, BALKEN)),
          s.striche(senkrechte(achsen(0.004 * W, W / 3, 3), 3.4, TRAUFE), BALKEN, 1.4),
        ],
    [4.1, 7.1].map((y) => [
      fensterzeile(s, kanten, y, 1, 1.45, oben),
      !gemauert && s.strich(0.04 * W, y - 0.1, 0.96 * W, y - 0.1, BALKEN, 1.2),
    ]),
    mitKlebdach && [
      s.kasten(0, 2.85, W, 0.35, DORF_SCHATTEN, false),
      s.eck(trapez(MITTE, 1.04 * W, W, 3.2, 3.7), dach),
    ],
    form === "ruende" && ruende(s, oben, schalung, mitLaube),
    form === "kwalm" && krueppelwalm(s, oben),
    form === "walm" && vollwalm(s, oben),
    zeichneWirtshausschild(s, 0, 4.3, -1, figur),
  );
});
