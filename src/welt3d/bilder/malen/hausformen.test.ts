import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { kamera } from "../../buehne.ts";
import { takt } from "../../takt.ts";
import { buendel, gibBilderFrei, holeBuendel, setzeBilder } from "../bildbuendel.ts";
import { type Bildtafel, baumBilder, bildstand, nahBilder, trageBildEin } from "../bildtafel.ts";
import { bildDaten } from "../karte/bilddaten.ts";
import { bildKlassen } from "../karte/bildklassen.ts";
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
  takt.weltBereit = false;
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

it.each([
  ["ersten", false],
  ["zweiten", true],
])(
  "malt für das erste Bild des %s Besuchs eine Form; die andere zeigt sie solange und folgt dann",
  async (_, kenntBilder) => {
    malstand.kenntBilder = kenntBilder;
    expect(await male()).toEqual([true, false, false]);
    const [gemalt, ...wartende] = formen;
    for (const form of wartende) {
      expect(zeigt(form)).toEqual(zeigt(gemalt));
      expect(holeBuendel(form.nr).klasse).toBe(gemalt.klasse);
    }
    expect(vertrittFormen(gemalt)).toBe(true);

    malstand.weltBereit = true;
    expect(await male()).toEqual([true, true, true]);
    expect(zeigt(formen[1])).not.toEqual(zeigt(formen[2]));
    expect(wartende.map(({ nr, klasse }) => buendel[nr]?.klasse === klasse)).toEqual([true, true]);

    gibBildFrei(formen[2]);
    expect(zeigt(formen[2])).toEqual(zeigt(gemalt));
  },
);

it("bleibt bei einer Form, wenn der Speicher knapp ist, und räumt die seltenere weg", async () => {
  malstand.weltBereit = true;
  speicher.frei = 80e6;
  expect((await male()).filter(Boolean)).toHaveLength(1);
  speicher.frei = 300e6;
  expect(await male()).toEqual([true, true, true]);
  speicher.frei = 10e6;
  // Zuerst geht, was gar nicht mehr dasteht.
  await male();
  expect(await male()).toEqual([false, true, false]);
});

/** Die Form, die das Haus an dieser Stelle zeigt. */
function formBei(ort: number): Bildtafel | undefined {
  for (const { daten, hoch } of Array.from(bildKlassen.values(), (klasse) => klasse.buendel)) {
    for (let k = 0; k < hoch; k++) {
      if (daten.iGroesse[k] > 0 && daten.iLage[3 * k + 2] === ort) return baumBilder[daten.iBild[k]];
    }
  }
  return undefined;
}

function blicke(nach: number): void {
  kamera.lookAt(0, 0, nach);
  kamera.updateMatrixWorld();
}

it("was jemand vor Augen hat, behält seine Form, bis er wegsieht; in der Ferne und hinter ihm wechselt sie gleich", async () => {
  const [VORN, HINTEN, FERN] = [-70, 70, -3000];
  const orte = [VORN, HINTEN, FERN];
  const stelle = ({ nr }: Bildtafel) =>
    setzeBilder(Object.assign([], { [nr]: orte.flatMap((ort) => [0, 0, ort + nr / 1000, 1, 1]) }));
  const gestellt = formen.map(stelle);
  const zeigen = () =>
    formen.map(({ nr }) => orte.map((ort) => formen.indexOf(formBei(Math.fround(ort + nr / 1000))!)));
  blicke(VORN);
  const erste = (await male()).indexOf(true);
  takt.weltBereit = malstand.weltBereit = true;
  expect(await male()).toEqual([true, true, true]);
  expect(zeigen()).toEqual([0, 1, 2].map((eigene) => [erste, eigene, eigene]));

  // Eine Kachel wird ersetzt: Erst kommt die neue, dann geht die alte.
  const weg = (erste + 1) % 3;
  const ersatz = stelle(formen[weg]);
  gibBilderFrei(gestellt[weg]);
  expect(zeigen()[weg]).toEqual([erste, weg, weg]);
  gibBilderFrei(ersatz);
  blicke(HINTEN);
  await male();
  expect(zeigen()).toEqual([0, 1, 2].map((eigene) => orte.map(() => (eigene === weg ? -1 : eigene))));

  speicher.frei = 10e6;
  expect(await male(), "auch wenn der Speicher knapp ist").toEqual([0, 1, 2].map((eigene) => eigene !== weg));
});

it.each([
  ["nah", 1, "hof", 0],
  ["nah", 2, "hof", 0],
  ["fern", 2, "hof", 0],
  ["nah", 2, "kirche", 2],
])("beginnt, wo %s zuerst die Form %i steht, bei jedem %s mit der Form %i", async (wo, zuerst, rolle, gemalt) => {
  for (const form of formen) form.licht = { name: form.name, rolle };
  nahBilder.clear();
  if (wo === "nah") nahBilder.add(formen[zuerst].nr);
  expect((await male()).indexOf(true)).toBe(gemalt);
});
