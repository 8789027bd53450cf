// Eine Gruppe Vögel und das Programm, nach dem sie fliegt. Winkel zählen von +x nach +z, wachsen also nach rechts.
import { Vector3 } from "three";
import type { Zufall } from "../../zug/grund/zufall.ts";
import { planeRuetteln, RAMPE_S, type Ruettelprogramm, ruettelstand } from "./ruetteln.ts";
import { type Schwarmglied, schlagDauer, schwarmMitglieder, zwischen } from "./schwarm.ts";
import { KURSWECHSEL, type Spanne, VOGELARTEN, type Vogelart, WELLENHUB } from "./vogelarten.ts";
import { spannweiteM } from "./vogelformen.ts";

export const KEIN_HINDERNIS = -1e9;
export const NEUE_HOEHE_S: Spanne = [12, 35];
const SCHLAEGE_NACH_GLEITEN = 3;

export class Vogelgruppe {
  readonly A: Vogelart;
  /** Tempo in der Luft und im Mittel über Grund */
  readonly v: number;
  readonly mittel: number;
  readonly phase: number;
  readonly kreis: { r: number; w: number; start: number; gleit: number[] } | null = null;
  readonly ruetteln: Ruettelprogramm | null;
  readonly welle: { a: number; f1: number; f2: number; p1: number; p2: number } | null = null;
  readonly mitglieder: Schwarmglied[];
  /** Radius um alle, derselbe nur waagrecht, und wie weit die Gruppe unter ihre Mitte reicht */
  readonly halbM: number;
  readonly rForm: number;
  readonly unten: number;

  alter = 0;
  /** In diesem Alter ist sie ins Bild geflogen; erst danach ändert sie Kurs und Höhe. */
  frei = 0;
  x = 0;
  y = 0;
  z = 0;
  /** die Grundrichtung */
  psi = 0;
  hx = 1;
  hz = 0;
  /** Sekunden bis zur nächsten Kurve und was von der laufenden noch fehlt */
  kursT: number;
  kursRest = 0;
  /** Höhe über Grund, ihr Ziel und die Sekunden bis zum nächsten */
  ueberM = 0;
  ueberZiel = 0;
  ueberT: number;
  /** Höhe des angeflogenen Punktes und der Bahn ohne Welle und Fallen */
  sy = 0;
  basisY = 0;
  kurs = 0;
  dreh = 0;
  schraeg = 0;
  neig = 0;
  readonly vor = new Vector3(1, 0, 0);
  readonly auf = new Vector3(0, 1, 0);
  bodenT = 0;
  bodenH = 0;
  bodenVor = 0;
  /** die Höhe, die Hindernisse hier verlangen, weiter vorn, und jetzt schon, um rechtzeitig darüber zu sein */
  hindHier = KEIN_HINDERNIS;
  hindZiel = KEIN_HINDERNIS;
  hindJetzt = KEIN_HINDERNIS;

  constructor(
    readonly id: number,
    readonly art: string,
    zufall: Zufall,
  ) {
    const A = (this.A = VOGELARTEN[art]);
    const v = (this.v = A.kmh / 3.6);
    const kreist = A.flug === "kreisen";
    this.ruetteln = A.flug === "ruetteln" ? planeRuetteln(zufall) : null;
    this.mittel = this.ruetteln ? (v * this.ruetteln.weg) / this.ruetteln.dauer : kreist ? 0.3 * v : v;
    this.phase = kreist || this.ruetteln ? 0 : zufall();
    if (kreist) {
      const r = zwischen([14, 22], zufall);
      const gleit = Array.from({ length: 12 }, () => zwischen([8, 20], zufall));
      this.kreis = { r, w: (zufall() < 0.5 ? -v : v) / r, start: 2 * Math.PI * zufall(), gleit };
    }
    const hub = WELLENHUB[A.flug];
    if (hub > 0) {
      const [f1, f2] = [zwischen([0.4, 0.9], zufall), zwischen([0.9, 1.7], zufall)];
      this.welle = { a: hub, f1, f2, p1: 6.28 * zufall(), p2: 6.28 * zufall() };
    }
    this.mitglieder = schwarmMitglieder(A, zufall);
    const groesstes = (mass: (glied: Schwarmglied) => number) => Math.max(...this.mitglieder.map(mass));
    const spannweite = spannweiteM(art);
    this.halbM = groesstes(({ a, q, y }) => Math.hypot(a, q, y)) + spannweite + this.kreisweite;
    this.rForm = groesstes(({ a, q, schwankt }) => Math.hypot(a, q) + schwankt) + spannweite / 2;
    this.unten = groesstes(({ y, schwankt }) => 0.8 * schwankt - y) + spannweite / 2 + 2 * hub;
    this.ueberT = zwischen(NEUE_HOEHE_S, zufall);
    this.kursT = zwischen(KURSWECHSEL[A.flug]?.pause ?? [0, 0], zufall);
  }

  get kreisweite(): number {
    return 2 * (this.kreis?.r ?? 0);
  }

  richte(psi: number): void {
    this.psi = psi;
    this.hx = Math.cos(psi);
    this.hz = Math.sin(psi);
  }
}

/** Meter längs der Grundrichtung, nach rechts und nach oben */
interface Versatz {
  l: number;
  q: number;
  h: number;
}

const wellenhoehe = ({ a, f1, f2, p1, p2 }: NonNullable<Vogelgruppe["welle"]>, t: number) =>
  a * (0.6 * Math.sin(f1 * t + p1) + 0.4 * Math.sin(f2 * t + p2));

/** Wohin das Programm allein die Gruppe in `t` Sekunden bringt. */
export function flugVersatz(gruppe: Vogelgruppe, t: number, versatz: Versatz = { l: 0, q: 0, h: 0 }): Versatz {
  const { ruetteln, kreis, welle } = gruppe;
  versatz.q = 0;
  if (ruetteln) {
    // Der Falke beginnt in voller Fahrt.
    const { weg, tiefe } = ruettelstand(ruetteln, RAMPE_S);
    const jetzt = ruettelstand(ruetteln, t + RAMPE_S);
    versatz.l = gruppe.v * (jetzt.weg - weg);
    versatz.h = tiefe - jetzt.tiefe;
    return versatz;
  }
  versatz.l = gruppe.mittel * t;
  versatz.h = welle ? wellenhoehe(welle, t) - wellenhoehe(welle, 0) : 0;
  if (kreis) {
    versatz.l += kreis.r * (Math.cos(kreis.start + kreis.w * t) - Math.cos(kreis.start));
    versatz.q = kreis.r * (Math.sin(kreis.start + kreis.w * t) - Math.sin(kreis.start));
  }
  return versatz;
}

function schlaegeBeimKreisen(gleit: readonly number[], schlag: number, t: number): number {
  const schlagenS = SCHLAEGE_NACH_GLEITEN * schlag;
  let runde = 0;
  for (const dauer of gleit) runde += dauer + schlagenS;
  let schlaege = Math.floor(t / runde) * gleit.length * SCHLAEGE_NACH_GLEITEN;
  let rest = t % runde;
  for (const dauer of gleit) {
    if (rest < dauer + schlagenS) return schlaege + Math.max(0, rest - dauer) / schlag;
    rest -= dauer + schlagenS;
    schlaege += SCHLAEGE_NACH_GLEITEN;
  }
  return schlaege;
}

/** Die Flügelschläge nach `t` Sekunden; beim Gleiten steht die Zahl still. */
export function fluegelSchlaege({ A, kreis, ruetteln }: Vogelgruppe, t: number): number {
  if (kreis) return schlaegeBeimKreisen(kreis.gleit, A.schlag, t);
  if (!ruetteln || !A.ruettelSchlag) return t / schlagDauer(A);
  const { weg, gleitet } = ruettelstand(ruetteln, t + RAMPE_S);
  const schlaege = t / A.ruettelSchlag + (1 / A.schlag - 1 / A.ruettelSchlag) * (weg - RAMPE_S / 2);
  return gleitet ? Math.floor(schlaege) + 0.25 : schlaege;
}
