import { reihe, verschoben, ZEICHEN_EINHEITEN_JE_METER } from "../fahrzeug/formen";
import { KUPPLUNG } from "../fahrzeug/kupplung";
import type { Tagesfarben } from "../fahrzeug/palette";
import { zeichneSchneepflug } from "./anbau/schneepflug";
import { lokBohlenFuer } from "./lokbohlen";
import { lokomotive } from "./lokomotive";
import type { Lokmasse } from "./masse/typen";
import { zeichneTender } from "./tender/tender";

/** Lok und kurzgekuppelter Tender in einem Bild, auf Wunsch mit Schneepflug. */
export function zeichneGespann(tag: Tagesfarben, masse: Lokmasse, name = "", pflugM = 0): string {
  const mitTender = Boolean(masse.tenderLaenge);
  return reihe(
    mitTender &&
      verschoben(masse.laenge + (masse.tenderKupplung ?? KUPPLUNG), 0, zeichneTender(tag, { vorn: false }, masse.bau)),
    lokomotive(tag, masse, { hinten: !mitTender }, name),
    pflugM > 0 && zeichneSchneepflug(pflugM * ZEICHEN_EINHEITEN_JE_METER, lokBohlenFuer(masse).vorn, tag),
  );
}
