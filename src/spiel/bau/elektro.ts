// Elektrifizierung am Bahnhof: was die Werkstatt fertigt und welche Strecke von hier in Auftrag geht.
import { entnimmLadung, postenVon } from "../../stand/buchung/ladung.ts";
import { type Weltantwort, weltdienst } from "../../stand/buchung/weltdienst.ts";
import { hatDepot } from "../../zug/bau/depotorte.ts";
import {
  aufgebenEuro,
  bedarf,
  deckenhalterZahl,
  eigeneMarke,
  FUNDAMENT_WARE,
  fundamente,
  markeBahnhoefe,
  nimmZement,
  tunnelEuro,
  verbauteTeile,
} from "../../zug/bau/elektrobau.ts";
import { elektroBauplan, elektrobauStand, type Mastplan, wirdBefahren } from "../../zug/bau/mastplan.ts";
import {
  auftraegeIn,
  ausLager,
  type Bauteil,
  bauteileIn,
  fehlt,
  fertige,
  fertigenEuro,
  TAKT_MS,
  werkstattFreiMs,
} from "../../zug/bau/werkstatt.ts";
import { euroText, kgText } from "../../zug/grund/texte.ts";
import { type Nachbarstrecke, streckenAb } from "../../zug/netz/streckenab.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { ELEKTRIFIZIERUNG, type Freischaltung, istGesperrt } from "../../zug/netz/weltmarken.ts";
import type { Bauteilabgabe, Bauteilauftrag, Depotbauteile } from "../../zug/spielzustand.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import { type Aktionsergebnis, GELUNGEN, KEINE_ANTWORT, lehneAb } from "../aktionsergebnis.ts";
import { nacheinander } from "../gesellschaft/dienstreihe.ts";
import { istBewegt, istBildFrisch, istUngewiss, vergewissere } from "../gesellschaft/fehlendeAntwort.ts";
import { liegtDort, merkeNummer } from "../gesellschaft/lagerrueckgabe.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { setzeWeltschluessel } from "../ziele/weltwechsel.ts";

/** Was die Werkstatt jetzt von einem Bauteil fertigen kann. */
export interface Fertigung {
  /**
   * How many pieces the depot's own stock yields right now, never below 0. Wages are left out
   * here, so fertigeBauteile can still refuse for lack of money.
   */
  n: number;
  grund: string | null;
  /** Ware -> kg, die für ein einziges Teil fehlen */
  fehlt: Record<string, number>;
  /**
   * Wage for a single piece. What is charged is worked out again for the whole batch in
   * fertigeBauteile.
   */
  euroJe: number;
  taktMs: number;
  /**
   * Time from now until the workshop is free for this part, as the difference between two clock
   * times in milliseconds.
   */
  belegtMs: number;
}

/**
 * One pair of stations as seen from here. gibInAuftrag and gibElektroAuf build this description
 * afresh and charge the amounts in it, so the display and the booking rest on the same
 * calculation.
 */
export interface Elektrostrecke {
  nach: string;
  marke: Freischaltung;
  laengeM: number;
  /** was noch zu bauen ist */
  bedarf: Depotbauteile;
  /** Ein Teil steht schon, auch aus einem aufgegebenen Auftrag. */
  angefangen: boolean;
  deckenhalter: number;
  tunnelEuro: number;
  /**
   * Cement for the foundations in total. It splits into the depot's share, zementZugKg and
   * zementGesellschaftKg, and the three add up to this value.
   */
  zementKg: number;
  fundamentEuro: number;
  zementZugKg: number;
  zementGesellschaftKg: number;
  /** vom Spieler selbst in Auftrag gegeben */
  meine: boolean;
  /** das Mitglied der Gesellschaft, das sie in Auftrag gab */
  von: string | null;
  /**
   * Fee for giving the order up, derived from the length of the line alone.
   */
  aufgebenEuro: number;
  /**
   * Null means that nothing stands in the way, which includes an order that is already the
   * player's own. Otherwise it is the text shown, and gibInAuftrag refuses with exactly this text.
   */
  grund: string | null;
}

/**
 * What the station shows about electrification. Without a depot, fertigen is null, nothing is in
 * progress and both part counts are 0, but lines can still be listed and ordered.
 */
export interface Elektrobild {
  depot: string | null;
  bauteile: Depotbauteile;
  fertigen: Record<Bauteil, Fertigung> | null;
  inArbeit: { teil: Bauteil; n: number; restMs: number }[];
  strecken: Elektrostrecke[];
}

export interface Bauteilergebnis extends Aktionsergebnis {
  /** so viele sind es wirklich */
  n?: number;
}

/**
 * State that lives on the Spiel object and not in its zustand. It holds a single depot at a time,
 * so an answer for another depot replaces it.
 */
interface ElektroFelder {
  /** Bauteile der Gesellschaft, wie der Dienst sie zuletzt nannte */
  geteilteBauteile: (Depotbauteile & { depot: string; standMs: number }) | null;
}

export const elektroFelder = (): ElektroFelder => ({
  geteilteBauteile: null,
});

/**
 * Frozen because several places share it. Whoever returns it spreads it into a new object first,
 * so a caller may change the result.
 */
const KEINE_BAUTEILE: Readonly<Depotbauteile> = Object.freeze({ masten: 0, trommeln: 0 });
/**
 * Tolerance of one milligram for sums of weights, so that a floating-point remainder neither
 * blocks an order nor costs an extra kilogram.
 */
const RUNDUNG_KG = 1e-6;
const GESPERRT = "Die Strecke ist gesperrt – erst instand setzen lassen";

/**
 * Drums are used up in fractions, so their count is kept to three decimals: 0.12345 becomes 0.123.
 */
const aufTausendstel = (x: number): number => Math.round(x * 1000) / 1000;

// --- Bauteile im Depot

/** Das Depot hier, wenn seine Bauteile der ganzen Gesellschaft gehören. */
function bauteileGeteilt(spiel: Spiel): string | null {
  // Shared parts follow the shared store: the same question decides both. When there is none, the
  // callers fall back to the player's own parts.
  return spiel.gesellschaftsLagerHier();
}

/** Der gemeinsame Bestand, wie ihn der Dienst zuletzt nannte; auch wenn der Zug inzwischen fort ist. */
function geteilteBauteileIn({ geteilteBauteile }: Spiel, depot: string): Depotbauteile {
  // The remembered stock is valid for one depot. For a different one this yields zeros, which
  // means nothing is known rather than that the depot is empty.
  if (geteilteBauteile?.depot !== depot) return { ...KEINE_BAUTEILE };
  return { masten: geteilteBauteile.masten, trommeln: geteilteBauteile.trommeln };
}

/**
 * Null says that nothing is shared here, while zero counts are a proper result. bauteileHier
 * relies on that difference when it uses ?? to fall back.
 */
function geteilteBauteileHier(spiel: Spiel): Depotbauteile | null {
  const depot = bauteileGeteilt(spiel);
  return depot ? geteilteBauteileIn(spiel, depot) : null;
}

function bauteileHier(spiel: Spiel, depot: string): Depotbauteile {
  // One or the other, not the sum: in a shared depot, own parts that were not handed over yet do
  // not appear in this count.
  return geteilteBauteileHier(spiel) ?? bauteileIn(spiel.zustand, depot);
}

/**
 * Numbers from the service are not taken as they come: -3, NaN, a string or a missing field all
 * count as 0.
 */
const anzahlAus = (x: unknown): number => (typeof x === "number" && Number.isFinite(x) ? Math.max(0, x) : 0);

function merkeGeteilte(spiel: Spiel, depot: string, antwort: Weltantwort | null): void {
  // A null answer turns into an empty object here, so both fields are undefined and the next check
  // leaves the old stock alone.
  const { masten, trommeln } = antwort?.j ?? {};
  // Eine Absage nennt oft keinen Bestand: dann gilt der alte weiter.
  if (masten === undefined && trommeln === undefined) return;
  // Masts are whole pieces, drums are not: 7.9 masts become 7, 1.23456 drums become 1.235. The
  // time stamp lets bewegeGeteilte judge whether the picture is still fresh.
  spiel.geteilteBauteile = {
    depot,
    masten: Math.floor(anzahlAus(masten)),
    trommeln: aufTausendstel(anzahlAus(trommeln)),
    standMs: Date.now(),
  };
}

function setzeBauteile({ zustand }: Spiel, depot: string, { masten, trommeln }: Depotbauteile): void {
  // Works on a copy and assigns a new object at the end, so an object handed out earlier does not
  // change underneath its holder.
  const bauteile = { ...zustand.depotBauteile };
  if (masten > 0 || trommeln > 0) bauteile[depot] = { masten, trommeln: aufTausendstel(trommeln) };
  else delete bauteile[depot];
  // A depot without parts loses its entry, and a map without entries becomes undefined, so an
  // empty stock leaves nothing behind in the saved state.
  zustand.depotBauteile = Object.keys(bauteile).length > 0 ? bauteile : undefined;
}

/**
 * Both conditions count: the service can answer with status 200 and still refuse with ok set to
 * false. A null answer fails at the status.
 */
export const istGelungen = (antwort: Weltantwort | null): boolean => antwort?.status === 200 && antwort.j.ok === true;

/** Was der Dienst gegen eine Anfrage hat. */
export function absageVon(antwort: Weltantwort | null): Aktionsergebnis {
  const fehler = antwort?.j.fehler;
  // Without a non-empty text from the service, which includes a missing answer, the general
  // message for no answer is used.
  return lehneAb(typeof fehler === "string" && fehler ? fehler : KEINE_ANTWORT);
}

/** Legt eigene Teile, die hier liegen, zum gemeinsamen Bestand oder nimmt welche heraus; der Aufrufer speichert. */
export async function bewegeGeteilte(
  spiel: Spiel,
  depot: string,
  art: "ein" | "aus",
  teil: Bauteil,
  n: number,
): Promise<Weltantwort | null> {
  const zeige = () => weltdienst.gesellschaftsBauteileAnfrage({ art: "zeigen", depot });
  const bild = spiel.geteilteBauteile;
  // The remembered count becomes the "before" value for judging whether the move arrived. It must
  // therefore belong to this depot and be fresh, or it is fetched first.
  if (bild?.depot !== depot || !istBildFrisch(bild)) {
    const gezeigt = await zeige();
    // Nothing has been recorded or moved up to here, so leaving now needs no cleaning up.
    if (gezeigt?.status !== 200) return gezeigt;
    merkeGeteilte(spiel, depot, gezeigt);
  }
  const dort = geteilteBauteileIn(spiel, depot);
  // The sign gives the direction, seen from the shared stock. With 5 own masts, putting in 3 gives
  // +3 and leaves 2; taking out 3 gives -3, and bucheAbgabe subtracts that, which makes 8.
  const gab = { ...KEINE_BAUTEILE, [teil]: art === "ein" ? n : -n };
  // Auch nach einem Neuladen muss feststehen, dass die Teile vielleicht schon bewegt sind.
  setzeAbgabe(spiel, depot, { gab, dort });
  spiel.speichern();
  // Along with the first answer go the count before, the signed change and a way to ask for the
  // current count, so that a missing answer can be settled by counting.
  const antwort = await vergewissere(await weltdienst.gesellschaftsBauteileAnfrage({ art, depot, [teil]: n }), {
    vorher: dort[teil],
    bewegt: gab[teil],
    zeige,
    zaehle: ({ j }) => anzahlAus(j[teil]),
  });
  // The saved record stays open on purpose and no stock is booked. gibBauteileAb settles it once
  // the service answers again.
  if (istUngewiss(antwort)) return antwort;
  merkeGeteilte(spiel, depot, antwort);
  // The record is closed and the own stock booked without an await in between, so the caller's
  // save holds both changes together.
  setzeAbgabe(spiel, depot);
  if (istGelungen(antwort)) bucheAbgabe(spiel, depot, gab);
  return antwort;
}

export const istAbgabeOffen = ({ zustand }: Spiel, depot: string): boolean =>
  zustand.bauteilAbgaben?.[depot] !== undefined;

function setzeAbgabe({ zustand }: Spiel, depot: string, abgabe?: Bauteilabgabe): void {
  // Takes this depot's entry out first. Without a new abgabe it simply stays out, which is how a
  // record is closed.
  const { [depot]: _, ...andere } = zustand.bauteilAbgaben ?? {};
  const abgaben = abgabe ? { ...andere, [depot]: abgabe } : andere;
  zustand.bauteilAbgaben = Object.keys(abgaben).length > 0 ? abgaben : undefined;
}

/** Die abgegebenen Teile gehören jetzt der Gesellschaft. Inzwischen kann die Werkstatt weitere fertig haben. */
function bucheAbgabe(spiel: Spiel, depot: string, gab: Depotbauteile): void {
  // Reads the stock again instead of using the count from before the request. If 5 were sent and 2
  // finished meanwhile, 7 - 5 leaves those 2.
  const jetzt = bauteileIn(spiel.zustand, depot);
  setzeBauteile(spiel, depot, {
    masten: Math.max(0, jetzt.masten - gab.masten),
    trommeln: Math.max(0, jetzt.trommeln - gab.trommeln),
  });
}

/** Legt zum gemeinsamen Bestand, was dem Spieler hier noch selbst gehört, auch wenn eine Antwort ausbleibt nur einmal. */
export async function gibBauteileAb(spiel: Spiel, depot: string): Promise<boolean> {
  const { zustand } = spiel;
  const gezeigt = await weltdienst.gesellschaftsBauteileAnfrage({ art: "zeigen", depot });
  // False means that the shared stock could not be read. An open record is then left untouched for
  // the next attempt.
  if (gezeigt?.status !== 200) return false;
  merkeGeteilte(spiel, depot, gezeigt);
  const dort = geteilteBauteileIn(spiel, depot);
  // A move from an earlier call whose answer never came. It has to be settled before own parts are
  // counted, or the same parts would be sent a second time.
  const unbestaetigt = zustand.bauteilAbgaben?.[depot];
  if (unbestaetigt) {
    const { gab, dort: vorher } = unbestaetigt;
    // One kind is enough as evidence: bewegeGeteilte moves a single kind, and a handover sends
    // both kinds in one request.
    const teil = gab.masten !== 0 ? "masten" : "trommeln";
    // Compares the count before, the signed change and the count now. If the parts did arrive, the
    // booking is made up for here; if not, they stay with the player and go out again below.
    if (istBewegt(vorher[teil], gab[teil], dort[teil])) bucheAbgabe(spiel, depot, gab);
    setzeAbgabe(spiel, depot);
    spiel.speichern();
  }
  // Read only after the old record is settled, so parts that already arrived are no longer among
  // the own ones.
  const eigene = bauteileIn(zustand, depot);
  const gab = { masten: eigene.masten, trommeln: aufTausendstel(eigene.trommeln) };
  if (gab.masten <= 0 && gab.trommeln <= 0) return true;
  setzeAbgabe(spiel, depot, { gab, dort });
  spiel.speichern();
  const antwort = await weltdienst.gesellschaftsBauteileAnfrage({ art: "ein", depot, ...gab });
  // True although the outcome is open, because the stock itself was read. Whoever needs certainty
  // asks istAbgabeOffen, as klaereAbgabe does.
  if (istUngewiss(antwort)) return true;
  merkeGeteilte(spiel, depot, antwort);
  setzeAbgabe(spiel, depot);
  if (istGelungen(antwort)) bucheAbgabe(spiel, depot, gab);
  spiel.speichern();
  return true;
}

/** Klärt, ob die letzte Bewegung ohne Antwort ankam; falsch, solange der Dienst schweigt. */
export async function klaereAbgabe(spiel: Spiel, depot: string): Promise<boolean> {
  // Settling also hands over what is still left here, and that can open a new record. So the
  // result is read from the state below and not from the return value.
  if (istAbgabeOffen(spiel, depot)) await gibBauteileAb(spiel, depot);
  return !istAbgabeOffen(spiel, depot);
}

/** Holt den gemeinsamen Bestand und legt dazu, was der Spieler hier selbst gefertigt hat. */
function holeGeteilteBauteile(spiel: Spiel): Promise<boolean> {
  const depot = bauteileGeteilt(spiel);
  // The depot is fixed before the work is queued, so the handover still concerns this depot if the
  // train leaves in the meantime.
  return depot ? nacheinander(spiel, () => gibBauteileAb(spiel, depot)) : Promise.resolve(false);
}

// --- Das Bild am Bahnhof

function beschreibeFertigung({ zustand }: Spiel, depot: string, teil: Bauteil, jetztMs: number): Fertigung {
  const lager = zustand.depotLager?.[depot];
  const n = Math.max(0, ausLager(lager, teil));
  return {
    n,
    grund: n > 0 ? null : "Im Lager fehlt Ware",
    fehlt: fehlt(lager, teil),
    euroJe: fertigenEuro(teil, 1),
    taktMs: TAKT_MS[teil],
    belegtMs: werkstattFreiMs(zustand, depot, teil, jetztMs) - jetztMs,
  };
}

/**
 * The three sources in the order they are used: first the depot, then the train, last the company.
 */
interface Zementlage {
  depotKg: number;
  zugKg: number;
  gesellschaftKg: number;
}

function zementHier(spiel: Spiel, depot: string | null): Zementlage {
  const { zustand, gesLager } = spiel;
  const gemeinsames = spiel.gesellschaftsLagerHier();
  // Cement on the train that is bound elsewhere does not count for foundations. Should more be
  // bound than loaded, the difference turns negative and is cut to 0 below.
  const ungebunden = (postenVon(zustand, FUNDAMENT_WARE)?.menge ?? 0) - spiel.gebundeneMenge(FUNDAMENT_WARE);
  // The company's stock in memory may belong to another depot. Then it counts as empty here
  // instead of lending foreign cement.
  const waren = gemeinsames && gesLager?.depot === gemeinsames ? gesLager.stand.waren : [];
  return {
    depotKg: (depot && zustand.depotLager?.[depot]?.[FUNDAMENT_WARE]?.kg) || 0,
    zugKg: Math.max(0, ungebunden) * stueckKg(FUNDAMENT_WARE),
    gesellschaftKg: waren.find(({ gut }) => gut === FUNDAMENT_WARE)?.kg ?? 0,
  };
}

const bahnhofsnamen = (marke: Freischaltung): string => markeBahnhoefe(marke).map(zielName).join(" – ");

/** Der laufende Auftrag, der hier dieselben Maststellen braucht: Gesetzt werden sie nur für einen. */
function auftragAufDemGleis(plan: Mastplan | null, freischaltungen: readonly Freischaltung[]): Freischaltung | null {
  const imBau = elektrobauStand(freischaltungen)?.kanten;
  for (const { kante } of plan?.kanten ?? []) {
    const bau = imBau?.get(kante);
    // Places flagged in bahnhof need no new mast. Two lines that share track only at such places
    // therefore do not block each other.
    const offen = bau?.kante.masten.some(({ nummer }) => !bau.strecke.bahnhof[nummer]);
    if (bau && offen) return ELEKTRIFIZIERUNG + bau.strecke.paar;
  }
  return null;
}

function beschreibeStrecke(spiel: Spiel, strecke: Nachbarstrecke, zement: Zementlage): Elektrostrecke {
  const { nach, marke } = strecke;
  const { freischaltungen, gesellschaftsBau, spielerGeldEuro } = spiel.zustand;
  const { laengeM } = strecke;
  // Cuts the prefix off the mark: "elektrifizierung:Basel SBB|Muttenz" becomes "Basel
  // SBB|Muttenz".
  const paar = marke.slice(ELEKTRIFIZIERUNG.length);
  const plan = elektroBauplan(paar, freischaltungen);
  const braucht = bedarf(plan);
  const { verbaut, fehlt } = verbauteTeile(paar, freischaltungen);
  const deckenhalter = deckenhalterZahl(plan);
  const { zementKg, euro: fundamentEuro } = fundamente(braucht.masten);
  // Splits the need over the sources. With 1000 kg needed, 600 in the depot and 300 on the train,
  // 400 are missing in the depot; the train covers 300 and 100 are left for the company.
  const fehltImDepotKg = Math.max(0, zementKg - zement.depotKg);
  const zementZugKg = Math.min(zement.zugKg, fehltImDepotKg);
  const zementGesellschaftKg = fehltImDepotKg - zementZugKg;
  const inAuftrag = freischaltungen.includes(marke);
  const eintrag = `f:${marke}`;
  const gemeldet = gesellschaftsBau?.von ?? {};
  // A reported name counts only while the order itself stands. hasOwn keeps properties inherited
  // from the prototype from passing as an entry.
  const von = inAuftrag && Object.hasOwn(gemeldet, eintrag) ? gemeldet[eintrag].von : null;
  // An order without a reported name is the player's own, which also covers play without a
  // company.
  const meine = inAuftrag && von === null;
  const baukosten = tunnelEuro(deckenhalter) + fundamentEuro;

  // The first reason that applies is shown, so the order matters. The own order leaves early with
  // null, otherwise it would be refused because of itself a few lines further down.
  const findeGrund = (): string | null => {
    if (von !== null) return `Im Auftrag von ${von}`;
    if (meine) return null;
    if (strecke.kanten.some((kante) => istGesperrt(kante, freischaltungen))) return GESPERRT;
    const andere = eigeneMarke(spiel.zustand);
    if (andere) return `Du hast schon ${bahnhofsnamen(andere)} in Auftrag gegeben`;
    const davor = auftragAufDemGleis(plan, freischaltungen);
    if (davor) return `Erst muss ${bahnhofsnamen(davor)} fertig sein – ein Stück Gleis gehört zu beiden`;
    // What even the company cannot cover. If 100 kg are left for it and it has 40, the text names
    // 60 kg.
    const fehltKg = zementGesellschaftKg - zement.gesellschaftKg;
    if (fehltKg > RUNDUNG_KG) return `Für die Fundamente fehlen ${kgText(fehltKg)} Zement – bring ihn im Zug her`;
    if (baukosten <= spielerGeldEuro) return null;
    const was = deckenhalter > 0 ? "Fundamente und Deckenhalter" : "die Fundamente";
    return `Für ${was} fehlt das Geld (${euroText(baukosten)})`;
  };

  return {
    nach: zielName(nach),
    marke,
    laengeM,
    bedarf: fehlt,
    angefangen: verbaut.masten > 0 || verbaut.trommeln > 0,
    deckenhalter,
    tunnelEuro: tunnelEuro(deckenhalter),
    zementKg,
    fundamentEuro,
    zementZugKg,
    zementGesellschaftKg,
    meine,
    von,
    aufgebenEuro: aufgebenEuro(laengeM),
    grund: findeGrund(),
  };
}

/**
 * Die Strecken, an denen noch etwas zu bauen ist und der Bauzug hinkommt. Zwischen zwei Bahnhöfen kann es mehrere Gleise geben;
 * in Auftrag geht das Paar.
 */
export function offeneStrecken(hier: string, freischaltungen: readonly Freischaltung[]): Nachbarstrecke[] {
  const jeMarke = new Map<Freischaltung, Nachbarstrecke>();
  for (const strecke of streckenAb(hier, freischaltungen)) {
    const { marke, elektrisch, laengeM } = strecke;
    // Keeps the shortest track without wire for each pair: of 5200 m and 4800 m, the second stays.
    // Infinity lets the first track in.
    if (!elektrisch && laengeM < (jeMarke.get(marke)?.laengeM ?? Infinity)) jeMarke.set(marke, strecke);
  }
  return [...jeMarke.values()].filter(({ marke }) => {
    // A placed order stays in the list without further checks, so that it can still be seen and
    // given up here.
    if (freischaltungen.includes(marke)) return true;
    const plan = elektroBauplan(marke.slice(ELEKTRIFIZIERUNG.length), freischaltungen);
    // A new line is offered only if it has a plan, at least one place is still to be built and the
    // track is in use.
    return plan !== null && !plan.bahnhof.every(Boolean) && wirdBefahren(plan, freischaltungen);
  });
}

const alsArbeit =
  (jetztMs: number) =>
  ({ teil, n, fertigMs }: Bauteilauftrag) => ({ teil, n, restMs: Math.max(0, fertigMs - jetztMs) });

function elektroHier(spiel: Spiel): Elektrobild | null {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  if (!hier) return null;
  const depot = hatDepot(zustand, hier) ? hier : null;
  // One point in time for the whole picture, so that remaining times and the workshop's occupancy
  // fit together.
  const jetztMs = Date.now();
  const zement = zementHier(spiel, depot);
  const strecken = offeneStrecken(hier, zustand.freischaltungen).map((s) => beschreibeStrecke(spiel, s, zement));
  if (!depot) {
    // Without a depot the picture is still needed when a line can be ordered here or construction
    // wagons stand here.
    if (strecken.length === 0 && !spiel.bauwagenHier()) return null;
    return { depot, bauteile: { ...KEINE_BAUTEILE }, fertigen: null, inArbeit: [], strecken };
  }
  return {
    depot,
    bauteile: bauteileHier(spiel, depot),
    fertigen: {
      masten: beschreibeFertigung(spiel, depot, "masten", jetztMs),
      trommeln: beschreibeFertigung(spiel, depot, "trommeln", jetztMs),
    },
    inArbeit: auftraegeIn(zustand, depot).map(alsArbeit(jetztMs)),
    strecken,
  };
}

function fertigeBauteile(spiel: Spiel, teil: Bauteil, anzahl: number): Bauteilergebnis {
  const { zustand } = spiel;
  const depot = elektroHier(spiel)?.depot;
  if (!depot) return lehneAb("Nur in einem Depot");
  // Whole pieces, and no more than the stock allows: asking for 5.7 with material for 3 gives 3.
  const n = Math.min(Math.max(0, Math.floor(anzahl)), ausLager(zustand.depotLager?.[depot], teil));
  // Written as a negation so that NaN is refused as well, since every comparison with NaN is
  // false.
  if (!(n > 0)) return lehneAb("Im Lager fehlt Ware");
  const lohn = fertigenEuro(teil, n);
  if (lohn > zustand.spielerGeldEuro) return lehneAb(`Für den Lohn fehlt das Geld (${euroText(lohn)})`);
  const gefertigt = fertige(zustand, depot, teil, n);
  if (typeof gefertigt === "string") return lehneAb(gefertigt);
  // Charges the number actually made, which fertige returns, and not the number asked for.
  bezahle(spiel, fertigenEuro(teil, gefertigt));
  spiel.speichern();
  return { erfolg: true, n: gefertigt };
}

// --- Strecke in Auftrag geben

/** Zement der Gesellschaft verbaut der Dienst; erst danach ändert sich hier etwas. */
async function holeZementDerGesellschaft(spiel: Spiel, kg: number): Promise<Aktionsergebnis> {
  const depot = spiel.gesellschaftsLagerHier();
  if (!depot) return lehneAb("Für die Fundamente fehlt Zement im Lager");
  // The request is made in whole kilograms, rounded up: 250.4 becomes 251. The tolerance keeps
  // 250.0000001 at 250.
  const ganzeKg = Math.ceil(kg - RUNDUNG_KG);
  const anfrage = { art: "verbauen", depot, gut: FUNDAMENT_WARE, kg: ganzeKg };
  const antwort = await vergewissere(await weltdienst.gesellschaftsLagerAnfrage(anfrage), {
    vorher: zementHier(spiel, depot).gesellschaftKg,
    bewegt: -ganzeKg,
    nr: spiel.zustand.onlineHandelNr,
    zeige: () => weltdienst.gesellschaftsLagerAnfrage({ art: "zeigen", depot }),
    zaehle: (gezeigt) => liegtDort(gezeigt, FUNDAMENT_WARE),
  });
  merkeNummer(spiel, antwort);
  spiel.gesellschaftsLagerStand(antwort, depot);
  return istGelungen(antwort) ? GELUNGEN : absageVon(antwort);
}

async function gibInAuftrag(spiel: Spiel, marke: Freischaltung): Promise<Aktionsergebnis> {
  const { zustand } = spiel;
  const bild = elektroHier(spiel);
  const strecke = bild?.strecken.find((kandidat) => kandidat.marke === marke);
  if (!bild || !strecke) return lehneAb("Nur an einem Ende der Strecke");
  // The reason is checked before the own order. For an own order it is null, so ordering twice
  // ends in success without paying again.
  if (strecke.grund) return lehneAb(strecke.grund);
  if (strecke.meine) return GELUNGEN;
  const { zementKg, zementZugKg, zementGesellschaftKg } = strecke;
  // The company's cement comes first because this step can still fail. Up to here neither money
  // nor own cement has been touched.
  if (zementGesellschaftKg > RUNDUNG_KG) {
    const zement = await holeZementDerGesellschaft(spiel, zementGesellschaftKg);
    if (!zement.erfolg) return zement;
  }
  // The rest is the depot's own share: in the example of 1000 kg, 300 from the train and 100 from
  // the company, 600 remain.
  if (bild.depot) nimmZement(zustand, bild.depot, zementKg - zementZugKg - zementGesellschaftKg);
  if (zementZugKg > 0) {
    // The train gives whole pieces, so the number is rounded up; at 50 kg a piece, 110 kg take 3.
    // The small deduction stops an exact 2 from turning into 3.
    const stuecke = Math.ceil(zementZugKg / stueckKg(FUNDAMENT_WARE) - 1e-9);
    spiel.lokBleibtStehen(() => entnimmLadung(zustand, FUNDAMENT_WARE, stuecke));
  }
  bezahle(spiel, strecke.tunnelEuro + strecke.fundamentEuro);
  setzeWeltschluessel(spiel, [...zustand.freischaltungen, marke]);
  spiel.speichern();
  return GELUNGEN;
}

function gibElektroInAuftrag(spiel: Spiel, marke: Freischaltung): Promise<Aktionsergebnis> {
  // Placing an order waits for the service, so it runs in the same sequence as the handover of
  // parts and builds its picture when its turn comes.
  return nacheinander(spiel, () => gibInAuftrag(spiel, marke));
}

/** Gibt den eigenen Auftrag auf; die schon gesetzten Masten bleiben vermerkt. */
function gibElektroAuf(spiel: Spiel, marke: Freischaltung): Aktionsergebnis {
  const { zustand } = spiel;
  const strecke = elektroHier(spiel)?.strecken.find((kandidat) => kandidat.marke === marke);
  if (!strecke?.meine) return lehneAb("Nur die eigene Strecke, an ihrem Ende");
  const euro = strecke.aufgebenEuro;
  if (euro > zustand.spielerGeldEuro) return lehneAb(`Dafür fehlt das Geld (${euroText(euro)})`);
  bezahle(spiel, euro);
  // Takes out just the order's own mark. Masts already set are recorded under separate marks, so a
  // later order continues from them.
  setzeWeltschluessel(
    spiel,
    zustand.freischaltungen.filter((eintrag) => eintrag !== marke),
  );
  spiel.speichern();
  return GELUNGEN;
}

/**
 * These functions take the Spiel object as their first parameter and are collected here to be
 * offered as its methods.
 */
export const elektroMethoden = {
  bauteileGeteilt,
  geteilteBauteileHier,
  bauteileHier,
  merkeGeteilte,
  setzeBauteile,
  holeGeteilteBauteile,
  elektroHier,
  fertigeBauteile,
  gibElektroInAuftrag,
  gibElektroAuf,
};
