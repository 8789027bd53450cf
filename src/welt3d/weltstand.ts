// Die Welt, die gerade gezeigt wird: Gegend, Weltmodell und wohin die Bauleute ihre Netze hängen.
import { Object3D } from "three";
import type { Gegend } from "../welt/gegend/gegend.ts";
import { baueWeltmodell, type Weltmodell } from "../welt/weltmodell.ts";
import { setzeLinie } from "./gleis/linie.ts";

export let weltModell3d: Weltmodell;
export let gegendDaten: Gegend | null = null;
export let gegendName = "ersatz";
export let gegendLand = "CH";

export function setzeWelt(name: string, gegend: Gegend | null, modell = baueWeltmodell(gegend, name)): void {
  gegendName = name;
  gegendDaten = gegend;
  gegendLand = gegend?.land ?? gegendLand;
  weltModell3d = modell;
  const { gx, gz, gh, N, tunnel, bruecke, zahn } = modell;
  setzeLinie({ gx, gz, gh, N, tunnel, bruecke, zahn, boden: null, netzstueck: null });
}

/** Gruppe, in die gerade gebaut wird. */
export let bauZiel = new Object3D();

/** Baut in eine Gruppe und kehrt auch nach einem Fehler zur vorigen zurück. */
export function mitBauziel<T>(ziel: Object3D, bau: () => T): T {
  const vorher = bauZiel;
  bauZiel = ziel;
  try {
    return bau();
  } finally {
    bauZiel = vorher;
  }
}
