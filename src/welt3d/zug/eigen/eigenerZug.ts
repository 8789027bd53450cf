// Der eigene Zug, wie er gerade gezeigt wird.
import type { Zugverband } from "../verband/zugverband.ts";

/** Vor dem ersten Bau null; jeder Umbau setzt in einem Schritt einen neuen Verband. */
export let eigenerZug: Zugverband | null = null;

export function setzeEigenenZug(zug: Zugverband): void {
  eigenerZug = zug;
}
