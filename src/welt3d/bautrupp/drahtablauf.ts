// Auf der Bühne des Montagewagens: hinauffahren, Tragseil und Fahrdraht klemmen, prüfen, hinabfahren.

import { Vector3 } from "three";
import { DRAHT_SCHRITTE } from "../../zug/bau/elektrobau.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { rampe, schrittBei } from "./bewegung.ts";
import {
  type Arbeiterfigur,
  HINAUFSEHEN,
  KNIET_M,
  knieendKlemmen,
  SITZEN,
  STEHEN,
  ueberKopf,
  WINKEN,
} from "./haltungen.ts";
import { GEHT_MS, geheWeg, unterwegs, type Wegpunkt } from "./wege.ts";

const HEBT_MS = 1.2;
const AUFSTEHEN_S = 0.3;
const ZUM_DRAHT_M = 0.45;
const HUEFTE_M = 0.9;
const LEUTE = [0, 1, 2, 3];

/** Plätze zählen auf der Bühne: längs, quer, bei Sitzen dazu der Blick in Grad. */
export interface Buehnenmass {
  untenY: number;
  hub: number;
  schub: number;
  /** Drehpunkt längs des Wagens */
  x: number;
  stand: readonly (readonly number[])[];
  sitze: readonly (readonly number[])[];
  sitzM: number;
}

interface Buehnenszene {
  dx: number;
  dy: number;
  dreh: number;
  /** 0 unten bis 1 oben */
  heben: number;
  leute: Arbeiterfigur[];
}

/**
 * Men without a seat in the table share one default place; even numbers look to 90 degrees, odd
 * ones to −90.
 */
const sitzVon = (m: Buehnenmass, mann: number) => m.sitze[mann] ?? [0, -1.75, mann % 2 ? -90 : 90];

/**
 * The man stands 0.45 m further along than his point in the table and later looks back towards it.
 * Without an entry in stand, his seat serves as the point.
 */
function arbeitsplatzVon(m: Buehnenmass, mann: number): number[] {
  const [laengs, quer] = m.stand[mann] ?? sitzVon(m, mann);
  return [laengs + ZUM_DRAHT_M, quer];
}

/** `t`: Sekunden an dieser Stelle; gearbeitet wird nur, wenn die Bühne `bereit` ist. `senken`: so tief sinkt sie zur Fahrt. */
export function drahtAblauf(
  m: Buehnenmass,
  t: number | null,
  versatz: number,
  dreh: number,
  bereit: boolean,
  senken = 0,
): Buehnenszene {
  // Without a time or a ready stage there is no step; then heben is 0 and all four men sit.
  const schritt = t !== null && bereit ? schrittBei(DRAHT_SCHRITTE, t) : null;
  const seit = schritt ? t! - schritt.ab : 0;
  const name = schritt?.name;
  // The ride covers the rise and the lowering for travel together. The extra 0.3 s is the run-up
  // of rampe, so full speed is exactly HEBT_MS: 0.7 + 0.5 m take 1 + 0.3 s.
  const fahrtS = (m.hub + senken) / HEBT_MS + 0.3;
  const wegM = (mann: number) => Math.hypot(...[0, 1].map((k) => arbeitsplatzVon(m, mann)[k] - sitzVon(m, mann)[k]));
  // The longest of the four walks decides, plus a margin of 0.3 s. On the way down the stage waits
  // this long before it sinks.
  const gehenS = Math.max(...LEUTE.map(wegM)) / GEHT_MS + 0.3;
  const heben = !name
    ? 0
    : name === "hoch"
      ? rampe(seit, fahrtS)
      : name === "runter"
        ? 1 - rampe(seit - gehenS, fahrtS)
        : 1;
  // The offset is limited to the reach on either side and grows with heben, so the stage is back
  // in the middle whenever it is down.
  const dx = Math.min(m.schub, Math.max(-m.schub, versatz)) * heben;
  const dy = m.hub * heben;
  // At heben 0 the floor lies senken below untenY, at 1 it lies hub above it. Everyone's height
  // hangs on this value, so the men ride along.
  const boden = m.untenY + dy - senken * (1 - heben);
  const [sin, cos] = [Math.sin(dreh), Math.cos(dreh)];
  // Turns a place on the stage about its pivot and then into the wagon frame, where crosswise
  // counts towards −z. With dreh 0, [a, c] becomes [m.x + dx + a, −c].
  const imWagen = ([a, c]: readonly number[]): Wegpunkt => [m.x + dx + a * cos - c * sin, -a * sin - c * cos];

  const leute = LEUTE.map((mann): Arbeiterfigur => {
    // The figures repeat after three, so the fourth man looks like the first.
    const figur = mann % 3;
    const [sitz, platz] = [imWagen(sitzVon(m, mann)), imWagen(arbeitsplatzVon(m, mann))];
    const bei = ([x, z]: Wegpunkt, hoch: number) => new Vector3(x, boden + hoch, z);
    const sitzt = {
      figur,
      pos: bei(sitz, m.sitzM - HUEFTE_M),
      blick: sitzVon(m, mann)[2] * GRAD + dreh,
      g: SITZEN,
      werkzeug: false,
    };
    const steht = { figur, pos: bei(platz, 0), blick: dreh + Math.PI, g: STEHEN, werkzeug: false };
    const geht = (weg: Wegpunkt[], zeit: number, dann: Arbeiterfigur) => {
      const gang = geheWeg(weg, zeit, () => boden);
      return gang.fertig ? dann : unterwegs(figur, gang);
    };
    switch (name) {
      case "hoch":
        if (seit < fahrtS) return sitzt;
        // He gets up on the spot once the ride is over. The walk below subtracts the same two
        // spans, so it begins at zero.
        if (seit < fahrtS + AUFSTEHEN_S) return { ...sitzt, pos: bei(sitz, 0), g: STEHEN };
        return geht([sitz, platz], seit - fahrtS - AUFSTEHEN_S, steht);
      case "tragseil":
        // Even men work overhead here, odd ones kneel in the next step. Adding mann shifts the
        // beat so that they don't move in unison.
        return { ...steht, werkzeug: true, ...(mann % 2 === 0 && { g: ueberKopf(seit + mann) }) };
      case "fahrdraht":
        return {
          ...steht,
          werkzeug: true,
          ...(mann % 2 === 1 && { g: knieendKlemmen(seit + mann), pos: bei(platz, -KNIET_M) }),
        };
      case "pruefen":
        return { ...steht, g: mann === 0 ? WINKEN : HINAUFSEHEN };
      case "runter":
        // The walk begins at once, while heben still holds the stage up for gehenS; both must stay
        // matched, or the men would walk on a sinking floor.
        return geht([platz, sitz], seit, sitzt);
      default:
        return sitzt;
    }
  });
  return { dx, dy, dreh, heben, leute };
}
