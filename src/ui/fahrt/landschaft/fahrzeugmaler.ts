import { Fadenpost } from "../../../zug/grund/fadenpost.ts";
import type { Fahrzeugauftrag } from "./fahrzeugbild.ts";

export interface Malfrage {
  nr: number;
  auftrag: Fahrzeugauftrag;
}

/** Ohne Bild hat der Worker es nicht malen können. */
export interface Malantwort {
  nr: number;
  bild?: ImageBitmap;
}

export type Fahrzeugbild = ImageBitmap | HTMLCanvasElement;

const FRIST_MS = 30_000;

async function maleAufDerSeite(auftrag: Fahrzeugauftrag): Promise<HTMLCanvasElement> {
  const { bildgroesse, maleFahrzeug } = await import("./fahrzeugbild.ts");
  const [width, height] = bildgroesse(auftrag.motiv, auftrag.pxJeM);
  const leinwand = Object.assign(document.createElement("canvas"), { width, height });
  const stift = leinwand.getContext("2d");
  if (stift) await maleFahrzeug(stift, auftrag);
  return leinwand;
}

export class Fahrzeugmaler {
  readonly #post = new Fadenpost<Malfrage, Malantwort>(
    () => new Worker(new URL("./fahrzeugWorker.ts", import.meta.url), { type: "module" }),
    ({ nr }) => nr,
    FRIST_MS,
  );
  #beendet = false;

  /** Fällt der Worker aus, oder schlief das Gerät über seine Frist hinweg, malt die Seite. */
  async male(auftrag: Fahrzeugauftrag): Promise<Fahrzeugbild> {
    // Wo kein Worker anläuft, versucht es nicht jedes Bild aufs Neue.
    const antwort = this.#post.kaputt
      ? undefined
      : await this.#post.frage((nr) => ({ nr, auftrag })).catch(() => undefined);
    if (this.#beendet) throw new Error("Das Bild ist fort");
    return antwort?.bild ?? maleAufDerSeite(auftrag);
  }

  /** Was noch offen ist, malt niemand mehr. */
  beende(): void {
    this.#beendet = true;
    this.#post.beende("Das Bild ist fort");
  }
}
