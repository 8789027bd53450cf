/*
 * Prints one line about a load: a warning once it has spoiled, otherwise the time it will still
 * keep at the local temperature.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { haltbarStunden, haltbarText, verdorbenWort } from "../../zug/waren/verderb.ts";
import type { Ladeposten } from "../../zug/waren/waren.ts";
import { grossesWort } from "./formate.ts";

/** Wenn das Wetter nichts sagt. */
const MILDE_C = 10;

/**
 * Only a missing value falls back to the mild one; a measured 0 °C stays 0.
 */
export const temperaturHier = (spiel: Spiel) => spiel.wetter()?.temperaturC ?? MILDE_C;

/** Mit richtigem Minus. */
export const gradText = (grad: number) => `${Math.round(grad)} °C`.replace("-", "−");

export function Frischezeile({ posten, spiel }: { posten: Ladeposten; spiel: Spiel }) {
  // Missing freshness counts as 1, the full keeping time. At 0.5 and 48 hours, 24 hours remain.
  const { gut, frische = 1, verdorben } = posten;
  if (verdorben) {
    return (
      <span className="leise warnung">
        {grossesWort(verdorbenWort(gut))} – beim nächsten Halt ohne Ertrag weg, der Wagen bleibt
      </span>
    );
  }
  const grad = temperaturHier(spiel);
  return (
    <span className="leise">
      Frisch: {haltbarText(frische * haltbarStunden(gut, grad))} bei {gradText(grad)}
    </span>
  );
}
