// Was alle Tenderbauarten teilen.
import { bildeRadgruppe } from "../../fahrzeug/beweglich.ts";
import { type Bremswahl, zeichneBremsklotz } from "../../fahrzeug/bremse.ts";
import { dunkler, messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { feld, gruppe, kreis, type Paar, rechteck, reihe, senkrecht } from "../../fahrzeug/formen.ts";
import { zeichnePufferbohle } from "../../fahrzeug/puffer.ts";
import { zeichneRadGlanz, zeichneSpeichenrad } from "../../fahrzeug/raeder.ts";
import { fein, flaeche, strich } from "../../fahrzeug/stile.ts";
import type { Modellfarben } from "../anstrich/anstrich.ts";
import { type Farbverweis, farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import { type Kohlewahl, zeichneVorrat } from "../aufbau/kohlenkasten.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { tenderbohlen } from "./tendertabelle.ts";

/**
 * The measures shared by all tender types; the shared wheels, brakes and beams need nothing more
 * than these.
 */
export interface Tendermasse {
  laenge: number;
  /**
   * Axle centres in ascending x. The spreader brake takes the first two as front and rear, and the
   * axle links of the Regeltender join neighbours in this order.
   */
  achsen: readonly number[];
  r: number;
  speichen?: number;
  /** Liegt über den Farben der Lok. */
  farben?: Modellfarben;
  /** Höhe der Tenderbrücke, wenn sie nicht auf dem Umlauf der Lok liegt */
  boden?: number;
}

/** Die Lok, hinter der ein Tender läuft. */
export interface Gespann {
  lok: Lokzeichnung;
  f: Lokfarben;
  w: number;
  /** Aus ihr wächst immer derselbe Kohlenhaufen. */
  bau: string;
}

interface Radsatzwahl {
  kennung?: string;
  offen?: boolean;
  /**
   * Added to the radius of the drawn wheel only. The wheel group and the gloss still use the plain
   * `r`.
   */
  flansch?: number;
}

export function zeichneTenderraeder(tender: Tendermasse, { f, w }: Gespann, wahl: Radsatzwahl = {}): string {
  const { r, speichen = 10 } = tender;
  const { kennung = "tender", offen, flansch = 0 } = wahl;
  // The wheel is drawn once, centred on x = 0, and the same picture goes into each axle's group,
  // so wheels of one tender cannot differ in shape.
  const rad = zeichneSpeichenrad(r + flansch, speichen, f, w, 0, offen);
  return reihe(tender.achsen.map((x, i) => bildeRadgruppe(kennung + i, r, x, rad) + zeichneRadGlanz(x, r, f)));
}

export const zeichneTenderbremse = ({ achsen, r }: Tendermasse, { f, w }: Gespann, wahl: Bremswahl) =>
  reihe(achsen.map((x) => zeichneBremsklotz(x, r, f, w, wahl)));

/** Zwei Klötze zwischen den Rädern, von einer Stange auseinandergedrückt. */
export function zeichneSpreizbremse(
  { achsen: [vorn, hinten], r }: Tendermasse,
  { f, w }: Gespann,
  wahl: Bremswahl,
): string {
  // Only the first two axles take part. The first call draws the block behind the front wheel and
  // is told where its partner sits, the second draws the block ahead of the rear wheel. `seite`
  // stands after the spread so that a value in `wahl` cannot override it.
  return (
    zeichneBremsklotz(vorn, r, f, w, { ...wahl, seite: 1, zuKlotz: { radX: hinten, seite: -1 } }) +
    zeichneBremsklotz(hinten, r, f, w, { ...wahl, seite: -1 })
  );
}

/**
 * Both beams share everything but position and direction: -1 faces the front, 1 the rear.
 */
function zeichneBohlenpaar(
  tender: Tendermasse,
  f: Lokfarben,
  dicke: number,
  hoehen: Paar,
  farbe: string,
  umriss: number,
) {
  const { vorn, hinten } = tenderbohlen(tender);
  return (
    zeichnePufferbohle(vorn, -1, dicke, ...hoehen, farbe, f, umriss) +
    zeichnePufferbohle(hinten, 1, dicke, ...hoehen, farbe, f, umriss)
  );
}

/**
 * Fixed height of 5.2, from -12.8 to -7.6, for tenders whose entries carry no beam heights.
 */
export const zeichneSchwereBohlen = (tender: Tendermasse, f: Lokfarben, farbe = f.bohleRot) =>
  zeichneBohlenpaar(tender, f, 1.4, [-12.8, -7.6], farbe, 0.6);

export interface LeichteBohlen {
  bohleY: Paar;
  bohleTon: Farbverweis;
}

export const zeichneLeichteBohlen = (tender: Tendermasse & LeichteBohlen, f: Lokfarben) =>
  zeichneBohlenpaar(tender, f, 1.2, tender.bohleY, farbeVon(f, tender.bohleTon), 0.5);

/**
 * The default seed comes before the spread, so an entry with its own `saat` keeps its heap
 * whichever model pulls it, while one without gets a heap that depends on the model.
 */
export const zeichneKoks = (von: number, bis: number, y: number, kohle: Kohlewahl, { f, w, bau }: Gespann) =>
  zeichneVorrat(von, bis, y, f, w, { saat: `${bau}-tender`, ...kohle });

/**
 * The dark disc is 0.45 smaller in radius and painted on top, leaving a brass ring of that width.
 */
export function zeichneWappen(x: number, y: number, r: number, { f, w }: Gespann): string {
  return kreis(x, y, r, fein(messingFarbe(f), w)) + kreis(x, y, r - 0.45, flaeche(f.lokDunkel));
}

/** Kuppeleisen und Brücke zur kurz gekuppelten Lok. */
export function zeichneTenderanhang(
  von: number,
  bis: number,
  boden: number,
  f: Lokfarben,
  w: number,
  { bohleOben = -12.8 } = {},
) {
  // Taken from the dark locomotive colour and darkened again, so the coupling irons recede behind
  // the tender drawn over them.
  const eisen = schattiere(dunkler(f.lokDunkel, 0.2));
  return gruppe(
    "tenderanhang",
    feld(von - 0.4, bis, -10, -9.3, fein(eisen.grund, w), 0.3),
    feld(von - 0.2, bis, -12.3, -11.2, fein(eisen.schatten, w)),
    rechteck(von - 0.2, -12.5, 0.5, 1.5, flaeche(eisen.licht)),
    senkrecht(bis + 0.6, bohleOben, boden + 0.3, strich(eisen.grund, 0.4)),
    feld(von - 0.9, bis + 0.7, boden - 0.05, boden + 0.3, fein(eisen.licht, w)),
  );
}
