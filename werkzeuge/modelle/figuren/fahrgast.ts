/*
 * Builds a seated passenger facing -x, with the seat surface at height 0. Trunk and head are made
 * for both versions; collar, arms, hands and lap follow only for the detailed one. A scaling layer
 * around the given part lets one set of adult measures serve children too.
 */
import { type Figur, KRAGEN_WEISS } from "../../../src/zeichnen/fahrzeug/figuren.ts";
import { drehteil, kugel, quader } from "../baukasten/formen.ts";
import type { Teil } from "../baukasten/teil.ts";
import { glied, hautVon, kopf, rumpf, tuch } from "./koerper.ts";

/** Sitzt auf dem Ursprung. Die grobe Figur hat nur, was über die Fensterbank schaut. */
export function fahrgast(ganz: Teil, figur: Figur, fein: boolean) {
  const mass = figur.kind ? 0.84 : 1;
  // Multiplies every point of a child's shapes by 0.84, so the neck at 0.66 ends up at about 0.55.
  const teil = ganz.mit((form) => form.bilde((p) => p.map((wert) => wert * mass)));
  const [jacke, schulter] = [tuch(figur.jacke), figur.frau ? 0.19 : 0.22];
  // The rings are joined in order, so the waist at 0.25 has to stay between seat and shoulders.
  const taille = fein ? [[0.25, 0.11, figur.frau ? 0.13 : 0.18]] : [];
  teil.grob(jacke, rumpf([[0, 0.14, 0.2], ...taille, [0.56, 0.12, schulter], [0.66, 0.05, 0.06]], fein));
  kopf(teil.an(-0.01, 0.78), figur, fein);
  if (!fein) return;
  teil.fein(
    tuch(KRAGEN_WEISS),
    drehteil(
      [
        [0.075, 0.63],
        [0.056, 0.69],
      ],
      6,
    ),
  );
  teil.beidseits
    .grob(
      jacke,
      glied(
        [
          [0, 0.56, schulter],
          [-0.04, 0.27, schulter + 0.02],
          [-0.28, 0.19, 0.1],
        ],
        0.048,
        true,
      ),
    )
    .fein(hautVon(figur), kugel(0.04, 4).nach(-0.31, 0.18, 0.08));
  // A skirt is two boxes, one over the lap and one hanging from the knees to -0.43; the others get
  // two bent legs that reach the same depth.
  if (figur.frau) teil.grob(jacke, quader(-0.4, 0, 0, 0.14, -0.19, 0.19), quader(-0.42, -0.28, -0.43, 0, -0.2, 0.2));
  else
    teil.beidseits.grob(
      tuch("#3a3530"),
      glied(
        [
          [0, 0.07, 0.09],
          [-0.36, 0.08, 0.1],
          [-0.38, -0.43, 0.1],
        ],
        0.07,
        false,
      ),
    );
}
