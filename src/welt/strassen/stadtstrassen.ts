// Was die Innenstadt an den Straßen ändert: Sie pflastert alle, kennt keinen Feldweg und führt eine an jedem Ufer entlang.
import type { Punkt } from "../gegend/projektion.ts";
import type { Flussprofil } from "../land/flusswerk.ts";
import { KAI } from "../land/kai.ts";
import { INNENSTADT_AB } from "../land/stadtgrad.ts";
import type { Kasten, Weltmodell } from "../welttypen.ts";
import { BELAG, STRASSENBREITE_M, type Strassenzug } from "./strassenzug.ts";

/** Unter einer Brücke läuft der Kai durch; an einem Damm endet er. */
const VOR_DEM_DAMM_M = 16;

const inDerInnenstadt = (welt: Weltmodell, [x, z]: Punkt) => welt.stadtGrad(x, z) > INNENSTADT_AB;

export function pflastere(welt: Weltmodell, zuege: readonly Strassenzug[]): Strassenzug[] {
  return zuege.flatMap((zug): Strassenzug[] => {
    if (!inDerInnenstadt(welt, zug.p[zug.p.length >> 1])) return [zug];
    return zug.belag === BELAG.feldweg ? [] : [{ ...zug, belag: BELAG.pflaster }];
  });
}

function tragfaehig(welt: Weltmodell, punkt: Punkt): boolean {
  // An einer Mündung liegt das Ufer des einen Flusses im anderen.
  if (!inDerInnenstadt(welt, punkt) || welt.wasserKante(...punkt) > -KAI.strasseM / 2) return false;
  const { d, br, tu } = welt.amGleis(...punkt);
  return d > VOR_DEM_DAMM_M || br > 0 || tu > 0;
}

function kaisAm(welt: Weltmodell, { pk, breite }: Flussprofil, seite: 1 | -1, [x0, z0, x1, z1]: Kasten): Strassenzug[] {
  const stuecke: Punkt[][] = [[]];
  for (const [k, [x, z]] of pk.entries()) {
    const meins = x >= x0 && x < x1 && z >= z0 && z < z1;
    const stueck = stuecke[stuecke.length - 1];
    if (!meins && stueck.length === 0) continue;
    const [vor, nach] = [pk[Math.max(0, k - 2)], pk[Math.min(pk.length - 1, k + 2)]];
    const mass = (seite * (breite[k] + KAI.strasseM)) / Math.hypot(nach[0] - vor[0], nach[1] - vor[1]);
    const punkt: Punkt = [x + (nach[1] - vor[1]) * mass, z + (vor[0] - nach[0]) * mass];
    const traegt = breite[k] >= KAI.abHalberBreiteM && tragfaehig(welt, punkt);
    // Der erste Punkt jenseits des Feldes schließt an den Kai des Nachbarn an.
    if (traegt) stueck.push(punkt);
    if (!traegt || !meins) stuecke.push([]);
  }
  return stuecke
    .filter((p) => p.length >= 2)
    .map((p) => ({ b: STRASSENBREITE_M.kai, belag: BELAG.pflaster, p, o: [0, 0], kai: seite }));
}

export function kaisIn(welt: Weltmodell, kasten: Kasten): Strassenzug[] {
  const fluesse = [...welt.flusslaeufeIn(...kasten)].filter(({ r }) => r >= KAI.abHalberBreiteM);
  return fluesse.flatMap((fluss) => [...kaisAm(welt, fluss, 1, kasten), ...kaisAm(welt, fluss, -1, kasten)]);
}
