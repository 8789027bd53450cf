// Die Zeichnung der Rinde auf dem astfreien Stamm.
import type { Zufall } from "../../../stift/typen.ts";
import {
  BAUM_KONTUR,
  baumStrichAttribute,
  ellipse,
  flaeche,
  fuerJedes,
  type Ort,
  strich,
  VOLLKREIS,
  wiederholt,
} from "../../pinsel/formen.ts";
import { linse, vieleck, wolkenUmriss, zug } from "../../pinsel/wege.ts";
import type { Laubbaumform, Rindenart } from "../tafeln/baumform.ts";
import { type Astform, astlaenge, punktAufAst } from "./ast.ts";
import { type Geaest, istStamm } from "./geaest.ts";
import type { Astteil } from "./skelett.ts";

/**
 * Paints the bark of each trunk as a string of shapes. zeichneStammrinde goes through the trunks,
 * zeichneRinde bundles the measures of one into a Stamm, and the table RINDEN picks the painter
 * for its kind of bark. The painters place their marks through bei, in shares of the trunk's
 * length and half width, so the pattern follows bend and taper. They draw from one random source
 * in a fixed order. The colour functions let twigs and trunk foot match the bark.
 */
interface Stamm {
  ast: Astform;
  farben: Laubbaumform["rinde"];
  /** Bis zu diesem Anteil seiner Länge ist er frei von Ästen. */
  frei: number;
  dicke: number;
  w: number;
  /** Ein Punkt auf der Rinde: `laengs` von 0 am Fuß bis 1, `quer` von -1 am linken Rand bis 1. */
  bei(laengs: number, quer: number, einzug?: number): Ort;
  zufall: Zufall;
}

const BIRKE = { borke: "#7f766d", schatten: "#d6d0c4", striche: "#9a958c", risse: "#71685f" };
const DREI_HOEHEN = [0.25, 0.5, 0.75];

function furchen({ farben, frei, w, bei, zufall }: Stamm): string {
  return fuerJedes([-0.45, -0.15, 0.15, 0.45], (quer) => {
    // Each furrow ends at its own height, between 55 and 95 percent of the branch-free part.
    const bis = frei * (0.55 + 0.4 * zufall());
    const drift = (zufall() - 0.5) * 0.15;
    return strich(zug([0, 0.5, 1].map((f) => bei(0.03 + (bis - 0.03) * f, quer + drift * f))), farben[1], 0.8 * w);
  });
}

function ringe({ farben, frei, w, bei }: Stamm): string {
  const ring = (s: number) => zug([bei(s, -0.6), bei(s + 0.008, 0), bei(s, 0.6)]);
  return fuerJedes(DREI_HOEHEN, (anteil) => strich(ring(frei * anteil), farben[1], 0.6 * w));
}

function querbaender({ farben, frei, w, bei }: Stamm): string {
  const band = (s: number) => zug([bei(s, -0.7), bei(s + 0.004, 0.7)]);
  // The five bands sit at 12 to 80 percent of the branch-free part.
  return wiederholt(5, (k) => strich(band(frei * (0.12 + 0.17 * k)), farben[1], 0.9 * w));
}

function schuppen({ farben, frei, w, bei }: Stamm): string {
  const schuppe = (s: number) => zug([bei(s, -0.5), bei(s - 0.03, 0.2)]);
  return fuerJedes(DREI_HOEHEN, (anteil) => strich(schuppe(frei * anteil), farben[1], 0.6 * w));
}

function platanenflecken({ farben, frei, dicke, bei, zufall }: Stamm): string {
  return wiederholt(8, (k) => {
    const { x, y } = bei(frei * (0.1 + 0.85 * zufall()), (zufall() - 0.5) * 0.7);
    return flaeche(wolkenUmriss(x, y, 0.13 * dicke, 0.2 * dicke, zufall, 8), farben[k % 2 ? 1 : 2]);
  });
}

/** Der untere Teil eines Stamms mit zackigem oberem Rand. */
function zeichneBorkenzone(ast: Astform, anteil: number, farbe: string, einzug: number): string {
  const gerade = { ...ast, bogen: 0 };
  const rand = (t: number, quer: number, zacke = 0): Ort => {
    const { x, y, halb, nx, ny, sx, sy } = punktAufAst(gerade, t);
    // Only half the contour width is taken off, so the area reaches under the contour and leaves
    // no gap at the edge.
    const b = Math.max(0, halb - einzug / 2);
    return { x: x + b * (nx * quer - 1.2 * sx * zacke), y: y + b * (ny * quer - 1.2 * sy * zacke) };
  };
  // Seven points run from the right edge to the left in steps of a third. The first and last have
  // no notch, so the rim meets both edges at the same height; a positive value pulls a point
  // towards the foot.
  const zacken = [0, 0.5, -0.25, 0.35, -0.4, 0.2, 0].map((zacke, k) => rand(anteil, 1 - k / 3, zacke));
  return flaeche(vieleck([rand(0, 1), ...zacken, rand(0, -1)]), farbe);
}

/** Unten graue Borke, darüber bleibt der Stamm fuchsrot. */
function foehrenborke({ ast, farben, w, bei, zufall }: Stamm): string {
  const risse = fuerJedes([-0.4, 0, 0.4], (quer) => {
    const oben = bei(0.18 + 0.15 * zufall(), quer + (zufall() - 0.5) * 0.15);
    return strich(zug([bei(0.02, quer), oben]), farben[2], 0.8 * w);
  });
  return zeichneBorkenzone(ast, 0.42, farben[1], w) + risse;
}

function birkenrinde({ ast, farben, frei, dicke, w, bei, zufall }: Stamm): string {
  // Converts 1.1 base widths into a share of the length, so that heights on the bark can be given
  // in trunk widths. A trunk 12 wide and 120 long gives 0.11.
  const breite = (1.1 * ast.d0) / astlaenge(ast);
  const oben = Math.min(0.85, 1.3 * frei);
  const streu = (weite: number) => (zufall() - 0.5) * weite;
  const amRand = (s: number, quer: number) => bei(s, quer, 0.5 * w);
  // A crack is a lens falling slightly to the right, bulging more upwards than downwards. Its ends
  // are held within 0.95 of the half width.
  const riss = (s: number, quer: number, laenge: number, hoehe: number, farbe: string) => {
    const von = bei(s, Math.max(-0.95, quer - laenge / 2));
    const bis = bei(s - 0.002, Math.min(0.95, quer + laenge / 2));
    const bauch = (f: number) => ({ x: (von.x + bis.x) / 2, y: (von.y + bis.y) / 2 + f * hoehe * dicke });
    return flaeche(linse(von, bauch(-1), bis, bauch(0.7)), farbe);
  };

  const welle = VOLLKREIS * zufall();
  const borkeBis = 1.55 + 0.4 * zufall();
  // Eleven points from edge to edge carry a sine wave with a random phase; the rim ends up between
  // 1.30 and 2.20 times breite.
  const borkenrand = Array.from({ length: 11 }, (_, k) => k / 5 - 1).map((quer) =>
    amRand(breite * Math.max(1.25, borkeBis + 0.25 * Math.sin(0.9 * Math.PI * quer + welle)), quer),
  );
  const borke = flaeche(vieleck([amRand(0, -1), ...borkenrand, amRand(0, 1)]), BIRKE.borke);

  const kante = (quer: number) =>
    Array.from({ length: 6 }, (_, k) => amRand(2.1 * breite + (k / 5) * (oben - 2.1 * breite), quer));
  // The second edge is reversed so that the outline runs around the strip instead of crossing
  // itself.
  const schatten = flaeche(vieleck([...kante(0.95), ...kante(0.55).reverse()]), BIRKE.schatten);

  const graue = wiederholt(4, () =>
    riss(breite * (2 + 1.4 * zufall()), streu(1.2), 0.3 + 0.35 * zufall(), 0.1 + 0.08 * zufall(), BIRKE.borke),
  );
  const striche = wiederholt(16, () => {
    const s = 2 * breite + zufall() * (oben - 2 * breite);
    const quer = streu(1.4);
    const halb = (0.12 + 0.15 * zufall()) / 2;
    return strich(
      zug([bei(s, Math.max(-0.9, quer - halb)), bei(s, Math.min(0.9, quer + halb))]),
      BIRKE.striche,
      0.6 * w,
    );
  });
  const schwarze = wiederholt(9, () => {
    // The exponent crowds the cracks towards the foot: a draw of 0.5 becomes about 0.33. Higher up
    // they also get shorter and flatter.
    const hoch = zufall() ** 1.6;
    const s = 2.2 * breite + hoch * (oben - 2.2 * breite);
    return riss(s, streu(1.1), (0.55 - 0.3 * hoch) * (0.6 + 0.6 * zufall()), 0.07 + 0.06 * (1 - hoch), farben[1]);
  });
  const fussrisse = wiederholt(3, (k) => {
    const quer = -0.55 + 0.55 * k + streu(0.15);
    const ende = bei(breite * (1.1 + 0.3 * zufall()), quer + streu(0.1));
    return strich(zug([bei(0.004, quer), ende]), BIRKE.risse, 0.09 * dicke);
  });
  // The order is the painting order: the dark base lies lowest and the cracks at the foot come
  // last.
  return borke + schatten + graue + striche + schwarze + fussrisse;
}

const RINDEN: Record<Rindenart, (stamm: Stamm) => string> = {
  laengs: furchen,
  glatt: ringe,
  quer: querbaender,
  schuppe: schuppen,
  platane: platanenflecken,
  foehre: foehrenborke,
  birke: birkenrinde,
};

/** Hartriegel, Ginster und Korbweide erkennt man im Winter an der Farbe ihrer Ruten. */
export const zweigfarbe = ({ strauch, rindeAst }: Laubbaumform) => (strauch && rindeAst) || BAUM_KONTUR;

/**
 * The foot takes the colour that the bark painter lays at the bottom of the trunk, so the two join
 * without a visible edge.
 */
export function stammfussFarbe({ rindeArt, rinde }: Laubbaumform): string {
  return rindeArt === "birke" ? BIRKE.borke : rinde[rindeArt === "foehre" ? 1 : 0];
}

function zeichneRinde(
  ast: Astteil,
  form: Laubbaumform,
  geaest: Geaest,
  boden: number,
  w: number,
  zufall: Zufall,
): string {
  // A single trunk starts 1.25 trunk widths thick; dividing gives back the plain width.
  const dicke = ast.d0 / 1.25;
  // Share of the trunk's height below the crown: 30 of 80 gives 0.375. A height of zero is
  // replaced by 1 before dividing.
  const frei = Math.min(1, geaest.stammH / (boden - ast.y1 || 1));
  const bei = (laengs: number, quer: number, einzug = w): Ort => {
    const { x, y, halb, nx, ny } = punktAufAst(ast, laengs);
    // The inset keeps strokes inside the contour. Where the trunk is narrower than that, all
    // points fall onto its middle line. With halb 5, inset 1 and quer 0.5 the distance is 2.
    const abstand = quer * Math.max(0, halb - einzug);
    return { x: x + nx * abstand, y: y + ny * abstand };
  };
  const rinde = RINDEN[form.rindeArt]({ ast, farben: form.rinde, frei, dicke, w, bei, zufall });
  if (!form.kopf) return rinde;
  return rinde + ellipse(ast.x1, ast.y1, 0.85 * dicke, 0.5 * dicke, form.rinde[0], baumStrichAttribute(w));
}

export function zeichneStammrinde(
  form: Laubbaumform,
  geaest: Geaest,
  boden: number,
  w: number,
  zufall: Zufall,
): string {
  return fuerJedes(geaest.teile.filter(istStamm), (ast) => zeichneRinde(ast, form, geaest, boden, w, zufall));
}
