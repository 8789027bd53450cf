// Bilder ähnlicher Größe teilen sich einen Stapel, einen Stoff und damit einen Zeichenaufruf.
import { Group, type ShaderMaterial } from "three";
import { KLEINSTE_KANTE } from "../../../zeichnen/svg/bildpunkte.ts";
import { istHandyGeraet } from "../../stufen.ts";
import { Bildschichten, punktBytes } from "./bildschichten.ts";
import { baueBildStoff } from "./bildstoff.ts";
import { Instanzpool, type Spur } from "./instanzpool.ts";

export const BILD_SPUREN: readonly Spur[] = [
  { name: "iLage", n: 3 },
  { name: "iGroesse", n: 1 },
  { name: "iTon", n: 1 },
  { name: "iDreh", n: 1 },
  { name: "iBild", n: 1 },
];

/** Als Drehung: Die Tafel schaut zur Kamera. */
const ZUR_KAMERA = 99;

export const baumGruppe = new Group();
baumGruppe.name = "Bilder (Baeume, Haeuser, Dinge)";
baumGruppe.matrixAutoUpdate = false;

export interface Bildklasse {
  key: string;
  W: number;
  H: number;
  feld: Bildschichten;
  nacht?: Bildschichten;
  dach?: Bildschichten;
  stoff: ShaderMaterial;
  buendel: Instanzpool;
}

export const bildKlassen = new Map<string, Bildklasse>();

/** So viel größer als das Bild darf seine Schicht sein, und auf dieses Raster wird aufgerundet. */
const [SPIELRAUM, RASTER] = istHandyGeraet() ? [1.25, 8] : [1.5, 16];

const MIT_NACHTBILD = 1.25;

const aufsRaster = (px: number) => Math.max(KLEINSTE_KANTE, Math.ceil(px / RASTER) * RASTER);

/** Die kleinste vorhandene Klasse, in die das Bild passt. */
function findeBildklasse(w: number, h: number): Bildklasse | undefined {
  let beste: Bildklasse | undefined;
  for (const klasse of bildKlassen.values()) {
    const flaeche = klasse.W * klasse.H;
    if (klasse.W < w || klasse.H < h || flaeche > SPIELRAUM * w * h) continue;
    if (!beste || flaeche < beste.W * beste.H) beste = klasse;
  }
  // Bei winzigen Bildern übersteigt schon das Aufrunden den Spielraum.
  return beste ?? bildKlassen.get(`${aufsRaster(w)}x${aufsRaster(h)}`);
}

export function waehleBildklasse(w: number, h: number): Bildklasse {
  const vorhanden = findeBildklasse(w, h);
  if (vorhanden) return vorhanden;
  const [W, H] = [aufsRaster(w), aufsRaster(h)];
  const feld = new Bildschichten(W, H);
  const stoff = baueBildStoff(feld.tex);
  const buendel = new Instanzpool(BILD_SPUREN, stoff, baumGruppe, { iDreh: ZUR_KAMERA });
  const klasse = { key: `${W}x${H}`, W, H, feld, stoff, buendel };
  bildKlassen.set(klasse.key, klasse);
  return klasse;
}

/** So viel mehr Speicher braucht die Grafikkarte für ein weiteres Bild dieser Größe. */
export const zuwachsDurch = (width: number, height: number): number =>
  MIT_NACHTBILD * (findeBildklasse(width, height)?.feld.zuwachs ?? punktBytes({ width, height }));

export function nachtFeldVon(klasse: Bildklasse): Bildschichten {
  klasse.nacht ??= new Bildschichten(Math.ceil(klasse.W / 2), Math.ceil(klasse.H / 2));
  klasse.stoff.uniforms.feldNacht.value = klasse.nacht.tex;
  return klasse.nacht;
}

export function dachFeldVon(klasse: Bildklasse): Bildschichten {
  klasse.dach ??= new Bildschichten(klasse.W, klasse.H, true);
  klasse.stoff.uniforms.feldDach.value = klasse.dach.tex;
  return klasse.dach;
}
