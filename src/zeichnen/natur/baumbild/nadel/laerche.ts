// Die Lärche: ein gerader Stamm mit durchhängenden Ästen, die im Winter ihre Nadelbüschel verlieren.
import { streuung } from "../../../../zug/grund/zufall.ts";
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import {
  baumStrichAttribute,
  flaeche,
  fuerJedes,
  LINKS_RECHTS,
  type Ort,
  strich,
  type Toene,
  wiederholt,
} from "../../pinsel/formen.ts";
import { SCHNEE_AUF_AESTEN, zeichneSchneehaube } from "../../pinsel/schnee.ts";
import { kurve, punktAufKurve, wolkenUmriss } from "../../pinsel/wege.ts";
import {
  type Baumauftrag,
  ETAGEN_MINDESTABSTAND,
  LAUB_MINDESTRADIUS,
  zeichneBodenschatten,
  zieheSaat,
} from "../baumauftrag.ts";
import { zeichneAstform, zeichneStammfuss } from "../holz/ast.ts";
import { baueBlattwerk } from "../laub/blattwerk.ts";
import { LAUBFARBEN } from "../tafeln/laubfarben.ts";
import type { Kegelform } from "../tafeln/nadelbaumformen.ts";
import { baueKegel, type Kegel } from "./kegel.ts";

type Laerche = Baumauftrag<Kegelform>;

/**
 * A tuft of needles on a branch. Its wurf is compared with the share of tufts for the stage, so
 * with fixed draws a sparser stage shows a subset of the fuller one.
 */
interface Bueschel extends Ort {
  wurf: number;
  farbWurf: number;
  radius: number;
  saat: number;
}

interface Seitenast {
  /**
   * The branch is still built in full and sorted out afterwards, so that a gap does not shift the
   * random numbers of the following branches.
   */
  fehlt: boolean;
  /**
   * Position in the crown, growing from the top to 1 at the lowest tier.
   */
  anteil: number;
  dicke: number;
  /** Der Weg des Asts, um `hoeher` angehoben */
  weg(hoeher: number): string;
  bueschel: Bueschel[];
  haengezweige: string;
}

const STAMMDICKE = 0.026;
/** Das Reisig gibt der kahlen Krone ihre Fülle; ohne es stünde dort ein toter Baum. */
const REISIG = "#8b7b62";
/**
 * Share of tufts that remain at a stage. Stages without an entry keep them all, because
 * zeichneLaerche falls back to 1.
 */
const BUESCHELANTEIL: Record<string, number> = { kahl: 0, austrieb: 0.75, licht: 0.4 };

function nadeltoene(stufe: string, wurf: number): Toene {
  const { austrieb, sommer, faerbt, herbst } = LAUBFARBEN.laerche;
  if (stufe === "austrieb") return austrieb;
  // Colours are mixed across the tree while it turns: half of the tufts in the turning tone, 15
  // percent already in the autumn tone and the rest still in the summer tone.
  if (stufe === "faerbt") return wurf < 0.5 ? faerbt : wurf < 0.65 ? herbst : sommer;
  if (stufe === "herbst" || stufe === "licht") return wurf < 0.2 ? faerbt : herbst;
  return sommer;
}

function baueSeitenast(baum: Laerche, kegel: Kegel, { anteil, y }: Kegel["hoehen"][number], seite: number): Seitenast {
  const { breite, abstand, zufall } = kegel;
  const fehlt = zufall() < 0.22;
  // The power of 0.8 makes the crown bulge a little beyond a straight cone: halfway down, the
  // reach is 0.57 of the full one before the random factor.
  const weite = (breite / 2) * anteil ** 0.8 * (0.65 + 0.5 * zufall());
  const ansatz = { x: baum.x, y: y - abstand * 0.8 * zufall() };
  // Im obersten Viertel steigen die Äste, darunter hängen sie durch und heben die Spitze wieder.
  const hang = 0.13 * breite * (baum.form.haengen / 0.35) * (1.5 * anteil - 0.4) * (0.6 + 0.8 * zufall());
  // A positive hang lowers the tip by 0.55 and the knee by 1.15 of its value, which gives the
  // sagging curve. The limits hold both above the ground.
  const spitze = { x: baum.x + seite * weite, y: Math.min(baum.y - abstand, ansatz.y + 0.55 * hang) };
  const knie = { x: baum.x + 0.55 * seite * weite, y: Math.min(baum.y - 0.5 * abstand, ansatz.y + 1.15 * hang) };

  const zahl = 1 + Math.round(weite / Math.max(0.1 * breite, 0.9 * LAUB_MINDESTRADIUS));
  const bueschel = Array.from({ length: zahl }, (_, j): Bueschel => {
    // Spreads the tufts from 0.18 outward, and the last one sits exactly on the tip: two tufts lie
    // at 0.59 and 1.
    const { x, y } = punktAufKurve(ansatz, knie, spitze, 0.18 + (0.82 * (j + 1)) / zahl);
    const [wurf, farbWurf] = [zufall(), zufall()];
    const groesse = Math.max(breite * (0.06 + 0.04 * zufall()), LAUB_MINDESTRADIUS * (0.45 + 0.15 * zufall()));
    // Ranges from about -0.32 to 0.59 of the tier distance, so most tufts hang below their branch.
    const tiefer = (zufall() - 0.35) * 0.9 * abstand;
    return { x, y: y + tiefer, wurf, farbWurf, radius: groesse * (0.7 + 0.5 * anteil), saat: zieheSaat(zufall) };
  });
  const haengezweige = wiederholt(14, (i) => {
    // The fourteen starting points, including their random offset, stay between 0.05 and 0.995 of
    // the curve and so do not leave the branch.
    const { x, y } = punktAufKurve(ansatz, knie, spitze, 0.1 + 0.065 * i + (zufall() - 0.5) * 0.1);
    return fest`M${x} ${y}l${seite * abstand * (zufall() - 0.2) * 0.8} ${abstand * (0.3 + 1.1 * zufall())}`;
  });
  // Lifts the three curve points together, so snow can follow the same line a little above the
  // wood.
  const weg = (hoeher: number) => {
    const [a, b, c] = [ansatz, knie, spitze].map(({ x, y }) => ({ x, y: y - hoeher }));
    return kurve(a, b, c);
  };
  return { fehlt, anteil, dicke: 0.12 * STAMMDICKE * baum.h * (0.4 + anteil), weg, bueschel, haengezweige };
}

function zeichneNadelbueschel(
  x: number,
  y: number,
  rx: number,
  ry: number,
  farben: Toene,
  zufall: Zufall,
  w: number,
): string {
  return (
    flaeche(wolkenUmriss(x, y, rx, ry, zufall, 11), farben[0], baumStrichAttribute(w)) +
    flaeche(wolkenUmriss(x - 0.15 * rx, y - 0.2 * ry, 0.62 * rx, 0.55 * ry, zufall, 9), farben[1]) +
    flaeche(wolkenUmriss(x - 0.35 * rx, y - 0.38 * ry, 0.28 * rx, 0.22 * ry, zufall, 7), farben[2])
  );
}

function zeichneNadeln({ stufe, schnee, w }: Laerche, bueschel: Bueschel[]): string {
  const groesse = stufe === "austrieb" ? 0.7 : 1;
  // The 0 in the maximum matters for a bare tree: without it an empty list would give minus
  // infinity as the size.
  const franse = baueBlattwerk("quaste", groesse * Math.max(0, ...bueschel.map(({ radius }) => radius)));
  // Lower tufts are painted over higher ones. The sort changes the array it is given, so callers
  // should pass a list of their own.
  return fuerJedes(
    bueschel.sort((a, b) => a.y - b.y),
    ({ x, y, radius, farbWurf, saat }) => {
      // Each tuft restarts from its stored seed, so its shape does not depend on how many others
      // were dropped.
      const zufall = streuung(saat);
      const rx = radius * groesse;
      const farben = nadeltoene(stufe, farbWurf);
      const nadeln =
        zeichneNadelbueschel(x, y, rx, 0.7 * rx, farben, zufall, w) + franse(x, y, rx, 0.7 * rx, farben, saat);
      return schnee ? nadeln + zeichneSchneehaube(x, y, rx, 0.7 * rx, zufall) : nadeln;
    },
  );
}

export function zeichneLaerche(baum: Laerche): string {
  const { form, x, y, h, w, stufe } = baum;
  // A smaller minimum distance than ETAGEN_MINDESTABSTAND allows more tiers and thus a denser set
  // of branches.
  const kegel = baueKegel(baum, 0.7 * ETAGEN_MINDESTABSTAND);
  const { breite, hoehen, zufall } = kegel;
  const aeste = hoehen
    .flatMap((hoehe) => LINKS_RECHTS.map((seite) => baueSeitenast(baum, kegel, hoehe, seite)))
    .filter((ast) => !ast.fehlt);
  // The tuft at the top has wurf 0 and so survives any share above 0; at the bare stage even it
  // disappears.
  const wipfel = { x, y: y - 0.96 * h, wurf: 0, farbWurf: zufall(), radius: 0.05 * breite, saat: zieheSaat(zufall) };
  const anteil = BUESCHELANTEIL[stufe] ?? 1;
  const stamm = {
    x0: x,
    y0: y,
    x1: x,
    y1: y - 0.985 * h,
    d0: 1.3 * STAMMDICKE * h,
    d1: 0.12 * STAMMDICKE * h,
    bogen: 0,
  };
  // On a bare tree the snow lies on the branches, at the other stages on the tufts. The thin
  // branches at the very top are left out.
  const verschneite = baum.schnee && stufe === "kahl" ? aeste.filter((ast) => ast.anteil > 0.15) : [];
  // From back to front: shadow, trunk, branches, twigs, snow on wood, needles. The twigs appear
  // only when some tufts are missing and would otherwise show gaps.
  return (
    zeichneBodenschatten(baum, 0.7 * breite) +
    zeichneAstform(stamm, form.rinde, w) +
    zeichneStammfuss(stamm, y, form.rinde, w, streuung(hoehen.length * 31 + 7)) +
    fuerJedes(aeste, ({ weg, dicke }) => strich(weg(0), form.rinde, Math.max(w, dicke))) +
    (anteil < 1
      ? strich(
          fuerJedes(aeste, (ast) => ast.haengezweige),
          REISIG,
          0.8 * w,
        )
      : "") +
    fuerJedes(verschneite, ({ weg, dicke }) => strich(weg(0.5 * dicke), SCHNEE_AUF_AESTEN, Math.max(w, 0.7 * dicke))) +
    zeichneNadeln(
      baum,
      [...aeste.flatMap((ast) => ast.bueschel), wipfel].filter(({ wurf }) => wurf < anteil),
    )
  );
}
