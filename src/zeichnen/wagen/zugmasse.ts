// Längen und Enden, mit denen sich Fahrzeugbilder zu einem Zug reihen. Zeichnet nichts.
import { ZEICHEN_EINHEITEN_JE_METER } from "../fahrzeug/formen.ts";
import { type Bohlen, KUPPLUNG } from "../fahrzeug/kupplung.ts";
import { lokBohlenFuer } from "../lok/lokbohlen.ts";
import { masseFuer, TENDER_LAENGE_STANDARD } from "../lok/masse/lokmasse.ts";
import type { Lokmasse } from "../lok/masse/typen.ts";
import { LOKZEICHNUNGEN, modellSchluessel } from "../lok/modelle/lokzeichnungen.ts";
import { TENDER_BOHLEN } from "../lok/tender/tendertabelle.ts";
import { bohlenBei, wagenEinheiten } from "./masse.ts";

export const einheitenInMeter = (einheiten: number) => einheiten / ZEICHEN_EINHEITEN_JE_METER;

const wagenBohlen = (schluessel: string) => bohlenBei(wagenEinheiten(schluessel));

export const tenderEinheiten = (masse: Lokmasse) => masse.tenderLaenge ?? TENDER_LAENGE_STANDARD;

/** Kürzer als `KUPPLUNG` heißt kurzgekuppelt: Lok und Tender tragen zueinander keine Puffer. */
export const tenderKupplung = (masse: Lokmasse) => masse.tenderKupplung ?? KUPPLUNG;

/**
 * True for either kind of loco that brings no separate tender, even if the fields are missing.
 */
export const ohneTender = (masse: Lokmasse) => Boolean(masse.stuetztender || masse.tenderlok);

function tenderBohlenFuer(masse: Lokmasse): Bohlen {
  // Such a loco has no drawing to look up, so the beams are set to the very ends of the tender.
  if (masse.nur3d) return { vorn: 0, hinten: tenderEinheiten(masse) };
  // A model without its own tender design borrows the one of `rocket`, which therefore must keep
  // its `tenderBau`.
  return TENDER_BOHLEN[LOKZEICHNUNGEN[modellSchluessel(masse.bau)].tenderBau ?? LOKZEICHNUNGEN.rocket.tenderBau!];
}

/**
 * Anything that is neither "lok" nor "tender" counts as a wagon. Wagons depend on `schluessel`
 * alone, the other two on `lok` alone.
 */
export function bohleFuer(art: string, lok: string, schluessel = ""): Bohlen {
  if (art === "lok") return lokBohlenFuer(masseFuer(lok));
  return art === "tender" ? tenderBohlenFuer(masseFuer(lok)) : wagenBohlen(schluessel);
}
