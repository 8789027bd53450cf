// Verteilt Fenster, Tür und Tore über ein Geschoss, so dass keines im anderen steht.
import { feldmitten } from "../stift/teilung.ts";
import type { Flaeche, Geschoss, Oeffnung, Teillage } from "./hausangaben.ts";

/** So nah darf ein Fenster einer Tür oder einem Tor kommen. */
const PFEILER = 0.1;

/** Negativ, wenn eine Lücke bleibt. */
const ueberdeckung = (a: Flaeche, b: Flaeche) => Math.min(a.u1, b.u1) - Math.max(a.u0, b.u0);
const aufGleicherHoehe = (a: Flaeche, b: Flaeche) => a.v0 < b.v1 && a.v1 > b.v0;

interface Achse extends Flaeche {
  /** Bleibt ohne Fenster. */
  frei: boolean;
}

function achsenVon({ u, w }: Teillage, { fenster, tuer }: Geschoss, boden: number, hoehe: number): Achse[] {
  if (!fenster) return [];
  const { n = 0, rand = 0, w: breite = 0.85, h = Math.min(1.35, 0.5 * hoehe), ohne } = fenster;
  const v0 = boden + (fenster.v ?? Math.max(0.5, (hoehe - h) * 0.55));
  return (fenster.u ?? feldmitten(rand, w - rand, n)).map((mitte, i) => ({
    u0: u + mitte - breite / 2,
    u1: u + mitte + breite / 2,
    v0,
    v1: v0 + h,
    frei: i === tuer?.achse || !!ohne?.includes(i),
  }));
}

function stelleAuf(achse: Flaeche, breite: number): Pick<Flaeche, "u0" | "u1"> {
  const mitte = (achse.u0 + achse.u1) / 2;
  return { u0: mitte - breite / 2, u1: mitte + breite / 2 };
}

/** Eine Tür, die ein Fenster anschneidet, rückt auf dessen Achse, sofern die Wahl eindeutig ist. */
function rasteEin(tuer: Flaeche, achsen: readonly Achse[]): Flaeche {
  const stoert = (achse: Achse) => !achse.frei && aufGleicherHoehe(achse, tuer) && ueberdeckung(achse, tuer) > 0.05;
  if (!achsen.some(stoert)) return tuer;
  const [beste, zweite] = achsen
    .filter((achse) => ueberdeckung(achse, tuer) > -0.2)
    .sort((a, b) => Number(b.frei) - Number(a.frei) || ueberdeckung(b, tuer) - ueberdeckung(a, tuer));
  const eindeutig = beste.frei || !zweite || ueberdeckung(beste, tuer) - ueberdeckung(zweite, tuer) > 0.05;
  return eindeutig ? { ...tuer, ...stelleAuf(beste, tuer.u1 - tuer.u0) } : tuer;
}

export function ordneOeffnungen(teil: Teillage, geschoss: Geschoss, boden: number, decke: number): Oeffnung[] {
  const { fenster, tuer, tore = [], maler } = geschoss;
  const achsen = achsenVon(teil, geschoss, boden, decke - boden);
  const { u, achse, w = 1.1, h = Math.min(2.5, decke - boden - 0.3), v = 0 } = tuer ?? {};

  const freieTuer =
    u === undefined
      ? undefined
      : rasteEin({ u0: teil.u + u, u1: teil.u + u + w, v0: boden + v, v1: boden + v + h }, achsen);
  const tuerachse = achse === undefined ? undefined : achsen[achse];
  const achstuer = tuerachse && { ...stelleAuf(tuerachse, w), v0: boden, v1: boden + h };
  const tueren = [achstuer, freieTuer].flatMap((flaeche) => (flaeche ? [{ ...tuer, ...flaeche }] : []));

  const toroeffnungen = tore.map((tor) => {
    const [u0, v0] = [teil.u + tor.u, boden + (tor.v ?? 0)];
    return { ...tor, art: tor.art ?? "tor", u0, u1: u0 + tor.w, v0, v1: v0 + tor.h };
  });

  const zuNah = (a: Flaeche, b: Flaeche) => ueberdeckung(a, b) > 1e-9 - PFEILER;
  const fensteroeffnungen = achsen
    .filter((a) => !a.frei && !toroeffnungen.some((tor) => zuNah(a, tor)))
    .filter((a) => !(freieTuer && zuNah(a, freieTuer) && aufGleicherHoehe(a, freieTuer)))
    .map(({ u0, u1, v0, v1 }): Oeffnung => ({ ...fenster, maler, fenster: true, u0, u1, v0, v1 }));

  return [...fensteroeffnungen, ...tueren, ...toroeffnungen];
}
