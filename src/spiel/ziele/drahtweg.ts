// Eine Elektrolok kommt so weit wie der Fahrdraht: Wer in sie steigt, dessen Fahrt führt an ihm entlang, oder er wählt ein
// neues Ziel.

import { brauchtDraht, fehltDraht } from "../../lauf/strecke/fahrdraht.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { findePfadUeber } from "../../zug/netz/pfade.ts";
import { istBahnhof } from "../../zug/netz/schluessel.ts";
import { streckenAb } from "../../zug/netz/streckenab.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { endeVon } from "../../zug/strecke/planorte.ts";
import { leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import type { Spiel } from "../spiel.ts";
import { nachbarBahnhof } from "./bahnhofssuche.ts";

/** Ob die geladene Fahrt ihre Elektrolok vom Draht führt. */
export const verlaesstDraht = (spiel: Spiel, lok: Lokmodell = spiel.eigenschaften): boolean =>
  fehltDraht(lok, spiel.strecke, spiel.lokSpitzeM());

/** Die Strecke vom Bahnhof zu einem Nachbarn, am liebsten zu einem, den der Spieler kennt. */
export function streckeZumNachbarn(spiel: Spiel, bahnhof: string): string | null {
  const bekannte = spiel.bekannteBahnhoefe();
  const nachbar = nachbarBahnhof(bahnhof, spiel.zustand.freischaltungen, (ort) => bekannte.has(ort));
  return nachbar === undefined ? null : streckenName(bahnhof, nachbar);
}

/** Dasselbe für diese Lok; null, wenn sie von dort nirgends hinkommt. */
export function nachbarstreckeFuer(spiel: Spiel, bahnhof: string, lok: Lokmodell): string | null {
  if (!brauchtDraht(lok)) return streckeZumNachbarn(spiel, bahnhof);
  const bekannte = spiel.bekannteBahnhoefe();
  const wege = streckenAb(bahnhof, spiel.zustand.freischaltungen)
    .filter(({ nach }) => istBahnhof(nach))
    .flatMap(({ nach }) => spiel.mitUmweg(streckenName(bahnhof, nach), 0, lok) ?? []);
  return wege.find((name) => bekannte.has(leseStreckenName(name)?.nach ?? "")) ?? wege[0] ?? null;
}

interface Drahtfahrt {
  name: string;
  /** Wegpunkte und Ziel; fehlt, wenn bis dorthin kein Draht hängt */
  route?: string[];
}

/** Die Fahrt, zu der die geladene mit dieser Lok wird; null, wenn sie bleibt, wie sie ist. */
function planeDrahtfahrt(spiel: Spiel, lok: Lokmodell): Drahtfahrt | null {
  const hier = spiel.bahnhofHier();
  if (!hier || spiel.zustand.streckeAbgeschlossen || !verlaesstDraht(spiel, lok)) return null;
  const ziel = spiel.fahrtZielSchluessel();
  const wegpunkte = spiel.offeneWegpunkte();
  // Ein Wegpunkt ohne Draht kostet nicht das Ziel.
  for (const ueber of ziel === hier ? [wegpunkte] : [wegpunkte, []]) {
    const name = ziel && spiel.mitUmweg(streckenName(hier, ziel, ueber), 0, lok);
    if (ziel && name) return { name, route: [...ueber, ziel] };
  }
  const nachbar = nachbarstreckeFuer(spiel, hier, lok);
  return nachbar ? { name: nachbar } : null;
}

/** Was die Reisenden an Bord von dieser Lok abhält: Sie stiegen sonst aus, und der Spieler entschädigte sie. */
export function drahtHindernis(spiel: Spiel, lok: Lokmodell): string | null {
  const fahrt = spiel.reisendeAnBord() > 0 ? planeDrahtfahrt(spiel, lok) : null;
  const strecke = fahrt && leseStreckenName(fahrt.name);
  if (!strecke) return null;
  const { von, nach, ueber } = strecke;
  const orte = findePfadUeber(von, nach, ueber, spiel.zustand.freischaltungen)?.weg.map(endeVon) ?? [];
  if (spiel.reisendeVerlust(orte).anzahl === 0) return null;
  return "Zum Ziel der Reisenden an Bord hängt kein Fahrdraht – bring sie erst hin, oder wähle ein anderes Ziel";
}

/** Nach dem Wechsel der Lok: Die Fahrt behält ihr Ziel, wenn es unter Draht liegt. */
export function folgeDemDraht(spiel: Spiel): void {
  const { zustand } = spiel;
  const fahrt = planeDrahtfahrt(spiel, spiel.eigenschaften);
  if (!fahrt) return;
  const bisher = spiel.fahrtZielSchluessel();
  if (fahrt.route) {
    spiel.routeSetzen(fahrt.route);
    return;
  }
  if (!spiel.starteFahrtAmBahnsteig(fahrt.name)) return;
  zustand.startStrecke = true;
  zustand.wegpunkte = undefined;
  if (!bisher) return;
  const detail = `Bis ${zielName(bisher)} hängt kein Fahrdraht, und die Elektrolok kommt nicht hin – wähle ein neues Ziel.`;
  spiel.zeigeHinweis("Die Fahrt ist zu Ende", detail, undefined, undefined, true);
}
