// Stamm und Äste, gemalt.
import { streuung } from "../../../../zug/grund/zufall.ts";
import { baumStrichAttribute, flaeche, fuerJedes, linie } from "../../pinsel/formen.ts";
import { SCHNEE_AUF_AESTEN } from "../../pinsel/schnee.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import { astUmriss, zeichneStammfuss, zeichneZweiglinie } from "./ast.ts";
import { type Geaest, istStamm } from "./geaest.ts";
import { stammfussFarbe, zweigfarbe } from "./rinde.ts";
import type { Astteil } from "./skelett.ts";

/** Dünnere Äste sind nur ein Strich. */
const istDick = (ast: Astteil, w: number) => (ast.d0 + ast.d1) / 2 > 2.4 * w;

/** Die gemalten Äste, die feinsten zuerst. Wo nur noch Striche folgen, läuft ein Ast spitz aus. */
function verjuenge(teile: readonly Astteil[], form: Laubbaumform, w: number): Astteil[] {
  // Children come before their parents, because a parent's tip depends on the finished widths of
  // its children. Filtering makes a new array, so sorting leaves the order in geaest.teile alone,
  // which ast.stamm relies on as an index.
  const aeste = teile.filter((ast) => ast.tiefe <= form.tiefe).sort((a, b) => b.tiefe - a.tiefe);
  // Ein Kopfbaum trägt seine Ruten auf dem vollen Stamm.
  if (form.kopf) return aeste;
  const nachAnfang = new Map<string, Astteil[]>();
  return aeste.map((gewachsen) => {
    // Tapering works on a copy, so the original widths remain for the other painters.
    const ast = { ...gewachsen };
    // Children are found by exactly equal coordinates: a branch that grows on starts at the very
    // numbers where its parent ends.
    const kinder = nachAnfang.get(`${ast.x1},${ast.y1}`)?.filter((kind) => kind.tiefe > ast.tiefe) ?? [];
    if (!kinder.length) {
      if (ast.tiefe === form.tiefe) ast.d1 = Math.min(ast.d1, 0.55 * w);
    } else if (!kinder.some((kind) => istDick(kind, w))) {
      // With w = 1 and thin children starting at 0.7 and 0.5, a tip of 1.2 shrinks to 0.7, so no
      // step shows at the fork.
      ast.d1 = Math.min(ast.d1, 0.8 * w, Math.max(...kinder.map((kind) => kind.d0)));
    }
    const anfang = `${ast.x0},${ast.y0}`;
    nachAnfang.set(anfang, [...(nachAnfang.get(anfang) ?? []), ast]);
    return ast;
  });
}

/** Erst alle Umrisse, dann alle Flächen: So zeigen verbundene Äste keine Naht. */
export function zeichneAeste(geaest: Geaest, form: Laubbaumform, w: number, imVollenLaub: boolean): string {
  // Half of a stroke 2w wide lies outside the shape; the fill painted later covers the inner half
  // and leaves a contour of w.
  const unterlage = `${baumStrichAttribute(2 * w)} data-unterlegt="1"`;
  let striche = "";
  let umrisse = "";
  let flaechen = "";
  for (const ast of verjuenge(geaest.teile, form, w)) {
    if (istDick(ast, w)) {
      const farbe = (ast.tiefe > 2 && form.rindeAst) || form.rinde[0];
      const weg = astUmriss(ast, ast.leit);
      umrisse += flaeche(weg, farbe, unterlage);
      flaechen += flaeche(weg, farbe);
    } else {
      const zart = imVollenLaub && !form.kopf && ast.tiefe >= 4;
      striche += zeichneZweiglinie(ast, Math.min(ast.d0, (zart ? 0.5 : 0.8) * w), zweigfarbe(form));
    }
  }
  return striche + umrisse + flaechen;
}

export function zeichneFuesse(geaest: Geaest, form: Laubbaumform, boden: number, w: number): string {
  // The random source starts from the trunk's thickness, 2.5 giving 2517, and serves all trunks in
  // turn.
  const zufall = streuung(Math.floor(geaest.dickeStamm * 1000) + 17);
  return fuerJedes(geaest.teile.filter(istStamm), (ast) =>
    zeichneStammfuss(ast, boden, stammfussFarbe(form), w, zufall),
  );
}

/** An steilen Ästen bleibt nichts liegen. */
export function zeichneAstschnee(teile: readonly Astteil[], w: number, tiefsteStufe: number): string {
  return fuerJedes(teile, ({ x0, y0, x1, y1, d0, d1, tiefe }) => {
    // Skips the trunk and any branch within about 17 degrees of the vertical.
    if (tiefe < 1 || tiefe > tiefsteStufe || Math.abs(x1 - x0) < 0.3 * Math.abs(y1 - y0)) return "";
    return linie(x0, y0 - 0.45 * d0, x1, y1 - 0.45 * d1, SCHNEE_AUF_AESTEN, Math.max(w, 0.5 * d1));
  });
}
