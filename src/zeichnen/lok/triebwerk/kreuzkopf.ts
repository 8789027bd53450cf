/*
 * Draws what lies between cylinder and crank pin, as separate strings for guide bars, piston rod,
 * crosshead, connecting rod and pin. A caller takes `alle`, which stacks them from back to front,
 * or places the single strings to slip valve gear in between. Bars and crosshead share one angle,
 * taken from the line between stuffing box and crosshead, so an inclined drive stays in line.
 */
import { GRAD } from "../../../zug/grund/kreis.ts";
import { schubGruppe, stangenWinkelGrad } from "../../fahrzeug/beweglich.ts";
import { mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { gedreht, gruppeMit, kreis, mittig, rechteck, svg, waagrecht } from "../../fahrzeug/formen.ts";
import { fein, flaeche, mitKlasse, stumpf } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";
import { bewegteLinie, bewegteStange, zeichneStangenkoerper } from "./stangen.ts";

interface Kreuzkopfwahl {
  /** Halber Abstand der Gleitbahnen */
  halbBahn?: number;
  /** Ohne Ende keine Gleitbahnen */
  bahnBis?: number;
  staerke?: number;
  /** Das Triebwerk liegt im Schatten des Rahmens. */
  schatten?: boolean;
  eineBahn?: boolean;
}

export type Kreuzkopftrieb = Record<"bahn" | "kolben" | "kreuz" | "treib" | "zapfen" | "alle", string>;

export function zeichneKreuzkopftrieb(
  f: Lokfarben,
  p: Gestaengepunkte,
  w: number,
  wahl: Kreuzkopfwahl = {},
): Kreuzkopftrieb {
  const { halbBahn = 2.1, bahnBis, staerke: s = 1, eineBahn } = wahl;
  const stahl = schattiere(wahl.schatten ? mischeFarbe(f.metall, f.rahmen, 0.5) : f.metall);
  const blank = fein(stahl.grund, w);
  const { stopfbuchse: buchse, kurbelzapfen } = p;
  const grad = stangenWinkelGrad(buchse, p.kreuzkopf);

  // Turning the bar shortens its horizontal reach, so its length is divided by the cosine
  // beforehand. A reach of 40 at 10 degrees needs a bar about 40.6 long.
  const schiene = (bis: number, quer: number) =>
    rechteck(buchse.x, buchse.y + quer - 0.35 * s, (bis - buchse.x) / Math.cos(grad * GRAD), 0.7 * s, blank);
  const bahn =
    bahnBis === undefined
      ? ""
      : gedreht(grad, buchse, schiene(bahnBis, -halbBahn), !eineBahn && schiene(bahnBis, halbBahn));

  // The inner face of the upper bar. With `halbBahn` 2.1 and s 1 this is -1.75, and the body
  // becomes 3.5 high, just filling the space between both bars.
  const oben = -halbBahn + 0.35 * s;
  const koerper = [
    mittig(0, oben, 3.4 * s, eineBahn ? halbBahn + 0.6 * s : -2 * oben, fein(f.rahmen, w), 0.2),
    mittig(0, oben, 3.8 * s, 0.6 * s, blank),
    !eineBahn && mittig(0, halbBahn - 0.95 * s, 3.8 * s, 0.6 * s, blank),
    kreis(0, 0, 0.6 * s, blank),
  ];
  const kreuz = schubGruppe("kreuzkopf", p.kreuzkopf, gruppeMit(svg`transform="rotate(${grad})"`, koerper));
  const kolben = bewegteLinie("kolbenstange", p, stumpf(stahl.licht, 0.7 * s));
  const treib = bewegteStange("treibstange", p, (l) => [
    zeichneStangenkoerper(l, s, 1.35 * s, 0.85 * s, 0, stahl, w),
    mittig(l, -1.05 * s, 3 * s, 2.1 * s, blank, 0.35),
    waagrecht(l - 1.5 * s, l + 1.5 * s, -0.35 * s, stumpf(stahl.schatten, 0.18 * s)),
    kreis(l, 0, 0.4 * s, flaeche(stahl.schatten)),
  ]);
  const zapfen = kreis(kurbelzapfen.x, kurbelzapfen.y, 0.45 * s, mitKlasse("kurbelzapfen", fein(stahl.licht, w)));
  return { bahn, kolben, kreuz, treib, zapfen, alle: bahn + kolben + kreuz + treib + zapfen };
}
