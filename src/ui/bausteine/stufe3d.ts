// Wie viel Landschaft das Gerät zeichnen kann und soll.
import { liesMerker, setzeMerker, vergissMerker } from "../../stand/ablage/merker.ts";
import { istHandy } from "../../stand/geraet.ts";
import { spaeterWert } from "../../zug/grund/spaeteWerte.ts";
import {
  type Einstellung3d,
  liesEinstellung3d,
  type Stufe3d,
  EINSTELLUNG_VORSATZ as VORSATZ,
  type Vorgabe3d,
} from "../../zug/welt3dEinstellungen.ts";

export type { Stufe3d };

export const STUFE3D_NAME: Readonly<Record<Stufe3d, string>> = { voll: "3D Voll", handy: "3D Handy", spar: "2D" };

/** Gefragt wird das Gerät nur einmal: Die Antwort kostet es eine Weile. */
export const kannRaeumlichMalen = spaeterWert(() => {
  const grafik = document.createElement("canvas").getContext("webgl2");
  grafik?.getExtension("WEBGL_lose_context")?.loseContext();
  return !!grafik;
});

const gemerkt = (name: string) => liesMerker(VORSATZ + name);

export function stufe3d(): Stufe3d {
  const stufe = gemerkt("stufe");
  if (stufe && Object.hasOwn(STUFE3D_NAME, stufe)) return stufe as Stufe3d;
  return istHandy() ? "spar" : "voll";
}

export const holeEinstellung3d = (): Einstellung3d => liesEinstellung3d(stufe3d(), gemerkt);

export function setzeEinstellung3d(name: keyof Vorgabe3d | "vordergrundAn", wert: number): void {
  setzeMerker(VORSATZ + name, String(wert));
}

/** Danach gilt wieder, was zum Gerät passt. */
export const loescheStufe3d = (): void => vergissMerker(VORSATZ);

/** Die Stufe bringt ihre eigenen Vorgaben mit: einzelne Einstellungen fallen weg. */
export function setzeStufe3d(stufe: Stufe3d): void {
  loescheStufe3d();
  setzeMerker(`${VORSATZ}stufe`, stufe);
}
