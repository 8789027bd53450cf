// Wo der Zug hält und wohin darum Reisende mitfahren können.
import { MAUER_VOR_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { holeStreckenlisten } from "../../lauf/strecke/streckenlisten.ts";
import { holeZielPerronEnde } from "../../lauf/vorschau/vorschau.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { ausstiegHalt } from "../../zug/reisende/fernverkehr.ts";
import { abfertigungLaeuft, istHalteart } from "../../zug/reisende/halt.ts";
import type { Bereitschaft } from "../../zug/reisende/reisendengruppe.ts";
import type { Halteart } from "../../zug/spielzustand.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import type { Spiel } from "../spiel.ts";
import type { Fahrtstation } from "./reisende.ts";

/** Wer weit will, nimmt lieber einen Zug, der seltener hält: so viel weniger je Halt dazwischen. */
const UNWILLE_JE_HALT = 0.05;
const WILLIGE_MINDESTENS = 0.5;

/** Liegt hinten am Bahnsteig oder gleich dahinter eine Sperre, hält der Zug vor ihr. */
function haltenBisM(sperren: readonly Streckensegment[], startM: number, endM: number): number {
  const sperre = sperren.find(({ start }) => start > (startM + endM) / 2 && start < endM + MAUER_VOR_M);
  return sperre ? Math.max(startM, sperre.start - MAUER_VOR_M) : endM;
}

/** Die Bahnhöfe der Strecke bis zum Ziel der Fahrt. */
export function stationenDerFahrt(spiel: Spiel): readonly Fahrtstation[] {
  const { strecke } = spiel;
  const { segmente, zielM } = strecke;
  const merk = spiel.stationenSpeicher;
  if (merk?.segmente === segmente && merk.zielM === zielM) return merk.liste;
  const bisM = zielM > 0 && zielM < strecke.laengeM ? holeZielPerronEnde(strecke) : Number.POSITIVE_INFINITY;
  const { sperren } = holeStreckenlisten(strecke);
  const liste: Fahrtstation[] = [];
  for (const { type, start, end, params } of segmente) {
    if (type !== "station" || !params.name || start >= bisM) continue;
    liste.push({ key: bahnhofSchluesselVon(params.name), startM: start, endM: haltenBisM(sperren, start, end) });
  }
  liste.sort((a, b) => a.startM - b.startM);
  spiel.stationenSpeicher = { segmente, zielM, liste };
  return liste;
}

/** Die Bahnhöfe, die noch kommen; der, in dem der Zug steht, zählt nicht dazu. */
export function stationenVorausLage(spiel: Spiel): readonly Fahrtstation[] {
  const liste = spiel.stationenDerFahrt();
  const spitzeM = spiel.lokSpitzeM();
  const hier = spiel.bahnhofHier();
  let steht = -1;
  for (let i = 0; i < liste.length; i++) {
    if (liste[i].key !== hier) continue;
    if (steht < 0 || Math.abs(liste[i].startM - spitzeM) < Math.abs(liste[steht].startM - spitzeM)) steht = i;
  }
  if (steht >= 0) return liste.slice(steht + 1);
  const naechste = liste.findIndex(({ endM }) => endM > spitzeM);
  return naechste < 0 ? liste.slice(-1) : liste.slice(naechste);
}

export function stationenVoraus(spiel: Spiel): string[] {
  return spiel.stationenVorausLage().map(({ key }) => key);
}

/** Jeder Bahnhof einmal. Am Ende steht das Ziel, auch wenn der Zug über einen Wegpunkt dahinter schon einmal hindurchfährt. */
export function bahnhoefeVoraus(spiel: Spiel): ReadonlySet<string> {
  const stationen = spiel.stationenVoraus();
  const einmal = new Set(stationen);
  const ziel = stationen.at(-1);
  if (ziel !== undefined && einmal.delete(ziel)) einmal.add(ziel);
  return einmal;
}

/** Wo der Zug mit dieser Halteart hält; der letzte Bahnhof ist das Ziel. */
export function haltePlan(
  { zustand }: Spiel,
  stationen: Iterable<string>,
  halteart: Halteart = zustand.halteart,
): string[] {
  const liste = [...stationen];
  if (halteart === "alle") return liste;
  if (halteart === "leer") return [];
  const ziel = liste.length - 1;
  return liste.filter((station, i) => i === ziel || (halteart === "gross" && bahnhoefe[station]?.art === "gross"));
}

/** Die Bahnhöfe der Fahrt, vor denen sie an einer gesperrten Stelle endet. */
export function hinterDerSperre(spiel: Spiel): ReadonlySet<string> {
  const spitzeM = spiel.lokSpitzeM();
  const sperre = holeStreckenlisten(spiel.strecke).sperren.find(({ end }) => end > spitzeM);
  if (!sperre) return new Set();
  const voraus = spiel.stationenVorausLage();
  const davor = new Set(voraus.filter(({ startM, endM }) => (startM + endM) / 2 < sperre.start).map(({ key }) => key));
  return new Set(voraus.map(({ key }) => key).filter((key) => !davor.has(key)));
}

/** Zu Bahnhöfen, die der Spieler nicht kennt oder zu denen der Zug nicht durchkommt, steigt niemand ein. */
export function einstiegsPlan(spiel: Spiel, stationen: Iterable<string>): string[] {
  const bekannt = spiel.bekannteBahnhoefe();
  const gesperrt = hinterDerSperre(spiel);
  return spiel.haltePlan(stationen).filter((station) => bekannt.has(station) && !gesperrt.has(station));
}

/** Ein Zug, der überall hält, ist langsam: wie viele trotzdem gleich mit ihm fahren wollen. */
export function bimmel(spiel: Spiel, stationen: Iterable<string>): Bereitschaft | undefined {
  if (spiel.zustand.halteart !== "alle") return undefined;
  const dazwischen = new Map([...stationen].map((station, i) => [station, i]));
  if (dazwischen.size < 2) return undefined;
  return (ziel) => Math.max(WILLIGE_MINDESTENS, 1 - UNWILLE_JE_HALT * (dazwischen.get(ziel) ?? 0));
}

export function nochZuBringen({ zustand }: Spiel, ziel: string, voraus: ReadonlySet<string>): boolean {
  return zustand.halteart !== "leer" && voraus.has(ziel);
}

/** Ob jemand im Zug dort aussteigen will. Eine Leerfahrt hält für niemanden mehr. */
export function haeltFuerReisende({ zustand }: Spiel, bahnhof: string): boolean {
  return zustand.halteart !== "leer" && zustand.reisende.some(({ ziel }) => ziel === bahnhof);
}

/** Wo der Zug der Reisenden wegen hält, dazu immer das Ziel der Fahrt. */
export function reisendenHalte(spiel: Spiel): string[] {
  const stationen = spiel.stationenVoraus();
  const halte = new Set(stationen.slice(-1));
  if (spiel.sitzwagen().length > 0) {
    for (const station of spiel.haltePlan(stationen)) halte.add(station);
    const voraus = new Set(stationen);
    for (const { ziel } of spiel.zustand.reisende) if (spiel.nochZuBringen(ziel, voraus)) halte.add(ziel);
  }
  return stationen.filter((station) => halte.has(station));
}

/** Fernreisende suchen sich auf der neuen Fahrt den Halt, der sie am weitesten bringt; das kann auch dieser sein. */
export function fernZieleNeu(spiel: Spiel, bahnhof: string, voraus: Iterable<string>): void {
  let halte: string[] | undefined;
  const ausstiege = new Map<string, ReturnType<typeof ausstiegHalt>>();
  for (const gruppe of spiel.zustand.reisende) {
    const { von, endziel } = gruppe;
    if (!endziel) continue;
    halte ??= [bahnhof, ...spiel.einstiegsPlan(voraus)];
    const weg = von + ">" + endziel;
    if (!ausstiege.has(weg)) ausstiege.set(weg, ausstiegHalt(von, endziel, halte));
    const ausstieg = ausstiege.get(weg);
    if (!ausstieg) continue;
    gruppe.ziel = ausstieg.halt;
    gruppe.km = ausstieg.km;
  }
}

/** Der Zug hält jetzt anders: wer hier zustieg und nicht mehr ankommt, steigt wieder aus, andere steigen ein. */
export function setzeHalteart(spiel: Spiel, halteart: Halteart): void {
  const { zustand } = spiel;
  if (!istHalteart(halteart)) return;
  const anders = zustand.halteart !== halteart;
  zustand.halteart = halteart;
  zustand.halteartGewaehlt = halteart;
  if (anders) {
    const hier = spiel.bahnhofHier();
    if (hier && spiel.steht && zustand.reisendeHalt?.bahnhof === hier && spiel.sitzwagen().length > 0) {
      if (!abfertigungLaeuft(zustand.reisendeHalt)) zustand.reisendeHalt = { bahnhof: hier, restS: 0 };
      spiel.reisendeUmsteigen(zustand.reisendeHalt);
    }
    if (zustand.bisHalt && spiel.haltfahrt.strecke && !spiel.haltfahrt.wartet) spiel.bisHaltNeuWaehlen();
  }
  spiel.speichern();
}
