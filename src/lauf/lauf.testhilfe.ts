// Kleiner Zug für Tests der Fahrphysik: eine Lok ohne Besonderheiten auf gerader, ebener Strecke.

import { setzeSpieldaten } from "../zug/daten/spieldaten.ts";
import type { Elektroantrieb } from "../zug/lok/elektro.ts";
import { type Lokmodell, zugtypen } from "../zug/lok/lokModelle.ts";
import { neuesPersonal } from "../zug/personal/personal.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { neueStatistik } from "../zug/statistik.ts";
import { Strecke, type Streckensegment } from "../zug/strecke/strecke.ts";
import type { Gueterwagen } from "../zug/wagen/zugreihe.ts";
import { erzeugeKontext, type Kontext, rechneAnhaengelastKg } from "./kontext.ts";
import { erzeugeLauf } from "./laufzustand.ts";

/**
 * The whole weight rests on the driven axles and no weight shifts from the tender, which keeps
 * sums in tests easy to follow. The object is shared, so a test that needs another loco should
 * spread it into a new one, as elektrischeTestlok does, rather than change it.
 */
export const testlok: Lokmodell = {
  name: "Testlok",
  gattung: "C",
  jahr: 1890,
  beschreibung: "",
  achsfolge: "C",
  traktionsleistung_ps: 400,
  max_speed_kmh: 60,
  gewicht_lok_kg: 40_000,
  gewicht_anhaenger_fix_kg: 12_000,
  gewicht_auf_antriebsachsen_kg: 40_000,
  tender_weight_transfer_fraction: 0,
  laenge_mit_tender_m: 14,
  hoehe_schwerpunkt_m: 1.5,
  default_trailer_cog_height_m: 1.5,
  kohle_max_kg: 3000,
  wasser_max_kg: 8000,
  kohle_verbrauch_pro_stunde_kg: 500,
  wasser_verbrauch_pro_stunde_kg: 3500,
  start_sequenz: [],
  stop_sequenz: [],
  abkuehlzeit_s: 3600,
  bremse: { art: "spindel", wo: "beide" },
  triebwerk: { zylinder_mm: 440, hub_mm: 600, treibrad_mm: 1300, kesseldruck_bar: 10 },
  kessel: { wasser_kg: 4000 },
};

/**
 * Default drive of elektrischeTestlok; a test can hand in its own instead.
 */
export const testdrehstrom: Elektroantrieb = {
  gaenge_kmh: [18, 36],
  stundenleistung_kw: 220,
  dauerleistung_kw: 170,
  anlass_stufen: 8,
  spannung_v: 750,
  frequenz_hz: 40,
  wirkungsgrad: 0.84,
  hilfsbetriebe_kw: 3,
  motoren: 2,
  buegel: 2,
};

/** Die Testlok mit Motoren statt Kessel und Zylindern. */
export const elektrischeTestlok = (elektro = testdrehstrom): Lokmodell => ({
  ...testlok,
  triebwerk: undefined,
  kessel: undefined,
  elektro,
});

/** Ein Zeichen je Wagen: "b" mit Bremserhaus, sonst ohne. */
export function gueterwagen(bild: string): Gueterwagen[] {
  // Numbers start at 1: "b--b" gives wagons 1 to 4, with cabins on 1 and 4. Each wagon gets its
  // own empty load list, and an empty pattern gives no wagons.
  return [...bild].map((zeichen, i) => ({ nr: i + 1, art: "offen", bremserhaus: zeichen === "b", ladung: [] }));
}

/** Ein Stand mit allem, was der fahrende Zug liest; die Lok steht unter Dampf und mit angelegten Bremsen. */
export function baueZustand(zug: Partial<Spielzustand> = {}): Spielzustand {
  // The game data must be loaded before this call: without an entry for the id, lok is undefined
  // and reading its water capacity throws.
  const id = zug.aktuellerZugtypName ?? "rocket";
  const lok = zugtypen[id];
  // Water, coal and sand are filled from the capacities of the chosen loco; one without a sandbox
  // gets 0 kg.
  const zustand: Partial<Spielzustand> = {
    spielerGeldEuro: 10_000,
    aktuellerBahnhofName: "",
    zugStehtInBahnhof: false,
    streckeName: "",
    streckeRichtungVorwaerts: true,
    streckePositionM: 500,
    streckeAbgeschlossen: false,
    zugGeschwindigkeitMs: 0,
    zugGashebel: 0,
    zugBremse: 1,
    zugMotorkraftNominalN: 0,
    zugEntgleist: false,
    zugMotorAn: true,
    fahrtrichtung: 1,
    reisezeit: 0,
    aktuellerZugtypName: id,
    besesseneZugtypen: [id],
    zugWasserKg: lok.wasser_max_kg,
    zugKohleKg: lok.kohle_max_kg,
    zugSandKg: lok.sandkasten_kg ?? 0,
    letzterBetriebUnix: 0,
    lokZustand: {},
    lokStreckeM: {},
    ausbesserung: null,
    ausruestung: {},
    zugAnhaengerGewichtKg: 0,
    zugAnhaengerSchwerpunktHoeheM: lok.default_trailer_cog_height_m,
    steilstesBefahrenesPromille: 0,
    depotwagen: false,
    personenwagen: [],
    gueterwagen: [],
    zugLadung: [],
    bahnhofLager: {},
    freischaltungen: [],
    konzessionen: [],
    reisende: [],
    personal: neuesPersonal(),
    untersuchungSignale: 0,
    untersuchungBisUnix: 0,
    besuchteBahnhoefe: [],
    bedienteBahnhoefe: {},
    bekannteAbschnitte: [],
    betriebFahrten: 0,
    betriebStreckeM: 0,
    statistik: neueStatistik(),
    entgleisungsDauerS: 0,
  };
  // The caller's values come last and win. The merge is shallow: a given ausruestung or personal
  // replaces the default as a whole, and a key passed as undefined wipes out its default. The
  // trailing weight stays 0 even when wagons are passed; baueKontext works it out itself.
  return { ...zustand, ...zug } as Spielzustand;
}

/**
 * Builds a context that physics rules can be tried on without loading a route. Loco data, state,
 * line, trailing load and total mass are set up in that order, because the later ones read the
 * earlier ones.
 */
export function baueKontext(
  zug: Partial<Spielzustand> = {},
  lok: Lokmodell = testlok,
  segmente: Streckensegment[] = [],
): Kontext {
  // Has to come before baueZustand, which looks up the loco under "rocket" when the caller names
  // no type.
  setzeSpieldaten({ zugtypen: { rocket: lok } });
  const zustand = baueZustand(zug);
  const strecke = new Strecke();
  strecke.laengeM = 100_000;
  // Both fields hold the same array, so a change made through one shows in the other.
  strecke.segmente = strecke.alleSegmente = segmente;
  const kontext = erzeugeKontext(zustand, erzeugeLauf(), strecke);
  // Overwrites any weight given in zug with the one worked out from the wagons, and has to stand
  // before the sum below, which includes it.
  zustand.zugAnhaengerGewichtKg = rechneAnhaengelastKg(zustand);
  // Taken from the context and not from the lok parameter, so the mass fits the loco that the
  // rules will read.
  const { gewicht_lok_kg, gewicht_anhaenger_fix_kg } = kontext.eigenschaften;
  // A new run starts with mass 0, so it is filled in here. With testlok's own figures and nothing
  // hung on: 40,000 + 12,000 + 8,000 water + 3,000 coal = 63,000 kg. The sum is made once; a test
  // that changes stocks or wagons afterwards has to adjust it.
  kontext.lauf.gesamtmasseKg =
    gewicht_lok_kg +
    gewicht_anhaenger_fix_kg +
    zustand.zugWasserKg +
    zustand.zugKohleKg +
    zustand.zugSandKg +
    zustand.zugAnhaengerGewichtKg;
  return kontext;
}
