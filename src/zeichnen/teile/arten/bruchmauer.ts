// Eine Burgmauer, heil oder zerfallen, mit allem, was darauf und davor wächst.
import { alsStoff, stofffarbe } from "../../haus/baustoff.ts";
import { HOF_LOCHFARBE } from "../../haus/festfarben.ts";
import { type Baufarben, farbeAus } from "../../haus/palette.ts";
import { zeichneWandstoff } from "../../haus/wandstoff.ts";
import { mischeBaufarbe } from "../../stift/farbe.ts";
import { interpoliereProfil } from "../../stift/profil.ts";
import { feldgrenzen, je, nachbarn, schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { grenzenVon, ortsHash, rechteckUmriss, zeichneRundbogen } from "../../stift/umriss.ts";
import { senkrechte, waagrechte } from "../../stift/weg.ts";
import type { Mauerloch, Teil } from "../teilangaben.ts";
import { zeichneEfeulaub } from "./efeulaub.ts";
import { bewachseMauer, type Mauer } from "./efeuwuchs.ts";
import { BUSCH_FARBEN, GRASFARBE, rundum, zeichneLaubmassen } from "./laub.ts";

type Bruchmauer = Teil<"bruchmauer">;

/**
 * Masonry, ivy, platform, bushes and rubble work from this one result, so they agree on the same
 * broken crown.
 */
export function vermesseMauer({ u, w, h = 8, bruch = 0, loecher = [] }: Bruchmauer): Mauer {
  // Depends only on position and size, so other fields of the part do not change the seed.
  const saat = u * 5.7 + h * 1.9 + w;
  const n = Math.max(3, Math.round(w / 1.1));
  const krone = feldgrenzen(u, u + w, n).map((x, k): Punkt => {
    // Decay is strongest near 31 percent of the width and falls to its floor of 0.4 from about 69
    // percent, so the right side stands higher on the whole.
    const zerfall = 0.4 + 0.6 * Math.sin(Math.PI * Math.min(1, (1.3 * k) / n + 0.1));
    // The exponent favours small losses: a hash of 0.5 counts as about 0.38. With bruch 0 the
    // crown is level at h.
    return [x, h - bruch * ortsHash(saat + k, 0.7 * k) ** 1.4 * zerfall];
  });
  // Only holes starting below 0.6 count as passages. Their positions are relative to the wall and
  // become absolute: a hole at 2 in a wall at 3 starts at 5.
  const durchgaenge = loecher
    .filter(({ v }) => v < 0.6)
    .map(({ u: x, v, w: breite = 0.9, h: hoehe = 1.6 }) => ({ u0: u + x, u1: u + x + breite, v0: v, v1: v + hoehe }));
  return { u, w, h, saat, krone, durchgaenge };
}

/**
 * Closes the crown line downwards at height y, so one helper serves the full wall and its upper
 * strip.
 */
const bisHinab = ({ u, w, krone }: Mauer, y: number): Vieleck => [[u, y], ...krone, [u + w, y]];

function zinnenumriss({ u, w, h }: Mauer): Vieleck {
  // Merlons are 0.8 wide with gaps of 0.64. The last is cut at the wall's end, and the 0.05
  // prevents one from starting as a mere sliver.
  const kranz = schritte(u, u + w - 0.05, 1.44).flatMap((x): Punkt[] => {
    const ende = Math.min(u + w, x + 0.8);
    return [
      [x, h],
      [x, h + 0.9],
      [ende, h + 0.9],
      [ende, h],
    ];
  });
  return [[u, 0], ...kranz, [u + w, h], [u + w, 0]];
}

/** Lagerfugen in den Zacken, die über dem heilen Teil noch stehen. */
function fugenDerKrone({ u, w, h, krone }: Mauer, heil: number): Linie[] {
  const fugen: Linie[] = [];
  for (const y of schritte(heil + 0.3, h - 0.1, 0.33)) {
    let anfang: number | undefined;
    for (const x of schritte(u + 0.03, u + w - 0.02, 0.1)) {
      // The last 0.13 counts as not standing. With samples 0.1 apart, one falls in that strip and
      // closes an open run, which would otherwise never be stored.
      const steht = interpoliereProfil(krone, x) > y + 0.08 && x <= u + w - 0.13;
      if (steht) anfang ??= x;
      else if (anfang !== undefined) {
        // Runs of 0.25 or less are dropped as too short for a visible joint.
        if (x - anfang > 0.25) fugen.push([anfang, y, x, y]);
        anfang = undefined;
      }
    }
  }
  return fugen;
}

function zeichneMauerwerk(
  stift: Zeichenstift,
  { stoff = "bruchstein", bruch, zinnen, stoffFarbe = "bruch" }: Bruchmauer,
  mauer: Mauer,
  palette: Baufarben,
): string {
  const { u, w, h, krone } = mauer;
  // Complete battlements belong to the wall outline only while nothing is broken; a ruin gets
  // single merlons further down.
  if (zinnen && !bruch) {
    return zeichneWandstoff(stift, stoff, zinnenumriss(mauer), palette, rechteckUmriss(u, u + w, 0, h));
  }
  // Lowest point of the crown: below it the wall is whole and can be filled as a plain rectangle.
  const heil = grenzenVon(krone).y0;
  // A merlon survives only where both ends of a crown segment have lost less than 0.3.
  const erhalten = zinnen ? nachbarn(krone).filter(([a, b]) => Math.min(a[1], b[1]) > h - 0.3) : [];
  // The crown fill starts 0.25 below heil, overlapping the patterned part so no gap shows between
  // them.
  return (
    zeichneWandstoff(stift, stoff, rechteckUmriss(u, u + w, 0, heil), palette) +
    stift.eck(bisHinab(mauer, heil - 0.25), stofffarbe(palette, alsStoff(stoff)), false) +
    stift.eck(bisHinab(mauer, 0), "none") +
    stift.buendel(fugenDerKrone(mauer, heil), "#00000038", 0.045) +
    je(erhalten, ([[x, y]]) => stift.kasten(x + 0.1, y - 0.05, 0.6, 0.8, farbeAus(palette, stoffFarbe)))
  );
}

function zeichneLoch(stift: Zeichenstift, links: number, { u, v, w = 0.9, h = 1.6, art }: Mauerloch): string {
  if (art === "rund") return zeichneRundbogen(stift, links + u, v, w, h, HOF_LOCHFARBE);
  // A slit has a fixed width of 0.22 and ignores the given one.
  return stift.kasten(links + u, v, art === "schlitz" ? 0.22 : w, h, HOF_LOCHFARBE, false);
}

function zeichnePlattform(stift: Zeichenstift, { u, w, krone }: Mauer): string {
  // The deck rests on the lowest crown point; posts and rails sit 0.06 inside the ends of the
  // boards.
  const [holz, y, x0, x1] = ["#9a7650", grenzenVon(krone).y0, u - 0.29, u + w + 0.29];
  const knaggen: Linie[] = [
    [u + 0.05, y - 0.6, u - 0.25, y - 0.05],
    [u + w - 0.05, y - 0.6, u + w + 0.25, y - 0.05],
  ];
  // About one post per 1.4, but at least two: a wall of 6.3 gives 7 / 1.4 = 5 fields.
  const pfosten = senkrechte(feldgrenzen(x0, x1, Math.max(2, Math.round((w + 0.7) / 1.4))), y + 0.2, y + 1.1);
  return (
    stift.kasten(u - 0.35, y - 0.05, w + 0.7, 0.25, holz) +
    stift.buendel(knaggen, "#5d4630", 0.1) +
    stift.buendel([...pfosten, ...waagrechte([y + 0.65], x0, x1)], holz, 0.12) +
    stift.kasten(u - 0.35, y + 1.05, w + 0.7, 0.12, holz)
  );
}

function kronenbuesche({ u, w, saat, krone }: Mauer, versuche: number): Vieleck[] {
  // slice(1, -1) shifts the index by one, so krone[i] is the left neighbour and krone[i + 2] the
  // right. Level stretches count as hollows too.
  const mulden = krone.slice(1, -1).filter(([, y], i) => y <= krone[i][1] && y <= krone[i + 2][1]);
  // A crown that only rises or falls has no hollow; its middle point stands in, so the selection
  // below is not empty.
  if (!mulden.length) mulden.push(krone[Math.round((krone.length - 1) / 2)]);
  const besetzt: number[] = [];
  return zaehle(Math.min(versuche, mulden.length)).flatMap((i) => {
    const [x, y] = mulden[Math.floor(ortsHash(saat + 3.7 * i, i) * mulden.length)];
    // The draw may hit a hollow twice. The distance check rejects this, so fewer bushes than
    // versuche can result.
    if (x < u + 0.8 || x > u + w - 0.8 || besetzt.some((anderer) => Math.abs(anderer - x) < 1.6)) return [];
    besetzt.push(x);
    const r = 0.55 + 0.45 * ortsHash(i, saat);
    const hoch = 1.4 * r * (0.8 + 0.6 * ortsHash(saat, 2.3 * i));
    // Above the base the outline rises by hoch, below it sinks by only 0.2, which gives a flat
    // underside.
    return [rundum(10, (a) => [x + Math.cos(a) * 1.25 * r, y - 0.1 + Math.sin(a) * (Math.sin(a) > 0 ? hoch : 0.2)])];
  });
}

function zeichneSchutt(
  stift: Zeichenstift,
  { saat, durchgaenge }: Mauer,
  x0: number,
  x1: number,
  links: boolean,
  farbe: string,
): string {
  const b = x1 - x0;
  if (b < 1.2) return "";
  const h = Math.min(1.8, 0.35 * b) * (0.7 + 0.3 * ortsHash(saat, x0));
  const kegel = feldgrenzen(x0, x1, 8).map((x, p): Punkt => {
    // Both ends touch the ground, and points within 0.3 of a passage are pressed flat to keep it
    // open.
    if (p % 8 === 0 || durchgaenge.some(({ u0, u1 }) => x > u0 - 0.3 && x < u1 + 0.3)) return [x, 0];
    // t grows from the outer end inwards on both sides, making the right heap's basic shape mirror
    // the left.
    const t = links ? p / 8 : 1 - p / 8;
    return [
      x,
      h * Math.sin(Math.PI * Math.min(1, 0.9 * t + 0.1)) * (0.4 + 0.6 * t) * (0.85 + 0.3 * ortsHash(p, saat + x0)),
    ];
  });
  const steine = zaehle(6).map((k): Linie => {
    const [x, y] = [x0 + b * (0.15 + 0.7 * ortsHash(saat + k, x0)), h * 0.25 * ortsHash(k, x0 + saat) + 0.15];
    return [x, y, x + 0.35 + 0.3 * ortsHash(x0, k), y];
  });
  return (
    stift.eck(kegel, farbe) +
    stift.buendel(steine, "#00000040", 0.06) +
    stift.eck(
      kegel.map(([x, y]) => [x, 0.35 * y]),
      GRASFARBE,
      false,
    )
  );
}

export function zeichneBruchmauer(stift: Zeichenstift, teil: Bruchmauer, palette: Baufarben): string {
  const { u, w, hinten, efeu, loecher = [], plattform, busch, schutt } = teil;
  const mauer = vermesseMauer(teil);
  let svg = zeichneMauerwerk(stift, teil, mauer, palette);
  if (hinten) {
    // hinten is a share from 0 to 1. 0.2 gives 51 and "33"; 0.05 gives 13 and "d", which needs the
    // padding to form a valid colour.
    const deckkraft = Math.round(hinten * 255).toString(16);
    svg += stift.eck(bisHinab(mauer, 0), `#1c1712${deckkraft.padStart(2, "0")}`, false);
  }
  if (efeu) svg += zeichneEfeulaub(stift, mauer, bewachseMauer(mauer, efeu));
  // Holes follow the ivy so that leaves do not cover them.
  svg += je(loecher, (loch) => zeichneLoch(stift, u, loch));
  if (plattform) svg += zeichnePlattform(stift, mauer);
  if (busch) svg += zeichneLaubmassen(stift, kronenbuesche(mauer, busch), BUSCH_FARBEN, mauer.saat + 11, 0.3);
  if (schutt) {
    // true means 35 percent on each side. With u 0 and w 10 the heaps run from -0.8 to 3.5 and
    // from 6.5 to 10.8.
    const [links, rechts] = schutt === true ? [0.35, 0.35] : schutt;
    const farbe = mischeBaufarbe(palette.bruch, "#2a241e", 0.18);
    svg += zeichneSchutt(stift, mauer, u - 0.8, u + w * links, true, farbe);
    svg += zeichneSchutt(stift, mauer, u + w * (1 - rechts), u + w + 0.8, false, farbe);
  }
  return svg;
}
