// Der Kachelworker: hält ein eigenes Weltmodell, folgt den Nachrichten der Seite und baut Kacheln.
import type { Gegend } from "../gegend/gegend.ts";
import { ladeWelt, type Weltstart } from "../gegend/weltlader.ts";
import type { Bildangabe } from "../kachel/bildangabe.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { type Arbeitsweise, fuehreAus, kachelDes, type Weltstand } from "./bauauftrag.ts";
import { fehlertext, type Kachelnachricht, type Poste, type Startnachricht } from "./kachelnachrichten.ts";
import { Weltabgleich } from "./weltabgleich.ts";

/**
 * Holds the world of one tile worker: the start message loads it, world messages keep it in step
 * and build orders run against it. Apart from start and picture messages, everything waits on the
 * one promise in `start`, so what arrives during loading is applied afterwards, in order of
 * arrival. Results and failures leave through `poste`.
 */
export class Kacheldienst {
  private start: Promise<Weltstand & { abgleich: Weltabgleich }> | undefined;
  private bilder: readonly Bildangabe[] = [];

  constructor(
    private readonly poste: Poste,
    private readonly lade: (start: Weltstart) => Promise<Gegend> = ladeWelt,
    private readonly arbeiteAb?: Arbeitsweise,
  ) {}

  private async beginne(start: Startnachricht): Promise<void> {
    this.bilder = start.bilder ?? [];
    // Assigned before the first await, so `nimm` already finds the promise while loading still
    // runs.
    this.start = this.lade(start).then((gegend) => {
      const welt = baueWeltmodell(gegend, start.gegend);
      return { gegend, welt, arbeiteAb: this.arbeiteAb, abgleich: new Weltabgleich(welt) };
    });
    try {
      await this.start;
      this.poste({ art: "bereit" });
    } catch (fehler) {
      this.poste({ art: "fehler", text: fehlertext(fehler), start: true });
    }
  }

  async nimm(nachricht: Kachelnachricht): Promise<void> {
    if (nachricht.art === "start") return this.beginne(nachricht);
    if (nachricht.art === "bilder") {
      this.bilder = nachricht.bilder;
      return;
    }
    // Den misslungenen Start hat schon eine eigene Nachricht gemeldet.
    const stand = await this.start?.catch(() => undefined);
    // Without a world, a build order ends in an error naming its tile, while a world message is
    // dropped silently.
    const baut = nachricht.art === "kachel" || nachricht.art === "land";
    try {
      if (!baut) stand?.abgleich.nimm(nachricht);
      else if (stand) await fuehreAus(stand, nachricht, () => this.bilder, this.poste);
      else throw new Error("Gegend nicht geladen");
    } catch (fehler) {
      this.poste({ art: "fehler", text: fehlertext(fehler), ...(baut && kachelDes(nachricht)) });
    }
  }
}
