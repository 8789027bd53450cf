import { CustomBlending, OneFactor, ZeroFactor } from "three";

/** Weiche Ränder ohne Durchsicht: Die Deckung zählt nur für die Bildpunkte, nicht für die Leinwand. */
export const deckung = {
  alphaToCoverage: true,
  blending: CustomBlending,
  blendSrc: OneFactor,
  blendDst: ZeroFactor,
  blendSrcAlpha: ZeroFactor,
  blendDstAlpha: OneFactor,
} as const;
