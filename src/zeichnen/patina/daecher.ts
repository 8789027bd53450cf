/*
 * Strews lighter and darker tiles and patches of moss over the brick-coloured polygons of a
 * drawing. Each polygon becomes an outline, has to pass as a roof and must not be a gable, and its
 * spots then go in right behind it through `setze`. Tiles and moss draw from one random sequence,
 * so an added or dropped draw shifts all later ones.
 */
import { skaliereFarbe } from "../stift/farbe.ts";
import type { Patina } from "./befund.ts";
import { stoffKlasse, type Umriss, umrissVon } from "./lesen.ts";
import { ellipse, fuellung, pfad, viereck } from "./schreiben.ts";

function istDach({ cm, boden, fenster }: Patina, { y, w, h, innen }: Umriss): boolean {
  return (
    cm(w) >= 300 && cm(h) >= 100 && cm(boden - y - h) >= 60 && !fenster.some((f) => innen(f.x + f.w / 2, f.y + f.h / 2))
  );
}

/** Ein Backsteingiebel sieht aus wie ein Ziegeldach, steht aber auf der Wand, die er fortsetzt. */
function istGiebel({ m, elemente }: Patina, { x, y, w, h }: Umriss, farbe: string): boolean {
  return elemente.some(({ art, text, fuellung: andere }) => {
    if (andere !== farbe || art === "path") return false;
    const wand = umrissVon(text, art);
    // The polygon cannot match itself, as its own top lies a whole roof height above its lower
    // edge.
    return !!wand && Math.abs(wand.y - y - h) < 0.1 * m && wand.x < x + 0.1 * m && wand.x + wand.w > x + w - 0.1 * m;
  });
}

function ziegelUndMoos({ m, zufall }: Patina, dach: Umriss, farbe: string): string {
  // Half the box, as for a triangle: 8 m by 3 m gives 12 m², hence 4 tries for tiles and none for
  // moss.
  const flaecheM2 = (0.5 * dach.w * dach.h) / m ** 2;
  let [helle, dunkle, moos] = ["", "", ""];
  for (let rest = Math.round(0.35 * flaecheM2); rest > 0; rest--) {
    const [x, y] = [dach.x + zufall() * dach.w, dach.y + zufall() * dach.h];
    // Two opposite corners must lie on the roof; a miss still uses up its try.
    if (!dach.innen(x, y) || !dach.innen(x + 0.3 * m, y + 0.16 * m)) continue;
    if (zufall() < 0.5) helle += viereck(x, y, 0.3 * m, 0.16 * m);
    else dunkle += viereck(x, y, 0.3 * m, 0.16 * m);
  }
  for (let rest = Math.round(0.03 * flaecheM2); rest > 0; rest--) {
    const [x, y, r] = [
      dach.x + zufall() * dach.w,
      dach.y + dach.h * (0.5 + 0.45 * zufall()),
      (0.3 + 0.5 * zufall()) * m,
    ];
    if (dach.innen(x - r, y) && dach.innen(x + r, y)) moos += ellipse(x, y, r, 0.35 * r);
  }
  return (
    pfad(helle, fuellung(skaliereFarbe(farbe, 1.14))) +
    pfad(dunkle, fuellung(skaliereFarbe(farbe, 0.84))) +
    pfad(moos, fuellung("#5f6e3a", 0.45))
  );
}

export function flickeDaecher(patina: Patina): void {
  for (const { art, text, fuellung: farbe, ende } of patina.elemente) {
    const dach = art === "polygon" && stoffKlasse(farbe) === "ziegel" && umrissVon(text, art);
    if (dach && istDach(patina, dach) && !istGiebel(patina, dach, farbe))
      patina.setze(ende, ziegelUndMoos(patina, dach, farbe));
  }
}
