// Fragt den Vorratsfaden, ob Kohle und Wasser bis zum Ziel reichen. Ohne Faden rechnet die Seite selbst.
import { zahnradKmh, zahnradUebersetzung } from "../../zug/lok/ausruestung.ts";
import {
  GRUNDFEUER_ANTEIL,
  LEERLAUF_ANTEIL,
  nenndruckBar,
  nennVerdampfungKgS,
  verdampfungsziffer,
  zylinderDampfKgS,
} from "../../zug/lok/kessel.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneAnfahrzugkraft } from "../antrieb/anfahrzugkraft.ts";
import { rechneBogenWiderstandPromille } from "../bewegung/gleislage.ts";
import { LUFT_CWA_STANDARD, rechneLuftwiderstand, rechneTriebwerkWiderstand } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, ROLLWIDERSTAND, WATT_JE_PS } from "../kontext.ts";
import { rechneZielKmhUnterGrenze } from "../lokfuehrer/haltplan.ts";
import type { Fadenantwort, Fadennachricht } from "./fadenbuch.ts";
import {
  beantworteVorratsfrage,
  type Steigungsteil,
  type Tankhalt,
  type Verbrauchsmodell,
  type Vorratsfrage,
  type Zahnradantrieb,
} from "./verbrauch.ts";

/** Auch eine heruntergekommene Lok macht noch etwas Dampf. */
export const KLEINSTER_LOKFAKTOR = 0.05;

/**
 * Divides the range from no force to full force into 20 steps of 5 %, so the steam table holds 21
 * entries and entry 10 stands for half force.
 */
const KRAFT_STUFEN = 20;

/**
 * Tabulates the steam used per metre on the rack. The wheel speed passed in is the gear ratio
 * itself, the speed at the wheel while the train moves at 1 m/s, so the resulting kg/s can be read
 * as kg per metre. The force limit is multiplied by the same ratio.
 */
function rechneZahnradantrieb(lok: Lokmodell, lokFaktor: number): Zahnradantrieb {
  const uebersetzung = zahnradUebersetzung(lok);
  const groessteKraftN = rechneAnfahrzugkraft(lok) * lokFaktor;
  const dampfKgM = Array.from({ length: KRAFT_STUFEN + 1 }, (_, stufe) =>
    zylinderDampfKgS(lok, {
      dampfKraftN: (groessteKraftN * stufe) / KRAFT_STUFEN,
      groessteKraftN,
      druckBar: nenndruckBar(lok),
      radTempoMs: uebersetzung,
    }),
  );
  const kmh = rechneZielKmhUnterGrenze(zahnradKmh(lok), 0, lok.max_speed_kmh);
  return { tempoMs: kmh / 3.6, kraftMaxN: groessteKraftN * uebersetzung, dampfKgM };
}

export function erstelleVerbrauchsModell(
  lok: Lokmodell,
  zug: { masseKg: number; wagenMasseKg: number; lokFaktor: number },
  reiseMs: number,
  gegenwindMs = 0,
): Verbrauchsmodell {
  // A factor of 0 counts as 0.05, so evaporation, power and rack force do not vanish because of
  // the engine's condition.
  const faktor = Math.max(KLEINSTER_LOKFAKTOR, zug.lokFaktor);
  // Travel speed counts as at least 1 m/s before the headwind is added: 0 m/s with 4 m/s of wind
  // gives 5 m/s.
  const anstroemungMs = Math.max(1, reiseMs) + gegenwindMs;
  return {
    masseKg: zug.masseKg,
    grundN:
      zug.masseKg * ERDBESCHLEUNIGUNG * ROLLWIDERSTAND +
      rechneTriebwerkWiderstand(lok) +
      rechneLuftwiderstand(anstroemungMs, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, Math.max(0, zug.wagenMasseKg)),
    nennKgS: nennVerdampfungKgS(lok),
    leerlaufAnteil: LEERLAUF_ANTEIL,
    verdampfung: verdampfungsziffer(lok) * faktor,
    grundfeuerKgS: (GRUNDFEUER_ANTEIL * lok.kohle_verbrauch_pro_stunde_kg) / 3600,
    leistungW: lok.traktionsleistung_ps * WATT_JE_PS * faktor,
    bauartMs: lok.max_speed_kmh / 3.6,
    zahnrad: lok.zahnrad && !lok.elektro ? rechneZahnradantrieb(lok, faktor) : undefined,
  };
}

/**
 * Keyed by the identity of the segment list: a list changed in place keeps its old parts. The
 * cached array is in turn the key in `kennungen`, so handing out the same object spares sending it
 * again.
 */
const teileJeListe = new WeakMap<readonly Streckensegment[], readonly Steigungsteil[]>();

export function holeSteigungsTeile(strecke: Pick<Strecke, "segmente">): readonly Steigungsteil[] {
  const bekannt = teileJeListe.get(strecke.segmente);
  if (bekannt) return bekannt;
  const teile: Steigungsteil[] = [];
  for (const { type, start, end, params } of strecke.segmente) {
    // A slope of 0 or a missing one adds no part, while a negative slope passes.
    if (type === "grade" && params.slope) teile.push({ start, end, steigung: params.slope });
    else if (type === "zahnstange") teile.push({ start, end, zahnstange: true });
    else if (type === "curve" && params.radius) {
      teile.push({ start, end, bogenPromille: rechneBogenWiderstandPromille(params.radius) });
    }
  }
  teileJeListe.set(strecke.segmente, teile);
  return teile;
}

interface Offenefrage {
  /**
   * Stored with the question so that the page can still work out the answer itself.
   */
  teile: readonly Steigungsteil[];
  frage: Vorratsfrage;
  antwort: (tank: Tankhalt | null) => void;
  seitMs: number;
}

/** Ein Faden, den der Browser beendet hat, meldet das nicht: Er schweigt nur, und dem Lokführer ginge das Wasser aus. */
const STUMM_MS = 30_000;

/** undefined: noch nie gebraucht, null: es gibt keinen (mehr) */
let faden: Worker | null | undefined;
/**
 * Both counters run on when the worker is replaced, so a late answer cannot match a newer
 * question.
 */
let letzteNr = 0;
let letzteId = 0;
/**
 * Lists the current worker has already received, with the number each was sent under.
 */
let kennungen = new WeakMap<readonly Steigungsteil[], number>();
/**
 * A Map keeps insertion order, so its first value is the question that has waited longest.
 */
const offen = new Map<number, Offenefrage>();

function antworteHier({ teile, frage, antwort }: Omit<Offenefrage, "seitMs">): void {
  antwort(beantworteVorratsfrage(teile, frage));
}

function nimmAntwort(nachricht: Fadenantwort): void {
  const posten = offen.get(nachricht.nr);
  if (!posten) return;
  // Removed before the callback runs, so the same number cannot be answered twice.
  offen.delete(nachricht.nr);
  if ("fehlt" in nachricht) antworteHier(posten);
  else posten.antwort(nachricht.tank ?? null);
}

/** Der Faden ist hin, und keine Frage bleibt ohne Antwort. `danach` ist null, wenn kein neuer kommen soll. */
function entlasseFaden(danach: null | undefined): void {
  faden?.terminate();
  faden = danach;
  // A new worker knows no lists. With the old numbers kept, questions would refer to lists it was
  // not sent.
  kennungen = new WeakMap();
  // Copied and cleared first, because a callback may ask again at once; that new question must
  // stay in `offen` for the next worker.
  const wartende = [...offen.values()];
  offen.clear();
  for (const posten of wartende) antworteHier(posten);
}

function holeFaden(jetztMs: number): Worker | null {
  const [aelteste] = offen.values();
  // Silence is noticed when the next question comes, as no timer runs. If the oldest has waited 31
  // s, the waiting ones are answered here and a new worker is started below.
  if (aelteste && jetztMs - aelteste.seitMs > STUMM_MS) entlasseFaden(undefined);
  if (faden !== undefined) return faden;
  try {
    faden = new Worker(new URL("./vorratFaden.ts", import.meta.url), { type: "module" });
    faden.onmessage = ({ data }: MessageEvent<Fadenantwort>) => nimmAntwort(data);
    // Unlike silence, an error sets null, and from then on each question is answered on the page.
    faden.onerror = () => entlasseFaden(null);
  } catch {
    faden = null;
  }
  return faden;
}

function sende(an: Worker, nachricht: Fadennachricht): void {
  an.postMessage(nachricht);
}

/** Die Antwort kommt später; ohne Faden noch während des Rufs. */
export function frageVorratsplaner(
  strecke: Pick<Strecke, "segmente">,
  frage: Vorratsfrage,
  antwort: (tank: Tankhalt | null) => void,
): void {
  const teile = holeSteigungsTeile(strecke);
  const seitMs = performance.now();
  const an = holeFaden(seitMs);
  if (!an) {
    antworteHier({ teile, frage, antwort });
    return;
  }
  // Each worker gets a list once, ahead of the first question about it. Messages arrive in the
  // order sent, so the number is known when the question is read.
  let id = kennungen.get(teile);
  if (id === undefined) {
    id = ++letzteId;
    kennungen.set(teile, id);
    sende(an, { art: "strecke", id, teile });
  }
  const nr = ++letzteNr;
  offen.set(nr, { teile, frage, antwort, seitMs });
  sende(an, { art: "frage", nr, id, frage });
}
