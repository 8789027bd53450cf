// Der Stoff einer Größenklasse. Alle teilen ein Programm und unterscheiden sich nur in ihren Stapeln.
import { DataArrayTexture, DoubleSide, ShaderMaterial, type Texture } from "three";
import { jahresU } from "../../boden/jahresfarben.ts";
import { mitBlickUrsprung } from "../../licht/blickursprung.ts";
import { deckung } from "../../licht/deckung.ts";
import { lichtU } from "../../licht/lichtwerte.ts";
import { rauschU } from "../../licht/rauschen.ts";
import { stufeMalen } from "../../stufen.ts";
import { bildDaten } from "./bilddaten.ts";
import { BILDECKEN } from "./bildecken.glsl.ts";
import { BILDPUNKTE, SCHATTENPUNKTE } from "./bildpunkte.glsl.ts";

const leeresFeld = () => Object.assign(new DataArrayTexture(new Uint8Array(4)), { needsUpdate: true });

/** Halten den Platz, bis eine Klasse ihr erstes Nachtbild oder ihren ersten Dachschnee hat. */
const leeresNachtFeld = leeresFeld();
const leeresDachFeld = leeresFeld();

export function baueBildStoff(feld: Texture | null): ShaderMaterial {
  const stoff = new ShaderMaterial({
    ...deckung,
    side: DoubleSide,
    defines: { GLAETTUNG: Number(stufeMalen.glaettung) },
    vertexShader: BILDECKEN,
    fragmentShader: BILDPUNKTE,
    uniforms: {
      ...lichtU,
      ...jahresU,
      ...rauschU,
      bildDaten: { value: bildDaten },
      feld: { value: feld },
      feldNacht: { value: leeresNachtFeld },
      feldDach: { value: leeresDachFeld },
    },
  });
  const schatten = { side: DoubleSide, vertexShader: BILDECKEN, fragmentShader: SCHATTENPUNKTE };
  stoff.userData.schattenStoff = mitBlickUrsprung(new ShaderMaterial({ ...schatten, uniforms: { ...stoff.uniforms } }));
  return mitBlickUrsprung(stoff);
}
