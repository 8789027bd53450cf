// Ob der Zug, so wie er steht, eine Strecke schafft: Rampen, Anfahren, schlechte Schiene, volle Wagen, Fahrzeit.

import { rechneZugSchwerpunktFaktor } from "../../lauf/bewegung/entgleisung.ts";
import { listeAchslastGrenzen } from "../../lauf/bewegung/gleislage.ts";
import { holeZugdaten, skaliereLokLeistung, type Zugdaten } from "../../lauf/bremse/bremsvermoegen.ts";
import { rechneBremserwagenKg } from "../../lauf/bremse/bremswirkung.ts";
import { bremsenFehlen, sucheTalstuecke } from "../../lauf/bremse/talfahrt.ts";
import { FAHRWEISEN } from "../../lauf/lokfuehrer/fahrweisen.ts";
import { REISETEMPO_ANTEIL, rechneSicheresZielKmh } from "../../lauf/lokfuehrer/haltplan.ts";
import { holeSchadensfolge, rechneZugHoechstKmh } from "../../lauf/schaden/lokschaden.ts";
import { holeLokZustand, rechneLokFaktor } from "../../lauf/schaden/lokzustand.ts";
import { listeRampen, type Pruefstrecke } from "../../lauf/strecke/fahrtprofil.ts";
import { findeStreckenAbschnitt } from "../../lauf/strecke/streckenorte.ts";
import {
  fahreProbe,
  findeGefaelleGefahren,
  HAFTUNG_VORSICHT_FAKTOR,
  pruefeAnfahrLast,
  pruefeStreckeInSchritten,
  type Rampenurteil,
} from "../../lauf/strecke/streckenpruefung.ts";
import { findeSteckstelle, type Hemmstelle } from "../../lauf/vorschau/steckstelle.ts";
import { type Streckenhinweis, sammleStreckenwarnungen } from "../../lauf/vorschau/streckenwarnungen.ts";
import { holeZielPerronEnde } from "../../lauf/vorschau/vorschau.ts";
import { erhoeheHaftungDurchSand, rechneSchlechteHaftung } from "../../lauf/wetter/wetterwirkung.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { PFLUG_TEMPO, PFLUG_WIDERSTAND, pflugRaeumt, radbetrieb } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { lokfuehrerFehler, wirksameStufe } from "../../zug/personal/personal.ts";
import { schneegrenzeM } from "../../zug/schneegrenze.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { Strecke, type Streckensegment } from "../../zug/strecke/strecke.ts";
import { abschnittSchluessel, knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { abteilPlaetze, REISENDER_KG, wagenKurvenTeil, zugPlaetze } from "../../zug/wagen/personenwagen.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { radbetriebKm } from "../depot/lokwertung.ts";
import type { Spiel } from "../spiel.ts";
import { bahnhofHoehe } from "../ziele/bahnhofssuche.ts";
import { pruefeStreckeMitHoechstlast } from "./hoechstlast.ts";
import {
  bewerteStrecke,
  type Lastbefund,
  type Rampenbefund,
  type Steilstelle,
  type Streckenauskunft,
  type Talbefund,
} from "./streckenurteil.ts";

interface Schienenlage {
  lage: string;
  sand: boolean;
  haftung: number;
}

const RAMPE_MIN_M = 100;
const SCHNEE_ABSTAND_M = 1000;
/** Selten ist der Druck am Berg voll, und auch der letzte Wagen muss sich losreißen: knapp reicht es nicht. */
const KRAFT_GENUTZT = 0.92;
const AUSKUENFTE_HOECHSTENS = 20;
/** Vorräte ändern sich beim Fahren dauernd, das Urteil nicht. */
const VORRAT_SCHRITT_KG = 500;
const ORT_SCHRITT_M = 250;

/** Der Zug für die Planung, mit `dazu` weiteren Reisenden. `zustand` kann auch einer sein, der erst noch beladen wird. */
export function beschreibeZug(spiel: Spiel, dazu = 0, zustand: Spielzustand = spiel.zustand): Zugdaten {
  const { eigenschaften } = spiel;
  const daten = holeZugdaten(zustand, eigenschaften);
  const wagenKg = daten.wagenKg + dazu * REISENDER_KG;
  return {
    ...daten,
    wagenKg,
    notKmh: holeSchadensfolge(zustand)?.kmh,
    laengeM: rechneZuglaenge(zustand),
    kurvenFaktor: rechneZugSchwerpunktFaktor(zustand, eigenschaften),
    wagenKurve: wagenKurvenTeil(
      zustand.personenwagen,
      wagenKg,
      spiel.reisendeAnBord() + dazu,
      abteilPlaetze(eigenschaften.abteil),
      rechneBremserwagenKg(zustand),
    ),
  };
}

interface Planlok {
  lok: Lokmodell;
  /** was ein Schaden von der Zugkraft lässt, auch von der auf griffiger Schiene */
  kraft: number;
}

/** Die Lok, wie sie heute zieht: abgenutzt und vielleicht beschädigt. */
export function beschreibeLok({ zustand, eigenschaften }: Spiel): Planlok {
  const kraft = holeSchadensfolge(zustand)?.kraft ?? 1;
  return { lok: skaliereLokLeistung(eigenschaften, rechneLokFaktor(holeLokZustand(zustand)) * kraft), kraft };
}

function hoechstKmhDesZugs({ zustand, eigenschaften }: Spiel): number {
  const schadenKmh = holeSchadensfolge(zustand)?.kmh ?? Number.POSITIVE_INFINITY;
  return Math.min(rechneZugHoechstKmh(zustand, eigenschaften), schadenKmh);
}

/** Die schlechteste Schiene, mit der auf dieser Strecke heute zu rechnen ist. */
export function schlechtesteSchieneAuf({ eigenschaften }: Spiel, strecke: Strecke): Schienenlage {
  let hoechsterM = Number.NEGATIVE_INFINITY;
  const zaehle = (name: string | undefined) => {
    if (name) hoechsterM = Math.max(hoechsterM, bahnhofHoehe(name) ?? Number.NEGATIVE_INFINITY);
  };
  zaehle(strecke.startBahnhof);
  zaehle(strecke.zielBahnhof);
  for (const { type, params } of strecke.segmente) if (type === "station") zaehle(params.name);
  const heute = new Date();
  const { haftung, lage } = rechneSchlechteHaftung(heute, hoechsterM >= schneegrenzeM(heute) - SCHNEE_ABSTAND_M);
  const sand = (eigenschaften.sandkasten_kg ?? 0) > 0;
  return { lage, sand, haftung: (sand ? erhoeheHaftungDurchSand(haftung, 1) : haftung) * HAFTUNG_VORSICHT_FAKTOR };
}

/** Wo der Zug unterwegs hält. */
export function haltePunkte(spiel: Spiel, strecke: Strecke): number[] {
  const { halteart } = spiel.zustand;
  if (halteart === "durch" || halteart === "leer" || spiel.sitzwagen().length === 0) return [];
  const punkte: number[] = [];
  for (const { type, start, end, params } of strecke.segmente) {
    const { name } = params;
    if (type !== "station" || !name || name === strecke.startBahnhof || name === strecke.zielBahnhof) continue;
    if (halteart !== "alle" && bahnhoefe[bahnhofSchluesselVon(name)]?.art !== "gross") continue;
    const mitteM = (start + end) / 2;
    punkte.push(strecke.richtungVorwaerts ? mitteM : strecke.laengeM - mitteM);
  }
  return punkte;
}

/**
 * Ein geschulter Lokführer fährt langsamer, als der Zug könnte, solange er unerfahren ist noch vorsichtiger. Wer selbst
 * fährt oder am Handrad das Tempo vorgibt, darf ihn ausfahren.
 */
function reisetempoKmh(spiel: Spiel): number {
  const { zustand } = spiel;
  const zugKmh = hoechstKmhDesZugs(spiel);
  const { geschult } = zustand.personal.lokfuehrer;
  if (zustand.steuerung !== "indirekt" || !geschult || !spiel.lokfuehrerFaehrtMit()) return zugKmh;
  const fehler = lokfuehrerFehler(zustand.personal.lokfuehrer);
  return spiel.elektroGangKmh() ?? rechneSicheresZielKmh(REISETEMPO_ANTEIL * zugKmh, fehler, zugKmh);
}

function kenntStrecke(spiel: Spiel, strecke: Strecke, abM: number, bisM: number): boolean {
  const bekannte = spiel.bekannteAbschnitte();
  const knoten = knotenDerStrecke(strecke);
  // Was hinter dem Ziel noch an Gleis liegt, befährt der Zug nicht.
  return knoten.every(
    ({ schluessel, startM }, i) =>
      i === 0 ||
      startM <= abM ||
      startM >= bisM ||
      bekannte.has(abschnittSchluessel(knoten[i - 1].schluessel, schluessel)),
  );
}

function findeSteilste(strecke: Strecke, abM: number, bisM: number): Steilstelle | null {
  let steilste: Steilstelle | null = null;
  for (const { vonM, bisM: endeM, promille } of listeRampen(strecke)) {
    if (endeM - vonM < RAMPE_MIN_M || endeM <= abM || vonM >= bisM) continue;
    if (!steilste || promille > steilste.promille) steilste = { promille, beiKm: vonM / 1000 };
  }
  return steilste;
}

/** Was der Zug noch vor sich hat. */
interface Reststrecke {
  strecke: Strecke;
  abM: number;
  bisM: number;
  /** Der Spieler kennt jeden Abschnitt darauf. */
  bekannt: boolean;
  /** er fährt gerade nicht */
  steht: boolean;
}

const liegtAuf = ({ abM, bisM }: Reststrecke, { rampe }: Rampenurteil) => rampe.bisM > abM && rampe.vonM < bisM;

function mitKarte(rest: Reststrecke, urteil: Rampenurteil | null): Rampenbefund | null {
  if (!urteil || !liegtAuf(rest, urteil)) return null;
  const karte = findeStreckenAbschnitt(rest.strecke, (urteil.rampe.vonM + urteil.rampe.bisM) / 2);
  return karte ? { ...urteil, karte } : urteil;
}

/** Die Lok, wie sie am Berg zieht. Schwung nimmt die Prüfung bis zum halben Höchsttempo an. */
function amBerg(lok: Lokmodell, { notKmh = Number.POSITIVE_INFINITY }: Zugdaten): Lokmodell {
  return { ...skaliereLokLeistung(lok, KRAFT_GENUTZT), max_speed_kmh: Math.min(lok.max_speed_kmh, 2 * notKmh) };
}

/** Steht der Zug unterwegs, fehlt ihm aller Schwung: für die Prüfung beginnt die Strecke unter ihm. */
function abHier({ strecke, abM, steht }: Reststrecke): { strecke: Pruefstrecke; versatzM: number } {
  if (abM <= 0 || !steht || !strecke.richtungVorwaerts) return { strecke, versatzM: 0 };
  const segmente = strecke.segmente
    .filter(({ end }) => end > abM)
    .map((segment) => ({ ...segment, start: Math.max(0, segment.start - abM), end: segment.end - abM }));
  const zielM = strecke.zielM > 0 ? strecke.zielM - abM : strecke.zielM;
  return {
    strecke: { segmente, zielM, laengeM: strecke.laengeM - abM, richtungVorwaerts: true },
    versatzM: abM,
  };
}

function verschiebe(urteil: Rampenurteil | null, umM: number): Rampenurteil | null {
  if (!urteil || umM === 0) return urteil;
  const { rampe, beiKm } = urteil;
  return {
    ...urteil,
    rampe: { ...rampe, vonM: rampe.vonM + umM, bisM: rampe.bisM + umM },
    beiKm: beiKm + umM / 1000,
  };
}

/** Am Start ist nur zu prüfen, wer noch dort steht. */
function* pruefeLast(
  rest: Reststrecke,
  ganzeLok: Lokmodell,
  zug: Zugdaten,
  haftFaktor = 1,
): Generator<void, Lastbefund> {
  const { abM, bekannt } = rest;
  const lok = amBerg(ganzeLok, zug);
  if (!bekannt) return { zuSchwer: abM === 0 ? pruefeAnfahrLast(lok, zug, rest.strecke, haftFaktor) : null };
  const { strecke, versatzM } = abHier(rest);
  const { steckt, anfahren, zuSchwer } = yield* pruefeStreckeMitHoechstlast(lok, zug, strecke, haftFaktor);
  return {
    steckt: mitKarte(rest, verschiebe(steckt, versatzM)),
    anfahren: mitKarte(rest, verschiebe(anfahren, versatzM)),
    zuSchwer: abM === 0 ? zuSchwer : null,
  };
}

/** Wo er bergab langsamer bleibt, zählt für die Fahrzeit wie jede andere Langsamfahrstelle. */
function mitTalgrenzen(strecke: Strecke, { talstuecke = [] }: Zugdaten): Pruefstrecke {
  const grenzen = talstuecke
    .filter(({ kmh }) => kmh > 0)
    .map(({ vonM, bisM, kmh }): Streckensegment => {
      return { type: "obstacle", start: vonM, end: bisM, params: { speed_limit_kmh: kmh } };
    });
  if (grenzen.length === 0 || !strecke.richtungVorwaerts) return strecke;
  const { laengeM, zielM, richtungVorwaerts, segmente } = strecke;
  return { laengeM, zielM, richtungVorwaerts, segmente: [...segmente, ...grenzen] };
}

/** Ohne `haltM` nur für die ganze Strecke, sonst aus dem jetzigen Tempo bis dorthin. */
function* schaetzeFahrt(
  spiel: Spiel,
  { strecke: ganze, abM }: Reststrecke,
  lok: Lokmodell,
  zug: Zugdaten,
  haltM?: number,
): Generator<void, number | null> {
  const halte = haltePunkte(spiel, ganze);
  const strecke = mitTalgrenzen(ganze, zug);
  const reiseKmh = reisetempoKmh(spiel);
  if (haltM === undefined) return abM === 0 ? yield* fahreProbe(lok, zug, strecke, reiseKmh, halte) : null;
  const tempoMs = Math.abs(spiel.zustand.zugGeschwindigkeitMs);
  return yield* fahreProbe(lok, zug, strecke, reiseKmh, halte, abM, haltM, tempoMs);
}

function warneVor(
  spiel: Spiel,
  { strecke, abM }: Reststrecke,
  lok: Lokmodell,
  zug: Zugdaten,
  spitzeM?: number,
): Streckenhinweis[] {
  const zugKmh = hoechstKmhDesZugs(spiel);
  return sammleStreckenwarnungen(
    strecke,
    spiel.zustand,
    new Date(),
    (name) => (spiel.bahnhofBekannt(name) ? spiel.bahnhofFuerSpieler(name) : null),
    {
      hoechstKmh: zugKmh,
      kurvenFaktor: zug.kurvenFaktor ?? 1,
      talfahrten: findeGefaelleGefahren(lok, zug, strecke, zugKmh),
    },
    [...spiel.bekannteAbschnitte()],
    abM,
    spitzeM,
  );
}

/** Schnee und Sperren, von denen der Spieler weiß. Was er nicht gesehen hat, verrät ihm auch das Urteil nicht. */
function listeHemmstellen({ zustand, eigenschaften }: Spiel, { strecke, abM, bisM }: Reststrecke): Hemmstelle[] {
  const nachtMs = zustand.wehenNachtMs ?? 0;
  const stellen: Hemmstelle[] = [];
  for (const { type, start, end, params } of strecke.segmente) {
    const { kraft_kn = 0, wehe_id, speed_limit_kmh } = params;
    if (type !== "obstacle" || kraft_kn <= 0 || end <= abM || start >= bisM) continue;
    if (wehe_id !== undefined && !((zustand.wehenGesehen[wehe_id] ?? -1) >= nachtMs)) continue;
    const pflug = pflugRaeumt(eigenschaften, params);
    stellen.push({
      vonM: start,
      bisM: end,
      kraftN: 1000 * kraft_kn * (pflug ? PFLUG_WIDERSTAND : 1),
      kmh: (speed_limit_kmh ?? eigenschaften.max_speed_kmh) * (pflug ? PFLUG_TEMPO : 1),
    });
  }
  return stellen;
}

function findeSperre(
  spiel: Spiel,
  rest: Reststrecke,
  { lok, kraft }: Planlok,
  zug: Zugdaten,
  holeHinweise: () => readonly Streckenhinweis[],
): Streckenhinweis | null {
  const stelle = findeSteckstelle(lok, zug, rest.strecke, listeHemmstellen(spiel, rest), kraft);
  const hinweis = stelle && holeHinweise().find(({ beiM, stufe }) => beiM === stelle.vonM && stufe === "hindernis");
  if (!hinweis) return null;
  const { text, folge, karte } = hinweis;
  if (folge) return { stufe: "steckt", text: `${text} – hier kommt kein Zug durch`, karte };
  return { stufe: "steckt", text: text.endsWith("unpassierbar") ? text : `${text}: der Zug bleibt stecken`, karte };
}

/** Das erste Gefälle, auf dem ihn die Bremsen nicht halten, sonst das, auf dem er am langsamsten fahren muss */
function findeTal({ abM, bisM }: Reststrecke, lok: Lokmodell, zug: Zugdaten): Talbefund | null {
  let langsamstes: Talbefund | null = null;
  for (const { vonM, bisM: endeM, kmh, promille } of zug.talstuecke ?? []) {
    if (endeM <= abM || vonM >= bisM || (langsamstes && langsamstes.kmh <= kmh)) continue;
    langsamstes = { kmh, promille, beiKm: Math.max(vonM, abM) / 1000 };
    if (kmh === 0) return { ...langsamstes, fehlt: bremsenFehlen(lok, zug, promille) };
  }
  return langsamstes;
}

const jeWagenKg = ({ wagenKg, wagen }: Zugdaten) => (wagen > 0 ? wagenKg / wagen : 0);

/** Der Zug samt den Gefällen, auf denen ihn die Bremsen zurückhalten. */
export function* mitTalstuecken(
  spiel: Spiel,
  { lok }: Planlok,
  zug: Zugdaten,
  strecke: Strecke,
): Generator<void, Zugdaten> {
  const { gegendampfMitSchaden } = FAHRWEISEN[spiel.fahrweise];
  const talstuecke = yield* sucheTalstuecke(lok, { ...zug, gegendampfMitSchaden }, strecke, hoechstKmhDesZugs(spiel));
  return { ...zug, talstuecke };
}

/** Eine Fahrt, über die es etwas zu sagen gibt. */
interface Planfahrt {
  rest: Reststrecke;
  planlok: Planlok;
  zug: Zugdaten;
  /** der Zug mit lauter besetzten Plätzen, wenn noch welche frei sind */
  vollerZug?: Zugdaten;
  schiene: Schienenlage;
}

/** `zustand` ist der Zug, um den es geht, auch einer, der erst noch beladen wird. */
function* planeFahrt(spiel: Spiel, strecke: Strecke, abM: number, zustand: Spielzustand): Generator<void, Planfahrt> {
  const planlok = beschreibeLok(spiel);
  const bisM = strecke.zielM > 0 ? holeZielPerronEnde(strecke) : Number.POSITIVE_INFINITY;
  const bekannt = kenntStrecke(spiel, strecke, abM, bisM);
  const schiene = schlechtesteSchieneAuf(spiel, strecke);
  yield;
  const frei = freiePlaetze(spiel);
  return {
    rest: { strecke, abM, bisM, bekannt, steht: spiel.steht },
    planlok,
    zug: yield* mitTalstuecken(spiel, planlok, beschreibeZug(spiel, 0, zustand), strecke),
    vollerZug: frei > 0 ? beschreibeZug(spiel, frei, zustand) : undefined,
    schiene,
  };
}

/** Was ihn auf griffiger Schiene aufhält. Die Hinweise sind teuer: gebraucht werden sie nur, wo er stecken bleibt. */
function* pruefeGriffig(
  spiel: Spiel,
  { rest, planlok, zug, vollerZug }: Planfahrt,
  holeHinweise: () => Streckenhinweis[],
): Generator<void, Streckenauskunft> {
  const { lok, kraft } = planlok;
  const auskunft: Streckenauskunft = {
    bekannt: rest.bekannt,
    jeWagenKg: jeWagenKg(zug),
    wagen: zug.wagen,
    hinweise: [],
    achslast: [],
    sperre: findeSperre(spiel, rest, planlok, zug, holeHinweise),
    tal: findeTal(rest, lok, zug),
    ...(yield* pruefeLast(rest, lok, zug, kraft)),
  };
  yield;
  if (!rest.bekannt) auskunft.steil = yield* istZuSteil(rest, lok, vollerZug ?? zug, kraft);
  if (vollerZug) {
    auskunft.voll = { jeWagenKg: jeWagenKg(vollerZug), ...(yield* pruefeLast(rest, lok, vollerZug, kraft)) };
  }
  yield;
  return auskunft;
}

/** Dazu, was ihn erst auf der schlechtesten Schiene des Tages aufhält. */
function* pruefeBeiNaesse(
  { rest, planlok: { lok, kraft }, zug, vollerZug, schiene }: Planfahrt,
  griffig: Streckenauskunft,
): Generator<void, Streckenauskunft> {
  const { lage, sand, haftung } = schiene;
  const auskunft = { ...griffig };
  auskunft.schlecht = { lage, sand, ...(yield* pruefeLast(rest, lok, zug, haftung * kraft)) };
  yield;
  if (!rest.bekannt) {
    auskunft.steilBeiNaesse = !griffig.steil && (yield* istZuSteil(rest, lok, vollerZug ?? zug, haftung * kraft));
    yield;
  }
  if (griffig.voll && vollerZug) {
    auskunft.voll = { ...griffig.voll, schlecht: yield* pruefeLast(rest, lok, vollerZug, haftung * kraft) };
  }
  return auskunft;
}

/**
 * `abM`: wo die Fahrt beginnt, bei einer geplanten 0, unterwegs der Ort des Zugs. `spitzeM`: die Spitze des Zugs, wenn
 * er schon auf der Strecke ist. `haltM`: bis dorthin die Fahrzeit aus dem jetzigen Tempo.
 */
export function auskunftAuf(
  spiel: Spiel,
  strecke: Strecke,
  abM = 0,
  spitzeM?: number,
  haltM?: number,
): Streckenauskunft {
  const { zustand, eigenschaften } = spiel;
  const fahrt = rechneDurch(planeFahrt(spiel, strecke, abM, zustand));
  const { rest, planlok, zug } = fahrt;
  const hinweise = warneVor(spiel, rest, planlok.lok, zug, spitzeM);
  const griffig = rechneDurch(pruefeGriffig(spiel, fahrt, () => hinweise));
  const auskunft: Streckenauskunft = {
    ...rechneDurch(pruefeBeiNaesse(fahrt, griffig)),
    fahrzeitS: rechneDurch(schaetzeFahrt(spiel, rest, planlok.lok, zug, haltM)),
    steilste: findeSteilste(strecke, abM, rest.bisM),
    zugKmh: hoechstKmhDesZugs(spiel),
    hinweise,
    achslast: listeAchslastGrenzen(eigenschaften, strecke, abM, rest.bisM),
    rad: radbetriebKm(radbetrieb(zustand), strecke, abM, rest.bisM),
    schaden: holeSchadensfolge(zustand),
  };
  if (spitzeM !== undefined) auskunft.spitzeKm = spitzeM / 1000;
  return auskunft;
}

const freiePlaetze = (spiel: Spiel) => zugPlaetze(spiel.sitzwagen()).plaetze - spiel.reisendeAnBord();

function* istZuSteil(
  rest: Reststrecke,
  ganzeLok: Lokmodell,
  zug: Zugdaten,
  haftFaktor: number,
): Generator<void, boolean> {
  const { steckt, anfahren } = yield* pruefeStreckeInSchritten(amBerg(ganzeLok, zug), zug, rest.strecke, haftFaktor);
  return [steckt, anfahren].some((urteil) => urteil && liegtAuf(rest, urteil));
}

export interface Weghindernis {
  text: string;
  /** nur bei nasser oder verschneiter Schiene; bei trockener kommt er gut an */
  nurBeiNaesse?: true;
  /** er kommt durch, nur nach einem Halt auf der Rampe nicht wieder los */
  nurNachHalt?: true;
}

const haeltAuf = ({ stufe }: Streckenhinweis) => stufe === "steckt" || stufe === "halt";

/**
 * Was einem Zug auf der ganzen Strecke im Weg stünde, im Wortlaut der Karte; null, wenn er auch voll besetzt und auf der
 * schlechtesten Schiene des Tages in der Frist ankommt. In Schritten: Auf einer langen Strecke hielte die Rechnung sonst
 * ein Telefon auf, und nach dem ersten Hindernis ist sie zu Ende.
 */
export function* pruefeHindernisAuf(
  spiel: Spiel,
  strecke: Strecke,
  zustand: Spielzustand,
  fristMs: number,
): Generator<void, Weghindernis | null> {
  const fahrt = yield* planeFahrt(spiel, strecke, 0, zustand);
  yield;
  const { rest, planlok, zug } = fahrt;
  const griffig = yield* pruefeGriffig(spiel, fahrt, () => warneVor(spiel, rest, planlok.lok, zug));
  const immer = bewerteStrecke(griffig).find(haeltAuf);
  if (immer) return immer.stufe === "halt" ? { text: immer.text, nurNachHalt: true } : { text: immer.text };
  yield;
  if (radbetriebKm(radbetrieb(zustand), strecke, 0, rest.bisM)) {
    return { text: "Die Räder der Lok passen nicht zu dieser Strecke" };
  }
  const fahrzeitS = (yield* schaetzeFahrt(spiel, rest, planlok.lok, zug)) ?? 0;
  if (1000 * fahrzeitS > fristMs) return { text: "Deine Lok ist für die Frist zu langsam" };
  yield;
  const beiNaesse = bewerteStrecke(yield* pruefeBeiNaesse(fahrt, griffig)).find(haeltAuf);
  return beiNaesse ? { text: beiNaesse.text, nurBeiNaesse: true } : null;
}

export function zaehleGeseheneWehen({ zustand }: Spiel): number {
  const nachtMs = zustand.wehenNachtMs ?? 0;
  return Object.values(zustand.wehenGesehen).filter((ms) => ms >= nachtMs).length;
}

/** Ändert sich, sobald eine Auskunft anders lauten könnte. */
export function auskunftStand(spiel: Spiel): string {
  const { zustand, strecke } = spiel;
  const lok = zustand.aktuellerZugtypName;
  const grob = (kg: number) => Math.round(kg / VORRAT_SCHRITT_KG);
  return [
    lok,
    JSON.stringify(zustand.ausruestung[lok] ?? null),
    Math.round(100 * holeLokZustand(zustand)),
    zustand.lokSchaden?.art,
    spiel.steht,
    spiel.fahrweise,
    Math.round(reisetempoKmh(spiel)),
    grob(zustand.zugWasserKg + zustand.zugKohleKg),
    zustand.gueterwagen.length,
    zustand.gueterwagen.filter(({ bremserhaus }) => bremserhaus).length,
    wirksameStufe(zustand.personal, "bremser"),
    grob(beschreibeZug(spiel).wagenKg),
    zustand.personenwagen.join(),
    zustand.depotwagen,
    spiel.reisendeAnBord(),
    zustand.halteart,
    spiel.bekannteAbschnitte().size,
    spiel.kundeStand,
    zustand.freischaltungen.length,
    zustand.freischaltungen.at(-1),
    strecke.schneegrenzeM,
    strecke.wehenStand,
    zaehleGeseheneWehen(spiel),
    new Date().getDate(),
  ].join("|");
}

/** Dieselbe Frage im selben Stand wird nur einmal gerechnet: eine lange Strecke kostet viele Bilder. */
function merke(spiel: Spiel, frage: string, rechne: () => Streckenauskunft | null): Streckenauskunft | null {
  const stand = spiel.auskunftStand();
  if (spiel.auskunftCache.stand !== stand || spiel.auskunftCache.antworten.size >= AUSKUENFTE_HOECHSTENS) {
    spiel.auskunftCache = { stand, antworten: new Map() };
  }
  const { antworten } = spiel.auskunftCache;
  let antwort = antworten.get(frage);
  if (antwort === undefined) antworten.set(frage, (antwort = rechne()));
  return antwort;
}

export function ladePlanstrecke({ zustand, strecke }: Spiel, name: string): Strecke | null {
  const plan = new Strecke();
  if (!plan.ladeStrecke(name, true, zustand.freischaltungen)) return null;
  plan.setzeSchneegrenze(strecke.schneegrenzeM);
  plan.setzeWehen(strecke.wehenLage, strecke.wehenStand);
  return plan;
}

/** Die Auskunft zur geladenen Strecke, unterwegs nur noch zum Rest. */
export function fahrtAuskunft(spiel: Spiel): Streckenauskunft | null {
  const { zustand, strecke } = spiel;
  if (strecke.laengeM <= 0) return null;
  const { streckePositionM, zugStehtInBahnhof, aktuellerBahnhofName } = zustand;
  const amStart = zugStehtInBahnhof && aktuellerBahnhofName === strecke.startBahnhof;
  const ort = amStart ? "Start" : Math.round(streckePositionM / ORT_SCHRITT_M);
  return merke(spiel, `${strecke.name}|${ort}`, () =>
    amStart
      ? spiel.auskunftAuf(strecke)
      : spiel.auskunftAuf(strecke, Math.max(1, streckePositionM), spiel.lokSpitzeM(), strecke.zielM),
  );
}

/** Die Auskunft zu einer Strecke, die der Zug von hier aus fahren könnte; null, wenn es sie nicht gibt. */
export function zielAuskunft(spiel: Spiel, name: string): Streckenauskunft | null {
  return merke(spiel, name, () => {
    const plan = ladePlanstrecke(spiel, spiel.vorwaertsName(spiel.mitUmweg(name) ?? name));
    return plan && spiel.auskunftAuf(plan);
  });
}

/** Die Auskunft zu einem neuen Ziel, das der Spieler unterwegs wählen könnte. */
export function zielAuskunftUnterwegs(spiel: Spiel, ziel: string): Streckenauskunft | null {
  const { streckePositionM } = spiel.zustand;
  const { name } = spiel.nameUnterwegs(ziel);
  if (name === undefined) return null;
  return merke(spiel, `${name}|${Math.round(streckePositionM / ORT_SCHRITT_M)}`, () => {
    const plan = ladePlanstrecke(spiel, name);
    return plan && spiel.auskunftAuf(plan, Math.max(1, streckePositionM), spiel.lokSpitzeM(), plan.zielM);
  });
}
