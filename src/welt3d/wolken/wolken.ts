// Hält das Wolkenfeld um die Kamera, lässt es mit dem Wind ziehen und stellt Ballen, Decke und Schichten aufs Wetter.
import { InstancedBufferAttribute, Mesh, PlaneGeometry, Vector3 } from "three";
import { kamera } from "../buehne.ts";
import { gleisBei } from "../gleis/linie.ts";
import { kuppelU } from "../himmel/kuppel.ts";
import { blick } from "../kamera/blick.ts";
import { MESS } from "../messen/leistung.ts";
import { spielModus } from "../seitenparameter.ts";
import { istHandyGeraet, stufeMalen } from "../stufen.ts";
import { ladeAnfangHoch, vieleVierecke } from "../vierecke.ts";
import { weltModell3d } from "../weltstand.ts";
import {
  BODENWIND_ANTEIL,
  blitzU,
  holeWolkenBasis,
  tagesStand,
  wetterWert,
  wolkenStand,
} from "../wetter/wetterstand.ts";
import { type Ballensicht, neueBallensicht, sichtVerlassen, waehleBallen } from "./ballenwahl.ts";
import { deckenU, wolkenDeckeStoff } from "./deckenstoff.ts";
import {
  erzeugeWolkenfeld,
  type Feldlage,
  SCHLEIER,
  WOLKEN_BEZUG_M,
  WOLKEN_HOECHSTZAHL,
  type Wolkenauftrag,
  type Wolkenballen,
  type Wolkenfeld,
} from "./wolkenfeld.ts";
import { wolkenStoff, wolkenU } from "./wolkenstoff.ts";

/**
 * With the worker a new field costs the page little, so it is renewed often; without it the page
 * does the computing itself and waits for a longer way.
 */
const NEU_MIT_FADEN_M = 400;
const NEU_OHNE_FADEN_M = 2500;
const STUMM_S = 10;
const DECKE_M = 70000;
/** Bei weniger Bewölkung zeigt sich kein Ballen. */
const KEIN_BALLEN = -0.2;
/**
 * Each name is both a weather property and a uniform of `wolkenU`, which lets one loop copy them
 * all.
 */
const VOM_WETTER = ["deckt", "gross", "flach", "quell", "turm", "schleier", "dunkel"] as const;

const form = vieleVierecke(0);
/**
 * The returned array is the attribute's own storage, sized once for the largest field. Writing
 * into `gezeigt` therefore fills the geometry directly.
 */
const spur = (name: string, breite: number) => {
  const werte = new Float32Array(WOLKEN_HOECHSTZAHL * breite);
  form.setAttribute(name, new InstancedBufferAttribute(werte, breite));
  return werte;
};
const gezeigt: Wolkenballen = {
  n: 0,
  mitte: spur("iMitte", 3),
  rel: spur("iRel", 3),
  mass: spur("iMass", 4),
  schwelle: spur("iSchwelle", 2),
};

/**
 * The shader places the instances, so the bounds of the bare geometry say nothing about what is in
 * view and culling must stay off. The deck, with the lower order, is drawn before the ballen.
 */
export const wolkenMesh = Object.assign(new Mesh(form, wolkenStoff), { renderOrder: -1, frustumCulled: false });
export const wolkenDecke = Object.assign(
  new Mesh(new PlaneGeometry(DECKE_M, DECKE_M, 8, 8).rotateX(-Math.PI / 2), wolkenDeckeStoff),
  { renderOrder: -2, frustumCulled: false },
);

let wolkenFaden: Worker | undefined;
/**
 * True while the worker owes an answer. It blocks further requests, so each way out (answer,
 * error, silence) has to clear it.
 */
let unterwegs = false;
/** Sekunden, die der Faden schon schweigt */
let stummS = 0;
let ganzesFeld: Wolkenballen | undefined;
const sicht = neueBallensicht();
const gewaehltFuer = neueBallensicht();
const richtung = new Vector3();
/** Wie weit die Wolken gezogen waren, als das Feld entstand. */
const zugBeimBau = wolkenStand.wind.clone();

/**
 * Field coordinates drift with the wind, so the wind is added to find the land beneath a veil.
 */
function stelleSchleierAufsLand({ n, mitte, rel, mass }: Wolkenballen): void {
  const { wind } = wolkenStand;
  for (let k = 0; k < n; k++) {
    if (mass[4 * k + 2] === SCHLEIER)
      rel[3 * k + 1] = weltModell3d.welle(mitte[3 * k] + wind.x, mitte[3 * k + 2] + wind.z);
  }
}

function uebernimmWolkenfeld(feld: Wolkenballen, x: number, z: number): void {
  stelleSchleierAufsLand(feld);
  ganzesFeld = feld;
  // NaN fails the distance test in `sichtVerlassen`, so the next step chooses from the new field
  // instead of keeping the old ballen.
  gewaehltFuer.x = Number.NaN;
  wolkenStand.x = x;
  wolkenStand.z = z;
  zugBeimBau.copy(wolkenStand.wind);
}

/** Ohne Faden, oder wenn er versagt, entsteht das Feld auf der Seite. */
export function starteWolkenWorker(): void {
  if (!stufeMalen.wolkenWorker && istHandyGeraet()) return;
  try {
    wolkenFaden = new Worker(new URL("./wolkenWorker.ts", import.meta.url), { type: "module" });
  } catch {
    return;
  }
  wolkenFaden.onmessage = ({ data: feld }: MessageEvent<Wolkenfeld>) => {
    unterwegs = false;
    // The direction of the cloud streets was changed while the worker was computing. That field is
    // dropped, and NaN as its place makes the next step order another.
    if (!Number.isNaN(wolkenStand.str) && feld.str !== wolkenStand.str) wolkenStand.x = Number.NaN;
    else uebernimmWolkenfeld(feld, feld.x, feld.z);
  };
  // Once the worker is gone, `baueWolken` computes on the page.
  wolkenFaden.onerror = () => {
    wolkenFaden?.terminate();
    wolkenFaden = undefined;
    unterwegs = false;
  };
}

/**
 * `sofort` passes over a pending request and the worker, so the field is in place on return.
 */
export function baueWolken(sofort = false): void {
  if (unterwegs && !sofort) return;
  const { x, y, z } = kamera.position;
  const { wind, windR } = wolkenStand;
  const boden = (wolkenStand.boden = gleisBei(blick.sM + blick.versatzM, 0).h);
  // Outside the game the first wind direction is kept for good. In the game `str` stays open here,
  // and the current wind stands in until it is set.
  if (!spielModus && Number.isNaN(wolkenStand.str)) wolkenStand.str = windR;
  const str = Number.isNaN(wolkenStand.str) ? windR : wolkenStand.str;
  // The centre is the camera minus the drift, because the field is laid out in coordinates that
  // move with the wind.
  const A: Feldlage = { cx: x - wind.x, cz: z - wind.z, ky: y, boden, str };
  if (wolkenFaden && !sofort) {
    unterwegs = true;
    stummS = 0;
    wolkenFaden.postMessage({ art: "feld", A, x, z } satisfies Wolkenauftrag);
  } else uebernimmWolkenfeld(erzeugeWolkenfeld(A), x, z);
}

function ziehe(dt: number, eile: number): void {
  const { bodenWindMs, wind } = wolkenStand;
  wolkenStand.windR += (Math.random() - 0.5) * dt * 0.01;
  // A ground wind of 6 m/s means 15 m/s at cloud height. The floor of 2 keeps the clouds moving in
  // a calm.
  const tempo = Number.isFinite(bodenWindMs) ? Math.max(2, bodenWindMs / BODENWIND_ANTEIL) : wetterWert("wind");
  wind.x += tempo * eile * dt * Math.cos(wolkenStand.windR);
  wind.z -= tempo * eile * dt * Math.sin(wolkenStand.windR);
}

/** Auch über einem stehenden Zug zieht das Feld davon: Es zählt der Weg gegen die Wolken. */
function haltFeldUmDieKamera(): void {
  const { x, z, wind } = wolkenStand;
  // At 15 m/s a standing camera reaches the 400 m limit after about 27 seconds. If `x` is NaN, so
  // is the way, and the comparison below fails, which leads to a build.
  const weg = Math.hypot(
    kamera.position.x - x - (wind.x - zugBeimBau.x),
    kamera.position.z - z - (wind.z - zugBeimBau.z),
  );
  if (weg < (wolkenFaden ? NEU_MIT_FADEN_M : NEU_OHNE_FADEN_M)) return;
  const beginn = performance.now();
  baueWolken(Number.isNaN(x) && !wolkenFaden);
  // Keeps the longest time; with a worker this covers only the request, not the computing.
  MESS.wolken = Math.max(MESS.wolken ?? 0, performance.now() - beginn);
}

function liesSicht(): Ballensicht {
  // Also fills `richtung`, which the angle below reads. The half width comes from half the
  // vertical `fov`, widened by the aspect; a tilt of 0.5 adds π/4, and looking straight down adds
  // π, the full circle.
  const neigung = Math.abs(kamera.getWorldDirection(richtung).y);
  sicht.x = kamera.position.x - wolkenStand.wind.x;
  sicht.z = kamera.position.z - wolkenStand.wind.z;
  sicht.winkel = Math.atan2(richtung.z, richtung.x);
  // Wer steil hinabsieht, hat im Wasser den Himmel nach allen Seiten.
  sicht.halb = Math.atan(Math.tan((kamera.fov * Math.PI) / 360) * kamera.aspect) + neigung ** 2 * Math.PI;
  // These read the uniforms, so the step must have written the weather into them first.
  sicht.deckt = wolkenU.deckt.value;
  sicht.turm = wolkenU.turm.value;
  sicht.schleier = wolkenU.schleier.value;
  sicht.gross = wolkenU.gross.value;
  return sicht;
}

function zeigeBallenImBlick(): void {
  if (!ganzesFeld || !sichtVerlassen(gewaehltFuer, liesSicht())) return;
  // `sicht` is one shared object, rewritten on each call. Its values are copied into
  // `gewaehltFuer`; keeping the reference would compare the view with itself from then on.
  waehleBallen(ganzesFeld, Object.assign(gewaehltFuer, sicht), gezeigt);
  form.instanceCount = gezeigt.n;
  for (const werte of Object.values(form.attributes)) {
    if (werte instanceof InstancedBufferAttribute) ladeAnfangHoch(werte, gezeigt.n);
  }
}

/** Ein Faden, den der Browser beendet hat, meldet das nicht. */
function ersetzeStummenFaden(dt: number): void {
  // The clock runs only while an answer is due. The replacement gets its request from the usual
  // distance check, which still finds the old field too far away.
  if (!unterwegs || (stummS += dt) < STUMM_S) return;
  wolkenFaden?.terminate();
  wolkenFaden = undefined;
  unterwegs = false;
  starteWolkenWorker();
}

/**
 * The order matters: the drift comes before the distance check, and the weather values come before
 * the choice of ballen that depends on them. `eile` speeds up drift and cloud time, but not the
 * wait for the worker.
 */
export function wolkenSchritt(dt: number, eile: number): void {
  ersetzeStummenFaden(dt);
  ziehe(dt, eile);
  haltFeldUmDieKamera();
  // Full rain shortens the view from 40000 to 22000 m. Fog is taken off for the ballen alone; the
  // deck keeps the value without it.
  const sichtM = 40000 - 18000 * wetterWert("regen");
  blitzU.blitz.value = tagesStand.blitz;

  for (const name of VOM_WETTER) wolkenU[name].value = wetterWert(name);
  wolkenU.zeit.value += dt * eile;
  wolkenU.hebung.value = wetterWert("basis") - WOLKEN_BEZUG_M;
  wolkenU.sichtFern.value = sichtM - 38500 * wetterWert("nebel");
  wolkenMesh.visible = wolkenU.deckt.value > KEIN_BALLEN;
  if (wolkenMesh.visible) zeigeBallenImBlick();

  deckenU.deckt.value = wetterWert("decke");
  deckenU.dunkel.value = 0.92 * wetterWert("dunkel");
  deckenU.sichtFern.value = sichtM;
  wolkenDecke.visible = deckenU.deckt.value > 0.01;
  // The deck travels with the camera, so its faded edge stays equally far on all sides. It lies
  // 550 m above the cloud base when `flach` is 1 and 900 m when it is 0.
  wolkenDecke.position.copy(kamera.position).setY(holeWolkenBasis() + 550 + 350 * (1 - wetterWert("flach")));

  // The high and middle layers have no mesh here; their amounts go to the sky dome's uniforms.
  kuppelU.feder.value = wetterWert("hoch");
  kuppelU.schaf.value = wetterWert("mittel");
  kuppelU.schichtBoden.value = wolkenStand.boden;
}
