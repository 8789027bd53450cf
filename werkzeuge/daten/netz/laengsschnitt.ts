// Der Boden unter einem Abschnitt, alle 100 m. Der Verlauf ist nicht genau genug, um am Hang die Höhe zu treffen: darum
// gilt je Stelle eine Spanne, vom tiefsten bis zum höchsten Boden neben der Linie.
import { zuLage } from "../../gelaende/boden.ts";
import { querZu } from "../../gelaende/linienzug.ts";
import type { Urland } from "../../gelaende/urland.ts";
import { teile } from "../erdmass.ts";
import type { Netzstrecke } from "./netzbild.ts";

const SCHRITT_M = 100;
const NEBEN_M = [-100, -50, 50, 100];
/** Das grobe Gitter kennt keine Täler: Ihre Sohle ist das Tiefste im weiten Umkreis. */
const GROB_NEBEN_M = [-1200, -600, 600, 1200];
const UEBER_SEE_M = 3;
const AM_UFER_M = 200;
const UEBER_MEER_M = 2;

export interface Laengsschnitt {
  schrittM: number;
  mitte: Float32Array;
  tief: Float32Array;
  hoch: Float32Array;
  /** Tiefer darf das Gleis nicht: Dort steht ein See. */
  mindestens: Float32Array;
  /** 1, wo die feinen Höhen gelten */
  fein: Uint8Array;
}

export function laengsschnitt({ verlauf, laenge_m }: Netzstrecke, { boden, ufer }: Urland): Laengsschnitt {
  const n = Math.max(2, Math.round(laenge_m / SCHRITT_M));
  const punkte = teile(verlauf, n).map((lage) => zuLage(...lage));
  const reihe = () => new Float32Array(n + 1);
  const schnitt = {
    schrittM: laenge_m / n,
    mitte: reihe(),
    tief: reihe(),
    hoch: reihe(),
    mindestens: reihe(),
    fein: new Uint8Array(n + 1),
  };
  for (const [i, [x, z]] of punkte.entries()) {
    const [qx, qz] = querZu(punkte, i, 1);
    const fein = boden.istFein(x, z);
    const mitte = boden.hoehe(x, z);
    const neben = (fein ? NEBEN_M : GROB_NEBEN_M).map((m) => boden.hoehe(x + qx * m, z + qz * m));
    const wasser = ufer.bei(x, z);
    const mindestens = wasser && wasser.abstand < AM_UFER_M ? wasser.see.spiegel + UEBER_SEE_M : UEBER_MEER_M;
    const tief = Math.min(mitte, ...neben, wasser && !fein ? wasser.see.spiegel : Infinity);
    schnitt.fein[i] = fein ? 1 : 0;
    schnitt.mindestens[i] = mindestens;
    schnitt.mitte[i] = Math.max(mindestens, mitte);
    schnitt.tief[i] = Math.max(mindestens, tief);
    schnitt.hoch[i] = Math.max(mindestens, mitte, neben[1], neben[2]);
  }
  return schnitt;
}
