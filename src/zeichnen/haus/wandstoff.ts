// Eine Wand ist ein Vieleck in der Farbe ihres Stoffs, darüber dessen Fugen: je Linienart ein einziger Pfad.
import { dunkler } from "../stift/farbe.ts";
import { je, schritte } from "../stift/teilung.ts";
import type { Linie, Vieleck, Zeichenstift } from "../stift/typen.ts";
import { grenzenVon, ortsHash, type Spanne, spanneBeiHoehe, spanneBeiX } from "../stift/umriss.ts";
import { ovalweg, verbinde, type Weg } from "../stift/weg.ts";
import { alsStoff, type Baustoff, type Stoffangabe, type Stoffart, stofffarbe } from "./baustoff.ts";
import type { Baufarben } from "./palette.ts";

/**
 * The polygon passed in bounds the joints and may differ from the painted outline. The colour is
 * already resolved.
 */
type Textur = (stift: Zeichenstift, wand: Vieleck, stoff: Stoffangabe, farbe: string) => string;

/** So weit enden Fugen vor dem Umriss. */
const RAND = 0.03;

/** Eine Stoßfuge, die oben aus der Wand ragte, entfällt. */
const liegtIn = ([von, bis]: Spanne, x: number) => x > von && x < bis;

/**
 * Horizontal joints, cut to the wall's width at their own height so that they follow a gable.
 * Widths up to 0.1 are dropped, because the margin at both ends would leave almost nothing: 2 to
 * 2.08 would shrink to 2.03 to 2.05.
 */
function lagen(wand: Vieleck, abstand: number): Linie[] {
  const { y0, y1 } = grenzenVon(wand);
  const linien: Linie[] = [];
  for (const y of schritte(y0 + abstand, y1 - 0.05, abstand)) {
    const spanne = spanneBeiHoehe(wand, y);
    if (spanne && spanne[1] - spanne[0] > 0.1) linien.push([spanne[0] + RAND, y, spanne[1] - RAND, y]);
  }
  return linien;
}

/**
 * The upright counterpart of lagen, measuring the wall's height at each x.
 */
function fugen(wand: Vieleck, abstand: number): Linie[] {
  const { x0, x1 } = grenzenVon(wand);
  const linien: Linie[] = [];
  for (const x of schritte(x0 + abstand, x1 - 0.05, abstand)) {
    const spanne = spanneBeiX(wand, x);
    if (spanne && spanne[1] - spanne[0] > 0.1) linien.push([x, spanne[0] + RAND, x, spanne[1] - RAND]);
  }
  return linien;
}

const bruchstein: Textur = (stift, wand) => {
  const { x0, y0, y1 } = grenzenVon(wand);
  const linien: Linie[] = [];
  // Course heights vary with the hash. The step reads the old course number and then raises it, so
  // the loop body already sees the next one.
  for (let lage = 0, y = y0 + 0.32; y < y1 - 0.1; y += 0.3 + 0.18 * ortsHash(lage++, x0)) {
    const bett = spanneBeiHoehe(wand, y);
    if (bett) linien.push([bett[0] + RAND, y, bett[1] - RAND, y]);
    // The butt joints belong to the course below the bed, so their range is measured 0.3 lower. In
    // a gable that span is wider than the bed, hence the extra test at the upper end.
    const darunter = spanneBeiHoehe(wand, y - 0.3);
    if (!darunter) continue;
    const erste = darunter[0] + 0.2 + 0.5 * ortsHash(lage, y);
    for (let x = erste; x < darunter[1] - 0.15; x += 0.45 + 0.6 * ortsHash(x, lage)) {
      if (bett && liegtIn(bett, x)) linien.push([x, y - 0.32, x + 0.15 * (ortsHash(x, y) - 0.5), y]);
    }
  }
  return stift.buendel(linien, "#00000038", 0.045, { art: "stein" });
};

const quader: Textur = (stift, wand) => {
  const { y0, y1 } = grenzenVon(wand);
  const linien: Linie[] = [];
  let lage = 0;
  // Runs past the top so that a cut-off last course still gets butt joints. In a wall from 0 to
  // 2.8 the pass at 3.0 draws no bed, but its joints go from 2.5 to 2.8.
  for (const y of schritte(y0 + 0.5, y1 + 0.45, 0.5)) {
    // Above the wall there is no span to measure, so the height is held just below the top.
    const bett = spanneBeiHoehe(wand, Math.min(y, y1 - 0.06));
    if (!bett) continue;
    if (y < y1 - 0.05) linien.push([bett[0] + RAND, y, bett[1] - RAND, y]);
    const darunter = spanneBeiHoehe(wand, y - 0.45);
    // Odd courses shift by 0.45, half a stone length, which gives the bond. Skipped heights do not
    // raise lage, so the alternation stays intact.
    const stoesse = darunter ? schritte(darunter[0] + 0.45 + 0.45 * (lage % 2), darunter[1] - 0.2, 0.9) : [];
    for (const x of stoesse) if (liegtIn(bett, x)) linien.push([x, y - 0.5, x, Math.min(y, y1)]);
    lage++;
  }
  return stift.buendel(linien, "#00000026", 0.035, { art: "stein" });
};

const feldstein: Textur = (stift, wand, { steine: farben = ["#7f7a72", "#a09a8e"] }) => {
  const { y0, y1 } = grenzenVon(wand);
  // One list per stone colour, so a whole wall needs at most two paths.
  const steine: Weg[][] = [[], []];
  let reihe = 0;
  for (const y of schritte(y0 + 0.26, y1 - 0.15, 0.4)) {
    const spanne = spanneBeiHoehe(wand, y);
    if (!spanne) continue;
    for (const x of schritte(spanne[0] + 0.25 + 0.22 * (reihe % 2), spanne[1] - 0.22, 0.46)) {
      const mitte = y + 0.08 * (ortsHash(x, reihe) - 0.5);
      const stein = ovalweg(x, mitte, 0.16 + 0.07 * ortsHash(x, y), 0.13 + 0.05 * ortsHash(y, x));
      // The shifted x gives a different hash from the one that set the stone's width, so size and
      // colour are not tied together. The index relies on the hash staying below 1.
      steine[Math.floor(2 * ortsHash(x + 1, y))].push(stein);
    }
    reihe++;
  }
  return je(steine, (wege, i) => (wege.length ? stift.pfad(verbinde(wege), farben[i], false) : ""));
};

/** An den Ecken stehen die Balkenköpfe vor die Wand. */
const block: Textur = (stift, wand, _, farbe) => {
  const { y0, y1 } = grenzenVon(wand);
  const koepfe: Linie[] = [];
  // Beam heads start half a course up, at 0.12, and so sit midway between the joints that lagen
  // draws at multiples of 0.24.
  for (const y of schritte(y0 + 0.12, y1 - 0.05, 0.24)) {
    // The fallback has width 0 and fails the next test, so a height without a span gets no heads,
    // just like a span of 3 or less.
    const [links, rechts] = spanneBeiHoehe(wand, y) ?? [0, 0];
    if (rechts - links > 3) koepfe.push([links - 0.22, y, links + 0.05, y], [rechts - 0.05, y, rechts + 0.22, y]);
  }
  return stift.buendel(lagen(wand, 0.24), "#00000045", 0.05) + stift.buendel(koepfe, dunkler(farbe, 0.38), 0.17);
};

const backstein: Textur = (stift, wand) => stift.buendel(lagen(wand, 0.3), "#00000020", 0.035);
const halme: Textur = (stift, wand) => stift.buendel(lagen(wand, 0.5), "#00000020", 0.05);

/**
 * A material without an entry, such as the plaster from fuellungVon, shows its plain colour.
 */
const TEXTUREN: Partial<Record<Stoffart, Textur>> = {
  backstein,
  klinker: backstein,
  bruchstein,
  feldstein,
  granit: quader,
  sandstein: quader,
  rotsand: quader,
  quader,
  block,
  reet: halme,
  stroh: halme,
  bretter: (stift, wand) =>
    stift.buendel(fugen(wand, 0.28), "#00000030", 0.03) + stift.buendel(fugen(wand, 0.56), "#ffffff14", 0.06),
  stuelp: (stift, wand) => stift.buendel(lagen(wand, 0.2), "#00000030", 0.035),
  // Dash and gap add up to 0.4, two courses of 0.2, so the upright joints are broken up instead of
  // running through. Shingles follow the same rule with 0.3 and 0.15.
  schiefer: (stift, wand) =>
    stift.buendel(lagen(wand, 0.2), "#ffffff1c", 0.03) +
    stift.buendel(fugen(wand, 0.24), "#00000022", 0.02, { strich: [0.18, 0.22] }),
  schindel: (stift, wand) =>
    stift.buendel(lagen(wand, 0.15), "#00000030", 0.03) +
    stift.buendel(fugen(wand, 0.13), "#00000022", 0.02, { strich: [0.12, 0.18] }),
};

/**
 * Brick infill keeps its joints; any other value is taken as the colour of smooth plaster.
 */
function fuellungVon({ gefach = "gefach" }: Stoffangabe): Stoffangabe {
  return gefach === "backstein" ? { art: "backstein" } : { art: "putz", farbe: gefach };
}

/** Vom Fachwerk zeichnet dies nur die Füllung. Die Fugen queren Scharten im Umriss; `gefugt` hält sie davon fern. */
export function zeichneWandstoff(
  stift: Zeichenstift,
  baustoff: Baustoff | undefined,
  wand: Vieleck,
  palette: Baufarben,
  gefugt = wand,
): string {
  const angabe = alsStoff(baustoff);
  const stoff = angabe.art === "fachwerk" ? fuellungVon(angabe) : angabe;
  const farbe = stofffarbe(palette, stoff);
  // The fill covers the full outline, while the texture works on gefugt. The lookup uses the
  // infill material, not the timber frame itself.
  return stift.eck(wand, farbe) + (TEXTUREN[stoff.art]?.(stift, gefugt, stoff, farbe) ?? "");
}
