// Kein Fluss fließt bergauf: Wo die Messung in einem engen Tal nur Wipfel und Hänge traf, läge die Sohle höher als
// weiter oben, und die Bahn stiege über einen Berg, den es nicht gibt.
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import { Anpassung } from "./anpassung.ts";
import type { Boden } from "./boden.ts";
import { LAUFPUNKT_M, type Lauf } from "./laeufe.ts";
import { querZu } from "./linienzug.ts";

/** Wie weit das Tal frei wird und in welchem Abstand beiderseits sein Hang steht. */
const FEIN = { weite: 280, hangM: 400 } as const;
const GROB = { weite: 1300, hangM: 1500 } as const;
/** So hoch steht der Hang beiderseits über der Sohle und wenigstens einer auch über dem Hindernis. */
const HANG_HOCH_M = { ueberSohle: 25, ueberSperre: 15 } as const;
const MESSFEHLER_M = 4;

/** Ein Bahnhof, dessen Höhe bekannt ist, wo das Gitter sein Tal nicht kennt. */
export interface Talort {
  lage: Punkt;
  hoehe: number;
}

/** So weit liegt ein Bahnhof vom Fluss seines Tals und so hoch über ihm. */
const TALORT = { weitM: 1500, ueberFlussM: 6 } as const;
/** So steigt das Tal hinter dem obersten Bahnhof weiter. */
const TALSCHLUSS = 0.02;

/** Je Punkt, wie tief das Tal dort nach den Bahnhöfen am Ufer ist. */
function sohleAnOrten(p: readonly Punkt[], talorte: readonly Talort[]): Map<number, number> {
  const sohlen = new Map<number, number>();
  for (const { lage, hoehe } of talorte) {
    const weit = p.map(([x, z]) => Math.hypot(x - lage[0], z - lage[1]));
    const naechster = weit.reduce((i, m, k) => (m < weit[i] ? k : i), 0);
    if (weit[naechster] < TALORT.weitM) sohlen.set(naechster, hoehe - TALORT.ueberFlussM);
  }
  return sohlen;
}

/** Die Talsohle unter jedem Punkt: nie höher als weiter oben; einzelne tiefe Werte zählen nicht. */
function talsohle(hoehen: readonly number[], fein: readonly boolean[], anOrten: ReadonlyMap<number, number>): number[] {
  let tiefste = Infinity;
  const bekannt = fein.map((feiner, i) => feiner || anOrten.has(i));
  const sohle = hoehen.map((h, i) => {
    const [, , mitte = h] = hoehen.slice(Math.max(0, i - 2), i + 3).sort((a, b) => a - b);
    if (bekannt[i]) tiefste = Math.min(tiefste, fein[i] ? mitte : anOrten.get(i)!);
    return tiefste;
  });
  // Das grobe Gitter kennt keine Sohle: Dort fällt sie gleichmäßig bis zur nächsten bekannten.
  for (let i = 1; i < sohle.length; i++) {
    if (bekannt[i]) continue;
    const bis = bekannt.indexOf(true, i);
    if (bis < 0) break;
    if (sohle[i - 1] < Infinity) sohle[i] = sohle[i - 1] + (sohle[bis] - sohle[i - 1]) / (bis - i + 1);
  }
  const erste = bekannt.indexOf(true);
  if (anOrten.has(erste)) for (let i = erste - 1; i >= 0; i--) sohle[i] = sohle[i + 1] + TALSCHLUSS * LAUFPUNKT_M;
  return sohle;
}

/** Ändert den Boden. */
export function oeffneTaeler(
  boden: Pick<Boden, "hoehe" | "istFein" | "kachel">,
  laeufe: readonly Pick<Lauf, "p">[],
  talorte: readonly Talort[] = [],
): void {
  const [feine, grobe] = [FEIN, GROB].map(({ weite }) => new Anpassung(weite));
  for (const { p } of laeufe) {
    const hoehen = p.map((punkt) => boden.hoehe(...punkt));
    const fein = p.map((punkt) => boden.istFein(...punkt));
    // Ist ein Lauf von der Quelle an vermessen, braucht er keine Bahnhöfe.
    const anOrten = fein[0] ? new Map<number, number>() : sohleAnOrten(p, talorte);
    for (const [i, sohle] of talsohle(hoehen, fein, anOrten).entries()) {
      const [x, z] = p[i];
      const zuHoch = Math.max(0, hoehen[i] - sohle - MESSFEHLER_M);
      const { hangM } = fein[i] ? FEIN : GROB;
      const [qx, qz] = querZu(p, i, 5);
      const [hang, hoeherer] = [-hangM, hangM].map((m) => boden.hoehe(x + qx * m, z + qz * m)).sort((a, b) => a - b);
      // Im flachen Land liegt eher die Stelle weiter oben zu tief, etwa eine Grube.
      const imTal = hang - sohle > HANG_HOCH_M.ueberSohle && hoeherer - hoehen[i] > HANG_HOCH_M.ueberSperre;
      (fein[i] ? feine : grobe).lege(x, z, imTal ? -zuHoch : 0);
    }
  }
  grobe.forme(boden);
  feine.forme(boden);
}
