// Eine Stelle des mitgelieferten Netzes, mit Gelände, Wasser und Brücken, wie die Seite sie nach dem Laden kennt.
import { ladeVonPlatte, Testfaeden } from "../../welt/faeden/faeden.testhilfe.ts";
import { Weltabgleich } from "../../welt/faeden/weltabgleich.ts";
import { gegendSchluessel } from "../../welt/gegend/gegendschluessel.ts";
import { BLOCK_M } from "../../welt/land/landklassen.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { vergissBodenhoehen } from "./bodenhoehe.ts";
import { type Gleispunkt, holeGleisPunkt } from "./linie.ts";

/** Die Spieldaten müssen geladen sein. Gibt die Stelle. */
export async function stelleEchteStrecke(strecke: string, posM: number, weitM = 1500): Promise<Gleispunkt> {
  // strecke has the form "from|to"; weitM is half the side of the prepared square, so 500 covers
  // 1000 by 1000 m.
  const [von, nach] = strecke.split("|");
  const start = { art: "start", gegend: gegendSchluessel({ von, nach, posM, halbM: 12_000 }) } as const;
  const gegend = await ladeVonPlatte(start);
  setzeWelt(start.gegend, gegend);
  // The world has to be set by now, because both the conversion of posM and the track point rely
  // on it.
  const stelle = holeGleisPunkt(weltModell3d.spielZuS(posM), 0);
  const [x0, z0, x1, z1] = [stelle.x - weitM, stelle.z - weitM, stelle.x + weitM, stelle.z + weitM];
  // One block more on every side than is asked for below, so that land at the edge has its
  // neighbours.
  await gegend.vorbereiten(x0 - BLOCK_M, z0 - BLOCK_M, x1 + BLOCK_M, z1 + BLOCK_M);
  weltModell3d.netzVorbereiten(x0, z0, x1, z1);

  const faeden = new Testfaeden();
  await faeden.grund.nimm(start);
  for (let bi = Math.floor(x0 / BLOCK_M); bi * BLOCK_M < x1; bi++) {
    for (let bj = Math.floor(z0 / BLOCK_M); bj * BLOCK_M < z1; bj++) {
      await faeden.grund.nimm({ art: "block", bi, bj, fern: false });
    }
  }
  for (const key of weltModell3d.netzIn(x0, z0, x1, z1)) await faeden.grund.nimm({ art: "netz", key });
  const abgleich = new Weltabgleich(weltModell3d);
  // The answers collected by the test threads are applied to the world model here; other kinds of
  // answer are passed over.
  for (const antwort of faeden.geliefert) if (antwort.art === "block" || antwort.art === "netz") abgleich.nimm(antwort);
  // Corner heights cached before the new blocks and pieces arrived would otherwise still be
  // returned.
  vergissBodenhoehen();
  return stelle;
}
