// Wie fein gemalt wird: nach Bildschirm und Stufe, bei Wahrzeichen auch nach ihrer Entfernung.
import { KLEINSTE_KANTE } from "../../../zeichnen/svg/bildpunkte.ts";
import { seitenlage } from "../../seitenlage.ts";
import { einstellung3d, stufeMalen } from "../../stufen.ts";
import { type Bildtafel, baumBilder } from "../bildtafel.ts";
import { type Malauftrag, malgroesse } from "../malstube/malauftrag.ts";
import { BILDGRENZEN } from "./bildgrenzen.ts";

const BLICKWINKEL = (30 * Math.PI) / 180;
const NAH_M = 20;
/** Ein Wahrzeichen wird erst gröber, wenn es sein Band um so viel verlassen hat. */
const BANDSPIEL = 1.25;

/** Bis zu dieser Entfernung genügt dieser Anteil der Grunddichte. */
const BILD_STUFEN = [
  { bisM: 80, anteil: 1 },
  { bisM: 320, anteil: 1 / 2 },
  { bisM: 1280, anteil: 1 / 8 },
  { bisM: 5120, anteil: 1 / 32 },
  { bisM: Infinity, anteil: 1 / 128 },
] as const;

let geraetegrenze = 4096;
let grunddichte: number | undefined;

export function merkeTexturgrenze(px: number): void {
  geraetegrenze = px || 4096;
}

export const maxTexturGroesse = (): number => Math.min(geraetegrenze, BILDGRENZEN.kante);

function rechneGrunddichte(): number {
  const { hoehe, schirmhoehe, dichte } = seitenlage;
  const punkte = (hoehe >= 200 ? hoehe : 0.65 * (schirmhoehe || 1080)) * Math.min(dichte, stufeMalen.pixelDichte);
  return Math.max(8, Math.round((punkte / (2 * Math.tan(BLICKWINKEL / 2) * NAH_M)) * einstellung3d.bildschaerfe));
}

/** So viele Punkte des Bildschirms deckt ein Meter aus 20 m Entfernung. */
const grundPxJeMeter = (): number => (grunddichte ??= rechneGrunddichte());

/** Gesichter, Zweige, Halme und Speichen stehen dicht vor der Kamera, und so klein kosten sie auch fein fast nichts. */
const KLEIN_BIS_M2 = 30;
const istKlein = ({ art, b, h }: Bildtafel) => b * h <= KLEIN_BIS_M2 && art !== "haus";

const pxJeMeter = (bild: Bildtafel): number =>
  istKlein(bild) ? grundPxJeMeter() / einstellung3d.bildschaerfe : grundPxJeMeter();

export const stufenPx = (band: number): number => Math.max(1, Math.round(grundPxJeMeter() * BILD_STUFEN[band].anteil));

export function bildStufeFuer(abstandM: number, bisher?: number): number {
  const band = BILD_STUFEN.findIndex(({ bisM }) => abstandM < bisM);
  return bisher !== undefined && band > bisher && abstandM < BANDSPIEL * BILD_STUFEN[bisher].bisM ? bisher : band;
}

export const wahrzeichenAbstand = (wz: { x: number; z: number; b: number }, x: number, z: number): number =>
  Math.max(NAH_M, Math.hypot(wz.x - x, wz.z - z) - wz.b / 2);

export function malauftragFuer(bild: Bildtafel, band = bild.wz?.stufe): Malauftrag {
  const anteil = istKlein(bild) ? 1 : stufeMalen.bildAnteil;
  // Ein Punkt mehr oder weniger, und der Speicher fände das Bild beim nächsten Mal nicht.
  const { width, height } = bild.plan.kasten;
  const nachFlaeche = Math.floor(Math.sqrt((BILDGRENZEN.punkte * height) / width));
  return {
    art: bild.art,
    jeM: bild.jeM,
    px: Math.max(KLEINSTE_KANTE, Math.min(nachFlaeche, Math.round(bild.px * anteil))),
    dichte: band === undefined ? pxJeMeter(bild) : stufenPx(band),
    grenze: maxTexturGroesse(),
    hallen: Boolean(bild.hallen),
  };
}

export function erwarteteBildgroesse(bild: Bildtafel): [w: number, h: number] {
  const { width, height } = bild.frei ? malgroesse(bild.kasten, malauftragFuer(bild)) : bild.tex.image;
  return [width, height];
}

/** Nach einer neuen Fenstergröße: Merkt vor, was zu grob oder unnötig fein gemalt ist. */
export function pruefeBildschaerfe(): void {
  const [alt, neu] = [grundPxJeMeter(), rechneGrunddichte()];
  if (Math.abs(neu - alt) <= 0.1 * alt) return;
  grunddichte = neu;
  const passtNicht = (bild: Bildtafel) =>
    neu > alt ? bild.gekappt : bild.hoehePx / bild.hoeheM > pxJeMeter(bild) + 0.5;
  const bilder = baumBilder.filter((bild) => !bild.frei && (bild.wz || passtNicht(bild)));
  for (const bild of bilder) bild.neuMalen = true;
  console.log(`Bildschaerfe ${alt} -> ${neu} Punkte je Meter, ${bilder.length} Bilder neu`);
}
