/*
 * Times zeichneKaminfahne for 300 near chimneys in a row, with fixed wind and clock so that runs
 * stay comparable.
 */
import { Vector3 } from "three";
import { bench } from "vitest";
import { RauchSpriteListe } from "../bild/rauchsprites.ts";
import { zeichneKaminfahne } from "./kaminfahne.ts";
import type { Kaminkopf } from "./kaminkoepfe.ts";
import type { RauchenderKamin } from "./kaminwahl.ts";

const sprites = new RauchSpriteListe(40000, 4);
const auge = new Vector3();
const luft = { temperaturC: 0, feuchte: 1, windX: 3, windZ: 0, windMs: 3 };
const blick = { uhr: 100, deckung: 1, fern: false, weg: 0 };
const werke = Array.from({ length: 300 }, (_, nr): RauchenderKamin => {
  const kopf = { art: 0, nr, hx: nr, hz: 0, y: 40, b: 2, staerke: 1, ton: 120, phase: nr } as Kaminkopf;
  return { kopf, x: nr, z: 0, achse: { x: 1, z: 0 }, w: 1, ziel: 1, spur: [] };
});

bench("300 Schlote im Bild", () => {
  sprites.beginne(auge);
  // Each chimney goes through 11 / 0.2 + 1 = 56 puffs, 16800 in all; those too old or too faint
  // drop out before setze.
  for (const kamin of werke) zeichneKaminfahne(sprites, kamin, blick, luft);
});
