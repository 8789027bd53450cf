// Kasten, Bug und Stromabnehmer des Schnelltriebzugs.
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Feld } from "../baukasten/farben.ts";
import {
  blatt,
  bogen,
  type Form,
  haut,
  nachbarn,
  normale,
  oval,
  type Punkt,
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
import type { Masse } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";

/**
 * Floor height, half width, ridge height and length of the nose. The roof arc, doors, panes and
 * insulators are set out from these.
 */
const [BODEN, HALB, FIRST, BUG] = [0.55, 1.5, 3.84, 4.6];
const SCHEIBE = "glas#26323b";

/** Querschnitt (z, y) von unten bis zum First; jede Bahn trägt die Farbe ihres unteren Rands. */
const flanke = (mitFenstern: boolean): [Punkt, Feld][] => [
  [[HALB - 0.22, BODEN], "dach"],
  [[HALB - 0.04, 1.05], "lok"],
  [[HALB, 1.64], "rot#d98a8e"],
  [[HALB, 1.76], "linie"],
  [[HALB, 1.98], "lok"],
  [[HALB, 2.14], mitFenstern ? SCHEIBE : "lok"],
  ...bogen(HALB - 1, FIRST - 1, 1, 0, 90, 5).map((p, i): [Punkt, Feld] => [p, i < 4 ? "lok" : "dach"]),
  [[0, FIRST], "dach"],
];

/** Ein Punkt des Querschnitts im Bug, von der Spitze (t = 0) bis zum vollen Kasten; x zählt ab der Spitze. */
function imBug(t: number, [z, y]: Punkt): Punkt {
  // The ridge climbs from 1.6 at the tip to FIRST at t = 1, and heights are scaled between floor
  // and ridge, so the floor line stays level.
  const hoechste = 1.6 + (FIRST - 1.6) * Math.sin((t * Math.PI) / 2) ** 0.9;
  // The width starts at 0.55 of the full one and is complete from t = 2/3 on, earlier than the
  // height.
  const breite = 0.55 + 0.45 * Math.sin((Math.min(1, t * 1.5) * Math.PI) / 2);
  // x grows slowly at first, t = 0.5 gives about 1.5 of 4.6, which packs the rings closer together
  // near the blunt tip.
  return [BUG * t * (0.3 + 0.7 * t), BODEN + ((y - BODEN) * (hoechste - BODEN)) / (FIRST - BODEN), z * breite];
}

/** Eine flache Bahn hat kein Innen: sie soll von der Längsachse des Wagens wegschauen. */
function nachAussen(bahn: Form): Form {
  // One face decides for the whole strip. Its normal is compared with the direction from the axis
  // at height 2 to a corner of that face; a negative product means it looks inwards and the strip
  // is reversed.
  const flaeche = bahn.stuecke[0].flaechen.at(-1)!;
  const [, y, z] = flaeche[0];
  return skalar(normale(flaeche), [0, y - 2, z]) < 0 ? bahn.gekehrt() : bahn;
}

const tuer = (x: number) => strich(rechteck(x, x + 0.8, 1.1, 2.84, 0.1), 0.025, HALB, true);

function scheibeImBug(von: number, bis: number, quer: Punkt[], ab: Punkt): Form {
  // The pane samples the same nose surface as the body and is then shifted by ab, since lying
  // exactly in the skin the two would flicker through each other.
  const ringe = stufen(von, bis, 3).map((t) => quer.map((p) => plus(imBug(t, p), ab)));
  return haut(ringe, { offen: true });
}

/** Vorn weiße Lampen, am Zugschluss rote */
function lichter(kopf: Teil, ganz: Teil, nase: "vorn" | "hinten", spitze: number): void {
  for (const z of [-0.45, 0.45]) {
    // The cap of the nose ends at x = -0.04, so -0.048 puts the glass just in front of it.
    const glas = blatt(oval(z, 1.25, 0.15, 0.08, 10), -0.048)
      .stirn()
      .gekehrt();
    const seite = z > 0 ? "l" : "r";
    if (nase === "vorn") kopf.netz(`laternenglas_${seite}`, { stoff: "m_lampenglas" }, "skala", glas);
    else {
      kopf.netz("fein_schlusslicht", { stoff: "m_schlusslicht" }, "skala", glas);
      // Placed in vehicle coordinates, where spitze is the rear end, and therefore on ganz and not
      // on the turned kopf.
      ganz.kind(`schlussschein_${seite}`, [spitze + 0.2, 1.25, z], { art: "schlussschein" });
    }
  }
}

function triebkopf(kopf: Teil, umriss: Punkt[], laenge: number): void {
  const stirn = umriss.map((p) => imBug(0, p));
  kopf.grob("lok", haut([stirn, stirn.map(([, y, z]) => [-0.04, y, z * 0.9])], { deckel: true }));
  kopf.grob("dach", quader(0.15, 2.3, 0.2, BODEN + 0.05, -0.72, 0.72));
  // The points lie on the section of the body: at z = 0.95 the roof arc reaches 2.84 + 0.89 =
  // 3.73. Changing the arc in flanke means changing these heights too.
  const front = [-0.95, -0.5, 0.5, 0.95].map((z) => [z, Math.abs(z) > 0.6 ? 3.73 : FIRST]);
  kopf.fein(SCHEIBE, scheibeImBug(0.3, 0.56, front, [-0.02, 0.025, 0]));
  const seitlich = [2.5, 2.84, 3.15].map((y) => [y > 3 ? HALB - 0.05 : HALB, y]);
  kopf.beidseits
    .fein(
      SCHEIBE,
      scheibeImBug(0.6, 0.85, seitlich, [0, 0, 0.015]),
      blatt(oval(5.2, 2.5, 0.13, 0.26, 10), HALB + 0.004),
    )
    .fein("dach", tuer(4.8));
  // The radius 1.008 lifts the grille just clear of the roof arc of radius 1.
  const gitter = (x: number) =>
    haut(
      [x, x + 1.25].map((u) => bogen(HALB - 1, FIRST - 1, 1.008, 18, 54, 2).map(([z, y]) => [u, y, z])),
      { offen: true },
    );
  kopf.beidseits.fein(
    "dach",
    stufen(6.2, laenge - 2.5, 8).map((x) => nachAussen(gitter(x))),
  );
}

/** Streifen und Fensterband sind Bahnen derselben Haut. */
export function stromlinie(teil: Teil, { von, bis, nase }: Masse["stromlinie"]) {
  const laenge = bis - von;
  // Everything is built with the nose at local x = 0. At the rear the half turn comes before the
  // shift to bis, so the tip lands on bis and the body runs back towards von.
  const wagen = teil.mit((f) => (nase === "hinten" ? f.dreheY(Math.PI).nach(bis) : f.nach(von)));
  const bahnen = flanke(!nase);
  // One lengthwise line of the skin. At t = 1 the nose has reached the full section at x = 4.6, so
  // the straight run to laenge joins without a step.
  const laengs = ([z, y]: Punkt) => [
    ...(nase ? stufen(0, 1, 10).map((t) => imBug(t, [z, y])) : [[0, y, z]]),
    [laenge, y, z],
  ];
  // Each pair of neighbouring section points bounds one strip. The last entry serves as an upper
  // edge alone, so its colour goes unused.
  for (const [[a, feld], [b]] of nachbarn(bahnen)) {
    wagen.beidseits.grob(feld, nachAussen(haut([laengs(a), laengs(b)], { offen: true, weich: 60 })));
  }
  const rechts = bahnen.map(([p]) => p);
  // The mirrored half runs back down from the ridge; slice(1) removes the ridge point, which would
  // otherwise occur twice.
  const umriss = [
    ...rechts,
    ...rechts
      .map(([z, y]) => [-z, y])
      .reverse()
      .slice(1),
  ];
  for (const x of nase ? [laenge] : [0, laenge]) {
    wagen.grob("gummi", blatt(umriss, 0).stirn().nach(x), quader(x - 0.28, x + 0.28, 1.1, 3.4, -1.2, 1.2));
  }
  if (nase) {
    triebkopf(wagen, umriss, laenge);
    lichter(wagen, teil, nase, bis);
    return;
  }
  // The spacing is fixed and the last pane ends at 3 + 18.5 + 1.45 = 22.95, so the car must be
  // longer than 24.55 to keep it clear of the rear door.
  const scheiben = reihe(11, (k) => blatt(rechteck(0, 1.45, 2.22, 2.78, 0.08, 2), HALB + 0.006).nach(3 + k * 1.85));
  wagen.beidseits.fein("innen_scheibe#4d6675", scheiben).fein("dach", tuer(0.8), tuer(laenge - 1.6));
}

const ARME_M = [1.45, 1.7];
const WIPPE_M = 0.16;
const [RUHE_UNTER, RUHE_OBER] = [5 * GRAD, -5 * GRAD];

/** Gesenkt gebaut, das Knie nach hinten. */
export function einholm(teil: Teil, { x, y }: Masse["einholm"]) {
  const fuss = [x, y, 0];
  const knie = plus(fuss, [...polar(ARME_M[0], RUHE_UNTER), 0]);
  // The upper arm folds back over the lower one. Lowered, the knee is about 1.44 behind the foot,
  // and the head comes to rest 0.25 in front of it and 0.27 higher.
  const kopf = plus(knie, [...polar(ARME_M[1], Math.PI + RUHE_OBER), 0]);
  const quer = (p: Punkt, z: number, hoeher = 0) => plus(p, [0, hoeher, z]);
  // The nodes are nested, so the rest angles are relative to the parent: 5, then -10, then 5
  // degrees. They add up to 0, which keeps the contact strip level.
  const unterarm = teil.kind("buegel0", fuss, {
    ...{ art: "hebel", kennung: "buegel0", einholm: true, arm_m: ARME_M, wippe_m: WIPPE_M, ziel_px: 0.25 },
    ...{ ruhe_unter: RUHE_UNTER, ruhe_ober: RUHE_OBER - RUHE_UNTER, ruhe_wippe: -RUHE_OBER },
  });
  unterarm.fein("eisen", rohr([fuss, knie], 0.055));
  const oberarm = unterarm.kind("buegel0_oberarm", knie, { art: "hebel" });
  oberarm.fein("eisen", rohr([quer(kopf, -0.3), knie, quer(kopf, 0.3)], 0.035));
  // The outer ends sit WIPPE_M lower than the middle and form the horns.
  const leiste = [quer(kopf, -0.95), quer(kopf, -0.6, WIPPE_M), quer(kopf, 0.6, WIPPE_M), quer(kopf, 0.95)];
  oberarm.kind("buegel0_wippe", kopf, { art: "hebel" }).fein(
    "eisen",
    [-0.18, 0.18].map((dx) => rohr(leiste, 0.028).nach(dx)),
    quader(kopf[0] - 0.18, kopf[0] + 0.18, kopf[1], kopf[1] + WIPPE_M - 0.02, -0.03, 0.03),
  );
  teil.fein("eisen", quader(x - 0.5, x + 0.5, y - 0.05, y, -0.45, 0.45));
  teil.beidseits.fein(
    "kupfer",
    [-0.4, 0.4].map((dx) => walze(0.07, FIRST - 0.02, y - 0.05, 8).nach(x + dx, 0, 0.38)),
  );
}
