// Sagt dem Boden, welchen Portalen und Bögen er weichen muss: den nächsten um den Blick.
import { weltModell3d } from "../weltstand.ts";
import { MASKEN, MASKEN_BREITE, maskenU, maskenwerte } from "./bodenmasken.glsl.ts";
import type { Portalmund } from "./portal.ts";

/**
 * Picks the portals and arches nearest the viewpoint and packs them as numbers into the texture
 * the ground shader reads. Both exported writers turn their objects into flat lists, and
 * `schreibe` sorts, cuts and stores them.
 */
const UMKREIS_M = 3000;

/** Die Portale aller gebauten Abschnitte, auch die anderer Strecken. */
export const portalmuender = new Set<Portalmund>();

const geschrieben = { portal: "", bogen: "" };

/** Jeder Eintrag beginnt mit x und z. */
function schreibe(art: keyof typeof MASKEN, x: number, z: number, eintraege: (readonly number[])[]): void {
  const { zeile, plaetze, zaehler } = MASKEN[art];
  const abstand = (werte: readonly number[]) => Math.hypot(werte[0] - x, werte[1] - z);
  const nahe = eintraege
    .filter((werte) => abstand(werte) <= UMKREIS_M)
    .sort((a, b) => abstand(a) - abstand(b))
    .slice(0, plaetze);
  // Order counts too: if two entries swap places in the ranking, their slots change and the
  // texture is written again.
  const schluessel = nahe.join(";");
  if (schluessel === geschrieben[art]) return;
  geschrieben[art] = schluessel;
  for (const [platz, werte] of nahe.entries()) {
    for (const [k, wert] of werte.entries()) {
      // One column per entry, four numbers per texel. Number 5 of a portal, its `steigung`, lands
      // one row below `zeile` in channel 1.
      maskenwerte[((zeile + (k >> 2)) * MASKEN_BREITE + platz) * 4 + (k & 3)] = wert;
    }
  }
  // Slots past this count keep their old numbers, so the count must shrink with the list.
  maskenU.maskenZahl.value.setComponent(zaehler, nahe.length);
  maskenU.maskenTex.value.needsUpdate = true;
}

export function schreibePortalMaske(x: number, z: number): void {
  const werte = (m: Portalmund) => [m.x, m.z, m.dx, m.dz, m.h, m.steigung, m.krone, m.tiefe];
  schreibe("portal", x, z, Array.from(portalmuender, werte));
}

export function schreibeBogenMaske(x: number, z: number): void {
  const { NETZ_AN, bogenFluegel } = weltModell3d;
  // An empty list still goes through `schreibe`, so arches written earlier lose their count.
  const boegen = NETZ_AN ? weltModell3d.boegenNah(x, z, UMKREIS_M) : [];
  const werte = boegen.map((b) => [b.x, b.z, b.Lx, b.Lz, b.Ox, b.Oz, b.hUnten, b.neigU, bogenFluegel(b)]);
  schreibe("bogen", x, z, werte);
}
