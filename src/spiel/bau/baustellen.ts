// Baustellen an der Strecke: der Zug hält an ihrer Tafel, bringt Güter und fährt den Schutt in die Städte, die ihn nehmen.
import { rechneAnhaengelastKg } from "../../lauf/kontext.ts";
import { rechneHoechstlastKg } from "../../lauf/strecke/streckenpruefung.ts";
import { entnimmLadung, postenVon } from "../../stand/buchung/ladung.ts";
import {
  type Bauauftrag,
  gibSchuttZurueck as gibZurueck,
  istSchuttVon,
  ladeSchutt,
  liefereMaterial,
  SCHUTT,
  schuttGebuehrJeStueck,
  TAFEL_TOLERANZ_M,
} from "../../zug/bau/bauauftraege.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { Kurzspeicher } from "../../zug/grund/kurzspeicher.ts";
import { perronM } from "../../zug/netz/schluessel.ts";
import { STELLE } from "../../zug/netz/stellengleise.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { bucheEinnahme } from "../../zug/statistik.ts";
import { schuttWagenAmBahnsteig } from "../../zug/strecke/bahnsteig.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { baueStrecke } from "../../zug/strecke/streckenplan.ts";
import { type Schuttabnehmer, wagenGewichtKg } from "../../zug/waren/waren.ts";
import { type Aktionsergebnis, KEINE_WAGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { baugleisAuftrag, offenerAuftrag } from "./schadstellen.ts";
import { mitAbnehmern } from "./schuttstaedte.ts";

/**
 * One board beside the track. A site the train can pass gives two entries with the same
 * schluessel, one for each end, while a dead end gives just one.
 */
interface Baustellentafel {
  schluessel: string;
  name: string;
  tafelM: number;
  /** weiter geht es hier nicht: der Zug fährt rückwärts weg */
  nurZurueck: boolean;
}

export interface BaustelleAmZug extends Bauauftrag {
  schluessel: string;
}

/**
 * wagen and fertig are filled in by schliesseArbeitAb, so they come only with a success.
 */
export interface Baustellenergebnis extends Aktionsergebnis {
  /** bewegte Stücke */
  wagen?: number;
  /** damit ist die Baustelle fertig */
  fertig?: boolean;
}

interface Schuttabgabe extends Aktionsergebnis {
  wagen?: number;
  /** unter 0 zahlt die Stadt */
  euro?: number;
}

export interface Schuttstadt extends Schuttabnehmer {
  name: string;
  /** steilste Steigung auf dem Weg dorthin */
  promille: number;
  /** Wagenladungen, die die Lok noch dazu hinaufbringt */
  hoechstens: number;
  /**
   * Differs from hoechstens being 0: here the present load alone is already over the limit. With
   * hoechstens 0 and zuSchwer false, the train still gets up, but not with one more loaded wagon.
   */
  zuSchwer: boolean;
  /** Wagenladungen, die am Bahnsteig neben der Lok Platz haben */
  bahnsteig: number;
}

export interface Schuttschaetzung {
  hier: number;
  hierZuSchwer: boolean;
  staedte: Schuttstadt[];
}

/** So weit voraus steht die Tafel in der Fahransicht. */
const VORAUS_M = 2000;
/** So weit dahinter lohnt es sich noch, zurückzusetzen. */
const DAHINTER_M = 200;

// --- Tafeln

const stellenJeStrecke = new WeakMap<readonly Streckensegment[], readonly Streckensegment[]>();

/** Die Schadstellen der Strecke; die Fahransicht fragt 20-mal in der Sekunde nach ihnen. */
function schadstellenAuf({ strecke }: Spiel): readonly Streckensegment[] {
  const { alleSegmente } = strecke;
  // The cache hangs on the identity of the segment array, so it stays right only while a changed
  // route brings a new array instead of changing the old one in place. The WeakMap lets old routes
  // be freed.
  let stellen = stellenJeStrecke.get(alleSegmente);
  if (!stellen) {
    stellen = alleSegmente.filter(({ type, params }) => type === "obstacle" && params.stelle_id !== undefined);
    stellenJeStrecke.set(alleSegmente, stellen);
  }
  return stellen;
}

/**
 * Shared by all calls that find no orders, hence readonly: an entry added here would show up in
 * each of them.
 */
const KEINE_TAFELN: readonly Baustellentafel[] = [];

/**
 * Builds a new list on each call and returns it sorted by position. baustelleVoraus depends on
 * that order to stop early.
 */
export function baustellenTafeln(spiel: Spiel): readonly Baustellentafel[] {
  if (!spiel.zustand.bauauftraege) return KEINE_TAFELN;
  const tafeln: Baustellentafel[] = [];
  const stelleAuf = (schluessel: string, nurZurueck: boolean, ...orte: number[]) => {
    const auftrag = offenerAuftrag(spiel, schluessel);
    // A damaged spot without an open order gets no board, so the boards go as soon as
    // offenerAuftrag stops returning the order.
    if (!auftrag) return;
    for (const tafelM of orte) tafeln.push({ schluessel, name: auftrag.name, tafelM, nurZurueck });
  };
  const { baugleis } = spiel.strecke;
  if (baugleis) stelleAuf(baugleisAuftrag(baugleis.variante), true, baugleis.tafelM);
  for (const { start, end, params } of schadstellenAuf(spiel)) {
    // A blocked spot can be reached from its start only, so it has one board there and the train
    // must reverse away. An open one can be approached from both ends and gets a board at start
    // and end.
    if (params.gesperrt) stelleAuf(STELLE + params.stelle_id, true, start);
    else stelleAuf(STELLE + params.stelle_id, false, start, end);
  }
  return tafeln.sort((a, b) => a.tafelM - b.tafelM);
}

/** Die nächste Tafel, an der die Lok steht; mit `schluessel` nur eine dieser Baustelle. */
function tafelAmZug(spiel: Spiel, schluessel?: string): Baustellentafel | undefined {
  const spitzeM = spiel.lokSpitzeM();
  const fern = ({ tafelM }: Baustellentafel) => Math.abs(tafelM - spitzeM);
  return baustellenTafeln(spiel)
    .filter((tafel) => fern(tafel) <= TAFEL_TOLERANZ_M && (schluessel ?? tafel.schluessel) === tafel.schluessel)
    .sort((a, b) => fern(a) - fern(b))[0];
}

function baustelleAmZug(spiel: Spiel): BaustelleAmZug | null {
  if (!spiel.steht || spiel.zustand.zugEntgleist) return null;
  const schluessel = tafelAmZug(spiel)?.schluessel;
  // No board in reach leaves schluessel undefined, which makes auftrag falsy too, and the result
  // is null.
  const auftrag = schluessel && offenerAuftrag(spiel, schluessel);
  return auftrag ? { schluessel, ...mitAbnehmern(spiel, auftrag) } : null;
}

/** Die nächste Tafel voraus; ist keine da, eine, die der Zug eben überfahren hat. */
function baustelleVoraus(spiel: Spiel): { name: string; abstandM: number } | null {
  const spitzeM = spiel.lokSpitzeM();
  let naechste: { name: string; abstandM: number } | null = null;
  // Relies on ascending positions. With the tip at 5000 m and boards at 4850 and 5900, the first
  // is noted with -150, then replaced by the second with 900. If the next board were at 8000, the
  // loop would stop there and keep 4850, so abstandM can be negative down to -200.
  for (const { name, tafelM } of baustellenTafeln(spiel)) {
    const abstandM = tafelM - spitzeM;
    if (abstandM > VORAUS_M) break;
    if (abstandM >= -DAHINTER_M) naechste = { name, abstandM };
    if (abstandM >= 0) break;
  }
  return naechste;
}

/** Warum der Zug an dieser Baustelle gerade nichts tun kann. */
export function baustellePruefen(spiel: Spiel, schluessel: string): string | null {
  if (!offenerAuftrag(spiel, schluessel)) return "Diese Baustelle gibt es nicht mehr";
  if (spiel.zustand.zugEntgleist) return "Der Zug ist entgleist";
  if (!spiel.steht) return "Erst anhalten";
  return tafelAmZug(spiel, schluessel) ? null : `Erst bis auf höchstens ${TAFEL_TOLERANZ_M} m an die Tafel fahren`;
}

// --- Bringen und abfahren

/** Stücke, die noch in die Wagen passen. */
function plaetzeAnDerBaustelle(spiel: Spiel, gut: string): number {
  return spiel.passtNoch(gut);
}

/**
 * Common end of delivering, loading and tipping back, called only once at least one piece has
 * moved. The markers are set again only while the order stays open, and saving comes last so that
 * it includes the closing of the order.
 */
function schliesseArbeitAb(spiel: Spiel, schluessel: string, wagen: number): Baustellenergebnis {
  const fertig = spiel.schliesseAuftragAb(schluessel);
  if (!fertig) spiel.setzeBaustellenMarken();
  spiel.speichern();
  return { erfolg: true, wagen, fertig };
}

function liefereAnBaustelle(spiel: Spiel, schluessel: string, gut: string, menge: number): Baustellenergebnis {
  const { zustand } = spiel;
  const hindernis = baustellePruefen(spiel, schluessel);
  const auftrag = zustand.bauauftraege?.[schluessel];
  if (hindernis || !auftrag) return lehneAb(hindernis ?? "");
  const imZug = postenVon(zustand, gut)?.menge ?? 0;
  // Pieces bound to a goods order must not be used up here. With 8 in the train and 5 bound, at
  // most 3 are delivered, even if menge is 10. With 5 and 5 the call is refused, and with none
  // aboard it falls through to the later refusal.
  const ungebunden = imZug - spiel.gebundeneMenge(gut);
  if (imZug > 0 && ungebunden <= 0) return lehneAb("Gehört einem Warenauftrag");
  const zahl = spiel.lokBleibtStehen(() => liefereMaterial(zustand, auftrag, gut, Math.min(menge, ungebunden)));
  if (zahl <= 0) return lehneAb(`Keine Wagen ${gut} im Zug oder nichts mehr nötig`);
  return schliesseArbeitAb(spiel, schluessel, zahl);
}

function ladeVonBaustelle(spiel: Spiel, schluessel: string, gut: string, menge: number): Baustellenergebnis {
  const { zustand } = spiel;
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const hindernis = baustellePruefen(spiel, schluessel);
  const auftrag = zustand.bauauftraege?.[schluessel];
  if (hindernis || !auftrag) return lehneAb(hindernis ?? "");
  const platz = plaetzeAnDerBaustelle(spiel, gut);
  if (platz < 1) return lehneAb("Kein Platz in offenen Wagen am Zug");
  const imZug = postenVon(zustand, SCHUTT);
  // The train's debris item carries a single origin, and that origin decides which cities take it.
  // Debris of two sites must therefore not be mixed; more from the same site may be added.
  if (imZug?.schutt && !istSchuttVon(imZug, auftrag)) {
    return lehneAb(`Erst den Schutt von „${imZug.schutt.von}“ abgeben – er geht in andere Städte`);
  }
  // The order is loaded together with the cities from mitAbnehmern, not as it stands in the game
  // state.
  const hier = mitAbnehmern(spiel, auftrag);
  const zahl = spiel.lokBleibtStehen(() => ladeSchutt(zustand, hier, gut, Math.min(menge, platz)));
  if (zahl <= 0) return lehneAb("Nichts mehr abzufahren");
  return schliesseArbeitAb(spiel, schluessel, zahl);
}

/** Kippt Schutt, der hier geladen wurde, wieder ab. */
function gibSchuttZurueck(spiel: Spiel, schluessel: string, menge: number): Baustellenergebnis {
  const { zustand } = spiel;
  const hindernis = baustellePruefen(spiel, schluessel);
  const auftrag = zustand.bauauftraege?.[schluessel];
  if (hindernis || !auftrag) return lehneAb(hindernis ?? "");
  const zahl = spiel.lokBleibtStehen(() => gibZurueck(zustand, auftrag, menge));
  if (zahl <= 0) return lehneAb("Kein Schutt von hier im Zug");
  return schliesseArbeitAb(spiel, schluessel, zahl);
}

/** Liefert den Schutt in einer Stadt ab, die ihn nimmt. */
function gibSchuttAb(spiel: Spiel, bahnhof: string): Schuttabgabe {
  const { zustand } = spiel;
  const zu = spiel.depotOffen();
  if (zu) return lehneAb(zu);
  const posten = postenVon(zustand, SCHUTT);
  if (!posten) return lehneAb("Kein Schutt im Zug");
  const jeStueck = schuttGebuehrJeStueck(zustand.zugLadung, bahnhof);
  if (jeStueck === undefined) return lehneAb("Diesen Schutt nimmt man hier nicht");
  if (!spiel.abladen().ok) return lehneAb("Erst am Bahnsteig halten");
  const { menge } = posten;
  // Rounded to cents once, on the total: 7 pieces at 0.333 make 2.331 and so 2.33. A negative rate
  // gives a negative sum, meaning the city pays.
  const euro = Math.round(menge * jeStueck * 100) / 100;
  if (zustand.spielerGeldEuro < euro) return lehneAb(`Das Geld reicht nicht für die Gebühr (${euro}\u00a0€)`);
  spiel.lokBleibtStehen(() => entnimmLadung(zustand, SCHUTT, menge));
  bezahle(spiel, euro);
  // Früher versprachen manche Städte, für den Schutt zu zahlen.
  bucheEinnahme(zustand.statistik, -euro);
  spiel.speichern();
  return { erfolg: true, wagen: menge, euro };
}

// --- Was die Lok schafft

/** Steigung unter der Lok, bergauf in Fahrtrichtung positiv. */
function steigungAnDerLokPromille(spiel: Spiel): number {
  // Measures at the middle of the locomotive with tender, not at its tip: with the tip at 1200 m
  // and a length of 20 m, it looks at 1190 m.
  const lokM = spiel.lokSpitzeM() - spiel.eigenschaften.laenge_mit_tender_m / 2;
  const steigung = spiel.strecke.segmenteAnPosition(lokM).find(({ type }) => type === "grade");
  // slope is a fraction, so 0.025 becomes 25 per mille. Without a grade segment the track counts
  // as level.
  return (steigung?.params.slope ?? 0) * 1000;
}

// Das Fenster der Baustelle fragt bei jedem Zeichnen nach den Wegen in alle Städte.
const anstiege = new Kurzspeicher<number>(32);
// The remembered gradients come from the route data and would be stale once that data changes.
beiDatenwechsel(() => anstiege.leere());

function steilstePromille({ strecke, zustand }: Spiel, nach: string): number {
  const von = strecke.startBahnhof;
  // The key holds everything variable that goes into baueStrecke. A new unlock can open another
  // route, and it gives a new key instead of an old answer.
  const marke = [von, nach, ...zustand.freischaltungen].join("|");
  const bekannt = anstiege.hole(marke);
  // Compared with undefined because 0 is a valid remembered value for a route that never climbs.
  if (bekannt !== undefined) return bekannt;
  // If no route can be built, the list is empty and the result is 0. Falling stretches also count
  // as 0, since the search for the maximum starts there.
  const steigungen = baueStrecke(von, nach, zustand.freischaltungen, false)?.steigungen ?? [];
  return anstiege.merke(
    marke,
    steigungen.reduce((steilste, { promille }) => Math.max(steilste, promille), 0),
  );
}

/** Wer nur zurück kann, fährt das Gefälle unter der Lok andersherum. */
function anstiegBeimAnfahren(spiel: Spiel, schluessel: string): number {
  const promille = steigungAnDerLokPromille(spiel);
  // At -12 per mille a dead end means reversing up 12, while at +12 reversing runs downhill and
  // counts as 0. Where both directions are open, the absolute value takes the worse case.
  return tafelAmZug(spiel, schluessel)?.nurZurueck ? Math.max(0, -promille) : Math.abs(promille);
}

/**
 * Uses one calculation for starting from here and for the way to each city; only the gradient
 * differs. Returns null when the order is no longer open.
 */
function schuttAbschaetzung(spiel: Spiel, schluessel: string): Schuttschaetzung | null {
  const { zustand, eigenschaften: lok } = spiel;
  const auftrag = offenerAuftrag(spiel, schluessel);
  if (!auftrag) return null;
  const vorratKg = zustand.zugWasserKg + zustand.zugKohleKg;
  const lastKg = rechneAnhaengelastKg(zustand);
  const schafft = (promille: number) => {
    const hoechstKg = rechneHoechstlastKg(lok, vorratKg, promille);
    // Only whole wagons count. With a limit of 500 t, a load of 440 t and 25 t per loaded wagon,
    // the 60 t left allow 2. An overloaded train would give a negative number, which is raised to
    // 0 and reported through zuSchwer.
    const hoechstens = Math.max(0, Math.floor((hoechstKg - lastKg) / wagenGewichtKg(SCHUTT)));
    return { hoechstens, zuSchwer: hoechstKg < lastKg };
  };
  const hier = schafft(anstiegBeimAnfahren(spiel, schluessel));
  return {
    hier: hier.hoechstens,
    hierZuSchwer: hier.zuSchwer,
    staedte: (mitAbnehmern(spiel, auftrag).abnehmer ?? []).map((stadt) => {
      const { bahnhof } = stadt;
      const promille = steilstePromille(spiel, bahnhof);
      const bahnsteigM = perronM(bahnhof);
      return {
        ...stadt,
        name: zielName(bahnhof),
        promille,
        ...schafft(promille),
        bahnsteig: schuttWagenAmBahnsteig(lok.laenge_mit_tender_m, bahnsteigM),
      };
    }),
  };
}

/**
 * Each function listed takes the game as its first argument. Helpers such as tafelAmZug and
 * schliesseArbeitAb stay inside the module.
 */
export const baustellenMethoden = {
  baustelleAmZug,
  baustelleVoraus,
  mitAbnehmern,
  liefereAnBaustelle,
  ladeVonBaustelle,
  gibSchuttZurueck,
  gibSchuttAb,
  steigungAnDerLokPromille,
  schuttAbschaetzung,
};
