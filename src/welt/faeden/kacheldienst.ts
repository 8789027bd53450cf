// Der Kachelworker: hält ein eigenes Weltmodell, folgt den Nachrichten der Seite und baut Kacheln.

import type { Gegend } from "../gegend/gegend";
import { ladeWelt, type Weltstart } from "../gegend/weltlader";
import { trageGleiseEin } from "../gleis/netzgleis";
import { erzeugeLandkachel, kachelweite, type Landkachel, STUFE_GENAU } from "../kachel/landkachel";
import { entpackeFluss } from "../land/flusspaket";
import { baueWeltmodell, type Weltmodell } from "../weltmodell";
import { fehlertext, type Kachelauftrag, type Kachelnachricht, type Poste } from "./kachelnachrichten";

const RAND_M = 600;
const NETZRAND_M = 1000;

export interface Weltstand {
  gegend: Gegend;
  welt: Weltmodell;
}

/** Lädt das nahe Gelände; notfalls geht es ohne weiter, was fehlt. */
export async function ladeGelaende(
  gegend: Gegend,
  [x0, z0, x1, z1]: readonly [number, number, number, number],
  rand: number,
  notfalls = false,
): Promise<void> {
  try {
    await gegend.vorbereiten(x0 - rand, z0 - rand, x1 + rand, z1 + rand);
  } catch (fehler) {
    if (!notfalls) throw fehler;
  }
}

/** Lädt das Gelände um die Kachel und baut sie in einem Zug. */
export async function baueKachel({ gegend, welt }: Weltstand, auftrag: Kachelauftrag, poste: Poste): Promise<void> {
  const { i, j, stufe, opt } = auftrag;
  const weite = kachelweite(stufe);
  const [x0, z0, x1, z1] = [i * weite, j * weite, (i + 1) * weite, (j + 1) * weite];
  if (weite <= 8 * 1600) await ladeGelaende(gegend, [x0, z0, x1, z1], RAND_M, auftrag.notfalls);
  if (stufe <= STUFE_GENAU) {
    welt.netzVorbereiten(x0 - NETZRAND_M, z0 - NETZRAND_M, x1 + NETZRAND_M, z1 + NETZRAND_M);
  }
  const beginn = performance.now();
  const bau = erzeugeLandkachel(welt, i, j, stufe, opt);
  let schritt = bau.next();
  while (!schritt.done) schritt = bau.next();
  const d = schritt.value;
  poste({ art: "fertig", d, ms: performance.now() - beginn }, besitzVon(d));
}

const besitzVon = ({ lage, normale, land, saum, bilder, haeuser }: Landkachel): Transferable[] =>
  [lage, normale, land, saum, bilder, haeuser].map(({ buffer }) => buffer as ArrayBuffer);

export class Kacheldienst {
  private start: Promise<Weltstand> | undefined;

  constructor(
    private readonly poste: Poste,
    private readonly lade: (start: Weltstart) => Promise<Gegend> = ladeWelt,
  ) {}

  async nimm(nachricht: Kachelnachricht): Promise<void> {
    if (nachricht.art === "start") {
      this.start = this.lade(nachricht).then((gegend) => ({ gegend, welt: baueWeltmodell(gegend, nachricht.gegend) }));
      try {
        await this.start;
        this.poste({ art: "bereit" });
      } catch (fehler) {
        this.poste({ art: "fehler", text: fehlertext(fehler) });
      }
      return;
    }
    let stand: Weltstand | undefined;
    try {
      stand = await this.start;
    } catch {
      // Den misslungenen Start hat schon eine eigene Nachricht gemeldet.
    }
    if (nachricht.art === "kachel") {
      const { i, j, stufe } = nachricht;
      try {
        if (!stand) throw new Error("Gegend nicht geladen");
        await baueKachel(stand, nachricht, this.poste);
      } catch (fehler) {
        this.poste({ art: "fehler", text: fehlertext(fehler), kachel: { i, j, stufe } });
      }
      return;
    }
    if (!stand) return;
    const { gegend, welt } = stand;
    if (nachricht.art === "block") {
      const { bi, bj, kl, fluss } = nachricht;
      gegend.setzeKlassenBlock(bi, bj, kl);
      welt.setzeFlussBlock(bi, bj, fluss && entpackeFluss(fluss));
    } else if (nachricht.art === "netz") {
      welt.setzeNetz(nachricht.key, nachricht.bruecke, nachricht.tunnel, nachricht.boden);
    } else if (nachricht.art === "gleise") {
      trageGleiseEin(gegend.zuLage, nachricht);
    } else {
      for (const [bi, bj] of nachricht.bloecke) {
        gegend.vergissKlassenBlock(bi, bj);
        welt.setzeFlussBlock(bi, bj);
      }
    }
  }
}
