// Spielt eine Fahrt, die jemand von Hand fährt, zu Ende und misst, wie sie ausging.
import type { Spiel } from "../../src/spiel/spiel.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import { blickeAufFahrt, type Fahrblick, listeWarnungen } from "./fahrblick.ts";
import { neuesGedaechtnis, nimmSichVor, type Vorsatz } from "./handfahrer.ts";
import { type Bedienung, dreheRad, greifeHebel } from "./handgriffe.ts";
import { halteInGang, spieleBild } from "./probespiel.ts";
import { sagtHaeltNicht, sagtZuSchnell } from "./vorschauworte.ts";

export const VERLUSTE = ["vorbei", "Prellbock", "entgleist", "Signal überfahren", "kommt nicht an"] as const;
type Handart = "am Bahnsteig" | (typeof VERLUSTE)[number];

/** Ein Blick, und was er daraufhin wollte, während die Hebel noch so lagen. */
export interface Augenblick {
  minuten: number;
  km: number;
  blick: Fahrblick;
  vorsatz: Vorsatz;
  gas: number;
  bremse: number;
}

export interface Handausgang {
  art: Handart;
  minuten: number;
  /** so schnell war er, als es geschah */
  kmh: number;
  /** so weit steht er hinter dem Bahnsteig */
  zuWeitM: number;
  /** Eine Zeile sagte, dass die Bremsen ihn gar nicht halten. */
  verboten: boolean;
  /** Eine Zeile sagte, er sei zu schnell, um zu halten. */
  erschreckt: boolean;
  zuletzt: readonly Augenblick[];
}

const REAKTION_VON_S = 2;
const REAKTION_BIS_S = 4;
/** So oft fällt ihm auf, wenn etwas gelb oder rot wird. */
const MERKT_AUF_S = 0.5;
const HOECHSTENS_S = 3 * 3600;
const STEHT_HOECHSTENS_S = 900;
const BLICKE_GEMERKT = 8;

interface Verlauf {
  zeitS: number;
  stehtS: number;
  /** vor dem letzten Bild */
  kmh: number;
}

function findeUnglueck({ zustand, lauf }: Spiel): Handart | undefined {
  if (zustand.zugEntgleist) return lauf.entgleisungsGrund === "streckenende" ? "Prellbock" : "entgleist";
  return zustand.untersuchungSignale > 0 ? "Signal überfahren" : undefined;
}

/** Spielt so lange weiter, höchstens bis zu einem Unglück oder bis `stoert` es sagt. */
function spieleWeiter(
  spiel: Spiel,
  verlauf: Verlauf,
  sekunden: number,
  stoert: () => boolean = () => false,
): Handart | undefined {
  const bisS = verlauf.zeitS + sekunden;
  let merktAufS = verlauf.zeitS + MERKT_AUF_S;
  while (verlauf.zeitS < bisS) {
    if (verlauf.zeitS >= merktAufS) {
      if (stoert()) return undefined;
      merktAufS += MERKT_AUF_S;
    }
    const bildS = spieleBild(spiel);
    halteInGang(spiel);
    verlauf.zeitS += bildS;
    verlauf.stehtS = spiel.steht ? verlauf.stehtS + bildS : 0;
    const unglueck = findeUnglueck(spiel);
    if (unglueck) return unglueck;
    verlauf.kmh = Math.abs(spiel.zustand.zugGeschwindigkeitMs) * 3.6;
  }
  return undefined;
}

/** Wie weit die Spitze hinter dem letzten Bahnsteig ist, an dem jemand aussteigen wollte oder die Fahrt endet. */
function missVorbeiM(spiel: Spiel): number {
  const { reisende, streckeAbgeschlossen, zugStehtInBahnhof } = spiel.zustand;
  // Wo er am Bahnsteig wendet, liegt dieser sofort hinter ihm.
  if (zugStehtInBahnhof) return 0;
  const spitzeM = spiel.lokSpitzeM();
  const halte = spiel.stationenDerFahrt();
  const ziel = streckeAbgeschlossen ? undefined : halte.at(-1);
  const verpasst = halte.findLast(
    (halt) => halt.endM < spitzeM && (halt === ziel || reisende.some((gruppe) => gruppe.ziel === halt.key)),
  );
  return verpasst ? spitzeM - verpasst.endM : 0;
}

/** Zu retten ist nichts mehr: Jetzt zählt nur noch, wie weit er fährt. */
function halteAn(spiel: Spiel, verlauf: Verlauf): Handart {
  const { kmh } = verlauf;
  spiel.setzeSteuerung(false);
  spiel.setzeGas(0);
  spiel.setzeBremse(100);
  while (!spiel.steht && verlauf.zeitS < HOECHSTENS_S) {
    const unglueck = spieleWeiter(spiel, verlauf, 1);
    if (unglueck) return unglueck;
  }
  verlauf.kmh = kmh;
  return "vorbei";
}

export function fahreVonHand(
  spiel: Spiel,
  bedienung: Bedienung,
  wuerfle: Zufall,
  beobachte?: (augenblick: Augenblick) => void,
): Handausgang {
  const { zustand } = spiel;
  const hand = bedienung === "rad" ? dreheRad() : greifeHebel();
  const gedaechtnis = neuesGedaechtnis();
  const verlauf: Verlauf = { zeitS: 0, stehtS: 0, kmh: 0 };
  const zuletzt: Augenblick[] = [];
  let warnungen: readonly string[] = [];
  const schrecktAuf = () => {
    const vorher = warnungen;
    warnungen = listeWarnungen(spiel);
    return warnungen.some((warnung) => !vorher.includes(warnung));
  };
  let verboten = false;
  let erschreckt = false;
  let geblicktS = 0;
  let art: Handart | undefined;
  while (!art && verlauf.zeitS < HOECHSTENS_S && verlauf.stehtS < STEHT_HOECHSTENS_S) {
    const blick = blickeAufFahrt(spiel);
    const vorsatz = nimmSichVor(blick, gedaechtnis);
    const greife = hand(blick, vorsatz, verlauf.zeitS - geblicktS, gedaechtnis);
    geblicktS = verlauf.zeitS;
    verboten ||= blick.zeilen.some(sagtHaeltNicht);
    erschreckt ||= blick.zeilen.some(sagtZuSchnell);

    const { zugGashebel: gas, zugBremse: bremse } = zustand;
    const augenblick = { minuten: geblicktS / 60, km: spiel.lokSpitzeM() / 1000, blick, vorsatz, gas, bremse };
    if (zuletzt.push(augenblick) > BLICKE_GEMERKT) zuletzt.shift();
    beobachte?.(augenblick);

    if (blick.angekommen && blick.steht) art = "am Bahnsteig";
    else
      art = spieleWeiter(spiel, verlauf, REAKTION_VON_S + (REAKTION_BIS_S - REAKTION_VON_S) * wuerfle(), schrecktAuf);
    if (art) break;
    // Schreckt er gleich wieder auf, hat er noch nichts getan und sieht erst noch einmal hin.
    if (verlauf.zeitS >= geblicktS + REAKTION_VON_S) greife(spiel);
    if (missVorbeiM(spiel) > 0) art = halteAn(spiel, verlauf);
  }
  const { kmh, zeitS } = verlauf;
  const zuWeitM = missVorbeiM(spiel);
  return { art: art ?? "kommt nicht an", minuten: zeitS / 60, kmh, zuWeitM, verboten, erschreckt, zuletzt };
}
