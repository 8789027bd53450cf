// Alles, was auf einer Kachel wächst, steht und lebt. Dieselbe Welt, Bildliste und Wahl geben überall dieselbe Kachel.
import type { Gegend } from "../gegend/gegend.ts";
import type { Weltmodell } from "../welttypen.ts";
import { belebeBahnsaum } from "./bahnsaum.ts";
import { Baumeister } from "./baumeister.ts";
import { pflanzeReihen } from "./baumreihen.ts";
import {
  baueAmSee,
  baueAmUfer,
  baueAufKuppen,
  baueErsatzdoerfer,
  baueKirchen,
  baueSonderstellen,
  stelleEinzelstuecke,
  stelleRheinburgen,
  stelleWahrzeichen,
  streueHaeuser,
} from "./bauten.ts";
import { pflanzeBewuchs, pflanzeOrtsgruen } from "./bewuchs.ts";
import type { Bildangabe } from "./bildangabe.ts";
import { stelleFiguren } from "./figuren.ts";
import { bestelleGaerten } from "./gaerten.ts";
import { baueBerghof, baueHoefe, baueZeche } from "./gehoefte.ts";
import { raeumeHauswaende } from "./hauswaende.ts";
import { baueBloecke, beleuchteStrassen } from "./innenstadt.ts";
import { Kachelbau } from "./kachelbau.ts";
import { JE_STUECK, type Kacheldaten, type Kacheloptionen, NADEL_UNBEKANNT, NADELZELLEN } from "./kacheldaten.ts";
import { schickeAufsFeld, stelleHunde, treibeHerden, WINTER } from "./landleben.ts";
import { saeeFelder } from "./saat.ts";
import { pflanzeSchilf } from "./schilf.ts";
import { baueStrassenhaeuser, belebeStrassen } from "./strassenrand.ts";

/** Am steilen Hang stäche der flache Schatten aus dem Boden. */
const SCHATTEN_BIS_GEFAELLE_M = 5;

/**
 * Runs only for a world with `welt.G`, after the growth and before the figures. All steps write to
 * the same `bau`, so moving a line changes which later things still find room. Each `yield` lets
 * the caller pause between steps.
 */
function* belebe(bau: Kachelbau, gegend: Gegend): Generator<void> {
  const meister = new Baumeister(bau);
  const strassen = bau.welt.strassenIn(bau.i, bau.j);
  // Was zuerst steht, hat den Platz.
  stelleWahrzeichen(bau);
  stelleRheinburgen(bau, gegend);
  baueKirchen(bau, meister);
  baueSonderstellen(bau, meister);
  baueAmSee(bau, meister, gegend);
  baueZeche(bau, meister);
  yield;
  yield* baueStrassenhaeuser(bau, meister, strassen);
  yield* baueBloecke(bau, meister);
  beleuchteStrassen(bau, strassen);
  yield* belebeStrassen(bau, strassen);
  if (bau.opt.jahreszeit !== WINTER) {
    treibeHerden(bau);
    schickeAufsFeld(bau);
  }
  baueAufKuppen(bau, meister);
  baueHoefe(bau, meister);
  yield;
  baueAmUfer(bau, meister, gegend);
  yield;
  yield* streueHaeuser(bau, meister);
  baueBerghof(bau, meister);
  yield;
  stelleEinzelstuecke(bau, meister);
  stelleHunde(bau);
  yield;
  yield* pflanzeReihen(bau, strassen);
  yield* saeeFelder(bau);
  yield* pflanzeSchilf(bau);
  yield* pflanzeOrtsgruen(bau);
  yield* bestelleGaerten(bau);
  yield* belebeBahnsaum(bau, strassen);
}

/**
 * The pieces of an image lie packed, JE_STUECK numbers each, beginning with x, y, z and size. A
 * shadow takes five numbers: the place, then the image's width and height, both scaled by that
 * size.
 */
function schattenVon(bau: Kachelbau): number[] {
  const { welt, baeume, bilder } = bau;
  const schatten: number[] = [];
  baeume.forEach((stuecke, bild) => {
    const { art, b, h } = bilder.liste[bild];
    // Leaves out this one image; `forEach` goes on with the next.
    if (art === "gras" || art === "frucht") return;
    for (let k = 0; k < stuecke.length; k += JE_STUECK) {
      const x = stuecke[k];
      const z = stuecke[k + 2];
      const y = stuecke[k + 1];
      // Two height differences over 3 m, one along x and one along z, are added and taken times
      // four, so the limit speaks of 12 m. Differences of 0.5 and 0.7 m give 4.8 and keep the
      // shadow, 0.8 and 0.5 m give 5.2 and drop it. Without `welt.G` the ground counts as flat.
      const gefaelle = welt.G ? 4 * (Math.abs(bau.hoehe(x + 3, z) - y) + Math.abs(bau.hoehe(x, z + 3) - y)) : 0;
      if (gefaelle <= SCHATTEN_BIS_GEFAELLE_M) schatten.push(x, y, z, b * stuecke[k + 3], h * stuecke[k + 3]);
    }
  });
  return schatten;
}

/**
 * Turns the tree counts of each cell into the share of conifers, from 0 to 255. Neighbouring cells
 * are mixed in so that the share does not jump from cell to cell.
 */
function nadelkarte({ waldbaeume, nadelbaeume }: Kachelbau): Uint8Array {
  const umZelle = (zaehler: Uint16Array, k: number) => {
    const [c, r] = [k % NADELZELLEN, Math.floor(k / NADELZELLEN)];
    // The loop below adds the cell itself once more, so it weighs three against one for each
    // neighbour. At the tile's edge the missing neighbours simply drop out, for both counts alike.
    let summe = 2 * zaehler[k];
    for (let b = Math.max(0, r - 1); b <= Math.min(NADELZELLEN - 1, r + 1); b++) {
      for (let a = Math.max(0, c - 1); a <= Math.min(NADELZELLEN - 1, c + 1); a++)
        summe += zaehler[b * NADELZELLEN + a];
    }
    return summe;
  };
  return Uint8Array.from(waldbaeume, (_, k) => {
    const alle = umZelle(waldbaeume, k);
    // With weighted sums of 12 conifers among 30 trees the value is 102. Cells with no trees
    // around them get the marker instead of dividing by zero.
    return alle > 0 ? Math.round((255 * umZelle(nadelbaeume, k)) / alle) : NADEL_UNBEKANNT;
  });
}

/** Alle Zahlen kommen in einen Puffer, der ohne Kopie den Faden wechselt. */
function packe(bau: Kachelbau): Kacheldaten {
  const schatten = schattenVon(bau);
  const haeuser = bau.haeuser.flatMap(({ x, z, b, fx, fz, kern, vorM }) => [x, z, b, fx, fz, kern ? 1 : 0, vorM]);
  // These must be the same lists that `lege` copies below. If one were missing here, the buffer
  // would be too short and `set` would throw.
  const listen = [bau.baeume, bau.dreh, [schatten, haeuser, bau.zaeune]].flat();
  const puffer = new Float32Array(listen.reduce((summe, liste) => summe + liste.length, 0));
  let ende = 0;
  // Copies a list to the end of what is already filled and returns a view of it, not a copy. The
  // order of the calls therefore sets the layout of the buffer.
  const lege = (liste: number[]) => {
    puffer.set(liste, ende);
    return puffer.subarray(ende, (ende += liste.length));
  };
  return {
    i: bau.i,
    j: bau.j,
    schneegrenzeM: bau.opt.schneegrenzeM,
    baeume: bau.baeume.map(lege),
    dreh: bau.dreh.map(lege),
    schatten: lege(schatten),
    haeuser: lege(haeuser),
    zaeune: lege(bau.zaeune),
    nadel: nadelkarte(bau),
  };
}

/** Hält alle paar Reihen inne; Gelände, Landklassen und Straßen ringsum müssen da sein. */
export function* erzeugeKachel(
  welt: Weltmodell,
  i: number,
  j: number,
  bilder: readonly Bildangabe[],
  opt: Kacheloptionen,
): Generator<void, Kacheldaten> {
  const bau = new Kachelbau(welt, i, j, bilder, opt);
  yield* pflanzeBewuchs(bau);
  baueErsatzdoerfer(bau);
  yield;
  if (welt.G) yield* belebe(bau, welt.G);
  yield;
  // Needs the trees, bushes and things already in `bau.baeume`, because it builds its obstacles
  // from them.
  stelleFiguren(bau);
  raeumeHauswaende(bau);
  yield;
  // Comes last, since it copies the lists as they stand. The result is the generator's return
  // value, so a `for...of` loop over the yields would lose it.
  return packe(bau);
}
