// Die Strecke, auf der ein Zug fährt: die geladenen Segmente, die davon gerade geltenden und die Fragen,
// die der Fahrbetrieb 60-mal in der Sekunde an sie stellt.

import type { Freischaltung } from "../netz/weltmarken.ts";
import { wegFreischaltungen } from "../netz/weltschluessel.ts";
import { KEIN_SCHNEE_M } from "../schneegrenze.ts";
import type { Bildwache } from "./bildrichtung.ts";
import { kehrpunktM } from "./gleisende.ts";
import { holeStreckenprofil, type Profilsegment, type Streckenprofil } from "./profil.ts";
import { Segmenttafel } from "./segmenttafel.ts";
import type { Baumast } from "./streckenplan.ts";

export type Segmentart =
  | "station"
  | "grade"
  | "zahnstange"
  | "fahrleitung"
  | "curve"
  | "obstacle"
  | "signal"
  | "klasse"
  | "abzweig"
  | "wahrzeichen";

/** Angaben eines Segments; welche es gibt, hängt von seiner Art ab. Fehlendes fehlt, statt leer zu sein. */
export interface Segmentangaben {
  /** Bahnhofsschlüssel einer "station", sonst der Anzeigename */
  name?: string;
  /** Steigung als Verhältnis, bergauf positiv in Richtung wachsender Meter */
  slope?: number;
  radius?: number;
  direction?: "left" | "right";
  cant?: number;
  art?: string;
  stelle_id?: string;
  speed_limit_kmh?: number;
  widerstand_promille?: number;
  kraft_kn?: number;
  gesperrt?: boolean;
  baustelle?: boolean;
  schnee_ab_m?: number;
  wehe_id?: string;
  wehe_von?: number;
  wehe_bis?: number;
  wehe_rueck?: boolean;
  wehe_x0?: number;
  wehe_stufe?: number;
  zeigtHalt?: boolean;
  wartenS?: number;
  signalOrt?: string;
  klasse_stufe?: number;
  /** wohin der andere Zweig einer Abzweigung führt */
  nach?: string;
  was?: string;
  parallaxe?: number;
  mitte_m?: number;
}

export interface Streckensegment {
  type: Segmentart;
  start: number;
  /** gehört nicht mehr dazu */
  end: number;
  params: Segmentangaben;
}

/** Eine Stelle, an der der Zug wenden muss; bis dahin endet das Gleis am Prellbock. */
interface Streckenwende {
  bahnhof: string;
  vonM: number;
  bisM: number;
  prellbockM: number;
  /** Der Zug ist von ihr abgefahren: Bahnsteig und Prellbock liegen nun an dem Gleis, auf dem er weiterfährt. */
  gefahren?: true;
}

/** Stand einer Schneeverwehung; `rest` ist der noch nicht geräumte Teil in Abschnittsmetern. */
export interface Wehenstand {
  stufe: number;
  kraftKn: number;
  name: string;
  rest?: readonly [von: number, bis: number];
}

export type Wehenlage = Pick<ReadonlyMap<string, Wehenstand>, "get">;

interface Streckenbaugleis {
  variante: string;
  tafelM: number;
}

/** Halbmesser einer Kurve ohne Angabe: so gut wie gerade. */
export const GERADE_RADIUS = 1e18;

const WENDE_DAHINTER_M = 0.5;
const WENDE_ERLEDIGT_M = 1;
const KLEINSTER_REST_M = 0.01;

/** Wert eines Segments, gesehen in der gespeicherten Form eines Profils. */
function normiereAngaben(roh: Profilsegment): Segmentangaben {
  const { type, start_m: _start, end_m: _ende, params, ...uebrige } = roh;
  if (type === "grade") {
    const slope = roh.slope_promille === undefined ? params?.slope : roh.slope_promille / 1000;
    return slope === undefined ? {} : { slope };
  }
  if (type === "curve") {
    const radius = params?.radius ?? roh.radius_m;
    if (radius === undefined) console.warn("Curve-Segment ohne Radius gefunden!");
    return {
      radius: radius ?? GERADE_RADIUS,
      direction: params?.direction ?? roh.direction ?? "left",
      cant: 0,
    };
  }
  const angaben: Segmentangaben = { ...(params ?? uebrige) };
  if (roh.name !== undefined && angaben.name === undefined) angaben.name = roh.name;
  return angaben;
}

const nachAnfang = (a: Streckensegment, b: Streckensegment) => a.start - b.start;

/** Gespeicherte Segmente -> Segmente der Strecke, nach Anfang geordnet. Die gespeicherten bleiben unberührt. */
export function normiereSegmente(roh: readonly Profilsegment[]): Streckensegment[] {
  return roh
    .map((segment) => {
      const start = segment.start_m ?? 0;
      return { type: segment.type, start, end: segment.end_m ?? start, params: normiereAngaben(segment) };
    })
    .sort(nachAnfang);
}

export class Strecke {
  /** die jetzt geltenden Segmente, nach Anfang geordnet */
  segmente: Streckensegment[] = [];
  /** alle Segmente der geladenen Strecke */
  alleSegmente: Streckensegment[] = [];
  schneegrenzeM: number = KEIN_SCHNEE_M;
  wehenLage: Wehenlage = new Map();
  wehenStand = -1;
  name = "";
  richtungVorwaerts = true;
  laengeM = 0;
  startBahnhof = "";
  zielBahnhof = "";
  zielIstKopfbahnhof = false;
  wenden: Streckenwende[] = [];
  /** Prellbock der Wende, die schon gefahren ist */
  wendeFreiM?: number;
  baugleis: Streckenbaugleis | null = null;
  elektroBau: Baumast[] = [];
  zielM = 0;
  anfangM = 0;
  ueber: string[] = [];
  /** die Neubauten, die beim Laden offen waren */
  neubauten: readonly Freischaltung[] = [];
  /** das Seitenbild zeigt den Zug nach Osten (rechts) fahrend */
  nachOsten = true;
  nachOstenNachLage = true;
  umklappNr = 0;
  bildWache: Bildwache | null = null;

  #tafel = new Segmenttafel(this.segmente);
  #tafelVon = this.segmente;

  /** Lädt eine Strecke nach Namen. Gibt es sie nicht, bleibt alles, wie es war. */
  ladeStrecke(name: string, vorwaerts: boolean, freischaltungen: readonly string[] = []): boolean {
    const profil = holeStreckenprofil(name, freischaltungen);
    if (!profil) {
      console.error("Strecke nicht gefunden: " + name);
      return false;
    }
    this.#uebernimm(profil);
    if (name !== this.name) {
      this.nachOsten = this.nachOstenNachLage;
      this.bildWache = null;
    }
    this.alleSegmente = normiereSegmente(profil.segmente);
    for (const { start, params } of this.alleSegmente) if (params.wehe_id !== undefined) params.wehe_x0 = start;
    this.baueSegmente();
    this.richtungVorwaerts = vorwaerts;
    this.name = name;
    this.neubauten = wegFreischaltungen(freischaltungen);
    return true;
  }

  #uebernimm(profil: Streckenprofil): void {
    this.laengeM = profil.laenge_m ?? 0;
    this.startBahnhof = profil.start_bahnhof ?? "";
    this.zielBahnhof = profil.ziel_bahnhof ?? "";
    this.zielIstKopfbahnhof = profil.ziel_ist_kopfbahnhof === true;
    this.wenden = (profil.wenden ?? []).map((wende) => ({
      bahnhof: wende.bahnhof,
      vonM: wende.von_m,
      bisM: wende.bis_m,
      prellbockM: wende.prellbock_m,
    }));
    this.baugleis = profil.baugleis ? { variante: profil.baugleis.variante, tafelM: profil.baugleis.tafel_m } : null;
    this.elektroBau = profil.elektro_bau ?? [];
    this.zielM = profil.ziel_m ?? this.laengeM;
    this.anfangM = Math.min(0, profil.anfang_m ?? 0);
    this.ueber = [...(profil.ueber ?? [])];
    this.nachOstenNachLage = profil.nach_osten !== false;
  }

  setzeSchneegrenze(m: number): void {
    if (m === this.schneegrenzeM) return;
    this.schneegrenzeM = m;
    this.baueSegmente();
  }

  setzeWehen(lage: Wehenlage, stand: number): void {
    if (stand === this.wehenStand) return;
    this.wehenLage = lage;
    this.wehenStand = stand;
    this.baueSegmente();
  }

  /** Stellt die geltenden Segmente neu zusammen. Außer den Wehen sind es die Segmente von `alleSegmente` selbst,
   * damit der Stand der Signale einen Wetterwechsel übersteht. */
  baueSegmente(): void {
    const geltend: Streckensegment[] = [];
    for (const segment of this.alleSegmente) {
      const { schnee_ab_m, wehe_id } = segment.params;
      if (schnee_ab_m !== undefined && schnee_ab_m < this.schneegrenzeM) continue;
      if (wehe_id === undefined) {
        geltend.push(this.#anDerWende(segment));
        continue;
      }
      const wehe = this.wehenLage.get(wehe_id);
      const verweht = wehe && verweheSegment(segment, wehe);
      if (verweht) geltend.push(verweht);
    }
    this.segmente = geltend.sort(nachAnfang);
  }

  /** Legt Bahnsteig und Prellbock einer Wende an das Gleis, auf dem es weitergeht. */
  kehreUm(wende: Streckenwende): void {
    const mitteM = kehrpunktM(wende);
    const { vonM, bisM, prellbockM } = wende;
    wende.vonM = 2 * mitteM - bisM;
    wende.bisM = 2 * mitteM - vonM;
    wende.prellbockM = 2 * mitteM - prellbockM;
    wende.gefahren = true;
    if (this.wendeFreiM === prellbockM) this.wendeFreiM = wende.prellbockM;
    this.baueSegmente();
  }

  /** Dieselbe Strecke, wie sie nach dieser Wende liegt; sie selbst bleibt, wie sie ist. */
  nachWende(wende: Streckenwende): Strecke {
    const danach = Object.assign(new Strecke(), this);
    danach.wenden = this.wenden.map((andere) => ({ ...andere }));
    danach.kehreUm(danach.wenden[this.wenden.indexOf(wende)]);
    return danach;
  }

  /** Nach dem Laden und nach einem Sprung: Welche Wenden der Zug an `m` hinter sich hat. */
  folgeWenden(m: number): void {
    for (let i = 0; i < this.wenden.length; i++) {
      const wende = this.wenden[i];
      if (wende.gefahren) continue;
      const zurueckM = 2 * kehrpunktM(wende) - wende.prellbockM;
      const abgefahren =
        zurueckM !== wende.prellbockM &&
        this.wendeFreiM !== undefined &&
        Math.abs(zurueckM - this.wendeFreiM) <= WENDE_ERLEDIGT_M;
      if (abgefahren || m >= wende.prellbockM) this.kehreUm(wende);
    }
  }

  #anDerWende(segment: Streckensegment): Streckensegment {
    if (segment.type !== "station") return segment;
    for (const wende of this.wenden) {
      if (!wende.gefahren) continue;
      const vorherM = 2 * kehrpunktM(wende) - wende.bisM;
      if (Math.abs(vorherM - segment.start) > WENDE_ERLEDIGT_M || vorherM === wende.vonM) continue;
      return { ...segment, start: wende.vonM, end: wende.bisM };
    }
    return segment;
  }

  #holeTafel(): Segmenttafel {
    if (this.#tafelVon !== this.segmente) {
      this.#tafel = new Segmenttafel(this.segmente);
      this.#tafelVon = this.segmente;
    }
    return this.#tafel;
  }

  /** Kopien der Segmente an m, in Fahrtrichtung gesehen. Sie gelten bis zur nächsten Frage nach derselben Stelle. */
  segmenteAnPosition(m: number): readonly Streckensegment[] {
    return this.#holeTafel().segmenteBei(m, !this.richtungVorwaerts);
  }

  segmentIndexAnPosition(m: number): number {
    return this.#holeTafel().ersterIndex(m);
  }

  /** Die nächste Stelle, an der ein Segment beginnt oder endet; bei `richtung` < 0 die vorige. */
  naechstesEreignisPosition(m: number, richtung = 1): number | null {
    return this.#holeTafel().naechsteGrenze(m, richtung);
  }

  offeneWende(m: number): Streckenwende | null {
    for (const wende of this.wenden) {
      const erledigt =
        this.wendeFreiM !== undefined && Math.abs(wende.prellbockM - this.wendeFreiM) <= WENDE_ERLEDIGT_M;
      if (wende.prellbockM >= m - WENDE_DAHINTER_M && !erledigt) return wende;
    }
    return null;
  }

  /** Wo das Gleis hinter einem Zug beginnt, dessen Ende an m steht: an der letzten Wende, sonst mit der Strecke. */
  gleisAnfangHinterM(m: number, anfangM: number): number {
    let beiM = anfangM;
    for (let i = 0; i < this.wenden.length; i++) {
      const { gefahren, prellbockM } = this.wenden[i];
      if (gefahren && prellbockM <= m && prellbockM > beiM) beiM = prellbockM;
    }
    return beiM;
  }

  /** Wo das Gleis für einen Zug an m endet. */
  gleisEndeVorM(m: number): number {
    return this.offeneWende(m)?.prellbockM ?? this.laengeM;
  }
}

/** Das Segment einer Verwehung, wie sie gerade liegt; undefined, wenn sie geräumt ist. */
function verweheSegment(segment: Streckensegment, wehe: Wehenstand): Streckensegment | undefined {
  const { wehe_von, wehe_bis, wehe_rueck } = segment.params;
  const params = { ...segment.params, kraft_kn: wehe.kraftKn, name: wehe.name, wehe_stufe: wehe.stufe };
  if (!wehe.rest || wehe_von === undefined || wehe_bis === undefined) return { ...segment, params };
  const [von, bis] = wehe.rest;
  if (bis - von < KLEINSTER_REST_M) return undefined;
  const lege = (g: number) => segment.start + (wehe_rueck ? wehe_bis - g : g - wehe_von);
  return { ...segment, start: Math.min(lege(von), lege(bis)), end: Math.max(lege(von), lege(bis)), params };
}
