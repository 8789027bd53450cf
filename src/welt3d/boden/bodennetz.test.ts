/*
 * Checks that a copy fed only from the marked upload ranges still shows the chosen quarters in the
 * right order. The array karte plays the graphics card's memory and takes over data only when the
 * attribute's version rises. What one expectation leaves behind is the starting point of the next,
 * so their order matters.
 */
import { type BufferAttribute, MeshBasicMaterial } from "three";
import { expect, it } from "vitest";
import { Bodennetz } from "./bodennetz.ts";
import type { Kachelviertel } from "./kachelviertel.ts";

const viertel = Array.from({ length: 9 }, (_, k) => ({ x: 100 * k, z: 0, weite: 100, spalte: 0, reihe: 0 }));

it("die Grafikkarte kennt jede Auswahl und bekommt nur, was sich geändert hat", () => {
  const { fein } = new Bodennetz(new MeshBasicMaterial());
  const spur = fein.mesh.geometry.getAttribute("kachel") as BufferAttribute;
  const karte = new Float32Array(spur.array.length);
  let version = spur.version;
  /** Wählt wie in einem Bild, notfalls in mehreren Anläufen, und sagt, was die Karte dann zeichnet. */
  const zeige = (...anlaeufe: number[][]) => {
    for (const auswahl of anlaeufe) {
      fein.leere();
      for (const nr of auswahl) fein.zeichne(viertel[nr] as Kachelviertel, nr);
    }
    fein.ladeHoch();
    const neu = spur.version > version;
    version = spur.version;
    if (neu) for (const { start, count } of spur.updateRanges) karte.set(spur.array.slice(start, start + count), start);
    const gezeigt = Array.from({ length: fein.mesh.geometry.instanceCount }, (_, k) => karte[4 * k + 3]);
    return { gezeigt, neu };
  };
  expect(zeige([1, 2, 3, 4])).toEqual({ gezeigt: [1, 2, 3, 4], neu: true });
  expect(zeige([1, 2, 3, 4])).toEqual({ gezeigt: [1, 2, 3, 4], neu: false });
  expect(zeige([1, 2])).toEqual({ gezeigt: [1, 2], neu: false });
  expect(zeige([5, 2])).toEqual({ gezeigt: [5, 2], neu: true });
  expect(zeige([5, 2, 3, 4])).toEqual({ gezeigt: [5, 2, 3, 4], neu: true });
  expect(zeige([5, 2, 8, 7, 6], [5, 2])).toEqual({ gezeigt: [5, 2], neu: true });
  // Places 2 and 3 already hold 8 and 7 from the abandoned attempt above, so zeichne notices no
  // change. Only two places were uploaded then, and 4 > 2 forces the upload.
  expect(zeige([5, 2, 8, 7])).toEqual({ gezeigt: [5, 2, 8, 7], neu: true });
});
