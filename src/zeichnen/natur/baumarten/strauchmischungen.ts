// Welche Sträucher wo wie häufig sind.
import type { Gewichte } from "../auswahl.ts";
import type { Landschaftstyp } from "../landschaft/landschaftstyp.ts";
import type { Spanne } from "../spanne.ts";
import type { Strauchart } from "./arten.ts";
import type { JeStandort } from "./baummischungen.ts";
import type { Wuchstyp } from "./wuchsformen.ts";

// biome-ignore format: Tabelle
export const STRAUCH_MISCHUNGEN: JeStandort<Gewichte<Strauchart>> = {
  feld: {
    hasel: 18, weissdorn: 16, schlehe: 14, hundsrose: 12, hartriegel: 10, liguster: 8, holunder: 8, schneeball: 5,
    pfaffenhuetchen: 4, berberitze: 3, brombeere: 2,
  },
  waldrand: {
    hasel: 22, holunder: 14, brombeere: 14, hartriegel: 10, weissdorn: 8, salweide: 8, schlehe: 6, schneeball: 6,
    pfaffenhuetchen: 4, liguster: 4, hundsrose: 4,
  },
  wald: { hasel: 35, holunder: 25, brombeere: 25, salweide: 10, schneeball: 5 },
  ufer: { salweide: 30, hartriegel: 20, holunder: 15, schneeball: 10, hasel: 10, brombeere: 10, liguster: 5 },
  dorf: { holunder: 35, flieder: 25, hasel: 15, liguster: 10, hundsrose: 10, berberitze: 5 },
  stadt: { flieder: 35, liguster: 35, holunder: 15, hartriegel: 15 },
  obstgarten: { holunder: 30, hasel: 25, hundsrose: 15, weissdorn: 15, schlehe: 15 },
  alp: { gruenerle: 35, alpenrose: 30, wacholder: 20, berberitze: 10, salweide: 5 },
  reben: { hundsrose: 25, weissdorn: 20, schlehe: 20, hasel: 15, berberitze: 10, liguster: 10 },
};

/** Kommt überall dazu, außer in der Stadt und auf der Alp. */
// biome-ignore format: Tabelle
export const LANDSCHAFT_STRAEUCHER: Readonly<Partial<Record<Landschaftstyp, Gewichte<Strauchart>>>> = {
  rheinland: { stechpalme: 6, hartriegel: 4, kornelkirsche: 4, korbweide: 4, mispel: 2 },
  norddeutschland: {
    schlehe: 6, weissdorn: 6, faulbaum: 6, besenginster: 6, stechpalme: 4, korbweide: 4, kreuzdorn: 3, sanddorn: 3,
  },
  ostdeutschland: { besenginster: 8, faulbaum: 6, korbweide: 4, kreuzdorn: 4, sanddorn: 3 },
  mittelgebirge: { traubenholunder: 10, besenginster: 6, faulbaum: 4 },
  oberrhein: { korbweide: 6, kornelkirsche: 3, kreuzdorn: 3, faulbaum: 3, sanddorn: 2 },
  vorberge: { kornelkirsche: 4, besenginster: 4, mispel: 2 },
  schwarzwald: { traubenholunder: 10, besenginster: 8, faulbaum: 3 },
  jura: { wacholder: 12, schneeball: 6, berberitze: 4 },
  alpen: { berberitze: 10, wacholder: 10, gruenerle: 8 },
  suedseite: { kamelie: 6, buchs: 8, kornelkirsche: 4 },
  poebene: { buchs: 6, kornelkirsche: 4, korbweide: 6, kamelie: 2 },
};

// biome-ignore format: Tabelle
export const STRAUCH_HOEHENBEREICHE: Readonly<Record<Strauchart, Spanne>> = {
  hasel: [0, 1400], weissdorn: [0, 1300], schlehe: [0, 1200], holunder: [0, 1500], hartriegel: [0, 1200],
  liguster: [0, 1000], hundsrose: [0, 1500], brombeere: [0, 1300], schneeball: [0, 1400], pfaffenhuetchen: [0, 1200],
  berberitze: [0, 2000], salweide: [0, 1800], flieder: [0, 1200], gruenerle: [1000, 2300], wacholder: [300, 2400],
  alpenrose: [1400, 2400], stechpalme: [0, 1200], kornelkirsche: [0, 800], faulbaum: [0, 1200], kreuzdorn: [0, 1000],
  sanddorn: [0, 400], besenginster: [0, 900], korbweide: [0, 800], traubenholunder: [300, 1600], mispel: [0, 600],
  kamelie: [0, 500], buchs: [0, 900],
};

/**
 * These four types are the ones the shrub rows in `STRAUCHFORMEN` carry, so a weight for another
 * type such as "wald" would find no shrub form to apply to. The weights add up to 100, which lets
 * them be read as percentages: a hedge form has 20 of 100. The open-land table below spreads this
 * one and replaces only `hecke`, so its sum rises to 120 and hedges get 40 of 120, a third, while
 * `frei` falls from 40 percent to the same third. Changing `frei`, `jung` or `alt` here therefore
 * changes both tables, but changing `hecke` here leaves the open-land one alone.
 */
export const STRAUCH_FORM_GEWICHTE: Gewichte<Wuchstyp> = { frei: 40, jung: 25, alt: 15, hecke: 20 };
/** Im Feld und zwischen den Reben stehen mehr Hecken. */
export const STRAUCH_FORM_GEWICHTE_OFFEN: Gewichte<Wuchstyp> = { ...STRAUCH_FORM_GEWICHTE, hecke: 40 };
