// Was eine gekaufte Lok über den Katalog hinaus trägt: Schneepflug, Zahnrad, Umbau und Wechselräder.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { rundeAufSchritt } from "../grund/zahlen.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { holeZugtypEigenschaften, type Lokmodell, zugtypen } from "./lokModelle.ts";

type MitAusruestung = Pick<Spielzustand, "aktuellerZugtypName" | "ausruestung">;

const ZAHNRAD_KMH = 20;
export const NACHRUEST_ZAHNRAD_KMH = 9;
const NACHRUEST_UEBERSETZUNG = 2.5;
/** Beim 1,4-fachen Zahnradtempo steigt das Zahnrad aus der Stange. */
const AUFKLETTERN = 1.4;
/** Auf dem Zahnrad ohne Zahnstange darunter */
export const OHNE_ZAHNSTANGE_KMH = 5;
/** Im Eingriff schleudert nichts. */
export const ZAHNRAD_HAFTKRAFT_N = 1e7;
const ZAHNRAD_VERSCHLEISS = 0.001;
const HALTE_NEIGUNG = 0.25;

type Pfluggroesse = "klein" | "mittel" | "gross";

interface Pflugdaten {
  gewichtKg: number;
  preisEuro: number;
  laengeM: number;
  /** null: der Pflug ist eigens für die Baureihe gemacht */
  groesse: Pfluggroesse | null;
}

export const PFLUG_LAENGE_M: Readonly<Record<Pfluggroesse, number>> = { klein: 0.7, mittel: 0.9, gross: 1.1 };
const EIGENER_PFLUG: ReadonlySet<string> = new Set(["bayc1", "badviia", "ec25", "eb24", "gbd44"]);

export function pflugMoeglich(id: string): boolean {
  return id !== "ice1";
}

export function pflugDaten(id: string): Pflugdaten {
  const lokKg = holeZugtypEigenschaften(id).gewicht_lok_kg;
  const gewichtKg = rundeAufSchritt(Math.min(1800, Math.max(300, 0.05 * lokKg)), 50);
  const preisEuro = rundeAufSchritt(800 + 0.5 * gewichtKg, 50);
  if (EIGENER_PFLUG.has(id)) {
    const laengeM = Math.round((0.6 + (0.5 * (gewichtKg - 300)) / 1500) * 20) / 20;
    return { gewichtKg, preisEuro, laengeM, groesse: null };
  }
  const groesse = gewichtKg <= 800 ? "klein" : gewichtKg <= 1350 ? "mittel" : "gross";
  return { gewichtKg, preisEuro, laengeM: PFLUG_LAENGE_M[groesse], groesse };
}

export function zahnradMoeglich(id: string): boolean {
  const lok = holeZugtypEigenschaften(id);
  return !lok.zahnrad && (lok.ausruestung?.includes("zahnrad") ?? false);
}

/** Nachgerüstet wird erst, wenn eine Zahnradlok im Besitz ist. */
export function zahnradNachruestbar(zustand: Pick<Spielzustand, "besesseneZugtypen">): boolean {
  return zustand.besesseneZugtypen.some((id) => zugtypen[id]?.zahnrad === true);
}

export function zahnradGewichtKg(id: string): number {
  const { triebwerk, gewicht_lok_kg } = holeZugtypEigenschaften(id);
  if (!triebwerk) return rundeAufSchritt(0.05 * gewicht_lok_kg, 100);
  const { kesseldruck_bar, zylinder_mm, hub_mm, treibrad_mm } = triebwerk;
  const kraftKn = (0.6 * kesseldruck_bar * 1e5 * (zylinder_mm / 1000) ** 2 * (hub_mm / treibrad_mm)) / 1000;
  return rundeAufSchritt(60 * kraftKn, 100);
}

export function umbauEingebaut(zustand: Pick<Spielzustand, "ausruestung">, id: string): boolean {
  return zustand.ausruestung[id]?.umbau === true && holeZugtypEigenschaften(id).umbau !== undefined;
}

/** So viel spart der Schneepflug in einer Wehe an Kraft und Widerstand; das erlaubte Tempo verdoppelt er. */
export const PFLUG_WIDERSTAND = 0.5;
export const PFLUG_TEMPO = 2;

/** Er räumt nur Wehen, keine Sperren. */
export function pflugRaeumt(lok: { schneepflug?: boolean }, hindernis: { wehe_id?: string }): boolean {
  return lok.schneepflug === true && hindernis.wehe_id !== undefined;
}

export function pflugAngebaut(zustand: MitAusruestung): boolean {
  return zustand.ausruestung[zustand.aktuellerZugtypName]?.schneepflug === "angebaut";
}

export type Radbetrieb = "zahnrad" | "normal";

/** Räder einer Lok mit Wechselrädern; null bei allen anderen. */
export function radbetrieb(zustand: MitAusruestung, id = zustand.aktuellerZugtypName): Radbetrieb | null {
  if (!holeZugtypEigenschaften(id).wechselrad) return null;
  return zustand.ausruestung[id]?.wechselrad ?? "zahnrad";
}

/** Katalog mit eingebautem Umbau darüber */
export function lokMitUmbau(zustand: Pick<Spielzustand, "ausruestung">, id: string): Lokmodell {
  const lok = holeZugtypEigenschaften(id);
  return umbauEingebaut(zustand, id) ? { ...lok, ...lok.umbau?.werte } : lok;
}

/** Je Baureihe ein Platz für jede Zusammenstellung; so kostet die Abfrage in jedem Fahrschritt nichts. */
const wirksam = new Map<string, Lokmodell[]>();
beiDatenwechsel(() => wirksam.clear());

/** Der Datensatz, mit dem die Lok wirklich fährt. Gleiche Ausrüstung gibt dasselbe Objekt. */
export function lokEigenschaften(zustand: MitAusruestung): Lokmodell {
  const id = zustand.aktuellerZugtypName;
  const pflug = pflugAngebaut(zustand);
  const zahnrad = zustand.ausruestung[id]?.zahnrad === "angebaut";
  const raeder = radbetrieb(zustand);
  const platz =
    (umbauEingebaut(zustand, id) ? 1 : 0) +
    (pflug ? 2 : 0) +
    (zahnrad ? 4 : 0) +
    (raeder === "zahnrad" ? 8 : raeder === "normal" ? 16 : 0);

  let liste = wirksam.get(id);
  if (!liste) wirksam.set(id, (liste = []));
  const bekannt = liste[platz];
  if (bekannt) return bekannt;

  const grundlage = lokMitUmbau(zustand, id);
  const lok: Lokmodell = platz === 0 ? grundlage : { ...grundlage };
  if (pflug) {
    const daten = pflugDaten(id);
    lok.gewicht_lok_kg += daten.gewichtKg;
    lok.laenge_mit_tender_m += daten.laengeM;
    lok.schneepflug = true;
  }
  if (zahnrad) {
    const kg = zahnradGewichtKg(id);
    lok.zahnrad = true;
    lok.zahnrad_kmh = NACHRUEST_ZAHNRAD_KMH;
    lok.zahnrad_uebersetzung = NACHRUEST_UEBERSETZUNG;
    lok.gewicht_lok_kg += kg;
    lok.gewicht_auf_antriebsachsen_kg += kg;
  }
  if (raeder === "normal") {
    lok.zahnrad = false;
    lok.zahnradbremse = false;
  } else if (raeder === "zahnrad") lok.nurZahnstange = true;
  liste[platz] = lok;
  return lok;
}

export function zahnradKmh(lok: Lokmodell): number {
  return lok.zahnrad_kmh ?? ZAHNRAD_KMH;
}

export function zahnradUebersetzung(lok: Lokmodell): number {
  return Math.max(1, lok.zahnrad_uebersetzung ?? lok.max_speed_kmh / zahnradKmh(lok));
}

export function aufkletternKmh(lok: Lokmodell): number {
  return zahnradKmh(lok) * AUFKLETTERN;
}

/** Abnutzung auf `wegM` Metern Zahnstange; erst über dem Zahnradtempo nutzt sich etwas ab. */
export function zahnradSchaden(kmh: number, wegM: number, grenzeKmh = ZAHNRAD_KMH): number {
  if (kmh <= grenzeKmh || wegM <= 0) return 0;
  const zuviel = (kmh - grenzeKmh) / (AUFKLETTERN * grenzeKmh - grenzeKmh);
  return (ZAHNRAD_VERSCHLEISS * zuviel ** 2 * wegM) / 1000;
}

/** Kraft, die Lok, Tender und Vorräte auf 250 Promille hält */
export function zahnradBremskraftN(lok: Lokmodell, vorratKg: number): number {
  const masseKg = lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + vorratKg;
  return masseKg * 9.81 * Math.sin(Math.atan(HALTE_NEIGUNG));
}
