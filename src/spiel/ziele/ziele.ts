// Ziele, Wegpunkte und Umwege: aus der Wahl des Spielers wird die Strecke, auf der der Zug fährt.

import { rechneAchslastStufe } from "../../lauf/strecke/achslast.ts";
import { brauchtDraht } from "../../lauf/strecke/fahrdraht.ts";
import { ladeFahrtStrecke } from "../../lauf/strecke/fahrtStrecke.ts";
import { merkePerronLage } from "../../lauf/strecke/perronlage.ts";
import { holeZielPerronEnde } from "../../lauf/vorschau/vorschau.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { radbetrieb } from "../../zug/lok/ausruestung.ts";
import type { Wegschritt } from "../../zug/netz/netzgraph.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { findePfad, findePfadUeber, pfadAufNeubau } from "../../zug/netz/pfade.ts";
import { paarSchluessel } from "../../zug/netz/schluessel.ts";
import { BAUGLEIS, baugleisAm, istBaugleis } from "../../zug/netz/varianten.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { elektrischeAbschnitte } from "../../zug/netz/weltschluessel.ts";
import { sucheElektroPunkte, sucheSchnellePunkte, sucheUmwegPunkte } from "../../zug/netz/zwischenhalte.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { pruefeErreichbar } from "../../zug/strecke/bahnsteig.ts";
import { endeVon } from "../../zug/strecke/planorte.ts";
import { holeStreckenprofil, leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { Strecke } from "../../zug/strecke/strecke.ts";
import { knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { type Aktionsergebnis, GELUNGEN, KEIN_FAHRDRAHT, KEIN_WEG, lehneAb } from "../aktionsergebnis.ts";
import { falscheRaeder } from "../fahrt/bisHalt.ts";
import type { Spiel } from "../spiel.ts";

interface Fahrtknoten {
  name: string;
  m: number;
}

const ERST_EIN_ZIEL = "Erst ein Ziel wählen";
const STEHT_SCHON_HIER = "Hier steht der Zug schon";
const HINTER_DEM_BAHNHOF = "Hinter dem Bahnhof auf dem Ausziehgleis – erst umsteuern und zurück an den Bahnsteig";
const KEIN_BAHNHOF_VORAUS = "Vor dem Zug kommt kein Bahnhof mehr – anhalten, umsteuern und zurück";
const HINTER_DEM_ZUG = "Liegt hinter dem Zug – anhalten, umsteuern und zurück in den letzten Bahnhof";

/** So nah gilt ein Bahnhof als erreicht. */
const AM_KNOTEN_M = 1;

const ohneWiederholung = (orte: readonly string[], davor?: string | null) =>
  orte.filter((ort, i) => ort !== (i === 0 ? davor : orte[i - 1]));

function haengtDrahtAm(baugleis: string, bahnhof: string, freischaltungen: readonly string[]): boolean {
  const gleis = baugleisAm(baugleis.slice(BAUGLEIS.length), bahnhof);
  return (
    !!gleis && elektrischeAbschnitte(freischaltungen).has(paarSchluessel(gleis.abschnitt.von, gleis.abschnitt.nach))
  );
}

/**
 * Ergänzt die Zwischenhalte, die diese Lok braucht; null, wenn eine Elektrolok ohne Draht bliebe. Bis zum letzten der
 * `festen` Halte, mit denen der Name beginnt, bleibt der Weg, wie er ist.
 */
function mitUmweg(spiel: Spiel, name: string, feste = 0, lok = spiel.eigenschaften): string | null {
  return rechneDurch(sucheUmweg(spiel, name, feste, lok));
}

export function* sucheUmweg(
  spiel: Spiel,
  name: string,
  feste = 0,
  lok = spiel.eigenschaften,
): Generator<void, string | null> {
  const strecke = leseStreckenName(name);
  if (!strecke) return name;
  const { von, nach, ueber: gewuenscht = [] } = strecke;
  const { freischaltungen } = spiel.zustand;
  if (istBaugleis(nach)) return !brauchtDraht(lok) || haengtDrahtAm(nach, von, freischaltungen) ? name : null;
  const bisher = gewuenscht.slice(0, feste);
  const ab = bisher.at(-1) ?? von;
  const zug = { vmaxKmh: lok.max_speed_kmh, stufe: rechneAchslastStufe(lok) };
  const ueber = brauchtDraht(lok)
    ? yield* sucheElektroPunkte(ab, nach, gewuenscht.slice(feste), freischaltungen)
    : (yield* sucheSchnellePunkte(von, nach, gewuenscht, freischaltungen, zug)).slice(feste);
  if (!ueber) return null;
  const umweg = yield* sucheUmwegPunkte(ab, nach, ueber, freischaltungen);
  return streckenName(von, nach, [...bisher, ...(umweg.length > 0 ? umweg : ueber)]);
}

/** Steht der Zug am Ende der genannten Strecke, fährt er sie andersherum: geladen wird immer vorwärts. */
function vorwaertsName(spiel: Spiel, name: string): string {
  const hier = spiel.bahnhofHier();
  const strecke = leseStreckenName(name);
  if (!strecke || !hier || strecke.nach !== hier || strecke.von === hier) return name;
  return streckenName(strecke.nach, strecke.von, strecke.ueber?.toReversed());
}

/** Ob der Strecke nur der Fahrdraht fehlt. */
function drahtFehlt(spiel: Spiel, name: string): boolean {
  return mitUmweg(spiel, name) === null && holeStreckenprofil(name, spiel.zustand.freischaltungen) !== null;
}

function starteFahrt(spiel: Spiel, name: string): boolean {
  const { zustand, strecke } = spiel;
  const ganzerName = mitUmweg(spiel, name);
  if (!ganzerName || !holeStreckenprofil(ganzerName, zustand.freischaltungen)) return false;
  const platz = spiel.imBahnhof()
    ? merkePerronLage(strecke, zustand.streckePositionM, zustand.aktuellerBahnhofName)
    : null;
  const halt = zustand.reisendeHalt;
  const steigtEin = abfertigungLaeuft(halt) && halt.gesamtS !== undefined && halt.bahnhof === spiel.bahnhofHier();
  if (!ladeFahrtStrecke(spiel.kontext, vorwaertsName(spiel, ganzerName), true, platz)) return false;
  spiel.reisendeNeuesZiel = steigtEin;
  if (!steigtEin) zustand.reisendeHalt = undefined;
  // Für die neue Fahrt darf hier eingestiegen werden, auch wenn der Zug seit dem Laden noch nicht fuhr.
  spiel.reisendeLadeM = null;
  zustand.startStrecke = undefined;
  spiel.speichern();
  return true;
}

/**
 * Setzt das Ziel, ohne dass der Zug dabei seinen Bahnsteig verlässt: Die Ansicht des Bahnhofs bleibt, wie sie ist. Ein Zug,
 * der inzwischen fährt, käme sonst an den Bahnsteig zurück.
 */
function starteFahrtAmBahnsteig(spiel: Spiel, name: string): boolean {
  const { zustand } = spiel;
  const hier = zustand.zugStehtInBahnhof && zustand.aktuellerBahnhofName;
  if (!hier || !starteFahrt(spiel, name)) return false;
  zustand.zugStehtInBahnhof = true;
  zustand.aktuellerBahnhofName = hier;
  return true;
}

/** Die Bahnhöfe der geladenen Strecke, `m` ist die Mitte des Bahnsteigs. Über Abzweige führt kein gewählter Weg. */
export function streckenKnoten({ strecke }: Spiel): Fahrtknoten[] {
  return knotenDerStrecke(strecke)
    .filter(({ bahnhof }) => bahnhof)
    .map(({ schluessel, startM, endeM }) => ({ name: schluessel, m: (startM + endeM) / 2 }));
}

/** Der Schlüssel des Ziels; null, solange keines gewählt oder das letzte erreicht ist. */
function fahrtZielSchluessel({ zustand, strecke }: Spiel): string | null {
  if (zustand.startStrecke || zustand.streckeAbgeschlossen) return null;
  const ziel = strecke.richtungVorwaerts ? strecke.zielBahnhof : strecke.startBahnhof;
  return ziel ? bahnhofSchluesselVon(ziel) : null;
}

const gespeicherteWegpunkte = ({ zustand }: Spiel): readonly string[] =>
  zustand.wegpunkte?.strecke === zustand.streckeName ? zustand.wegpunkte.punkte : [];

/** Die Wegpunkte, an denen der Zug noch nicht war. */
function offeneWegpunkte(spiel: Spiel): string[] {
  const punkte = gespeicherteWegpunkte(spiel);
  if (punkte.length === 0) return [];
  const knoten = streckenKnoten(spiel);
  const m = spiel.zustand.streckePositionM;
  const hier = spiel.bahnhofHier();
  // Am Bahnsteig steht die Zugmitte oft noch vor der Mitte des Bahnhofs, in dem der Zug schon ist.
  const abstand = (i: number) => Math.abs(knoten[i].m - m);
  let hierIndex = -1;
  for (const [i, { name }] of knoten.entries()) {
    if (name === hier && (hierIndex < 0 || abstand(i) < abstand(hierIndex))) hierIndex = i;
  }
  let index = -1;
  for (const [i, punkt] of punkte.entries()) {
    index = knoten.findIndex(({ name }, k) => k > index && name === punkt);
    if (index < 0 || (index > hierIndex && knoten[index].m > m + AM_KNOTEN_M)) return punkte.slice(i);
  }
  return [];
}

/** Der Neubau zwischen zwei Nachbarn, wenn die Strecke ihn beim Namen nennt: Es gibt dort noch einen kürzeren Weg. */
const genannterNeubau = ({ strecke }: Spiel, von: string, nach: string): string[] =>
  strecke.ueber.filter((name) => pfadAufNeubau(name, von)?.ort === nach);

/**
 * Führt der kürzeste Weg vom nächsten Halt an über das Gleis zurück, auf dem der Zug kommt, und weiter vorn wieder auf seine
 * Fahrt, dann liegt das Ziel nicht hinter ihm: Er bleibt auf ihr bis zum letzten Halt, den beide haben. Das gilt nur, bis sie
 * selbst umkehrt oder zu einem Wegpunkt führt, den er nun vielleicht nicht mehr will.
 */
function letzterGemeinsamerHalt(
  spiel: Spiel,
  weg: readonly Wegschritt[],
  naechster: Fahrtknoten,
  letzter: Fahrtknoten,
): Fahrtknoten | undefined {
  const wegpunkte = offeneWegpunkte(spiel);
  const voraus = new Map<string, Fahrtknoten>();
  for (const knoten of streckenKnoten(spiel)) {
    if (knoten.m <= naechster.m) continue;
    if (knoten.name === letzter.name) break;
    voraus.set(knoten.name, knoten);
    if (wegpunkte.includes(knoten.name)) break;
  }
  const ort = weg.map(endeVon).findLast((name) => voraus.has(name));
  const halt = ort === undefined ? undefined : voraus.get(ort);
  return halt && pruefeErreichbar(spiel.strecke, naechster.m)(halt.m) ? halt : undefined;
}

type Unterwegsname = { name: string; grund?: undefined } | { grund: string; name?: undefined };

/** Der Name der Strecke, die den schon gefahrenen Teil behält und vom nächsten Bahnhof an zum neuen Ziel führt. */
function nameUnterwegs(spiel: Spiel, station: string, ueber: readonly string[] = []): Unterwegsname {
  const { zustand, strecke } = spiel;
  const { freischaltungen, streckePositionM } = zustand;
  const spitzeM = streckePositionM + rechneZuglaenge(zustand) / 2;
  if (strecke.zielM > 0 && strecke.laengeM > strecke.zielM && spitzeM > holeZielPerronEnde(strecke)) {
    return { grund: HINTER_DEM_BAHNHOF };
  }
  const knoten = streckenKnoten(spiel);
  const naechster = knoten.find(({ m }) => m > streckePositionM + AM_KNOTEN_M);
  if (!naechster) return { grund: KEIN_BAHNHOF_VORAUS };
  const letzter = knoten.findLast(({ m }) => m <= streckePositionM + AM_KNOTEN_M);
  const gleis = letzter && genannterNeubau(spiel, letzter.name, naechster.name);
  const hierAuf = letzter && findePfadUeber(letzter.name, naechster.name, gleis, freischaltungen)?.weg.at(-1)?.kante;

  const ziele = ohneWiederholung([...ueber, station], naechster.name);
  const offen = [...freischaltungen, SPERREN_BEACHTEN];
  const weg = ziele.length === 0 ? [] : findePfad(naechster.name, ziele[0], offen)?.weg;
  if (!weg) return { grund: KEIN_WEG };
  const kehrtUm = letzter && hierAuf && weg[0]?.kante === hierAuf;
  const voraus = kehrtUm && letzterGemeinsamerHalt(spiel, weg, naechster, letzter);
  if (kehrtUm && !voraus && ueber.length === 0) return { grund: HINTER_DEM_ZUG };
  if (voraus && voraus.name === ziele[0]) ziele.shift();

  // Der Start steht schon im Namen der Strecke; an Kopfbahnhöfen liegt auch seine Mitte hinter dem Nullpunkt.
  const bisM = (voraus || naechster).m;
  const bleibende = knoten.filter(({ m }, i) => i > 0 && m > 0 && m <= bisM).map(({ name }) => name);
  const mitNeubauten = bleibende.flatMap((ort, i) => [
    ...genannterNeubau(spiel, bleibende[i - 1] ?? strecke.startBahnhof, ort),
    ort,
  ]);
  const halte = ohneWiederholung(mitNeubauten);
  if (ziele.length === 0) return { name: streckenName(strecke.startBahnhof, station, halte.slice(0, -1)) };
  const ganze = streckenName(strecke.startBahnhof, station, [...halte, ...ziele.slice(0, -1)]);
  const name = mitUmweg(spiel, ganze, halte.length);
  return name ? { name } : { grund: KEIN_FAHRDRAHT };
}

/** Zu Zielen, zu denen der Lokführer am Knopf nicht losführe, fährt er auch unterwegs nicht weiter. */
function falscheRaederBis(spiel: Spiel, name: string): string {
  const { zustand, strecke } = spiel;
  if (!zustand.bisHalt || radbetrieb(zustand) !== "zahnrad") return "";
  const neue = new Strecke();
  return neue.ladeStrecke(name, strecke.richtungVorwaerts, zustand.freischaltungen) ? falscheRaeder(spiel, neue) : "";
}

function zielUnterwegs(spiel: Spiel, station: string, ueber: readonly string[] = []): Aktionsergebnis {
  const { zustand, strecke } = spiel;
  const { name, grund } = nameUnterwegs(spiel, station, ueber);
  if (name === undefined) return lehneAb(grund);
  const raeder = falscheRaederBis(spiel, name);
  if (raeder) return lehneAb(raeder);
  // Das Seitenbild soll nicht umklappen, nur weil das Ziel anderswo liegt.
  const { nachOsten, bildWache } = strecke;
  if (!strecke.ladeStrecke(name, strecke.richtungVorwaerts, zustand.freischaltungen)) return lehneAb(KEIN_WEG);
  strecke.nachOsten = nachOsten;
  strecke.bildWache = bildWache;
  zustand.streckeName = name;
  zustand.streckeAbgeschlossen = false;
  zustand.startStrecke = undefined;
  spiel.bisHaltNeuWaehlen();
  if (spiel.steht) {
    zustand.fahrtrichtung = 1;
    spiel.lauf.umlegen = undefined;
  }
  spiel.speichern();
  return GELUNGEN;
}

function wegpunkteAnlegen(
  spiel: Spiel,
  punkte: readonly string[],
  offen: readonly string[],
  ziel: string,
  hier: string | null,
): Aktionsergebnis {
  const { zustand } = spiel;
  // Ein Baugleis beginnt dort, wo der Zug steht: Auf dem Weg zur Baustelle liegt nichts.
  if (punkte.length > 0 && istBaugleis(ziel)) return lehneAb(KEIN_WEG);
  let alle = [...punkte];
  if (hier) {
    const name = streckenName(hier, ziel, punkte);
    if (!starteFahrtAmBahnsteig(spiel, name)) return lehneAb(drahtFehlt(spiel, name) ? KEIN_FAHRDRAHT : KEIN_WEG);
  } else {
    const bisher = gespeicherteWegpunkte(spiel);
    const ergebnis = zielUnterwegs(spiel, ziel, punkte);
    if (!ergebnis.erfolg) return ergebnis;
    alle = [...bisher.slice(0, bisher.length - offen.length), ...punkte];
  }
  zustand.wegpunkte = alle.length > 0 ? { strecke: zustand.streckeName, punkte: alle } : undefined;
  return GELUNGEN;
}

/** Die offenen Wegpunkte mit einem neuen darin, der kleinste Umweg zuerst. */
function reihenMitWegpunkt(spiel: Spiel, station: string): string[][] {
  const ziel = fahrtZielSchluessel(spiel);
  if (!ziel) return [];
  const { freischaltungen, streckePositionM } = spiel.zustand;
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  const ab = hier ?? streckenKnoten(spiel).find(({ m }) => m > streckePositionM + AM_KNOTEN_M)?.name;
  const offen = offeneWegpunkte(spiel);
  const schluessel = [...freischaltungen, SPERREN_BEACHTEN];
  const weite = (punkte: readonly string[]) =>
    ab === undefined ? 0 : (findePfadUeber(ab, ziel, punkte, schluessel)?.laenge ?? Number.POSITIVE_INFINITY);

  const moegliche: { punkte: string[]; weiteM: number }[] = [];
  for (let i = 0; i <= offen.length; i++) {
    const punkte = offen.toSpliced(i, 0, station);
    const kette = ab === undefined ? [...punkte, ziel] : [ab, ...punkte, ziel];
    if (kette.some((ort, k) => k > 0 && ort === kette[k - 1])) continue;
    moegliche.push({ punkte, weiteM: weite(punkte) });
  }
  // Unendlich minus unendlich ist keine Zahl: gleich Weite bleibt in der Reihenfolge der Plätze.
  moegliche.sort((a, b) => (a.weiteM === b.weiteM ? 0 : a.weiteM - b.weiteM));
  return moegliche.map(({ punkte }) => punkte);
}

/** Fügt einen Wegpunkt dort ein, wo er den kleinsten Umweg macht. */
function wegpunktSetzen(spiel: Spiel, station: string): Aktionsergebnis {
  const ziel = fahrtZielSchluessel(spiel);
  if (!ziel) return lehneAb(ERST_EIN_ZIEL);
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  const offen = offeneWegpunkte(spiel);
  const reihen = spiel.reihenMitWegpunkt(station);
  if (reihen.length === 0) {
    if (station === ziel) return lehneAb("Das ist schon das Ziel");
    return lehneAb(station === hier ? STEHT_SCHON_HIER : "Ist schon ein Wegpunkt");
  }
  let erste: Aktionsergebnis | undefined;
  for (const punkte of reihen) {
    const ergebnis = wegpunkteAnlegen(spiel, punkte, offen, ziel, hier);
    if (ergebnis.erfolg) {
      spiel.speichern();
      return ergebnis;
    }
    erste ??= ergebnis;
  }
  return erste ?? lehneAb(KEIN_WEG);
}

/** Der letzte Ort der Liste ist das Ziel, die davor sind Wegpunkte. */
function routeSetzen(spiel: Spiel, stationen: readonly string[]): Aktionsergebnis {
  if (!fahrtZielSchluessel(spiel)) return lehneAb(ERST_EIN_ZIEL);
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  const punkte = ohneWiederholung(stationen, hier);
  const ziel = punkte.pop();
  if (ziel === undefined) return lehneAb(STEHT_SCHON_HIER);
  const ergebnis = wegpunkteAnlegen(spiel, punkte, offeneWegpunkte(spiel), ziel, hier);
  if (ergebnis.erfolg) spiel.speichern();
  return ergebnis;
}

/** Macht aus einer rückwärts gespeicherten Strecke dieselbe vorwärts befahrene. */
function dreheStreckeUm({ zustand }: Spiel): void {
  zustand.streckeRichtungVorwaerts = true;
  const strecke = leseStreckenName(zustand.streckeName);
  if (!strecke) return;
  const name = streckenName(strecke.nach, strecke.von, strecke.ueber?.toReversed());
  const bisher = holeStreckenprofil(zustand.streckeName, zustand.freischaltungen);
  const neu = holeStreckenprofil(name, zustand.freischaltungen);
  if (!bisher || !neu) return;
  const laengeM = neu.laenge_m || bisher.laenge_m || 0;
  zustand.streckeName = name;
  zustand.streckePositionM = Math.min(laengeM, Math.max(0, laengeM - zustand.streckePositionM));
  zustand.zugGeschwindigkeitMs = -zustand.zugGeschwindigkeitMs;
  zustand.fahrtrichtung = zustand.fahrtrichtung < 0 ? 1 : -1;
  zustand.streckeAnfangM = undefined;
}

/** Ob der Spieler oder seine Gesellschaft den Bahnhof kennt. */
function bahnhofBekannt(spiel: Spiel, name: string): boolean {
  return spiel.bekannteBahnhoefe().has(bahnhofSchluesselVon(name));
}

/** Seit dem neuen Spiel wurde noch kein Ziel gewählt. */
function startStreckeUngewaehlt({ zustand }: Spiel): boolean {
  return zustand.startStrecke === true;
}

export const zieleMethoden = {
  bahnhofBekannt,
  drahtFehlt,
  dreheStreckeUm,
  fahrtZielSchluessel,
  mitUmweg,
  nameUnterwegs,
  offeneWegpunkte,
  reihenMitWegpunkt,
  routeSetzen,
  starteFahrt,
  starteFahrtAmBahnsteig,
  startStreckeUngewaehlt,
  vorwaertsName,
  wegpunktSetzen,
  zielUnterwegs,
};
