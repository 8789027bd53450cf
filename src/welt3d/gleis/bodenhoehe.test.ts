/*
 * Checks on real stretches of line that the ground of the height grid fits the track. Each test
 * has stelleEchteStrecke set up the world around one spot and then compares hoeheRaster with the
 * track height through bodenUeberPlanum. The game data must be loaded first, which beforeAll takes
 * care of.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { weltModell3d } from "../weltstand.ts";
import { mitNetzstueckGeometrie } from "./aufLinie.ts";
import { hoeheRaster } from "./bodenhoehe.ts";
import { stelleEchteStrecke } from "./echteStrecke.testhilfe.ts";
import { holeGleisPunkt, SCHIENENOBERKANTE, SCHRITT } from "./linie.ts";

const SCHIENEN_QUER_M = [-2.6, 0, 2.6];

/**
 * Positive where the ground lies above the track's reference height. The point is taken from the
 * geometry of the named piece, the ground from the shared world model.
 */
function bodenUeberPlanum(key: string, s: number, quer: number): number {
  const { x, z, h } = mitNetzstueckGeometrie(key, () => holeGleisPunkt(s, quer))!;
  return hoeheRaster(x, z) - h;
}

beforeAll(ladeTestdaten);

it.each([
  ["vor dem Tunnel des Nachbarstücks", "Niederwasser|Hornberg (Schwarzw.)", 0, 30],
  ["über dem eigenen Kehrtunnel", "Lavorgo|Giornico", 4580, 4620],
  ["neben dem Tunnel einer anderen Linie", "Busendorf|Teterchen", 730, 770],
  ["neben dem Damm einer anderen Linie", "Olten|Dulliken", 950, 1080],
])("das Gleis liegt frei und auf dem Boden %s", { timeout: 30_000 }, async (_, key, von, bis) => {
  await stelleEchteStrecke(key, von, 500);
  for (let s = von; s <= bis; s += SCHRITT) {
    // The highest of three points across the track counts: it must not reach the top of the rail,
    // nor lie 5 m or more below the track.
    const boden = Math.max(...SCHIENEN_QUER_M.map((quer) => bodenUeberPlanum(key, s, quer)));
    expect(boden, `bei ${s} m`).toBeLessThan(SCHIENENOBERKANTE);
    expect(boden, `bei ${s} m`).toBeGreaterThan(-5);
  }
});

it("lässt hinter dem Portal den Berg über der Röhre stehen", { timeout: 30_000 }, async () => {
  await stelleEchteStrecke("Niederwasser|Hornberg (Schwarzw.)", 0, 500);
  const key = "Triberg|Niederwasser";
  const portal = weltModell3d.netzStueck(key)!.g.n * SCHRITT;
  expect(bodenUeberPlanum(key, portal - 24, 0)).toBeGreaterThan(8);
});

it("verbreitert den Damm einer Überführung allmählich", { timeout: 30_000 }, async () => {
  const { x, z } = await stelleEchteStrecke("Gusow|Werbig", 3666, 500);
  const [{ oben, jo }] = weltModell3d.boegenNah(x, z, 100);
  for (const quer of [-18, 18]) {
    const boden = [24, 32, 40, 48, 56, 64].map((weg) => bodenUeberPlanum(oben, jo * SCHRITT + weg, quer));
    // Differences between neighbours 8 m apart. Without Math.abs the limit applies to rises alone;
    // the ground may drop faster.
    const stufen = boden.slice(1).map((hoehe, k) => hoehe - boden[k]);
    expect(Math.max(...stufen), boden.join()).toBeLessThan(1.7);
  }
});

it.each([
  ["Gurtnellen|Wassen", 3549],
  ["Monbach-Neuhausen|Liebenzell", 601],
])("fällt bei %s vom Gleis als Böschung bis ans Wasser", { timeout: 30_000 }, async (key, s) => {
  await stelleEchteStrecke(key, s, 500);
  for (const seite of [-1, 1]) {
    const boden = [10, 16, 22, 28, 34, 40, 46].map((quer) => bodenUeberPlanum(key, s, seite * quer));
    // Here the amount counts, so neither a drop nor a rise of 8 m within 6 m passes.
    const stufen = boden.slice(1).map((hoehe, k) => Math.abs(hoehe - boden[k]));
    expect(Math.max(...stufen), boden.join()).toBeLessThan(8);
  }
});
