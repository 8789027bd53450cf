// Stellt den Zug auf eine Strecke und gibt an Kopfbahnhöfen die Weiterfahrt frei.

import { hasheKurz } from "../../zug/grund/zufall.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { lokBereich, pruefeZugstand } from "../../zug/strecke/bahnsteig.ts";
import { klappeBildUm, richteBildAus } from "../../zug/strecke/bildrichtung.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";
import { setzeBremsen } from "../bremse/bremsstellung.ts";
import type { Kontext } from "../kontext.ts";
import { rechneAbfahrtM, wendeVorDerAbfahrt } from "./abfahrt.ts";
import { type Perronlage, rechneStartplatz } from "./perronlage.ts";
import { rechneStartPositionM, setzeStreckenAnfang } from "./startplatz.ts";
import { holeStreckenlisten } from "./streckenlisten.ts";

/** So weit darf die Zugspitze schon am Prellbock vorbei sein. */
const WENDE_RUECKBLICK_M = 5;
/** So lange ruht jedes Fahrzeug, bevor die Lok umsetzt, und sie selbst steht still: sonst rückt sie gerade erst vor. */
const WENDE_RUHT_S = 1;
const WENDE_STILL_M_JE_S = 0.01;
const HINTER_BAHNSTEIG_M = 20;

/** Alles steht, der Regler ist zu, die Bremsen liegen an, und das Handrad steht auf null. */
function stelleZugStill({ zustand, lauf }: Kontext): void {
  lauf.fahrregler = undefined;
  zustand.fahrreglerStand = undefined;
  zustand.sollKmh = undefined;
  zustand.zugGashebel = 0;
  zustand.zugBremse = 1;
  zustand.zugGeschwindigkeitMs = 0;
  zustand.zugMotorkraftNominalN = 0;
  lauf.reglerIst = 0;
  setzeBremsen(lauf, 1);
  lauf.motorkraftAktuellN = 0;
  lauf.motorkraftMittelN = 0;
  lauf.angezeigteKraftN = 0;
  lauf.angezeigterSchlupf = false;
  lauf.treibGleiten = undefined;
  lauf.schlupfAktiv = false;
}

/** Lädt eine Strecke und stellt den Zug an ihren Anfang. Gibt es sie nicht, bleibt alles, wie es war. */
export function ladeFahrtStrecke(
  kontext: Kontext,
  name: string,
  vorwaerts: boolean,
  platz: Perronlage | null = null,
): boolean {
  const { zustand, lauf, strecke } = kontext;
  const bisherName = strecke.name;
  const bisherM = zustand.streckePositionM;
  if (!strecke.ladeStrecke(name, vorwaerts, zustand.freischaltungen)) return false;

  zustand.streckeName = name;
  zustand.streckeRichtungVorwaerts = vorwaerts;
  zustand.streckeWendeFreiM = undefined;
  strecke.wendeFreiM = undefined;
  lauf.festeSignale = undefined;
  lauf.signalStrecke = undefined;
  zustand.festeSignale = undefined;
  zustand.fahrtrichtung = 1;
  lauf.umlegen = undefined;

  richteBildAus(strecke, rechneStartPositionM(strecke, rechneZuglaenge(zustand)));
  zustand.streckePositionM = rechneStartplatz(strecke, zustand, platz);
  richteBildAus(strecke, zustand.streckePositionM);
  zustand.bildNachOsten = strecke.nachOsten;
  // Der Versatz hält Orte über Strecken hinweg fest, damit die Umgebung beim Wechsel nicht springt.
  if (bisherName) {
    const versatzM = zustand.streckeOrtVersatzM ?? hasheKurz(bisherName);
    zustand.streckeOrtVersatzM = versatzM + bisherM - zustand.streckePositionM;
  }
  zustand.streckeAnfangM = undefined;
  zustand.festgefahren = undefined;
  setzeStreckenAnfang(zustand, strecke.anfangM);

  zustand.zugStehtInBahnhof = false;
  zustand.aktuellerBahnhofName = "";
  zustand.streckeAbgeschlossen = false;
  zustand.reisezeit = 0;
  stelleZugStill(kontext);
  return true;
}

/**
 * Hält der Zug am Kopfbahnhof, an dem er wenden muss, führt sein Gleis von dort weiter. `positionM` ist die Spitze;
 * true, wenn er hier gewendet hat.
 */
export function pruefeKopfbahnhof({ zustand, lauf, strecke }: Kontext, bahnhof: string, positionM: number): boolean {
  const wende = strecke.offeneWende(positionM - WENDE_RUECKBLICK_M);
  // Kommt die Strecke zweimal durch diesen Bahnhof, wendet der Zug erst dort, wo sein Gleis endet.
  if (wende?.bahnhof !== bahnhof || wende.vonM > positionM) return false;
  strecke.wendeFreiM = wende.prellbockM;
  zustand.streckeWendeFreiM = wende.prellbockM;
  klappeBildUm(strecke, zustand.streckePositionM);
  zustand.fahrtrichtung = 1;
  lauf.umlegen = undefined;
  return true;
}

/** Ob dieser Bahnhof etwas von der Ladung nimmt. Wer hier gekauft hat und seither nicht losfuhr, kann überall abladen. */
export function hatAbzuladen(zustand: Spielzustand, bahnhof: string): boolean {
  const { zugLadung, kaufBahnhof, warenAuftraege, bauauftraege } = zustand;
  if (zugLadung.length === 0 || kaufBahnhof === bahnhof) return false;
  for (const { gut } of zugLadung) if (rechneAbnahme(zustand, bahnhof, gut) > 0) return true;
  if (warenAuftraege) for (const { ziel } of warenAuftraege) if (ziel === bahnhof) return true;
  for (const baustelle in bauauftraege) if (bauauftraege[baustelle].bahnhoefe.includes(bahnhof)) return true;
  return false;
}

/** So weit muss der Zug an einem Bahnsteig noch vor, ehe es andersherum weitergeht; 0, wenn er recht steht. */
function fehltVorDerWendeM({ zustand }: Kontext, { start, end, params }: Streckensegment, spitzeM: number): number {
  const steig = { vonM: start, bisM: end };
  const ganzM = pruefeZugstand(steig, spitzeM, rechneZuglaenge(zustand)).vorM ?? 0;
  // Der Lokführer fährt immer ganz an den Bahnsteig, von Hand nur, wer dort etwas abzuladen hat.
  if (zustand.bisHalt || (ganzM > 0 && hatAbzuladen(zustand, params.name ?? ""))) return ganzM;
  // Alle anderen dürfen weiter, sobald der Zug dort hält; vorher kann niemand aussteigen.
  if (zustand.zugStehtInBahnhof) return 0;
  const bereich = lokBereich(zustand, steig);
  return bereich ? Math.max(0, bereich.vonM - spitzeM) : ganzM;
}

/** Wer bis an den Prellbock fährt, steht mit einer kurzen Lok schon ganz hinter dem Bahnsteig: Auch er ist da. */
function wendeAmPrellbock({ zustand, strecke }: Kontext, spitzeM: number): Strecke["wenden"][number] | null {
  const wende = strecke.offeneWende(spitzeM - WENDE_RUECKBLICK_M);
  if (!wende || spitzeM <= wende.bisM) return null;
  return spitzeM - rechneZuglaenge(zustand) < wende.bisM + HINTER_BAHNSTEIG_M ? wende : null;
}

/** Wer hinter dem Bahnsteig die Steuerung zurücklegt, will an ihn heran: Die Wende legte sie ihm sonst wieder nach vorn. */
function willZurueck({ zustand, lauf }: Kontext): boolean {
  if (zustand.zugStehtInBahnhof || zustand.bisHalt) return false;
  return (lauf.umlegen?.nach ?? zustand.fahrtrichtung) < 0;
}

/**
 * Steht der Zug am Bahnsteig, wie er soll, geht es andersherum weiter. Solange er noch vorziehen muss, liegt der Prellbock
 * vor ihm; auch wieder, wenn er zurückgesetzt hat.
 */
export function wendeImStand(kontext: Kontext, bahnsteig: Streckensegment | null, spitzeM: number): void {
  const { zustand, lauf, strecke } = kontext;
  if (strecke.wenden.length === 0) return;
  const stehtRecht = bahnsteig && fehltVorDerWendeM(kontext, bahnsteig, spitzeM) === 0;
  const hier = bahnsteig ? stehtRecht && bahnsteig.params.name : wendeAmPrellbock(kontext, spitzeM)?.bahnhof;
  // Steht am Bahnsteig noch ein Mast an, wären schon die paar Meter zu ihm die Abfahrt.
  const name = !(zustand.bisHalt && lauf.bautVorWende) && hier;
  const bereit = wendeVorDerAbfahrt(strecke);
  if (bereit) {
    if (bereit.bahnhof === name || (!bahnsteig && spitzeM > bereit.bisM)) return;
    strecke.wendeFreiM = undefined;
    zustand.streckeWendeFreiM = undefined;
    klappeBildUm(strecke, zustand.streckePositionM);
    return;
  }
  // Die Lok steht oft schon, während die Wagen noch auflaufen und sie weiterschieben.
  const ruht = lauf.laufwerkRuhtS >= WENDE_RUHT_S && Math.abs(zustand.zugGeschwindigkeitMs) < WENDE_STILL_M_JE_S;
  // Wer schon wieder Gas gibt, will fort und nicht in den Prellbock.
  const faehrtAb = !zustand.bisHalt && zustand.zugGashebel > 0;
  if (name && (ruht || faehrtAb) && !willZurueck(kontext)) pruefeKopfbahnhof(kontext, name, spitzeM);
}

/** So weit muss der Zug, der hier steht, noch vor, ehe es andersherum weitergeht; 0: gar nicht. */
export function vorziehenZumWendenM(kontext: Kontext, spitzeM: number): number {
  const { zustand, strecke } = kontext;
  const wende = strecke.wenden.length > 0 && zustand.zugStehtInBahnhof ? strecke.offeneWende(spitzeM) : null;
  if (!wende || wende.bahnhof !== zustand.aktuellerBahnhofName) return 0;
  const bahnsteig = holeStreckenlisten(strecke).bahnsteige.find(
    ({ start, end, params }) =>
      params.name === wende.bahnhof && start <= spitzeM && spitzeM <= end + HINTER_BAHNSTEIG_M,
  );
  return bahnsteig ? fehltVorDerWendeM(kontext, bahnsteig, spitzeM) : 0;
}

/** Ob der Zug, der hier über den Bahnsteig hinaus steht, vorwärts andersherum weiterfährt statt auf den Prellbock. */
export function wendetHinterDemBahnsteig({ strecke }: Kontext, spitzeM: number): boolean {
  const wende = wendeVorDerAbfahrt(strecke) ?? strecke.offeneWende(spitzeM - WENDE_RUECKBLICK_M);
  return wende !== null && spitzeM > wende.bisM;
}

export function fahreAusDerWende(kontext: Kontext): void {
  const { zustand, strecke } = kontext;
  const wende = wendeVorDerAbfahrt(strecke);
  if (!wende || !(zustand.zugGeschwindigkeitMs > 0)) return;
  const vorherM = zustand.streckePositionM;
  zustand.streckePositionM = rechneAbfahrtM(kontext);
  if (zustand.streckeOrtVersatzM !== undefined) zustand.streckeOrtVersatzM += vorherM - zustand.streckePositionM;
  strecke.kehreUm(wende);
  zustand.streckeWendeFreiM = strecke.wendeFreiM;
}
