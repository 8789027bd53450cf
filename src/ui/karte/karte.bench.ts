// Was ein Bild der Karte an Rechenzeit kostet; der Stift zeichnet hier nichts.
import { beforeAll, bench, describe } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { LEERES_FAHRTBILD } from "./fahrtbild.ts";
import { type Kartenblatt, zeichneKachel } from "./kachelbild.ts";
import type { Kartenfarben } from "./kartenfarben.ts";
import { holeKartenboden, holeKartennetz } from "./kartennetz.ts";
import { baueKartenwissen } from "./kartenwissen.ts";
import { zeichneSchriftbild } from "./schriftbild.ts";

const nichts = () => undefined;
/**
 * Reading an unset property yields a function that does nothing, while assigned values such as
 * fillStyle land in the target and can be read back. measureText has to return an object, hence
 * the fixed width of 60.
 */
const stift = new Proxy({} as Record<string, unknown>, {
  get: (ziel, name: string) => ziel[name] ?? (name === "measureText" ? () => ({ width: 60 }) : nichts),
}) as unknown as CanvasRenderingContext2D;

let blatt: Kartenblatt;
beforeAll(async () => {
  await ladeTestdaten();
  const netz = holeKartennetz();
  // Every place is known but nothing is travelled or visited.
  const bekannt = new Set(netz.orte.map(({ schluessel }) => schluessel));
  const leer = new Set<string>();
  const wissen = baueKartenwissen(netz, { freischaltungen: [], bekannt, befahren: leer, besucht: leer });
  blatt = { netz, boden: holeKartenboden(), wissen, farben: {} as Kartenfarben };
});

describe.each([
  ["ganzes Netz", 0.5],
  ["Land", 3],
  ["Tal", 15],
])("%s", (_, massstab) => {
  // Mitten im Ruhrgebiet liegt am meisten beisammen.
  const x = 510 * massstab;
  const y = 790 * massstab;
  // The tile is centred on the chosen spot. At scale 3 that is x = 1530, so the tile starts at
  // 1274.
  bench("eine Kachel", () => zeichneKachel(stift, blatt, massstab, x - 256, y - 256, 512));
  bench("alle Namen eines Fensters", () => {
    // A window of 1800 by 1200 pixels around the same spot.
    const stueck = { massstab, x0: x - 900, y0: y - 600, breite: 1800, hoehe: 1200 };
    zeichneSchriftbild(stift, blatt, LEERES_FAHRTBILD, stueck, new Map());
  });
});
