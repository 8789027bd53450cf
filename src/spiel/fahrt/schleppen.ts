// Schleppen und Bergen: was dem Spieler angeboten wird, wenn er nicht weiterkommt, und wie er es bezahlt.

import { pruefeTragfaehigenAnschluss } from "../../lauf/bewegung/gleislage.ts";
import { setzeBremsen } from "../../lauf/bremse/bremsstellung.ts";
import { istSonderlok } from "../../lauf/kontext.ts";
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import {
  type Abschleppziel,
  bergeZug,
  findeAbschleppziel,
  findeNaechstenBahnhofHinten,
  holeFehlenderVorrat,
  rechneAbschleppAngebot,
  schleppeZumDepot,
} from "../../lauf/schaden/bergung.ts";
import { ladeFahrtStrecke } from "../../lauf/strecke/fahrtStrecke.ts";
import { starteUntersuchung } from "../../lauf/strecke/signalhalt.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { hasheKurz } from "../../zug/grund/zufall.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { alleWege, type Wegebaum } from "../../zug/netz/pfade.ts";
import { istAbzweig, knoten, knotenBasis } from "../../zug/netz/schluessel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { holeStreckenprofil, streckenName } from "../../zug/strecke/profil.ts";
import { knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { rechneSchlepppreis, SCHLEPP_HOECHSTENS_M } from "../../zug/wagen/schlepppreis.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { nachbarBahnhof } from "../ziele/bahnhofssuche.ts";

const RUECKWEG_SCHRITTE = 500;

/** Ob der Weg vom Start zum Ort über einen Knoten der jetzigen Strecke führt. */
function fuehrtUeber(strecke: ReadonlySet<string>, { vorher }: Wegebaum, start: string, ort: string): boolean {
  let stelle = ort;
  for (let schritt = 0; schritt < RUECKWEG_SCHRITTE; schritt++) {
    const basis = knotenBasis(stelle);
    if (basis === start) return false;
    // Nur Abzweige stehen an der Strecke mit ihrem Anzeigenamen; das Schild eines Bahnhofs trägt auch mancher andere.
    if (strecke.has(istAbzweig(basis) ? (knoten[basis].name ?? basis) : basis)) return true;
    const davor = vorher.get(stelle);
    if (!davor) return false;
    stelle = davor.ort;
  }
  return false;
}

/** Ein Lokschuppen abseits der Strecke, wenn hinter dem Zug keiner liegt. */
export function weiterZurueck(spiel: Spiel, kmBisher: number, vonBahnhof: string): Abschleppziel | null {
  const { zustand, strecke, eigenschaften } = spiel;
  const von = bahnhofSchluesselVon(vonBahnhof);
  const wege = alleWege(von, zustand.freischaltungen);
  const anStrecke = new Set(knotenDerStrecke(strecke).map(({ schluessel }) => schluessel));
  let bester: { ort: string; m: number; traegt: boolean } | undefined;
  for (const ort of new Set(spiel.besuchteBahnhoefe())) {
    const m = wege.laenge.get(ort);
    if (m === undefined || m > SCHLEPP_HOECHSTENS_M || ort === von) continue;
    if (holeWerkstattArt(ort) !== "lokschuppen") continue;
    const traegt = pruefeTragfaehigenAnschluss(eigenschaften, ort);
    const besser = !bester || (traegt === bester.traegt ? m < bester.m : traegt);
    if (besser && !fuehrtUeber(anStrecke, wege, von, ort)) bester = { ort, m, traegt };
  }
  if (!bester) return null;
  const { ort, m, traegt } = bester;
  const bekannte = spiel.bekannteBahnhoefe();
  const nachbar = nachbarBahnhof(ort, zustand.freischaltungen, (bahnhof) => bekannte.has(bahnhof));
  if (!nachbar) return null;
  const km = kmBisher + m / 1000;
  return {
    km,
    euro: rechneSchlepppreis(0, km),
    ziel: zielName(ort),
    ort,
    positionM: 0,
    lokschuppen: true,
    traegt,
    fern: { ort, strecke: streckenName(ort, nachbar) },
  };
}

function findeZiel(spiel: Spiel, aufKarte: boolean): Abschleppziel | null {
  return findeAbschleppziel(spiel.kontext, aufKarte, (km, bahnhof) => weiterZurueck(spiel, km, bahnhof));
}

function abschleppAngebot(spiel: Spiel): Abschleppziel | null {
  return findeZiel(spiel, false);
}

function abschleppAufKarte(spiel: Spiel): Abschleppziel | null {
  return findeZiel(spiel, true);
}

/** Der nächste Bahnhof, der beste an der Strecke und der beste überhaupt; jeder einmal. */
function abschleppZiele(spiel: Spiel, aufKarte = false): Abschleppziel[] {
  const { kontext, zustand } = spiel;
  // Dorthin, wo er schon steht, hilft kein Schleppen – außer im Schuppen, der die Lok gleich richtet.
  const schonDa = ({ ort, lokschuppen }: Abschleppziel) =>
    !lokschuppen && zustand.zugStehtInBahnhof && ort === zustand.aktuellerBahnhofName;
  const ziele = new Map<string, Abschleppziel>();
  for (const ziel of [
    findeNaechstenBahnhofHinten(kontext, aufKarte),
    findeAbschleppziel(kontext, aufKarte),
    findeZiel(spiel, aufKarte),
  ]) {
    if (ziel && !schonDa(ziel) && !ziele.has(ziel.ort)) ziele.set(ziel.ort, ziel);
  }
  return [...ziele.values()];
}

/** Vom Schuppen weiter zum alten Ziel, sonst zum Nachbarn. */
function streckeVomSchuppen(spiel: Spiel, ort: string, ersatz: string): string {
  const ziel = spiel.fahrtZielSchluessel();
  if (!ziel || ziel === ort) return ersatz;
  const name = spiel.mitUmweg(streckenName(ort, ziel));
  return name && holeStreckenprofil(name, spiel.zustand.freischaltungen) ? name : ersatz;
}

export function schleppeFern(spiel: Spiel, { fern, euro }: Abschleppziel): boolean {
  const { zustand, lauf, kontext, eigenschaften } = spiel;
  if (!fern || zustand.spielerGeldEuro < euro) return false;
  const kesselKalt = zustand.lokSchaden?.art === "schmelzpfropfen" || holeFehlenderVorrat(zustand) !== null;
  const strecke = streckeVomSchuppen(spiel, fern.ort, fern.strecke);
  if (!ladeFahrtStrecke(kontext, strecke, true)) return false;

  bezahle(spiel, euro);
  zustand.festgefahren = undefined;
  zustand.zugGeschwindigkeitMs = 0;
  zustand.zugBremse = 1;
  setzeBremsen(lauf, 1);
  if (kesselKalt) {
    zustand.lokSchaden = undefined;
    if (eigenschaften.kessel) zustand.kesselWasserKg = eigenschaften.kessel.wasser_kg;
    zustand.zugMotorAn = false;
    zustand.letzterBetriebUnix = holeUnixzeit();
  }
  zustand.streckeOrtVersatzM = hasheKurz(strecke);
  zustand.zugStehtInBahnhof = true;
  zustand.aktuellerBahnhofName = fern.ort;
  if (!istSonderlok(zustand) && !zustand.besuchteBahnhoefe.includes(fern.ort)) zustand.besuchteBahnhoefe.push(fern.ort);
  starteUntersuchung(zustand);
  spiel.ortsSprung++;
  spiel.schleppSprung++;
  return true;
}

function lehneSchleppenAb(spiel: Spiel, grund: string): false {
  spiel.zeigeHinweis("Schleppen geht noch nicht", grund);
  return false;
}

function pfropfenAbschleppen(spiel: Spiel, aufKarte = false, ziel?: string): boolean {
  if (!spiel.steht) return lehneSchleppenAb(spiel, "Der Zug rollt noch – halte ihn erst an.");
  const bestes = () => (aufKarte ? abschleppAufKarte(spiel) : abschleppAngebot(spiel));
  const angebot = ziel === undefined ? bestes() : abschleppZiele(spiel, aufKarte).find((z) => z.ziel === ziel);
  if (!angebot) return lehneSchleppenAb(spiel, "Dorthin kann der Zug von hier nicht geschleppt werden.");
  if (!spiel.frachtZahlung(angebot.euro)) return lehneSchleppenAb(spiel, "Das Geld reicht nicht.");
  spiel.zahleMitFracht(angebot.euro);
  const geschleppt = angebot.fern ? schleppeFern(spiel, angebot) : schleppeZumDepot(spiel.kontext, aufKarte, angebot);
  if (!geschleppt) return lehneSchleppenAb(spiel, "Dorthin führt gerade kein Weg.");
  // Das Schleppen geht vor: Sonst säße fest, wer für die Reisenden sein letztes Geld hergibt.
  spiel.reisendeRaus();
  stelleAufNull(spiel);
  spiel.speichern();
  return true;
}

/** Birgt den entgleisten Zug; ohne Wagen bleiben sie und ihre Ladung zurück. */
function abschleppen(spiel: Spiel, mitWagen: boolean): void {
  if (!bergeZug(spiel.kontext, mitWagen)) return;
  stelleAufNull(spiel);
  spiel.speichern();
}

/** Birgt den entgleisten Zug mit allen Wagen; was das Geld nicht deckt, zahlt die Ladung. */
function zuruecksetzen(spiel: Spiel): void {
  if (!spiel.zustand.zugEntgleist) return;
  const { euro } = rechneAbschleppAngebot(spiel.kontext, true);
  if (!spiel.frachtZahlung(euro)) return;
  spiel.zahleMitFracht(euro);
  abschleppen(spiel, true);
}

/** Nach dem Schleppen fährt niemand von selbst weiter. */
function stelleAufNull(spiel: Spiel): void {
  const { zustand, lauf } = spiel;
  if (zustand.bisHalt) spiel.bisHaltAus();
  zustand.zugGashebel = 0;
  zustand.zugBremse = 1;
  zustand.sollKmh = undefined;
  zustand.fahrreglerStand = undefined;
  lauf.fahrregler = undefined;
  lauf.umlegen = undefined;
}

export const schleppenMethoden = {
  abschleppAngebot,
  abschleppZiele,
  pfropfenAbschleppen,
  abschleppen,
  zuruecksetzen,
  stelleAufNull,
};
