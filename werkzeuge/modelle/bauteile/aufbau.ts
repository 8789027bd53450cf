// Führerhaus, Umlauf, Kästen, Tenderaufbauten, Laternen und Schilder. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import type { Feld } from "../baukasten/farben";
import type { Punkt, Zug } from "../baukasten/formen";
import {
  bei,
  blatt,
  bogen,
  bolzen,
  drehteil,
  flacheisen,
  form,
  haut,
  kreis,
  nachbarn,
  nieten,
  oval,
  platte,
  quader,
  rechteck,
  reihe,
  rohr,
  runde,
  schrift,
  strich,
  stufen,
  tafel,
  vereine,
  walze,
  woelbung,
  zarge,
  zufall,
} from "../baukasten/formen";
import type { Masse, Satz } from "../baukasten/satz";
import type { Teil } from "../baukasten/teil";

/** Wand mit echten Öffnungen, außen bei z, innen in eigener Farbe */
export function wand(
  teil: Teil,
  [aussen, innen]: readonly Feld[],
  umriss: Zug,
  z: number,
  dicke: number,
  loecher: Zug[] = [],
) {
  teil.grob(aussen, blatt(umriss, z, loecher), zarge(umriss, z - dicke, z, loecher));
  teil.fein(innen, blatt(umriss, z - dicke, loecher).gekehrt());
}

interface Dachmasse {
  von: number;
  bis: number;
  halb: number;
  hoehe: (z: number) => number;
  keil?: number;
  feld?: Feld;
  decke?: Feld;
  n?: number;
}

/** Gewölbtes Dach samt Decke; mit `keil` läuft es vorn spitz zu. */
export function dach(
  teil: Teil,
  { von, bis, halb, hoehe, keil = 0, feld = "dach", decke = "innen_decke", n = 10 }: Dachmasse,
) {
  const quer = stufen(-halb, halb, n);
  const linie = (vorn: boolean, mehr: number) =>
    quer.map((z) => [vorn ? von - keil * (1 - Math.abs(z) / halb) : bis, hoehe(z) + mehr, z]);
  const [vo, ho, vu, hu] = [linie(true, 0.045), linie(false, 0.045), linie(true, 0), linie(false, 0)];
  const bahn = (a: Zug, b: Zug) => form(reihe(n, (i) => [a[i], a[i + 1], b[i + 1], b[i]]));
  teil.grob(
    feld,
    bahn(vo, ho),
    bahn(vu, vo),
    bahn(ho, hu),
    form([
      [vu[0], vo[0], ho[0], hu[0]],
      [hu[n], ho[n], vo[n], vu[n]],
    ]),
  );
  teil.fein(decke, bahn(hu, vu));
}

/** Zierfeld: dunkler Rand, innen eine feine Linie mit gerundeten Ecken */
export function zierfeld(seite: Teil, x0: number, x1: number, y0: number, y1: number, z: number) {
  seite.fein("dunkel", strich(rechteck(x0 + 0.075, x1 - 0.075, y0 + 0.075, y1 - 0.075, 0.1), 0.04, z, true));
  seite.fein("linie", strich(rechteck(x0 + 0.102, x1 - 0.102, y0 + 0.102, y1 - 0.102, 0.08), 0.015, z + 0.002, true));
}

export function fenster(teil: Teil, umriss: Zug, z: number, feld: Feld = "messing") {
  teil.fein(feld, strich(umriss, 0.045, z + 0.004, true));
  teil.netz("scheiben", { stoff: "m_scheibe" }, "scheibe", blatt(umriss, z - 0.012));
}

export function fuehrerhaus(teil: Teil, m: Masse["fuehrerhaus"], satz: Satz) {
  const {
    von,
    bis,
    boden,
    bruestung,
    traufe,
    stich,
    halb,
    keil = 0,
    tuer,
    dachBis = bis + 0.1,
    stirnfenster,
    offenAb = bis - 0.4,
  } = m;
  const [seite, farben, hoehe] = [teil.beidseits, ["lok", "innen_wand"] as const, woelbung(halb, traufe, stich)];
  const sturz = traufe - 0.16;
  const luken = m.fenster.map(([a, b]) => rechteck(a, b, bruestung + 0.12, sturz, [0.04, 0.04, 0.12, 0.12]));
  // Tenderloks haben eine Rückwand und halbhohe Türen; Schlepptenderloks schwingen hinten offen aus.
  const ausschnitt = tuer
    ? rechteck(tuer[0], tuer[1], bruestung, sturz, [0.03, 0.03, 0.2, 0.2], 4)
    : runde(
        [
          [bis, bruestung],
          [offenAb, bruestung],
          [offenAb, sturz],
          [bis, sturz + 0.06],
        ],
        [0, 0.3, 0.4, 0],
        { n: 5 },
      );
  const umriss = [[von, boden], [bis, boden], ...(tuer ? [] : ausschnitt), [bis, traufe], [von, traufe]];
  wand(seite, farben, umriss, halb, 0.03, tuer ? [...luken, ausschnitt] : luken);
  seite.fein(tuer ? "dunkel" : "messing", strich(ausschnitt, 0.04, halb + 0.002, Boolean(tuer)));
  for (const luke of luken) fenster(seite, luke, halb, m.fensterFeld);
  for (const [a, b] of tuer ? [[von, tuer[0] - 0.06], tuer, [tuer[1] + 0.06, bis]] : [[von, bis]])
    if (b - a > 0.4) zierfeld(seite, a, b, m.zierAb ?? boden, bruestung, halb);
  seite.fein(
    "lok",
    nieten(
      [
        [von + 0.035, bruestung],
        [von + 0.035, traufe - 0.07],
        [bis - 0.035, traufe - 0.07],
      ],
      halb,
      0.16,
      0.016,
    ),
  );
  if (tuer)
    seite.fein(
      "schwarz",
      strich(
        [
          [tuer[0], bruestung],
          [tuer[0], boden + 0.02],
          [tuer[1], boden + 0.02],
          [tuer[1], bruestung],
        ],
        0.014,
        halb,
      ),
    );
  const griff = (x: number) =>
    rohr(
      [
        [x, boden + 0.15, halb],
        [x, boden + 0.15, halb + 0.07],
        [x, bruestung + 0.15, halb + 0.07],
        [x, bruestung + 0.15, halb],
      ],
      0.016,
      { n: 4 },
    );
  seite.fein(
    "stahl",
    tuer
      ? [griff(tuer[0] - 0.05), griff(tuer[1] + 0.05)]
      : rohr(
          [
            [bis + 0.06, boden, halb - 0.02],
            [bis + 0.06, traufe, halb - 0.02],
          ],
          0.018,
        ),
  );

  // Stirnwände in (z, y); ein Keil besteht aus zwei gescherten Hälften.
  const haelfte = [[0, boden], [halb - 0.002, boden], ...stufen(halb - 0.002, 0, 5).map((z) => [z, hoehe(z)])];
  const auge =
    "rund" in stirnfenster
      ? oval(...stirnfenster.mitte, ...stirnfenster.rund, 18)
      : rechteck(...stirnfenster.eck, 0.07);
  const vorn = (keil ? seite : teil).mit((f) => f.bilde(([z, y, d]) => [von - d - keil * (1 - z / halb), y, z]));
  const drueben = (zug: Zug) => zug.map(([z, y]) => [-z, y]).reverse();
  for (const stirn of tuer ? [vorn, teil.mit((f) => f.stirn().nach(bis))] : [vorn]) {
    if (keil) wand(stirn, farben, haelfte, 0, 0.03, [auge]);
    else wand(stirn, farben, [...haelfte.slice(1), ...drueben(haelfte.slice(1, -1))], 0, 0.03, [auge, drueben(auge)]);
    for (const loch of keil ? [auge] : [auge, drueben(auge)]) {
      fenster(stirn, loch, 0);
      const schirm = loch
        .filter(([, y]) => "rund" in stirnfenster && y > stirnfenster.mitte[1])
        .map(([z, y]) => [z, y + 0.03]);
      if (schirm.length) stirn.fein("dunkel", flacheisen(schirm, 0.014, 0, 0.11));
    }
  }
  dach(teil, { von: von - 0.1, bis: dachBis, halb: halb + 0.07, hoehe, keil, decke: "innen_wand" });
  seite.fein(
    "dach",
    rohr(
      [von - 0.08, dachBis - 0.02].map((x) => [x, hoehe(halb - 0.08) + 0.05, halb - 0.08]),
      0.018,
      { n: 4 },
    ),
  );
  if (!m.ohneLuefter) luefter(teil, (von + bis) / 2, traufe + stich);
  satz.innenlicht = [von, bis, bruestung, traufe, halb];
  stand(teil, { von, bis, boden: m.stand ?? boden, halb }, satz);
}

function luefter(teil: Teil, lx: number, ly: number) {
  teil.grob("lok", quader(lx - 0.35, lx + 0.35, ly, ly + 0.14, -0.3, 0.3)).beidseits.fein(
    "schwarz",
    stufen(lx - 0.24, lx + 0.24, 3).map((x) =>
      strich(
        [
          [x - 0.06, ly + 0.085],
          [x + 0.06, ly + 0.085],
        ],
        0.05,
        0.3,
      ),
    ),
  );
  dach(teil, {
    von: lx - 0.41,
    bis: lx + 0.41,
    halb: 0.37,
    hoehe: woelbung(0.37, ly + 0.12, 0.05),
    decke: "dach",
    n: 4,
  });
}

/** Boden, Stehkesselrückwand, Feuertür, Regler, Uhren, Wasserstand */
export function stand(
  teil: Teil,
  { von, bis, boden: stand, halb, rueckwand = von + 0.45 }: Masse["stand"],
  satz: Satz,
) {
  const { y, r } = satz.kessel!;
  teil.fein("innen_boden", quader(von, bis - 0.01, stand - 0.02, stand + 0.02, 0.03 - halb, halb - 0.03));
  teil.grob(
    "innen_eisen",
    platte([[r, stand], ...bogen(0, y, r, 0, 180, 12), [-r, stand]], rueckwand - 0.44, rueckwand).stirn(),
  );
  const pult = teil.mit((f) => f.stirn().nach(rueckwand));
  pult.fein("stahl_matt", platte(oval(0, stand + 0.42, 0.22, 0.17, 12), 0, 0.04));
  pult.fein(
    "stahl",
    rohr(
      [
        [0, y + r * 0.6, 0],
        [0, y + r * 0.6, 0.1],
        [-0.45, y + r * 0.85, 0.12],
        [-0.45, y + r * 0.85, 0.26],
      ],
      0.02,
    ),
  );
  pult.fein(
    "messing",
    [-0.3, 0.3].map((z) => [
      walze(0.022, y - 0.05, y + 0.3, 6).nach(z, 0, 0.04),
      bolzen([z * 0.7, y + r + 0.25], 0.1, -0.1, -0.03, 12),
    ]),
  );
  pult.fein(
    "skala",
    [-0.21, 0.21].map((z) => blatt(kreis(z, y + r + 0.25, 0.08, 12), -0.025)),
  );
  pult.fein(
    "kupfer",
    [-1, 1].map((s) =>
      rohr(
        [
          [s * 0.21, y + r + 0.2, -0.07],
          [s * 0.21, y + r * 0.8, -0.07],
          [s * (r - 0.08), y, 0.04],
          [s * (r - 0.08), stand, 0.04],
        ],
        0.016,
        { n: 4 },
      ),
    ),
  );
}

/** Laufblech mit Randwinkel; `weg` ist seine Oberkante und darf sich schwingen. */
export function umlauf(teil: Teil, { weg, halb, innen = 0.56, vornZu }: Masse["umlauf"]) {
  const kante = runde(weg, 0.25, { n: 4 });
  const tiefer = (d: number) => kante.map(([x, y]) => [x, y - d]);
  const seite = teil.beidseits;
  seite.grob("eisen", flacheisen(tiefer(0.012), 0.024, innen, halb));
  seite.grob("rahmen", flacheisen(tiefer(0.06), 0.075, halb - 0.05, halb - 0.02));
  seite.fein("linie", strich(tiefer(0.065), 0.014, halb - 0.02));
  teil.grob("eisen", quader(weg[0][0], vornZu, weg[0][1] - 0.024, weg[0][1], -innen, innen));
}

export function radkaesten(teil: Teil, { x, r, ab, text, z = 0.86 }: Masse["radkaesten"], satz: Satz) {
  const y = satz.achsen.find((a) => a.x === x)!.r;
  const fuss = (Math.asin((ab - y) / r) * 180) / Math.PI;
  const rand = (d: number) => bogen(x, y, r - d, fuss + d * 70, 180 - fuss - d * 70, 14);
  const seite = teil.beidseits;
  seite.grob("lok", platte(rand(0), 0.55, z)).fein("messing", flacheisen(rand(0.012), 0.045, z - 0.02, z + 0.012));
  seite.fein("linie", strich(rand(0.08), 0.014, z));
  if (text) schilder(teil, { x, y: ab + (y + r - ab) * 0.38, z, text, hoehe: 0.15 });
}

/** Wasser- oder Kohlenkasten: zwei seitliche oder, ohne `innen`, einer über die ganze Breite mit ausgestelltem Bord */
export function kaesten(
  teil: Teil,
  { von, bis, unten, oben, halb, innen, felder = 1, bord, rund = 0.12 }: Masse["kaesten"],
) {
  const seite = teil.beidseits;
  const grund = (mehr: number) =>
    innen
      ? rechteck(von - mehr, bis, innen, halb + mehr, [0, 0, 0, rund], 4)
      : rechteck(von, bis + mehr, -halb - mehr, halb + mehr, [0, rund, rund, 0], 4);
  (innen ? seite : teil)
    .grob("lok", tafel(grund(0), unten, oben))
    .grob("dunkel", tafel(grund(0.016), oben - 0.02, oben + 0.016));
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
  teil.fein("dunkel", rohr(ring([0.095, bord]), 0.022));
}

/** Kohlenhaufen: ein Hügel mit aufgestreuten Brocken; die Gestalt „leer“ drückt ihn flach. */
export function kohle(
  teil: Teil,
  { von, bis, z: [z0, z1], y, hoehe, brocken, korn = 0.09, beidseits }: Masse["kohle"],
) {
  const wurf = zufall(1903);
  const huegel = (u: number, v: number) => [
    von + (bis - von) * u,
    y + hoehe * (Math.sin(Math.PI * u ** 0.85) * Math.sin(Math.PI * v)) ** 0.7,
    z0 + (z1 - z0) * v,
  ];
  const gitter = stufen(0.001, 0.999, 8).map((u) => stufen(0.001, 0.999, 6).map((v) => huegel(u, v)));
  const stein = () => {
    const [a, b, h] = reihe(3, () => korn * (0.55 + 0.7 * wurf()));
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
    return brocken
      .dreheX(wurf() - 0.5)
      .dreheY(wurf() * 6)
      .nach(...huegel(0.06 + 0.88 * wurf(), 0.1 + 0.8 * wurf()));
  };
  const inhalt = (bis - von) * (z1 - z0) * hoehe * (beidseits ? 1 : 0.5);
  const eigenes = {
    leer: ([x, h, z]: Punkt) => [x, y - 0.03 + (h - y) * 0.05, z],
    extras: { inhalt_voll_m3: inhalt, inhalt_leer_m3: inhalt * 0.05 },
  };
  const wo = beidseits ? teil.beidseits : teil;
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

/** Bremsspindel mit Kurbel */
export function spindel(teil: Teil, { x, z, unten, oben }: Masse["spindel"]) {
  teil
    .an(x, 0, z)
    .fein(
      "eisen",
      drehteil(
        [
          [0.06, unten],
          [0.032, unten + 0.12],
          [0.026, oben - 0.12],
          [0, oben - 0.12],
        ],
        6,
      ),
    )
    .fein(
      "stahl",
      rohr(
        [
          [0, oben - 0.15, 0],
          [0, oben, 0],
          [0.12, oben, 0.14],
          [0.12, oben + 0.13, 0.14],
        ],
        0.014,
        { n: 4 },
      ),
    );
}

/** Bretterwand mit Rungen um den Kohlenraum eines frühen Tenders, vorn offen */
export function bretterkasten(teil: Teil, { von, bis, unten, oben, halb, rungen }: Masse["bretterkasten"]) {
  const seite = teil.beidseits;
  const bretter = nachbarn(stufen(unten, oben, 3));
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
  const bauch = (x: number) => r - (r - boden) * ((x - mitte) / halb) ** 2;
  const [achse, laengs] = [teil.an(0, y), stufen(von, bis, 6)];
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
  const bodenfugen = stufen(-0.6, 0.6, 3).map((t) =>
    strich(
      [-1, 1].map((s) => [t * boden, s * (boden - 0.03) * Math.sqrt(1 - t * t)]),
      0.008,
      halb - 0.04,
    ),
  );
  achse.mit((f) => f.beide().stirn().nach(mitte)).fein("fuge", bodenfugen);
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

/** Öllaterne mit Schornstein und Bügel; y ist ihr Standort, `nach` -1 schaut nach vorn. */
export function laternen(teil: Teil, { x, y, z = 0, r = 0.15, nach = -1 }: Masse["laternen"]) {
  for (const quer of z ? [-z, z] : [0]) {
    const sitz = teil.mit((f) => (nach < 0 ? f.dreheY(Math.PI) : f).nach(x, y + r + 0.07, quer));
    sitz.grob(
      "laterne",
      drehteil(
        [
          [0, -r * 0.8],
          [r * 0.75, -r * 0.7],
          [r, -r * 0.2],
          [r, r * 0.7],
        ],
        14,
      ).laengs(),
      quader(-r * 0.55, r * 0.55, -r - 0.07, -r * 0.6, -r * 0.6, r * 0.6),
      drehteil(
        [
          [r * 0.42, r * 0.8],
          [r * 0.36, r * 1.5],
          [r * 0.56, r * 1.52],
          [0, r * 1.84],
        ],
        9,
      ),
    );
    sitz.fein(
      "messing",
      drehteil(
        [
          [r * 1.06, r * 0.64],
          [r * 1.06, r * 0.88],
          [r * 0.88, r * 0.8],
        ],
        14,
      ).laengs(),
    );
    sitz.fein(
      "stahl_matt",
      rohr(
        bogen(0, r * 0.9, r * 1.02, -30, 210, 6).map(([u, h]) => [0, h * 1.12, u]),
        0.008,
        { n: 3 },
      ),
    );
    const glas = { stoff: "m_lampenglas", uv: ([, h, u]: Punkt) => [(u - quer) / r, (h - y - 0.07) / r - 1] };
    const name = `laternenglas_${[x, y, quer].map((v) => Math.round(v * 10)).join("_")}`;
    sitz.netz(
      name,
      glas,
      "skala",
      drehteil(
        [
          [r * 0.9, r * 0.76],
          [0, r * 0.9],
        ],
        14,
      ).laengs(),
    );
  }
}

/** Gussschild mit fester Aufschrift; mit `name` liegt darüber das Schild für den Namen, den der Spieler vergibt. */
export function schilder(
  teil: Teil,
  { x, y, z, text = "", hoehe = 0.17, breite = text.length * hoehe * 0.52 + 0.14, name }: Masse["schilder"],
) {
  const umriss = rechteck(x - breite / 2, x + breite / 2, y - hoehe / 2, y + hoehe / 2, 0.03, 2);
  if (text) {
    teil.beidseits.fein("messing", platte(umriss, z - 0.03, z + 0.012)).fein(
      "schildgrund",
      strich(
        [
          [x - breite / 2 + 0.018, y],
          [x + breite / 2 - 0.018, y],
        ],
        hoehe - 0.036,
        z + 0.012,
      ),
    );
    teil.fein("zier", schrift(text, hoehe * 0.52).lesbar(x, y, z + 0.016));
  }
  if (!name) return;
  teil.beidseits.netz("namensschild", {}, "messing", platte(umriss, z - 0.03, z + 0.026));
  for (const s of [1, -1]) {
    const feld = form([bei(rechteck(x - breite / 2, x + breite / 2, y - hoehe / 2, y + hoehe / 2), z + 0.03)]);
    const eigenes = {
      uv: ([u, v]: Punkt) => [0.5 + (s * (u - x)) / breite, 0.5 - (v - y) / hoehe],
      extras: { breite_m: breite, hoehe_m: hoehe },
    };
    teil.netz(`namensfeld_${s > 0 ? "l" : "r"}`, eigenes, "messing", s > 0 ? feld : feld.gespiegelt());
  }
}

/** Blechwinkel und Konsolen nach einem Umriss, auf beiden Seiten */
export function bleche(teil: Teil, { umriss, z, feld = "rahmen", loecher = [], niet }: Masse["bleche"]) {
  teil.beidseits.grob(
    feld,
    platte(
      runde(umriss, 0.05, { zu: true, n: 2 }),
      z[0],
      z[1],
      loecher.map(([x, y, r]) => kreis(x, y, r, 12)),
    ),
  );
  if (niet) teil.beidseits.fein("stahl_matt", nieten(niet, z[1], 0.11, 0.015));
}
