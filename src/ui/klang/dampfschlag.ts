// Die Auspuffschläge der eigenen Dampflok: aus gezählten Schlägen werden Einsätze auf der Uhr der Tonausgabe.

import { SCHLAG_VOLL_KG } from "../../zeichnen/wagen/szene/rauch.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Klangwerk } from "./klanggeraet.ts";
import type { Klangnetz } from "./klangnetz.ts";
import { KLANGTAFEL } from "./klangtafel.ts";
import type { Klangschritt } from "./klangtypen.ts";
import { ausDb, gleite } from "./pegel.ts";

const DAMPFKLANG = {
  vBezugL: 164,
  vKleinL: 14,
  tonBeiKlein: 1.25,
  tonMin: 0.8,
  tonMax: 1.4,
  mitteDbBeiKlein: 17,
  /** Die angehobene Mitte soll eine kleine Lok heller machen, nicht lauter als eine große. */
  leiserDbBeiKlein: 3,
  leistungVollSchlag: 4.35,
  /** Erst das volle Anfahren einer schweren Lok reicht so weit; darüber wird nichts mehr lauter. */
  leistungMax: 16,
  anfahrKleinL: 20,
  anfahrSchwer: 0.7,
  anfahrMitteDb: -9.5,
  anfahrEnde: 0.3,
  anfahrAusklang: 0.35,
  kesselBezugM2: 143,
  kesselExponent: 1 / 6,
  kesselDbJeVerdopplung: 2,
} as const;

interface Triebwerksklang {
  /** Stärke der Schläge der Reihe nach */
  seiten: readonly number[];
  hoehen_db: number;
  /** zwei Triebwerke, die gegeneinander wandern */
  zwei?: true;
}

const ZWILLING: Triebwerksklang = { seiten: [1, 0.85, 0.95, 0.8], hoehen_db: 0 };

const TRIEBWERKSKLANG: Readonly<Record<string, Triebwerksklang>> = {
  zwilling: ZWILLING,
  verbund: { seiten: [1, 0.95, 1, 0.95], hoehen_db: -6 },
  gelenk: { ...ZWILLING, zwei: true },
  drilling: { seiten: [1, 0.9, 0.95, 1, 0.9, 0.95], hoehen_db: 0 },
};

const { vorlauf_s, varianten, periode_aufnahme_s } = KLANGTAFEL;
export const LAENGSTER_VORLAUF_S = Math.max(vorlauf_s.fahrt, vorlauf_s.schwer, vorlauf_s.kurz);

const FAEHRT_MS = 0.05;
const FUELLUNG_MIN = 0.22;
const FUELLUNG_MAX = 0.75;
/** Bei so vielen Schlägen zwischen zwei Schritten ist der Zug gesprungen. */
const SPRUNG = 12;
const SPIEL_S = 0.06;
/** Das zweite Triebwerk klingt um so viel später, dass auch nach einem langen Bild jeder Schlag seinen Platz findet. */
const SPIEL_ZWEITES_S = 0.15;
/** Wer so bald fällig ist, wird schon bestellt: sonst stolpert der Takt über späte Bilder und eine träge Ausgabe. */
const VORAUS_S = 0.2;
/** Wie weit ein Schlag der gemessenen Zeit folgt statt dem Takt der vorigen: Bilder und Tonuhr laufen ungleich. */
const TAKT_FOLGT = 0.2;
const REGLER_OFFEN = 0.02;

const { vBezugL, vKleinL } = DAMPFKLANG;
/** 0 bei einem großen Zylinder, 1 bei einem kleinen */
const zylindermass = (liter: number): number =>
  liter > 0 ? Math.log2(vBezugL / liter) / Math.log2(vBezugL / vKleinL) : 0;
const MASS_ANFAHR_KLEIN = zylindermass(DAMPFKLANG.anfahrKleinL);

const periodeS = ({ schrittM, radMs }: Klangschritt) => (radMs > FAEHRT_MS ? schrittM / radMs : 1);

/** Wie sehr sich der Dampf beim Ausstoß noch dehnt: über 1 klingt es schwer, darunter kurz. */
export function dehnung(k: Klangschritt): number {
  const fuellung = begrenze(k.fuellung || FUELLUNG_MIN, FUELLUNG_MIN, FUELLUNG_MAX);
  return Math.sqrt(begrenze(periodeS(k) / periode_aufnahme_s, 0.7, 1)) * (1 + (fuellung - 0.25));
}

export function schwerAnteil(k: Klangschritt): number {
  const d = dehnung(k);
  return Math.max(d >= 1 ? Math.min(1, (d - 1) / 0.5) : 0, begrenze((periodeS(k) - 0.3) / (0.6 - 0.3)));
}

function dampfLeistung({ schlagKg, regler }: Klangschritt): number {
  if (!(schlagKg > 0)) return begrenze(regler, 0.3, 1);
  return begrenze(DAMPFKLANG.leistungVollSchlag * (schlagKg / SCHLAG_VOLL_KG), 0.003, DAMPFKLANG.leistungMax);
}

/** Pegel eines Schlags, der den Anteil `anteil` des Dampfes ausstößt */
const dampfPegel = (k: Klangschritt, anteil: number): number =>
  Math.sqrt(anteil * dampfLeistung(k)) * ausDb(-DAMPFKLANG.leiserDbBeiKlein * Math.max(0, zylindermass(k.zylinderL)));

export class Dampfklang {
  klein = 0;
  ton = 1;
  readonly zweites = { weg: 0, nr: 0, phase: Math.random() * 6.28 };
  letzteUhr = 0;
  zuletztSchlaege?: number;
  vorabBis = 0;
  vorabUm = 0;
  zuletztWegSeitSchlag = 0;
  schlagNr = 0;

  constructor(private readonly werk: Klangwerk) {}

  schritt(k: Klangschritt, netz: Klangnetz, jetzt: number): void {
    const bauart = TRIEBWERKSKLANG[k.bauart] ?? ZWILLING;
    this.stimme(k, netz, jetzt);
    this.zaehle(k, jetzt);
    gleite(netz.dampf.gain, bauart.hoehen_db, jetzt, 0.2);
    this.treibeZweites(k, jetzt, bauart.zwei === true);
    const arbeitet = k.regler > REGLER_OFFEN && k.unterDampf;
    const anfahr = arbeitet ? dampfPegel(k, schwerAnteil(k)) : 0;
    if (netz.anfahr) gleite(netz.anfahr.regler.gain, anfahr, jetzt, 0.25);
  }

  /** Kleine Zylinder klingen höher und heller. */
  private stimme({ zylinderL }: Klangschritt, netz: Klangnetz, jetzt: number): void {
    const mass = zylindermass(zylinderL > 0 ? zylinderL : vBezugL);
    this.ton = begrenze(DAMPFKLANG.tonBeiKlein ** mass, DAMPFKLANG.tonMin, DAMPFKLANG.tonMax);
    const tempo = netz.anfahr?.spieler.playbackRate;
    if (tempo && tempo.value !== Math.fround(this.ton)) tempo.value = this.ton;
    gleite(netz.tiefe.gain, -6 * Math.log2(this.ton), jetzt, 0.2);
    gleite(netz.mitte.gain, DAMPFKLANG.mitteDbBeiKlein * Math.max(0, mass), jetzt, 0.2);
    this.klein = begrenze(mass / MASS_ANFAHR_KLEIN);
    gleite(netz.mitteSchwer.gain, DAMPFKLANG.anfahrMitteDb * this.klein, jetzt, 0.2);
  }

  private zaehle(k: Klangschritt, jetzt: number): void {
    const { schlaege: n, wegSeitSchlagM: weg, schrittM, radMs } = k;
    const erster = this.zuletztSchlaege === undefined;
    const neu = n - (this.zuletztSchlaege ?? n);
    this.zuletztSchlaege = n;

    // Was vorweg bestellt war, kommt nicht mehr: der Zug hielt davor, oder es wird neu gezählt.
    if (erster || neu < 0 || (this.vorabBis > n && jetzt > this.vorabUm + 0.3)) this.vorabBis = n;

    const faehrt = radMs > FAEHRT_MS;
    if (neu > 0 && neu < SPRUNG && faehrt) {
      for (let j = n - neu + 1; j <= n; j++) {
        if (j <= this.vorabBis) continue;
        const alterS = (weg + (n - j) * schrittM) / radMs;
        this.schlag(jetzt + SPIEL_S - Math.min(SPIEL_S, alterS), k);
      }
    }
    const bewegt = neu > 0 || (!erster && weg !== this.zuletztWegSeitSchlag);
    this.zuletztWegSeitSchlag = weg;
    if (bewegt && faehrt && schrittM > 0) this.bestelle(k, jetzt);
  }

  /** Jeder Schlag, der bald fällig ist, bekommt seinen Platz auf der Tonuhr. */
  private bestelle(k: Klangschritt, jetzt: number): void {
    const { schlaege: n, wegSeitSchlagM: weg, schrittM, radMs } = k;
    const verzugS = this.werk.verzugS();
    for (let nr = Math.max(n, this.vorabBis) + 1; ; nr++) {
      const bisS = Math.max(0, (nr - n) * schrittM - weg) / radMs;
      if (bisS > VORAUS_S) return;
      const um = this.imTakt(jetzt + bisS - verzugS, schrittM / radMs);
      this.schlag(um, k);
      this.vorabBis = nr;
      this.vorabUm = um;
    }
  }

  private imTakt(faellig: number, periode: number): number {
    const erwartet = this.vorabUm + periode;
    const fehler = faellig - erwartet;
    return Math.abs(fehler) < periode / 2 ? erwartet + TAKT_FOLGT * fehler : faellig;
  }

  private treibeZweites(k: Klangschritt, jetzt: number, zwei: boolean): void {
    const dt = this.letzteUhr > 0 ? Math.min(0.2, jetzt - this.letzteUhr) : 0;
    this.letzteUhr = jetzt;
    const { radMs, schrittM } = k;
    if (!zwei || k.regler <= REGLER_OFFEN || !k.unterDampf || radMs <= FAEHRT_MS || schrittM <= 0) return;
    const { zweites } = this;
    zweites.phase += dt * 0.37;
    zweites.weg += radMs * dt * (1 + 0.015 * Math.sin(zweites.phase));
    for (let i = 0; i < 6 && zweites.weg >= schrittM; i++) {
      zweites.weg -= schrittM;
      this.schlag(jetzt + SPIEL_ZWEITES_S - Math.min(SPIEL_ZWEITES_S, zweites.weg / radMs), k, zweites.nr++, 0.9);
    }
  }

  /** Der Einsatz soll zur `zeit` zu hören sein; zu spät Verlangtes kommt, sobald es geht. */
  schlag(zeit: number, k: Klangschritt, nr = this.schlagNr++, faktor = 1): void {
    const { werk, ton, klein } = this;
    const { ctx, netz } = werk;
    if (!ctx || !netz) return;
    werk.zaehler.schlaege++;
    const um = Math.max(zeit, ctx.currentTime + LAENGSTER_VORLAUF_S / ton);
    const { seiten } = TRIEBWERKSKLANG[k.bauart] ?? ZWILLING;
    const pegel = dampfPegel(k, seiten[nr % seiten.length] * faktor);
    const schwer = schwerAnteil(k) * (1 - (1 - DAMPFKLANG.anfahrSchwer) * klein);
    const fahrt = werk.variante("schlag_fahrt", varianten);
    if (schwer > 0) {
      const periode = periodeS(k) / klein;
      const ausblenden =
        klein > 0 ? { abS: DAMPFKLANG.anfahrEnde * periode, ausS: DAMPFKLANG.anfahrAusklang * periode } : undefined;
      werk.spiele(fahrt, um, pegel * Math.sqrt(1 - schwer), vorlauf_s.fahrt, netz.dampf, ton);
      const tief = werk.variante("schlag_schwer", varianten);
      werk.spiele(tief, um, pegel * Math.sqrt(schwer), vorlauf_s.schwer, netz.mitteSchwer, ton, ausblenden);
      return;
    }
    const kurz = Math.min(1, (1 - dehnung(k)) / 0.3);
    werk.spiele(fahrt, um, pegel * Math.sqrt(1 - kurz), vorlauf_s.fahrt, netz.dampf, ton);
    const knapp = werk.variante("schlag_kurz", varianten);
    werk.spiele(knapp, um, pegel * Math.sqrt(kurz), vorlauf_s.kurz, netz.dampf, ton);
  }
}

/** Eine kleine Heizfläche zischt höher und leiser. */
export function kesselklang(heizflaecheM2: number): { tonhoehe: number; pegel: number } {
  const { kesselBezugM2, kesselExponent, kesselDbJeVerdopplung } = DAMPFKLANG;
  if (!(heizflaecheM2 > 0)) return { tonhoehe: 1, pegel: 1 };
  return {
    tonhoehe: begrenze((kesselBezugM2 / heizflaecheM2) ** kesselExponent, 0.8, 1.4),
    pegel: ausDb(kesselDbJeVerdopplung * Math.log2(heizflaecheM2 / kesselBezugM2)),
  };
}
