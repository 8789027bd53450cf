// Elektrifizierung einer Strecke: was sie kostet, wo gearbeitet werden kann und wie der Bau vorankommt.

import {
  bereicheSchreiben,
  ELEKTRIFIZIERUNG,
  ELEKTRISCH,
  ELEKTROBAU,
  ELEKTROBAU_NEU,
  type Freischaltung,
} from "../netz/weltmarken.ts";
import type { Spielzustand } from "../spielzustand.ts";
import type { Baumast } from "../strecke/streckenplan.ts";
import { frankenAbWerk } from "../waren/preise.ts";
import { FRANKEN_1903_EURO } from "../waren/tarif.ts";
import { baufortschritt, elektroBauplan, type Mastplan } from "./mastplan.ts";
import { nimmAusLager } from "./werkstatt.ts";

/** "mast" für den Kranwagen, "klemmen" für den Montagewagen. */
export type Bauart = "mast" | "klemmen";

/** Arbeit an einer Maststelle. */
export interface Bauarbeit {
  art: Bauart;
  paar: string;
  nummer: number;
  restS: number;
}

export const MASTEN_JE_STELLE = 2;
const DRAEHTE = 2;
const DRAHT_JE_TROMMEL_M = 1000;
export const FUNDAMENT_WARE = "Zement";
const ZEMENT_JE_FUNDAMENT_KG = 350;
const FUNDAMENT_EURO = 45;
const DECKENHALTER_JE_STELLE = 2;
const DECKENHALTER_KG = { Stahl: 150, Porzellan: 45 };
export const DECKENHALTER_EURO = Math.round(
  Object.entries(DECKENHALTER_KG).reduce(
    (summe, [gut, kg]) => summe + ((kg * frankenAbWerk(gut)) / 100) * FRANKEN_1903_EURO,
    0,
  ),
);
export const AUFGEBEN_EURO_JE_KM = 500;

export const BAUZONE_KRAN_M = 5;
export const BAUZONE_MONTAGE_M = 2;
/** So nah muss der Arbeitspunkt an der Stelle stehen. */
export const bauzoneM = (art: Bauart) => (art === "mast" ? BAUZONE_KRAN_M : BAUZONE_MONTAGE_M);
/** Arbeitspunkt des Krans ab Wagenmitte, zur Kranseite hin. */
export const KRAN_PLATZ_M = 2.6;
/** Bühne des Montagewagens hinter seiner Mitte. */
export const BUEHNE_PLATZ_M = 2.2;

/** Arbeitsschritte in ihrer Reihenfolge, mit Dauer in Sekunden. */
export const KRAN_SCHRITTE = [
  { name: "zumWagen", s: 4.6 },
  { name: "anschlagen", s: 1.2 },
  { name: "heben", s: 2.5 },
  { name: "schwenken", s: 6 },
  { name: "absenken", s: 1.2 },
  { name: "verschrauben", s: 1.4 },
  { name: "loesen", s: 0.6 },
] as const;
export const KRAN_MAST_S = 17.5;
const KRAN_RUHE_S = 5;
export const MAST_SETZEN_S = MASTEN_JE_STELLE * KRAN_MAST_S + KRAN_RUHE_S;
export const DRAHT_SCHRITTE = [
  { name: "hoch", s: 3 },
  { name: "tragseil", s: 10 },
  { name: "fahrdraht", s: 10 },
  { name: "pruefen", s: 2 },
  { name: "runter", s: 3 },
] as const;
export const KLEMMEN_S = 28;

type Maststellen = Pick<Mastplan, "mastM" | "bahnhof" | "tunnel">;

function zaehle(merkmale: readonly boolean[]): number {
  return merkmale.reduce((summe, ja) => summe + (ja ? 1 : 0), 0);
}

/** Ganze Trommeln für so viele Meter Fahrleitung. */
export function drahttrommeln(meter: number): number {
  return Math.max(0, Math.ceil((meter * DRAEHTE) / DRAHT_JE_TROMMEL_M - 1e-9));
}

/** Wie weit der Draht zwischen den Masten reicht, deren Feld davor zählt. */
function drahtlaengeM({ mastM, bahnhof }: Pick<Maststellen, "mastM" | "bahnhof">, zaehlt: (nummer: number) => boolean) {
  let meter = 0;
  for (let i = 1; i < mastM.length; i++) {
    // Im Bahnhof hängt der Draht schon.
    if (!(bahnhof[i - 1] && bahnhof[i]) && zaehlt(i)) meter += mastM[i] - mastM[i - 1];
  }
  return meter;
}

/** Masten und Drahttrommeln für eine ganze Strecke. */
export function bedarf(plan: Maststellen | null | undefined): { masten: number; trommeln: number } {
  if (!plan) return { masten: 0, trommeln: 0 };
  const { mastM, bahnhof, tunnel } = plan;
  const offen = zaehle(mastM.map((_, i) => !bahnhof[i] && !tunnel[i]));
  return {
    masten: MASTEN_JE_STELLE * offen,
    trommeln: drahttrommeln(drahtlaengeM(plan, () => true)),
  };
}

export function deckenhalterZahl(plan: Pick<Mastplan, "tunnel"> | null | undefined): number {
  return plan ? DECKENHALTER_JE_STELLE * zaehle(plan.tunnel) : 0;
}

export function tunnelEuro(n: number): number {
  return n * DECKENHALTER_EURO;
}

/** Zement und Geld für so viele Fundamente, eines je Mast. */
export function fundamente(n: number): { zementKg: number; euro: number } {
  return { zementKg: ZEMENT_JE_FUNDAMENT_KG * n, euro: FUNDAMENT_EURO * n };
}

export function nimmZement(zustand: Pick<Spielzustand, "depotLager">, depot: string, kg: number): void {
  nimmAusLager(zustand, depot, FUNDAMENT_WARE, kg);
}

export function aufgebenEuro(laengeM: number): number {
  return Math.round((laengeM * AUFGEBEN_EURO_JE_KM) / 1000);
}

/** Der eigene Auftrag; die der Gesellschaft zählen nicht. Mehr als einen hat niemand. */
export function eigeneMarke(
  zustand: Pick<Spielzustand, "freischaltungen" | "gesellschaftsBau">,
): Freischaltung | undefined {
  const fremd = zustand.gesellschaftsBau?.von ?? {};
  return zustand.freischaltungen.find(
    (marke) => marke.startsWith(ELEKTRIFIZIERUNG) && !Object.hasOwn(fremd, `f:${marke}`),
  );
}

export function markeBahnhoefe(marke: Freischaltung): [a: string, b: string] {
  const [a = "", b = ""] = marke.slice(ELEKTRIFIZIERUNG.length).split("|");
  return [a, b];
}

/** Stand einer Strecke je Stelle. */
interface Baustand {
  plan: Mastplan;
  /** Mast steht oder ist nicht nötig */
  steht: boolean[];
  draht: boolean[];
  offeneStellen: number;
}

// Der Kran fragt in jedem Fahrschritt nach vielen Stellen derselben Strecke; gelesen wird nur, was sich änderte.
const letzterStand = new WeakMap<Mastplan, { marken: string; stand: Baustand }>();

function liesStand(paar: string, marken: readonly Freischaltung[]): Baustand | null {
  const plan = elektroBauplan(paar, marken);
  if (!plan) return null;
  const anfang = `${ELEKTROBAU}${paar}:`;
  const eigene = marken.filter((marke) => marke.startsWith(anfang)).join("#");
  const alt = letzterStand.get(plan);
  if (alt?.marken === eigene) return alt.stand;
  const { gesetzt, geklemmt } = baufortschritt(plan, marken);
  const steht = plan.mastM.map((_, i) => plan.bahnhof[i] || plan.tunnel[i] || gesetzt.has(i));
  const draht = plan.mastM.map((_, i) => plan.bahnhof[i] || geklemmt.has(i));
  const stand = { plan, steht, draht, offeneStellen: steht.length - zaehle(steht) };
  letzterStand.set(plan, { marken: eigene, stand });
  return stand;
}

function hindernis(art: Bauart, stand: Baustand | null, nummer: number): string | null {
  if (!stand || stand.plan.mastM[nummer] === undefined) return "Hier steht kein Mast";
  const { plan, steht, draht, offeneStellen } = stand;
  if (plan.bahnhof[nummer]) return null;
  if (art === "mast") {
    if (plan.tunnel[nummer]) return "Im Tunnel hängt die Leitung an der Decke";
    return steht[nummer] ? "Hier steht schon ein Mast" : null;
  }
  if (!steht[nummer]) return "Hier steht noch kein Mast";
  if (offeneStellen > 0) return `Erst alle Masten setzen – noch ${MASTEN_JE_STELLE * offeneStellen} offen`;
  if (draht[nummer]) return "Hier hängt der Draht schon";
  if (!draht[nummer - 1] && !draht[nummer + 1]) return "Der Draht beginnt am Bahnhofsmast – erst den Mast davor";
  return null;
}

/** Warum an dieser Stelle nicht gearbeitet werden kann; null, wenn nichts dagegen spricht. */
export function kannArbeiten(
  art: Bauart,
  paar: string,
  nummer: number,
  marken: readonly Freischaltung[],
): string | null {
  return hindernis(art, liesStand(paar, marken), nummer);
}

export interface Arbeitsstelle {
  hier: Baumast | null;
  /** warum in Reichweite nichts geht */
  grundHier: string | null;
  /** nächste Stelle anderswo; der Abstand ist positiv, wenn sie weiter vorn liegt */
  naechster: { mast: Baumast; abstandM: number } | null;
}

/** Sucht für einen Arbeitspunkt bei `meterM` die Stelle, an der jetzt gearbeitet wird, und die nächste danach. */
export function mastBeimWagen(
  art: Bauart,
  masten: readonly Baumast[],
  meterM: number,
  marken: readonly Freischaltung[],
): Arbeitsstelle {
  const zone = bauzoneM(art);
  const staende = new Map<string, Baustand | null>();
  const grund = ({ paar, nummer }: Baumast) => {
    let stand = staende.get(paar);
    if (stand === undefined) {
      stand = liesStand(paar, marken);
      staende.set(paar, stand);
    }
    return hindernis(art, stand, nummer);
  };
  const fern = (mast: Baumast) => Math.abs(mast.meterM - meterM);
  const kandidaten = masten.filter(
    (mast) => !mast.bahnhof && (art === "mast" ? !mast.gesetzt : mast.gesetzt && !mast.geklemmt),
  );
  let hier: Baumast | null = null;
  let grundHier: string | null = null;
  for (const mast of kandidaten.filter((m) => fern(m) <= zone).sort((a, b) => fern(a) - fern(b))) {
    const warum = grund(mast);
    if (warum === null) {
      hier = mast;
      grundHier = null;
      break;
    }
    grundHier ??= warum;
  }
  let naechster: Baumast | null = null;
  for (const mast of kandidaten) {
    if (mast === hier || (naechster && fern(mast) >= fern(naechster))) continue;
    if (grund(mast) === null) naechster = mast;
  }
  return { hier, grundHier, naechster: naechster && { mast: naechster, abstandM: naechster.meterM - meterM } };
}

/** Trommeln, die das Festmachen an dieser Stelle verbraucht: Draht bis zu den schon hängenden Nachbarn. */
export function drahtFuerKm(paar: string, nummer: number, marken: readonly Freischaltung[]): number {
  const stand = liesStand(paar, marken);
  if (!stand) return 0;
  const { mastM, bahnhof } = stand.plan;
  if (mastM[nummer] === undefined) return 0;
  let meter = 0;
  for (const nachbar of [nummer - 1, nummer + 1]) {
    if (!stand.draht[nachbar] || (bahnhof[nachbar] && bahnhof[nummer])) continue;
    meter += Math.abs(mastM[nachbar] - mastM[nummer]);
  }
  return (meter * DRAEHTE) / DRAHT_JE_TROMMEL_M;
}

/** Was dafür vom Trommelwagen geht: nur ganze Meter, damit die Trommeln des Auftrags bis zum letzten Mast reichen. */
export function drahtVomWagen(paar: string, nummer: number, marken: readonly Freischaltung[]): number {
  return Math.floor(drahtFuerKm(paar, nummer, marken) * DRAHT_JE_TROMMEL_M + 1e-6) / DRAHT_JE_TROMMEL_M;
}

function schliesseStreckeAb(paar: string, marken: readonly Freischaltung[]): Freischaltung[] {
  return [...ohneBauMarken(paar, marken).filter((marke) => marke !== ELEKTRIFIZIERUNG + paar), ELEKTRISCH + paar];
}

function ohneBauMarken(paar: string, marken: readonly Freischaltung[]): Freischaltung[] {
  return marken.filter((marke) => !marke.startsWith(`${ELEKTROBAU}${paar}:`));
}

/** Schreibt eine fertige Stelle in die Weltschlüssel; `fertig`, wenn damit die ganze Strecke elektrisch ist. */
export function trageEin(
  art: Bauart,
  paar: string,
  nummer: number,
  marken: readonly Freischaltung[],
): { freischaltungen: Freischaltung[]; fertig: boolean } {
  const stand = liesStand(paar, marken);
  if (!stand) return { freischaltungen: [...marken], fertig: false };
  const { bahnhof, tunnel } = stand.plan;
  const gesetzt: number[] = [];
  const geklemmt: number[] = [];
  let fertig = true;
  for (let i = 0; i < bahnhof.length; i++) {
    const draht = stand.draht[i] || (art !== "mast" && i === nummer);
    if (!draht) fertig = false;
    if (bahnhof[i]) continue;
    if (draht) geklemmt.push(i);
    if (!tunnel[i] && (stand.steht[i] || i === nummer)) gesetzt.push(i);
  }
  if (fertig) return { freischaltungen: schliesseFertigeAb(schliesseStreckeAb(paar, marken)), fertig };
  const listen = `m${bereicheSchreiben(gesetzt)}:k${bereicheSchreiben(geklemmt)}`;
  const marke = `${ELEKTROBAU}${paar}:${ELEKTROBAU_NEU}:${listen}`;
  return { freischaltungen: [...ohneBauMarken(paar, marken), marke], fertig };
}

export function elektroFortschritt(
  paar: string,
  marken: readonly Freischaltung[],
): { masten: number; gesetzt: number; stellen: number; geklemmt: number } | null {
  const stand = liesStand(paar, marken);
  if (!stand) return null;
  const { bahnhof, tunnel } = stand.plan;
  const fortschritt = { masten: 0, gesetzt: 0, stellen: 0, geklemmt: 0 };
  for (let i = 0; i < bahnhof.length; i++) {
    if (bahnhof[i]) continue;
    fortschritt.stellen++;
    if (stand.draht[i]) fortschritt.geklemmt++;
    if (tunnel[i]) continue;
    fortschritt.masten += MASTEN_JE_STELLE;
    if (stand.steht[i]) fortschritt.gesetzt += MASTEN_JE_STELLE;
  }
  return fortschritt;
}

/** Masten und Drahttrommeln, die auf der Strecke verbaut sind, und was noch fehlt. */
export function verbauteTeile(
  paar: string,
  marken: readonly Freischaltung[],
): Record<"verbaut" | "fehlt", { masten: number; trommeln: number }> {
  const stand = liesStand(paar, marken);
  const teile = (haengt: boolean) => {
    if (!stand) return { masten: 0, trommeln: 0 };
    const { plan, steht, draht } = stand;
    return {
      masten: MASTEN_JE_STELLE * zaehle(steht.map((da, i) => da === haengt && !plan.bahnhof[i] && !plan.tunnel[i])),
      trommeln: drahttrommeln(drahtlaengeM(plan, (i) => (draht[i - 1] && draht[i]) === haengt)),
    };
  };
  return { verbaut: teile(true), fehlt: teile(false) };
}

/** Strecken, deren Draht überall hängt, sind elektrisch: Das letzte Stück kann mit einer anderen fertig geworden sein. */
export function schliesseFertigeAb(
  marken: readonly Freischaltung[],
  gilt: (plan: Mastplan) => boolean = () => true,
): Freischaltung[] {
  let ergebnis = [...marken];
  for (const marke of marken) {
    if (!marke.startsWith(ELEKTRIFIZIERUNG)) continue;
    const paar = marke.slice(ELEKTRIFIZIERUNG.length);
    const stand = liesStand(paar, marken);
    if (stand && gilt(stand.plan) && stand.draht.every(Boolean)) ergebnis = schliesseStreckeAb(paar, ergebnis);
  }
  return ergebnis;
}

/** Beim Laden: Strecken mit Tunnel, deren Draht überall hängt, sind elektrisch. */
export function tunnelBaustaende(marken: readonly Freischaltung[]): Freischaltung[] {
  return schliesseFertigeAb(marken, ({ tunnel }) => tunnel.includes(true));
}
