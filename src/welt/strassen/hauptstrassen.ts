// Die Straße zwischen zwei Nachbarn. Wo zwei Straßen eines Ortes denselben Übergang nehmen, mündet die spätere ein.
import type { Punkt } from "../gegend/projektion.ts";
import type { Zonenindex } from "../gleis/zonenindex.ts";
import type { Flussindex } from "./flussindex.ts";
import { bleibeNebenDemGleis } from "./gleisabstand.ts";
import type { Strassenkante, Strassenknoten } from "./knoten.ts";
import type { Planvorgabe } from "./planvorgabe.ts";
import { abstandZwischen, fusspunkt, verdichte } from "./polylinie.ts";
import { istUebergangspunkt, rechtwinkligQueren } from "./querung.ts";
import { sucheWeg } from "./wegsuche.ts";

const PUNKTE_ALLE_M = 20;
const GEMEINSAM_BIS_M = 40;
/**
 * A shorter shared stretch is ignored, so two roads that merely touch or cross each other stay
 * separate.
 */
const GEMEINSAM_AB_M = 60;

interface GemeinsameStrecke {
  /** letzter Punkt des Weges, der noch an der Straße liegt, und sein Fußpunkt darauf */
  i: number;
  an: Punkt;
  lang: number;
}

/**
 * Starts from the first point of the road and takes the nearest foot on its segments. The result
 * is a fresh pair, so moving a point of the new way does not bend the road it joins.
 */
function naechsterPunkt(punkt: Punkt, strasse: readonly Punkt[]): Punkt {
  let bester = strasse[0];
  for (let k = 1; k < strasse.length; k++) {
    const fuss = fusspunkt(punkt[0], punkt[1], strasse[k - 1], strasse[k]);
    if (abstandZwischen(punkt, fuss) < abstandZwischen(punkt, bester)) bester = fuss;
  }
  return [bester[0], bester[1]];
}

/**
 * Follows weg from its start and stops at the first segment with a sample too far from strasse.
 * Samples about 10 m apart catch a long segment that bulges away between two near ends. weg[0]
 * itself is not tested.
 */
function gemeinsameStrecke(weg: readonly Punkt[], strasse: readonly Punkt[], toleranz: number): GemeinsameStrecke {
  const daneben = (punkt: Punkt) => abstandZwischen(punkt, naechsterPunkt(punkt, strasse)) > toleranz;
  let i = 0;
  let lang = 0;
  for (; i + 1 < weg.length; i++) {
    const proben = verdichte([weg[i], weg[i + 1]], 10).slice(1);
    if (proben.some(daneben)) break;
    lang += abstandZwischen(weg[i], weg[i + 1]);
  }
  return { i, an: naechsterPunkt(weg[i], strasse), lang };
}

/**
 * A strict order by the ids of both nodes: 3|7 comes before 3|9, and that before 5|6. wegVon asks
 * for other roads while working one out, and since it asks for earlier ones alone, the recursion
 * cannot run in a circle.
 */
const frueher = (a: Strassenkante, b: Strassenkante) => (a[0].id - b[0].id || a[1].id - b[1].id) < 0;

export class Hauptstrassen {
  /**
   * null is a stored result too and means that the edge has no road of its own; undefined means it
   * has not been worked out yet.
   */
  private readonly wege = new Map<Strassenkante, Punkt[] | null>();

  constructor(
    private readonly index: Zonenindex,
    private readonly vorgabe: Planvorgabe,
    private readonly fluesse: Flussindex,
    private readonly kanten: readonly Strassenkante[],
    private readonly ruecke: (ort: Strassenknoten) => Strassenknoten,
  ) {}

  wegVon(kante: Strassenkante): Punkt[] | null {
    let weg = this.wege.get(kante);
    if (weg === undefined) {
      weg = this.suche(kante);
      if (weg) weg = this.muendeEin(kante, kante[0], weg);
      // muendeEin expects the node at the front, so the second end is handled on a reversed copy
      // and turned back afterwards.
      if (weg) weg = this.muendeEin(kante, kante[1], weg.toReversed())?.reverse() ?? null;
      this.wege.set(kante, weg);
    }
    return weg;
  }

  private suche(kante: Strassenkante): Punkt[] | null {
    const [a, b] = kante.map(this.ruecke);
    const { nahGleis, bahnhofSeite, schnitt, gleise, gleisprobe } = this.vorgabe;
    const nahFluss = (x: number, z: number, freiM: number) => !!this.fluesse.suche(x, z, freiM);
    const gefunden = sucheWeg(this.index, a.x, a.z, b.x, b.z, nahGleis, nahFluss, bahnhofSeite);
    if (!gefunden || gefunden.length < 2) return null;
    const dicht = verdichte(gefunden, PUNKTE_ALLE_M);
    const weg = bleibeNebenDemGleis(dicht, gleise, gleisprobe);
    // Fern jedes Gleises genügen der Suche nach Übergängen die wenigen Punkte.
    const gequert = rechtwinkligQueren(weg === dicht ? gefunden : weg, schnitt);
    return gequert.length >= 2 ? gequert : null;
  }

  /** `weg` beginnt am Knoten; null, wenn nichts Eigenes von ihm bleibt. */
  private muendeEin(kante: Strassenkante, knoten: Strassenknoten, weg: Punkt[]): Punkt[] | null {
    // Sharing is measured from the first crossing point on. A way without one stays whole, even if
    // it runs beside another road.
    const uebergang = weg.findIndex(istUebergangspunkt);
    if (uebergang < 0) return weg;
    const rest = weg.slice(uebergang);
    let laengste: GemeinsameStrecke | undefined;
    for (const andere of this.kanten) {
      const strasse = andere.includes(knoten) && frueher(andere, kante) && this.wegVon(andere);
      if (!strasse) continue;
      const gemeinsam = gemeinsameStrecke(rest, strasse, GEMEINSAM_BIS_M);
      // The longest shared stretch wins, and on a tie the edge that comes first in kanten.
      if (gemeinsam.lang >= GEMEINSAM_AB_M && gemeinsam.lang > (laengste?.lang ?? 0)) laengste = gemeinsam;
    }
    if (!laengste) return weg;
    // Everything from the node up to the last shared point is dropped, and the way now starts on
    // the other road. With 12 points in rest and i = 4, an and the last 8 points remain. If the
    // shared stretch reaches the end of rest, nothing is left.
    return laengste.i === rest.length - 1 ? null : [laengste.an, ...rest.slice(laengste.i)];
  }
}
