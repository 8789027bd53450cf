// Wahrzeichen und die Burgen am Rhein sind weiter zu sehen als Bäume und Häuser: Wo ihre Kachel nicht steht, stehen sie
// allein.
import { type Burgplatz, burgfuss, RHEINBURG_GROESSE, rheinburgenIn } from "../../welt/bebauung/rheinburgen.ts";
import type { Wahrzeichenort } from "../../welt/bebauung/umgebung.ts";
import { fusshoehe } from "../../welt/bebauung/wahrzeichenstand.ts";
import { WIE_GEMALT } from "../../welt/kachel/kacheldaten.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { kachelschluessel } from "../boden/arbeiter.ts";
import { bodenstand } from "../boden/bodenstand.ts";
import { gebauteKacheln } from "../boden/gebauteKacheln.ts";
import { blickziel } from "../kamera/blick.ts";
import { wahrzeichenRadius } from "../stufen.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { type Bildplaetze, gibBilderFrei, setzeBilder } from "./bildbuendel.ts";
import { bildNummer, bildstand } from "./bildtafel.ts";

/**
 * A building that can be drawn without its tile. `steht` holds its picture slots while it stands
 * and is null otherwise; `fussM` and `boden` tell at which height and for which ground output it
 * was last placed.
 */
interface Fernbau {
  bild: string;
  x: number;
  z: number;
  groesse: number;
  dreh: number;
  fuss(): number;
  kachel: string;
  steht: Bildplaetze | null;
  fussM: number;
  /** bei welcher Ausgabe des Bodens der Fuß gemessen ist */
  boden: number;
}

/**
 * Owns the slots of the buildings standing now. Replacing the list without clearing it first would
 * lose the handles needed to release them.
 */
let alle: Fernbau[] = [];

const kachelBei = ({ x, z }: { x: number; z: number }) =>
  kachelschluessel(undefined, Math.floor(x / KACHEL_M), Math.floor(z / KACHEL_M));

const wahrzeichen = (ort: Wahrzeichenort): Fernbau => ({
  bild: `wz:${ort.was}`,
  x: ort.x,
  z: ort.z,
  groesse: 1,
  dreh: 0,
  // Measured anew at every call, so a later call sees ground that has become known since.
  fuss: () => fusshoehe(ort, weltModell3d),
  kachel: kachelBei(ort),
  steht: null,
  fussM: 0,
  boden: -1,
});

const rheinburg = (platz: Burgplatz): Fernbau => ({
  bild: platz.typ,
  x: platz.x,
  z: platz.z,
  groesse: RHEINBURG_GROESSE,
  dreh: WIE_GEMALT,
  fuss: () => burgfuss(platz, (x, z) => weltModell3d.hoehe(x, z).h),
  kachel: kachelBei(platz),
  steht: null,
  fussM: 0,
  boden: -1,
});

/**
 * An unknown picture number leaves `steht` null, so `fernorte` tries again at its next run. Height
 * and ground output are noted together, because `stelleUm` compares against both.
 */
function stelleAuf(bau: Fernbau, fussM = bau.fuss()): void {
  const nr = bildNummer(bau.bild);
  if (nr < 0) return;
  const [listen, drehungen]: number[][][] = [[], []];
  listen[nr] = [bau.x, fussM, bau.z, bau.groesse, 1];
  drehungen[nr] = [bau.dreh];
  bau.steht = setzeBilder(listen, drehungen);
  bau.fussM = fussM;
  bau.boden = bodenstand.ausgabe;
}

/**
 * May be called repeatedly: `fernorte` does so for buildings that are already gone. Clearing
 * `steht` keeps the same slots from being released twice.
 */
function raeumeAb(bau: Fernbau): void {
  if (bau.steht) gibBilderFrei(bau.steht);
  bau.steht = null;
}

/** Auf den Boden, den die Seite inzwischen kennt. */
function stelleUm(bau: Fernbau): void {
  const fussM = bau.fuss();
  // Noted even if the height turns out unchanged. Otherwise the search in `fernorte` would find
  // this same building again and again, and those behind it would never get their turn.
  bau.boden = bodenstand.ausgabe;
  if (fussM === bau.fussM) return;
  raeumeAb(bau);
  stelleAuf(bau, fussM);
}

export const fernwahrzeichenTeil: Weltteil = {
  name: "Ferne Wahrzeichen",
  wechsle() {
    alle.forEach(raeumeAb);
    const { G, WAHRZEICHEN } = weltModell3d;
    alle = [...WAHRZEICHEN.map(wahrzeichen), ...(G ? rheinburgenIn(G).map(rheinburg) : [])];
  },
  schritte: {
    fernorte() {
      if (!bildstand.bilderDa || bildstand.bilderNeuVermessen) return;
      for (const bau of alle) {
        const nah = Math.hypot(bau.x - blickziel.x, bau.z - blickziel.z) < wahrzeichenRadius;
        // A tile without an entry counts as not standing. At offsets of 300 and 400 the distance
        // is 500, so the building appears with a radius of 600, until its tile stands and takes
        // over.
        const soll = nah && !gebauteKacheln.get(bau.kachel)?.steht;
        if (soll && !bau.steht) stelleAuf(bau);
        else if (!soll) raeumeAb(bau);
      }
      // Je Bild höchstens eines: In einer Großstadt stehen viele.
      const altes = alle.find(({ steht, boden }) => steht && boden !== bodenstand.ausgabe);
      if (altes) stelleUm(altes);
    },
  },
};
