// Ein Wahrzeichen ist weiter zu sehen als Bäume und Häuser: Wo seine Kachel nicht steht, steht es allein.
import type { Wahrzeichenort } from "../../welt/bebauung/umgebung.ts";
import { fusshoehe } from "../../welt/bebauung/wahrzeichenstand.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { kachelschluessel } from "../boden/arbeiter.ts";
import { gebauteKacheln } from "../boden/gebauteKacheln.ts";
import { blickziel } from "../kamera/blick.ts";
import { wahrzeichenRadius } from "../stufen.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { type Bildplaetze, gibBilderFrei, setzeBilder } from "./bildbuendel.ts";
import { bildNummer, bildstand } from "./bildtafel.ts";

interface Fernwahrzeichen {
  ort: Wahrzeichenort;
  kachel: string;
  steht: Bildplaetze | null;
}

let alle: Fernwahrzeichen[] = [];

function stelleAuf(ort: Wahrzeichenort): Bildplaetze | null {
  const nr = bildNummer(`wz:${ort.was}`);
  if (nr < 0) return null;
  const [listen, drehungen]: number[][][] = [[], []];
  listen[nr] = [ort.x, fusshoehe(ort, weltModell3d), ort.z, 1, 1];
  drehungen[nr] = [0];
  return setzeBilder(listen, drehungen);
}

function raeumeAb(wahrzeichen: Fernwahrzeichen): void {
  if (wahrzeichen.steht) gibBilderFrei(wahrzeichen.steht);
  wahrzeichen.steht = null;
}

export const fernwahrzeichenTeil: Weltteil = {
  name: "Ferne Wahrzeichen",
  wechsle() {
    alle.forEach(raeumeAb);
    alle = weltModell3d.WAHRZEICHEN.map((ort) => {
      const kachel = kachelschluessel(undefined, Math.floor(ort.x / KACHEL_M), Math.floor(ort.z / KACHEL_M));
      return { ort, kachel, steht: null };
    });
  },
  schritte: {
    fernorte() {
      if (!bildstand.bilderDa || bildstand.bilderNeuVermessen) return;
      for (const wahrzeichen of alle) {
        const { ort, kachel, steht } = wahrzeichen;
        const nah = Math.hypot(ort.x - blickziel.x, ort.z - blickziel.z) < wahrzeichenRadius;
        const soll = nah && !gebauteKacheln.get(kachel)?.steht;
        if (soll && !steht) wahrzeichen.steht = stelleAuf(ort);
        else if (!soll) raeumeAb(wahrzeichen);
      }
    },
  },
};
