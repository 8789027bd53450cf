// Ein Stück Fahne: Es steigt mit Schwung und Wärme, reißt Luft mit und ist an Tröpfchen und Ruß zu sehen.
import type { DampfTafel } from "./dampftafel.ts";

export interface Fahnenstand {
  /** Sekunden seit dem Austritt */
  alter: number;
  r: number;
  /** Schwung nach oben je Meter Fahne (Fläche mal Tempo), und was davon der Auftrieb gab */
  p: number;
  pa: number;
  /** kg Dampf und Rauchgas je Meter Fahne */
  dpm: number;
  gpm: number;
  /** kg Dampf und Ruß in diesem Stück */
  md: number;
  mr: number;
  /** Tempo an der Mündung und Impulsdurchmesser des Strahls; bei 0 erlahmt er nicht */
  u: number;
  dEq: number;
  /** Weg nach oben */
  z: number;
  /** Tempo durch die Luft: das der Mündung beim Austritt und das eigene jetzt */
  vf: number;
  va: number;
}

export interface Wolkenbild {
  /** optische Dicke und Deckung */
  tau: number;
  a: number;
  /** Anteil der Tröpfchen an der Dicke */
  dampf: number;
  /** sichtbarer Anteil des Halbmessers */
  f: number;
}

const SCHWERE = 9.81;
const RUNDEN = 60;
/** Nach so vielen Durchmessern erlahmt ein runder Strahl mit dem Weg. */
const STRAHLKERN = 6.2;
const RUSS_M2_JE_KG = 4000;
const WASSER_KG_M3 = 1000;
const TROPFEN = { jungM: 1.5e-6, altM: 5e-6, reifeS: 1.5 };

/** `Math.hypot` ist für tausend Teilchen je Bild zu langsam. */
export const betrag = (a: number, b: number): number => Math.sqrt(a * a + b * b);

/** kg Luft je kg Dampf */
export function verduennung(tafel: DampfTafel, { r, dpm, gpm, vf, va }: Fahnenstand): number {
  if (!(dpm > 0)) return Number.POSITIVE_INFINITY;
  const schlupf = vf > 0 ? vf / Math.max(vf, va) : 1;
  return Math.max(0, (Math.PI * r * r * tafel.rhoLuft - (dpm + gpm) * schlupf) / (dpm * schlupf));
}

/** Was ein Schritt vorgibt und was er bringt. Als Satz, denn einzeln übergeben würde jede Zahl zu Müll. */
export interface Fahnenschritt {
  dauerS: number;
  querMs: number;
  windMs: number;
  hubM: number;
}

/** Lässt das Stück steigen und wachsen und schreibt `hubM`. */
export function hebeFahne(tafel: DampfTafel, e: Fahnenstand, schritt: Fahnenschritt): void {
  const { dauerS, querMs, windMs } = schritt;
  const wirbel = 0.063 * (windMs + 0.5);
  const fahrt = Math.max(0, e.vf - 2);
  const kern = STRAHLKERN * e.dEq;
  let hub = 0;
  for (let rest = dauerS, runde = 0; rest > 1e-6 && runde < RUNDEN; runde++) {
    const flaeche = Math.PI * e.r * e.r;
    const warm = Math.min(Math.abs(e.p), Math.abs(e.pa));
    const warmMs = warm / flaeche;
    const hoechstMs = kern > 0 ? (e.u * kern) / Math.max(e.z, kern) : e.u;
    const strahlMs = Math.min(hoechstMs, (Math.abs(e.p) - warm) / flaeche);
    const steigMs = e.p >= 0 ? strahlMs + warmMs : e.p / flaeche;
    const durchLuftMs = betrag(steigMs, querMs);
    const steil = Math.abs(steigMs) / Math.max(1e-6, durchLuftMs);
    const gebeugt = (fahrt * fahrt) / Math.max(1e-9, fahrt * fahrt + warmMs * warmMs);
    const mitgerissen = 0.12 * betrag(strahlMs, querMs) + 0.6 * querMs * steil + (0.15 + 0.35 * gebeugt) * warmMs;
    const wachstumMs = mitgerissen + wirbel * Math.cbrt(e.r);
    const t = Math.min(rest, (0.1 * e.r) / wachstumMs);
    const auftrieb = e.dpm > 0 ? tafel.auftriebBei(verduennung(tafel, e)) * e.dpm : tafel.auftriebGas * e.gpm;
    hub += steigMs * t;
    e.z += Math.max(0, steigMs) * t;
    e.va = durchLuftMs;
    e.p += SCHWERE * auftrieb * t;
    e.pa += SCHWERE * auftrieb * t;
    e.r += wachstumMs * t;
    rest -= t;
  }
  schritt.hubM = hub;
}

export function wolkenOptik(tafel: DampfTafel, e: Fahnenstand, bild: Wolkenbild): void {
  const flaeche = Math.PI * e.r * e.r;
  const luft = verduennung(tafel, e);
  // Ein Ballen ist innen halb so stark verdünnt wie im Mittel und am Rand doppelt.
  let wasserKg = 0;
  for (let mal = 0.5; mal <= 2 && e.md > 0; mal *= 2) wasserKg += (e.md * tafel.nebelBei(mal * luft)) / 3;
  let nebel = 0;
  let kern = 1;
  if (wasserKg > 0) {
    const tropfenM = TROPFEN.altM - (TROPFEN.altM - TROPFEN.jungM) * Math.exp(-Math.max(0, e.alter) / TROPFEN.reifeS);
    nebel = (1.5 * wasserKg) / (WASSER_KG_M3 * tropfenM * flaeche);
    // Dampf verdunstet vom Rand her, Ruß behält seine Größe.
    kern = Math.min(1, Math.sqrt(Math.max(0, Math.log((2 * tafel.nGrenze) / Math.max(1e-6, luft)) / (2 * Math.LN2))));
  }
  bild.tau = nebel + (RUSS_M2_JE_KG * e.mr) / flaeche;
  bild.a = 1 - Math.exp(-bild.tau);
  bild.dampf = bild.tau > 0 ? nebel / bild.tau : 0;
  bild.f = bild.dampf * kern + 1 - bild.dampf;
}
