// Verteilt Fenster, Tür und Tore über ein Geschoss, so dass keines im anderen steht.
import { feldmitten } from "../stift/teilung.ts";
import type { Fensterreihe, Flaeche, Geschoss, Oeffnung, Teillage, Tueroeffnung } from "./hausangaben.ts";
import { aufGleicherHoehe, FREIE_WAND, type Hindernisse, steckenIneinander, ueberdeckung } from "./hindernisse.ts";
import { ladenfluegelVon } from "./laeden.ts";

/** So nah darf ein Fenster einer Tür oder einem Tor kommen. */
const PFEILER = 0.1;
/** So viel Wand braucht ein Fenster mit seinem Gewände neben einer Tür oder einem Erker. */
const GEWAENDE = 0.35;

const mitteVon = ({ u0, u1 }: Flaeche) => (u0 + u1) / 2;

interface Achse extends Flaeche {
  /** Bleibt ohne Fenster. */
  frei: boolean;
}

/** Ragt der Sturz in einen Zahnfries, sinkt das Fenster, so weit der Boden es zulässt. */
function sohlbankVon({ art, v }: Fensterreihe, h: number, boden: number, hoehe: number, friese: readonly number[]) {
  // Without a given `v` the sill takes 55 % of the height left over, but at least 0.5: a 1.35
  // window in a storey of 3 starts 0.91 above the floor.
  const v0 = boden + (v ?? Math.max(0.5, (hoehe - h) * 0.55));
  const oben = h + (art === "stich" ? 0.36 : 0.14);
  // The friezes are heights above the ground, like `v0`. With the sill at 4, a window of 1 and a
  // frieze at 5, the top would reach 5.14, so the sill drops to 3.86; it never goes below 0.35
  // above the floor.
  const fries = friese.find((unten) => unten > v0 && unten < v0 + oben);
  return fries === undefined ? v0 : Math.max(boden + 0.35, fries - oben);
}

const fensterhoeheVon = ({ h }: Fensterreihe, geschosshoehe: number) => h ?? Math.min(1.35, 0.5 * geschosshoehe);

/** Unter- und Oberkante der Fenster jedes Geschosses, von unten nach oben. */
export function fensterbaenderVon(stock: readonly Geschoss[]): Pick<Flaeche, "v0" | "v1">[] {
  const baender: Pick<Flaeche, "v0" | "v1">[] = [];
  let boden = 0;
  for (const { h, fenster } of stock) {
    if (fenster) {
      const hoch = fensterhoeheVon(fenster, h);
      // The empty frieze list means these bands show the sills before any frieze lowers them.
      const v0 = sohlbankVon(fenster, hoch, boden, h, []);
      baender.push({ v0, v1: v0 + hoch });
    }
    boden += h;
  }
  return baender;
}

function achsenVon(
  { u, w }: Teillage,
  { fenster, tuer }: Geschoss,
  boden: number,
  hoehe: number,
  friese: readonly number[],
): Achse[] {
  if (!fenster) return [];
  const { n = 0, rand = 0, w: breite = 0.85, ohne } = fenster;
  const h = fensterhoeheVon(fenster, hoehe);
  const v0 = sohlbankVon(fenster, h, boden, hoehe, friese);
  // Axes without a window stay in the list and are only marked `frei`. Their index must survive,
  // since `tuer.achse` and `ohne` count by it and `ordneOeffnungen` looks up the door's axis with
  // it later.
  return (fenster.u ?? feldmitten(rand, w - rand, n)).map((mitte, i) => ({
    u0: u + mitte - breite / 2,
    u1: u + mitte + breite / 2,
    v0,
    v1: v0 + h,
    frei: i === tuer?.achse || !!ohne?.includes(i),
  }));
}

const stelleAuf = (mitte: number, breite: number) => ({ u0: mitte - breite / 2, u1: mitte + breite / 2 });

/** Eine Tür, die ein Fenster anschneidet, rückt auf dessen Achse, sofern die Wahl eindeutig ist. */
function rasteEin(tuer: Flaeche, achsen: readonly Achse[]): Flaeche {
  // `ueberdeckung` is positive where two surfaces overlap and negative where a gap lies between
  // them. An overlap of up to 5 cm does not count as a cut.
  const stoert = (achse: Achse) => !achse.frei && aufGleicherHoehe(achse, tuer) && ueberdeckung(achse, tuer) > 0.05;
  if (!achsen.some(stoert)) return tuer;
  // Candidates may also lie up to 20 cm beside the door. Axes marked `frei` come first, then the
  // larger overlap: a door from 3 to 4.4 overlaps the window at 3 by 0.5, yet moves to a free axis
  // at 5 that starts 0.1 away.
  const [beste, zweite] = achsen
    .filter((achse) => ueberdeckung(achse, tuer) > -0.2)
    .sort((a, b) => Number(b.frei) - Number(a.frei) || ueberdeckung(b, tuer) - ueberdeckung(a, tuer));
  // With two windows cut almost equally, within 5 cm, there is no clear choice and the door stays
  // where it was asked for.
  const eindeutig = beste.frei || !zweite || ueberdeckung(beste, tuer) - ueberdeckung(zweite, tuer) > 0.05;
  return eindeutig ? { ...tuer, ...stelleAuf(mitteVon(beste), tuer.u1 - tuer.u0) } : tuer;
}

/** Schneidet ein Pfosten ein Fenster an, verteilen sich die Achsen neu: gleichmäßig in jedem Feld dazwischen. */
function rueckeInFelder(
  achsen: readonly Achse[],
  pfosten: readonly Flaeche[],
  tueren: readonly Flaeche[],
  { u, w }: Teillage,
): readonly Achse[] {
  if (!pfosten.some((p) => achsen.some((a) => !a.frei && steckenIneinander(a, p)))) return achsen;
  const grenzen = [...pfosten, ...tueren]
    .filter((grenze) => achsen.some((achse) => aufGleicherHoehe(achse, grenze)))
    .sort((a, b) => a.u0 - b.u0);
  // Each border closes one field and its right edge opens the next, so there is one field more
  // than borders; the last one runs to the end of the wall. This depends on the sorting above.
  const felder = [u, ...grenzen.map(({ u1 }) => u1)].map((von, i) => ({ von, bis: grenzen[i]?.u0 ?? u + w }));
  const feldVon = (achse: Achse) =>
    felder.findIndex(({ von, bis }) => mitteVon(achse) > von + PFEILER && mitteVon(achse) < bis - PFEILER);
  return achsen.map((achse) => {
    const nummer = feldVon(achse);
    // An axis whose centre falls on a border, or within 10 cm of one, belongs to no field and
    // loses its window but keeps its index.
    if (nummer < 0) return { ...achse, frei: true };
    const { von, bis } = felder[nummer];
    const breite = achse.u1 - achse.u0;
    const imFeld = achsen.filter((a) => feldVon(a) === nummer);
    // Only as many windows are kept as fit with 0.35 of wall each: a field of 2.8 holds two
    // windows of 1 m, as 2.8 / 1.35 rounds down to 2. A third finds no centre and becomes `frei`.
    const mitten = feldmitten(von, bis, Math.min(imFeld.length, Math.floor((bis - von) / (breite + GEWAENDE))));
    const mitte = mitten[imFeld.indexOf(achse)];
    return mitte === undefined ? { ...achse, frei: true } : { ...achse, ...stelleAuf(mitte, breite) };
  });
}

/** So weit steht die Fassung einer Tür oder eines Tors neben der Öffnung. */
const fassungVon = ({ art }: Tueroeffnung) => (art === "rundtor" || art === "korbtor" ? 0.35 : 0.16);

/** Neben einer Tür oder einem Erker braucht auch das Gewände Platz; wo er fehlt, bleibt das Fenster auf seiner Achse. */
function rueckeAb(achse: Achse, davor: readonly Flaeche[], andere: readonly Flaeche[], { u, w }: Teillage): Achse {
  const zuNah = davor.find((flaeche) => ueberdeckung(achse, flaeche) > -GEWAENDE && aufGleicherHoehe(achse, flaeche));
  if (!zuNah) return achse;
  // Moves just far enough to leave 0.35 free, away from the obstacle. A window from 2.5 to 3.5
  // beside a bay starting at 3.6 has an overlap of -0.1, so it moves 0.25 to the left.
  const weit = (ueberdeckung(achse, zuNah) + GEWAENDE) * Math.sign(mitteVon(achse) - mitteVon(zuNah));
  const daneben = { ...achse, u0: achse.u0 + weit, u1: achse.u1 + weit };
  const passt = daneben.u0 > u + GEWAENDE && daneben.u1 < u + w - GEWAENDE;
  // `andere` holds the positions before any window has moved, so the result does not depend on the
  // order of the axes. The identity check keeps a window from blocking itself.
  return passt && !andere.some((eine) => eine !== achse && ueberdeckung(eine, daneben) > -GEWAENDE) ? daneben : achse;
}

/**
 * The order of steps matters: desired axes come first, then the free door snaps to them, then
 * posts and doors divide the wall into fields. Only after that are windows removed or moved aside,
 * and shutters are measured last, on the final positions. Coordinates in the result are absolute,
 * while those in `geschoss` are relative to the part and its floor.
 */
export function ordneOeffnungen(
  teil: Teillage,
  geschoss: Geschoss,
  boden: number,
  decke: number,
  { pfosten, vorbauten, friese }: Hindernisse = FREIE_WAND,
): Oeffnung[] {
  const { fenster, tuer, tore = [], maler } = geschoss;
  const wunschachsen = achsenVon(teil, geschoss, boden, decke - boden, friese);
  const { u, achse, w = 1.1, h = Math.min(2.5, decke - boden - 0.3), v = 0 } = tuer ?? {};

  const freieTuer =
    u === undefined
      ? undefined
      : rasteEin({ u0: teil.u + u, u1: teil.u + u + w, v0: boden + v, v1: boden + v + h }, wunschachsen);
  const toroeffnungen = tore.map((tor) => {
    const [u0, v0] = [teil.u + tor.u, boden + (tor.v ?? 0)];
    return { ...tor, art: tor.art ?? "tor", u0, u1: u0 + tor.w, v0, v1: v0 + tor.h };
  });
  const achsen = rueckeInFelder(wunschachsen, pfosten, freieTuer ? [freieTuer, ...toroeffnungen] : toroeffnungen, teil);
  // Looked up after the axes were redistributed, so the door follows its axis. An index beyond the
  // list gives undefined and therefore no door.
  const tuerachse = achse === undefined ? undefined : achsen[achse];
  const achstuer = tuerachse && { ...stelleAuf(mitteVon(tuerachse), w), v0: boden, v1: boden + h };
  const tueren = [achstuer, freieTuer].flatMap((flaeche) => (flaeche ? [{ ...tuer, ...flaeche }] : []));

  // The tiny addition lets a window exactly 10 cm away stay, even if rounding makes the gap look a
  // little smaller.
  const zuNah = (a: Flaeche, b: Flaeche) => ueberdeckung(a, b) > 1e-9 - PFEILER;
  // The widened copies serve only to measure distances; the openings returned keep their real
  // width.
  const gefasst = [...tueren, ...toroeffnungen].map((tuer): Flaeche => {
    const fassung = fassungVon(tuer);
    return { ...tuer, u0: tuer.u0 - fassung, u1: tuer.u1 + fassung };
  });
  const davor = [...gefasst, ...vorbauten];
  // Gates remove windows at any height, the free door only those at its own height. A door set on
  // an axis needs no filter for that axis, because it is already marked `frei`.
  const fensterachsen = achsen
    .filter((a) => !a.frei && !toroeffnungen.some((tor) => zuNah(a, tor)))
    .filter((a) => !vorbauten.some((vorbau) => steckenIneinander(a, vorbau)))
    .filter((a) => !(freieTuer && zuNah(a, freieTuer) && aufGleicherHoehe(a, freieTuer)))
    .map((a, _, alle) => rueckeAb(a, davor, [...alle, ...pfosten], teil));

  const fensteroeffnungen = fensterachsen.map((achse): Oeffnung => {
    const { u0, u1, v0, v1 } = achse;
    const fluegel = fenster?.laden ? ladenfluegelVon(achse, fensterachsen, [...davor, ...pfosten], teil) : undefined;
    // The computed values come after the spread so that they override fields of the same name from
    // the window row.
    return { ...fenster, fluegel, maler, fenster: true, u0, u1, v0, v1 };
  });

  return [...fensteroeffnungen, ...tueren, ...toroeffnungen];
}
