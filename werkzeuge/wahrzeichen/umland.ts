// Die Welt um ein Wahrzeichen, wie das Spiel sie baut: Gelände, Wald und jedes Haus.

import { fuehreAus } from "../../src/welt/faeden/bauauftrag.ts";
import { ladeVonPlatte } from "../../src/welt/faeden/faeden.testhilfe.ts";
import { Grundwerk } from "../../src/welt/faeden/grundwerk.ts";
import type { Poste } from "../../src/welt/faeden/kachelnachrichten.ts";
import { gegendSchluessel } from "../../src/welt/gegend/gegendschluessel.ts";
import type { Bildangabe } from "../../src/welt/kachel/bildangabe.ts";
import { SOMMER } from "../../src/welt/kachel/kachel.testhilfe.ts";
import { JE_STUECK, type Kacheldaten } from "../../src/welt/kachel/kacheldaten.ts";
import { BLOCK_M, LANDKLASSE } from "../../src/welt/land/landklassen.ts";
import { bildmasseAus } from "../../src/welt3d/bilder/bildtafel.ts";
import { planeBilder } from "../../src/welt3d/bilder/liste/planeBilder.ts";
import { KACHEL_M } from "../../src/zeichnen/natur/landschaft/weltmasse.ts";
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";

const FENSTER_M = 12_000;
const WALD_M = 14;

interface Haus {
  x: number;
  y: number;
  z: number;
  b: number;
  h: number;
}

/**
 * `zuLage` turns degrees into the local x and z that the two height functions and the houses
 * share, so positions have to pass through it before they are compared.
 */
export interface Umland {
  zuLage: (laenge: number, breite: number) => readonly [x: number, z: number];
  boden: (x: number, z: number) => number;
  /** Boden und Wipfel, ohne Häuser */
  hoehe: (x: number, z: number) => number;
  haeuser: Haus[];
}

/**
 * Yields the cells that touch a square around the point, not a circle. With x = 100, a radius of
 * 250 and cells of 100, i runs from -2 to 3, covering -200 to 400.
 */
function* zellenUm(x: number, z: number, umkreisM: number, weiteM: number): Generator<[i: number, j: number]> {
  for (let i = Math.floor((x - umkreisM) / weiteM); i * weiteM < x + umkreisM; i++) {
    for (let j = Math.floor((z - umkreisM) / weiteM); j * weiteM < z + umkreisM; j++) yield [i, j];
  }
}

/** Geladen wird das Gelände einer Fahrt, die bei `posM` von `von` steht. */
export async function baueUmland(
  fahrt: { von: string; nach: string; posM: number },
  mitte: Lagepunkt,
  umkreisM: number,
): Promise<Umland> {
  const schluessel = gegendSchluessel({ ...fahrt, halbM: FENSTER_M });
  const gegend = await ladeVonPlatte({ gegend: schluessel });
  const kacheln: Kacheldaten[] = [];
  // Takes the answers of the groundwork: tiles are collected, and a reported error is thrown here
  // so that it does not pass as a landscape with houses missing.
  const poste: Poste = (antwort) => {
    if (antwort.art === "fehler") throw new Error(antwort.text);
    if (antwort.art === "kachel") kacheln.push(antwort.d);
  };
  const werk = new Grundwerk(gegend, schluessel, poste);
  const { welt } = werk;
  const umgebung = { mitGegend: true, region: gegend.regionen[0], regionen: gegend.regionen };
  // Nothing but the houses is wanted, so the lists of people, animals and other extras stay empty.
  const ohne = { tag: SOMMER.tag, schnee: false, proben: [], anbau: [], tiere: [], menschen: [], wahrzeichen: [] };
  const { plaene } = await planeBilder("haeuser", { ...umgebung, ...ohne, hausarten: welt.HAUSARTEN_URI }, []);
  // The order of `bilder` matters: tiles refer to an image by its index, both when they are built
  // and when the houses are read out below.
  const bilder = plaene.map((plan): Bildangabe => ({ ...plan, ...bildmasseAus(plan.kasten, plan) }));

  const [x, z] = gegend.zuLage(...mitte);
  // Blocks are finished for the whole area before the first field is computed, and the tiles come
  // last, so a later stage finds the earlier ones done for its neighbours in the area as well.
  for (const [bi, bj] of zellenUm(x, z, umkreisM, BLOCK_M)) await werk.rechneBlock(bi, bj);
  for (const [bi, bj] of zellenUm(x, z, umkreisM, BLOCK_M)) await werk.rechneFeld(bi, bj, true);
  // Tiles have their own grid width, so the cells are counted anew; their data arrives through
  // `poste`, not as a return value.
  for (const [i, j] of zellenUm(x, z, umkreisM, KACHEL_M)) {
    await fuehreAus(werk, { art: "kachel", i, j, opt: SOMMER }, () => bilder, poste);
  }
  // `baeume` holds one flat number array per image, with `JE_STUECK` numbers for each placed
  // piece. An image without pieces may have no array and then counts as empty.
  const haeuser = kacheln.flatMap(({ baeume }) =>
    baeume.flatMap((zahlen, nr) =>
      Array.from({ length: (zahlen?.length ?? 0) / JE_STUECK }, (_, k): Haus => {
        // The first four numbers are the place and a scale: an image 10 m wide with scale 1.2
        // becomes a house 12 m wide.
        const [hx, hy, hz, mass] = zahlen!.subarray(k * JE_STUECK);
        return { x: hx, y: hy, z: hz, b: bilder[nr].b * mass, h: bilder[nr].h * mass };
      }),
    ),
  );
  const boden = welt.welle;
  // Forest adds a flat 14 m wherever the land class says so, whatever single trees stand there.
  const wipfel = (px: number, pz: number) => (gegend.klasse(px, pz) === LANDKLASSE.wald ? WALD_M : 0);
  return { zuLage: gegend.zuLage, boden, hoehe: (px, pz) => boden(px, pz) + wipfel(px, pz), haeuser };
}
