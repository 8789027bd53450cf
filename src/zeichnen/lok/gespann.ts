/*
 * Composes one picture from tender, engine and snow plough, painted in that order, so the engine
 * lies over the tender and the plough over both.
 */
import { reihe, verschoben, ZEICHEN_EINHEITEN_JE_METER } from "../fahrzeug/formen.ts";
import { KUPPLUNG } from "../fahrzeug/kupplung.ts";
import type { Tagesfarben } from "../fahrzeug/palette.ts";
import { zeichneSchneepflug } from "./anbau/schneepflug.ts";
import { lokBohlenFuer } from "./lokbohlen.ts";
import { lokomotive } from "./lokomotive.ts";
import type { Lokmasse } from "./masse/typen.ts";
import { zeichneTender } from "./tender/tender.ts";

/** Lok und kurzgekuppelter Tender in einem Bild, auf Wunsch mit Schneepflug. */
export function zeichneGespann(tag: Tagesfarben, masse: Lokmasse, name = "", pflugM = 0): string {
  // A missing or zero length means no tender, and the engine then draws its own rear end.
  const mitTender = Boolean(masse.tenderLaenge);
  // The tender starts behind the engine plus the gap: 90 and a coupling of 4 give 94.
  return reihe(
    mitTender &&
      verschoben(masse.laenge + (masse.tenderKupplung ?? KUPPLUNG), 0, zeichneTender(tag, { vorn: false }, masse.bau)),
    lokomotive(tag, masse, { hinten: !mitTender }, name),
    pflugM > 0 && zeichneSchneepflug(pflugM * ZEICHEN_EINHEITEN_JE_METER, lokBohlenFuer(masse).vorn, tag),
  );
}
