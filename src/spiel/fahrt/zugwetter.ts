// Das Wetter dort, wo der Zug gerade ist, und was es an der Strecke ändert.

import { rechneOrtsklima } from "../../lauf/wetter/klima.ts";
import { rechneSchneegrenzeM } from "../../lauf/wetter/schnee.ts";
import { holeSchneenaechteNach, listeOffeneNaechte } from "../../lauf/wetter/schneenaechte.ts";
import {
  bereiteWetterVor,
  nenneSchlechtwetter,
  rechneWetter,
  WETTER_BEZUGSHOEHE_M,
  type Wetter,
} from "../../lauf/wetter/wetter.ts";
import { erzeugeWetterOrt } from "../../lauf/wetter/wetterrauschen.ts";
import { rechneWetterDetail } from "../../lauf/wetter/wetterrechnung.ts";
import { holeTagesklima } from "../../lauf/wetter/wettertag.ts";
import { rechneGegenwindMs, rechnePeilungGrad } from "../../lauf/wetter/wetterwirkung.ts";
import type { Lage } from "../../zug/daten/netzdaten.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { eiligePause, naechsteAufgabe, rechneDurch, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { KEIN_SCHNEE_M, schneegrenzeM } from "../../zug/schneegrenze.ts";
import type { Neuschnee } from "../../zug/spielzustand.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { ortHinterBaugleis, verlaufVon } from "../../zug/strecke/streckenverlauf.ts";
import type { Spiel } from "../spiel.ts";
import { bahnhofHoehe, bahnhofLage } from "../ziele/bahnhofssuche.ts";
import { fuehreNeuschnee, holeNeuschneeNach } from "./neuschnee.ts";
import { blendeWetterwerte } from "./wetterblende.ts";

const STUNDE_MS = 3_600_000;
/** So lange gilt der Kurs, den die 3D-Ansicht zuletzt gemeldet hat. */
const GLEISKURS_MS = 10_000;
/** Im Bild ist der Übergang auch so fließend. */
const BLENDE_TAKT_S = 5;
/** So viele Schneenächte sind schnell genug gerechnet, um nicht darauf zu warten. */
const NAECHTE_SOFORT = 3;

interface ZugwetterFelder {
  gleisKurs: { grad: number; zeit: number } | null;
  wehenLaufen: boolean;
  /** Wetter am Anfang und am Ende der laufenden Stunde */
  stundenwetter: { abMs: number; hoeheM: number; von: Wetter; nach: Wetter } | null;
  blendeTaktS: number;
  wetterBestellt: boolean;
  /** Das erste Wetter ist gerechnet oder gescheitert. */
  wetterGeklaert: boolean;
}

export const zugwetterFelder = (): ZugwetterFelder => ({
  gleisKurs: null,
  wehenLaufen: false,
  stundenwetter: null,
  blendeTaktS: 0,
  wetterBestellt: false,
  wetterGeklaert: false,
});

function setzeGleisKurs(spiel: Spiel, grad: number): void {
  const kurs = (spiel.gleisKurs ??= { grad, zeit: 0 });
  kurs.grad = grad;
  kurs.zeit = Date.now();
}

function ortDesZuges({ strecke, zustand }: Spiel): Lage | null {
  const verlauf = verlaufVon(strecke);
  return verlauf.finde(zustand.streckePositionM) ? { laenge: verlauf.laenge, breite: verlauf.breite } : null;
}

// --- Höhe

type Hoehenpunkt = readonly [m: number, hoeheM: number];

/** Hängt an den Segmenten der geladenen Strecke. */
const hoehen = new WeakMap<readonly Streckensegment[], readonly Hoehenpunkt[]>();

/** Am Ende eines Baugleises liegt kein Ort mit einer Höhe: Dorthin führen nur seine Steigungen. */
const hoeheAmBaugleisende = ({ alleSegmente, startBahnhof }: Strecke): number =>
  alleSegmente
    .filter(({ type, start }) => type === "grade" && start >= 0)
    .reduce(
      (hoeheM, { start, end, params: { slope = 0 } }) => hoeheM + (end - start) * slope,
      bahnhofHoehe(startBahnhof) ?? 0,
    );

function hoehenpunkte(strecke: Strecke): readonly Hoehenpunkt[] {
  const bekannt = hoehen.get(strecke.alleSegmente);
  if (bekannt) return bekannt;
  const punkte: Hoehenpunkt[] = [];
  const merke = (name: string | undefined, m: number) => {
    const hoeheM = name ? bahnhofHoehe(name) : undefined;
    if (hoeheM !== undefined) punkte.push([m, hoeheM]);
  };
  for (const { type, start, end, params } of strecke.alleSegmente) {
    if (type === "station") merke(params.name, (start + end) / 2);
  }
  if (!punkte.some(([m]) => m <= 1)) merke(strecke.startBahnhof, 0);
  if (strecke.baugleis) punkte.push([strecke.laengeM, hoeheAmBaugleisende(strecke)]);
  else merke(strecke.zielBahnhof, strecke.zielM || strecke.laengeM);
  punkte.sort((a, b) => a[0] - b[0]);
  hoehen.set(strecke.alleSegmente, punkte);
  return punkte;
}

function hoeheDesZuges({ strecke, zustand }: Spiel): number {
  const punkte = hoehenpunkte(strecke);
  const beiM = zustand.streckePositionM;
  let davor: Hoehenpunkt | undefined;
  for (const punkt of punkte) {
    if (punkt[0] >= beiM) {
      if (!davor) return punkt[1];
      const weite = punkt[0] - davor[0];
      return weite > 0 ? davor[1] + ((punkt[1] - davor[1]) * (beiM - davor[0])) / weite : punkt[1];
    }
    davor = punkt;
  }
  return davor ? davor[1] : WETTER_BEZUGSHOEHE_M;
}

// --- Wetter

type Stundenwetter = NonNullable<ZugwetterFelder["stundenwetter"]>;

function* rechneStundenwetter(spiel: Spiel, jetztMs: number): Generator<void, Stundenwetter> {
  const abMs = Math.floor(jetztMs / STUNDE_MS) * STUNDE_MS;
  const ort = ortDesZuges(spiel) ?? undefined;
  const hoeheM = hoeheDesZuges(spiel);
  yield;
  if (ort) {
    const wetterort = erzeugeWetterOrt(ort);
    rechneOrtsklima(wetterort);
    yield;
    holeTagesklima(abMs, wetterort);
    yield;
    // Nur zum Einlaufen: Mit Morgennebel rechnet es das Wetter bei Sonnenaufgang dazu, beides zugleich hielte die Seite auf.
    rechneWetterDetail(abMs, wetterort, hoeheM, 0, false);
    yield;
  }
  const von = rechneWetter(abMs, ort, hoeheM);
  yield;
  return { abMs, hoeheM, von, nach: rechneWetter(abMs + STUNDE_MS, ort, hoeheM) };
}

function mischeJetzt({ abMs, von, nach }: Stundenwetter, jetztMs: number): Wetter {
  return blendeWetterwerte(von, nach, begrenze((jetztMs - abMs) / STUNDE_MS));
}

/** Ohne Klimadaten gibt es kein Wetter. */
const hatKlima = (): boolean => spieldaten.klima.monate.length > 0 && spieldaten.klimaorte.stationen.length > 0;

/** Null, bis `frischeWetter` zum ersten Mal fertig ist: das erste Wetter zu rechnen hielte das Bild an. */
function wetter({ lauf }: Spiel): Wetter | null {
  return lauf.wetter;
}

/**
 * Scheitert das Rechnen, bleibt das bisherige Wetter. `beiWetter` wird gerufen, wenn es da ist und nur der Schnee noch
 * fehlt; fehlt der eines ganzen Monats, wartet er auf die Antwort.
 */
async function frischeWetter(spiel: Spiel, beiWetter?: () => Promise<void>): Promise<void> {
  spiel.wetterBestellt = true;
  try {
    if (!hatKlima()) return;
    await naechsteAufgabe();
    await bereiteWetterVor();
    const jetzt = Date.now();
    const { ortsSprung, zustand } = spiel;
    const stundenwetter = await rechneInScheiben(rechneStundenwetter(spiel, jetzt));
    const neuschnee = await rechneNeuschnee(spiel, jetzt);
    // Wo der Zug jetzt steht, ist schon anderes bestellt.
    if (spiel.ortsSprung !== ortsSprung) return;
    zustand.neuschnee = neuschnee;
    spiel.stundenwetter = stundenwetter;
    uebernimmWetter(spiel, mischeJetzt(stundenwetter, jetzt));
    const spaeter = beiWetter?.();
    // Wer die Zeit seit dem letzten Mal nachfahren soll, braucht den Schnee zuerst.
    if (!spiel.offline() && fehltVielSchnee(spiel)) await spaeter;
    await rechneWehen(spiel);
  } catch (fehler) {
    console.warn("Das Wetter ließ sich nicht rechnen.", fehler);
  } finally {
    spiel.wetterGeklaert = true;
  }
}

/** Bestellt Wetter und Schnee, falls noch niemand es tat; true, solange sie fehlen. */
function wetterAusstehend(spiel: Spiel): boolean {
  if (!spiel.wetterBestellt) void frischeWetter(spiel);
  return !spiel.wetterGeklaert || spiel.wehenLaufen;
}

function blendeWetter(spiel: Spiel, dtS: number): void {
  if (!spiel.stundenwetter) {
    if (!spiel.wetterBestellt) void frischeWetter(spiel);
    return;
  }
  spiel.blendeTaktS += dtS;
  if (spiel.blendeTaktS < BLENDE_TAKT_S) return;
  spiel.blendeTaktS = 0;
  const jetzt = Date.now();
  const { abMs } = spiel.stundenwetter;
  if (jetzt < abMs || jetzt >= abMs + STUNDE_MS) spiel.stundenwetter = rechneDurch(rechneStundenwetter(spiel, jetzt));
  uebernimmWetter(spiel, mischeJetzt(spiel.stundenwetter, jetzt));
}

function gegenwind(spiel: Spiel, neues: Wetter, ort: Lage | null): number {
  const { gleisKurs, strecke } = spiel;
  if (gleisKurs && Date.now() - gleisKurs.zeit < GLEISKURS_MS) return rechneGegenwindMs(neues, gleisKurs.grad);
  const von = bahnhofLage(strecke.startBahnhof);
  const nach = bahnhofLage(ortHinterBaugleis(strecke)?.ort ?? strecke.zielBahnhof);
  if (!ort || !von || !nach) return 0;
  const kurs = strecke.richtungVorwaerts ? rechnePeilungGrad(von, nach) : rechnePeilungGrad(nach, von);
  return rechneGegenwindMs(neues, kurs);
}

const fehltVielSchnee = (spiel: Spiel): boolean =>
  listeOffeneNaechte(spiel.zustand, Date.now()).length > NAECHTE_SOFORT;

/** Wer das Spiel verließ, ehe alle Nächte nachgeholt waren, sähe sonst beim nächsten Mal den Schnee vor Wochen. */
function schneegrenzeBei(spiel: Spiel, ort: Lage | null, neues: Wetter): number {
  const { schneelage } = spiel.zustand;
  if (schneelage && ort && !fehltVielSchnee(spiel)) return rechneSchneegrenzeM(schneelage, ort);
  return schneegrenzeM(new Date(), { ...neues, ...nenneSchlechtwetter(neues) });
}

/** Mit dem, was fiel und taute, während niemand hinsah. */
async function rechneNeuschnee(spiel: Spiel, jetztMs: number): Promise<Neuschnee | undefined> {
  const ort = ortDesZuges(spiel);
  const { neuschnee } = spiel.zustand;
  return ort ? rechneInScheiben(holeNeuschneeNach(neuschnee, ort, hoeheDesZuges(spiel), jetztMs)) : neuschnee;
}

/** Der Zug ist auf einmal anderswo: Was am alten Ort fällt und liegt, gilt hier nicht. */
function wechsleWetterort(spiel: Spiel): void {
  spiel.zustand.neuschnee = undefined;
  spiel.stundenwetter = null;
  void spiel.frischeWetter();
}

export function uebernimmWetter(spiel: Spiel, neues: Wetter): void {
  const { lauf, strecke, stundenwetter, zustand } = spiel;
  lauf.wetter = neues;
  spiel.setzeHaftung();
  const ort = ortDesZuges(spiel);
  const neuschnee = fuehreNeuschnee(zustand.neuschnee, Date.now(), neues, hoeheDesZuges(spiel), stundenwetter?.hoeheM);
  zustand.neuschnee = neuschnee;
  const grenzeM = Math.min(schneegrenzeBei(spiel, ort, neues), neuschnee.grenzeM ?? KEIN_SCHNEE_M);
  // Aus halb nachgeholten Nächten gerechnet, taute das Land und verschneite wieder.
  if (!spiel.wehenLaufen) strecke.setzeSchneegrenze(Math.max(0, grenzeM));
  lauf.gegenwindMs = gegenwind(spiel, neues, ort);
}

/** Holt die Schneenächte nach, die das Spiel noch nicht kennt. */
export async function rechneWehen(spiel: Spiel, jetztMs: number = Date.now()): Promise<boolean> {
  const { zustand, strecke, lauf } = spiel;
  if (spiel.wehenLaufen || !listeOffeneNaechte(zustand, jetztMs).length) return false;
  spiel.wehenLaufen = true;
  try {
    await holeSchneenaechteNach(zustand, strecke, jetztMs, spiel.offline() ? eiligePause() : naechsteAufgabe);
  } finally {
    spiel.wehenLaufen = false;
  }
  if (lauf.wetter) uebernimmWetter(spiel, lauf.wetter);
  spiel.speichern();
  return true;
}

export const zugwetterMethoden = {
  setzeGleisKurs,
  ortDesZuges,
  hoeheDesZuges,
  wetter,
  frischeWetter,
  wechsleWetterort,
  wetterAusstehend,
  blendeWetter,
};
