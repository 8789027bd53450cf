// Schadstellen instand setzen und Neubauten in Auftrag geben. Was nur Geld kostet, ist gleich getan; alles andere wird
// eine Baustelle, die der Zug beliefert.

import {
  auftragErfuellt,
  auftragOffen,
  auftragsFortschritt,
  ausbauMaterial,
  type Bauauftrag,
  ermaessigterPreis,
  type Material,
  type Materialliste,
  offeneWagen,
  reparaturMaterial,
  stelleSchonFertig,
} from "../../zug/bau/bauauftraege.ts";
import { type Schadstelle, schadstellenAm } from "../../zug/bau/schadstellen.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { gleisAb, STELLE, sperrtStelle } from "../../zug/netz/stellengleise.ts";
import { TUNNELPROJEKTE, type Tunnelprojekt } from "../../zug/netz/tunnelprojekte.ts";
import {
  type Baugleisziel,
  type Bauvariante,
  baugleiseAm,
  bauvariantenAm,
  stellenzielAm,
} from "../../zug/netz/varianten.ts";
import {
  BAUAUFTRAG,
  BAUFORTSCHRITT,
  BEHELF,
  EINGESTUERZT,
  FREIGERAEUMT,
  type Freischaltung,
  REPARIERT,
} from "../../zug/netz/weltmarken.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { setzeWeltschluessel } from "../ziele/weltwechsel.ts";
import { reparaturPreis, SCHADSTELLEN_KOSTEN, stufenPreis, ZWEISTUFIGE_STELLEN } from "./schadstellenpreise.ts";
import { mitAbnehmern } from "./schuttstaedte.ts";

/**
 * Mixed into both kinds of offer. Whether auftrag is present decides if a second commission is
 * refused, so it must be missing once nothing is left to do.
 */
interface Auftragslage {
  /** der offene Auftrag */
  auftrag?: Bauauftrag;
  /** das Mitglied der Gesellschaft, das ihn gab */
  auftragVon?: string;
}

/** Die Bahnhöfe, in denen das Gleis bis vor eine gesperrte Stelle beginnt. */
type Gleisbeginn = readonly string[];

export interface Schadstellenangebot extends Schadstelle, Auftragslage {
  /**
   * Price of the next step only, already reduced, and not necessarily of the whole repair.
   */
  preisEuro: number;
  /** was die Güter etwa kosten; fehlt, wenn es keine braucht oder sie niemand verkauft */
  gueterEuro?: number;
  was: string;
  /**
   * Set only for blocked spots of a two-step kind: 1 clears the track, 2 secures it. Without it
   * the repair is done in one go.
   */
  schritt?: 1 | 2;
  gleisAb?: Gleisbeginn;
}

export interface Neubauangebot extends Bauvariante, Tunnelprojekt, Auftragslage {
  gueterEuro?: number;
  /** der Spieler kennt beide Enden */
  erkundet: boolean;
  /** Neubau, der vorher dran ist */
  fehlt?: string;
  /** Ende der Bauzeit in Unix-Sekunden */
  imBauBis?: number;
}

export interface Baustelleneintrag extends Bauauftrag {
  /**
   * Key of the order in bauauftraege: a prefix for the kind, then the id of the spot or the
   * variant.
   */
  schluessel: string;
  gleisAb?: Gleisbeginn;
}

interface Reparaturergebnis extends Aktionsergebnis {
  /** es fehlen noch Güter: dort ist jetzt eine Baustelle */
  auftrag?: true;
}

interface SchadstellenFelder {
  /** Ware und Bahnhöfe -> Preis je Wagenladung */
  preisMerk: Map<string, number | undefined>;
  /**
   * The array of marks for which preisMerk was filled, compared by identity. This works as long as
   * changes to the marks replace the array instead of altering it in place.
   */
  preisMerkNetz: readonly Freischaltung[] | null;
}

/**
 * Creates a new Map per call, so that two games never share remembered prices.
 */
export const schadstellenFelder = (): SchadstellenFelder => ({ preisMerk: new Map(), preisMerkNetz: null });

/**
 * Keeps construction orders apart from repair orders, which share the same record under the prefix
 * STELLE.
 */
const AUSBAU = "ausbau:";
const STUNDE_S = 3600;

/** Der Schlüssel des Auftrags, zu dessen Baustelle dieses Baugleis führt. */
export const baugleisAuftrag = (variante: string) => (variante.startsWith(STELLE) ? variante : AUSBAU + variante);

/** Der Auftrag, solange an ihm noch etwas zu tun ist; ein Mitglied der Gesellschaft kann schneller gewesen sein. */
export function offenerAuftrag({ zustand }: Pick<Spiel, "zustand">, schluessel: string): Bauauftrag | undefined {
  const auftrag = zustand.bauauftraege?.[schluessel];
  return auftrag && !stelleSchonFertig(zustand, auftrag) ? auftrag : undefined;
}

/**
 * Returns an empty object when nothing is open, so that spreading it into an offer adds no keys.
 * The buyers for hauled-off material are worked out as seen from the station hier.
 */
function auftragslage(spiel: Spiel, schluessel: string, hier: string): Auftragslage {
  const offener = offenerAuftrag(spiel, schluessel);
  if (!offener) return {};
  const auftrag = mitAbnehmern(spiel, offener, hier);
  const auftragVon = spiel.zustand.gesellschaftsBau?.auftragVon?.[schluessel];
  return auftragVon === undefined ? { auftrag } : { auftrag, auftragVon };
}

// --- Was die Güter kosten

/** Entfernung von den Bahnhöfen zu jedem anderen, die nächsten zuerst. */
function nachEntfernung(bahnhoefe: readonly string[], freischaltungen: readonly Freischaltung[]): string[] {
  // The given stations start at distance 0, so their own goods are considered first.
  const weite = new Map<string, number>(bahnhoefe.map((ort) => [ort, 0]));
  for (const ort of bahnhoefe) {
    for (const [ziel, m] of alleWege(ort, freischaltungen).laenge) {
      // Keeps the shorter way when several starting stations reach the same place: 12000 m from
      // one and 8000 m from the other count as 8000.
      if (m < (weite.get(ziel) ?? Number.POSITIVE_INFINITY)) weite.set(ziel, m);
    }
  }
  return [...weite].sort((a, b) => a[1] - b[1]).map(([ort]) => ort);
}

/**
 * Takes the first seller in order of distance, even if one further away is cheaper. The result is
 * undefined when no reachable station sells the goods.
 */
function sucheNaechstenPreis(
  gut: string,
  bahnhoefe: readonly string[],
  freischaltungen: readonly Freischaltung[],
): number | undefined {
  for (const ort of nachEntfernung(bahnhoefe, freischaltungen)) {
    const angebote = holeBahnhofsdatei(ort)?.gueter?.kaufen ?? {};
    if (Object.hasOwn(angebote, gut)) return angebote[gut].preis_pro_waggon;
  }
  return undefined;
}

/** Preis je Wagenladung am nächsten Bahnhof, der die Ware verkauft. */
function naechsterPreis(spiel: Spiel, gut: string, bahnhoefe: readonly string[]): number | undefined {
  const { freischaltungen } = spiel.zustand;
  // New or closed tracks change the distances and thus the nearest seller, so a different array of
  // marks discards all remembered prices.
  if (spiel.preisMerkNetz !== freischaltungen) {
    spiel.preisMerk.clear();
    spiel.preisMerkNetz = freischaltungen;
  }
  const marke = [gut, ...bahnhoefe].join("|");
  // Asks has and not get, because undefined is a valid result: goods nobody sells would otherwise
  // trigger the full search on every call.
  if (!spiel.preisMerk.has(marke)) spiel.preisMerk.set(marke, sucheNaechstenPreis(gut, bahnhoefe, freischaltungen));
  return spiel.preisMerk.get(marke);
}

/** Was die Güter einer Baustelle in ihrer Nähe etwa kosten. */
function gueterEuro(spiel: Spiel, liefern: Materialliste, bahnhoefe: readonly string[]): number | undefined {
  let summe = 0;
  for (const [gut, wagen] of Object.entries(liefern)) {
    const preis = naechsterPreis(spiel, gut, bahnhoefe);
    // A single unknown price drops the whole estimate; a partial sum would look too cheap.
    if (preis === undefined) return undefined;
    summe += wagen * preis;
  }
  return summe > 0 ? Math.round(summe) : undefined;
}

// --- Schadstellen

function bietePreis(spiel: Spiel, stelle: Schadstelle, hier: string): Schadstellenangebot {
  const { art, laengeM, von, nach } = stelle;
  // A fixed price on the spot takes precedence over the one by kind and length. The reduction
  // comes before the split into steps, so both steps share the reduced total.
  const preisEuro = ermaessigterPreis(stelle.preisEuro ?? reparaturPreis(art, laengeM) ?? 0);
  // The order of the spreads matters: preisEuro comes after the spot's own fields and replaces its
  // unreduced price.
  const angebot: Schadstellenangebot = {
    ...stelle,
    ...auftragslage(spiel, STELLE + stelle.id, hier),
    preisEuro,
    was: SCHADSTELLEN_KOSTEN[art]?.was ?? "",
    gleisAb: gleisAb(stelle.id, spiel.zustand.freischaltungen),
  };
  // Depends on a cleared spot still being reported as blocked; otherwise step 2 would be offered
  // as a complete repair at the full price.
  if (stelle.gesperrt && Object.hasOwn(ZWEISTUFIGE_STELLEN, art)) {
    angebot.schritt = stelle.freigeraeumt ? 2 : 1;
    angebot.preisEuro = stufenPreis(art, preisEuro, angebot.schritt);
    if (angebot.schritt === 1) angebot.was = ZWEISTUFIGE_STELLEN[art].was;
  }
  // Must follow the choice of step, since clearing and securing need different material.
  const gueter = gueterEuro(spiel, reparaturMaterial(art, laengeM, angebot.schritt).liefern, [von, nach]);
  if (gueter !== undefined) angebot.gueterEuro = gueter;
  return angebot;
}

function schadstellenHier(spiel: Spiel, bahnhof: string): Schadstellenangebot[] {
  return schadstellenAm(bahnhof, spiel.zustand.freischaltungen).map((stelle) => bietePreis(spiel, stelle, bahnhof));
}

/**
 * Leaves out what eroeffneBaustelle works out itself: material lists, buyers and the total of
 * wagons.
 */
type Auftragskopf = Omit<Bauauftrag, keyof Material | "abnehmer" | "gesamtWagen">;

function eroeffneBaustelle(
  spiel: Spiel,
  schluessel: string,
  auftrag: Auftragskopf,
  { liefern, abfahren }: Material,
  hier: string,
): void {
  const { zustand } = spiel;
  // The lists are copied, so counting down deliveries does not reach the caller's material.
  // gesamtWagen holds the total at the start, for example 17 for 17 wagons of Schutt.
  const neu: Bauauftrag = {
    ...auftrag,
    liefern: { ...liefern },
    abfahren: { ...abfahren },
    gesamtWagen: offeneWagen({ liefern, abfahren }),
  };
  if (Object.keys(abfahren).length > 0) neu.abnehmer = mitAbnehmern(spiel, neu, hier).abnehmer;
  // An existing order under the same key would be overwritten together with its progress, so
  // callers must refuse a second commission beforehand.
  zustand.bauauftraege = { ...zustand.bauauftraege, [schluessel]: neu };
  // Comes after storing the order, because the marks are derived from bauauftraege.
  setzeBaustellenMarken(spiel);
}

/**
 * Makes all refusals before any money is taken. The spot is looked up among this station's current
 * offers, so price and step come from the game state and not from the caller. What then needs no
 * material is finished at once; otherwise a site opens.
 */
function repariereStelle(spiel: Spiel, bahnhof: string, id: string): Reparaturergebnis {
  const zu = spiel.depotOffen();
  if (zu) return lehneAb(zu);
  const stelle = schadstellenHier(spiel, bahnhof).find((kandidat) => kandidat.id === id);
  if (!stelle) return lehneAb("Diese Stelle liegt nicht an diesem Bahnhof");
  if (stelle.repariert) return lehneAb("Schon instand gesetzt");
  if (stelle.auftrag) return lehneAb("Schon beauftragt – es fehlen noch Güter");
  const { art, name, laengeM, schritt, preisEuro, von, nach } = stelle;
  if (spiel.zustand.spielerGeldEuro < preisEuro) return lehneAb(ZU_WENIG_GELD);
  bezahle(spiel, preisEuro);
  // A collapsed spot gets a temporary bridge. The flag travels with the order, so that closing it
  // later sets the matching mark.
  const behelf = art === "eingestuerzt";
  const material = reparaturMaterial(art, laengeM, schritt);
  if (!auftragOffen(material)) {
    setzeStelleInstand(spiel, id, schritt, behelf);
    spiel.speichern();
    return GELUNGEN;
  }
  const auftrag: Auftragskopf = {
    art: "stelle",
    ziel: id,
    name: behelf ? "Behelfsbrücke" : name,
    bahnhoefe: [von, nach],
  };
  if (schritt) auftrag.schritt = schritt;
  if (behelf) auftrag.behelf = true;
  eroeffneBaustelle(spiel, STELLE + id, auftrag, material, bahnhof);
  spiel.speichern();
  return { erfolg: true, auftrag: true };
}

/** Trägt die fertige Reparatur ein; der Zug findet die Stelle gleich so vor. */
export function setzeStelleInstand(spiel: Spiel, id: string, schritt?: number, behelf = false): void {
  // Collects the marks that must go. The new mark is among them too, so that it is appended once
  // even if it already existed.
  const weg = new Set<Freischaltung>();
  let neu = REPARIERT + id;
  // Clearing is only an intermediate state and takes precedence over behelf. Step 2 and repairs
  // without steps both end in the repaired mark.
  if (schritt === 1) {
    neu = FREIGERAEUMT + id;
  } else if (behelf) {
    weg.add(EINGESTUERZT + id);
    neu = BEHELF + id;
  } else {
    weg.add(FREIGERAEUMT + id);
  }
  weg.add(neu);
  // Old and new marks are exchanged in a single call: ["freigeraeumt:x"] with step 2 becomes
  // ["repariert:x"], with no state in between.
  setzeWeltschluessel(spiel, [...spiel.zustand.freischaltungen.filter((marke) => !weg.has(marke)), neu]);
}

// --- Neubauten

function bauvariantenHier(spiel: Spiel, bahnhof: string): Neubauangebot[] {
  const { freischaltungen, ausbauten } = spiel.zustand;
  const erkundete = spiel.aufgedeckteBahnhoefe();
  // Variants without an entry in TUNNELPROJEKTE are dropped first, so the lookup by variant below
  // finds a project.
  return bauvariantenAm(bahnhof, freischaltungen)
    .filter(({ variante }) => Object.hasOwn(TUNNELPROJEKTE, variante))
    .map((neubau) => {
      const { variante, von, nach } = neubau;
      const projekt = TUNNELPROJEKTE[variante];
      const { erstNach } = projekt;
      // preisEuro follows the spread of the project and replaces its list price with the reduced
      // one. The material is still derived from the list price, so a reduction does not make the
      // site smaller.
      return {
        ...neubau,
        ...projekt,
        ...auftragslage(spiel, AUSBAU + variante, bahnhof),
        preisEuro: ermaessigterPreis(projekt.preisEuro),
        gueterEuro: gueterEuro(spiel, ausbauMaterial(projekt.preisEuro).liefern, [von, nach]),
        erkundet: erkundete.includes(von) && erkundete.includes(nach),
        fehlt: erstNach && !freischaltungen.includes(erstNach) ? TUNNELPROJEKTE[erstNach].titel : undefined,
        imBauBis: ausbauten?.[variante],
      };
    });
}

/**
 * Returns the first obstacle in a fixed order, or null when building may start. Money comes last,
 * so the player learns of a missing predecessor or an unknown station before saving up.
 */
function neubauHindernis(spiel: Spiel, neubau: Neubauangebot): string | null {
  const { gebaut, imBauBis, auftrag, fehlt, erkundet, von, nach, preisEuro } = neubau;
  if (gebaut) return "Schon gebaut";
  // Either one suffices: the material may be complete while time still runs, or the time may be up
  // while wagons are missing.
  if (imBauBis !== undefined || auftrag) return "Schon im Bau";
  if (fehlt) return `Erst nach dem Bau: ${fehlt}`;
  if (!erkundet) return `Erst baubar, wenn der Zug in ${bahnhofsName(von)} und ${bahnhofsName(nach)} war`;
  return spiel.zustand.spielerGeldEuro < preisEuro ? ZU_WENIG_GELD : null;
}

function baueVariante(spiel: Spiel, bahnhof: string, variante: string): Aktionsergebnis {
  const { zustand } = spiel;
  const zu = spiel.depotOffen();
  if (zu) return lehneAb(zu);
  const neubau = bauvariantenHier(spiel, bahnhof).find((kandidat) => kandidat.variante === variante);
  if (!neubau) return lehneAb("Diese Strecke beginnt nicht an diesem Bahnhof");
  const hindernis = neubauHindernis(spiel, neubau);
  if (hindernis) return lehneAb(hindernis);
  const { titel, von, nach, bauStunden } = neubau;
  bezahle(spiel, neubau.preisEuro);
  eroeffneBaustelle(
    spiel,
    AUSBAU + variante,
    { art: "ausbau", ziel: variante, name: titel, bahnhoefe: [von, nach] },
    ausbauMaterial(TUNNELPROJEKTE[variante].preisEuro),
    bahnhof,
  );
  // The time runs from the order, in parallel with the deliveries: 8 hours add 28800 seconds.
  // Without bauStunden there is no entry, and the line opens as soon as its order is closed.
  if (bauStunden) {
    zustand.ausbauten = { ...zustand.ausbauten, [variante]: Math.floor(holeUnixzeit()) + bauStunden * STUNDE_S };
  }
  spiel.speichern();
  return GELUNGEN;
}

/** Öffnet die Neubauten, deren Bauzeit um ist und denen kein Material mehr fehlt. Läuft mit jedem Bild. */
function nimmAusbautenInBetrieb(spiel: Spiel, jetztS: number = holeUnixzeit()): string[] {
  const { zustand } = spiel;
  const fertige: string[] = [];
  for (const variante in zustand.ausbauten) {
    // Both conditions must hold. An order counts as open here until schliesseAuftragAb removes it,
    // even if its lists are already at zero.
    if (zustand.ausbauten[variante] <= jetztS && !zustand.bauauftraege?.[AUSBAU + variante]) fertige.push(variante);
  }
  // The usual case on each frame: leave before anything is written or saved.
  if (fertige.length === 0) return fertige;
  const uebrige = Object.entries(zustand.ausbauten ?? {}).filter(([variante]) => !fertige.includes(variante));
  // Goes back to undefined when nothing is left, as bauauftraege does.
  zustand.ausbauten = uebrige.length > 0 ? Object.fromEntries(uebrige) : undefined;
  // The Set prevents a double entry if the variant is already unlocked.
  setzeWeltschluessel(spiel, [...new Set([...zustand.freischaltungen, ...fertige])]);
  spiel.speichern();
  return fertige;
}

// --- Aufträge abschließen

function schliesseAuftragAb(spiel: Spiel, schluessel: string): boolean {
  // Returns true when the order was removed, which does not mean that a new line is open yet; its
  // building time may still be running.
  const { zustand } = spiel;
  const auftrag = zustand.bauauftraege?.[schluessel];
  if (!auftrag || !auftragErfuellt(auftrag)) return false;
  const { [schluessel]: _fertig, ...offene } = zustand.bauauftraege ?? {};
  zustand.bauauftraege = Object.keys(offene).length > 0 ? offene : undefined;
  // The order has to be out of the state by now, otherwise its mark would be set again. The marks
  // for the result follow only afterwards.
  setzeBaustellenMarken(spiel);
  const { art, ziel, schritt, behelf } = auftrag;
  if (art === "stelle") {
    setzeStelleInstand(spiel, ziel, schritt, behelf);
  } else if (zustand.ausbauten?.[ziel] === undefined && !zustand.freischaltungen.includes(ziel)) {
    // Without a running building time the last delivery opens the line directly.
    setzeWeltschluessel(spiel, [...zustand.freischaltungen, ziel]);
  } else {
    // With a building time the line opens here only if the time is already up; otherwise a later
    // frame does it.
    nimmAusbautenInBetrieb(spiel);
  }
  return true;
}

const istBaumarke = (marke: Freischaltung): boolean => marke.startsWith(BAUAUFTRAG) || marke.startsWith(BAUFORTSCHRITT);

/** Karte, Strecke und 3D-Welt erfahren von den Baustellen nur durch Weltschlüssel. */
function setzeBaustellenMarken(spiel: Spiel): void {
  const { zustand } = spiel;
  const bisher = zustand.freischaltungen;
  // Site marks are rebuilt completely from the orders, so those of closed orders vanish without
  // being tracked one by one.
  const marken = bisher.filter((marke) => !istBaumarke(marke));
  for (const [schluessel, auftrag] of Object.entries(zustand.bauauftraege ?? {})) {
    if (stelleSchonFertig(zustand, auftrag)) continue;
    marken.push(BAUAUFTRAG + schluessel);
    if (auftrag.art !== "ausbau") continue;
    // Progress is rounded down to tenths: 0.37 becomes 3. The mark therefore changes only when a
    // tenth is passed, not with each wagon regardless of size.
    marken.push(`${BAUFORTSCHRITT}${auftrag.ziel}:${Math.floor(auftragsFortschritt(auftrag) * 10)}`);
  }
  // Identical marks in the same order leave the array untouched, which also keeps the remembered
  // prices valid and spares a change of the world.
  if (marken.length === bisher.length && marken.every((marke, i) => marke === bisher[i])) return;
  setzeWeltschluessel(spiel, marken);
}

// --- Was der Bahnhof davon zeigt

function baustellenHier(spiel: Spiel, bahnhof: string): Baustelleneintrag[] {
  const { bauauftraege = {}, freischaltungen } = spiel.zustand;
  // Eine Stelle hinter einem Abzweig liegt zwischen anderen Namen und wird doch von hier aus beauftragt.
  const stellen = new Set(schadstellenAm(bahnhof, freischaltungen).map(({ id }) => STELLE + id));
  // An order appears if the station is one of its ends or if its spot is reported here. Those with
  // nothing left to do are dropped.
  return Object.entries(bauauftraege)
    .filter(([schluessel, { bahnhoefe }]) => bahnhoefe.includes(bahnhof) || stellen.has(schluessel))
    .filter(([schluessel]) => offenerAuftrag(spiel, schluessel))
    .map(([schluessel, auftrag]) => ({
      schluessel,
      ...mitAbnehmern(spiel, auftrag, bahnhof),
      gleisAb: auftrag.art === "stelle" ? gleisAb(auftrag.ziel, freischaltungen) : undefined,
    }));
}

/** Gleise zu den Baustellen der Neubauten und vor gesperrte Stellen; ohne Auftrag führt dort keines hin. */
function baugleiseHier(spiel: Spiel, bahnhof: string): Baugleisziel[] {
  const { bauauftraege = {}, freischaltungen } = spiel.zustand;
  // Only spots that still block the track get a destination of their own; a missing one becomes an
  // empty list, which flatMap removes.
  const gesperrte = Object.values(bauauftraege)
    .filter(({ art, ziel }) => art === "stelle" && sperrtStelle(ziel, freischaltungen))
    .flatMap(({ ziel }) => stellenzielAm(ziel, bahnhof, freischaltungen) ?? []);
  return [...baugleiseAm(bahnhof), ...gesperrte].filter(({ variante }) =>
    offenerAuftrag(spiel, baugleisAuftrag(variante)),
  );
}

/**
 * Each function takes the game as its first parameter, yet is called on the game without it, as in
 * spiel.repariereStelle(bahnhof, id). setzeStelleInstand is not among them and is imported
 * directly.
 */
export const schadstellenMethoden = {
  gueterEuro,
  schadstellenHier,
  repariereStelle,
  bauvariantenHier,
  baueVariante,
  nimmAusbautenInBetrieb,
  schliesseAuftragAb,
  setzeBaustellenMarken,
  baustellenHier,
  baugleiseHier,
};
