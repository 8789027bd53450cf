// Wo der Lokführer auf dieser Fahrt als Nächstes hält. Weiter, als der Spieler das Netz kennt, fährt er nie.
import { rechneAnhaltewegM } from "../../lauf/bremse/bremsaussicht.ts";
import { HALT_TOLERANZ_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { rechneHaltplatzM } from "../../lauf/strecke/haltplatz.ts";
import { bahnhofSchluesselVon, UNBEKANNT } from "../../zug/netz/orte.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { FUELL_TOLERANZ_M } from "../../zug/strecke/bahnsteig.ts";
import { grenzeDesBekannten, knotenDerStrecke, unbekannterAbschnitt } from "../../zug/strecke/streckenkunde.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Fahrtstation } from "../reisende/reisende.ts";
import type { Spiel } from "../spiel.ts";

/** So weit vor einer Abzweigung hält er, hinter der er die Strecke nicht kennt. */
export const GRENZE_VOR_M = 10;
const GLEICHER_ORT_M = 1;
/** Hinter der Tafel einer Baustelle endet das Gleis; bis 10 m davor lässt sich abladen. */
const TAFEL_VOR_M = 4;

export interface Fahrthalt extends Fahrtstation {
  /** hier endet die bekannte Strecke */
  grenze?: true;
  /** Haltepunkt der Zugspitze, wo kein Bahnhof ist */
  spitzeM?: number;
}

interface Haltwahl {
  halt: Fahrthalt | null;
  /** warum es keinen gibt */
  grund: string;
  /** gesetzt, wenn es an der unbekannten Strecke liegt */
  unbekannt?: string;
}

const faengtAnBei = (m: number, { startM }: Fahrtstation) => Math.abs(startM - m) <= GLEICHER_ORT_M;

/** Wo die Spitze des Zugs an diesem Halt steht */
function haltPunktM({ zustand, strecke }: Spiel, { startM, endM, spitzeM }: Fahrthalt): number {
  if (spitzeM !== undefined) return spitzeM;
  const zugM = rechneZuglaenge(zustand);
  const punktM = rechneHaltplatzM(strecke, startM, endM, zugM);
  // Nur wer den Bahnsteig füllt, darf hinausragen. Sonst endet er, ehe der Lokführer zu weit steht, und niemand stiege aus.
  return endM - startM < zugM + FUELL_TOLERANZ_M ? punktM : Math.min(punktM, endM - HALT_TOLERANZ_M);
}

function istWendeHalt({ strecke }: Spiel, halt: Fahrtstation): boolean {
  return strecke.wenden.some(({ vonM }) => faengtAnBei(vonM, halt));
}

/** Der Zug rollt hier gerade los: wer ein- und aussteigen wollte, ist fertig. */
function faehrtGeradeAb(spiel: Spiel, halt: Fahrtstation, spitzeM: number): boolean {
  const { reisendeHalt, zugGeschwindigkeitMs, zugStehtInBahnhof } = spiel.zustand;
  const rollt = zugGeschwindigkeitMs > 0 && !zugStehtInBahnhof;
  if (!rollt || reisendeHalt?.bahnhof !== halt.key || abfertigungLaeuft(reisendeHalt)) return false;
  // Vielleicht hielt er ein gutes Stück vor dem Haltepunkt. Führt die Strecke zum zweiten Mal hierher, kommt er erst an.
  const kommtWieder = spiel.stationenDerFahrt().some(({ key, startM }) => key === halt.key && startM < halt.startM);
  return spitzeM >= (kommtWieder ? haltPunktM(spiel, halt) - HALT_TOLERANZ_M : halt.startM);
}

/** Ein Baugleis hat keinen Bahnhof: dort hält er vor der Tafel. */
function haltVorDerTafel({ strecke }: Spiel, tafelM: number, spitzeM: number): Fahrthalt | null {
  const haltM = tafelM - TAFEL_VOR_M;
  if (spitzeM >= haltM - HALT_TOLERANZ_M) return null;
  return { key: strecke.zielBahnhof, startM: haltM, endM: tafelM, spitzeM: haltM };
}

function naechsterHalt(spiel: Spiel): Fahrthalt | null {
  const { baugleis } = spiel.strecke;
  if (baugleis) return haltVorDerTafel(spiel, baugleis.tafelM, spiel.lokSpitzeM());
  const voraus = spiel.stationenVorausLage();
  if (!voraus.length) return null;
  const spitzeM = spiel.lokSpitzeM();
  const abM = spitzeM - HALT_TOLERANZ_M;
  let halt: Fahrthalt | null = null;
  for (const schluessel of spiel.reisendenHalte()) {
    halt =
      voraus.find(
        (s) =>
          s.key === schluessel && s.endM > spitzeM && haltPunktM(spiel, s) > abM && !faehrtGeradeAb(spiel, s, spitzeM),
      ) ?? null;
    if (halt) break;
  }
  const wende = spiel.strecke.offeneWende(abM);
  if (!wende || (halt && wende.vonM >= halt.startM)) return halt;
  return spiel.stationenDerFahrt().find((station) => faengtAnBei(wende.vonM, station)) ?? halt;
}

function unbekanntAb(spiel: Spiel, bahnhof: string): string {
  const ab = spiel.bahnhofFuerSpieler(bahnhof);
  return ab && ab !== UNBEKANNT ? `Strecke ab ${ab} unbekannt` : "Strecke voraus unbekannt";
}

function haltDerFahrt(spiel: Spiel): Haltwahl {
  const halt = naechsterHalt(spiel);
  if (!halt) return { halt: null, grund: "Kein Halt voraus" };
  const { strecke } = spiel;
  const spitzeM = spiel.lokSpitzeM();
  const bekannte = spiel.bekannteAbschnitte();
  const grenze = grenzeDesBekannten(strecke, bekannte, spitzeM, halt.endM);
  if (!grenze) return { halt, grund: "" };
  if (grenze.knoten) {
    const { schluessel, startM, endeM, bahnhof } = grenze.knoten;
    const key = bahnhofSchluesselVon(schluessel);
    const ende: Fahrthalt = { key, startM, endM: endeM, grenze: true };
    if (!bahnhof) ende.spitzeM = startM - GRENZE_VOR_M;
    if (haltPunktM(spiel, ende) > spitzeM + HALT_TOLERANZ_M) return { halt: ende, grund: "" };
  }
  const [ab = ""] = unbekannterAbschnitt(strecke, bekannte, spitzeM, halt.endM) ?? [];
  const unbekannt = unbekanntAb(spiel, ab);
  return { halt: null, grund: `Nicht möglich – ${unbekannt}`, unbekannt };
}

/** Sagt, ab welchem Bahnhof niemand die Strecke kennt; leer, wenn der Halt nicht ihretwegen gewählt ist. */
function grenzeText(spiel: Spiel, halt: Fahrthalt | null): string {
  if (!halt?.grenze) return "";
  const bahnhof = knotenDerStrecke(spiel.strecke).findLast((k) => k.bahnhof && k.startM <= halt.startM);
  return unbekanntAb(spiel, bahnhof?.schluessel ?? halt.key);
}

/** Die Bahnhöfe voraus, an denen er noch zum Nachfüllen halten kann; der nächste zuerst. */
function haltbareStationen(spiel: Spiel, bisM: number): Fahrtstation[] {
  const wegM = spiel.zustand.zugGeschwindigkeitMs > 0 ? rechneAnhaltewegM(spiel.kontext, spiel.fahrweise, 0) : 0;
  const abM = spiel.lokSpitzeM() + Math.max(HALT_TOLERANZ_M, wegM);
  return spiel.stationenVorausLage().filter((s) => s.startM <= bisM && haltPunktM(spiel, s) > abM);
}

export const fahrthalteMethoden = {
  haltPunktM,
  istWendeHalt,
  naechsterHalt,
  haltDerFahrt,
  grenzeText,
  haltbareStationen,
};
