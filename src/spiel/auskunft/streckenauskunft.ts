// Ob der Zug, so wie er steht, eine Strecke schafft: Rampen, Anfahren, schlechte Schiene, volle Wagen, Fahrzeit.

import { rechneZugSchwerpunktFaktor } from "../../lauf/bewegung/entgleisung";
import { listeAchslastGrenzen } from "../../lauf/bewegung/gleislage";
import { holeZugdaten, skaliereLokLeistung, type Zugdaten } from "../../lauf/bremse/bremsvermoegen";
import { rechneBremserwagenKg } from "../../lauf/bremse/bremswirkung";
import { REISETEMPO_ANTEIL, rechneSicheresZielKmh } from "../../lauf/lokfuehrer/haltplan";
import { rechneZugHoechstKmh } from "../../lauf/schaden/lokschaden";
import { holeLokZustand, rechneLokFaktor } from "../../lauf/schaden/lokzustand";
import { listeRampen } from "../../lauf/strecke/fahrtprofil";
import { findeStreckenAbschnitt } from "../../lauf/strecke/streckenorte";
import {
  findeGefaelleGefahren,
  HAFTUNG_VORSICHT_FAKTOR,
  pruefeAnfahrLast,
  pruefeStreckeFuerZug,
  pruefeStreckeMitHoechstlast,
  type Rampenurteil,
  schaetzeFahrzeit,
} from "../../lauf/strecke/streckenpruefung";
import { type Streckenhinweis, sammleStreckenwarnungen } from "../../lauf/vorschau/streckenwarnungen";
import { holeZielPerronEnde } from "../../lauf/vorschau/vorschau";
import { erhoeheHaftungDurchSand, rechneSchlechteHaftung } from "../../lauf/wetter/wetterwirkung";
import { radbetrieb } from "../../zug/lok/ausruestung";
import type { Lokmodell } from "../../zug/lok/lokModelle";
import { bahnhofSchluesselVon } from "../../zug/netz/orte";
import { bahnhoefe } from "../../zug/netz/schluessel";
import { lokfuehrerFehler } from "../../zug/personal/personal";
import { Strecke } from "../../zug/strecke/strecke";
import { abschnittSchluessel, knotenDerStrecke } from "../../zug/strecke/streckenkunde";
import { abteilPlaetze, REISENDER_KG, wagenKurvenTeil, zugPlaetze } from "../../zug/wagen/personenwagen";
import { schneegrenzeM } from "../../zug/wagen/wagenmasse";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge";
import { radbetriebKm } from "../depot/lokwertung";
import type { Spiel } from "../spiel";
import { bahnhofHoehe } from "../ziele/bahnhofssuche";
import type { Lastbefund, Rampenbefund, Steilstelle, Streckenauskunft } from "./streckenurteil";

interface Schienenlage {
  lage: string;
  sand: boolean;
  haftung: number;
}

const RAMPE_MIN_M = 100;
const SCHNEE_ABSTAND_M = 1000;
const AUSKUENFTE_HOECHSTENS = 20;
/** Vorräte ändern sich beim Fahren dauernd, das Urteil nicht. */
const VORRAT_SCHRITT_KG = 500;
const ORT_SCHRITT_M = 250;

/** Der Zug für die Planung, mit `dazu` weiteren Reisenden. */
function beschreibeZug(spiel: Spiel, dazu = 0): Zugdaten {
  const { zustand, eigenschaften } = spiel;
  const daten = holeZugdaten(zustand, eigenschaften);
  const wagenKg = daten.wagenKg + dazu * REISENDER_KG;
  return {
    ...daten,
    wagenKg,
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

/** Der Lokführer fährt langsamer, als der Zug könnte, ein neuer noch vorsichtiger. Wer selbst fährt, darf ihn ausfahren. */
function reisetempoKmh(spiel: Spiel): number {
  const { zustand } = spiel;
  const zugKmh = rechneZugHoechstKmh(zustand, spiel.eigenschaften);
  if (zustand.steuerung !== "indirekt" || !spiel.lokfuehrerFaehrtMit()) return zugKmh;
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
}

const liegtAuf = ({ abM, bisM }: Reststrecke, { rampe }: Rampenurteil) => rampe.bisM > abM && rampe.vonM < bisM;

function mitKarte(rest: Reststrecke, urteil: Rampenurteil | null): Rampenbefund | null {
  if (!urteil || !liegtAuf(rest, urteil)) return null;
  const karte = findeStreckenAbschnitt(rest.strecke, (urteil.rampe.vonM + urteil.rampe.bisM) / 2);
  return karte ? { ...urteil, karte } : urteil;
}

/** Am Start ist nur zu prüfen, wer noch dort steht. */
function pruefeLast(rest: Reststrecke, lok: Lokmodell, zug: Zugdaten, haftFaktor = 1): Lastbefund {
  const { strecke, abM, bekannt } = rest;
  if (!bekannt) return { zuSchwer: abM === 0 ? pruefeAnfahrLast(lok, zug, strecke, haftFaktor) : null };
  const { steckt, anfahren, zuSchwer } = pruefeStreckeMitHoechstlast(lok, zug, strecke, haftFaktor);
  return {
    steckt: mitKarte(rest, steckt),
    anfahren: mitKarte(rest, anfahren),
    zuSchwer: abM === 0 ? zuSchwer : null,
  };
}

/** Ohne `haltM` nur für die ganze Strecke, sonst aus dem jetzigen Tempo bis dorthin. */
function schaetzeFahrt(
  spiel: Spiel,
  { strecke, abM }: Reststrecke,
  lok: Lokmodell,
  zug: Zugdaten,
  haltM?: number,
): number | null {
  const halte = haltePunkte(spiel, strecke);
  const reiseKmh = reisetempoKmh(spiel);
  if (haltM === undefined) return abM === 0 ? schaetzeFahrzeit(lok, zug, strecke, reiseKmh, halte) : null;
  const tempoMs = Math.abs(spiel.zustand.zugGeschwindigkeitMs);
  return schaetzeFahrzeit(lok, zug, strecke, reiseKmh, halte, abM, haltM, tempoMs);
}

function warneVor(
  spiel: Spiel,
  { strecke, abM }: Reststrecke,
  lok: Lokmodell,
  zug: Zugdaten,
  spitzeM?: number,
): Streckenhinweis[] {
  const zugKmh = rechneZugHoechstKmh(spiel.zustand, spiel.eigenschaften);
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

const jeWagenKg = ({ wagenKg, wagen }: Zugdaten) => (wagen > 0 ? wagenKg / wagen : 0);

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
  const lok = skaliereLokLeistung(eigenschaften, rechneLokFaktor(holeLokZustand(zustand)));
  const zug = beschreibeZug(spiel);
  const zugKmh = rechneZugHoechstKmh(zustand, eigenschaften);
  const bisM = strecke.zielM > 0 ? holeZielPerronEnde(strecke) : Number.POSITIVE_INFINITY;
  const bekannt = kenntStrecke(spiel, strecke, abM, bisM);
  const rest: Reststrecke = { strecke, abM, bisM, bekannt };
  const { lage, sand, haftung } = schlechtesteSchieneAuf(spiel, strecke);

  const auskunft: Streckenauskunft = {
    bekannt,
    fahrzeitS: schaetzeFahrt(spiel, rest, lok, zug, haltM),
    steilste: findeSteilste(strecke, abM, bisM),
    ...pruefeLast(rest, lok, zug),
    jeWagenKg: jeWagenKg(zug),
    wagen: zug.wagen,
    zugKmh,
    hinweise: warneVor(spiel, rest, lok, zug, spitzeM),
    achslast: listeAchslastGrenzen(eigenschaften, strecke, abM, bisM),
    rad: radbetriebKm(radbetrieb(zustand), strecke, abM, bisM),
    schlecht: { lage, sand, ...pruefeLast(rest, lok, zug, haftung) },
  };
  if (spitzeM !== undefined) auskunft.spitzeKm = spitzeM / 1000;
  if (!bekannt) {
    const { steckt, anfahren } = pruefeStreckeFuerZug(lok, zug, strecke);
    auskunft.steil = [steckt, anfahren].some((urteil) => urteil && liegtAuf(rest, urteil));
  }
  const frei = zugPlaetze(spiel.sitzwagen()).plaetze - spiel.reisendeAnBord();
  if (frei > 0) {
    const voll = beschreibeZug(spiel, frei);
    auskunft.voll = {
      jeWagenKg: jeWagenKg(voll),
      ...pruefeLast(rest, lok, voll),
      schlecht: pruefeLast(rest, lok, voll, haftung),
    };
  }
  return auskunft;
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
    Math.round(reisetempoKmh(spiel)),
    grob(zustand.zugWasserKg + zustand.zugKohleKg),
    zustand.gueterwagen.length,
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

function ladePlanstrecke({ zustand, strecke }: Spiel, name: string): Strecke | null {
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
