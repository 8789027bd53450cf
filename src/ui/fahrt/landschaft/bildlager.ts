// Fertige Bilder von Bäumen und Häusern: einmal gezeichnet und eingefärbt, dann nur noch hingelegt.
import type { Bildteil } from "./bildteile.ts";
import { dunkleAb, LICHT, leuchtkraft } from "./nachtlicht.ts";
import type { Stimmung } from "./stimmung.ts";

/**
 * A finished canvas with its size in metres, including the added margins, so it can be placed
 * without knowing the template.
 */
interface Fertigbild {
  leinwand: HTMLCanvasElement;
  /** Größe und linke obere Ecke gegen den Fußpunkt links, in Metern */
  breiteM: number;
  hoeheM: number;
  obenM: number;
}

export interface Vorlage {
  breiteM: number;
  hoeheM: number;
  teile: readonly Bildteil[];
}

/** Unter der Schiene gezeichnetes */
const FUSS_M = 0.5;
const RAND_M = 0.3;
const FENSTER_TAG = "#c5d6d6";

const DACHFARBEN = { ziegel: "#8a4a38", altziegel: "#7d4434", schiefer: "#5b5f62" } as const;

/**
 * Keeps finished pictures by the identity of their template, valid for one light and one scale.
 * Call richteEin before hole: hole does not compare light or scale for a stored picture and would
 * return an outdated one.
 */
export class Bildlager {
  #bilder = new Map<object, Fertigbild>();
  #marke = "";

  /** Verwirft alles, wenn Licht oder Maßstab gewechselt haben. */
  richteEin(stimmung: Stimmung, pxJeM: number): void {
    const marke = `${stimmung.marke}|${pxJeM}`;
    if (marke === this.#marke) return;
    this.#marke = marke;
    this.#bilder.clear();
  }

  hole(vorlage: Vorlage, stimmung: Stimmung, pxJeM: number): Fertigbild {
    let bild = this.#bilder.get(vorlage);
    if (!bild) {
      bild = zeichne(vorlage, stimmung, pxJeM);
      this.#bilder.set(vorlage, bild);
    }
    return bild;
  }
}

/**
 * Turns colour names into daytime colours; anything else passes through as a CSS colour. Snow
 * switches at 0.5, without a transition.
 */
function tagfarbe(farbe: string, { laub, schneeLiegt }: Stimmung): string {
  switch (farbe) {
    case "fenster":
      return FENSTER_TAG;
    case "laub":
      return laub;
    case "reisig":
      return schneeLiegt > 0.5 ? "rgb(235 240 240 / 0.5)" : "rgb(110 98 82 / 0.28)";
    case "nadel":
      return schneeLiegt > 0.5 ? "#9fb0ac" : "#3d5f4a";
    case "holz":
      return "#4a4034";
    case "ziegel":
    case "altziegel":
    case "schiefer":
      return schneeLiegt > 0.5 ? "#e9eded" : DACHFARBEN[farbe];
    default:
      return farbe;
  }
}

function zeichne({ breiteM, hoeheM, teile }: Vorlage, stimmung: Stimmung, pxJeM: number): Fertigbild {
  const leinwand = document.createElement("canvas");
  const ganzeBreiteM = breiteM + 2 * RAND_M;
  const ganzeHoeheM = hoeheM + FUSS_M;
  // At least one pixel, because drawImage throws on a canvas without size.
  leinwand.width = Math.max(1, Math.ceil(ganzeBreiteM * pxJeM));
  leinwand.height = Math.max(1, Math.ceil(ganzeHoeheM * pxJeM));
  const stift = leinwand.getContext("2d");
  if (stift) {
    // From here on parts are drawn in metres, with the origin at the left foot point. A 10 by 8 m
    // template at 10 pixels per metre gives a canvas of 106 by 85 with its origin at (3, 80).
    stift.setTransform(pxJeM, 0, 0, pxJeM, RAND_M * pxJeM, hoeheM * pxJeM);
    const male = (teil: Bildteil, farbe: string) => {
      stift.fillStyle = farbe;
      stift.fill(new Path2D(teil.d));
    };
    for (const teil of teile) male(teil, tagfarbe(teil.farbe, stimmung));
    if (stimmung.nacht > 0) {
      dunkleAb(stift, stimmung.nacht);
      stift.globalAlpha = leuchtkraft(stimmung.nacht);
      // Windows are painted again after the darkening, otherwise their light would be dimmed too.
      for (const teil of teile) if (teil.farbe === "fenster") male(teil, LICHT);
    }
  }
  return { leinwand, breiteM: ganzeBreiteM, hoeheM: ganzeHoeheM, obenM: hoeheM };
}
