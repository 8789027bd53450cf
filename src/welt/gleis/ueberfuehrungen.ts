// Führt ein Gleis auf einer Brücke über ein anderes, reicht sie von Böschung zu Böschung: Ein Damm verschüttete das untere.
// Liegt dieses tief im Berg, bekommt es dafür einen Tunnel.
import type { Netzgleisform, Ueberfuehrung } from "../welttypen.ts";
import { HOHER_DAMM_M } from "./bauwerkslage.ts";

/** Tiefer schneidet niemand eine Bahn ein, und so viel Berg braucht der Tunnel an seinen Enden. */
const TIEFSTER_EINSCHNITT_M = 18;
const AM_PORTAL_M = 12;
/** So weit neben dem unteren Gleis beginnt seine Böschung, und so breit ist sie je Meter Höhe. */
const BAHN_HALB_M = 9;
const JE_METER_M = 1.5;
/** Um so viel kann der Damm fehlen, wo ihn der Bogen eines dritten Gleises abschneidet. */
const FEHLT_M = 2;

/** Setzt Marken von `anfang` nach beiden Seiten, so weit es geht. */
function setzeUm(anfang: number, marken: Uint8Array, gilt: (probe: number) => boolean): void {
  for (let k = anfang; k < marken.length && gilt(k); k++) marken[k] = 1;
  for (let k = anfang - 1; k >= 0 && gilt(k); k--) marken[k] = 1;
}

/** Ob ein Punkt über dem unteren Gleis, seinem Einschnitt oder seinem Damm liegt. */
const ueberBahn = (unten: Ueberfuehrung, x: number, z: number, boden: number): boolean =>
  unten.h.some((h, j) => {
    const weit = BAHN_HALB_M + JE_METER_M * Math.abs(boden - h);
    return (unten.x[j] - x) ** 2 + (unten.z[j] - z) ** 2 < weit ** 2;
  });

/** `grund` ist der Boden ohne Damm, `damm` der mit allen Dämmen und Einschnitten. */
export function legeUeberfuehrungen(
  { key, g }: { key: string; g: Pick<Netzgleisform, "x" | "z" | "h"> },
  ueberfuehrungen: readonly Ueberfuehrung[],
  tunnel: Uint8Array,
  bruecke: Uint8Array,
  grund: (probe: number) => number,
  damm: (probe: number) => number,
): void {
  for (const kreuzung of ueberfuehrungen) {
    const { oben, jo, ju, hUnten } = kreuzung;
    const oberes = oben === key;
    const imBerg = grund(oberes ? jo : ju) - hUnten > TIEFSTER_EINSCHNITT_M;
    if (imBerg && !oberes) setzeUm(ju, tunnel, (k) => !bruecke[k] && grund(k) - g.h[k] > AM_PORTAL_M);
    if (imBerg || !oberes) continue;
    setzeUm(jo, bruecke, (k) => {
      if (tunnel[k]) return false;
      const boden = grund(k);
      const h = g.h[k];
      return h - boden >= HOHER_DAMM_M || ueberBahn(kreuzung, g.x[k], g.z[k], boden) || h - damm(k) > FEHLT_M;
    });
  }
}
