// Zylinder, Stangen und Steuerung. Gebaut wird entlang der Zylinderachse: x ab Treibachse zum Zylinder hin, y darüber.
// Ein Getriebe ist eine Liste von Punkten im vorderen Totpunkt und von starren Gliedern dazwischen; den Rest rechnet `loese`.

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Feld } from "../baukasten/farben.ts";
import type { Form, Punkt } from "../baukasten/formen.ts";
import {
  betrag,
  bogen,
  bolzen,
  drehe,
  drehteil,
  flacheisen,
  kreis,
  minus,
  mische,
  niet,
  platte,
  plus,
  polar,
  quader,
  rechteck,
  reihe,
  rohr,
  skalar,
  strich,
  stufen,
  walze,
} from "../baukasten/formen.ts";
import type { Masse, Satz, Steuerungsmasse } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { SEITEN } from "./laufwerk.ts";

/**
 * Depth of the coupling rods from the vehicle's middle. They use this fixed value, while the
 * driving rod takes its depth from the measures in `t.z`.
 */
const KUPPEL_Z = 0.885;
/**
 * Fallback measures for the valve gear. `triebwerk` spreads them first, so a value given in the
 * set wins. `neigung` is in degrees, and `steuerstange` is the rest position of the rod's far end.
 */
const STEUERUNG_SONST = { schwinge: 1, schieber: 0.42, welle: 0.6, neigung: 8, steuerstange: [-1.5, 1.2], steuerZ: 1 };
const winkel = (a: Punkt, b: Punkt) => Math.atan2(b[1] - a[1], b[0] - a[0]);

type Punkte = Record<string, Punkt>;
type Zeichner = (teil: Teil, ...punkte: Punkt[]) => void;
/** Ein starres Glied; ohne Zeichner ist es nur gedacht, mit `nur` liegt es auf einer Seite. */
type Glied = [name: string, punkte: string[], zeichne?: Zeichner, nur?: "l"];

/**
 * A gear returns only its own share of this plan. `triebwerk` adds the points A, Z, K, X and X2,
 * so links may name those without defining them.
 */
interface Getriebeplan {
  /**
   * Rest positions, which also define the mechanism: link lengths and angles are measured from
   * them and stored nowhere else. Moving a point here changes the rods it belongs to.
   */
  punkte: Punkte;
  glieder: Glied[];
  /** Der erste Punkt läuft auf der Geraden durch die beiden anderen. */
  bahnen: string[][];
  /**
   * Points listed here stay at rest. A point found in none of `fest`, `amRad` and `anWelle` counts
   * as free and is solved for, so it needs enough links or tracks to pin down both coordinates.
   */
  fest: string[];
  amRad: string[];
  /**
   * These turn about the point W, which must therefore exist in `punkte` as soon as the list is
   * not empty.
   */
  anWelle?: string[];
  /**
   * Appended to the crosshead link, so these points travel with X and X2 as one rigid body.
   */
  amKreuzkopf?: string[];
  /** so viele Grad dreht die Steuerwelle bis zum Anschlag */
  ausschlag?: number;
  schieber?: { winkel: number; y: number; z: number };
  lager?: [Punkt, number][];
}

type Steuerung = (
  s: Required<Steuerungsmasse> & { schieberEnde: number },
  lage: { X: Punkt; kurbel: number; z: number },
) => Getriebeplan;

// Glieder: jedes gibt eine Funktion zurück, die es aus seinen Punkten zeichnet.

const hebel =
  (z: number, breite = 0.04, feld: Feld = "stahl"): Zeichner =>
  (teil, ...punkte) => {
    // The bar spans just the first two points; further ones get an eye but no bar. A third point
    // must therefore lie on that line, as T does between V and B, or the lever has to be drawn in
    // several calls.
    teil.fein(
      feld,
      flacheisen(punkte.slice(0, 2), breite, z - 0.012, z + 0.012),
      punkte.map((p) => bolzen(p, breite * 0.9, z - 0.018, z + 0.018, 7)),
    );
    teil.fein(
      "stahl_matt",
      punkte.map((p) => bolzen(p, breite * 0.4, z - 0.05, z + 0.026, 5)),
    );
  };

/** Treib- oder Kuppelstange: Schaft mit Kehle, Köpfe mit Lagerschalen und Ölgefäß */
const stange =
  (z: number, h0: number, h1: number): Zeichner =>
  (teil, a, b) => {
    const l = betrag(minus(b, a));
    // From here on the rod lies along x, with a at the origin and b at x = l. The half heights h0
    // and h1 belong to those two ends.
    const lokal = teil.mit((f) => f.dreheZ(winkel(a, b)).nach(...a, z));
    lokal.grob(
      "stahl_hell",
      platte(
        [
          [0, -h0],
          [l, -h1],
          [l, h1],
          [0, h0],
        ],
        -0.02,
        0.02,
      ),
    );
    // Thin rods get no groove. It starts 0.24 behind one pin and stops 0.22 before the other, so a
    // rod with a groove has to be longer than 0.46.
    if (h1 > 0.03)
      lokal.fein(
        "stahl",
        strich(
          [
            [0.24, 0],
            [l - 0.22, 0],
          ],
          h1 * 0.8,
          0.02,
        ),
      );
    // Wo zwei Stangen denselben Zapfen fassen, liegt der zweite Kopf knapp innen.
    for (const [x, h, d] of [
      [0, h0, 0.034],
      [l, h1, 0.03],
    ]) {
      lokal.grob("stahl_hell", platte(rechteck(x - h * 2.4, x + h * 2.4, -h * 1.8, h * 1.8, h * 1.1, 2), -d, d));
      lokal.fein("messing", bolzen([x, 0], h * 1.25, 0, d + 0.006), walze(0.022, h * 1.8, h * 1.8 + 0.05, 6).nach(x));
      lokal.fein("stahl", bolzen([x, 0], h * 0.75, 0, d + 0.018, 6));
    }
  };

const schieberstange =
  (z: number): Zeichner =>
  (teil, a, b) =>
    teil.fein(
      "stahl",
      rohr(
        [
          [...a, z],
          [...b, z],
        ],
        0.018,
      ),
      bolzen(a, 0.04, z - 0.03, z + 0.03, 8),
    );

/** Steuerwelle mit ihren Armen und die Steuerstange zum Führerstand */
function umsteuerung(
  W: Punkt,
  arme: string[],
  z: number,
  { steuerstange: [x, y], steuerZ }: Required<Steuerungsmasse>,
): Pick<Getriebeplan, "punkte" | "glieder" | "fest"> {
  // O stands straight above W at the height of the reversing rod, so the rod is level at rest. R2
  // lies 1 behind R and is fixed; `triebwerk` keeps R on the line from R2 to O, which makes the
  // rod slide through R2 while it tilts.
  const O = plus(W, [0, y - W[1]]);
  return {
    punkte: { W, O, R: [x, y], R2: [x - 1, y] },
    glieder: [
      [
        "steuerwelle",
        ["W", ...arme],
        (teil, w, ...enden) => {
          teil.fein("eisen", bolzen(w, 0.035, 0.3, z + 0.03, 8));
          // One call per arm, because `hebel` puts a bar between its first two points and the arms
          // may point in different directions.
          for (const ende of enden) hebel(z, 0.045, "eisen")(teil, w, ende);
        },
      ],
      ["steuerhebel", ["W", "O"], hebel(steuerZ, 0.05, "eisen"), "l"],
      ["steuerstange", ["O", "R"], hebel(steuerZ + 0.03, 0.045), "l"],
    ],
    fest: ["W", "R2"],
  };
}

const STEUERUNGEN: Record<Steuerungsmasse["art"], Steuerung> = {
  /** Sie liegt zwischen den Rahmenwangen: von außen sieht man nur Treibstange und Kreuzkopf. */
  innen: () => ({ punkte: {}, fest: [], amRad: [], bahnen: [], glieder: [] }),

  /** Gegenkurbel, feste Schwinge, Voreilhebel. C ist der Mittelpunkt ihres Bogens: der Stein bleibt in festem Abstand dazu. */
  heusinger(s, { X, kurbel, z }) {
    const [h, zs] = [s.schieber - 0.1, z + 0.13];
    // V is the valve rod's end of the combination lever and B its lower end, which the crosshead
    // drives through U.
    const [V, B] = [
      [X[0] - kurbel + 0.4, s.schieber],
      [X[0] + 0.45, -0.32],
    ];
    // The fraction places T exactly at height h. With `schieber` 0.42 it is 0.1 / 0.74 = 0.135,
    // and 0.42 - 0.135 * 0.74 gives 0.32, which is h. The radius rod is thus level at rest.
    const T = mische(V, B, 0.1 / (s.schieber + 0.32));
    const um = umsteuerung([s.schwinge - 0.12, s.welle], ["W1"], zs + 0.06, s);
    // C and T share a place at rest, as do P and S, but they belong to different links and part
    // once the gear moves. Because rod S-T is as long as the arc's radius, shifting the die at
    // dead centre leaves T and the valve where they are. At steering 1 the shaft turns -19 degrees
    // and W1, 0.44 away from W, sinks by about 0.14, drawing the die down in the slot.
    return {
      ausschlag: -19,
      schieber: { winkel: 0, y: s.schieber, z: zs - 0.03 },
      punkte: {
        ...um.punkte,
        G: [0, -0.14],
        P: [s.schwinge, h],
        F: [s.schwinge - 0.04, h - 0.42],
        C: T,
        S: [s.schwinge, h],
        T,
        V,
        B,
        U: [X[0], -0.3],
        H: [s.schwinge + 0.32, h],
        W1: [s.schwinge + 0.32, s.welle],
        V2: [s.schieberEnde, s.schieber],
        V3: [9, s.schieber],
        V4: [0, s.schieber],
      },
      fest: [...um.fest, "P", "V3", "V4"],
      amRad: ["G"],
      anWelle: ["W1", "O"],
      amKreuzkopf: ["U"],
      bahnen: [
        ["V", "V3", "V4"],
        ["V2", "V3", "V4"],
      ],
      glieder: [
        ...um.glieder,
        ["gegenkurbel", ["K", "G"], hebel(z + 0.07, 0.075)],
        ["schwingenstange", ["G", "F"], hebel(zs - 0.01, 0.055)],
        [
          "schwinge",
          ["P", "F", "C"],
          (teil, P, F, C) => {
            // Taking the x difference as radius is enough, since links are drawn from the rest
            // points, where C and P have the same height.
            const r = C[0] - P[0];
            // Converts a half length along the arc into degrees. With halb 0.23 and r 1.5 that is
            // 0.153 rad or 8.8 degrees, so the arc runs from 171.2 to 188.8, top to bottom. F
            // hangs below and can simply be appended as the last point.
            const bahn = (halb: number) => bogen(C[0], C[1], r, 180 - halb / r / GRAD, 180 + halb / r / GRAD, 4);
            teil.grob("stahl", flacheisen([...bahn(0.23), F], 0.1, zs - 0.07, zs - 0.025));
            teil.fein("schwarz", strich(bahn(0.19), 0.04, zs - 0.025));
          },
        ],
        ["stein", ["S", "C"]],
        ["schubstange", ["S", "T", "H"], hebel(zs + 0.01, 0.048)],
        ["haengeeisen", ["W1", "H"], hebel(zs + 0.036, 0.032)],
        ["voreilhebel", ["V", "B", "T"], hebel(zs - 0.015, 0.048)],
        ["lenker", ["U", "B"], hebel(zs - 0.042, 0.036)],
        ["schieberstange", ["V", "V2"], schieberstange(zs - 0.03)],
      ],
      lager: [[[s.schwinge, h], zs - 0.075]],
    };
  },

  /** Zwei Exzenter, gerade Schwinge; die Welle senkt die Schwinge und hebt zugleich die Schubstange. */
  allan(s, { z }) {
    const [w, zs] = [s.neigung * GRAD, z + 0.15];
    // Turns a point about the driving axle into the inclined plane of the valve. The link, the die
    // and the valve rod are all laid out level and tilted together.
    const auf = (x: number, y = 0) => drehe([x, y], w);
    const W = [s.schwinge + 0.1, s.welle];
    const um = umsteuerung(W, ["W1", "W2"], zs + 0.07, s);
    const exzenter =
      (ze: number): Zeichner =>
      (teil, e, ende) => {
        hebel(ze, 0.042)(teil, e, ende);
        // Disc and strap are round about e, so it does not show that they swing with the rod
        // instead of turning with the wheel. Each layer stands out a little further than the one
        // before, which keeps all of them visible.
        teil
          .grob("stahl", bolzen(e, 0.125, ze - 0.02, ze + 0.02, 14))
          .fein("messing", bolzen(e, 0.095, ze, ze + 0.024, 14))
          .fein("stahl_matt", bolzen(e, 0.078, ze, ze + 0.03, 12));
      };
    // W1 and W2 sit on opposite sides of W, hence the opposite motion. At steering 1 the shaft
    // turns 14 degrees: W1 drops by 0.14 * sin 14° = 0.034 and W2 rises by 0.24 * sin 14° = 0.058.
    // The eccentrics stand 115 degrees to either side of the inclined valve line.
    return {
      ausschlag: 14,
      schieber: { winkel: w, y: 0, z: zs - 0.02 },
      punkte: {
        ...um.punkte,
        Ev: polar(0.06, w - 115 * GRAD),
        Er: polar(0.06, w + 115 * GRAD),
        Ko: auf(s.schwinge, 0.19),
        Ku: auf(s.schwinge, -0.19),
        S: auf(s.schwinge),
        H: auf(s.schwinge + 0.36),
        V: auf(s.schwinge + 0.95),
        V2: auf(s.schieberEnde),
        V3: auf(9),
        W1: plus(W, [-0.14, 0]),
        W2: plus(W, [0.24, 0]),
      },
      fest: [...um.fest, "V3"],
      amRad: ["Ev", "Er"],
      anWelle: ["W1", "W2", "O"],
      bahnen: [
        ["S", "Ko", "Ku"],
        ["V", "A", "V3"],
        ["V2", "A", "V3"],
      ],
      glieder: [
        ...um.glieder,
        ["gegenkurbel", ["K", "A"], hebel(z + 0.07, 0.08)],
        ["exzenter_vor", ["Ev", "Ko"], exzenter(zs - 0.035)],
        ["exzenter_rueck", ["Er", "Ku"], exzenter(zs + 0.02)],
        [
          "schwinge",
          ["Ko", "Ku"],
          (teil, o, u) => {
            // The body reaches a tenth beyond both rod joints, while the slot ends a tenth before
            // them.
            teil.grob("stahl", flacheisen([mische(o, u, -0.1), mische(o, u, 1.1)], 0.09, zs - 0.025, zs + 0.005));
            teil.fein("schwarz", strich([mische(o, u, 0.1), mische(o, u, 0.9)], 0.035, zs + 0.005));
          },
        ],
        ["schubstange", ["S", "V", "H"], hebel(zs + 0.018, 0.042)],
        ["haengeeisen_schwinge", ["W1", "Ku"], hebel(zs + 0.046, 0.028)],
        ["haengeeisen_schub", ["W2", "H"], hebel(zs + 0.046, 0.028)],
        ["schieberstange", ["V", "V2"], schieberstange(zs - 0.02)],
      ],
    };
  },

  /** Ein Exzenter hinter dem Rad treibt über einen Kipphebel den Schieber unter dem Zylinder. */
  fest(s, { z }) {
    const [x, y] = [s.schwinge, s.schieber];
    // There is no reversing shaft here, so `ausschlag` falls back to 0 and the steering value
    // moves nothing. D lies between F and T, which makes the valve run against the eccentric rod.
    return {
      schieber: { winkel: 0, y, z },
      punkte: {
        E: [0, -0.05],
        D: [x, y - 0.14],
        F: [x + 0.03, y - 0.28],
        T: [x, y],
        V: [x + 0.24, y],
        V2: [s.schieberEnde, y],
        V3: [9, y],
        V4: [0, y],
      },
      fest: ["D", "V3", "V4"],
      amRad: ["E"],
      bahnen: [
        ["V", "V3", "V4"],
        ["V2", "V3", "V4"],
      ],
      glieder: [
        ["exzenter", ["E", "F"], hebel(0.65, 0.035)],
        [
          "kipphebel",
          ["D", "F", "T"],
          (teil, D, F, T) => {
            // The two arms lie in different planes, the lower one beside the eccentric rod and the
            // upper one beside the valve link. The shaft through D joins them across the frame.
            hebel(0.67, 0.035)(teil, D, F);
            hebel(z - 0.03, 0.035)(teil, D, T);
            teil.fein("stahl", bolzen(D, 0.022, 0.4, z, 6));
          },
        ],
        ["lenker", ["T", "V"], hebel(z, 0.026)],
        ["schieberstange", ["V", "V2"], schieberstange(z)],
      ],
    };
  },
};

/** Gauß-Newton: verschiebt die freien Punkte, bis alle Fehler null sind. */
function loese(p: Punkte, frei: string[], fehler: (p: Punkte) => number[]) {
  // Two unknowns per free point, x and y. `p` is changed in place, so the caller passes a copy it
  // may lose.
  const stellen = frei.flatMap((name) => [0, 1].map((i) => [name, i] as const));
  for (let runde = 0; runde < 30; runde++) {
    const f = fehler(p);
    if (betrag(f) < 1e-7) return p;
    // Derivatives by trial: push one coordinate by 1e-7, take the change of all errors and scale
    // it back with 1e7. Each entry of J is thus a column, one per unknown.
    const J = stellen.map(([name, i]) =>
      minus(fehler({ ...p, [name]: p[name].with(i, p[name][i] + 1e-7) }), f).map((v) => v * 1e7),
    );
    // Normal equations with the right side as last column. There can be more errors than unknowns,
    // because links between prescribed points are checked too, so the system is solved by least
    // squares. The 1e-9 on the diagonal keeps a pivot from becoming zero when a coordinate has no
    // influence.
    const zeilen = J.map((a, i) => [...J.map((b, k) => skalar(a, b) + (i === k ? 1e-9 : 0)), -skalar(a, f)]);
    // Gauss-Jordan without row swaps: every row is cleared from all others until only the diagonal
    // and the last column matter. This works because the matrix is symmetric and its pivots stay
    // positive.
    for (const i of zeilen.keys())
      for (const k of zeilen.keys()) if (k !== i) zeilen[k] = plus(zeilen[k], zeilen[i], -zeilen[k][i] / zeilen[i][i]);
    for (const [k, [name, i]] of stellen.entries())
      p[name] = p[name].with(i, p[name][i] + zeilen[k].at(-1)! / zeilen[k][k]);
  }
  // Reached when 30 rounds do not bring the errors below 1e-7, for instance when a rod is too
  // short to span its two ends in some crank position.
  throw new Error("Das Gestänge klemmt: Maße der Steuerung prüfen");
}

/** gibt (Kurbelwinkel, Steuerung) -> alle Punkte */
function getriebe({ punkte: ruhe, glieder, bahnen, fest, amRad, anWelle = [], ausschlag = 0 }: Getriebeplan) {
  const frei = Object.keys(ruhe).filter((name) => ![...fest, ...amRad, ...anWelle].includes(name));
  // The first two points keep their distance, one error; each further point must keep its place
  // relative to them, two errors. A link of three points thus gives three. The first two must not
  // coincide at rest, or the link has no direction.
  const starr = (p: Punkte, [a, b, ...weitere]: string[]) => {
    const drehung = winkel(p[a], p[b]) - winkel(ruhe[a], ruhe[b]);
    const versatz = (c: string) => minus(p[c], plus(p[a], drehe(minus(ruhe[c], ruhe[a]), drehung)));
    return [betrag(minus(p[b], p[a])) - betrag(minus(ruhe[b], ruhe[a])), ...weitere.flatMap(versatz)];
  };
  // Turns the line a-b onto the x axis; the remaining y is the distance from it. It keeps its
  // sign, so it passes smoothly through zero, which the derivatives in `loese` rely on.
  const gefuehrt = (p: Punkte, [punkt, a, b]: string[]) => drehe(minus(p[punkt], p[a]), -winkel(p[a], p[b]))[1];
  const fehler = (p: Punkte) => [
    ...glieder.flatMap(([, namen]) => starr(p, namen)),
    ...bahnen.map((bahn) => gefuehrt(p, bahn)),
  ];
  // In kleinen Schritten von der letzten Stellung aus, damit kein Glied in seine zweite Lösung umschlägt
  let stand = { w: 0, s: 0, p: { ...ruhe } };
  return (w: number, s: number) => {
    // All links of a side ask for the same position in turn, so the first one solves and the
    // others get the stored points. Callers must not alter what they receive.
    if (w === stand.w && s === stand.s) return stand.p;
    // The shorter way round. From 350 to 10 degrees this gives 20 forwards, not 340 backwards.
    const weg = Math.atan2(Math.sin(w - stand.w), Math.cos(w - stand.w));
    const p = { ...stand.p };
    // Steps of at most 0.3 rad and 0.3 in steering: a way of 1 rad is split into four steps of
    // 0.25. The 0.01 ensures one step even after an exact full turn, where `weg` is zero.
    for (const t of stufen(0, 1, Math.ceil(Math.max(Math.abs(weg), Math.abs(s - stand.s), 0.01) / 0.3)).slice(1)) {
      // Computed from the rest position and not from the previous step, so rounding does not add
      // up over many turns.
      for (const name of amRad) p[name] = drehe(ruhe[name], stand.w + t * weg);
      for (const name of anWelle)
        p[name] = plus(ruhe.W, drehe(minus(ruhe[name], ruhe.W), (stand.s + t * (s - stand.s)) * ausschlag * GRAD));
      loese(p, frei, fehler);
    }
    // Stored last: if `loese` throws, the previous valid position remains the starting point.
    stand = { w, s, p };
    return p;
  };
}

function schieberkasten(
  teil: Teil,
  { von, bis, feld, deckel }: { von: number; bis: number; feld: Feld; deckel: boolean },
  schieber: NonNullable<Getriebeplan["schieber"]>,
) {
  // A valve below the axis gets a flatter and shallower chest than one above the cylinder.
  const [k, tief] = [schieber.y < 0 ? 0.06 : 0.13, schieber.y < 0 ? 0.07 : 0.3];
  const kasten = teil.mit((f) => f.nach(0, schieber.y, schieber.z).dreheZ(schieber.winkel));
  kasten.grob(feld, platte(rechteck(-tief, 0.1, -k - 0.02, k, [0, 0, 0.04, 0.04], 2), von + 0.1, bis - 0.06).stirn());
  kasten.fein("messing", walze(0.04, von + 0.02, von + 0.1, 8).laengs());
  if (deckel) {
    kasten.grob("dunkel", platte(rechteck(von + 0.17, bis - 0.13, -k + 0.03, k - 0.05, 0.03, 1), 0.1, 0.115));
    kasten.fein(
      "stahl",
      stufen(von + 0.21, bis - 0.17, 3).flatMap((x) => [
        niet(x, 0.06 - k, 0.115, 0.013),
        niet(x, k - 0.08, 0.115, 0.013),
      ]),
    );
  }
}

function zylinder(
  teil: Teil,
  { zylinder: [von, bis], r, z, stange: laenge, hub, feld = "lok", traeger, block }: Masse["triebwerk"],
  { schieber, lager = [] }: Getriebeplan,
) {
  const achse = teil.an(0, 0, z);
  achse.grob(feld, walze(r, von + 0.04, bis - 0.04, 20).laengs());
  achse.fein(
    "messing",
    [von + 0.07, bis - 0.11].map((x) =>
      drehteil(
        [
          [r + 0.005, x],
          [r + 0.005, x + 0.025],
        ],
        20,
      ).laengs(),
    ),
  );
  achse.grob(
    "stahl",
    drehteil(
      [
        [r * 0.9, bis - 0.04],
        [r * 0.9, bis],
        [r * 0.5, bis + 0.035],
        [0, bis + 0.05],
      ],
      20,
    ).laengs(),
    walze(r * 0.9, von, von + 0.04, 20).laengs(),
  );
  achse.fein(
    "stahl_matt",
    kreis(0, 0, r * 0.76, 10).map(([a, b]) => niet(a, b, bis + 0.004, 0.018).stirn()),
  );
  achse.fein("messing", walze(r * 0.3, von - 0.1, von, 8).laengs());

  if (schieber) schieberkasten(teil, { von, bis, feld, deckel: Boolean(block) }, schieber);
  if (block) {
    achse.grob(feld, quader(von + 0.14, bis - 0.14, 0, block - 0.22, -0.1, r * 0.62));
    teil.grob("rahmen", quader(von + 0.08, bis - 0.08, -r * 0.6, block, 0.6, z - 0.02));
    // Zylinderhähne mit ihrem Zug
    achse.fein(
      "messing",
      [von + 0.14, bis - 0.14].map((x) =>
        rohr(
          [
            [x, 0.02 - r, 0],
            [x, -r - 0.1, 0],
            [x + 0.09, -r - 0.13, 0],
          ],
          0.016,
          { deckel: true },
        ),
      ),
    );
    achse.fein(
      "eisen",
      rohr(
        [
          [von + 0.1, -r - 0.06, 0.02],
          [bis - 0.1, -r - 0.06, 0.02],
        ],
        0.01,
        { n: 4 },
      ),
    );
  }

  // The bars start behind the crosshead's rearmost position. With rod 1.8, stroke 0.6 and r 0.25
  // its centre goes back to 1.5 and its edge to 1.345, while the bars begin at 1.3125. h must
  // equal the half height used in `kreuzkopf`.
  const [ende, h] = [laenge - hub / 2 - r * 0.75, r * 0.58];
  achse.grob(
    "stahl",
    [-1, 1].map((s) => quader(ende, von, s * h, s * (h + r * 0.17), -0.035, 0.035)),
  );
  // Der Gleitbahnträger greift außen um die Treibstange.
  const joch = [
    [0.075, -h],
    [-0.04, -h],
    [-0.04, -h - 0.07],
    [0.105, -h - 0.07],
    [0.105, traeger],
    [-0.19, traeger],
    [-0.19, traeger - 0.04],
    [-0.05, Math.max(h + 0.01, traeger * 0.62)],
    [-0.05, h],
    [0.075, h],
  ];
  achse.grob("rahmen", platte(joch, ende - 0.02, ende + 0.02).stirn());
  // Drawn on `teil` and not on `achse`, because zl is already a full depth and `achse` would add z
  // once more.
  for (const [[x, y], zl] of lager)
    teil.grob(
      "rahmen",
      platte([...bogen(x, y, 0.07, 190, 350, 4), [x + 0.2, traeger], [x - 0.2, traeger]], zl - 0.04, zl),
    );
}

export function triebwerk(teil: Teil, t: Masse["triebwerk"], satz: Satz) {
  // The set must contain an axle of kind "treib"; all positions below are measured from it.
  const treib = satz.achsen.find((a) => a.art === "treib")!;
  const [kurbel, w, z] = [t.hub / 2, t.richtung * GRAD, t.z];
  // For a cylinder behind the axle y is mirrored before turning, so that up stays up. With
  // `richtung` 180 a point (x, y) lands at (-x, y).
  const sinn = Math.cos(w) < 0 ? -1 : 1;
  const imRiss = ([x, y]: Punkt) => plus([treib.x, treib.r], drehe([x, sinn * y], w));
  const abbild = (f: Form) => f.bilde(([x, y, tiefe]) => [...imRiss([x, y]), tiefe], sinn < 0);
  const X = [kurbel + t.stange, 0];
  const s = STEUERUNGEN[t.steuerung.art](
    { ...STEUERUNG_SONST, schieberEnde: t.zylinder[0] + 0.3, ...t.steuerung },
    { X, kurbel, z },
  );
  zylinder(teil.beidseits.mit(abbild), t, s);

  const kreuzkopf: Zeichner = (kk, [x], kolben, U) => {
    const [h, l] = [t.r * 0.58, t.r * 0.62];
    kk.grob(
      "stahl_hell",
      platte(
        [
          [x - l, -h],
          [x + l, -h],
          [x + l * 0.6, 0],
          [x + l, h],
          [x - l, h],
          [x - l * 0.6, 0],
        ],
        z - 0.045,
        z + 0.045,
      ),
    );
    kk.fein(
      "stahl_matt",
      [-1, 1].map((v) => quader(x - l, x + l, v * (h - 0.02), v * (h + 0.03), z - 0.052, z + 0.052)),
    ).fein("messing", bolzen([x, 0], h * 0.3, z, z + 0.06));
    kk.fein(
      "stahl",
      rohr(
        [
          [x, 0, z],
          [...kolben, z],
        ],
        t.r * 0.13,
        { n: 6 },
      ),
      U && flacheisen([[x, -0.05], U], 0.06, z + 0.045, z + 0.07),
    );
  };
  // `...s` comes first so that the merged lists below replace the gear's own. X2 lies one stroke
  // plus 0.05 inside the cylinder at front dead centre, so at the rear one it is still 0.05 inside
  // and the rod's end stays hidden. The track for R is added only where a reversing gear exists.
  const plan: Getriebeplan = {
    ...s,
    punkte: { A: [0, 0], Z: [9, 0], K: [kurbel, 0], X, X2: [t.zylinder[0] + t.hub + 0.05, 0], ...s.punkte },
    fest: ["A", "Z", ...s.fest],
    amRad: ["K", ...s.amRad],
    bahnen: [["X", "A", "Z"], ["X2", "A", "Z"], ...s.bahnen, ...(s.punkte.R ? [["R", "R2", "O"]] : [])],
    glieder: [
      ["treibstange", ["K", "X"], stange(z, t.r * 0.2, t.r * 0.14)],
      ["kreuzkopf", ["X", "X2", ...(s.amKreuzkopf ?? [])], kreuzkopf],
      ...s.glieder,
    ],
  };

  for (const { seite, vor, hin } of SEITEN) {
    // One solver per side, since it remembers its last position and the two cranks stand at
    // different angles.
    const stellung = getriebe(plan);
    for (const [name, namen, zeichne, nur = seite] of plan.glieder) {
      if (!zeichne || nur !== seite) continue;
      const [a, b] = namen.map((n) => imRiss(plan.punkte[n]));
      const glied = teil.kind(`${name}_${seite}`, [...a, 0]);
      // Drawn in the rest position about the pivot a. Everything `lage` returns is therefore
      // relative to rest.
      zeichne(
        glied.mit((f) => hin(abbild(f))),
        ...namen.map((n) => plan.punkte[n]),
      );
      glied.lage = (umdrehungen, steuerung) => {
        // From the wheel's angle to the crank's angle against the cylinder axis. With `richtung`
        // 180, no turn and `vor` 0 it is π: the crank points away from the cylinder.
        const p = stellung(sinn * (2 * Math.PI * umdrehungen + vor - w), steuerung);
        const [von, nach] = namen.map((n) => imRiss(p[n]));
        return [...von, winkel(von, nach) - winkel(a, b)];
      };
    }
  }
  kuppelstangen(teil, t, satz);
}

/** Auch für sich allein, wo Zylinder oder Motor im Rahmen liegen. */
export function kuppelstangen(teil: Teil, { hub }: Masse["kuppelstangen"], satz: Satz) {
  const gekuppelt = satz.achsen.filter((a) => a.art !== "lauf");
  // A single coupled axle has nothing to be joined to.
  if (gekuppelt.length < 2) return;
  const [treib, kurbel] = [gekuppelt[0], hub / 2];
  for (const { seite, vor, hin } of SEITEN) {
    const kuppelstange = teil.kind(`kuppelstange_${seite}`, [treib.x, treib.r, 0]);
    // Rods join neighbours in list order, so the axles must be listed along the vehicle. All heads
    // are set at the first axle's height, which presumes equal coupled wheels.
    reihe(gekuppelt.length - 1, (i) =>
      stange(KUPPEL_Z, 0.045, 0.044)(kuppelstange.mit(hin), ...[i, i + 1].map((k) => [gekuppelt[k].x, treib.r])),
    );
    // The rods form parallelograms with the cranks, so they circle with the crank pin without
    // turning. One moving part is enough for the whole row.
    kuppelstange.lage = (umdrehungen) => [
      ...plus([treib.x, treib.r], polar(kurbel, 2 * Math.PI * umdrehungen + vor)),
      0,
    ];
  }
}
