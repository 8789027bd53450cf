// Ein Schritt im Flug einer Gruppe: Kurve, Weg, Blick auf Boden und Hindernisse, Höhe und Lage in der Luft.
import { MathUtils } from "three";
import type { Zufall } from "../../zug/grund/zufall.ts";
import { waehleFlughoehe, zwischen } from "./schwarm.ts";
import { flughoehenVon, KURSWECHSEL } from "./vogelarten.ts";
import { flugVersatz, NEUE_HOEHE_S, type Vogelgruppe } from "./vogelgruppe.ts";

/**
 * Moves a group on by one time step, with fliege as the entry. It takes the difference between two
 * flight offsets as the path, lets kurve turn the base heading first, and then adds the path to
 * the position. Ground and obstacles are looked up at intervals and kept in the group, where
 * steige reads them on each step to steer the base height. Last, legeInDieLuft derives heading,
 * bank and pitch from the movement that really took place.
 */
const { clamp, degToRad } = MathUtils;
export const ABSTAND_M = 1.5;
const BODENBLICK_S = 0.25;
const RUNDUM_S = [0.5, 1, 1.5];
const VORAUS_S = [0.25, 0.5, 1, 1.5, 2, 3, 4, 5, 6, 8];
const SCHRAEG_HOECHST = 0.9;
const NEIGUNG_HOECHST = 0.55;

export interface Luftraum {
  boden(x: number, z: number): number;
  /** die höchste Spitze im Umkreis */
  hindernis(x: number, z: number, r: number): number;
  zufall: Zufall;
}

/** So hoch muss die Mitte der Gruppe dort mindestens sein. */
export const frei = (raum: Luftraum, g: Vogelgruppe, x: number, z: number, r: number): number =>
  raum.hindernis(x, z, r) + ABSTAND_M + g.unten;

/**
 * The search circle widens by 30 % of the distance, since the path further ahead is less certain:
 * 20 m ahead adds 6 m.
 */
const freiVoraus = (raum: Luftraum, g: Vogelgruppe, winkel: number, weit: number, r: number) =>
  frei(raum, g, g.x + Math.cos(winkel) * weit, g.z + Math.sin(winkel) * weit, r + 0.3 * weit);

function hindernisse(raum: Luftraum, g: Vogelgruppe, eingeflogen: boolean): void {
  const radius = g.rForm + g.kreisweite;
  const tempo = Math.max(3, g.v);
  const steigen = 0.6 * tempo;
  // hindHier is the hard lower limit at this spot, hindZiel the height to reach in the end, and
  // hindJetzt the height needed already now if the group climbs at full rate. All three start
  // afresh here and the latter two only grow below.
  g.hindHier = g.hindZiel = g.hindJetzt = frei(raum, g, g.x, g.z, radius + 0.35 * tempo);
  for (let k = 0; !g.kreis && k < RUNDUM_S.length; k++) {
    const hoehe = frei(raum, g, g.x, g.z, radius + tempo * RUNDUM_S[k]);
    g.hindJetzt = Math.max(g.hindJetzt, hoehe - steigen * (RUNDUM_S[k] - 0.35));
    g.hindZiel = Math.max(g.hindZiel, hoehe);
  }
  let zuHoch = false;
  for (const s of VORAUS_S) {
    const weit = (g.kreis ? Math.max(1, g.mittel) : tempo) * s;
    const hoehe = freiVoraus(raum, g, g.kreis ? g.psi : g.kurs, weit, radius + 0.35 * tempo);
    g.hindZiel = Math.max(g.hindZiel, hoehe);
    // Subtracts what can still be climbed on the way. At tempo 10 the climb is 6 m/s, so a
    // required 40 m in 3 s means 22 m now.
    g.hindJetzt = Math.max(g.hindJetzt, hoehe - steigen * s);
    zuHoch ||= g.basisY + steigen * s < hoehe;
  }
  const wechsel = KURSWECHSEL[g.A.flug];
  if (!zuHoch || !eingeflogen || !wechsel || g.ruetteln || Math.abs(g.kursRest) >= 0.5) return;
  const rechts = freiVoraus(raum, g, g.kurs + Math.PI / 4, 3 * tempo, g.rForm);
  const links = freiVoraus(raum, g, g.kurs - Math.PI / 4, 3 * tempo, g.rForm);
  // Turns by 90 to 144 degrees towards the side with the lower obstacles; a tie goes left.
  g.kursRest = (rechts < links ? 1 : -1) * Math.PI * (0.5 + 0.3 * raum.zufall());
  g.kursT = zwischen(wechsel.pause, raum.zufall);
}

function kurve({ zufall }: Luftraum, g: Vogelgruppe, dt: number): void {
  const wechsel = KURSWECHSEL[g.A.flug];
  if (!wechsel) return;
  // The pause runs down only while no turn is left over, so it starts counting after the turn is
  // finished.
  if (g.kursRest === 0 && (g.kursT -= dt) <= 0) {
    g.kursRest = degToRad(zwischen(wechsel.grad, zufall)) * (zufall() < 0.5 ? -1 : 1);
    g.kursT = zwischen(wechsel.pause, zufall);
  }
  // The radius limits the turn: v 10, r 40 and dt 0.1 allow 0.025 rad in this step.
  const hoechstens = (g.v / wechsel.r) * dt;
  const schritt = clamp(g.kursRest, -hoechstens, hoechstens);
  // A tiny remainder becomes exactly 0, because the pause above tests for exact zero.
  g.kursRest = Math.abs(g.kursRest - schritt) < 1e-6 ? 0 : g.kursRest - schritt;
  g.richte(g.psi + schritt);
}

function schaueHinab(raum: Luftraum, g: Vogelgruppe, eingeflogen: boolean): void {
  const weit = 4 * Math.max(3, g.mittel);
  g.bodenT = BODENBLICK_S;
  g.bodenH = raum.boden(g.x, g.z);
  g.bodenVor = Math.max(g.bodenH, raum.boden(g.x + g.hx * weit, g.z + g.hz * weit));
  hindernisse(raum, g, eingeflogen);
}

function steige({ zufall }: Luftraum, g: Vogelgruppe, dt: number, eingeflogen: boolean): void {
  if (eingeflogen && (g.ueberT -= dt) <= 0) {
    g.ueberZiel = waehleFlughoehe(flughoehenVon(g.art), zufall);
    g.ueberT = zwischen(NEUE_HOEHE_S, zufall);
  }
  if (eingeflogen) g.ueberM += (g.ueberZiel - g.ueberM) * Math.min(1, 0.15 * dt);
  // Obstacles come first: once the height needed now is within 3 m below the base height, the
  // group climbs at up to 0.6 of its speed, but not beyond hindZiel.
  if (g.hindJetzt > g.basisY - 3 && g.hindZiel > g.basisY) {
    g.basisY = Math.min(g.hindZiel, g.basisY + Math.max(1, 0.6 * g.v) * dt);
  } else if (eingeflogen) {
    const hoechstens = Math.max(1, 0.25 * g.v);
    g.basisY += clamp((Math.max(g.bodenVor + g.ueberM, g.hindZiel) - g.basisY) * 0.4, -hoechstens, hoechstens) * dt;
  } else {
    // While flying in, the height of the planned meeting point counts too, and a shortfall is made
    // up faster than an excess.
    const fehlt = Math.max(g.sy, g.bodenVor + 0.6 * g.ueberM, g.hindZiel) - g.basisY;
    g.basisY += fehlt * Math.min(1, dt * (fehlt > 0 ? 0.8 : 0.25));
  }
}

/** Die Vögel legen sich in die Kurve; wer rüttelt, schaut weiter in die Grundrichtung. */
function legeInDieLuft(g: Vogelgruppe, vx: number, vy: number, vz: number, dt: number): void {
  const waagrecht = Math.hypot(vx, vz);
  // Below 30 % of the flying speed the direction of movement says little, so the base heading is
  // used.
  const kurs = waagrecht > 0.3 * g.v ? Math.atan2(vz, vx) : g.psi;
  const folgt = Math.min(1, 4 * dt);
  // Sine and cosine bring the difference into the range of half a turn: from 3.1 to -3.1 rad it is
  // about 0.08, not -6.2. dt must be greater than 0.
  g.dreh += (Math.atan2(Math.sin(kurs - g.kurs), Math.cos(kurs - g.kurs)) / dt - g.dreh) * folgt;
  g.kurs = kurs;
  // Bank of a level turn, speed times turning rate over gravity: 10 m/s at 0.5 rad/s gives about
  // 0.47 rad.
  const schraeg = Math.atan((Math.max(waagrecht, g.v / 2) * g.dreh) / 9.81);
  const neig = Math.atan2(vy, Math.max(waagrecht, g.v));
  g.schraeg += (clamp(schraeg, -SCHRAEG_HOECHST, SCHRAEG_HOECHST) - g.schraeg) * folgt;
  g.neig += (clamp(neig, -NEIGUNG_HOECHST, NEIGUNG_HOECHST) - g.neig) * folgt;
  const cK = Math.cos(kurs);
  const sK = Math.sin(kurs);
  const cN = Math.cos(g.neig);
  const sN = Math.sin(g.neig);
  const cB = Math.cos(g.schraeg);
  const sB = Math.sin(g.schraeg);
  g.vor.set(cK * cN, sN, sK * cN);
  g.auf.set(-cK * sN * cB - sK * sB, cN * cB, -sK * sN * cB + cK * sB);
}

/**
 * Reused on each call to fliege, so their values hold only within one step.
 */
const vorher = { l: 0, q: 0, h: 0 };
const nachher = { l: 0, q: 0, h: 0 };

export function fliege(raum: Luftraum, g: Vogelgruppe, dt: number): void {
  flugVersatz(g, g.alter, vorher);
  flugVersatz(g, (g.alter += dt), nachher);
  const eingeflogen = g.alter > g.frei;
  const dl = nachher.l - vorher.l;
  const dq = nachher.q - vorher.q;
  if (eingeflogen && (!g.ruetteln || dl / dt > g.v / 2)) kurve(raum, g, dt);
  const dx = g.hx * dl - g.hz * dq;
  const dz = g.hz * dl + g.hx * dq;
  g.x += dx;
  g.z += dz;
  if ((g.bodenT -= dt) <= 0) schaueHinab(raum, g, eingeflogen);
  steige(raum, g, dt, eingeflogen);
  // The wave's trough is added to the lower limit. For star, whose band starts at 8, ground at 100
  // and a wave of -1 give a base of at least 105, hence 104 in flight.
  g.basisY = Math.max(g.basisY, g.bodenH + flughoehenVon(g.art)[0] / 2 - Math.min(0, nachher.h), g.hindHier);
  const dy = g.basisY + nachher.h - g.y;
  g.y += dy;
  legeInDieLuft(g, dx / dt, dy / dt, dz / dt, dt);
}
