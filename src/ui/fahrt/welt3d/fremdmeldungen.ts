// Macht aus den Zügen, die der Onlinedienst nennt, Meldungen für die eigene Strecke.

import { listeAus, satzAus, zahlAus } from "../../../stand/format/lesehilfen.ts";
import type { Satz } from "../../../stand/online/dienst.ts";
import { fremdeLage } from "../../../zeichnen/wagen/szene/begegnung.ts";
import { istSatz, istText } from "../../../zug/grund/rohwerte.ts";
import { begrenze, istZahl } from "../../../zug/grund/zahlen.ts";
import { zugtypen } from "../../../zug/lok/lokModelle.ts";
import type { Streckensegment } from "../../../zug/strecke/strecke.ts";
import type { FremdMeldung, Zugbild3d } from "../../../zug/welt3dNachrichten.ts";

const HOECHSTENS_WAGEN = 60;

type Stationen = readonly { k: string; beiM: number }[];

interface Zugantwort {
  /** Uhr des Dienstes */
  jetzt: number;
  zuege: readonly Satz[];
  stehend: readonly Satz[];
}

/**
 * A station counts as one point, the middle of its segment: 260 to 460 gives 360. Segments without
 * a name are left out, since trains are placed by station name.
 */
export const stationenVon = (segmente: readonly Streckensegment[]): Stationen =>
  segmente.flatMap(({ type, params, start, end }) =>
    type === "station" && params.name ? { k: params.name, beiM: (start + end) / 2 } : [],
  );

/** Der Satz stammt von einem Mitspieler: Nichts daran ist sicher. */
function leseZugbild({ lok, farbe, wagen, voll, laenge, masse }: Satz): Zugbild3d | null {
  // `Object.hasOwn` is needed because a plain lookup would also find inherited names such as
  // "constructor". The lookups below and in `lokdaten` rely on this check.
  if (!istText(lok) || !Object.hasOwn(zugtypen, lok)) return null;
  return {
    lok,
    ...(istText(farbe) && { farbe }),
    wagen: listeAus(wagen).filter(istText).slice(0, HOECHSTENS_WAGEN),
    ...(Array.isArray(voll) && { voll: voll.slice(0, HOECHSTENS_WAGEN).map((prozent) => zahlAus(prozent, 0)) }),
    laengeM: Math.max(0, zahlAus(laenge, zugtypen[lok].laenge_mit_tender_m)),
    masseT: Math.max(0, zahlAus(masse, zugtypen[lok].gewicht_lok_kg / 1000)),
  };
}

/**
 * Expects a type that `leseZugbild` has accepted. Missing or zero values get a stand-by so that
 * the page can reckon with them: without a weight on the driving axles, 60 % of the engine's
 * weight counts, so 50,000 kg gives 30 t.
 */
function lokdaten(typ: string): FremdMeldung["lok"] {
  const { max_speed_kmh, traktionsleistung_ps, gewicht_auf_antriebsachsen_kg, gewicht_lok_kg, elektro } = zugtypen[typ];
  return {
    vmaxKmh: max_speed_kmh > 0 ? max_speed_kmh : 50,
    ps: traktionsleistung_ps > 0 ? traktionsleistung_ps : 300,
    reibT: (gewicht_auf_antriebsachsen_kg || 0.6 * gewicht_lok_kg) / 1000,
    ...(elektro && { elektro: true }),
  };
}

/**
 * Null means the train cannot be placed on the player's own route, and `nimm` then drops it. A
 * negative speed becomes 0.
 */
function unterwegs(stationen: Stationen, { von, nach, anteil, kmh }: Satz) {
  if (!istText(von) || !istText(nach) || !istZahl(anteil)) return null;
  const lage = fremdeLage(stationen, { von, nach, anteil: begrenze(anteil) });
  return lage && { lage, kmh: Math.max(0, zahlAus(kmh, 0)) };
}

/**
 * A standing train has no direction of travel here, so it gets the fixed direction 1. Null if its
 * station is not on the route.
 */
function imBahnhof(stationen: Stationen, { bahnhof }: Satz) {
  const station = stationen.find(({ k }) => k === bahnhof);
  return station ? { lage: { m: station.beiM, richtung: 1 as const }, kmh: 0 } : null;
}

/** Die Zeiten gelten danach auf der Uhr des Geräts, `jetztMs`. */
export function baueFremdMeldungen(
  antwort: Zugantwort,
  stationen: Stationen,
  ich: string | null,
  jetztMs: number,
): FremdMeldung[] {
  // Keyed by player name, so each player appears once and the first usable record wins. The
  // messages come out in the order they were added.
  const meldungen = new Map<string, FremdMeldung>();
  const nimm = (satz: Satz, fahrt: Pick<FremdMeldung, "lage" | "kmh"> | null) => {
    const { name: id } = satz;
    const zug = leseZugbild(satzAus(satz.zug));
    if (!fahrt || !zug || !istText(id) || id === ich || meldungen.has(id)) return;
    // The age is taken from the service's clock alone and only then subtracted from the device's,
    // so a difference between the two clocks does no harm. A missing time counts as now, and one
    // in the future gives age 0 as well.
    const alterMs = Math.max(0, antwort.jetzt - zahlAus(satz.ms, antwort.jetzt));
    meldungen.set(id, { id, ...fahrt, ms: jetztMs - alterMs, zug, lok: lokdaten(zug.lok) });
  };
  // Driving trains go first: whoever is in both lists stays a driving one. The journey may sit in
  // a nested `lage` or in the record itself.
  for (const satz of antwort.zuege) nimm(satz, unterwegs(stationen, istSatz(satz.lage) ? satz.lage : satz));
  for (const satz of antwort.stehend) nimm(satz, imBahnhof(stationen, satz));
  return [...meldungen.values()];
}
