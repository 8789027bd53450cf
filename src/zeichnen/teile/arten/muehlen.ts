/*
 * Draws mills and wheels as strings joined in painting order, from the supporting frame to the
 * parts that turn in front of it. The three mills with sails build a body around mitte and hand
 * the hub's position to one shared sail drawer, with a sail length taken from the total width w.
 * The two wheels without sails are made of the spokes, rims and lattice that gerueste.ts returns
 * as plain lines and that are bundled here by colour and thickness. Heights count upward from the
 * ground at 0.
 */
import { HOF_LOCHFARBE } from "../../haus/festfarben.ts";
import { feldgrenzen, je, schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../../stift/typen.ts";
import { rechteckUmriss } from "../../stift/umriss.ts";
import { kappenweg, trapez, weg } from "../../stift/weg.ts";
import type { Teilzeichner } from "../teilgrund.ts";
import { gelaender, gitterturm, radkranz, speichen } from "./gerueste.ts";

function zeichneFluegelkreuz(
  stift: Zeichenstift,
  x: number,
  y: number,
  laenge: number,
  winkel: number,
  farbe: string,
): string {
  // Collects the lines of all four arms while je builds the sails, so that they can be laid over
  // the cloth in one bundle afterwards.
  const gatter: Linie[] = [];
  const segel = je(zaehle(4), (k) => {
    const [cos, sin] = [Math.cos(winkel + (k * Math.PI) / 2), Math.sin(winkel + (k * Math.PI) / 2)];
    // Coordinates of one arm: anteil runs along it as a share of its length, quer across it in
    // drawing units. At angle 0, bei(1, 2) lies laenge to the right of the hub and 2 above it.
    const bei = (anteil: number, quer: number): Punkt => [
      x + anteil * laenge * cos - quer * sin,
      y + anteil * laenge * sin + quer * cos,
    ];
    const breit = 0.16 * laenge;
    gatter.push(
      [x, y, ...bei(1, 0)],
      ...schritte(0.3, 1, 0.12).map((anteil): Linie => [...bei(anteil, 0), ...bei(anteil, breit)]),
    );
    return stift.eck([bei(0.18, 0.1), bei(1, 0.1), bei(1, breit), bei(0.18, breit)], "#d8cfbd");
  });
  return segel + stift.buendel(gatter, farbe, 0.12) + stift.kreis(x, y, 0.35, "#3a3128");
}

/**
 * halb is half the body's width at height y. The floor juts out 1.3 beyond it, and the struts lead
 * from 1.2 outside back to the body 1.4 lower.
 */
function zeichneGalerie(stift: Zeichenstift, mitte: number, halb: number, y: number, farbe: string): string {
  const [x0, x1] = [mitte - halb - 1.3, mitte + halb + 1.3];
  const streben = [-1, 1].map((seite): Linie => [mitte + seite * (halb + 1.2), y, mitte + seite * halb, y - 1.4]);
  return (
    stift.kasten(x0, y, x1 - x0, 0.25, farbe) +
    stift.buendel([...gelaender(x0, x1, y + 0.25, 0.85, 8), ...streben], farbe, 0.12)
  );
}

export const MUEHLEN: Teilzeichner<"bock" | "hollaender" | "paltrock" | "windrad" | "wasserrad"> = {
  bock(
    stift,
    { w, kasten = 4.2, h = 6.5, stoff = "bretter", dachFarbe = "holz", winkel = 0.35 },
    { mitte, palette, wand, ton },
  ) {
    const [x0, x1, boden] = [mitte - kasten / 2, mitte + kasten / 2, 3.6];
    // Three legs that meet in one point under the middle of the body, whose floor lies at the
    // fixed height of 3.6.
    const bock = [-2.2, 0, 2.2].map((dx): Linie => [mitte + dx, 0, mitte, boden]);
    return (
      stift.buendel(bock, palette.balken, 0.28) +
      stift.buendel([[x1, 4.1, x1 + 2.2, 0.2]], palette.balken, 0.22) +
      wand(stoff, rechteckUmriss(x0, x1, boden, boden + h)) +
      stift.kasten(mitte - 0.45, boden + 0.1, 0.9, 1.6, HOF_LOCHFARBE) +
      stift.pfad(kappenweg(x0 - 0.25, x1 + 0.25, boden + h, 2), ton(dachFarbe)) +
      zeichneFluegelkreuz(stift, mitte, boden + h - 1.4, w / 2 - 0.1, winkel, palette.holz)
    );
  },

  hollaender(
    stift,
    { w, fuss = 7, h = 14, stoff = "schindel", galerie, kappe = "reet", winkel = 0.6 },
    { mitte, palette, licht, wand, ton },
  ) {
    // Half the width at height y, falling evenly from the full foot to 0.62 of it at h: 7 becomes
    // 4.34. Wall, gallery and cap take their edges from it and so stay aligned when fuss or h
    // changes.
    const halb = (y: number) => (fuss * (1 - (0.38 * y) / h)) / 2;
    const [x0, x1, first] = [mitte - halb(h) - 0.3, mitte + halb(h) + 0.3, h + 2.8];
    // Two curves that meet in the peak 2.8 above the wall; the cap overhangs the wall by 0.3 on
    // either side.
    const haube = weg`M${[x0, h]} Q${[x0 + 0.3, h + 2.2]} ${[mitte, first]} Q${[x1 - 0.3, h + 2.2]} ${[x1, h]} Z`;
    return (
      wand(stoff, trapez(mitte, fuss, 2 * halb(h), 0, h)) +
      (galerie ? zeichneGalerie(stift, mitte, halb(galerie), galerie, palette.balken) : "") +
      stift.kasten(mitte - 0.5, 0, 1, 2, HOF_LOCHFARBE) +
      je([0.42, 0.72], (anteil) => stift.kasten(mitte - 0.3, anteil * h, 0.6, 0.8, licht)) +
      stift.pfad(haube, ton(kappe)) +
      zeichneFluegelkreuz(stift, mitte, h + 1.2, w / 2 - 0.1, winkel, palette.holz)
    );
  },

  paltrock(
    stift,
    { w, kasten = 6, h = 9, stoff = "bretter", dachFarbe = "holz", winkel = 0.35 },
    { mitte, palette, wand, ton },
  ) {
    // 0.31 * kasten is half the wall's upper width of 0.62 * kasten, and 0.25 is the overhang. For
    // kasten = 6 the wall ends 3.72 wide and the roof reaches 2.11 to either side.
    const [boden, oben, dachhalb] = [0.5, 0.5 + h, 0.31 * kasten + 0.25];
    return (
      stift.kasten(mitte - kasten / 2 - 0.3, 0, kasten + 0.6, boden, palette.stein) +
      wand(stoff, trapez(mitte, kasten, 0.62 * kasten, boden, oben)) +
      stift.kasten(mitte - 0.6, boden, 1.2, 2.2, HOF_LOCHFARBE) +
      stift.kasten(mitte - 0.4, boden + 0.55 * h, 0.8, 1, HOF_LOCHFARBE) +
      stift.pfad(kappenweg(mitte - dachhalb, mitte + dachhalb, oben, 2.2), ton(dachFarbe)) +
      zeichneFluegelkreuz(stift, mitte, oben - 1.2, w / 2 - 0.1, winkel, palette.holz)
    );
  },

  windrad(
    stift,
    { h = 12, rad = 2.2, fuss = 3.2, farbe = "#4a4640", fahne = "#8a3a2e", blatt = "#c8c4b8" },
    { mitte, ton },
  ) {
    const ende = mitte + 1.55 * rad;
    // The vane comes before the wheel and the rim has no fill, so vane and tower stay visible
    // between the blades. The wheel is centred on h, which makes the whole h + rad high, 14.2 with
    // the defaults.
    return (
      stift.buendel(gitterturm(mitte, fuss, 0.5, h, feldgrenzen(0, h, 5)), ton(farbe), 0.1) +
      stift.eck(
        [
          [mitte + 0.4 * rad, h],
          [ende, h + 0.7],
          [ende, h - 0.7],
        ],
        ton(fahne),
      ) +
      stift.kreis(mitte, h, rad, "none") +
      stift.buendel(speichen(mitte, h, 0.25 * rad, rad, 18), ton(blatt), 0.16) +
      stift.kreis(mitte, h, 0.25 * rad, ton(farbe))
    );
  },

  wasserrad(stift, { w }, { mitte, palette }) {
    // The hub lies 0.2 higher than the radius, so the wheel clears the ground: w = 4 gives r = 2
    // and a hub at 2.2.
    const [r, nabe] = [w / 2, w / 2 + 0.2];
    const schaufelfuss = 0.76 * r;
    // The outer rim is drawn in by 0.09, a little more than half its thickness of 0.16, to stay
    // inside r. radkranz places its corners with the same 24 steps as the paddles, so these meet
    // the inner rim at its corners.
    const kraenze = [r - 0.09, schaufelfuss].flatMap((radius) => radkranz(mitte, nabe, radius));
    return (
      stift.buendel(speichen(mitte, nabe, schaufelfuss, r, 24), palette.balken, 0.1) +
      stift.buendel([...speichen(mitte, nabe, 0, r, 8), ...kraenze], palette.holz, 0.16) +
      stift.kreis(mitte, nabe, r, "none") +
      stift.kasten(mitte - 0.3, 0, 0.6, nabe, palette.balken, false) +
      stift.kreis(mitte, nabe, 0.3, palette.holz)
    );
  },
};
