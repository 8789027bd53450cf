// Radkörper um (0, 0), bereit für `bildeRadgruppe`; nur der Glanz steht still im Bild.
import { GRAD } from "../../zug/grund/kreis.ts";
import { dunkler, heller, mischeFarbe } from "./farben.ts";
import { bogenweg, gelocht, kreis, ovalweg, pfad, reihe, ringstueckweg, svg, waagrecht, wiederhole } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { fein, flaeche, strich, stumpf, voll } from "./stile.ts";

/** Eine Speiche von `von` bis 0,8 r, die sich zum Kranz hin verjüngt; alle Maße als Anteil von r. */
function speichenweg(r: number, winkel: number, von: number, halbInnen: number, halbAussen: number): string {
  const cos = r * Math.cos(winkel);
  const sin = r * Math.sin(winkel);
  // weit runs along the spoke and quer across it. Both are shares of r, since cos and sin already
  // contain the radius.
  const ecke = (weit: number, quer: number) => svg`${weit * cos - quer * sin} ${weit * sin + quer * cos}`;
  return `M${ecke(von, -halbInnen)}L${ecke(0.8, -halbAussen)}L${ecke(0.8, halbAussen)}L${ecke(von, halbInnen)}Z`;
}

/**
 * Fills only the band between two radii, so an open wheel stays transparent between its spokes.
 */
const ring = (aussen: number, innen: number, stil: string) =>
  gelocht(ovalweg(0, 0, aussen) + ovalweg(0, 0, innen, innen, 0), stil);

/** Durch ein `offen`es Rad sieht man hindurch. */
export function zeichneSpeichenrad(r: number, speichen: number, f: Tagesfarben, w: number, kurbel = 0, offen = false) {
  const reifen = voll(f.reifen ?? mischeFarbe(f.metall, f.rad, 0.55), w);
  const guss = fein(f.rad, w);
  // The first spoke points along +x, the same direction as a positive crank offset.
  const stern = wiederhole(speichen, (i) => {
    const winkel = (2 * Math.PI * i) / speichen;
    // An open wheel gets thinner spokes. They begin at 0.15 or 0.2 of r, just inside the hub of
    // 0.17 or 0.22 drawn over them, which hides their inner ends.
    return offen ? speichenweg(r, winkel, 0.15, 0.034, 0.022) : speichenweg(r, winkel, 0.2, 0.07, 0.045);
  });
  const luecke = flaeche(f.radLuecke ?? dunkler(f.rad, 0.25));
  // The closed wheel is a stack of full discs, each covering the middle of the one before: tyre,
  // cast rim, then the dark gap colour. Spokes, hub and crank pin must follow. The pin is drawn
  // for negative offsets too and never exceeds a radius of 1.2.
  return reihe(
    offen
      ? [ring(r, 0.88 * r, reifen), ring(0.88 * r, 0.8 * r, guss)]
      : [kreis(0, 0, r, reifen), kreis(0, 0, 0.88 * r, guss), kreis(0, 0, 0.8 * r, luecke)],
    pfad(stern.join(""), fein(f.speiche, w)),
    kreis(0, 0, (offen ? 0.17 : 0.22) * r, guss),
    kreis(0, 0, 0.12 * r, fein(f.metall, w)),
    kurbel !== 0 && kreis(kurbel, 0, Math.min(0.17 * r, 1.2), guss),
  );
}

export function zeichneHolzrad(r: number, speichen: number, f: Tagesfarben, w: number, kurbel = 0): string {
  // Shifted by half a step, so the crank along +x lies between two spokes: with 12 spokes the
  // first stands at 15 degrees.
  const stern = wiederhole(speichen, (i) => speichenweg(r, (2 * Math.PI * (i + 0.5)) / speichen, 0.2, 0.075, 0.045));
  // The wooden rim is a stroke 0.12 r wide around 0.85 r, so it covers 0.79 to 0.91 and meets the
  // spokes ending at 0.8. The metal ring lies outside it, and the hub hides the inner spoke ends.
  return reihe(
    kreis(0, 0, r, fein(f.rad, w)),
    kreis(0, 0, 0.85 * r, stumpf(mischeFarbe(f.holz, f.kontur, 0.45), 0.12 * r)),
    kreis(0, 0, 0.955 * r, stumpf(f.metall, 0.035 * r, 0.7)),
    pfad(stern.join(""), flaeche(f.holz)),
    kreis(0, 0, 0.26 * r, fein(f.metall, w)),
    kreis(0, 0, 0.11 * r, flaeche(mischeFarbe(f.metall, f.kontur, 0.45))),
    kurbel > 0 && [waagrecht(0, kurbel, 0, strich(f.metall, 0.16 * r)), kreis(kurbel, 0, 0.13 * r, fein(f.metall, w))],
  );
}

/** Die Sichel gegenüber der Kurbel; `grad` ist ihr halber Winkel. */
export function zeichneGegengewicht(r: number, f: Tagesfarben, w: number, grad: number): string {
  // The crank points to +x, so the weight is centred on 180 degrees; a grad of 40 covers 140 to
  // 220.
  const sichel = ringstueckweg(0, 0, 0.3 * r, 0.78 * r, (180 - grad) * GRAD, (180 + grad) * GRAD);
  return pfad(sichel, fein(mischeFarbe(f.rad, f.metall, 0.15), w));
}

/**
 * The centre lies at -r because the wheel stands on y = 0. This arc takes picture coordinates,
 * unlike the bodies above, so it must stay out of the rotating group.
 */
export function zeichneRadGlanz(x: number, r: number, f: Tagesfarben): string {
  return pfad(bogenweg(x, -r, 0.94 * r, -100 * GRAD, -20 * GRAD), strich(heller(f.metall, 0.3), 0.06 * r, 0.8));
}
