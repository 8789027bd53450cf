// Fenster und Tür des Führerhauses: als Löcher in der Wand und als Glas davor.
import { dunkler, heller, messingFarbe } from "../../fahrzeug/farben.ts";
import {
  type Bildteil,
  ellipse,
  feld,
  feldweg,
  haubenweg,
  ovalweg,
  type Paar,
  pfad,
  rechteck,
  reihe,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, stumpf } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld } from "../lokzeichnung.ts";
import type { Blechhaus, Fenster, Tuer } from "./haus.ts";

/** So versetzt sieht man die Öffnungen der anderen Seite. */
export const GEGENSEITE: Paar = [2.4, -0.9];

/**
 * Height at which the roof meets the wall. y grows downwards, so this lies 1.2 below `dachY`, the
 * same value `dachHoeheBei` gives at both ends of a plain curved roof.
 */
export const traufeVon = (haus: { dachY: number }) => haus.dachY + 1.2;

/** Eine versetzte Öffnung endet vor der Rückwand. */
function gerundeteOeffnung(haus: Blechhaus, { von, bis, oben, unten }: Feld, rund: number, dx: number, dy: number) {
  // With an offset the width is cut so that the right edge stays 0.3 before `haus.bis`, but never
  // below twice the corner radius. For `von` 40, `bis` 46, `haus.bis` 47 and `dx` 2.4 it is 4.3
  // instead of 6, and the edge lands at 46.7.
  const breite = dx || dy ? Math.max(2 * rund, Math.min(bis - von, haus.bis - 0.3 - von - dx)) : bis - von;
  return haubenweg(von + dx, von + dx + breite, oben + dy, unten + dy, rund);
}

/**
 * Half of `b` makes a circle, 0.8 of it an upright oval: with `b` 3 the oval is 3 wide and 4.8
 * high.
 */
const halbeHoehe = (fenster: Fenster) => (fenster.form === "oval" ? 0.8 : 0.5) * fenster.b;

function fensterweg(haus: Blechhaus, fenster: Fenster, dx = 0, dy = 0): string {
  const { b } = fenster;
  const x = fenster.x + dx;
  switch (fenster.form) {
    case "rund":
    case "oval":
      return ovalweg(x + b / 2, fenster.y + dy, b / 2, halbeHoehe(fenster));
    case "bogen": {
      const unten = (fenster.unten ?? haus.brust - 0.8) + dy;
      // `y` is where the arch springs, so the opening reaches `b / 2` higher.
      return svg`M${x} ${unten}V${fenster.y + dy}A${b / 2} ${b / 2} 0 0 1 ${x + b} ${fenster.y + dy}V${unten}Z`;
    }
    case "eck": {
      const { gegen, rund = 0.8 } = fenster;
      // Own values for the far side replace the offset. The second call runs with `dx` and `dy` 0,
      // so it cannot enter this branch again.
      if (gegen && (dx || dy)) return fensterweg(haus, { ...fenster, ...gegen });
      return gerundeteOeffnung(haus, { ...fenster, von: fenster.x, bis: fenster.x + b }, rund, dx, dy);
    }
    case "gross":
      return feldweg(x, x + b, traufeVon(haus) + 1.4 + dy, haus.brust - 0.2 + dy);
    default:
      return feldweg(x, x + b, fenster.y - 2.2 + dy, fenster.y + 2.2 + dy);
  }
}

function tuerweg(haus: Blechhaus, tuer: Tuer, boden: number, dx = 0, dy = 0): string {
  const oben = traufeVon(haus) + 1;
  // Only rounded and arched doors use this value; the plain rectangle ends at `haus.brust + 0.1`
  // even with `voll`.
  const unten = tuer.voll ? boden - 0.1 : haus.brust + 0.1;
  const [von, bis] = [tuer.von + dx, tuer.bis + dx];
  // The unshifted `tuer` goes in, because `gerundeteOeffnung` adds `dx` and `dy` itself.
  if (tuer.rund) return gerundeteOeffnung(haus, { ...tuer, oben, unten }, tuer.rund, dx, dy);
  if (!tuer.bogen) return feldweg(von, bis, oben + 0.4 + dy, haus.brust + 0.1 + dy);
  const halb = (bis - von) / 2;
  return svg`M${von} ${unten + dy}V${oben + 2.4 + dy}q0 -2.4 ${halb} -2.4q${halb} 0 ${halb} 2.4V${unten + dy}Z`;
}

export function fuehrerhausOeffnungen(haus: Blechhaus, boden: number, dx = 0, dy = 0): string[] {
  const fenster = haus.fenster.map((eines) => fensterweg(haus, eines, dx, dy));
  return haus.tuer ? [...fenster, tuerweg(haus, haus.tuer, boden, dx, dy)] : fenster;
}

export const glasstil = (f: Lokfarben, w: number) => `${fein(dunkler(f.lokDunkel, 0.45), w)} fill-opacity="0.24"`;

/**
 * The panes must cover the unshifted outlines of `fensterweg`. Arched and cornered windows reuse
 * that path, but the other forms repeat its numbers here, so a changed size has to be changed in
 * both places.
 */
export function zeichneVerglasung(haus: Blechhaus, boden: number, f: Lokfarben, w: number): string {
  const glas = glasstil(f, w);
  const scheibe = (fenster: Fenster): Bildteil => {
    const { x, b } = fenster;
    switch (fenster.form) {
      case "rund":
      case "oval":
        return [
          ellipse(x + b / 2, fenster.y, b / 2, halbeHoehe(fenster), glas),
          ellipse(x + b / 2, fenster.y, b / 2 + 0.35, halbeHoehe(fenster) + 0.35, stumpf(messingFarbe(f), 0.35)),
        ];
      case "bogen":
      case "eck":
        return pfad(fensterweg(haus, fenster), glas);
      case "gross":
        return feld(x, x + b, traufeVon(haus) + 1.4, haus.brust - 0.2, glas, 0.5);
      default:
        return [
          rechteck(x, fenster.y - 2.2, b, 4.4, glas, 0.4),
          waagrecht(x + 0.3, x + b - 0.3, fenster.y - 1.9, stumpf(heller(f.fenster, 0.3), 0.25, 0.6)),
        ];
    }
  };
  return reihe(haus.fenster.map(scheibe), haus.tuer && pfad(tuerweg(haus, haus.tuer, boden), glas));
}
