// Ab welchem Stadtgrad ein Ort anders gebaut ist. Kacheln, Straßen und Bodenshader halten sich an dieselben Schwellen.

/** Kolonien, Mietshäuser und Villen statt Höfen */
export const VORSTADT_AB = 0.3;
/** Stadthäuser auch fern vom Ortskern */
export const STADT_AB = 0.5;
/** Geschlossene Blöcke, Pflaster und Kais; so städtisch werden nur die großen Städte. */
export const INNENSTADT_AB = 0.8;

/** Höher kommt eine Kleinstadt nur in ihrem eigenen Kern, wie immer das Netz ihre Landschaft nennt. */
export const KLEINSTADT_BIS = 0.35;

/** So städtisch ist es mindestens, wo das Netz die Landschaft so nennt, auch fern jeder Stadtmitte. */
export const GRAD_DER_ZONE: Readonly<Record<string, number>> = {
  stadt_kern: 0.6,
  stadt_dicht: 0.55,
  stadtufer: 0.55,
  stadt_rand: 0.4,
  industrie_schwer: 0.4,
  industrie_leicht: 0.35,
};
