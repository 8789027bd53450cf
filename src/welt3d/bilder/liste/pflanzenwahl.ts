// Welche Bäume, Sträucher, Gräser und Blumen gemalt werden: die häufigsten, wenn man längs der Strecke oft genug pflanzt.
import type { Bildplatz } from "../../../welt/kachel/bildangabe.ts";
import type { Baumart } from "../../../zeichnen/natur/baumarten/arten.ts";
import { bestimmeBaumPhase } from "../../../zeichnen/natur/baumarten/baumphase.ts";
import { waehleBaum, waehleStrauch } from "../../../zeichnen/natur/baumarten/baumwahl.ts";
import { gegendVon, type Standort, type Wiesenstandort } from "../../../zeichnen/natur/landschaft/landschaftstyp.ts";
import { waehleBlume } from "../../../zeichnen/natur/wiese/blumenwahl.ts";
import { grasStufe, waehleGras } from "../../../zeichnen/natur/wiese/graeser.ts";
import type { Streckenprobe, Wiesenplatz } from "./bildplan.ts";

type Zonen<Ort extends string> = Readonly<Partial<Record<Ort, number>>>;

/**
 * The weights are draws per sample before the factor je. For trees they add up to 99, so a sample
 * below 1300 m is drawn 4 * 99 = 396 times, 240 of them in wald.
 */
const BAUM_ZONEN: Zonen<Standort> = {
  wald: 60,
  waldrand: 8,
  feld: 8,
  ufer: 8,
  dorf: 6,
  obstgarten: 6,
  stadt: 2,
  ried: 1,
};
const STRAUCH_ZONEN: Zonen<Standort> = {
  waldrand: 30,
  feld: 30,
  dorf: 15,
  ufer: 12,
  wald: 5,
  obstgarten: 5,
  stadt: 3,
  reben: 2,
};
const WIESEN_ZONEN: Zonen<Wiesenstandort> = {
  feld: 30,
  damm: 25,
  waldrand: 12,
  ufer: 10,
  dorf: 10,
  obstgarten: 8,
  reben: 3,
  wald: 2,
};

/**
 * The bar closes the species name, so a longer name that merely starts with one of these does not
 * match.
 */
const IN_REIHEN = /^(apfel|birne|kirsche|zwetschge|pyramidenpappel)\|/;

const ALP_AB_M = 1300;
/** Ab diesem Anteil an allen bekommt eine Art sicher ein Bild, ab jenem an der Art auch ihre Phase. */
const ART_AB = 0.002;
const PHASE_AB = 0.12;

/**
 * The values depend on saat alone, so planning the same samples again draws the same plants.
 * Subtracting the floor brings negative products into the range from 0 to 1 as well.
 */
function streueDreiWerte(saat: number): number[] {
  return [1, 2, 3].map((k) => {
    const wert = Math.sin(saat * 12.9898 + k * 78.233) * 43758.5453;
    return wert - Math.floor(wert);
  });
}

/** Jede Zone so oft, wie ihr Gewicht sagt, mal `je`. */
function* ziehungen<Ort extends string>(proben: readonly Streckenprobe[], zonen: Zonen<Ort>, alp: number, je: number) {
  for (const probe of proben) {
    for (const [zone, gewicht] of Object.entries(probe.h >= ALP_AB_M ? { ...zonen, alp } : zonen)) {
      for (let k = 0; k < je * (gewicht as number); k++) yield [probe, zone as Ort] as const;
    }
  }
}

/** Schlüssel der Form "art|variante|stufe" und wie oft sie fielen */
type Zaehlung = Map<string, number>;

const zaehle = (zaehlung: Zaehlung, schluessel: string, um = 1) =>
  zaehlung.set(schluessel, (zaehlung.get(schluessel) ?? 0) + um);
const nachZahl = (zaehlung: Zaehlung) => [...zaehlung].sort((a, b) => b[1] - a[1]);
const artVon = (schluessel: string) => schluessel.split("|")[0];
/**
 * The greedy match runs from the first bar to the last and so drops the variant: "buche|2|sommer"
 * becomes "buche|sommer".
 */
const phaseVon = (schluessel: string) => schluessel.replace(/\|.*\|/, "|");

function fasseZusammen(zaehlung: Zaehlung, nach: (schluessel: string) => string): Zaehlung {
  const summen: Zaehlung = new Map();
  for (const [schluessel, zahl] of nachZahl(zaehlung)) zaehle(summen, nach(schluessel), zahl);
  return summen;
}

/**
 * The cut has to come before the sorting, because the incoming order is the ranking. The sorting
 * goes by text, not by number, so "buche|10|sommer" stands before "buche|1|sommer".
 */
function nimmErste(schluessel: readonly string[], hoechstens: number) {
  return [...new Set(schluessel)]
    .slice(0, hoechstens)
    .sort()
    .map((text) => text.split("|"))
    .map(([art, v, stufe]) => ({ art, v: Number(v), stufe }));
}

/** Erst jede Art, dann jede ihrer häufigen Phasen, dann der Rest. */
export function waehleGehoelze(zaehlung: Zaehlung, ziehungenGesamt: number, hoechstens: number) {
  const haeufigste = nachZahl(zaehlung).map(([schluessel]) => schluessel);
  const arten = fasseZusammen(zaehlung, artVon);
  // Out of 1000 draws a species needs at least 2 to be sure of a picture. haeufigste is in falling
  // order, so find returns the most frequent key of the species.
  const jeArt = nachZahl(arten)
    .filter(([, zahl]) => zahl >= ART_AB * ziehungenGesamt)
    .map(([art]) => haeufigste.find((schluessel) => artVon(schluessel) === art)!);
  // A phase is measured against its own species, not against all draws: with 990 draws of buche it
  // needs 118.8, so 190 are enough.
  const jePhase = nachZahl(fasseZusammen(zaehlung, phaseVon))
    .filter(([phase, zahl]) => zahl >= PHASE_AB * arten.get(artVon(phase))!)
    .map(([phase]) => haeufigste.find((schluessel) => phaseVon(schluessel) === phase)!);
  // Das häufigste Bild ist oft der Jungwuchs; Obstwiesen und Alleen brauchen den ausgewachsenen Baum.
  const gepflanzt = [...jeArt, ...jePhase]
    .filter((text) => IN_REIHEN.test(text))
    .map((text) => text.replace(/\|.*\|/, "|0|"));
  // Order is rank here, since nimmErste cuts off the end. The entries in gepflanzt carry variant 0
  // even if it was never drawn: "apfel|3|sommer" also brings in "apfel|0|sommer".
  return nimmErste([...jeArt, ...gepflanzt, ...jePhase, ...haeufigste], hoechstens);
}

export function waehleBaumVarianten(
  region: string,
  proben: readonly Streckenprobe[],
  tag: number,
  maxBaum: number,
  maxStrauch: number,
): Bildplatz[] {
  return [false, true].flatMap((strauch) => {
    const zaehlung: Zaehlung = new Map();
    // Worked out once per sample instead of once per draw. The key is the sample object itself,
    // which ziehungen hands on unchanged.
    const gegenden = new Map(proben.map((probe) => [probe, gegendVon(region, probe.h, probe.lage)]));
    let i = 0;
    for (const [probe, zone] of ziehungen(proben, strauch ? STRAUCH_ZONEN : BAUM_ZONEN, 20, 4)) {
      // i also counts draws that yield no plant, and waehleGehoelze later takes it as the total.
      // The offset of 3 keeps shrubs from ever using a seed of the trees, which are multiples of
      // 7.
      const lose = streueDreiWerte(7 * ++i + (strauch ? 3 : 0));
      const wahl = (strauch ? waehleStrauch : waehleBaum)(gegenden.get(probe)!, zone, probe.h, lose);
      if (!wahl) continue;
      // The phase follows klima, while the choice of species above goes by the real height h.
      const phase = bestimmeBaumPhase(wahl.art, tag, Math.floor(lose[2] * 1e6), probe.klima);
      zaehle(zaehlung, `${wahl.art}|${wahl.variante}|${phase}`);
    }
    const gewaehlt = waehleGehoelze(zaehlung, i, strauch ? maxStrauch : maxBaum);
    return gewaehlt.map(({ art, v, stufe }) => ({ art: art as Baumart, v, stufe, strauch }));
  });
}

function waehleKraeuter(typ: Wiesenplatz["typ"], zaehlung: Zaehlung, hoechstens: number): Wiesenplatz[] {
  const haeufigste = nachZahl(zaehlung).map(([schluessel]) => schluessel);
  // No minimum share applies here, unlike for trees: the most frequent form of each species goes
  // to the front, and only hoechstens limits them.
  const jeArt = [...new Set(haeufigste.map(artVon))].map((art) => haeufigste.find((text) => artVon(text) === art)!);
  return nimmErste([...jeArt, ...haeufigste], hoechstens).map((platz) => ({ typ, ...platz }));
}

export function waehleWiesenVarianten(
  proben: readonly Streckenprobe[],
  tag: number,
  maxGras: number,
  maxBlume: number,
): Wiesenplatz[] {
  const graeser: Zaehlung = new Map();
  const blumen: Zaehlung = new Map();
  let s = 0;
  for (const [{ h, klima }, zone] of ziehungen(proben, WIESEN_ZONEN, 30, 3)) {
    // Flower and grass share these values: f picks the flower and the grass form 0 to 2, while d
    // picks the grass and gives the flower form 0 in about 70 of 100 draws.
    const [f, d, m] = streueDreiWerte(13 * ++s + 5);
    const saat = Math.floor(m * 100000);
    const blume = waehleBlume(zone, h, tag, saat, f);
    if (blume) zaehle(blumen, `${blume.art}|${d < 0.7 ? 0 : 1}|${blume.stufe}`);
    const gras = waehleGras(zone, h, d);
    zaehle(graeser, `${gras}|${Math.floor(3 * f)}|${grasStufe(gras, tag, klima, saat)}`);
  }
  return [...waehleKraeuter("gras", graeser, maxGras), ...waehleKraeuter("blume", blumen, maxBlume)];
}
