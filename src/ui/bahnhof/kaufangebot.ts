// Was es von einer Ware zu kaufen gibt, was davon in den Zug geht und wo sie Gewinn bringt.

import { lagerBekannt } from "../../spiel/gesellschaft/weltlager.ts";
import { schaetzeAbnahme } from "../../spiel/handel/abnehmer.ts";
import type { Nachfrageort } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { kaufbareEinheiten, rechneErloes } from "../../stand/buchung/handel.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import type { Kaufposten } from "../../zug/daten/wirtschaftsdaten.ts";
import { fassungVonArt, stueckeJeWagen, wagenAusStuecken } from "../../zug/waren/mengen.ts";
import { kaufAngebotJetzt } from "../../zug/waren/saisonwerte.ts";
import { istKistengut, istStueckgut, stueckName, wagenartVon } from "../../zug/waren/waren.ts";
import { ganzeZahl, hundertstelZahl, schweizerZahl } from "../bausteine/zahlen.ts";
import { einheitsPreisText, gewichtText, nachschubText, wagenImSatz, warenText } from "./formate.ts";

/** Mengen in Einheiten der Ware. */
export interface Kaufangebot {
  gut: string;
  preisJe: number;
  vorrat: number;
  lagerMax: number;
  /** Wagenladungen je Stunde */
  nachschub: number;
  platz: { amZug: number; ausDepot: number };
  hoechstens: number;
  /** ein voller Wagen */
  voll: number;
}

const NAH_KM = 50;
const ZIELE_HOECHSTENS_WAGEN = 10;
/**
 * Compared with single crates or with wagonloads; above it a rest no longer rounds to 0,00 wagons.
 */
const RABATT_AB = 0.005;

/**
 * The price stands per wagonload and is divided by the units per wagon: 640 Euro for 320 units
 * make 2 Euro each. The store's maximum goes from wagonloads to units, while nachschub stays in
 * wagonloads. hoechstens is the smallest of room, stock and affordable amount, at least 0;
 * kaufgrenze relies on it being an exact copy of one of them.
 */
export function kaufangebot(spiel: Spiel, bahnhof: string, gut: string, posten: Kaufposten): Kaufangebot {
  const jeWagen = stueckeJeWagen(gut);
  const preisJe = posten.preis_pro_waggon / jeWagen;
  const vorrat = kaufbareEinheiten(spiel.zustand, bahnhof, gut);
  const platz = spiel.platzMitDepot(gut);
  const { lager_max, nachschub_pro_stunde } = kaufAngebotJetzt(posten, gut);
  return {
    gut,
    preisJe,
    vorrat,
    lagerMax: lager_max * jeWagen,
    nachschub: nachschub_pro_stunde,
    platz,
    hoechstens: Math.max(0, Math.min(platz.amZug + platz.ausDepot, vorrat, spiel.kaufbar(gut, preisJe))),
    voll: fassungVonArt(gut, wagenartVon(gut)),
  };
}

/**
 * Finds the limit by comparing hoechstens with stock and room; if neither matches, it was the
 * money. With room for 40, a stock of 60 and money for 25, the 25 matches neither. On a tie stock
 * goes before room, and room before money. At 0 the order is empty store, no room, no money.
 */
export function kaufgrenze({ hoechstens, vorrat, platz }: Kaufangebot): string {
  const raum = platz.amZug + platz.ausDepot;
  if (hoechstens > 0) {
    if (hoechstens === vorrat) return "im Lager";
    if (hoechstens !== raum) return "mehr reicht das Geld nicht";
    return platz.ausDepot > 0 ? "Platz in den Wagen am Zug und im Depot" : "Platz in den Wagen am Zug";
  }
  if (vorrat <= 0) return "Lager leer";
  return raum <= 0 ? "kein Platz in passenden Wagen" : "Geld reicht nicht";
}

export function lagerText({ gut, vorrat, lagerMax, nachschub }: Kaufangebot): { stand: string; nachschub: string } {
  // Other goods are shown by weight. For pieces the maximum is rounded, because wagonloads times
  // units need not be whole.
  const stand = istStueckgut(gut)
    ? `${ganzeZahl(vorrat)} / ${ganzeZahl(Math.round(lagerMax))} ${stueckName(gut, 2)}`
    : `${gewichtText(vorrat)} / ${gewichtText(lagerMax)}`;
  return { stand: `Lager ${stand}`, nachschub: nachschubText(gut, nachschub) };
}

/** Nachlass für den, der dem Werk hier Rohstoff gebracht hat. */
export function rabattText(spiel: Spiel, { gut, preisJe }: Kaufangebot): string {
  const menge = spiel.rabattHier(gut);
  const wagen = wagenAusStuecken(gut, menge);
  // Crates are measured singly, the rest in wagonloads. The negated comparison also turns NaN into
  // an empty text.
  if (!((istKistengut(gut) ? menge : wagen) > RABATT_AB)) return "";
  const anteil = spieldaten.werkregeln.werke.rabatt ?? 0.1;
  const wieViel = istKistengut(gut)
    ? warenText(gut, Math.max(1, Math.round(menge)))
    : `${wagen < 10 ? hundertstelZahl(wagen) : ganzeZahl(wagen)} Wagen`;
  const preis = einheitsPreisText(gut, preisJe * (1 - anteil));
  return `${wieViel} aus eurer Lieferung ${Math.round(anteil * 100)}\u00a0% günstiger: ${preis}`;
}

/** Ware ist da, aber kein Wagen, in den sie darf. */
export function wagenWarnung(spiel: Spiel, { gut, vorrat, platz }: Kaufangebot): string {
  if (vorrat <= 0 || platz.amZug + platz.ausDepot > 0) return "";
  const wagen = wagenImSatz(gut);
  const { hier, anhaengen } = spiel.gueterwagenDepot();
  if (!anhaengen) return `Kein ${wagen} frei – im Wagendepot einen kaufen.`;
  if (hier) return `Kein freier ${wagen} am Zug. ${anhaengen}.`;
  // The nearest depot is looked up only if there is none here.
  const depot = spiel.depotHierSchluessel() ? null : spiel.naechstesDepot();
  const naechstes = depot ? `, das nächste: ${depot.name} (${schweizerZahl(depot.km)} km)` : "";
  return `Kein freier ${wagen} am Zug – anhängen geht nur im Depot${naechstes}.`;
}

type Zielsicht = "nah" | "jeKm" | "hoechste";

export interface Kaufziel extends Nachfrageort {
  sicht: Zielsicht;
}

export const SICHT_TEXT: Readonly<Record<Zielsicht, string>> = {
  nah: `Bester Preis je km unter ${NAH_KM} km`,
  jeKm: "Bester Preis je km",
  hoechste: "Höchster Preis",
};

/**
 * Prices are ranges, so places are compared by the middle: 200 to 240 counts as 220.
 */
const mitte = ({ preisVon, preisBis }: Nachfrageort) => (preisVon + preisBis) / 2;

/** Drei Blicke auf den Gewinn; jeder nennt einen Bahnhof, der noch nicht dasteht. */
export function waehleAusSichten(orte: readonly Nachfrageort[], preisJe: number): Kaufziel[] {
  // Gain per km, with at least 1 km as divisor, so a distance of 0 cannot divide by zero.
  const jeKm = (ort: Nachfrageort) => (mitte(ort) - preisJe) / Math.max(1, ort.entfernungKm);
  const nachGewinn = [...orte].sort((a, b) => jeKm(b) - jeKm(a));
  // The order matters: an earlier view takes its station away from the later ones.
  const sichten: [Zielsicht, readonly Nachfrageort[]][] = [
    ["nah", nachGewinn.filter(({ entfernungKm }) => entfernungKm < NAH_KM)],
    ["jeKm", nachGewinn],
    ["hoechste", [...orte].sort((a, b) => mitte(b) - mitte(a))],
  ];
  const ziele: Kaufziel[] = [];
  for (const [sicht, liste] of sichten) {
    const ort = liste.find(({ bahnhof }) => !ziele.some((ziel) => ziel.bahnhof === bahnhof));
    // A view without a free station is left out, so the result holds 0 to 3 entries.
    if (ort) ziele.push({ ...ort, sicht });
  }
  return ziele;
}

export function waehleZiele(spiel: Spiel, angebot: Kaufangebot, gefragt: readonly Nachfrageort[]): Kaufziel[] {
  const { gut, preisJe, vorrat, voll } = angebot;
  const { zustand } = spiel;
  const geht = Math.min(spiel.passtNoch(gut), vorrat, spiel.kaufbar(gut, preisJe));
  // Sample amount a place must still take: what could be bought now, but at least one and at most
  // ten full wagons. With 320 units per wagon, 0 gives 320 and 5000 gives 3200.
  const probe = Math.min(ZIELE_HOECHSTENS_WAGEN * voll, Math.max(voll, geht));
  const nimmtGenug = ({ bahnhof }: Nachfrageort) => {
    const spanne = lagerBekannt(zustand, bahnhof) ? schaetzeAbnahme(zustand, bahnhof, gut) : null;
    // Without a known store there is no estimate and the place stays in; otherwise the upper end
    // of the estimate decides.
    return !spanne || spanne.bis >= probe;
  };
  return waehleAusSichten(gefragt.filter(nimmtGenug), preisJe);
}

export interface Zielertrag {
  von: number;
  bis: number;
  /** was nach dem Einkauf bleibt */
  gewinnVon: number;
  gewinnBis: number;
}

/** Was so viele Einheiten am Ziel bringen; je mehr, desto weniger zahlt der Ort. */
export function zielertrag(
  spiel: Spiel,
  gut: string,
  ziel: Pick<Nachfrageort, "bahnhof" | "preisVon" | "preisBis">,
  menge: number,
  kosten: number,
): Zielertrag {
  const { zustand } = spiel;
  // The proceeds of a single unit are the yardstick for the falling price; an unknown store gives
  // 0, which leaves satt at 1.
  const eine = lagerBekannt(zustand, ziel.bahnhof) ? rechneErloes(zustand, ziel.bahnhof, gut, 1) : 0;
  // Share of the full price that is left for this amount. If one unit brings 2 and 100 bring 150,
  // satt is 0.75; prices of 2 to 3 then give 150 to 225, and with costs of 120 a gain of 30 to
  // 105.
  const satt = eine > 0 ? Math.min(1, rechneErloes(zustand, ziel.bahnhof, gut, menge) / (eine * menge)) : 1;
  const von = ziel.preisVon * menge * satt;
  const bis = ziel.preisBis * menge * satt;
  return { von, bis, gewinnVon: von - kosten, gewinnBis: bis - kosten };
}

/** Was ein Ort noch nimmt; `menge` steht fett. */
export function bedarfText(gut: string, { von, bis }: { von: number; bis: number }): { menge?: string; rest: string } {
  if (bis <= 0) return { rest: "nimmt zurzeit nichts" };
  if (istStueckgut(gut)) {
    const menge = von === bis ? ganzeZahl(bis) : `${ganzeZahl(von)}–${ganzeZahl(bis)}`;
    return { menge, rest: stueckName(gut, bis) };
  }
  return { menge: von === bis ? gewichtText(von) : `${gewichtText(von)} – ${gewichtText(bis)}`, rest: "" };
}
