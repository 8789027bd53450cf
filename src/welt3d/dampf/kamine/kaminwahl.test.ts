/*
 * Checks which chimneys get to smoke and where their smoke starts. Most cases build a row of
 * houses or works with zeile, run waehleKamine on it with a variant of LAGE and look at the
 * returned map. Passing an earlier result back in exercises the fading and the trail of old
 * positions. The case with two forms also changes the shared picture state, so its steps depend on
 * their order.
 */
import { expect, it } from "vitest";
import { holeBuendel, setzeBilder } from "../../bilder/bildbuendel.ts";
import { bildstand, trageBildEin } from "../../bilder/bildtafel.ts";
import { anteilRauchenderKamine } from "./kaminarten.ts";
import { zeichneKaminfahne } from "./kaminfahne.ts";
import { type Kaminlage, type RauchenderKamin, waehleKamine } from "./kaminwahl.ts";

/**
 * Builds a tile with zahl buildings 3 m apart, each with one chimney head. The head sits at 8 in a
 * picture 10 m wide, so 3 m right of the middle; at scale 2 that becomes 6 m, and its height is 50
 * + 2 * 10 = 70.
 */
function zeile(art: number, zahl: number) {
  const kasten = { x: 0, y: -100, width: 100, height: 100 };
  const motiv = { art: "ding", name: "" } as const;
  const { nr } = trageBildEin({
    name: "haus",
    art: "haus",
    motiv,
    jeM: 10,
    px: 64,
    kasten,
    koepfe: [[8, -10, 1, art]],
  });
  const baeume: Float32Array[] = [];
  baeume[nr] = Float32Array.from(Array.from({ length: zahl }, (_, k) => [3 * k, 50, 100, 2, 0]).flat());
  return { i: 0, j: 0, baeume, dreh: [] };
}

const LAGE: Kaminlage = {
  auge: { x: 0, z: 0 },
  achse: { x: 1, z: 0 },
  gedreht: false,
  reichweiteM: 2000,
  tag: true,
  anteil: 1,
  budget: 36000,
  uhr: 20,
};

it.each([
  [15, 20, 0.05],
  [12, 0, 0.95],
  [23, 0, 0.2625],
])("um %i Uhr bei %i °C raucht der Anteil %f der Häuser", (stunde, temperaturC, anteil) => {
  expect(anteilRauchenderKamine(stunde, temperaturC)).toBeCloseTo(anteil);
});

it("manche Schlote rauchen nie, die Hälfte der übrigen nur bei Tag", () => {
  const werke = [zeile(0, 200)];
  // One decimal place means a tolerance of 0.05, since the share comes from a scatter over 200
  // works.
  expect(waehleKamine(werke, LAGE).size / 200).toBeCloseTo(0.85, 1);
  expect(Math.abs(waehleKamine(werke, { ...LAGE, tag: false }).size - 85)).toBeLessThan(20);
});

it("das Budget geht an die nächsten; wer abgelöst wird, blendet aus, der Neue ein", () => {
  const dorf = [zeile(1, 50)];
  // A house costs 13, so a budget of 20 pays for exactly one: the 7 left over are not enough for a
  // second.
  const erste = waehleKamine(dorf, { ...LAGE, budget: 20 });
  expect([...erste.values()]).toMatchObject([{ x: 6, z: 100, w: 1, kopf: { y: 70, b: 2 } }]);
  // The eye now stands at the last house, x = 147. Even with the bonus for smoking already, the
  // old one counts as 0.9 * 147 = 132 m away and loses.
  const zweite = waehleKamine(dorf, { ...LAGE, budget: 20, auge: { x: 147, z: 100 } }, erste);
  expect([...zweite.values()]).toMatchObject([
    { x: 153, w: 0, ziel: 1 },
    { x: 6, ziel: 0 },
  ]);
});

it("raucht aus den Kaminen der Form, die das Haus gerade zeigt", () => {
  const kasten = { x: 0, y: -100, width: 100, height: 100 };
  const [erste, zweite] = [8, 2].map((x, form) =>
    trageBildEin({
      name: `hof:${form}`,
      art: "haus",
      motiv: { art: "haus", name: "hof", form },
      jeM: 10,
      px: 64,
      kasten,
      koepfe: [[x, -10, 1, 1]],
    }),
  );
  const baeume = Object.assign([], { [zweite.nr]: Float32Array.of(0, 0, 0, 1, 0) });
  const { obj } = setzeBilder(baeume);
  const dorf = [{ i: 0, j: 0, baeume, dreh: [], obj }];
  // Chooses afresh without an earlier result, so each call shows only the current form: +3 for the
  // head at 8, -3 for the one at 2.
  const rauchtBei = () => [...waehleKamine(dorf, LAGE).values()].map(({ x }) => x);
  erste.frei = false;
  expect(rauchtBei()).toEqual([3]);
  zweite.frei = false;
  bildstand.formenausgabe++;
  expect(rauchtBei()).toEqual([-3]);
  // Dieses eine behält vorerst seine alte.
  holeBuendel(zweite.nr).schickeZuGast(obj[zweite.nr]!, holeBuendel(erste.nr));
  bildstand.formenausgabe++;
  expect(rauchtBei()).toEqual([3]);
  holeBuendel(zweite.nr).holeHeim(() => false);
  // The homecoming shows at once, without formenausgabe being raised again.
  expect(rauchtBei()).toEqual([-3]);
});

it("dreht sich die Tafel, bleiben die alten Ballen stehen, und die neuen kommen vom neuen Kopf", () => {
  const haus = [zeile(1, 1)];
  const orte = (kamin: RauchenderKamin) => {
    const x: number[] = [];
    // With no wind the puffs stay on the side of their chimney head, so the sign of x tells which
    // head they came from.
    const luft = { temperaturC: 0, feuchte: 1, windX: 0, windZ: 0, windMs: 0 };
    zeichneKaminfahne(
      { setze: (bei) => void x.push(bei.x) },
      kamin,
      { uhr: 21, deckung: 1, fern: false, weg: 0 },
      luft,
    );
    return [Math.sign(x[0]), Math.sign(x.at(-1)!)];
  };
  // The inner call runs first and puts the head at x = 6; the flipped axis moves it to -6 and
  // leaves the old place in the trail.
  const gedreht = waehleKamine(haus, { ...LAGE, achse: { x: -1, z: 0 } }, waehleKamine(haus, LAGE));
  expect([...gedreht.values()].map(orte)).toEqual([[1, -1]]);
});
