/*
 * Checks what the preview row of a slope says about the brakes and compares it with the verdict of
 * the route card and, in one case, with a real braking run. Trains are built with a chosen number
 * of brake wagons, put at a position and speed by writing the state, and then the detail text is
 * read back. Without gibLokfuehrerDasRad the player holds the levers; after it the driver holds
 * the wheel, and the same slope can read differently.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { RUHIGES_WETTER } from "../../lauf/wetter/wetterrechnung.ts";
import { abschnittSchluessel, knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { uebernimmWetter } from "./zugwetter.ts";

beforeEach(() => {
  // Only Date is faked, so real timers still run while the game is being built. Months count from
  // zero: this is noon on 15 June.
  vi.useFakeTimers({ now: new Date(2026, 5, 15, 12), toFake: ["Date"] });
});
afterEach(() => {
  vi.useRealTimers();
});

/** Ein Kohlenzug auf bekannter Strecke, die ersten Wagen mit Bremserhaus. */
async function kohlenzug(ort: string, ziel: string, lok: string, wagen: number, bremswagen: number): Promise<Spiel> {
  const spiel = await neuesTestspiel({
    ort,
    ziel,
    lok,
    zustand: (zustand) => {
      zustand.zugMotorAn = true;
      // Brake houses go to the lowest numbers: with 10 wagons and 3 brake wagons, nr 0 to 2 have
      // one.
      zustand.gueterwagen = Array.from({ length: wagen }, (_, nr) => {
        return { nr, art: "offen", bremserhaus: nr < bremswagen, ladung: [{ gut: "Kohle", menge: 10_000 }] };
      });
    },
  });
  const knoten = knotenDerStrecke(spiel.strecke).map(({ schluessel }) => schluessel);
  // Each section joins a node to the one before it. slice(1) shifts the list by one, so knoten[i]
  // is the predecessor of name, and n nodes give n - 1 sections.
  spiel.zustand.bekannteAbschnitte = knoten.slice(1).map((name, i) => abschnittSchluessel(knoten[i], name));
  // The weather is pinned before the first step, because rail adhesion is part of the brake
  // verdict.
  uebernimmWetter(spiel, RUHIGES_WETTER);
  spieleWeiter(spiel, 1);
  return spiel;
}

function gibLokfuehrerDasRad(spiel: Spiel): void {
  Object.assign(spiel.zustand.personal.lokfuehrer, { angestellt: true, geschult: true, gefahrenM: 1e7 });
  spiel.setzeSteuerung(true);
}

function rolle({ zustand }: Spiel, streckePositionM: number, kmh: number): void {
  // Writes the state without running a step. Tests that need values refreshed by the game call
  // spieleWeiter afterwards.
  Object.assign(zustand, { streckePositionM, zugGeschwindigkeitMs: kmh / 3.6, zugBremse: 0, zugStehtInBahnhof: false });
}

/**
 * Rows are chosen by their text and not by art, so a row of another kind that quotes Promille
 * passes as well.
 */
const gefaelle = (spiel: Spiel) => spiel.anzeige().vorschau.filter(({ detail }) => detail.includes("Promille"));
/**
 * The end anchor picks the last speed: "aus 70 km/h nicht mehr, aus 32 km/h gerade noch" gives 32.
 * Without a match the result is NaN, which fails the comparisons below.
 */
const liesKmh = (text = "") => Number(/(\d+) km\/h(?: gerade noch)?$/.exec(text)?.[1]);

test("aus dem Tempo, das dasteht, hält der Hebel den Zug auch, wenn der Spieler spät daran zieht", async () => {
  const spiel = await kohlenzug("Läufelfingen", "Olten", "ec25", 10, 3);
  const [zeile] = gefaelle(spiel);
  expect(zeile.detail).toMatch(/^24.5 Promille - Bremse hält aus 70 km\/h nicht mehr, aus \d+ km\/h gerade noch$/);
  const kmh = liesKmh(zeile.detail);
  expect(kmh).toBeGreaterThan(20);
  rolle(spiel, 1500, kmh);
  // The brake stays open for four more seconds, standing for the late player. The promised speed
  // must still be enough after that delay.
  spieleWeiter(spiel, 4);
  spiel.zustand.zugBremse = 1;
  for (let s = 0; s < 300 && !spiel.steht; s++) spieleWeiter(spiel, 1);
  expect(spiel.steht).toBe(true);
  expect(spiel.zustand.streckePositionM).toBeLessThan(3000);
  // Steht er schon nach wenigen Metern, war das Wort zu ängstlich.
  expect(spiel.zustand.streckePositionM).toBeGreaterThan(1800);
});

test("bremst kein Wagen mit, steht da, dass es Gegendampf braucht, und auf glatter Schiene hält ihn nichts", async () => {
  const spiel = await kohlenzug("Läufelfingen", "Olten", "ec25", 10, 0);
  expect(gefaelle(spiel)[0].detail).toMatch(/ - halten nur mit Gegendampf, bis 1\d km\/h$/);
  // Wo ihn auch die Lok allein aus voller Fahrt hält, schreckt ihn niemand, selbst wenn dahinter bald der Halt kommt.
  expect(gefaelle(spiel).at(-1)?.detail).toBe("4.1 Promille");
  // The number of remembered texts must not grow when nothing has changed. The snow below changes
  // the adhesion, which is part of the cache key, so the verdict is worked out anew.
  const gemerkt = spiel.bergabCache.size;
  gefaelle(spiel);
  expect(spiel.bergabCache.size).toBe(gemerkt);
  const schnee = { temperaturC: -4, niederschlagMmH: 2, niederschlagsart: "schnee", feuchte: 1 } as const;
  uebernimmWetter(spiel, { ...RUHIGES_WETTER, ...schnee });
  expect(gefaelle(spiel)[0].detail).toMatch(/ - Bremse hält gar nicht mehr$/);
});

test("mit der Gegendruckbremse fährt der Lokführer frei; wer die Hebel hat, liest, was sie allein halten", async () => {
  const spiel = await kohlenzug("Triberg", "Hausach", "sobe33", 4, 0);
  const langsamste = () =>
    bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => text.startsWith("Langsamste"))?.text;
  expect(liesKmh(gefaelle(spiel)[0].detail)).toBeLessThan(20);
  expect(langsamste()).toContain("schneller halten die Bremsen nicht");
  gibLokfuehrerDasRad(spiel);
  // The bare gradient means no warning: with the driver at the wheel the suffix is empty on the
  // very slope that had a limit below 20 km/h at the levers.
  expect(gefaelle(spiel)[0].detail).toBe("20.6 Promille");
  expect(langsamste()).not.toContain("Bremsen");
});

const nenneLangsamste = (spiel: Spiel) =>
  bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => text.startsWith("Langsamste Stelle"))?.text;

test("jede Neigung hat ihr eigenes Tempo; fährt er nur darum langsam, weil er gleich hält, nennt es die Karte nicht", async () => {
  const spiel = await kohlenzug("Neue Mühle", "Bieren-Rödinghausen", "uebe33", 18, 0);
  gibLokfuehrerDasRad(spiel);
  expect(nenneLangsamste(spiel)).toBeUndefined();
  const liesBei = (positionM: number) => {
    rolle(spiel, positionM, 15);
    spieleWeiter(spiel, 0.25);
    return gefaelle(spiel)[0].detail.split(" · danach ");
  };
  const [hier, danach] = liesBei(2150);
  // The current slope has nothing to say here, so the suffix is attached to the part behind
  // "danach".
  expect([hier, danach]).toEqual(["1.5 Promille", expect.stringMatching(/^11.1 Promille - /)]);
  // Three positions along the way; the limit read at the first must be higher than at the last, so
  // one figure does not cover the whole descent.
  const tempi = [2700, 2900, 3050].map((positionM) => liesKmh(liesBei(positionM)[0]));
  expect(tempi[0]).toBeGreaterThan(tempi[2]);
});

test("ein schwerer Zug bremst schon weit vor dem Halt: auch das nennt die Karte nicht", async () => {
  const spiel = await kohlenzug("Linda (Elster)", "Grüna b. Jüterbog", "prt93", 10, 0);
  spiel.setzeHalteart("alle");
  spieleWeiter(spiel, 1);
  gibLokfuehrerDasRad(spiel);
  // With no slowest place named the result is undefined; the empty string lets the check pass in
  // that case too.
  expect(nenneLangsamste(spiel) ?? "").not.toContain("Bremsen");
});

test("ein langes Gefälle vor dem Halt nennt die Karte trotzdem", async () => {
  const spiel = await kohlenzug("Vormwald Dorf", "Weidenau (Sieg)", "prt93", 10, 0);
  spiel.zustand.personenwagen = ["dreiachser"];
  spiel.setzeHalteart("alle");
  spieleWeiter(spiel, 1);
  gibLokfuehrerDasRad(spiel);
  expect(nenneLangsamste(spiel)).toMatch(/Gefälle 21 ‰.*schneller halten die Bremsen nicht/);
});

test("an der langsamsten Stelle steht dasselbe Tempo wie auf der Karte", async () => {
  const spiel = await kohlenzug("Triberg", "Hausach", "uebe33", 14, 0);
  gibLokfuehrerDasRad(spiel);
  rolle(spiel, 1000, 15);
  spieleWeiter(spiel, 0.25);
  expect(nenneLangsamste(spiel)).toContain(`${liesKmh(gefaelle(spiel)[0].detail)} km/h – Gefälle 21 ‰`);
});

test("was an einem Gefälle steht, hängt am Ort und nicht daran, wie schnell der Zug gerade ist", async () => {
  const spiel = await kohlenzug("Läufelfingen", "Olten", "ec25", 10, 3);
  const liesMit = (positionM: number, kmh: number) => {
    rolle(spiel, positionM, kmh);
    return gefaelle(spiel).map(({ detail }) => detail);
  };
  // Sixty positions, each read at 40 and at 10 km/h. The plan is looked ahead by the train's top
  // speed and not its current one, so both readings must agree word for word.
  for (let positionM = 500; positionM < 6500; positionM += 100) {
    expect(liesMit(positionM, 40), `bei ${positionM} m`).toEqual(liesMit(positionM, 10));
  }
});

test("so viele leere Wagen mit Bremserhaus, wie die Karte nennt, genügen, und einer weniger nicht", async () => {
  const spiel = await kohlenzug("Göschenen", "Wassen", "t3", 26, 0);
  const { zustand } = spiel;
  const liesVerbot = (dazu: number) => {
    // Removes the brake wagons of the previous call, so each call starts again from the 26 wagons
    // without one.
    zustand.gueterwagen = zustand.gueterwagen.filter(({ bremserhaus }) => !bremserhaus);
    for (let nr = 100; nr < 100 + dazu; nr++) {
      zustand.gueterwagen.push({ nr, art: "flach", bremserhaus: true, ladung: [] });
    }
    return bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => text.includes("Bremsen halten den Zug nicht"))
      ?.text;
  };
  const fehlen = Number(/es fehlen (\d+) Wagen mit Bremserhaus$/.exec(liesVerbot(0)!)?.[1]);
  expect(fehlen).toBeGreaterThan(2);
  // Tests the border from both sides: if 7 are reported missing, 6 must leave one missing and 7
  // must silence the card.
  expect(liesVerbot(fehlen - 1)).toContain("es fehlt ein Wagen mit Bremserhaus");
  expect(liesVerbot(fehlen)).toBeUndefined();
  // Wo er sie kaufen könnte, aber kein Platz für sie ist, steht das da.
  zustand.depots = ["Göschenen"];
  expect(liesVerbot(0)).toMatch(
    /es helfen nur weniger Wagen, oder \d davon mit Bremserhaus; für \d+ mehr mit Bremserhaus ist kein Platz$/,
  );
});

test("auf fast ebener Strecke, wo der Zug auch ungebremst langsamer wird, schreckt den Spieler an den Hebeln nichts", async () => {
  const spiel = await kohlenzug("Konstadt", "Noldau", "rocket", 4, 0);
  rolle(spiel, 3000, 40);
  expect(gefaelle(spiel)[0].detail).toBe("1.5 Promille");
  expect(bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text)).toContain(
    "Keine Stelle langsamer als der Zug: durchgehend bis 45 km/h",
  );
});

test("auf der Zahnstange verspricht die Zeile kein Tempo, bei dem die Lok aus ihr klettert", async () => {
  const spiel = await neuesTestspiel({
    ort: "Brienzer Rothorn",
    ziel: "Brienz",
    lok: "rigih12",
    zustand: (zustand) => void (zustand.personenwagen = ["dreiachser"]),
  });
  uebernimmWetter(spiel, RUHIGES_WETTER);
  // A rack engine may not go faster than its rack speed, so the promise is capped there even if
  // the brakes could hold more.
  rolle(spiel, 2000, 5);
  expect(gefaelle(spiel)[0].detail).toMatch(/halten nur mit Gegendampf, bis 9 km\/h/);
});

test("an einer Wende steht vor der Abfahrt schon, was das Gefälle dahinter verlangt", async () => {
  const spiel = await kohlenzug("Oberferrieden", "Pyrbaum", "koechlin", 8, 0);
  const { strecke } = spiel;
  const [{ prellbockM }] = strecke.wenden;
  rolle(spiel, prellbockM - 100, 0);
  // The turn is marked as free by hand, with the train standing 100 m before the buffer stop. The
  // row must already describe the slope beyond the turn.
  strecke.wendeFreiM = prellbockM;
  expect(gefaelle(spiel).find(({ art }) => art === "gefaelle")?.detail).toMatch(/^11.1 Promille - .* km\/h$/);
});
