// Auszüge aus den geltenden Segmenten einer Strecke. Der Fahrbetrieb braucht sie in jedem Schritt;
// sie gelten, solange die Segmentliste dieselbe ist.
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";

export interface Bahnhofssegment {
  start: number;
  end: number;
  name: string;
}

interface Streckenlisten {
  bahnsteige: readonly Streckensegment[];
  /** die Bahnsteige mit Namen */
  bahnhoefe: readonly Bahnhofssegment[];
  zahnstangen: readonly Streckensegment[];
  /** Stellen, an denen kein Zug durchkommt, bis sie geräumt oder gebaut sind */
  sperren: readonly Streckensegment[];
  steigungenNachAnfang: readonly Streckensegment[];
  steigungenNachEnde: readonly Streckensegment[];
}

const listenJeSegmente = new WeakMap<readonly Streckensegment[], Streckenlisten>();

export function holeStreckenlisten({ segmente }: Pick<Strecke, "segmente">): Streckenlisten {
  let listen = listenJeSegmente.get(segmente);
  if (!listen) {
    const bahnsteige = segmente.filter(({ type }) => type === "station");
    const steigungen = segmente.filter(({ type, params }) => type === "grade" && params.slope);
    listen = {
      bahnsteige,
      bahnhoefe: bahnsteige.flatMap(({ start, end, params: { name } }) => (name ? { start, end, name } : [])),
      zahnstangen: segmente.filter(({ type }) => type === "zahnstange"),
      sperren: segmente.filter(({ params }) => params.gesperrt),
      steigungenNachAnfang: steigungen,
      steigungenNachEnde: [...steigungen].sort((a, b) => a.end - b.end),
    };
    listenJeSegmente.set(segmente, listen);
  }
  return listen;
}

/** Index des ersten Segments, dessen Kante hinter m liegt; die Liste ist nach dieser Kante geordnet. */
export function ersteKanteNach(liste: readonly Streckensegment[], kante: "start" | "end", m: number): number {
  let links = 0;
  let rechts = liste.length;
  while (links < rechts) {
    const mitte = (links + rechts) >> 1;
    if (liste[mitte][kante] <= m) links = mitte + 1;
    else rechts = mitte;
  }
  return links;
}
