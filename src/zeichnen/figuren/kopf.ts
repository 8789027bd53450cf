/*
 * Layers a head from back to front: face, hair, eyes, beard, then the hat from huete.ts. Kerchief
 * and plaits cover the skull themselves, so the ordinary hair is left out for them.
 */
import { BEIDSEITS, reihe } from "../fahrzeug/formen.ts";
import { je } from "../stift/teilung.ts";
import { weg } from "../stift/weg.ts";
import { type Figurstift, verdunkleFigurfarbe } from "./figurstift.ts";
import { HUETE, haube } from "./huete.ts";
import type { Menschenvariante } from "./menschen.ts";

/**
 * A crescent whose upper edge dips to -0.45 and whose lower edge reaches about -1.32, past the
 * chin at -1.
 */
const BART = weg`M${[-0.84, -0.15]} C${[-0.9, -1.71]} ${[0.9, -1.71]} ${[0.84, -0.15]} Q${[0, -0.75]} ${[-0.84, -0.15]} Z`;

/** Der Stift misst in Kopfradien ab der Kopfmitte. */
export function zeichneKopf(
  s: Figurstift,
  variante: Menschenvariante,
  augen: boolean,
  haut: string,
  haar: string,
): string {
  // A hat without a colour of its own takes the hair colour.
  const { hut, hutFarbe = haar, bart } = variante;
  return reihe(
    s.oval(0, 0, 0.88, 1, haut),
    hut !== "kopftuch" && hut !== "zoepfe" && s.form(haube(0.9, 0, 1.04, 0.55), haar, 0),
    augen && je(BEIDSEITS, (seite) => s.punkt(0.32 * seite, -0.05, 0.09, "#2a2018")),
    bart && s.form(BART, verdunkleFigurfarbe(haar, 0.1), 0.6),
    hut && HUETE[hut](s, hutFarbe, variante),
  );
}
