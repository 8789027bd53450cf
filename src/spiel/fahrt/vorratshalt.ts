// Reichen Kohle und Wasser bis zum Halt? Wenn nicht, hält der Lokführer vorher zum Nachfüllen.

import { holeZugdaten } from "../../lauf/bremse/bremsvermoegen.ts";
import { rechneAnhaengelastKg } from "../../lauf/kontext.ts";
import { REISETEMPO_ANTEIL } from "../../lauf/lokfuehrer/haltplan.ts";
import { rechneZugHoechstKmh } from "../../lauf/schaden/lokschaden.ts";
import type { Tankhalt, Verbrauchsmodell, Vorratsfrage } from "../../lauf/vorrat/verbrauch.ts";
import { erstelleVerbrauchsModell, frageVorratsplaner, holeSteigungsTeile } from "../../lauf/vorrat/vorratsplaner.ts";
import { findeWagengrenze, type Wagengrenze } from "../../lauf/vorrat/wagengrenze.ts";
import { ganzeKm } from "../../zug/grund/texte.ts";
import { bietetVersorgung, findeVersorgungsorte } from "../../zug/netz/versorgungsorte.ts";
import { grenzeDesBekannten } from "../../zug/strecke/streckenkunde.ts";
import type { Fahrtstation } from "../reisende/reisende.ts";
import { SCHRITT_S } from "../schrittweite.ts";
import type { Spiel } from "../spiel.ts";
import { nenneOrt } from "../ziele/genannteOrte.ts";
import type { Fahrthalt } from "./fahrthalte.ts";
import { type Ansage, sage } from "./haltfahrt.ts";

const TANKFRAGE_S = 60;
const TANKBLICK_S = 1;
const ORT_RASTER_M = 50;
const MASSE_RASTER_KG = 100;

export interface Tankfrage {
  stationen: readonly Fahrtstation[];
  frage: Vorratsfrage;
}

/** Antwort des Planers; ohne Station kommt auf dieser Fahrt keine mehr, die hat, was fehlt. */
export interface Tankplan extends Tankhalt {
  station?: Fahrtstation;
}

/** Antwort für den Knopf; sie gilt, solange der Zug so steht, wie der Schlüssel sagt. */
export interface Tankauskunft {
  schluessel: string;
  tank: Tankplan | null;
  /** was daraus folgt, sobald es jemand wissen wollte */
  rat?: Vorratsrat | null;
}

interface Vorratsrat {
  text: string;
  /** Losfahren hilft nicht: erst auffüllen oder woandershin */
  bleibt: boolean;
}

const TEXT = {
  kohle: { satzanfang: "Die Kohle", mitten: "die Kohle", naechste: "die nächste Kohle", keine: "keine" },
  wasser: { satzanfang: "Das Wasser", mitten: "das Wasser", naechste: "das nächste Wasser", keine: "keins" },
} as const;

const alsPlan = (tank: Tankhalt | null, { stationen }: Tankfrage): Tankplan | null =>
  tank && { ...tank, station: stationen[tank.index] };

const hatBeides = ({ zustand }: Spiel, { key }: Fahrtstation): boolean =>
  bietetVersorgung(zustand, key, "wasser") && bietetVersorgung(zustand, key, "kohle");

/**
 * Wo hinter dem Halt es das nächste Mal alles gibt. Bis dorthin muss der Vorrat reichen: wer nur an den nächsten Halt
 * denkt, fährt am letzten Wasser vorbei. Weiter als die bekannte Strecke plant niemand.
 */
function versorgtAbM(spiel: Spiel, halt: Fahrthalt): number {
  if (halt.grenze) return halt.startM;
  const dahinter = spiel.stationenDerFahrt().filter(({ startM }) => startM > halt.startM);
  const bis = dahinter.find((station) => hatBeides(spiel, station)) ?? dahinter.at(-1);
  if (!bis) return halt.startM;
  const grenze = grenzeDesBekannten(spiel.strecke, spiel.bekannteAbschnitte(), halt.startM, bis.endM);
  return grenze ? (grenze.knoten?.startM ?? halt.startM) : bis.startM;
}

const rechneReiseMs = ({ zustand, eigenschaften }: Spiel): number =>
  (REISETEMPO_ANTEIL * rechneZugHoechstKmh(zustand, eigenschaften, 1)) / 3.6;

/** Der Zug, wie er ist, oder ohne einen Teil seiner Wagen */
function erstelleModell(spiel: Spiel, ohneKg = 0): Verbrauchsmodell {
  const { zustand, lauf, eigenschaften } = spiel;
  const zug = {
    masseKg: lauf.gesamtmasseKg - ohneKg,
    wagenMasseKg: rechneAnhaengelastKg(zustand) - ohneKg,
    lokFaktor: lauf.lokFaktor,
  };
  return erstelleVerbrauchsModell(eigenschaften, zug, rechneReiseMs(spiel), lauf.gegenwindMs);
}

/** Die Frage an den Vorratsplaner, ob es bis zu diesem Halt reicht; null, wenn es nichts zu fragen gibt. */
function tankFrage(spiel: Spiel, bis: Fahrthalt | null = spiel.haltfahrt.ziel): Tankfrage | null {
  const { zustand, strecke, eigenschaften } = spiel;
  // Eine elektrische Lok hat keinen Vorrat, der ausgehen könnte.
  if (eigenschaften.elektro) return null;
  const halt = bis ?? spiel.haltDerFahrt().halt;
  if (!halt) return null;
  const stationen = spiel.haltbareStationen(versorgtAbM(spiel, halt));
  if (!stationen.length) return null;
  const reiseMs = rechneReiseMs(spiel);
  return {
    stationen,
    frage: {
      stationen: stationen.map((station) => ({
        key: station.key,
        haltM: spiel.haltPunktM(station),
        wasser: bietetVersorgung(zustand, station.key, "wasser"),
        kohle: bietetVersorgung(zustand, station.key, "kohle"),
      })),
      vonM: spiel.lokSpitzeM(),
      vorrat: { kohleKg: zustand.zugKohleKg, wasserKg: zustand.zugWasserKg },
      voll: { kohleKg: eigenschaften.kohle_max_kg, wasserKg: eigenschaften.wasser_max_kg },
      lok: erstelleModell(spiel),
      reiseMs,
      anfahren: Math.max(0, zustand.zugGeschwindigkeitMs) < reiseMs / 2,
      vorwaerts: strecke.richtungVorwaerts,
    },
  };
}

function auskunftSchluessel(spiel: Spiel, bahnhof: string): string {
  const { zustand, lauf } = spiel;
  const zahlen = [
    spiel.lokSpitzeM() / ORT_RASTER_M,
    zustand.zugGeschwindigkeitMs,
    zustand.zugKohleKg,
    zustand.zugWasserKg,
    lauf.gesamtmasseKg / MASSE_RASTER_KG,
  ].map(Math.round);
  return [zustand.streckeName, bahnhof, ...zahlen, zustand.halteart, zustand.personenwagen.length].join("|");
}

/** Mit so vollem Vorrat bringt Auffüllen nichts mehr. */
const VOLL_AB = 0.9;

/** Voll ist voll: Reicht es auch so nicht, fährt er höchstens mit weniger Wagen. */
function findeGrenze(spiel: Spiel): Wagengrenze | null {
  const frage = tankFrage(spiel);
  if (!frage) return null;
  // Wo jemand aussteigt, lassen sich auch Wagen abhängen; wo der Zug nur wendet, fährt er gleich weiter.
  const halte = spiel.reisendenHalte();
  const bisM = frage.frage.stationen.find(({ key }) => halte.includes(key))?.haltM;
  const { wagen, wagenKg } = holeZugdaten(spiel.zustand, spiel.eigenschaften);
  const modell = (zahl: number) => erstelleModell(spiel, wagen > 0 ? (wagenKg * (wagen - zahl)) / wagen : 0);
  return findeWagengrenze(holeSteigungsTeile(spiel.strecke), frage.frage, wagen, modell, bisM);
}

/** null, wenn er unterwegs zum Nachfüllen hält und dann ankommt */
function rateZumVorrat(spiel: Spiel, plan: Tankplan): Vorratsrat | null {
  const { knapp, bisKey, station, aussichtslos, erreichbar } = plan;
  const { zustand, eigenschaften: lok } = spiel;
  const { satzanfang, naechste, keine } = TEXT[knapp];
  const reichtNicht = `${satzanfang} reicht nicht sicher ${spiel.bahnhofImSatz("bis", bisKey)}`;
  const hier = spiel.bahnhofHier();
  const gibtEsHier = hier !== null && bietetVersorgung(zustand, hier, knapp);
  const voll = knapp === "wasser" ? zustand.zugWasserKg / lok.wasser_max_kg : zustand.zugKohleKg / lok.kohle_max_kg;
  const grenze = (aussichtslos || erreichbar) && hier !== null ? findeGrenze(spiel) : null;
  if (grenze?.rat) {
    const bis = spiel.bahnhofImSatz("bis", grenze.bisKey);
    return { text: `${TEXT[grenze.knapp].satzanfang} reicht nicht ${bis} – ${grenze.rat}`, bleibt: true };
  }
  if (erreichbar) return null;
  if (gibtEsHier && (voll < VOLL_AB || (aussichtslos && !grenze))) {
    return { text: `${reichtNicht} – erst auffüllen`, bleibt: true };
  }
  // Der Halt, den er nicht erreicht, hilft ihm nicht; eher fährt er mit anderen Rädern woandershin.
  const suche = (ab: string, raeder?: typeof lok) =>
    findeVersorgungsorte(zustand, ab, knapp, 2, raeder).find(({ key }) => !aussichtslos || key !== bisKey);
  const ort =
    station && !aussichtslos
      ? { key: station.key, km: (station.startM - spiel.lokSpitzeM()) / 1000 }
      : hier && (suche(hier, lok) ?? suche(hier));
  const dort = (key: string, km: number) =>
    key === bisKey ? `vorher gibt es ${keine}` : `${naechste} gibt es in ${nenneOrt(spiel, key)}, ${ganzeKm(km)} km`;
  const wo = ort ? ` – ${dort(ort.key, ort.km)}` : "";
  // Auf freier Strecke bringt ihn jeder Meter dem nächsten Bahnhof näher, und voller als voll wird kein Tender.
  return { text: reichtNicht + wo, bleibt: aussichtslos === true && hier !== null && !gibtEsHier };
}

/** Was vor dem Losfahren zu sagen ist; null, wenn der Vorrat reicht. Bis die neue Antwort da ist, gilt die alte. */
export function vorratsrat(spiel: Spiel, halt: Fahrtstation): Vorratsrat | null {
  const schluessel = auskunftSchluessel(spiel, halt.key);
  if (spiel.tankImBahnhof?.schluessel !== schluessel) {
    const auskunft: Tankauskunft = { schluessel, tank: spiel.tankImBahnhof?.tank ?? null };
    spiel.tankImBahnhof = auskunft;
    const frage = tankFrage(spiel);
    if (!frage) auskunft.tank = null;
    else {
      frageVorratsplaner(spiel.strecke, frage.frage, (tank) => {
        auskunft.tank = alsPlan(tank, frage);
        auskunft.rat = undefined;
      });
    }
  }
  const { tankImBahnhof: auskunft } = spiel;
  if (!auskunft?.tank) return null;
  if (auskunft.rat === undefined) auskunft.rat = rateZumVorrat(spiel, auskunft.tank);
  return auskunft.rat;
}

const wirdKnapp = (knapp: Tankhalt["knapp"], detail: string): Ansage => ({
  kopf: `${TEXT[knapp].satzanfang} wird knapp`,
  detail,
  zuginfo: true,
});

/** Ein Halt, weil der Vorrat nicht reicht; `was` sagt, ob er noch kommt oder schon war. */
export function tankansage(spiel: Spiel, tank: Tankhalt, key: string, was: (wo: string) => string): Ansage {
  const { knapp, bisKey, erreichbar, aussichtslos } = tank;
  const wo = `${aussichtslos ? "" : "zum Nachfüllen "}${spiel.bahnhofImSatz("in", key)}`;
  const liegtDahinter = erreichbar || (aussichtslos && bisKey !== key);
  const warum = liegtDahinter
    ? ` – ${spiel.bahnhofImSatz("bis", bisKey)} reicht ${TEXT[knapp].mitten} nicht sicher`
    : "";
  return wirdKnapp(knapp, `Der Lokführer ${was(wo)}${warum}.`);
}

/** Vorher gibt es nichts mehr: er fährt weiter und sagt, wie es steht. */
function meldeKnapp(spiel: Spiel, { knapp, station }: Tankplan): void {
  const { keine } = TEXT[knapp];
  const detail = station
    ? `Der Lokführer fährt weiter ${spiel.bahnhofImSatz("bis", station.key)} – vorher gibt es ${keine}.`
    : `Auf dieser Fahrt kommt ${keine} mehr.`;
  sage(spiel, wirdKnapp(knapp, detail));
}

const faehrtWeiter = (plan: Tankplan | null): plan is Tankplan =>
  plan !== null && !plan.erreichbar && !plan.aussichtslos;

function frageUnterwegs(spiel: Spiel): void {
  const frage = tankFrage(spiel);
  spiel.haltfahrt.tankFrage = frage;
  if (!frage) return;
  frageVorratsplaner(spiel.strecke, frage.frage, (tank) => {
    const { haltfahrt } = spiel;
    if (haltfahrt.tankFrage !== frage) return;
    const plan = alsPlan(tank, frage);
    if (faehrtWeiter(plan) && !faehrtWeiter(haltfahrt.tankPlan)) meldeKnapp(spiel, plan);
    haltfahrt.tankPlan = plan;
    haltfahrt.tankBlickS = 0;
  });
}

/** Läuft in jedem Schritt der Fahrt: fragt jede Minute und entscheidet sich, wenn der Bahnhof zum Nachfüllen kommt. */
export function schaueNachVorrat(spiel: Spiel): void {
  const { haltfahrt } = spiel;
  if (haltfahrt.tankHalt) return;
  haltfahrt.tankUhrS -= SCHRITT_S;
  if (haltfahrt.tankUhrS <= 0) {
    haltfahrt.tankUhrS = TANKFRAGE_S;
    frageUnterwegs(spiel);
    return;
  }
  const { tankPlan } = haltfahrt;
  if (!tankPlan?.station) return;
  haltfahrt.tankBlickS -= SCHRITT_S;
  if (haltfahrt.tankBlickS > 0) return;
  haltfahrt.tankBlickS = TANKBLICK_S;

  const { station } = tankPlan;
  const ziel = haltfahrt.ziel ?? spiel.haltDerFahrt().halt;
  // Davor hält er ohnehin noch einmal und fragt dann neu.
  if (!ziel || station.startM > ziel.startM) return;
  const [erste] = spiel.haltbareStationen(ziel.startM);
  if (!erste || erste.startM > station.startM) {
    haltfahrt.tankPlan = null;
    haltfahrt.tankUhrS = 0;
    return;
  }
  if (erste.startM < station.startM) return;
  haltfahrt.tankHalt = station;
  haltfahrt.plan = null;
  // Fährt er über den letzten sicheren Halt hinaus, hat er es schon gesagt.
  if (!faehrtWeiter(tankPlan))
    sage(
      spiel,
      tankansage(spiel, tankPlan, station.key, (wo) => `hält ${wo}`),
    );
}

export const vorratshaltMethoden = { tankFrage };
