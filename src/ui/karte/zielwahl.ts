// Was die Karte über einen Ort als Ziel weiß: den Weg dorthin, was ihn aufhält und was dort wartet.

import { rechneRestwegM } from "../../lauf/strecke/abfahrt.ts";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { KEIN_FAHRDRAHT } from "../../spiel/aktionsergebnis.ts";
import { bewerteStrecke } from "../../spiel/auskunft/streckenurteil.ts";
import type { Entschaedigung } from "../../spiel/reisende/entschaedigung.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { eindeutigerName, findeNachNamen } from "../../spiel/ziele/bahnhofssuche.ts";
import { streckenKnoten } from "../../spiel/ziele/ziele.ts";
import { versorgungAm } from "../../zug/netz/netz.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { alleWege, findePfad, findePfadUeber } from "../../zug/netz/pfade.ts";
import { istBahnhof } from "../../zug/netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { verlaufVon } from "../../zug/strecke/streckenverlauf.ts";
import { reisendeHinweise } from "../bahnhof/passagiertexte.ts";
import type { Kartennetz } from "./kartennetz.ts";
import { kartenX, kartenY, type Stelle } from "./projektion.ts";

interface Zielweg {
  km: number;
  /** Orte der Reihe nach, vom Zug oder vom Start der Fahrt an */
  folge: readonly string[];
}

export type Wegantwort = { weg: Zielweg; grund?: undefined } | { grund: string; weg?: undefined };

const KEIN_WEG = "Dorthin führt kein Weg";
/** So nah gilt ein Bahnhof als erreicht. */
const AM_BAHNHOF_M = 1;

/** Wo der Zug auf dem Blatt steht; ohne Lage gilt der Bahnhof, aus dem er kam. */
export function findeZug({ strecke, zustand }: Spiel, { ortNach }: Kartennetz): Stelle | null {
  const verlauf = verlaufVon(strecke);
  if (verlauf.finde(zustand.streckePositionM)) return { x: kartenX(verlauf.laenge), y: kartenY(verlauf.breite) };
  const start = ortNach.get(bahnhofSchluesselVon(strecke.startBahnhof));
  return start ? { x: start.x, y: start.y } : null;
}

/** Die Orte der geladenen Fahrt bis zu ihrem Ziel; dahinter liegt nur noch Auslauf. */
export function fahrtFolge(strecke: Pick<Strecke, "segmente" | "zielM">): string[] {
  const bis = strecke.zielM > 0 ? strecke.zielM : Number.POSITIVE_INFINITY;
  return knotenDerStrecke(strecke)
    .filter(({ startM }) => startM <= bis)
    .map(({ schluessel }) => schluessel);
}

function wegZuNamen(spiel: Spiel, name: string): Zielweg | null {
  const strecke = leseStreckenName(name);
  if (!strecke) return null;
  const { von, nach, ueber } = strecke;
  const pfad = findePfadUeber(von, nach, ueber, spiel.zustand.freischaltungen);
  if (!pfad) return null;
  const folge = [von, ...pfad.weg.map(({ kante, rueckwaerts }) => (rueckwaerts ? kante.von : kante.nach))];
  return { km: pfad.laenge / 1000, folge };
}

/** Der Weg, den der Zug von hier aus nähme. */
export function planeWeg(spiel: Spiel, ziel: string, ueber: readonly string[] = []): Wegantwort {
  const hier = spiel.bahnhofHier();
  if (!hier) {
    const { name, grund } = spiel.nameUnterwegs(ziel, ueber);
    if (name === undefined) return { grund };
    const ganzer = wegZuNamen(spiel, name);
    if (!ganzer) return { grund: KEIN_WEG };
    return { weg: { ...ganzer, km: Math.max(0, ganzer.km - spiel.zustand.streckePositionM / 1000) } };
  }
  const wunsch = streckenName(hier, ziel, ueber);
  const name = spiel.mitUmweg(wunsch);
  const weg = name && wegZuNamen(spiel, name);
  if (weg) return { weg };
  return { grund: spiel.drahtFehlt(wunsch) ? KEIN_FAHRDRAHT : KEIN_WEG };
}

/** Wo der Zug auf diesem Weg noch halten kann. Wer aus einem Bahnhof anfährt, hält dort nicht mehr. */
function halteVoraus(spiel: Spiel, { folge }: Zielweg): string[] {
  if (spiel.bahnhofHier()) return folge.slice(1);
  const voraus = spiel.stationenVorausLage();
  const [naechster] = voraus;
  const faehrtAb =
    naechster?.key === spiel.zustand.reisendeHalt?.bahnhof && naechster.startM <= spiel.lokSpitzeM() ? 1 : 0;
  // Durch denselben Bahnhof kann die Fahrt zweimal führen: Es zählt, wie viele schon hinter dem Zug liegen.
  return folge.filter(istBahnhof).slice(spiel.stationenDerFahrt().length - voraus.length + faehrtAb);
}

/** Was Reisende an Bord bekommen, die auf der Fahrt zu diesem Ziel nicht mehr ankämen. */
export function entschaedigungBei(spiel: Spiel, ziel: string, ueber: readonly string[] = []): Entschaedigung {
  const weg = spiel.reisendeAnBord() > 0 ? planeWeg(spiel, ziel, ueber).weg : undefined;
  return weg ? spiel.reisendeVerlust(halteVoraus(spiel, weg)) : { anzahl: 0, euro: 0 };
}

export const ohneWegpunkt = (spiel: Spiel, ort: string) => spiel.offeneWegpunkte().filter((punkt) => punkt !== ort);

/** Was es an Entschädigung kostet, den Ort zum Wegpunkt zu machen oder als Wegpunkt zu streichen. */
export function entschaedigungBeiWegpunkt(spiel: Spiel, ort: string): Entschaedigung {
  const ziel = spiel.fahrtZielSchluessel();
  if (!ziel || spiel.reisendeAnBord() === 0) return { anzahl: 0, euro: 0 };
  if (spiel.offeneWegpunkte().includes(ort)) return entschaedigungBei(spiel, ziel, ohneWegpunkt(spiel, ort));
  const reihe = spiel.reihenMitWegpunkt(ort).find((punkte) => planeWeg(spiel, ziel, punkte).weg);
  return reihe ? entschaedigungBei(spiel, ziel, reihe) : { anzahl: 0, euro: 0 };
}

/** Das Urteil über die Strecke; es zu rechnen kostet bei weiten Fahrten mehrere Bilder. */
export function beurteileZiel(spiel: Spiel, ziel: string | null): Streckenhinweis[] {
  if (ziel === null) return bewerteStrecke(spiel.fahrtAuskunft());
  if (ziel === spiel.fahrtZielSchluessel()) {
    return [...reisendeHinweise(spiel, ziel), ...bewerteStrecke(spiel.fahrtAuskunft())];
  }
  const hier = spiel.bahnhofHier();
  const auskunft = hier ? spiel.zielAuskunft(streckenName(hier, ziel)) : spiel.zielAuskunftUnterwegs(ziel);
  return [...reisendeHinweise(spiel, ziel), ...bewerteStrecke(auskunft)];
}

interface Zielvorschlag {
  schluessel: string;
  name: string;
  /** fehlt, wo der Zug steht und wohin gerade kein Weg führt */
  km?: number;
}

const plus = (meter: number | undefined, dazuM: number) => (meter === undefined ? undefined : meter + dazuM);

/**
 * Wie weit es vom Zug zu jedem Ort ist, so wie es dann auf seiner Tafel steht: Unterwegs führt jeder Weg erst zum
 * nächsten Bahnhof. Was hinter dem Zug liegt, ist um dieses Stück näher.
 */
function messeWege(spiel: Spiel): (ort: string) => number | undefined {
  const { zustand, strecke } = spiel;
  const { freischaltungen, streckePositionM } = zustand;
  const offen = [...freischaltungen, SPERREN_BEACHTEN];
  const hier = spiel.bahnhofHier();
  if (hier) {
    const { laenge } = alleWege(hier, offen);
    return (ort) => (ort === hier ? undefined : laenge.get(ort));
  }
  const knoten = streckenKnoten(spiel);
  const naechster = knoten.find(({ m }) => m > streckePositionM + AM_BAHNHOF_M);
  const letzter = knoten.findLast(({ m }) => m <= streckePositionM + AM_BAHNHOF_M);
  const ab = naechster?.name ?? letzter?.name ?? strecke.startBahnhof;
  const { laenge, vorher } = alleWege(ab, offen);
  const bisDahinM = 1000 * ((naechster && planeWeg(spiel, naechster.name).weg?.km) || 0);
  const dazwischen = naechster && letzter && findePfad(letzter.name, naechster.name, freischaltungen);
  const hierAuf = dazwischen?.weg.at(-1)?.kante;
  if (!dazwischen || !hierAuf) return (ort) => plus(laenge.get(ort), bisDahinM);
  const abLetztem = alleWege(letzter.name, offen).laenge;
  return (ort) => {
    const meter = laenge.get(ort);
    const zurueckM = abLetztem.get(ort);
    if (meter === undefined || zurueckM === undefined) return plus(meter, bisDahinM);
    // Den ganzen Weg zu lesen kostet Zeit: Meist sagen die Weiten von beiden Enden, auf welcher Seite der Ort liegt.
    const naeherM = zurueckM - meter;
    const liegtHinten =
      Math.abs(naeherM + dazwischen.laenge) < AM_BAHNHOF_M ||
      (Math.abs(naeherM - dazwischen.laenge) >= AM_BAHNHOF_M && vorher.wegNach(ab, ort)[0]?.kante === hierAuf);
    if (!liegtHinten) return meter + bisDahinM;
    // Zweigt der Weg erst vor dem Zug ab, zählt die Weite vom letzten Bahnhof.
    return Math.max(0, meter - bisDahinM, zurueckM - (streckePositionM - letzter.m));
  };
}

function schlageVor(spiel: Spiel, orte: Iterable<string>): Zielvorschlag[] {
  const weite = messeWege(spiel);
  const ziel = spiel.fahrtZielSchluessel();
  const liste: Zielvorschlag[] = [];
  const ohneWeg: Zielvorschlag[] = [];
  for (const schluessel of orte) {
    // Über Wegpunkte ist es zum Ziel weiter als geradewegs.
    const meter = (schluessel === ziel && Math.max(0, rechneRestwegM(spiel.kontext))) || weite(schluessel);
    const name = eindeutigerName(schluessel);
    if (meter === undefined) ohneWeg.push({ schluessel, name });
    else liste.push({ schluessel, name, km: meter / 1000 });
  }
  return [...liste.sort((a, b) => a.km! - b.km!), ...ohneWeg];
}

/** Alle Bahnhöfe, von denen der Spieler weiß: erst die erreichbaren, der nächste zuerst, dann der, an dem er steht. */
export const listeBenannte = (spiel: Spiel) => schlageVor(spiel, spiel.benannteBahnhoefe());

/** Wer einen Namen weiß, findet den Ort, auch wenn er noch nie dort war. */
export const findeGenannte = (spiel: Spiel, text: string) => schlageVor(spiel, findeNachNamen(text));

export function versorgungText(schluessel: string): string {
  const { wasser, kohle } = versorgungAm(schluessel);
  if (!wasser) return "hat weder Wasser noch Kohle";
  return kohle ? "hat Wasser und Kohle" : "hat Wasser, keine Kohle";
}
