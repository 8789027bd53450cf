/*
 * Draws the ground under a building: a rock with turf, or a cut through a river. The rock follows
 * a profile given from left to right, and its random layers run only where there is enough stone
 * above them. Rock and turf go into separate snow groups, since they turn white differently. The
 * river is built from trapezoids whose depths count downwards from the ground line at 0.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { interpoliereProfil } from "../stift/profil.ts";
import { schritte } from "../stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zufall } from "../stift/typen.ts";
import { trapez, waagrechte } from "../stift/weg.ts";
import { linien } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";
import { alsBoden, alsFels } from "./schneelast.ts";

interface Felsart {
  fels?: string;
  rasen?: string | null;
  rasenTiefe?: number;
  rasenVon?: number;
  rasenBis?: number;
}

function legeSchichten(s: Massstift, profil: Vieleck, gipfel: number, zufall: Zufall): Linie[] {
  const baenke: Linie[] = [];
  const rechts = profil.at(-1)![0] - 1;
  for (const y of schritte(1.5, gipfel - 1, s.fein === 2 ? 1.8 : 4)) {
    for (let x = profil[0][0] + 1 + 3 * zufall(); x < rechts; x += 3 + 6 * zufall()) {
      const ende = x + 1.2 + 3.5 * zufall();
      // Both ends need at least 1.2 of rock above them, so that no layer sticks out of the slope.
      const imFels = Math.min(interpoliereProfil(profil, x), interpoliereProfil(profil, ende)) >= y + 1.2;
      // This last zufall() is drawn only for layers that are kept, so a changed profile also
      // shifts the numbers for those that follow.
      if (imFels) baenke.push([x, y, ende, y + (zufall() - 0.4) * 0.8]);
    }
  }
  return baenke;
}

export function zeichneFelssockel(
  s: Massstift,
  profil: Vieleck,
  zufall: Zufall,
  { fels = FARBE.fels, rasen = FARBE.rasen, rasenTiefe = 1.5, rasenVon = -Infinity, rasenBis = Infinity }: Felsart = {},
): string {
  // The first of several equally high points counts as the summit. An empty profile throws here,
  // because reduce has no start value.
  const [gipfelX, gipfelY] = profil.reduce((hoechster, punkt) => (punkt[1] > hoechster[1] ? punkt : hoechster));
  const flanke = profil.filter(([x]) => x >= gipfelX);
  const schattenfuss: Punkt = [gipfelX + 0.35 * (flanke.at(-1)![0] - gipfelX), 0];
  const narbe = profil.filter(([x, y]) => y > 0.01 && x >= rasenVon && x <= rasenBis);
  // Reversed, so that the outline returns from right to left without crossing itself. With the
  // default depth a point at 4 gets its root at 2.5, and one at 1 stops at 0.
  const wurzeln = narbe.map(([x, y]): Punkt => [x, Math.max(0, y - rasenTiefe)]).reverse();
  return reihe(
    alsFels(
      s.eck(profil, fels),
      flanke.length > 1 && s.eck([...flanke, schattenfuss], "#00000022", false),
      s.fein > 0 && s.striche(legeSchichten(s, profil, gipfelY, zufall), "#00000038", 0.1),
    ),
    rasen && narbe.length > 1 && alsBoden(s.eck([...narbe, ...wurzeln], rasen, false)),
  );
}

/** Der Schnitt durch einen Fluss unter der Bodenlinie; `wasser` ist die Tiefe seines Spiegels. */
export function zeichneFlussbett(
  s: Massstift,
  x0: number,
  x1: number,
  { tiefe = 3.5, wasser = 1.2, boeschung = 2.5, erde = FARBE.erde as string } = {},
): string {
  if (s.wasser || s.ohneBett) return "";
  const schicht = (oben: number, weitOben: number, unten: number, weitUnten: number, farbe: string) => {
    // weit is the share of the bank added on each side: a river 10 wide measures 15 at weit 1 and
    // 10 at weit 0.
    const breite = (weit: number) => x1 - x0 + 2 * weit * boeschung;
    return s.eck(trapez((x0 + x1) / 2, breite(weitUnten), breite(weitOben), -unten, -oben), farbe, false);
  };
  // The banks are straight, so this share puts the water's edge right on them. A depth of 3.5 with
  // the surface at 1.2 gives about 0.66.
  const ufer = 1 - wasser / tiefe;
  const wellen = schritte(x0 + 1, x1 - 2, 4.5).flatMap((x, k) =>
    waagrechte([-wasser - (k % 2 ? 1.4 : 0.8)], x, x + 1.8),
  );
  return reihe(
    schicht(0, 1, tiefe, 0, erde),
    schicht(0, 1, 0.28 * tiefe, 0.8, FARBE.rasenDunkel),
    s.fein > 0 && schicht(0.28 * tiefe, 0.72, 0.36 * tiefe, 0.64, "#00000022"),
    schicht(wasser, ufer, tiefe - 0.2, 0, FARBE.wasser),
    s.fein > 0 && [
      schicht(wasser, ufer, wasser + 0.25, ufer, FARBE.wasserHell),
      s.striche(wellen, FARBE.wasserHell, 0.12),
      s.striche(linien([x0 - boeschung, 0, x0, -tiefe], [x1 + boeschung, 0, x1, -tiefe]), "#00000040", 0.2),
    ],
  );
}
