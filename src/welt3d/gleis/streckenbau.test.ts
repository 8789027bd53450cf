/*
 * Lays track over a straight test line, steps the builder until nothing is left to do, and checks
 * what stands, what hangs and what stays behind. The builder strecke is shared by all tests but
 * the last and fills module-level stores such as netzWerfer and bahnhofsKoerper, so before each
 * test the old sections are torn down and the line is laid afresh. Station models arrive through
 * promises, so a test that looks at them first has to await modelleKommenAn.
 */
import "./leinwand.testhilfe.ts";
import { BufferGeometry, type Object3D, Texture } from "three";
import { beforeEach, expect, it, vi } from "vitest";
import { vergissStuetzen } from "../../welt/fahrleitung/stuetzenplan.ts";
import { testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import { LANDKLASSE } from "../../welt/land/landklassen.ts";
import { Bahnbilder } from "../bahn/bahnbilder.ts";
import { erneuereLeitung, nimmDrahtwechsel } from "../bahn/leitungen.ts";
import { stangenorte } from "../bahn/stangenorte.ts";
import { bahnhofsKoerper } from "../bahnhof/empfang.ts";
import { halteListe, planeHalte } from "../bahnhof/halte.ts";
import { holeBahnhofsmodell } from "../bahnhof/modell.ts";
import { netzSteige, pflegeBahnsteigLeute } from "../bahnhof/wartende.ts";
import { fahrdrahtBei } from "../fahrleitung/fahrdraht.ts";
import { meldeFehler } from "../post.ts";
import { nimmStrom, welt3dWartende } from "../spielpost.ts";
import { STUFE3D_MALEN } from "../stufen.ts";
import { portalmuender } from "../tunnel/bodenmasken.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { netzWerfer, tunnelDaecher } from "./netzwerfer.ts";
import { Streckenbau } from "./streckenbau.ts";
import { stelleTeststrecke } from "./teststrecke.testhilfe.ts";

vi.mock("../post", () => ({ meldeFehler: vi.fn(), sendeAnSpiel: vi.fn() }));
vi.mock("../bahnhof/modell", () => ({ holeBahnhofsmodell: vi.fn() }));

const form = new BufferGeometry();
const MODELL = { koerper: form, huelle: form, kanten: form, farbfeld: new Texture(), arten: [], schilder: [] };
/**
 * From x = 2000 the whole 4 km line lies within 9000 m, so one plan covers it. Sections go beyond
 * 1.15 times 9000 = 10,350 m, which raeume far exceeds by moving the train to x = 99,000.
 */
const strecke = new Streckenbau({ ...STUFE3D_MALEN.voll, gleisM: 9000 });

const modelleKommenAn = () => new Promise((weiter) => setTimeout(weiter));
const haeuser = () => Array.from(bahnhofsKoerper, ({ name }: Object3D) => name.at(-1)).sort();

function baueAlles(): void {
  strecke.plane(2000, 0, () => true);
  // A track step is taken only when no wire is left to renew, and the loop ends when both report
  // false in the same pass.
  while (erneuereLeitung() || strecke.baue());
}

/** Ist der Zug weit weg, geht alles. */
const raeume = () => strecke.plane(99_000, 0, () => true);

beforeEach(() => {
  if (strecke.gebaut > 0) raeume();
  vergissStuetzen();
  nimmStrom([], {});
  vi.mocked(meldeFehler).mockClear();
  vi.mocked(holeBahnhofsmodell).mockResolvedValue(MODELL);
  stelleTeststrecke({ bauwerke: [{ art: "tunnel", bei_m: 700, laenge_m: 300 }], inB: { art: "gross" } });
});

it("lässt von einem abgerissenen Abschnitt nichts zurück, auch kein Modell, das zu spät kommt", async () => {
  const uebrig = () =>
    [netzWerfer, tunnelDaecher, portalmuender, bahnhofsKoerper, stangenorte].map((vorrat) => vorrat.size);
  nimmStrom(["A|B"], {});
  baueAlles();
  await modelleKommenAn();
  expect([uebrig().every(Boolean), haeuser(), fahrdrahtBei(1000, 1.75)?.y]).toEqual([
    true,
    ["A", "B", "C"],
    expect.closeTo(406.05),
  ]);
  raeume();
  baueAlles();
  // Nothing was awaited since the second build began, so its models turn up only after the
  // sections are gone.
  raeume();
  await modelleKommenAn();
  expect([uebrig(), fahrdrahtBei(1000, 1.75), vi.mocked(meldeFehler).mock.calls]).toEqual([[0, 0, 0, 0, 0], null, []]);
});

it("stellt die anderen Bahnhöfe, wenn ein Modell fehlt", async () => {
  vi.mocked(holeBahnhofsmodell).mockImplementation(async (_, groesse) => {
    if (groesse === "gross") throw new Error("Bahnhof 3D: kein Modell");
    return MODELL;
  });
  baueAlles();
  await modelleKommenAn();
  expect([haeuser(), vi.mocked(meldeFehler).mock.calls.length]).toEqual([["A", "C"], 1]);
});

it("nennt der Kamera auch die Masten beiderseits einer elektrischen Strecke", () => {
  const seiten = () =>
    new Set([...stangenorte.values()].flat().flatMap(({ x, z }) => (x > 1200 && x < 1800 ? Math.sign(z) : [])));
  baueAlles();
  expect(seiten().size).toBe(1);
  // The sections already stand and are not outdated, so plane queues nothing; the masts on the
  // other side have to come from erneuereLeitung alone.
  nimmDrahtwechsel(nimmStrom(["A|B"], {}));
  baueAlles();
  expect(seiten().size).toBe(2);
});

it("verbirgt fern vom Zug mit den Schwellen auch die Tiefe der Drähte, die erst später hängen", () => {
  const zeigen = () =>
    strecke.gruppe.children.map((abschnitt) => {
      const nahes: boolean[] = [];
      abschnitt.traverse(({ userData, visible }) => void (userData.nurNah && nahes.push(visible)));
      return [...new Set(nahes)];
    });
  baueAlles();
  const vorher = zeigen();
  expect(new Set(vorher.flat()).size).toBe(2);
  nimmDrahtwechsel(nimmStrom(["A|B", "B|C"], {}));
  // Without a call to plane the distance levels are not set again, so freshly hung parts must take
  // over what their section shows.
  while (erneuereLeitung());
  expect(zeigen()).toEqual(vorher);
});

it("hängt den Draht, so weit der Bauzug gekommen ist, und nimmt den alten erst ab, wenn der neue hängt", () => {
  const melde = (stand: string) => nimmDrahtwechsel(nimmStrom([], { "B|C": [[0, 1000, 2000], stand] }));
  // Probes 300, 1000 and 1800 m beyond B, one digit each: "100" means that wire hangs only at the
  // first.
  const haengt = () => [2300, 3000, 3800].map((x) => Number(fahrdrahtBei(x, 1.75) !== null)).join("");
  baueAlles();
  melde("210");
  baueAlles();
  expect(haengt()).toBe("100");
  melde("221");
  // Asked after every single step, so even a brief gap at the first probe would fail.
  while (erneuereLeitung()) expect(haengt()[0]).toBe("1");
  expect(haengt()).toBe("110");
});

it("gibt auch einer Strecke ohne Netz Gebäude, Leute und Schiffe", async () => {
  const see = { teile: undefined, klasse: (_: number, z: number) => (z > 300 ? LANDKLASSE.wasser : 0) };
  const gegend = testgegend(["A", "B", "C"], () => 400, { ...see, seeBei: () => ({ km2: 30 }) as never }, [2000, 2000]);
  setzeWelt("ohne Netz", gegend);
  planeHalte();
  // The spy records and still calls through. It must be in place before building, since the ships
  // are read from its calls.
  const zeige = vi.spyOn(Bahnbilder.prototype, "zeige");
  baueAlles();
  await modelleKommenAn();
  welt3dWartende.B = 30;
  pflegeBahnsteigLeute(0, 0, halteListe[1].s, () => true);

  const schiffe = zeige.mock.calls.flatMap(([liste]) => liste).filter(({ name }) => name.startsWith("schiff:"));
  expect([weltModell3d.NETZ_AN, haeuser(), [...netzSteige.keys()]]).toEqual([false, ["A", "B", "C"], ["B"]]);
  expect([schiffe.length, schiffe.every(({ z }) => z > 300)]).toEqual([4, true]);
  const { liste } = netzSteige.get("B")!.reisende;
  expect([liste.length, liste.every(({ x, z }) => Math.abs(x - 2000) < 115 && Math.abs(z) < 7)]).toEqual([30, true]);
});

it("baut neben einem neuen Gleis das alte neu; bis dahin liegt es, und ein verschwundenes geht gleich", () => {
  const lies = () => strecke.gruppe.children.length;
  baueAlles();
  const [vorher, gebaut] = [lies(), strecke.gebaut];
  // Section middles lie near 250, 750, 1250 m and so on, so x < 900 makes two of them outdated.
  // They still count as lying there, hence nahDa stays true below.
  strecke.neuesGleis({ keys: new Set(), nah: ([x]) => x < 900 });
  strecke.plane(2000, 0, () => true);
  expect([strecke.fehlen, strecke.nahDa]).toEqual([2, true]);
  let wenigste = Infinity;
  while (strecke.baue()) wenigste = Math.min(wenigste, lies());
  expect([wenigste, lies(), strecke.gebaut]).toEqual([vorher, vorher, gebaut]);

  // Auch der Abschnitt, an dem gerade gebaut wird, geht mit seiner Linie.
  strecke.neuesGleis({ keys: new Set(), nah: ([x]) => x < 900 });
  strecke.plane(2000, 0, () => true);
  strecke.baue();
  // Now the net no longer knows A|B. The B|C sections stay because neuesGleis asks only about the
  // keys it is given.
  vi.spyOn(weltModell3d, "netzStueck").mockReturnValue(undefined);
  strecke.neuesGleis({ keys: new Set(["A|B"]), nah: () => false });
  vi.restoreAllMocks();
  while (strecke.baue());
  expect([strecke.gebaut, lies()]).toEqual([gebaut / 2, vorher / 2]);
});

it("lässt hinter dem Zug kaum mehr Gleis liegen als vor ihm: Auf „spar“ zählt jedes Ding im Bild", () => {
  const sparsam = new Streckenbau(STUFE3D_MALEN.spar);
  const liegenBei = (x: number) => {
    sparsam.plane(x, 0, () => true);
    while (sparsam.baue());
    return sparsam.gebaut;
  };
  const vorDerFahrt = liegenBei(600);
  // From 600 the middles near 250, 750 and 1250 m are at most 650 m away, from 1600 those near
  // 1250, 1750 and 2250. The one at 750 is then 850 m behind and must be gone, or the count would
  // be 4.
  expect([vorDerFahrt, liegenBei(1600)]).toEqual([3, 3]);
  // The beforeEach clears only strecke, so this builder has to empty the shared stores itself.
  sparsam.plane(99_000, 0, () => true);
});
