// Was die Bildtafeln je Bild von der Kamera wissen müssen: ihre Achse, die Nähe und wo im Bild der Zug steht.
import { Vector2, Vector3, Vector4 } from "three";
import { kamera } from "../buehne.ts";
import { bestimmeZugS, zugAusdehnung } from "../fahrt/zuglage.ts";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie.ts";
import { rasteUrsprung } from "../licht/blickursprung.ts";
import { imLichtblock } from "../licht/lichtblock.ts";
import { einstellung3d } from "../stufen.ts";
import { blick, blickziel } from "./blick.ts";

const GLEISPROBEN = 16;
const NAH_FOLGT_S = 0.085;
const NAH_SPRINGT_COS = Math.cos(Math.PI / 3);
const NAH_SPRINGT_M = 200;
const ORDNUNG_COS = Math.cos((5 * Math.PI) / 180);
const ORDNUNG_M = 1500;
const ZUGHOEHE_M = 5;
/** Auf dem schmalen Bild eines Telefons zöge sich der Rand, an dem sich etwas auflöst, sonst über den halben Zug. */
const VOLLER_RAND_AB_PX = 1200;

/** Je Probe, von links nach rechts: Lage quer zum Blick und Tiefe des Gleises, in Metern ab der Kamera. */
const gleisproben = new Float32Array(GLEISPROBEN * 2);

export const baumUniform = imLichtblock({
  spielAuge: { value: kamera.position },
  kamAchse: { value: new Vector3(1, 0, 0) },
  nahGrenze: { value: 90 },
  nahBasis: { value: new Vector3() },
  nahVorn: { value: new Vector3(0, 0, -1) },
  ordVorn: { value: new Vector3(0, 0, -1) },
  ordUrsprung: { value: new Vector3() },
  /** links, unten, rechts, oben in Bildpunkten */
  zugRect: { value: new Vector4() },
  zugRand: { value: new Vector2(48, 80) },
  bildGroesse: { value: new Vector2(1, 1) },
  baumFernM: { value: 1e9 },
  drehAn: { value: 0 },
  wegAn: { value: einstellung3d.vordergrundAn ? 1 : 0 },
  gleisproben: { value: gleisproben },
});

const vorn = new Vector3();
const punkt = new Vector3();
const lage = neueGleislage();
let nahAbstand = Number.NaN;

function folgeNaehe(dt: number): void {
  const nahVorn = baumUniform.nahVorn.value;
  const abstand = kamera.position.distanceTo(blickziel);
  const springt = !(Math.abs(abstand - nahAbstand) <= NAH_SPRINGT_M) || nahVorn.dot(vorn) < NAH_SPRINGT_COS;
  const anteil = 1 - Math.exp(-dt / NAH_FOLGT_S);
  nahAbstand = springt ? abstand : nahAbstand + (abstand - nahAbstand) * anteil;
  nahVorn.lerp(vorn, springt ? 1 : anteil).normalize();
  baumUniform.nahBasis.value.copy(blickziel).addScaledVector(nahVorn, -nahAbstand);
  baumUniform.nahGrenze.value = abstand - 6;
}

/** Ferne Nachbarn behalten ihre Reihenfolge, solange sich der Blick kaum ändert. */
function halteOrdnung(): void {
  const { ordVorn, ordUrsprung } = baumUniform;
  const weit = ordUrsprung.value.distanceTo(kamera.position) > ORDNUNG_M;
  if (weit) rasteUrsprung(ordUrsprung.value.copy(kamera.position));
  if (weit || ordVorn.value.dot(vorn) < ORDNUNG_COS) ordVorn.value.copy(vorn);
}

function rahmeZug(): void {
  const { x: breite, y: hoehe } = baumUniform.bildGroesse.value;
  const rahmen = baumUniform.zugRect.value.set(1e6, 1e6, -1e6, -1e6);
  const { vorn: spitze, hinten: schluss } = zugAusdehnung;
  const s = bestimmeZugS();
  for (let k = 0; k <= 8; k++) {
    gleisBei(s + schluss + ((spitze - schluss) * k) / 8, GLEISVERSATZ_EIGEN, lage);
    for (let y = 0; y <= ZUGHOEHE_M; y += ZUGHOEHE_M) {
      if (Math.abs(punkt.set(lage.x, lage.h + y, lage.z).project(kamera).z) > 1) continue;
      const px = (punkt.x * 0.5 + 0.5) * breite;
      const py = (punkt.y * 0.5 + 0.5) * hoehe;
      rahmen.set(Math.min(rahmen.x, px), Math.min(rahmen.y, py), Math.max(rahmen.z, px), Math.max(rahmen.w, py));
    }
  }
  const mass = 140 / blick.breiteM;
  rahmen.x -= 0.06 * breite * mass;
  rahmen.z += 0.06 * breite * mass;
  rahmen.y -= 0.05 * hoehe * mass;
  rahmen.w += 0.12 * hoehe * mass;
  const rand = mass * Math.min(1, breite / VOLLER_RAND_AB_PX);
  baumUniform.zugRand.value.set(48 * rand, 80 * rand);
}

function tasteGleisAb(): void {
  const achse = baumUniform.kamAchse.value;
  const mitte = blick.sM + blick.versatzM;
  gleisBei(mitte, 0, lage);
  const schritt = ((lage.tx * achse.x + lage.tz * achse.z < 0 ? -3 : 3) * blick.breiteM) / (GLEISPROBEN - 1);
  let quer = -Infinity;
  for (let k = 0; k < GLEISPROBEN; k++) {
    gleisBei(mitte + (k - (GLEISPROBEN - 1) / 2) * schritt, 0, lage);
    punkt.set(lage.x, 0, lage.z).sub(kamera.position);
    // Auch im Bogen steigt die Lage, sonst fände der Shader seine Nachbarn nicht.
    quer = Math.max(quer + 0.01, punkt.dot(achse));
    gleisproben[2 * k] = quer;
    gleisproben[2 * k + 1] = punkt.dot(vorn);
  }
}

/** Nach jedem Schritt der Kamera. */
export function stelleBaumUniform(dt: number): void {
  kamera.getWorldDirection(vorn).setY(0).normalize();
  baumUniform.kamAchse.value.set(-vorn.z, 0, vorn.x);
  folgeNaehe(dt);
  halteOrdnung();
  rahmeZug();
  tasteGleisAb();
}
