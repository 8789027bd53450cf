// Was am Netz gebaut oder repariert wird, steht in den Weltschlüsseln; der fahrende Zug soll es sofort vorfinden.
import { setzeStreckenAnfang } from "../../lauf/strecke/startplatz.ts";
import { findePfad } from "../../zug/netz/pfade.ts";
import { STELLE, sperrtStelle, stellengleisAm } from "../../zug/netz/stellengleise.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { behalteWeg } from "../../zug/strecke/wegtreue.ts";
import type { Spiel } from "../spiel.ts";
import { bleibeAmBahnsteig } from "./streckenlage.ts";

/** Die Fahrt bleibt dieselbe, auch wenn ihr Name nun mehr Zwischenhalte nennt: Was zu ihr gehört, behält sie. */
function benenneFahrtUm(spiel: Spiel, name: string): void {
  const { strecke, zustand, lauf } = spiel;
  const bisher = strecke.name;
  const { wegpunkte, festgefahren, festeSignale, begonneneSteigungen } = zustand;
  for (const teil of [wegpunkte, festgefahren, festeSignale, begonneneSteigungen]) {
    if (teil?.strecke === bisher) teil.strecke = name;
  }
  if (lauf.signalStrecke === bisher) lauf.signalStrecke = name;
  if (spiel.haltfahrt.strecke === bisher) spiel.haltfahrt.strecke = name;
  zustand.streckeName = name;
  strecke.name = name;
}

/** Ist die Stelle vor dem Zug wieder frei, endet seine Fahrt nicht mehr vor ihr, sondern am nächsten Bahnhof. */
function fahrtDurchStelle({ strecke, zustand: { freischaltungen } }: Spiel): string | undefined {
  const { baugleis, startBahnhof: von } = strecke;
  if (!baugleis?.variante.startsWith(STELLE)) return undefined;
  const id = baugleis.variante.slice(STELLE.length);
  if (sperrtStelle(id, freischaltungen)) return undefined;
  const { nach = "", abschnitt } = stellengleisAm(id, von) ?? {};
  const fuehrtDurch = findePfad(von, nach, [...freischaltungen, SPERREN_BEACHTEN])?.weg.some(
    ({ kante }) => kante === abschnitt,
  );
  return fuehrtDurch ? streckenName(von, nach) : undefined;
}

/** Baut die Strecke unter dem Zug neu auf, auf demselben Weg; vor dem ersten Laden gibt es noch keine. */
export function ladeStreckeNeu(spiel: Spiel): void {
  const { strecke, zustand } = spiel;
  if (!strecke.name) return;
  const hindurch = fahrtDurchStelle(spiel);
  const name = hindurch ?? behalteWeg(strecke.name, strecke.neubauten, zustand.freischaltungen);
  if (name !== strecke.name) benenneFahrtUm(spiel, name);
  strecke.ladeStrecke(name, strecke.richtungVorwaerts, zustand.freischaltungen);
  strecke.folgeWenden(zustand.streckePositionM);
  // Wo ein Neubau beginnt, wächst der Bahnsteig, und hinter einem Prellbock liegt auf einmal Gleis.
  bleibeAmBahnsteig(spiel);
  setzeStreckenAnfang(zustand, strecke.anfangM);
  if (hindurch) spiel.bisHaltNeuWaehlen();
}

/** Immer eine neue Liste: wer Ergebnisse je Liste behält, merkt den Wechsel. */
export function setzeWeltschluessel(spiel: Spiel, schluessel: readonly string[]): void {
  spiel.zustand.freischaltungen = [...schluessel];
  ladeStreckeNeu(spiel);
}
