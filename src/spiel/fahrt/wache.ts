// Beobachtet die Fahrt: Zählwerk, Unfälle und festgefahrene Züge.

import { findeStaerkereStufe } from "../../lauf/antrieb/anzug.ts";
import { istSchleudern } from "../../lauf/antrieb/haftung.ts";
import { fehltFahrdraht, istFestgefahren } from "../../lauf/schaden/bergung.ts";
import { brauchtDraht } from "../../lauf/strecke/fahrdraht.ts";
import {
  beschreibeOrtZwischen,
  findeBahnhofIndex,
  listeStreckenBahnhoefe,
  type Ortsangabe,
  type Streckenbahnhof,
} from "../../lauf/strecke/streckenorte.ts";
import { zieheStrafeAb } from "../../stand/buchung/handel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { unfallFolgen } from "../../zug/reisende/halt.ts";
import type { LokschadenArt } from "../../zug/spielzustand.ts";
import {
  bucheAusgabe,
  liebsteLok,
  type Patzer,
  patzerMerken,
  type Statistik,
  type Statistikschritt,
  statistikSchritt,
} from "../../zug/statistik.ts";
import { kgJeGut } from "../../zug/waren/mengen.ts";
import { hilfenVon, merkeHaenger } from "../auskunft/tipps.ts";
import { SCHRITT_S } from "../schrittweite.ts";
import type { Spiel } from "../spiel.ts";
import { type Netzabdeckung, netzAbdeckung } from "../ziele/netzabdeckung.ts";
import {
  bremseLos,
  FEST_DAUER_S,
  FEST_TEMPO_MS,
  greiftNicht,
  imSchnee,
  istReglerOffen,
  kriechtNur,
  nenneBesseresGas,
  nenneKleinstenGangKmh,
  ratImStillstand,
  zaehleFest,
  zaehleRucken,
  ziehtGegenPrellbock,
} from "./festgefahren.ts";

const FEST_GLAETTUNG_S = 1;
const FEST_BREMS_ANTEIL = 0.1;
const HOEHE_TAKT_S = 5;
const FAEHRT_M_JE_S = 0.1;
/** Erst danach sagt der Lokführer, dass er die Motoren abkühlt: vielleicht gibt er auch gleich auf. */
const KUEHLT_MELDEN_S = 1;
/** So viel Zeit hat, wer den Rat zu einer anderen Stufe bekam. */
const STUFENRAT_WIEDER_S = 30;
/** so lange steht die Meldung über einen Unfall, in Spielzeit */
const UNFALLMELDUNG_S = 60;

interface WacheFelder {
  tempoVorUnfallKmh: number;
  hoeheTaktS: number;
  festS: number;
  festVorherMs: number;
  festBeschlMs2: number;
  /** wie `festS`, zählt aber weiter, wenn der Zug nur ruckt */
  rucktS: number;
  /** Auf so viel Prozent sollte der Spieler das Gas zurücknehmen; vergessen, sobald der Zug fährt. */
  geratenesGas: number | undefined;
  /** so lange steht der Zug schon, um seine Motoren abzukühlen */
  kuehltS: number;
  /** neu gefüllt, sobald ein Schritt zählt */
  ladungMerk: Map<string, number>;
}

export const wacheFelder = (): WacheFelder => ({
  tempoVorUnfallKmh: 0,
  hoeheTaktS: 0,
  festS: 0,
  festVorherMs: 0,
  festBeschlMs2: 0,
  rucktS: 0,
  geratenesGas: undefined,
  kuehltS: 0,
  ladungMerk: new Map(),
});

/** kg je Ware. Dieselbe Liste bei jedem Aufruf: sie wird 60-mal in der Sekunde gefragt. */
function ladungKg({ zustand, ladungMerk }: Spiel): ReadonlyMap<string, number> {
  ladungMerk.clear();
  return kgJeGut(zustand.zugLadung, ladungMerk);
}

/** Der Bahnhof unter dem Zug, sonst die bekannten ringsum. */
export function patzerOrt(spiel: Spiel): string {
  const { zustand, strecke } = spiel;
  const beiM = zustand.streckePositionM;
  const halte = listeStreckenBahnhoefe(strecke);
  const index = findeBahnhofIndex(halte, beiM);
  const davor = halte[index];
  if (davor && beiM <= davor.endeM) return spiel.bahnhofFuerSpieler(davor.name);
  const nenne = (halt: Streckenbahnhof | undefined): Ortsangabe | null =>
    halt && spiel.bahnhofBekannt(halt.name) ? { name: spiel.bahnhofFuerSpieler(halt.name), zahl: "" } : null;
  return beschreibeOrtZwischen(nenne(davor), nenne(halte[index + 1]));
}

// --- Zählwerk

/** Wird in jedem Schritt neu beschrieben. */
const zaehlschritt: Statistikschritt = {
  dtS: SCHRITT_S,
  lok: "",
  tempoMs: 0,
  dampf: false,
  kohleKgS: 0,
  wasserKgS: 0,
  treibradM: 0,
  wagenzugKg: 0,
  nacht: 0,
  schleudert: false,
  steht: false,
};

function bucheSchritt(spiel: Spiel, statistik: Statistik, nacht: number, tempoMs: number): void {
  const { zustand, lauf, eigenschaften } = spiel;
  const z = zaehlschritt;
  z.lok = zustand.aktuellerZugtypName;
  z.tempoMs = zustand.zugEntgleist ? 0 : tempoMs;
  z.dampf = zustand.zugMotorAn;
  z.kohleKgS = lauf.kohleVerbrauchProS;
  z.wasserKgS = lauf.wasserVerbrauchProS;
  z.treibradM = (eigenschaften.triebwerk?.treibrad_mm ?? 0) / 1000;
  z.wagenzugKg = zustand.zugAnhaengerGewichtKg || 0;
  z.nacht = nacht;
  z.schleudert = istSchleudern(lauf);
  z.steht = zustand.zugStehtInBahnhof && tempoMs < FAEHRT_M_JE_S;
  z.temperaturC = lauf.wetter?.temperaturC;
  z.ladungKgJeGut = z.tempoMs > 0 ? ladungKg(spiel) : undefined;
  statistikSchritt(statistik, z);
}

function unfalltext(verletzte: number, tote: number, euro: number): string {
  const opfer: string[] = [];
  if (verletzte > 0) opfer.push(`${verletzte} Verletzte`);
  if (tote > 0) opfer.push(`${tote} Tote`);
  if (!opfer.length) return "Unfall: alle Reisenden blieben unverletzt";
  return `Unfall mit Reisenden: ${opfer.join(", ")} – ${euroText(euro)} Entschädigung`;
}

/** Was über Lok und Ort in jedem Eintrag des Verzeichnisses steht. */
function patzer(spiel: Spiel, art: Patzer["art"]): Patzer {
  const eintrag: Patzer = { ms: Date.now(), art, ort: patzerOrt(spiel), typ: spiel.lokTyp() };
  const lok = spiel.lokName();
  if (lok) eintrag.lok = lok;
  return eintrag;
}

function bucheEntgleisung(spiel: Spiel, statistik: Statistik): void {
  const { zustand, lauf } = spiel;
  const grund = lauf.entgleisungsGrund;
  const art = grund === "bruecke" ? "einsturz" : "entgleisung";
  statistik.entgleisungen++;
  if (art === "einsturz") statistik.einstuerze++;
  const reisende = spiel.reisendeAnBord();
  const { verletzte, tote, euro } = unfallFolgen(reisende, spiel.tempoVorUnfallKmh, art);
  if (reisende > 0) {
    zustand.reisende = [];
    const gezahlt = zieheStrafeAb(zustand, euro);
    if (gezahlt > 0) bucheAusgabe(statistik, gezahlt);
    statistik.unfaelleMitReisenden++;
    statistik.unfallVerletzte += verletzte;
    statistik.unfallTote += tote;
    statistik.unfallEuro += gezahlt;
    spiel.reisendeMeldung = {
      text: unfalltext(verletzte, tote, euro),
      bisS: statistik.spielzeitS + UNFALLMELDUNG_S,
    };
  }
  const eintrag = patzer(spiel, art);
  eintrag.spielS = Math.round(statistik.spielzeitS);
  if (grund && grund !== "bruecke") eintrag.grund = grund;
  if (verletzte > 0) eintrag.verletzte = verletzte;
  if (tote > 0) eintrag.tote = tote;
  patzerMerken(statistik, eintrag);
}

function zaehle(
  spiel: Spiel,
  statistik: Statistik,
  nacht: number,
  warEntgleist: boolean,
  schadenVorher: LokschadenArt | undefined,
): void {
  const { zustand } = spiel;
  const tempoMs = Math.abs(zustand.zugGeschwindigkeitMs);
  bucheSchritt(spiel, statistik, nacht, tempoMs);
  if (!zustand.zugEntgleist) spiel.tempoVorUnfallKmh = tempoMs * 3.6;
  else if (!warEntgleist) bucheEntgleisung(spiel, statistik);

  const schaden = zustand.lokSchaden?.art;
  if (schaden && schaden !== schadenVorher) {
    if (schaden === "heisslaeufer") statistik.heisslaeufer++;
    if (schaden === "stangenbruch") statistik.stangenbrueche++;
    patzerMerken(statistik, patzer(spiel, schaden));
  }

  spiel.hoeheTaktS += SCHRITT_S;
  if (spiel.hoeheTaktS < HOEHE_TAKT_S || tempoMs <= FAEHRT_M_JE_S) return;
  spiel.hoeheTaktS = 0;
  const hoeheM = spiel.hoeheDesZuges();
  if (Number.isFinite(hoeheM)) {
    statistik.hoechsterPunktM = Math.max(statistik.hoechsterPunktM ?? Number.NEGATIVE_INFINITY, hoeheM);
  }
}

export interface Statistikauskunft {
  stat: Statistik;
  lokNamen: Record<string, string>;
  liebste: string | undefined;
  bahnhoefe: number;
  bahnhoefeGesamt: number;
  strecken: Netzabdeckung;
  /** eingelöste Gutscheine */
  codes: number;
}

function statistik({ zustand }: Spiel): Statistikauskunft {
  return {
    stat: zustand.statistik,
    lokNamen: Object.fromEntries(Object.entries(zugtypen).map(([lok, { name }]) => [lok, name])),
    liebste: liebsteLok(zustand.statistik),
    bahnhoefe: zustand.besuchteBahnhoefe.length,
    bahnhoefeGesamt: Object.keys(bahnhoefe).length,
    strecken: netzAbdeckung(zustand.bekannteAbschnitte, zustand.freischaltungen),
    codes: zustand.eingeloesteCodes?.length ?? 0,
  };
}

// --- Festgefahren

/**
 * Merkt sich die Stelle. Solange der Zug dort hängt, ist es ein und derselbe Hänger: gezählt wird er nur beim ersten
 * Mal, sonst wären nach drei Schritten drei Hänger beisammen.
 */
function merkeFestgefahren({ zustand }: Spiel): void {
  const { festgefahren, streckeName, streckePositionM } = zustand;
  if (festgefahren && istFestgefahren(zustand)) {
    festgefahren.positionM = streckePositionM;
    return;
  }
  zustand.festgefahren = { strecke: streckeName, positionM: streckePositionM };
  merkeHaenger(hilfenVon(zustand), zustand.statistik.spielzeitS, streckePositionM);
}

/** Ob der Zug mit aller Kraft zieht, die auf die Schiene geht, und dabei nicht vom Fleck kommt. */
function kommtNichtVoran(spiel: Spiel, tempoMs: number): boolean {
  const { lauf } = spiel;
  const kraftN = Math.abs(lauf.motorkraftAktuellN);
  if (kraftN < 1 || !(istReglerOffen(lauf.reglerIst) || greiftNicht(spiel))) return false;
  if (lauf.lokBremskraftN + lauf.wagenBremskraftN > FEST_BREMS_ANTEIL * kraftN) return false;
  const kriecht = tempoMs < -FEST_TEMPO_MS || kriechtNur(spiel, tempoMs, spiel.festBeschlMs2);
  return kriecht && bremseLos(spiel) && !ziehtGegenPrellbock(spiel);
}

function wacheFestgefahren(spiel: Spiel): void {
  const { zustand } = spiel;
  if (zustand.festgefahren && !istFestgefahren(zustand)) zustand.festgefahren = undefined;
  const tempoMs = zustand.zugGeschwindigkeitMs * zustand.fahrtrichtung;
  const beschleunigung = (tempoMs - spiel.festVorherMs) / SCHRITT_S;
  spiel.festVorherMs = tempoMs;
  spiel.festBeschlMs2 += (beschleunigung - spiel.festBeschlMs2) * Math.min(1, SCHRITT_S / FEST_GLAETTUNG_S);
  wacheHaengen(spiel, tempoMs);
  wacheKuehlung(spiel);
}

/** Der Lokführer kühlt heiße Motoren mit angezogener Bremse ab. Das dauert: der Spieler soll wissen, worauf er wartet. */
function wacheKuehlung(spiel: Spiel): void {
  const { zustand, lauf, steht, kuehltS: vorherS } = spiel;
  const wartet = steht && zustand.steuerung === "indirekt" && lauf.fahrregler?.elektroWartet === true;
  spiel.kuehltS = wartet ? vorherS + SCHRITT_S : 0;
  if (vorherS >= KUEHLT_MELDEN_S || spiel.kuehltS < KUEHLT_MELDEN_S) return;
  const [was, dauer] = lauf.fahrregler?.elektroKuehlt
    ? ["Die Motoren", "eine halbe Stunde"]
    : ["Die Anlasswiderstände", "einige Minuten"];
  const gangKmh = nenneKleinstenGangKmh(spiel);
  const rat =
    gangKmh === undefined
      ? "Mit weniger Wagen bleibt die Lok kühler."
      : `Im Gang für ${gangKmh} km/h bleibt die Lok kühler – leg ihn in der Zuginfo ein, solange der Zug steht.`;
  spiel.zeigeHinweis(
    `${was} sind zu heiß`,
    `Der Lokführer wartet, bis sie abgekühlt sind – das kann ${dauer} dauern. ${rat}`,
    undefined,
    gangKmh !== undefined,
  );
}

/** Fährt der Lokführer selbst, gibt er gleich ab und sagt es dabei. */
function erklaereStillstand(spiel: Spiel): void {
  if (spiel.zustand.bisHalt || imSchnee(spiel)) return;
  const kopf = greiftNicht(spiel) ? "Die Räder greifen nicht" : "Der Zug kommt nicht voran";
  spiel.zeigeHinweis(kopf, ratImStillstand(spiel));
  const gasProzent = nenneBesseresGas(spiel);
  if (gasProzent === undefined) return;
  // Nach einer Weile hört er es noch einmal, oder was sonst hilft, wenn das nichts half.
  spiel.geratenesGas = gasProzent;
  spiel.festS = spiel.rucktS = 0;
}

/** Zu schwer ist ein Zug erst, wenn ihn auch die stärkste Stufe nicht vom Fleck bringt. */
function rateZurStufe(spiel: Spiel): boolean {
  const stufe = spiel.zustand.steuerung === "indirekt" ? undefined : findeStaerkereStufe(spiel.kontext);
  if (stufe === undefined) return false;
  spiel.zeigeHinweis(
    "Der Zug kommt nicht voran",
    `Aus dem Stand zieht die Lok auf Stufe ${stufe} am stärksten – schalte zurück, und wenn er fährt, wieder hinauf.`,
  );
  spiel.festS = spiel.rucktS = -STUFENRAT_WIEDER_S;
  return true;
}

/** Am selben Ort hört der Spieler nur zweimal etwas, wenn weniger Gas hülfe oder nicht half. */
const weissNeues = (spiel: Spiel): boolean =>
  !istFestgefahren(spiel.zustand) || spiel.geratenesGas !== undefined || nenneBesseresGas(spiel) !== undefined;

/** Auch im Bahnhof, wenn dort keiner hängt: Von allein kommt sie da nicht mehr weg. */
function stehtOhneDraht({ zustand, lauf, eigenschaften }: Spiel): boolean {
  if (lauf.fahrdrahtUeberLok || zustand.zugEntgleist || !brauchtDraht(eigenschaften)) return false;
  return !zustand.zugStehtInBahnhof || fehltFahrdraht(zustand, zustand.aktuellerBahnhofName);
}

/** Zählt, wie lange der Zug hängt: ohne Draht oder trotz aller Kraft. Die fehlt ihm nur auf freier Strecke für immer. */
function wacheHaengen(spiel: Spiel, tempoMs: number): void {
  const { zustand, lauf, festS: vorherS } = spiel;
  const ohneDraht = stehtOhneDraht(spiel);
  const unterwegs = !zustand.zugStehtInBahnhof && !zustand.zugEntgleist;
  const haengt = ohneDraht
    ? Math.abs(tempoMs) < FEST_TEMPO_MS
    : !zustand.zugEntgleist && !zustand.streckeAbgeschlossen && kommtNichtVoran(spiel, tempoMs);
  spiel.rucktS = ohneDraht ? 0 : zaehleRucken(spiel, tempoMs);
  if (tempoMs >= FEST_TEMPO_MS || zustand.steuerung === "indirekt") spiel.geratenesGas = undefined;
  const festS = haengt ? vorherS + (ohneDraht ? SCHRITT_S : zaehleFest(spiel, lauf.reglerIst)) : 0;
  spiel.festS = Math.max(festS, spiel.rucktS);
  if (spiel.festS < FEST_DAUER_S) return;
  if (!ohneDraht && vorherS < FEST_DAUER_S) {
    if (rateZurStufe(spiel)) return;
    if (weissNeues(spiel)) erklaereStillstand(spiel);
  }
  if (unterwegs || ohneDraht) merkeFestgefahren(spiel);
}

export const wacheMethoden = {
  ladungKg,
  zaehle,
  statistik,
  merkeFestgefahren,
  wacheFestgefahren,
};
