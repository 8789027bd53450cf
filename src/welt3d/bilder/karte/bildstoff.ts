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
import { BILDPUNKTE } from "./bildpunkte.glsl";

/** Ohne Stapel liest der Shader das leere Feld, das der Renderer selbst einsetzt. */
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
      feldNacht: { value: null },
      feldDach: { value: null },
    },
  });
  return mitBlickUrsprung(stoff);
}
