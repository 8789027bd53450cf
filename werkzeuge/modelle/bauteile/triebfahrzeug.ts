// Kästen und Stromabnehmer der Elektroloks und Triebwagen.
import type { Feld } from "../baukasten/farben";
import {
  blatt,
  bogen,
  drehteil,
  type Form,
  GRAD,
  haut,
  kugel,
  nachbarn,
  normale,
  type Punkt,
  quader,
  rechteck,
  reihe,
  rohr,
  skalar,
  strich,
  stufen,
  walze,
  woelbung,
} from "../baukasten/formen";
import type { Masse, Satz } from "../baukasten/satz";
import type { Teil } from "../baukasten/teil";
import { dach, fenster, wand, zierfeld } from "./aufbau";

export function triebkasten(teil: Teil, m: Masse["triebkasten"], satz: Satz) {
  const { von, bis, boden, bruestung, traufe, stich, halb, tueren = [], oberlicht, baenke = [] } = m;
  const [unten, oben] = m.felder ?? ["lok", "lok"];
  const [seite, hoehe] = [teil.beidseits, woelbung(halb, traufe, stich)];
  const luke = ([a, b]: readonly number[]) =>
    rechteck(a, b, bruestung + 0.08, traufe - 0.2, [0.02, 0.02, 0.08, 0.08], 2);
  const luken = [...m.fenster, ...tueren.map(([a, b]) => [a + 0.12, b - 0.12])].map(luke);
  wand(seite, [unten, "innen_holz"], rechteck(von, bis, boden, bruestung), halb, 0.05);
  wand(seite, [oben, "innen_holz"], rechteck(von, bis, bruestung, traufe), halb, 0.05, luken);
  for (const loch of luken) fenster(seite, loch, halb, "fensterrahmen");
  seite.fein(
    "dunkel",
    [boden + 0.03, bruestung].map((y) => quader(von, bis, y - 0.03, y + 0.03, halb, halb + 0.018)),
  );
  for (const [a, b] of nachbarn([von, ...tueren.flat(), bis])) {
    for (const [x0, x1] of nachbarn(stufen(a, b, Math.ceil((b - a) / 1.7)))) {
      if (x1 - x0 > 0.45) zierfeld(seite, x0, x1, boden + 0.04, bruestung - 0.02, halb);
    }
  }
  for (const [a, b] of tueren) {
    seite.fein("schwarz", strich(rechteck(a, b, boden + 0.02, traufe - 0.08), 0.018, halb, true));
    seite.fein(
      "messing",
      [a - 0.06, b + 0.06].map((x) =>
        rohr(
          [
            [x, boden + 0.2, halb + 0.05],
            [x, bruestung + 0.3, halb + 0.05],
          ],
          0.015,
        ),
      ),
    );
  }
  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    const stirn = teil.mit((f) => f.dreheY((s * Math.PI) / 2).nach(x));
    const scheiben = nachbarn(stufen(0.08 - halb, halb - 0.08, m.stirnfenster)).map(([a, b]) =>
      luke([a + 0.07, b - 0.07]),
    );
    const giebel = [[-halb, bruestung], [halb, bruestung], ...stufen(halb, -halb, 8).map((z) => [z, hoehe(z)])];
    wand(stirn, [unten, "innen_holz"], rechteck(-halb, halb, boden, bruestung), 0.002, 0.05);
    wand(stirn, [oben, "innen_holz"], giebel, 0.002, 0.05, scheiben);
    for (const loch of scheiben) fenster(stirn, loch, 0.002, "fensterrahmen");
    zierfeld(stirn, -halb, halb, boden + 0.04, bruestung - 0.02, 0.002);
  }
  teil.fein("innen_boden", quader(von, bis, boden, boden + 0.04, 0.05 - halb, halb - 0.05));
  seite.fein(
    "bank",
    baenke.flatMap((x) => [
      quader(x - 0.45, x + 0.45, boden + 0.38, boden + 0.45, 0.3, halb - 0.08),
      quader(x - 0.03, x + 0.03, boden, boden + 1.05, 0.3, halb - 0.08),
    ]),
  );
  dach(teil, { von: von - 0.15, bis: bis + 0.15, halb: halb + 0.07, hoehe });
  satz.innenlicht = [von, bis, bruestung, traufe, halb];
  if (!oberlicht) return;
  const [o0, o1, first] = [oberlicht[0], oberlicht[1], traufe + stich];
  teil.grob(oben, quader(o0, o1, first - 0.08, first + 0.18, -0.5, 0.5));
  seite.fein(
    "schwarz",
    stufen(o0 + 0.4, o1 - 0.4, Math.round((o1 - o0) / 0.7)).map((x) =>
      strich(
        [
          [x - 0.2, first + 0.09],
          [x + 0.2, first + 0.09],
        ],
        0.08,
        0.5,
      ),
    ),
  );
  dach(teil, {
    von: o0 - 0.08,
    bis: o1 + 0.08,
    halb: 0.58,
    hoehe: woelbung(0.58, first + 0.16, 0.08),
    decke: "dach",
    n: 4,
  });
}

/** Schräge Haube über Umspannern und Widerständen, mit Lüftungsschlitzen */
export function vorbau(teil: Teil, { von, bis, boden, hoch, tief, halb }: Masse["vorbau"]) {
  const schnitt = (x: number, oben: number) =>
    rechteck(-halb, halb, boden, oben, [0, 0, 0.16, 0.16]).map(([z, y]) => [x, y, z]);
  const s = Math.sign(bis - von);
  teil.grob(
    "lok",
    haut([schnitt(von, hoch), schnitt(bis - s * 0.2, tief), schnitt(bis, tief - 0.16)], { deckel: true }),
  );
  const [a, b] = [Math.min(von, bis), Math.max(von, bis)];
  for (const [x0, x1] of nachbarn(stufen(a + 0.1, b - 0.1, Math.ceil((b - a) / 1.2)))) {
    zierfeld(teil.beidseits, x0, x1, boden, tief - 0.16, halb);
    teil.beidseits.fein(
      "schwarz",
      stufen(boden + 0.22, tief - 0.38, 3).map((y) =>
        strich(
          [
            [x0 + 0.22, y],
            [x1 - 0.22, y],
          ],
          0.03,
          halb,
        ),
      ),
    );
  }
}

const isolator = (x: number, y: number, z: number) =>
  drehteil(
    stufen(-0.16, 0, 6).map((h, k) => [k % 2 ? 0.07 : 0.04, h]),
    8,
  ).nach(x, y, z);

/** Schleifbügel, gesenkt gebaut; `nach` 1 legt ihn nach hinten. */
export function buegel(teil: Teil, { x, y, laenge, nach, z = 0, breite = 0.5 }: Masse["buegel"]) {
  const [dx, dy] = [nach * laenge * Math.cos(9 * GRAD), laenge * Math.sin(9 * GRAD)];
  const nummer = teil.kinder.filter(({ extras }) => extras.art === "hebel").length;
  const hebel = teil.kind(`buegel${nummer}`, [x, y, z], {
    art: "hebel",
    kennung: `buegel${nummer}`,
    spitze: [-dx, 0, dy],
  });
  const bei = (t: number, quer: number) => [x + dx * t, y + dy * t, z + quer];
  hebel.fein(
    "stahl_matt",
    rohr([bei(0, -0.2), bei(0.55, -0.16), bei(1, -breite), bei(1, breite), bei(0.55, 0.16), bei(0, 0.2)], 0.02, {
      biege: 0.14,
    }),
  );
  hebel.fein("stahl_matt", rohr([bei(0, -0.2), bei(0.55, 0.16), bei(0.55, -0.16), bei(0, 0.2)], 0.01, { n: 3 }));
  hebel.fein("kupfer", rohr([bei(1, 0.1 - breite), bei(1, breite - 0.1)], 0.028));
  teil.fein(
    "skala",
    [-0.22, 0.22].map((quer) => isolator(x, y, z + quer)),
  );
  teil.fein(
    "eisen",
    rohr([bei(0, -0.28), bei(0, 0.28)], 0.03),
    rohr([bei(0, 0), [x - nach * 0.5, y - 0.08, z]], 0.035),
  );
}

/** Drei Bügel übereinander greifen seitlich an die drei Drähte der Versuchsbahn. */
export function strommast(teil: Teil, { x, unten, oben }: Masse["strommast"]) {
  teil.grob("eisen", walze(0.08, unten, oben, 10).nach(x), kugel(0.11).nach(x, oben));
  for (const y of stufen(oben - 1.15, oben - 0.2, 2)) {
    teil.fein("skala", isolator(x, y + 0.08, 0), walze(0.12, y - 0.05, y + 0.05, 8).nach(x));
    const rahmen = [
      [x, y, 0.08],
      [x + 0.55, y - 0.17, 0.8],
      [x + 0.55, y + 0.17, 0.8],
      [x, y, 0.08],
    ];
    teil.fein("kupfer", rohr(rahmen, 0.018, { biege: 0.08 }));
  }
}

/** Der Kamin eines Kessels, der im Wagenkasten steht */
export function auspuff(teil: Teil, { x, unten, oben, r }: Masse["auspuff"]) {
  teil.grob(
    "schlot",
    drehteil(
      [
        [r * 1.6, unten],
        [r, unten + 0.12],
        [r, oben - 0.06],
        [r * 1.2, oben - 0.05],
        [r * 1.2, oben],
      ],
      16,
    ).nach(x),
  );
  teil.fein("schwarz", walze(r * 1.15, oben - 0.04, oben - 0.01, 16).nach(x));
  teil.fein("innen_eisen", walze(0.45, 1.3, unten - 0.3, 12).nach(x));
  teil.kind("rauchmuendung", [x, oben, 0], { art: "rauch" });
}

const GLATT = { boden: 0.55, halb: 1.5, dach: 3.84, nase: 4.6 };

/** Glatter Kasten eines Schnelltriebzugs; Streifen und Fensterband sind Bahnen derselben Haut. */
export function stromlinie(teil: Teil, { von, bis, nase, fenster: mitFenstern }: Masse["stromlinie"]) {
  const { boden, halb, dach: first } = GLATT;
  const flanke: [Punkt, Feld][] = [
    [[halb - 0.22, boden], "dach"],
    [[halb - 0.04, 1.05], "lok"],
    [[halb, 1.6], "linie"],
    [[halb, 1.82], "lok"],
    [[halb, 2.02], mitFenstern ? "schwarz" : "lok"],
    ...bogen(halb - 1, first - 1, 1, 0, 90, 5).map((p, i): [Punkt, Feld] => [p, i < 3 ? "lok" : "dach"]),
    [[0, first], "dach"],
  ];
  const [spitze, s] = nase === "hinten" ? [bis, -1] : [von, 1];
  /** t = 0 an der Spitze, 1 wo der volle Querschnitt beginnt */
  const imBug = (t: number, [z, y]: Punkt) => {
    const hoechste = 1.45 + (first - 1.45) * Math.sin((t * Math.PI) / 2) ** 0.9;
    const breite = 0.5 + 0.5 * Math.sin((Math.min(1, t * 1.5) * Math.PI) / 2);
    return [
      spitze + s * GLATT.nase * t * (0.3 + 0.7 * t),
      boden + ((y - boden) * (hoechste - boden)) / (first - boden),
      z * breite,
    ];
  };
  const stationen = nase ? stufen(0, 1, 8) : [];
  const laengs = (p: Punkt) => [
    ...stationen.map((t) => imBug(t, p)),
    ...(nase ? [s > 0 ? bis : von] : [von, bis]).map((x) => [x, p[1], p[0]]),
  ];
  for (const [[a, feld], [b]] of nachbarn(flanke)) {
    const bahn = haut([laengs(a), laengs(b)], { offen: true, weich: 60 });
    teil.beidseits.grob(feld, nachAussen(bahn));
  }
  const umriss = [
    ...flanke.map(([p]) => p),
    ...flanke
      .map(([[z, y]]) => [-z, y])
      .reverse()
      .slice(1),
  ];
  for (const x of [von, bis]) {
    if (nase && x === spitze)
      teil.grob(
        "lok",
        haut(
          [
            umriss.map((p) => imBug(0, p)),
            umriss.map((p) =>
              imBug(0, p)
                .with(0, spitze - s * 0.12)
                .with(2, p[0] * 0.3),
            ),
          ],
          { deckel: true },
        ),
      );
    else teil.grob("gummi", blatt(umriss, 0).stirn().nach(x), quader(x - 0.28, x + 0.28, 1.1, 3.4, -1.2, 1.2));
  }
  if (mitFenstern) {
    const scheiben = reihe(11, (k) =>
      blatt(rechteck(0, 1.45, 2.12, 2.76, 0.08, 2), halb + 0.006).nach(von + 3 + k * 1.85),
    );
    teil.beidseits.netz("scheiben", { stoff: "m_scheibe" }, "scheibe", scheiben);
    teil.beidseits.fein(
      "dunkel",
      [von + 0.8, bis - 1.8].map((x) => strich(rechteck(x, x + 1, 1.1, 2.84, 0.1), 0.025, halb, true)),
    );
  } else {
    teil.beidseits.fein(
      "dunkel",
      stufen(von + 6, bis - 7, 5).flatMap((x) =>
        stufen(2.3, 2.75, 3).map((y) =>
          strich(
            [
              [x, y],
              [x + 1.1, y],
            ],
            0.05,
            halb,
          ),
        ),
      ),
    );
  }
  if (!nase) return;
  const scheibe = stufen(0.42, 0.66, 3).map((t) =>
    [
      [-0.95, 3.71],
      [-0.5, first],
      [0.5, first],
      [0.95, 3.71],
    ]
      .map((p) => imBug(t, p))
      .map(([x, y, z]) => [x - s * 0.02, y + 0.025, z]),
  );
  teil.grob("schwarz", haut(scheibe, { offen: true }));
}

/** Eine flache Bahn hat kein Innen: sie soll von der Längsachse des Wagens wegschauen. */
function nachAussen(bahn: Form): Form {
  const flaeche = bahn.stuecke[0].flaechen.at(-1)!;
  const [, y, z] = flaeche[0];
  return skalar(normale(flaeche), [0, y - 2, z]) < 0 ? bahn.gekehrt() : bahn;
}
