// Wie Warenaufträge in Sätzen stehen.
import type { Spiel } from "../../spiel/spiel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { stueckWort } from "../../zug/waren/mengen.ts";
import { istStueckgut, nenneWare } from "../../zug/waren/waren.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { ganzeZahl, zehntelZahl } from "../bausteine/zahlen.ts";

export { zielName as zielText };

const STUNDE_MS = 3_600_000;
const TONNEN_AB_KG = 500;

export function fristDauerText(ms: number): string {
  // Rounding comes before the comparison, so 23.5 hours already count as 24 and read "1 Tag".
  const stunden = Math.round(ms / STUNDE_MS);
  if (stunden < 24) return `${stunden} h`;
  // Exactly one day needs the singular; 36 hours give "1,5 Tage".
  return stunden === 24 ? "1 Tag" : `${zehntelZahl(stunden / 24)} Tage`;
}

type Warenmenge = Pick<Warenauftrag, "gut" | "menge">;

/** Nur die Menge, ohne den Namen der Ware. */
function auftragsMenge({ gut, menge }: Warenmenge): string {
  if (istStueckgut(gut)) return `${ganzeZahl(menge)} ${stueckWort(gut, menge)}`;
  // Below 500 the weight stays in kilograms, from there on it is given in tenths of a tonne: 499
  // kg, but 1,250 kg become 1,3 t.
  return menge < TONNEN_AB_KG ? `${ganzeZahl(menge)} kg` : `${zehntelZahl(menge / 1000)} t`;
}

export const auftragsMengeText = (auftrag: Warenmenge) => nenneWare(auftragsMenge(auftrag), auftrag.gut);

export const bonusText = ({ bonus }: Pick<Warenauftrag, "bonus">) => `${Math.round(bonus * 100)}\u00a0% Bonus`;

/** Minuten, die noch bleiben; unter einer steht nie. */
export const restMinuten = (bisMs: number, jetztMs: number) => Math.max(1, Math.ceil((bisMs - jetztMs) / 60_000));

/** Was der Bahnhof anbietet und der Spieler noch nicht genommen hat. */
export function angeboteHier(spiel: Spiel, bahnhof: string) {
  // The list may be missing; a set built from undefined is empty, and then every offer remains.
  const genommen = new Set(spiel.zustand.warenAuftraege?.map(({ id }) => id));
  return spiel.warenAuftraegeHier(bahnhof).filter(({ id }) => !genommen.has(id));
}

export function offeneAuftraegeHier(spiel: Spiel, bahnhof: string): number {
  // `angeboteHier` also passes on offers in another state; only the open ones are counted here.
  return angeboteHier(spiel, bahnhof).filter(({ stand }) => stand.art === "offen").length;
}

interface Auftragskurz {
  text: string;
  ziel: string;
}

/** Der Auftrag, der am meisten drängt. */
export function aktuellerAuftrag({ zustand }: Pick<Spiel, "zustand">): Auftragskurz | undefined {
  const auftraege = zustand.warenAuftraege ?? [];
  if (auftraege.length === 0) return undefined;
  // An order without a deadline counts as endless and so never displaces another.
  const rest = ({ restS = Number.POSITIVE_INFINITY }: Warenauftrag) => restS;
  // The strict comparison keeps the earlier order when two have equally little time left.
  const eiligster = auftraege.reduce((a, b) => (rest(b) < rest(a) ? b : a));
  // Counts the orders not shown: three in hand give (+2).
  const weitere = auftraege.length > 1 ? ` (+${auftraege.length - 1})` : "";
  return { text: `${auftragsMengeText(eiligster)} nach ${zielName(eiligster.ziel)}${weitere}`, ziel: eiligster.ziel };
}
