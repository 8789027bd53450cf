// Die Wagen eines Zuges in der Szene. Ein Satz bleibt, bis der nächste ganz geladen ist.
import { kamera, renderer } from "../buehne.ts";
import { szenenlicht } from "../licht/szenenlicht.ts";
import { aktiveStufe } from "../stufen.ts";
import { innenLicht } from "../zug/lampen/zuglicht.ts";
import { zuggruppe } from "../zug/verband/zuggruppe.ts";
import type { Zugverband } from "../zug/verband/zugverband.ts";
import { baueWagenkatalog } from "./katalog/wagenkatalog.ts";
import type { Wagenbedarf } from "./satz/ladeWagen3d.ts";
import type { Wagensatz3d } from "./satz/wagensatz.ts";
import { reichtFuer, wagenbedarf } from "./wagenbedarf.ts";
import { Wagenreihe } from "./wagenreihe.ts";

const NICHTS: Wagenbedarf = new Map();

/** Die Wagen des eigenen Zuges, wie sie zuletzt gestellt wurden. */
export let eigeneWagen: Wagenreihe | null = null;

async function holeSatz(bedarf: Wagenbedarf): Promise<Wagensatz3d> {
  const voll = aktiveStufe === "voll";
  const { ladeWagen3d } = await import("./satz/ladeWagen3d.ts");
  return ladeWagen3d(baueWagenkatalog([...bedarf.keys()], voll), szenenlicht, bedarf, { innenLicht, glasDicht: !voll });
}

/** Der eigene Zug behält sie über jeden Umbau, ein fremder bekommt neue. */
export class Modellwagen {
  #satz: Wagensatz3d | null = null;
  /** geladen, aber der Zug dazu steht noch nicht im Bild */
  #naechster: Wagensatz3d | null = null;
  #reihe: Wagenreihe | null = null;
  /** wofür der Satz reicht, der gerade kommt oder schon da ist */
  #vorrat = NICHTS;
  #laden = Promise.resolve();

  constructor(readonly hole = holeSatz) {}

  /** Holt, was diesem Verband fehlt. Scheitert es, zeigt der Zug die Seitenansichten. */
  lade(zug: Pick<Zugverband, "fahrzeuge">): Promise<void> {
    const bedarf = wagenbedarf(zug.fahrzeuge);
    if (bedarf.size === 0) return Promise.resolve();
    if (!reichtFuer(this.#vorrat, bedarf)) this.#laden = this.#ladeNeu(bedarf);
    return this.#laden;
  }

  async #ladeNeu(bedarf: Wagenbedarf): Promise<void> {
    this.#vorrat = bedarf;
    const satz = await this.hole(bedarf).catch((fehler) => {
      if (this.#vorrat === bedarf) this.#vorrat = NICHTS;
      throw fehler;
    });
    if (this.#vorrat !== bedarf) return satz.entsorge();
    this.#naechster?.entsorge();
    this.#naechster = satz;
  }

  /** Der alte Satz reicht nur für den alten Zug: Sie gehen im selben Bild. */
  #wechsle(neuer: Wagensatz3d): void {
    this.#satz?.entsorge();
    this.#satz = neuer;
    this.#naechster = null;
    zuggruppe.add(neuer.gruppe);
  }

  /** In jedem Bild nach Karten und Lok */
  stelle(zug: Zugverband): void {
    if (this.#naechster && this.#reihe?.zug !== zug) this.#wechsle(this.#naechster);
    const satz = this.#satz;
    if (!satz) return;
    if (this.#reihe?.zug !== zug || this.#reihe.satz !== satz) this.#reihe = new Wagenreihe(zug, satz);
    const reihe = this.#reihe;
    reihe.stelle();
    if (zug.eigen && eigeneWagen !== reihe) {
      eigeneWagen = reihe;
      Object.assign(globalThis, { welt3dWagenStaende: reihe.staende });
    }
    satz.stelle(reihe.staende, zug.wegM / Math.PI, kamera, renderer, zug.deck);
  }

  werfer() {
    return this.#satz?.werfer ?? null;
  }

  entsorge(): void {
    if (eigeneWagen === this.#reihe) eigeneWagen = null;
    this.#satz?.entsorge();
    this.#naechster?.entsorge();
    this.#satz = this.#naechster = this.#reihe = null;
    this.#vorrat = NICHTS;
  }
}
