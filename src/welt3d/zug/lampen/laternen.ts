// Trägt das Licht der Laternen in die Welt: Kegel aufs Gleis, Glas und Körper der Lok, Fenster der Wagen, Schein im Auge.
import { MathUtils, Vector3 } from "three";
import { holeZugtypEigenschaften } from "../../../zug/lok/lokModelle.ts";
import { kamera } from "../../buehne.ts";
import { imTunnel } from "../../fahrt/zuglage.ts";
import { neueGleislage } from "../../gleis/linie.ts";
import { LAMPE, lampeTag, lichtstand, nachtU, nachtWert } from "../../licht/lichtwerte.ts";
import type { Takt } from "../../takt.ts";
import { bildPunktInWelt } from "../bild/bildmass.ts";
import { effektStand } from "../eigen/effektstand.ts";
import { gleisImZug, linienM, type Zugverband } from "../verband/zugverband.ts";
import { eigenerSchein, type Lampenschein } from "./blendung.ts";
import { Lampenautomatik } from "./lampenautomatik.ts";
import { lampenArtFuer, lampenFlackern, stelleLampen } from "./lampenstand.ts";
import { innenLicht, laternen, schlussLicht } from "./zuglicht.ts";

/**
 * Height part of the beam's direction before normalising: it drops 0.12 per unit forward.
 */
const NEIGUNG = -0.12;
const LICHTINSEL_M = 30;
/** So lange brauchen die Laternen eines fremden Zuges, bis sie brennen oder aus sind. */
const FREMDE_S = 2;

export const lampenAutomatik = new Lampenautomatik();
/** `glut`: mittlere Helligkeit der eigenen Laternen; `fremde`: wie hell die eines fremden Zuges brennen */
export const laternenstand = { glut: 0, fremde: 0 };

const lage = neueGleislage();
const bildlampe = new Vector3();
/**
 * Reused on each call, so callers must not keep the result.
 */
const orte: (Vector3 | undefined)[] = [undefined, undefined, undefined];

/** Die beiden Laternen und das Spitzenlicht; was fehlt, bleibt leer. Gilt bis zum nächsten Aufruf. */
export function lampenorte({ lok3d, masse: { lampe }, teile, lokNr }: Zugverband): readonly (Vector3 | undefined)[] {
  const lampen = lok3d?.punkte("lampe");
  // The model's own lamp point comes first. Otherwise the point is worked out from the picture
  // into `bildlampe`, and `setzeSchein` recognises it by that very object.
  orte[0] = lampen?.[0] ?? (lampe && bildPunktInWelt(teile[lokNr], lampe.x, lampe.y, 0, bildlampe));
  orte[1] = lampen?.[1];
  orte[2] = lok3d?.punkte("schein")[0];
  return orte;
}

/** Etwas zum Auge hin, sonst steckte der Schein in der Laterne. */
export function setzeSchein(schein: Lampenschein, ort: Vector3 | undefined, an: number): void {
  // Without a place the glow is off and its old `ort` simply stays.
  schein.an = ort ? an : 0;
  if (ort)
    schein.ort
      .subVectors(kamera.position, ort)
      .setLength(ort === bildlampe ? 0.5 : 0.3)
      .add(ort);
}

/**
 * Three passenger wagons out of four give 0.75. Without wagons, the train type decides between 1
 * and 0.
 */
function anteilPersonenwagen({ fahrzeuge, typ }: Zugverband): number {
  let wagen = 0;
  let personen = 0;
  for (const { art, gut } of fahrzeuge) {
    if (art === "waggon") wagen++;
    if (gut.startsWith("Personenwagen:")) personen++;
  }
  return wagen > 0 ? personen / wagen : holeZugtypEigenschaften(typ).abteil ? 1 : 0;
}

/**
 * Passes one frame's lamp light on to the glow, the vehicle materials and the beam. `stelleLampen`
 * must have run before.
 */
function leuchte(zug: Zugverband, dunkelheit: number, zeitS: number): void {
  const { stand } = lampenAutomatik;
  const art = lampenArtFuer(zug.typ);
  const lampen = lampenorte(zug);
  let zahl = 0;
  let glut = 0;
  let summe = 0;
  for (let nr = 0; nr < lampen.length; nr++) {
    const ort = lampen[nr];
    const hell = lampenFlackern(stand, nr, art, zeitS);
    setzeSchein(eigenerSchein[nr], ort, hell);
    // A missing lamp gets strength 0, which also makes its zero position harmless.
    laternen.value[nr].set(ort?.x ?? 0, ort?.y ?? 0, ort?.z ?? 0, ort ? hell * dunkelheit * Math.sqrt(art.staerke) : 0);
    // Slot 0 counts even without a place, so `zahl` is at least 1 and the mean below never divides
    // by zero.
    if (!ort && nr > 0) continue;
    zahl++;
    // `glut` takes the steady brightness, `summe` the flickering one, so only the beam and the
    // glow flicker, not the tail and inside lights.
    glut += stand.lampen[nr].hell;
    summe += hell;
  }
  const erste = lampen[0] ?? zug.teile[zug.lokNr].mesh.position;
  // One beam stands for all lamps, midway between the first two; with only one it sits right
  // there.
  LAMPE.pos.value.lerpVectors(erste, lampen[1] ?? erste, 0.5);
  // Two full lamps give exactly `staerke`, one gives half, three give one and a half times as
  // much.
  LAMPE.an.value = (summe / 2) * art.staerke;
  LAMPE.form.value.set(art.cosAussen, art.cosInnen, art.weiteM);
  laternenstand.glut = glut / zahl;
}

/**
 * The order matters: decide first, then let the lamps move on by `dt`, then hand out their light.
 * Everything after `leuchte` reads the `glut` it has just set.
 */
export function fuehreLaternen(zug: Zugverband, { dt, ms }: Takt): void {
  const { vorderM, hintenM } = zug.fahrzeuge[zug.lokNr];
  const spitzeImTunnel = imTunnel(linienM(zug, vorderM));
  // Front or rear is enough, so the lamps stay lit until the whole locomotive is out.
  const tunnel = spitzeImTunnel || imTunnel(linienM(zug, hintenM));
  const { lichtHelligkeit } = lichtstand;
  lampenAutomatik.entscheide(zug.typ, lichtHelligkeit, tunnel, effektStand.rauch.bereit);
  stelleLampen(lampenAutomatik.stand, dt);

  // 0 from brightness 0.75 up, 1 from 0.45 down; 0.6 gives 0.5.
  const dunkelheit = tunnel ? 1 : MathUtils.clamp((0.75 - lichtHelligkeit) / 0.3, 0, 1);
  leuchte(zug, dunkelheit, ms / 1000);
  const { glut } = laternenstand;
  const { dunkel, nurFuerTunnel } = lampenAutomatik;
  const { tx, tz } = gleisImZug(zug, vorderM - 2, lage);
  LAMPE.richt.value.set(tx, NEIGUNG, tz).normalize();
  lampeTag.value = spitzeImTunnel || nurFuerTunnel ? 1 : 0;
  schlussLicht.value.set(glut, glut * dunkelheit);
  // The windows follow the lanterns between 0.25 and 0.75 of `glut`, and the night value reaches
  // full effect at 0.625.
  innenLicht.value = MathUtils.smoothstep(glut, 0.25, 0.75) * Math.min(1, 1.6 * nachtWert.value);
  // A straight ramp over two seconds; turning round halfway goes on from the value reached.
  const schritt = dt / FREMDE_S;
  laternenstand.fremde = MathUtils.clamp(laternenstand.fremde + (dunkel || tunnel ? schritt : -schritt), 0, 1);

  const personen = anteilPersonenwagen(zug);
  nachtU.ortLicht.value.z = 0.6 + 0.25 * personen;
  // Between 21 m without passenger wagons and 28.5 m with nothing else.
  nachtU.ortLicht.value.w = (0.7 + 0.25 * personen) * LICHTINSEL_M;
}
