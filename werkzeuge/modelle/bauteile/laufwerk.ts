// Räder, Rahmen, Federn, Bremsen, Zug- und Stoßgerät. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Form, Punkt } from "../baukasten/formen.ts";
import {
  bei,
  bogen,
  bolzen,
  drehteil,
  flacheisen,
  haut,
  kugel,
  nachbarn,
  nieten,
  platte,
  quader,
  rechteck,
  reihe,
  rohr,
  runde,
  stufen,
  vereine,
  walze,
} from "../baukasten/formen.ts";
import type { Achse, Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";

/**
 * Sideways distances of the two wheel faces from the centre line of the vehicle. The tyre between
 * them is 0.135 wide, and its flange sits at the inner end.
 */
export const RAD_INNEN = 0.68;
export const RAD_AUSSEN = 0.815;
const PUFFER = { y: 1.05, z: 0.875, ueberstand: 0.3 };
/** Die rechte Kurbel eilt der linken um eine Vierteldrehung vor. */
export const SEITEN = [
  { seite: "l", vor: 0, hin: (form: Form) => form },
  { seite: "r", vor: Math.PI / 2, hin: (form: Form) => form.gespiegelt() },
];

/**
 * hub is twice the crank radius, so the crank pin sits hub / 2 from the axle. z is how far out the
 * pin of a driving or blind axle reaches.
 */
interface Kurbelmasse {
  hub?: number;
  z?: number;
}

/** ein linkes Rad um den Ursprung, Kurbel nach +x */
function rad(teil: Teil, { r, speichen, art, holz, blind }: Achse, { hub = 0.6, z = 0.9 }: Kurbelmasse = {}) {
  // A blind axle is a cranked shaft without a wheel: a disc wide enough to surround the pin, 0.43
  // in radius at a hub of 0.6. Everything below this branch needs speichen and art and is skipped.
  if (blind) {
    teil
      .grob("rad", bolzen([0, 0], hub / 2 + 0.13, RAD_INNEN, RAD_AUSSEN, 20))
      .fein("stahl", bolzen([hub / 2, 0], 0.04, RAD_AUSSEN, z));
    return;
  }
  // Large wheels get more facets because their edges would show sooner: r = 1.0 gives 36, r = 0.7
  // gives 30, and r = 0.5 gives 22 on an art of "lauf" and 26 otherwise.
  const n = r > 0.9 ? 36 : r > 0.6 ? 30 : art === "lauf" ? 22 : 26;
  // felge is the inner radius of the rim. Wooden wheels get a rim that thickens with size: r = 0.5
  // gives 0.5 - 0.1025 = 0.3975, while a metal wheel of that size gives 0.4.
  const [i, a, felge] = [RAD_INNEN, RAD_AUSSEN, r - (holz ? 0.04 + r / 8 : 0.1)];
  const nabe = 0.055 + 0.11 * r;
  teil.grob(
    holz ? "eisen" : "reif",
    drehteil(
      [
        [r + 0.028, i],
        [r, i + 0.04],
        [r, a],
        [r - 0.03, a],
      ],
      n,
    ).quer(),
  );
  // This profile starts where the tyre profile ended and ends where that one began, so the two
  // together close the ring. Moving an end point in one means moving it in the other.
  teil.grob(
    "rad",
    drehteil(
      [
        [r - 0.03, a],
        [felge, a - (holz ? 0 : 0.008)],
        [felge, i],
        [r + 0.028, i],
      ],
      n,
    ).quer(),
  );
  // Cross-section of a spoke at distance x from the axle: a rectangle for wood, a rhombus for
  // metal. Both have four corners, so the two ends of a spoke can be joined corner to corner.
  const schnitt = (x: number, b: number, d: number, z: number) =>
    (holz
      ? [
          [b, d],
          [-b, d],
          [-b, -d],
          [b, -d],
        ]
      : [
          [b, 0],
          [0, d],
          [-b, 0],
          [0, -d],
        ]
    ).map(([u, v]) => [x, u, z + v]);
  // The spoke starts inside the hub, at 0.8 of its radius, and ends 0.01 inside the rim, so no gap
  // opens at either joint.
  const speiche = haut([schnitt(nabe * 0.8, 0.033, 0.045, 0.765), schnitt(felge + 0.01, 0.023, 0.034, 0.75)], {
    weich: holz ? 38 : 120,
  });
  // The half step turns the spokes so that the crank, which points to +x, lies midway between two
  // of them: with 12 spokes the nearest stand at 15 degrees to either side.
  teil.fein(
    "rad",
    reihe(speichen, (k) => speiche.dreheZ((2 * Math.PI * (k + 0.5)) / speichen)),
  );
  teil.grob(holz ? "eisen" : "rad", bolzen([0, 0], nabe, i, a + 0.012, 12));
  teil.fein("stahl", bolzen([0, 0], nabe * 0.5, a, a + 0.026, 8));
  if (art === "lauf") return;
  const kurbel = hub / 2;
  // The outline joins two arcs, the large one around the back of the hub and the small one around
  // the front of the pin; the straight flanks result from closing the polygon.
  teil.grob(
    holz ? "eisen" : "rad",
    platte(
      [...bogen(0, 0, nabe * 0.95, 80, 280, 6), ...bogen(kurbel, 0, nabe * 0.66, -80, 80, 6)],
      i + 0.03,
      a + 0.008,
    ),
  );
  teil.fein("stahl", bolzen([kurbel, 0], 0.04, a, art === "treib" ? z : 0.9));
  if (holz) return;
  // Das Treibrad gleicht auch die Treibstange aus und trägt das größere Gewicht.
  const halb = art === "treib" ? 52 : 40;
  // The counterweight lies opposite the crank, centred on 180 degrees: from 128 to 232 on a
  // driving wheel, from 140 to 220 on a coupled one. It reaches 0.02 into the rim so that the two
  // merge.
  teil.grob("rad", platte(bogen(0, 0, felge + 0.02, 180 - halb, 180 + halb, 10), i + 0.02, a - 0.004));
}

/**
 * Builds one axle as its own node, with both wheels, the shaft and a function for its motion. The
 * axle of a bogie hangs in the node that drehgestell creates and is found by name, so drehgestell
 * has to run first.
 */
export function achsen(teil: Teil, achse: Masse["achsen"], satz: Satz) {
  const { x, r, speichen, gestell } = achse;
  const traeger = gestell ? teil.kinder.find((k) => k.name === `drehgestell_${gestell}`)! : teil;
  // The number in the name comes from indexOf, which compares by identity. achse must therefore be
  // the very object held in satz.achsen; a copy would be named radsatz_-1.
  const radsatz = traeger.kind(`radsatz_${satz.achsen.indexOf(achse)}`, [x, r, 0], achse.blind ? {} : { art: "rad" });
  // Auf ganze Speichen gerundet, damit die Schleife einer Treibradumdrehung ohne Sprung schließt.
  const uebersetzung = Math.round((satz.bezugR / r) * speichen) / speichen;
  // Returns place and angle for a number of turns of the reference wheel. With bezugR 0.7, r 0.45
  // and 10 spokes the ratio 1.556 becomes 16 / 10 = 1.6, so one turn moves the wheel by exactly 16
  // spoke gaps. speichen must not be 0, as 0 / 0 yields NaN.
  radsatz.lage = (umdrehungen) => [x, r, 2 * Math.PI * umdrehungen * uebersetzung];
  // Both wheels come from the same left-hand shape. It is turned by the crank lead first, still
  // around the origin, then mirrored, and an(x, r) puts it in its place.
  for (const { vor, hin } of SEITEN)
    rad(
      radsatz.an(x, r).mit((f) => hin(f.dreheZ(vor))),
      achse,
      satz.triebwerk ?? satz.kuppelstangen,
    );
  radsatz.fein(
    "unterbau",
    rohr(
      [
        [x, r, -0.7],
        [x, r, 0.7],
      ],
      0.07,
      { n: 8 },
    ),
  );
  // The brake hangs on teil and not on the wheelset, otherwise it would turn with the wheel.
  // slice(8) cuts off "radsatz_", so the front block of radsatz_2 gets the mark 2v.
  for (const lage of achse.bremse ?? []) bremse(teil, achse, lage, `${radsatz.name.slice(8)}${lage < 0 ? "v" : "h"}`);
}

/** Klotz am Hängeeisen, vor (-1) oder hinter (1) dem Rad */
export function bremse(teil: Teil, { x, r, holz }: Achse, lage: number, kennung: string) {
  const [luft, hebel] = [0.012, 0.42];
  // Angle of the block below the axle height: 18 degrees on large wheels, 4 on the others.
  const tief = r > 0.8 ? -18 : -4;
  // An arc whose start and end angle are equal serves here as a conversion from angle to point.
  // (kx, ky) lies 0.085 outside the tread, measured from the wheel centre.
  const [kx, ky] = bogen(0, 0, r + 0.085, tief, tief, 1)[0];
  // The node sits at the upper pivot, the point the hanger swings around. The angle that closes
  // the gap is gap over lever: 0.012 / 0.42 is about 1.64 degrees, negative behind the wheel and
  // positive in front of it.
  const knoten = teil.kind(`bremse_${kennung}`, [x + lage * (kx + 0.03), r + ky + hebel, 0], {
    art: "bremse",
    anlegen_grad: (-lage * luft) / hebel / GRAD,
    luft_m: luft,
  });
  const eisen = knoten.an(x, r).mit((f) => (lage < 0 ? f.dreheY(Math.PI) : f));
  // Half the angle covered by the block. Dividing by r keeps its length along the tread at 0.34
  // for every wheel size; at r = 0.7 this is about 13.9 degrees.
  const spanne = 0.17 / r / GRAD;
  // The inner arc runs upwards and the outer one back down, so the points go once around the
  // block. With both in the same direction the outline would cross itself.
  const klotz = [
    ...bogen(0, 0, r + luft, tief - spanne, tief + spanne, 3),
    ...bogen(0, 0, r + 0.08, tief + spanne * 0.8, tief - spanne * 0.8, 1),
  ];
  eisen.beidseits.fein(holz ? "holz" : "klotz", platte(klotz, 0.72, 0.81));
  eisen.beidseits.fein(
    "eisen",
    flacheisen(
      [
        [kx + 0.03, ky + hebel],
        [kx, ky],
        [kx - 0.03, ky - 0.25],
      ],
      0.05,
      0.745,
      0.825,
    ),
  );
  // Two cross rods tie the left and right hanger together. They span both sides already, hence
  // eisen without beidseits.
  eisen.fein(
    "eisen",
    [
      [kx + 0.03, ky + hebel - 0.02],
      [kx - 0.025, ky - 0.22],
    ].map((p) =>
      rohr(
        [
          [...p, -0.8],
          [...p, 0.8],
        ],
        0.022,
        { n: 4 },
      ),
    ),
  );
  // Bare marks beside the tread at block height, one per side. They hang on teil, so the swing of
  // the hanger does not carry them along.
  for (const z of [-0.76, 0.76])
    teil.kind(`klotz_${kennung}${z > 0 ? "l" : "r"}`, [x + lage * r, r + ky, z], { art: "klotz" });
}

/** Blechrahmen: an jeder Achse tief heruntergezogen, dazwischen mit Fenstern. Liegt er außen, trägt er Lager und Federn. */
export function rahmen(
  teil: Teil,
  { von, bis, oben, unten, ende = unten, z = 0.62, fenster = true, feder, schlank }: Masse["rahmen"],
  satz: Satz,
) {
  // Axles of a bogie have their bearings there and are left out. At least one axle must remain
  // between von and bis, because the outline below reads lager[0], and they must be listed by
  // rising x.
  const lager = satz.achsen.filter((a) => !a.gestell && a.x > von && a.x < bis);
  // The drop of the frame around one axle. Math.min keeps it from rising above the lower edge:
  // with unten 0.6 and r 0.7 it goes down to 0.5, with unten 0.45 it stays flat at 0.45.
  const backe = ({ x, r }: Achse) => {
    const y = Math.min(unten, r - 0.2);
    const [oberhalb, unterhalb] = schlank ? [0.26, 0.14] : [0.52, 0.24];
    return [
      [x - oberhalb, unten],
      [x - unterhalb, y],
      [x + unterhalb, y],
      [x + oberhalb, unten],
    ];
  };
  // Lower edge from von to bis, stepping from ende to unten ahead of the first axle and back
  // behind the last. The filter drops steps that fall beyond a short frame; the end points survive
  // since the comparison includes them.
  const bauch = [
    [von, ende],
    [lager[0].x - 1.05, ende],
    [lager[0].x - 0.75, unten],
    ...lager.flatMap(backe),
    [lager.at(-1)!.x + 0.75, unten],
    [lager.at(-1)!.x + 1.05, ende],
    [bis, ende],
  ].filter(([x]) => x >= von && x <= bis);
  // The window leaves room for the axle parts: axles at 2.0 and 3.6 give 2.45 to 3.15, or 2.62 to
  // 2.98 with springs. A fenestrated pair must stand more than 0.9, or 1.24, apart or the edges
  // swap.
  const loch = ([a, b]: Achse[]) =>
    rechteck(a.x + (feder ? 0.62 : 0.45), b.x - (feder ? 0.62 : 0.45), unten + 0.1, oben - 0.17, 0.14, 2);
  const seite = teil.beidseits;
  seite.grob(
    feder ? "rahmen" : "rahmen_tief",
    platte(
      [...(feder ? runde(bauch, 0.1, { n: 2 }) : bauch), [bis, oben], [von, oben]],
      z - 0.03,
      z,
      fenster ? nachbarn(lager).map(loch) : [],
    ),
  );
  if (feder)
    seite.fein(
      "stahl_matt",
      nieten(
        [
          [von + 0.1, oben - 0.08],
          [bis - 0.1, oben - 0.08],
        ],
        z,
        0.45,
      ),
    );
  // Querverbindung: ohne sie sieht man von vorn durch das Fahrzeug hindurch.
  teil.fein("unterbau", quader(von + 0.02, bis - 0.02, oben - 0.16, oben - 0.02, 0.03 - z, z - 0.03));
  if (!feder) return;
  // achslager draws into the Teil it is given and therefore gets the two-sided one; federn calls
  // beidseits itself and gets teil.
  for (const { x, r } of lager) {
    achslager(seite, x, r, z);
    federn(teil, { x, y: r + 0.17, breite: feder, z: z + 0.06, bis: oben - 0.12 });
  }
}

export function achslager(seite: Teil, x: number, y: number, z: number) {
  seite.grob("eisen", platte(rechteck(x - 0.1, x + 0.1, y - 0.13, y + 0.15, [0.04, 0.04, 0, 0], 1), z - 0.1, z + 0.13));
  seite.fein("stahl_matt", bolzen([x, y], 0.068, z + 0.13, z + 0.155, 8));
  seite.fein(
    "eisen",
    [-1, 1].map((s) => quader(x + s * 0.105, x + s * 0.15, y - 0.19, y + 0.2, z, z + 0.03)),
  );
}

/** Blattfeder, Bund unten bei y; die Gehänge laufen zur Höhe `bis`, die Stütze bis `stuetze` hinab. */
export function federn(teil: Teil, { x, y, breite, z, bis, stuetze, lagen = 5 }: Masse["federn"]) {
  const [dicke, seite] = [0.026, teil.beidseits];
  // Centre line of leaf k, counted from below, as a parabola. At the eye, u = breite / 2, the rise
  // is 0.075 * breite, so 0.06 for a spring 0.8 wide.
  const hoehe = (u: number, k: number) => y + (k + 0.5) * dicke + 0.3 * breite * (u / breite) ** 2;
  for (let k = 0; k < lagen; k++) {
    // The leaves grow from 30 percent of the full length at the bottom to 100 percent at the top.
    // lagen must be at least 2, since lagen - 1 is the divisor.
    const halb = (breite / 2) * (0.3 + (0.7 * k) / (lagen - 1));
    const blatt = stufen(-halb, halb, k < 2 ? 2 : 4).map((u) => [x + u, hoehe(u, k)]);
    const schnitt = ([u, h]: Punkt) => [
      [u, h + dicke / 2, z - 0.04],
      [u, h + dicke / 2, z + 0.04],
      [u, h - dicke / 2, z + 0.04],
    ];
    seite.fein(k % 2 ? "stahl_matt" : "feder", haut(blatt.map(schnitt), { offen: true }));
  }
  seite.grob("eisen", quader(x - 0.04, x + 0.04, y - 0.02, y + lagen * dicke + 0.015, z - 0.05, z + 0.05));
  for (const s of [-1, 1]) {
    // The hangers grip the ends of the longest leaf, which is the top one. They lean outwards by
    // 0.07 when they rise above y and drop straight when they go down.
    const auge = [x + (s * breite) / 2, hoehe(breite / 2, lagen - 1)];
    seite.fein(
      "eisen",
      bolzen(auge, 0.032, z - 0.052, z + 0.052, 5),
      flacheisen([auge, [auge[0] + (bis > y ? s * 0.07 : 0), bis]], 0.04, z - 0.06, z + 0.03),
    );
  }
  if (stuetze)
    seite.fein(
      "stahl",
      rohr(
        [
          [x, y, z],
          [x, stuetze, z],
        ],
        0.022,
      ),
    );
}

/**
 * Side frames, bearings and spring of one bogie, in a node midway between its first and last axle.
 * The height comes from the first axle alone, and at least one axle must carry this nummer.
 */
export function drehgestell(teil: Teil, { nummer, aussen }: Masse["drehgestell"], satz: Satz) {
  const eigene = satz.achsen.filter((achse) => achse.gestell === nummer);
  const [a, b] = [eigene[0], eigene.at(-1)!];
  const [x, y] = [(a.x + b.x) / 2, a.r];
  const gestell = teil.kind(`drehgestell_${nummer}`, [x, y, 0], { art: "drehgestell", drehachse: [0, 0, 1] });
  // 0.95 lies outside the wheels, whose outer face is at 0.815, and 0.56 lies inside their inner
  // face at 0.68.
  const z = aussen ? 0.95 : 0.56;
  const wange = [
    [a.x - 0.4, y + 0.3],
    [a.x - 0.25, y - 0.18],
    [a.x + 0.3, y - 0.18],
    [x - 0.4, y - 0.04],
    [x + 0.4, y - 0.04],
    [b.x - 0.3, y - 0.18],
    [b.x + 0.25, y - 0.18],
    [b.x + 0.4, y + 0.3],
  ];
  gestell.beidseits.grob(aussen ? "rahmen" : "rahmen_tief", platte(wange, z, z + 0.04));
  if (aussen) for (const achse of eigene) achslager(gestell.beidseits, achse.x, y, z + 0.04);
  gestell.fein("unterbau", quader(x - 0.3, x + 0.3, y, y + 0.5, -z, z));
  federn(gestell, { x, y: y + 0.02, breite: 0.8, z: z + 0.1, bis: y + 0.28 });
}

/** Balken oder Bleche, die sonst nirgends hingehören; mit z > 0 auf beiden Seiten */
export function block(teil: Teil, { x, y, z, feld = "unterbau", niet }: Masse["block"]) {
  const wo = z[0] > 0 ? teil.beidseits : teil;
  wo.grob(feld, quader(x[0], x[1], y[0], y[1], z[0], z[1]));
  if (niet)
    wo.fein(
      "eisen",
      nieten(
        x.map((u, i) => [u + (i ? -0.08 : 0.08), (y[0] + y[1]) / 2]),
        z[1],
        niet,
        0.02,
      ),
    );
}

/** Rohre, Stangen, Streben und Griffe nach Punkten; ohne `einmal` auf beiden Seiten */
export function leitungen(teil: Teil, { weg, r = 0.018, feld = "eisen", biege = 0.1, einmal }: Masse["leitungen"]) {
  (einmal ? teil : teil.beidseits).fein(feld, rohr(weg, r, { biege, n: r > 0.03 ? 8 : 5 }));
}

/**
 * The side irons end at hoehen[0], so the lowest step has to come first. Each height is the top
 * surface of its step.
 */
export function tritte(teil: Teil, { x, oben, stufen: hoehen, z, breite = 0.4, feld = "rahmen" }: Masse["tritte"]) {
  const [seite, h] = [teil.beidseits, breite / 2];
  seite.fein(
    feld,
    [-h, h].map((u) =>
      flacheisen(
        [
          [x + u, oben],
          [x + u, hoehen[0]],
        ],
        0.04,
        z - 0.2,
        z - 0.18,
      ),
    ),
  );
  seite.grob(
    "eisen",
    hoehen.map((y) => quader(x - h - 0.03, x + h + 0.03, y - 0.03, y, z - 0.2, z + 0.02)),
  );
}

/** Pufferbohle mit Korbpuffern, Haken und Schraubenkupplung; x ist ihre Außenfläche. */
export function bohlen(
  teil: Teil,
  { x, y = [0.84, 1.24], halb = 1.2, dicke = 0.08, feld = "bohle", raeumer, luft }: Masse["bohlen"],
  satz: Satz,
) {
  const s = x < satz.laenge / 2 ? -1 : 1;
  const ende = s < 0 ? "vorn" : "hinten";
  const richtung = [-s, 0, 0];
  // Ab hier zeigt +x vom Fahrzeug weg.
  const aussen = (t: Teil) => t.mit((f) => (s < 0 ? f.dreheY(Math.PI) : f).nach(x));
  // Length of the buffers from the beam to a plane 0.3 beyond the vehicle end. At the front x =
  // 0.35 gives 0.65; at the rear of a vehicle 10 long x = 9.7 gives 0.6. The plates thus end in
  // the same plane wherever the beam sits.
  const [bohle, laenge] = [aussen(teil), (s < 0 ? x : satz.laenge - x) + PUFFER.ueberstand];
  bohle.grob(feld, platte(rechteck(-halb, halb, y[0], y[1], [0.08, 0.08, 0, 0], 2), -dicke, 0).stirn());
  if (!satz.wagen)
    bohle.fein(
      feld,
      [y[0] + 0.05, y[1] - 0.05].map((h) =>
        nieten(
          [
            [0.1 - halb, h],
            [halb - 0.1, h],
          ],
          0,
          0.2,
        ).stirn(),
      ),
    );

  const korb = laenge * 0.58;
  // z counts in the outward frame. At the front the half turn flips it, so z * s is the side on
  // the vehicle, and that decides between l and r.
  for (const z of [-PUFFER.z, PUFFER.z]) {
    const sitz = bohle.an(0, PUFFER.y, z);
    sitz.grob("eisen", quader(0, 0.025, -0.135, 0.135, -0.135, 0.135), walze(0.075, korb - 0.06, korb, 10).laengs());
    const strebe = rohr(
      [
        [0.02, 0.145, 0],
        [korb - 0.04, 0.06, 0],
      ],
      0.022,
      { n: 4 },
    );
    sitz.fein(
      "eisen",
      reihe(4, (k) => strebe.dreheX((k + 0.5) * 90 * GRAD)),
    );
    sitz.fein(
      "feder",
      drehteil(
        [
          [0.085, 0],
          [0.04, korb - 0.05],
        ],
        6,
      ).laengs(),
    );
    // The plunger gets its own node while the basket stays with the beam, so the plate can travel
    // by hub_m without taking the basket along.
    const puffer = teil.kind(`puffer_${ende}_${z * s > 0 ? "l" : "r"}`, [x + s * laenge, PUFFER.y, z * s], {
      art: "puffer",
      hub_m: 0.1,
      ende,
      richtung,
    });
    // Ein Teller ist gewölbt, der andere flach; so treffen sich im Bogen nie zwei Kanten.
    const woelbung = z > 0 ? 0.03 : 0;
    const stoessel = aussen(puffer).an(0, PUFFER.y, z);
    stoessel.fein(
      "stahl",
      rohr(
        [
          [korb, 0, 0],
          [laenge - 0.04, 0, 0],
        ],
        0.038,
        { n: 6 },
      ),
    );
    // On the domed plate the rim stays 0.03 behind the centre, on the flat one it is level. The
    // dome is on the same side seen outwards at both ends, so a domed plate faces a flat one when
    // two vehicles meet.
    stoessel.grob(
      "stahl_matt",
      drehteil(
        [
          [0.03, laenge - 0.08],
          [0.175, laenge - 0.022 - woelbung],
          [0.175, laenge - woelbung],
          [0, laenge],
        ],
        14,
      ).laengs(),
    );
  }

  const h = PUFFER.y;
  bohle.fein("eisen", quader(0, 0.025, h - 0.09, h + 0.09, -0.12, 0.12));
  bohle.fein(
    "eisen",
    flacheisen(
      [
        [0, h],
        [0.17, h],
        [0.24, h - 0.045],
        [0.31, h - 0.02],
        [0.32, h + 0.05],
        [0.27, h + 0.1],
      ],
      0.055,
      -0.025,
      0.025,
    ),
  );
  // Marks the mouth of the hook, between its lowest point and its tip.
  teil.kind(`haken_${ende}`, [x + s * 0.26, h + 0.01, 0]);
  const glied = 0.32;
  const kupplung = teil.kind(`kupplung_${ende}`, [x + s * 0.12, h, 0], {
    art: "kupplung",
    laenge_m: 2 * glied,
    richtung,
  });
  // The lower half hangs as a child in the upper one, one glied below the hook bolt. It follows
  // the swing of the upper half and can bend against it as well.
  const knick = kupplung.kind(`kupplung_${ende}_knick`, [x + s * 0.12, h - glied, 0], { art: "kupplungsknick" });
  aussen(kupplung)
    .an(0.12, h)
    .fein(
      "eisen",
      quader(-0.022, 0.022, -0.25, 0.03, 0.035, 0.055).beide(),
      quader(-0.03, 0.03, -0.26, -0.21, -0.06, 0.06),
    )
    .fein(
      "stahl",
      rohr(
        [
          [0, -0.16, 0],
          [0, -glied - 0.1, 0],
        ],
        0.02,
      ),
      rohr(
        [
          [0, 0, -0.07],
          [0, 0, 0.07],
        ],
        0.016,
        { n: 4 },
      ),
    );
  aussen(knick)
    .an(0.12, h - glied)
    .fein(
      "eisen",
      rohr(
        [
          [0, -0.06, 0.05],
          [0, 0.03 - glied, 0.05],
          [0, -glied - 0.01, 0],
          [0, 0.03 - glied, -0.05],
          [0, -0.06, -0.05],
        ],
        0.017,
        { n: 4 },
      ),
      quader(-0.03, 0.03, -0.1, -0.05, -0.06, 0.06),
      rohr(
        [
          [0, 0, 0],
          [0.1, -0.17, 0],
        ],
        0.011,
        { n: 3 },
      ),
      kugel(0.032, 4).nach(0.1, -0.18),
    );

  if (raeumer)
    bohle.beidseits.fein(
      "rahmen",
      flacheisen(
        runde(
          [
            [-dicke - 0.04, y[0] + 0.15],
            [-dicke - 0.04, 0.42],
            [0.02, 0.09],
          ],
          0.25,
        ),
        0.07,
        0.73,
        0.77,
      ),
    );
  if (!luft) return;
  // Place of the cock in vehicle coordinates, hence the factor s in x and z. The pipe below is
  // drawn in the outward frame, where the same point is (0.12, 0.3).
  const hahn = [x + s * 0.12, y[1] + 0.2, 0.3 * s];
  bohle.fein(
    "eisen",
    rohr(
      [
        [0.03, y[0], 0.3],
        [0.03, hahn[1], 0.3],
        [0.12, hahn[1], 0.3],
      ],
      0.02,
      { biege: 0.06 },
    ),
  );
  const schlauch = teil.kind(`luftschlauch_${ende}`, hahn, { art: "luftschlauch", schlauch_m: 0.6, richtung });
  aussen(schlauch).fein(
    "gummi",
    rohr(
      bei(
        [
          [0.11, hahn[1]],
          [0.25, hahn[1] - 0.03],
          [0.22, hahn[1] - 0.55],
        ],
        0.3,
      ),
      0.027,
      { biege: 0.15, deckel: true },
    ),
  );
}

/** Kuppelkasten und Übergangsblech zwischen Lok und Tender */
export function kuppelkasten(teil: Teil, { x, y, halb, bruecke, feld = "rahmen" }: Masse["kuppelkasten"]) {
  teil.grob(feld, quader(x[0], x[1], y - 0.3, y - 0.03, -halb, halb));
  if (!bruecke) return;
  teil.grob("eisen", quader(x[0], x[1] + bruecke, y + 0.004, y + 0.02, 0.15 - halb, halb - 0.15));
  // A middle rod and two thicker outer ones cross the gap. z is 0 for the middle one and so
  // selects the smaller radius.
  teil.fein(
    "unterbau",
    vereine(
      [-0.45, 0, 0.45].map((z) =>
        walze(z ? 0.07 : 0.045, x[1], x[1] + bruecke, 8)
          .laengs()
          .nach(0, y - 0.18, z),
      ),
    ),
  );
}
