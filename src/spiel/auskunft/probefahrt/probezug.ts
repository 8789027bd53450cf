// Der Zug, wie er auf der Probefahrt fährt: Lok, Wagen, Personal, und was davon sein Tempo bestimmt.

import { holeElektroGang, lokImGang } from "../../../lauf/antrieb/elektroantrieb.ts";
import { rechneZugSchwerpunktFaktor } from "../../../lauf/bewegung/entgleisung.ts";
import { holeZugdaten, skaliereLokLeistung, type Zugdaten } from "../../../lauf/bremse/bremsvermoegen.ts";
import { FAHRWEISEN } from "../../../lauf/lokfuehrer/fahrweisen.ts";
import {
  REISETEMPO_ANTEIL,
  rechneGangreiseKmh,
  rechneSicheresZielKmh,
  rechneZielKmhUnterGrenze,
} from "../../../lauf/lokfuehrer/haltplan.ts";
import { rechnePendelKmh } from "../../../lauf/lokfuehrer/neuling.ts";
import { holeSchadensfolge, rechneZugHoechstKmh } from "../../../lauf/schaden/lokschaden.ts";
import { holeLokZustand, rechneLokFaktor } from "../../../lauf/schaden/lokzustand.ts";
import type { Probefahrer } from "../../../lauf/strecke/tempoplan.ts";
import { zaehleWagenplaetze } from "../../../stand/buchung/ladung.ts";
import { hatDepot } from "../../../zug/bau/depotorte.ts";
import { type Radbetrieb, radbetrieb, zahnradKmh } from "../../../zug/lok/ausruestung.ts";
import type { Elektroantrieb } from "../../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import { lokfuehrerFehler } from "../../../zug/personal/personal.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";
import { abteilPlaetze, REISENDER_KG, wagenKurvenTeil, zugPlaetze } from "../../../zug/wagen/personenwagen.ts";
import { rechneZuglaenge } from "../../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../../spiel.ts";

export interface Probezug {
  /** die heile Lok mit ihrer Ausrüstung */
  lok: Lokmodell;
  /** dieselbe im kleinsten Gang, wenn sie in einem schnelleren fährt */
  kleinsterGang?: { kmh: number; lok: Lokmodell; reiseKmh: number };
  schaden: ReturnType<typeof holeSchadensfolge>;
  daten: Zugdaten;
  /** Er hat keine Wagen für Ladung. */
  nurReisende: boolean;
  /** derselbe mit lauter besetzten Plätzen, wenn noch welche frei sind */
  voll: Zugdaten | null;
  hoechstKmh: number;
  /** so schnell fährt ihn, wer ihn fährt */
  reiseKmh: number;
  /** und so schnell auf der Zahnstange; ohne Zahnrad fehlt es */
  stangenKmh?: number;
  /** der geschulte Lokführer; fehlt, wo der Spieler selbst fährt oder am Handrad das Tempo vorgibt */
  fahrer?: Probefahrer;
  /** so langsam kommt er an den Fuß einer Steigung, wenn sein ungeübter Lokführer gerade darunter pendelt */
  fussKmh: number;
  /** an welchen Bahnhöfen unterwegs er für Reisende hält */
  halte: "alle" | "gross" | "keine";
  raeder: Radbetrieb | null;
  gegendampfMitSchaden: boolean;
  /** der Spieler hat die Hebel */
  vonHand: boolean;
  /** so viele Wagen kann er hier noch anhängen; fehlt, wo es keine gibt */
  platz?: number;
}

/** Vorräte und Abnutzung ändern sich beim Fahren dauernd, das Urteil nicht. */
const VORRAT_SCHRITT_KG = 500;
const ZUSTAND_STUFEN = 100;

const rundeAuf = (wert: number, schritt: number) => Math.round(wert / schritt) * schritt;

function beschreibeWagenzug(zustand: Spielzustand, lok: Lokmodell, schaden: Probezug["schaden"], anBord: number) {
  const zug: Zugdaten = holeZugdaten(zustand, lok);
  zug.vorratKg = rundeAuf(zug.vorratKg, VORRAT_SCHRITT_KG);
  zug.lokFaktor = rechneLokFaktor(Math.round(ZUSTAND_STUFEN * holeLokZustand(zustand)) / ZUSTAND_STUFEN);
  zug.notKmh = schaden?.kmh;
  zug.laengeM = rechneZuglaenge(zustand);
  zug.kurvenFaktor = rechneZugSchwerpunktFaktor(zustand, lok);
  zug.wagenKurve = rechneWagenKurve(zug, zustand, lok, anBord);
  return zug;
}

const rechneWagenKurve = (zug: Zugdaten, { personenwagen }: Spielzustand, lok: Lokmodell, reisende: number) =>
  wagenKurvenTeil(personenwagen, zug.wagenKg, reisende, abteilPlaetze(lok.abteil), zug.bremserKg);

/** Derselbe Zug, wenn auf jedem freien Platz noch jemand sitzt */
function fuelle(leer: Zugdaten, zustand: Spielzustand, lok: Lokmodell, anBord: number, frei: number): Zugdaten {
  const zug = { ...leer };
  zug.wagenKg += frei * REISENDER_KG;
  if (zug.luftWagen) zug.luftKg = (zug.luftKg ?? 0) + frei * REISENDER_KG;
  zug.wagenKurve = rechneWagenKurve(zug, zustand, lok, anBord + frei);
  return zug;
}

/** Wie ungeübt der geschulte Lokführer ist; null, wenn der Spieler selbst fährt oder am Handrad das Tempo vorgibt. */
function fehlerUnterwegs(spiel: Spiel): number | null {
  const { steuerung, personal } = spiel.zustand;
  const faehrt = steuerung === "indirekt" && personal.lokfuehrer.geschult && spiel.lokfuehrerFaehrtMit();
  return faehrt ? lokfuehrerFehler(personal.lokfuehrer) : null;
}

/**
 * Ein geschulter Lokführer fährt langsamer, als der Zug könnte, solange er unerfahren ist noch vorsichtiger. Wer selbst
 * fährt oder am Handrad das Tempo vorgibt, darf ihn ausfahren.
 */
function reisetempoKmh(spiel: Spiel, zugKmh: number, gangKmh = spiel.elektroGangKmh()): number {
  const fehler = fehlerUnterwegs(spiel);
  if (fehler === null) return zugKmh;
  if (gangKmh !== null) return rechneGangreiseKmh(gangKmh, zugKmh);
  return rechneSicheresZielKmh(REISETEMPO_ANTEIL * zugKmh, fehler, zugKmh);
}

/** Auf ganze km/h: Er lernt mit jedem Meter, und das Urteil soll nicht mit jedem anders sein. */
function fusstempoKmh({ zustand, eigenschaften }: Spiel, reiseKmh: number, zugKmh: number): number {
  if (zustand.steuerung !== "indirekt" || eigenschaften.elektro) return reiseKmh;
  return reiseKmh - Math.round(rechnePendelKmh(lokfuehrerFehler(zustand.personal.lokfuehrer), reiseKmh, zugKmh));
}

/** Er lernt mit jedem Meter; an der Fahrzeit ändert ein Hundertstel nichts. */
function beschreibeFahrer(spiel: Spiel, zugKmh: number): Probefahrer | undefined {
  const fehler = fehlerUnterwegs(spiel);
  if (fehler === null) return undefined;
  return {
    fehler: spiel.eigenschaften.elektro ? 0 : Math.round(100 * fehler) / 100,
    fahrweise: spiel.fahrweise,
    zugKmh,
  };
}

function beschreibeKleinstenGang(spiel: Spiel, zustand: Spielzustand, zugKmh: number): Probezug["kleinsterGang"] {
  const { eigenschaften: lok } = spiel;
  if (!lok.elektro || !holeElektroGang(zustand)) return undefined;
  const [kmh] = lok.elektro.gaenge_kmh;
  return { kmh, lok, reiseKmh: reisetempoKmh(spiel, zugKmh, kmh) };
}

function stangentempoKmh(spiel: Spiel, zugKmh: number): number | undefined {
  const { eigenschaften: lok } = spiel;
  if (!lok.zahnrad) return undefined;
  const fehler = fehlerUnterwegs(spiel);
  return fehler === null ? zahnradKmh(lok) : rechneZielKmhUnterGrenze(zahnradKmh(lok), fehler, zugKmh);
}

function halteUnterwegs(spiel: Spiel): Probezug["halte"] {
  const { halteart } = spiel.zustand;
  if (halteart === "durch" || halteart === "leer" || spiel.sitzwagen().length === 0) return "keine";
  return halteart === "alle" ? "alle" : "gross";
}

function zaehlePlatz(spiel: Spiel, zustand: Spielzustand): number | undefined {
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  if (!hier || !hatDepot(zustand, hier)) return undefined;
  return Math.max(0, spiel.wagenPlaetzeHier() - zaehleWagenplaetze(zustand));
}

/** `zustand` kann auch der eines Zugs sein, der erst noch beladen wird. */
export function beschreibeProbezug(spiel: Spiel, zustand: Spielzustand = spiel.zustand): Probezug {
  const { eigenschaften: lok } = spiel;
  const schaden = holeSchadensfolge(zustand);
  const hoechstKmh = Math.min(rechneZugHoechstKmh(zustand, lok), schaden?.kmh ?? Number.POSITIVE_INFINITY);
  const anBord = spiel.reisendeAnBord();
  const daten = beschreibeWagenzug(zustand, lok, schaden, anBord);
  const frei = zugPlaetze(spiel.sitzwagen()).plaetze - anBord;
  const reiseKmh = reisetempoKmh(spiel, hoechstKmh);
  return {
    lok: lokImGang(lok, zustand),
    kleinsterGang: beschreibeKleinstenGang(spiel, zustand, hoechstKmh),
    schaden,
    daten,
    nurReisende: zustand.gueterwagen.length === 0 && !zustand.bauwagen?.length,
    voll: frei > 0 ? fuelle(daten, zustand, lok, anBord, frei) : null,
    hoechstKmh,
    reiseKmh,
    fahrer: beschreibeFahrer(spiel, hoechstKmh),
    fussKmh: fusstempoKmh(spiel, reiseKmh, hoechstKmh),
    stangenKmh: stangentempoKmh(spiel, hoechstKmh),
    halte: halteUnterwegs(spiel),
    raeder: radbetrieb(zustand),
    gegendampfMitSchaden: FAHRWEISEN[spiel.fahrweise].gegendampfMitSchaden,
    vonHand: zustand.steuerung !== "indirekt",
    platz: zaehlePlatz(spiel, zustand),
  };
}

/** Der Zug mit lauter besetzten Plätzen: Wer gerade ein- oder aussteigt, ändert ihn nicht. */
export const besetzt = (zug: Probezug): Probezug => ({ ...zug, daten: zug.voll ?? zug.daten, voll: null });

/** Derselbe Zug im kleinsten Gang; undefined, wenn er schon darin fährt. */
export function imKleinstenGang(zug: Probezug): { kmh: number; zug: Probezug } | undefined {
  if (!zug.kleinsterGang) return undefined;
  const { kmh, lok, reiseKmh } = zug.kleinsterGang;
  return { kmh, zug: { ...zug, kleinsterGang: undefined, lok, reiseKmh, fussKmh: reiseKmh } };
}

/** Der Antrieb, der zu heiß werden kann: Ein Umrichter hat keinen Anlasser. */
export const heisserAntrieb = ({ lok: { elektro } }: Probezug): Elektroantrieb | undefined =>
  elektro?.umrichter ? undefined : elektro;

/** Was ein Schaden von der Zugkraft lässt, auch von der auf griffiger Schiene */
export const restkraft = ({ schaden }: Probezug): number => schaden?.kraft ?? 1;

/** Die Lok, wie sie heute zieht: abgenutzt und vielleicht beschädigt. */
export function ziehendeLok(zug: Probezug): Lokmodell {
  return skaliereLokLeistung(zug.lok, (zug.daten.lokFaktor ?? 1) * restkraft(zug));
}
