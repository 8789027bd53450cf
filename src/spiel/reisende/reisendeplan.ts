// Der Plan eines Halts: wer aussteigt, wer einsteigt, in welche Wagen und wie lange es dauert.

import { schaffnerHalt, wirksameStufe } from "../../zug/personal/personal.ts";
import {
  planeFernEinstieg,
  planeOrtsEinstieg,
  reisendeJeWagen,
  verteileAufWagen,
} from "../../zug/reisende/einstieg.ts";
import {
  type Einstiegsgruppe,
  einstiegZeit,
  type Halteabfertigung,
  type Wagenabfertigung,
} from "../../zug/reisende/halt.ts";
import { belegungJeKlasse, leereKlassen, lokaleNachfrage, summeJeKlasse } from "../../zug/reisende/nahverkehr.ts";
import type { JeKlasse, Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import { zugSitze } from "../../zug/wagen/personenwagen.ts";
import { KLASSEN } from "../../zug/wagen/wagenmasse.ts";
import type { Spiel } from "../spiel.ts";
import { sitzliste } from "./sitzwagen.ts";

/** Der Teil einer Halteabfertigung, den die Planung bestimmt. */
type Halteplan = Required<Pick<Halteabfertigung, "restS" | "gesamtS" | "summe" | "getan" | "ein" | "je">> &
  Pick<Halteabfertigung, "fernMit">;

/** Der Wagen einer Gruppe; wer keinen gültigen hat, zählt zum ersten. */
export function wagenVon({ wagen = 0 }: { wagen?: number }, wagenzahl: number): number {
  // A negative number, one past the end and a train of zero carriages all lead to index 0. Callers
  // therefore keep at least one slot in their arrays.
  return wagen >= 0 && wagen < wagenzahl ? wagen : 0;
}

interface Einstieg {
  gruppen: Einstiegsgruppe[];
  fernMit: string[];
}

/** Fernreisende und Umsteiger zuerst, danach der Nahverkehr auf die übrigen Sitze. `belegt` wächst mit. */
function planeEinstieg(
  spiel: Spiel,
  bahnhof: string,
  voraus: Iterable<string>,
  sitze: Readonly<JeKlasse>,
  belegt: JeKlasse,
): Einstieg {
  const { reisendeAbholungen: abholungen, halteart } = spiel.zustand;
  // An iterable may be usable only once, but the stations are needed twice below.
  const stationen = [...voraus];
  const halte = spiel.einstiegsPlan(stationen);
  if (halte.length === 0 || summeJeKlasse(sitze) === 0) return { gruppen: [], fernMit: [] };
  // One point in time serves all queries, so that local and long-distance demand belong to the
  // same moment.
  const jetztMs = Date.now();
  const bereit = spiel.bimmel(stationen);
  const lokal = lokaleNachfrage(bahnhof, halte, abholungen, jetztMs);
  // Without `bereit`, both demands are the same object and the second calculation is saved.
  const lokalBereit = bereit ? lokaleNachfrage(bahnhof, halte, abholungen, jetztMs, bereit) : lokal;
  const fern = planeFernEinstieg({
    bahnhof,
    halte,
    sitze,
    belegt,
    abholungen,
    umsteiger: spiel.umsteigerHier(bahnhof),
    jetztMs,
    lokal,
    bereitschaft: bereit,
    lokalBereit,
  });
  // The order matters: `belegt` already contains the seats given out by `planeFernEinstieg`, so
  // local passengers get only what is left.
  const nah = planeOrtsEinstieg(bahnhof, halte, sitze, belegt, abholungen, jetztMs, halteart === "alle", bereit);
  return { gruppen: [...fern.ein, ...nah], fernMit: fern.mit };
}

/**
 * Copies just the fields the plan needs. `endziel` and `um` are left out entirely when they are
 * not set.
 */
function alsEinstieg({ ziel, anzahl, km, klasse, wagen, endziel, um }: Einstiegsgruppe): Einstiegsgruppe {
  const gruppe: Einstiegsgruppe = { ziel, anzahl, km, klasse, wagen };
  if (endziel) gruppe.endziel = endziel;
  if (um) gruppe.um = true;
  return gruppe;
}

/** `zurueck`: wie viele je Wagen zuerst wieder auf den Bahnsteig steigen. */
export function reisendePlanen(
  spiel: Spiel,
  bahnhof: string,
  voraus: ReadonlySet<string>,
  zurueck: readonly number[] = [],
): Halteplan {
  const { zustand } = spiel;
  const wagen = spiel.sitzwagen();
  // Remembers the carriages this plan is valid for; `fuehreHaltWeiter` compares them with the
  // train later on.
  spiel.reisendeSitze = sitzliste(spiel);
  // Movements per carriage, starting with those sent back. Passengers getting off and boarding are
  // added below: 2 back, 5 off and 3 on make 10 for that carriage.
  const bewegt = Array.from({ length: Math.max(1, wagen.length) }, (_, i) => zurueck[i] ?? 0);
  const bleibende: Reisendengruppe[] = [];
  for (const gruppe of zustand.reisende) {
    if (gruppe.ziel !== bahnhof && spiel.nochZuBringen(gruppe.ziel, voraus)) bleibende.push(gruppe);
    else bewegt[wagenVon(gruppe, wagen.length)] += gruppe.anzahl;
  }

  // Only those who stay count as occupying seats, so places freed at this stop can be given out
  // again straight away.
  const { gruppen, fernMit } = planeEinstieg(spiel, bahnhof, voraus, zugSitze(wagen), belegungJeKlasse(bleibende));
  const amBahnsteig = spiel.sitzwagenAmBahnsteig();
  const ein = verteileAufWagen(wagen, reisendeJeWagen(bleibende, wagen.length), gruppen, amBahnsteig).map(alsEinstieg);
  for (const gruppe of ein) bewegt[wagenVon(gruppe, wagen.length)] += gruppe.anzahl;

  // True if someone has to move in a carriage that does not stand at the platform; this goes into
  // the time needed.
  const ausserhalb = wagen.some((_, i) => bewegt[i] > 0 && !amBahnsteig[i]);
  const faktor = schaffnerHalt(wirksameStufe(zustand.personal, "schaffner"));
  const { gesamtS, endeS } = einstiegZeit(wagen, bewegt, ausserhalb, faktor);
  const je = bewegt.flatMap((summe, i): Wagenabfertigung[] => {
    // Carriages without movement get no entry, so the position in `je` is not the carriage number.
    if (!(summe > 0)) return [];
    const eintrag: Wagenabfertigung = {
      wagen: wagen.length > 0 ? i : -1,
      summe,
      getan: 0,
      endeS: endeS[i] || gesamtS,
    };
    // Already contained in `summe`; kept separately so that `reisendeHaltWeiter` uses up these
    // turns first.
    if (zurueck[i] > 0) eintrag.zurueck = zurueck[i];
    return [eintrag];
  });
  return {
    restS: gesamtS,
    gesamtS,
    summe: bewegt.reduce((summe, n) => summe + n, 0),
    getan: 0,
    ein,
    je,
    fernMit: fernMit.length > 0 ? fernMit : undefined,
  };
}

/** Um zu erfahren, wie viele mitführen, wenn der Zug groß genug wäre. */
export const PLATZ_GENUG: Readonly<JeKlasse> = { 1: 1e6, 2: 1e6, 3: 1e6 };

/** Reisende, die am Bahnsteig bleiben, weil in ihrer und den besseren Klassen kein Platz mehr ist. */
export function stehenGeblieben(
  spiel: Spiel,
  bahnhof: string,
  voraus: Iterable<string>,
  plan: Pick<Halteabfertigung, "ein">,
): JeKlasse {
  // The same planning with practically unlimited seats and an empty train shows who would like to
  // come. It needs a fresh occupancy object, because the planning changes it.
  const wollenMit = belegungJeKlasse(planeEinstieg(spiel, bahnhof, voraus, PLATZ_GENUG, leereKlassen()).gruppen);
  const steigenEin = belegungJeKlasse(plan.ein ?? []);
  const bleiben = leereKlassen();
  // Calculated per class: if 40 want to come and 25 board, 15 stay behind. If more board in a
  // class than the comparison expects, the result is 0, not negative.
  for (const klasse of KLASSEN) bleiben[klasse] = Math.max(0, wollenMit[klasse] - steigenEin[klasse]);
  return bleiben;
}
