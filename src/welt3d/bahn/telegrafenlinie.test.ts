/*
 * Checks where poles are placed and how wires hang between them, on an artificial straight track
 * along x. Before each test the shared line is replaced, so a test may mark bridges or tunnels in
 * it without touching the next one. Poles from stelleStangen go into spanneDraehte or the station
 * check, and the results are compared as rounded positions, field numbers or raw coordinates.
 */
import { beforeEach, expect, it } from "vitest";
import { linie, setzeLinie } from "../gleis/linie.ts";
import { type Stange, spanneDraehte, stehtVorBahnhof, stelleStangen } from "./telegrafenlinie.ts";

const N = 500;
const boden = (x: number) => 400 + x / 100;

beforeEach(() => {
  const gx = Float64Array.from({ length: N + 1 }, (_, i) => 2 * i);
  const leer = () => new Uint8Array(N + 1);
  const neu = { gx, gz: new Float64Array(N + 1), gh: new Float32Array(N + 1).fill(400) };
  setzeLinie({ ...neu, N, tunnel: leer(), bruecke: leer(), zahn: leer(), boden: null, netzstueck: null });
});

const orte = (stangen: readonly (Stange | null)[]) => stangen.map((stange) => stange && Math.round(stange.x));
/**
 * Each piece is assigned by its midpoint, because its ends may lie exactly on a pole: the piece
 * from 90 to 96 has midpoint 93 and counts for field 1.
 */
const felder = (draht: readonly number[]) => {
  const anfaenge = new Set<number>();
  for (let k = 0; k < draht.length; k += 6) anfaenge.add(Math.floor((draht[k] + draht[k + 3]) / 2 / 48));
  return [...anfaenge];
};

it("lässt Brücken, Tunnel und Gesperrtes frei und spannt über die Lücke keinen Draht", () => {
  linie.bruecke[96] = 1;
  linie.tunnel[192] = 1;
  const sperre = new Uint8Array(N + 1);
  sperre[288] = 1;
  const stangen = stelleStangen(0, 700, boden, sperre);
  expect(orte(stangen)).toEqual([null, 48, 96, 144, null, 240, 288, 336, null, 432, 480, 528, null, 624, 672, 720]);
  expect(felder(spanneDraehte(stangen))).toEqual([1, 2, 5, 6, 9, 10, 13, 14]);
});

it("baut an der Grenze zweier Abschnitte jedes Feld einmal", () => {
  const baue = (von: number, bis: number) => spanneDraehte(stelleStangen(von, bis, boden));
  expect([...baue(0, 500), ...baue(500, 1000)]).toEqual(baue(0, 1000));
});

// At mid-span the tip line is at 408.02; minus 0.58 for the wire and the capped sag of 1.1 this
// gives 406.34.
it("hängt vier Drähte durch, rechts der Strecke und unter den Spitzen", () => {
  const draht = spanneDraehte(stelleStangen(48, 96, boden));
  expect(draht).toHaveLength(4 * 8 * 6);
  const [x, y, z] = draht;
  expect([x, y, z].map((wert) => +wert.toFixed(2))).toEqual([48, 407.2, 4.44]);
  const mitte = draht.slice(3 * 6 + 3, 3 * 6 + 6);
  expect(mitte.map((wert) => +wert.toFixed(2))).toEqual([72, 406.34, 4.44]);
});

// The pole at 240 is 21.15 m across from the building, under the limit of 45; its neighbours are
// 48 m along, beyond 30.
it("lässt den Namen am Bahnhof frei, auch auf der anderen Seite des Gleises", () => {
  const bahnhof = { x: 240, z: -16, tx: 1, tz: 0, lang: 30, tief: 8 };
  const davor = stelleStangen(0, 480, boden).filter((stange) => stange && stehtVorBahnhof(stange, [bahnhof]));
  expect(orte(davor)).toEqual([240]);
  expect(stehtVorBahnhof({ x: 240, z: 60 }, [bahnhof])).toBe(false);
});
