/*
 * Turns a model key into the finished SVG of its tender, or an empty string when the locomotive
 * has none. zeichneTender looks up the locomotive and its tender entry, then settles colours and
 * stroke width once and hands them on as a Gespann. zeichneBauart picks the drawing function by
 * the entry's `form`. The coupling to the locomotive is painted before the body and the buffers
 * after it, all in the tender's own coordinates.
 */
import { gruppe } from "../../fahrzeug/formen.ts";
import type { Enden } from "../../fahrzeug/kupplung.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { zeichnePufferpaar } from "../../fahrzeug/puffer.ts";
import { strichstaerkeFuer } from "../../fahrzeug/stile.ts";
import { lokFarben } from "../anstrich/lokfarben.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { masseFuer } from "../masse/lokmasse.ts";
import { LOKZEICHNUNGEN, modellSchluessel } from "../modelle/lokzeichnungen.ts";
import { zeichneAussenrahmentender } from "./aussenrahmentender.ts";
import {
  zeichneDoppelrahmentender,
  zeichneFruehtender,
  zeichneKreuzrahmentender,
  zeichneNiettender,
} from "./blechtender.ts";
import { zeichneFasstender, zeichneHolzkastentender } from "./holztender.ts";
import { zeichneRegeltender } from "./regeltender.ts";
import { TENDER_BOHLEN, TENDERZEICHNUNGEN, type Tenderzeichnung } from "./tendertabelle.ts";
import { type Gespann, zeichneTenderanhang } from "./tenderteile.ts";

/**
 * Each case narrows the union to one type. The default is left with Regeltender alone, so a new
 * form added to the union without its own case fails the type check here.
 */
function zeichneBauart(tender: Tenderzeichnung, gespann: Gespann): string {
  switch (tender.form) {
    case "aussen":
      return zeichneAussenrahmentender(tender, gespann);
    case "frueh":
      return zeichneFruehtender(tender, gespann);
    case "genietet":
      return zeichneNiettender(tender, gespann);
    case "doppelrahmen":
      return zeichneDoppelrahmentender(tender, gespann);
    case "kreuzrahmen":
      return zeichneKreuzrahmentender(tender, gespann);
    case "holzkasten":
      return zeichneHolzkastentender(tender, gespann);
    case "fass":
      return zeichneFasstender(tender, gespann);
    default:
      return zeichneRegeltender(tender, gespann);
  }
}

/** Die kleinen Tender sind im Strich ihrer Lok gezeichnet. */
function tenderstrich(tender: Tenderzeichnung, lok: Lokzeichnung): number {
  // A tender without a form takes its line width from its own length, even if the locomotive sets
  // `strich`.
  if (!tender.form) return strichstaerkeFuer(tender.laenge);
  const eigenerStrich = tender.form === "aussen" || tender.form === "frueh" || tender.form === "genietet";
  // A width set on the locomotive wins. Otherwise the three sheet forms above measure by their own
  // length, while the double-frame, cross-frame, plank-box and barrel tenders use the locomotive's
  // length so that both show the same line.
  return lok.strich ?? strichstaerkeFuer(eigenerStrich ? tender.laenge : lok.laenge);
}

/** Der Tender des Modells `schluessel` in seinen eigenen Koordinaten; leer für eine Tenderlok. */
export function zeichneTender(tag: Tagesfarben, enden: Enden | null | undefined, schluessel: string): string {
  const bau = modellSchluessel(schluessel);
  const lok = LOKZEICHNUNGEN[bau];
  if (!lok.tenderBau) return "";
  const tender: Tenderzeichnung = TENDERZEICHNUNGEN[lok.tenderBau];
  const bohlen = TENDER_BOHLEN[lok.tenderBau];
  // The colours are those of the locomotive's model, with the entry's own `farben` handed in to
  // lie over them.
  const f = lokFarben(tag, bau, tender.farben);
  const w = tenderstrich(tender, lok);
  const { tenderKupplung } = masseFuer(bau);
  // Tender x = 0 lies lok.laenge + tenderKupplung behind the locomotive's x = 0, so subtracting
  // both converts the rear beam into tender coordinates. A beam at 99 on a locomotive 100 long
  // with a gap of 2 lands at -3. Without a tenderKupplung no coupling is drawn.
  return gruppe(
    `tender tender--${lok.tenderBau}`,
    tenderKupplung !== undefined &&
      zeichneTenderanhang(
        lok.bohle.hinten - lok.laenge - tenderKupplung,
        bohlen.vorn,
        tender.boden ?? lok.umlauf,
        f,
        w,
      ),
    zeichneBauart(tender, { lok, f, w, bau }),
    zeichnePufferpaar(bohlen, tender.laenge, enden, f),
  );
}
