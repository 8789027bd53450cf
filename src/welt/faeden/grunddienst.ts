// Der Grundworker: eine Aufgabe nach der anderen, Kacheln zuerst, Blöcke für die Ferne zuletzt.
import type { Gegend } from "../gegend/gegend.ts";
import { ladeWelt, type Weltstart } from "../gegend/weltlader.ts";
import type { Bildangabe } from "../kachel/bildangabe.ts";
import { fuehreAus, kachelDes } from "./bauauftrag.ts";
import { Grundwerk } from "./grundwerk.ts";
import {
  type Fehlernachricht,
  fehlertext,
  type Grundaufgabe,
  type Grundnachricht,
  type Poste,
} from "./kachelnachrichten.ts";

/**
 * The lower number goes first. Tiles come before everything else, distant blocks wait until
 * nothing else is queued.
 */
function grundRang(aufgabe: Grundaufgabe): 0 | 1 | 2 {
  if (aufgabe.art === "kachel" || aufgabe.art === "land") return 0;
  return aufgabe.art === "block" && aufgabe.fern ? 2 : 1;
}

/**
 * Takes messages through nimm and works through the queue in one loop, so two tasks never run at
 * the same time. Start and picture lists skip the queue and take effect at once.
 */
export class Grunddienst {
  private start: Promise<Grundwerk> | undefined;
  private readonly schlange: Grundaufgabe[] = [];
  private arbeitet = false;
  private bautKacheln = false;
  private bilder: readonly Bildangabe[] = [];

  constructor(
    private readonly poste: Poste,
    private readonly lade: (start: Weltstart) => Promise<Gegend> = ladeWelt,
  ) {}

  /**
   * Just the call that finds the loop idle runs it and waits for the end. Calls made meanwhile
   * return after queueing, so their promise does not mean that the task is done.
   */
  async nimm(nachricht: Grundnachricht): Promise<void> {
    if (nachricht.art === "start") return this.beginne(nachricht);
    if (nachricht.art === "kachelStart" || nachricht.art === "bilder") {
      // Stays true once set; a later picture list must not switch it off.
      this.bautKacheln ||= nachricht.art === "kachelStart";
      this.bilder = nachricht.bilder;
      return;
    }
    this.schlange.push(nachricht);
    if (!this.arbeitet) await this.arbeiteGrundaufgabenAb();
  }

  private async beginne(start: Weltstart): Promise<void> {
    // Stored before anything is awaited, so tasks that arrive during loading wait for the same
    // promise. If loading fails it stays rejected, and each later task is answered with that error
    // until a new start comes.
    this.start = this.lade(start).then((gegend) => new Grundwerk(gegend, start.gegend, this.poste));
    try {
      await this.start;
      this.poste({ art: "bereit" });
    } catch (fehler) {
      this.poste({ art: "fehler", text: fehlertext(fehler), start: true });
    }
  }

  private async arbeiteGrundaufgabenAb(): Promise<void> {
    this.arbeitet = true;
    while (this.schlange.length > 0) {
      let naechste = 0;
      for (let k = 1; k < this.schlange.length; k++) {
        // The strict comparison leaves equal ranks in order of arrival: of [5 distant, 4, 3] block
        // 4 is taken first, then 3, then 5.
        if (grundRang(this.schlange[k]) < grundRang(this.schlange[naechste])) naechste = k;
      }
      const [aufgabe] = this.schlange.splice(naechste, 1);
      try {
        if (!this.start) throw new Error("Gegend nicht geladen");
        await this.fuehreGrundaufgabeAus(await this.start, aufgabe);
      } catch (fehler) {
        // Caught inside the loop, so one failed task neither stops the queue nor leaves arbeitet
        // set, which would block all later ones.
        this.poste({ ...betroffen(aufgabe), art: "fehler", text: fehlertext(fehler) });
      }
    }
    this.arbeitet = false;
  }

  private async fuehreGrundaufgabeAus(werk: Grundwerk, aufgabe: Grundaufgabe): Promise<void> {
    switch (aufgabe.art) {
      case "kachel":
      case "land":
        // Passed as a function, because a new list may arrive while the terrain is loading.
        return fuehreAus(werk, aufgabe, () => this.bilder, this.poste);
      case "block":
        return werk.rechneBlock(aufgabe.bi, aufgabe.bj, aufgabe.notfalls);
      case "netz":
        return werk.rechneNetz(aufgabe.key, aufgabe.notfalls);
      case "feld":
        return werk.rechneFeld(aufgabe.bi, aufgabe.bj, this.bautKacheln, aufgabe.notfalls);
      case "stueck":
        return werk.rechneStueck(aufgabe.k);
      case "vergiss":
        return werk.vergiss(aufgabe);
      default:
        return werk.abgleich.nimm(aufgabe);
    }
  }
}

/**
 * Tells the page which order failed, so it can match the error to its request. For block and feld
 * the kind of task becomes the name of the property.
 */
function betroffen(aufgabe: Grundaufgabe): Partial<Fehlernachricht> {
  if (aufgabe.art === "kachel" || aufgabe.art === "land") return kachelDes(aufgabe);
  if (aufgabe.art === "block" || aufgabe.art === "feld") return { [aufgabe.art]: { bi: aufgabe.bi, bj: aufgabe.bj } };
  return aufgabe.art === "netz" ? { netz: aufgabe.key } : {};
}
