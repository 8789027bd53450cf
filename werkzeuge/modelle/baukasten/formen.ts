// Grundformen. Alles in Metern und im Riss: x läuft von der Spitze nach hinten, y ab Schienenoberkante, +z ist links.
import { ShapeUtils, Vector2 } from "three";
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import { streuung } from "../../../src/zug/grund/zufall.ts";

export type Punkt = number[];
/** Linienzug, Umriss oder Vieleck */
export type Zug = Punkt[];
interface Stueck {
  flaechen: Zug[];
  weich: number;
}
export type Formen = Form | readonly Formen[] | false | undefined;

export const plus = (a: Punkt, b: Punkt, k = 1) => a.map((v, i) => v + k * b[i]);
export const minus = (a: Punkt, b: Punkt) => plus(a, b, -1);
export const betrag = (a: Punkt) => Math.hypot(...a);
export const einheit = (a: Punkt) => a.map((v) => v / (betrag(a) || 1));
export const skalar = (a: Punkt, b: Punkt) => a.reduce((summe, v, i) => summe + v * b[i], 0);
const kreuz = ([a, b, c]: Punkt, [d, e, f]: Punkt) => [b * f - c * e, c * d - a * f, a * e - b * d];
export const mische = (a: Punkt, b: Punkt, t: number) => plus(a, minus(b, a), t);
export const polar = (r: number, w: number) => [r * Math.cos(w), r * Math.sin(w)];
export const drehe = ([x, y]: Punkt, w: number) => plus(polar(x, w), polar(y, w + Math.PI / 2));
export const reihe = <T>(n: number, f: (i: number) => T) => Array.from({ length: n }, (_, i) => f(i));
/** n + 1 Werte, beide Enden eingeschlossen */
export const stufen = (von: number, bis: number, n: number) => reihe(n + 1, (i) => von + ((bis - von) * i) / n);
export const nachbarn = <T>(liste: readonly T[]) => liste.slice(1).map((b, i) => [liste[i], b]);
export const zufall = streuung;

/** Stücke aus Vielecken; Kanten flacher als `weich` Grad werden rund schattiert. Jede Methode gibt eine neue Form. */
export class Form {
  constructor(readonly stuecke: Stueck[]) {}
  bilde(f: (p: Punkt) => Punkt, kehre = false): Form {
    const neu = (flaeche: Zug) => (kehre ? flaeche.map(f).reverse() : flaeche.map(f));
    return new Form(this.stuecke.map((s) => ({ ...s, flaechen: s.flaechen.map(neu) })));
  }
  nach(x = 0, y = 0, z = 0) {
    return this.bilde((p) => plus(p, [x, y, z]));
  }
  dreheX(w: number) {
    return this.bilde(([x, y, z]) => [x, ...drehe([y, z], w)]);
  }
  dreheY(w: number) {
    return this.bilde(([x, y, z]) => drehe([x, z], -w).toSpliced(1, 0, y));
  }
  dreheZ(w: number) {
    return this.bilde(([x, y, z]) => [...drehe([x, y], w), z]);
  }
  /** legt ein stehendes Drehteil in die Längs- oder Querachse */
  laengs() {
    return this.bilde(([x, y, z]) => [y, -x, z]);
  }
  quer() {
    return this.bilde(([x, y, z]) => [x, -z, y]);
  }
  /** macht aus einer Seitenansicht (x, y) eine Stirnansicht (z, y); die Dicke läuft dann in x */
  stirn() {
    return this.bilde(([x, y, z]) => [z, y, x], true);
  }
  gekehrt() {
    return this.bilde((p) => p, true);
  }
  gespiegelt() {
    return this.bilde(([x, y, z]) => [x, y, -z], true);
  }
  beide(): Form {
    return vereine(this, this.gespiegelt());
  }
  /** auf beide Seiten, ohne Spiegelschrift */
  lesbar(x: number, y: number, z: number): Form {
    return vereine(this.nach(x, y, z), this.dreheY(Math.PI).nach(x, y, -z));
  }
}

export const form = (flaechen: Zug[], weich = 38) => new Form([{ flaechen, weich }]);
const stueckeVon = (formen: Formen): Stueck[] =>
  formen instanceof Form ? formen.stuecke : formen ? formen.flatMap(stueckeVon) : [];
export const vereine = (...formen: Formen[]) => new Form(stueckeVon(formen));
/** Länge: doppelter Flächeninhalt */
export const normale = (f: Zug) =>
  nachbarn(f.slice(1)).reduce((n, [a, b]) => plus(n, kreuz(minus(a, f[0]), minus(b, f[0]))), [0, 0, 0]);

// Umrisse

export const bogen = (x: number, y: number, r: number, von: number, bis: number, n: number) =>
  stufen(von, bis, n).map((w) => plus([x, y], polar(r, w * GRAD)));
export const kreis = (x: number, y: number, r: number, n = 16) => bogen(x, y, r, 0, 360, n).slice(1);
export const oval = (x: number, y: number, a: number, b: number, n = 16) =>
  kreis(0, 0, 1, n).map(([u, v]) => [x + a * u, y + b * v]);
/** Dachlinie über die Breite: Traufe außen, in der Mitte um `stich` höher */
export const woelbung = (halb: number, traufe: number, stich: number) => (z: number) =>
  traufe + stich * (1 - (z / halb) ** 2);

/** Rundet die Ecken eines Linienzugs; `r` gilt für alle oder steht je Ecke in einer Liste. */
export function runde(punkte: Zug, r: number | number[], { zu = false, n = 3 } = {}) {
  return punkte.flatMap((p, i) => {
    const weite = Array.isArray(r) ? r[i] : r;
    if (!weite || (!zu && (i === 0 || i === punkte.length - 1))) return [p];
    const hin = (q: Punkt) => mische(p, q, Math.min(0.49, weite / betrag(minus(q, p))));
    const [a, b] = [hin(punkte.at(i - 1)!), hin(punkte[(i + 1) % punkte.length])];
    return stufen(0, 1, n).map((t) => mische(mische(a, p, t), mische(p, b, t), t));
  });
}

export const rechteck = (x0: number, x1: number, y0: number, y1: number, r: number | number[] = 0, n = 3) =>
  runde(
    [
      [x0, y0],
      [x1, y0],
      [x1, y1],
      [x0, y1],
    ],
    r,
    { zu: true, n },
  );

// Körper

function mantel(ringe: Zug[], offen = false) {
  const ohneDoppelte = (f: Zug) => f.filter((p, i) => betrag(minus(p, f.at(i - 1)!)) > 1e-7);
  const band = ([a, b]: Zug[]) =>
    reihe(a.length - (offen ? 1 : 0), (i) => [a[i], b[i], b[(i + 1) % a.length], a[(i + 1) % a.length]]);
  return nachbarn(ringe)
    .flatMap(band)
    .map(ohneDoppelte)
    .filter((f) => f.length > 2);
}

/** Spannt eine Haut über Ringe gleicher Punktzahl; außen ist, was den Inhalt positiv macht. */
export function haut(ringe: Zug[], { deckel = false, offen = false, weich = 38 } = {}) {
  const flaechen = [...mantel(ringe, offen), ...(deckel ? [ringe[0], ringe.at(-1)!.toReversed()] : [])];
  const mitte = ringe.flat().reduce((m, p, i) => mische(m, p, 1 / (i + 1)));
  const inhalt = flaechen.reduce((summe, f) => summe + skalar(normale(f), minus(f[0], mitte)), 0);
  return inhalt < 0 ? form(flaechen, weich).gekehrt() : form(flaechen, weich);
}

/** Steht in y. Das Profil aus [Radius, Höhe] läuft außen hinauf und oben nach innen. */
export function drehteil(profil: Zug, n = 12, weich = Math.max(38, 360 / n + 5)) {
  return form(mantel(profil.map(([r, h]) => kreis(0, 0, r, n).map(([x, z]) => [x, h, z]))), weich);
}

export const walze = (r: number, von: number, bis: number, n = 12) =>
  haut(
    [von, bis].map((h) => kreis(0, 0, r, n).map(([x, z]) => [x, h, z])),
    { deckel: true, weich: 360 / n + 5 },
  );
export const kugel = (r: number, n = 6) => drehteil(bogen(0, 0, r, -90, 90, n / 2), n, 80);
/** liegt quer und schaut nach +z; die Rückseite sieht niemand */
export const bolzen = ([x, y]: Punkt, r: number, z0: number, z1: number, n = 10) =>
  vereine(
    drehteil(
      [
        [r, z0],
        [r, z1],
      ],
      n,
    ).quer(),
    form([bei(kreis(0, 0, r, n), z1)]),
  ).nach(x, y);

const linksherum = (umriss: Zug) =>
  ShapeUtils.isClockWise(umriss.map((p) => new Vector2(...p))) ? umriss.toReversed() : umriss;

/** einseitige Fläche, schaut nach +z */
export function blatt(umriss: Zug, z: number, loecher: Zug[] = []) {
  const zuege = [umriss, ...loecher].map((zug) => zug.map((p) => new Vector2(...p)));
  const ecken = ShapeUtils.triangulateShape(zuege[0], zuege.slice(1));
  const punkte = zuege.flat().map((p) => [p.x, p.y, z]);
  return form(ecken.map((e) => e.map((i) => punkte[i])).map((f) => (normale(f)[2] < 0 ? f.reverse() : f)));
}

/** die Schmalseiten einer Platte samt den Laibungen ihrer Löcher */
export function zarge(umriss: Zug, z0: number, z1: number, loecher: Zug[] = []) {
  const zuege = [linksherum(umriss), ...loecher.map((loch) => linksherum(loch).toReversed())];
  return form(zuege.flatMap((zug) => mantel([z1, z0].map((z) => zug.map((p) => [...p, z])))));
}

export const platte = (umriss: Zug, z0: number, z1: number, loecher: Zug[] = []) =>
  vereine(blatt(umriss, z1, loecher), blatt(umriss, z0, loecher).gekehrt(), zarge(umriss, z0, z1, loecher));
export const quader = (x0: number, x1: number, y0: number, y1: number, z0: number, z1: number) =>
  platte(rechteck(x0, x1, y0, y1), Math.min(z0, z1), Math.max(z0, z1));
/** Umriss in (x, z), Dicke in y */
export const tafel = (umriss: Zug, y0: number, y1: number) =>
  platte(umriss, y0, y1).bilde(([x, y, z]) => [x, z, y], true);

/** Rohr, Stange oder Draht durch Raumpunkte; Ecken werden mit `biege` gerundet. */
export function rohr(punkte: Zug, r: number, { n = 5, biege = 0, deckel = false } = {}) {
  const weg = runde(punkte, biege);
  let quer = [0.01, 0.02, 1];
  const ringe = weg.map((p, i) => {
    const t = einheit(plus(einheit(minus(p, weg[i - 1] ?? p)), einheit(minus(weg[i + 1] ?? p, p))));
    const hoch = einheit(kreuz(t, quer));
    quer = kreuz(hoch, t);
    return kreis(0, 0, r, n).map(([a, b]) => plus(plus(p, quer, a), hoch, b));
  });
  return haut(ringe, { deckel, weich: deckel ? 80 : 125 });
}

export const bei = (umriss: Zug, z: number) => umriss.map(([x, y]) => [x, y, z]);
export const reifen = (R: number, r: number, n = 12) => drehteil(bogen(R, 0, r, -180, 180, 4), n, 100);

/** linker und rechter Rand eines Linienzugs von gegebener Breite */
function raender(punkte: Zug, breite: number, zu = false) {
  const ecke = (i: number) => (zu ? punkte.at(i % punkte.length) : punkte[i]);
  const seitwaerts = punkte.map((p, i) => {
    const [a, b] = [einheit(minus(p, ecke(i - 1) ?? p)), einheit(minus(ecke(i + 1) ?? p, p))];
    const t = einheit(plus(a, b));
    return [-t[1], t[0]].map((v) => (v * breite) / 2 / Math.max(0.6, skalar(t, a), skalar(t, b)));
  });
  return [1, -1].map((s) => punkte.map((p, i) => plus(p, seitwaerts[i], s)));
}

/** Flacheisen entlang eines Linienzugs */
export function flacheisen(punkte: Zug, breite: number, z0: number, z1: number) {
  const [links, rechts] = raender(punkte, breite);
  return platte([...links, ...rechts.reverse()], z0, z1);
}

// Zeichnung auf der Fläche

/** So weit schwebt Aufgemaltes über seinem Grund. */
const HAUCH = 0.004;

export function strich(punkte: Zug, breite: number, z: number, zu = false) {
  return form(
    mantel(
      raender(punkte, breite, zu).map((rand) => bei(rand, z + HAUCH)),
      !zu,
    ),
  );
}

/** Vier Dreiecke, rund schattiert; schaut nach +z. */
export const niet = (x: number, y: number, z: number, r = 0.017) =>
  drehteil(
    [
      [r * 1.1, 0],
      [0, r * 0.8],
    ],
    4,
    60,
  )
    .quer()
    .dreheZ(Math.PI / 4)
    .nach(x, y, z);

export function nieten(punkte: Zug, z: number, abstand = 0.12, r?: number) {
  const strecke = ([a, b]: Zug) =>
    stufen(0, 1, Math.max(1, Math.round(betrag(minus(b, a)) / abstand)))
      .slice(1)
      .map((t) => mische(a, b, t));
  return vereine([punkte[0], ...nachbarn(punkte).flatMap(strecke)].map(([x, y]) => niet(x, y, z, r)));
}

// Züge auf einem Raster von 4 x 6, je Punkt zwei Ziffern
const ZEICHEN: Record<string, string> = {
  0: "100105163645413010",
  1: "152620",
  2: "05163645440040",
  3: "05163645443323 334241301001",
  4: "30360242",
  5: "460604344341301001",
  6: "4536160501103041423303",
  7: "064610",
  8: "13040516364544331302011030414233",
  9: "0110304145361605041343",
  C: "4536160501103041",
  E: "46060040 0333",
  G: "45361605011030414323",
  I: "2026 1030 1636",
  K: "0006 4602 1340",
  L: "060040",
  M: "0006234640",
  O: "100105163645413010",
  P: "00063645443303",
  R: "00063645443303 2340",
  T: "0646 2620",
  V: "062046",
  A: "002640 1232",
  B: "00063645443303 3342413000",
  D: "00063645413000",
  F: "460600 0333",
  H: "0006 4046 0343",
  J: "4641301001",
  N: "00064046",
  S: "453616050413334241301001",
  U: "060110304146",
  W: "0610233046",
  X: "0046 0640",
  Y: "062346 2320",
  Z: "06460040",
  "/": "1036",
  "-": "1333",
  ".": "2021",
  " ": "",
};

/** Anschrift von `hoehe` Metern, mittig um den Ursprung */
export function schrift(text: string, hoehe: number) {
  let x = 0;
  const zuege = [...text].flatMap((zeichen) => {
    const breite = ".I ".includes(zeichen) ? 3.2 : 5.8;
    const mitte = (x += breite) - breite / 2;
    return ((ZEICHEN[zeichen] ?? "").match(/\d+/g) ?? []).map((zug) =>
      zug.match(/../g)!.map(([u, v]) => [mitte + +u - 2, +v - 3]),
    );
  });
  return vereine(
    zuege.map((zug) =>
      strich(
        zug.map(([u, v]) => [((u - x / 2) * hoehe) / 6, (v * hoehe) / 6]),
        hoehe / 6.5,
        0,
      ),
    ),
  );
}
