// Welche Modelldateien ein Zug für seine Wagen und Ladungen braucht.
import { ohneHauszeichen, PERSONENWAGEN } from "../../../zeichnen/wagen/wagenart.ts";
import { fassung, WAGENARTEN } from "../../../zug/wagen/gueterwagen.ts";
import { gebindeVon } from "../../../zug/waren/waren.ts";
import { grundformVon, istBauwagen, mitBremserhaus } from "./grundformen.ts";
import { BLOCKMODELLE, BLOCKTEILE, KIPPGUETER, LADUNGSMODELLE, stueckmodell } from "./ladungsmodelle.ts";
import { blockLagen, type Stuecklage, stueckplaetze } from "./stueckplaetze.ts";

/** Namen unter `modelle/`, ohne Endung */
export interface Modellpaar {
  nah: string;
  fern: string;
}

export interface Stueckangaben {
  teile: Modellpaar[];
  /** je Teil seine Plätze */
  lagen(menge: number, vonHinten: boolean): Stuecklage[][];
  /** je Teil die meisten Stücke auf einem Wagen */
  max: number[];
  kippen?: boolean;
}

/** Ohne Ladung sind `nah` und `fern` leer. */
export interface Ladungseintrag extends Modellpaar {
  grundform: string;
  /**
   * Set for piece goods, while loose goods get `hoeheJe` instead; tank goods and empty wagons have
   * neither.
   */
  stueck?: Stueckangaben;
  /** Anteil der vollen Höhe je Einheit der Ware */
  hoeheJe?: number;
}

export interface Wagenkatalog3d {
  grundformen: Map<string, Modellpaar>;
  ladungen: Map<string, Ladungseintrag>;
  fahrgaeste?: string;
  bauleute?: string;
}

export const FAHRGAESTE = "figuren/fahrgaeste";
export const BAULEUTE = "figuren/bauarbeiter";
/**
 * Same order as the three lists from `blockLagen`: whole columns, whole layers, single stones. The
 * entries in `teile` and `max` are matched to those lists by index, so reordering one means
 * reordering the others.
 */
const MEISTE_BLOECKE = [40, 20, 30];

const paar = (name: string): Modellpaar => ({ nah: name, fern: `${name}_fern` });
export const wagenpaar = (form: string) => paar(`wagen/${form}`);
export const ladungspaar = (modell: string) => paar(`ladung/${modell}`);

/**
 * Returns an empty object for unknown goods and for tank goods, a height factor for loose goods,
 * and piece data for the rest.
 */
export function stueckAngaben(gut: string): Pick<Ladungseintrag, "stueck" | "hoeheJe"> {
  const gebinde = gebindeVon(gut);
  if (!gebinde || gebinde.wagen === "kessel") return {};
  const art = gebinde.wagen;
  if (gebinde.lose) {
    const { l, b, h } = WAGENARTEN[art].laderaum;
    // The divisor is the amount that fills the hold to full height. With density 0.8 and a hold of
    // 5 by 2.5 by 1 that is 10000 units, so one unit adds 0.0001 and 2500 units give a quarter of
    // the height.
    return { hoeheJe: 1 / (gebinde.dichte * 1000 * l * b * h) };
  }
  const block = BLOCKMODELLE.get(gut);
  const stueck: Stueckangaben = block
    ? {
        teile: BLOCKTEILE.map((teil) => ladungspaar(`${block}_${teil}`)),
        lagen: (menge, vonHinten) => blockLagen(gut, art, menge, vonHinten),
        max: MEISTE_BLOECKE,
      }
    : {
        teile: [ladungspaar(stueckmodell(gut))],
        lagen: (menge, vonHinten) => [stueckplaetze(gut, art, menge, vonHinten)],
        max: [Math.max(1, fassung(gut, art))],
        kippen: KIPPGUETER.has(gut),
      };
  return { stueck };
}

/**
 * Keys without a base form are skipped. Loads are stored under the full key, house mark included,
 * because the mark can change the base form, while the load model is looked up without it. Wagons
 * sharing a base form share one entry in `grundformen`.
 */
export function baueWagenkatalog(schluessel: readonly string[], mitFahrgaesten: boolean): Wagenkatalog3d {
  const katalog: Wagenkatalog3d = { grundformen: new Map(), ladungen: new Map() };
  for (const text of schluessel) {
    const grundform = grundformVon(text);
    if (!grundform) continue;
    const gut = ohneHauszeichen(text);
    const modell = LADUNGSMODELLE.get(gut);
    const ladung = modell ? { ...ladungspaar(modell), ...stueckAngaben(gut) } : { nah: "", fern: "" };
    katalog.grundformen.set(grundform, wagenpaar(grundform));
    katalog.ladungen.set(text, { ...ladung, grundform });
    // The passenger file is also needed for wagons with a brakeman's cab, not just for passenger
    // cars.
    if (mitFahrgaesten && (text.startsWith(PERSONENWAGEN) || mitBremserhaus(text))) katalog.fahrgaeste = FAHRGAESTE;
    if (istBauwagen(gut)) katalog.bauleute = BAULEUTE;
  }
  return katalog;
}
