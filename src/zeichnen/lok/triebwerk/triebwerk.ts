/*
 * Picks the drawing routine for a locomotive's running gear by the `form` of its description and
 * returns the finished picture as a string. Model, colours, measures, joints and outline width are
 * bundled once into `werk`, which most forms receive whole. Two forms are called with single
 * values instead, because they need less or a guide end worked out here.
 */
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { hatZylinder, type Lokmasse } from "../masse/typen.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";
import { zeichneKreuzkopftrieb } from "./kreuzkopf.ts";
import { zeichneRegeltriebwerk } from "./regeltriebwerk.ts";
import { zeichneStephensonTriebwerk } from "./stephensontriebwerk.ts";
import { zeichneVorgelegetriebwerk } from "./vorgelegetriebwerk.ts";
import {
  zeichneBaendertriebwerk,
  zeichneHolztriebwerk,
  zeichneInnentriebwerk,
  zeichneSchlichtesTriebwerk,
  zeichneSchraegtriebwerk,
} from "./zylinderformen.ts";

/** Zylinder, Stangen und äußere Steuerung eines Triebwerks; eine Lok ohne Zylinder hat keins. */
export function zeichneTriebwerk(
  m: Lokzeichnung,
  f: Lokfarben,
  masse: Lokmasse,
  p: Gestaengepunkte,
  w: number,
): string {
  // Must come first: it also narrows `masse` to the measures with a cylinder, which the bundle
  // below relies on.
  if (!hatZylinder(masse)) return "";
  const werk = { m, f, w, masse, p };
  // Without a description the empty object has no `form`, so the choice falls through to the
  // regular running gear.
  const bauart = m.triebwerk ?? {};
  switch (bauart.form) {
    case "schlicht":
      return zeichneSchlichtesTriebwerk(bauart, werk);
    case "baender":
      return zeichneBaendertriebwerk(bauart, werk);
    case "holz":
      return zeichneHolztriebwerk(bauart, werk);
    case "innen":
      return zeichneInnentriebwerk(bauart, werk);
    case "schraeg":
      return zeichneSchraegtriebwerk(bauart, werk);
    case "stephenson":
      return zeichneStephensonTriebwerk(bauart, werk);
    case "vorgelege":
      return zeichneVorgelegetriebwerk(bauart, f, w);
    case "kurbeltrieb":
      // The guide end is counted back from the stuffing box, so 20 with a `bahnVor` of 3 gives 17.
      // It stands after the spread and therefore wins over a value of the same name in `bauart`.
      return zeichneKreuzkopftrieb(f, p, w, { ...bauart, bahnBis: p.stopfbuchse.x - bauart.bahnVor }).alle;
    default:
      return zeichneRegeltriebwerk(bauart, werk);
  }
}
