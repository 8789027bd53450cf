// Das Lager im Depot: einlagern, anhängen und ausbauen.

import {
  holeAusDepotLager,
  ladungGesperrt,
  lagereInDepot,
  naechsterAblauf,
  nenneZuWenig,
  nimmAusLager,
  raeumeAbgelaufene,
  rechneLadeeinheit,
  rechneSpielzeitMs,
  summiereLagerKg,
  zaehleAnhaengbar,
  zaehleEinheiten,
  zaehleEntnahme,
} from "../../stand/buchung/depotLager.ts";
import { postenVon } from "../../stand/buchung/ladung.ts";
import {
  type Ausbaukosten,
  ausbauBaustoffe,
  ausbauKosten,
  fehlendeBaustoffe,
  geplanteKapazitaet,
  naechsterAusbauKg,
  rechneLagerbau,
  rechneLagerKapazitaet,
  schliesseAusbauAb,
} from "../../stand/buchung/lagerausbau.ts";
import { hatDepot } from "../../zug/bau/depotorte.ts";
import { auftraegeIn, BAUTEIL_KG, type Bauteil, bauteileIn, bauteilKgIn } from "../../zug/bau/werkstatt.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { BAUARBEITER_EURO_JE_STUNDE } from "../../zug/personal/personal.ts";
import type { Depotlager, Lagerausbau } from "../../zug/spielzustand.ts";
import { fassungAmZug } from "../../zug/waren/mengen.ts";
import { type Aktionsergebnis, GELUNGEN, KEINE_WAGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { WAGEN_FEHLEN } from "./handel.ts";

export interface Lagerbauteile {
  teil: Bauteil;
  /**
   * Finished pieces only, whereas kg also weighs those in the works.
   */
  da: number;
  /** mit denen, die noch gefertigt werden */
  kg: number;
  inArbeit: { n: number; restMs: number }[];
}

export interface Lagerposten {
  gut: string;
  kg: number;
  anhaengbar: number;
  /** Spielstunden, bis die erste Charge verdirbt */
  restH: number | null;
  /**
   * Always filled, even when there is enough; it is the sentence haengeAusLagerAn refuses with.
   */
  zuWenig: string;
  einheiten: number;
  /** Einheiten, die noch in die Wagen am Zug passen */
  passt: number;
}

export interface Einlagerbares {
  gut: string;
  /**
   * The unbound part if it may be stored, but the whole load if grund is set.
   */
  imZug: number;
  /** warum es nicht ins Lager darf */
  grund: string | null;
}

export interface Ausbauangebot {
  kg: number;
  /**
   * Counted from the planned capacity, so builds still under way are already in it.
   */
  nachKg: number;
  baustoffe: { gut: string; kg: number; fehltKg: number }[];
  kosten: Ausbaukosten;
  mann: number;
  tage: number;
  /**
   * null means lagerAusbauen may start; otherwise it refuses with exactly this sentence.
   */
  grund: string | null;
}

interface Lagerbild {
  depot: string;
  /** Rest aus der Zeit in einer Gesellschaft: hier steht kein Depot mehr */
  nurAbholen: boolean;
  kg: number;
  bauteileKg: number;
  bauteile: Lagerbauteile[];
  /**
   * Capacity with the finished builds only, while ausbau looks ahead from the planned one.
   */
  hoechstKg: number;
  bau: Lagerausbau["bau"];
  ausbau: Ausbauangebot;
  waren: Lagerposten[];
  zug: Einlagerbares[];
}

const NUR_ABHOLEN = "Hier steht kein Depot mehr – die Ware lässt sich nur noch abholen";

const BAUTEILE: readonly Bauteil[] = ["masten", "trommeln"];
const STUNDE_MS = 3_600_000;

function depotHier({ zustand }: Spiel): string {
  return bahnhofSchluesselVon(zustand.aktuellerBahnhofName);
}

/**
 * Callers must go on with the returned value: once the last expired goods are gone, the depot's
 * entry is deleted and the result is undefined, so an empty store and a missing one look the same.
 */
function raeumeLager({ zustand }: Spiel, depot: string): Depotlager | undefined {
  const lager = zustand.depotLager?.[depot];
  if (!lager) return undefined;
  raeumeAbgelaufene(lager, rechneSpielzeitMs(zustand));
  if (Object.keys(lager).length > 0) return lager;
  delete zustand.depotLager?.[depot];
  return undefined;
}

/**
 * Weighs finished pieces and those on order together, because both take up room: 2 finished and 3
 * in the works give da 2 and a kg of 5 * BAUTEIL_KG. Kinds with neither are dropped from the list.
 */
function beschreibeBauteile({ zustand }: Spiel, depot: string, jetztMs: number): Lagerbauteile[] {
  const fertige = bauteileIn(zustand, depot, jetztMs);
  return BAUTEILE.map((teil) => {
    // An order past its finishing time shows 0 remaining, never a negative time.
    const inArbeit = auftraegeIn(zustand, depot)
      .filter((auftrag) => auftrag.teil === teil)
      .map(({ n, fertigMs }) => ({ n, restMs: Math.max(0, fertigMs - jetztMs) }));
    const da = fertige[teil];
    const kg = inArbeit.reduce((summe, { n }) => summe + n, da) * BAUTEIL_KG[teil];
    return { teil, da, kg, inArbeit };
  }).filter(({ kg }) => kg > 0);
}

/**
 * Expects gut to be present in lager. Spoilage runs on game time, while workshop and building run
 * on Date.now(), so the two clocks must not be mixed. An expiry 7,200,000 ms of game time ahead
 * gives restH 2.
 */
function beschreibeWare(spiel: Spiel, lager: Depotlager, gut: string): Lagerposten {
  const ablaufMs = naechsterAblauf(lager[gut]);
  return {
    gut,
    kg: lager[gut].kg,
    anhaengbar: zaehleAnhaengbar(lager, gut),
    restH: ablaufMs === null ? null : (ablaufMs - rechneSpielzeitMs(spiel.zustand)) / STUNDE_MS,
    zuWenig: nenneZuWenig(gut),
    einheiten: zaehleEinheiten(lager, gut),
    passt: spiel.passtNoch(gut),
  };
}

/**
 * Reading this picture also changes the state: expired goods are cleared and finished builds
 * completed first, so that the figures are current. It gives null away from a station, and where
 * there is neither a depot nor anything left to collect.
 */
function depotLagerHier(spiel: Spiel): Lagerbild | null {
  const { zustand } = spiel;
  if (!zustand.zugStehtInBahnhof || !zustand.aktuellerBahnhofName) return null;
  const depot = depotHier(spiel);
  // Clearing comes before the nurAbholen test, so a leftover store whose goods have all expired no
  // longer shows up.
  const lager = raeumeLager(spiel, depot);
  const nurAbholen = !hatDepot(zustand, depot);
  if (nurAbholen && !lager) return null;
  const jetztMs = Date.now();
  const ausbau = zustand.lagerAusbau?.[depot];
  // Must precede rechneLagerKapazitaet, or a build that has just been finished would still be
  // missing from the capacity.
  if (ausbau) schliesseAusbauAb(ausbau, jetztMs);
  const bauteile = beschreibeBauteile(spiel, depot, jetztMs);
  const bauteileKg = bauteilKgIn(zustand, depot);
  const waren = Object.keys(lager ?? {}).map((gut) => beschreibeWare(spiel, lager ?? {}, gut));
  // kg includes the workshop's parts, since they share the room with the goods. Where only
  // collecting is possible, the list for the train stays empty.
  return {
    depot,
    nurAbholen,
    kg: summiereLagerKg(lager) + bauteileKg,
    bauteileKg,
    bauteile,
    hoechstKg: rechneLagerKapazitaet(ausbau),
    bau: ausbau?.bau ?? [],
    ausbau: ausbauAngebot(spiel, geplanteKapazitaet(ausbau), new Map(waren.map(({ gut, kg }) => [gut, kg]))),
    waren: waren.sort((a, b) => b.kg - a.kg),
    zug: nurAbholen ? [] : einlagerbar(spiel),
  };
}

/** Der nächste Ausbau nach allem, woran schon gebaut wird. */
function ausbauAngebot(spiel: Spiel, geplantKg: number, kgJeGut: ReadonlyMap<string, number>): Ausbauangebot {
  const kg = naechsterAusbauKg(geplantKg);
  // Building materials count only if they lie in this store; a load of them on the train does not
  // help until it is stored.
  const fehlend = fehlendeBaustoffe(kg, Object.fromEntries(kgJeGut));
  const kosten = ausbauKosten(kg, BAUARBEITER_EURO_JE_STUNDE);
  const { mann, tage } = rechneLagerbau(kg);
  let grund: string | null = null;
  // Missing materials are named before missing money, so with both lacking the player reads only
  // about the materials.
  if (Object.keys(fehlend).length > 0) grund = "Im Lager fehlen Baustoffe";
  else if (kosten.euro > spiel.zustand.spielerGeldEuro) grund = `Dafür fehlt das Geld (${euroText(kosten.euro)})`;
  const baustoffe = Object.entries(ausbauBaustoffe(kg)).map(([gut, bedarfKg]) => ({
    gut,
    kg: bedarfKg,
    fehltKg: fehlend[gut] ?? 0,
  }));
  return { kg, nachKg: geplantKg + kg, baustoffe, kosten, mann, tage, grund };
}

/** Warum das Lager jetzt nicht zu benutzen ist. */
function lagerOffen(spiel: Spiel): string | null {
  // The depot's own reason comes first; the platform is only looked at when depotOffen has nothing
  // to object.
  return spiel.depotOffen() ?? (spiel.abladen().ok ? null : "Erst ganz an den Bahnsteig fahren");
}

function einlagerbar(spiel: Spiel): Einlagerbares[] {
  return spiel.zustand.zugLadung.map((posten) => {
    const { gut, menge } = posten;
    // With 10 loaded and 4 bound to orders, 6 can be stored. Orders larger than the load give 0,
    // not a negative amount.
    const ungebunden = Math.max(0, menge - spiel.gebundeneMenge(gut));
    const grund = ladungGesperrt(posten) ?? (ungebunden > 0 ? null : "Gehört einem Warenauftrag");
    return { gut, imZug: grund ? menge : ungebunden, grund };
  });
}

function lagereEin(spiel: Spiel, gut: string, einheiten?: number): Aktionsergebnis {
  const { zustand } = spiel;
  const geschlossen = lagerOffen(spiel);
  if (geschlossen) return lehneAb(geschlossen);
  // Without einheiten one loading unit is meant, capped by what is aboard: with 30 loaded and a
  // unit of 50, 30 go in.
  const menge = Math.min(postenVon(zustand, gut)?.menge ?? 0, einheiten ?? rechneLadeeinheit(gut));
  if (!spiel.frei(gut, menge)) return lehneAb("Gehört einem Warenauftrag");
  const depot = depotHier(spiel);
  if (!hatDepot(zustand, depot)) return lehneAb(NUR_ABHOLEN);
  const ausbau = zustand.lagerAusbau?.[depot];
  if (ausbau) schliesseAusbauAb(ausbau, Date.now());
  // Workshop parts are deducted here, goods already stored are not, so platzKg is the room for
  // goods as a whole. The builds are brought up to date just before, for the same reason as in
  // depotLagerHier.
  const platzKg = rechneLagerKapazitaet(ausbau) - bauteilKgIn(zustand, depot);
  const antwort = spiel.lokBleibtStehen(() =>
    lagereInDepot(zustand, depot, gut, rechneSpielzeitMs(zustand), platzKg, menge),
  );
  // A string is the reason for refusal; anything else means the goods were stored, and only then
  // is the game saved.
  if (typeof antwort === "string") return lehneAb(antwort);
  spiel.speichern();
  return GELUNGEN;
}

function haengeAusLagerAn(spiel: Spiel, gut: string, einheiten?: number): Aktionsergebnis {
  const { zustand } = spiel;
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const geschlossen = lagerOffen(spiel);
  if (geschlossen) return lehneAb(geschlossen);
  const depot = depotHier(spiel);
  // Clears first, so that spoiled goods cannot be counted into menge.
  const lager = raeumeLager(spiel, depot);
  const menge = zaehleEntnahme(lager, gut, einheiten);
  // The negated form catches NaN as well as 0.
  if (!(menge > 0)) return lehneAb(nenneZuWenig(gut));
  // Unlike kaufe, no wagons are added on the way: the goods must fit the train as it stands.
  if (fassungAmZug(zustand.gueterwagen, gut) < menge) return lehneAb(WAGEN_FEHLEN);
  spiel.lokBleibtStehen(() => holeAusDepotLager(zustand, depot, gut, rechneSpielzeitMs(zustand), menge));
  // Where the depot is gone, the extension record goes with the last goods. With a depot it stays,
  // as it holds the capacity even of an empty store.
  if (!hatDepot(zustand, depot) && !zustand.depotLager?.[depot]) delete zustand.lagerAusbau?.[depot];
  spiel.speichern();
  return GELUNGEN;
}

function lagerAusbauen(spiel: Spiel): Aktionsergebnis {
  const { zustand } = spiel;
  // Decides on the same picture the player sees, so materials and money were checked against a
  // store that has just been cleared.
  const bild = depotLagerHier(spiel);
  if (!bild) return lehneAb("Nur in einem Depot");
  if (bild.nurAbholen) return lehneAb(NUR_ABHOLEN);
  const { depot, ausbau } = bild;
  if (ausbau.grund) return lehneAb(ausbau.grund);
  const lager = zustand.depotLager?.[depot] ?? {};
  // Materials are taken before paying; grund being null has already settled that both suffice. The
  // withdrawal runs on game time.
  for (const { gut, kg } of ausbau.baustoffe) nimmAusLager(lager, gut, kg, rechneSpielzeitMs(zustand));
  // Drops the depot's entry if the materials were the last goods in it.
  raeumeLager(spiel, depot);
  bezahle(spiel, ausbau.kosten.euro);
  zustand.lagerAusbau ??= {};
  zustand.lagerAusbau[depot] ??= { kg: 0, bau: [] };
  // Joins the queue beside builds still running, with its finish in real time. It raises the
  // capacity only once schliesseAusbauAb has completed it, but counts at once for the next offer.
  zustand.lagerAusbau[depot].bau.push({ kg: ausbau.kg, fertigMs: Date.now() + rechneLagerbau(ausbau.kg).ms });
  spiel.speichern();
  return GELUNGEN;
}

export const lagerMethoden = {
  depotLagerHier,
  ausbauAngebot,
  lagerOffen,
  einlagerbar,
  lagereEin,
  haengeAusLagerAn,
  lagerAusbauen,
};
