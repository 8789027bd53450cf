/*
 * Checks on real track that bridges and embankments of other lines do not come between eye and
 * train. The expectations are computed from ground heights, track geometry or verdeckterZug, not
 * from stored pictures. The world is shared module state, so a stretch must be in place before
 * spielZuS or gleisBei is asked about it.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { stelleEchteStrecke } from "../gleis/echteStrecke.testhilfe.ts";
import { gleisBei } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import { querbautenUm, verdeckterZug } from "./ueberfuehrung.ts";
import { Zugkamera } from "./zugkamera.ts";

const ZUG_M = 70;
const KESSEL_M = 2.5;

beforeAll(ladeTestdaten);

/** Meter, um die der Boden den Blick auf den Kessel überragt. */
function ueberragt({ kamera: { position: auge } }: Zugkamera, s: number): number {
  const { x, z, h } = gleisBei(s, 0);
  let hoechstens = -Infinity;
  for (let t = 0.06; t < 1; t += 0.04) {
    const boden = hoeheRaster(x + (auge.x - x) * t, z + (auge.z - z) * t);
    // Compares the ground with the sight line at the same share t. With the boiler at 102.5, the
    // eye at 120 and t = 0.5 the line is at 111.25, so ground at 110 gives -1.25: clear.
    hoechstens = Math.max(hoechstens, boden - (h + KESSEL_M + (auge.y - h - KESSEL_M) * t));
  }
  return hoechstens;
}

it("öffnet keinen Damm, über den eine andere Linie führt, und zeigt die Lok, die dort hält", {
  timeout: 30_000,
}, async () => {
  await stelleEchteStrecke("Ratingen West|Flandersbach", 2557, 500);
  const bruecke = weltModell3d.spielZuS(2557);
  for (const davor of [-14, 18, 30]) {
    const kamera = new Zugkamera(true);
    kamera.stelleBild(390, 304);
    // fuehre takes the middle of the train, so half its length is subtracted to bring the tip to
    // bruecke + davor.
    kamera.fuehre(bruecke + davor - ZUG_M / 2, 0.05, ZUG_M);
    expect(kamera.brauchtSchnitt, `${davor} m`).toBe(false);
    expect(ueberragt(kamera, bruecke + davor - 4), `${davor} m`).toBeLessThan(0);
  }
});

it.each([
  ["Haufe|Altenvoerde", 764, "Milspe|Haspe", 70],
  ["Kunersdorf|Frankfurt (Oder)", 7282, "Müllrose|Frankfurt (Oder)", 110],
])(
  "sieht auf %s bei %i m den Zug nicht durch die Pfeilerreihe der Brücke von %s",
  async (strecke, beiM, obere, zugM) => {
    await stelleEchteStrecke(strecke, beiM, 500);
    const bruecke = weltModell3d.spielZuS(beiM);
    const kreuzung = gleisBei(bruecke, 0);
    const { x, z, n } = weltModell3d.netzStueck(obere)!.g;
    const unterDerBruecke = (px: number, pz: number) => {
      // Close to the crossing the view may pass under the bridge; farther out, within 4 m of the
      // upper line, it would run into the pillars.
      if (Math.hypot(px - kreuzung.x, pz - kreuzung.z) < 25) return false;
      return Array.from({ length: n + 1 }, (_, k) => Math.hypot(x[k] - px, z[k] - pz)).some((d) => d < 4);
    };
    const kamera = new Zugkamera(false);
    kamera.stelleBild(1000, 500);
    kamera.fuehre(bruecke, 0.05, zugM);
    const { x: ax, z: az } = kamera.kamera.position;
    const lok = gleisBei(bruecke + zugM / 2 - 5, 0);
    const blick = Array.from({ length: 30 }, (_, k) => [
      lok.x + ((ax - lok.x) * k) / 29,
      lok.z + ((az - lok.z) * k) / 29,
    ]);
    expect(blick.filter(([px, pz]) => unterDerBruecke(px, pz))).toEqual([]);
  },
  30_000,
);

it.each([
  ["Hörne|Osnabrück", "Osnabrück|Lüstringen"],
  ["Niesky|Horka (Lausitz)", "Horka (Lausitz)|Uhsmannsdorf"],
])(
  "kommt der Zug oben an (%s) und fährt unten weiter (%s), steht kein Damm vor ihm",
  {
    timeout: 30_000,
  },
  async (ankunft, weiter) => {
    const kamera = new Zugkamera(false);
    kamera.stelleBild(900, 500);
    await stelleEchteStrecke(ankunft, 3000, 500);
    kamera.fuehre(weltModell3d.HALTE_S!.at(-1)!, 0.05, 90);
    await stelleEchteStrecke(weiter, 0, 1200);
    const s = weltModell3d.spielZuS(0);
    // The camera survives the change of line, and its old position belongs to the other track. The
    // cut makes it choose afresh before the next frame.
    kamera.schneide();
    kamera.fuehre(s, 0.05, 90);
    const { x, z, h } = gleisBei(s, 0);
    // verdeckterZug reads just x, y and z from this; the zeros fill up the type.
    const auge = { ...kamera.kamera.position, ax: 0, az: 0, abstandM: 0, format: 1, hinab: 0, zugY: 0 };
    expect(verdeckterZug(s + 45, 90, auge, querbautenUm(x, z, h))).toBe(0);
  },
);
