import { WAHRZEICHENMASSE } from "../zug/strecke/wahrzeichenmasse.ts";

/**
 * So hoch steht ein Bauwerk auf dem Hügel, den seine Zeichnung mitbringt. Das Land hat den Hügel selbst schon:
 * Um so viel wird das Bild eingesenkt.
 */
export const EIGENER_HUEGEL_M: Readonly<Record<string, number>> = {
  valere_tourbillon: 130,
  castelgrande: 47,
  kirche_wassen: 21,
  heidelberger_schloss: 47,
  ehrenbreitstein: 103,
  hohkoenigsburg: 42,
  muenster_breisach: 20,
  burgen_rappoltsweiler: 30,
  burg_hohenzollern: 48,
  schloss_lichtenstein: 44,
  schloss_sigmaringen: 28,
  mehlsack_ravensburg: 15,
  burgruine_hohenneuffen: 44,
  schloss_burg: 40,
  sparrenburg: 36,
  hohensalzburg: 48,
  herkules_cassel: 42,
  wartburg: 56,
  festung_marienberg: 44,
  schloss_altenburg: 14,
  schloss_bernburg: 13,
  stiftskirche_quedlinburg: 12,
  veste_coburg: 38,
  schloss_weissenfels: 8,
  oberes_schloss_greiz: 28,
  burgberg_meissen: 14,
  schloss_glauchau: 8,
};

/** So hoch ragt ein Bauwerk aus dem Land. */
export const hoeheUeberLand = (was: string): number => WAHRZEICHENMASSE[was][2] - (EIGENER_HUEGEL_M[was] ?? 0);
