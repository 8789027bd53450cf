// In welche Richtung der Zug im Seitenbild fährt. Eine Strecke wendet sich oft: das Bild klappt erst um, wenn der Zug
// einen Wendepunkt der Strecke überfährt oder lange gegen seine Richtung fährt.
import type { Strecke, Streckensegment } from "./strecke.ts";
import { nordM, ostM, verlaufVon } from "./streckenverlauf.ts";

/** Stand der Wache über die Bildrichtung. */
export interface Bildwache {
  /** Dauer und Weg gegen die Bildrichtung */
  gegenS: number;
  gegenM: number;
  letzteM: number;
  /** Zeit bis zur nächsten Prüfung */
  taktS: number;
  /** zuletzt geprüfte Richtung: 1 Ost, -1 West, 0 unklar */
  richtung: number;
}

/** Ab hier führt die Strecke nach Osten (1) oder Westen (-1). */
interface Richtungsmarke {
  m: number;
  nach: number;
}

const VORAUS_M = 1000;
const WEITE_VORAUS_M = [3000, 10_000];
const NORDSUED_SINUS = Math.sin((20 * Math.PI) / 180);
const MINDESTENS_M = 30;
const ZURUECK_M = 5000;
const ZURUECK_PROBEN = 51;
const PROBE_M = 50;
const FENSTER = 30;
const FENSTER_M = PROBE_M * FENSTER;
const AUSSCHLAG_M = 1000;
const MARKEN_ABSTAND_M = 3000;
const TAKT_S = 0.5;
const SPRUNG_M = 500;
const BILD_DREHT_AB_M_JE_S = 0.2;
const GEGEN_S = 120;
const GEGEN_M = 1500;

const vorzeichen = (strecke: Strecke) => (strecke.nachOsten ? 1 : -1);

/**
 * Richtung der Linie zwischen zwei Streckenmetern; 0, wenn sie unklar ist. Der Anteil nach Osten muss mindestens
 * `jeWeite` der Entfernung und `jeNord` des Anteils nach Norden sein.
 */
function richtungZwischen(strecke: Strecke, vonM: number, bisM: number, jeWeite: number, jeNord: number): number {
  const verlauf = verlaufVon(strecke);
  if (!verlauf.finde(vonM)) return 0;
  const { laenge, breite } = verlauf;
  if (!verlauf.finde(bisM)) return 0;
  const ost = ostM(laenge, breite, verlauf.laenge);
  const nord = nordM(breite, verlauf.breite);
  const weite = Math.sqrt(ost * ost + nord * nord);
  if (weite < MINDESTENS_M || Math.abs(ost) < weite * jeWeite || Math.abs(ost) < Math.abs(nord) * jeNord) return 0;
  return Math.sign(ost);
}

/** Richtung der Strecke vor m; kurz vor dem Gleisende die des letzten Stücks. */
function richtungBei(strecke: Strecke, m: number, weite: number, jeWeite: number): number {
  const ende = Math.max(m, Math.min(strecke.gleisEndeVorM(m), m + weite));
  const anfang = ende - m < weite / 2 ? Math.max(strecke.anfangM, ende - weite) : m;
  return richtungZwischen(strecke, anfang, ende, jeWeite, 0);
}

function stelleWache(strecke: Strecke, m: number): void {
  strecke.bildWache = { gegenS: 0, gegenM: 0, letzteM: m, taktS: 0, richtung: 0 };
}

/** Stellt das Bild nach der Lage der Strecke um m. */
export function richteBildAus(strecke: Strecke, m: number): void {
  let richtung = richtungBei(strecke, m, VORAUS_M, NORDSUED_SINUS);
  for (const weite of WEITE_VORAUS_M) richtung ||= richtungBei(strecke, m, weite, 0);
  strecke.nachOsten = richtung === 0 ? strecke.nachOstenNachLage : richtung > 0;
  stelleWache(strecke, m);
}

export function klappeBildUm(strecke: Strecke, m: number): void {
  strecke.nachOsten = !strecke.nachOsten;
  strecke.umklappNr++;
  stelleWache(strecke, m);
}

const marken = new WeakMap<readonly Streckensegment[], readonly Richtungsmarke[]>();

function markenVon(strecke: Strecke): readonly Richtungsmarke[] {
  let liste = marken.get(strecke.segmente);
  if (!liste) {
    liste = sucheMarken(strecke);
    marken.set(strecke.segmente, liste);
  }
  return liste;
}

/** Die Stellen, an denen die Strecke deutlich von Ost nach West schwenkt oder umgekehrt. */
function sucheMarken(strecke: Strecke): Richtungsmarke[] {
  const verlauf = verlaufVon(strecke);
  if (!verlauf.finde(strecke.anfangM)) return [];
  const { laenge, breite } = verlauf;
  const anzahl = Math.floor((strecke.laengeM - strecke.anfangM) / PROBE_M) + 1;
  const ost = new Float64Array(anzahl).fill(Number.NaN);
  const nord = new Float64Array(anzahl).fill(Number.NaN);
  for (let i = 0; i < anzahl; i++) {
    if (!verlauf.finde(strecke.anfangM + i * PROBE_M)) continue;
    ost[i] = ostM(laenge, breite, verlauf.laenge);
    nord[i] = nordM(breite, verlauf.breite);
  }
  const ragtHeraus = (i: number, seite: number, nachbar: number) => {
    const ausschlag = seite * (ost[i] - ost[nachbar]);
    return ausschlag >= AUSSCHLAG_M && ausschlag >= Math.abs(nord[i] - nord[nachbar]);
  };
  const istAeusserster = (i: number, seite: number) => {
    for (let j = i - FENSTER; j <= i + FENSTER; j++) if (seite * ost[j] > seite * ost[i]) return false;
    return true;
  };
  const gefunden: Richtungsmarke[] = [];
  for (let i = FENSTER; i + FENSTER < anzahl; i++) {
    for (const seite of [1, -1]) {
      if (!ragtHeraus(i, seite, i - FENSTER) || !ragtHeraus(i, seite, i + FENSTER) || !istAeusserster(i, seite))
        continue;
      const m = strecke.anfangM + i * PROBE_M;
      const letzte = gefunden.at(-1);
      if (letzte?.nach !== -seite || m - letzte.m >= FENSTER_M) gefunden.push({ m, nach: -seite });
    }
  }
  // Dicht aufeinander folgende Schwenks sind Schleifen: sie heben sich auf.
  const istNah = (a: Richtungsmarke, b?: Richtungsmarke) => !!b && Math.abs(a.m - b.m) < MARKEN_ABSTAND_M;
  return gefunden.filter((marke, i) => !istNah(marke, gefunden[i - 1]) && !istNah(marke, gefunden[i + 1]));
}

/** Richtung der Fahrt über die letzten Kilometer: eine kurze Schleife gegen die Bildrichtung zählt nicht. */
function richtungDerFahrt(strecke: Strecke, m: number): number {
  const gegen = -vorzeichen(strecke);
  const anfang = Math.max(strecke.anfangM, m - ZURUECK_M);
  const ende = Math.min(strecke.gleisEndeVorM(m), m + VORAUS_M);
  const grob = richtungZwischen(strecke, anfang, ende, 0, 0.1);
  if (grob === gegen) return grob;
  const verlauf = verlaufVon(strecke);
  let aeusserste = -Infinity;
  let beiM = anfang;
  for (let i = 0; i < ZURUECK_PROBEN; i++) {
    const probe = anfang + ((m - anfang) * i) / (ZURUECK_PROBEN - 1);
    if (!verlauf.finde(probe) || -gegen * verlauf.laenge < aeusserste) continue;
    aeusserste = -gegen * verlauf.laenge;
    beiM = probe;
  }
  return richtungZwischen(strecke, beiM, ende, 0, 1) === gegen ? gegen : grob;
}

function hatWendeUm(strecke: Strecke, m: number): boolean {
  for (const { prellbockM } of strecke.wenden) if (Math.abs(prellbockM - m) <= GEGEN_M) return true;
  return false;
}

function drehe(strecke: Strecke, wache: Bildwache, nachOsten: boolean): void {
  strecke.nachOsten = nachOsten;
  strecke.umklappNr++;
  wache.gegenS = 0;
  wache.gegenM = 0;
}

/** Führt das Bild dem Zug nach; läuft in jedem Schritt des Spiels. */
export function fuehreBildRichtung(strecke: Strecke, m: number, dt: number, v: number): void {
  const wache = strecke.bildWache;
  if (!wache || Math.abs(m - wache.letzteM) > SPRUNG_M) {
    richteBildAus(strecke, m);
    return;
  }
  const schritt = m - wache.letzteM;
  wache.letzteM = m;
  wache.taktS -= dt;
  if (wache.taktS <= 0) {
    wache.taktS = TAKT_S;
    const richtung = richtungBei(strecke, m, VORAUS_M, NORDSUED_SINUS);
    wache.richtung = richtung !== 0 && richtungDerFahrt(strecke, m) === richtung ? richtung : 0;
  }
  if (v <= BILD_DREHT_AB_M_JE_S || schritt <= 0) return;

  const bild = vorzeichen(strecke);
  const liste = markenVon(strecke);
  for (const marke of liste) {
    if (marke.m > m) break;
    if (marke.m > m - schritt && marke.nach !== bild && !hatWendeUm(strecke, marke.m)) {
      drehe(strecke, wache, marke.nach > 0);
      return;
    }
  }
  if (wache.richtung !== -bild) {
    wache.gegenS = 0;
    wache.gegenM = 0;
    return;
  }
  wache.gegenS += dt;
  wache.gegenM += schritt;
  if (wache.gegenS < GEGEN_S || wache.gegenM < GEGEN_M) return;
  // Steht der Schwenk zurück schon bevor, bleibt das Bild.
  for (const marke of liste) if (marke.nach === bild && marke.m > m && marke.m <= m + GEGEN_M) return;
  drehe(strecke, wache, !strecke.nachOsten);
}
