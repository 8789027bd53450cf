// Was jeder Ort macht und hergibt: bekannte Werke aus der Tafel, sonst nach Gegend, Höhe und Größe.
import { abstandM, wuerfel } from "../erdmass.ts";
import type { Faktenort } from "../fakten.ts";
import type { Betriebsart, Gewichte, Landstrich, Ortswerk } from "./tafeln.ts";
import { ausTafel } from "./tafeln.ts";

/**
 * Works out what a place offers and which works stand there. Known works from the table come
 * first, then farm goods and trades drawn by weight, and last the works a larger town keeps for
 * itself. All steps write into one result, and later ones depend on it: a kind of works already
 * settled is not settled again, and a town's own works are left out if their goods are already on
 * offer.
 */
interface Ortsbetrieb {
  art: Betriebsart;
  firma: string;
  fuerDenOrt: boolean;
}

interface Angebot {
  groesse: number;
  aufschlagKm: number;
}

export interface Ortswirtschaft {
  angebot: Map<string, Angebot>;
  betriebe: Ortsbetrieb[];
}

/**
 * The kinds must include Zeche and every name in STADTBETRIEBE, and the regions every region a
 * place names, as these are looked up without a fallback.
 */
interface Betriebstafeln {
  arten: readonly Betriebsart[];
  ortswerke: ReadonlyMap<string, Ortswerk[]>;
  regionen: ReadonlyMap<string, { land: Gewichte; gewerbe: Gewichte }>;
  landstriche: readonly Landstrich[];
}

/** Wächst so hoch oben nicht mehr (m). */
const HOECHSTENS_M: Readonly<Record<string, number>> = {
  Wein: 330,
  Tafeltrauben: 420,
  Zuckerrüben: 380,
  Tabak: 420,
  Weizen: 650,
  Gerste: 700,
  Gemüse: 700,
  Obst: 750,
  Mais: 400,
  Reis: 200,
  Roggen: 750,
  Kartoffeln: 1000,
  Marroni: 700,
};
/** Südlich der Alpen und am Genfersee reift manches höher hinauf. */
const MILDES_KLIMA = 1.8;
const MILDE_BREITE = 46.6;
const LIEBT_WAERME = new Set(["Wein", "Tafeltrauben", "Obst", "Mais", "Gemüse"]);

/** In der Ebene liegt kein Fels, den man brechen könnte. */
const STEINBRUCH_AB_M = 100;
/**
 * Above this a place has no farm goods, and one without known works gets three draws for trades.
 */
const LAND_BIS_EINWOHNER = 20000;
const GEWERBE_AB_EINWOHNER = 1300;
/** Was sich jede Stadt dieser Größe für den eigenen Bedarf hält. */
const STADTBETRIEBE: readonly (readonly [ab: number, art: string])[] = [
  [8000, "Brauerei"],
  [15000, "Gaswerk"],
  [20000, "Schlachthof"],
  [12000, "Mühle"],
];

function ziehe(zufall: () => number, gewichte: Gewichte): string | undefined {
  const summe = gewichte.reduce((bisher, [, gewicht]) => bisher + gewicht, 0);
  let rest = zufall() * summe;
  // With weights 2 and 3 and a draw of 0.5, the rest starts at 2.5, falls to 0.5 and then below
  // zero, so the second word wins. An empty list yields undefined.
  for (const [wort, gewicht] of gewichte) {
    rest -= gewicht;
    if (rest < 0) return wort;
  }
  return undefined;
}

export function ortswirtschaft(ort: Faktenort, einwohner: number, tafeln: Betriebstafeln): Ortswirtschaft {
  const ergebnis: Ortswirtschaft = { angebot: new Map(), betriebe: [] };
  const arten = new Map(tafeln.arten.map((art) => [art.name, art]));

  const biete = (gut: string, groesse: number, aufschlagKm = 0) => {
    // Repeated offers of a good merge: the largest size counts, capped at 6, and the smallest
    // surcharge. Sizes 2 and 5 give 5, not 7.
    const bisher = ergebnis.angebot.get(gut);
    ergebnis.angebot.set(gut, {
      groesse: Math.min(6, Math.max(groesse, bisher?.groesse ?? 0)),
      aufschlagKm: Math.min(aufschlagKm, bisher?.aufschlagKm ?? aufschlagKm),
    });
  };
  const siedle = (art: Betriebsart, groesse: number, firma = "", fuerDenOrt = false) => {
    // The first entry wins, with its firm and size; a later, larger one of the same kind changes
    // nothing.
    if (ergebnis.betriebe.some((betrieb) => betrieb.art === art)) return;
    ergebnis.betriebe.push({ art, firma, fuerDenOrt });
    if (!fuerDenOrt) for (const gut of art.macht) biete(gut, groesse, art.aufschlagKm);
  };

  const werke = ausTafel(tafeln.ortswerke, ort) ?? [];
  for (const { was, groesse, firma } of werke) {
    const art = arten.get(was);
    if (art) siedle(art, groesse, firma);
    else biete(was, groesse);
  }
  if (ort.key.startsWith("Zeche ")) siedle(arten.get("Zeche")!, 3, ort.key);

  // The draws are used up in sequence, so an added or dropped draw shifts all later results for
  // the place.
  const zufall = wuerfel(`Wirtschaft ${ort.key}`);
  const region = tafeln.regionen.get(ort.region)!;
  const landgueter = einwohner > LAND_BIS_EINWOHNER ? 0 : zahlDerLandgueter(ort, einwohner, zufall);
  const land = landgewichte(ort, region.land, tafeln.landstriche);
  // The same good may be drawn twice and then merges, so a place can end up with fewer goods than
  // draws.
  for (let i = 0; i < landgueter; i++) {
    const gut = ziehe(zufall, land);
    if (gut) biete(gut, ort.art === "mittel" ? 2 : 1);
  }
  for (let i = gewerbezahl(ort, einwohner, werke.length, zufall); i > 0; i--) {
    const art = arten.get(ziehe(zufall, region.gewerbe) ?? "");
    // A failed draw is not repeated, so the number is an upper limit.
    if (!art || (art.name.endsWith("bruch") && ort.hoehe_m < STEINBRUCH_AB_M)) continue;
    siedle(art, einwohner > 6000 ? 2 : 1);
  }
  for (const [ab, name] of STADTBETRIEBE) {
    const art = arten.get(name)!;
    // Own works add nothing to the offer and so do not exclude one another. At 16000 inhabitants
    // brewery, gasworks and mill are considered, but not the slaughterhouse.
    if (einwohner >= ab && !art.macht.some((gut) => ergebnis.angebot.has(gut))) {
      siedle(art, 1, "", true);
    }
  }
  return ergebnis;
}

function zahlDerLandgueter(ort: Faktenort, einwohner: number, zufall: () => number): number {
  if (ort.art === "haltestelle" || einwohner < 150) return 1;
  if (ort.art === "klein") return zufall() < 0.5 ? 2 : 3;
  return einwohner > 9000 ? 2 : 3;
}

function gewerbezahl(ort: Faktenort, einwohner: number, bekannte: number, zufall: () => number): number {
  if (bekannte >= 3 || einwohner < GEWERBE_AB_EINWOHNER) return 0;
  // This comes before the check on the kind of station, so a large town without known works gets
  // three even with a small station.
  if (!bekannte && einwohner > LAND_BIS_EINWOHNER) return 3;
  if (ort.art === "klein" || ort.art === "haltestelle") return zufall() < 0.4 ? 1 : 0;
  return bekannte ? 1 : einwohner < 4000 ? 1 : 2;
}

function landgewichte(ort: Faktenort, region: Gewichte, landstriche: readonly Landstrich[]): Gewichte {
  const summe = new Map<string, number>();
  const nimm = (gueter: Gewichte, faktor: number) => {
    for (const [gut, gewicht] of gueter) summe.set(gut, (summe.get(gut) ?? 0) + gewicht * faktor);
  };
  nimm(region, 1);
  for (const strich of landstriche) {
    const km = abstandM([ort.lon, ort.lat], [strich.laenge, strich.breite]) / 1000;
    // Regional weights count once, those of a matching Landstrich twice: 3 and 2 add up to 7.
    // Overlapping ones all add.
    if (km < strich.umkreisKm && ort.hoehe_m <= strich.hoechstensM) nimm(strich.gueter, 2);
  }
  if (ort.hoehe_m > 600)
    nimm(
      [
        ["Holz", 2],
        ["Vieh", 2],
        ["Milch", 1],
      ],
      ort.hoehe_m > 900 ? 2 : 1,
    );
  // The height limit comes last, so no added weight can get past it. Wein south of 46.6 degrees
  // goes up to 330 * 1.8 = 594 m; goods without an entry have no limit.
  return [...summe].filter(([gut]) => {
    const milde = ort.lat < MILDE_BREITE && LIEBT_WAERME.has(gut) ? MILDES_KLIMA : 1;
    return ort.hoehe_m <= (HOECHSTENS_M[gut] ?? Number.POSITIVE_INFINITY) * milde;
  });
}
