// Der gedeckte Wagen mit Kisten mehrerer Waren, der Länge nach aufgeschnitten.
import { KISTENWAGEN_RAUM } from "../../../zug/wagen/gueterwagen.ts";
import { KISTEN } from "../../../zug/waren/warentabelle.ts";
import { heller, holeDaempfung, mischeFarbe, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, ZEICHEN_EINHEITEN_JE_METER } from "../../fahrzeug/formen.ts";
import { zeichneNietlinie } from "../../fahrzeug/nieten.ts";
import { zeichneStrichmuster } from "../../fahrzeug/oberflaeche.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche } from "../../fahrzeug/stile.ts";
import { zeichneWagendach } from "../beschlaege.ts";
import { zeichneKiste } from "../ladung/kiste.ts";
import { KASTEN_ANFANG, WAGENBODEN_Y } from "../masse.ts";
import type { Kistenposten, Zufall } from "../typen.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import {
  hauptpfosten,
  KASTEN_OBEN,
  PFOSTEN,
  zeichneGerippe,
  zeichneTorrollen,
  zeichneTorschiene,
} from "./gedeckterWagen.ts";

/** Mehr, als in irgendeinen Wagen passt. */
const KISTEN_HOECHSTENS = 1000;

/** Die Liste kann von Mitspielern kommen: Unbekanntes fällt weg, und keine Ware zählt über die Grenze. */
export function zeichenbareKisten(liste: readonly Kistenposten[]): Kistenposten[] {
  // Counts what earlier entries for the same good have taken, so duplicates share one limit: 700
  // and then 400 of one good come out as 700 and 300.
  const geladen = new Map<string, number>();
  return liste.flatMap(({ gut, kisten: gewuenscht }) => {
    const schon = geladen.get(gut) ?? 0;
    // Rounding up makes a part of a crate count as a whole one, so 0.2 still shows as 1.
    const kisten = Math.min(KISTEN_HOECHSTENS - schon, Math.ceil(gewuenscht));
    // `Object.hasOwn` turns away names the table merely inherits. The negated comparison also
    // drops NaN, which `kisten <= 0` would let through.
    if (!Object.hasOwn(KISTEN, gut) || !(kisten > 0)) return [];
    geladen.set(gut, schon + kisten);
    return [{ gut, kisten }];
  });
}

/**
 * The tiny addend catches quotients just under a whole number: 0.6 / 0.2 gives 2.9999999999999996
 * and would otherwise count as 2. A crate larger than the space still yields 1, so callers can
 * divide by the result.
 */
const passen = (raum: number, mass: number) => Math.max(1, Math.floor(raum / mass + 1e-9));

/** Von jeder Reihe quer zum Wagen sieht man nur die vorderste Kiste. */
function planeStapel({ gut, kisten }: Kistenposten) {
  // The good must have an entry in `KISTEN`, since its measures are read unchecked;
  // `zeichenbareKisten` lets only such goods through.
  const kiste = KISTEN[gut];
  const uebereinander = passen(KISTENWAGEN_RAUM.hoeheM, kiste.h);
  // With 3 crates abreast, 10 crates give 4 visible ones; stacked 3 high, these need 2 columns,
  // the second holding a single crate.
  const sichtbar = Math.ceil(kisten / passen(KISTENWAGEN_RAUM.breiteM, kiste.b));
  return { gut, kiste, uebereinander, sichtbar, saeulen: Math.ceil(sichtbar / uebereinander) };
}

function zeichneKistenstapel(liste: readonly Kistenposten[], von: number, bis: number, f: Tagesfarben, zufall: Zufall) {
  const daempfe = holeDaempfung(f);
  const stapel = liste.map(planeStapel);
  const bedarfM = stapel.reduce((summe, { saeulen, kiste }) => summe + saeulen * kiste.l, 0);
  // Only the length is squeezed when the columns need more room than there is; heights keep the
  // normal scale. An empty list divides by 0, and the minimum then picks the normal scale.
  const jeMeter = Math.min(ZEICHEN_EINHEITEN_JE_METER, (bis - von) / bedarfM);
  let bild = "";
  let anfang = von;
  for (const { gut, kiste, uebereinander, sichtbar, saeulen } of stapel) {
    const breite = kiste.l * jeMeter;
    const hoehe = kiste.h * ZEICHEN_EINHEITEN_JE_METER;
    for (let i = 0; i < sichtbar; i++) {
      // Each column fills from the floor up before the next begins: at 3 high, crate 4 stands in
      // the second column on the second level.
      const x = anfang + Math.floor(i / uebereinander) * breite;
      const y = WAGENBODEN_Y - ((i % uebereinander) + 1) * hoehe;
      const farbe = mischeFarbe(daempfe(kiste.holz), zufall() < 0.5 ? UMRISS_FARBE : "#f0e2c8", 0.12 * zufall());
      bild += zeichneKiste(x + 0.05, y + 0.05, breite - 0.1, hoehe - 0.1, gut, farbe, daempfe(kiste.farbe), f);
    }
    // Moves on by whole columns, even if the last is only part full, so that goods never share a
    // column and the total matches `bedarfM`.
    anfang += saeulen * breite;
  }
  return bild;
}

export function zeichneKistenkasten(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  liste: readonly Kistenposten[],
): string {
  const [von, bis] = [KASTEN_ANFANG + PFOSTEN, ende - PFOSTEN];
  const nietenY = KASTEN_OBEN + 0.45;
  return gruppe(
    "kasten kasten--kisten",
    feld(KASTEN_ANFANG, ende, KASTEN_OBEN, WAGENBODEN_Y, flaeche(wf.innen)),
    zeichneStrichmuster(von, bis, KASTEN_OBEN + 0.9, WAGENBODEN_Y - 1, 2.2, heller(wf.innen, 0.12), 0.8),
    zeichneKistenstapel(liste, von + 0.1, bis - 0.1, f, zufall),
    zeichneGerippe(hauptpfosten(ende), ende, wf.holz),
    zeichneNietlinie(KASTEN_ANFANG + 0.4, nietenY, ende - 0.4, nietenY, 22, UMRISS_FARBE, 0.14),
    zeichneTorschiene(ende, f),
    zeichneTorrollen(ende, f),
    zeichneWagendach(KASTEN_ANFANG, ende, KASTEN_OBEN, 2.2, wf),
  );
}
