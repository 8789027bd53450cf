// Die Geräusche, die das Spiel einzeln spielt: Glocke, Sicherung, Stromabnehmer.
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import {
  aufSpitze,
  blendeAus,
  filtere,
  formeMit,
  klinge,
  mische,
  proben,
  rausche,
  schlaghuelle,
  type Welle,
  zwischen,
} from "./signal.ts";

/** Eine kleine Bronzeglocke; jeder Teilton ist ein Paar, das schwebt. */
export function baueGlocke(zufall: Zufall): Welle {
  const n = proben(1.7);
  const grund = 1046;
  // Each row becomes two partials, the second 0.22 % higher and at 60 % of the level. For ratio 1
  // that is 1046 and about 1048.3 Hz, which beat 2.3 times a second; higher partials beat faster.
  const teile = [
    [0.5, 0.12, 0.9],
    [1, 1, 0.62],
    [1.19, 0.35, 0.5],
    [2.01, 0.55, 0.38],
    [2.74, 0.3, 0.24],
    [3.76, 0.2, 0.15],
    [5.1, 0.12, 0.09],
  ].flatMap(([verhaeltnis, pegel, abS]) => [
    [grund * verhaeltnis, pegel, abS] as const,
    [grund * verhaeltnis * 1.0022, pegel * 0.6, abS * 0.9] as const,
  ]);
  const glocke = klinge(n, 0.002, teile, zufall);
  const kloeppel = formeMit(filtere(rausche(zufall, n), "band", 3800, 0.9), schlaghuelle(0.001, 0.0008, 0.006));
  // mische adds into its first argument, so the bell itself now carries the clapper. The peak is
  // set only after that, so 0.7 holds for the sum.
  mische(glocke, kloeppel, 0.9);
  return blendeAus(aufSpitze(glocke, 0.7), 0.4);
}

/** Lichtbogen: Rauschen, das mit dem Netz zerhackt wird */
function bogen(n: number, zufall: Zufall, beginnS: number, dauerS: number): Welle {
  const knistern = filtere(filtere(rausche(zufall, n), "hoch", 1400), "tief", 9000);
  const huelle = schlaghuelle(beginnS, 0.004, dauerS, 2);
  // The absolute value turns 40 Hz into 80 bursts a second, one every 12.5 ms, and the cube makes
  // them narrower. The phase counts from the start of the wave, not from beginnS.
  return formeMit(knistern, (s) => huelle(s) * Math.abs(Math.sin(2 * Math.PI * 40 * s)) ** 3);
}

export function baueSicherung(zufall: Zufall): Welle {
  const n = proben(0.9);
  // Both parts of the bang are cut from this one noise. All steps draw from the same zufall in
  // turn, so changing their order changes the sound.
  const rauschen = rausche(zufall, n);
  const knall = formeMit(filtere(rauschen, "tief", 5000), schlaghuelle(0.001, 0.0008, 0.022));
  mische(knall, formeMit(filtere(rauschen, "tief", 400), schlaghuelle(0.001, 0.003, 0.09)), 3);
  mische(
    knall,
    klinge(
      n,
      0.001,
      [
        [88, 1.4, 0.07],
        [410, 0.5, 0.04],
        [1320, 0.3, 0.03],
      ],
      zufall,
    ),
  );
  // The arc sets in at 20 ms, when the bang from 1 ms is already under way.
  mische(knall, bogen(n, zufall, 0.02, 0.16), 0.7);
  return blendeAus(aufSpitze(knall, 0.85), 0.3);
}

function anschlag(n: number, zufall: Zufall, beginnS: number): Welle {
  // One factor for all six partials keeps their ratios, so a strike shifts as a whole by up to 5
  // %. Each call draws anew, and two strikes in one sound differ.
  const eigen = zwischen(zufall, 0.95, 1.05);
  const metall = klinge(
    n,
    beginnS,
    [
      [164 * eigen, 0.7, 0.04],
      [523 * eigen, 0.55, 0.07],
      [1187 * eigen, 0.5, 0.09],
      [1934 * eigen, 0.32, 0.07],
      [3120 * eigen, 0.2, 0.045],
      [4710 * eigen, 0.1, 0.03],
    ],
    zufall,
  );
  const klick = formeMit(filtere(rausche(zufall, n), "band", 2600, 0.7), schlaghuelle(beginnS, 0.0008, 0.006));
  return mische(metall, klick, 0.8);
}

/** Das Schleifstück schlägt an den Draht und zieht kurz einen Lichtbogen. */
export function baueBuegel(art: "kurz" | "lang" | "doppelt", zufall: Zufall): Welle {
  const n = proben(art === "kurz" ? 0.6 : 1);
  const aus = anschlag(n, zufall, 0.002);
  mische(aus, bogen(n, zufall, 0.01, art === "lang" ? 0.38 : 0.09), 0.5);
  // Only "doppelt" gets a second strong strike at 230 ms, with its own arc 10 ms later. "kurz" and
  // "lang" share the weak rebound at 55 ms and differ in length and in the duration of the arc.
  if (art === "doppelt") {
    mische(aus, anschlag(n, zufall, 0.23), 0.8);
    mische(aus, bogen(n, zufall, 0.24, 0.08), 0.4);
  } else mische(aus, anschlag(n, zufall, 0.055), 0.3);
  return blendeAus(aufSpitze(aus, 0.7), 0.2);
}
