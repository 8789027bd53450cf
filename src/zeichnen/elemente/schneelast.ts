// Was im Schnee weiß wird, weiß die Zeichnung am besten: Im fertigen Bild sieht manches Dach aus wie eine Wand.
import { type Bildteil, reihe } from "../fahrzeug/formen.ts";

export type Schneelast = "dach" | "wand" | "boden" | "fels" | "laub";

const als =
  (last: Schneelast) =>
  (...teile: Bildteil[]): string => {
    const bild = reihe(...teile);
    return bild && `<g data-schnee="${last}">${bild}</g>`;
  };

/** Ein Dach mit allem, was unter seinem Schnee verschwindet; je Aufruf eines, denn steile tragen weniger. */
export const alsDach = als("dach");
/** Alles darin bleibt frei, was nicht selbst etwas anderes ist. */
export const alsWand = als("wand");

/** Der Hügel, den eine Zeichnung mitbringt, wird mit dem Land weiß. */
export const alsBoden = als("boden");
/** Fels hält Schnee nur auf seinen Bänken. */
export const alsFels = als("fels");
/** Die Schattenseite verschneiter Bäume. */
export const alsLaub = als("laub");
