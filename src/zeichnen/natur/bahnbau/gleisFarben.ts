// Die Farben des Oberbaus im Licht eines Augenblicks.
import { dunkler, heller, mischeFarbe } from "../../fahrzeug/farben.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";

/**
 * Taken from the function's result, so a new colour there appears in the type by itself.
 */
export type Gleisfarben = ReturnType<typeof gleisFarben>;

/** `dunkel` von 0 bis 1 nimmt allen Farben Licht, dem Schotter am meisten. */
export function gleisFarben(farben: Pick<Tagesfarben, "schwelle" | "schotter" | "schiene">, dunkel: number) {
  // These three base colours are darkened first; sleeper ring, ballast edge, stones and rail shine
  // build on them and so darken along.
  const holz = dunkler(farben.schwelle, 0.6 * dunkel);
  const schotterGrund = dunkler(farben.schotter, 0.7 * dunkel);
  const strang = dunkler(farben.schiene, 0.5 * dunkel);
  // `schotterFuss` starts from the undarkened ballast: at `dunkel` 1 it is 0.7 + 0.18 = 0.88,
  // which stays short of black.
  return {
    holz,
    ring: dunkler(holz, 0.25),
    schotterGrund,
    schotterFuss: dunkler(farben.schotter, Math.min(1, 0.7 * dunkel + 0.18)),
    schotterKante: heller(schotterGrund, 0.18),
    steinHell: heller(schotterGrund, 0.24),
    steinDunkel: mischeFarbe(schotterGrund, "#2a2420", 0.32),
    strang,
    glanz: mischeFarbe(strang, dunkler("#c8ccd2", 0.8 * dunkel), 0.75),
    schatten: mischeFarbe(strang, dunkler("#3a3836", 0.5 * dunkel), 0.8),
    lasche: dunkler("#7a7f86", 0.6 * dunkel),
    bolzen: dunkler("#3e4248", 0.6 * dunkel),
  };
}
