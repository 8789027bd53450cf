// Trägt in ein Weltmodell ein, was der Grundworker gerechnet hat. Seite und Worker tun das auf dieselbe Weise.
import { trageGleiseEin } from "../gleis/netzgleis.ts";
import { feldSchluessel, type Strassenzug } from "../strassen/strassenzug.ts";
import type { Weltmodell } from "../welttypen.ts";
import type { Weltnachricht } from "./kachelnachrichten.ts";

/**
 * Applies world messages to the world model and remembers which road numbers came from which field
 * or piece. The model removes roads by number, but the messages name only fields and pieces; the
 * two maps bridge that gap, with `lege` filling them and `raeume` emptying them.
 */
export class Weltabgleich {
  /** je Feld und je Stück die Nummern seiner Straßen */
  private readonly felder = new Map<number, number[]>();
  private readonly stuecke = new Map<number, number[]>();

  constructor(private readonly welt: Weltmodell) {}

  private lege(
    halter: Map<number, number[]>,
    schluessel: number,
    strassen: readonly Strassenzug[],
    feld?: number,
  ): void {
    // A second delivery for a held key is ignored: laying it again would overwrite the numbers,
    // and the first roads could no longer be removed.
    if (!halter.has(schluessel)) halter.set(schluessel, this.welt.strassenHinzu(strassen, feld));
  }

  private raeume(halter: Map<number, number[]>, schluessel: readonly number[]): void {
    // Unknown keys contribute no numbers. The entries must go as well, or `lege` would refuse the
    // same field or piece later.
    this.welt.strassenWeg(schluessel.flatMap((k) => halter.get(k) ?? []));
    for (const k of schluessel) halter.delete(k);
  }

  nimm(nachricht: Weltnachricht): void {
    const { welt } = this;
    // `G` must be set by now; the assertion checks nothing at run time.
    const gegend = welt.G!;
    switch (nachricht.art) {
      case "block":
        gegend.setzeKlassenBlock(nachricht.bi, nachricht.bj, nachricht.kl);
        welt.setzeFlussBlock(nachricht.bi, nachricht.bj, nachricht.fluss);
        welt.vergissVorlaeufiges();
        break;
      case "netz":
        welt.setzeNetz(nachricht.key, nachricht.bruecke, nachricht.tunnel, nachricht.boden);
        break;
      case "gleise":
        trageGleiseEin(gegend.zuLage, nachricht);
        break;
      case "feld": {
        // Key of the map and tag of the roads in one; `feldWeg` has to name fields by the same
        // number.
        const feld = feldSchluessel(nachricht.bi, nachricht.bj);
        this.lege(this.felder, feld, nachricht.strassen, feld);
        break;
      }
      case "feldWeg":
        this.raeume(this.felder, nachricht.felder);
        break;
      case "stueck":
        // A repeated piece keeps its roads, but its bridge and tunnel marks are written again.
        this.lege(this.stuecke, nachricht.k, nachricht.strassen);
        welt.setzeBruecken(nachricht.i0, nachricht.bruecke);
        welt.setzeTunnel(nachricht.i0, nachricht.tunnel);
        break;
      case "umgebung":
        welt.setzeUmgebung(nachricht.umgebung);
        break;
      case "vergiss":
        for (const [bi, bj] of nachricht.bloecke) {
          gegend.vergissKlassenBlock(bi, bj);
          welt.setzeFlussBlock(bi, bj);
        }
        this.raeume(this.stuecke, nachricht.stuecke ?? []);
    }
  }
}
