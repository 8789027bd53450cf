// Ein Spiel ohne Seite, in dem Uhr, Wetter und Zufall feststehen: dieselbe Fahrt verläuft jedes Mal gleich.
import type { Wetter } from "../../src/lauf/wetter/wetter.ts";
import { bewerteStrecke } from "../../src/spiel/auskunft/streckenurteil.ts";
import { uebernimmWetter } from "../../src/spiel/fahrt/zugwetter.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { neuesTestspiel } from "../../src/spiel/testspiel.testhilfe.ts";
import { streuung } from "../../src/zug/grund/zufall.ts";
import type { Lokausruestung } from "../../src/zug/spielzustand.ts";
import { abschnittSchluessel, knotenDerStrecke } from "../../src/zug/strecke/streckenkunde.ts";
import type { Gueterwagen } from "../../src/zug/wagen/zugreihe.ts";

const BILD_S = 0.25;
const VOLL_KG = 10_000;
const VORRAT_NACH = 0.5;
/** So lange hält ein Signal den Zug auf. */
const HALT_S = 30;

// --- Uhr und Zufall

const EchteZeit = Date;
let jetztMs = EchteZeit.now();

class Spielzeit extends EchteZeit {
  constructor(...angaben: unknown[]) {
    // Auch Jahr, Monat und Tag einzeln
    super(...((angaben.length ? angaben : [jetztMs]) as [number]));
  }
  static override now(): number {
    return jetztMs;
  }
}

/** Ab jetzt zeigt die Uhr, was die Probe will, und alle Würfel fallen nach der Saat. */
export function stelleUhr(datum: string, saat: number): void {
  globalThis.Date = Spielzeit as DateConstructor;
  jetztMs = EchteZeit.parse(datum);
  Math.random = streuung(saat);
}

export const liesUhrMs = (): number => jetztMs;

export function lasseZeitVergehen(sekunden: number): void {
  jetztMs += 1000 * sekunden;
}

// --- Wetter

const HEITER: Wetter = {
  temperaturC: 14,
  bewoelkung: 0.2,
  windKmh: 5,
  windRichtungGrad: 250,
  boeenKmh: 8,
  niederschlagMmH: 0,
  niederschlagsart: "kein",
  gewitter: 0,
  nebel: 0,
  feuchte: 0.6,
  quelle: "gerechnet",
  lage: "",
};

export const WETTER = {
  trocken: { datum: "2024-05-14T09:00:00Z", wetter: HEITER },
  nass: {
    datum: "2024-05-14T09:00:00Z",
    wetter: { ...HEITER, temperaturC: 7, feuchte: 0.97, niederschlagMmH: 2, niederschlagsart: "regen" },
  },
  reif: { datum: "2024-01-16T09:00:00Z", wetter: { ...HEITER, temperaturC: -4, feuchte: 0.96 } },
  schnee: {
    datum: "2024-01-16T09:00:00Z",
    wetter: { ...HEITER, temperaturC: -3, feuchte: 0.97, niederschlagMmH: 1.5, niederschlagsart: "schnee" },
  },
} satisfies Record<string, { datum: string; wetter: Wetter }>;
export type Wetterlage = keyof typeof WETTER;

/** Das Wetter am Zug bleibt, wie es ist; die Vorhersage für den Weg rechnet das Spiel selbst und ist nie milder. */
export function setzeWetter(spiel: Spiel, lage: Wetterlage): void {
  spiel.wetterBestellt = true;
  spiel.wetterGeklaert = true;
  spiel.blendeWetter = () => {};
  spiel.frischeWetter = async () => {};
  uebernimmWetter(spiel, WETTER[lage].wetter);
}

/** Was der Befehl verlangt. */
export interface Probenwunsch {
  anzahl: number;
  saat: number;
  /** Nummer der ersten Fahrt */
  ab: number;
  lagen: readonly Wetterlage[];
  nachts: boolean;
  /** Jedes Signal zeigt Halt. */
  halt: boolean;
}

// --- Zug

export interface Probezug {
  ort: string;
  ziel: string;
  lok: string;
  wetter: Wetterlage;
  saat: number;
  /** so weit ist der Lokführer schon gefahren */
  gefahrenKm?: number;
  halteart?: "durch" | "alle";
  /** dann sieht er Signale erst spät */
  nachts?: boolean;
  ausruestung?: Lokausruestung;
  /** 0 durchgefroren bis 1 */
  mannschaftWaerme?: number;
}

export function hatVollenTender({ zustand, eigenschaften }: Spiel): void {
  zustand.zugKohleKg = eigenschaften.kohle_max_kg;
  zustand.zugWasserKg = eigenschaften.wasser_max_kg;
  zustand.zugSandKg = eigenschaften.sandkasten_kg ?? 0;
}

/** Ein abfahrbereiter Zug ohne Wagen; sein Lokführer ist geschult und kennt die Strecke. */
export async function ruesteZug(zug: Probezug): Promise<Spiel> {
  const { datum } = WETTER[zug.wetter];
  stelleUhr(zug.nachts ? datum.replace("T09", "T21") : datum, zug.saat);
  const spiel = await neuesTestspiel({
    ort: zug.ort,
    ziel: zug.ziel,
    lok: zug.lok,
    geld: 1_000_000,
    zustand: (z) => {
      z.zugMotorAn = true;
      z.letzterBetriebUnix = jetztMs / 1000;
      const gefahrenM = 1000 * (zug.gefahrenKm ?? 10_000);
      z.personal.lokfuehrer = { angestellt: true, erfahrungS: 0, unbezahlt: false, geschult: true, gefahrenM };
      z.halteart = zug.halteart ?? "durch";
      z.personalWaerme = zug.mannschaftWaerme;
      if (zug.ausruestung) z.ausruestung[zug.lok] = zug.ausruestung;
    },
  });
  const { zustand, strecke } = spiel;
  const knoten = knotenDerStrecke(strecke);
  for (let i = 1; i < knoten.length; i++) {
    zustand.bekannteAbschnitte.push(abschnittSchluessel(knoten[i - 1].schluessel, knoten[i].schluessel));
  }
  zustand.besuchteBahnhoefe.push(...knoten.filter(({ bahnhof }) => bahnhof).map(({ schluessel }) => schluessel));
  hatVollenTender(spiel);
  setzeWetter(spiel, zug.wetter);
  spiel.tick(0.1);
  spiel.setzeSteuerung(true);
  return spiel;
}

/** Jedes Signal vor dem Zug zeigt Halt, bis er davor gewartet hat; ausgelost wäre es nur jedes fünfundzwanzigste. */
export function stelleSignaleAufHalt(spiel: Spiel): void {
  const orte = (spiel.lauf.festeSignale ??= {});
  const spitzeM = spiel.lokSpitzeM();
  for (const { type, start, params } of spiel.strecke.alleSegmente) {
    if (type === "signal" && params.signalOrt && start > spitzeM) orte[params.signalOrt] = HALT_S;
  }
}

/** Steinwagen, die ersten mit Bremserhaus. */
export function haengeGueterwagenAn(spiel: Spiel, wagen: number, bremswagen: number, jeWagenKg = VOLL_KG): void {
  spiel.lokBleibtStehen(() => {
    spiel.zustand.gueterwagen = Array.from({ length: wagen }, (_, nr): Gueterwagen => {
      return { nr, art: "offen", bremserhaus: nr < bremswagen, ladung: [{ gut: "Stein", menge: jeWagenKg }] };
    });
  });
  spiel.tick(BILD_S);
}

export function haengePersonenwagenAn(spiel: Spiel, wagen: number, art = "dreiachser"): void {
  spiel.lokBleibtStehen(() => {
    spiel.zustand.personenwagen = Array(wagen).fill(art);
  });
  spiel.tick(BILD_S);
}

// --- Versprechen und Fahrt

export const ANS_GEFAELLE = /Bremsen halten/;

/** Warum die Karte die Fahrt verbietet; leer, wenn sie sie erlaubt oder er trotzdem fährt. */
export function frageKarte(spiel: Spiel, lage: Wetterlage, trotz?: RegExp): string {
  const heute = (text: string) => lage !== "trocken" || !/^(Voll besetzt – )?bei (nasser|verschneiter)/i.test(text);
  const hinweise = bewerteStrecke(spiel.fahrtAuskunft());
  const verbot = hinweise.find(
    ({ stufe, text }) =>
      !trotz?.test(text) &&
      (((stufe === "steckt" || stufe === "halt") && heute(text)) ||
        /^(Strecke nicht befahrbar|Zahnstange auf)/.test(text)),
  );
  return verbot ? `Karte: ${verbot.text}` : "";
}

/** Warum Karte oder Knopf die Fahrt verbieten; leer, wenn beide sie erlauben. */
export function frageNach(spiel: Spiel, lage: Wetterlage, trotz?: RegExp): string {
  const verbot = frageKarte(spiel, lage, trotz);
  if (verbot) return verbot;
  const knopf = spiel.bisHaltKnopf();
  return knopf.geht ? "" : `Knopf: ${knopf.grund}`;
}

/** Spielt ein Bild weiter und gibt zurück, wie viele Sekunden es dauert. */
export function spieleBild(spiel: Spiel): number {
  spiel.tick(BILD_S);
  lasseZeitVergehen(BILD_S);
  return BILD_S;
}

/** Pannen und leere Tender sind nicht die Frage. */
export function halteInGang(spiel: Spiel): void {
  const { zustand, eigenschaften } = spiel;
  zustand.lokSchaden = undefined;
  if (zustand.zugWasserKg < VORRAT_NACH * eigenschaften.wasser_max_kg) hatVollenTender(spiel);
  if (zustand.zugKohleKg < VORRAT_NACH * eigenschaften.kohle_max_kg) hatVollenTender(spiel);
}
