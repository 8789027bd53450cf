// Dampf, Rauch, Funken und Sand als Teil der Welt.
import { MathUtils } from "three";
import { kamera, ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { blick } from "../kamera/blick.ts";
import { lichtFarbe } from "../licht/lichtwerte.ts";
import { spielModus } from "../seitenparameter.ts";
import { einstellung3d } from "../stufen.ts";
import type { Takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";
import { holeBodenWind, wolkenStand } from "../wetter/wetterstand.ts";
import { effektStand } from "../zug/eigen/effektstand.ts";
import { eigenerZug } from "../zug/eigen/eigenerZug.ts";
import { verschleiereLampen } from "../zug/lampen/blendung.ts";
import { rauchschattenmuster } from "./bild/rauchschatten.ts";
import { funkennetz, sandnetz } from "./funken/funkenbild.ts";
import { fliegeFunken, funkenSchwarm, sandstrahl, streueSand } from "./funken/zugfunken.ts";
import { kaminRauchSprites, pflegeKaminrauch, rauchendeKamine, vergissKamine } from "./kamine/kaminrauch.ts";
import {
  eigenerSchlot,
  fremderSchlot,
  fuehreLokdampf,
  pool,
  rauchDurchlass,
  rauchschatten,
  schlotRauchSprites,
  stosseSchlotrauch,
  wechsleLinie,
  zaehleDampfwolken,
} from "./lokdampf.ts";
import type { Umluft } from "./teilchen/austritt.ts";

/** Gilt, solange das Spiel kein Wetter meldet. */
const MILDE_LUFT = { temperaturC: 12, feuchte: 0.75 };

/**
 * One object, refilled by messeLuft and handed to chimneys, engine steam and sparks alike.
 */
const luft: Umluft = { ...MILDE_LUFT, windX: 0, windZ: 0, windMs: 0 };

/**
 * Outside the game, and while blick.lauf is not set, the effects see a standing train.
 */
const tempoKmh = () => (spielModus || blick.lauf ? blick.tempoKmh : 0);

/**
 * Replaces missing or non-finite readings one by one, so a valid temperature survives a missing
 * humidity. The wind angle turns against z: a quarter turn gives windX = 0 and windZ = -windMs.
 */
function messeLuft(): void {
  const { temperaturC, feuchte } = effektStand;
  luft.temperaturC = Number.isFinite(temperaturC) ? temperaturC : MILDE_LUFT.temperaturC;
  luft.feuchte = Number.isFinite(feuchte) ? feuchte : MILDE_LUFT.feuchte;
  luft.windMs = holeBodenWind();
  luft.windX = Math.cos(wolkenStand.windR) * luft.windMs;
  luft.windZ = -Math.sin(wolkenStand.windR) * luft.windMs;
}

/** Solange die Welt lädt, fehlen noch Häuser; das erste Bild wartet nicht auf ihren Rauch. */
function schrittKaminrauch({ dt, zeigt }: Takt): void {
  if (zeigt) pflegeKaminrauch(dt, luft);
  else vergissKamine();
}

function schritteEffekte({ dt, dtLang }: Takt): void {
  if (!eigenerZug) return;
  const { r, g, b } = lichtFarbe.value;
  // Darkness from the mean light: 0.25 gives 0.6, and from 0.625 upwards it is 0.
  const nacht = MathUtils.clamp(1 - (1.6 * (r + g + b)) / 3, 0, 1);
  fuehreLokdampf(eigenerZug, dtLang, luft);
  fliegeFunken(eigenerZug, dt, tempoKmh(), nacht, luft);
  streueSand(eigenerZug, dt, tempoKmh());
  verschleiereLampen(rauchDurchlass);
}

/**
 * Hooks the smoke into the world's frame steps. rauchBeginn has to come before the first disc of a
 * frame, because it empties the list and fixes the origin that setze subtracts.
 */
export const dampfTeil: Weltteil = {
  name: "Dampf",
  starte() {
    const netze = [kaminRauchSprites.netz, schlotRauchSprites.netz, funkennetz, sandnetz];
    szene.add(...netze);
    // The same four meshes are left out of the water's reflection.
    ohneSpiegelbild.push(...netze);
  },
  wechsle: wechsleLinie,
  schritte: {
    rauchBeginn: () => schlotRauchSprites.beginne(kamera.position),
    schlotrauch({ dtLang }) {
      // Measured even without an own train, since the chimney smoke reads the same luft.
      messeLuft();
      // The speed goes in as metres per second: 72 km/h becomes 20.
      if (eigenerZug) stosseSchlotrauch(eigenerZug, dtLang, tempoKmh() / 3.6, luft);
    },
    effekte: schritteEffekte,
    kaminrauch: schrittKaminrauch,
    // Reads renderer at the time of the call; the imported binding follows setzeRenderer, so
    // nothing must copy it earlier.
    rauchschatten: () => rauchschatten.zeichneRauchSchatten(renderer),
  },
  // The pattern uses the shadow map's own material, and is needed only while shadows are enabled.
  zwischenbildmuster: () => (einstellung3d.schatten ? [rauchschattenmuster()] : []),
  stand: () => ({
    rauch: pool.zaehle(eigenerSchlot.austritt),
    fremdRauch: pool.zaehle(fremderSchlot.austritt),
    dampf: zaehleDampfwolken(),
    funken: funkenSchwarm.teile.length,
    sand: sandstrahl.teile.length,
    kamine: rauchendeKamine?.size ?? 0,
    rauchScheiben: schlotRauchSprites.n + kaminRauchSprites.n,
  }),
  einblick: { rauchSchatten: () => rauchschatten.bericht(renderer) },
};
