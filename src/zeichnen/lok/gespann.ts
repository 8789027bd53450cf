import { reihe, verschoben, ZEICHEN_EINHEITEN_JE_METER } from "../fahrzeug/formen";
import { KUPPLUNG } from "../fahrzeug/kupplung";
import type { Tagesfarben } from "../fahrzeug/palette";
import { zeichneSchneepflug } from "./anbau/schneepflug";
import { lokBohlenFuer } from "./lokbohlen";
import { lokomotive } from "./lokomotive";
import type { Lokmasse } from "./masse/typen";
import { zeichneTender } from "./tender/tender";

/** Lok und kurzgekuppelter Tender, auf Wunsch mit Schneepflug: jedes für sich zu zeichnen, das hinterste zuerst. */
export function gespannteile(tag: Tagesfarben, masse: Lokmasse, name = "", pflugM = 0): (() => string)[] {
  const teile = [() => lokomotive(tag, masse, { hinten: !masse.tenderLaenge }, name)];
  if (masse.tenderLaenge) {
    const abstand = masse.laenge + (masse.tenderKupplung ?? KUPPLUNG);
    teile.unshift(() => verschoben(abstand, 0, zeichneTender(tag, { vorn: false }, masse.bau)));
  }
  if (pflugM > 0)
    teile.push(() => zeichneSchneepflug(pflugM * ZEICHEN_EINHEITEN_JE_METER, lokBohlenFuer(masse).vorn, tag));
  return teile;
}

/** Das ganze Gespann in einem Bild. */
export const zeichneGespann = (...angaben: Parameters<typeof gespannteile>): string =>
  reihe(gespannteile(...angaben).map((zeichne) => zeichne()));
