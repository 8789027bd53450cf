// Der Abreißkalender: ein Blatt je Tag, seit es die Bahn des Spielers gibt.
import type { Spiel } from "../../spiel/spiel.ts";
import { kalenderVon } from "../../zug/grund/kalender.ts";
import { type Sonnenort, sonnenhoehe } from "../../zug/grund/sonnenstand.ts";
import { geraeteTagSchluessel } from "../../zug/statistik.ts";
import { type Ausgabentag, ausgabentag, mittagMs } from "./zeitung/ausgabe.ts";

export interface Kalenderblatt {
  tag: Ausgabentag;
  einnahmenEuro: number;
}

const TAG_MS = 86_400_000;
const BLAETTER = 42;
const AUFGANG_GRAD = -0.833;

/** Heute zuerst. Ein Blatt gilt für den Tag des Geräts, wie die Einnahmen, die darauf stehen. */
export function listeKalenderblaetter({ zustand }: Pick<Spiel, "zustand">, jetztMs = Date.now()): Kalenderblatt[] {
  const { seitMs, einnahmenJeTag } = zustand.statistik;
  const heute = new Date(jetztMs);
  const erster = geraeteTagSchluessel(new Date(seitMs));
  const blaetter: Kalenderblatt[] = [];
  for (let davor = 0; davor < BLAETTER; davor++) {
    const mittag = new Date(heute.getFullYear(), heute.getMonth(), heute.getDate() - davor, 12);
    const id = geraeteTagSchluessel(mittag);
    if (davor > 0 && id < erster) break;
    blaetter.push({ tag: ausgabentag(id), einnahmenEuro: einnahmenJeTag[id] ?? 0 });
  }
  return blaetter;
}

/** Auf- und Untergang auf die Minute; null, wo die Sonne den Horizont nicht quert. */
export function sonnenzeiten(tag: Ausgabentag, ort?: Sonnenort): { auf: string; unter: string } | null {
  const mittag = mittagMs(tag);
  const scheint = (ms: number) => sonnenhoehe(new Date(ms), ort) > AUFGANG_GRAD;
  const quert = (dunkelMs: number) => {
    let dunkel = dunkelMs;
    let hell = mittag;
    if (scheint(dunkel) || !scheint(hell)) return null;
    while (Math.abs(hell - dunkel) > 30_000) {
      const mitte = (hell + dunkel) / 2;
      if (scheint(mitte)) hell = mitte;
      else dunkel = mitte;
    }
    const { stunde, minute } = kalenderVon(Math.round(hell / 60_000) * 60_000);
    return `${stunde}:${String(minute).padStart(2, "0")}`;
  };
  const auf = quert(mittag - TAG_MS / 2);
  const unter = quert(mittag + TAG_MS / 2);
  return auf && unter ? { auf, unter } : null;
}
