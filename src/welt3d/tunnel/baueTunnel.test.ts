/*
 * Runs the tunnel builder, the ground masks and the cut through the mountain on a small test track
 * and compares positions and counts. The track is set up anew before each test, but the sets of
 * roofs and portal mouths are shared by the whole module, so tests empty them where leftovers
 * would count.
 */
import { Box3, Group, type Mesh } from "three";
import { beforeEach, expect, it } from "vitest";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { mitNetzstueckGeometrie } from "../gleis/aufLinie.ts";
import { vergissBodenhoehen } from "../gleis/bodenhoehe.ts";
import { entferneGruppe } from "../gleis/buendel.ts";
import { linie } from "../gleis/linie.ts";
import { netzWerfer, tunnelDaecher } from "../gleis/netzwerfer.ts";
import { stelleTeststrecke } from "../gleis/teststrecke.testhilfe.ts";
import { roehreU } from "../licht/lichtwerte.ts";
import { mitBauziel } from "../weltstand.ts";
import { baueTunnel } from "./baueTunnel.ts";
import { maskenU, maskenwerte } from "./bodenmasken.glsl.ts";
import { portalmuender, schreibePortalMaske } from "./bodenmasken.ts";
import { boeschungsfuss } from "./fluegelmauern.ts";
import { TUNNEL_HALBBREITE_M } from "./profil.ts";
import { roehrenStoffe } from "./roehrenstoff.ts";
import { schnittFlaeche } from "./schnittflaeche.ts";
import { Schnittkurve } from "./schnittkurve.ts";
import { baueTunnelSchnitt } from "./tunnelschnitt.ts";

beforeEach(() =>
  stelleTeststrecke({
    bauwerke: [{ art: "tunnel", bei_m: 700, laenge_m: 300, name: "Kehrtunnel", gestein: "granit" }],
  }),
);

/**
 * Runs all slices at once with a fresh group as build target. The tube is recognised by its rock
 * material, so the section must contain a piece of the tunnel. Its extent is rounded to 10 m.
 */
function baue(von: number, bis: number) {
  const gruppe = new Group();
  const muender = mitBauziel(gruppe, () => mitNetzstueckGeometrie("A|B", () => rechneDurch(baueTunnel(von, bis))))!;
  const roehre = gruppe.children.find((ding) => (ding as Mesh).material === roehrenStoffe.fels)!;
  const { min, max } = new Box3().setFromObject(roehre);
  return { gruppe, muender, roehre: [min.x, max.x].map((x) => Math.round(x / 10) * 10) };
}

it("teilt die Röhre ohne Lücke unter den Abschnitten auf und baut jedes Portal einmal", () => {
  // Both sections share probe 250, which lies at 500 m: the tube must end and begin there.
  const [erster, zweiter] = [baue(0, 250), baue(250, 500)];
  expect([erster.roehre, zweiter.roehre]).toEqual([
    [400, 500],
    [500, 700],
  ]);
  // Each section builds one portal, and the two face each other: dx is 1 at the start and -1 at
  // the end.
  expect([erster, zweiter].map(({ muender }) => muender.map(({ dx }) => Math.round(dx)))).toEqual([[1], [-1]]);
  expect(tunnelDaecher.size).toBe(2);
  for (const { gruppe } of [erster, zweiter]) entferneGruppe(gruppe);
  // Removing the groups must also take their entries out of the shared sets.
  expect([tunnelDaecher.size, netzWerfer.size]).toEqual([0, 0]);
});

it.each([
  [400, -2.5],
  [300, undefined],
])("stellt Böschungen neben dem Portal auf Boden von %i m, nicht in die Luft", (boden, fuss) => {
  stelleTeststrecke({ boden: () => boden });
  // Heights remembered from the earlier ground would otherwise answer for the new one.
  vergissBodenhoehen();
  for (const quer of [8, -8]) expect(boeschungsfuss(200, quer, 10)).toBe(fuss);
});

it("öffnet den Boden nur an den zwölf nächsten Portalen", () => {
  // Added from far to near, so that taking the first twelve of the set would not pass.
  for (let k = 20; k > 0; k--)
    portalmuender.add({ x: 100 * k, z: 0, dx: 1, dz: 0, h: 400, steigung: 0, krone: 9, tiefe: 24 });
  schreibePortalMaske(0, 0);
  // Each entry has four numbers, so index 4 * 11 is the x of the twelfth, at 1200 m.
  expect([maskenU.maskenZahl.value.x, maskenwerte[0], maskenwerte[4 * 11]]).toEqual([12, 100, 1200]);
  // From here the nearest portal is 7000 m away, so none is left.
  schreibePortalMaske(9000, 0);
  expect(maskenU.maskenZahl.value.x).toBe(0);
});

it("lässt in engen Bögen keine vordere Wand der Röhre stehen", () => {
  const mitte = linie.gx.findIndex((x) => x >= 550);
  const halbmesserM = 130;
  // Bends the track into a parabola whose radius at its vertex is 130 m.
  for (let i = 0; i <= linie.N; i++) linie.gz[i] = (linie.gx[i] - linie.gx[mitte]) ** 2 / (2 * halbmesserM);
  const kurve = new Schnittkurve(mitte, 0, 1);
  for (let probe = mitte - 25; probe <= mitte + 25; probe++) {
    const davorM = kurve.punkt(kurve.quer(probe))[1] - linie.gz[probe];
    // Turns the offset along z into the distance square to the track: 50 m from the vertex the
    // slope is .385 and the factor about .93.
    const laengs = 1 / Math.hypot(1, (linie.gx[probe] - linie.gx[mitte]) / halbmesserM);
    expect(davorM * laengs).toBeLessThan(TUNNEL_HALBBREITE_M);
  }
});

it("schneidet im Berg durch die Röhre und draußen neben dem Schotter", () => {
  const mitte = linie.gx.findIndex((x) => x >= 550);
  const kurve = new Schnittkurve(mitte, 0, 1);
  const { werte } = kurve;
  // Adding 0 turns -0 into 0, which toEqual tells apart.
  const bei = (k: number) => Array.from(werte.subarray(4 * k, 4 * k + 4), (wert) => Math.round(10 * wert) / 10 + 0);
  expect([bei(256), bei(304)]).toEqual([
    [0, 400, 1, 4],
    [2.2, -100000, 0, 6.2],
  ]);
  // An earlier test leaves its twenty mouths in this set.
  portalmuender.clear();
  for (const mund of baue(0, linie.N).muender) portalmuender.add(mund);
  const portale = [300, -300].map((davor) => kurve.x - kurve.portalZwischen(0, davor));
  expect(portale).toEqual([expect.closeTo(399.3), expect.closeTo(700.7)]);
  const stand = (dt: number, offen: boolean) => {
    baueTunnelSchnitt(2 * mitte, 0, 1, dt, offen);
    return [+roehreU.schnittAn.value.toFixed(2), schnittFlaeche.visible];
  };
  // The cut keeps its state between calls, so their order matters: it opens to .22 in a tenth of a
  // second, and the surface stays visible until closing has reached 0.
  expect([stand(0.1, true), stand(1, true), stand(0.1, false), stand(1, false)].flat()).toEqual([
    0.22,
    true,
    1,
    true,
    0.78,
    true,
    0,
    false,
  ]);
});
