/*
 * Drives the camera over small artificial worlds and measures the result in the picture. Most
 * tests set up terrain, place or drive the train, then project points of the track through the
 * camera and compare them with bounds. World, line, ground heights and pole positions are module
 * state shared by the tests, so the setup before each test builds the plain world again, and tests
 * that add poles clear them at the end. Calling fuehre after springe tests the chosen view itself,
 * while many small frames in a row test how smoothly the camera gets there.
 */
import { Vector3 } from "three";
import { beforeEach, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import { stangenorte } from "../bahn/stangenorte.ts";
import { STANGE_QUER_M } from "../bahn/telegrafenlinie.ts";
import { hoeheRaster, vergissBodenhoehen } from "../gleis/bodenhoehe.ts";
import { gleisBei, linie, TELEGRAF_ABSTAND_M } from "../gleis/linie.ts";
import { KUPPE_M } from "../tunnel/grube.ts";
import { baueTunnelSchnitt } from "../tunnel/tunnelschnitt.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { Zugkamera } from "./zugkamera.ts";

const ZUG_M = 80;
/**
 * Seconds per frame, so a loop step of 15 * BILD_S is 0.75 m, a train at 15 m/s.
 */
const BILD_S = 0.05;

/** Eine Linie nach Osten durch eine Ebene mit einer Wand: nördlich, wo x kleiner als der Wechsel ist, danach südlich. */
function stelleWelt(wandWechselX: number, wandM = 90): void {
  setzeTestwelt({ A: { x: 0, z: 0, hoehe: 400 }, B: { x: 12000, z: 0, hoehe: 400 } }, [{ von: "A", nach: "B" }]);
  const hoehe = (x: number, z: number) => {
    const quer = x < wandWechselX ? -z : z;
    // The wall starts 40 m beside the track and reaches full height at 160 m. With wandM = 90 the
    // land is at 445 m when 100 m out.
    return 400 + wandM * Math.min(1, Math.max(0, (quer - 40) / 120));
  };
  setzeWelt("test", testgegend(["A", "B"], hoehe, {}, [12000]));
  // Ground heights are remembered between calls; without this the new world would be judged by the
  // heights of the previous one.
  vergissBodenhoehen();
}

function neueKamera(breite = 1280, hoehe = 720): Zugkamera {
  const kamera = new Zugkamera(false);
  kamera.stelleBild(breite, hoehe);
  return kamera;
}

/**
 * One frame of a ride: first the camera is placed for s, then it looks ahead from there. Tests
 * that need just the immediate placing call fuehre alone.
 */
function fahre(kamera: Zugkamera, s: number): void {
  kamera.fuehre(s, BILD_S, ZUG_M);
  kamera.seheVoraus(BILD_S);
}

/** Wo ein Punkt der Strecke im Bild liegt, Ränder bei ±1. */
function imBild({ kamera }: Zugkamera, s: number): Vector3 {
  const { x, z, h } = gleisBei(s, 0);
  return new Vector3(x, h + 2, z).project(kamera);
}

// The change lies far beyond the end of the line, so by default the wall stands to the north along
// the whole track and the south is open.
beforeEach(() => stelleWelt(1e9));

it("schaut dorthin, wo das Land offen ist, und hält den Zug im unteren Drittel", () => {
  const kamera = neueKamera();
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const blick = kamera.kamera.getWorldDirection(new Vector3());
  expect(blick.z).toBeGreaterThan(0.3); // nach Süden, von der Wand weg
  const { x, y } = imBild(kamera, 3000);
  expect(Math.abs(x)).toBeLessThan(0.5);
  // The picture runs from -1 at the bottom to 1 at the top, so these bounds keep the train low
  // without pushing it against the edge.
  expect(y).toBeGreaterThan(-0.7);
  expect(y).toBeLessThan(-0.3);
});

it.each([
  [1280, 720],
  [390, 844],
  [390, 250],
  [1400, 420],
])("zeigt die ganze Lok bei %i × %i", (breite, hoehe) => {
  const kamera = neueKamera(breite, hoehe);
  for (const zugM of [12, 80, 320]) {
    // The tip is taken to lie half a train ahead of s, but at most 50 m: 6 m for a train of 12 m,
    // 50 m for one of 320 m.
    const hinterDerSpitze = Math.min(zugM / 2, 50);
    kamera.springe();
    kamera.fuehre(5000, BILD_S, zugM);
    for (const m of [0, -12]) expect(Math.abs(imBild(kamera, 5000 + hinterDerSpitze + m).x)).toBeLessThan(0.85);
  }
});

it.each([
  [390, 304, 90],
  [1200, 600, 80],
])("zeigt die Lok bei %i × %i groß, und vor der stehenden keine Telegrafenstange", (breite, hoehe, mindestensPx) => {
  stelleWelt(1e9, 0);
  const kamera = neueKamera(breite, hoehe);
  // Four neighbouring poles around the stretch driven below. The loop covers one full pole
  // spacing, so the train stops at many positions relative to them.
  const stangen = [0, 1, 2, 3].map((k) => gleisBei((62 + k) * TELEGRAF_ABSTAND_M, STANGE_QUER_M));
  stangenorte.set(stangen, stangen);
  for (let s = 3000; s < 3000 + TELEGRAF_ABSTAND_M; s += 2) {
    kamera.springe();
    kamera.fuehre(s, BILD_S, ZUG_M);
    // Turns picture coordinates into pixels from the centre: half the width corresponds to 1. The
    // difference is the length of the front 10 m on the screen.
    const [spitze, ende] = [0, 10].map((m) => (imBild(kamera, s + ZUG_M / 2 - m).x * breite) / 2);
    expect(Math.abs(spitze - ende)).toBeGreaterThan(mindestensPx);
    const davor = stangen.filter(({ x, z, h }) => {
      const px = (new Vector3(x, h + 2, z).project(kamera.kamera).x * breite) / 2;
      // Poles stand on one side of the track and can hide the train just when the eye is there
      // too. The product is negative exactly when px lies between tip and end.
      return kamera.wunsch.seite > 0 && (px - spitze) * (px - ende) < 0;
    });
    expect(davor).toEqual([]);
  }
  stangenorte.clear();
});

/** Stellt eine Stange genau dorthin, wo das Auge die Lok sieht; die Antwort sagt, ob sie noch im Weg ist. */
function verstelleDenBlick({ kamera }: Zugkamera, s: number): () => boolean {
  const { position } = kamera;
  const lok = gleisBei(s + ZUG_M / 2 - 6, 0);
  // Share of the way from engine to eye at which the sight line crosses the row of poles. If that
  // row were 5 m out and the eye 50 m aside, it would be 0.1.
  const zumAuge = STANGE_QUER_M / Math.abs(position.z - lok.z);
  const stange = { x: lok.x + (position.x - lok.x) * zumAuge, z: lok.z + (position.z - lok.z) * zumAuge };
  stangenorte.set(stange, [stange]);
  return () => {
    const [vorn, hinten] = [new Vector3(stange.x, 402, stange.z), new Vector3(lok.x, 402, lok.z)];
    // Must be worked out before the next line, because project overwrites both vectors with
    // picture coordinates.
    const naeher = vorn.distanceTo(position) < hinten.distanceTo(position);
    return naeher && Math.abs(vorn.project(kamera).x - hinten.project(kamera).x) < 0.1;
  };
}

it("tritt beiseite, wenn der Zug hinter einer Stange hält", () => {
  stelleWelt(1e9, 0);
  const kamera = neueKamera();
  for (let s = 3000; s <= 4000; s += 15 * BILD_S) fahre(kamera, s);
  const imWeg = verstelleDenBlick(kamera, 4000);
  // Makes sure the pole really is in the way at first; otherwise the final check could pass
  // without the camera having moved.
  expect(imWeg()).toBe(true);
  // Twenty seconds at a standstill, time enough for a gentle move aside.
  for (let bild = 0; bild < 400; bild++) fahre(kamera, 4000);
  expect(imWeg()).toBe(false);
  stangenorte.clear();
});

it("weicht vor dem ersten Bild auch der Stange aus, die zuletzt gesetzt wird", () => {
  stelleWelt(1e9, 0);
  const kamera = neueKamera();
  kamera.verdeckt = true;
  kamera.fuehre(4000, BILD_S, ZUG_M);
  const imWeg = verstelleDenBlick(kamera, 4000);
  // The pole was added after the first placing, so the camera does not know it yet. The next call,
  // still before the first picture, has to take it in.
  expect([imWeg(), kamera.kenntStangen]).toEqual([true, false]);
  kamera.fuehre(4000, BILD_S, ZUG_M);
  expect([imWeg(), kamera.kenntStangen]).toEqual([false, true]);
  stangenorte.clear();
});

it.each([
  [200, 3000, 390, 304],
  [400, 2900, 1280, 720],
  [600, 3200, 390, 304],
])("wählt vor dem ersten Bild denselben Blick, wie lange es auch lädt: Wand %i m hoch", (wandM, wechselX, ...mass) => {
  stelleWelt(wechselX, wandM);
  const kamera = neueKamera(...mass);
  kamera.verdeckt = true;
  // Repeats the same frame a hundred times and writes side, turn and field of view as text. A set
  // with one entry means that not a single frame chose differently.
  const blicke = Array.from({ length: 100 }, () => {
    kamera.fuehre(3000, BILD_S, 30);
    return `${kamera.wunsch.seite} ${kamera.wunsch.dreh} ${kamera.kamera.fov}`;
  });
  expect(new Set(blicke).size).toBe(1);
});

it("hält die Lok auf dem Telefon auch unter hohen Bergen über Tempo und Wind", () => {
  stelleWelt(1e9, 900);
  const kamera = neueKamera(390, 313);
  kamera.fuehre(3000, BILD_S, 30);
  // Forces the view towards the 900 m wall, the opposite of what the camera picked itself; springe
  // then skips the gentle change of side.
  kamera.wechsleSeite();
  kamera.springe();
  kamera.fuehre(3000, BILD_S, 30);
  // 3015 is the tip of the 30 m train. The bound below turns 258 px from the top of a 313 px
  // picture into about -0.65.
  const { x, z, h } = gleisBei(3015, 0);
  // So weit hinauf reichen die Anzeigen in den Ecken des Bildes.
  expect(new Vector3(x, h, z).project(kamera.kamera).y).toBeGreaterThan(1 - (2 * 258) / 313);
});

it.each([
  [360, 183, { rechtsAb: 217, unterPx: 129 }],
  [320, 133, { rechtsAb: 200, unterPx: 79 }],
  [844, 195, { rechtsAb: 661, unterPx: 116 }],
  [640, 166, { rechtsAb: 490, unterPx: 106 }],
])("fährt auf dem flachen Bild %i × %i nicht hinter das Tempo, wohin sie auch blickt", (breite, hoehe, tempo) => {
  stelleWelt(1e9, 0);
  const kamera = neueKamera(breite, hoehe);
  const lokmitte = new Vector3();
  for (const zugM of [26, 80, 250]) {
    for (const dreh of [-62, -24, 0, 22, 40]) {
      kamera.wunsch.seite = 1;
      // drehe adds to the present turn, so the current value is subtracted to arrive at exactly
      // dreh.
      kamera.drehe(dreh - kamera.wunsch.dreh, 0);
      kamera.springe();
      kamera.fuehre(5000, BILD_S, zugM);
      const { x, z, h } = gleisBei(5000 + Math.min(zugM / 2, 50) - 6, 0);
      lokmitte.set(x, h + 1, z).project(kamera.kamera);
      // Converts to pixels from the upper left corner; y is flipped because it grows upward in the
      // projection and downward on the screen.
      const [px, py] = [((1 + lokmitte.x) * breite) / 2, ((1 - lokmitte.y) * hoehe) / 2];
      // The display fills the lower right corner. Being left of it or above it is enough; the test
      // fails if the engine is inside both limits.
      expect(px < tempo.rechtsAb || py < tempo.unterPx, `${zugM} m, ${dreh}°: ${px}, ${py}`).toBe(true);
    }
  }
});

it.each([
  [1024, 499, { rechtsAb: 858, unterPx: 420 }],
  [1280, 520, { rechtsAb: 1114, unterPx: 441 }],
  [1440, 585, { rechtsAb: 1253, unterPx: 491 }],
])(
  "hat auf dem breiten Bild %i × %i die Räder nicht hinter dem Tempo, wenn sie entgegenkommt",
  (breite, hoehe, tempo) => {
    stelleWelt(1e9, 0);
    const kamera = neueKamera(breite, hoehe);
    const rad = new Vector3();
    for (const zugM of [80, 110, 250]) {
      for (const dreh of [-24, -45, -62]) {
        kamera.wunsch.seite = 1;
        kamera.drehe(dreh - kamera.wunsch.dreh, 0);
        kamera.springe();
        kamera.fuehre(5000, BILD_S, zugM);
        // One metre behind the tip, one metre beside the track axis and at rail height: the place
        // of a front wheel, lower and nearer the corner than the middle of the engine.
        const { x, z, h } = gleisBei(5000 + Math.min(zugM / 2, 50) - 1, 1);
        rad.set(x, h, z).project(kamera.kamera);
        const [px, py] = [((1 + rad.x) * breite) / 2, ((1 - rad.y) * hoehe) / 2];
        expect(px < tempo.rechtsAb || py < tempo.unterPx, `${zugM} m, ${dreh}°: ${px}, ${py}`).toBe(true);
      }
    }
  },
);

it.each([52, 60, 76])(
  "zeigt auf dem hochkant gehaltenen Tablet auch den letzten Wagen von %i m, die entgegenkommen",
  (zugM) => {
    const kamera = neueKamera(768, 512);
    kamera.wunsch.seite = 1;
    kamera.drehe(-45 - kamera.wunsch.dreh, 0);
    kamera.fuehre(5000, BILD_S, zugM);
    // Both ends are checked, since the last wagon is as likely to leave a narrow picture as the
    // engine.
    for (const m of [-zugM / 2, zugM / 2]) expect(Math.abs(imBild(kamera, 5000 + m).x)).toBeLessThan(1);
  },
);

it("rückt den Zug nur beiseite, solange die Lok bis zum Tempo reicht, und beim Zoomen ohne Sprung", () => {
  stelleWelt(1e9, 0);
  const kamera = neueKamera(1280, 520);
  kamera.wunsch.seite = 1;
  kamera.drehe(-45 - kamera.wunsch.dreh, 0);
  const mitten: number[] = [];
  for (let bild = 0; bild <= 110; bild++) {
    // Jumping in each frame takes smoothing out of play, so a leap in the chosen framing would
    // show up in mitten.
    kamera.springe();
    kamera.fuehre(5000, BILD_S, 250);
    mitten.push(imBild(kamera, kamera.zielS).x);
    // After 110 steps of one percent the zoom has changed about threefold, if no limit stops it
    // earlier.
    kamera.zoome(1.01);
  }
  // At first the train must stand clearly off centre, at the end practically in the middle, and
  // between two frames it may shift by less than 0.01.
  expect(Math.abs(mitten[0])).toBeGreaterThan(0.05);
  expect(Math.abs(mitten[110])).toBeLessThan(0.01);
  for (let bild = 1; bild <= 110; bild++) expect(Math.abs(mitten[bild] - mitten[bild - 1])).toBeLessThan(0.01);
});

it("lässt auf dem Telefon auch vor einer Lok mit zwei Wagen Platz bis zum Rand", () => {
  const kamera = neueKamera(390, 316);
  for (const seite of [1, -1] as const) {
    for (const dreh of [-24, 4, 22]) {
      kamera.wunsch.seite = seite;
      kamera.drehe(dreh - kamera.wunsch.dreh, 0);
      kamera.springe();
      kamera.fuehre(3000, BILD_S, 20);
      for (const m of [-10, 10]) expect(Math.abs(imBild(kamera, 3000 + m).x)).toBeLessThan(0.85);
    }
  }
});

it("lässt auf dem Telefon die Uhr hinter einer Lok allein zwischen Menü und Geld sehen, wohin sie auch blickt", () => {
  const kamera = neueKamera(390, 316);
  for (const dreh of [0, 180]) {
    kamera.drehe(dreh - kamera.wunsch.dreh, 0);
    kamera.springe();
    kamera.fuehre(3000, BILD_S, 6);
    // 195 is half the width, so this is the distance from the left edge. The train has to land
    // between 112 and 159 px, leaving 20 px to either side.
    const px = (1 + imBild(kamera, 3000).x) * 195;
    expect(px).toBeGreaterThan(92 + 20);
    expect(px).toBeLessThan(179 - 20);
  }
});

it.each([-62, -24, 22, 40, 66])("zeigt einen kurzen Zug ganz und groß, um %i Grad gedreht", (dreh) => {
  const kamera = neueKamera(1200, 600);
  kamera.drehe(dreh - kamera.wunsch.dreh, 0);
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const enden = [-ZUG_M / 2, ZUG_M / 2].map((m) => imBild(kamera, 3000 + m).x);
  expect(Math.max(...enden.map(Math.abs))).toBeLessThan(0.9);
  // The picture is 2 wide in these units, so the train must fill more than 40 percent of it.
  expect(Math.abs(enden[0] - enden[1])).toBeGreaterThan(0.8);
});

it("zeigt eine hohe Brücke bis nahe an ihren Fuß und darüber noch Himmel", () => {
  setzeWelt(
    "test",
    testgegend(["A", "B"], () => 330, {}, [12000]),
  );
  vergissBodenhoehen();
  // Lifts the rails by hand to 400 m over ground at 330 m, and the next line marks the whole line
  // as a bridge: 70 m high everywhere.
  linie.gh.fill(400);
  linie.bruecke.fill(1);
  const kamera = neueKamera();
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const { x, z } = gleisBei(3000, 0);
  // A point 15 m above the ground must still be inside the lower edge, so most of the 70 m are in
  // view.
  expect(new Vector3(x, 345, z).project(kamera.kamera).y).toBeGreaterThan(-1);
  expect(imBild(kamera, 3000).y).toBeLessThan(0.35);
});

it.each([
  [1200, 600],
  [390, 330],
])("wendet sich bei %i × %i einem Dom am Gleis zu und zeigt ihn bis zur Spitze", (breite, hoehe) => {
  stelleWelt(1e9, 0);
  // Stands 550 m ahead of the train and 50 m south of the track, so the camera has to turn towards
  // it.
  weltModell3d.WAHRZEICHEN = [{ was: "koelner_dom", x: gleisBei(3550, 0).x, z: 50, b: 145 }];
  const kamera = neueKamera(breite, hoehe);
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const spitze = new Vector3(weltModell3d.WAHRZEICHEN[0].x, 400 + 157, 50).project(kamera.kamera);
  // One number for three conditions: inside the left and right edges, inside top and bottom, and
  // with z below 1 not beyond the far plane.
  expect(Math.max(Math.abs(spitze.x), Math.abs(spitze.y), spitze.z)).toBeLessThan(1);
});

it.each([
  ["in der Ebene", 0, 1200, 600, true],
  ["in der Ebene", 0, 390, 304, true],
  ["zwischen Hängen, die sie aufschneiden muss,", 90, 390, 304, false],
])("die feste Kamera wendet sich %s einem Dom voraus zu: %i m, %i × %i", (_, hangM, breite, hoehe, wendet) => {
  // A trough: flat for 10 m on both sides of the track, then rising to hangM at 30 m. With 0 it is
  // a plain.
  const tal = (_x: number, z: number) => 400 + hangM * Math.min(1, Math.max(0, (Math.abs(z) - 10) / 20));
  setzeWelt("test", testgegend(["A", "B"], tal, {}, [12000]));
  vergissBodenhoehen();
  weltModell3d.WAHRZEICHEN = [{ was: "koelner_dom", x: gleisBei(3550, 0).x, z: 50, b: 145 }];
  const kamera = new Zugkamera(true);
  kamera.stelleBild(breite, hoehe);
  kamera.fuehre(3000, BILD_S, ZUG_M);
  expect(kamera.wunsch.dreh !== 0).toBe(wendet);
});

it("sieht über den höheren Damm einer anderen Strecke hinweg auf die Räder", () => {
  stelleWelt(1e9, 0);
  const [querM, hoeherM] = [13, 4];
  const eigenes = weltModell3d.amGleis;
  // Pretends that a second track, 4 m higher, runs 13 m out on both sides, so it lies in the way
  // whichever side the camera takes. The genuine function is kept in eigenes first, or this one
  // would call itself.
  weltModell3d.amGleis = (x, z) =>
    Math.abs(Math.abs(z) - querM) < 2
      ? { ...eigenes(x, 0), d: Math.abs(Math.abs(z) - querM), h: 400 + hoeherM }
      : eigenes(x, z);
  const kamera = neueKamera();
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const { z, h } = gleisBei(3020, 0);
  const { position } = kamera.kamera;
  // Height of the sight line to the wheels where it crosses the other track. With h = 400 and an
  // eye at 431.2 m, 130 m away, it is 401.2 + 30 * 0.1 = 404.2, just above the 404 m there.
  const ueberDemDamm = h + 1.2 + ((position.y - h - 1.2) * querM) / Math.abs(position.z - z);
  expect(ueberDemDamm).toBeGreaterThan(400 + hoeherM);
});

it("wechselt während der Fahrt weich die Seite, nie im ungeöffneten Berg", () => {
  stelleWelt(5000);
  const kamera = neueKamera();
  const vorher = new Vector3();
  const jetzt = new Vector3();
  kamera.fuehre(2000, BILD_S, ZUG_M);
  kamera.kamera.getWorldDirection(vorher);
  const anfangs = vorher.z;
  let schnellstens = 0;
  for (let s = 2000; s < 8000; s += 20 * BILD_S) {
    fahre(kamera, s);
    kamera.kamera.getWorldDirection(jetzt);
    // Angle between two frames divided by the frame time, in radians per second; the largest value
    // is compared with 40 degrees per second at the end.
    schnellstens = Math.max(schnellstens, jetzt.angleTo(vorher) / BILD_S);
    vorher.copy(jetzt);
    const { x, y, z } = kamera.kamera.position;
    // The eye may be inside the hill while a cut is requested. Without one it must keep more than
    // a metre above the ground.
    if (!kamera.brauchtSchnitt) expect(y).toBeGreaterThan(hoeheRaster(x, z) + 1);
  }
  // The wall changes sides at 5000, so by 8000 the view must point the other way.
  expect(Math.sign(jetzt.z)).toBe(-Math.sign(anfangs));
  expect((schnellstens * 180) / Math.PI).toBeLessThan(40);
});

it("bleibt auf der Seite, die der Spieler wählt", () => {
  const kamera = neueKamera();
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const { seite } = kamera.wunsch;
  kamera.wechsleSeite();
  // The long ride gives the camera many chances to choose anew, and the side picked by the player
  // has to outlast them.
  for (let s = 3000; s < 5500; s++) fahre(kamera, s);
  expect(kamera.wunsch.seite).toBe(-seite);
  kamera.stelleZurueck();
  expect(kamera.wunsch.seite).toBe(seite);
});

it("lässt den Spieler schauen, wohin er will, bis er zurückstellt", () => {
  const kamera = neueKamera();
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const selbst = kamera.wunsch.dreh;
  kamera.drehe(40, 10);
  for (let s = 3000; s < 4500; s++) kamera.fuehre(s, BILD_S, ZUG_M);
  // The neutral tilt is 5, so the 10 added by the player make 15; the turn is compared relative to
  // what the camera had found itself.
  expect(kamera.wunsch).toMatchObject({ dreh: selbst + 40, neige: 15 });
  kamera.stelleZurueck();
  expect(kamera.wunsch).toMatchObject({ dreh: selbst, neige: 5 });
});

it("bleibt im Tunnel auf der Höhe des Zuges und schließt den Berg erst, wenn sie aus ihm aufgetaucht ist", () => {
  stelleWelt(3150, 200);
  const kamera = neueKamera();
  kamera.drehe(0, 0);
  kamera.wunsch.seite = -1;
  kamera.fuehre(3000, BILD_S, ZUG_M, true);
  const { position } = kamera.kamera;
  // The starting point has to be truly under the ground with a cut requested, or the climb out
  // below would prove nothing.
  expect([kamera.brauchtSchnitt, position.y < hoeheRaster(position.x, position.z)]).toEqual([true, true]);
  for (let s = 3000; s < 3400; s++) {
    const vorher = position.y;
    kamera.fuehre(s, BILD_S, ZUG_M, false);
    // Limits the rise to under 5 m a frame, so the camera cannot shoot up through the hill in one
    // go.
    expect(position.y - vorher).toBeLessThan(5);
    if (!kamera.brauchtSchnitt) expect(position.y).toBeGreaterThan(hoeheRaster(position.x, position.z));
  }
  expect(kamera.brauchtSchnitt).toBe(false);
});

it("blickt aus einem Tunnel am Talrand über die offene Röhre hinweg ins Tal", () => {
  // North of z = 60 the land lies 80 m above the rails, south of it 20 m below: a tunnel right
  // behind the valley side.
  const hang = (_x: number, z: number) => (z < 60 ? 480 : 380);
  setzeWelt("test", testgegend(["A", "B"], hang, {}, [12000]));
  vergissBodenhoehen();
  linie.tunnel.fill(1);
  const kamera = neueKamera();
  const { position } = kamera.kamera;
  for (let bild = 0; bild < 400; bild++) {
    kamera.fuehre(3000, BILD_S, ZUG_M, true);
    // The cut opens over time, so it is advanced by the same frame time as the camera and towards
    // the side where the eye is at that moment.
    baueTunnelSchnitt(kamera.zielS, 0, Math.sign(position.z), BILD_S, true, 90);
  }
  expect(kamera.kamera.getWorldDirection(new Vector3()).z).toBeGreaterThan(0.3);
  expect(position.y).toBeGreaterThan(400 + KUPPE_M);
  expect(Math.abs(imBild(kamera, 3000).y)).toBeLessThan(0.8);
  // The cut outlives this camera, so it is closed again with one long step for the tests that
  // follow.
  baueTunnelSchnitt(3000, 0, -1, 10, false);
});

/** Der Bahnhof A steht im Norden des Gleises. Dort ist auch ein Hang: Ohne den Bahnhof blickte man von ihm nach Süden. */
function stelleBahnhof({ landDa = (): boolean => true, zurueck = false } = {}): void {
  // The slope begins 120 m north of the track and is 60 m high from 240 m on.
  const hang = (_x: number, z: number) => 400 + 60 * Math.min(1, Math.max(0, (-z - 120) / 120));
  const teile = [{ key: "A|B", rueck: zurueck, vonM: 0, bisM: 12000 }];
  const gegend = testgegend(zurueck ? ["B", "A"] : ["A", "B"], hang, { teile, hoeheDa: landDa }, [12000]);
  for (const bi of [-1, 0, 1, 2, 5, 6]) {
    for (const bj of [-1, 0]) gegend.setzeKlassenBlock(bi, bj, new Uint8Array(1600));
  }
  setzeWelt("test", gegend);
  weltModell3d.netzVorbereiten(-500, -500, 12500, 500);
  vergissBodenhoehen();
}

/** −1, wenn die Kamera im Norden steht, auf der Seite des Bahnhofs */
const augeIm = ({ kamera }: Zugkamera) => Math.sign(kamera.position.z);

it("sieht den Zug am Bahnsteig nicht durch das Empfangsgebäude, frisch geladen und nach der Ankunft", () => {
  stelleBahnhof();
  const kamera = neueKamera();
  kamera.fuehre(20, BILD_S, ZUG_M);
  // At the station the eye must be in the south, away from the building; out on the line, at 2000,
  // the view south past the slope wins and the eye is in the north.
  expect(augeIm(kamera)).toBe(1);
  kamera.springe();
  kamera.fuehre(2000, BILD_S, ZUG_M);
  expect(augeIm(kamera)).toBe(-1);
  // Brakes like an arriving train: 15 m/s until about 592 m, then slower in step with the
  // distance, 0.7 m/s near the end.
  for (let s = 2000; s > 20; s -= Math.min(15, 0.2 + s / 40) * BILD_S) fahre(kamera, s);
  for (let bild = 0; bild < 600; bild++) fahre(kamera, 20);
  expect(augeIm(kamera)).toBe(1);
});

it("holt die Wahl nach, sobald das Land da ist, und geht weich dorthin", () => {
  let da = true;
  stelleBahnhof({ landDa: () => da });
  const kamera = neueKamera();
  kamera.fuehre(2000, BILD_S, ZUG_M);
  da = false;
  kamera.springe();
  for (let bild = 0; bild < 100; bild++) fahre(kamera, 20);
  // As long as the land is missing the camera stays in the north, although the station would call
  // for the other side.
  expect(augeIm(kamera)).toBe(-1);
  da = true;
  const vorher = new Vector3();
  let schnellstens = 0;
  for (let bild = 0; bild < 600; bild++) {
    vorher.copy(kamera.kamera.position);
    fahre(kamera, 20);
    schnellstens = Math.max(schnellstens, kamera.kamera.position.distanceTo(vorher) / BILD_S);
  }
  expect(augeIm(kamera)).toBe(1);
  // In einem Bild wäre sie hundertmal so schnell.
  expect(schnellstens).toBeLessThan(60);
});

it("bleibt, wo sie ist, wenn die nächste Fahrt des stehenden Zuges zurückführt", () => {
  stelleBahnhof();
  const kamera = neueKamera();
  for (let bild = 0; bild < 100; bild++) fahre(kamera, 200);
  const [anfangs, vorher] = [kamera.kamera.position.clone(), kamera.kamera.position.clone()];
  // The same line is laid out in reverse, so 200 m from one end becomes 12000 - 200 = 11800 m from
  // the other. The train has not moved, and neither may the camera.
  stelleBahnhof({ zurueck: true });
  kamera.wechsleLinie();
  let schnellstens = 0;
  for (let bild = 0; bild < 600; bild++) {
    vorher.copy(kamera.kamera.position);
    fahre(kamera, 11_800);
    schnellstens = Math.max(schnellstens, kamera.kamera.position.distanceTo(vorher) / BILD_S);
  }
  expect(schnellstens).toBeLessThan(40);
  expect(augeIm(kamera)).toBe(Math.sign(anfangs.z));
});

it("zeigt den Zug nach einem Schnitt von woanders und bleibt dort", () => {
  const kamera = neueKamera();
  for (let s = 3000; s < 3100; s += 5 * BILD_S) fahre(kamera, s);
  const blick = () => kamera.kamera.getWorldDirection(new Vector3()).setY(0).normalize();
  const vorher = blick();
  kamera.schneide();
  // Just a few metres farther on, where an ordinary frame would look almost the same. The cut must
  // still show a clearly different view.
  fahre(kamera, 3108);
  const danach = blick();
  // A dot product of unit vectors below cos 35° means the directions differ by more than 35
  // degrees.
  expect(danach.dot(vorher)).toBeLessThan(Math.cos((35 * Math.PI) / 180));
  for (let s = 3108; s < 3150; s += 5 * BILD_S) fahre(kamera, s);
  // Later frames may drift by about 18 degrees at most, so the camera does not slide back to its
  // old view.
  expect(blick().dot(danach)).toBeGreaterThan(0.95);
});

it("beginnt nach dem Neuladen auf der alten Seite, auch wenn die andere schöner ist, und sucht erst in der Fahrt neu", () => {
  const kamera = neueKamera();
  kamera.fuehre(3000, BILD_S, ZUG_M);
  const schoenere = kamera.seite;
  const geladen = neueKamera();
  // Deliberately starts on the side the first camera did not choose, so that keeping it cannot be
  // a coincidence.
  geladen.beginneAuf(schoenere > 0 ? -1 : 1);
  geladen.verdeckt = true;
  for (let bild = 0; bild < 60; bild++) {
    // Erst die Meldung des Spiels sagt, auf welchem Gleis der Zug an der Wende steht.
    if (bild === 20) geladen.schneide();
    geladen.fuehre(3000, BILD_S, ZUG_M);
  }
  geladen.verdeckt = false;
  for (let bild = 0; bild < 200; bild++) fahre(geladen, 3000);
  // Ten more seconds at a standstill must not change the side, neither in the stored choice nor in
  // where the eye really stands.
  expect([geladen.seite, augeIm(geladen)]).toEqual([-schoenere, -augeIm(kamera)]);
  // Once the train has run 3 km, the reloaded camera must arrive at the same choice as the fresh
  // one.
  for (let s = 3000; s < 6000; s += 15 * BILD_S) fahre(geladen, s);
  expect(geladen.seite).toBe(schoenere);
});
