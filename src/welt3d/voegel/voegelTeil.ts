// Die Vögel als Teil der Welt.
import { baumBilder } from "../bilder/bildtafel.ts";
import { gebauteKacheln } from "../boden/gebauteKacheln.ts";
import { sichtbareBodenhoehe } from "../boden/sichtbareHoehe.ts";
import { kamera, ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { nurNahes } from "../erstesBild.ts";
import { zugGleisPunkt } from "../fahrt/zuglage.ts";
import { neueGleislage } from "../gleis/linie.ts";
import { datumVonTag, jahresstand } from "../jahreszeit/jahresstand.ts";
import { blick, SICHT_RAND_M } from "../kamera/blick.ts";
import { dunstU, nebelWerte } from "../licht/lichtwerte.ts";
import type { Takt } from "../takt.ts";
import { gegendDaten } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { wetterWert } from "../wetter/wetterstand.ts";
import type { Vogelblick } from "./anflug.ts";
import { hindernisAuf, rastereVoraus } from "./hindernisse.ts";
import { Voegel3d } from "./voegel3d.ts";
import { type Vogeldichte, vogelDichte } from "./vogeldichte.ts";
import { Vogelschar } from "./vogelschar.ts";

/**
 * Connects the birds to the world: it collects camera, train, weather and ground, and hands them
 * to Voegel3d on each beat. The flock gets its ground and obstacle queries once, at creation,
 * while the view object is updated in place on each step. Density and obstacle grids are renewed
 * at their own slower intervals. Nothing runs until the world is ready and nurNahes no longer
 * holds it back.
 */
const DICHTE_MS = 1000;
const RASTERN_MS = 250;
const GENAUER_BODEN_M = 400;

/** Weiter draußen genügt die natürliche Höhe: Die geformte müsste dort erst Gleise und Flüsse rechnen. */
function boden(x: number, z: number): number {
  const nah = Math.hypot(x - kamera.position.x, z - kamera.position.z) < GENAUER_BODEN_M;
  // Without gegendDaten there is no natural height to fall back on, so the shaped one is used at
  // any distance.
  return nah || !gegendDaten ? sichtbareBodenhoehe(x, z) : gegendDaten.hoehe(x, z);
}

const voegel = new Voegel3d(new Vogelschar(boden, Math.random, hindernisAuf(gebauteKacheln, baumBilder)));
const vogelblick: Vogelblick = { kamera, fx: 0, fy: 0, fz: 0, abstandM: 0, weitM: SICHT_RAND_M, bildPx: 0, sichtM: 0 };
const zug = neueGleislage();
/**
 * Stays undefined until the first step, which forces a calculation there regardless of the elapsed
 * time.
 */
let dichte: Vogeldichte | undefined;
let dichteMs = 0;
let gerastertMs = 0;

const dichteJetzt = () =>
  vogelDichte({
    monat: datumVonTag(jahresstand.jahresTag).getMonth() + 1,
    // Nachts zeigt `sonnenRichtung` zum Mond.
    sonneY: dunstU.sonneWahr.value.y,
    regen: wetterWert("regen"),
    schnee: wetterWert("schnee"),
    gewitter: wetterWert("blitz"),
    nebel: wetterWert("nebel"),
  });

function stelleVoegel({ dt, ms, weltBereit }: Takt): void {
  if (!weltBereit || nurNahes()) return;
  if (!dichte || ms - dichteMs > DICHTE_MS) {
    dichte = dichteJetzt();
    dichteMs = ms;
  }
  if (ms - gerastertMs > RASTERN_MS) {
    // Handles at most one new tile per call, so at 250 ms apart no more than about four tiles a
    // second are prepared.
    rastereVoraus(gebauteKacheln, baumBilder);
    gerastertMs = ms;
  }
  // Must come before the fields of zug are read, as they carry the train's position for this step.
  zugGleisPunkt(zug);
  vogelblick.fx = zug.x;
  vogelblick.fy = zug.h;
  vogelblick.fz = zug.z;
  // Scales the distance with the width of the view: at a breiteM of 140 it stays as it is, at 70
  // it is halved. The search for a point takes its nearest distance from this.
  vogelblick.abstandM = (blick.abstandM * blick.breiteM) / 140;
  // Height of the drawing buffer in real pixels, as the recognisable size of a bird is measured in
  // them.
  vogelblick.bildPx = renderer.domElement.height;
  vogelblick.sichtM = nebelWerte.fern.value;
  voegel.schritt(dt, vogelblick, dichte);
}

export const voegelTeil: Weltteil = {
  name: "Vögel",
  starte() {
    szene.add(voegel.netz);
    ohneSpiegelbild.push(voegel.netz);
    Object.assign(globalThis, { welt3dVoegel: voegel });
  },
  schritte: { voegel: stelleVoegel },
};
