// Der Wind als Teil der Welt: Er klingt im Spiel, die Seite sagt ihm nur Bescheid.
import { zugfahrt, zugGleisPunkt } from "../fahrt/zuglage.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { laubAnteil } from "../jahreszeit/laub.ts";
import { sendeAnSpiel } from "../post.ts";
import { spielModus } from "../seitenparameter.ts";
import type { Takt } from "../takt.ts";
import { bindeTastatur } from "../tastatur.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { wolkenStand } from "../wetter/wetterstand.ts";
import { bestimmeHoerPunkt } from "./hoerpunkt.ts";
import { KEIN_LAUB, messeLaub, windImBild } from "./windmeldung.ts";

/**
 * Shortest gap between two messages, so at most about ten a second.
 */
const WIND_MS = 100;

/** Für sich allein pfeift die Seite selbst, solange jemand "h" hält. */
export const handpfeife = { pfeifeGezogen: false };

let gemeldetMs = 0;

/**
 * Gathers the listener's place, the wood around it and the tunnel state into one message for the
 * game.
 */
function meldeWind({ ms }: Takt): void {
  // After a message at 1000 the frame at 1096 is skipped and the one at 1100 sends. The mark moves
  // to the current time, so a long pause brings no burst afterwards.
  if (!spielModus || ms - gemeldetMs < WIND_MS) return;
  gemeldetMs = ms;
  const hoerer = bestimmeHoerPunkt();
  // Without region data this stays falsy and the message carries KEIN_LAUB.
  const wald = gegendDaten && {
    klasse: gegendDaten.klasse,
    hoehe: gegendDaten.hoehe,
    nadelAnteil: weltModell3d.nadelAnteil,
  };
  sendeAnSpiel({
    ferrovane3dWind: {
      ...windImBild(wolkenStand.windR, hoerer, zugGleisPunkt()),
      ...(wald ? messeLaub(hoerer, wald, laubAnteil(jahresstand.jahresTag)) : KEIN_LAUB),
      tunnel: zugfahrt.tunnel,
    },
  });
}

export const windTeil: Weltteil = {
  name: "Wind",
  // In the game no key is bound here, and outside it meldeWind sends nothing, so one half works at
  // a time.
  starte() {
    if (spielModus) return;
    bindeTastatur(window, (taste, gedrueckt) => {
      if (taste === "h") handpfeife.pfeifeGezogen = gedrueckt;
    });
  },
  schritte: { wind: meldeWind },
};
