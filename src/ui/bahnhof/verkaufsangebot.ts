// Was der Ort von einer Ware noch nimmt und was sie hier bringt.
import type { Abladelage } from "../../spiel/handel/handel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { rechneErloes } from "../../stand/buchung/handel.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { istStueckgut, stueckName } from "../../zug/waren/waren.ts";
import { verkaufAngebotMitWerk } from "../../zug/waren/werke.ts";
import { einheitsPreisText, mengeText, nachschubText } from "./formate.ts";

/**
 * Quantities and prices here are per unit of the good, not per wagon.
 */
export interface Verkaufsangebot {
  gut: string;
  /** Einheiten, die der Ort noch nimmt */
  nimmt: number;
  /**
   * Upper limit in the same units as `nimmt`, so the two can be divided by each other.
   */
  nimmtHoechstens: number;
  /** Preis der nächsten Einheit */
  preisJe: number;
  /** Preis, wenn der Ort alles hat, was er nimmt */
  preisVollJe: number;
  abnahmeText: string;
}

/**
 * Gives null when the station has no sales entry for the good; callers have to handle that.
 */
export function verkaufsangebot(spiel: Spiel, bahnhof: string, gut: string): Verkaufsangebot | null {
  const datei = holeBahnhofsdatei(bahnhof);
  const posten = datei?.gueter?.verkaufen?.[gut];
  if (!posten) return null;
  const jeWagen = stueckeJeWagen(gut);
  // Capacity and hourly intake come from this result rather than directly from `posten`, whereas
  // the full price below is read from `posten`.
  const { kapazitaet_max, abnahme_pro_stunde } = verkaufAngebotMitWerk(datei, posten, gut);
  const nimmt = rechneAbnahme(spiel.zustand, bahnhof, gut);
  // The capacity is given in wagons; times the units per wagon it matches `nimmt`.
  const nimmtHoechstens = kapazitaet_max * jeWagen;
  const stand = `Abnahme ${mengeText(gut, nimmt)} / ${mengeText(gut, nimmtHoechstens)}`;
  // May be empty, in which case the text ends after the current level.
  const mehr = nachschubText(gut, abnahme_pro_stunde);
  return {
    gut,
    nimmt,
    nimmtHoechstens,
    preisJe: rechneErloes(spiel.zustand, bahnhof, gut, 1),
    preisVollJe: (posten.preis_voll ?? posten.preis_pro_waggon) / jeWagen,
    abnahmeText: mehr ? `${stand} · ${mehr}` : stand,
  };
}

const PREISFALL_AB_EURO = 0.5;
const EINZELN_HOECHSTENS_KG = 1000;
const ZEHN = 10;

export function preisfallText({ gut, preisJe, preisVollJe }: Verkaufsangebot): string {
  // The negated comparison also gives no text when a price is NaN. A drop of exactly 0.50 still
  // stays silent.
  if (!(preisJe - preisVollJe > PREISFALL_AB_EURO)) return "";
  return `Was der Ort bekommt, drückt den Preis – bis auf ${einheitsPreisText(gut, preisVollJe)}`;
}

/**
 * One button: `menge` is what gets traded, `text` its label, and `alle` marks the one that takes
 * everything.
 */
interface Verkaufsmenge {
  menge: number;
  text: string;
  alle?: true;
}

/** Die Mengen der Tasten: eine, zehn, alles. Loses geht tonnenweise. */
export function verkaufsmengen(gut: string, verkaeuflich: number): Verkaufsmenge[] {
  const stueckgut = istStueckgut(gut);
  // Loose goods start with up to 1,000 kg: of 3,000 kg the first button takes 1,000 and the last
  // all 3,000. The lower bound of 1 keeps the quantity from being zero.
  const eine = stueckgut ? 1 : Math.max(1, Math.min(verkaeuflich, EINZELN_HOECHSTENS_KG));
  const mengen: Verkaufsmenge[] = [{ menge: eine, text: stueckgut ? `1 ${stueckName(gut)}` : mengeText(gut, eine) }];
  // With exactly ten left this step is skipped, because "alle" already covers it; 20 crates give
  // 1, 10 and all 20.
  if (stueckgut && verkaeuflich > ZEHN) mengen.push({ menge: ZEHN, text: mengeText(gut, ZEHN) });
  if (verkaeuflich > 1) mengen.push({ menge: verkaeuflich, text: `alle ${mengeText(gut, verkaeuflich)}`, alle: true });
  return mengen;
}

/** Ungewollte Ware zählt auch lose in einzelnen Einheiten. */
export function abgabemengen(gut: string, geladen: number): Verkaufsmenge[] {
  const mengen: Verkaufsmenge[] = [{ menge: 1, text: `1 ${stueckName(gut)}` }];
  // Loose goods get no step of ten, only one unit and everything.
  if (istStueckgut(gut) && geladen > ZEHN) mengen.push({ menge: ZEHN, text: mengeText(gut, ZEHN) });
  if (geladen > 1) mengen.push({ menge: geladen, text: `alle ${mengeText(gut, geladen)}`, alle: true });
  return mengen;
}

/** Was der Ort sucht und der Zug nicht hat; wo am meisten Platz ist, zuerst. */
export function gefragtNichtGeladen(spiel: Spiel, bahnhof: string): Verkaufsangebot[] {
  // Compares by good alone, so even a small remainder aboard takes that good off the list.
  const geladen = new Set(spiel.zustand.zugLadung.map(({ gut }) => gut));
  // Free share of the capacity: 5 of 20 gives 0.25. Zero capacity counts as no room instead of
  // dividing by zero.
  const frei = ({ nimmt, nimmtHoechstens }: Verkaufsangebot) => (nimmtHoechstens > 0 ? nimmt / nimmtHoechstens : 0);
  // A null offer becomes an empty list and vanishes in `flatMap`, so the sort sees real offers
  // only.
  return Object.keys(holeBahnhofsdatei(bahnhof)?.gueter?.verkaufen ?? {})
    .filter((gut) => !geladen.has(gut))
    .flatMap((gut) => verkaufsangebot(spiel, bahnhof, gut) ?? [])
    .sort((a, b) => frei(b) - frei(a));
}

/** Ein Handel mit der Ladung; der Name ist zugleich der für den Dienst. */
export type Ladungshandel = (art: "verkaufen" | "zurueck" | "abgeben", menge: number) => void;

export function abladeHinweis({ vorM, zurueckM }: Abladelage): string {
  // Compared with undefined, so a distance of 0 still counts. Metres are rounded up: 12.2 becomes
  // 13, so that the train does not stop short.
  if (vorM !== undefined) {
    return `Zum Abladen ${Math.ceil(vorM)} m vorziehen: der ganze Zug muss am Bahnsteig stehen – ein überlanger fährt durch, bis die Lok am Bahnsteigende steht oder darüber hinaus. Nur wer hier gekauft hat und nicht mehr losfährt, darf auch in der Mitte abladen.`;
  }
  if (zurueckM !== undefined) return "Zum Abladen zurücksetzen – der Zug steht nicht mehr am ganzen Bahnsteig.";
  return "Abladen geht nur am Bahnsteig.";
}
