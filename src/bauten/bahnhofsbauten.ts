// Die Empfangsgebäude: je Land und Größe ein Entwurf aus Bauteilen nebeneinander, in Metern ab dem linken Ende.
// Reihen von Fenstern verteilen sich gleichmäßig.

export type Bahnhofsland = "CH" | "DE" | "FR" | "IT";
export type Bahnhofsgroesse = "haltestelle" | "klein" | "mittel" | "gross";

export type Wandart = "putz" | "quader" | "klinker" | "fachwerk" | "bretter" | "sandstein" | "steinquader";
export type Deckung = "ziegel" | "schiefer" | "hohl" | "stein";

export interface Fensterreihe {
  n?: number;
  /** Mitten einzelner Fenster ab dem Anfang des Teils */
  u?: readonly number[];
  w: number;
  h: number;
  art?: "rund" | "stich" | "palazzo";
  /** Brüstung über dem Boden des Stocks */
  v?: number;
  laden?: boolean;
  /** Verdachung aus Stein */
  haube?: "gerade" | "dreieck" | "bogen";
}

export interface Oeffnung {
  /** linke Kante */
  u: number;
  w: number;
  h: number;
  v?: number;
  art?: "offen" | "tor" | "rund" | "tuer";
}

export interface Stock {
  h: number;
  wand: Wandart;
  fenster?: Fensterreihe;
  /** Tür statt des Fensters auf dieser Achse */
  tuer?: { achse: number; w: number; h: number };
  tore?: readonly Oeffnung[];
  gurt?: boolean;
  gesims?: boolean;
}

export interface Dach {
  form: "sattel" | "walm" | "flach" | "mansard";
  h: number;
  deckung: Deckung;
  ueber?: number;
  kamine?: readonly number[];
  gauben?: readonly number[];
  gaubeW?: number;
}

export type Zier =
  | { art: "lisenen"; u: readonly number[] }
  | { art: "ecken"; stoff: "ziegel" | "stein" }
  | { art: "arkaden"; n: number; w: number; h: number; von?: number; bis?: number }
  | { art: "zwerch"; u: number; w: number; h: number }
  | { art: "dachreiter"; u: number; w: number; h: number; spitze: number };

export interface Bauteil {
  u: number;
  w: number;
  /** Giebel oder Traufe zum Gleis */
  seite?: "trauf" | "giebel";
  sockel: number;
  stock: readonly Stock[];
  dach?: Dach;
  zier?: readonly Zier[];
}

export interface Schildplatz {
  stil: "schild" | "versal" | "wand";
  /** Mitte quer zum Gleis und Unterkante */
  x: number;
  y: number;
  hoehe: number;
  platz: number;
}

export interface Bahnsteigdach {
  von: number;
  bis: number;
  y: number;
}

export interface Bahnhofsbau {
  teile: readonly Bauteil[];
  schild: Schildplatz;
  uhr?: readonly [x: number, y: number, r: number];
  vordach?: Bahnsteigdach;
  /** Giebel über der Mitte, Attika oder Turm: was nur dieser Bau hat */
  krone?: readonly Krone[];
}

export type Krone =
  | { art: "schweifgiebel"; x0: number; x1: number; y: number; h: number }
  | { art: "attika"; x0: number; x1: number; y: number; h: number }
  | { art: "dreieck"; x0: number; x1: number; y: number; h: number }
  | { art: "bogentor"; x0: number; x1: number; h: number; y?: number }
  | { art: "turm"; u: number; w: number; h: number; haube: number };

/** Dasselbe Teil am anderen Ende eines Baus der Breite `ganz`. */
const beidseits = (ganz: number, ...teile: Bauteil[]): Bauteil[] =>
  teile.flatMap((teil) => [teil, { ...teil, u: ganz - teil.u - teil.w }]);

const rund = (n: number, w: number, h: number, v: number): Fensterreihe => ({ n, w, h, v, art: "rund" });
const palazzo = (n: number, w: number, h: number, haube: Fensterreihe["haube"], laden = false): Fensterreihe => ({
  n,
  w,
  h,
  art: "palazzo",
  haube,
  laden,
});
const stich = (n: number, w: number, h: number, v?: number, laden = false): Fensterreihe => ({
  n,
  w,
  h,
  v,
  art: "stich",
  laden,
});

const schweiz: Record<Bahnhofsgroesse, Bahnhofsbau> = {
  haltestelle: {
    teile: [
      {
        u: 0,
        w: 7,
        sockel: 0.3,
        stock: [{ h: 3, wand: "bretter", tore: [{ u: 1, w: 5, h: 2.2, art: "offen" }] }],
        dach: { form: "sattel", h: 1.7, deckung: "ziegel", ueber: 0.9 },
      },
    ],
    schild: { stil: "schild", x: 3.5, y: 3.45, hoehe: 1.15, platz: 8.6 },
  },
  klein: {
    teile: [
      {
        u: 0,
        w: 4.5,
        sockel: 0.5,
        stock: [{ h: 3.8, wand: "putz", fenster: { u: [2], w: 0.8, h: 1 } }],
        dach: { form: "sattel", h: 1.4, deckung: "ziegel", ueber: 0.6 },
      },
      {
        u: 15.5,
        w: 8.5,
        sockel: 1.1,
        stock: [{ h: 4, wand: "bretter", tore: [{ u: 2.8, w: 2.8, h: 2.5, art: "tor" }] }],
        dach: { form: "sattel", h: 1.6, deckung: "ziegel", ueber: 1 },
      },
      {
        u: 4.5,
        w: 11,
        sockel: 0.5,
        stock: [
          { h: 4.6, wand: "putz", fenster: { n: 4, w: 1.2, h: 2.3, v: 0.8 }, tuer: { achse: 1, w: 1.3, h: 2.9 } },
          { h: 3.4, wand: "putz", gurt: true, fenster: { n: 4, w: 1, h: 1.7, laden: true } },
        ],
        dach: { form: "sattel", h: 3, deckung: "ziegel", ueber: 1.3, kamine: [2.5, 8.5] },
        zier: [{ art: "zwerch", u: 3.5, w: 4, h: 1.4 }],
      },
    ],
    schild: { stil: "schild", x: 10, y: 4.6, hoehe: 1.15, platz: 10.4 },
    uhr: [10, 9.75, 0.6],
    vordach: { von: 3.6, bis: 16.4, y: 3.8 },
  },
  mittel: {
    teile: [
      ...beidseits(
        46,
        {
          u: 0,
          w: 6,
          sockel: 0.5,
          stock: [{ h: 5, wand: "putz", fenster: rund(2, 1.3, 2.5, 0.9) }],
          dach: { form: "walm", h: 2.2, deckung: "ziegel", ueber: 0.9 },
        },
        {
          u: 6,
          w: 12,
          sockel: 0.5,
          stock: [
            { h: 5, wand: "quader", fenster: rund(4, 1.3, 2.5, 0.9) },
            { h: 3.8, wand: "putz", gurt: true, fenster: palazzo(4, 1.1, 1.9, "gerade", true) },
          ],
          dach: { form: "walm", h: 3.4, deckung: "ziegel", ueber: 1.1, kamine: [3, 9] },
        },
      ),
      {
        u: 18,
        w: 10,
        seite: "giebel",
        sockel: 0.5,
        stock: [
          {
            h: 5,
            wand: "quader",
            fenster: { u: [1.6, 8.4], w: 1.3, h: 2.5, v: 0.9, art: "rund" },
            tore: [{ u: 3.9, w: 2.2, h: 3.4, art: "rund" }],
          },
          { h: 3.8, wand: "putz", gurt: true, fenster: palazzo(3, 1.1, 1.9, "dreieck") },
        ],
        dach: { form: "sattel", h: 4.2, deckung: "ziegel", ueber: 0.7 },
      },
    ],
    schild: { stil: "schild", x: 23, y: 5.05, hoehe: 1.12, platz: 9.8 },
    uhr: [23, 10.4, 0.8],
    vordach: { von: 2.5, bis: 43.5, y: 4.4 },
  },
  gross: {
    teile: [
      ...beidseits(
        112,
        {
          u: 0,
          w: 12,
          sockel: 0.8,
          stock: [
            { h: 5.5, wand: "quader", fenster: rund(3, 1.6, 3.2, 1.1) },
            { h: 4.6, wand: "sandstein", gurt: true, fenster: palazzo(3, 1.3, 2.4, "dreieck") },
            { h: 4, wand: "sandstein", gesims: true, fenster: palazzo(3, 1.2, 2, "gerade") },
          ],
          dach: { form: "walm", h: 3.6, deckung: "ziegel", ueber: 0.6 },
        },
        {
          u: 12,
          w: 30,
          sockel: 0.8,
          stock: [
            { h: 5.5, wand: "quader", fenster: rund(8, 1.6, 3.2, 1.1) },
            { h: 4.6, wand: "sandstein", gurt: true, gesims: true, fenster: palazzo(8, 1.3, 2.4, "bogen") },
          ],
          dach: { form: "walm", h: 3, deckung: "ziegel", ueber: 0.6, kamine: [6, 24] },
        },
      ),
      {
        u: 42,
        w: 28,
        sockel: 0.8,
        stock: [
          { h: 5.5, wand: "quader", fenster: { u: [4, 24], w: 1.6, h: 3.2, v: 1.1, art: "rund" } },
          {
            h: 7,
            wand: "sandstein",
            gurt: true,
            fenster: { u: [4, 24], w: 1.5, h: 3.4, art: "palazzo", haube: "dreieck" },
          },
          {
            h: 7,
            wand: "sandstein",
            gesims: true,
            fenster: { u: [4, 24], w: 1.4, h: 2.6, art: "palazzo", haube: "bogen" },
          },
        ],
        dach: { form: "flach", h: 0.6, deckung: "stein" },
        zier: [{ art: "lisenen", u: [0.4, 6.9, 20.6, 27.1] }],
      },
    ],
    schild: { stil: "versal", x: 56, y: 17.5, hoehe: 1.5, platz: 16 },
    uhr: [56, 21.8, 1.2],
    vordach: { von: 12, bis: 100, y: 4.8 },
    krone: [
      { art: "bogentor", x0: 50, x1: 62, h: 16 },
      { art: "attika", x0: 46, x1: 66, y: 20.3, h: 3.4 },
    ],
  },
};

const deutschland: Record<Bahnhofsgroesse, Bahnhofsbau> = {
  haltestelle: {
    teile: [
      {
        u: 0,
        w: 7,
        sockel: 0.4,
        stock: [{ h: 2.8, wand: "fachwerk", tore: [{ u: 1.2, w: 4.6, h: 2.3, art: "offen" }] }],
        dach: { form: "sattel", h: 2.8, deckung: "schiefer", ueber: 0.45 },
      },
    ],
    schild: { stil: "schild", x: 3.5, y: 3.45, hoehe: 1.15, platz: 8.6 },
  },
  klein: {
    teile: [
      {
        u: 0,
        w: 8,
        sockel: 1.1,
        stock: [{ h: 4.4, wand: "fachwerk", tore: [{ u: 2.6, w: 2.8, h: 2.6, art: "tor" }] }],
        dach: { form: "sattel", h: 2.4, deckung: "schiefer", ueber: 0.6 },
      },
      {
        u: 8,
        w: 9,
        sockel: 0.6,
        stock: [{ h: 4.8, wand: "klinker", fenster: stich(3, 1.3, 1.9, 0.9), tuer: { achse: 1, w: 1.4, h: 3 } }],
        dach: { form: "sattel", h: 3, deckung: "schiefer", ueber: 0.5 },
        zier: [{ art: "dachreiter", u: 4.5, w: 1.4, h: 1.8, spitze: 2.8 }],
      },
      {
        u: 17,
        w: 9,
        seite: "giebel",
        sockel: 0.6,
        stock: [
          { h: 4.2, wand: "klinker", fenster: stich(3, 1.2, 2.1) },
          { h: 3.4, wand: "klinker", gurt: true, fenster: stich(3, 1.1, 1.7) },
        ],
        dach: { form: "sattel", h: 5.4, deckung: "schiefer", ueber: 0.5 },
      },
    ],
    schild: { stil: "schild", x: 21.5, y: 4.1, hoehe: 1.2, platz: 8.8 },
    uhr: [12.5, 6.35, 0.55],
    vordach: { von: 7.6, bis: 16.8, y: 3.75 },
  },
  mittel: {
    teile: [
      ...beidseits(
        46,
        {
          u: 0,
          w: 8,
          sockel: 0.6,
          stock: [{ h: 5, wand: "putz", fenster: rund(3, 1.4, 2.4, 1) }],
          dach: { form: "walm", h: 3, deckung: "schiefer", ueber: 0.5 },
        },
        {
          u: 8,
          w: 10,
          sockel: 0.6,
          stock: [
            { h: 5, wand: "quader", fenster: rund(3, 1.4, 2.4, 1) },
            { h: 4.2, wand: "putz", gurt: true, gesims: true, fenster: palazzo(3, 1.2, 2.2, "dreieck") },
          ],
          dach: { form: "sattel", h: 5, deckung: "schiefer", ueber: 0.4, kamine: [5], gauben: [2.5, 7.5], gaubeW: 1.1 },
        },
      ),
      {
        u: 18,
        w: 10,
        seite: "giebel",
        sockel: 0.6,
        stock: [
          {
            h: 5,
            wand: "quader",
            fenster: { u: [1.7, 8.3], w: 1.4, h: 2.4, v: 1, art: "rund" },
            tore: [{ u: 3.9, w: 2.2, h: 3.6, art: "rund" }],
          },
          { h: 4.2, wand: "putz", gurt: true, fenster: palazzo(3, 1.2, 2.2, "dreieck") },
        ],
        dach: { form: "sattel", h: 5, deckung: "schiefer", ueber: 0 },
      },
    ],
    schild: { stil: "schild", x: 23, y: 5.08, hoehe: 1.15, platz: 9.8 },
    uhr: [23, 11.3, 0.95],
    vordach: { von: 1, bis: 45, y: 4.4 },
    krone: [{ art: "schweifgiebel", x0: 18, x1: 28, y: 9.8, h: 6.4 }],
  },
  gross: {
    teile: [
      ...beidseits(
        114,
        {
          u: 0,
          w: 14,
          sockel: 0.8,
          stock: [
            { h: 6, wand: "quader", fenster: rund(3, 1.8, 3.4, 1.2) },
            { h: 5, wand: "sandstein", gurt: true, fenster: palazzo(3, 1.5, 2.8, "dreieck") },
            { h: 4.2, wand: "sandstein", gesims: true, fenster: palazzo(3, 1.4, 2.2, "gerade") },
          ],
          dach: { form: "walm", h: 6.5, deckung: "schiefer", ueber: 0.5 },
        },
        {
          u: 14,
          w: 24,
          sockel: 0.8,
          stock: [
            { h: 6, wand: "quader", fenster: rund(6, 1.8, 3.4, 1.2) },
            { h: 5, wand: "sandstein", gurt: true, gesims: true, fenster: palazzo(6, 1.5, 2.8, "bogen") },
          ],
          dach: { form: "sattel", h: 5, deckung: "schiefer", ueber: 0.4, gauben: [3, 9, 15, 21], gaubeW: 1.2 },
        },
      ),
      {
        u: 38,
        w: 30,
        seite: "giebel",
        sockel: 0.8,
        stock: [
          {
            h: 6,
            wand: "quader",
            tore: [6.2, 13.3, 20.4].map((u): Oeffnung => ({ u, w: 3.4, h: 4.8, art: "rund" })),
          },
          { h: 10, wand: "sandstein", gurt: true, fenster: { u: [7.9, 15, 22.1], w: 4.4, h: 7.8, v: 1, art: "rund" } },
        ],
        dach: { form: "sattel", h: 9, deckung: "schiefer", ueber: 0 },
        zier: [{ art: "lisenen", u: [0, 29.5] }],
      },
    ],
    schild: { stil: "versal", x: 53, y: 5.5, hoehe: 1.25, platz: 28 },
    uhr: [72, 29.6, 1.6],
    vordach: { von: 14, bis: 100, y: 4.9 },
    krone: [
      { art: "schweifgiebel", x0: 38, x1: 68, y: 16.8, h: 11 },
      { art: "turm", u: 68, w: 8, h: 33, haube: 10 },
    ],
  },
};

const frankreich: Record<Bahnhofsgroesse, Bahnhofsbau> = {
  haltestelle: {
    teile: [
      {
        u: 0,
        w: 6,
        sockel: 0.4,
        stock: [{ h: 3.8, wand: "putz", tore: [{ u: 1.1, w: 3.8, h: 2.3, art: "offen" }] }],
        dach: { form: "walm", h: 1.5, deckung: "ziegel", ueber: 0.5 },
        zier: [{ art: "ecken", stoff: "ziegel" }],
      },
    ],
    schild: { stil: "wand", x: 3, y: 3, hoehe: 1, platz: 4.6 },
  },
  klein: {
    teile: [
      ...beidseits(21, {
        u: 0,
        w: 5.5,
        sockel: 0.5,
        stock: [{ h: 4.6, wand: "putz", fenster: stich(2, 1.1, 2.3, 0.7) }],
        dach: { form: "walm", h: 1.6, deckung: "ziegel", ueber: 0.45 },
        zier: [{ art: "ecken", stoff: "ziegel" }],
      }),
      {
        u: 5.5,
        w: 10,
        sockel: 0.5,
        stock: [
          { h: 4.6, wand: "putz", fenster: stich(3, 1.2, 2.3, 0.7), tuer: { achse: 1, w: 1.4, h: 2.9 } },
          { h: 3.8, wand: "putz", gurt: true, fenster: stich(3, 1.1, 1.7, 0.6, true) },
        ],
        dach: { form: "walm", h: 2.4, deckung: "ziegel", ueber: 0.5, kamine: [2.5, 7.5] },
        zier: [{ art: "ecken", stoff: "ziegel" }],
      },
    ],
    schild: { stil: "wand", x: 10.5, y: 7.75, hoehe: 1, platz: 8.6 },
    vordach: { von: 4.6, bis: 16.4, y: 4.15 },
  },
  mittel: {
    teile: [
      ...beidseits(
        42,
        {
          u: 0,
          w: 6,
          sockel: 0.5,
          stock: [
            { h: 4.8, wand: "putz", fenster: stich(2, 1.2, 2.4, 0.7) },
            { h: 3.8, wand: "putz", gurt: true, fenster: stich(2, 1.1, 1.8, 0.6, true) },
          ],
          dach: { form: "walm", h: 3, deckung: "schiefer", ueber: 0.5 },
          zier: [{ art: "ecken", stoff: "ziegel" }],
        },
        {
          u: 6,
          w: 8,
          sockel: 0.5,
          stock: [{ h: 4.8, wand: "putz", fenster: rund(3, 1.3, 2.6, 0.6) }],
          dach: { form: "walm", h: 1.8, deckung: "schiefer", ueber: 0.5 },
        },
      ),
      {
        u: 14,
        w: 14,
        sockel: 0.5,
        stock: [
          { h: 4.8, wand: "sandstein", fenster: rund(5, 1.4, 2.8, 0.6), tuer: { achse: 2, w: 1.8, h: 3.4 } },
          { h: 4, wand: "putz", gurt: true, fenster: palazzo(5, 1.2, 2, "gerade", true) },
        ],
        dach: { form: "mansard", h: 4.4, deckung: "schiefer", ueber: 0.3, gauben: [2.5, 11.5], gaubeW: 1.1 },
        zier: [{ art: "ecken", stoff: "stein" }],
      },
    ],
    schild: { stil: "wand", x: 21, y: 8.25, hoehe: 1, platz: 12.2 },
    uhr: [21, 10.9, 0.85],
    vordach: { von: 5.5, bis: 36.5, y: 4.3 },
    krone: [{ art: "attika", x0: 19.7, x1: 22.3, y: 9.3, h: 2.8 }],
  },
  gross: {
    teile: [
      ...beidseits(
        110,
        {
          u: 0,
          w: 16,
          sockel: 0.8,
          stock: [
            { h: 6, wand: "quader", fenster: rund(3, 2, 3.6, 1) },
            { h: 5, wand: "sandstein", gurt: true, fenster: palazzo(3, 1.6, 3, "dreieck") },
            { h: 4.2, wand: "sandstein", gesims: true, fenster: palazzo(3, 1.5, 2.4, "bogen") },
          ],
          dach: { form: "mansard", h: 7.5, deckung: "schiefer", ueber: 0.3, gauben: [3.5, 12.5], gaubeW: 1.4 },
        },
        {
          u: 16,
          w: 22,
          sockel: 0.8,
          stock: [
            { h: 6, wand: "sandstein" },
            { h: 5, wand: "sandstein", gurt: true, gesims: true, fenster: palazzo(6, 1.5, 2.8, "dreieck") },
          ],
          dach: { form: "flach", h: 0.5, deckung: "stein" },
          zier: [{ art: "arkaden", n: 6, w: 2.6, h: 5 }],
        },
      ),
      {
        u: 38,
        w: 34,
        sockel: 0.8,
        stock: [
          { h: 7.4, wand: "quader" },
          { h: 15.6, wand: "sandstein", gurt: true, gesims: true },
        ],
        dach: { form: "flach", h: 0.8, deckung: "stein" },
        zier: [
          { art: "arkaden", n: 5, w: 3.6, h: 5.6, von: 3, bis: 31 },
          { art: "lisenen", u: [0, 1.2, 32.3, 33.5] },
        ],
      },
    ],
    schild: { stil: "wand", x: 55, y: 8.3, hoehe: 1.5, platz: 30 },
    uhr: [55, 25.9, 1.3],
    vordach: { von: 16, bis: 94, y: 5.9 },
    krone: [
      { art: "bogentor", x0: 44, x1: 66, y: 10.2, h: 11 },
      { art: "attika", x0: 48.5, x1: 61.5, y: 24.2, h: 3.6 },
    ],
  },
};

const italien: Record<Bahnhofsgroesse, Bahnhofsbau> = {
  haltestelle: {
    teile: [
      {
        u: 0,
        w: 6,
        sockel: 0.4,
        stock: [{ h: 3.6, wand: "putz", tore: [{ u: 1.2, w: 3.6, h: 2.4, art: "offen" }] }],
        dach: { form: "walm", h: 1.3, deckung: "hohl", ueber: 0.6 },
        zier: [{ art: "lisenen", u: [0, 5.5] }],
      },
    ],
    schild: { stil: "wand", x: 3, y: 2.95, hoehe: 1, platz: 4.8 },
  },
  klein: {
    teile: [
      ...beidseits(20, {
        u: 0,
        w: 4.5,
        sockel: 0.5,
        stock: [{ h: 4.6, wand: "putz", fenster: { n: 1, w: 1.2, h: 2.4, v: 0.8 } }],
        dach: { form: "walm", h: 1.4, deckung: "hohl", ueber: 0.6 },
      }),
      {
        u: 4.5,
        w: 11,
        sockel: 0.5,
        stock: [
          { h: 4.6, wand: "putz", fenster: rund(3, 1.3, 2.5, 0.8), tuer: { achse: 1, w: 1.6, h: 3.2 } },
          { h: 3.8, wand: "putz", gurt: true, fenster: { ...palazzo(3, 1.15, 1.6, undefined, true), v: 0.5 } },
        ],
        dach: { form: "walm", h: 2.2, deckung: "hohl", ueber: 0.7, kamine: [2.5, 8.5] },
        zier: [{ art: "lisenen", u: [0, 10.5] }],
      },
    ],
    schild: { stil: "wand", x: 10, y: 7.55, hoehe: 1.1, platz: 9.6 },
    vordach: { von: 3.5, bis: 16.5, y: 4.2 },
  },
  mittel: {
    teile: [
      ...beidseits(
        42,
        {
          u: 0,
          w: 6,
          sockel: 0.5,
          stock: [
            { h: 4.8, wand: "steinquader", fenster: rund(2, 1.2, 2.5, 0.7) },
            { h: 4, wand: "putz", gurt: true, fenster: palazzo(2, 1.1, 2, "dreieck", true) },
          ],
          dach: { form: "walm", h: 2.4, deckung: "hohl", ueber: 0.7 },
        },
        {
          u: 6,
          w: 8,
          sockel: 0.5,
          stock: [{ h: 4.8, wand: "putz", gesims: true, fenster: rund(3, 1.3, 2.6, 0.6) }],
          dach: { form: "flach", h: 0.5, deckung: "stein" },
        },
      ),
      {
        u: 14,
        w: 14,
        sockel: 0.5,
        stock: [
          { h: 4.8, wand: "steinquader", fenster: rund(5, 1.4, 2.8, 0.6), tuer: { achse: 2, w: 1.8, h: 3.4 } },
          { h: 4.4, wand: "putz", gurt: true, fenster: palazzo(5, 1.2, 2.3, "bogen", true) },
        ],
        dach: { form: "walm", h: 2.2, deckung: "hohl", ueber: 0.8, kamine: [3, 11] },
        zier: [{ art: "lisenen", u: [0, 13.5] }],
      },
    ],
    schild: { stil: "wand", x: 21, y: 9.95, hoehe: 1.5, platz: 6.9 },
    uhr: [21, 12.45, 0.65],
    vordach: { von: 5.5, bis: 36.5, y: 4.2 },
    krone: [
      { art: "attika", x0: 17.3, x1: 24.7, y: 9.7, h: 2 },
      { art: "dreieck", x0: 17, x1: 25, y: 11.7, h: 2.1 },
    ],
  },
  gross: {
    teile: [
      ...beidseits(
        112,
        {
          u: 0,
          w: 14,
          sockel: 0.8,
          stock: [
            { h: 6, wand: "steinquader", fenster: rund(3, 1.8, 3.4, 1) },
            { h: 5, wand: "putz", gurt: true, fenster: palazzo(3, 1.5, 2.8, "dreieck", true) },
            { h: 3.8, wand: "putz", gesims: true, fenster: palazzo(3, 1.3, 1.8, "gerade") },
          ],
          dach: { form: "walm", h: 2.4, deckung: "hohl", ueber: 0.8 },
          zier: [{ art: "lisenen", u: [0, 13.5] }],
        },
        {
          u: 14,
          w: 28,
          sockel: 0.8,
          stock: [
            { h: 6, wand: "putz" },
            { h: 5, wand: "putz", gurt: true, gesims: true, fenster: palazzo(9, 1.4, 2.6, "dreieck", true) },
          ],
          dach: { form: "flach", h: 0.5, deckung: "stein" },
          zier: [{ art: "arkaden", n: 9, w: 2.2, h: 4.8 }],
        },
      ),
      {
        u: 42,
        w: 28,
        sockel: 0.8,
        stock: [
          { h: 6, wand: "steinquader" },
          {
            h: 10,
            wand: "putz",
            gurt: true,
            gesims: true,
            fenster: { u: [5, 14, 23], w: 3.6, h: 7, v: 1.6, art: "rund" },
          },
        ],
        dach: { form: "flach", h: 0.8, deckung: "stein" },
        zier: [
          { art: "arkaden", n: 5, w: 3.2, h: 5.2, von: 1.5, bis: 26.5 },
          { art: "lisenen", u: [0, 27.5] },
        ],
      },
    ],
    schild: { stil: "wand", x: 56, y: 6.85, hoehe: 1.4, platz: 26 },
    uhr: [56, 19.2, 1.3],
    vordach: { von: 14, bis: 98, y: 5.4 },
    krone: [{ art: "attika", x0: 48, x1: 64, y: 17.1, h: 3.8 }],
  },
};

export const BAHNHOFSBAUTEN: Readonly<Record<Bahnhofsland, Readonly<Record<Bahnhofsgroesse, Bahnhofsbau>>>> = {
  CH: schweiz,
  DE: deutschland,
  FR: frankreich,
  IT: italien,
};

/** Österreich und Liechtenstein bauen wie Deutschland, alle anderen wie die Schweiz. */
export function landFuer(land: string | undefined): Bahnhofsland {
  if (land && Object.hasOwn(BAHNHOFSBAUTEN, land)) return land as Bahnhofsland;
  return land === "AT" || land === "LI" ? "DE" : "CH";
}

export const breiteVon = (land: Bahnhofsland, groesse: Bahnhofsgroesse): number =>
  BAHNHOFSBAUTEN[land][groesse].teile.reduce((weit, { u, w }) => Math.max(weit, u + w), 0);
