// Die eine Frage vor jeder Fahrt: Kommt dieser Zug dort an? Alles, wovon die Antwort abhängt, steht in einem Satz.
// Jede Prüfung liest nur ihn und seine Strecke, darum haben zwei gleiche Probefahrten dieselbe Antwort.

import type { Schneekunde } from "../../../lauf/vorschau/streckenwarnungen.ts";
import { alleDepots } from "../../../zug/bau/depotorte.ts";
import { behalteGleiches } from "../../../zug/grund/gleich.ts";
import { bietetVersorgung, type Versorgungsart } from "../../../zug/netz/versorgungsorte.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";
import { Strecke } from "../../../zug/strecke/strecke.ts";
import type { Spiel } from "../../spiel.ts";
import { beschreibeProbezug, type Probezug } from "./probezug.ts";
import { sageSchieneHier, type Wetterfrage } from "./schiene.ts";

/** Der Zug ist schon auf der Strecke: es zählt nur noch ihr Rest. */
export interface Unterwegs {
  abM: number;
  steht: boolean;
  tempoMs: number;
  spitzeM: number;
  /** der Lokführer fährt diese Strecke schon von Halt zu Halt */
  bisHalt: boolean;
}

export interface Probefahrt {
  zug: Probezug;
  strecke: { name: string; freischaltungen: readonly string[]; schneegrenzeM: number; wehenStand: number };
  start: "geplant" | Unterwegs;
  kunde: Streckenkunde;
  /** Dort gibt es Wasser und Kohle. */
  depots: readonly string[];
  tender?: Tenderrest;
  wetter: Wetterfrage;
}

/** Was noch im Tender ist, wo der Zug steht und es nicht alles aufzufüllen gibt; was es gibt, fehlt hier. */
interface Tenderrest {
  ort: string;
  kohleKg?: number;
  wasserKg?: number;
}

/** Was der Spieler und seine Gesellschaft wissen */
interface Streckenkunde {
  abschnitte: ReadonlySet<string>;
  bahnhoefe: ReadonlySet<string>;
  schnee: Schneekunde;
}

interface Probenwunsch {
  start?: Probefahrt["start"];
  /** der Zug, um den es geht, auch einer, der erst noch beladen wird */
  zustand?: Spielzustand;
  /** Er fährt anderswo los und erst dann. */
  inStunden?: number;
}

const STUNDE_MS = 3_600_000;
const ORT_SCHRITT_M = 250;
const TEMPO_SCHRITT_MS = 10 / 3.6;
/** Auch im Stand verbraucht die Lok etwas; das Urteil ändert sich davon nicht. */
const TENDER_SCHRITT_KG = 5;

/** Gesehen ist eine Wehe bis zur nächsten Nacht; wann genau, ändert nichts. */
function beschreibeSchnee({ wehen, wehenGesehen, wehenNachtMs, wehenStand, schneelage }: Spielzustand): Schneekunde {
  const nachtMs = wehenNachtMs ?? 0;
  const gesehen: Record<string, number> = {};
  for (const id in wehenGesehen) if (wehenGesehen[id] >= nachtMs) gesehen[id] = nachtMs;
  return { wehen, wehenGesehen: gesehen, wehenNachtMs, wehenStand, schneelage };
}

/** Nur auf der Zahnstange wird danach gefragt. */
function beschreibeTender(spiel: Spiel, zustand: Spielzustand): Tenderrest | undefined {
  const { steht, eigenschaften: lok } = spiel;
  const ort = steht ? spiel.bahnhofHier() : null;
  if (!ort || !lok.zahnrad || lok.elektro) return undefined;
  const rest = (art: Versorgungsart, kg: number) =>
    bietetVersorgung(zustand, ort, art) ? undefined : Math.floor(kg / TENDER_SCHRITT_KG) * TENDER_SCHRITT_KG;
  return { ort, kohleKg: rest("kohle", zustand.zugKohleKg), wasserKg: rest("wasser", zustand.zugWasserKg) };
}

/** Der Zug, wie er jetzt dasteht; dasselbe Objekt, solange sich an ihm nichts ändert. */
export function holeProbezug(spiel: Spiel): Probezug {
  return (spiel.probezug = behalteGleiches(spiel.probezug, beschreibeProbezug(spiel)));
}

/** Das Wetter einer Fahrt, die hier beginnt, oder nach so vielen Stunden anderswo */
export function stelleWetterfrage(spiel: Spiel, inStunden = 0): Wetterfrage {
  const jetztMs = Date.now();
  const schieneHier = sageSchieneHier(spiel, jetztMs);
  return {
    abMs: Math.floor(jetztMs / STUNDE_MS + inStunden) * STUNDE_MS,
    schieneHier: schieneHier !== null && inStunden > 0 ? 1 : schieneHier,
  };
}

export function planeProbefahrt(
  spiel: Spiel,
  name: string,
  { start = "geplant", zustand, inStunden }: Probenwunsch = {},
): Probefahrt {
  const { strecke } = spiel;
  return {
    zug: zustand ? beschreibeProbezug(spiel, zustand) : holeProbezug(spiel),
    strecke: {
      name,
      freischaltungen: [...spiel.zustand.freischaltungen],
      schneegrenzeM: strecke.schneegrenzeM,
      wehenStand: strecke.wehenStand,
    },
    start,
    kunde: {
      abschnitte: spiel.bekannteAbschnitte(),
      bahnhoefe: spiel.bekannteBahnhoefe(),
      schnee: beschreibeSchnee(spiel.zustand),
    },
    depots: alleDepots(spiel.zustand),
    tender: beschreibeTender(spiel, zustand ?? spiel.zustand),
    wetter: stelleWetterfrage(spiel, inStunden),
  };
}

/** Wo der Zug auf der geladenen Strecke ist. Rollt er, ändert ein kurzes Stück Weg die Antwort nicht. */
export function unterwegsHier(spiel: Spiel): Unterwegs {
  const { steht, zustand } = spiel;
  const { streckePositionM, zugGeschwindigkeitMs, bisHalt = false } = zustand;
  const abM = steht ? streckePositionM : Math.floor(streckePositionM / ORT_SCHRITT_M) * ORT_SCHRITT_M;
  return {
    abM: Math.max(0, abM),
    steht,
    tempoMs: Math.round(Math.abs(zugGeschwindigkeitMs) / TEMPO_SCHRITT_MS) * TEMPO_SCHRITT_MS,
    spitzeM: Math.round(abM + spiel.lokSpitzeM() - streckePositionM),
    bisHalt,
  };
}

/** Die Fahrt auf der geladenen Strecke: von ihrem Anfang, solange er dort steht, sonst über ihren Rest */
export function planeFahrtHier(spiel: Spiel): Probefahrt {
  const { zustand, strecke } = spiel;
  const amStart = zustand.zugStehtInBahnhof && zustand.aktuellerBahnhofName === strecke.startBahnhof;
  return planeProbefahrt(spiel, strecke.name, { start: amStart ? "geplant" : unterwegsHier(spiel) });
}

export const beginntBeiM = ({ start }: Probefahrt): number => (start === "geplant" ? 0 : start.abM);

/** Die Strecke mit dem Schnee, der jetzt auf ihr liegt; null, wenn es sie nicht gibt. */
export function ladePlanstrecke({ zustand, strecke }: Spiel, name: string): Strecke | null {
  const plan = new Strecke();
  if (!plan.ladeStrecke(name, true, zustand.freischaltungen)) return null;
  plan.setzeSchneegrenze(strecke.schneegrenzeM);
  plan.setzeWehen(strecke.wehenLage, strecke.wehenStand);
  return plan;
}
