import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { listeStreckenBahnhoefe } from "../../lauf/strecke/streckenorte.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel.testhilfe.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import type { Modus } from "../start/ansichten.ts";
import { type Rat, waehleRat } from "./ersteFahrt.ts";
import { type Geschaeft, sucheErstesGeschaeft } from "./erstesGeschaeft.ts";
import { liesFahrtlage } from "./fahrtlage.ts";

let spiel: Spiel;
let geschaeft: Geschaeft;
const rat = (modus: Modus) => waehleRat(liesFahrtlage(spiel, spiel.anzeige(), modus), geschaeft);

function kaufe(spiel: Spiel, menge: number): void {
  const { gut } = geschaeft;
  spiel.bereiteBahnhofVor();
  const { preis_pro_waggon } = holeBahnhofsdatei(spiel.zustand.aktuellerBahnhofName)!.gueter!.kaufen![gut];
  expect(spiel.kaufe(gut, menge, preis_pro_waggon / stueckeJeWagen(gut))).toBe(true);
}

const findeBahnsteig = ({ strecke }: Spiel) =>
  strecke.segmente.find(({ type, params }) => type === "station" && params.name === geschaeft.halt)!;

beforeAll(async () => {
  // Ob das Signal vor Muttenz Fahrt zeigt, hängt an der Uhr.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-06-15T10:00:00Z") });
  spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  geschaeft = sucheErstesGeschaeft(spiel)!;
});
afterAll(() => void vi.useRealTimers());

it("findet gleich am Anfang ein Geschäft, das sich lohnt und zu bezahlen ist", () => {
  expect(geschaeft.gewinnEuro).toBeGreaterThan(100);
  expect(geschaeft.km).toBeGreaterThan(1);
  expect(holeBahnhofsdatei(geschaeft.halt)?.gueter?.verkaufen?.[geschaeft.gut]).toBeDefined();
});

it("führt vom ersten Schirm bis zum Gewinn", () => {
  const { gut, haltName } = geschaeft;
  expect(rat("fahrt")).toMatchObject({ id: "willkommen", text: expect.stringContaining(haltName) });
  expect(rat("bahnhof")).toMatchObject({ id: "kaufen", titel: `Kauf ${gut}` });

  const menge = 20;
  kaufe(spiel, menge);
  expect(rat("bahnhof")?.id).toBe("los");
  expect(rat("fahrt")?.id).toBe("bremse");
  spiel.setzeBremse(0);
  expect(rat("fahrt")?.id).toBe("gas");
  spiel.setzeGas(50);
  spieleWeiter(spiel, 60);
  expect(rat("fahrt")?.id).toBe("unterwegs");
  expect(rat("depot")).toBeNull();
  expect(waehleRat({ ...liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), ort: "Sissach", halt: null }, null)?.id).toBe(
    "ziel",
  );

  const { zustand } = spiel;
  const { start, end } = findeBahnsteig(spiel);
  zustand.streckePositionM = (start + end) / 2;
  zustand.zugGeschwindigkeitMs = 0;
  spiel.setzeGas(0);
  spiel.setzeBremse(100);
  spieleWeiter(spiel, 3);
  expect(rat("fahrt")?.id).toBe("angekommen");
  // Wer noch unter Dampf steht, wäre weg, ehe das Menü offen ist.
  spiel.setzeGas(20);
  expect(rat("fahrt")?.id).toBe("bleib");
  spiel.setzeGas(0);
  spiel.bereiteBahnhofVor();
  expect(rat("bahnhof")?.id).toBe("verkaufen");
  expect(spiel.verkaufe(gut, menge)).toBe(true);
  const fertig = rat("bahnhof");
  expect(fertig?.id).toBe("fertig");
  expect(fertig?.gewinnEuro).toBeGreaterThan(0);
});

/** Was auf dem Zettel steht, und wohin ein folgsamer Spieler darauf die Hebel legt; `voll` ist sein Gas auf freier Strecke. */
const HANDGRIFFE: [RegExp, (spiel: Spiel, voll: number) => void][] = [
  [/„rückwärts“/, (spiel) => spiel.setzeFahrtrichtung(-1)],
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

function stelle(spiel: Spiel, gas: number, bremse: number): void {
  spiel.setzeGas(gas);
  spiel.setzeBremse(bremse);
}

/** Liest einen Zettel nach dem anderen; die Meter darauf ändern sich ständig und sind nichts Neues. */
function neuling(spiel: Spiel, voll: number): (s: number, text: string) => void {
  let gelesen = "";
  let liest = { text: "", bisS: 0 };
  let zettel = 0;
  return (s, text) => {
    if (liest.text && s >= liest.bisS) {
      for (const [worte, greife] of HANDGRIFFE) if (worte.test(liest.text)) greife(spiel, voll);
      gelesen = liest.text;
      liest = { text: "", bisS: 0 };
    }
    const neu = text.replace(/\d+ m\b/g, "");
    if (!liest.text && neu !== gelesen) liest = { text: neu, bisS: s + BRAUCHT_S[zettel++ % BRAUCHT_S.length] };
  };
}

/** Bremst erst, als der Bahnsteig schon hinter ihm liegt; steht er dann, ist er belehrt. */
function faehrtVorbei(spiel: Spiel, bisEndeM: number): boolean {
  const kmh = spiel.zustand.zugGeschwindigkeitMs * 3.6;
  const vorbei = bisEndeM < -25;
  stelle(spiel, !vorbei && kmh < (bisEndeM > 700 ? 35 : 14) ? 60 : 0, vorbei ? 100 : 0);
  return !vorbei || kmh > 0.5;
}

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
])("bringt heil und ohne Widerspruch ans Ziel, wer %s", async (_, uhr, voll, rotS, eigensinn, gesagt) => {
  vi.setSystemTime(`2026-06-15T${uhr}:00Z`);
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, fassungVonArt(geschaeft.gut, wagenartVon(geschaeft.gut)!));
  const { end } = findeBahnsteig(spiel);
  const { lauf, strecke, zustand } = spiel;
  for (const { type, params } of strecke.segmente) if (type === "signal") lauf.festeSignale![params.signalOrt!] = rotS;
  const lies = neuling(spiel, voll);
  const saetze = new Set<string>();
  const zuletztS = { bremsen: -100, gas: -200 };
  let rat: Rat | null = null;
  let eigensinnig = true;
  let s = 0;
  for (; s < 900 && rat?.id !== "angekommen"; s += 0.5) {
    spieleWeiter(spiel, 0.5);
    const stand = spiel.anzeige();
    rat = waehleRat(liesFahrtlage(spiel, stand, "fahrt"), geschaeft, rat);
    const text = `${rat?.titel}: ${rat?.text}`;
    saetze.add(text);
    if (/Gas weg/.test(text)) expect(stand.gashebelProzent, text).toBeGreaterThan(0);
    if (/\bbrems\b/i.test(text)) zuletztS.bremsen = s;
    if (/\bgib\b/i.test(text)) zuletztS.gas = s;
    // Steht der Zug, ist das Bremsen erledigt.
    if (spiel.steht) zuletztS.bremsen = -100;
    expect(Math.abs(zuletztS.bremsen - zuletztS.gas), `${s} s, ${text}`).toBeGreaterThan(4);
    eigensinnig &&= eigensinn(spiel, end - spiel.lokSpitzeM());
    if (!eigensinnig) lies(s, text);
    expect(zustand.zugEntgleist, `${s} s, ${text}`).toBe(false);
  }
  expect(rat?.id).toBe("angekommen");
  expect(zustand.untersuchungSignale).toBe(0);
  for (const worte of gesagt) expect([...saetze].join(" ")).toContain(worte);
});

it("schickt auf die Karte, wo an der ersten Strecke niemand etwas kauft oder die Bremse sie nicht hält", async () => {
  for (const ort of ["Bonn", "Bochum"]) {
    const spiel = await neuesTestspiel({ ort, zustand: (zustand) => (zustand.startort = ort) });
    spieleWeiter(spiel, 2);
    const dort = sucheErstesGeschaeft(spiel)!;
    expect(dort).toMatchObject({ anDerStrecke: false });
    const lage = { ...liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), ware: dort.gut, vonHier: true };
    expect(waehleRat(lage, dort)).toMatchObject({ id: "ziel", text: expect.stringContaining(`wähl ${dort.haltName}`) });
    expect(spiel.starteFahrt(streckenName(ort, dort.halt))).toBe(true);
    expect(listeStreckenBahnhoefe(spiel.strecke).map(({ name }) => name)).toContain(dort.halt);
  }
});

it("meidet Rampen, die die erste Lok bei Regen nicht hinaufkommt, und nimmt lieber einen halben Wagen", async () => {
  const spiel = await neuesTestspiel({ ort: "Remscheid", zustand: (zustand) => (zustand.startort = "Remscheid") });
  spieleWeiter(spiel, 2);
  const dort = sucheErstesGeschaeft(spiel)!;
  expect(dort).toMatchObject({ halt: "Bliedinghausen", teilmenge: expect.any(Number) });
  const text = waehleRat(liesFahrtlage(spiel, spiel.anzeige(), "bahnhof"), dort)?.text;
  expect(text).toContain(`als Anzahl ${dort.teilmenge}`);
});

it("rät, Gas wegzunehmen, bis die Räder greifen, wie wenig es auch schon ist", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, 1);
  const lage = { ...liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), bremseProzent: 0, schleudert: true, kmh: 1 };
  expect([85, 20, 5].map((gasProzent) => waehleRat({ ...lage, gasProzent }, geschaeft)?.id === "schlupf")).toEqual([
    true,
    true,
    false,
  ]);
});

it("nennt den Bahnhof, wie er auf dem Schild steht", async () => {
  const spiel = await neuesTestspiel({ ort: "Freiburg im Breisgau" });
  expect(waehleRat(liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), null)?.titel).toBe("Willkommen in Freiburg");
});

it("lässt vor einem roten Signal halten und warten, statt zum Bahnsteig zu schicken", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  kaufe(spiel, 1);
  const { zustand, lauf, strecke } = spiel;
  const signal = strecke.segmente.find(({ type }) => type === "signal")!;
  lauf.festeSignale![signal.params.signalOrt!] = 40;
  const ratVor = (meter: number, kmh: number) => {
    zustand.streckePositionM += signal.start - meter - spiel.lokSpitzeM();
    zustand.zugGeschwindigkeitMs = kmh / 3.6;
    spieleWeiter(spiel, 0.25);
    return waehleRat(liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), geschaeft)?.id;
  };
  expect(ratVor(1200, 20)).toBe("weiter");
  expect(ratVor(150, 50)).toBe("signal bremsen");
  expect(ratVor(150, 0)).toBe("signal anfahren");
  expect(ratVor(30, 0)).toBe("signal warten");
  spieleWeiter(spiel, 40);
  expect(ratVor(30, 0)).toBe("halt anfahren");
  expect(zustand.untersuchungSignale).toBe(0);
});
