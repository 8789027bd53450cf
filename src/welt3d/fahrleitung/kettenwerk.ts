// Das Kettenwerk über beiden Gleisen: der ebene Fahrdraht, das durchhängende Tragseil und die Hänger dazwischen.
import {
  ABWEICHUNG_M,
  type Fahrleitungskontext,
  GLEIS_QUER_M,
  SPANNWEITE_M,
  type Stuecklinie,
  type Stuetze,
} from "../../welt/fahrleitung/kontext.ts";
import { stueckPunkt } from "../../welt/fahrleitung/stuecklinie.ts";
import type { Bogenstelle } from "../../welt/fahrleitung/stuetzenorte.ts";
import { DRAHT_STAERKEN, FAHRLEITUNG_HOEHEN } from "./masse.ts";

const DURCHHANG_M = 1.15;
const STUECK_M = 4;
const HAENGER_ALLE_M = 6;

export const STUFE = { fundament: 0, mast: 1, draht: 2 } as const;

/** Wie weit jede Stütze gediehen ist. Über eine kurze Brücke führt Draht, sobald er an beiden Ufern hängt. */
export function baustufen(
  stuetzen: readonly Stuetze[],
  bau: ReturnType<Fahrleitungskontext["bau"]>,
): (k: number) => number {
  if (!bau?.stellen.length) return () => STUFE.draht;
  // The nearest site speaks for a support; at equal distance the earlier entry stays. `stand`
  // holds one digit per site, and a missing digit counts as foundation.
  const gemeldet = ({ s }: Stuetze) => {
    const { stellen, stand } = bau;
    let naechste = 0;
    for (let k = 1; k < stellen.length; k++)
      if (Math.abs(stellen[k] - s) < Math.abs(stellen[naechste] - s)) naechste = k;
    return Number(stand[naechste] ?? 0);
  };
  // Walks over the free supports to the next one that is not free. Running off the end of the list
  // counts as not wired, so a free run at the edge stays at mast.
  const ufer = (k: number, schritt: number) => {
    while (stuetzen[k]?.art === "frei") k += schritt;
    return k in stuetzen && gemeldet(stuetzen[k]) === STUFE.draht;
  };
  return (k) => {
    if (stuetzen[k].art !== "frei") return gemeldet(stuetzen[k]);
    return ufer(k, -1) && ufer(k, 1) ? STUFE.draht : STUFE.mast;
  };
}

/** Je Stück sechs Zahlen, Anfang und Ende in der Welt. */
export class Kettenwerk {
  readonly fahrdraht: number[] = [];
  readonly seile: number[] = [];
  /**
   * One entry per piece in `seile`, ropes and hangers in the order of pushing; the two lists must
   * grow together.
   */
  readonly dicken: number[] = [];

  constructor(
    private readonly linie: Stuecklinie,
    private readonly boegen: readonly Bogenstelle[],
    private readonly SO: number,
  ) {}

  /** Unter einem Bogen ducken sich Draht und Seil und steigen danach sacht wieder an. */
  private hoechstens(s: number): [draht: number, seil: number] {
    let [draht, seil]: number[] = [FAHRLEITUNG_HOEHEN.draht, Infinity];
    for (const bogen of this.boegen) {
      // Distance beyond the arch's edge, 0 beneath it. With c = 5.2 the wire is held at drahtMin
      // 4.95 under the arch and may be at 5.05 again 20 m further on; the limit for the rope goes
      // from 4.95 to 5.95.
      const davor = Math.max(0, Math.abs(s - bogen.s) - bogen.halb);
      draht = Math.min(draht, Math.max(FAHRLEITUNG_HOEHEN.drahtMin, bogen.c - 0.55) + davor / 200);
      seil = Math.min(seil, bogen.c - 0.25 + davor / 20);
    }
    return [draht, seil];
  }

  spanne(von: number, bis: number): void {
    for (const quer of [-GLEIS_QUER_M, GLEIS_QUER_M]) this.ueberGleis(von, bis, quer);
  }

  private ueberGleis(von: number, bis: number, quer: number): void {
    const { linie, SO } = this;
    const weite = bis - von;
    const [a, b] = [stueckPunkt(linie, von, quer), stueckPunkt(linie, bis, quer)];
    const durchhang = DURCHHANG_M * Math.min(1, (weite / SPANNWEITE_M) ** 2);
    const bei = (t: number) => {
      const gleis = stueckPunkt(linie, von + weite * t, quer);
      const [dx, dz] = [a.x + (b.x - a.x) * t - gleis.x, a.z + (b.z - a.z) * t - gleis.z];
      // Im engen Bogen verließe ein gerader Draht den Stromabnehmer.
      const anteil = Math.min(1, ABWEICHUNG_M / Math.hypot(dx, dz));
      // On straight track the deviation is 0, the quotient Infinity and `anteil` 1, so the chord
      // stays as it is. In a tight curve the point is pulled back to ABWEICHUNG_M from the track
      // axis.
      const [x, z] = [gleis.x + dx * anteil, gleis.z + dz * anteil];
      const schiene = gleis.h + SO;
      const [draht, seil] = this.hoechstens(von + weite * t);
      // A parabola between the supports: 4t(1 - t) is 0 at both ends and 1 in the middle, so a
      // full span sags from 7.05 to 5.9 on level track. Afterwards an arch caps the rope, but the
      // minimum of 0.12 m above the contact wire wins over that cap.
      const frei = a.h + (b.h - a.h) * t + SO + FAHRLEITUNG_HOEHEN.trag - durchhang * 4 * t * (1 - t);
      return {
        draht: [x, schiene + draht, z],
        seil: [x, Math.max(schiene + draht + 0.12, Math.min(frei, schiene + seil)), z],
      };
    };
    const stuecke = Math.max(4, Math.round(weite / STUECK_M));
    for (let k = 1, vorher = bei(0); k <= stuecke; k++) {
      const hier = bei(k / stuecke);
      this.fahrdraht.push(...vorher.draht, ...hier.draht);
      this.seile.push(...vorher.seil, ...hier.seil);
      this.dicken.push(DRAHT_STAERKEN.tragseil);
      vorher = hier;
    }
    const haenger = Math.max(1, Math.round(weite / HAENGER_ALLE_M));
    for (let k = 0; k < haenger; k++) {
      const { draht, seil } = bei((k + 0.5) / haenger);
      // Where the rope is pressed down to its minimum of 0.12 m above the wire, the hanger is left
      // out.
      if (seil[1] - draht[1] <= 0.15) continue;
      this.seile.push(...draht, ...seil);
      this.dicken.push(DRAHT_STAERKEN.haenger);
    }
  }
}
