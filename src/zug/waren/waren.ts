// Waren und ihre Verpackung: Das Gebinde sagt, wie eine Ware verladen wird, die Wagenladung, wie viel davon ein
// gehandelter Wagen ist. Die Tabellen dazu stehen in `warentabelle.ts`.
import {
  GEBINDE_JE_GUT,
  type Gebindezeile,
  KISTEN,
  LADUNG,
  MEHRZAHL_JE_STUECK,
  type Stapelregel,
  WAGENTYPEN,
  type Wagentyp,
} from "./warentabelle.ts";

/** Schüttgut oder Flüssigkeit, gezählt in kg. */
interface Schuettgebinde {
  readonly wagen: string;
  readonly lose: true;
  /** t/m³ */
  readonly dichte: number;
}

/** Stückgut, gezählt in Stücken; Maße in m. */
export interface Stueckgebinde extends Readonly<Stapelregel> {
  readonly wagen: string;
  readonly lose: false;
  readonly stueck: string;
  readonly kg: number;
  readonly l: number;
  readonly b: number;
  readonly h: number;
}

export type Gebinde = Schuettgebinde | Stueckgebinde;

/** Kauf, den der Bahnhof noch eine Stunde lang zurücknimmt. */
export interface Rueckgabe {
  bahnhof: string;
  menge: number;
  /** mittlerer Preis je Einheit, Nachlass eingerechnet */
  preis: number;
  /** so viele Einheiten wurden mit Werksnachlass gekauft */
  rabatt?: number;
  ms: number;
}

/** Ort, der Schutt annimmt; `gebuehr` in Euro je Wagenladung, negativ: er zahlt. */
export interface Schuttabnehmer {
  bahnhof: string;
  km: number;
  gebuehr: number;
}

export interface Schuttherkunft {
  /** Name der Baustelle */
  von: string;
  /** Kennung der Baustelle; Namen kommen mehrfach vor. Fehlt bei älteren Posten. */
  ziel?: string;
  abnehmer: Schuttabnehmer[];
}

/** Eine Ware im Zug, über alle Wagen zusammen. */
export interface Ladeposten {
  gut: string;
  menge: number;
  kaufpreis_je: number;
  /** 0..1, nur verderbliche Ware; fehlt bei frischer */
  frische?: number;
  verdorben?: boolean;
  rueckgabe?: Rueckgabe[];
  schutt?: Schuttherkunft;
}

const KG_OHNE_EINTRAG = 5000;

const gebinde = new Map<string, Gebinde | null>();

function gebindeAusZeile(zeile: Gebindezeile): Gebinde {
  if (zeile.length === 3) return { wagen: zeile[0], lose: true, dichte: zeile[2] };
  const [wagen, stueck, kg, l, b, h, regel] = zeile;
  return { wagen, lose: false, stueck, kg, l, b, h, ...regel };
}

function bildeGebinde(gut: string): Gebinde | null {
  if (Object.hasOwn(GEBINDE_JE_GUT, gut)) return gebindeAusZeile(GEBINDE_JE_GUT[gut]);
  if (!Object.hasOwn(KISTEN, gut)) return null;
  const { kg, l, b, h } = KISTEN[gut];
  return { wagen: "gedeckt", lose: false, stueck: "Kiste", kg, l, b, h };
}

/** Verpackung einer Ware oder null. Alle Aufrufer teilen denselben, unveränderlichen Datensatz. */
export function gebindeVon(gut: string): Gebinde | null {
  let treffer = gebinde.get(gut);
  if (treffer === undefined) {
    treffer = Object.freeze(bildeGebinde(gut));
    gebinde.set(gut, treffer);
  }
  return treffer;
}

export function istStueckgut(gut: string): boolean {
  return gebindeVon(gut)?.lose === false;
}

/** Wagenart, in die die Ware verladen werden muss. */
export function wagenartVon(gut: string): string {
  return gebindeVon(gut)?.wagen ?? "gedeckt";
}

export function stueckName(gut: string, anzahl = 1): string {
  const g = gebindeVon(gut);
  if (!g || g.lose) return "kg";
  if (anzahl === 1 || !Object.hasOwn(MEHRZAHL_JE_STUECK, g.stueck)) return g.stueck;
  return MEHRZAHL_JE_STUECK[g.stueck];
}

/** Waren, deren Stück schon sagt, was es ist: eines, mehrere */
const STUECK_DER_WARE: Readonly<Record<string, readonly [eines: string, mehrere: string]>> = {
  Automobile: ["Automobil", "Automobile"],
  Röhren: ["Rohr", "Rohre"],
};

/**
 * Setzt die Ware hinter ihre Menge, ohne das Stückwort zu wiederholen: „30 Ziegel“, „8 Rinder“, „1 Christbaum“,
 * „96 Landmaschinen“, aber „20 Säcke Mehl“.
 */
export function nenneWare(menge: string, gut: string): string {
  if (Object.hasOwn(STUECK_DER_WARE, gut)) {
    return menge.replace(/\S+$/, STUECK_DER_WARE[gut][/^1\s/.test(menge) ? 0 : 1]);
  }
  const [eins, viele] = [stueckName(gut), stueckName(gut, 2)];
  if (gut === "Vieh" || gut === eins || viele.startsWith(gut)) return menge;
  const stueckwort = [viele, eins].find((wort) => gut.endsWith(wort.toLowerCase()));
  if (!stueckwort) return `${menge} ${gut}`;
  const vorn = gut.slice(0, -stueckwort.length);
  return menge.replace(/\S+$/, (wort) => vorn + wort.toLowerCase());
}

export function mengeKg(gut: string, menge: number): number {
  const g = gebindeVon(gut);
  return g && !g.lose ? menge * g.kg : menge;
}

export function istKistengut(gut: string): boolean {
  return Object.hasOwn(KISTEN, gut);
}

/** Wagenladung einer Ware mit ihrem Wagentyp. */
export function ladungVon(gut: string): { art: string; kg: number; wagen: Wagentyp } {
  const { art, kg } = Object.hasOwn(LADUNG, gut) ? LADUNG[gut] : { art: "gedeckt", kg: KG_OHNE_EINTRAG };
  return { art, kg, wagen: WAGENTYPEN[art] };
}

export function gutGewichtKg(gut: string): number {
  return ladungVon(gut).kg;
}

/** Gewicht eines beladenen Handelswagens. */
export function wagenGewichtKg(gut: string): number {
  const { kg, wagen } = ladungVon(gut);
  return wagen.leergewichtKg + kg;
}

/** Kisten je Wagenladung; nur für Kistengüter sinnvoll. */
export function kistenJeHandelswagen(gut: string): number {
  return gutGewichtKg(gut) / KISTEN[gut].kg;
}
