import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { buendel, holeBuendel, setzeBilder } from "../bildbuendel.ts";
import { type Bildtafel, baumBilder, bildstand, trageBildEin } from "../bildtafel.ts";
import { bildDaten } from "../karte/bilddaten.ts";
import { verbindeTestkarte } from "../karte/karte.testhilfe.ts";
import { type Malauftrag, malgroesse } from "../malstube/malauftrag.ts";
import { maleNachBedarf, malstand } from "./bedarf.ts";
import { gibBildFrei } from "./freigeben.ts";
import { vertrittFormen } from "./hausformen.ts";

const speicher = vi.hoisted(() => ({ frei: 300e6 }));

vi.mock("./freierSpeicher", async (echt) => ({
  ...(await echt<typeof import("./freierSpeicher")>()),
  freieBytes: () => speicher.frei,
}));
vi.mock("../speicher/schreiber");
vi.mock("../malstube/maldienst", () => ({
  async inDerMalstube(arbeit: string, motiv: { form: number }, _schnee: boolean, auftrag: Malauftrag) {
    if (arbeit === "abdruck") return JSON.stringify(motiv);
    const kasten = { x: 0, y: -200, width: 200 + 300 * motiv.form, height: 200 };
    const { width, height, gekappt } = malgroesse(kasten, auftrag);
    return { tag: { width, height, data: Uint8Array.of(motiv.form) }, nacht: null, kasten, gekappt };
  },
}));

verbindeTestkarte();

const SPALTEN = bildDaten.image.width;
/** Breite der Tafel, und in welcher Schicht ihr Bild liegt. */
const zeigt = ({ nr }: Bildtafel) => [0, 3].map((zeile) => bildDaten.image.data![4 * (zeile * SPALTEN + nr)]);

let formen: Bildtafel[];

beforeAll(() => void vi.useFakeTimers());
afterAll(() => void vi.useRealTimers());
beforeEach(() => {
  Object.assign(malstand, { weltBereit: false, kenntBilder: false, faehrt: false });
  bildstand.bilderDa = true;
  speicher.frei = 300e6;
  const name = `haus${baumBilder.length}`;
  formen = [0, 1, 2].map((form) => {
    const kasten = { x: 0, y: -200, width: 200 + 300 * form, height: 200 };
    return trageBildEin({
      name: `${name}:${form}`,
      art: "haus",
      motiv: { art: "haus", name, form },
      jeM: 18,
      px: 300,
      kasten,
    });
  });
  // Die zweite Form steht am häufigsten, die erste gar nicht.
  const stueck = [0, 0, 0, 1, 1];
  setzeBilder(Object.assign([], { [formen[1].nr]: [...stueck, ...stueck], [formen[2].nr]: stueck }));
});

async function male(): Promise<boolean[]> {
  for (let k = 0; k < 4; k++) {
    await vi.advanceTimersByTimeAsync(1000);
    maleNachBedarf();
  }
  await vi.advanceTimersByTimeAsync(1);
  return formen.map(({ frei }) => !frei);
}

it("malt für das erste Bild eine Form; die andere zeigt sie solange und folgt dann", async () => {
  expect((await male()).filter(Boolean)).toHaveLength(1);
  const [gemalt, wartet] = formen[1].frei ? [formen[2], formen[1]] : [formen[1], formen[2]];
  expect(zeigt(wartet)).toEqual(zeigt(gemalt));
  expect(holeBuendel(wartet.nr).klasse).toBe(gemalt.klasse);
  expect(vertrittFormen(gemalt)).toBe(true);

  malstand.weltBereit = true;
  expect(await male()).toEqual([false, true, true]);
  expect(zeigt(formen[1])).not.toEqual(zeigt(formen[2]));
  expect(formen.slice(1).map(({ nr, klasse }) => buendel[nr]?.klasse === klasse)).toEqual([true, true]);

  gibBildFrei(formen[2]);
  expect(zeigt(formen[2])).toEqual(zeigt(formen[1]));
});

it("bleibt bei einer Form, wenn der Speicher knapp ist, und räumt die seltenere weg", async () => {
  malstand.weltBereit = true;
  speicher.frei = 80e6;
  expect((await male()).filter(Boolean)).toHaveLength(1);
  speicher.frei = 300e6;
  expect(await male()).toEqual([false, true, true]);
  speicher.frei = 10e6;
  expect(await male()).toEqual([false, true, false]);
});
