// Eine Provinz baut nicht überall gleich: Das Eifelhaus steht in der Eifel, die Zeche im Revier.
import { interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import type { Katalogeintrag } from "./bautafel.ts";

type Landstrich = readonly [name: string, west: number, sued: number, ost: number, nord: number];

/** In Grad; der erste passende gilt. */
const LANDSTRICHE: readonly Landstrich[] = [
  ["revier", 6.6, 51.38, 7.9, 51.68], // Ruhr
  ["revier", 6.0, 50.78, 6.3, 50.92], // Aachen
  ["revier", 12.42, 50.66, 12.8, 50.78], // Zwickau und Lugau
  ["revier", 16.15, 50.72, 16.35, 50.82], // Waldenburg
  ["revier", 18.6, 50.15, 19.2, 50.45], // Oberschlesien
  ["saar", 6.6, 49.1, 7.25, 49.42],
  ["saar", 5.9, 49.2, 6.2, 49.5], // das Lothringer Erz
  ["koelner_bucht", 6.3, 50.68, 7.1, 51.1],
  ["niederrhein", 5.9, 51.1, 6.92, 52.0],
  ["bergland", 6.92, 50.7, 8.9, 51.38],
  ["harz", 10.2, 51.55, 11.2, 51.95],
  ["norden", 7.1, 49.85, 8.0, 50.7], // Mittelrhein
  ["eifel", 5.9, 49.42, 7.1, 50.68],
  ["hellweg", 7.9, 51.38, 8.9, 51.75],
  ["weserbergland", 8.6, 51.4, 10.2, 52.4],
  ["mitteldeutschland", 10.2, 50.5, 13.6, 52.25], // vom Eichsfeld bis Torgau
  ["emsland", 6.6, 51.68, 8.6, 53.2],
  ["kueste", 6.6, 53.2, 9.2, 55.2], // Ostfriesland bis Nordfriesland
  ["schwarzwald", 7.9, 47.65, 8.45, 48.3],
  ["schwarzwald", 8.1, 48.3, 8.75, 48.82],
  ["baar", 8.45, 47.82, 8.8, 48.25],
  ["alb", 8.8, 48.1, 10.0, 48.6],
  ["odenwald", 8.68, 49.35, 9.4, 49.85],
  ["hohenlohe", 9.4, 48.95, 10.3, 49.55],
  ["pechelbronn", 7.75, 48.87, 7.95, 48.98],
  ["nordvogesen", 7.2, 48.75, 7.75, 49.1],
  ["vogesen", 6.8, 47.8, 7.25, 48.6],
  ["spreewald", 13.7, 51.7, 14.4, 52.05],
  ["lausitz", 13.9, 50.8, 15.6, 51.7],
];

/** Der Fuß des Gebirges von West nach Ost, in Grad. */
type Gebirgsfuss = readonly (readonly [laenge: number, breite: number])[];

/** Südlich davon stehen Chalets und Einfirsthöfe: vom Genfersee über Thun, Luzern, Kempten und Tölz bis Salzburg. */
// biome-ignore format: Linie
const ALPENFUSS: Gebirgsfuss = [
  [6.75, 46.42], [6.9, 46.52], [7.06, 46.65], [7.34, 46.74], [7.63, 46.74], [8, 46.85], [8.3, 47], [8.5, 47.08],
  [8.8, 47.18], [9, 47.2], [9.2, 47.3], [9.6, 47.42], [10.1, 47.6], [10.6, 47.66], [11.2, 47.74], [12, 47.8],
  [12.9, 47.83], [13.6, 47.95],
];
/** Unter Bellinzona und am Comersee baut schon die Lombardei. */
const ALPEN_BIS_BREITE = 46.18;

/** Nördlich davon liegt der Jura: über Vallorbe, Neuenburg, Biel, Olten und Brugg. */
// biome-ignore format: Linie
const JURAFUSS: Gebirgsfuss = [
  [6, 46.25], [6.2, 46.42], [6.5, 46.75], [6.7, 46.88], [6.85, 46.98], [6.95, 47.03], [7.24, 47.16], [7.54, 47.24],
  [7.7, 47.3], [7.9, 47.38], [8.05, 47.42], [8.2, 47.5],
];
const JURA_BIS_BREITE = 47.5;

const reichtBis = (fuss: Gebirgsfuss, laenge: number) => laenge >= fuss[0][0] && laenge < fuss[fuss.length - 1][0];

function gebirgeBei(laenge: number, breite: number): string {
  if (reichtBis(JURAFUSS, laenge) && breite < JURA_BIS_BREITE && breite > interpoliereProfil(JURAFUSS, laenge))
    return "jura";
  if (reichtBis(ALPENFUSS, laenge) && breite > ALPEN_BIS_BREITE && breite < interpoliereProfil(ALPENFUSS, laenge))
    return "alpen";
  return "";
}

/** Was nur dorthin gehört, steht nirgends sonst. */
// biome-ignore format: Liste
const ENG_BEGRENZT = [
  "revier", "saar", "pechelbronn", "spreewald", "lausitz", "alpen", "jura", "schwarzwald", "harz", "kueste",
  "niederrhein", "weserbergland", "baar",
];

/** Der Katalog fasst die Heimat dieser Typen zu weit oder nennt keine. */
const HEIMAT: Readonly<Record<string, readonly string[]>> = {
  saarlaendisches_bergmannshaus: ["saar"],
  westricher_bauernhaus: ["saar", "eifel"],
  niederrheinisches_hallenhaus: ["niederrhein", "revier"],
  schaumburger_hallenhaus: ["weserbergland"],
  westerwaelder_haus: ["norden", "eifel"],
  lothringer_wegkreuz_kapelle: ["saar", "eifel", "norden", "vogesen", "nordvogesen"],
  nordeifeler_fachwerkhaus: ["eifel"],
  kaiserstuehler_winzerhof: ["mittelland"],
  altmuehljurahaus: ["mittelland"],
  baselbieter_posamenterhaus: ["jura", "mittelland"],
  fricktaler_bauernhaus: ["jura", "mittelland"],
  rottaler_vierseithof: ["mittelland"],
  hallertauer_hopfenhof: ["mittelland"],
  alpkaeserei: ["alpen", "jura"],
  leventiner_holzhaus: ["alpen"],
  mendrisiotto_hofhaus: ["mittelland"],
  lombardisches_bauernhaus: ["mittelland"],
  brianza_hofhaus: ["mittelland"],
  casa_del_pescatore: ["mittelland"],
  brianza_villa: ["mittelland"],
  insubrische_seevilla: ["mittelland"],
  meersburger_fachwerkhaus: ["mittelland"],
  heidenhaus: ["schwarzwald", "baar"],
  thurgauer_riegelbauernhaus: ["mittelland", "alpen", "baar"],
  baulaender_hof: ["odenwald", "hohenlohe"],
  odenwaelder_bauernhaus: ["norden", "odenwald", "hohenlohe"],
  friesisches_kapitaenshaus: ["kueste"],
  uthlandfriesisches_haus: ["kueste"],
  hallighaus: ["kueste"],
  haubarg: ["kueste"],
  ostfriesisches_gulfhaus: ["kueste"],
  ostfriesisches_landarbeiterhaus: ["kueste"],
  sielhafen_packhaus: ["kueste"],
  harzer_fachwerkhaus: ["harz"],
  harzer_holzkirche: ["harz"],
  oberharzer_bergmannshaus: ["harz"],
  oberharzer_grube: ["harz"],
  kanalhafen_speicher: ["revier", "niederrhein", "emsland"],
  spreewaldhaus: ["spreewald"],
  umgebindehaus: ["lausitz"],
};

/** Was überall im Reich steht, nur nicht hier. */
const FREMD: Readonly<Record<string, RegExp>> = {
  // Von der Rheinebene bis zur Heide
  "": /^(schwarzwaelder_|hotzenhaus|kinzigtaeler_|eichsfelder_)/,
  emsland: /^(eichsfelder_|altlaender_|vierlaender_|wendlaendisches_)/,
  alpen: /^rebbauernhaus_ch$/,
  kueste: new RegExp(
    "^(celler|braunschweiger|weserrenaissance|wendlaend|eichsfeld|schaumburg|altlaender|vierlaender|heide|heuerhaus|" +
      "niedersaechsisches_|vierstaender|treppenspeicher|bienenzaun)",
  ),
  // Hannover und die Provinz Sachsen reichen von der Heide bis hierher; das Hallenhaus endet an der Börde.
  mitteldeutschland: new RegExp(
    "^(niedersaechsisches_|vierstaender|heide|heuerhaus|moorkate|treppenspeicher|bienenzaun|wendlaend|altlaender|" +
      "vierlaender|schaumburg|deichkate|marschscheune|sielwaerter|friesische_|galeriehollaender|celler|lueneburger|" +
      "bremer_|hanseatisches_)",
  ),
  harz: new RegExp(
    "^(niedersaechsisches_|vierstaender|heide|heuerhaus|moorkate|treppenspeicher|bienenzaun|wendlaend|altlaender|" +
      "vierlaender|deichkate|marschscheune|friesische_)",
  ),
  // Vom Siegerland bis Winterberg steht Fachwerk; die Hallenhäuser bleiben in der Ebene.
  bergland: new RegExp(
    "^(niedersaechsisches_|heuerhaus|muensterlaender_|westmuensterlaender_|ravensberger_|schultenhof|lippischer_|" +
      "westfaelischer_spieker|niederrheinische|windrad_stahlgeruest)",
  ),
  revier: /^(muensteraner|soester|siegerlaender_fachwerk|weserrenaissance)/,
  weserbergland: /^(wendlaend|vierlaender|altlaender|heidehof|moorkate|friesische_)/,
  schwarzwald:
    /^(kuhstall_massiv|durchfahrtsscheune|dreschschuppen|goepelhaus|orangerie|eiskeller|oberrheinischer_tabakschopf)$/,
};

/** "" wo das Land keinen eigenen Namen hat */
export function landstrichBei(laenge: number, breite: number): string {
  const passt = ([, west, sued, ost, nord]: Landstrich) =>
    laenge >= west && laenge < ost && breite >= sued && breite < nord;
  return LANDSTRICHE.find(passt)?.[0] ?? gebirgeBei(laenge, breite);
}

export const istBergbauland = (landstrich: string): boolean => landstrich === "revier" || landstrich === "saar";

const heimatVon = ({ name, landschaft }: Katalogeintrag) => HEIMAT[name] ?? landschaft;

/** So viel häufiger ist ein Typ in seinem eigenen Landstrich. */
const HEIMVORTEIL = 3;
/** Alphütte, Försterei und Rebhäuschen stellt der Katalog weder in einen Ort noch auf sein Feld: Dort sind sie selten. */
const ABGELEGEN = 0.1;
const IM_ORT = /^(dorf|stadt|weiler|feld|industrie|ufer)/;

export function gewichtIn(art: Katalogeintrag, landstrich: string): number {
  const abgelegen = art.zonen.length > 0 && !art.zonen.some((zone) => IM_ORT.test(zone));
  const heimisch = heimatVon(art)?.includes(landstrich);
  return art.gewicht * (heimisch ? HEIMVORTEIL : 1) * (abgelegen ? ABGELEGEN : 1);
}

export function passtInDenLandstrich(art: Katalogeintrag, landstrich: string): boolean {
  if (FREMD[landstrich]?.test(art.name)) return false;
  const heimat = heimatVon(art);
  if (!heimat) return true;
  return landstrich ? heimat.includes(landstrich) : !heimat.every((name) => ENG_BEGRENZT.includes(name));
}
