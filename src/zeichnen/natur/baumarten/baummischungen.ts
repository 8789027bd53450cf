// Welche Bäume wo wie häufig sind.
import type { Gewichte } from "../auswahl.ts";
import type { Landschaftstyp, Standort } from "../landschaft/landschaftstyp.ts";
import type { Spanne } from "../spanne.ts";
import type { Baumart } from "./arten.ts";
import type { Wuchstyp } from "./wuchsformen.ts";

/** Was keine eigene Zeile hat, zählt als Feld. */
export type JeStandort<T> = Readonly<Partial<Record<Standort, T>> & { feld: T }>;

// biome-ignore format: Tabelle
export const WALDMISCHUNGEN: Readonly<Record<Landschaftstyp, Gewichte<Baumart>>> = {
  mittelland: {
    fichte: 34, buche: 20, tanne: 9, waldfoehre: 7, eiche: 6, esche: 6, bergahorn: 4, laerche: 3, birke: 2,
    schwarzerle: 2, vogelkirsche: 2, winterlinde: 2, bergulme: 2, vogelbeere: 1,
  },
  jura: {
    buche: 32, fichte: 26, tanne: 20, bergahorn: 6, esche: 4, waldfoehre: 3, mehlbeere: 2, bergulme: 2, eiche: 2,
    vogelbeere: 1, laerche: 1, birke: 1,
  },
  voralpen: {
    fichte: 44, tanne: 18, buche: 16, bergahorn: 7, esche: 5, grauerle: 3, bergulme: 2, laerche: 2, vogelbeere: 2,
    birke: 1,
  },
  alpen: {
    fichte: 48, laerche: 22, arve: 7, waldfoehre: 6, bergfoehre: 4, tanne: 4, grauerle: 3, birke: 2, vogelbeere: 2,
    bergahorn: 2,
  },
  rheinland: {
    eiche: 20, buche: 18, hainbuche: 14, waldfoehre: 12, esche: 5, fichte: 4, birke: 3, schwarzerle: 3, winterlinde: 3,
    bergahorn: 3, spitzahorn: 3, feldahorn: 2, feldulme: 2, vogelkirsche: 2, zitterpappel: 2, schwarzkiefer: 1,
    edelkastanie: 1, elsbeere: 1, eibe: 1,
  },
  norddeutschland: {
    waldfoehre: 29, buche: 18, eiche: 18, fichte: 8, birke: 8, schwarzerle: 6, hainbuche: 4, vogelbeere: 2, esche: 2,
    zitterpappel: 2, bergahorn: 1, winterlinde: 1, weymouthskiefer: 1,
  },
  ostdeutschland: {
    waldfoehre: 52, buche: 9, eiche: 10, birke: 9, fichte: 6, schwarzerle: 5, hainbuche: 3, zitterpappel: 2,
    winterlinde: 1, esche: 1, flatterulme: 1, weymouthskiefer: 1,
  },
  mittelgebirge: {
    fichte: 45, buche: 28, tanne: 5, waldfoehre: 6, bergahorn: 4, eiche: 3, birke: 3, vogelbeere: 2, esche: 2,
    laerche: 2,
  },
  suedseite: {
    edelkastanie: 22, buche: 16, laerche: 12, fichte: 10, birke: 7, eiche: 5, tanne: 4, schwarzerle: 4, hopfenbuche: 4,
    waldfoehre: 3, esche: 3, robinie: 3, vogelkirsche: 2, winterlinde: 2, flaumeiche: 2, mannaesche: 1,
  },
  oberrhein: {
    eiche: 18, hainbuche: 12, esche: 9, waldfoehre: 9, buche: 6, feldulme: 6, silberweide: 6, schwarzpappel: 6,
    silberpappel: 5, schwarzerle: 5, flatterulme: 3, zitterpappel: 3, winterlinde: 3, feldahorn: 3, spitzahorn: 2,
    vogelkirsche: 2, birke: 2,
  },
  vorberge: {
    buche: 20, eiche: 16, edelkastanie: 12, hainbuche: 10, tanne: 8, fichte: 6, waldfoehre: 6, esche: 5, bergahorn: 4,
    vogelkirsche: 4, winterlinde: 3, birke: 3, feldahorn: 2, elsbeere: 1,
  },
  schwarzwald: {
    tanne: 32, fichte: 26, buche: 22, bergahorn: 5, waldfoehre: 4, vogelbeere: 3, birke: 2, bergulme: 2, esche: 2,
    laerche: 1, mehlbeere: 1,
  },
  poebene: {
    eiche: 25, robinie: 18, hainbuche: 15, schwarzpappel: 8, feldulme: 8, schwarzerle: 6, esche: 5, edelkastanie: 5,
    silberpappel: 4, zuergelbaum: 3, feldahorn: 3,
  },
};

// biome-ignore format: Tabelle
export const WALDRAND_ZUSATZ: Gewichte<Baumart> = {
  birke: 6, vogelkirsche: 5, vogelbeere: 4, eiche: 4, bergahorn: 3, mehlbeere: 2,
};

/**
 * Used to thin out a landscape's wood mix when the place is a `nadelwald`: `baeumeAm` keeps the
 * species named here, with their old weights and in the order of the wood table, so the order of
 * this list has no effect. Mittelland keeps fichte 34, tanne 9, waldfoehre 7 and laerche 3, a
 * total of 53 and no longer 100. Rheinland keeps waldfoehre 12 and fichte 4, because schwarzkiefer
 * and eibe are not named here. Poebene has none of the six, so its result is empty and
 * `ermittleBaumMischung` falls back to the alpine wood.
 */
export const NADELBAUM_ARTEN: readonly Baumart[] = ["fichte", "tanne", "laerche", "waldfoehre", "bergfoehre", "arve"];

// biome-ignore format: Tabelle
export const STANDORT_MISCHUNGEN: JeStandort<Gewichte<Baumart>> = {
  feld: {
    eiche: 20, esche: 15, vogelkirsche: 10, bergahorn: 10, birke: 8, linde: 8, kirsche: 8, apfel: 8, walnuss: 5,
    vogelbeere: 4, pyramidenpappel: 4,
  },
  dorf: {
    linde: 20, walnuss: 20, apfel: 15, rosskastanie: 12, birne: 10, kirsche: 8, bergahorn: 8, esche: 5,
    pyramidenpappel: 2,
  },
  stadt: { rosskastanie: 30, linde: 30, platane: 20, bergahorn: 10, pyramidenpappel: 5, birke: 5 },
  ufer: {
    schwarzerle: 25, silberweide: 20, grauerle: 15, esche: 12, kopfweide: 10, schwarzpappel: 10, bergahorn: 5,
    pyramidenpappel: 3,
  },
  obstgarten: { apfel: 45, birne: 22, kirsche: 15, zwetschge: 12, walnuss: 6 },
  ried: { kopfweide: 35, silberweide: 15, schwarzerle: 20, birke: 15, grauerle: 15 },
  alp: { fichte: 40, bergahorn: 25, laerche: 25, vogelbeere: 5, grauerle: 5 },
  reben: { walnuss: 30, kirsche: 20, apfel: 10, zwetschge: 10, eiche: 10, linde: 10, birne: 10 },
  truemmer: { waldfoehre: 50, fichte: 16, birke: 14, vogelbeere: 8, bergahorn: 6, mehlbeere: 6 },
};

/** Geht vor `STANDORT_MISCHUNGEN`. */
// biome-ignore format: Tabelle
export const LANDSCHAFT_MISCHUNGEN: Readonly<Partial<Record<Landschaftstyp, JeStandort<Gewichte<Baumart>>>>> = {
  rheinland: {
    feld: {
      eiche: 12, kanadapappel: 10, kopfweide: 9, feldahorn: 8, esche: 8, hainbuche: 7, feldulme: 7, pyramidenpappel: 6,
      birne: 6, apfel: 6, walnuss: 5, linde: 5, robinie: 4, spitzahorn: 4, vogelkirsche: 3,
    },
    dorf: {
      linde: 18, walnuss: 15, apfel: 12, rosskastanie: 10, birne: 10, kanadapappel: 6, spitzahorn: 6, kirsche: 6,
      feldulme: 5, robinie: 4, eibe: 4, esche: 4,
    },
    stadt: {
      rosskastanie: 25, linde: 25, platane: 18, spitzahorn: 10, robinie: 8, kanadapappel: 6, silberpappel: 4, eibe: 4,
    },
    ufer: {
      silberweide: 16, schwarzerle: 14, bruchweide: 12, kopfweide: 12, kanadapappel: 10, silberpappel: 10,
      schwarzpappel: 8, esche: 6, traubenkirsche: 6, zitterpappel: 6,
    },
    obstgarten: { apfel: 40, birne: 22, kirsche: 14, zwetschge: 12, walnuss: 7, speierling: 3, elsbeere: 2 },
    ried: { kopfweide: 30, bruchweide: 16, schwarzerle: 20, silberweide: 12, birke: 10, zitterpappel: 12 },
    reben: {
      walnuss: 24, kirsche: 15, robinie: 12, birne: 10, apfel: 10, zwetschge: 10, speierling: 9, elsbeere: 5, linde: 5,
    },
  },
  norddeutschland: {
    feld: {
      eiche: 22, hainbuche: 10, birke: 10, esche: 8, schwarzerle: 8, kopfweide: 8, linde: 6, buche: 6, vogelbeere: 5,
      apfel: 5, birne: 4, kanadapappel: 4, feldahorn: 4,
    },
    dorf: {
      linde: 22, eiche: 14, rosskastanie: 14, apfel: 12, birne: 8, buche: 6, esche: 6, feldulme: 6, kopfweide: 6,
      walnuss: 4, eibe: 2,
    },
    stadt: {
      linde: 30, rosskastanie: 25, platane: 10, spitzahorn: 10, feldulme: 10, kanadapappel: 5, goetterbaum: 5,
      robinie: 5,
    },
    ufer: {
      schwarzerle: 25, silberweide: 15, bruchweide: 15, kopfweide: 15, esche: 10, kanadapappel: 10, zitterpappel: 5,
      schwarzpappel: 5,
    },
    obstgarten: { apfel: 50, birne: 25, zwetschge: 12, kirsche: 10, walnuss: 3 },
    ried: { schwarzerle: 30, kopfweide: 25, birke: 25, bruchweide: 10, zitterpappel: 10 },
  },
  ostdeutschland: {
    feld: {
      birke: 15, eiche: 12, waldfoehre: 12, linde: 10, kopfweide: 8, kanadapappel: 8, apfel: 8, birne: 6,
      pyramidenpappel: 6, feldulme: 6, robinie: 5, maulbeere: 4,
    },
    dorf: {
      linde: 25, rosskastanie: 15, apfel: 12, birne: 10, eiche: 10, feldulme: 8, walnuss: 6, maulbeere: 6,
      pyramidenpappel: 4, kopfweide: 4,
    },
    stadt: {
      linde: 30, rosskastanie: 25, platane: 10, spitzahorn: 10, robinie: 10, goetterbaum: 5, kanadapappel: 5,
      feldulme: 5,
    },
    ufer: {
      schwarzerle: 22, silberweide: 18, bruchweide: 12, kopfweide: 12, flatterulme: 10, schwarzpappel: 10,
      kanadapappel: 8, zitterpappel: 8,
    },
    obstgarten: { apfel: 45, birne: 22, kirsche: 15, zwetschge: 15, walnuss: 3 },
    ried: { schwarzerle: 35, birke: 25, kopfweide: 20, bruchweide: 10, zitterpappel: 10 },
  },
  mittelgebirge: {
    feld: {
      bergahorn: 20, esche: 15, vogelbeere: 15, birke: 10, buche: 10, eiche: 8, fichte: 8, linde: 6, apfel: 4,
      kirsche: 4,
    },
    dorf: {
      linde: 25, bergahorn: 15, rosskastanie: 12, apfel: 12, kirsche: 8, birne: 6, walnuss: 6, esche: 6, vogelbeere: 6,
      eibe: 4,
    },
    obstgarten: { apfel: 50, kirsche: 20, birne: 15, zwetschge: 15 },
  },
  oberrhein: {
    feld: {
      eiche: 12, walnuss: 10, kirsche: 8, kanadapappel: 8, kopfweide: 8, feldulme: 8, esche: 7, feldahorn: 7,
      hainbuche: 6, pyramidenpappel: 6, birne: 5, apfel: 5, robinie: 4, linde: 4, schwarzpappel: 4,
    },
    dorf: {
      linde: 18, walnuss: 18, rosskastanie: 10, apfel: 10, birne: 8, kirsche: 8, platane: 6, spitzahorn: 6,
      feldulme: 6, pyramidenpappel: 6, robinie: 4,
    },
    stadt: { rosskastanie: 25, platane: 25, linde: 22, spitzahorn: 8, robinie: 8, pyramidenpappel: 6, goetterbaum: 6 },
    ufer: {
      silberweide: 22, schwarzpappel: 14, silberpappel: 12, kopfweide: 10, feldulme: 8, schwarzerle: 8, esche: 7,
      flatterulme: 5, bruchweide: 5, kanadapappel: 5, eiche: 4,
    },
    ried: {
      kopfweide: 25, silberweide: 20, schwarzerle: 20, schwarzpappel: 10, bruchweide: 10, zitterpappel: 10, birke: 5,
    },
    obstgarten: { apfel: 30, kirsche: 20, birne: 18, zwetschge: 15, walnuss: 12, speierling: 5 },
    reben: {
      walnuss: 25, kirsche: 20, birne: 10, apfel: 10, zwetschge: 10, edelkastanie: 10, robinie: 8, speierling: 7,
    },
  },
  vorberge: {
    feld: {
      kirsche: 18, walnuss: 12, eiche: 12, edelkastanie: 10, apfel: 8, vogelkirsche: 8, esche: 8, linde: 6, birne: 6,
      hainbuche: 6, feldahorn: 6,
    },
    dorf: {
      linde: 20, walnuss: 20, kirsche: 12, rosskastanie: 10, apfel: 10, edelkastanie: 8, birne: 8, esche: 6,
      bergahorn: 6,
    },
    ufer: {
      schwarzerle: 25, esche: 18, silberweide: 15, kopfweide: 10, schwarzpappel: 10, bergahorn: 8, bruchweide: 8,
      grauerle: 6,
    },
    obstgarten: { kirsche: 40, apfel: 18, zwetschge: 15, birne: 12, walnuss: 10, edelkastanie: 5 },
    reben: { kirsche: 25, walnuss: 22, edelkastanie: 15, zwetschge: 10, apfel: 8, birne: 8, linde: 6 },
  },
  schwarzwald: {
    feld: {
      bergahorn: 22, esche: 14, vogelbeere: 14, buche: 10, birke: 10, tanne: 8, fichte: 8, linde: 6, kirsche: 4,
      apfel: 4,
    },
    dorf: {
      linde: 25, bergahorn: 18, esche: 10, apfel: 10, kirsche: 10, rosskastanie: 9, vogelbeere: 8, birne: 6,
      walnuss: 4,
    },
    obstgarten: { kirsche: 35, apfel: 35, zwetschge: 18, birne: 12 },
    alp: { bergahorn: 30, fichte: 25, buche: 20, vogelbeere: 10, birke: 10, tanne: 5 },
  },
  alpen: {
    dorf: { bergahorn: 30, esche: 15, fichte: 15, laerche: 10, linde: 10, vogelbeere: 10, kirsche: 5, walnuss: 5 },
    feld: { bergahorn: 25, fichte: 20, laerche: 20, esche: 10, vogelbeere: 10, birke: 10, grauerle: 5 },
    obstgarten: { apfel: 40, kirsche: 25, birne: 15, zwetschge: 10, walnuss: 10 },
  },
  suedseite: {
    obstgarten: {
      edelkastanie: 22, walnuss: 14, kirsche: 13, apfel: 18, birne: 13, zwetschge: 8, feigenbaum: 8, olivenbaum: 4,
    },
    dorf: {
      edelkastanie: 16, walnuss: 16, linde: 12, platane: 10, rosskastanie: 8, kirsche: 8, apfel: 8, feigenbaum: 8,
      zuergelbaum: 5, lorbeer: 5, zypresse: 5, hanfpalme: 4, birne: 4, magnolie: 3,
    },
    feld: {
      edelkastanie: 22, eiche: 12, birke: 10, walnuss: 8, vogelkirsche: 8, esche: 8, robinie: 8, hopfenbuche: 8,
      flaumeiche: 6, kirsche: 6, mannaesche: 5, schwarzerle: 4, pyramidenpappel: 4,
    },
    reben: {
      walnuss: 20, edelkastanie: 16, kirsche: 16, feigenbaum: 8, olivenbaum: 8, linde: 8, apfel: 8, zwetschge: 8,
      zypresse: 4, birne: 4,
    },
    stadt: {
      platane: 22, rosskastanie: 15, linde: 12, zuergelbaum: 10, hanfpalme: 8, magnolie: 8, libanonzeder: 6,
      zypresse: 6, lorbeer: 6, robinie: 5,
    },
    ufer: {
      schwarzerle: 20, silberweide: 15, grauerle: 10, esche: 10, platane: 8, hanfpalme: 8, schwarzpappel: 7,
      zypresse: 6, lorbeer: 6, kopfweide: 5, olivenbaum: 5,
    },
  },
  poebene: {
    feld: {
      kopfmaulbeere: 30, kanadapappel: 12, pyramidenpappel: 10, feldulme: 10, robinie: 10, kopfweide: 8, eiche: 6,
      feldahorn: 6, walnuss: 4, zuergelbaum: 4,
    },
    dorf: {
      zuergelbaum: 15, platane: 15, rosskastanie: 10, linde: 10, feigenbaum: 10, maulbeere: 8, walnuss: 8,
      kopfmaulbeere: 6, robinie: 6, goetterbaum: 5, zypresse: 4, magnolie: 3,
    },
    stadt: {
      platane: 25, rosskastanie: 18, zuergelbaum: 15, linde: 12, robinie: 8, goetterbaum: 6, magnolie: 6,
      libanonzeder: 4, zypresse: 3, hanfpalme: 3,
    },
    ufer: {
      silberweide: 20, schwarzpappel: 15, kanadapappel: 15, schwarzerle: 15, kopfweide: 12, silberpappel: 8,
      robinie: 8, bruchweide: 7,
    },
    obstgarten: { apfel: 20, birne: 15, feigenbaum: 15, walnuss: 15, kopfmaulbeere: 15, kirsche: 10, zwetschge: 10 },
    ried: { kopfweide: 30, schwarzerle: 25, silberweide: 20, kanadapappel: 15, bruchweide: 10 },
    reben: { kopfmaulbeere: 20, feldahorn: 20, feldulme: 15, walnuss: 15, kirsche: 15, feigenbaum: 15 },
  },
};

// biome-ignore format: Tabelle
export const BAUM_HOEHENBEREICHE: Readonly<Partial<Record<Baumart, Spanne>>> = {
  fichte: [0, 2100], buche: [0, 1500], tanne: [400, 1700], laerche: [400, 2300], waldfoehre: [0, 1800],
  bergahorn: [0, 1800], esche: [0, 1400], eiche: [0, 1000], bergulme: [300, 1500], birke: [0, 2000],
  edelkastanie: [0, 1100], grauerle: [300, 1800], schwarzerle: [0, 1000], arve: [1300, 2400], bergfoehre: [900, 2400],
  vogelkirsche: [0, 1200], vogelbeere: [300, 2200], mehlbeere: [300, 1700], winterlinde: [0, 1100], apfel: [0, 1200],
  birne: [0, 1000], zwetschge: [0, 1100], kirsche: [0, 1200], walnuss: [0, 1000], linde: [0, 1300],
  rosskastanie: [0, 1200], platane: [0, 900], pyramidenpappel: [0, 900], schwarzpappel: [0, 900],
  silberweide: [0, 1000], kopfweide: [0, 900], hainbuche: [0, 900], spitzahorn: [0, 1200], feldahorn: [0, 900],
  feldulme: [0, 800], elsbeere: [0, 800], speierling: [0, 600], traubenkirsche: [0, 1300], schwarzkiefer: [0, 1000],
  eibe: [0, 1400], robinie: [0, 800], zitterpappel: [0, 1800], silberpappel: [0, 600], kanadapappel: [0, 700],
  bruchweide: [0, 900], flatterulme: [0, 500], weymouthskiefer: [0, 900], maulbeere: [0, 600], goetterbaum: [0, 700],
  zuergelbaum: [0, 700], feigenbaum: [0, 600], zypresse: [0, 700], olivenbaum: [0, 450], hanfpalme: [0, 500],
  lorbeer: [0, 600], libanonzeder: [0, 900], magnolie: [0, 600], kopfmaulbeere: [0, 500], hopfenbuche: [0, 1100],
  flaumeiche: [0, 900], mannaesche: [0, 900],
};

/**
 * Weights of the growth types for trees at each kind of place; `nadelwald` reads the `wald` row,
 * and `ried`, which has no row, reads `feld`. The weights of types a species has no form for drop
 * out before the draw, so their share goes to the rest: a species with only `wald` and `frei`
 * forms is drawn 45 to 2 in a wood. Each row object is also a key in the cache of
 * `waehleVariante`, compared by identity. Rows must therefore stay the same objects and must not
 * be changed at run time, or groups already built would keep the old weights.
 */
export const WUCHSFORM_GEWICHTE: JeStandort<Gewichte<Wuchstyp>> = {
  wald: { wald: 45, jung: 18, jungwuchs: 22, alt: 6, zwiesel: 5, frei: 2, ufer: 2 },
  waldrand: { wald: 30, jung: 20, jungwuchs: 22, frei: 12, alt: 6, zwiesel: 8, ufer: 2 },
  feld: { frei: 32, jung: 22, jungwuchs: 18, alt: 12, zwiesel: 8, wald: 4, ufer: 4 },
  dorf: { frei: 34, jung: 18, jungwuchs: 16, alt: 18, zwiesel: 8, wald: 3, ufer: 3 },
  stadt: { frei: 40, jung: 22, jungwuchs: 18, alt: 14, zwiesel: 4, wald: 2 },
  ufer: { ufer: 34, zwiesel: 16, jung: 16, jungwuchs: 16, alt: 10, frei: 6, wald: 2 },
  obstgarten: { frei: 32, jung: 20, jungwuchs: 26, alt: 18, zwiesel: 4 },
  alp: { frei: 26, fels: 14, jung: 20, jungwuchs: 22, wald: 12, alt: 6 },
  reben: { frei: 40, jung: 20, jungwuchs: 15, alt: 20, zwiesel: 5 },
  truemmer: { jung: 35, jungwuchs: 40, frei: 20, wald: 5 },
};
