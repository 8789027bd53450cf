// Der Name der Lok auf ihren Schildern.
import {
  type BufferGeometry,
  CanvasTexture,
  type Color,
  type Mesh,
  MeshBasicMaterial,
  SRGBColorSpace,
  Texture,
} from "three";
import { SCHILD_SCHRIFT } from "../../../../zeichnen/fahrzeug/beschriftung.ts";
import { neueLeinwand } from "../../../leinwand.ts";
import { koerpermuster } from "../../../vierecke.ts";
import { angabenVon } from "../bau/knoten.ts";
import { festesNetz, kopiere } from "../bau/netze.ts";

const PX_JE_METER = 1600;

export interface Namensfeld {
  netz: Mesh;
  stoff: MeshBasicMaterial;
  breiteM: number;
  hoeheM: number;
  schrift: string;
}

/**
 * The lettering lies directly on the plate. The polygon offset pulls it towards the viewer in the
 * depth test so that the two surfaces don't flicker, and it writes no depth of its own because it
 * is transparent.
 */
const neuerStoff = (map: Texture | null = null): MeshBasicMaterial =>
  new MeshBasicMaterial({
    map,
    transparent: true,
    depthWrite: false,
    polygonOffset: true,
    polygonOffsetFactor: -2,
    polygonOffsetUnits: -2,
  });

/**
 * The empty texture matters: three.js builds a different shader program for a material with a map
 * than for one without.
 */
export const namensmuster = (): Mesh => koerpermuster(neuerStoff(new Texture()));

/** Von außen gesehen läuft die Schrift auf beiden Seiten von links nach rechts. */
function richteSchriftAus(form: BufferGeometry): void {
  const { position, uv } = form.attributes;
  let [seite, summeX, summeU, summeXU] = [0, 0, 0, 0];
  for (let k = 0; k < uv.count; k++) {
    seite += position.getZ(k);
    summeX += position.getX(k);
    summeU += uv.getX(k);
    summeXU += position.getX(k) * uv.getX(k);
  }
  // The bracket has the sign of the covariance of x and u, so it is positive when u grows with x.
  // Seen from +z, x runs to the right, seen from -z to the left; the text therefore reads
  // correctly when side and bracket share a sign. A +z plate with u falling from 1 to 0 gives a
  // negative product and is mirrored.
  if (seite * (summeXU - (summeX * summeU) / uv.count) > 0) return;
  for (let k = 0; k < uv.count; k++) uv.setX(k, 1 - uv.getX(k));
}

export function neuesNamensfeld(quelle: Mesh, form: BufferGeometry): Namensfeld {
  richteSchriftAus(form.setAttribute("uv", kopiere(quelle.geometry.attributes.uv, form.attributes.position.count, 2)));
  const stoff = neuerStoff();
  // Missing details fall back to a plate of 0.56 by 0.14 m. The cast to `never` lets these
  // defaults determine the types.
  const { breite_m = 0.56, hoehe_m = 0.14, schrift = "#26352a" } = angabenVon(quelle) as Record<string, never>;
  const netz = Object.assign(festesNetz("namensfeld", form, stoff), { renderOrder: 3 });
  return { netz, stoff, breiteM: breite_m, hoeheM: hoehe_m, schrift };
}

/** Ein langer Name verliert erst seine Sperrung, dann seine Größe. */
function namensTextur(text: string, { breiteM, hoeheM, schrift }: Namensfeld): Texture {
  // The default plate becomes 896 by 224 pixels; the lower bounds keep a tiny plate from getting
  // an empty canvas.
  const width = Math.max(16, Math.round(breiteM * PX_JE_METER));
  const height = Math.max(8, Math.round(hoeheM * PX_JE_METER));
  const leinwand = neueLeinwand(width, height);
  const stift = leinwand.getContext("2d");
  if (stift) {
    const zeichen = [...text];
    // Measuring also sets the font. The drawing loop relies on this: the last call, made with
    // `groesse`, leaves the pen at the final size.
    const miss = (px: number) => {
      stift.font = `bold ${px}px ${SCHILD_SCHRIFT}`;
      return zeichen.reduce((summe, eines) => summe + stift.measureText(eines).width, 0);
    };
    const eng = miss(height);
    const luecken = zeichen.length - 1;
    // Spacing is all or nothing: 44.8 px per gap at a height of 224 px, or none if the line would
    // then be too wide.
    const sperrung = eng + 0.2 * height * luecken > width ? 0 : 0.2 * height;
    // If the unspaced line is still too wide, the font shrinks in proportion: 1120 px on a width
    // of 896 turns 224 into 179.
    const groesse = eng > width ? Math.floor((height * width) / eng) : height;
    // At full size the baseline is at 112 + 80 = 192 px. A smaller font moves it up by 0.36 of the
    // lost height, so that the letters stay near the middle.
    const grundlinie = height / 2 + height * (0.5 / 1.4) - (height - groesse) * 0.36;
    let x = (width - miss(groesse) - sperrung * luecken) / 2;
    stift.fillStyle = schrift;
    for (const eines of zeichen) {
      stift.fillText(eines, x, grundlinie);
      x += stift.measureText(eines).width + sperrung;
    }
  }
  return Object.assign(new CanvasTexture(leinwand), { colorSpace: SRGBColorSpace, flipY: false, anisotropy: 4 });
}

/** Die Schrift teilt sich `licht` mit der Szene: Sonst leuchtete sie in der Nacht. */
export function schreibeNamen(feld: Namensfeld, name: string, licht: Color): void {
  const { stoff } = feld;
  stoff.map?.dispose();
  // An empty name leaves no texture at all, so namensTextur doesn't meet a text without letters.
  stoff.map = name ? namensTextur(name.toUpperCase(), feld) : null;
  stoff.color = licht;
  // Gaining or losing the map changes the shader program, so the material must be marked. The
  // colour above is assigned, not copied, and follows later changes of the light by itself.
  stoff.needsUpdate = true;
}
