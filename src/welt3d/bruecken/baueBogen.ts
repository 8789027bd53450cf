// Der gemauerte Bogen, auf dem eine Linie eine andere überquert, auch schief. `q` zählt quer zur unteren Linie, `w`
// quer zur oberen, `y` ab dem unteren Planum.
import { Mesh, Vector3 } from "three";
import { BOGEN_FLUEGEL, BOGEN_HALB, BOGEN_STIRN, bogenFluegel, bogenform } from "../../welt/gleis/boegen.ts";
import type { Bogen } from "../../welt/welttypen.ts";
import { Mauerflaechen } from "../gleis/mauerflaechen.ts";
import { einheitsQuader, mauerMaterialBeidseitig, quaderStoff } from "../gleis/mauerwerk.ts";
import { bauZiel } from "../weltstand.ts";
import { bogenLaibungMaterial, bogenStirnMaterial, neueBogenflaechen } from "./bogenstoff.ts";

const TEILE = 32;
const GRUND_M = -2.5;
const AUSSEN = BOGEN_HALB + BOGEN_FLUEGEL;
const FLUEGEL_DICK_M = 0.6;
const SEITEN = [-1, 1] as const;
const OBEN = [0, 1, 0] as const;

type Stelle = readonly [q: number, w: number, y: number];
type Rahmen = ReturnType<typeof rahmenVon>;

function rahmenVon(bogen: Bogen) {
  const { x, z, hUnten, Lx, Lz, Ox, Oz, neigU } = bogen;
  // Corners are stored relative to this whole-metre point, which keeps their numbers small; each
  // mesh must be handed the same anchor to stand in the right place.
  const anker = new Vector3(x, hUnten, z).round();
  const kreuz = Lz * Ox - Lx * Oz;
  // For unit directions this is the sine of the crossing angle. Its size is held at 0.2 or more,
  // so nearly parallel lines neither divide by zero nor stretch the bridge more than fivefold; the
  // sign is kept.
  const sin = (kreuz < 0 ? -1 : 1) * Math.max(0.2, Math.abs(kreuz));
  // Distance along the lower line to the point with this q and w. It solves w = q * (L·O) + v *
  // sin for v; at a right angle the middle term vanishes and v is w or -w.
  const laengs = (q: number, w: number) => (w - q * (Lx * Ox + Lz * Oz)) / sin;
  return {
    ...bogen,
    ...bogenform(bogen),
    anker,
    laengs,
    schiefe: 1 / Math.abs(sin),
    // Follows the slope of the lower line, 0.4 m beneath its formation.
    boden: (q: number, w: number) => neigU * laengs(q, w) - 0.4,
    punkt(q: number, w: number, y: number) {
      const v = laengs(q, w);
      return [x - anker.x - Lz * q + Lx * v, hUnten - anker.y + y, z - anker.z + Lx * q + Lz * v] as const;
    },
    nachQ: (zeichen: number) => [-Lz * zeichen, 0, Lx * zeichen] as const,
    nachW: (zeichen: number) => [-Oz * zeichen, 0, Ox * zeichen] as const,
  };
}

/**
 * Runs from -BOGEN_HALB at n = 0 through 0 at n = 16 to BOGEN_HALB at n = 32.
 */
const teilung = (n: number) => BOGEN_HALB * ((2 * n) / TEILE - 1);
/**
 * Upper half of the circle: mitte 2 and radius 5 give 6 at q = 3. The max keeps the root from
 * becoming NaN when q reaches past the radius.
 */
const leibung = ({ mitte, radius }: Rahmen, q: number) => mitte + Math.sqrt(Math.max(0, radius ** 2 - q * q));

function stirnen(r: Rahmen): Mesh {
  const flaechen = neueBogenflaechen();
  for (const seite of SEITEN) {
    // Fourteen numbers a corner: position, normal, picture coordinates, then six for the material.
    // The laibung below fills the same fourteen places, the last six with other values, so the
    // order must not shift.
    const ecke = (q: number, y: number, v: number) => [
      ...r.punkt(q, seite * BOGEN_STIRN, y),
      ...r.nachW(seite),
      ...[(q + AUSSEN) / (2 * AUSSEN), v],
      ...[q, y, r.radius, r.mitte, r.schiefe, r.kaempfer],
    ];
    const streifen = (a: number, b: number, fussA: number, fussB: number) =>
      flaechen.viereck(ecke(a, fussA, 0), ecke(b, fussB, 0), ecke(b, r.deck, 1), ecke(a, r.deck, 1));
    // Solid wall on both sides of the opening; between them each strip stands on the arch line and
    // reaches up to the deck.
    streifen(-AUSSEN, -BOGEN_HALB, GRUND_M, GRUND_M);
    streifen(BOGEN_HALB, AUSSEN, GRUND_M, GRUND_M);
    for (let n = 0; n < TEILE; n++) {
      streifen(teilung(n), teilung(n + 1), leibung(r, teilung(n)), leibung(r, teilung(n + 1)));
    }
  }
  return flaechen.netz(bogenStirnMaterial, r.anker);
}

function laibung(r: Rahmen): Mesh {
  // The outline goes up one abutment, over the arch and down the other. The first and last pieces
  // are vertical, because the arch begins and ends at BOGEN_HALB.
  const umriss = [
    [-BOGEN_HALB, GRUND_M],
    ...Array.from({ length: TEILE + 1 }, (_, n) => [teilung(n), leibung(r, teilung(n))]),
    [BOGEN_HALB, GRUND_M],
  ];
  // Length along the outline up to each point, so the masonry pattern runs on evenly over walls
  // and vault instead of being squeezed where q hardly changes.
  const wege = [0];
  for (let k = 1; k < umriss.length; k++) {
    wege.push(wege[k - 1] + Math.hypot(umriss[k][0] - umriss[k - 1][0], umriss[k][1] - umriss[k - 1][1]));
  }
  const flaechen = neueBogenflaechen();
  for (let k = 1; k < umriss.length; k++) {
    const lang = wege[k] - wege[k - 1];
    // The piece's direction turned by a quarter, pointing into the opening: at the crown it looks
    // down, on the wall at -BOGEN_HALB towards positive q.
    const [nx, , nz] = r.nachQ((umriss[k][1] - umriss[k - 1][1]) / lang);
    const ny = (umriss[k - 1][0] - umriss[k][0]) / lang;
    const ecke = (j: number, seite: number) => {
      const [q, y] = umriss[j];
      const w = seite * BOGEN_STIRN;
      const bild = [wege[j] / wege.at(-1)!, (seite + 1) / 2];
      return [...r.punkt(q, w, y), nx, ny, nz, ...bild, wege[j], r.laengs(q, w), y, r.scheitel, 1, 1];
    };
    flaechen.viereck(ecke(k - 1, -1), ecke(k, -1), ecke(k, 1), ecke(k - 1, 1));
  }
  return flaechen.netz(bogenLaibungMaterial, r.anker);
}

function mauern(r: Rahmen): Mesh {
  const flaechen = new Mauerflaechen();
  const flaeche = (normale: readonly number[], a: Stelle, b: Stelle, c: Stelle, d: Stelle) => {
    const ecke = (stelle: Stelle, u: number, v: number) => [...r.punkt(...stelle), ...normale, u, v];
    flaechen.viereck(ecke(a, 0, 0), ecke(b, 1, 0), ecke(c, 1, 1), ecke(d, 0, 1));
  };
  const platte = (halb: number, w0: number, w1: number, hoehe: (q: number, w: number) => number) => {
    const bei = (q: number, w: number): Stelle => [q, w, hoehe(q, w)];
    flaeche(OBEN, bei(-halb, w0), bei(halb, w0), bei(halb, w1), bei(-halb, w1));
  };
  const wand = (zeichen: number, q: number, w0: number, y0: number, w1: number, y1: number) =>
    flaeche(r.nachQ(zeichen), [q, w0, GRUND_M], [q, w1, GRUND_M], [q, w1, y1], [q, w0, y0]);
  // Comes out 0.02 m below the lower formation, since boden already takes off 0.4.
  const sohle = (q: number, w: number) => r.boden(q, w) + 0.38;
  const reicht = bogenFluegel(r);
  // The wing's top falls two metres for every three it reaches out, but its end stays at least 0.5
  // high: deck 6 and reach 6 give 2.3.
  const ende = Math.max(0.5, r.deck + 0.3 - (reicht * 2) / 3);
  platte(BOGEN_HALB, -BOGEN_STIRN, BOGEN_STIRN, sohle);
  platte(AUSSEN, -BOGEN_STIRN, BOGEN_STIRN, () => r.deck);
  for (const stirn of SEITEN) {
    wand(stirn, stirn * AUSSEN, -BOGEN_STIRN, r.deck, BOGEN_STIRN, r.deck);
    // Both ends carry the sign of the face, so w1 lies outside w0 on either side of the bridge.
    const [w0, w1] = [stirn * BOGEN_STIRN, stirn * (BOGEN_STIRN + reicht)];
    platte(AUSSEN, w0, w1, sohle);
    for (const seite of SEITEN) {
      const [innen, aussen, hoch] = [seite * AUSSEN, seite * (AUSSEN + FLUEGEL_DICK_M), r.deck + 0.3];
      // Each wing is a slab of four faces: towards the lower line, away from it, the sloping top
      // and the far end. The near end meets the face wall and is left open.
      wand(-seite, innen, w0, hoch, w1, ende);
      wand(seite, aussen, w0, hoch, w1, ende);
      flaeche(OBEN, [innen, w0, hoch], [innen, w1, ende], [aussen, w1, ende], [aussen, w0, hoch]);
      flaeche(r.nachW(stirn), [innen, w1, GRUND_M], [aussen, w1, GRUND_M], [aussen, w1, ende], [innen, w1, ende]);
    }
  }
  return flaechen.netz(mauerMaterialBeidseitig, r.anker);
}

function bruestung(r: Rahmen, seite: number): Mesh {
  const stein = new Mesh(einheitsQuader, quaderStoff);
  // punkt gives a place relative to the anchor; the stone is a mesh of its own without one, so the
  // anchor is added back.
  stein.position.set(...r.punkt(0, seite * (BOGEN_STIRN - 0.25), r.deck + 0.45)).add(r.anker);
  stein.rotation.y = Math.atan2(-r.Oz, r.Ox);
  // The parapet runs along the upper line, so the width across the lower one grows with the skew:
  // at 30 degrees it is twice as long.
  stein.scale.set(2 * AUSSEN * r.schiefe, 0.9, 0.5);
  return stein;
}

/**
 * Puts five meshes into the current bauZiel, so the caller must have set the target beforehand.
 */
export function baueBogen(bogen: Bogen): void {
  const r = rahmenVon(bogen);
  bauZiel.add(stirnen(r), laibung(r), mauern(r), bruestung(r, -1), bruestung(r, 1));
}
