/*
 * Checks what maleBild leaves on a picture and in the texture memory, with the paint shop replaced
 * by a mock that returns sizes and a token byte instead of real pixels. Each test registers a
 * plan, paints it and reads the result from the picture, the class stacks or the plans kept for
 * the next visit. The picture table and the memory are shared by all tests, so order matters: the
 * first expects zero bytes, and the second counts on the entry the first left at index 0. Two
 * later tests release every picture before they start.
 */
import { expect, it, vi } from "vitest";
import { naechsterSchneeauftrag, setzeSchneeLage } from "../../schnee/schneebilder.ts";
import { holeBuendel, setzeBilder } from "../bildbuendel.ts";
import { baumBilder, bildAngaben, bildstand, trageBildEin, widmeBildUm } from "../bildtafel.ts";
import { bildBytes } from "../karte/bildschichten.ts";
import { verbindeTestkarte } from "../karte/karte.testhilfe.ts";
import { bildplaene } from "../liste/bildliste.ts";
import type { Bildplan } from "../liste/bildplan.ts";
import { type Malauftrag, malgroesse } from "../malstube/malauftrag.ts";
import { BILDGRENZEN } from "./bildgrenzen.ts";
import { gibBildFrei } from "./freigeben.ts";
import { maleBild } from "./maleBild.ts";
import { malauftragFuer } from "./schaerfe.ts";

/**
 * The mock reports this box for every painting, whatever the plan says. Plan and painting
 * therefore agree, except where a test gives its plan another box.
 */
const kasten = { x: 0, y: -720, width: 720, height: 720 };
const haus = (name: string): Bildplan => ({
  name,
  art: "haus",
  motiv: { art: "haus", name },
  jeM: 18,
  px: 1400,
  kasten,
});

vi.mock("../speicher/schreiber");
// Vitest hoists this call above the imports. That works because kasten is read only when
// inDerMalstube runs, not while the factory does.
vi.mock("../malstube/maldienst", () => ({
  async inDerMalstube(arbeit: string, _motiv: unknown, ...werte: [boolean, Malauftrag] | [unknown, number, number]) {
    if (arbeit === "abdruck") return "";
    if (arbeit === "maleVerschneit") {
      const [, width, height] = werte as [unknown, number, number];
      return { tag: { width, height, data: Uint8Array.of(99) } };
    }
    const auftrag = werte[1] as Malauftrag;
    const { width, height, gekappt } = malgroesse(kasten, auftrag);
    const data = Uint8Array.of(baumBilder.length);
    // The night picture has half the edges, so a quarter of the points, and counts towards the
    // memory as well.
    return { tag: { width, height, data }, nacht: { width: width / 2, height: height / 2, data }, kasten, gekappt };
  },
}));

verbindeTestkarte();
// Without this, maleBild would return before hanging anything up.
bildstand.bilderDa = true;

it("verwirft ein Bild, dessen Platz während des Malens ein anderes Motiv bekam", async () => {
  const bild = trageBildEin(haus("sommer"));
  const malen = maleBild(bild);
  // maleBild has already noted the old motif and is waiting, so it finds a different one
  // afterwards and hangs nothing up.
  widmeBildUm(bild, haus("winter"));
  await malen;
  expect([bild.frei, bildBytes()]).toEqual([true, 0]);
});

it("malt gröber, statt den Speicher zu sprengen, und nimmt die Stücke in die neue Klasse mit", async () => {
  for (let k = 0; k < 300; k++) {
    const bild = trageBildEin(haus(`haus${k}`));
    // The piece must be in the world before painting, otherwise there would be no bundle to move
    // into the new class.
    setzeBilder(Object.assign([], { [bild.nr]: [0, 0, 0, 1, 1] }));
    await maleBild(bild);
    expect(holeBuendel(bild.nr).klasse).toBe(bild.klasse);
  }
  expect([baumBilder[1].hoehePx, baumBilder[300].frei]).toEqual([1024, false]);
  expect(baumBilder[300].hoehePx).toBeLessThan(256);
  expect(bildBytes()).toBeLessThanOrEqual(BILDGRENZEN.bytes);
});

it("bleibt auch dann im Speicher, wenn ihn lauter weitere Formen der Häuser füllen", async () => {
  for (const bild of baumBilder) gibBildFrei(bild);
  for (let k = 0; k < 300; k++) {
    for (const form of [0, 1, 2]) {
      const bild = trageBildEin({ ...haus(`hof${k}:${form}`), motiv: { art: "haus", name: `hof${k}`, form } });
      await maleBild(bild);
    }
  }
  expect(bildBytes()).toBeLessThanOrEqual(BILDGRENZEN.bytes);
});

it("gibt dem nächsten Besuch den ganzen Plan mit, auch die Abstände der Hocken", async () => {
  const plan: Bildplan = { ...haus("frucht:weizen"), art: "frucht", leer: false, alleM: 6 };
  const bild = trageBildEin(plan);
  await maleBild(bild);
  const angabe = bildAngaben()[bild.nr];
  expect(bildplaene()[bild.nr]).toEqual(plan);
  const { nr } = trageBildEin(structuredClone(bildplaene()[bild.nr]));
  expect(bildAngaben()[nr]).toEqual({ ...angabe, alleM: 6 });
});

it("folgt auch beim nächsten Besuch dem Plan, nicht dem gemalten Kasten: So groß malt es, so breit baut die Kachel", async () => {
  const bild = trageBildEin({ ...haus("breit"), kasten: { x: 0, y: -300, width: 1000, height: 300 } });
  const { px } = malauftragFuer(bild);
  const angabe = bildAngaben()[bild.nr];
  await maleBild(bild);
  // The mock painted 720 by 720 instead of the planned 1000 by 300, so the width changes while the
  // stored figures must not.
  expect(bild.b).not.toBe(angabe.b);
  expect(bildAngaben()[bild.nr]).toEqual(angabe);
  const naechster = trageBildEin(bildplaene()[bild.nr]);
  expect([bild, naechster].map((eines) => malauftragFuer(eines).px)).toEqual([px, px]);
});

it("lässt einem Baum seinen Schnee, wenn bald alles verschneit ist oder unten der Schnee schmilzt", async () => {
  for (const bild of baumBilder) gibBildFrei(bild);
  const baum = trageBildEin({ ...haus("tanne"), art: "baum" });
  setzeBilder(Object.assign([], { [baum.nr]: [0, 0, 0, 1, 1] }));
  const imSchnee = () => [!!baum.verschneit, !!baum.texSchnee];
  setzeSchneeLage("gemischt");
  await maleBild(baum);
  await naechsterSchneeauftrag();
  expect(imSchnee()).toEqual([false, true]);
  setzeSchneeLage("voll");
  expect(imSchnee()).toEqual([false, true]);
  await maleBild(baum);
  expect(imSchnee()).toEqual([true, false]);
  // Here no snow job is awaited: the repainting itself has to bring the snow picture along.
  setzeSchneeLage("gemischt");
  await maleBild(baum);
  expect(imSchnee()).toEqual([false, true]);
  await maleBild(baum);
  expect(imSchnee()).toEqual([false, true]);
  setzeSchneeLage("aus");
  expect(imSchnee()).toEqual([false, false]);
});
