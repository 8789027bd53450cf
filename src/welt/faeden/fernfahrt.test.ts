// Die Worker bleiben, während das Streckenfenster wandert. Was sie in Mailand bauen, darf nichts von Basel haben.
import { beforeAll, expect, it, vi } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { stehtIn } from "../bebauung/bautafel.ts";
import { gegendSchluessel } from "../gegend/gegendschluessel.ts";
import { SOMMER, stueckeDer, testbilder } from "../kachel/kachel.testhilfe.ts";
import { ANBAUZELLE_M } from "../land/felder.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { ladeVonPlatte, Testfaeden, Testworker } from "./faeden.testhilfe.ts";

// Replaces the house catalogue by six types, three roles for each of two regions, such as "hof
// Lombardei". The region is part of the name, so a house from the wrong one can be told at once.
// The rest of the module stays real, and vitest applies the mock before the imports above are
// resolved.
vi.mock("../../bauten/katalog/bauarten.ts", async (echt) => {
  const rollen = ["hof", "stadthaus", "nebenbau"];
  const typen = ["Basel-Stadt", "Lombardei"].flatMap((gegend) =>
    rollen.map((rolle) => ({
      name: `${rolle} ${gegend}`,
      rolle,
      gegenden: [gegend],
      zonen: [],
      breite: [11, 12],
      gewicht: 1,
    })),
  );
  return { ...(await echt<object>()), BAUART_NACH_NAME: new Map(typen.map((typ) => [typ.name, typ])) };
});

beforeAll(ladeTestdaten, 60_000);

/**
 * Returns the start message together with a model built from the same key, so the test can ask
 * that model what a worker with this start should know.
 */
async function fensterBei(posM: number, von = "Basel SBB", nach = "Milano Centrale") {
  const start = { art: "start", gegend: gegendSchluessel({ von, nach, posM, halbM: 12_000 }) } as const;
  return { start, welt: baueWeltmodell(await ladeVonPlatte(start), start.gegend) };
}

it("baut nach der Fahrt von Basel in Mailand dieselbe Kachel wie ein Worker, der dort beginnt", async () => {
  // 1,000 km is farther than Milan is from Basel by rail; the region check below confirms that the
  // window ends up in Lombardei.
  const [basel, mailand] = [await fensterBei(0), await fensterBei(1e6)];
  expect([basel.welt.REGION, mailand.welt.REGION]).toEqual(["Basel-Stadt", "Lombardei"]);
  expect([basel.welt.RINDER[0], mailand.welt.RINDER]).toEqual(["simmentaler", ["braunvieh"]]);

  const dom = mailand.welt.WAHRZEICHEN.find(({ was }) => was === "duomo_milano")!;
  const [i, j] = [Math.floor(dom.x / KACHEL_M), Math.floor(dom.z / KACHEL_M)];
  const bilder = testbilder(mailand.welt, BAUART_NACH_NAME);
  // Cloned as a message to a real worker would be, so the services do not share objects with the
  // model of the test.
  const umgebung = { art: "umgebung", umgebung: structuredClone(mailand.welt.UMGEBUNG) } as const;
  const faeden = new Testfaeden();
  // The ground worker travels too: it starts in Basel and is told the new surroundings before it
  // calculates blocks near Milan.
  await faeden.grund.nimm(basel.start);
  await faeden.grund.nimm(umgebung);
  await faeden.bereite(i, j);

  const [gereist, frisch] = [new Testworker(), new Testworker()];
  // Gets blocks and roads of Milan but not yet its surroundings, so the first build must not show
  // the cathedral.
  await gereist.nimm(basel.start, ...faeden.weltnachrichten, { art: "bilder", bilder });
  // Builds the tile anew on each call. That way the same tile can be compared before and after the
  // change of surroundings.
  const namen = async () => stueckeDer((await gereist.baue(i, j, SOMMER)).d, bilder).map(({ name }) => name);
  expect(await namen()).not.toContain("wz:" + dom.was);
  await gereist.nimm(umgebung);
  expect(await namen()).toContain("wz:" + dom.was);
  // Names that are not in the catalogue, landmarks for instance, drop out through the empty list.
  const typen = (await namen()).flatMap((name) => BAUART_NACH_NAME.get(name) ?? []);
  // Without this lower limit the next check would also pass on a tile with no houses.
  expect(typen.length).toBeGreaterThan(20);
  expect(typen.filter((typ) => !stehtIn(typ, ["Lombardei"]))).toEqual([]);

  // Auch die Folge, in der Blöcke und Straßen ankamen, darf nichts ändern.
  await frisch.nimm({ ...mailand.start, bilder }, ...faeden.weltnachrichten.toReversed());
  expect((await frisch.baue(i, j, SOMMER)).d).toEqual((await gereist.baue(i, j, SOMMER)).d);
}, 120_000);

it("lässt Äcker und ferne Dörfer, wie sie sind, wenn das Fenster vor Basel über die Grenze rückt", async () => {
  const fenster = await Promise.all([133_000, 140_000].map((posM) => fensterBei(posM, "Straßburg", "Basel SBB")));
  const [vorher, nachher] = fenster.map(({ welt }) => {
    const [x, z] = welt.G!.zuLage(7.58, 47.57);
    // A grid of 20 by 20 points, 800 m apart, around the place: k = 0 lies 8000 m before it on
    // both axes, k = 399 lies 7200 m beyond it.
    const stellen = Array.from({ length: 400 }, (_, k) => [
      x + 800 * ((k % 20) - 10),
      z + 800 * (Math.floor(k / 20) - 10),
    ]);
    return stellen.map(([hx, hz]) => ({
      ...welt.anbauIn(Math.floor(hx / ANBAUZELLE_M), Math.floor(hz / ANBAUZELLE_M)),
      hoefe: welt.bautafelAm(hx, hz).rollen.hof,
    }));
  });
  // The two windows must count as different regions, otherwise equal fields and farms would prove
  // nothing.
  expect(fenster.map(({ welt }) => welt.REGION)).toEqual(["Elsass", "Basel-Stadt"]);
  expect(nachher).toEqual(vorher);
  // Makes sure the grid really crosses borders and does not compare a single area with itself.
  expect(new Set(nachher.map(({ gebiet }) => gebiet))).toEqual(new Set(["schweiz", "rheinland", "sueddeutschland"]));
}, 120_000);
