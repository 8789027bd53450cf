/** Kennung dieses Baus, dieselbe wie in `version.json`. */
declare const __BAU_KENNUNG__: string;
