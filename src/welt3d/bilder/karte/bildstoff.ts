// Der Stoff einer Größenklasse. Alle teilen ein Programm und unterscheiden sich nur in ihren Stapeln.
import { CustomBlending, DoubleSide, OneFactor, ShaderMaterial, type Texture, ZeroFactor } from "three";
import { spiegelU } from "../../boden/spiegel";
import { kamera } from "../../buehne";
import { baumUniform } from "../../kamera/baumUniform";
import { mitBlickUrsprung } from "../../licht/blickursprung";
import { stufeMalen } from "../../stufen";
import { freiU } from "../freierBlick";
import { bildDaten, fensterAn } from "./bilddaten";
import { BILDECKEN } from "./bildecken.glsl";
import { BILDPUNKTE } from "./bildpunkte.glsl";

/** Weiche Ränder ohne Durchsicht: Die Deckung zählt nur für die Proben eines Punktes, nicht für die Leinwand. */
const WEICHE_RAENDER = {
  alphaToCoverage: true,
  blending: CustomBlending,
  blendSrc: OneFactor,
  blendDst: ZeroFactor,
  blendSrcAlpha: ZeroFactor,
  blendDstAlpha: OneFactor,
} as const;

/** Ohne Stapel liest der Shader das leere Feld, das der Renderer selbst einsetzt. */
export function baueBildStoff(feld: Texture | null): ShaderMaterial {
  const stoff = new ShaderMaterial({
    ...WEICHE_RAENDER,
    side: DoubleSide,
    defines: { KANTE: stufeMalen.glaettung ? ".05" : ".5" },
    vertexShader: BILDECKEN,
    fragmentShader: BILDPUNKTE,
    uniforms: {
      ...baumUniform,
      ...freiU,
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
