// Was den Umriss einer Baureihe ausmacht, in dm von den vorderen Puffern und ab Schienenoberkante. Länge, Raddurchmesser
// und Tender kommen aus dem Lokkatalog.

export type Schlotform = "rohr" | "kobel" | "trichter";
/** "offen": nur ein Geländer; "schild": Schutzwand vorn; "dach": Dach auf Säulen; "haus": geschlossen mit Fenster */
export type Standform = "offen" | "schild" | "dach" | "haus";

export type Aufsatz = readonly [x: number, breite: number, oben: number];
export type Kasten = readonly [von: number, bis: number, oben: number];

export interface Lokumriss {
  /** ohne Tender, über Puffer */
  laenge: number;
  /** Laufräder mit eigenem Halbmesser */
  lauf?: readonly (readonly [x: number, r: number])[];
  /** gekuppelte Räder; das erste der Liste treibt */
  treib: readonly number[];
  /** Vorderkante Rauchkammer, Rohrwand, Ende; Achshöhe, Halbmesser */
  kessel: readonly [vorn: number, rohrwand: number, ende: number, achse: number, r: number];
  schlot: readonly [x: number, oben: number, form: Schlotform];
  dome?: readonly Aufsatz[];
  sand?: readonly Aufsatz[];
  /** Wasserkästen und Kohlenkasten */
  kaesten?: readonly Kasten[];
  /** Stehkessel, der als Glocke über den Langkessel ragt */
  glocke?: Kasten;
  stand: readonly [von: number, bis: number, dach: number, form: Standform];
  /** Zylinder außen; ohne Angabe liegen sie innen */
  zylinder?: readonly [x: number, hoehe: number];
}

/** Dampfloks; Elektroloks und Triebwagen haben eigene Kästen. */
export const LOKUMRISSE: Readonly<Record<string, Lokumriss>> = {
  rocket: {
    laenge: 38,
    lauf: [[33.5, 3.8]],
    treib: [12],
    kessel: [5, 8, 27, 17.5, 4.8],
    schlot: [6.5, 43, "trichter"],
    kaesten: [[27, 35, 22.5]],
    stand: [34, 37, 16, "offen"],
    zylinder: [30, 22],
  },
  patentee: {
    laenge: 43,
    lauf: [
      [9, 4.57],
      [36.6, 4.57],
    ],
    treib: [22.8],
    kessel: [3, 9, 31, 17, 4.9],
    schlot: [6, 42, "rohr"],
    dome: [[17, 4, 29]],
    glocke: [31, 40, 27],
    stand: [37, 42, 20, "offen"],
  },
  koechlin: {
    laenge: 52,
    lauf: [
      [13.3, 5.2],
      [46, 5.2],
    ],
    treib: [30.9],
    kessel: [6, 12.5, 39, 19, 5.2],
    schlot: [9.5, 42, "rohr"],
    dome: [[43.5, 5, 32]],
    kaesten: [[39, 48, 25.5]],
    stand: [46, 51, 21, "offen"],
  },
  limmat: {
    laenge: 68,
    lauf: [
      [15, 4.2],
      [24.5, 4.2],
    ],
    treib: [43],
    kessel: [7, 14, 43, 18, 5.1],
    schlot: [10.5, 41, "trichter"],
    sand: [[29, 3.4, 26]],
    glocke: [43, 56, 32],
    stand: [56, 66, 21, "offen"],
    zylinder: [19, 10.5],
  },
  bayc1: {
    laenge: 73,
    treib: [46.8, 17.8, 34.8],
    kessel: [5, 12, 50, 18.5, 5.4],
    schlot: [8.5, 40, "trichter"],
    kaesten: [[17, 45, 28]],
    glocke: [50, 61, 31],
    stand: [61, 70.5, 33, "schild"],
    zylinder: [10, 7.5],
  },
  badviia: {
    laenge: 88.1,
    treib: [41.6, 22.3, 56.8],
    kessel: [6, 14.5, 66, 20.6, 6.4],
    schlot: [10.5, 41, "rohr"],
    dome: [[27, 5.5, 34.5]],
    sand: [[42, 4, 31]],
    stand: [66, 85, 36.5, "dach"],
    zylinder: [12, 7],
  },
  ec25: {
    laenge: 109.4,
    lauf: [
      [61.1, 4.6],
      [81.8, 4.6],
      [97, 4.6],
    ],
    treib: [46, 21.1],
    kessel: [6, 14, 54, 22.5, 6.4],
    schlot: [10, 41.5, "rohr"],
    dome: [[34, 6, 37]],
    kaesten: [
      [28, 56, 24],
      [70, 106, 25],
    ],
    stand: [56, 70, 30, "schild"],
    zylinder: [11, 7.5],
  },
  eb24: {
    laenge: 99.6,
    lauf: [
      [57.5, 4.6],
      [80, 4.6],
    ],
    treib: [42, 19.5],
    kessel: [5.5, 13, 51, 22, 6.2],
    schlot: [9.5, 41.5, "trichter"],
    dome: [[32, 6, 36.5]],
    kaesten: [
      [26, 52, 23.5],
      [66, 96, 24.5],
    ],
    stand: [52, 66, 30, "schild"],
  },
  t2i: {
    laenge: 60,
    treib: [37.4, 15.5],
    kessel: [4.5, 10.5, 40, 19, 5],
    schlot: [7.5, 38, "kobel"],
    dome: [
      [20, 3.6, 30],
      [32, 5, 28.5],
    ],
    kaesten: [[13, 36, 17]],
    stand: [41, 58, 22, "offen"],
    zylinder: [7.5, 6.5],
  },
  prt1: {
    laenge: 50.6,
    treib: [39.1, 12],
    kessel: [4.5, 9.5, 33, 18.5, 4.4],
    schlot: [7, 36.5, "kobel"],
    dome: [[21, 4.6, 28.5]],
    kaesten: [[13, 32, 17.5]],
    stand: [32, 47, 33.5, "dach"],
    zylinder: [22, 6.5],
  },
  bad_id: {
    laenge: 67.6,
    lauf: [[11.35, 4.825]],
    treib: [46],
    kessel: [6, 13, 47, 20, 4.9],
    schlot: [9.5, 38, "kobel"],
    dome: [[33, 4.6, 31]],
    sand: [[22, 4.4, 28]],
    kaesten: [[27, 47, 21]],
    stand: [47, 64, 34, "haus"],
    zylinder: [20, 8],
  },
  hohenz: {
    laenge: 62,
    treib: [37, 19],
    kessel: [5.4, 12, 41, 17.8, 4.7],
    schlot: [8.4, 36, "rohr"],
    dome: [[36.5, 4.8, 28]],
    sand: [[27, 5.2, 26.5]],
    kaesten: [[33, 42, 19]],
    stand: [41, 60, 30.5, "haus"],
    zylinder: [9, 6],
  },
  sax7t: {
    laenge: 72.2,
    treib: [47.3, 25.3],
    kessel: [6, 13, 52, 20, 5.5],
    schlot: [9.5, 40, "kobel"],
    dome: [
      [21, 4.8, 31],
      [33, 3.6, 33],
      [44, 4.8, 31],
    ],
    kaesten: [[18, 51, 18.5]],
    stand: [51, 69, 35, "dach"],
    zylinder: [13, 6.5],
  },
  uebe33: {
    laenge: 72,
    treib: [34, 23, 45],
    kessel: [6, 12.5, 50, 20, 5.3],
    schlot: [9, 38, "rohr"],
    dome: [[29, 5, 32]],
    sand: [[40, 4, 29]],
    kaesten: [[19, 50, 20]],
    stand: [50, 69, 34.5, "dach"],
    zylinder: [11, 6],
  },
  sobe33: {
    laenge: 72,
    treib: [34.5, 22, 47],
    kessel: [6, 12.5, 50, 20.5, 5.6],
    schlot: [9, 39, "kobel"],
    dome: [[38, 5.4, 33]],
    kaesten: [[17, 50, 19.5]],
    stand: [50, 68, 35, "dach"],
    zylinder: [11, 6],
  },
  scbed22: {
    laenge: 73,
    treib: [48, 22],
    kessel: [6, 13, 51, 20.5, 5.6],
    schlot: [9.5, 39, "rohr"],
    dome: [[32, 5.4, 33.5]],
    kaesten: [[17, 51, 21]],
    stand: [50, 70, 35.5, "haus"],
    zylinder: [11, 6.5],
  },
  t3: {
    laenge: 80,
    treib: [37.9, 20.6, 50.6],
    kessel: [7, 14, 57, 20.4, 5.9],
    schlot: [11, 40, "kobel"],
    dome: [[28, 5.8, 33.5]],
    sand: [[42, 5, 30.5]],
    kaesten: [[44, 58, 24.5]],
    stand: [57, 76, 35.5, "haus"],
    zylinder: [11, 6.8],
  },
  ixa: {
    laenge: 85.5,
    treib: [43.2, 21.9, 56.9],
    kessel: [6.5, 14, 60, 21.2, 6],
    schlot: [10.5, 41, "rohr"],
    dome: [
      [24, 4, 34],
      [36, 4, 34],
      [50, 4, 34],
    ],
    kaesten: [
      [34, 60, 22.5],
      [75, 82, 24],
    ],
    stand: [59, 76, 36.5, "haus"],
    zylinder: [11, 6.8],
  },
  t9e: {
    laenge: 99.5,
    lauf: [[80.8, 4.05]],
    treib: [40.15, 24.95, 51.85],
    kessel: [7.5, 16, 64, 22.3, 6.3],
    schlot: [12, 42, "kobel"],
    dome: [[34, 6, 37]],
    sand: [
      [23.5, 4.4, 33],
      [46, 4.4, 33],
    ],
    kaesten: [
      [30, 64, 24.5],
      [82, 96, 26],
    ],
    stand: [63, 83, 37, "haus"],
    zylinder: [14, 6.8],
  },
  jseb24: {
    laenge: 102,
    lauf: [
      [15.5, 4.2],
      [86, 4.2],
    ],
    treib: [61.5, 38.5],
    kessel: [7, 15.5, 66, 22.6, 6.4],
    schlot: [11, 42, "rohr"],
    dome: [[34, 6, 37.5]],
    sand: [[48, 5, 33.5]],
    kaesten: [
      [28, 66, 24],
      [84, 98, 26],
    ],
    stand: [65, 85, 37.5, "haus"],
    zylinder: [25, 8],
  },
  prt93: {
    laenge: 107,
    lauf: [[20, 5]],
    treib: [60.5, 44, 77.5],
    kessel: [7, 16, 70, 23.6, 6.9],
    schlot: [12, 42.5, "rohr"],
    dome: [[37, 6.4, 39]],
    sand: [[51, 5.6, 36]],
    kaesten: [
      [34, 70, 25],
      [88, 103, 27],
    ],
    stand: [69, 89, 38.5, "haus"],
    zylinder: [32, 8.5],
  },
  bme1b: {
    laenge: 80,
    lauf: [[22.8, 6.25]],
    treib: [41.2, 68.2],
    kessel: [7, 16, 62, 22.2, 6.3],
    schlot: [11.5, 42, "kobel"],
    dome: [[31, 5.6, 38]],
    stand: [61, 77.5, 37, "haus"],
    zylinder: [12, 8.5],
  },
  gbd44: {
    laenge: 93,
    treib: [49.6, 23.8, 36.8, 62.5],
    kessel: [6, 17, 73, 22.6, 7],
    schlot: [11, 42, "rohr"],
    dome: [
      [29, 5.6, 37],
      [57, 5.6, 37],
    ],
    sand: [[43, 5.4, 34]],
    stand: [72, 90, 38, "dach"],
    zylinder: [12, 7],
  },
  g71: {
    laenge: 92,
    treib: [51, 23, 37, 66],
    kessel: [5, 17.4, 73, 23.4, 7.2],
    schlot: [11, 42, "kobel"],
    dome: [[34, 6.7, 39.4]],
    sand: [[23.8, 5.2, 35]],
    stand: [72.3, 89, 39, "haus"],
    zylinder: [12, 7.2],
  },
  prs3: {
    laenge: 105.5,
    lauf: [
      [17.5, 5],
      [37.5, 5],
    ],
    treib: [65, 91],
    kessel: [7.5, 20, 86, 23.8, 7.4],
    schlot: [14, 42.5, "rohr"],
    dome: [[41.5, 7, 39]],
    sand: [[58, 5.6, 36]],
    stand: [85.5, 103, 38.5, "haus"],
    zylinder: [27, 9],
  },
  prs4: {
    laenge: 106.5,
    lauf: [
      [17.5, 5],
      [37.5, 5],
    ],
    treib: [65, 91],
    kessel: [6.5, 23, 86, 25, 7.7],
    schlot: [15.5, 42.5, "rohr"],
    dome: [[49, 7, 39.5]],
    sand: [[66, 5.6, 37]],
    stand: [85.5, 104, 39.5, "haus"],
    zylinder: [27.5, 9.4],
  },
  plmc: {
    laenge: 99.5,
    lauf: [
      [14.5, 5],
      [34.5, 5],
    ],
    treib: [87, 57],
    kessel: [4, 18, 77, 24.2, 7.5],
    schlot: [11, 42, "rohr"],
    dome: [],
    stand: [75, 97, 40, "haus"],
    zylinder: [44, 9],
  },
  rigih12: {
    laenge: 55,
    lauf: [[12.8, 3.1]],
    treib: [42.3],
    kessel: [9, 9, 21, 24, 0],
    schlot: [15, 42, "rohr"],
    stand: [24, 53, 35.5, "dach"],
  },
};
