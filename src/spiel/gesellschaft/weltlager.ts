// Vorräte der gemeinsamen Welt: der Spielstand hält Abschriften, und hier steht, wie alt jede ist.
import { type Lagerstand, weltdienst } from "../../stand/buchung/weltdienst.ts";
import { satzAus, zahlenkarteAus } from "../../stand/format/lesehilfen.ts";
import type { Bahnhofsdatei } from "../../zug/daten/wirtschaftsdaten.ts";
import { istSatz } from "../../zug/grund/rohwerte.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bahnhofsdateiSchluessel, holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import {
  type Bahnhofsvorrat,
  bahnhofVorratAnlegen,
  stundenBeginn,
  volleStunden,
  vorratStunden,
} from "../../zug/waren/vorrat.ts";

export type Lagerzustand = Pick<Spielzustand, "bahnhofLager">;

const LAGER_FRISCH_MS = 3_600_000;
const LAGERSTAND_JE_ANFRAGE = 150;
const AUSKUNFT_JE_ANFRAGE = 10;
const AUSKUNFT_PARALLEL = 4;
/** Danach ist jedes Lager voll oder leer. */
const STAND_HOECHSTENS_S = 366 * 86_400;

/** Wann ein Vorrat vom Dienst kam. Der Stempel hängt am Datensatz selbst und überlebt kein Neuladen. */
const lagerStempel = new WeakMap<Bahnhofsvorrat, number>();

export function stempleLager(lager: Readonly<Partial<Bahnhofsvorrat>>): Bahnhofsvorrat {
  // Der Dienst ist fremd: was keine Zahl ist, verdürbe später Preise und Geld.
  const neu: Bahnhofsvorrat = {
    kaufen: zahlenkarteAus(lager.kaufen),
    verkaufen: zahlenkarteAus(lager.verkaufen),
    zusatz: zahlenkarteAus(lager.zusatz),
    rabatt: zahlenkarteAus(lager.rabatt),
  };
  lagerStempel.set(neu, Date.now());
  return neu;
}

function uebertrageStempel(alt: Bahnhofsvorrat | null | undefined, neu: Bahnhofsvorrat): void {
  const stempel = alt && lagerStempel.get(alt);
  if (stempel) lagerStempel.set(neu, stempel);
}

function stempelVon({ bahnhofLager }: Lagerzustand, bahnhof: string): number | undefined {
  const schluessel = bahnhofsdateiSchluessel(bahnhof);
  return Object.hasOwn(bahnhofLager, schluessel) ? lagerStempel.get(bahnhofLager[schluessel]) : undefined;
}

/** Ob der Vorrat feststeht; wer für sich spielt, kennt alle. */
export function lagerBekannt(zustand: Lagerzustand, bahnhof: string): boolean {
  return !weltdienst.handelt() || stempelVon(zustand, bahnhof) !== undefined;
}

export function lagerFrisch(zustand: Lagerzustand, bahnhof: string): boolean {
  if (!weltdienst.handelt()) return true;
  const stempel = stempelVon(zustand, bahnhof);
  return stempel !== undefined && Date.now() - stempel < LAGER_FRISCH_MS;
}

/** Legt ab, was der Dienst als Vorrat schickt; sagt, ob es einer war. */
export function uebernimmLager({ bahnhofLager }: Lagerzustand, bahnhof: string, roh: unknown): boolean {
  if (!istSatz(roh)) return false;
  bahnhofLager[bahnhofsdateiSchluessel(bahnhof)] = stempleLager(roh);
  return true;
}

export async function ladeBahnhofLager(zustand: Lagerzustand, bahnhof: string): Promise<boolean> {
  if (!weltdienst.handelt() || !bahnhof) return false;
  return uebernimmLager(zustand, bahnhof, await weltdienst.holeLager(bahnhof));
}

/** Der Dienst schickt ältere Stände; bis jetzt läuft der Vorrat nach denselben Regeln weiter wie dort. */
export function rechneLagerstandVor(
  datei: Bahnhofsdatei,
  { lager, stand_unix }: Lagerstand,
  jetztMs = Date.now(),
): Bahnhofsvorrat {
  const vorrat = structuredClone(lager);
  const jetztS = Math.floor(jetztMs / 1000);
  const standS = Math.max(stand_unix, jetztS - STAND_HOECHSTENS_S);
  vorratStunden(vorrat, datei, volleStunden(standS, jetztS), stundenBeginn(jetztS));
  return bahnhofVorratAnlegen(vorrat, datei, jetztMs);
}

function inScheiben<T>(liste: readonly T[], laenge: number): T[][] {
  const scheiben: T[][] = [];
  for (let i = 0; i < liste.length; i += laenge) scheiben.push(liste.slice(i, i + laenge));
  return scheiben;
}

function istLagerstand(x: unknown): x is Lagerstand {
  return istSatz(x) && istSatz(x.lager) && istSatz(x.lager.kaufen) && istSatz(x.lager.verkaufen);
}

/** Holt die Vorräte vieler Bahnhöfe; sagt, ob etwas Neues kam. */
export async function frischeLagerAuf(zustand: Lagerzustand, bahnhoefe: readonly string[]): Promise<boolean> {
  if (!weltdienst.handelt()) return false;
  const einzeln: string[] = [];
  let neues = false;
  for (const orte of inScheiben([...new Set(bahnhoefe)], LAGERSTAND_JE_ANFRAGE)) {
    const staende = await weltdienst.holeLagerstand(orte);
    if (!staende) {
      einzeln.push(...orte);
      continue;
    }
    for (const ort of orte) {
      const stand = Object.hasOwn(staende, ort) ? staende[ort] : undefined;
      if (stand === null) einzeln.push(ort);
      const datei = holeBahnhofsdatei(ort);
      if (!datei || !istLagerstand(stand)) continue;
      const schluessel = bahnhofsdateiSchluessel(ort);
      const { rabatt } = zustand.bahnhofLager[schluessel] ?? {};
      const { kaufen, verkaufen, zusatz } = rechneLagerstandVor(datei, stand);
      zustand.bahnhofLager[schluessel] = stempleLager({ kaufen, verkaufen, zusatz, rabatt });
      neues = true;
    }
  }
  if (einzeln.length > 0 && (await holeLagerEinzeln(zustand, einzeln))) neues = true;
  return neues;
}

async function holeLagerEinzeln(zustand: Lagerzustand, bahnhoefe: readonly string[]): Promise<boolean> {
  const offen = inScheiben(bahnhoefe, AUSKUNFT_JE_ANFRAGE);
  let neues = false;
  const arbeite = async () => {
    for (let orte = offen.shift(); orte; orte = offen.shift()) {
      const lager = (await weltdienst.holeLagerVon(orte)) ?? {};
      for (const [ort, vorrat] of Object.entries(lager)) if (uebernimmLager(zustand, ort, vorrat)) neues = true;
    }
  };
  await Promise.all(Array.from({ length: Math.min(AUSKUNFT_PARALLEL, offen.length) }, arbeite));
  return neues;
}

/** Was der Dienst über die Werke sagt; es macht den Vorrat nicht frischer, denn die Abnahme fehlt darin. */
export function uebernimmWerkstand(zustand: Lagerzustand, bahnhof: string, werk: unknown): void {
  const { kaufen, zusatz } = satzAus(werk);
  if (!istSatz(kaufen)) return;
  const alt = holeBahnhofslager(zustand, bahnhof);
  if (!alt) return;
  const neu = { ...alt, kaufen: zahlenkarteAus(kaufen), zusatz: zahlenkarteAus(zusatz) };
  uebertrageStempel(alt, neu);
  zustand.bahnhofLager[bahnhofsdateiSchluessel(bahnhof)] = neu;
}
