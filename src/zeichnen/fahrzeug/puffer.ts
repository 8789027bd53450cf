/*
 * Draws the buffers, draw hooks and hanging screw couplings at both vehicle ends, and separately
 * the buffer beam. The pair function decides which ends carry buffers and which are free; each
 * buffer is then drawn once in local coordinates and placed by a transform, mirrored for the
 * front. Its length grows with the distance between beam and vehicle end, so the plates protrude
 * equally on every vehicle.
 */
import { feld, gruppeMit, kreis, linie, pfad, rechteck, reihe, senkrecht, svg } from "./formen.ts";
import { type Bohlen, type Enden, HAKEN_VOR, HAKEN_Y, PUFFER_UEBERSTAND, PUFFER_Y } from "./kupplung.ts";
import type { Tagesfarben } from "./palette.ts";
import { flaeche, mitKlasse, pufferStrich, strich, stumpf } from "./stile.ts";

// Ein Puffer liegt in eigenen Koordinaten: Ursprung an der Bohle auf der Pufferachse, +x nach außen.
const HAKEN_UNTER_PUFFER = HAKEN_Y - PUFFER_Y;
/**
 * The neck lies at 0.45, just behind the hook tip; the screw coupling hangs from this same point.
 */
const HAKEN_HALS = HAKEN_VOR - 0.25;

const eisen = (farbe: string, f: Tagesfarben, rand: number) => `${flaeche(farbe)} ${pufferStrich(f.kontur, rand)}`;

/** Die Außenfläche liegt immer bei x; `richtung` unter 0 ist vorn. */
export function zeichnePufferbohle(
  x: number,
  richtung: number,
  breite: number,
  oben: number,
  unten: number,
  fuellung: string,
  f: Tagesfarben,
  umriss = 0.5,
): string {
  const stil = mitKlasse("pufferbohle", eisen(fuellung, f, umriss));
  // A rect grows to the right, so the front beam starts at x while the rear one is moved back by
  // its width.
  return rechteck(richtung < 0 ? x : x - breite, oben, breite, unten - oben, stil);
}

/**
 * Half the length, but at least 1 and leaving 1.85 for rod and plate. A length of 3 gives 1.15, a
 * length of 5 gives 2.5.
 */
const pufferhuelseBis = (laenge: number) => Math.max(1, Math.min(laenge / 2, laenge - 1.85));

function zeichneSchraubenkupplung(f: Tagesfarben): string {
  const [x, y] = [HAKEN_HALS, HAKEN_UNTER_PUFFER];
  return reihe(
    linie(x, y - 0.6, x + 0.35, y + 1.6, strich(f.metall, 0.32)),
    rechteck(x + 0.05, y + 1.5, 0.75, 1.5, eisen(f.rahmen, f, 0.16), 0.2),
    linie(x + 0.45, y + 2.2, x + 1.5, y + 2, strich(f.metall, 0.22)),
    kreis(x + 1.6, y + 2, 0.28, flaeche(f.rahmen)),
    linie(x + 0.45, y + 3, x + 0.4, y + 4.1, strich(f.metall, 0.3)),
  );
}

function zeichneHaken(f: Tagesfarben): string {
  const y = HAKEN_UNTER_PUFFER;
  const spitze = svg`Q${HAKEN_VOR + 0.1} ${y - 0.3} ${HAKEN_VOR + 0.05} ${y - 0.85}L${HAKEN_VOR - 0.2} ${y - 0.8}`;
  return pfad(svg`M0 ${y - 0.3}H${HAKEN_HALS}${spitze}L${HAKEN_HALS} ${y + 0.3}H0Z`, eisen(f.rahmen, f, 0.18));
}

function zeichnePufferkoerper(laenge: number, f: Tagesfarben): string {
  const huelse = pufferhuelseBis(laenge);
  // The plate is 0.45 thick, so its outer face lands exactly on laenge. On a very short buffer it
  // still keeps 0.1 clear of the sleeve.
  const teller = Math.max(huelse + 0.1, laenge - 0.45);
  const [eng, bund] = [0.95 * 0.86, 0.95 * 0.95];
  // Painted from the beam outwards: the rod reaches 0.05 under the plate, which is drawn after it
  // and hides the seam.
  return reihe(
    feld(0, 0.4, -1.35, 1.35, eisen(f.rahmen, f, 0.22), 0.1),
    pfad(svg`M0.4 -0.95L${huelse} ${-eng}V${eng}L0.4 0.95Z`, eisen(f.rahmen, f, 0.22)),
    feld(huelse - 0.3, huelse, -bund, bund, eisen(f.rahmen, f, 0.18)),
    feld(huelse, teller + 0.05, -0.5, 0.5, eisen(f.metall, f, 0.18)),
    feld(teller, teller + 0.45, -1.75, 1.75, eisen(f.metall, f, 0.22), 0.18),
    senkrecht(teller + 0.33, -1.4, 1.4, stumpf(f.kontur, 0.12, 0.5)),
  );
}

/** Der Teller steht immer gleich weit vor dem Fahrzeugende, wo auch die Bohle sitzt. */
function zeichnePuffer(x: number, richtung: number, ende: number, f: Tagesfarben, frei = true): string {
  // A scale of -1 mirrors the front buffer, so all parts can be drawn with +x pointing outwards.
  // The coupling comes first and is therefore overlapped by the hook.
  return gruppeMit(
    svg`class="puffer puffer--frei" transform="translate(${x} ${PUFFER_Y}) scale(${richtung} 1)"`,
    frei && zeichneSchraubenkupplung(f),
    zeichneHaken(f),
    zeichnePufferkoerper(PUFFER_UEBERSTAND + Math.abs(ende - x), f),
  );
}

/**
 * The vehicle runs from 0 to laenge, and those two ends, not the beams, fix where the plates
 * stand. Null or missing enden means buffers and free couplings at both ends.
 */
export function zeichnePufferpaar(bohle: Bohlen, laenge: number, enden: Enden | null | undefined, f: Tagesfarben) {
  const { vorn = true, hinten = true, gekuppelt } = enden ?? {};
  return reihe(
    vorn && zeichnePuffer(bohle.vorn, -1, 0, f, !gekuppelt?.vorn),
    hinten && zeichnePuffer(bohle.hinten, 1, laenge, f, !gekuppelt?.hinten),
  );
}
