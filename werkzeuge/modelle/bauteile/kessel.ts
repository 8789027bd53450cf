// Der Kessel und alles, was auf ihm sitzt. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import { GRAD } from "../../../src/zug/grund/kreis";
import type { Feld } from "../baukasten/farben";
import type { Form, Punkt, Zug } from "../baukasten/formen";
import {
  bei,
  bogen,
  bolzen,
  drehteil,
  flacheisen,
  form,
  haut,
  kreis,
  kugel,
  mische,
  niet,
  nieten,
  platte,
  plus,
  polar,
  quader,
  rechteck,
  reifen,
  reihe,
  rohr,
  runde,
  stufen,
  vereine,
  walze,
} from "../baukasten/formen";
import type { Masse, Satz } from "../baukasten/satz";
import type { Teil } from "../baukasten/teil";

const RUND = 24;

/** Mitte und Radius des Mantels, auf dem bei x etwas sitzt */
function mantelBei(x: number, { kessel, rauchkammer, stehkessel }: Satz) {
  if (stehkessel && x > stehkessel.von) return { y: stehkessel.oben - stehkessel.halb, r: stehkessel.halb };
  return { y: kessel!.y, r: rauchkammer && x < rauchkammer.bis ? rauchkammer.r : kessel!.r };
}
const scheitel = (x: number, satz: Satz) => mantelBei(x, satz).y + mantelBei(x, satz).r;

/** Stellt Formen auf den Kessel. Ihr Fuß legt sich um die Rundung; bis zur Höhe `kehle` verliert sich das. */
function aufsatz(teil: Teil, x: number, satz: Satz, kehle = 0.2) {
  const { y, r } = mantelBei(x, satz);
  const senke = (z: number) => r - Math.sqrt(Math.max(0.02, r * r - z * z));
  return teil.mit((f: Form) =>
    f.bilde(([u, h, z]) => [x + u, y + r + h - senke(z) * Math.max(0, 1 - Math.max(0, h) / kehle), z]),
  );
}

/** Hohlkehle vom Kesselblech in einen Schaft vom Radius r */
const kehle = (r: number, weite: number) => [
  [r + weite, -0.01],
  ...stufen(0, 90, 4).map((w) => [r + weite * (1 - Math.sin(w * GRAD)), 0.014 + 0.186 * (1 - Math.cos(w * GRAD))]),
];
const haube = (r: number, h: number, stich: number) =>
  stufen(0, 90, 5).map((w) => [r * Math.cos(w * GRAD), h - stich + stich * Math.sin(w * GRAD)]);
const band = (r: number, x: number, breite = 0.055) =>
  drehteil(
    [
      [r + 0.006, x - breite / 2],
      [r + 0.006, x + breite / 2],
    ],
    RUND,
  ).laengs();
const nietkranz = (r: number, x: number, n: number) =>
  reihe(n, (k) => niet(x, 0, r - 0.002).dreheX((2 * Math.PI * k) / n));

export function kessel(teil: Teil, { von, bis, y, r, baender, bandFeld = "dunkel", dauben, stirn }: Masse["kessel"]) {
  const achse = teil.an(0, y);
  achse.grob("kessel", walze(r, von, bis, RUND).laengs());
  achse.fein(
    bandFeld,
    baender.map((x) => band(r, x, bandFeld === "messing" ? 0.04 : 0.055)),
  );
  if (bandFeld === "dunkel")
    achse.fein(
      "linie",
      baender.map((x) => band(r - 0.003, x, 0.08)),
    );
  if (dauben)
    achse.fein(
      "dunkel",
      reihe(RUND, (k) => form([bei(rechteck(von, bis, -0.004, 0.004), r + 0.003)]).dreheX((2 * Math.PI * k) / RUND)),
    );
  if (!stirn) return;
  achse.grob(stirn, walze(r + 0.012, von - 0.03, von + 0.04, RUND).laengs());
  achse.fein(
    "stahl_matt",
    kreis(0, 0, r - 0.04, 28).map(([a, b]) =>
      niet(a, b, 0)
        .dreheY(-Math.PI / 2)
        .nach(von - 0.03),
    ),
  );
}

export function rauchkammer(teil: Teil, { von, bis, r, fuss, tuer = r * 0.8 }: Masse["rauchkammer"], satz: Satz) {
  const achse = teil.an(0, satz.kessel!.y);
  achse.grob(
    "rauch",
    drehteil(
      [
        [0, von],
        [r - 0.025, von],
        [r, von + 0.025],
        [r, bis],
        [0, bis],
      ],
      RUND,
    ).laengs(),
  );
  achse.fein("feder", nietkranz(r, von + 0.08, 36), nietkranz(r, bis - 0.06, 36));
  achse.fein(
    "messing",
    drehteil(
      [
        [r - 0.03, bis],
        [satz.kessel!.r + 0.02, bis + 0.03],
        [satz.kessel!.r, bis + 0.06],
      ],
      RUND,
    ).laengs(),
  );
  const sattel = runde(
    [
      [0.66, fuss],
      [r * 0.66, fuss + 0.05],
      [r * 0.8, satz.kessel!.y - r * 0.55],
    ],
    0.2,
  );
  teil.grob("rauch", platte([...sattel, ...sattel.map(([z, y]) => [-z, y]).reverse()], von + 0.1, bis - 0.1).stirn());

  // Ab hier schaut +z nach vorn. Bänder und Riegel folgen der Wölbung der Tür.
  const front = achse.mit((f) => f.dreheY(-Math.PI / 2).nach(von));
  const bauch = (u: number) => 0.035 + tuer * 0.26 * Math.max(0, 1 - (u / tuer) ** 2);
  front.grob("rauch", drehteil([[tuer, 0], ...stufen(tuer, 0, 4).map((u) => [u, bauch(u)])], RUND).quer());
  front.fein(
    "stahl",
    drehteil(
      [
        [tuer + 0.028, 0],
        [tuer + 0.022, 0.02],
        [tuer, 0.024],
      ],
      RUND,
    ).quer(),
  );
  const gewoelbt = front.mit((f) => f.bilde(([x, y, z]) => [x, y, z + bauch(Math.hypot(x, y))]));
  for (const y of [-0.36 * tuer, 0.36 * tuer]) {
    const schnitt = (x: number) => rechteck(y - 0.026, y + 0.026, -0.03, 0.014).map((p) => [x, ...p]);
    gewoelbt.fein("stahl", haut(stufen(-tuer * 0.25, tuer + 0.04, 7).map(schnitt), { deckel: true }));
    front.fein("stahl", walze(0.036, y - 0.055, y + 0.055, 8).nach(tuer + 0.04, 0, 0.03));
  }
  front.fein("stahl", walze(0.018, -tuer * 0.52, tuer * 0.52, 6).nach(tuer + 0.04, 0, 0.035));
  front.fein(
    "stahl_matt",
    [60, 120, 180, 240, 300].map((w) => quader(tuer - 0.05, tuer + 0.06, -0.018, 0.018, 0, 0.075).dreheZ(w * GRAD)),
  );
  const mitte = front.an(0, 0, bauch(0));
  mitte.fein(
    "stahl",
    bolzen([0, 0], 0.032, -0.02, 0.13, 8),
    rohr(
      [
        [0, 0, 0.04],
        [-0.1, -0.22, 0.04],
      ],
      0.014,
      { deckel: true },
    ),
  );
  mitte.fein(
    "messing",
    reifen(0.11, 0.014, 14).quer().nach(0, 0, 0.1),
    [0, 60, 120].map((w) =>
      rohr(
        [
          [-0.11, 0, 0.1],
          [0.11, 0, 0.1],
        ],
        0.009,
        { n: 4 },
      ).dreheZ(w * GRAD),
    ),
  );
}

/** Querschnitt (z, y) des Stehkessels: oben rund oder, mit `ecke`, flach nach Belpaire; unten zwischen die Räder eingezogen */
function stehkesselschnitt({ halb, oben, unten, ecke = halb, taille = Math.min(halb, 0.58) }: Masse["stehkessel"]) {
  const rechts = [
    [taille, unten],
    [taille, Math.max(unten + 0.02, oben - halb - 0.6)],
    [halb, oben - halb - 0.2],
    ...bogen(halb - ecke, oben - ecke, ecke, 0, ecke < halb ? 90 : 84, 7),
  ];
  return [...rechts, ...rechts.map(([z, y]) => [-z, y]).reverse()];
}

function vierseitkuppel(teil: Teil, { von, bis, halb, oben, unten, feld = "kessel" }: Masse["stehkessel"], grat: Feld) {
  const [mitte, lang, stich] = [(von + bis) / 2, (bis - von) / 2, 0.62];
  const profil = [
    [1, unten],
    ...stufen(0, 84, 6).map((w) => [Math.cos(w * GRAD), oben - stich + stich * Math.sin(w * GRAD)]),
  ];
  const ring = ([k, y]: Punkt) =>
    rechteck(mitte - k * lang, mitte + k * lang, -k * halb, k * halb, 0.14 * k, 2).map(([x, z]) => [x, y, z]);
  teil.grob(feld, haut(profil.map(ring), { deckel: true }));
  const kante = (s: number) => profil.map(([k, y]) => [mitte + s * k * (lang - 0.04), y, k * (halb - 0.04)]);
  teil.beidseits.fein(grat, rohr(kante(-1), 0.04), rohr(kante(1), 0.04));
  teil.fein(grat, haut([oben - stich - 0.05, oben - stich].map((y) => ring([1.015, y]))));
}

export function stehkessel(teil: Teil, m: Masse["stehkessel"]) {
  const { von, bis, halb, oben, unten, feld = "kessel", baender = [], luken = [], asche, genietet } = m;
  const ring = (x: number, mehr = 0) =>
    stehkesselschnitt({ ...m, halb: halb + mehr, oben: oben + mehr }).map(([z, y]) => [x, y, z]);
  if (m.kuppel) vierseitkuppel(teil, m, m.kuppel);
  else
    teil.grob(feld, haut([ring(von, -0.05), ring(von + 0.015, -0.015), ring(von + 0.05), ring(bis)], { deckel: true }));
  teil.fein(
    "messing",
    baender.map((x) => haut([ring(x - 0.02, 0.008), ring(x + 0.02, 0.008)])),
    luken.map((x) => bolzen([x, oben - 0.42], 0.05, halb - 0.05, halb + 0.025).beide()),
  );
  if (asche)
    teil.grob(
      "unterbau",
      platte(
        [
          [von + 0.03, unten],
          [von + 0.05, asche + 0.25],
          [von + 0.25, asche],
          [bis - 0.2, asche],
          [bis - 0.03, asche + 0.25],
          [bis - 0.03, unten],
        ],
        -0.5,
        0.5,
      ),
    );
  if (!genietet) return;
  teil.beidseits.fein(
    "stahl_matt",
    stufen(unten + 0.07, oben - halb - 0.05, 5).map((y) =>
      nieten(
        [
          [von + 0.11, y],
          [bis - 0.07, y],
        ],
        halb,
        0.13,
      ),
    ),
  );
  const hinten = teil.mit((f) => f.stirn().nach(bis));
  hinten.grob("eisen", platte(rechteck(-0.17, 0.17, 1.15, 1.42, 0.1), 0, 0.03));
  hinten.fein(
    "messing",
    flacheisen(
      [
        [-0.2, 1.28],
        [0.24, 1.28],
      ],
      0.03,
      0.03,
      0.045,
    ),
    bolzen([0, oben - 0.14], 0.04, 0, 0.08),
    rohr(
      [
        [0, oben - 0.14, 0.07],
        [0.3, oben - 0.02, 0.09],
      ],
      0.014,
    ),
  );
}

/** Schaftprofile: (Radius, Höhe) -> Punkte über der Kehle bis in die Mündung */
const KAMINE: Record<Masse["kamin"]["form"], (r: number, h: number) => Zug> = {
  kobel: (r, h) => [
    [r * 0.94, 0.34],
    [r * 1.1, 0.355],
    [r * 1.1, 0.39],
    [r * 0.94, 0.405],
    [r * 1.28, h - 0.2],
    [r * 1.36, h - 0.15],
    [r * 1.6, h - 0.11],
    [r * 1.6, h - 0.07],
    [r * 1.34, h - 0.05],
    [r * 1.32, h],
  ],
  kegel: (r, h) => [
    [r * 0.92, 0.3],
    [r * 1.3, h - 0.08],
    [r * 1.48, h - 0.06],
    [r * 1.48, h],
  ],
  krempe: (r, h) => [
    [r, h - 0.3],
    [r * 1.12, h - 0.18],
    [r * 1.55, h - 0.11],
    [r * 1.55, h - 0.08],
    [r * 1.1, h - 0.05],
    [r * 1.08, h],
  ],
  trompete: (r, h) => [
    [r, h - 0.42],
    [r * 1.1, h - 0.24],
    [r * 1.4, h - 0.09],
    [r * 1.85, h - 0.02],
    [r * 1.85, h],
  ],
  funkenfang: (r, h) => [
    [r * 0.85, h - 1.5],
    [r, h - 1.48],
    [r * 1.85, h - 0.42],
    [r * 1.95, h - 0.4],
    [r * 1.95, h - 0.36],
    [r * 1.15, h - 0.24],
    [r * 1.3, h - 0.03],
    [r * 1.3, h],
  ],
  deckel: (r, h) => [
    [r, h * 0.5],
    [r * 2.4, h - 0.18],
    [r * 2.4, h - 0.13],
    [r * 1.9, h - 0.05],
    [r * 1.2, h],
  ],
  trichter: (r, h) => [
    [r, 0.28],
    [r * 2.3, h - 0.1],
    [r * 2.42, h - 0.08],
    [r * 2.42, h],
  ],
  rohr: (r, h) => [
    [r, h - 0.07],
    [r * 1.14, h - 0.05],
    [r * 1.14, h],
  ],
};

export function kamin(teil: Teil, { x, r, oben, form: art, krone }: Masse["kamin"], satz: Satz) {
  const h = oben - scheitel(x, satz);
  const schaft = KAMINE[art](r, h);
  const weite = schaft.at(-1)![0] - 0.025;
  const sitz = aufsatz(teil, x, satz);
  sitz.grob("schlot", drehteil([...kehle(r, r * 0.75), ...schaft, [weite, h]], 20));
  if (krone)
    sitz.grob(
      krone,
      drehteil(
        schaft.filter(([, y]) => y > h - (art === "trompete" ? 0.45 : 0.31)).map(([u, y]) => [u + 0.006, y]),
        20,
      ),
    );
  sitz.fein(
    "schwarz",
    drehteil(
      [
        [weite, h],
        ...schaft
          .filter(([u, y]) => y > h - 0.3 && u - 0.025 < weite)
          .map(([u, y]) => [u - 0.025, y])
          .reverse(),
        [Math.min(weite, r) * 0.85, h - 0.3],
        [0, h - 0.3],
      ],
      20,
    ),
  );
  sitz.fein(
    "feder",
    kreis(0, 0, r * 1.55, 12).map(([u, z]) =>
      niet(0, 0, 0)
        .dreheX(-Math.PI / 2)
        .nach(u, 0.022, z),
    ),
  );
  teil.kind("rauchmuendung", [x, oben, 0], { art: "rauch" });
}

/** Der hohe Kamin der Frühzeit: kommt im Bogen aus der Kesselstirn und endet in einer Blätterkrone. */
export function kronenkamin(teil: Teil, { x, r, oben, knie, naehte, blaetter = 14 }: Masse["kronenkamin"]) {
  const krone = oben - 0.3;
  const hals = stufen(0, 90, 7).map((w) => {
    const bauch = 1 + 0.6 * Math.cos(w * GRAD) ** 2;
    return kreis(0, 0, r, 20).map(([a, z]) => [
      ...plus([x + r + 0.06, knie], polar(r + 0.06 + a * (a > 0 ? bauch : 1), (270 - w) * GRAD)),
      z * bauch,
    ]);
  });
  teil.grob(
    "schlot",
    haut(hals),
    drehteil(
      [
        [r, knie],
        [r, krone],
      ],
      20,
    ).nach(x),
  );
  const achse = teil.an(x);
  achse.grob(
    "schlot",
    drehteil(
      [
        [r, knie + 0.28],
        [r + 0.04, knie + 0.28],
        [r + 0.04, knie + 0.33],
        [r, knie + 0.33],
      ],
      20,
    ),
  );
  for (const y of [...naehte, krone]) {
    achse.grob(
      "schlot",
      drehteil(
        [
          [r, y - 0.035],
          [r + 0.01, y - 0.035],
          [r + 0.01, y + 0.035],
          [r, y + 0.035],
        ],
        20,
      ),
    );
    achse.fein(
      "stahl",
      reihe(14, (k) => niet(0, y, r + 0.008, 0.012).dreheY((2 * Math.PI * k) / 14)),
    );
  }
  const kelch = drehteil(
    [
      [r, krone],
      [r + 0.012, krone + 0.08],
      [r + 0.045, krone + 0.16],
    ],
    blaetter,
    50,
  );
  const ecke = (k: number, weite: number, h: number) => polar(weite, (2 * Math.PI * k) / blaetter).toSpliced(1, 0, h);
  achse.grob(
    "schlot",
    kelch,
    form(
      reihe(blaetter, (k) => [
        ecke(k, r + 0.045, krone + 0.16),
        ecke(k + 0.5, r + 0.14, oben),
        ecke(k + 1, r + 0.045, krone + 0.16),
      ]),
      50,
    ),
  );
  achse.fein("schwarz", walze(r - 0.012, krone - 0.05, krone + 0.04, 20));
  teil.kind("rauchmuendung", [x, oben, 0], { art: "rauch" });
}

export function dome(
  teil: Teil,
  { x, r, oben, feld = "kessel", stich = r * 0.6, ring = "messing" }: Masse["dome"],
  satz: Satz,
) {
  const h = oben - scheitel(x, satz);
  const sitz = aufsatz(teil, x, satz);
  sitz.grob(feld, drehteil([...kehle(r, Math.min(0.1, r * 0.5)), ...haube(r, h, stich)], r > 0.2 ? 24 : 16));
  sitz.fein(
    ring,
    drehteil(
      [
        [r + 0.008, h - stich - 0.035],
        [r + 0.008, h - stich],
      ],
      r > 0.2 ? 24 : 16,
    ),
  );
  sitz.fein(
    "messing",
    drehteil(
      [
        [0.05, h - 0.01],
        [0.025, h + 0.025],
        [0.035, h + 0.05],
        [0, h + 0.07],
      ],
      8,
    ),
  );
}

/** Kasten auf dem Kessel; die Rohre folgen dem Mantel und enden dicht vor dem Rad. */
export function sandkasten(teil: Teil, { x, laenge, oben, zu }: Masse["sandkasten"], satz: Satz) {
  const { y, r } = satz.kessel!;
  if (laenge && oben) {
    const [h, sitz] = [oben - y - r, aufsatz(teil, x, satz)];
    const ring = ([mehr, hoch]: Punkt) =>
      runde(
        [
          [-1, -1],
          [1, -1],
          [1, -0.35],
          [1, 0.35],
          [1, 1],
          [-1, 1],
          [-1, 0.35],
          [-1, -0.35],
        ].map(([u, v]) => [u * (laenge / 2 + mehr), v * (0.27 + mehr)]),
        [0.08, 0.08, 0, 0, 0.08, 0.08, 0, 0],
        { zu: true },
      ).map(([u, z]) => [u, hoch, z]);
    sitz.grob(
      "lok",
      haut(
        [
          [0.035, -0.02],
          [0.035, 0.02],
          [0, 0.08],
          [0, 0.2],
          [0, h - 0.08],
        ].map(ring),
      ),
    );
    sitz.grob(
      "dunkel",
      haut(
        [
          [0, h - 0.08],
          [0.025, h - 0.08],
          [0.025, h - 0.05],
          [-0.07, h],
        ].map(ring),
        { deckel: true },
      ),
    );
    sitz.fein(
      "messing",
      drehteil(
        [
          [0.12, h],
          [0.12, h + 0.025],
          [0.03, h + 0.045],
          [0.03, h + 0.08],
          [0, h + 0.085],
        ],
        12,
      ),
    );
  }
  for (const [i, ziel] of zu.entries()) {
    const ab = x + Math.sign(ziel - x) * 0.13;
    const amMantel = stufen(62, 0, 4).map((w) => [
      ab,
      y + (r + 0.03) * Math.sin(w * GRAD),
      (r + 0.03) * Math.cos(w * GRAD),
    ]);
    const fall = runde(
      [
        amMantel.at(-1)!,
        [ab, y - r * 0.8, r + 0.04],
        [ziel, satz.umlauf?.weg.at(-1)?.[1] ?? 1.1, 0.75],
        [ziel, 0.4, 0.75],
        [ziel + Math.sign(x - ziel || 1) * 0.14, 0.09, 0.75],
      ],
      0.2,
    );
    teil.beidseits.fein("eisen", rohr([...amMantel.slice(0, -1), ...fall], 0.02));
    for (const s of [-1, 1])
      teil.kind(`sand_${Math.round(x * 10)}_${i}${s > 0 ? "l" : "r"}`, fall.at(-1)!.with(2, s * 0.75), { art: "sand" });
  }
}

/** Doppelventil mit Feder und Hebel ins Führerhaus oder, mit `waage`, ein einzelnes an der Federwaage */
export function ventile(teil: Teil, { x, hoehe, fuss, waage, feld = "messing" }: Masse["ventile"], satz: Satz) {
  const y = fuss ?? scheitel(x, satz);
  const sitz = teil.an(x, y);
  const saeule = drehteil(
    [
      [0.085, -0.03],
      [0.085, 0.05],
      [0.05, 0.1],
      [0.045, hoehe - 0.1],
      [0.07, hoehe - 0.04],
      [0.07, hoehe],
      [0, hoehe],
    ],
    10,
  );
  teil.kind(`ventil_${Math.round(x * 10)}`, [x, y + hoehe, 0], { art: "ventil" });
  if (waage) {
    sitz.grob(feld, saeule).fein(
      "stahl",
      flacheisen(
        [
          [-0.08, hoehe + 0.02],
          [waage, hoehe + 0.04],
        ],
        0.03,
        -0.01,
        0.01,
      ),
      rohr(
        [
          [waage - 0.02, hoehe + 0.04, 0],
          [waage - 0.02, (satz.kessel ? scheitel(x, satz) - y : 0) - 0.02, 0],
        ],
        0.008,
      ),
    );
    sitz.fein("messing", walze(0.024, 0.05, hoehe * 0.8, 8).nach(waage - 0.02));
    return;
  }
  sitz.grob(
    "dunkel",
    drehteil(
      [
        [0.25, -0.08],
        [0.22, 0.05],
        [0.2, 0.08],
        [0, 0.08],
      ],
      16,
    ).bilde(([u, h, z]) => [u, h, z * 0.62]),
  );
  sitz.grob(feld, saeule.nach(-0.11, 0.06), saeule.nach(0.11, 0.06));
  sitz.fein(
    "stahl",
    flacheisen(
      [
        [-0.16, hoehe + 0.08],
        [0.16, hoehe + 0.08],
        [0.62, hoehe + 0.14],
      ],
      0.035,
      -0.012,
      0.012,
    ),
  );
  sitz.fein(
    "feder",
    drehteil(
      stufen(0.08, hoehe + 0.06, 8).map((h, k) => [k % 2 ? 0.036 : 0.024, h]),
      5,
    ),
  );
}

export function pfeife(teil: Teil, { x, y, z = 0, hoehe = 0.34 }: Masse["pfeife"]) {
  const h = hoehe;
  teil.an(x, y, z).fein(
    "messing",
    drehteil(
      [
        [0.03, -0.08],
        [0.016, 0.03],
        [0.016, h - 0.21],
        [0.042, h - 0.18],
        [0.015, h - 0.16],
        [0.04, h - 0.15],
        [0.04, h - 0.03],
        [0.012, h],
        [0, h + 0.03],
      ],
      8,
    ),
    rohr(
      [
        [0, h - 0.23, 0],
        [0.14, h - 0.18, 0],
      ],
      0.008,
      { n: 3 },
    ),
  );
  teil.kind("pfeife", [x, y + h, z], { art: "pfeife" });
}

export function glocke(teil: Teil, { x }: Masse["glocke"], satz: Satz) {
  const sitz = teil.an(x, scheitel(x, satz));
  sitz.grob(
    "messing",
    drehteil(
      [
        [0, 0.17],
        [0.135, 0.16],
        [0.1, 0.21],
        [0.08, 0.32],
        [0.05, 0.37],
        [0, 0.38],
      ],
      14,
    ),
  );
  sitz.fein(
    "eisen",
    walze(0.06, -0.03, 0.06, 8).nach(0.17),
    rohr(
      [
        [0.17, 0, 0],
        [0.19, 0.47, 0],
        [0, 0.47, 0],
        [0, 0.36, 0],
      ],
      0.02,
      { biege: 0.1 },
    ),
    kugel(0.028).nach(0, 0.14),
  );
}

/** Handstange auf Stützen; `winkel` zählt von der Kesselmitte nach oben. */
export function handlauf(
  teil: Teil,
  { stuetzen, von, bis, winkel = 24, abstand = 0.07 }: Masse["handlauf"],
  satz: Satz,
) {
  const weite = Math.max(...stuetzen.map((x) => mantelBei(x, satz).r)) + abstand;
  const punkt = (x: number, r: number) => [
    x,
    satz.kessel!.y + r * Math.sin(winkel * GRAD),
    r * Math.cos(winkel * GRAD),
  ];
  teil.beidseits.fein(
    "stahl",
    rohr([punkt(von, weite), punkt(bis, weite)], 0.016, { deckel: true }),
    stuetzen.map((x) => [
      rohr([punkt(x, mantelBei(x, satz).r - 0.01), punkt(x, weite)], 0.014, { n: 4 }),
      kugel(0.032, 4).nach(...punkt(x, weite)),
    ]),
  );
}

/** Speiseventil an der Kesselflanke; `weg` führt von dort zur Strahlpumpe. */
export function speisung(teil: Teil, { x, weg }: Masse["speisung"], satz: Satz) {
  const { y, r } = satz.kessel!;
  const [seite, z] = [teil.beidseits, r + 0.09];
  seite.fein(
    "messing",
    bolzen([x, y], 0.075, r - 0.02, r + 0.025),
    bolzen([x, y], 0.035, r, z, 6),
    drehteil(
      [
        [0, -0.14],
        [0.06, -0.14],
        [0.06, -0.11],
        [0.035, -0.1],
        [0.06, -0.03],
        [0.06, 0.04],
        [0.03, 0.08],
        [0.02, 0.13],
        [0, 0.13],
      ],
      8,
    ).nach(x, y, z),
  );
  seite.fein("kupfer", rohr([[x, y - 0.1, z], ...weg], 0.026, { biege: 0.16 }));
}

export function luftpumpe(teil: Teil, { x, y, z }: Masse["luftpumpe"]) {
  const sitz = teil.an(x, y, z);
  const topf = (h: number) => [
    walze(0.125, h, h + 0.3, 10),
    walze(0.15, h, h + 0.035, 10),
    walze(0.15, h + 0.265, h + 0.31, 10),
  ];
  sitz
    .grob("eisen", topf(0), topf(0.46))
    .fein("stahl", walze(0.05, 0.3, 0.46, 6))
    .fein("messing", walze(0.035, 0.77, 0.88, 6));
  sitz.fein("eisen", quader(-0.08, 0.08, 0.1, 0.66, -0.3 * Math.sign(z), 0));
}

/** Verkleidete Rauchkammer mit Bug, Keil um den Kamin, Haube über Dom und Sandkasten */
export function windschneide(
  teil: Teil,
  { spitze, spitzeOben, von, bis, r, fuss, kamin: k, haube: hb }: Masse["windschneide"],
  satz: Satz,
) {
  const y = satz.kessel!.y;
  const hufeisen = [[r, fuss], [r, (fuss + y) / 2], ...bogen(0, y, r, 0, 180, 16), [-r, (fuss + y) / 2], [-r, fuss]];
  const bugpunkt =
    (t: number) =>
    ([z, h]: Punkt) => {
      const hoch = (h - fuss) / (y + r - fuss);
      return [
        von + (spitze + 0.3 * hoch - von) * t,
        fuss + hoch * (y + r - fuss - (y + r - spitzeOben) * t ** 2.2),
        z * (1 - t ** 1.6) + Math.sign(Math.round(z * 1e4)) * 0.006 * t,
      ];
    };
  const schnitt = (x: number, mehr = 0) =>
    hufeisen.map(([z, h]) => [x, h > y ? y + (h - y) * (1 + mehr) : h, z * (1 + mehr)]);
  teil.grob(
    "lok",
    haut(
      stufen(1, 0, 7).map((t) => hufeisen.map(bugpunkt(t))),
      { offen: true },
    ),
  );
  teil.grob("rauch", haut([schnitt(von), schnitt(bis)], { deckel: true }));
  teil.fein(
    "messing",
    haut([schnitt(von - 0.02, 0.012), schnitt(von + 0.025, 0.012)], { offen: true }),
    rohr(
      hufeisen
        .slice(0, 11)
        .map(bugpunkt(1))
        .map((p) => p.with(2, 0)),
      0.018,
    ),
  );
  teil.beidseits.fein(
    "feder",
    [von + 0.12, bis - 0.06].map((x) =>
      nieten(
        [
          [x, fuss + 0.08],
          [x, y - 0.05],
        ],
        r,
        0.14,
      ),
    ),
  );
  teil.an(0, y).fein(
    "feder",
    [von + 0.12, bis - 0.06].map((x) => stufen(-170, -10, 15).map((w) => niet(x, 0, r - 0.003).dreheX(w * GRAD))),
  );
  // Fuge, Bänder und Griff der Bugtür
  const aufBug = (t: number, h: number) => bugpunkt(t)([r, h]).map((v, i) => v + [-0.006, 0, 0.01][i]);
  teil.beidseits.fein(
    "linie",
    rohr(
      [
        ...stufen(0.12, 0.86, 4).map((t) => aufBug(t, fuss + 0.14)),
        ...stufen(0.86, 0.12, 4).map((t) => aufBug(t, y)),
        aufBug(0.12, fuss + 0.14),
      ],
      0.009,
      { n: 3 },
    ),
  );
  teil.beidseits.fein(
    "stahl",
    [fuss + 0.36, y - 0.22].map((h) =>
      rohr(
        stufen(0, 0.5, 4).map((t) => aufBug(t, h)),
        0.02,
        { n: 4, deckel: true },
      ),
    ),
  );

  /** Tropfen im Grundriss: hinten rund, vorn spitz */
  const tropfen = (vorn: number, x: number, halb: number, h: number) => {
    const flanke = stufen(0.2, 0.8, 3).map((t) => [x + (vorn - x) * t, halb * (1 - t ** 1.8)]);
    return [...bogen(x, 0, halb, -90, 90, 10), ...flanke, [vorn, 0], ...flanke.map(([u, z]) => [u, -z]).reverse()].map(
      ([u, z]) => [u, h, z],
    );
  };
  const kaminring = (h: number, mehr = 0) =>
    tropfen(mische([k.vornUnten], [k.vornOben], (h - y - r) / (k.oben - y - r))[0] - mehr * 2, k.x, k.r + mehr, h);
  teil.grob(
    "schlot",
    haut([kaminring(y + r - 0.3, 0.09), kaminring(y + r, 0.035), kaminring(y + r + 0.16), kaminring(k.oben)], {
      deckel: true,
    }),
  );
  teil.grob(
    "kupfer",
    haut([
      kaminring(k.oben - 0.11),
      kaminring(k.oben - 0.07, 0.03),
      kaminring(k.oben - 0.02, 0.03),
      kaminring(k.oben + 0.002),
    ]),
  );
  teil.fein("schwarz", walze(k.r - 0.04, k.oben, k.oben + 0.008, 16).nach(k.x));
  teil.kind("rauchmuendung", [k.x, k.oben, 0], { art: "rauch" });

  const haubenring = ([ein, h]: Punkt) => {
    const halb = hb.halb - ein;
    const ring = tropfen(hb.von + ein * 2.5 + 0.3 * (h - y - r), hb.von + 1.2, halb, h);
    return [
      ...bei(bogen(hb.bis - hb.halb, 0, halb, -90, 90, 10), 0).map(([u, z]) => [u, h, z]),
      ...ring.slice(10),
      ring[0],
    ];
  };
  const kante = stufen(0, 90, 4).map((w) => [0.2 * (1 - Math.cos(w * GRAD)), hb.oben - 0.2 + 0.2 * Math.sin(w * GRAD)]);
  teil.grob(
    "lok",
    haut([[-0.1, y + r - 0.36], [-0.02, y + r - 0.04], [0, y + r + 0.12], ...kante].map(haubenring), { deckel: true }),
  );
  teil.fein(
    "messing",
    haut(
      [
        [-0.008, hb.oben - 0.25],
        [-0.008, hb.oben - 0.215],
      ].map(haubenring),
    ),
  );
  teil.grob(
    "messing",
    vereine(
      hb.deckel.map((x) =>
        drehteil(
          [
            [0.19, -0.02],
            [0.19, 0.04],
            [0.12, 0.08],
            [0.03, 0.1],
            [0, 0.15],
          ],
          12,
        ).nach(x, hb.oben),
      ),
    ),
  );
}
