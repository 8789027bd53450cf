// Sucht für die Kamera den Blick, der am meisten Land zeigt: Ferne, Wasser und Himmel statt einer nahen Wand.
import { LANDKLASSE } from "../../welt/land/landklassen";
import { hoeheRaster } from "../gleis/bodenhoehe";
import { type Gleislage, gleisBei, neueGleislage } from "../gleis/linie";
import { gegendDaten, weltModell3d } from "../weltstand";
import { blickfang } from "./blickfang";

const GRAD = Math.PI / 180;

export type Seite = 1 | -1;

export interface Blickwahl {
  /** 1 rechts, −1 links der Strecke */
  readonly seite: Seite;
  /** Grad voraus gegen den Blick quer zum Gleis */
  readonly dreh: number;
}

/** Der Blick schräg voraus ist der liebste; flach am Gleis entlang muss sich lohnen. */
const DREHUNGEN: readonly (readonly [dreh: number, abzug: number])[] = [
  [36, 0],
  [14, 0.03],
  [52, 0.02],
  [66, 0.06],
];

const SPALTEN = 7;
const WEIT_M = 14_000;
const SCHRITT = 1.21;
/** Höher reicht das Bild nicht. */
const BILDRAND = Math.tan(17 * GRAD);
const WALD_M = 13;
const HAUS_M = 8;
/** So breit hält der Wald vom Gleis Abstand. */
const SCHNEISE_M = 15;
const NAH_M = 180;
const FERN_M = 3600;
const HIMMEL = 0.72;
const WASSER = 1.15;

const STEIL_HOECHSTENS = 0.7;
/** Auch über Farn und Büsche am Hang muss der Blick hinweg. */
const BEWUCHS_M = 3;

const ergebnis = { wert: 0, kante: 0 };

/** Wie gern man von dort auf den Zug schaut, etwa 0 bis 1, und wie hoch über dem Auge das Land endet (Tangens). */
export function bewerteBlick(
  gleis: Gleislage,
  seite: Seite,
  dreh: number,
  abstandM: number,
  neige: number,
  halbBild: number,
): typeof ergebnis {
  const { x, z, h, tx, tz } = gleis;
  const nx = -tz * seite;
  const nz = tx * seite;
  const c = Math.cos(dreh * GRAD);
  const s = Math.sin(dreh * GRAD);
  // vom Zug zum Auge: quer zum Gleis, nach hinten gedreht
  const ax = nx * c - tx * s;
  const az = nz * c - tz * s;
  const px = x + ax * abstandM;
  const pz = z + az * abstandM;
  let auge = h + 2 + abstandM * neige;
  const gehoben = Math.max(0, sichtAb(x, z, h, ax * abstandM, az * abstandM) - auge);
  auge += gehoben;
  const unten = (h - auge) / abstandM;
  let summe = 0;
  let kanten = 0;
  for (let spalte = 0; spalte < SPALTEN; spalte++) {
    const w = ((2 * spalte) / (SPALTEN - 1) - 1) * halbBild * 0.9;
    const l = Math.hypot(1, w);
    const dx = -(ax - az * w) / l;
    const dz = -(az + ax * w) / l;
    let kante = unten;
    for (let d = abstandM * 0.9; d < WEIT_M && kante < BILDRAND; d *= SCHRITT) {
      const qx = px + dx * d;
      const qz = pz + dz * d;
      let hoch = 0;
      // Zwischen Auge und Zug lässt die Landschaft nichts Hohes stehen.
      if (d < 4000 && (qx - x) * nx + (qz - z) * nz < -SCHNEISE_M) {
        const klasse = gegendDaten?.klasseRoh(qx, qz);
        hoch = klasse === LANDKLASSE.wald ? WALD_M : klasse === LANDKLASSE.ort ? HAUS_M : 0;
      }
      const boden = d < 8000 ? weltModell3d.welle(qx, qz) : (gegendDaten?.fernHoehe(qx, qz) ?? h);
      const neu = Math.min(BILDRAND, (boden + hoch - auge) / d);
      if (neu <= kante) continue;
      const ufer = hoch === 0 && d < 8000 ? gegendDaten?.uferBei(qx, qz) : null;
      const ferne = Math.min(1, Math.max(0, Math.log(d / NAH_M) / Math.log(FERN_M / NAH_M)));
      summe += ((neu - kante) * (ufer && ufer.abstand < 0 ? WASSER : ferne)) / (BILDRAND - unten);
      kante = neu;
    }
    summe += ((BILDRAND - kante) * HIMMEL) / (BILDRAND - unten);
    kanten += kante;
  }
  ergebnis.wert = summe / SPALTEN - (1.2 * gehoben) / abstandM;
  ergebnis.wert += blickfang(weltModell3d.WAHRZEICHEN, px, pz, ax, az, abstandM, halbBild);
  ergebnis.kante = kanten / SPALTEN;
  return ergebnis;
}

/** So hoch muss ein Auge stehen, damit kein Boden den Zug verdeckt. (dx, dz) führt vom Zug zum Auge. */
export function sichtAb(x: number, z: number, h: number, dx: number, dz: number): number {
  let steil = 0;
  for (let t = 0.15; t < 1; t += 0.17) {
    steil = Math.max(steil, (hoeheRaster(x + dx * t, z + dz * t) - h - 0.4) / t + BEWUCHS_M);
  }
  // Über ein Tunnelportal hinweg sähe man nur senkrecht von oben: dann lieber einen Augenblick keinen Zug.
  return Math.max(bodenAb(x + dx, z + dz), h + Math.min(steil, STEIL_HOECHSTENS * Math.hypot(dx, dz)));
}

/** So hoch muss ein Auge stehen, damit es auf den Vordergrund hinabsieht, statt ihn zu streifen. */
export const bodenAb = (x: number, z: number): number => hoeheRaster(x, z) + 7;

interface Bewertung {
  readonly seite: Seite;
  readonly dreh: number;
  readonly abzug: number;
  wert: number;
  kante: number;
}

const TAKT_S = 0.14;
/** So weit blickt die Wahl der Fahrt voraus, im Wechsel. */
const VORAUS_S = [5, 14];
const VORAUS_HOECHST_M = 320;
const BEHARREN = 0.03;
const SEITE_BEHARREN = 0.13;
const SEITE_HAELT_S = 60;
/** Steht gleich ein Hang im Weg, zählt die Ruhe nicht. */
const VERSTELLT = 0.3;
const BAHNHOF_M = 130;
const BAHNHOF_ABZUG = 0.35;

/** Behält die Blicke im Auge, je Bild höchstens einen, und wechselt erst, wenn ein anderer deutlich mehr zeigt. */
export class Aussicht {
  dreh = DREHUNGEN[0][0];
  seite: Seite = 1;
  /** Wie hoch das Land im gewählten Blick reicht, Tangens über der Waagerechten. */
  kante = 0;
  private seiteFest = false;
  private readonly blicke: Bewertung[] = [];
  private naechster = 0;
  private runde = 0;
  private warteS = 0;
  private haeltS = 0;
  private readonly lage = neueGleislage();

  constructor() {
    for (const seite of [1, -1] as const)
      for (const [dreh, abzug] of DREHUNGEN) this.blicke.push({ seite, dreh, abzug, wert: 0, kante: 0 });
  }

  /** Der Spieler will diese Seite sehen; null überlässt die Wahl wieder der Aussicht. */
  halteSeite(seite: Seite | null): void {
    this.seiteFest = seite !== null;
    this.seite = seite ?? this.seite;
    this.entscheide(0.01, 0);
  }

  /** Bewertet alles neu und nimmt das Beste, ohne Rücksicht auf das bisherige Bild; mit `treu` nur, wenn es lohnt. */
  waehleSofort(s: number, abstandM: number, neige: number, halbBild: number, treu = false): void {
    for (const blick of this.blicke) this.bewerte(blick, s, abstandM, neige, halbBild, 1);
    this.entscheide(treu ? 0.05 : 0.01, treu ? BEHARREN : 0);
  }

  /** Einmal je Bild. Ein stehender Zug behält sein Bild. */
  schritt(s: number, v: number, dt: number, abstandM: number, neige: number, halbBild: number): void {
    this.warteS += dt;
    this.haeltS += dt;
    if (Math.abs(v) < 1 || this.warteS < TAKT_S) return;
    this.warteS = 0;
    const voraus = Math.min(VORAUS_HOECHST_M, Math.max(-VORAUS_HOECHST_M, v * VORAUS_S[this.runde]));
    this.bewerte(this.blicke[this.naechster], s + voraus, abstandM, neige, halbBild, 0.45);
    this.naechster = (this.naechster + 1) % this.blicke.length;
    if (this.naechster > 0) return;
    this.runde = 1 - this.runde;
    this.entscheide(this.haeltS < SEITE_HAELT_S ? VERSTELLT : SEITE_BEHARREN, BEHARREN);
  }

  private bewerte(blick: Bewertung, s: number, abstandM: number, neige: number, halbBild: number, neu: number): void {
    const { tunnel, N, SCHRITT: probe } = weltModell3d;
    // Im Berg gibt es nichts zu sehen: dort gilt, was davor galt.
    if (neu < 1 && tunnel[Math.min(N, Math.max(0, Math.round(s / probe)))] > 0) return;
    gleisBei(s, 0, this.lage);
    const { wert, kante } = bewerteBlick(this.lage, blick.seite, blick.dreh, abstandM, neige, halbBild);
    blick.wert += (wert - blick.abzug - this.bahnhofAbzug(blick.seite) - blick.wert) * neu;
    blick.kante += (kante - blick.kante) * neu;
  }

  /** Das Empfangsgebäude soll hinter dem Zug stehen, nicht davor. */
  private bahnhofAbzug(seite: Seite): number {
    const { x, z, tx, tz } = this.lage;
    const r = BAHNHOF_M;
    const davor = weltModell3d
      .netzEmpfang(x - r, z - r, x + r, z + r)
      .some((platz) => ((platz.x - x) * -tz + (platz.z - z) * tx) * seite > 0);
    return davor ? BAHNHOF_ABZUG : 0;
  }

  /** Die Hürden sagen, um wie viel ein anderer Blick besser sein muss: auf der anderen Seite und auf derselben. */
  private entscheide(seitenhuerde: number, drehhuerde: number): void {
    let bester: Bewertung | undefined;
    let besterWert = Number.NEGATIVE_INFINITY;
    for (const blick of this.blicke) {
      let { wert } = blick;
      if (blick.seite !== this.seite) wert -= this.seiteFest ? Number.POSITIVE_INFINITY : seitenhuerde;
      else if (blick.dreh === this.dreh) wert += drehhuerde;
      if (wert <= besterWert) continue;
      bester = blick;
      besterWert = wert;
    }
    if (!bester) return;
    if (bester.seite !== this.seite) this.haeltS = 0;
    this.seite = bester.seite;
    this.dreh = bester.dreh;
    this.kante = bester.kante;
  }
}
