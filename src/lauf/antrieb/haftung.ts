// Wie viel Kraft die Treibräder auf die Schiene bringen, wann sie schleudern oder gleiten und wann gesandet wird.
import { ZAHNRAD_HAFTKRAFT_N } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bremserKraft, wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { stehtZug } from "../../zug/stillstand.ts";
import { KLOTZ_ANTEIL, rechneTreibradAnteil } from "../bremse/bremskraft.ts";
import { rechneGleitReibwert, rechneKlotzReibwert, rechneReibungsgewichtKg } from "../bremse/reibung.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT, type Kontext } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import { erhoeheHaftungDurchSand, rechneSandBedarf } from "../wetter/wetterwirkung.ts";
import { KURBEL_SPITZENFAKTOR, rechneKurbelFaktorBei } from "./kurbel.ts";

/**
 * What the decision to sand needs to know about the current step. It is refilled on every call of
 * rechneHaftgrenzeMitSand.
 */
interface Sandanfrage {
  /** größte Zugkraft einer Radumdrehung */
  spitzeN: number;
  /**
   * Adhesion without sand. The raised limit must not be entered here, or the sand would hide the
   * need for itself.
   */
  haftN: number;
  /** Wetterbeiwert der Haftung */
  haftung: number;
  /**
   * Also true when the driving wheels slide under braking, not only when they slip under power.
   */
  schlupf: boolean;
  zieht: boolean;
  /** Reaktionszeit der Mannschaft, 1 bei gutem Wetter */
  reaktion: number;
  steht: boolean;
}

/**
 * Forces are magnitudes without sign; rechneTreibradGleiten puts the direction back afterwards.
 */
interface Gleitanfrage {
  /** Kraft der Maschine gegen die Fahrt, im Mittel und bei dieser Kurbelstellung */
  gegendampfN: number;
  spitzeN: number;
  klotzN: number;
  haftN: number;
  /** Kraft, die ein gleitendes Rad noch überträgt */
  gleitN: number;
  /**
   * State from the previous step. It decides which of the two friction limits applies.
   */
  gleitetSchon: boolean;
}

/**
 * What reaches the rail after sharing. With "fest" the wheels stand still, with "zurueck" they
 * turn against the travel, and without a value they roll.
 */
interface Gleitkraft {
  gegendampfN: number;
  klotzN: number;
  gleiten?: "fest" | "zurueck";
}

const SAND_NACHLAUF_S = 3;
/**
 * 1.2 kg a minute at full strength, which is 0.02 kg a second.
 */
const SAND_KG_JE_S = 1.2 / 60;
const SCHLUPF_CHANCE = 0.75;
const SCHLUPF_PAUSE_S = 0.12;
const SCHLUPF_KRAFTANTEIL = 0.25;

const SAND_AUF_S = 0.5;
const SAND_ZU_S = 0.8;
const SAND_ANFANG = 0.4;
/** Ein Umrichter bleibt unter der Haftgrenze. */
export const UMRICHTER_HAFTANTEIL = 0.95;

// Eine Vierteldrehung in gleichen Schritten genügt, dann wiederholt sich die Kurbelkraft.
const KURBELPROBEN = Float64Array.from({ length: 24 }, (_, i) =>
  rechneKurbelFaktorBei(((i + 0.5) / 24) * (Math.PI / 2)),
);

function vorratKg(zustand: Pick<Spielzustand, "zugWasserKg" | "zugKohleKg">): number {
  return zustand.zugWasserKg + zustand.zugKohleKg;
}

/**
 * On a slope only this part of the weight presses on the rail. At 5 degrees it is about 0.996, on
 * the level exactly 1.
 */
function neigungskosinus(lauf: Laufzustand): number {
  return Math.cos((lauf.neigungswinkelGrad * Math.PI) / 180);
}

export function rechneHaftkraftN(kontext: Kontext): number {
  const { zustand, lauf, eigenschaften } = kontext;
  // On the rack neither weight nor weather counts, so this comes before the calculation by weight.
  if (eigenschaften.zahnrad && lauf.zahnstangeUnterLok) return ZAHNRAD_HAFTKRAFT_N;
  // Water and coal go into the weight, so the limit is worked out afresh from the current supplies
  // instead of being kept.
  const normalN = rechneReibungsgewichtKg(eigenschaften, vorratKg(zustand)) * ERDBESCHLEUNIGUNG * neigungskosinus(lauf);
  return normalN * HAFTWERT * lauf.adhaesionsmultiplikator;
}

/** Was die Schiene trägt, sobald der Sander streut; ohne Sand dasselbe wie sonst */
export function rechneHaftkraftMitSandN(kontext: Kontext): number {
  const haftN = rechneHaftkraftN(kontext);
  const haftung = kontext.lauf.adhaesionsmultiplikator;
  // Written as a negated comparison so that a missing or NaN amount also counts as no sand. A
  // multiplier of 0 must leave here, because the next line divides by it.
  if (!(kontext.zustand.zugSandKg > 0) || haftung <= 0) return haftN;
  // haftN already contains the weather multiplier, so it is divided out and replaced by the raised
  // one. If sand lifts 0.6 to 0.9, then 58,860 N become 88,290 N.
  return (haftN * erhoeheHaftungDurchSand(haftung, 1)) / haftung;
}

// --- Sanden

const sandanfrage: Sandanfrage = {
  spitzeN: 0,
  haftN: 0,
  haftung: 1,
  schlupf: false,
  zieht: false,
  reaktion: 1,
  steht: false,
};

/**
 * Fills the shared request, moves the sand flow on by dt and returns the limit raised by the sand
 * now flowing. It changes the sand box and the stored flow, so it belongs once in each time step;
 * rechneHaftkraftMitSandN asks without changing anything.
 */
export function rechneHaftgrenzeMitSand(
  kontext: Kontext,
  dt: number,
  haftN: number,
  personalWetter: { reaktion: number },
): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const haftung = lauf.adhaesionsmultiplikator;
  // The crank peak is what breaks the wheels loose, not the mean force. The sign is dropped so
  // that sanding works alike in both directions.
  sandanfrage.spitzeN = Math.abs(zustand.zugMotorkraftNominalN) * KURBEL_SPITZENFAKTOR;
  sandanfrage.haftN = haftN;
  sandanfrage.haftung = haftung;
  sandanfrage.schlupf = lauf.schlupfAktiv || lauf.treibGleiten !== undefined;
  sandanfrage.zieht = zustand.zugMotorAn && lauf.reglerIst > 0 && !zustand.zugEntgleist;
  sandanfrage.reaktion = personalWetter.reaktion;
  sandanfrage.steht = stehtZug(zustand);
  // The strength is kept in lauf because the next step continues from it.
  lauf.sandStaerke = rechneSanden(zustand, lauf, eigenschaften, sandanfrage, dt);
  if (lauf.sandStaerke <= 0 || haftung <= 0) return haftN;
  return (haftN * erhoeheHaftungDurchSand(haftung, lauf.sandStaerke)) / haftung;
}

/** Neue Stärke des Sandstroms; was fließt, fehlt im Sandkasten. */
function rechneSanden(
  zustand: Pick<Spielzustand, "zugSandKg">,
  lauf: Laufzustand,
  lok: Pick<Lokmodell, "sandkasten_kg">,
  anfrage: Sandanfrage,
  dt: number,
): number {
  const kastenKg = lok.sandkasten_kg ?? 0;
  // A missing or NaN amount becomes 0, and more than this engine's box holds is cut off. With no
  // box the stock therefore drops to 0.
  zustand.zugSandKg = Math.min(kastenKg, Math.max(0, zustand.zugSandKg || 0));
  const bedarf = kastenKg > 0 ? rechneSandBedarf(anfrage) : 0;
  // Every step with demand winds the overrun back to three seconds. Without demand it runs down,
  // except at a stand without pull, where it ends at once so that no sand is poured out on the
  // spot.
  if (bedarf > 0) lauf.sandNachlaufS = SAND_NACHLAUF_S;
  else if (anfrage.steht && !anfrage.zieht) lauf.sandNachlaufS = 0;
  else lauf.sandNachlaufS = Math.max(0, lauf.sandNachlaufS - dt);

  const alt = lauf.sandStaerke;
  const fliesst = zustand.zugSandKg > 0 && (bedarf > 0 || lauf.sandNachlaufS > 0);
  // While sand flows the target does not fall below the present strength, so a demand sinking from
  // 1 to 0.3 does not thin the stream. It fades only once demand and overrun are over or the box
  // is empty.
  const ziel = fliesst ? Math.max(bedarf, alt > 0 ? Math.min(1, alt) : SAND_ANFANG) : 0;
  const zeit = ziel > alt ? SAND_AUF_S * anfrage.reaktion : SAND_ZU_S;
  // Covers a share of the remaining gap that depends on dt, so the result hardly depends on the
  // frame rate. With dt = 1/60 s and 0.5 s it is about 3.3 percent a step.
  let neu = alt + (ziel - alt) * (1 - Math.exp(-dt / zeit));
  // The exponential approach alone would not reach 0, and a trace of sand would go on being used
  // up and counted in the limit.
  if (ziel === 0 && neu < 0.01) neu = 0;
  zustand.zugSandKg = Math.max(0, zustand.zugSandKg - neu * SAND_KG_JE_S * dt);
  return neu;
}

// --- Schleudern

/** Die Maschine zieht gegen die Fahrt: Gegendampf oder elektrisches Bremsen. */
function istGegenkraft(zustand: Pick<Spielzustand, "zugMotorkraftNominalN" | "zugGeschwindigkeitMs">): boolean {
  // At a stand the product is 0, so the force then counts as pull, whichever way it points.
  return zustand.zugMotorkraftNominalN * zustand.zugGeschwindigkeitMs < 0;
}

export function istSchleudern(lauf: Pick<Laufzustand, "schlupfAktiv" | "reglerIst" | "treibGleiten">): boolean {
  return (lauf.schlupfAktiv && lauf.reglerIst > 0) || lauf.treibGleiten === "zurueck";
}

export function rechneRadTempoMs(kontext: Pick<Kontext, "zustand" | "lauf">): number {
  const { zustand, lauf } = kontext;
  // Must come before the slip check: a locked wheel stands still whatever the train's speed.
  if (lauf.treibGleiten === "fest") return 0;
  const tempo = zustand.zugGeschwindigkeitMs;
  if (!istSchleudern(lauf)) return tempo;
  // The direction follows the force, not the travel, so under counter-steam the wheels turn
  // backwards. At 2 m/s the rim runs at 2.6 × 2 + 1.5 = 6.7 m/s; the 1.5 lets it spin even from a
  // stand.
  return (zustand.zugMotorkraftNominalN < 0 ? -1 : 1) * (2.6 * Math.abs(tempo) + 1.5);
}

/** Mittlere Kraft über eine Umdrehung, wenn die Haftung ihre Spitzen kappt */
export function rechneKurbelMittelkraft(kraftN: number, grenzeN: number): number {
  // Without a peak above the limit the force comes back unchanged, free of sampling error. Callers
  // must pass a magnitude: a negative force would leave here uncut.
  if (kraftN * KURBEL_SPITZENFAKTOR <= grenzeN) return kraftN;
  let summe = 0;
  // Each sampled crank position is cut on its own before averaging. The mean thus sinks gradually
  // under the limit and reaches it only when even the troughs lie above it.
  for (let i = 0; i < KURBELPROBEN.length; i++) summe += Math.min(kraftN * KURBELPROBEN[i], grenzeN);
  return summe / KURBELPROBEN.length;
}

/**
 * Sets the current and the mean force together, so that the two cannot drift apart.
 */
function uebertrage(lauf: Laufzustand, kraftN: number): void {
  lauf.motorkraftAktuellN = kraftN;
  lauf.motorkraftMittelN = kraftN;
}

/**
 * Advances the slip timers, decides by chance whether a new slip begins, and writes the force that
 * reaches the rail. Against the travel it passes the full force on, and rechneTreibradGleiten cuts
 * it; called the other way round, this function would overwrite that cut.
 */
export function rechneSchleudern(
  kontext: Kontext,
  dt: number,
  haftN: number,
  zufall: () => number = Math.random,
): void {
  const { zustand, lauf } = kontext;
  const nominalN = zustand.zugMotorkraftNominalN;
  if (lauf.schlupfAktiv) {
    lauf.schlupfTimer -= dt;
    // Ends the slip before the next draw, so a force that is still too high can start a new one in
    // the same step.
    if (lauf.schlupfTimer <= 0) lauf.schlupfAktiv = false;
  }
  if (lauf.schlupfCooldown > 0) lauf.schlupfCooldown = Math.max(0, lauf.schlupfCooldown - dt);
  if (istGegenkraft(zustand)) {
    lauf.schlupfAktiv = false;
    uebertrage(lauf, nominalN);
    return;
  }

  const betragN = Math.abs(nominalN);
  // The crank factor of this moment counts, so a force whose mean is below the limit can still
  // break loose near a peak.
  if (!lauf.schlupfAktiv && lauf.schlupfCooldown <= 0 && betragN * lauf.kurbelFaktor > haftN) {
    if (zufall() < SCHLUPF_CHANCE) {
      lauf.schlupfAktiv = true;
      lauf.schlupfTimer = 0.1 + zufall() * 0.05;
    }
    // The pause is set after a failed draw too. Otherwise there would be a draw in every frame,
    // and a high frame rate would make slipping more likely.
    lauf.schlupfCooldown = SCHLUPF_PAUSE_S;
  }
  const schleudert = lauf.schlupfAktiv && lauf.reglerIst > 0;
  // Slipping wheels pass on only a quarter of the adhesion, 24,525 N of 98,100 N, however hard the
  // engine pulls.
  const kraftN = schleudert ? SCHLUPF_KRAFTANTEIL * haftN : rechneKurbelMittelkraft(betragN, haftN);
  uebertrage(lauf, nominalN < 0 ? -kraftN : kraftN);
}

// --- Gleiten beim Bremsen

const gleitanfrage: Gleitanfrage = {
  gegendampfN: 0,
  spitzeN: 0,
  klotzN: 0,
  haftN: 0,
  gleitN: 0,
  gleitetSchon: false,
};
/**
 * Overwritten on each call of rechneTreibradGleiten, so its values must be read at once and not
 * kept.
 */
const gleitkraft: Gleitkraft = { gegendampfN: 0, klotzN: 0, gleiten: undefined };

/** Teilt die Haftung zwischen Gegendampf und Bremsklotz. Einmal im Gleiten, hält erst die kleinere Gleitreibung. */
export function teileGleitkraft(
  anfrage: Gleitanfrage,
  ergebnis: Gleitkraft = { gegendampfN: 0, klotzN: 0, gleiten: undefined },
): Gleitkraft {
  const { gegendampfN, spitzeN, klotzN, haftN, gleitN } = anfrage;
  const summeN = gegendampfN + klotzN;
  // Sliding starts when the crank peak plus block exceeds the adhesion, but continues as long as
  // the mean sum exceeds the lower sliding friction. With 44 + 50 N against 100 N the wheels hold;
  // once sliding, 40 + 50 N against 60 N keeps them sliding.
  const gleitet = anfrage.gleitetSchon ? summeN > gleitN : spitzeN + klotzN > haftN;
  if (!gleitet) {
    // The block takes its share of the adhesion first, and the machine's peaks are cut at what is
    // left, which may be 0 but not negative.
    ergebnis.gegendampfN = rechneKurbelMittelkraft(gegendampfN, Math.max(0, haftN - klotzN));
    ergebnis.klotzN = klotzN;
    ergebnis.gleiten = undefined;
    return ergebnis;
  }
  // Both forces shrink in the same ratio until they add up to the sliding friction: 40 and 50 N at
  // 60 N become about 26.7 and 33.3 N.
  const anteil = gleitN / Math.max(summeN, 1e-9);
  ergebnis.gegendampfN = gegendampfN * anteil;
  ergebnis.klotzN = klotzN * anteil;
  // To turn the wheels backwards the machine must overcome both rail friction and block. 40 N
  // against 60 + 50 N leaves them locked, 200 N turns them. Without a block nothing holds them.
  ergebnis.gleiten = klotzN > 0 && gegendampfN <= gleitN + klotzN ? "fest" : "zurueck";
  return ergebnis;
}

/** Ganze Bremskraft des Zugs, nachdem Maschine und Klotz sich die Haftung der Treibräder geteilt haben. */
export function rechneTreibradGleiten(kontext: Kontext, haftN: number, bremskraftN: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  if (!istGegenkraft(zustand)) {
    lauf.treibGleiten = undefined;
    return bremskraftN;
  }
  const nominalN = zustand.zugMotorkraftNominalN;
  const maschineN = Math.abs(nominalN);
  // Auf der Zahnstange bremst die Maschine über das Zahnrad: Die Klötze halten dort so viel wie ohne Gegendampf.
  const amZahnrad = eigenschaften.zahnrad && lauf.zahnstangeUnterLok;
  const anteil = amZahnrad ? 0 : rechneTreibradAnteil(eigenschaften, vorratKg(zustand));
  // The share of the driving wheels that bremskraftN already contains. It is taken out again
  // below, so that the block is not counted twice.
  const gezaehltN = lauf.lokBremskraftN * anteil;
  if (eigenschaften.elektro?.umrichter) {
    lauf.treibGleiten = undefined;
    // The machine brakes first and the blocks only fill the gap up to the wanted force. With 30 N
    // counted and 20 N from the machine, 10 N remain for the blocks, provided the limit allows 30
    // N.
    const sollN = Math.min(UMRICHTER_HAFTANTEIL * haftN, Math.max(gezaehltN, maschineN));
    return bremskraftN - gezaehltN + Math.max(0, sollN - maschineN);
  }

  const kmh = Math.abs(zustand.zugGeschwindigkeitMs) * 3.6;
  const gewichtN = rechneReibungsgewichtKg(eigenschaften, vorratKg(zustand)) * ERDBESCHLEUNIGUNG;
  const klotzwert =
    KLOTZ_ANTEIL[eigenschaften.bremse.art] *
    bremserKraft(wirksameStufe(zustand.personal, "bremser")) *
    rechneKlotzReibwert(kmh);
  gleitanfrage.gegendampfN = maschineN;
  gleitanfrage.spitzeN = maschineN * lauf.kurbelFaktor;
  gleitanfrage.klotzN = anteil > 0 ? gewichtN * klotzwert * Math.max(0, lauf.bremseLokIst) * lauf.lokFaktor : 0;
  gleitanfrage.haftN = haftN;
  // In bad weather the adhesion can lie below the computed sliding friction. The cap keeps a
  // sliding wheel from holding better than a rolling one.
  gleitanfrage.gleitN = Math.min(haftN, gewichtN * neigungskosinus(lauf) * rechneGleitReibwert(kmh));
  gleitanfrage.gleitetSchon = lauf.treibGleiten !== undefined;
  const geteilt = teileGleitkraft(gleitanfrage, gleitkraft);

  lauf.treibGleiten = geteilt.gleiten;
  // The shares are magnitudes, so the sign of the nominal force has to be put back here.
  uebertrage(lauf, Math.sign(nominalN) * geteilt.gegendampfN);
  if (geteilt.gleiten === "zurueck") lauf.dampfKraftN = maschineN;
  // The engine's brake force and the returned total change by the same amount, so the braking of
  // the other vehicles stays as it was.
  lauf.lokBremskraftN += geteilt.klotzN - gezaehltN;
  return bremskraftN + geteilt.klotzN - gezaehltN;
}
