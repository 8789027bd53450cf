// Die Empfangsgebäude: je Land und Größe ein Entwurf. Kein Zeichner hängt daran; die Worker brauchen die Breiten.
import { formbreiteVon } from "../zeichnen/teile/luecken.ts";
import { DEUTSCHLAND } from "./bahnhof/deutschland.ts";
import type { Bahnhofsgroesse, Bahnhofsland, Landesbauten } from "./bahnhof/entwurf.ts";
import { FRANKREICH } from "./bahnhof/frankreich.ts";
import { ITALIEN } from "./bahnhof/italien.ts";
import { SCHWEIZ } from "./bahnhof/schweiz.ts";

export type { Bahnhofsgroesse, Bahnhofsland };

export const BAHNHOFSBAUTEN: Readonly<Record<Bahnhofsland, Landesbauten>> = {
  CH: SCHWEIZ,
  DE: DEUTSCHLAND,
  FR: FRANKREICH,
  IT: ITALIEN,
};

/** Österreich und Liechtenstein bauen wie Deutschland, alle anderen wie die Schweiz. */
export function landFuer(land: string | undefined): Bahnhofsland {
  if (land && Object.hasOwn(BAHNHOFSBAUTEN, land)) return land as Bahnhofsland;
  return land === "AT" || land === "LI" ? "DE" : "CH";
}

export function breiteVon(land: Bahnhofsland, groesse: Bahnhofsgroesse): number {
  return formbreiteVon(BAHNHOFSBAUTEN[land][groesse].teile);
}
