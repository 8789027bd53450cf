// Der Bauzug bei der Arbeit: Das Spiel meldet zehnmal je Sekunde, wie weit sie ist; dazwischen läuft sie hier weiter.
import { Matrix4, type Quaternion } from "three";
import { seitenParameter, zahlAus } from "../seitenparameter.ts";
import { aktuellesBauBild, bauBildZeit } from "../spielpost.ts";
import type { Baulage, Bauwagen, Wagenarbeit } from "./bauwagen.ts";
import { gliederVon, Haltungsglaetter } from "./haltungen.ts";
import { stelleKranwagen } from "./kranwagen.ts";
import { stelleMontagewagen } from "./montagewagen.ts";

export const bauprobe = { zeit: seitenParameter.has("bauprobe") ? zahlAus("bauprobe", 0) : null };
/** Die letzten Stellungen, zum Nachsehen. */
export const bauAnsicht: { kran?: object; montage?: object } = {};

const glaetter = new Haltungsglaetter();

interface GestellterBauwagen {
  gelenke: Wagenarbeit["gelenke"];
  /** `matrix` gilt im Rahmen des Wagens. */
  leute: { figur: number; matrix: Matrix4; glieder: Record<string, Quaternion>; werkzeug: boolean }[];
}

/** Je Bild für jeden Kran- und Montagewagen des eigenen Zuges. */
export function stelleBauwagen(wagen: Bauwagen, jetztMs = performance.now()): GestellterBauwagen {
  const bild = aktuellesBauBild;
  const seither = bild?.trupp ? Math.max(0, jetztMs - bauBildZeit) / 1000 : 0;
  const lage: Baulage = { bild, seither, probe: bauprobe.zeit, jetzt: jetztMs / 1000 };
  const art = wagen.gut.startsWith("Kranwagen") ? "kran" : "montage";
  const { gelenke, leute, ansicht } = (art === "kran" ? stelleKranwagen : stelleMontagewagen)(wagen, lage);
  bauAnsicht[art] = ansicht;
  return {
    gelenke,
    leute: leute.map((ziel, k) => {
      const { figur, pos, blick, g, werkzeug } = glaetter.weich(`${wagen.nr}:${k}`, ziel, lage.jetzt);
      return { figur, matrix: new Matrix4().makeRotationY(blick).setPosition(pos), glieder: gliederVon(g), werkzeug };
    }),
  };
}
