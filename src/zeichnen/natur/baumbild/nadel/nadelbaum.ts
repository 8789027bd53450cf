// Fichte und Tanne: ein Kegel aus Etagen, rechts im Schatten.
import { streuung } from "../../../../zug/grund/zufall.ts";
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import {
  BAUM_KONTUR,
  baumStrichAttribute,
  flaeche,
  fuerJedes,
  type Ort,
  strich,
  wiederholt,
} from "../../pinsel/formen.ts";
import { SCHNEE_SCHATTEN, SCHNEE_WEISS } from "../../pinsel/schnee.ts";
import { kurve, vieleck, zug } from "../../pinsel/wege.ts";
import { type Baumauftrag, ETAGEN_MINDESTABSTAND, zeichneBodenschatten } from "../baumauftrag.ts";
import { zeichneAstform, zeichneStammfuss } from "../holz/ast.ts";
import type { Nadelbaumform } from "../tafeln/nadelbaumformen.ts";
import { baueKegel, type Kegel } from "./kegel.ts";

type Nadelbaum = Baumauftrag<Nadelbaumform>;

/** Eine Seite einer Etage. */
interface Wedel {
  /** Höhe am Stamm */
  y: number;
  /**
   * Height of the outer end. Where form.haengen is positive it lies below y, as y grows downward.
   */
  spitzeY: number;
  /** Der Punkt um `anteil` des Wegs vom Stamm zur Spitze, auf der Höhe `y`. */
  bei(anteil: number, y: number): Ort;
}

/**
 * Builds both sides tier by tier from top to bottom, so equal indices in the two lists belong to
 * the same tier; zeichneNadelbaum relies on this.
 */
function baueWedel({ form, x }: Nadelbaum, { breite, abstand, hoehen, zufall }: Kegel) {
  const rechts: Wedel[] = [];
  const links: Wedel[] = [];
  for (const { anteil, y } of hoehen) {
    for (const seite of [rechts, links]) {
      // The sign carries the side: negative reaches go left. Halfway down the cone the reach is
      // 0.53 of the full one, varied by up to 12 percent.
      const weite = (seite === rechts ? 1 : -1) * (breite / 2) * anteil ** 0.92 * (0.88 + 0.24 * zufall());
      const spitzeY = y + abstand * form.haengen * (0.7 + 0.6 * zufall());
      seite.push({ y, spitzeY, bei: (weg, hoehe) => ({ x: x + weg * weite, y: hoehe }) });
    }
  }
  return { rechts, links };
}

function zeichneNadelkleid({ form, x, y, h, w }: Nadelbaum, kegel: Kegel, links: Wedel[], rechts: Wedel[]): string {
  const { breite, abstand, unten } = kegel;
  // Four points per tier form the jagged edge: along the underside of the branch to the tip, then
  // back in towards the trunk.
  const rand = (seite: Wedel[]) =>
    seite.flatMap(({ y, spitzeY, bei }) => [
      bei(0.9, spitzeY - 0.5 * abstand),
      bei(0.8, spitzeY - 0.32 * abstand),
      bei(1, spitzeY),
      bei(form.zurueck, y + 0.25 * abstand),
    ]);
  // The left edge is reversed so that the outline runs from the top down the right side and up the
  // left one without crossing itself.
  const umriss = [{ x, y: y - h }, ...rand(rechts), ...rand(links).reverse()];
  // Covers the right half, closing near the trunk at the height of the lowest tier.
  const schatten = [{ x, y: y - 0.98 * h }, ...rand(rechts), { x: x + 0.05 * breite, y: unten }];
  // A strip on the left: down along 0.55 of the reach, back up along 0.25.
  const licht = [
    { x: x - 0.02 * breite, y: y - 0.94 * h },
    ...links.map(({ spitzeY, bei }) => bei(0.55, spitzeY - 0.2 * abstand)),
    ...links.map(({ y, bei }) => bei(0.25, y + 0.1 * abstand)).reverse(),
  ];
  return (
    flaeche(vieleck(umriss), form.ton[1], baumStrichAttribute(w)) +
    flaeche(vieleck(schatten), form.ton[0]) +
    flaeche(vieleck(licht), form.ton[2], 'opacity="0.75"')
  );
}

/** Schiebt über jede Etage weitere, kürzere Wedel, bis es `lagen` je Etage sind. */
function mitZwischenlagen(seite: readonly Wedel[], abstand: number, lagen: number): Wedel[] {
  return seite.flatMap(({ y, spitzeY, bei }, etage) =>
    Array.from({ length: lagen }, (_, lage): Wedel => {
      // With three layers the wedges lie 2/3, 1/3 and 0 of a tier higher, so the last is the
      // original one.
      const hoeher = 1 - (lage + 1) / lagen;
      // The shortening fades down the tree, as a tier's distance matters less to a wide cone: the
      // 2/3 layer keeps 1/3 of its reach at the top tier but 0.87 at the fifth.
      const kuerzer = 1 - hoeher / (etage + 1);
      return {
        y: y - hoeher * abstand,
        spitzeY: spitzeY - hoeher * abstand,
        bei: (anteil, hoehe) => bei(anteil * kuerzer, hoehe),
      };
    }),
  );
}

/** Schnee liegt in Polstern auf den Zweigen, nie als Band: Dazwischen und am Stamm bleibt der Baum grün. */
function schneelast({ y, spitzeY, bei }: Wedel, x: number, zweig: number, zufall: Zufall): string {
  const weite = Math.abs(bei(1, y).x - x);
  // A wider branch carries more pads: reach 60 and twig length 20 give 1 + 4 = 5.
  return wiederholt(1 + Math.round(weite / (0.75 * zweig)), () => {
    // The square root shifts the pads outward, and the range 0.2 to 0.9 leaves the trunk and the
    // very tip free.
    const t = 0.2 + 0.7 * Math.sqrt(zufall());
    const halb = zweig * (0.3 + 0.4 * zufall());
    const { x: mitte, y: oben } = bei(t, y + (spitzeY - y) * t * t - 0.3 * zweig);
    // Tilts the pad with the branch, mirrored on the left side. Dividing by at least halb keeps
    // the tilt small on very short branches.
    const hang = (Math.sign(mitte - x) * (spitzeY - y) * t * halb) / Math.max(weite, halb);
    const fransen = fest`l${-0.5 * halb} ${zweig * (0.1 + 0.25 * zufall())}l${-0.4 * halb} ${-0.2 * zweig}l${-0.5 * halb} ${zweig * (0.1 + 0.2 * zufall())}`;
    // Runs in an arch from the left end to the right one, then back along the uneven lower edge.
    return fest`M${mitte - halb} ${oben - hang}Q${mitte} ${oben - 0.45 * zweig} ${mitte + halb} ${oben + hang}${fransen}Z`;
  });
}

/**
 * Die Zweige längs eines Asts: An der Fichte hängen sie als Kamm herab, an der Tanne liegen sie flach nach außen.
 * Von unten nach oben gemalt, damit jede Etage über die nächste fällt.
 */
function zeichneZweige({ form, x, h, schnee }: Nadelbaum, kegel: Kegel, seiten: readonly Wedel[][]): string {
  const { zufall } = kegel;
  // Snow has a sequence of its own, so the twigs stay the same whether it lies or not.
  const schneezufall = streuung(Math.floor(h + 1000 * kegel.breite));
  // Ein junger Baum hat wenige Etagen, aber darum keine längeren Zweige.
  const zweig = Math.min(kegel.abstand, 0.09 * h);
  const [dunkel, mittel, hell] = form.ton;
  // Hanging forms point their twigs almost straight down, the others mainly outward.
  const [hinaus, hinab] = form.haengen > 0 ? [0.16, 0.95] : [0.75, 0.42];
  const kamm = ({ y, spitzeY, bei }: Wedel, tiefer: number) => {
    const weite = bei(1, y).x - x;
    const zahl = 2 + Math.round(Math.abs(weite) / (0.3 * zweig));
    return wiederholt(zahl, (i) => {
      // Places one twig at random within each of zahl equal sections, which avoids both gaps and a
      // regular pattern.
      const t = (i + zufall()) / zahl;
      // The square of t lets the branch start flat and drop faster towards the tip. Near the trunk
      // the twigs begin slightly beyond its axis, so the two sides close up.
      const ansatz = bei(0.92 * t - 0.04, y + (spitzeY - y) * t * t + (tiefer - 0.3) * zweig);
      const laenge = zweig * (0.6 + 0.6 * zufall()) * (1 - 0.45 * t);
      const breit = Math.sign(weite) * 0.34 * zweig;
      const dx = Math.sign(weite) * laenge * (hinaus + 0.3 * t);
      // A narrow triangle whose point lies dx outward and laenge * hinab below the start.
      return fest`M${ansatz.x - breit / 2} ${ansatz.y}l${breit / 2 + dx} ${laenge * hinab}L${ansatz.x + breit / 2} ${ansatz.y - 0.1 * zweig}z`;
    });
  };
  // The index serves as a flag: 0 is the lit side, 1 the shaded one. The caller must therefore
  // pass the left side first.
  return fuerJedes(seiten, (seite, imSchatten) =>
    fuerJedes(
      mitZwischenlagen(seite, kegel.abstand, Math.round(kegel.abstand / zweig)).reverse(),
      (wedel) =>
        flaeche(kamm(wedel, 0.3), dunkel) +
        flaeche(kamm(wedel, 0), imSchatten ? mittel : hell) +
        (schnee ? flaeche(schneelast(wedel, x, zweig, schneezufall), imSchatten ? SCHNEE_SCHATTEN : SCHNEE_WEISS) : ""),
    ),
  );
}

function zeichneWedel({ form, w, stufe }: Nadelbaum, abstand: number, { y, spitzeY, bei }: Wedel): string {
  // The knee lies above the straight line from trunk to tip, so the branch leaves the trunk flat
  // and then falls.
  const knieY = y + 0.2 * (spitzeY - y) - 0.15 * abstand;
  const knie = (tiefer: number) => bei(0.55, knieY + tiefer);
  const spitze = bei(1, spitzeY);
  let bild = strich(kurve(bei(0, y - 0.2 * abstand), knie(0), spitze), BAUM_KONTUR, 0.75 * w, 'opacity="0.7"');
  if (form.unterseite) {
    const silber = kurve(bei(0.3, y + 0.12 * abstand), knie(0.32 * abstand), bei(0.92, spitzeY + 0.05 * abstand));
    bild += strich(silber, form.unterseite, 0.9 * w, 'opacity="0.8"');
  }
  if (stufe === "maitrieb") {
    // The fresh shoot covers the outer end of the branch, from 0.88 of the reach to the tip.
    const dicke = Math.max(1.1 * w, 0.16 * abstand);
    bild += strich(zug([bei(0.88, spitzeY - 0.4 * dicke), spitze]), form.trieb, dicke);
  }
  return bild;
}

export function zeichneNadelbaum(baum: Nadelbaum): string {
  const { form, x, y, h, w } = baum;
  const kegel = baueKegel(baum, ETAGEN_MINDESTABSTAND);
  const { links, rechts } = baueWedel(baum, kegel);
  // The trunk ends a little above the lowest tier, where the needles painted later hide its upper
  // end.
  const stamm = { x0: x, y0: y, x1: x, y1: kegel.unten - 0.02 * h, d0: 0.039 * h, d1: 0.03 * h, bogen: 0 };
  // The foot of the trunk and the twigs both receive kegel.zufall, after baueWedel has drawn from
  // it. Changing the order of the calls can therefore change the tree, not just its layers.
  return (
    zeichneBodenschatten(baum, 0.7 * kegel.breite) +
    zeichneAstform(stamm, form.rinde, w) +
    zeichneStammfuss(stamm, y, form.rinde, w, kegel.zufall) +
    zeichneNadelkleid(baum, kegel, links, rechts) +
    zeichneZweige(baum, kegel, [links, rechts]) +
    fuerJedes(
      links,
      (wedel, i) => zeichneWedel(baum, kegel.abstand, wedel) + zeichneWedel(baum, kegel.abstand, rechts[i]),
    )
  );
}
