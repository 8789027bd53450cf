// Legt die fertigen Bilder der Fahrzeuge aufs Gleis.
import { ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import type { Blick } from "./blick.ts";
import type { Zugteil } from "./zugbild.ts";
import { RADSTELLUNGEN, type Zugbildlager } from "./zugbildlager.ts";

/** Meter je Zeicheneinheit */
const M = 1 / ZEICHEN_EINHEITEN_JE_METER;

interface Zuglage {
  /** gefahrener Weg, für die Räder */
  wegM: number;
  /** 0 im Gleis bis 1 ganz daneben */
  entgleist: number;
  laternen: boolean;
}

export function radstellung(wegM: number, treibradM: number): number {
  const umdrehungen = wegM / (2 * Math.PI * treibradM);
  // Subtracting the floor also turns backward travel into a fraction from 0 up: -0.25 turns become
  // 0.75, position 12. For a tiny negative value the fraction can round to 1, and the last modulo
  // brings the resulting 16 back to 0.
  return Math.floor((umdrehungen - Math.floor(umdrehungen)) * RADSTELLUNGEN) % RADSTELLUNGEN;
}

/**
 * Expects the stift already moved to the front of the vehicle and scaled to metres, so the beam is
 * 16 m long.
 */
function maleSchein({ stift, stimmung: { nacht } }: Blick, x: number, y: number): void {
  if (nacht < 0.2) return;
  const schein = stift.createLinearGradient(x, 0, x + 16, 0);
  schein.addColorStop(0, "rgb(255 227 160 / 0.5)");
  schein.addColorStop(1, "rgb(255 227 160 / 0)");
  stift.fillStyle = schein;
  stift.globalAlpha = nacht;
  stift.beginPath();
  stift.moveTo(x, y);
  stift.lineTo(x + 16, y - 2.2);
  stift.lineTo(x + 16, y + 3);
  stift.fill();
  stift.globalAlpha = 1;
  stift.fillStyle = "#fff0c4";
  stift.beginPath();
  stift.arc(x, y, 0.17, 0, 2 * Math.PI);
  stift.fill();
}

export function maleZug(blick: Blick, zug: readonly Zugteil[], lager: Zugbildlager, lage: Zuglage): void {
  const { stift, breite, pxJeM, schieneY, spitzeX } = blick;
  for (let i = 0; i < zug.length; i++) {
    const { hinterM, masse } = zug[i];
    const bild = lager.hole(zug[i]);
    if (!bild) continue;
    // Sizes come from the stored image, not from the Zugteil, because an older image may still
    // stand in for the new one.
    const { von, bis, hoehe, laenge } = bild.motiv;
    const vornX = spitzeX - hinterM * pxJeM;
    if (vornX - bis * M * pxJeM > breite || vornX - von * M * pxJeM < 0) continue;
    stift.save();
    stift.translate(vornX, schieneY);
    stift.scale(pxJeM, pxJeM);
    if (lage.entgleist > 0) {
      // Neighbours tilt in opposite directions and by different amounts: 0.05, -0.08, 0.11, -0.05
      // radians when fully derailed. The two shifts around the rotation put its pivot at half the
      // vehicle's length.
      const schief = (i % 2 ? -1 : 1) * (0.05 + 0.03 * (i % 3)) * lage.entgleist;
      stift.translate((-laenge * M) / 2, 0.45 * lage.entgleist);
      stift.rotate(schief);
      stift.translate((laenge * M) / 2, 0);
    }
    const stellung = masse ? radstellung(lage.wegM, masse.treibradR * M) : 0;
    // Until a wheel position has been drawn, the standing image at index 0 takes its place.
    stift.drawImage(bild.stellungen[stellung] ?? bild.stellungen[0], -bis * M, -hoehe * M, (bis - von) * M, hoehe * M);
    if (masse?.lampe && lage.laternen) maleSchein(blick, -masse.lampe.x * M, masse.lampe.y * M);
    stift.restore();
  }
}
