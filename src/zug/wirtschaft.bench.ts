// Was nach langer Abwesenheit und bei jedem Halt auf einmal zu rechnen ist, in der Größe des wirklichen Landes.
import { bench } from "vitest";
import { setzeSpieldaten } from "./daten/spieldaten.ts";
import type { AuftragszieleDatei, Bahnhofsdatei, Fernanschluss } from "./daten/wirtschaftsdaten.ts";
import { planeFernEinstieg } from "./reisende/einstieg.ts";
import { fernNachfrage } from "./reisende/fernverkehr.ts";
import { speisewagenSchritt } from "./reisende/speisewagen.ts";
import { bahnhofVorratAnlegen, vorratStunden } from "./waren/vorrat.ts";
import { warenAuftraegeDesTages } from "./waren/warenauftraege.ts";
import { LADUNG } from "./waren/warentabelle.ts";

const BAHNHOEFE = 1500;
const KNOTEN = 200;
/**
 * Months count from 0, so 4 is May. UTC keeps the moment the same in every time zone, unlike
 * mittag below, which is local time.
 */
const JETZT = Date.UTC(2025, 4, 10, 12);
const gueter = Object.keys(LADUNG);
const ort = (i: number) => "Ort " + i;

const dateien = new Map<string, Bahnhofsdatei>();
const ziele: AuftragszieleDatei = {};
for (let i = 0; i < BAHNHOEFE; i++) {
  // Station i buys eight consecutive goods starting at 7 * i and sells the thirty that follow,
  // wrapping round the table. Station 2 buys positions 14 to 21 and sells from 22 on, each modulo
  // the number of goods.
  const kaufen = Object.fromEntries(
    Array.from({ length: 8 }, (_, n) => [
      gueter[(i * 7 + n) % gueter.length],
      {
        preis_pro_waggon: 1000,
        lager_max: 26,
        nachschub_pro_stunde: 0.01,
        monate: [1, 1, 1, 2, 2, 2, 2, 2, 2, 1, 1, 1],
      },
    ]),
  );
  const verkaufen = Object.fromEntries(
    Array.from({ length: 30 }, (_, n) => [
      gueter[(i * 7 + 8 + n) % gueter.length],
      { preis_pro_waggon: 1500, kapazitaet_max: 20, abnahme_pro_stunde: 0.01 },
    ]),
  );
  dateien.set(ort(i), { name: ort(i), gueter: { kaufen, verkaufen } });
  // Each purchasable good gets one target at the next station and one nine further on. The modulo
  // closes the ring: station 1499 points to 0 and 8, so every target has a file in dateien.
  ziele[ort(i)] = Object.fromEntries(
    Object.keys(kaufen).map((gut) => [
      gut,
      { n: [[ort((i + 1) % BAHNHOEFE), 30]], f: [[ort((i + 9) % BAHNHOEFE), 300]] },
    ]),
  );
}

/**
 * The nodes lie on a line, 10 apart: from 3 to 8 it is 50. The same table serves as km and tkm.
 */
const abstaende = Array.from({ length: KNOTEN }, (_, a) =>
  Array.from({ length: KNOTEN }, (_, b) => Math.abs(a - b) * 10),
);
// Has to run before fernNachfrage and the benches, which are called against these data.
setzeSpieldaten({
  kettenDaten: {
    ketten: gueter.map((erzeugnis, i) => ({
      erzeugnis,
      rohstoffe: [{ gut: gueter[(i + 9) % gueter.length], ausbeute: 0.5 }],
    })),
  },
  reisendendaten: {
    ziele: {},
    fern: {
      knoten: Array.from({ length: KNOTEN }, (_, i) => ort(i)),
      km: abstaende,
      tkm: abstaende,
      nach: [],
      anschluss: Object.fromEntries(
        Array.from({ length: KNOTEN }, (_, i): [string, Fernanschluss[]] => [ort(i), [[i, 0, 0]]]),
      ),
      fern: { [ort(3)]: 500 },
      endziel: Array(KNOTEN).fill(1),
      leute: Array(KNOTEN).fill(100),
    },
    sonne: {},
  },
});
// The result is dropped; the call runs once while loading, so its work falls outside the measured
// time.
fernNachfrage(ort(3));

/**
 * Built once, outside the measurement. Each round of the yearly bench gets these same stock
 * objects again, not fresh ones.
 */
const vorraete = [...dateien.values()].map((datei) => ({ datei, vorrat: bahnhofVorratAnlegen(null, datei, JETZT) }));
/**
 * Ort 4, 6 and so on up to 82: all among the 200 nodes, and none is the boarding station Ort 3.
 */
const halte = Array.from({ length: 40 }, (_, i) => ort(4 + i * 2));
const sitze = { 1: 60, 2: 120, 3: 300 };
/**
 * i % 8 matches the eight vehicles in zug. Sixty groups leave eight each in wagons 0 to 3 and
 * seven each in the rest; wagon 3 is the "speise4".
 */
const gruppen = Array.from({ length: 60 }, (_, i) => ({
  von: "A",
  ziel: "B",
  anzahl: 5,
  km: 200,
  anBordS: 100,
  wagen: i % 8,
}));
const zug = ["dzug", "dzug", "dzug", "speise4", "dzug", "dzug", "dzug", "dzug"];
const mittag = new Date(2025, 4, 10, 12, 30);

bench("alle Aufträge eines Tages", () => {
  warenAuftraegeDesTages("2025-05-10", ziele, (name) => dateien.get(name));
});

bench("alle Bahnhöfe nach einem Jahr Abwesenheit", () => {
  // 8760 hours are 365 days.
  for (const { datei, vorrat } of vorraete) vorratStunden(vorrat, datei, 8760, JETZT);
});

bench("Einstieg der Fernreisenden an einem Knoten", () => {
  // Nothing is occupied, so all 480 seats are on offer.
  planeFernEinstieg({
    bahnhof: ort(3),
    halte,
    sitze,
    belegt: { 1: 0, 2: 0, 3: 0 },
    abholungen: {},
    umsteiger: {},
    jetztMs: JETZT,
  });
});

bench("Speisewagen, ein Takt", () => {
  speisewagenSchritt(gruppen, zug, mittag, 1 / 60);
});
