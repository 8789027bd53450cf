// Häuser kommen erst, wenn der Wald schon steht, und Gärten fragen nicht nach jeder Wand: Was in einer steckte, fällt weg.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Bildangabe } from "./bildangabe.ts";
import type { Kachelbau } from "./kachelbau.ts";
import { JE_STUECK, JE_ZAUNFELD } from "./kacheldaten.ts";

/** Anteil der Breite; äußere Zweige dürfen eine Wand berühren. */
const KRONE = 0.2;
const MASS_M = { von: 0.6, bis: 1.5 };

const halbmesser = ({ art, b }: Bildangabe, groesse: number) =>
  art === "baum" || art === "busch" ? begrenze(KRONE * b * groesse, MASS_M.von, MASS_M.bis) : MASS_M.von;

/** Behält von einer Liste, was je `weite` Zahlen bleibt. */
function siebe(zahlen: number[], weite: number, bleibt: readonly boolean[]): void {
  let ende = 0;
  for (const [k, ja] of bleibt.entries()) {
    for (let n = 0; ja && n < weite; n++) zahlen[ende++] = zahlen[k * weite + n];
  }
  zahlen.length = ende;
}

function raeumeBild({ hausraster, dreh, baeume, bilder }: Kachelbau, bild: number): void {
  const angabe = bilder.liste[bild];
  const stuecke = baeume[bild];
  if (angabe.art === "haus" || angabe.art === "gras") return;
  const bleibt: boolean[] = [];
  for (let k = 0; k < stuecke.length; k += JE_STUECK) {
    bleibt.push(!hausraster.inDerWand(stuecke[k], stuecke[k + 2], halbmesser(angabe, stuecke[k + 3])));
  }
  if (!bleibt.includes(false)) return;
  siebe(stuecke, JE_STUECK, bleibt);
  if (dreh[bild]) siebe(dreh[bild], 1, bleibt);
}

export function raeumeHauswaende(bau: Kachelbau): void {
  const { baeume, haeuser, hausraster, zaeune } = bau;
  if (haeuser.length === 0) return;
  for (const bild of baeume.keys()) if (baeume[bild]) raeumeBild(bau, bild);
  const bleibt: boolean[] = [];
  for (let k = 0; k < zaeune.length; k += JE_ZAUNFELD) {
    const [ax, az, bx, bz] = [zaeune[k], zaeune[k + 2], zaeune[k + 3], zaeune[k + 5]];
    const laenge = Math.hypot(bx - ax, bz - az) || 1;
    bleibt.push(!hausraster.kreuztWand((ax + bx) / 2, (az + bz) / 2, (bx - ax) / laenge, (bz - az) / laenge, laenge));
  }
  siebe(zaeune, JE_ZAUNFELD, bleibt);
}
