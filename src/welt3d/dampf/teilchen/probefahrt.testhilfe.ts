// Eine Lok auf gerader Strecke längs der x-Achse, ohne Szene.
import { Vector3 } from "three";
import { linie, SCHRITT, setzeLinie } from "../../gleis/linie.ts";
import { effektStand } from "../../zug/eigen/effektstand.ts";
import { Rauchschatten } from "../bild/rauchschatten.ts";
import { RauchSpriteListe } from "../bild/rauchsprites.ts";
import { Schlotquelle } from "../schlot/schlotquelle.ts";
import type { Umluft } from "./austritt.ts";
import { RAUCH_TEILCHEN, Teilchenpool } from "./teilchenpool.ts";
import { fuehreTeilchen } from "./teilchenschritt.ts";

/**
 * Samples lie SCHRITT apart from x = 0, so a distance s along the line is also the world x.
 */
const PROBEN = 200000;
const VOLLDAMPF = { ...effektStand.rauch, abdampfKgS: 1.2, nennKgS: 1.5, abdampfAnteil: 0.8, feuerKgH: 700 };

/**
 * setzeLinie replaces the shared line, so each call lays the track anew for everything that reads
 * it. The returned schritt advances one frame; fahre repeats it and returns only the particles
 * that have left the chimney.
 */
export function probefahrt(tempoMs: number, wetter: Partial<Umluft> = {}, tunnel = 0, dampf = VOLLDAMPF) {
  const gx = Float64Array.from({ length: PROBEN + 1 }, (_, k) => k * SCHRITT);
  const [gz, gh] = [new Float64Array(PROBEN + 1), new Float32Array(PROBEN + 1)];
  setzeLinie({ ...linie, N: PROBEN, gx, gz, gh, tunnel: new Uint8Array(PROBEN + 1).fill(tunnel) });
  const luft: Umluft = { temperaturC: 12, feuchte: 0.75, windX: 0, windZ: 2, windMs: 2, ...wetter };
  const pool = new Teilchenpool();
  const schlot = new Schlotquelle(pool);
  const bild = { sprites: new RauchSpriteListe(RAUCH_TEILCHEN, 5, true), schatten: new Rauchschatten(RAUCH_TEILCHEN) };
  const { austritt } = schlot;
  const auge = new Vector3(0, 10, 100);
  schlot.setzeLok("t3", { treibradR: 8, schlotRohr: 2 });
  Object.assign(austritt, { da: true, vx: tempoMs });
  // The exit moves first because the later calls work from its place: fuehreTeilchen draws waiting
  // particles at austritt.ort. The sprite list is opened before that drawing and closed after it.
  const schritt = (dt: number) => {
    auge.x = austritt.s += tempoMs * dt;
    austritt.ort.set(austritt.s, 4.5, 0);
    bild.sprites.beginne(auge);
    bild.schatten.beginne(austritt.ort);
    schlot.wandleRauchTeilchen(dt, dampf, tempoMs, luft);
    fuehreTeilchen(pool, luft, dt, bild);
    bild.sprites.ende(auge);
  };
  const fahre = (dauerS: number, dt: number) => {
    // fahre(0.1, 0.1) makes exactly one step. When dt does not divide dauerS, the last step runs
    // past it.
    for (let t = 0; t < dauerS; t += dt) schritt(dt);
    return pool.plaetze.filter(({ kette, innen }) => kette && !innen);
  };
  return { pool, austritt, luft, bild, schritt, fahre };
}
