/*
 * Turns the wheel list of an engine into drawn wheels. zeichneRadsaetze picks the wheels of one
 * group, settles id, crank and options for each and passes them to zeichneLokrad, which draws a
 * wooden, disc or spoked wheel around the origin and then sets it on its axle. Crank radius and
 * wheel angle come from the shared Lokmasse, so the wheels of one call turn together.
 * gekuppelteRaeder serves other parts that need the coupled wheels in order.
 */
import { GRAD } from "../../../zug/grund/kreis.ts";
import { bildeRadgruppe } from "../../fahrzeug/beweglich.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import { gedreht, kreis, reihe } from "../../fahrzeug/formen.ts";
import { zeichneGegengewicht, zeichneHolzrad, zeichneRadGlanz, zeichneSpeichenrad } from "../../fahrzeug/raeder.ts";
import { fein, strich } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokmasse } from "../masse/typen.ts";
import type { Zeichner } from "../zeichner.ts";

export interface Rad {
  x: number;
  r: number;
  art: "treib" | "kuppel" | "lauf";
  /** Daran erkennt die 3D-Seite angetriebene Räder: "treib", "kuppel…" und "blindwelle". */
  kennung?: string;
  speichen?: number;
  /** Solche Räder zeichnet nur der Schritt "raeder:" mit diesem Namen. */
  gruppe?: string;
  /** Gehört zum zweiten Triebwerk. */
  werk?: 2;
  /**
   * Leaves the crank radius at 0, so no counterweight appears unless `gegengewicht` asks for one.
   */
  kurbelInnen?: boolean;
  gegengewicht?: boolean;
  /** Halbmesser einer vollen Scheibe statt des Speichenrads */
  scheibe?: number;
}

export interface Radangaben {
  raeder: readonly Rad[];
  holzraeder?: boolean;
  offeneRaeder?: boolean;
  ohneGegengewicht?: boolean;
  /** Halber Winkel der Gegengewichte */
  gegengewichtGrad?: number;
  /**
   * Added to the radius of spoked wheels only; wooden and disc wheels ignore it.
   */
  flansch?: number;
  /** false: die Kuppelstange hat am Treibrad kein Gelenk. */
  kuppelGelenk?: boolean;
}

interface Radwahl
  extends Pick<Rad, "speichen" | "scheibe" | "gegengewicht">,
    Pick<Radangaben, "flansch" | "ohneGegengewicht" | "gegengewichtGrad"> {
  holz?: boolean;
  offen?: boolean;
}

/**
 * filter returns a new array, so sorting it leaves the drawing's own wheel order untouched.
 */
export const gekuppelteRaeder = (m: Radangaben) =>
  m.raeder.filter((rad) => rad.art !== "lauf").sort((a, b) => a.x - b.x);

function zeichneScheibe(r: number, f: Lokfarben, w: number, kurbel: number): string {
  return reihe(
    kreis(0, 0, r, fein(f.rad, w)),
    kreis(0, 0, r - 0.7, strich(schattiere(f.rad).licht, 0.14)),
    kreis(0, 0, 1, fein(f.metall, w)),
    kreis(kurbel, 0, 0.9, fein(f.metall, w)),
  );
}

function zeichneGussrad(r: number, f: Lokfarben, w: number, kurbel: number, wahl: Radwahl): string {
  // The limits are strict: r = 7.5 gets 16 spokes, r = 7 gets 12 and r = 5 gets 10, unless the
  // wheel names its own number.
  const { speichen = r > 7 ? 16 : r > 5 ? 12 : 10, flansch = 0, gegengewichtGrad = 36 } = wahl;
  // ohneGegengewicht overrules both the crank and the wheel's own wish.
  const ausgewuchtet = (kurbel !== 0 || wahl.gegengewicht) && !wahl.ohneGegengewicht;
  return reihe(
    zeichneSpeichenrad(r + flansch, speichen, f, w, kurbel, wahl.offen),
    ausgewuchtet && zeichneGegengewicht(r + flansch, f, w, gegengewichtGrad),
  );
}

/** `radwinkel` dreht das Rad mit, damit die Kurbel unter ihrem Zapfen bleibt. */
function zeichneLokrad(
  kennung: string,
  x: number,
  r: number,
  f: Lokfarben,
  w: number,
  kurbel: number,
  wahl: Radwahl = {},
  radwinkel = 0,
): string {
  // Dividing by GRAD turns radians into degrees. The rotation happens before the wheel is placed,
  // so it turns about its own centre.
  const aufAchse = (rad: string) =>
    bildeRadgruppe(kennung, r, x, radwinkel ? gedreht(radwinkel / GRAD, { x: 0, y: 0 }, rad) : rad);
  // Wood wins over disc, and disc over spokes. The gloss is added outside the wheel group so that
  // the highlight does not turn with the wheel.
  if (wahl.holz) return aufAchse(zeichneHolzrad(r, wahl.speichen ?? 10, f, w, kurbel)) + zeichneRadGlanz(x, r, f);
  if (wahl.scheibe) return aufAchse(zeichneScheibe(wahl.scheibe, f, w, kurbel));
  return aufAchse(zeichneGussrad(r, f, w, kurbel, wahl)) + zeichneRadGlanz(x, r, f);
}

export const zeichneRadsaetze: Zeichner<[masse: Lokmasse, gruppe?: string]> = (m, f, w, masse, welche = "") => {
  const { holzraeder: holz, offeneRaeder: offen, ohneGegengewicht, flansch, gegengewichtGrad } = m;
  const raeder = m.raeder.map((rad, i) => {
    // Returns an empty string instead of filtering first, so that i stays the position in the full
    // list and an id such as "kuppel2" is the same whichever group is drawn.
    if ((rad.gruppe ?? "") !== welche) return "";
    const kennung = rad.kennung ?? (rad.art === "treib" ? "treib" : `${rad.art}${i}`);
    const kurbel = rad.art === "lauf" || rad.kurbelInnen ? 0 : masse.kurbelR;
    const wahl = { ...rad, holz, offen, ohneGegengewicht, flansch, gegengewichtGrad };
    return zeichneLokrad(kennung, rad.x, rad.r, f, w, kurbel, wahl, masse.radwinkel);
  });
  return reihe(raeder);
};
