// Welche Blume an einem Platz gerade blüht.
import { type Gewichte, waehleGewichtet } from "../auswahl.ts";
import { BEZUGSHOEHE_M, type Wiesenstandort } from "../landschaft/landschaftstyp.ts";
import { liegtIn } from "../spanne.ts";
import { BLUMEN, BLUMENARTEN, type Blumenart, type Blumenlage } from "./blumen.ts";

export type Blumenstufe = "bluete" | "samen";

interface Blumenwahl {
  art: Blumenart;
  stufe: Blumenstufe;
}

/**
 * nadelwald is absent because waehleBlume reads it as wald; any other site without an entry is
 * treated as feld.
 */
const BLUMEN_LAGEN: Readonly<Partial<Record<Wiesenstandort, readonly Blumenlage[]>>> = {
  feld: ["wiese", "acker"],
  obstgarten: ["wiese"],
  reben: ["mager", "damm"],
  waldrand: ["waldrand", "wiese"],
  wald: ["wald"],
  ufer: ["ufer", "wiese"],
  ried: ["ufer", "mager"],
  alp: ["alp", "mager"],
  dorf: ["garten", "wiese"],
  stadt: ["garten"],
  damm: ["damm", "mager", "wiese"],
};

/** Jede andere Art wiegt 1. */
const BLUMEN_GEWICHT: Gewichte<Blumenart> = {
  loewenzahn: 4,
  hahnenfuss: 3,
  margerite: 2,
  rotklee: 2,
  wiesenkerbel: 2,
  schafgarbe: 2,
  wiesenschaumkraut: 2,
};

/**
 * Days by which the bloom comes later for every 100 m of altitude.
 */
const SPAETER_JE_100_M = 3;

/**
 * Built once on loading, since neither site nor weight depends on the day. Only altitude and
 * season are left to filter per call.
 */
const MISCHUNG_JE_STANDORT = Object.fromEntries(
  Object.entries(BLUMEN_LAGEN).map(([standort, lagen]) => {
    const arten = BLUMENARTEN.filter((art) => BLUMEN[art].lagen.some((lage) => lagen.includes(lage)));
    return [standort, arten.map((art) => [art, BLUMEN_GEWICHT[art] ?? 1] as const)];
  }),
);

/**
 * Shifts the date onto the plant's own calendar and compares that with the table. With saat 0 at
 * the reference altitude, loewenzahn on day 95 gets 95 + 5 = 100, its first day of bloom.
 */
export function blumenStufe(art: Blumenart, tag: number, hoeheM = BEZUGSHOEHE_M, saat = 0): Blumenstufe | null {
  const blume = BLUMEN[art];
  if (!blume) return null;
  const hunderte = (hoeheM - (blume.bezugM ?? BEZUGSHOEHE_M)) / 100;
  // For whole seeds from 0 up the last term lies between -5 and 5, so neighbours do not all open
  // on one day: seed 0 gives -5, seed 1 gives 10 - 5 = 5.
  const eigenerTag = tag - hunderte * SPAETER_JE_100_M - (((saat * 7919) % 11) - 5);
  if (liegtIn(eigenerTag, blume.bluete)) return "bluete";
  return liegtIn(eigenerTag, blume.samen) ? "samen" : null;
}

export function waehleBlume(
  standort: Wiesenstandort,
  hoeheM: number,
  tag: number,
  saat: number,
  los: number,
): Blumenwahl | null {
  const heimische = MISCHUNG_JE_STANDORT[standort === "nadelwald" ? "wald" : standort] ?? MISCHUNG_JE_STANDORT.feld;
  // Filtered before drawing, so `los` is spread over the species visible today. Places below sea
  // level count as 0 m here, where the lowest spans begin.
  const offene = heimische.filter(
    ([art]) => liegtIn(Math.max(0, hoeheM), BLUMEN[art].hoehen) && blumenStufe(art, tag, hoeheM, saat),
  );
  const art = waehleGewichtet(offene, los);
  // The `!` holds because the filter has already asked blumenStufe with the same arguments and
  // kept only species with a stage.
  return art ? { art, stufe: blumenStufe(art, tag, hoeheM, saat)! } : null;
}
