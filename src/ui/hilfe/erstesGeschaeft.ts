// Womit ein neuer Spieler am schnellsten etwas verdient: eine Wagenladung zum nächsten Halt, der sie braucht.
import { listeStreckenBahnhoefe } from "../../lauf/strecke/streckenorte.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { frischeBahnhofslager } from "../../stand/buchung/bahnhofslager.ts";
import { rechneErloes } from "../../stand/buchung/handel.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { umkreis } from "../../zug/netz/pfade.ts";
import { bahnhofsName, knoten } from "../../zug/netz/schluessel.ts";
import { holeStreckenprofil, streckenName } from "../../zug/strecke/profil.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";

export interface Geschaeft {
  gut: string;
  /** Schlüssel des Halts, der die Ware nimmt */
  halt: string;
  haltName: string;
  km: number;
  gewinnEuro: number;
  /** Ein ganzer Wagen wäre zu teuer: So viel genügt. */
  teilmenge?: number;
  /** sonst muss der Spieler den Halt erst als Ziel wählen */
  anDerStrecke: boolean;
}

/** So viel lohnt die Fahrt schon am nächsten Halt. */
const GENUG_EURO = 250;
/** Es soll Geld für Kohle und einen Fehler übrig bleiben. */
const HOECHSTENS_VOM_GELD = 0.6;

/** So viele Halte rundum kommen in Frage, wenn an der Strecke keiner etwas nimmt. */
const NACHBARN = 12;
const UMWEG_M = 500;
/** Ein langes Gefälle wie dieses hält die Bremse der ersten Lok nicht. */
const HOECHSTENS_BERGAB = 0.006;
/** Steiler kommt sie bei Regen mit einem vollen Wagen nicht hinauf, und einen Sandstreuer hat sie nicht. */
const HOECHSTENS_BERGAUF = 0.01;
const RAMPE_M = 200;

interface Absatzort {
  name: string;
  distanzM: number;
  anDerStrecke: boolean;
}

interface Steigungsstueck {
  start: number;
  end: number;
  steigung: number;
}

function steigtM(stuecke: readonly Steigungsstueck[], vonM: number, bisM: number): number {
  const hoehenM = stuecke.map(
    ({ start, end, steigung }) => steigung * Math.max(0, Math.min(end, bisM) - Math.max(start, vonM)),
  );
  return hoehenM.reduce((summe, m) => summe + m, 0);
}

function istZuSteil(stuecke: readonly Steigungsstueck[], vonM: number, bisM: number): boolean {
  if (steigtM(stuecke, vonM, bisM) < -HOECHSTENS_BERGAB * (bisM - vonM)) return true;
  return stuecke.some(({ start }) => {
    const abM = Math.max(vonM, start);
    return abM < bisM && steigtM(stuecke, abM, Math.min(bisM, abM + RAMPE_M)) > HOECHSTENS_BERGAUF * RAMPE_M;
  });
}

/** Halte vor der Lok, der nächste zuerst, mit dem Weg bis ans Ende ihres Bahnsteigs. */
function halteVoraus(spiel: Spiel): Absatzort[] {
  const spitzeM = spiel.lokSpitzeM();
  const steigungen = spiel.strecke.segmente
    .filter(({ type }) => type === "grade")
    .map(({ start, end, params }) => ({ start, end, steigung: params.slope ?? 0 }));
  return listeStreckenBahnhoefe(spiel.strecke)
    .filter(({ startM, endeM }) => endeM > spitzeM && !istZuSteil(steigungen, spitzeM, startM))
    .map(({ name, endeM }) => ({ name, distanzM: endeM - spitzeM, anDerStrecke: true }));
}

/** Halte an anderen Strecken, der nächste zuerst; wo der Zug unterwegs wenden müsste, ist der Weg weiter. */
function* halteRundum(hier: string): Generator<Absatzort> {
  for (const [name, gleisM] of umkreis(hier, knoten, abschnitte, NACHBARN).halte) {
    const profil = name === hier ? null : holeStreckenprofil(streckenName(hier, name));
    const distanzM = profil?.ziel_m ?? profil?.laenge_m ?? 0;
    if (!profil || distanzM > gleisM + UMWEG_M) continue;
    const steigungen = profil.segmente
      .filter(({ type }) => type === "grade")
      .map(({ start_m = 0, end_m = 0, params }) => ({ start: start_m, end: end_m, steigung: params?.slope ?? 0 }));
    if (!istZuSteil(steigungen, 0, distanzM)) yield { name, distanzM, anDerStrecke: false };
  }
}

export function nimmtAb(bahnhof: string, gut: string): boolean {
  return holeBahnhofsdatei(bahnhof)?.gueter?.verkaufen?.[gut] !== undefined;
}

export const sucheErstesGeschaeft = (spiel: Spiel) => rechneDurch(sucheGeschaeftInSchritten(spiel));

export function* sucheGeschaeftInSchritten(spiel: Spiel): Generator<void, Geschaeft | null> {
  const anDerStrecke = yield* findeBestes(spiel, halteVoraus(spiel));
  if (anDerStrecke) return anDerStrecke;
  const hier = spiel.zustand.aktuellerBahnhofName;
  return (yield* findeBestes(spiel, halteRundum(hier))) ?? (yield* findeBestes(spiel, halteRundum(hier), true));
}

function* findeBestes(spiel: Spiel, orte: Iterable<Absatzort>, inTeilen = false): Generator<void, Geschaeft | null> {
  const { zustand } = spiel;
  const hier = zustand.aktuellerBahnhofName;
  const angebote = Object.entries(holeBahnhofsdatei(hier)?.gueter?.kaufen ?? {});
  const wagen = [...zustand.gueterwagen, ...zustand.gueterwagenImDepot];
  let bestes: Geschaeft | null = null;
  for (const { name, distanzM, anDerStrecke } of orte) {
    const datei = holeBahnhofsdatei(name);
    if (!datei || name === hier) continue;
    yield;
    frischeBahnhofslager(zustand, datei.name, datei, new Date());
    yield;
    for (const [gut, { preis_pro_waggon }] of angebote) {
      const art = wagenartVon(gut);
      if (!nimmtAb(name, gut) || !wagen.some((w) => w.art === art)) continue;
      const ganzerWagen = fassungVonArt(gut, art);
      const preis = preis_pro_waggon / stueckeJeWagen(gut);
      const bezahlbar = Math.floor((zustand.spielerGeldEuro * HOECHSTENS_VOM_GELD) / preis);
      const teilmenge = inTeilen && bezahlbar < ganzerWagen ? bezahlbar : undefined;
      const menge = teilmenge ?? ganzerWagen;
      if (!(menge > 0) || menge > bezahlbar) continue;
      const kosten = preis * menge;
      const gewinnEuro = Math.round(rechneErloes(zustand, datei.name, gut, menge) - kosten);
      if (gewinnEuro > (bestes?.gewinnEuro ?? 0)) {
        const km = Math.round(distanzM / 100) / 10;
        bestes = { gut, halt: name, haltName: bahnhofsName(name), km, gewinnEuro, teilmenge, anDerStrecke };
      }
    }
    if (bestes && bestes.gewinnEuro >= GENUG_EURO) return bestes;
  }
  return bestes;
}
