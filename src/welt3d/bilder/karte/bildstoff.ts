// Der Stoff einer Größenklasse. Alle teilen ein Programm und unterscheiden sich nur in ihren Stapeln.
import { DoubleSide, ShaderMaterial, type Texture } from "three";
import { jahresU } from "../../boden/jahresfarben";
import { spiegelU } from "../../boden/spiegel";
import { kamera } from "../../buehne";
import { baumUniform } from "../../kamera/baumUniform";
import { mitBlickUrsprung } from "../../licht/blickursprung";
import { deckung } from "../../licht/deckung";
import { stufeMalen } from "../../stufen";
import { freiU } from "../freierBlick";
import { bildDaten, fensterAn } from "./bilddaten";
import { BILDECKEN } from "./bildecken.glsl";
import { BILDPUNKTE, SCHATTENPUNKTE } from "./bildpunkte.glsl";

/** Solange Nacht und Dach keinen Stapel haben, hält der des Tages ihren Platz; gelesen wird er dort nie. */
export function baueBildStoff(feld: Texture | null): ShaderMaterial {
  const stoff = new ShaderMaterial({
    ...deckung,
    side: DoubleSide,
    defines: { GLAETTUNG: Number(stufeMalen.glaettung) },
    vertexShader: BILDECKEN,
    fragmentShader: BILDPUNKTE,
    uniforms: {
      ...baumUniform,
      ...freiU,
      ...jahresU,
      fensterAn,
      spiegelAb: spiegelU.spiegelAb,
      spielAuge: { value: kamera.position },
      bildDaten: { value: bildDaten },
      feld: { value: feld },
      feldNacht: { value: feld },
      feldDach: { value: feld },
    },
  });
  const schatten = { side: DoubleSide, vertexShader: BILDECKEN, fragmentShader: SCHATTENPUNKTE };
  stoff.userData.schattenStoff = mitBlickUrsprung(new ShaderMaterial({ ...schatten, uniforms: { ...stoff.uniforms } }));
  return mitBlickUrsprung(stoff);
}
