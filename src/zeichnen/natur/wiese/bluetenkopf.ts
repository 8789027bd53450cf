// Die Blüte am Ende eines Stängels, je nach ihrer Form.
import type { Zufall } from "../../stift/typen.ts";
import {
  ellipse,
  flaeche,
  fuerJedes,
  kreis,
  type Ort,
  pflanzenUmriss,
  strich,
  VOLLKREIS,
  wiederholt,
} from "../pinsel/formen.ts";
import { schablone, vieleck, zug } from "../pinsel/wege.ts";
import type { Bluetenform, Blume } from "./blumen.ts";
import { blattPfad } from "./halm.ts";

/**
 * Everything a flower shape needs, gathered once so that all drawing functions have the same
 * signature. The point is the end of the stalk.
 */
interface Kopf extends Ort {
  blume: Blume;
  /** Größe der Blüte */
  s: number;
  w: number;
  haupt: string;
  zweite: string;
  /**
   * Finished stroke attributes, shared by the parts that get an outline.
   */
  umriss: string;
  zufall: Zufall;
}

/**
 * Doubles as a marker: `glocke` compares the main colour with this exact text, so the flower's
 * colour must be spelled the same way.
 */
const SCHNEEGLOECKCHEN_WEISS = "#f6f6f0";

/** Blüten sieht man schräg von oben: Ihr Kreis ist um `flach` gestaucht. */
const imKreis = ({ x, y }: Ort, winkel: number, r: number, flach: number): Ort => ({
  x: x + Math.cos(winkel) * r,
  y: y + Math.sin(winkel) * r * flach,
});

/**
 * Seen as a ball, so the rays use 1 instead of a flattened circle and reach the rim all round.
 */
function pusteblume(kopf: Kopf): string {
  const { x, y, s, w } = kopf;
  const strahlen = wiederholt(14, (k) => zug([kopf, imKreis(kopf, (k / 14) * VOLLKREIS, s, 1)]));
  return (
    kreis(x, y, s, "#f6f6f2", `fill-opacity="0.75" ${pflanzenUmriss(0.6 * w, 0.3)}`) +
    strich(strahlen, "#d8d8d0", 0.5 * w)
  );
}

function stern(kopf: Kopf): string {
  const { x, y, s, w, haupt, zweite, umriss, zufall } = kopf;
  const zahl = kopf.blume.blaetter ?? 8;
  const blaetter = wiederholt(zahl, (k) => {
    // Each petal is turned by its own small amount, which keeps the star from looking stamped.
    const spitze = imKreis(kopf, (k / zahl) * VOLLKREIS + 0.2 * zufall(), s, 0.75);
    // More than eight petals are made narrower, 0.16 s instead of 0.3 s, so that they do not
    // merge.
    return blattPfad(kopf, spitze, (zahl > 8 ? 0.16 : 0.3) * s, haupt, 0.7 * w);
  });
  return blaetter + kreis(x, y, 0.3 * s, zweite, umriss);
}

/**
 * The short inner ring of ten is painted over the outer eighteen and turned by 0.3, so its petals
 * do not start in line with them.
 */
function korb(kopf: Kopf): string {
  const { s, w, haupt, zweite } = kopf;
  return (
    wiederholt(18, (k) => blattPfad(kopf, imKreis(kopf, (k / 18) * VOLLKREIS, s, 0.7), 0.1 * s, haupt, 0.5 * w)) +
    wiederholt(10, (k) =>
      blattPfad(kopf, imKreis(kopf, (k / 10) * VOLLKREIS + 0.3, 0.6 * s, 0.7), 0.09 * s, zweite, 0.4 * w),
    )
  );
}

function schale({ blume, x, y, s, w, haupt, zweite, umriss }: Kopf): string {
  const weg = schablone(x, y, s);
  // Upright flowers show a closed cup from the side, the others an open bowl with a visible
  // centre.
  if (blume.aufrecht) {
    const kelch = weg("M-.55,-1.2 Q-.6,.2 0,.3 Q.6,.2 .55,-1.2 Q0,-.8 -.55,-1.2 Z");
    return flaeche(kelch, haupt, umriss) + strich(weg("M0,.2 L0,-.9"), zweite, w);
  }
  const offen = weg("M-1,-.3 Q-.9,.7 0,.6 Q.9,.7 1,-.3 Q0,.05 -1,-.3 Z");
  return flaeche(offen, haupt, umriss) + ellipse(x, y - 0.12 * s, 0.32 * s, 0.12 * s, zweite);
}

function glocke({ x, y, s, haupt, umriss, zufall }: Kopf): string {
  // For draws from 0 up to but not including 1 this gives two or three bells; the white one hangs
  // alone.
  const zahl = haupt === SCHNEEGLOECKCHEN_WEISS ? 1 : 2 + Math.floor(2 * zufall());
  return wiederholt(zahl, (k) => {
    // Centred on the stalk, each bell 0.6 s lower than the one before: three stand at -1.1 s, 0
    // and 1.1 s.
    const weg = schablone(x + (k - (zahl - 1) / 2) * 1.1 * s, y + k * 0.6 * s, s);
    return flaeche(weg("M0,-.6 Q-.7,-.4 -.6,.6 L.6,.6 Q.7,-.4 0,-.6 Z"), haupt, umriss);
  });
}

function trompete({ x, y, s, haupt, zweite, umriss }: Kopf): string {
  const weg = schablone(x, y, s);
  // The jagged rim runs from left to right with three tips, and must begin and end where the two
  // sides of the trumpet meet it.
  const zipfel = "L-.42,-.62 L-.3,-.95 L-.12,-.66 L0,-1.02 L.12,-.66 L.3,-.95 L.42,-.62 L.62,-.75";
  const kelch = weg(`M-.22,1 Q-.3,-.2 -.62,-.75 ${zipfel} Q.3,-.2 .22,1 Z`);
  return flaeche(kelch, haupt, umriss) + strich(weg("M-.1,.8 L-.18,-.5"), zweite, 0.12 * s);
}

function aehre({ blume, x, y, s, haupt, zweite, umriss }: Kopf): string {
  const zahl = blume.kerze ? 9 : 7;
  const laenge = s * (blume.kerze ? 5 : 3.2);
  return wiederholt(zahl, (k) => {
    // 0 is the lowest flower, 1 the topmost. Seven or nine flowers keep the divisor above zero.
    const anteil = k / (zahl - 1);
    // Flowers alternate left and right and climb from 0.8 of the length below the point to 0.1
    // above it. For a `kerze`, 5 s long, that is 4 s below to 0.5 s above.
    const [bx, by] = [x + (k % 2 ? 0.3 : -0.3) * s, y + laenge * (0.8 - 0.9 * anteil)];
    // Shrinks towards the tip, from 0.55 s to 0.3 s.
    const r = s * (0.55 - 0.25 * anteil) * (blume.kerze ? 1.1 : 1);
    if (blume.glocken) return flaeche(schablone(bx, by, r)("M0,-1 Q1.3,-.6 1,1 L-.4,1 Z"), haupt, umriss);
    return ellipse(bx, by, r, 0.8 * r, k % 3 === 2 ? zweite : haupt, umriss);
  });
}

/** Lauter Döldchen auf eigenen Strahlen; eine geschlossene Kappe läge aus der Ferne wie ein Fetzen Papier im Gras. */
function dolde({ blume, x, y, s, w, haupt, zweite, zufall }: Kopf): string {
  const r = s * (blume.gross ? 1.2 : 0.9);
  // Kept as a list because rays and florets must meet at the same points; drawing the random
  // numbers twice would tear them apart.
  const doeldchen = Array.from({ length: 9 }, (_, k) => {
    // Runs from -1 at the left edge to below 1 at the right, with a shift smaller than one step,
    // so the florets stay in order.
    const quer = (k + 0.7 * zufall()) / 4.5 - 1;
    // The parabola domes the umbel: 0.5 r high in the middle, 0 at the edges.
    return { x: x + quer * r, y: y - r * (0.5 * (1 - quer * quer) + 0.24 * zufall()) };
  });
  const strahlen = fuerJedes(doeldchen, (spitze) => zug([{ x, y: y + 0.7 * r }, spitze]));
  return (
    strich(strahlen, "#6e9450", 1.1 * w) +
    fuerJedes(doeldchen, (ort, k) => ellipse(ort.x, ort.y, 0.17 * r, 0.1 * r, k % 3 ? zweite : haupt))
  );
}

function koepfchen(kopf: Kopf): string {
  const { x, y, s, haupt, zweite, umriss } = kopf;
  if (!kopf.blume.zackig) {
    return (
      ellipse(x, y, 0.75 * s, 0.85 * s, haupt, umriss) + ellipse(x - 0.2 * s, y - 0.25 * s, 0.3 * s, 0.35 * s, zweite)
    );
  }
  // Twelve corners alternate between s and 0.6 s, which makes six spikes.
  const zacken = Array.from({ length: 12 }, (_, k) => imKreis(kopf, (k / 12) * VOLLKREIS, k % 2 ? 0.6 * s : s, 0.8));
  return flaeche(vieleck(zacken), haupt, umriss) + kreis(x, y, 0.3 * s, zweite);
}

function traube({ x, y, s, haupt, zweite, umriss }: Kopf): string {
  return wiederholt(5, (k) => {
    // y grows downwards, so -PI / 2 points up and the five flowers fan out around it. The middle
    // one ends up 0.1 s above the point: 0.5 s down, then 0.9 * 2 / 3 = 0.6 s up.
    const bluete = imKreis({ x, y: y + 0.5 * s }, -Math.PI / 2 + (k - 2) * 0.55, 0.9 * s, 2 / 3);
    return ellipse(bluete.x, bluete.y, 0.38 * s, 0.3 * s, k % 2 ? zweite : haupt, umriss);
  });
}

function schwert(kopf: Kopf): string {
  const { x, y, s, w, haupt, zweite } = kopf;
  return fuerJedes([-1, 0, 1], (seite) =>
    blattPfad(
      kopf,
      { x: x + 0.9 * seite * s, y: y + (seite ? 0.7 : -0.9) * s },
      0.35 * s,
      seite ? haupt : zweite,
      0.7 * w,
    ),
  );
}

/**
 * The Record type demands an entry for each Bluetenform, so a new form without a drawing does not
 * compile.
 */
const KOEPFE: Record<Bluetenform, (kopf: Kopf) => string> = {
  stern,
  korb,
  schale,
  glocke,
  trompete,
  aehre,
  dolde,
  kopf: koepfchen,
  traube,
  schwert,
};

export function zeichneBluetenkopf(
  blume: Blume,
  { x, y }: Ort,
  s: number,
  w: number,
  zufall: Zufall,
  stufe: string,
): string {
  const [haupt, zweite] = blume.farben;
  // The seed stage overrides the form: any flower becomes a pusteblume then. Other stages are all
  // drawn as the open flower.
  const zeichne = stufe === "samen" ? pusteblume : KOEPFE[blume.form];
  return zeichne({ blume, x, y, s, w, haupt, zweite, umriss: pflanzenUmriss(w, 0.55), zufall });
}
