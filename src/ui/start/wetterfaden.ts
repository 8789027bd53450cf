// Das Wetter der Schneenächte: dreißig Tage an allen Stationen, solange das Spiel lädt. Ein Worker rechnet sie.
import { stelleTagesrechner, type Tageswetter, WETTERSTATIONEN } from "../../lauf/wetter/wetterstationen.ts";
import { type Spieldaten, spieldaten } from "../../zug/daten/spieldaten.ts";
import { Fadenpost } from "../../zug/grund/fadenpost.ts";

interface Tagesfrage {
  nr: number;
  anfangMs: number;
}

/** Die Daten kommen vor der ersten Frage. */
export type AnWetterfaden = { daten: Partial<Spieldaten> } | Tagesfrage;

export interface Tagesantwort {
  nr: number;
  tag: Tageswetter;
}

const FRIST_MS = 30_000;
/** Bis zur nächsten Mitternacht braucht ihn niemand mehr. */
const BLEIBT_MS = 10_000;

function starteFaden(): Worker {
  const faden = new Worker(new URL("./wetterWorker.ts", import.meta.url), { type: "module" });
  const { klima, klimaorte, wetterverteilungen, bahnhofsDaten } = spieldaten;
  const bahnhoefe = Object.fromEntries(WETTERSTATIONEN.map((name) => [name, bahnhofsDaten.bahnhoefe[name]]));
  const daten = { klima, klimaorte, wetterverteilungen, bahnhofsDaten: { bahnhoefe } };
  faden.postMessage({ daten } satisfies AnWetterfaden);
  return faden;
}

const post = new Fadenpost<Tagesfrage, Tagesantwort>(starteFaden, ({ nr }) => nr, FRIST_MS);
let feierabend: ReturnType<typeof setTimeout> | undefined;

/** Fällt der Worker aus, rechnet die Seite selbst. */
async function frageFaden(anfangMs: number): Promise<Tageswetter | undefined> {
  if (post.kaputt) return undefined;
  clearTimeout(feierabend);
  const antwort = await post.frage((nr) => ({ nr, anfangMs })).catch(() => undefined);
  feierabend = setTimeout(() => post.beende("Alle Nächte sind gerechnet"), BLEIBT_MS);
  return antwort?.tag;
}

export const rechneWetterNebenan = () => stelleTagesrechner(frageFaden);
