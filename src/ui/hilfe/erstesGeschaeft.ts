// Womit ein neuer Spieler am schnellsten etwas verdient: eine Wagenladung zum nächsten Halt, der sie braucht.
import { listeStreckenBahnhoefe } from "../../lauf/strecke/streckenorte";
import type { Spiel } from "../../spiel/spiel";
import { frischeBahnhofslager } from "../../stand/buchung/bahnhofslager";
import { rechneErloes } from "../../stand/buchung/handel";
import { rechneDurch } from "../../zug/grund/scheiben";
import { bahnhofsName } from "../../zug/netz/schluessel";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei";
import { fassungVonArt, stueckeJeWagen } from "../../zug/waren/mengen";
import { wagenartVon } from "../../zug/waren/waren";

export interface Geschaeft {
  gut: string;
  /** Schlüssel des Halts, der die Ware nimmt */
  halt: string;
  haltName: string;
  km: number;
  gewinnEuro: number;
}

/** So viel lohnt die Fahrt schon am nächsten Halt. */
const GENUG_EURO = 250;
/** Es soll Geld für Kohle und einen Fehler übrig bleiben. */
const HOECHSTENS_VOM_GELD = 0.6;

/** Halte vor der Lok, der nächste zuerst, mit dem Weg bis ans Ende ihres Bahnsteigs. */
function halteVoraus(spiel: Spiel): { name: string; distanzM: number }[] {
  const spitzeM = spiel.lokSpitzeM();
  return listeStreckenBahnhoefe(spiel.strecke)
    .map(({ name, endeM }) => ({ name, distanzM: endeM - spitzeM }))
    .filter(({ distanzM }) => distanzM > 0);
}

export function nimmtAb(bahnhof: string, gut: string): boolean {
  return holeBahnhofsdatei(bahnhof)?.gueter?.verkaufen?.[gut] !== undefined;
}

export function bietetAn(bahnhof: string, gut: string): boolean {
  return holeBahnhofsdatei(bahnhof)?.gueter?.kaufen?.[gut] !== undefined;
}

export const sucheErstesGeschaeft = (spiel: Spiel) => rechneDurch(sucheGeschaeftInSchritten(spiel));

export function* sucheGeschaeftInSchritten(spiel: Spiel): Generator<void, Geschaeft | null> {
  const hier = spiel.zustand.aktuellerBahnhofName;
  const angebote = Object.entries(holeBahnhofsdatei(hier)?.gueter?.kaufen ?? {});
  const { zustand } = spiel;
  const wagen = [...zustand.gueterwagen, ...zustand.gueterwagenImDepot];
  let bestes: Geschaeft | null = null;
  for (const { name, distanzM } of halteVoraus(spiel)) {
    const datei = holeBahnhofsdatei(name);
    if (!datei || name === hier) continue;
    yield;
    frischeBahnhofslager(zustand, datei.name, datei, new Date());
    yield;
    for (const [gut, { preis_pro_waggon }] of angebote) {
      const art = wagenartVon(gut);
      if (!nimmtAb(name, gut) || !wagen.some((w) => w.art === art)) continue;
      const menge = fassungVonArt(gut, art);
      const kosten = (preis_pro_waggon / stueckeJeWagen(gut)) * menge;
      if (!(menge > 0) || kosten > zustand.spielerGeldEuro * HOECHSTENS_VOM_GELD) continue;
      const gewinnEuro = Math.round(rechneErloes(zustand, datei.name, gut, menge) - kosten);
      if (gewinnEuro > (bestes?.gewinnEuro ?? 0)) {
        bestes = { gut, halt: name, haltName: bahnhofsName(name), km: Math.round(distanzM / 100) / 10, gewinnEuro };
      }
    }
    if (bestes && bestes.gewinnEuro >= GENUG_EURO) return bestes;
  }
  return bestes;
}
