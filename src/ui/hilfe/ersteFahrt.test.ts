/*
 * Plays the train game through its advice and checks that the advice fits the situation and, when
 * followed, brings the train in whole. The game state and a freshly computed deal go through
 * liesFahrtlage into a Fahrtlage, from which waehleRat picks a Rat. Some tests let a simulated
 * reader move the controls according to the words of the notice, others hand waehleRat an edited
 * Fahrtlage directly. The deal found in beforeAll supplies the default goods and stop for later
 * tests, so it has to exist first. The faked clock is shared too: a time set in one test lasts
 * until another sets it.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { RUHIGES_WETTER } from "../../lauf/wetter/wetterrechnung.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { bewerteStrecke } from "../../spiel/auskunft/streckenurteil.ts";
import { uebernimmWetter } from "../../spiel/fahrt/zugwetter.ts";
import { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel.testhilfe.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { BAUGLEIS } from "../../zug/netz/varianten.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import type { Modus } from "../start/ansichten.ts";
import { waehleRat } from "./ersteFahrt.ts";
import type { Geschaeft } from "./erstesGeschaeft.ts";
import { type Fahrtlage, liesFahrtlage } from "./fahrtlage.ts";
import { gleicherRat, type Rat } from "./rat.ts";
import { sucheVorwissen } from "./vorwissen.ts";

/**
 * Played on step by step by the test that leads from the first screen to the profit; the later
 * tests build a game of their own under the same name, so their changes don't reach this one.
 */
let spiel: Spiel;
/**
 * Read long after setup: kaufe takes its default goods from here and findeBahnsteig its station
 * name. Both fit only games that start at the default place, so tests starting elsewhere look up
 * their own deal and pass the goods explicitly.
 */
let geschaeft: Geschaeft;

/**
 * Runs the search through to its end in one go. The result can lack a deal, which is why callers
 * that count on one add an exclamation mark.
 */
const sucheGeschaeft = (spiel: Spiel) => rechneDurch(sucheVorwissen(spiel)).geschaeft;

/**
 * Searches for the deal anew on each call, so the result reflects the cargo, weather and clock of
 * this moment. Two calls with different modes on an unchanged game show the same situation from
 * two views.
 */
function lageVon(spiel: Spiel, modus: Modus = "fahrt"): Fahrtlage {
  return liesFahrtlage(spiel, spiel.anzeige(), modus, rechneDurch(sucheVorwissen(spiel)));
}
/**
 * Passes no previous advice, unlike the driving loops below, which hand the last Rat back in. Each
 * answer here therefore depends on the game and the view alone.
 */
const rat = (modus: Modus) => waehleRat(lageVon(spiel, modus));

/**
 * The station is prepared before its price list is read. The list gives a price per wagon while
 * kaufe wants one per piece, hence the division: 600 for a wagon of 20 pieces would be 30 each. A
 * refused purchase fails right here instead of showing up later as puzzling advice. The default
 * goods are evaluated at call time, after beforeAll has filled them in.
 */
function kaufe(spiel: Spiel, menge: number, gut = geschaeft.gut): void {
  spiel.bereiteBahnhofVor();
  const { preis_pro_waggon } = holeBahnhofsdatei(spiel.zustand.aktuellerBahnhofName)!.gueter!.kaufen![gut];
  expect(spiel.kaufe(gut, menge, preis_pro_waggon / stueckeJeWagen(gut))).toBe(true);
}

/**
 * Amount that fills one wagon of the type these goods travel in; used wherever a deal names no
 * smaller teilmenge.
 */
const wagenVoll = (gut: string) => fassungVonArt(gut, wagenartVon(gut)!);

/**
 * Finds the platform as a stretch with start and end along the track. The route must contain the
 * stop of the shared deal, otherwise the result is undefined despite the exclamation mark.
 */
const findeBahnsteig = ({ strecke }: Spiel) =>
  strecke.segmente.find(({ type, params }) => type === "station" && params.name === geschaeft.halt)!;

// Only Date is faked. Real timers keep running, so asynchronous setup that waits on one can still
// finish. The clock has to be set before the game is created, since what the game shows depends on
// it.
beforeAll(async () => {
  // Ob das Signal vor Muttenz Fahrt zeigt, hängt an der Uhr.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-06-15T10:00:00Z") });
  // The order matters: two seconds are played before the deal is looked up, so the search sees a
  // game that has already run. If it found nothing, the first test would report it.
  spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  geschaeft = sucheGeschaeft(spiel)!;
});
// Gives the real Date back to whatever runs afterwards in the same process; void drops the
// returned object so that the hook yields nothing.
afterAll(() => void vi.useRealTimers());

// Checks the premise of the tests that reuse this deal: profit above 100 euros, more than a
// kilometre to go, and a destination that really buys the goods. A missing station or price list
// ends as undefined in the optional chain and fails the last check.
it("findet gleich am Anfang ein Geschäft, das sich lohnt und zu bezahlen ist", () => {
  expect(geschaeft.gewinnEuro).toBeGreaterThan(100);
  expect(geschaeft.km).toBeGreaterThan(1);
  expect(holeBahnhofsdatei(geschaeft.halt)?.gueter?.verkaufen?.[geschaeft.gut]).toBeDefined();
});

// One continuous story: each step starts from the state the previous one left, so lines can't be
// reordered or dropped singly. Asking for another view doesn't touch the game, which is why "los"
// and "bremse" both hold for the same loaded, braked train.
it("führt vom ersten Schirm bis zum Gewinn", () => {
  const { gut, haltName } = geschaeft;
  expect(rat("fahrt")).toMatchObject({ regel: "willkommen", text: expect.stringContaining(haltName) });
  expect(rat("bahnhof")).toMatchObject({ regel: "kaufen", titel: `Kauf ${gut}` });

  const menge = 20;
  kaufe(spiel, menge);
  expect(rat("bahnhof")?.regel).toBe("los");
  expect(rat("fahrt")?.regel).toBe("bremse");
  spiel.setzeBremse(0);
  expect(rat("fahrt")?.regel).toBe("gas");
  spiel.setzeGas(50);
  spieleWeiter(spiel, 60);
  expect(rat("fahrt")?.regel).toBe("unterwegs");
  expect(rat("depot")?.regel).toBe("los");

  const { zustand } = spiel;
  // Jumps to the middle of the platform instead of driving there: a platform from 4000 to 4200
  // would put the train at 4100. Speed and levers are set to match, and three seconds of play let
  // the game take in the new position before the advice is asked for.
  const { start, end } = findeBahnsteig(spiel);
  zustand.streckePositionM = (start + end) / 2;
  zustand.zugGeschwindigkeitMs = 0;
  spiel.setzeGas(0);
  spiel.setzeBremse(100);
  spieleWeiter(spiel, 3);
  expect(rat("fahrt")?.regel).toBe("angekommen");
  // Wer noch unter Dampf steht, wäre weg, ehe das Menü offen ist.
  spiel.setzeGas(20);
  expect(rat("fahrt")?.regel).toBe("stehenbleiben");
  spiel.setzeGas(0);
  spiel.bereiteBahnhofVor();
  expect(rat("bahnhof")?.regel).toBe("verkaufen");
  expect(spiel.verkaufe(gut, menge)).toBe(true);
  // Kept in a variable because both the wording and the settlement of the same Rat are checked. A
  // missing abrechnung gives undefined, which fails the comparison as well.
  const fertig = rat("bahnhof");
  expect(fertig).toMatchObject({ regel: "fertig", text: expect.stringContaining(gut) });
  expect(fertig?.abrechnung?.gewinnEuro).toBeGreaterThan(0);
});

/** Was auf dem Zettel steht, und wohin ein folgsamer Spieler darauf die Hebel legt; `voll` ist sein Gas auf freier Strecke. */
const HANDGRIFFE: [RegExp, (spiel: Spiel, voll: number) => void][] = [
  [/„rückwärts“/, (spiel) => spiel.setzeFahrtrichtung(-1)],
  [/„vorwärts“/, (spiel) => spiel.setzeFahrtrichtung(1)],
  [/Gas weg/, (spiel) => spiel.setzeGas(0)],
  [/lös die Bremse|nach unten/i, (spiel) => spiel.setzeBremse(0)],
  [/nach oben|wieder Gas/, (spiel, voll) => spiel.setzeGas(voll)],
  [/etwas Gas/, (spiel) => spiel.setzeGas(40)],
  [/ganz wenig Gas/, (spiel) => spiel.setzeGas(20)],
  [/\bbrems\b(?! weiter)/i, (spiel) => stelle(spiel, 0, 60)],
  [/Brems stärker/, (spiel) => stelle(spiel, 0, 100)],
];
/** Bis er gelesen und gegriffen hat */
const BRAUCHT_S = [4, 6, 5];

/**
 * Sets both levers, so an instruction that goes through here replaces whatever an earlier one did
 * to gas or brake.
 */
function stelle(spiel: Spiel, gas: number, bremse: number): void {
  spiel.setzeGas(gas);
  spiel.setzeBremse(bremse);
}

/** Liest einen Zettel nach dem anderen; die Meter darauf ändern sich ständig und sind nichts Neues. */
function neuling(spiel: Spiel, voll: number): (s: number, text: string) => void {
  // Three pieces of memory live between calls: the notice last acted on, the one being read with
  // the time it will be finished, and a counter that picks the next reading time.
  let gelesen = "";
  let liest = { text: "", bisS: 0 };
  let zettel = 0;
  return (s, text) => {
    // Acts on the notice as it was when reading began, even if another is up by now; that delay is
    // what the advice has to tolerate. Matching entries run in table order and later ones win:
    // "Brems stärker" also matches the plain braking entry, so the brake goes to 60 and then to
    // 100.
    if (liest.text && s >= liest.bisS) {
      for (const [worte, greife] of HANDGRIFFE) if (worte.test(liest.text)) greife(spiel, voll);
      gelesen = liest.text;
      liest = { text: "", bisS: 0 };
    }
    // "noch 350 m" and "noch 340 m" become the same text. Speeds such as "20 km/h" stay in, so a
    // changed speed does count as something new.
    const neu = text.replace(/\d+ m\b/g, "");
    // A new notice is taken up only when none is being read, and one already acted on isn't read
    // again while it stays up. Reading times rotate through 4, 6 and 5 seconds: notices begun at
    // 0, 4 and 10 are finished at 4, 10 and 15, and the fourth takes 4 seconds again.
    if (!liest.text && neu !== gelesen) liest = { text: neu, bisS: s + BRAUCHT_S[zettel++ % BRAUCHT_S.length] };
  };
}

/** Bremst erst, als der Bahnsteig schon hinter ihm liegt; steht er dann, ist er belehrt. */
function faehrtVorbei(spiel: Spiel, bisEndeM: number): boolean {
  const kmh = spiel.zustand.zugGeschwindigkeitMs * 3.6;
  // bisEndeM is the distance from the nose of the engine to the end of the platform, negative once
  // it is beyond. The driver notices only when he is more than 25 m past.
  const vorbei = bisEndeM < -25;
  // Before that he holds about 35 km/h while more than 700 m remain and about 14 afterwards. At 30
  // km/h he gives 60 gas with 900 m to go, but rolls without gas at 500 m. Once past, gas goes to
  // 0 and the brake to 100.
  stelle(spiel, !vorbei && kmh < (bisEndeM > 700 ? 35 : 14) ? 60 : 0, vorbei ? 100 : 0);
  // True means he still goes his own way. It turns false when he is past and practically at a
  // standstill, and from then on he follows the notices.
  return !vorbei || kmh > 0.5;
}

/** Was daneben in der Vorschau steht, darf der Zettel nicht bestreiten. */
function pruefeAnVorschau({ vorschau }: Anzeigestand, text: string): void {
  // Applies only while some entry of the preview says a stop is possible; otherwise the notice may
  // well say that the stop has been missed.
  if (vorschau.some(({ detail }) => detail.endsWith("Halt möglich"))) expect(text).not.toMatch(/verpasst|hinter dir/);
}

/** Hat zurückgesetzt und dabei den Bahnsteig wieder verlassen; hier geht es zu ihm bergauf. */
function setztZuWeitZurueck(spiel: Spiel, bisEndeM: number): boolean {
  // Puts the nose 600 m before the end of the platform wherever it was: with 2000 m to go the
  // train moves forward by 1400. It then rolls backwards at 3 m/s, about 11 km/h, with both levers
  // at 0. Returning false makes this a single intervention.
  const { zustand } = spiel;
  zustand.streckePositionM += bisEndeM - 600;
  zustand.zugGeschwindigkeitMs = -3;
  spiel.setzeFahrtrichtung(-1);
  stelle(spiel, 0, 0);
  return false;
}

// The columns are the name, the time of day in UTC, the gas used on open track, the value given to
// the signals, the stubborn phase, and words that must turn up along the way. A stubborn phase of
// () => false ends in the first step, so that driver obeys from the start.
it.each([
  [
    "bei Nacht mit vollem Gas fährt und ein rotes Signal trifft",
    "23:00",
    100,
    40,
    () => false,
    ["Gleisbaustelle", "Fahrt frei"],
  ],
  ["bei Tag freie Fahrt hat", "10:00", 85, 0, () => false, ["Gleisbaustelle", "Gleich kommt"]],
  ["erst am Bahnsteig vorbeifährt", "10:00", 70, 0, faehrtVorbei, ["Muttenz verpasst", "„rückwärts“"]],
  ["zu weit zurücksetzt", "10:00", 70, 0, setztZuWeitZurueck, ["Muttenz liegt vor dir", "„vorwärts“"]],
])("bringt heil und ohne Widerspruch ans Ziel, wer %s", async (_, uhr, voll, rotS, eigensinn, gesagt) => {
  vi.setSystemTime(`2026-06-15T${uhr}:00Z`);
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, wagenVoll(geschaeft.gut));
  const { end } = findeBahnsteig(spiel);
  const { lauf, strecke, zustand } = spiel;
  // All signals of this route get the same fixed entry, which takes the clock out of what they
  // show. Only the case with 40 expects to hear "Fahrt frei".
  for (const { type, params } of strecke.segmente) if (type === "signal") lauf.festeSignale![params.signalOrt!] = rotS;
  const lies = neuling(spiel, voll);
  const saetze = new Set<string>();
  // Times at which braking and giving gas were last advised. The starting values lie 100 apart so
  // that the check below holds before either has been said.
  const zuletztS = { bremsen: -100, gas: -200 };
  let rat: Rat | null = null;
  let eigensinnig = true;
  let s = 0;
  // Up to 900 seconds in half-second steps. The loop also ends when time runs out, so arrival is
  // asserted separately after it.
  for (; s < 900 && rat?.regel !== "angekommen"; s += 0.5) {
    spieleWeiter(spiel, 0.5);
    const stand = spiel.anzeige();
    // The previous Rat goes back in, so the choice can take into account what is already on the
    // notice.
    rat = waehleRat(lageVon(spiel), rat);
    const text = `${rat?.titel}: ${rat?.text}`;
    saetze.add(text);
    pruefeAnVorschau(stand, text);
    // Telling the player to cut the gas makes sense only while the lever is still up.
    if (/Gas weg/.test(text)) expect(stand.gashebelProzent, text).toBeGreaterThan(0);
    if (/\bbrems\b/i.test(text)) zuletztS.bremsen = s;
    if (/\bgib\b/i.test(text)) zuletztS.gas = s;
    // Steht der Zug, ist das Bremsen erledigt.
    if (spiel.steht) zuletztS.bremsen = -100;
    // Braking and gas must not be advised within 4 seconds of each other, as no reader could
    // follow that. Braking at 10 and gas at 14 fails, gas at 14.5 passes, and one text asking for
    // both gives 0 and fails.
    expect(Math.abs(zuletztS.bremsen - zuletztS.gas), `${s} s, ${text}`).toBeGreaterThan(4);
    // Once eigensinn has returned false it isn't called again, since the assignment
    // short-circuits. The reader takes over in that same step, so the two don't both move the
    // levers in one step unless the handover happens.
    eigensinnig &&= eigensinn(spiel, end - spiel.lokSpitzeM());
    if (!eigensinnig) lies(s, text);
    expect(zustand.zugEntgleist, `${s} s, ${text}`).toBe(false);
  }
  expect(rat?.regel).toBe("angekommen");
  expect(zustand.untersuchungSignale).toBe(0);
  for (const worte of gesagt) expect([...saetze].join(" ")).toContain(worte);
});

/** Stellt das Handrad, wie es auf dem Zettel steht, bis der Zug da ist. */
function drehtAmHandrad(spiel: Spiel, hoechstensS: number): { rat: Rat | null; saetze: Set<string> } {
  // Collects each distinct wording once; the callers search this set for phrases that must or must
  // not have appeared.
  const saetze = new Set<string>();
  let rat: Rat | null = null;
  // The instruction now showing and since when. It holds only the part about the speed, so other
  // words may change around it without restarting the wait.
  let zettel = { text: "", seitS: 0 };
  for (let s = 0; s < hoechstensS && rat?.regel !== "angekommen"; s += 0.5) {
    spieleWeiter(spiel, 0.5);
    rat = waehleRat(lageVon(spiel), rat);
    const text = `${rat?.titel}: ${rat?.text}`;
    saetze.add(text);
    pruefeAnVorschau(spiel.anzeige(), text);
    // "auf 20 km/h rückwärts" gives 20 and a filled second group, which becomes a target of -20.
    // The whole match is compared, so the same number in the other direction counts as a new
    // instruction.
    const rad = /auf (\d+) km\/h( rückwärts)?/.exec(text);
    if (rad?.[0] !== zettel.text) zettel = { text: rad?.[0] ?? "", seitS: s };
    // Turns the wheel only after the instruction has stood unchanged for 5 seconds: first seen at
    // 10, it is followed at 15.
    if (rad && s - zettel.seitS >= 5) spiel.setzeSollTempo(Number(rad[1]) * (rad[2] ? -1 : 1));
  }
  return { rat, saetze };
}

// Distance past the end of the platform and the seconds allowed for getting back. The tight limits
// make a needlessly slow approach fail, not just a failed one.
it.each([
  [600, 180],
  [100, 90],
])("lässt den Lokführer aus %i m Entfernung rasch zum verpassten Halt zurücksetzen", async (hinterM, hoechstensS) => {
  const spiel = await neuesTestspiel({
    zustand: ({ personal }) => Object.assign(personal.lokfuehrer, { angestellt: true }),
  });
  spieleWeiter(spiel, 2);
  kaufe(spiel, wagenVoll(geschaeft.gut));
  const { end } = findeBahnsteig(spiel);
  // Places the nose exactly hinterM beyond the end of the platform, whatever the length of the
  // train. The ride itself is skipped, so kaufBahnhof is cleared by hand.
  spiel.zustand.streckePositionM += end + hinterM - spiel.lokSpitzeM();
  spiel.zustand.kaufBahnhof = undefined;
  spiel.setzeSteuerung(true);
  expect(drehtAmHandrad(spiel, hoechstensS).rat?.regel).toBe("angekommen");
  // Unloading has to work as well: the advice saying "angekommen" alone wouldn't prove that the
  // train stands where goods can be delivered.
  expect(spiel.abladen().ok).toBe(true);
});

/** Kurz hinter Muttenz, auf dem Gleis, das vor dem Adlertunnel endet; dort liegt noch Schutt. */
async function aufDemBaugleis(): Promise<Spiel> {
  // The order needs no deliveries but has two loads of Schutt to take away. Its key joins art and
  // ziel, and the unlock entry repeats that key, so the three have to be changed together.
  const baustelle = { art: "ausbau", ziel: "adlertunnel", name: "Adlertunnel", bahnhoefe: ["Muttenz", "Liestal"] };
  const spiel = await neuesTestspiel({
    ort: "Muttenz",
    ziel: `${BAUGLEIS}adlertunnel`,
    zustand: (z) => {
      const bauauftraege = {
        "ausbau:adlertunnel": { ...baustelle, gesamtWagen: 3, liefern: {}, abfahren: { Schutt: 2 } },
      };
      Object.assign(z, { bauauftraege, freischaltungen: ["bauauftrag:ausbau:adlertunnel"] });
      z.personal.lokfuehrer.angestellt = true;
    },
  });
  spieleWeiter(spiel, 2);
  const { zustand } = spiel;
  // Moving the position doesn't by itself say that the train has left the station, so the two
  // station fields are changed along with it.
  zustand.streckePositionM += 600;
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  return spiel;
}

it("führt an die Tafel einer Baustelle und rückwärts zurück, nie gegen den Prellbock", async () => {
  const spiel = await aufDemBaugleis();
  const lies = neuling(spiel, 60);
  const saetze = new Set<string>();
  let rat: Rat | null = null;
  // Being at a station counts as the end only after 100 seconds, so an early hit can't pass for
  // the way out and back. The limit of 900 seconds stops a train that doesn't return.
  for (let s = 0; s < 900 && !(s > 100 && spiel.bahnhofHier()); s += 0.5) {
    spieleWeiter(spiel, 0.5);
    rat = waehleRat(lageVon(spiel), rat);
    saetze.add(`${rat?.titel}: ${rat?.text}`);
    lies(s, `${rat?.titel}: ${rat?.text}`);
  }
  const { zugEntgleist, festgefahren } = spiel.zustand;
  expect([spiel.bahnhofHier(), zugEntgleist, festgefahren]).toEqual(["Muttenz", false, undefined]);
  // The same opening must appear with both kinds of control; only the instruction after the colon
  // differs, once for the levers and once for the handwheel.
  const oben = "An der Baustelle: Oben unter „Baustelle ›“ lädst du ab und auf, dann geht es zurück nach Muttenz:";
  expect([...saetze].join(" ")).toContain(`${oben} Tipp neben dem Gas auf „rückwärts“.`);

  // A second, untouched game, because the first has already made the trip.
  const mitLokfuehrer = await aufDemBaugleis();
  mitLokfuehrer.setzeSteuerung(true);
  const gelesen = [...drehtAmHandrad(mitLokfuehrer, 700).saetze].join(" ");
  expect([mitLokfuehrer.bahnhofHier(), mitLokfuehrer.zustand.zugEntgleist]).toEqual(["Muttenz", false]);
  expect(gelesen).toContain(`${oben} Dreh das Handrad nach links auf 20 km/h rückwärts.`);
});

it.each(["Remscheid", "Bochum"])("lässt einen neuen Lokführer ab %s nicht am ersten Halt vorbeifahren", async (ort) => {
  const spiel = await neuesTestspiel({
    ort,
    zustand: (zustand) => {
      zustand.startort = ort;
      zustand.personal.lokfuehrer.angestellt = true;
    },
  });
  spieleWeiter(spiel, 2);
  // These goods belong to the deal at this starting place, so they are passed to kaufe explicitly.
  // A missing teilmenge means a full wagon.
  const { gut, halt, teilmenge } = sucheGeschaeft(spiel)!;
  kaufe(spiel, teilmenge ?? wagenVoll(gut), gut);
  expect(spiel.starteFahrt(streckenName(ort, halt))).toBe(true);
  spiel.setzeSteuerung(true);
  const { rat, saetze } = drehtAmHandrad(spiel, 700);
  expect(rat?.regel).toBe("angekommen");
  expect([...saetze].join(" ")).not.toContain("verpasst");
});

it("schickt auf die Karte, wo an der ersten Strecke niemand etwas kauft, auch nach dem Neuladen", async () => {
  const ort = "Bonn";
  const spiel = await neuesTestspiel({ ort, zustand: (zustand) => (zustand.startort = ort) });
  spieleWeiter(spiel, 2);
  const { gut, teilmenge, halt, haltName, anDerStrecke } = sucheGeschaeft(spiel)!;
  // Secures the premise: were the buyer on the current route, the advice to pick a destination
  // would prove nothing.
  expect(anDerStrecke).toBe(false);
  kaufe(spiel, teilmenge ?? wagenVoll(gut), gut);
  // The second game is built from the saved state alone. It must give the same advice, so what the
  // advice rests on has to be recoverable from that state.
  for (const gespielt of [spiel, new Spiel(spiel.zustand)]) {
    const text = expect.stringContaining(`wähl ${haltName} als Ziel`);
    expect(waehleRat(lageVon(gespielt))).toMatchObject({ regel: "ziel", text });
  }
  expect(spiel.starteFahrt(streckenName(ort, halt))).toBe(true);
  spieleWeiter(spiel, 0.5);
  expect(waehleRat(lageVon(spiel))?.regel).toBe("bremse");
});

it("schickt zu keinem Bahnhof hinter dem Ziel der Fahrt, wo gleich das Gleis endet", async () => {
  const spiel = await neuesTestspiel({ ort: "Bochum", zustand: (zustand) => (zustand.startort = "Bochum") });
  spieleWeiter(spiel, 2);
  kaufe(spiel, wagenVoll("Möbel"), "Möbel");
  // No stop on the current trip takes the furniture, so the advice has to name a different
  // destination instead of sending the player on.
  expect(lageVon(spiel).ankunft).toBeNull();
  expect(waehleRat(lageVon(spiel))).toMatchObject({ regel: "ziel", stelle: "Riemke" });
});

it("rät zu nichts, was die Karte der Lok bei Regen nicht zutraut", async () => {
  const spiel = await neuesTestspiel({ ort: "Remscheid", zustand: (zustand) => (zustand.startort = "Remscheid") });
  spieleWeiter(spiel, 2);
  const { gut, teilmenge, halt } = sucheGeschaeft(spiel)!;
  kaufe(spiel, teilmenge ?? wagenVoll(gut), gut);
  // Judges the route with the purchase already loaded, as the weight of the cargo counts. The
  // filtered list is compared with an empty one so that a failure prints the offending verdicts.
  const urteil = bewerteStrecke(spiel.zielAuskunft(streckenName("Remscheid", halt)));
  expect(urteil.filter(({ stufe }) => stufe === "steckt" || stufe === "halt")).toEqual([]);
});

/**
 * Overrides only what makes it snow and keeps the rest of the calm weather. A test below
 * recognises this object by identity, so a copy with equal values wouldn't count there.
 */
const SCHNEE = {
  ...RUHIGES_WETTER,
  temperaturC: -4,
  feuchte: 1,
  niederschlagMmH: 2,
  niederschlagsart: "schnee",
} as const;

/**
 * The date comes before the game is created and the weather right after, so the second that
 * follows is already played in it. Despite the name, a caller may pass calm weather.
 */
async function spielImSchnee(ort: string, tag = "2026-01-15", wetter: Wetter = SCHNEE): Promise<Spiel> {
  vi.setSystemTime(`${tag}T10:00:00Z`);
  const spiel = await neuesTestspiel({ ort, zustand: (zustand) => (zustand.startort = ort) });
  uebernimmWetter(spiel, wetter);
  spieleWeiter(spiel, 1);
  return spiel;
}

it("warnt wie die Karte, ehe ein Zug mit Reisenden auf Eis abfährt, und nennt ein Ziel, das er erreicht", async () => {
  const spiel = await spielImSchnee("Hagen");
  expect(spiel.haengeWagenAn(0).erfolg).toBe(true);
  spieleWeiter(spiel, 2);
  const rat = waehleRat(lageVon(spiel))!;
  expect(rat).toMatchObject({ regel: "hindernis", text: expect.stringContaining("als Ziel") });
  const urteil = bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text);
  // The first sentence of the advice must match a verdict of the map word for word. Splitting at a
  // full stop and space removes that stop, so "A. B." is compared as "A".
  expect(urteil).toContain(rat.text.split(". ")[0]);
});

// Three places in two weathers make six games. After the purchase the search runs again on the
// loaded train and must keep the same stop without finding an obstacle, or the player would be
// sent elsewhere with goods just bought.
it("findet auch am Berg ein Geschäft, wenn Laub liegt, bei Schnee mit weniger im Wagen, und bleibt nach dem Kauf dabei", async () => {
  for (const ort of ["Bern", "Luzern", "Remscheid"]) {
    for (const wetter of [RUHIGES_WETTER, SCHNEE]) {
      const spiel = await spielImSchnee(ort, "2026-11-14", wetter);
      const { gut, teilmenge, halt } = sucheGeschaeft(spiel)!;
      // Without a teilmenge the comparison fails, so in snow the deal has to state a reduced
      // amount.
      if (wetter === SCHNEE) expect(teilmenge).toBeLessThan(wagenVoll(gut));
      kaufe(spiel, teilmenge ?? wagenVoll(gut), gut);
      const lage = lageVon(spiel, "bahnhof");
      expect(lage).toMatchObject({ geschaeft: { halt }, hindernis: null });
    }
  }
});

it("lädt am Berg auch bei leichtem Schnee keinen ganzen Wagen voll, wenn darunter Laub liegen kann", async () => {
  const spiel = await spielImSchnee("Luzern", "2026-11-12", { ...SCHNEE, feuchte: 0.6, niederschlagMmH: 1.5 });
  const { gut, teilmenge } = sucheGeschaeft(spiel)!;
  expect(teilmenge).toBeLessThan(wagenVoll(gut));
});

it("lässt einen leeren Wagen stehen, mit dem die Ware auf Eis nicht ankäme, und sonst nicht", async () => {
  const spiel = await spielImSchnee("Bern");
  const { zustand } = spiel;
  expect(waehleRat(lageVon(spiel))?.regel).toBe("willkommen");
  // Adding and then removing the empty wagon is the only change between the three questions, which
  // ties the advice to that wagon.
  zustand.gueterwagen.push({ nr: 1, art: "offen", bremserhaus: false, ladung: [] });
  expect(waehleRat(lageVon(spiel))).toMatchObject({
    regel: "leererWagen",
    text: expect.stringContaining("Offener Wagen"),
  });
  expect(spiel.haengeGueterwagenAb(1).erfolg).toBe(true);
  expect(waehleRat(lageVon(spiel))?.regel).toBe("willkommen");
});

it("nimmt Ware, die keiner will, erst zum Kaufpreis zurück und sagt später, was sie noch bringt", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  const { zustand } = spiel;
  kaufe(spiel, 20);
  // Takes the real situation and removes the deal and both stops, as if nobody wanted the goods.
  // It is rebuilt on each call, so a moved clock takes effect; sonst comes last and can override
  // the rest.
  const ohneAbnehmer = (sonst: Partial<Fahrtlage> = {}) =>
    waehleRat({ ...lageVon(spiel, "bahnhof"), geschaeft: null, ankunft: null, halt: null, ...sonst });
  expect(ohneAbnehmer()).toMatchObject({
    regel: "zurueckgeben",
    text: expect.stringMatching(/bis \d\d:\d\d zum Kaufpreis/),
  });
  // One hour and one millisecond further, just beyond the full hour, after which the goods no
  // longer go back at the purchase price.
  vi.setSystemTime(Date.now() + 3_600_001);
  const spaeter = ohneAbnehmer()!;
  expect(spaeter).toMatchObject({ regel: "abgeben", text: expect.stringContaining("Zugführer") });
  // Wer sie braucht, steht dann schon da.
  const abseits = ohneAbnehmer({ schwerErreichbar: new Map([[geschaeft.gut, "Leopoldshöhe"]]) });
  expect(abseits).toMatchObject({ regel: "abgeben", text: expect.not.stringContaining("Zugführer") });
  // The dot is a German thousands separator: "1.234" becomes 1234. The whitespace class also
  // accepts a non-breaking space before the euro sign.
  const euro = Number(/noch ([\d.]+)\s€/.exec(spaeter.text)![1].replace(".", ""));
  const vorher = zustand.spielerGeldEuro;
  expect(spiel.gebeAb(geschaeft.gut, 20)).toBe(true);
  // A precision of -0.5 allows a difference of about 1.58 euros, half of 10 to the power 0.5. That
  // leaves room for the rounded amount on the notice.
  expect(zustand.spielerGeldEuro - vorher).toBeCloseTo(euro, -0.5);
});

it("führt mit zwei Waren, bis beide verkauft sind, und nennt die zweite", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, 20);
  const { zustand } = spiel;
  const { start, end } = findeBahnsteig(spiel);
  // Put straight into the train, so no second purchase is needed and the cement need not be sold
  // at the starting station.
  zustand.zugLadung.push({ gut: "Zement", menge: 100, kaufpreis_je: 1 });
  Object.assign(zustand, { streckePositionM: (start + end) / 2, aktuellerBahnhofName: geschaeft.halt });
  zustand.kaufBahnhof = undefined;
  spieleWeiter(spiel, 1);
  const lage = lageVon(spiel, "bahnhof");
  expect(waehleRat(lage)).toMatchObject({ regel: "verkaufen", stelle: geschaeft.gut });
  const [erste, zweite] = lage.waren;
  // Imitates the state after the first sale without selling: the first goods count as sold and
  // only the second stay in the list passed on.
  const danach = { ...lage, verkauft: [erste.gut], einnahmenEuro: 900, kostenEuro: 300 };
  expect(waehleRat({ ...danach, waren: [{ ...zweite, gefragt: true }] })).toMatchObject({
    regel: "verkaufen",
    stelle: "Zement",
  });
  // Now nobody here wants the second goods. The next arrival is assembled from existing parts, and
  // the name comes last so that it replaces the one from the stop.
  const rest = {
    ...danach,
    waren: [{ ...zweite, gefragt: false }],
    ankunft: { ...erste, ...lage.halt!, name: "Liestal" },
  };
  const fertig = (dortGefragt: string[]) => waehleRat({ ...rest, dortGefragt });
  expect(fertig([])).toMatchObject({ regel: "fertig", text: expect.stringMatching(/Noch im Zug: Zement\.$/) });
  expect(fertig(["Zement"])?.text).toMatch(/Noch im Zug: Zement für Liestal\.$/);
  // Wer weiterfährt, ohne ihn wegzutippen, hat freie Sicht.
  expect(waehleRat({ ...rest, modus: "fahrt", ort: "" })).toBeNull();
});

it("sagt nur dann, dass eine Ware in der Nähe nichts bringt, wenn es stimmt", async () => {
  const texte: Record<string, string> = {};
  for (const gut of ["Mais", "Maschinen"]) {
    // Resets the clock for each pass, as tests before this one have moved it.
    vi.setSystemTime("2026-06-15T10:00:00Z");
    const spiel = await neuesTestspiel();
    spieleWeiter(spiel, 2);
    kaufe(spiel, gut === "Mais" ? 100 : 1, gut);
    texte[gut] = waehleRat(lageVon(spiel, "bahnhof"))!.text;
  }
  // Nach Leopoldshöhe geht es lange steil hinab.
  expect(texte).toEqual({
    Mais: expect.stringContaining("Leopoldshöhe nimmt diese Ware, aber der Weg"),
    Maschinen: expect.stringContaining("In der Nähe verdienst du mit dieser Ware nichts"),
  });
});

it("hat in jeder Lage etwas zu sagen, das sich tun lässt", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, 20);
  // A real, loaded train is the base; each case overlays only the fields it is about. Later
  // spreads win, so the order inside a case matters.
  const start = lageVon(spiel);
  const auftrag = { gut: "Eisen", zielName: "Olten", hier: false };
  const strecke = { ...start, ort: "", bremseProzent: 0, rechneAussicht: () => ({ wegeM: [0], tempiKmh: [0] }) };
  const amHang: Partial<Fahrtlage> = {
    ...strecke,
    // Stands for a slope that only the full brake can hold: with it the train goes from 4 km/h to
    // 0 within 50 m, without it it reaches 25 over 9000 m.
    rechneAussicht: (_liestS, _rollt, ganz) =>
      ganz ? { wegeM: [0, 50], tempiKmh: [4, 0] } : { wegeM: [0, 9000], tempiKmh: [4, 25] },
  };
  // A platform 40 m long around m: 3000 gives 2980 to 3020. Negative values lie behind the train,
  // so -600 is a stop already missed.
  const haltBei = (m: number) => ({ schluessel: "A", name: "A", haltM: m, vonM: m - 20, bisM: m + 20, endeM: m + 20 });
  // The missed stop is 600 m back and the next 3000 m on, so going back is right. A case below
  // moves the next one to 300 m, and the advice turns round.
  const vorbei = { ...strecke, fahrtrichtung: -1, halt: haltBei(3000), verpasst: haltBei(-600) } as const;
  const leer = { ...start, waren: [], geschaeft: null, ankunft: null, halt: null };
  const beladen = { ...start, geschaeft: null };
  const voll = { ...beladen, waren: [], personenwagen: 1, hindernis: { text: "Zu steil" } };
  // Several cases set two conditions at once and so pin down which rule goes first: gas at 60 with
  // grip for 8 means wheel slip, but with a red signal 30 m ahead the signal wins. New rules need
  // a case here that shows their rank.
  const faelle: [string, Partial<Fahrtlage>, Partial<Rat>][] = [
    ["steht auf der Strecke", strecke, { regel: "weiter", stelle: undefined }],
    [
      "gibt auf Schnee wieder Gas, und vollen Dampf trägt die Schiene nicht",
      { ...strecke, griffigProzent: 60, kmh: 28 },
      { regel: "weiter", text: expect.stringMatching(/Schieb das Gas auf 50 %\.$/) },
    ],
    ["„Zug aus“ getippt", { ...strecke, motorAn: false }, { regel: "motor" }],
    ["rollt am Hang zurück", { ...strecke, kmh: 4, rolltZurueck: true }, { regel: "zurueckgerollt" }],
    ["zu viel Gas für die Schiene", { ...strecke, gasProzent: 60, griffigProzent: 8 }, { regel: "schlupf" }],
    [
      "Räder greifen, der Berg will mehr",
      { ...strecke, gasProzent: 10, noetigProzent: 40, kmh: 9 },
      { regel: "mehrGas" },
    ],
    [
      "Räder drehen bei flotter Fahrt durch",
      { ...strecke, gasProzent: 70, griffigProzent: 50, schlupf: true, kmh: 22 },
      { regel: "schlupf" },
    ],
    [
      "kriecht auf Eis",
      { ...strecke, gasProzent: 5, griffigProzent: 6, noetigProzent: 8, kmh: 2.5 },
      { regel: "mehrGas" },
    ],
    [
      "schleicht auf Eis bergauf, und etwas mehr Gas trüge die Schiene",
      { ...strecke, gasProzent: 10, griffigProzent: 12, noetigProzent: 16, kmh: 5 },
      { regel: "mehrGas" },
    ],
    [
      "rotes Signal und glatte Schiene",
      { ...strecke, gasProzent: 60, griffigProzent: 8, rotesSignalM: 30 },
      { regel: "signal" },
    ],
    ["Lokführer am Handrad", { ...strecke, sollKmh: 0 }, { regel: "handrad", ziel: '[data-teil="handrad"]' }],
    [
      "er wartet am roten Signal",
      { ...strecke, sollKmh: 0, rotesSignalM: 20 },
      { stelle: "passt", text: expect.stringMatching(/Das Handrad steht richtig, dein Lokführer hält\.$/) },
    ],
    ["rollt am Hang, den nur die ganze Bremse hält", { ...amHang, kmh: 4 }, { regel: "unterwegs" }],
    ["wird dort zu schnell", { ...amHang, kmh: 12 }, { regel: "halt", griff: "bremsen" }],
    ["dort fährt ein Lokführer", { ...amHang, kmh: 20, sollKmh: 30 }, { regel: "handrad", stelle: "passt" }],
    ["liegt fest", { ...strecke, liegtFest: true }, { regel: "hilfe" }],
    ["auch der Lokführer kommt nicht weiter", { ...strecke, sollKmh: 6, festgefahren: true }, { regel: "hilfe" }],
    [
      "auch der Lokführer bringt ihn am Bahnsteig nicht weg",
      { ...strecke, sollKmh: 15, kommtNichtLos: true },
      { regel: "hilfe", stelle: "zuSchwer" },
    ],
    ["der Stationsvorstand untersucht noch", { ...strecke, wirdGehalten: true }, { regel: "warten" }],
    ["am Halt vorbei", vorbei, { regel: "zuruecksetzen", griff: "anfahren" }],
    ["der Hang schiebt ihn zurück zum Halt", { ...vorbei, rollt: -1 }, { regel: "zuruecksetzen", griff: "rollen" }],
    ["der nächste ist näher", { ...vorbei, halt: haltBei(300) }, { regel: "umsteuern", stelle: "vorwärts" }],
    ["zurück ginge es zu steil hinauf", { ...vorbei, kommtZurueck: false }, { regel: "umsteuern", stelle: "vorwärts" }],
    ["dort fährt ein Lokführer", { ...vorbei, sollKmh: 0 }, { regel: "handrad", stelle: "-20" }],
    ["Auftrag, Ziel liegt anderswo", { ...leer, auftraege: [auftrag] }, { regel: "ziel", stelle: "Olten" }],
    ["Auftrag am Ziel", { ...leer, auftraege: [{ ...auftrag, hier: true }] }, { regel: "abliefern" }],
    [
      "käme so nicht an, anderswohin schon",
      { ...beladen, hindernis: { text: "Zu steil", ausweg: "Olten" } },
      { regel: "hindernis", stelle: "Olten" },
    ],
    ["fährt trotzdem ab", { ...beladen, gasProzent: 30, hindernis: { text: "Zu steil" } }, { regel: "bremse" }],
    ["Reisende kämen nirgends an", { ...voll, reisende: 8 }, { regel: "hindernis", stelle: "reisende" }],
    ["ihr Wagen ist wieder leer", voll, { regel: "hindernis", stelle: "wagen", ansicht: "depot" }],
    ["leer, ohne Depot", { ...leer, naechstesDepot: "Olten", personenwagenDa: false }, { regel: "depot" }],
    ["leer, ohne Geld", { ...leer, personenwagenDa: true }, { regel: "personenwagen" }],
    [
      "schon im Depot",
      { ...leer, personenwagenDa: true, modus: "depot" },
      { regel: "personenwagen", text: expect.not.stringContaining("Geh ins Depot") },
    ],
    ["Reisende steigen aus", { ...leer, steigenUm: "aus", angekommene: 3, einnahmenEuro: 2 }, { regel: "aussteigen" }],
    ["Reisende haben gezahlt", { ...leer, angekommene: 12, einnahmenEuro: 31 }, { regel: "fertig" }],
  ];
  // Only the fields named in a case are compared. The label is passed along as the message, since
  // otherwise a failure wouldn't tell which case it was.
  for (const [wer, lage, rat] of faelle) expect(waehleRat({ ...start, ...lage }), wer).toMatchObject(rat);
});

it("nennt jede Ware so, dass der Satz für eines wie für vieles stimmt", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  // A plural word, so a sentence built for singular goods would give itself away by its verb or
  // pronoun.
  const gut = "Häute";
  const leer = { ...lageVon(spiel), geschaeft: { ...geschaeft, gut } };
  const ware = { gut, gefragt: false, zurueckBisMs: Date.now(), abgabeEuro: 30 };
  const beladen = { ...leer, waren: [ware], ankunft: null, halt: null };
  const ratlos = { ...beladen, geschaeft: null };
  const auftraege = [{ gut, zielName: "Olten", hier: false }];
  const lagen: Partial<Fahrtlage>[] = [
    leer,
    { ...leer, geschaeft: { ...leer.geschaeft, teilmenge: 1 } },
    { ...leer, modus: "bahnhof" },
    { ...beladen, geschaeft: { ...leer.geschaeft, anDerStrecke: false } },
    ratlos,
    { ...ratlos, schwerErreichbar: new Map([[gut, "Olten"]]) },
    { ...ratlos, waren: [{ ...ware, zurueckBisMs: undefined }] },
    { ...ratlos, goldenePunkte: true },
    { ...ratlos, waren: [], auftraege },
    { ...ratlos, waren: [], auftraege: [{ ...auftraege[0], hier: true }] },
    { ...ratlos, waren: [{ ...ware, gefragt: true }], modus: "bahnhof" },
    { ...ratlos, ankunft: lageVon(spiel).ankunft, hindernis: { text: "Zu steil" } },
    { ...ratlos, verkauft: [gut], modus: "bahnhof" },
  ];
  const saetze = lagen.map((lage) => {
    const rat = waehleRat({ ...leer, ...lage })!;
    return `${rat.titel} ${rat.text}`;
  });
  // Thirteen situations have to yield thirteen different sentences. Were two the same, one of them
  // would have missed the wording it is meant to reach.
  expect(new Set(saetze).size).toBe(lagen.length);
  for (const satz of saetze) {
    expect(satz).not.toMatch(
      /\b(fehlt|mit|von|aus|bei|zu) Häute\b|Häute (fehlt|kommt|wird|ist)\b|\b(nimmt|gibst du|fehlt|braucht) es\b/,
    );
  }
  // Index 1 is the situation with a teilmenge of 1, so the position in the list matters when
  // entries are added.
  expect(saetze[1]).toContain("1 Bund bringt dir");
});

it("zeigt auf etwas anderes, sobald das Nächste in einer anderen Ansicht liegt, auch bei gleichem Wortlaut", () => {
  const rat: Rat = {
    regel: "personenwagen",
    titel: "Nimm Reisende mit",
    text: "Häng ihn an.",
    ziel: "a",
    ansicht: "depot",
  };
  // The copy is a different object with equal content, so comparing by reference would fail here.
  // The next two checks change one field each while the wording stays the same.
  expect(gleicherRat(rat, { ...rat })).toBe(true);
  expect(gleicherRat(rat, { ...rat, ziel: "b" })).toBe(false);
  expect(gleicherRat(rat, { ...rat, ansicht: "ziel" })).toBe(false);
});

it("nennt den Bahnhof, wie er auf dem Schild steht, und am Ort ohne Depot den nächsten mit Wagen", async () => {
  const spiel = await neuesTestspiel({ ort: "Freiburg im Breisgau", geld: 0 });
  const lage = lageVon(spiel);
  // The game is started under the long name, while the advice works with the short one from the
  // sign.
  expect(lage).toMatchObject({ ort: "Freiburg", geschaeft: null, personenwagenDa: false });
  expect(waehleRat(lage)).toMatchObject({ regel: "depot", text: expect.stringContaining(lage.naechstesDepot!) });
  spiel.zustand.gueterwagen = [{ nr: 1, art: "offen", bremserhaus: false, ladung: [] }];
  expect(waehleRat(lageVon(spiel))?.regel).not.toBe("depot");
});

it("lässt an einer Wende halten, auch wenn die Ware erst dahinter gefragt ist", async () => {
  const spiel = await neuesTestspiel({ ort: "Mannheim", ziel: "Mundenheim" });
  spiel.zustand.zugLadung = [{ gut: "Landmaschinen", menge: 1, kaufpreis_je: 1 }];
  spieleWeiter(spiel, 1);
  // The goods are wanted in Mundenheim, but the train has to turn round in Ludwigshafen first, so
  // arrival and next stop must be kept apart.
  expect(lageVon(spiel)).toMatchObject({
    ankunft: { schluessel: "Mundenheim" },
    halt: { schluessel: "Ludwigshafen", wendet: true },
  });
});

it("lässt vor einem roten Signal halten und warten, statt zum Bahnsteig zu schicken", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, 1);
  const { zustand, lauf, strecke } = spiel;
  const signal = strecke.segmente.find(({ type }) => type === "signal")!;
  // Shared by all the steps below. The four quarter-second steps before the wait use up only one
  // second of it, so the signal still counts as red for them.
  lauf.festeSignale![signal.params.signalOrt!] = 40;
  const ratVor = (meter: number, kmh: number) => {
    // Brings the nose to the given distance before the signal, whether that means forwards or
    // backwards. At 50 km/h the following quarter second covers about 3.5 m, so the distance is
    // slightly smaller when the advice is read.
    zustand.streckePositionM += signal.start - meter - spiel.lokSpitzeM();
    zustand.zugGeschwindigkeitMs = kmh / 3.6;
    spieleWeiter(spiel, 0.25);
    const { regel, griff, stelle } = waehleRat(lageVon(spiel))!;
    return [regel, griff ?? stelle];
  };
  expect(ratVor(1200, 20)[0]).toBe("weiter");
  expect(ratVor(150, 50)).toEqual(["signal", "bremsen"]);
  // Standing 150 m away the train is to move closer, at 30 m it is to wait. After 40 more seconds
  // the same spot leads on to the stop.
  expect(ratVor(150, 0)).toEqual(["signal", "anfahren"]);
  expect(ratVor(30, 0)).toEqual(["signal", "warten"]);
  spieleWeiter(spiel, 40);
  expect(ratVor(30, 0)).toEqual(["halt", "anfahren"]);
  expect(zustand.untersuchungSignale).toBe(0);
});
