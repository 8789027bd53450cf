// Ein Tier von der Seite, als eine SVG-Gruppe.
import { streuung } from "../../../zug/grund/zufall.ts";
import { fest } from "../pinsel/festzahl.ts";
import { gruppe } from "../pinsel/formen.ts";
import { zeichneHuhn } from "./huhn.ts";
import { type Rasse, TIER_VARIANTEN, TIERE, type Tierpose, type Tiervariante } from "./rassen.ts";
import { type Tierauftrag, tierStrichbreite } from "./tierauftrag.ts";
import { zeichneVierbeiner } from "./vierbeiner.ts";

interface Tieroptionen {
  /** Platz in `TIER_VARIANTEN`; ihr Fell und ihre Saat gehen vor, ihre Pose nicht. */
  variante?: number;
  fell?: number;
  pose?: Tierpose;
  regt?: boolean;
  saat?: number;
  /** Unter 0 schaut das Tier nach links. */
  richtung?: number;
}

const FEIN_UEBER_PX = 14;

/** x ist die Mitte, y der Boden, h die Höhe am Widerrist. */
export function tier(name: Rasse, x: number, y: number, h: number, optionen: Tieroptionen = {}): string {
  const rasse = TIERE[name];
  if (!rasse) return "";
  const variante: Tiervariante | undefined = TIER_VARIANTEN[name][optionen.variante ?? -1];
  const auftrag: Tierauftrag = {
    x,
    y,
    h,
    w: tierStrichbreite(h, rasse.widerristM),
    fell: rasse.felle[variante?.fell ?? optionen.fell ?? 0] ?? rasse.felle[0],
    pose: optionen.pose ?? variante?.pose ?? "stehen",
    regt: optionen.regt ?? false,
    fein: h > FEIN_UEBER_PX,
    zufall: streuung((variante?.saat ?? optionen.saat ?? 1) * 31 + 7),
  };
  const bild = gruppe(`tier ${name}`, rasse.vogel ? zeichneHuhn(auftrag) : zeichneVierbeiner(rasse, auftrag));
  return (optionen.richtung ?? 1) < 0 ? fest`<g transform="translate(${2 * x} 0) scale(-1 1)">${bild}</g>` : bild;
}
