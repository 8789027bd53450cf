// Welche Modelle wo auf einem Wagen liegen. Jede Beladung wird einmal gerechnet.
import type { Matrix4 } from "three";
import type { Ladungseintrag, Stueckangaben } from "../katalog/wagenkatalog.ts";
import type { Wagenmodell3d } from "../modell/wagenmodell.ts";
import {
  festePlaetze,
  flaschenPlaetze,
  geschuettet,
  type Kistenreihe,
  kippLage,
  kistenLagen,
  stehLage,
} from "./ladeplaetze.ts";
import type { Wagenstand } from "./wagenstand.ts";

interface GeladenesPaar {
  nah: Wagenmodell3d;
  fern: Wagenmodell3d;
}

interface Ladungslage extends GeladenesPaar {
  plaetze: readonly Matrix4[];
}

export interface Ladungsform3d extends GeladenesPaar {
  /** die volle Ladung des Wagens mit dieser Nummer */
  voll(nr: number): readonly [Ladungslage];
  waendeAb: boolean;
  tuerOffen: boolean;
  seiteAb: boolean;
  kisten?: Kistenreihe;
  /**
   * `teile` runs parallel to the lists that `lagen` returns: entry k is the model for list k.
   */
  stueck?: Omit<Stueckangaben, "teile"> & { teile: GeladenesPaar[] };
  hoeheJe?: number;
}

/**
 * One shared empty list, so a wagon without a load creates nothing per picture.
 */
const NICHTS: readonly Ladungslage[] = [];

export function baueLadungsform(paar: GeladenesPaar, eintrag: Ladungseintrag, teile?: GeladenesPaar[]): Ladungsform3d {
  const { extras } = paar.nah;
  const fest = Array.isArray(extras.anordnung) ? festePlaetze(extras.anordnung) : null;
  const jeWagen: [Ladungslage][] = [];
  return {
    ...paar,
    voll(nr) {
      // A fixed arrangement is the same for each wagon and uses slot 0 alone; bottles get one slot
      // per wagon number. Later calls return the same objects, so callers must leave the matrices
      // unchanged.
      const stelle = fest ? 0 : nr;
      jeWagen[stelle] ??= [{ ...paar, plaetze: fest ?? flaschenPlaetze(nr) }];
      return jeWagen[stelle];
    },
    waendeAb: extras.wagen_waende === "ab",
    tuerOffen: extras.wagen_tuer === "offen",
    seiteAb: extras.wagen_seite === "ab",
    kisten: extras.kisten as Kistenreihe | undefined,
    stueck: eintrag.stueck && teile && { ...eintrag.stueck, teile },
    hoeheJe: eintrag.hoeheJe,
  };
}

export class Ladungswahl {
  /** nach der Liste selbst: Sie bleibt, solange der Zug bleibt, und kein Bild muss einen Schlüssel schreiben. */
  readonly #bekannt = new WeakMap<object, readonly Ladungslage[]>();

  constructor(readonly formen: ReadonlyMap<string, Ladungsform3d>) {}

  /**
   * `posten` wins over `kisten`; with neither, the wagon carries the full load of its `gut`, or
   * nothing if that has no form.
   */
  fuer({ posten, kisten, gut, nr }: Wagenstand): readonly Ladungslage[] {
    const liste = posten ?? kisten;
    if (!liste) return this.formen.get(gut)?.voll(nr) ?? NICHTS;
    // The lookup goes by identity, not content. A list changed in place would keep its old
    // positions, so a new loading needs a new list.
    let lagen = this.#bekannt.get(liste);
    if (!lagen) {
      lagen = posten ? this.#postenLagen(posten) : this.#kistenLagen(kisten!);
      this.#bekannt.set(liste, lagen);
    }
    return lagen;
  }

  #kistenLagen(liste: NonNullable<Wagenstand["kisten"]>): Ladungslage[] {
    // Goods without a crate row are dropped before the places are worked out, so index k means the
    // same entry in `posten` and in the result.
    const posten = liste.flatMap(({ gut, kisten }) => {
      const form = this.formen.get(gut);
      return form?.kisten ? [{ form, reihe: form.kisten, kisten }] : [];
    });
    return kistenLagen(posten).map((plaetze, k) => ({ nah: posten[k].form.nah, fern: posten[k].form.fern, plaetze }));
  }

  #postenLagen(liste: NonNullable<Wagenstand["posten"]>): Ladungslage[] {
    return liste.flatMap(({ gut, menge }, nr): Ladungslage[] => {
      const form = this.formen.get(gut);
      // Written as a negation so that NaN is refused along with zero and negative amounts.
      if (!form || !(menge > 0)) return [];
      const { stueck, hoeheJe } = form;
      const [voll] = form.voll(0);
      // Loose goods are the full load pressed flat: an amount of 20 with `hoeheJe` 0.02 gives 0.4
      // of the height. Without `hoeheJe` the full load appears whatever the amount.
      if (!stueck) return [hoeheJe ? { ...voll, plaetze: geschuettet(voll.plaetze, menge * hoeheJe) } : voll];
      const lege = stueck.kippen ? kippLage : stehLage;
      // `nr` counts in the whole list, so the flag is true for a later entry even if those before
      // it were skipped.
      return stueck.lagen(menge, nr > 0).map((lagen, k) => {
        const teil = stueck.teile[k];
        // Places are fitted to the box of the near model and used for the far one too.
        return { ...teil, plaetze: lagen.map((lage) => lege(teil.nah.kasten, lage)) };
      });
    });
  }
}
