// Untergestell und Aufbauten der Wagen. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import type { Form, Punkt, Zug } from "../baukasten/formen";
import {
  blatt,
  bolzen,
  drehteil,
  flacheisen,
  haut,
  nachbarn,
  niet,
  nieten,
  platte,
  quader,
  rechteck,
  rohr,
  schrift,
  strich,
  stufen,
  walze,
  woelbung,
  zufall,
} from "../baukasten/formen";
import type { Masse, Satz } from "../baukasten/satz";
import type { Teil } from "../baukasten/teil";
import { dach, spindel, wand } from "./aufbau";
import { achslager, federn } from "./laufwerk";

const BODEN = 1.22;
const TRAEGER_Z = 1;

/** Langträger aus U-Eisen, Achshalter, Lager, Federn und was unter dem Boden hängt */
export function untergestell(teil: Teil, { von, bis, feder, behaelter }: Masse["untergestell"], satz: Satz) {
  const [seite, z, unten] = [teil.beidseits, TRAEGER_Z, 0.95];
  const u = [
    [z - 0.03, unten],
    [z + 0.06, unten],
    [z + 0.06, unten + 0.025],
    [z, unten + 0.025],
    [z, BODEN - 0.03],
    [z - 0.03, BODEN - 0.03],
  ];
  seite.grob("rahmen", platte(u, von, bis).stirn());
  teil.fein("unterbau", quader(von, bis, BODEN - 0.14, BODEN - 0.03, 0.03 - z, z - 0.03));
  for (const { x, r } of satz.achsen) {
    for (const s of [-1, 1]) {
      seite.fein(
        "rahmen",
        flacheisen(
          [
            [x + s * 0.13, unten],
            [x + s * 0.13, r - 0.22],
          ],
          0.06,
          z - 0.06,
          z - 0.04,
        ),
        flacheisen(
          [
            [x + s * 0.48, unten],
            [x + s * 0.14, r - 0.14],
          ],
          0.055,
          z - 0.062,
          z - 0.042,
        ),
      );
      seite.fein(
        "stahl_matt",
        [0.13, 0.48].map((d) => niet(x + s * d, unten + 0.1, z)),
      );
    }
    seite.fein("rahmen", quader(x - 0.19, x + 0.19, r - 0.25, r - 0.21, z - 0.07, z - 0.03));
    achslager(seite, x, r, z - 0.04);
    federn(teil, { x, y: r + 0.16, breite: feder, z: z + 0.02, bis: unten, lagen: 4 });
  }
  const [a, b] = [satz.achsen[0].x + 0.58, satz.achsen.at(-1)!.x - 0.58];
  teil.fein(
    "eisen",
    rohr(
      [
        [a, 0.26, 0],
        [a + 0.1, 0.66, 0],
        [b - 0.1, 0.66, 0],
        [b, 0.26, 0],
      ],
      0.016,
      { n: 4 },
    ),
    quader((a + b) / 2 - 0.03, (a + b) / 2 + 0.03, 0.6, BODEN - 0.1, -0.02, 0.02),
  );
  if (!behaelter) return;
  const [x0, x1] = behaelter;
  teil.grob(
    "eisen",
    drehteil(
      [
        [0, x0 - 0.07],
        [0.15, x0 - 0.04],
        [0.21, x0 + 0.03],
        [0.21, x1 - 0.03],
        [0.15, x1 + 0.04],
        [0, x1 + 0.07],
      ],
      12,
    )
      .laengs()
      .nach(0, 0.72, 0.6),
  );
  teil.fein(
    "stahl_matt",
    [x0 + 0.3, x1 - 0.3].map((x) => [
      drehteil(
        [
          [0.218, x - 0.025],
          [0.218, x + 0.025],
        ],
        12,
      )
        .laengs()
        .nach(0, 0.72, 0.6),
      quader(x - 0.025, x + 0.025, 0.9, 1.1, 0.59, 0.61),
    ]),
  );
}

const giebel = (halb: number, unten: number, hoehe: (z: number) => number) => [
  [-halb, unten],
  [halb, unten],
  ...stufen(halb, -halb, 8).map((z) => [z, hoehe(z)]),
];
/** Ansicht einer Stirnwand bei x: dort schaut +z nach außen. */
const stirnseite = (teil: Teil, x: number, s: number) => teil.mit((f: Form) => f.dreheY((s * Math.PI) / 2).nach(x));

export function personenkasten(
  teil: Teil,
  { von, bis, halb, bruestung, traufe, stich, abteile, buehne, text }: Masse["personenkasten"],
  satz: Satz,
) {
  const [seite, hoehe] = [teil.beidseits, woelbung(halb, traufe, stich)];
  const teilung = (bis - von) / abteile.length;
  const mitten = abteile.map((_, i) => von + (i + 0.5) * teilung);
  const paar = (x: number) => [-1, 1].map((s) => x + s * teilung * 0.215);
  const luke = (x: number, mehr = 0) =>
    rechteck(x - 0.24 - mehr, x + 0.24 + mehr, bruestung + 0.08 - mehr, traufe - 0.27 + mehr, [0, 0, 0.07, 0.07], 2);
  const fenster = mitten.flatMap(paar);

  // Unten zieht sich die Wand ein; Leisten und Linien machen das mit.
  const knick = BODEN + 0.42;
  const eingezogen = seite.mit((f) => f.bilde(([x, y, z]) => [x, y, z - 0.07 * (Math.max(0, knick - y) / 0.42) ** 2]));
  const lagen = [BODEN - 0.04, BODEN + 0.18, knick, bruestung];
  eingezogen.grob(
    "unten",
    platte(
      [...lagen.map((y) => [halb, y]), [halb - 0.03, bruestung], [halb - 0.03, knick], [halb - 0.03, lagen[0]]],
      von,
      bis,
    ).stirn(),
  );
  seite.fein("innen_holz", blatt(rechteck(von, bis, BODEN, bruestung), halb - 0.12).gekehrt());
  wand(
    seite,
    ["oben", "innen_holz"],
    rechteck(von, bis, bruestung, traufe),
    halb,
    0.06,
    fenster.map((x) => luke(x)),
  );
  seite.fein(
    "fensterrahmen",
    fenster.map((x) =>
      blatt(luke(x, 0.01), halb - 0.025, [rechteck(x - 0.195, x + 0.195, bruestung + 0.135, traufe - 0.325)]),
    ),
  );
  seite.netz(
    "fein_scheiben",
    {},
    "scheibe",
    blatt(rechteck(von + 0.1, bis - 0.1, bruestung + 0.05, traufe - 0.2), halb - 0.04),
  );
  seite.fein(
    "leiste",
    [
      [bruestung, 0.06],
      [traufe - 0.04, 0.08],
    ].map(([y, b]) => quader(von, bis, y - b / 2, y + b / 2, halb - 0.1, halb + 0.018)),
  );
  eingezogen.fein(
    "leiste",
    stufen(von + 0.025, bis - 0.025, abteile.length).map((x) =>
      strich(
        [...lagen, traufe].map((y) => [x, y]),
        0.05,
        halb + 0.003,
      ),
    ),
    strich(
      [
        [von, BODEN],
        [bis, BODEN],
      ],
      0.07,
      halb + 0.003,
    ),
  );
  for (const [i, x] of mitten.entries()) {
    const [a, b, y0, y1] = [x - teilung / 2 + 0.11, x + teilung / 2 - 0.11, BODEN + 0.12, bruestung - 0.11];
    eingezogen.fein(
      "zier",
      strich(
        [
          [a, y0],
          [b, y0],
          [b, BODEN + 0.2],
          [b, knick],
          [b, y1],
          [a, y1],
          [a, knick],
          [a, BODEN + 0.2],
        ],
        0.014,
        halb + 0.002,
        true,
      ),
    );
    const anschrift = i === (abteile.length - 1) / 2 ? schrift(text, 0.12) : schrift("I".repeat(abteile[i]), 0.16);
    teil.fein("zier", anschrift.lesbar(x, bruestung - 0.3, halb));
    seite.fein(
      "leiste",
      paar(x).flatMap((u) =>
        [0.14, 0.18].map((d) =>
          strich(
            [
              [u - 0.17, traufe - d],
              [u + 0.17, traufe - d],
            ],
            0.016,
            halb,
          ),
        ),
      ),
    );
  }
  teil.fein("innen_boden", quader(von, bis, BODEN - 0.04, BODEN, 0.1 - halb, halb - 0.1));
  const bank = [
    [-0.48, 0.38],
    [0.48, 0.38],
    [0.48, 0.45],
    [0.1, 0.45],
    [0.03, 1.12],
    [-0.03, 1.12],
    [-0.1, 0.45],
    [-0.48, 0.45],
  ];
  // An den Stirnwänden bleibt von der Doppelbank die Hälfte.
  const imKasten = ([x, y, z]: Punkt) => [Math.min(bis - 0.06, Math.max(von + 0.06, x)), y, z];
  seite.fein(
    "bank",
    stufen(von, bis, abteile.length).map((x) =>
      platte(bank, 0.36, halb - 0.12)
        .nach(x, BODEN)
        .bilde(imKasten),
    ),
  );

  dach(teil, { von: von - buehne, bis: bis + buehne, halb: halb + 0.06, hoehe });
  // Oberlicht mit Lüftern und den Kaminen der Gaslampen
  const [o0, o1, first] = [von + 0.35, bis - 0.35, traufe + stich];
  teil.grob("oben", quader(o0, o1, first - 0.08, first + 0.24, -0.52, 0.52));
  seite.fein(
    "leiste",
    fenster.slice(1, -1).map((x) =>
      strich(
        [
          [x - 0.24, first + 0.125],
          [x + 0.24, first + 0.125],
        ],
        0.12,
        0.52,
      ),
    ),
  );
  dach(teil, {
    von: o0 - 0.1,
    bis: o1 + 0.1,
    halb: 0.6,
    hoehe: woelbung(0.6, first + 0.21, 0.09),
    decke: "dach",
    n: 4,
  });
  teil.fein(
    "eisen",
    mitten.map((x) =>
      drehteil(
        [
          [0.06, 0],
          [0.05, 0.12],
          [0.1, 0.13],
          [0, 0.2],
        ],
        6,
      ).nach(x, first + 0.32),
    ),
  );

  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    const ende = stirnseite(teil, x, s);
    const tuerglas = rechteck(-0.22, 0.22, bruestung + 0.1, traufe - 0.3);
    ende.grob(
      "unten",
      platte(
        [
          [0.07 - halb, BODEN - 0.04],
          [halb - 0.07, BODEN - 0.04],
          [halb - 0.01, knick],
          [halb - 0.01, bruestung],
          [0.01 - halb, bruestung],
          [0.01 - halb, knick],
        ],
        -0.05,
        0.002,
      ),
    );
    wand(ende, ["oben", "innen_holz"], giebel(halb - 0.01, bruestung, hoehe), 0.002, 0.05, [tuerglas]);
    ende.grob(
      "fensterrahmen",
      platte(rechteck(-0.34, 0.34, BODEN, traufe - 0.15), 0, 0.025, [
        rechteck(-0.21, 0.21, bruestung + 0.11, traufe - 0.31),
      ]),
    );
    ende.netz("fein_scheiben", {}, "scheibe", blatt(tuerglas, 0.01));
    ende.grob("holz", quader(-0.98, 0.98, BODEN - 0.04, BODEN + 0.03, 0, buehne + 0.02));
    const [vorn, griff] = [buehne - 0.04, BODEN + 1];
    for (const q of [-1, 1]) {
      ende.fein(
        "eisen",
        rohr(
          [
            [q * 0.95, BODEN, vorn],
            [q * 0.95, hoehe(0.95), vorn],
          ],
          0.02,
          { n: 4 },
        ),
        rohr(
          [
            [q * 0.95, griff, vorn],
            [q * 0.32, griff, vorn],
            [q * 0.32, BODEN, vorn],
          ],
          0.018,
          { n: 4 },
        ),
        [0.48, 0.64, 0.8].map((u) =>
          rohr(
            [
              [q * u, BODEN, vorn],
              [q * u, griff, vorn],
            ],
            0.011,
            { n: 3 },
          ),
        ),
        rohr(
          [
            [q * 0.95, traufe - 0.25, vorn],
            [q * 0.95, hoehe(0.95) - 0.1, vorn - 0.12],
            [q * 0.95, hoehe(0.95), vorn - 0.4],
          ],
          0.013,
          { n: 3 },
        ),
      );
      ende.fein(
        "messing",
        rohr(
          [
            [q * (halb - 0.08), BODEN + 0.2, 0],
            [q * (halb - 0.08), BODEN + 0.24, 0.08],
            [q * (halb - 0.08), bruestung + 0.3, 0.08],
            [q * (halb - 0.08), bruestung + 0.34, 0],
          ],
          0.014,
          { n: 3 },
        ),
      );
      ende.grob(
        "holz",
        [
          [1.04, 0.87],
          [1.22, 0.52],
        ].map(([u, y]) =>
          quader(Math.min(q * u, q * (u + 0.24)), Math.max(q * u, q * (u + 0.24)), y - 0.04, y, 0.06, buehne - 0.1),
        ),
      );
      ende.fein(
        "rahmen",
        [0.05, buehne - 0.1].map((t) =>
          flacheisen(
            [
              [q * 1.0, BODEN - 0.03],
              [q * 1.08, 0.81],
              [q * 1.26, 0.46],
              [q * 1.44, 0.46],
            ],
            0.04,
            t - 0.01,
            t + 0.01,
          ),
        ),
      );
    }
    ende.fein("eisen", platte(rechteck(-0.3, 0.3, BODEN + 0.03, BODEN + 0.55), vorn + 0.02, vorn + 0.04));
  }
  spindel(teil, { x: bis + buehne - 0.12, z: 0.6, unten: BODEN, oben: BODEN + 1.1 });
  // Die Sitze stehen im Rahmen des Modellierwerkzeugs: x vorwärts, y links, z oben.
  const sitze = mitten.flatMap((x) =>
    [-1, 1].flatMap((s) =>
      [-0.95, 0.95].map((z) => [satz.laenge / 2 - x - s * (teilung / 2 - 0.3), z, BODEN + 0.45, s]),
    ),
  );
  satz.personen = { sitze };
}

/** Bretter in zwei Tönen mit dunklen Fugen, waagrecht oder stehend */
export function bretter(
  teil: Teil,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  z: number,
  { stehend = false, saat = 7 } = {},
) {
  const wurf = zufall(saat * 7919);
  const [a, b] = stehend ? [x0, x1] : [y0, y1];
  const fugen = stufen(a, b, Math.round((b - a) / 0.16));
  const linie = (t: number) =>
    stehend
      ? [
          [t, y0],
          [t, y1],
        ]
      : [
          [x0, t],
          [x1, t],
        ];
  teil.fein(
    "holz_hell",
    nachbarn(fugen)
      .filter(() => wurf() < 0.4)
      .map(([p, q]) => strich(linie((p + q) / 2), q - p, z - 0.002)),
  );
  teil.fein(
    "fuge",
    fugen.slice(1, -1).map((t) => strich(linie(t), 0.01, z)),
  );
}

export function gueterkasten(teil: Teil, { von, bis, halb, traufe, stich, tuer, text }: Masse["gueterkasten"]) {
  const [seite, hoehe, mitte] = [teil.beidseits, woelbung(halb, traufe, stich), (von + bis) / 2];
  const [t0, t1, unten] = [mitte - tuer / 2, mitte + tuer / 2, BODEN - 0.05];
  wand(seite, ["holz", "innen_holz"], rechteck(von, bis, unten, traufe), halb, 0.05, [
    rechteck(t0 + 0.05, t1 - 0.05, BODEN + 0.02, traufe - 0.22),
  ]);
  teil.fein("innen_boden", quader(von + 0.02, bis - 0.02, unten + 0.01, BODEN + 0.015, 0.03 - halb, halb - 0.03));
  const eisen = (wo: Teil, punkte: Zug, breite: number, z: number, dicke: number) =>
    wo.grob("leiste", flacheisen(punkte, breite, z, z + dicke)).fein("leiste", nieten(punkte, z + dicke, 0.45, 0.02));
  for (const [i, [a, b]] of [
    [von, t0],
    [bis, t1],
  ].entries()) {
    const [x0, x1, m] = [Math.min(a, b), Math.max(a, b), (a + b) / 2];
    const s = Math.sign(b - a);
    bretter(seite, x0, x1, unten, traufe, halb, { saat: 3 + i });
    for (const x of [a + s * 0.04, m, b - s * 0.04])
      seite.grob("leiste", quader(x - 0.04, x + 0.04, 1, traufe, halb - 0.01, halb + 0.045)).fein(
        "leiste",
        nieten(
          [
            [x, 1.1],
            [x, traufe - 0.1],
          ],
          halb + 0.045,
          0.42,
          0.019,
        ),
      );
    seite.fein(
      "rahmen",
      [m, b - s * 0.04].map((x) =>
        platte(
          [
            [TRAEGER_Z, 0.98],
            [halb, 1.08],
            [halb, unten],
            [TRAEGER_Z, unten],
          ],
          x - 0.02,
          x + 0.02,
        ).stirn(),
      ),
    );
    seite.grob(
      "leiste",
      flacheisen(
        [
          [m + s * 0.03, unten + 0.04],
          [b - s * 0.08, traufe - 0.06],
        ],
        0.07,
        halb,
        halb + 0.02,
      ),
    );
    // Lüftungsklappe und Anschriftenfeld
    const [k0, k1] = [(a + m) / 2 - 0.36, (a + m) / 2 + 0.36];
    seite.grob("leiste", quader(k0, k1, traufe - 0.56, traufe - 0.16, halb, halb + 0.025)).fein(
      "schwarz",
      stufen(traufe - 0.49, traufe - 0.23, 3).map((y) =>
        strich(
          [
            [k0 + 0.05, y],
            [k1 - 0.05, y],
          ],
          0.04,
          halb + 0.025,
        ),
      ),
    );
    if (i) seite.fein("schildgrund", quader(k0 + 0.06, k1 - 0.06, 1.45, 1.85, halb, halb + 0.012));
    else
      teil.fein(
        "schrift",
        text.map((zeile, k) => schrift(zeile, 0.135).lesbar((a + m) / 2, 2.3 - k * 0.27, halb + 0.004)),
      );
  }
  seite.fein(
    "eisen",
    [unten - 0.03, traufe - 0.12].map((y) =>
      quader(t0 - 0.05, t1 + tuer, y - 0.018, y + 0.018, halb + 0.03, halb + 0.1),
    ),
  );
  seite.grob("holz", quader(t0 + 0.2, t1 - 0.2, 0.6, 0.635, halb - 0.12, halb + 0.12)).fein(
    "rahmen",
    [t0 + 0.3, t1 - 0.3].map((x) =>
      rohr(
        [
          [x, unten, halb - 0.1],
          [x, 0.59, halb - 0.1],
          [x, 0.59, halb + 0.1],
        ],
        0.018,
        { n: 4 },
      ),
    ),
  );
  for (const [stand, weg] of [
    ["zu", 0],
    ["offen", tuer - 0.1],
  ] as const) {
    const fluegel = teil
      .kind(`schiebetuer_${stand}`, [mitte + weg, BODEN, 0], { art: "schiebetuer", stand })
      .beidseits.an(weg);
    const [y0, y1, z] = [unten + 0.03, traufe - 0.16, halb + 0.085];
    fluegel.grob("holz", quader(t0, t1, y0, y1, halb + 0.05, z));
    bretter(fluegel, t0, t1, y0, y1, z, { stehend: true });
    fluegel.fein(
      "leiste",
      strich(rechteck(t0 + 0.035, t1 - 0.035, y0 + 0.035, y1 - 0.035), 0.07, z + 0.006, true),
      [
        [y0, y1],
        [y1, y0],
      ].map(([p, q]) =>
        strich(
          [
            [t0 + 0.04, p + (q - p) * 0.02],
            [t1 - 0.04, q + (p - q) * 0.02],
          ],
          0.055,
          z + 0.004,
        ),
      ),
    );
    fluegel.fein(
      "stahl_matt",
      [t0 + 0.2, t1 - 0.2].map((x) => bolzen([x, y0 + 0.03], 0.06, z, z + 0.025, 6)),
      rohr(
        [
          [t0 + 0.14, 1.7, z],
          [t0 + 0.14, 1.72, z + 0.06],
          [t0 + 0.14, 2.02, z + 0.06],
          [t0 + 0.14, 2.04, z],
        ],
        0.014,
        { n: 3 },
      ),
    );
  }
  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    const ende = stirnseite(teil, x, s);
    wand(ende, ["holz", "innen_holz"], giebel(halb - 0.002, unten, hoehe), 0.002, 0.05);
    bretter(ende, -halb, halb, unten, traufe + 0.02, 0.002);
    for (const z of [-0.45, 0.45])
      eisen(
        ende,
        [
          [z, 1.26],
          [z, hoehe(z) - 0.04],
        ],
        0.08,
        0,
        0.06,
      );
  }
  dach(teil, { von: von - 0.08, bis: bis + 0.08, halb: halb + 0.08, hoehe, decke: "innen_holz" });
  teil.fein(
    "klotz",
    stufen(von + 0.9, bis - 0.9, 4).map((x) =>
      haut(
        [-0.012, 0.012].map((d) => stufen(-halb - 0.08, halb + 0.08, 10).map((z) => [x + d, hoehe(z) + 0.05, z])),
        { offen: true },
      ),
    ),
  );
}

/** Hochgesetztes Bremserhaus: Der Bremser sieht über das Dach und steigt über Tritte von beiden Seiten ein. */
export function bremserhaus(teil: Teil, { von, bis, boden, traufe, halb, sims }: Masse["bremserhaus"]) {
  const [seite, hoehe, mitte] = [teil.beidseits, woelbung(halb, traufe, 0.12), (von + bis) / 2];
  const glas = (wo: Teil, loch: Zug, z: number) =>
    wo.fein("leiste", strich(loch, 0.045, z + 0.003, true)).netz("fein_scheiben", {}, "scheibe", blatt(loch, z - 0.02));
  const luke = rechteck(mitte - 0.2, mitte + 0.2, sims, traufe - 0.14);
  wand(seite, ["holz", "innen_holz"], rechteck(von, bis, boden, traufe), halb, 0.04, [luke]);
  bretter(seite, von, bis, boden, sims - 0.04, halb, { stehend: true });
  seite.fein("leiste", strich(rechteck(von + 0.03, bis - 0.03, boden + 0.03, traufe - 0.03), 0.06, halb + 0.003, true));
  glas(seite, luke, halb);
  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    const [ende, loch] = [stirnseite(teil, x, s), rechteck(-0.28, 0.28, traufe - 0.42, traufe - 0.1)];
    wand(ende, ["holz", "innen_holz"], giebel(halb - 0.002, boden, hoehe), 0.002, 0.04, [loch]);
    bretter(ende, -halb, halb, boden, traufe - 0.46, 0.002, { stehend: true });
    glas(ende, loch, 0.002);
  }
  dach(teil, { von: von - 0.08, bis: bis + 0.08, halb: halb + 0.08, hoehe, decke: "innen_holz", n: 4 });
  teil.grob("holz", quader(von, bis, boden - 0.05, boden, -halb - 0.25, halb + 0.25));
  const stufe = stufen(0, 1, 4).map((t) => [1.32 - (1.32 - halb - 0.2) * t, 0.52 + (boden - 0.52) * t]);
  seite.grob(
    "holz",
    stufe.slice(0, -1).map(([z, y]) => quader(von + 0.14, bis - 0.1, y - 0.035, y, z - 0.08, z + 0.14)),
  );
  seite.fein(
    "rahmen",
    [von + 0.13, bis - 0.09].map((x) =>
      flacheisen(
        [stufe[0], stufe.at(-1)!].map(([z, y]) => [z, y - 0.03]),
        0.06,
        x - 0.01,
        x + 0.01,
      ).stirn(),
    ),
    quader(bis - 0.07, bis - 0.01, BODEN - 0.02, boden - 0.05, halb - 0.06, halb),
  );
  seite.fein(
    "eisen",
    rohr(
      [
        [bis - 0.06, 1.15, 1.1],
        [bis - 0.06, 2.15, 1.2],
        [bis - 0.06, boden + 0.95, halb + 0.2],
        [bis - 0.06, boden + 0.95, halb],
      ],
      0.016,
      { n: 4, biege: 0.15 },
    ),
  );
  teil
    .fein("eisen", walze(0.022, 0.75, boden + 0.9, 5).nach(bis + 0.04, 0, 0.25))
    .grob("holz", quader(bis, bis + 0.13, boden + 0.75, boden + 1.1, 0.05, 0.45));
}
