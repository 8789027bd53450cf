// Legt die Bilder der Fahrzeuge aufs Gleis und dreht ihre Räder.
import type { Bildlager, Vorlage } from "./bildlager";
import type { Blick } from "./blick";
import type { Bildrad } from "./fahrzeugbild";
import { stufe } from "./gelaende";
import type { Zugteil } from "./zugbild";

const FAHRZEUG_HOCH_M = 4.7;
const SPEICHEN = 10;
const SCHWARZ = "#17191a";

const vorlagen = new WeakMap<Zugteil, Vorlage>();

function vorlageVon(teil: Zugteil): Vorlage {
  let vorlage = vorlagen.get(teil);
  if (!vorlage) {
    vorlage = { breiteM: teil.bild.laengeM, hoeheM: FAHRZEUG_HOCH_M, teile: teil.bild.teile };
    vorlagen.set(teil, vorlage);
  }
  return vorlage;
}

export interface Zuglage {
  /** gefahrener Weg, für die Räder */
  wegM: number;
  /** 0 im Gleis bis 1 ganz daneben */
  entgleist: number;
  laternen: boolean;
}

function maleRad(stift: CanvasRenderingContext2D, { x, radius, trieb, farbe }: Bildrad, wegM: number, nacht: number) {
  const y = -radius;
  stift.fillStyle = SCHWARZ;
  stift.beginPath();
  stift.arc(x, y, radius, 0, 2 * Math.PI);
  stift.fill();
  if (!trieb) {
    stift.fillStyle = nacht > 0.5 ? "#2c3133" : "#6b6f6d";
    stift.beginPath();
    stift.arc(x, y, radius * 0.34, 0, 2 * Math.PI);
    stift.fill();
    return;
  }
  const phase = wegM / radius;
  stift.strokeStyle = farbe ?? "#8c2a23";
  stift.globalAlpha = 1 - 0.6 * nacht;
  stift.lineWidth = radius * 0.13;
  stift.beginPath();
  stift.arc(x, y, radius * 0.86, 0, 2 * Math.PI);
  stift.stroke();
  stift.lineWidth = radius * 0.1;
  stift.beginPath();
  for (let i = 0; i < SPEICHEN / 2; i++) {
    const w = phase + (i * 2 * Math.PI) / SPEICHEN;
    const [dx, dy] = [Math.cos(w) * radius * 0.84, Math.sin(w) * radius * 0.84];
    stift.moveTo(x - dx, y - dy);
    stift.lineTo(x + dx, y + dy);
  }
  stift.stroke();
  stift.fillStyle = farbe ?? "#8c2a23";
  stift.beginPath();
  stift.arc(x, y, radius * 0.26, 0, 2 * Math.PI);
  stift.fill();
  stift.globalAlpha = 1;
}

/** Kuppelstange über die Zapfen, dazu die Treibstange vom Zylinder */
function maleStangen(stift: CanvasRenderingContext2D, teil: Zugteil, wegM: number, nacht: number): void {
  const getrieben = teil.bild.raeder.filter(({ trieb }) => trieb);
  const [erstes] = getrieben;
  if (!erstes || teil.bild.buegel) return;
  const hub = Math.min(0.33, erstes.radius * 0.5);
  const phase = wegM / erstes.radius;
  const [dx, dy] = [Math.cos(phase) * hub, Math.sin(phase) * hub];
  stift.strokeStyle = nacht > 0.5 ? "#566066" : "#b9beba";
  stift.lineCap = "round";
  stift.lineWidth = 0.13;
  stift.beginPath();
  if (getrieben.length > 1) {
    for (const { x, radius } of getrieben) stift.lineTo(x + dx, -radius + dy);
  }
  const { zylinder } = teil.bild;
  if (zylinder) {
    const treiber = getrieben[Math.min(1, getrieben.length - 1)];
    stift.moveTo(zylinder.x + dx * 0.9, zylinder.y);
    stift.lineTo(treiber.x + dx, -treiber.radius + dy);
  }
  stift.stroke();
}

function maleBuegel(stift: CanvasRenderingContext2D, orte: readonly number[], oben: boolean): void {
  stift.strokeStyle = "#2a2d2f";
  stift.lineWidth = 0.09;
  stift.beginPath();
  for (const x of orte) {
    const spitze = oben ? -5.55 : -4.2;
    stift.moveTo(x - 0.7, -3.8);
    stift.lineTo(x + 0.2, (spitze - 3.8) / 2);
    stift.lineTo(x - 0.5, spitze);
    stift.moveTo(x - 1.1, spitze);
    stift.lineTo(x + 0.1, spitze);
  }
  stift.stroke();
}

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
}

export function maleZug(
  blick: Blick,
  zug: readonly Zugteil[],
  lager: Bildlager,
  lage: Zuglage,
  buegelOben: boolean,
): void {
  const { stift, breite, pxJeM, schieneY, spitzeX, stimmung } = blick;
  const { nacht } = stimmung;
  for (const [i, teil] of zug.entries()) {
    const { bild, hinterM, lok } = teil;
    const links = spitzeX - (hinterM + bild.laengeM) * pxJeM;
    if (links > breite || links + bild.laengeM * pxJeM < 0) continue;
    stift.save();
    stift.translate(links, schieneY);
    stift.scale(pxJeM, pxJeM);
    if (lage.entgleist > 0) {
      const schief = (i % 2 ? -1 : 1) * (0.05 + 0.03 * (i % 3)) * lage.entgleist;
      stift.translate(bild.laengeM / 2, 0.45 * lage.entgleist);
      stift.rotate(schief);
      stift.translate(-bild.laengeM / 2, 0);
    }
    if (lok && bild.laterne && lage.laternen) maleSchein(blick, bild.laterne.x, bild.laterne.y);
    const fertig = lager.hole(vorlageVon(teil), stimmung, stufe(pxJeM));
    const hoehe = (fertig.leinwand.height / fertig.leinwand.width) * fertig.breiteM;
    stift.drawImage(fertig.leinwand, -0.3, -fertig.obenM, fertig.breiteM, hoehe);
    for (const rad of bild.raeder) maleRad(stift, rad, lage.wegM, nacht);
    if (lok) maleStangen(stift, teil, lage.wegM, nacht);
    if (bild.buegel) maleBuegel(stift, bild.buegel, buegelOben);
    if (lok && bild.laterne) {
      stift.fillStyle = lage.laternen ? "#fff0c4" : "#d9d2bd";
      stift.beginPath();
      stift.arc(bild.laterne.x, bild.laterne.y, 0.2, 0, 2 * Math.PI);
      stift.fill();
    }
    stift.restore();
  }
}
