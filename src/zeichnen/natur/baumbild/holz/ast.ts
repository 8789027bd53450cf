// Ein Ast ist eine leicht gebogene, sich verjüngende Kurve.
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import { BAUM_KONTUR, baumStrichAttribute, flaeche, linie, type Ort, strich } from "../../pinsel/formen.ts";

/**
 * Turns a tapering curve, given by its chord, two widths and a sideways bend, into points,
 * outlines and finished shapes. punktAufAst is the shared geometry: attaching a branch, drawing
 * its outline and shaping the flared foot all start from it, so the bend must mean the same thing
 * everywhere. setzeAnStamm changes the branch it is given and therefore has to run before anything
 * is drawn from that branch. The drawing functions only return markup.
 */
export interface Astform {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  /** Dicke am Anfang und am Ende */
  d0: number;
  d1: number;
  /** Seitliche Ausbiegung als Anteil der Länge */
  bogen: number;
}

interface Astpunkt extends Ort {
  /** halbe Dicke */
  halb: number;
  /** Normale der Sehne; am aufrechten Ast zeigt sie nach rechts. */
  nx: number;
  ny: number;
  /** Richtung der Sehne */
  sx: number;
  sy: number;
}

/**
 * Length of the chord, not of the curve. A branch of length zero counts as 1, so callers can
 * divide by it.
 */
export const astlaenge = ({ x0, y0, x1, y1 }: Astform) => Math.hypot(x1 - x0, y1 - y0) || 1;

export function punktAufAst(ast: Astform, t: number): Astpunkt {
  const { x0, y0, x1, y1, d0, d1, bogen } = ast;
  const laenge = astlaenge(ast);
  const [dx, dy] = [x1 - x0, y1 - y0];
  // This is a quadratic Bézier curve whose control point lies bogen times the length beside the
  // chord's middle, the same one astUmriss uses. From (0,100) to (0,0) with bogen 0.1, t = 0.5
  // gives 0.05 and x = 5, half the control point's 10.
  const ausschlag = 2 * t * (1 - t) * bogen;
  return {
    x: x0 + dx * t - dy * ausschlag,
    y: y0 + dy * t + dx * ausschlag,
    halb: (d0 + (d1 - d0) * t) / 2,
    nx: -dy / laenge,
    ny: dx / laenge,
    sx: dx / laenge,
    sy: dy / laenge,
  };
}

/** Die Biegung steht quer zur Sehne; längs ihr läuft der Parameter darum gleichmäßig. */
function astParameterBei(ast: Astform, x: number, y: number): number {
  const laengs = (x - ast.x0) * (ast.x1 - ast.x0) + (y - ast.y0) * (ast.y1 - ast.y0);
  return Math.max(0, Math.min(1, laengs / astlaenge(ast) ** 2));
}

/** Rückt den Anfang des Asts auf den gebogenen Stamm; ein steiler Ast wird nicht dicker als der Stamm dort. */
export function setzeAnStamm(ast: Astform, stamm: Astform): void {
  // The old start point picks the place on the trunk, so it must be read before the next two lines
  // overwrite it.
  const ansatz = punktAufAst(stamm, astParameterBei(stamm, ast.x0, ast.y0));
  ast.x0 = ansatz.x;
  ast.y0 = ansatz.y;
  const gleichlauf = Math.abs((ast.x1 - ast.x0) * ansatz.sx + (ast.y1 - ast.y0) * ansatz.sy) / astlaenge(ast);
  // gleichlauf is 1 for a branch parallel to the trunk and 0 for one square to it. On a trunk 10
  // wide the limits are 9 and 180, so a flat branch is hardly limited.
  const hoechstens = (ansatz.halb * 2 * 0.9) / Math.max(gleichlauf, 0.05);
  if (ast.d0 <= hoechstens) return;
  ast.d0 = hoechstens;
  ast.d1 = Math.min(ast.d1, hoechstens);
}

export function astUmriss(ast: Astform, rundeBasis = false): string {
  const { x0, y0, x1, y1, d0, d1, bogen } = ast;
  const { nx, ny } = punktAufAst(ast, 0);
  const neben = (x: number, y: number, abstand: number) => fest`${x + nx * abstand} ${y + ny * abstand}`;
  // The control point moves out by half the mean width: 4 for widths 10 and 6.
  const mitte = (seite: number) =>
    neben((x0 + x1) / 2, (y0 + y1) / 2, bogen * astlaenge(ast) + (seite * (d0 + d1)) / 4);
  const kappe = (dicke: number, bis: string) => fest`A${dicke / 2} ${dicke / 2} 0 0 0 ${bis}`;
  const anfang = neben(x0, y0, d0 / 2);
  return (
    `M${anfang}Q${mitte(1)} ${neben(x1, y1, d1 / 2)}${kappe(d1, neben(x1, y1, -d1 / 2))}` +
    `Q${mitte(-1)} ${neben(x0, y0, -d0 / 2)}${rundeBasis ? kappe(d0, anfang) : ""}Z`
  );
}

export function zeichneAstform(ast: Astform, farbe: string, umriss: number, rundeBasis = false): string {
  return flaeche(astUmriss(ast, rundeBasis), farbe, umriss > 0 ? baumStrichAttribute(umriss) : "");
}

export function zeichneZweiglinie({ x0, y0, x1, y1 }: Astform, breite: number, farbe: string): string {
  return linie(x0, y0, x1, y1, farbe, Math.max(0.08, breite));
}

/** Der Wurzelanlauf. Die Fläche greift über Stamm und Boden hinaus, damit keine Naht bleibt. */
export function zeichneStammfuss(ast: Astform, boden: number, farbe: string, umriss: number, zufall: Zufall): string {
  const oben = punktAufAst(ast, Math.min(0.35, (ast.d0 * (0.9 + 0.35 * zufall())) / astlaenge(ast)));
  const ausladung = ast.d0 * (0.42 + 0.18 * zufall());
  const flanke = (seite: number) => {
    const x = oben.x + seite * oben.nx * oben.halb;
    const y = oben.y + seite * oben.ny * oben.halb;
    const kante = ast.x0 + (seite * oben.nx * ast.d0) / 2;
    // The foot spreads away from the trunk's axis; where the edge lies on the axis, seite decides
    // the direction.
    const fuss = kante + (Math.sign(kante - ast.x0) || seite) * ausladung;
    const hoch = fest`${x} ${y + 0.55 * (boden - y)}`;
    const tief = fest`${kante} ${boden - 0.08 * (boden - y)}`;
    // The way up is the same curve with its control points swapped, so filling and contour
    // coincide.
    return { x, y, fuss, hinab: fest`C${hoch} ${tief} ${fuss} ${boden}`, hinauf: fest`C${tief} ${hoch} ${x} ${y}` };
  };
  const rechts = flanke(1);
  const links = flanke(-1);
  const ueberstand = 0.8 * umriss;
  const grund = boden + 1.5 * umriss;
  const fuellung =
    fest`M${links.x} ${links.y - ueberstand}L${rechts.x} ${rechts.y - ueberstand}L${rechts.x} ${rechts.y}` +
    fest`${rechts.hinab}L${rechts.fuss} ${grund}L${links.fuss} ${grund}L${links.fuss} ${boden}${links.hinauf}Z`;
  // Only the two flanks get a contour; a line across the trunk or along the ground would cut the
  // foot off.
  const flanken = fest`M${rechts.x} ${rechts.y}${rechts.hinab}M${links.x} ${links.y}${links.hinab}`;
  return flaeche(fuellung, farbe) + strich(flanken, BAUM_KONTUR, umriss);
}
