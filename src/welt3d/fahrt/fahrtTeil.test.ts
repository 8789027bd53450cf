/*
 * Drives fahrtTeil and kameraTeil with an invented clock through a test world of four places and
 * checks that the train neither jumps nor tears apart when the route window moves on. Frames
 * advance time and position together, messages carry that position to the parts, and a window
 * change swaps the world model before the parts hear of it. The parts keep their module state from
 * case to case.
 */
import { Vector3 } from "three";
import { beforeEach, expect, it, vi } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import type { Welt3dZustand } from "../../zug/welt3dNachrichten.ts";
import { kamera } from "../buehne.ts";
import { vergissBodenhoehen } from "../gleis/bodenhoehe.ts";
import { gleisBei } from "../gleis/linie.ts";
import { kameraTeil, zugkamera } from "../kamera/kameraTeil.ts";
import { spielLage, takt } from "../takt.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import type { Streckenwechsel } from "../weltteil.ts";
import { fahrtTeil } from "./fahrtTeil.ts";
import { bestimmeZugS, zugfahrt } from "./zuglage.ts";

const STUECK_M = 4000;
const ORTE = ["A", "B", "C", "D"];
const BILD_S = 1 / 60;
const V = 80 / 3.6;
const TEILE = [fahrtTeil, kameraTeil];

let jetztMs = 0;
let pos = 0;

/** Das Fenster beginnt an einem der Orte: Je später, desto weniger Meter zählt seine Linie. */
function stelleFenster(ersterOrt: number): void {
  const anfangM = ersterOrt * STUECK_M;
  const kette = ORTE.slice(ersterOrt);
  const gegend = testgegend(kette, () => 400, { anfangM }, Array(kette.length - 1).fill(STUECK_M));
  // Pieces and stops are moved by anfangM so that pos, which counts from A, fits each window: with
  // ersterOrt 1 the line begins at 4000 m.
  for (const teil of gegend.teile!) {
    teil.vonM += anfangM;
    teil.bisM += anfangM;
  }
  gegend.halteM = gegend.halteM!.map((m) => m + anfangM);
  setzeWelt("test", gegend);
  vergissBodenhoehen();
}

function melde(strecke: string, zurGezeigten: boolean, kmh = 80): void {
  const lage = { strecke, pos, kmh, zeitMs: jetztMs, prellboecke: [3 * STUECK_M] } as Welt3dZustand;
  Object.assign(spielLage, lage);
  for (const teil of TEILE) {
    teil.nimm?.({ ferrovane3d: lage });
    // Without nimmLage the message reaches fahrtTeil only through nimm, which ignores it if the
    // route is unchanged and otherwise lets the train roll on along the old line.
    if (zurGezeigten) teil.nimmLage?.(lage);
  }
}

function wechsle(ersterOrt: number, gleicheStrecke: boolean): void {
  const altes = weltModell3d;
  stelleFenster(ersterOrt);
  for (const teil of TEILE) teil.wechsle?.({ altes, gleicheStrecke } as Streckenwechsel);
  for (const teil of TEILE) teil.nimmLage?.(spielLage);
}

function male(): void {
  jetztMs += 1000 * BILD_S;
  pos += V * BILD_S;
  takt.dt = takt.dtLang = BILD_S;
  for (const name of ["fahrt", "kamera", "aussicht"] as const) for (const teil of TEILE) teil.schritte?.[name]?.(takt);
}

/** Fährt so lange; alle 100 ms kommt eine Meldung. */
function fahre(dauerS: number, strecke: string, zurGezeigten = true, nachJedemBild = () => {}): void {
  for (let bild = 0; bild < dauerS / BILD_S; bild++) {
    male();
    if (bild % 6 === 0) melde(strecke, zurGezeigten);
    nachJedemBild();
  }
}

beforeEach(() => {
  vi.spyOn(performance, "now").mockImplementation(() => jetztMs);
  takt.weltBereit = true;
  setzeTestwelt(
    Object.fromEntries(ORTE.map((ort, k) => [ort, { x: k * STUECK_M, z: k % 2 ? 300 : 0, hoehe: 400 }])),
    ORTE.slice(1).map((nach, k) => ({ von: ORTE[k], nach })),
  );
  stelleFenster(0);
  for (const teil of TEILE) teil.wechsle?.({ gleicheStrecke: false } as Streckenwechsel);
  kameraTeil.groesse?.(1280, 720);
  zugkamera.stelleBild(1280, 720);
  zugkamera.springe();
  pos = 1.5 * STUECK_M;
});

const lok = new Vector3();

/** Die Wagen bleiben beisammen, die Lok bleibt im Bild. */
function pruefeZug(): void {
  const s = bestimmeZugS();
  for (let m = -60; m < 60; m += 10) {
    const [a, b] = [gleisBei(s + m, 0), gleisBei(s + m + 10, 0)];
    // Points 10 m apart on the line must also lie 10 m apart in plan view, to within 5 cm; a
    // sideways offset under the train would stretch one of the gaps.
    expect(Math.hypot(a.x - b.x, a.z - b.z)).toBeCloseTo(10, 1);
  }
  const { x, z, h } = gleisBei(s, 0);
  expect(Math.abs(lok.set(x, h, z).project(kamera).x)).toBeLessThan(0.9);
}

it.each([
  ["dieselbe Fahrt", "A|D", 0.3],
  ["dieselbe Fahrt, und die Seite stockt", "A|D", 1],
  ["eine, die unterwegs einen anderen Namen bekam", "A|D|C", 0.3],
  ["eine zu einem anderen Ziel, und das Laden dauert", "A|C", 4],
])("ändert am fahrenden Zug nichts, wenn das Fenster weiterrückt: %s", (_, danach, ladenS) => {
  fahre(8, "A|D");
  const vorher = gleisBei(bestimmeZugS(), 0);
  let gerolltM = zugfahrt.wegM;
  const pruefe = () => {
    const hier = gleisBei(bestimmeZugS(), 0);
    // At 80 km/h a frame covers about 0.37 m. Divided by the frame time this must give V to within
    // 0.5 m/s, so a jump of about one centimetre already fails.
    expect(Math.hypot(hier.x - vorher.x, hier.z - vorher.z) / BILD_S).toBeCloseTo(V, 0);
    expect((zugfahrt.wegM - gerolltM) / BILD_S).toBeCloseTo(V, 0);
    gerolltM = zugfahrt.wegM;
    Object.assign(vorher, hier);
    pruefeZug();
  };
  // In the first branch no messages arrive while frames go on. Both waits stay under the 1.5 s for
  // which Fahrtglaetter keeps the speed, so the train is still rolling when the window changes.
  if (danach === "A|D") for (let t = 0; t < ladenS; t += BILD_S) male();
  else fahre(ladenS, danach, false, pruefe);
  Object.assign(vorher, gleisBei(bestimmeZugS(), 0));
  gerolltM = zugfahrt.wegM;
  wechsle(1, danach === "A|D");
  fahre(8, danach, true, pruefe);
});

it.each([
  ["A|D", 3],
  ["A|C", 2],
])("hält den Zug auch beisammen, wenn vorher lange kein Bild kam, auf dem Weg nach %s", (danach, ohneBildS) => {
  fahre(8, "A|D");
  // Messages come without a single frame. In 2 s the train covers 44 m and in 3 s 67 m, more than
  // the 40 m beyond which Fahrtglaetter jumps instead of smoothing.
  for (let t = 0; t < ohneBildS; t += 0.1) {
    jetztMs += 100;
    pos += 0.1 * V;
    melde(danach, danach === "A|D");
  }
  wechsle(1, danach === "A|D");
  male();
  fahre(8, danach, true, pruefeZug);
});
