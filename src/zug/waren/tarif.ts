// Geldwert von 1903 und der Gütertarif der Bahnen; der Tarif rechnet in Franken.

const EURO_JE_MARK = 8.2;
/** Ein Franken von 1903 in Euro; 1.2346 Franken kamen auf die Mark. */
export const FRANKEN_1903_EURO = EURO_JE_MARK / 1.2346;

export function markInEuro(mark: number): number {
  return mark * EURO_JE_MARK;
}

export function frankenInEuro(franken: number): number {
  return franken * FRANKEN_1903_EURO;
}

type Frachtklasse = "I" | "II" | "III" | "eilgut" | "allgemein";

/** Alle Güter, die nicht zum allgemeinen Satz fahren. */
const GUETER_JE_KLASSE: Record<Exclude<Frachtklasse, "allgemein">, string> = {
  I: `Baumwolle Flachs Futtermittel Garn Gerste Hafer Hanf Hering Hülsenfrüchte Jute Mais Malz Mehl Nüsse Olivenöl
    Papier Pflanzenöl Reis Roggen Stockfisch Säcke Tapeten Teigwaren Trockenobst Weizen Wolle Zellstoff Zichorie
    Ölsaaten`,
  II: `Aluminium Asphalt Bleche Blei Chilesalpeter Christbäume Draht Fassdauben Gemüse Gerbrinde Gips Glas Granit
    Graphit Harz Heu Holz Holzkohle Kaolin Keramik Kupfer Marmor Marroni Melasse Mineralwasser Obst Röhren Salz
    Sandstein Schamotte Schiefer Schienen Schnittholz Schwefel Schwefelsäure Schwellen Soda Stahl Stroh Tafelglas
    Tonrohre Träger Zement Ziegel Zink`,
  III: `Bauxit Bims Bleierz Bohnerz Braunkohle Briketts Dünger Eis Eisen Eisenerz Erdöl Kalisalz Kalk Kartoffeln
    Kiesabbrände Kohle Koks Kreide Kupfererz Manganerz Pflastersteine Rohphosphat Sand Schutt Schwefelkies Stein
    Teer Ton Torf Wasser Zinkerz Zuckerrüben`,
  eilgut: `Arzneimittel Butter Eier Fisch Fleischwaren Frühgemüse Geflügel Hefe Margarine Optik Parfüm Pelze
    Schnittblumen Seefisch Spargel Spitzen Tafeltrauben Wild Zitrusfrüchte`,
};

export const FRACHTKLASSE_JE_GUT: ReadonlyMap<string, Frachtklasse> = new Map(
  Object.entries(GUETER_JE_KLASSE).flatMap(([klasse, gueter]) =>
    gueter.split(/\s+/).map((gut): [string, Frachtklasse] => [gut, klasse as Frachtklasse]),
  ),
);

function frachtklasseVon(gut: string): Frachtklasse {
  return FRACHTKLASSE_JE_GUT.get(gut) ?? "allgemein";
}

type Frachtsatz = "stueck1" | "stueck2" | "A" | "B" | "Ia" | "Ib" | "IIa" | "IIb" | "IIIa" | "IIIb";

/** Rappen je 100 kg für die Abfertigung. */
const FRACHTSATZ_FEST: Readonly<Record<Frachtsatz, number>> = {
  stueck1: 15,
  stueck2: 15,
  A: 15,
  B: 15,
  Ia: 10,
  Ib: 10,
  IIa: 10,
  IIb: 10,
  IIIa: 10,
  IIIb: 10,
};

/** Rappen je 100 kg und Kilometer. */
const FRACHTSATZ_JE_KM: Readonly<Record<Frachtsatz, number>> = {
  stueck1: 1.7,
  stueck2: 1.35,
  A: 1.25,
  B: 1.1,
  Ia: 0.95,
  Ib: 0.8,
  IIa: 0.85,
  IIb: 0.7,
  IIIa: 0.75,
  IIIb: 0.42,
};

/** Stückgutsatz, dann die Wagenladungssätze für mindestens 5 und 10 Tonnen. */
const SAETZE: Record<Exclude<Frachtklasse, "eilgut">, [Frachtsatz, Frachtsatz, Frachtsatz]> = {
  allgemein: ["stueck1", "A", "B"],
  I: ["stueck2", "Ia", "Ib"],
  II: ["stueck2", "IIa", "IIb"],
  III: ["stueck2", "IIIa", "IIIb"],
};

/** Franken. */
function frachtSatz(satz: Frachtsatz, kg: number, km: number): number {
  return ((kg / 100) * (FRACHTSATZ_FEST[satz] + FRACHTSATZ_JE_KM[satz] * km)) / 100;
}

/** Fracht in Franken von 1903: der billigste Satz gilt, auch wenn dafür mehr Gewicht zu bezahlen ist. */
export function frachtEuro(gut: string, kg: number, km: number): number {
  const weg = Math.max(0, Math.ceil(km));
  const klasse = frachtklasseVon(gut);
  if (klasse === "eilgut") return frachtSatz("stueck1", kg, weg);
  const [stueck, halb, ganz] = SAETZE[klasse];
  return Math.min(
    frachtSatz(stueck, kg, weg),
    frachtSatz(halb, Math.max(kg, 5000), weg),
    frachtSatz(ganz, Math.max(kg, 10000), weg),
  );
}
