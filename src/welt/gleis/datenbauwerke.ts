// Tunnel und Brücken, die die Daten nennen, in Metern oder Proben der gezeichneten Linie.
import type { Gegend } from "../gegend/gegend.ts";
import type { Netzstueck } from "../welttypen.ts";
import { type Bauwerksspanne, spanneUm } from "./bauwerkslage.ts";
import { istUeberBahn } from "./boegen.ts";
import { holeAbschnitt } from "./netzindex.ts";
import type { Netzregister } from "./netzregister.ts";
import { SCHRITT_M } from "./proben.ts";

/** So nah an einem Bogen ist dieselbe Brücke gemeint. */
const BOGEN_NAH_M = 40;

/** Bauwerke der Streckenabschnitte mit ihrem Kettenmeter. */
function* streckenbauwerke({ strecke }: Gegend) {
  let anfang = 0;
  for (const { laenge, bauwerke } of strecke) {
    for (const bauwerk of bauwerke) yield { bauwerk, m: anfang + bauwerk.bei_m };
    anfang += laenge;
  }
}

/** Je Probe 1, wo die Strecke im Tunnel liegt. */
export function tunnelDerStrecke(gegend: Gegend, n: number, ketteZuS: (m: number) => number): Uint8Array {
  const tunnel = new Uint8Array(n + 1);
  const probe = (m: number) => Math.min(n, Math.max(0, Math.round(ketteZuS(m) / SCHRITT_M)));
  for (const { bauwerk, m } of streckenbauwerke(gegend)) {
    const { art, laenge_m = 0 } = bauwerk;
    if ((art === "tunnel" || art === "galerie") && laenge_m > 0) tunnel.fill(1, probe(m - laenge_m), probe(m) + 1);
  }
  return tunnel;
}

export function brueckenDerStrecke(gegend: Gegend, ketteZuS: (m: number) => number): Bauwerksspanne[] {
  return [...streckenbauwerke(gegend)]
    .filter(({ bauwerk }) => bauwerk.art === "bruecke")
    .map(({ bauwerk, m }) => spanneUm(ketteZuS(m), bauwerk));
}

/** Über der Bahn steht an einem Netzstück schon ein Bogen. */
export function brueckenDesNetzstuecks({ key, g }: Netzstueck, register: Netzregister): Bauwerksspanne[] {
  const boegen = register.boegenVon(key).filter(({ oben }) => oben === key);
  const spannen: Bauwerksspanne[] = [];
  for (const bauwerk of holeAbschnitt(key)?.bauwerke ?? []) {
    if (bauwerk.art !== "bruecke") continue;
    const mitteM = (bauwerk.bei_m / g.spielLaenge) * g.n * SCHRITT_M;
    const spanne = spanneUm(mitteM, bauwerk);
    const naheM = (spanne.hi - spanne.lo) / 2 + BOGEN_NAH_M;
    if (istUeberBahn(bauwerk) && boegen.some(({ jo }) => Math.abs(jo * SCHRITT_M - mitteM) <= naheM)) continue;
    spannen.push(spanne);
  }
  return spannen;
}
