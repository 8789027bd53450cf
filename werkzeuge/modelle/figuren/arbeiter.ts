/*
 * Builds a standing worker as a tree of joint nodes. Trunk and legs hang on the root, head and
 * upper arms on the trunk, forearms and shins on the limb above them, so turning one node carries
 * everything below it along. Limb shapes are given in heights above the ground, while the nodes
 * only name the pivot, so both must use the same joint heights.
 */
import type { Figur } from "../../../src/zeichnen/fahrzeug/figuren.ts";
import { kugel, quader } from "../baukasten/formen.ts";
import type { Teil } from "../baukasten/teil.ts";
import { glied, hautVon, kopf, rumpf, tuch } from "./koerper.ts";

/**
 * Joint heights above the ground, matched to the names by position. They serve as pivots and as
 * ends of the limbs.
 */
const [KNIE, HUEFTE, ELLBOGEN, SCHULTER, HALS, HAND] = [0.47, 0.9, 1.12, 1.41, 1.5, 0.85];
const [HOSE, STIEFEL] = [tuch("#3a3530"), tuch("#24201c")];
const SEITEN = [
  ["l", 1],
  ["r", -1],
] as const;

/** Steht gerade auf dem Ursprung; jedes Glied ist ein Knoten, der um sein Gelenk dreht. */
export function arbeiter(wurzel: Teil, kennung: string, figur: Figur, fein: boolean) {
  const jacke = tuch(figur.jacke);
  const gelenk = (traeger: Teil, name: string, y: number, z = 0) =>
    traeger.kind(`${name}_${kennung}`, [0, y, z], { art: "bau" });
  const leib = gelenk(wurzel, "rumpf", HUEFTE);
  leib.grob(
    jacke,
    rumpf(
      [
        [HUEFTE - 0.08, 0.13, 0.19],
        [SCHULTER, 0.125, 0.21],
        [HALS + 0.02, 0.05, 0.06],
      ],
      fein,
    ),
  );
  kopf(gelenk(leib, "kopf", HALS).an(-0.01, HALS + 0.12), figur, fein);
  for (const [seite, s] of SEITEN) {
    // A straight limb between two heights; s mirrors it to the left or right.
    const stueck = (von: number, bis: number, z: number, r: number) =>
      glied(
        [
          [0, von, s * z],
          [0, bis, s * z],
        ],
        r,
        fein,
      );
    const oberarm = gelenk(leib, `oberarm_${seite}`, SCHULTER, s * 0.24).grob(
      jacke,
      stueck(SCHULTER + 0.03, ELLBOGEN - 0.02, 0.24, 0.055),
    );
    const unterarm = gelenk(oberarm, `unterarm_${seite}`, ELLBOGEN, s * 0.24)
      .grob(jacke, stueck(ELLBOGEN, HAND + 0.04, 0.24, 0.047))
      .fein(hautVon(figur), kugel(0.048, 4).nach(0, HAND, s * 0.24));
    // The thigh ends 0.03 below the knee pivot, at 0.44, and the shin starts at 0.47. The overlap
    // keeps the joint closed when it bends; the elbow does the same with 0.02.
    const bein = gelenk(wurzel, `bein_${seite}`, HUEFTE, s * 0.095).grob(
      HOSE,
      stueck(HUEFTE, KNIE - 0.03, 0.095, 0.082),
    );
    gelenk(bein, `unterbein_${seite}`, KNIE, s * 0.095)
      .grob(HOSE, stueck(KNIE, 0.08, 0.095, 0.066))
      .grob(STIEFEL, quader(-0.18, 0.07, 0, 0.09, s * 0.04, s * 0.15));
    // Only the r side goes on: it alone holds the tool, which is why -0.24 can be written out
    // below.
    if (s > 0) continue;
    const schluessel = gelenk(unterarm, "werkzeug", HAND, -0.24).an(0, HAND, -0.24);
    schluessel.fein(
      "stahl",
      quader(-0.018, 0.018, -0.3, 0.03, -0.01, 0.01),
      quader(-0.05, 0.05, -0.37, -0.3, -0.012, 0.012),
    );
  }
}
