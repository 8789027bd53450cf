/*
 * Runs the camera on a real stretch along the Rhine, inside a tunnel, and checks that it shows
 * both the rock face and the river over the opened hill. Camera and tunnel cut depend on one
 * another, so the loop moves them in turn: the camera is guided first, then the cut is built
 * towards where it stands.
 */
import { Vector3 } from "three";
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { stelleEchteStrecke } from "../gleis/echteStrecke.testhilfe.ts";
import { KUPPE_M } from "../tunnel/grube.ts";
import { baueTunnelSchnitt } from "../tunnel/tunnelschnitt.ts";
import { weltModell3d } from "../weltstand.ts";
import { Zugkamera } from "./zugkamera.ts";

const POS_M = 36_500;

beforeAll(async () => {
  await ladeTestdaten();
  await stelleEchteStrecke("Coblenz|Bingerbrück", POS_M, 2500);
}, 60_000);

it.each([false, true])("zeigt aus dem Tunnel am Rhein den Strom und die Loreley, feste Seite: %s", (feste) => {
  const kamera = new Zugkamera(feste);
  kamera.stelleBild(1200, 600);
  const s = weltModell3d.spielZuS(POS_M);
  for (let bild = 0; bild < 200; bild++) {
    // Beim ersten Mal öffnet sich das Fenster im Berg, beim zweiten steht die Kamera gleich richtig.
    if (bild === 100) kamera.springe();
    kamera.fuehre(s, 0.05, 100, true);
    kamera.seheVoraus(0.05);
    const { x, z } = kamera.kamera.position.clone().sub(kamera.ziel).setY(0).normalize();
    baueTunnelSchnitt(kamera.zielS, x, z, 1, true, 90);
  }
  const { position } = kamera.kamera;
  const [loreley] = weltModell3d.G!.felswaende!;
  const gipfel = new Vector3(loreley.ruecken[0][0], loreley.kanteM, loreley.ruecken[0][1]);
  const imBild = gipfel.clone().project(kamera.kamera);
  expect(Math.abs(imBild.x)).toBeLessThan(0.8);
  expect(imBild.y).toBeLessThan(0.9);

  // Der Blick auf die Mitte des Stroms geht über die Kuppe hinweg.
  const { ziel } = kamera;
  // Points from the eye through the target and on beyond the railway, level with the ground.
  const hinten = ziel.clone().sub(position).setY(0).normalize();
  const strom = ziel.clone().addScaledVector(hinten, 260);
  const bett = weltModell3d.flussBett(strom.x, strom.z)!;
  expect(bett.t).toBeGreaterThan(1);
  const vorDemZug = Math.hypot(position.x - ziel.x, position.z - ziel.z);
  // Share of the way from the eye to the river at which the sight line is 20 m past the target.
  // With the eye 100 m away it is 120 / 360, a third.
  const anteil = (vorDemZug + 20) / (vorDemZug + 260);
  expect(position.y + (bett.s - position.y) * anteil).toBeGreaterThan(ziel.y + KUPPE_M - 2);
  baueTunnelSchnitt(kamera.zielS, 0, 1, 10, false);
});
