// Die Dateien der Ladungen: je Ware der volle Wagen und das einzelne Stück, nah und fern.
import {
  BLOCKMODELLE,
  BLOCKTEILE,
  LADUNGSMODELLE,
  stueckmodell,
} from "../../../src/welt3d/wagen/katalog/ladungsmodelle.ts";
import { blocksaeule } from "../../../src/welt3d/wagen/katalog/stueckplaetze.ts";
import { ladungspaar } from "../../../src/welt3d/wagen/katalog/wagenkatalog.ts";
import { textStreuung } from "../../../src/zug/grund/zufall.ts";
import { gebindeVon } from "../../../src/zug/waren/waren.ts";
import { type Extras, Teil } from "../baukasten/teil.ts";
import { alsWagenmodell } from "../baukasten/wagenmodell.ts";
import type { Modelldatei } from "../modelldatei.ts";
import { FLACHE_LADUNGEN } from "./flacheLadungen.ts";
import { GEDECKTE_LADUNGEN } from "./gedeckteLadungen.ts";
import type { Gestalt, Ladung } from "./ladung.ts";
import { OFFENE_LADUNGEN, STEINFARBEN, steinpacken } from "./offeneLadungen.ts";

/**
 * A single placement at the origin, for models that already show the whole load.
 */
const EINMAL_IN_DER_MITTE = { anordnung: [[0, 0, 0, 0]] };

/**
 * Loose goods and goods without a package have no piece size, so they get a unit cube.
 */
function stueckmass(gut: string) {
  const gebinde = gebindeVon(gut);
  return gebinde && !gebinde.lose ? { l: gebinde.l, b: gebinde.b, h: gebinde.h } : { l: 1, b: 1, h: 1 };
}

/**
 * Turns one shape into a near and a far file. The shape itself decides through nah what to leave
 * out.
 */
function dateipaar(
  modell: string,
  gestalt: Gestalt,
  mass: ReturnType<typeof stueckmass>,
  extras?: Extras,
): Modelldatei[] {
  return Object.entries(ladungspaar(modell)).map(([abstand, name]) => ({
    name,
    baue() {
      const teil = new Teil("");
      // wurf is created anew from the model name for each build, so neither version continues the
      // other's random draws.
      gestalt(teil, { ...mass, nah: abstand === "nah", wurf: textStreuung(modell) });
      return alsWagenmodell(teil, { extras });
    },
  }));
}

/**
 * Makes a stack of blocks in three sizes, so that it can be shown as a full column, a single layer
 * or a single block.
 */
function blockdateien(gut: string, block: string): Modelldatei[] {
  const { l, b, h } = stueckmass(gut);
  const { quer, hoch } = blocksaeule(gut, "offen");
  // Each pair is layers, then rows. With hoch 4 and quer 3, saeule is 4 by 3, lage 1 by 3 and
  // stein 1 by 1; the measures passed below grow by the same factors.
  const steine = { saeule: [hoch, quer], lage: [1, quer], stein: [1, 1] };
  return BLOCKTEILE.flatMap((teil) => {
    const [lagen, reihen] = steine[teil];
    return dateipaar(`${block}_${teil}`, steinpacken(STEINFARBEN[gut], 1, lagen, reihen), {
      l,
      b: reihen * b,
      h: lagen * h,
    });
  });
}

/**
 * The load's own extras come last and can override the single placement, even with undefined. Each
 * good needs an entry in LADUNGSMODELLE; piece and block files are added only where they are
 * defined.
 */
function dateienFuer(gut: string, { voll, stueck, extras }: Ladung): Modelldatei[] {
  const block = BLOCKMODELLE.get(gut);
  return [
    ...dateipaar(LADUNGSMODELLE.get(gut)!, voll, stueckmass(gut), { ...EINMAL_IN_DER_MITTE, ...extras }),
    ...(stueck ? dateipaar(stueckmodell(gut), stueck, stueckmass(gut)) : []),
    ...(block ? blockdateien(gut, block) : []),
  ];
}

/**
 * If two tables name the same good, the later one replaces the earlier, so only one set of files
 * results.
 */
export const ladungsdateien = (): Modelldatei[] =>
  Object.entries({ ...OFFENE_LADUNGEN, ...FLACHE_LADUNGEN, ...GEDECKTE_LADUNGEN }).flatMap(([gut, ladung]) =>
    dateienFuer(gut, ladung),
  );
