// Einfahrsignale: wo sie an einer Strecke stehen und wann sie Halt zeigen. Der Plan lost aus, was sie vor der Fahrt
// zeigen; unterwegs entscheidet die Uhr, damit jedes Gerät dasselbe Signal zur selben Zeit rot findet.
import { bahnhoefe } from "../netz/schluessel.ts";

/** Länge eines Abschnitts, in dem ein Signal seinen Stand behält. */
export const ROT_ABSCHNITT_MS = 7_200_000;
/** Anteil der Abschnitte, in denen ein Signal Halt zeigt. */
const ROT_JE_SIGNAL = 1 / 25;
const ROT_MINDESTENS_S = 20;
export const ROT_HOECHSTENS_S = 60;
/** So nah vor dem Zug legt sich der Stand eines Signals für die Fahrt fest. */
export const ROT_ABSTAND_M = 10_000;
/** Nur wer höchstens so weit vor dem roten Signal steht, wird beachtet. */
export const SIGNAL_WARTEBEREICH_M = 45;
/** So weit darf die Spitze über das rote Signal hinaus. */
export const SIGNAL_GEDULDET_M = 12;

/** So weit vor dem Bahnsteig steht ein Signal, dessen Bahnhof nichts anderes nennt. */
export const SIGNAL_VOR_M = 260;
const ERSTES_SIGNAL_M = 40;
const ENDABSTAND_M = 20;
const VOR_DEM_TUNNEL_M = 10;
const VOR_DEM_BAHNSTEIG_M = 50;
const SAAT_FAKTOR = 7919;
const WORT = 2 ** 32;

export interface Einfahrsignal {
  /** Schlüssel des gedeckten Bahnhofs, zugleich der des Signals */
  schluessel: string;
  name: string;
  beiM: number;
  zeigtHalt: boolean;
  wartenS: number;
}

/** Was ein Bahnhof eines Streckenplans für sein Signal hergeben muss. */
interface Signalbahnhof {
  schluessel: string;
  name?: string;
  vonM: number;
  istStart?: boolean;
}

function wartezeit(anteil: number): number {
  return Math.round(ROT_MINDESTENS_S + (ROT_HOECHSTENS_S - ROT_MINDESTENS_S) * anteil);
}

/** Ein Tunnel oder eine Galerie auf der Strecke. */
interface Roehre {
  vonM: number;
  bisM: number;
}

/** Im Tunnel sähe es niemand: Es steht hinter seinem Ausgang oder, wo bis zum Bahnsteig kein Platz ist, vor ihm. */
function stelleInsFreie(beiM: number, bahnsteigAbM: number, roehren: readonly Roehre[]): number {
  const roehre = roehren.find(({ vonM, bisM }) => vonM <= beiM && beiM <= bisM);
  if (!roehre) return beiM;
  const dahinterM = roehre.bisM + VOR_DEM_TUNNEL_M;
  return dahinterM <= bahnsteigAbM - VOR_DEM_BAHNSTEIG_M ? dahinterM : roehre.vonM - VOR_DEM_TUNNEL_M;
}

export function setzeEinfahrsignale(
  stationen: readonly Signalbahnhof[],
  laengeM: number,
  saat = 1,
  roehren: readonly Roehre[] = [],
): Einfahrsignal[] {
  const signale: Einfahrsignal[] = [];
  for (const { schluessel, name, vonM, istStart } of stationen) {
    if (istStart) continue;
    const beiM = stelleInsFreie(vonM - (bahnhoefe[schluessel]?.signal_vor_m ?? SIGNAL_VOR_M), vonM, roehren);
    if (beiM < ERSTES_SIGNAL_M || beiM > laengeM - ENDABSTAND_M) continue;
    let stand = Math.round(saat * SAAT_FAKTOR + beiM) >>> 0;
    const ziehe = () => {
      stand = (Math.imul(stand, 1_664_525) + 1_013_904_223) >>> 0;
      return stand / WORT;
    };
    const zeigtHalt = ziehe() < ROT_JE_SIGNAL;
    signale.push({ schluessel, name: name ?? schluessel, beiM, zeigtHalt, wartenS: wartezeit(ziehe()) });
  }
  return signale;
}

function mische(x: number): number {
  x ^= x >>> 16;
  x = Math.imul(x, 0x85ebca6b);
  x ^= x >>> 13;
  x = Math.imul(x, 0xc2b2ae35);
  return (x ^ (x >>> 16)) >>> 0;
}

function kennungsHash(schluessel: string): number {
  let r = 7;
  // Zeichen außerhalb der Grundebene zählen einmal, mit ihrer führenden Hälfte.
  for (const zeichen of schluessel) r = (Math.imul(r, 31) + zeichen.charCodeAt(0)) | 0;
  return mische(r);
}

const versatzMs = (hash: number) => (hash / WORT) * ROT_ABSCHNITT_MS;

/** Sekunden, die ein Zug an diesem Signal warten muss; 0, wenn es freie Fahrt zeigt. */
export function rotNachUhr(schluessel: string, zeitMs: number): number {
  const hash = kennungsHash(schluessel);
  const abschnitt = Math.floor((zeitMs + versatzMs(hash)) / ROT_ABSCHNITT_MS) | 0;
  const wurf = mische(hash ^ mische(abschnitt));
  return wurf / WORT >= ROT_JE_SIGNAL ? 0 : wartezeit(mische(wurf + 1) / WORT);
}

/** Zeitpunkt, zu dem der laufende Abschnitt dieses Signals endet. */
export function rotEndeNachUhr(schluessel: string, zeitMs: number): number {
  const versatz = versatzMs(kennungsHash(schluessel));
  return (Math.floor((zeitMs + versatz) / ROT_ABSCHNITT_MS) + 1) * ROT_ABSCHNITT_MS - versatz;
}
