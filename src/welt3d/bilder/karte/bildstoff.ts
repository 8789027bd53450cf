// Der Stoff einer Größenklasse. Alle teilen ein Programm und unterscheiden sich nur in ihren Stapeln.
import { DataArrayTexture, DoubleSide, ShaderMaterial, type Texture } from "three";
import { jahresU } from "../../boden/jahresfarben";
import { gleisTex } from "../../kamera/baumUniform";
import { mitBlickUrsprung } from "../../licht/blickursprung";
import { deckung } from "../../licht/deckung";
import { lichtU } from "../../licht/lichtwerte";
import { stufeMalen } from "../../stufen";
import { bildDaten } from "./bilddaten";
import { BILDECKEN } from "./bildecken.glsl";
import { BILDPUNKTE, SCHATTENPUNKTE } from "./bildpunkte.glsl";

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
      gleisTex,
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
