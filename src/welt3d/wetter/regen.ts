// Regen und Schneefall: ein fester Vorrat von Teilchen in einem Kasten, der mit dem Blick reist.
import {
  Float32BufferAttribute,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  MathUtils,
  Mesh,
  Vector2,
  Vector3,
} from "three";
import { kamera } from "../buehne.ts";
import { blickziel } from "../kamera/blick.ts";
import { blickU } from "../licht/lichtwerte.ts";
import { stufeMalen } from "../stufen.ts";
import { KASTEN_M, regenStoff, regenU } from "./regenstoff.ts";
import { holeBodenWind, tagesStand, wetterWert, wolkenStand } from "./wetterstand.ts";

const TEILCHEN = Math.round(48000 * stufeMalen.tropfen);
const WECHSEL_S = 3;
/** Weiter als so viele Fallhöhen treibt nichts zur Seite. */
const SCHRAEG_HOECHSTENS = 2.75;
/** Die Uhr beginnt von vorn, ehe dem Shader die Stellen ausgehen. */
const UHR_S = 3600;

const ARTEN = {
  regen: { art: 0, nassFl: 0, korn: 0 },
  schnee: { art: 1, nassFl: 0, korn: 0 },
  schneeregen: { art: 0.6, nassFl: 1, korn: 0 },
  graupel: { art: 0.9, nassFl: 0, korn: 1 },
};
const MERKMALE = ["art", "nassFl", "korn"] as const;

/** Die Mitte des Kastens, und woher der Niederschlag kommt. */
export const regenMitte = new Vector3();
export const regenSchraege = new Vector3(0, 1, 0);
const verweht = new Vector2();

/** Um einen Kreis vom Durchmesser 1: Einer Flocke genügt ein Dreieck. */
const DREIECK = [
  [-Math.sqrt(3) / 2, -0.5, 0],
  [Math.sqrt(3) / 2, -0.5, 0],
  [0, 1, 0],
];

function vieleDreiecke(): InstancedBufferGeometry {
  const saat = new Float32Array(4 * TEILCHEN).map(Math.random);
  const uv = DREIECK.flatMap(([x, y]) => [x + 0.5, y + 0.5]);
  return new InstancedBufferGeometry()
    .setAttribute("position", new Float32BufferAttribute(DREIECK.flat(), 3))
    .setAttribute("uv", new Float32BufferAttribute(uv, 2))
    .setAttribute("iSaat", new InstancedBufferAttribute(saat, 4));
}

export const regenMesh = Object.assign(new Mesh(vieleDreiecke(), regenStoff), {
  renderOrder: 6,
  frustumCulled: false,
  visible: false,
});
regenMesh.onBeforeRender = () => void regenU.mitte.value.subVectors(regenMitte, blickU.urspr.value);

function treibeMitDemWind(dt: number): void {
  const tempo = holeBodenWind();
  const wind = regenU.wind.value.set(Math.cos(wolkenStand.windR), -Math.sin(wolkenStand.windR)).multiplyScalar(tempo);
  verweht.set((verweht.x + wind.x * dt) % KASTEN_M, (verweht.y + wind.y * dt) % KASTEN_M);
  const fall = regenU.korn.value > 0.5 ? 3.7 : regenU.art.value > 0.75 ? 1.3 : 23;
  const anteil = Math.min(1, (SCHRAEG_HOECHSTENS * fall) / Math.max(0.000001, tempo));
  regenSchraege.set(-wind.x * anteil, fall, -wind.y * anteil).normalize();
  regenU.versatz.value.set(
    MathUtils.euclideanModulo((regenMitte.x - verweht.x) / KASTEN_M, 1),
    MathUtils.euclideanModulo((regenMitte.z - verweht.y) / KASTEN_M, 1),
  );
}

export function regenSchritt(dt: number): void {
  const regen = wetterWert("regen");
  const schnee = wetterWert("schnee");
  // Was eben erst zu fallen beginnt, ist gleich von seiner Art: Schnee fängt nicht als Regen an.
  const anteil = regenMesh.visible ? Math.min(1, dt / WECHSEL_S) : 1;
  const ziel = ARTEN[schnee > regen ? tagesStand.niederschlagArt || "schnee" : "regen"];
  for (const name of MERKMALE) regenU[name].value += (ziel[name] - regenU[name].value) * anteil;
  regenU.staerke.value = Math.max(regen, schnee);
  regenU.zeit.value = (regenU.zeit.value + dt) % UHR_S;
  regenMesh.visible = regenU.staerke.value > 0.02;
  regenMesh.geometry.instanceCount = Math.round(TEILCHEN * regenU.staerke.value);
  regenMitte.lerpVectors(kamera.position, blickziel, 1.25).setY(blickziel.y);
  treibeMitDemWind(dt);
}
