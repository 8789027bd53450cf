/*
 * Picks the walls out of the elements found in a drawing and lays an eaves shadow, weather traces
 * and sometimes anchors over them. Each element is first given a material class by its fill and
 * then measured; what has no class or fails as a wall is skipped. The markup is set at the
 * element's `ende`, shadow first and anchors last. All walls share the patina's random source and
 * one anchor list.
 */
import { je } from "../stift/teilung.ts";
import type { Punkt } from "../stift/typen.ts";
import type { Patina } from "./befund.ts";
import { type Element, type Stoffklasse, stoffKlasse, umrissVon } from "./lesen.ts";
import { maueranker } from "./maueranker.ts";
import { fuellung, RUSS, rechteck } from "./schreiben.ts";
import {
  flecken,
  maserung,
  putzschaeden,
  regenspuren,
  risse,
  spritzwasser,
  type Wand,
  ziegelflicken,
} from "./wandspuren.ts";

const SPUREN_FEIN = {
  putz: [risse, flecken, spritzwasser, regenspuren, putzschaeden],
  stein: [risse, flecken, spritzwasser, regenspuren],
  holz: [maserung],
  ziegel: [ziegelflicken],
};

const SPUREN_GROB: typeof SPUREN_FEIN = {
  putz: [spritzwasser, putzschaeden],
  stein: [spritzwasser],
  holz: [],
  ziegel: [],
};

function alsWand({ m, cm, boden, fenster: alle }: Patina, element: Element): Wand | undefined {
  const umriss = element.art === "path" ? undefined : umrissVon(element.text, element.art);
  if (!umriss || cm(umriss.w) <= 300 || cm(umriss.h) <= 240) return undefined;
  const { innen } = umriss;
  // An opening at least 90 % as wide as the outline is not counted; otherwise its centre decides
  // whether it belongs to this wall.
  const fenster = alle.filter(({ x, y, w, h }) => w < 0.9 * umriss.w && innen(x + w / 2, y + h / 2));
  // Was über dem Boden schwebt und keine zwei Fensterreihen hat, ist eher ein Dach.
  const reihen = new Set(fenster.map(({ y }) => Math.round((y - boden) / (0.8 * m)))).size;
  // Rows come from rounding heights to steps of 0.8 m: window tops 1.6 m and 4 m above the ground
  // give -2 and -5, so two rows, and the outline stays a wall even if it floats.
  if (cm(boden - umriss.y - umriss.h) > 60 && reihen < 2) return undefined;

  // Keeps 0.2 m beside and above a window and 0.3 m below it.
  const frei: Wand["frei"] = (x, y, w, h) =>
    innen(x, y) &&
    innen(x + w, y) &&
    innen(x, y + h) &&
    innen(x + w, y + h) &&
    !fenster.some(
      (f) => x < f.x + f.w + 0.2 * m && x + w > f.x - 0.2 * m && y < f.y + f.h + 0.3 * m && y + h > f.y - 0.2 * m,
    );
  return { ...umriss, farbe: element.fuellung, flaecheM2: (umriss.w * umriss.h) / m ** 2, fenster, frei };
}

function brauchtAnker({ gewerbe, rolle, zufall }: Patina, wand: Wand, klasse: Stoffklasse): boolean {
  // The random number is drawn only for a `stadthaus`, and before the windows are counted;
  // reordering the conditions would shift later draws.
  return (gewerbe || (rolle === "stadthaus" && zufall() < 0.3)) && wand.fenster.length >= 2 && klasse !== "holz";
}

export function altereWaende(patina: Patina): void {
  const { m, fein, setze } = patina;
  const anker: Punkt[] = [];
  for (const element of patina.elemente) {
    const klasse = stoffKlasse(element.fuellung);
    const wand = klasse && alsWand(patina, element);
    if (!wand) continue;
    const traufschatten = je(wand.spannen(wand.y + 0.12 * m), ([von, bis]) =>
      rechteck(von, wand.y, bis - von, 0.4 * m, fuellung(RUSS, 0.12)),
    );
    setze(element.ende, traufschatten + je((fein ? SPUREN_FEIN : SPUREN_GROB)[klasse], (spur) => spur(patina, wand)));
    if (brauchtAnker(patina, wand, klasse)) setze(element.ende, maueranker(patina, wand, anker));
  }
}
