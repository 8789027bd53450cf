// Schleppen und Bergen: was dem Spieler angeboten wird, wenn er nicht weiterkommt, und wie er es bezahlt.

import { pruefeTragfaehigenAnschluss } from "../../lauf/bewegung/gleislage.ts";
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import {
  type Abschleppziel,
  bergeZug,
  findeAbschleppziel,
  findeNaechstenBahnhofHinten,
  hatWasFehlt,
  holeFehlenderVorrat,
  istFestgefahren,
  istKesselKalt,
  rechneAbschleppAngebot,
  richteImSchuppen,
  schleppeZumDepot,
  stelleAb,
} from "../../lauf/schaden/bergung.ts";
import { brauchtDraht } from "../../lauf/strecke/fahrdraht.ts";
import { ladeFahrtStrecke } from "../../lauf/strecke/fahrtStrecke.ts";
import { hasheKurz } from "../../zug/grund/zufall.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { alleWege, findePfad, type Wegebaum } from "../../zug/netz/pfade.ts";
import { istAbzweig, knoten, knotenBasis } from "../../zug/netz/schluessel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { geheVersorgungsorte } from "../../zug/netz/versorgungsorte.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { bahnhoefeUnterDraht } from "../../zug/netz/weltschluessel.ts";
import { findeBahnsteig } from "../../zug/strecke/bahnsteig.ts";
import { holeStreckenprofil, streckenName } from "../../zug/strecke/profil.ts";
import { knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { rechneSchlepppreis, SCHLEPP_HOECHSTENS_M } from "../../zug/wagen/schlepppreis.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { folgeDemDraht, nachbarstreckeFuer } from "../ziele/drahtweg.ts";
import { faehrtNichtWeiter } from "./haltfahrt.ts";

const RUECKWEG_SCHRITTE = 500;
const KEIN_WEG = "Dorthin führt gerade kein Weg.";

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

interface Fernort {
  ort: string;
  m: number;
  traegt: boolean;
}

const hatSchuppen = ({ ort }: Fernort): boolean => holeWerkstattArt(ort) === "lokschuppen";

/** Der nähere, bei gleichem Weg der mit Lokschuppen; lieber noch einer, den die Lok auch wieder verlassen kann. */
function istBesser(a: Fernort, b: Fernort | undefined): boolean {
  if (!b || a.traegt !== b.traegt) return !b || a.traegt;
  return a.m === b.m ? hatSchuppen(a) && !hatSchuppen(b) : a.m < b.m;
}

function alsFernziel(spiel: Spiel, { ort, m, traegt }: Fernort, kmBisher: number): Abschleppziel | null {
  const strecke = nachbarstreckeFuer(spiel, ort, spiel.eigenschaften);
  if (!strecke) return null;
  const km = kmBisher + m / 1000;
  return {
    km,
    euro: rechneSchlepppreis(0, km),
    ziel: zielName(ort),
    ort,
    positionM: 0,
    lokschuppen: holeWerkstattArt(ort) === "lokschuppen",
    traegt,
    fern: { ort, strecke },
  };
}

/** Ein Lokschuppen abseits der Strecke, wenn hinter dem Zug keiner liegt. */
export function weiterZurueck(spiel: Spiel, kmBisher: number, vonBahnhof: string): Abschleppziel | null {
  const { zustand, strecke, eigenschaften } = spiel;
  const von = bahnhofSchluesselVon(vonBahnhof);
  const wege = alleWege(von, [...zustand.freischaltungen, SPERREN_BEACHTEN]);
  const anStrecke = new Set(knotenDerStrecke(strecke).map(({ schluessel }) => schluessel));
  let bester: Fernort | undefined;
  for (const ort of new Set(spiel.besuchteBahnhoefe())) {
    const m = wege.laenge.get(ort);
    if (m === undefined || m > SCHLEPP_HOECHSTENS_M || ort === von) continue;
    if (holeWerkstattArt(ort) !== "lokschuppen" || !hatWasFehlt(zustand, ort)) continue;
    const dieser = { ort, m, traegt: pruefeTragfaehigenAnschluss(eigenschaften, ort) };
    if (istBesser(dieser, bester) && !fuehrtUeber(anStrecke, wege, von, ort)) bester = dieser;
  }
  return bester ? alsFernziel(spiel, bester, kmBisher) : null;
}

/** Mit leerem Tender: der nächste Bahnhof, an dem er sich füllen lässt, gleich in welcher Richtung. */
function findeNaechstenVorrat(spiel: Spiel): Abschleppziel | null {
  const { zustand, strecke, eigenschaften } = spiel;
  const fehlt = holeFehlenderVorrat(zustand);
  if (!fehlt || zustand.zugEntgleist) return null;
  const nah = findeBahnsteig(strecke, 0, zustand.streckePositionM);
  if (!nah) return null;
  const von = bahnhofSchluesselVon(nah.name);
  const offen = [...zustand.freischaltungen, SPERREN_BEACHTEN];
  let bester: Fernort | undefined;
  for (const { key: ort, km } of geheVersorgungsorte(zustand, von, fehlt)) {
    const traegt = pruefeTragfaehigenAnschluss(eigenschaften, ort);
    // Kein Weg ist kürzer als `km`: Was so schon zu weit ist, braucht keine Suche.
    if (!istBesser({ ort, m: 1000 * km, traegt }, bester)) {
      if (bester?.traegt && traegt) break;
      continue;
    }
    const pfad = findePfad(von, ort, offen);
    const dieser = pfad && { ort, m: pfad.laenge, traegt };
    if (dieser && istBesser(dieser, bester)) bester = dieser;
  }
  return bester ? alsFernziel(spiel, bester, nah.km) : null;
}

/** Steht eine Elektrolok, wo kein Draht hängt: der nächste Bahnhof mit einem, gleich in welcher Richtung. */
function findeNaechstenDraht(spiel: Spiel): Abschleppziel | null {
  const { zustand, strecke, eigenschaften } = spiel;
  if (!brauchtDraht(eigenschaften) || !istFestgefahren(zustand)) return null;
  const nah = findeBahnsteig(strecke, 0, zustand.streckePositionM);
  if (!nah) return null;
  const { laenge } = alleWege(bahnhofSchluesselVon(nah.name), [...zustand.freischaltungen, SPERREN_BEACHTEN]);
  let bester: Fernort | undefined;
  for (const ort of bahnhoefeUnterDraht(zustand.freischaltungen)) {
    const m = laenge.get(ort);
    if (m === undefined || (bester && m >= bester.m)) continue;
    bester = { ort, m, traegt: pruefeTragfaehigenAnschluss(eigenschaften, ort) };
  }
  return bester ? alsFernziel(spiel, bester, nah.km) : null;
}

/** Hinter dem Zug; mit leerem Tender auch anderswo, wenn es dorthin weniger kostet. */
function findeNaechstes(spiel: Spiel, aufKarte: boolean): Abschleppziel | null {
  const hinten = findeNaechstenBahnhofHinten(spiel.kontext, aufKarte);
  const vorrat = findeNaechstenVorrat(spiel) ?? findeNaechstenDraht(spiel);
  if (!vorrat || !hinten) return hinten ?? vorrat;
  return vorrat.ort !== hinten.ort && vorrat.euro < hinten.euro ? vorrat : hinten;
}

function findeZiel(spiel: Spiel, aufKarte: boolean): Abschleppziel | null {
  const ziel = findeAbschleppziel(spiel.kontext, aufKarte, (km, bahnhof) => weiterZurueck(spiel, km, bahnhof));
  return ziel ?? findeNaechstenVorrat(spiel) ?? findeNaechstenDraht(spiel);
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
    findeNaechstes(spiel, aufKarte),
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

export function schleppeFern(spiel: Spiel, { fern, euro, lokschuppen }: Abschleppziel): boolean {
  const { zustand, kontext, eigenschaften } = spiel;
  if (!fern || zustand.spielerGeldEuro < euro) return false;
  const kesselKalt = istKesselKalt(zustand);
  const strecke = streckeVomSchuppen(spiel, fern.ort, fern.strecke);
  if (!ladeFahrtStrecke(kontext, strecke, true)) return false;

  bezahle(spiel, euro);
  zustand.festgefahren = undefined;
  stelleAb(kontext, fern.ort, true);
  if (lokschuppen && kesselKalt) richteImSchuppen(zustand, eigenschaften);
  zustand.streckeOrtVersatzM = hasheKurz(strecke);
  spiel.ortsSprung++;
  spiel.wechsleWetterort();
  spiel.schleppSprung++;
  return true;
}

function lehneSchleppenAb(spiel: Spiel, grund: string): false {
  spiel.zeigeHinweis("Schleppen geht noch nicht", grund);
  return false;
}

function brichAuftraegeAb(spiel: Spiel, auftraege: readonly Warenauftrag[] = []): void {
  for (const { id } of [...auftraege]) spiel.brichWarenAuftragAb(id);
}

function pfropfenAbschleppen(spiel: Spiel, aufKarte = false, ziel?: string): boolean {
  if (!spiel.steht) return lehneSchleppenAb(spiel, "Der Zug rollt noch – halte ihn erst an.");
  const bestes = () => (aufKarte ? abschleppAufKarte(spiel) : abschleppAngebot(spiel));
  const angebot = ziel === undefined ? bestes() : abschleppZiele(spiel, aufKarte).find((z) => z.ziel === ziel);
  if (!angebot) return lehneSchleppenAb(spiel, "Dorthin kann der Zug von hier nicht geschleppt werden.");
  if (!spiel.frachtZahlung(angebot.euro)) return lehneSchleppenAb(spiel, "Das Geld reicht nicht.");
  // Vorher gefragt: Die verkaufte Ladung käme nach einer Absage nicht zurück.
  if (angebot.fern && !holeStreckenprofil(angebot.fern.strecke, spiel.zustand.freischaltungen)) {
    return lehneSchleppenAb(spiel, KEIN_WEG);
  }
  const hier = spiel.bahnhofHier();
  const abgebrochen = spiel.zahleMitFracht(angebot.euro);
  const geschleppt = angebot.fern ? schleppeFern(spiel, angebot) : schleppeZumDepot(spiel.kontext, aufKarte, angebot);
  if (!geschleppt) return lehneSchleppenAb(spiel, KEIN_WEG);
  brichAuftraegeAb(spiel, abgebrochen);
  // Das Schleppen geht vor: Sonst säße fest, wer für die Reisenden sein letztes Geld hergibt.
  spiel.reisendeRaus(hier);
  stelleAufNull(spiel);
  spiel.speichern();
  return true;
}

/** Birgt den entgleisten Zug; ohne Wagen bleiben sie und ihre Ladung zurück, auch die der Aufträge. */
function abschleppen(spiel: Spiel, mitWagen: boolean): void {
  if (!bergeZug(spiel.kontext, mitWagen)) return;
  if (!mitWagen) brichAuftraegeAb(spiel, spiel.zustand.warenAuftraege);
  stelleAufNull(spiel);
  spiel.speichern();
}

/** Birgt den entgleisten Zug mit allen Wagen; was das Geld nicht deckt, zahlt die Ladung. */
function zuruecksetzen(spiel: Spiel): void {
  if (!spiel.zustand.zugEntgleist) return;
  const { euro } = rechneAbschleppAngebot(spiel.kontext, true);
  if (!spiel.frachtZahlung(euro)) return;
  const abgebrochen = spiel.zahleMitFracht(euro);
  abschleppen(spiel, true);
  brichAuftraegeAb(spiel, abgebrochen);
}

/** Nach dem Schleppen fährt niemand von selbst weiter. */
function stelleAufNull(spiel: Spiel): void {
  const { zustand, lauf } = spiel;
  if (zustand.bisHalt) spiel.gibFahrtAb(faehrtNichtWeiter("Der Zug wurde geschleppt"));
  zustand.zugGashebel = 0;
  zustand.zugBremse = 1;
  zustand.sollKmh = undefined;
  zustand.fahrreglerStand = undefined;
  lauf.fahrregler = undefined;
  lauf.umlegen = undefined;
  folgeDemDraht(spiel);
}

export const schleppenMethoden = {
  abschleppAngebot,
  abschleppZiele,
  pfropfenAbschleppen,
  abschleppen,
  zuruecksetzen,
  stelleAufNull,
};
