// Grundworker und Kachelworker in einem Faden, verbunden wie auf der Seite, auf dem mitgelieferten Gelände.
import { readFile } from "node:fs/promises";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { KERNE_REICHEN_M } from "../bebauung/ortsmass.ts";
import { type Gegend, ladeGegend } from "../gegend/gegend.ts";
import type { Kachelleser } from "../gegend/gelaendekacheln.ts";
import type { Weltstart } from "../gegend/weltlader.ts";
import type { Kacheloptionen } from "../kachel/kacheldaten.ts";
import { BLOCK_M } from "../land/landklassen.ts";
import { STRASSEN_RAND_M } from "../strassen/strassenzug.ts";
import type { Kasten } from "../welttypen.ts";
import { quadrat } from "../zellen.ts";
import { mitRand } from "./bauauftrag.ts";
import { Grunddienst } from "./grunddienst.ts";
import { Kacheldienst } from "./kacheldienst.ts";
import type { Kachelantwort, Kachelnachricht, Workerantwort } from "./kachelnachrichten.ts";

/**
 * Resolved from this module and not from the working directory. The slash at the end matters:
 * without it new URL(name, ordner) would replace the last folder instead of looking inside it.
 */
const ordner = new URL("../../../oeffentlich/welt3d/netz/", import.meta.url);
const vonPlatte: Kachelleser = async (name) => new Uint8Array(await readFile(new URL(name, ordner)));

export const ladeVonPlatte = ({ gegend }: Weltstart): Promise<Gegend> => ladeGegend(gegend, vonPlatte);

/**
 * Yields the blocks a box touches. The far edge is exclusive: from -0.5 to 1 block widths gives -1
 * and 0, but not 1.
 */
function* bloeckeUeber([x0, z0, x1, z1]: Kasten) {
  for (let bi = Math.floor(x0 / BLOCK_M); bi * BLOCK_M < x1; bi++) {
    for (let bj = Math.floor(z0 / BLOCK_M); bj * BLOCK_M < z1; bj++) yield { bi, bj };
  }
}

/**
 * Stands for the ground worker and the page that collects its answers. Start it through
 * grund.nimm, then call bereite, and pass weltnachrichten on to a Testworker.
 */
export class Testfaeden {
  /** alles, was der Grundworker geliefert hat */
  readonly geliefert: Workerantwort[] = [];
  readonly grund = new Grunddienst((antwort) => this.geliefert.push(antwort), ladeVonPlatte);

  /** Lässt Blöcke und Straßen um eine Kachel rechnen. */
  async bereite(i: number, j: number): Promise<void> {
    const kachel = quadrat(i, j, KACHEL_M);
    for (const block of bloeckeUeber(mitRand(kachel, KERNE_REICHEN_M))) {
      await this.grund.nimm({ art: "block", ...block, fern: false });
    }
    for (const feld of bloeckeUeber(mitRand(kachel, STRASSEN_RAND_M))) await this.grund.nimm({ art: "feld", ...feld });
  }

  /**
   * Keeps the order of delivery and drops the rest, such as bereit, luecke and errors, which a
   * tile worker has no use for.
   */
  get weltnachrichten(): Kachelnachricht[] {
    return this.geliefert.filter(
      (a) => a.art === "gleise" || a.art === "block" || a.art === "feld" || a.art === "netz",
    );
  }
}

/**
 * Remembers just the latest answer, so baue has to read it before another message is sent.
 */
export class Testworker {
  private letzte: Workerantwort | undefined;
  private readonly dienst = new Kacheldienst((antwort) => (this.letzte = antwort), ladeVonPlatte);

  async nimm(...nachrichten: Kachelnachricht[]): Promise<void> {
    // One at a time, so that a start is finished before the next message goes in.
    for (const nachricht of nachrichten) await this.dienst.nimm(nachricht);
  }

  async baue(i: number, j: number, opt: Kacheloptionen): Promise<Kachelantwort> {
    await this.nimm({ art: "kachel", i, j, opt });
    // An error for the tile also lands in letzte; throwing it as text shows the cause in the test
    // report.
    if (this.letzte?.art !== "kachel") throw new Error(JSON.stringify(this.letzte));
    return this.letzte;
  }
}
