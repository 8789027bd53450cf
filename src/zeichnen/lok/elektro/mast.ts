// Der Mast der Drehstrom-Versuchslok: je Phase ein Bügel übereinander.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { type Farbstufen, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  reihe,
  senkrecht,
  svg,
  umAchse,
  verschoben,
  verteile,
  waagrecht,
  wegDurch,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Lokmasse } from "../masse/typen.ts";
import { bauteil } from "../zeichner.ts";
import { armGruppe, armstufen, gehobenerAnteil } from "./abnehmerarm.ts";
import { type Bogendach, hausdachY } from "./dachbogen.ts";
import { kastenFarben } from "./kastenfarben.ts";

/**
 * y grows downwards, so oben < saeuleOben < saeuleUnten: the tube stands on the insulator column
 * and the column on the trestle.
 */
interface Mast {
  x: number;
  saeuleUnten: number;
  saeuleOben: number;
  oben: number;
  /** Lager der Arme, das unterste zuerst */
  buegelY: readonly number[];
  fahrdraht: number;
  /** Um so viel sind die Arme verlängert. */
  lang?: number;
}

/**
 * dachdosen need mast as well, because their leads end at the head of its insulator column.
 */
export interface Mastteile {
  mast?: Mast;
  /** x der Dosen, je Reihe von außen nach innen */
  dachdosen?: { reihen: readonly (readonly number[])[] };
}

const SCHLEIFE = "M-4.4 -0.35L-7.6 -1.1Q-9.2 -1.1 -9.2 0Q-9.2 1.1 -7.6 1.1L-4.4 0.35";

/** Der Arm liegt vom Lager aus entlang -x. */
function zeichneMastbuegel(w: number, arm: Farbstufen, stahl: Farbstufen, lang = 0): string {
  // The loop path is fixed and starts at -4.4, so a longer arm stretches only the neck and then
  // shifts the whole loop by the same amount. With lang = 2 the neck ends at -6.4 and the loop
  // moves by -2, which keeps the two joined.
  const hals = -4.4 - lang;
  const buegel = [
    pfad(SCHLEIFE, strich(stahl.licht, 0.26)),
    verschoben(0.08, 0.08, pfad(SCHLEIFE, stumpf(stahl.schatten, 0.08))),
    senkrecht(-7.6, -1.1, 1.1, strich(stahl.schatten, 0.1)),
  ];
  return reihe(
    waagrecht(0, -1, 0, strich(arm.schatten, 0.36)),
    feld(-2.2, -1, -0.8, 0.8, fein(arm.grund, w), 0.15),
    waagrecht(-2, -1.2, -0.45, strich(arm.licht, 0.1)),
    waagrecht(-2.2, hals, 0, strich(arm.schatten, 0.26)),
    BEIDSEITS.map((s) => linie(-2.2, 0.6 * s, hals, 0.35 * s, strich(arm.grund, 0.14))),
    lang ? verschoben(-lang, 0, buegel) : buegel,
  );
}

function zeichneBock({ x, saeuleUnten }: Mast, dach: Bogendach, arm: Farbstufen, w: number): string {
  return gruppe(
    "mastbock",
    BEIDSEITS.map((s) => {
      // Each foot takes the roof height at its own x, so both legs meet a curved or sloping roof
      // even when the mast stands off its middle.
      const fuss = hausdachY(dach, x + 4 * s);
      return [
        linie(x + 4 * s, fuss, x + 0.6 * s, saeuleUnten + 0.2, stumpf(arm.schatten, 0.32)),
        mittig(x + 4 * s, fuss - 0.3, 1.2, 0.35, flaeche(arm.grund)),
      ];
    }),
    umAchse(x, 0.6, saeuleUnten, hausdachY(dach, x), fein(arm.grund, w)),
    mittig(x, saeuleUnten - 0.1, 2.8, 0.4, fein(arm.schatten, w)),
  );
}

function zeichneIsolatorsaeule({ x, saeuleUnten: unten, saeuleOben: oben }: Mast, f: Lokfarben, w: number): string {
  const porzellan = stufenVon(f, "porzellan");
  // The sheds climb from 0.4 above the lower end in steps of (unten - oben - 0.6) / 4.6. A column
  // 5.2 high gives steps of 1, so the sheds for i = 0 to 4 sit 0.4 to 4.4 above unten, with room
  // left for the metal cap. Light and base porcelain alternate.
  const schirm = (i: number) =>
    pfad(
      svg`M${x - 1.5} ${unten - 0.4 - (i * (unten - oben - 0.6)) / 4.6}q1.5 -0.75 3 0Z`,
      fein(i % 2 ? porzellan.grund : porzellan.licht, w),
    );
  return gruppe(
    "isolatorsaeule",
    umAchse(x, 0.35, oben, unten, fein(porzellan.schatten, w)),
    wiederhole(5, schirm),
    mittig(x, oben - 0.3, 1, 0.4, flaeche(schattiere(f.metall).schatten)),
  );
}

/** Um so viel dreht ein Arm, bis seine Spitze `hoch` über dem Lager liegt. */
function gradZumDraht(spitze: Punkt, hoch: number): number {
  // The arm points along -x, so its turned tip must lie at the angle steigung - π, which puts it
  // exactly hoch above the bearing. For the tip (-8.72, -1.01), hoch = 1.01 needs no turn, because
  // the tip already lies that high. The clamp covers a wire out of reach: beyond a tip distance of
  // about 8.78 the arm points straight up instead of the angle becoming NaN.
  const steigung = Math.asin(Math.min(1, Math.max(-1, hoch / Math.hypot(spitze.x, spitze.y))));
  return (steigung - Math.PI - Math.atan2(spitze.y, spitze.x)) / GRAD;
}

/**
 * Needs m.hausdach to be set, since the trestle stands on that roof. The arms come last and so lie
 * over the tube, its collars and the cables.
 */
export const zeichneMast = bauteil("mast", (mast, f, w, m, masse: Lokmasse) => {
  const { x, oben, saeuleOben, buegelY, lang = 0 } = mast;
  const k = kastenFarben(m, f);
  const arm = armstufen(f);
  // Contact point at the rounded corner of the loop, measured from the bearing with the arm
  // unturned. It has to follow SCHLEIFE and the shift by lang, or the arm would be turned to the
  // wrong height.
  const spitze = { x: -8.72 - lang, y: -1.01 };
  // Each further cable runs 0.25 more to the right: x + 0.9, x + 1.15, x + 1.4. As buegelY starts
  // with the lowest arm, cables from higher arms pass outside the lower ones; the reverse order
  // would make them cross.
  const kabel = (y: number, i: number) =>
    pfad(
      svg`M${x + 0.5} ${y}l${0.4 + 0.25 * i} 0.4V${saeuleOben}L${x + 0.3} ${saeuleOben + 0.3}`,
      stumpf(k.rahmenT.schatten, 0.12),
    );
  const buegel = (y: number) =>
    armGruppe(
      {
        nummer: 0,
        lager: { x: x - 0.45, y },
        spitze,
        schuh: 0,
        grad: gehobenerAnteil(masse) * gradZumDraht(spitze, y - mast.fahrdraht - 0.3),
      },
      zeichneMastbuegel(w, arm, schattiere(f.metall), lang),
      kreis(0, 0, 0.4, fein(f.metall, w)),
    );
  return gruppe(
    "stromabnehmer",
    zeichneBock(mast, m.hausdach!, arm, w),
    zeichneIsolatorsaeule(mast, f, w),
    gruppe(
      "mastrohr",
      umAchse(x, 0.28, oben, saeuleOben, fein(arm.grund, w)),
      senkrecht(x + 0.12, oben + 0.2, saeuleOben - 0.2, k.fein(arm.licht, 0.08)),
      kreis(x, oben, 0.34, fein(arm.schatten, w)),
      buegelY.map((y) => mittig(x, y - 0.5, 0.9, 1, fein(arm.schatten, w))),
      buegelY.map(kabel),
    ),
    buegelY.map(buegel),
  );
});

export const zeichneDachdosen = bauteil("dachdosen", ({ reihen }, f, w, m) => {
  const k = kastenFarben(m, f);
  const mast = m.mast!;
  const dachY = (x: number) => hausdachY(m.hausdach!, x);
  // Needs at least one x in the row, as Math.min of nothing is Infinity. The strip reaches 0.9
  // past the outermost cans.
  const leiste = (dosen: readonly number[]) => {
    const stellen = verteile(Math.min(...dosen) - 0.9, Math.max(...dosen) + 0.9, 9);
    // The upper edge runs forwards and the lower one backwards, which closes a band 0.6 thick that
    // follows the roof and dips 0.1 into it.
    const kante = (dy: number) => stellen.map((x): Paar => [x, dachY(x) + dy]);
    return pfad(`${wegDurch([...kante(-0.5), ...kante(0.1).reverse()])}Z`, fein(k.rahmenT.schatten, w));
  };
  const dose = (x: number, i: number) => {
    const fuss = dachY(x) - 0.5;
    const kopf = fuss - (i % 3 === 1 ? 2.8 : 2.2);
    return gruppe(
      "dachdose",
      umAchse(x, 0.55, kopf, fuss, fein(k.rahmenT.grund, w)),
      mittig(x, kopf - 0.35, 1.3, 0.4, fein(farbeVon(f, "porzellan"), w)),
      senkrecht(x - 0.3, kopf + 0.4, fuss - 0.4, k.fein(k.rahmenT.licht, 0.1)),
    );
  };
  // Only the cans at positions 0, 2 and 4 get a lead. phase counts after the filter and is
  // therefore 0, 1, 2.
  const kabel = (dosen: readonly number[], nummer: number) =>
    dosen
      .filter((_, i) => i % 2 === 0 && i < 5)
      .map((x, phase) => {
        const y = dachY(x) - 3.2;
        // The first row ends left of the mast's centre and later rows right of it, with the three
        // phases stacked 0.35 apart.
        const ziel = { x: mast.x + (nummer ? 0.3 : -0.3), y: mast.saeuleOben - 0.3 - 0.35 * phase };
        // The control point lies above the higher of the two ends, by 3.2 for phase 0 and 4.4 for
        // phase 2, so the leads arch clear of one another.
        const weg = svg`M${x} ${y}Q${(x + ziel.x) / 2} ${Math.min(y, ziel.y) - 3.2 - 0.6 * phase} ${ziel.x} ${ziel.y}`;
        return pfad(weg, stumpf(k.rahmenT.schatten, 0.16));
      });
  return reihe(
    reihen.map((dosen) => [leiste(dosen), dosen.map(dose)]),
    reihen.map(kabel),
  );
});
