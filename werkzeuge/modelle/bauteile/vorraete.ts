// Kästen und Fässer für Wasser und Kohle. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import type { Punkt } from "../baukasten/formen.ts";
import {
  drehteil,
  form,
  haut,
  nachbarn,
  nieten,
  platte,
  quader,
  rechteck,
  reihe,
  rohr,
  strich,
  stufen,
  tafel,
  vereine,
  walze,
  zufall,
} from "../baukasten/formen.ts";
import type { Masse } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { zierfeld } from "./waende.ts";

/** Wasser- oder Kohlenkasten: zwei seitliche oder, ohne `innen`, einer über die ganze Breite mit ausgestelltem Bord */
export function kaesten(
  teil: Teil,
  { von, bis, unten, oben, halb, innen, felder = 1, bord, rund = 0.12 }: Masse["kaesten"],
) {
  const seite = teil.beidseits;
  // Outline enlarged by `mehr` at the outer edges only. The edge at `innen` stays put, and so does
  // the end at `bis` for a pair or at `von` for a single box. An `innen` of 0 counts as missing.
  const grund = (mehr: number) =>
    innen
      ? rechteck(von - mehr, bis, innen, halb + mehr, [0, 0, 0, rund], 4)
      : rechteck(von, bis + mehr, -halb - mehr, halb + mehr, [0, rund, rund, 0], 4);
  (innen ? seite : teil)
    .grob("lok", tafel(grund(0), unten, oben))
    .grob("dunkel", tafel(grund(0.016), oben - 0.02, oben + 0.016));
  // The straight stretch of the side wall, without the rounded corner. For a pair from 1 to 3 with
  // `rund` 0.12 it runs from 1.12 to 3, and the panels and rivets keep to it.
  const [a, b] = innen ? [von + rund, bis] : [von, bis - rund];
  for (const [x0, x1] of nachbarn(stufen(a, b, felder)))
    zierfeld(seite, x0 + 0.02, x1 - 0.02, unten + 0.03, oben - 0.05, halb);
  seite.fein(
    "lok",
    [unten + 0.04, oben - 0.065].map((y) =>
      nieten(
        [
          [a + 0.04, y],
          [b - 0.04, y],
        ],
        halb,
        0.2,
        0.018,
      ),
    ),
    stufen(a + 0.04, b - 0.04, felder).map((x) =>
      nieten(
        [
          [x, unten + 0.16],
          [x, oben - 0.18],
        ],
        halb,
        0.2,
        0.018,
      ),
    ),
  );
  if (!bord) return;
  zierfeld(
    teil.mit((f) => f.stirn()),
    rund - halb,
    halb - rund,
    unten + 0.03,
    oben - 0.05,
    bis,
  );
  // The outline at one height of the flare. Each ring has its points in the same order, so `haut`
  // can join one to the next.
  const ring = ([mehr, h]: Punkt) => grund(mehr).map(([x, z]) => [x, oben + h, z]);
  const schwung = [
    [-0.01, 0],
    [0, bord * 0.4],
    [0.035, bord * 0.75],
    [0.1, bord],
  ];
  teil.grob("lok", haut(schwung.map(ring), { offen: true })).fein(
    "dunkel",
    haut(
      schwung.map(([m, h]) => ring([m - 0.012, h])),
      { offen: true },
    ).gekehrt(),
  );
  // The tube covers the gap between the two skins: they end at 0.1 and 0.088, and it reaches from
  // 0.073 to 0.117.
  teil.fein("dunkel", rohr(ring([0.095, bord]), 0.022));
}

/** Kohlenhaufen: ein Hügel mit aufgestreuten Brocken; die Gestalt „leer“ drückt ihn flach. */
export function kohle(
  teil: Teil,
  { von, bis, z: [z0, z1], y, hoehe, brocken, korn = 0.09, beidseits }: Masse["kohle"],
) {
  // A fixed start value, so each build scatters the same heap. One more or one fewer draw shifts
  // all stones that follow.
  const wurf = zufall(1903);
  // u and v run from 0 to 1 along and across. The exponent 0.85 moves the crest towards `von`, to
  // u = 0.44, and 0.7 makes the flanks steeper and the top broader. The peak is y + hoehe.
  const huegel = (u: number, v: number) => [
    von + (bis - von) * u,
    y + hoehe * (Math.sin(Math.PI * u ** 0.85) * Math.sin(Math.PI * v)) ** 0.7,
    z0 + (z1 - z0) * v,
  ];
  const gitter = stufen(0.001, 0.999, 8).map((u) => stufen(0.001, 0.999, 6).map((v) => huegel(u, v)));
  const stein = () => {
    const [a, b, h] = reihe(3, () => korn * (0.55 + 0.7 * wurf()));
    // A triangle scaled by k at a given height; two of them form a stone that narrows upwards.
    const spitze = (k: number, hoch: number) =>
      [
        [a, 0],
        [-a / 2, b],
        [-a / 2, -b],
      ].map(([u, v]) => [u * k, hoch, v * k]);
    const brocken = vereine(
      haut([spitze(1.3, -h * 0.7), spitze(0.75, h * 0.5)], { weich: 5 }),
      form([spitze(0.75, h * 0.5).reverse()]),
    );
    // The stones sit on the hill's surface and keep away from its rim, where the layer is thin.
    return brocken
      .dreheX(wurf() - 0.5)
      .dreheY(wurf() * 6)
      .nach(...huegel(0.06 + 0.88 * wurf(), 0.1 + 0.8 * wurf()));
  };
  // Half of the enclosing block counts as coal. 2 by 1.5 by 0.8 gives 1.2 m³, or 2.4 for a pair.
  const inhalt = (bis - von) * (z1 - z0) * hoehe * (beidseits ? 1 : 0.5);
  // Heights above y shrink to a twentieth and sink by 0.03: with y 1 a point at 1.8 ends at 1.01.
  // The stated remainder uses the same 0.05, so change both together.
  const eigenes = {
    leer: ([x, h, z]: Punkt) => [x, y - 0.03 + (h - y) * 0.05, z],
    extras: { inhalt_voll_m3: inhalt, inhalt_leer_m3: inhalt * 0.05 },
  };
  const wo = beidseits ? teil.beidseits : teil;
  // The 6 must match the cross divisions of `gitter`. Half of the stones take the heap's material
  // and the other half, drawn anew, a second one.
  wo.netz(
    "fein_kohle",
    eigenes,
    "kohle",
    form(
      nachbarn(gitter).flatMap(([a, b]) => reihe(6, (i) => [a[i], a[i + 1], b[i + 1], b[i]])),
      60,
    ),
    reihe(brocken / 2, stein),
  );
  wo.netz("fein_kohle", eigenes, "brocken", reihe(brocken / 2, stein));
}

export function einlaeufe(teil: Teil, { x, y, z = 0, r, hoehe }: Masse["einlaeufe"]) {
  // A z of 0 means one filler on the centre line, any other value a pair.
  const sitz = (z ? teil.beidseits : teil).an(x, y, z);
  sitz.grob("lok", walze(r, 0, hoehe, 16)).grob(
    "dunkel",
    drehteil(
      [
        [0, hoehe],
        [r + 0.02, hoehe],
        [r + 0.02, hoehe + 0.03],
        [0, hoehe + 0.06],
      ],
      16,
    ),
  );
  sitz.fein(
    "stahl",
    rohr(
      [
        [-0.06, hoehe + 0.04, 0],
        [-0.06, hoehe + 0.11, 0],
        [0.06, hoehe + 0.11, 0],
        [0.06, hoehe + 0.04, 0],
      ],
      0.011,
      { n: 4 },
    ),
  );
}

/** Bretterwand mit Rungen um den Kohlenraum eines frühen Tenders, vorn offen */
export function bretterkasten(teil: Teil, { von, bis, unten, oben, halb, rungen }: Masse["bretterkasten"]) {
  const seite = teil.beidseits;
  const bretter = nachbarn(stufen(unten, oben, 3));
  // Each board starts 0.07 further back than the one below and slants by the same amount, so the
  // three front ends form one continuous slope from von to von + 0.21.
  seite.grob(
    "lok",
    bretter.map(([a, b], i) =>
      platte(
        [
          [von + i * 0.07, a],
          [bis, a],
          [bis, b],
          [von + i * 0.07 + 0.07, b],
        ],
        halb - 0.04,
        halb,
      ),
    ),
  );
  // The rear wall fits between the side boards and ends at their inner faces.
  teil.grob(
    "lok",
    bretter.map((y) => quader(bis - 0.04, bis, y[0], y[1], 0.04 - halb, halb - 0.04)),
  );
  seite.grob("dunkel", quader(von + 0.19, bis + 0.015, oben, oben + 0.035, halb - 0.055, halb + 0.025));
  seite.fein(
    "eisen",
    rungen.map((x) => quader(x - 0.028, x + 0.028, unten - 0.2, oben, halb, halb + 0.02)),
  );
  seite.fein(
    "stahl_matt",
    rungen.map((x) =>
      nieten(
        [
          [x, unten - 0.12],
          [x, oben - 0.07],
        ],
        halb + 0.02,
        0.14,
        0.014,
      ),
    ),
  );
}

export function fass(teil: Teil, { von, bis, y, r, boden, lager }: Masse["fass"]) {
  const [mitte, halb] = [(von + bis) / 2, (bis - von) / 2];
  // A parabola with r in the middle and `boden` at both ends. With 0.9 and 0.8 the radius halfway
  // to an end is 0.875. `bis` must differ from `von`, since halb is the divisor.
  const bauch = (x: number) => r - (r - boden) * ((x - mitte) / halb) ** 2;
  const [achse, laengs] = [teil.an(0, y), stufen(von, bis, 6)];
  // The profile goes from the axis outwards, along the belly and back. Both heads lie 0.04 inside
  // the rim.
  achse.grob(
    "fass",
    drehteil(
      [
        [0, von + 0.04],
        [boden - 0.03, von + 0.04],
        [boden - 0.03, von],
        ...laengs.map((x) => [bauch(x), x]),
        [boden - 0.03, bis],
        [boden - 0.03, bis - 0.04],
        [0, bis - 0.04],
      ],
      24,
    ).laengs(),
  );
  // One joint as a narrow strip that follows the belly, raised by 0.002 so that the barrel's
  // surface does not cover it.
  const daube = form(
    nachbarn(laengs).map(([a, b]) => [
      [a, -0.004, bauch(a) + 0.002],
      [b, -0.004, bauch(b) + 0.002],
      [b, 0.004, bauch(b) + 0.002],
      [a, 0.004, bauch(a) + 0.002],
    ]),
  );
  achse.fein(
    "fuge",
    reihe(24, (k) => daube.dreheX((Math.PI * k) / 12)),
  );
  // Each joint is cut to the chord of the round head: at t = 0.6 the factor is 0.8. They are built
  // around zero so that `beide` can serve both ends before the shift to the middle.
  const bodenfugen = stufen(-0.6, 0.6, 3).map((t) =>
    strich(
      [-1, 1].map((s) => [t * boden, s * (boden - 0.03) * Math.sqrt(1 - t * t)]),
      0.008,
      halb - 0.04,
    ),
  );
  achse.mit((f) => f.beide().stirn().nach(mitte)).fein("fuge", bodenfugen);
  // Both edges of a hoop take their own radius from `bauch`, so it tapers with the barrel.
  achse.fein(
    "eisen",
    [-0.92, -0.66, -0.28, 0.28, 0.66, 0.92].map((t) =>
      drehteil(
        [-0.027, 0.027].map((d) => [bauch(mitte + t * halb + d) + 0.008, mitte + t * halb + d]),
        24,
      ).laengs(),
    ),
  );
  achse.grob(
    "kupfer",
    drehteil(
      [
        [0.07, r - 0.03],
        [0.07, r + 0.05],
        [0.12, r + 0.12],
        [0.1, r + 0.12],
        [0, r + 0.04],
      ],
      12,
    ).nach(mitte),
  );
  // The upper corners lie at 0.85 r, while a circle of radius r is still 0.89 r wide at that
  // height. They end inside the barrel, so the cradles need no hollow.
  teil.grob(
    "holz",
    [-0.47, 0.47].map((t) =>
      platte(
        [
          [-r, lager],
          [r, lager],
          [r * 0.85, y - r * 0.45],
          [-r * 0.85, y - r * 0.45],
        ],
        mitte + t * halb - 0.06,
        mitte + t * halb + 0.06,
      ).stirn(),
    ),
  );
}
