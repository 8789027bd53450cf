// Das Klima des Vergleichsorts Basel: wie oft es wie stark bewölkt, windig und nass ist, nach langjährigen Messungen.
import type { KlimaDatei, Klimamonat, Klimastation } from "../../../src/zug/daten/netzdaten.ts";
import { rundeAufStellen } from "../../../src/zug/grund/zahlen.ts";

type Jahr = readonly number[];

const STUETZEN = [0, 0.05, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 0.95, 0.99, 0.999999];

/** Prozent: im Sommer wechselt es, im Winter liegt die Decke tagelang. */
const WOLKEN_SOMMER = [0, 0, 2, 9, 20, 34, 49, 64, 79, 92, 100, 100, 100, 100];
const WOLKEN_WINTER = [0, 4, 14, 42, 68, 87, 96, 100, 100, 100, 100, 100, 100, 100];
/** im Verhältnis zum Mittel des Monats */
const WIND = [0, 0.13, 0.22, 0.37, 0.52, 0.68, 0.85, 1.04, 1.28, 1.62, 2.15, 2.6, 3.4, 4.4];
/** mm in einer nassen Stunde, im Verhältnis zu ihrem Mittel; im Sommer sind die Schauer ungleicher */
const REGEN_WINTER = [0.05, 0.1, 0.16, 0.27, 0.39, 0.53, 0.69, 0.89, 1.15, 1.55, 2.25, 2.95, 4.6, 9];
const REGEN_SOMMER = [0.03, 0.06, 0.1, 0.18, 0.28, 0.4, 0.55, 0.74, 1, 1.45, 2.4, 3.6, 7, 17];

const WIND_KMH: Jahr = [9.8, 9.9, 10, 9.4, 8.6, 8.2, 8, 7.6, 7.6, 8, 9, 9.6];
const WIND_AUS: Jahr = [245, 250, 260, 275, 285, 285, 280, 275, 265, 250, 245, 245];
const BOEEN: Jahr = [1.7, 1.7, 1.75, 1.8, 1.85, 1.9, 1.95, 1.95, 1.85, 1.75, 1.7, 1.7];
/** wie weit ein Tag vom Monatsmittel abweicht, °C */
const ABWEICHUNG: Jahr = [6.4, 6.2, 5.4, 4.8, 4.7, 4.6, 4.5, 4.3, 4.3, 4.7, 5.2, 6];
const TAGESSCHWANKUNG: Jahr = [6, 7.6, 9.6, 11, 11.4, 11.6, 12.2, 12, 11.2, 8.8, 6.6, 5.6];
const FEUCHTE: Jahr = [83, 80, 75, 71, 72, 73, 72, 75, 79, 83, 84, 84];
/** Anteil des Niederschlags, der in Schauern und Gewittern fällt */
const SCHAUER: Jahr = [0, 0, 0.02, 0.08, 0.2, 0.3, 0.34, 0.32, 0.2, 0.05, 0, 0];
const STUNDEN: Jahr = [744, 678, 744, 720, 744, 720, 744, 744, 720, 744, 720, 744];
/** mm, die eine Stunde Schauer im Mittel bringt */
const SCHAUER_MM_H = 8;

/** °C über oder unter dem Tagesmittel, von Mitternacht an */
const TAGESGANG: Jahr = [
  -2.4, -2.9, -3.3, -3.7, -4, -4.2, -4, -3.1, -1.7, -0.2, 1.2, 2.5, 3.5, 4.2, 4.6, 4.6, 4.2, 3.4, 2.3, 1.1, 0.1, -0.7,
  -1.3, -1.9,
];

function mittel(quantile: readonly number[]): number {
  let summe = 0;
  for (let i = 1; i < STUETZEN.length; i++) {
    summe += ((STUETZEN[i] - STUETZEN[i - 1]) * (quantile[i] + quantile[i - 1])) / 2;
  }
  return summe;
}

const mische = (a: readonly number[], b: readonly number[], t: number) => a.map((wert, i) => wert + (b[i] - wert) * t);

export function baueKlima(basel: Klimastation): KlimaDatei {
  const sommer = mittel(WOLKEN_SOMMER);
  const winter = mittel(WOLKEN_WINTER);
  const monate = basel.wolken.map((wolken, m): Klimamonat => {
    const winterlich = (wolken - sommer) / (winter - sommer);
    const regen = mische(REGEN_SOMMER, REGEN_WINTER, Math.min(1, Math.max(0, winterlich)));
    const jeNasseStunde = basel.p[m] / (STUNDEN[m] * basel.nass[m]);
    return {
      bewoelkung_quantile: mische(WOLKEN_SOMMER, WOLKEN_WINTER, winterlich).map((prozent) =>
        rundeAufStellen(Math.min(100, Math.max(0, prozent)), 1),
      ),
      wind_quantile: WIND.map((anteil) => rundeAufStellen((anteil * WIND_KMH[m]) / mittel(WIND), 1)),
      regen_quantile: regen.map((anteil) => rundeAufStellen((anteil * jeNasseStunde) / mittel(regen), 2)),
      boeenfaktor: BOEEN[m],
      windrichtung_mittel: WIND_AUS[m],
      temperatur_streuung: ABWEICHUNG[m],
      tagesamplitude: TAGESSCHWANKUNG[m],
      feuchte_mittel: FEUCHTE[m],
      starkregen_anteil: rundeAufStellen((SCHAUER[m] * basel.p[m]) / (STUNDEN[m] * SCHAUER_MM_H), 5),
    };
  });
  return { quantil_stuetzen: STUETZEN, monate, tagesgang_temperatur: [...TAGESGANG] };
}
