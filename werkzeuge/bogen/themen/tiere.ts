// Jede Rasse in jedem Fell, stehend und grasend, so fein wie das Spiel sie malt.
import { RASSEN, TIER_VARIANTEN, TIERE } from "../../../src/zeichnen/natur/tiere/rassen.ts";
import { tier } from "../../../src/zeichnen/natur/tiere/tier.ts";
import { EINHEIT_JE_METER } from "../../../src/zug/strecke/seitenbild.ts";
import type { Thema } from "../thema.ts";

export const thema: Thema = {
  pxJeMeter: 60,
  bilder: () =>
    RASSEN.flatMap((rasse) =>
      TIER_VARIANTEN[rasse].map(({ name }, variante) => ({
        name: `${rasse} ${name}`,
        zeichne(pxJeMeter: number) {
          const bild = tier(rasse, 0, 0, TIERE[rasse].widerristM * EINHEIT_JE_METER, { variante });
          return `<g transform="scale(${pxJeMeter / EINHEIT_JE_METER})">${bild}</g>`;
        },
      })),
    ),
};
