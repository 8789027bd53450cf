// Eine Straße läuft neben der Bahn her, nicht auf ihr, und wechselt die Seite nur, wenn sie drüben bleibt.
import type { Punkt } from "../gegend/projektion.ts";
import { punktNeben } from "../gleis/punktNeben.ts";
import type { Gleislinie, Probensuche } from "./planvorgabe.ts";
import { abstandZwischen } from "./polylinie.ts";

/** Von Achse zu Achse */
const NEBENHER_M = 12;
const NEBENHER_PROBEN = 10;
/** So weit vor und hinter einem Übergang darf die Straße näher kommen. */
const AM_UEBERGANG_M = 22;
/** Wer so bald zurückkehrt, bleibt besser gleich auf seiner Seite. */
const HIN_UND_HER_M = 400;
/** Weiter vom Gleis hat eine Straße keine Seite. */
const SEITE_BIS_M = 200;
/** So nah kommt dem Gleis, wer es zwischen zwei Punkten quert. */
const GLEIS_NAH_M = 20;

/** Die Probe neben einem Punkt und wie weit rechts von ihr er liegt */
interface Lage {
  probe: number;
  quer: number;
}

/** Von Punkt zu Punkt wandert die nächste Probe nur ein Stück weiter. */
function lagenAn(linie: Gleislinie, p: readonly Punkt[], anfang: number, probe: number): (Lage | undefined)[] {
  const { x: X, z: Z, n } = linie;
  const lagen: (Lage | undefined)[] = new Array(p.length);
  for (const schritt of [-1, 1]) {
    let k = probe;
    for (let i = anfang; i >= 0 && i < p.length; i += schritt) {
      const [x, z] = p[i];
      const weit = (j: number) => (X[j] - x) ** 2 + (Z[j] - z) ** 2;
      while (k < n && weit(k + 1) < weit(k)) k++;
      while (k > 0 && weit(k - 1) < weit(k)) k--;
      // Jenseits ihres Endes hat die Linie keine Seiten.
      if (k === 0 || k === n || weit(k) > SEITE_BIS_M ** 2) continue;
      const [nx, nz] = punktNeben(linie, k, 1);
      lagen[i] = { probe: k, quer: (x - X[k]) * (nx - X[k]) + (z - Z[k]) * (nz - Z[k]) };
    }
  }
  return lagen;
}

function halteSeite(p: readonly Punkt[], linie: Gleislinie, lagen: readonly (Lage | undefined)[]): Punkt[] {
  const wege = [0];
  for (let i = 1; i < p.length; i++) wege.push(wege[i - 1] + abstandZwischen(p[i - 1], p[i]));
  const seiten = lagen.map((lage) => (lage && lage.quer < 0 ? -1 : 1));
  /** der erste Punkt jenseits */
  const uebergaenge: number[] = [];
  const drueben = new Uint8Array(p.length);
  for (let i = 1, frei = 0; i < p.length; i++) {
    if (!lagen[i] || !lagen[i - 1]) frei = uebergaenge.length;
    else if (seiten[i] !== seiten[i - 1]) {
      const voriger = uebergaenge.length > frei ? uebergaenge[uebergaenge.length - 1] : -1;
      if (voriger >= 0 && wege[i] - wege[voriger] < HIN_UND_HER_M) {
        uebergaenge.pop();
        drueben.fill(1, voriger, i);
      } else uebergaenge.push(i);
    }
  }

  const neu: Punkt[] = [];
  for (let i = 0; i < p.length; i++) {
    const lage = lagen[i];
    if (drueben[i]) {
      const von = lage!.probe;
      while (drueben[i + 1]) i++;
      const bis = lagen[i]!.probe;
      const schritt = bis < von ? -NEBENHER_PROBEN : NEBENHER_PROBEN;
      const seite = seiten[i + 1];
      for (let k = von; (bis - k) * schritt >= 0; k += schritt) neu.push(punktNeben(linie, k, seite * NEBENHER_M));
      continue;
    }
    const zuNah = lage && Math.abs(lage.quer) < NEBENHER_M && i > 0 && i < p.length - 1;
    const quert = () => uebergaenge.some((u) => Math.abs(wege[u] - wege[i]) < AM_UEBERGANG_M);
    neu.push(zuNah && !quert() ? punktNeben(linie, lage.probe, seiten[i] * NEBENHER_M) : p[i]);
  }
  return neu;
}

/** Die Punkte liegen höchstens 25 m auseinander; beide Enden bleiben, wo sie sind. */
export function bleibeNebenDemGleis(punkte: Punkt[], gleise: readonly Gleislinie[], suche: Probensuche): Punkt[] {
  const fertig = new Set<number>();
  let p = punkte;
  for (let i = 0; i < p.length; i++) {
    const probe = suche(...p[i], GLEIS_NAH_M);
    if (!probe || fertig.has(probe.linie)) continue;
    fertig.add(probe.linie);
    p = halteSeite(p, gleise[probe.linie], lagenAn(gleise[probe.linie], p, i, probe.i));
    i = -1;
  }
  return p;
}
