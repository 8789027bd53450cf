// Welche Haustypen eine Gegend hat, nach ihrer Rolle im Ort geordnet.
import { type Bauplatzart, baugegendVon } from "../../bauten/katalog/bauarten.ts";
import { sonderKlasse } from "../../bauten/katalog/sonderklasse.ts";
import { passtInDenLandstrich } from "./landstriche.ts";

export type Katalogeintrag = Pick<Bauplatzart, "name" | "rolle" | "gegenden" | "zonen" | "breite" | "gewicht"> &
  Partial<Pick<Bauplatzart, "landschaft" | "gruppe">>;
export type Katalog = ReadonlyMap<string, Katalogeintrag>;

/** Von diesen Typen steht höchstens einer je Zelle. */
interface Sondergruppe {
  klasse: string;
  namen: string[];
  zelleM: number;
  saat: number;
}

export interface Bautafel {
  rollen: Record<string, string[]>;
  sonder: Record<string, Sondergruppe[]>;
  /** fehlt, wenn die Tafel für die ganze Region gilt */
  landstrich?: string;
}

export const FEUERWEHR = /feuerwehr|spritzenhaus/;
/** Davon braucht ein Viertel nur eines. */
export const GEWERBE = new RegExp(
  "gasthof|gasthaus|wirtschaft|hotel|kneipe|kretscham|osteria|albergo|winstub|ausflugslokal|waldgaststaette|hospiz|" +
    "schmiede|baeckerei|backh|backes|metzgerei|muehle|saegerei|kaeserei|sennerei|latteria|dorfladen|kolonialwaren|" +
    "sparkasse|apotheke|kaufhaus|foersterei|forsthaus|stellmacherei|boettcherei|brennerei|kegelbahn|zollhaus|" +
    "stadtpfarrhaus|herrenhaus|casa_patrizia|gutshaus|inspektorhaus|schloss|cantoniera|pferdepost|molkerei|kaue|" +
    "hopfenhof|kasino|kantine|werkskontor|konsumanstalt|ledigenheim|gaertnerei|chausseehaus|faehrhaus|orangerie|gutstor|stadttor|" +
    "patrizierturm|kurhaus|gradierwerk|warenhaus|markthalle|mercato|stadtbad|schulhaus|schule|scuola|gymnasium|seminar|" +
    "kaserne|caserma|exerzierhaus|krankenhaus|lazarett|hospital|ospedale|waisenhaus|armenhaus|diakonissenhaus",
);
export const WINDMUEHLE = /windmuehle|hollaender$/;
const SPRITZENHAUS = "spritzenhaus";
/** Sie suchen sich ihren Platz selbst. */
const EIGENE_REGEL = ["aussichtsturm", "gasometer"];

/** Die Rheinprovinz reicht bis an die Saar; um Cöln steht davon nichts. */
export const NICHT_UM_COELN = new RegExp(
  "zeche|kokerei|kaue|bergmann|bergarbeiter|kolonie|steiger(?!turm)|saarl|eifeler|hunsr|mosel|westerw|westrich|" +
    "sauerl|muensterl|schiefer|kupferhuette|huette_|hammerwerk|schleifkotten|wingert|lothringer|monschau|mayener|" +
    "siegerl|berliner_",
);

// biome-ignore format: Liste
const SCHWEIZER_LAND = [
  "Aargau", "Appenzell Ausserrhoden", "Basel-Landschaft", "Bern", "Freiburg", "Genf", "Glarus", "Luzern", "Neuenburg",
  "Nidwalden", "Obwalden", "Schaffhausen", "Schwyz", "Solothurn", "St. Gallen", "Thurgau", "Uri", "Waadt", "Zug", "Zürich",
];

/** Für die Schweiz hat der Katalog wenige Typen; diese stehen auch dort, obwohl er sie keiner ihrer Gegenden zuweist. */
const AUCH_IN: readonly { gegenden: readonly string[]; typen: readonly string[] }[] = [
  {
    // Die neuen Viertel sehen aus wie die jenseits des Rheins.
    gegenden: ["Basel-Stadt", "Zürich", "Bern", "Luzern", "St. Gallen"],
    typen: [
      ...["jugendstil_mietshaus", "mietshaus_ladenzeile", "mietshaus_erker_balkon", "barockes_mansardhaus"],
      ...["neugotische_stadtkirche", "neuromanische_stadtkirche"],
    ],
  },
  {
    gegenden: ["Schwyz", "Nidwalden", "Obwalden"],
    typen: ["luzerner_bauernhaus", "frutiglaender_haus", "glarner_haus"],
  },
  { gegenden: ["Braunschweig"], typen: ["eichsfelder_fachwerkhaus"] },
  { gegenden: ["Oberbayern"], typen: ["allgaeuer_bauernhaus"] },
  // Söldhäuser stehen zu beiden Seiten der Iller.
  { gegenden: ["Bayerisch-Schwaben"], typen: ["alb_seldhaus", "altmuehljurahaus"] },
  {
    gegenden: SCHWEIZER_LAND,
    typen: [
      ...["biedermeier_buergerhaus", "handwerkerhaus_werkstatt", "apotheke", "stadtbaeckerei", "hufschmiede"],
      ...["mittelland_wagenschopf", "mittelland_waschhaus", "mittelland_bienenhaus"],
    ],
  },
];

/** Der Katalog nennt ihre Gegenden ganz, doch sie stehen nur am Bodensee: An Donau und Neckar baut niemand so. */
const NICHT_IN: Readonly<Record<string, readonly string[]>> = {
  appenzeller_bauernhaus: ["Bayerisch-Schwaben"],
  thurgauer_riegelbauernhaus: ["Bayerisch-Schwaben", "Württemberg", "Hohenzollern"],
};

/** Diesen Gegenden fehlt im Katalog eine Rolle, ganz oder für einen Landstrich; sie leihen sie beim Nachbarn. */
const GELIEHEN: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  kirche: {
    Freiburg: "Uri",
    "Basel-Landschaft": "Aargau",
    "Basel-Stadt": "Aargau",
    Glarus: "St. Gallen",
    Vorarlberg: "St. Gallen",
    Liechtenstein: "St. Gallen",
  },
  hof: {
    "Basel-Stadt": "Basel-Landschaft",
    Freiburg: "Bern",
    Waadt: "Neuenburg",
    Genf: "Waadt",
    Luzern: "Bern",
    Obwalden: "Uri",
    Uri: "Bern",
    Glarus: "St. Gallen",
    Berlin: "Brandenburg",
    Lübeck: "Mecklenburg",
  },
};

export function stehtIn({ name, rolle, gegenden }: Katalogeintrag, regionen: readonly string[]): boolean {
  const weitere = AUCH_IN.find(({ typen }) => typen.includes(name))?.gegenden ?? [];
  return regionen.some(
    (region) =>
      !NICHT_IN[name]?.includes(region) &&
      (gegenden.includes(baugegendVon(region)) ||
        gegenden.includes(GELIEHEN[rolle]?.[region]) ||
        weitere.includes(region)),
  );
}

export const groessteBreite = ({ breite }: Katalogeintrag): number => (typeof breite === "number" ? breite : breite[1]);

function saatVon(klasse: string): number {
  let h = 13;
  for (let k = 0; k < klasse.length; k++) h = (h * 31 + klasse.charCodeAt(k)) % 7919;
  return h;
}

export function bauartenFuer(
  katalog: Katalog,
  regionen: readonly string[],
  ohne?: RegExp,
  landstrich?: string,
): Bautafel {
  const { rollen, sonder }: Bautafel = { rollen: {}, sonder: {} };
  const wachen: Katalogeintrag[] = [];
  for (const art of katalog.values()) {
    const { name, rolle } = art;
    if (rolle === "dorfbau" && FEUERWEHR.test(name)) wachen.push(art);
    if (!stehtIn(art, regionen) || ohne?.test(name)) continue;
    if (landstrich !== undefined && !passtInDenLandstrich(art, landstrich)) continue;
    const abstand = sonderKlasse(art);
    if (!abstand) (rollen[rolle] ??= []).push(name);
    else if (!EIGENE_REGEL.includes(abstand.klasse)) {
      const { klasse, zelleM } = abstand;
      const gruppe = (sonder[rolle] ??= []).find((andere) => andere.klasse === klasse);
      if (gruppe) gruppe.namen.push(name);
      else sonder[rolle].push({ klasse, namen: [name], zelleM, saat: saatVon(klasse) });
    }
  }
  const ohneWache = regionen.some((region) => !wachen.some((wache) => stehtIn(wache, [region])));
  if (ohneWache && katalog.has(SPRITZENHAUS) && !rollen.dorfbau?.includes(SPRITZENHAUS)) {
    (rollen.dorfbau ??= []).push(SPRITZENHAUS);
  }
  return { rollen, sonder, landstrich };
}
