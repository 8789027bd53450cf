/*
 * Draws sandboxes on the boiler and the sand pipes that lead down to the coupled wheels. A box is
 * built in one of four shapes between its head and its foot; the pipes are a separate drawing step
 * that reads the same `m.sand` list, so box position and width also decide where a pipe starts.
 * Both parts take the boiler crown plus 0.6 as a common height, slightly inside the boiler, as y
 * grows downwards.
 */
import { messingFarbe, messingFarbeLok, schattiere } from "../../fahrzeug/farben.ts";
import { type Bildteil, drehkoerper, gruppe, type Paar, pfad, senkrecht, svg, umAchse } from "../../fahrzeug/formen.ts";
import { zeichneSandrohr } from "../../fahrzeug/sandrohr.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import { gekuppelteRaeder, type Rad } from "../fahrwerk/radsaetze.ts";
import type { Lokzeichnung, MitTon } from "../lokzeichnung.ts";
import { kesselScheitel, type Zeichner } from "../zeichner.ts";
import type { Dommasse } from "./dommasse.ts";

export interface Sandkasten extends Dommasse, MitTon {
  form?: "kasten" | "gewoelbt" | "kappe" | "topf";
}

export interface Sandangaben {
  sand?: readonly Sandkasten[];
  ohneSand?: boolean;
  /** Die Rohre laufen hinter Wasserkasten und Führerhaus. */
  sandHinterKasten?: boolean;
}

/**
 * `topf` and a missing `form` both end in the default branch. `ton` counts in the `kappe` shape
 * alone, and there a dome colour in `f.dom` goes before it.
 */
function zeichneBehaelter({ x, b, kopfY, form, ton }: Sandkasten, f: Lokfarben, w: number, fuss: number): Bildteil {
  const blech = schattiere(f.kessel);
  switch (form) {
    case "kappe": {
      const mantel = schattiere(f.dom ?? farbeVon(f, ton ?? "kessel"));
      return [
        umAchse(x, b, kopfY, fuss, fein(mantel.grund, w)),
        pfad(svg`M${x - b - 0.2} ${kopfY + 0.1}Q${x} ${kopfY - 1} ${x + b + 0.2} ${kopfY + 0.1}Z`, fein(f.schlot, w)),
        umAchse(x, b, kopfY + 0.5, kopfY + 0.95, flaeche(messingFarbe(f))),
        senkrecht(x + b - 0.5, kopfY + 1.2, fuss - 0.4, stumpf(mantel.licht, 0.3, 0.7)),
      ];
    }
    case "gewoelbt":
      return [
        drehkoerper(x, voll(blech.grund, w), [b, fuss], [b, kopfY + 1.6], [b, kopfY, 0, kopfY]),
        umAchse(x, b + 0.2, kopfY + 1.4, kopfY + 2.2, fein(messingFarbeLok(f), w)),
      ];
    case "kasten":
      return [
        umAchse(x, b, kopfY, fuss, voll(f.lokDunkel, w), 0.3),
        umAchse(x, b + 0.3, kopfY - 0.5, kopfY + 0.2, fein(schattiere(f.lokDunkel).schatten, w), 0.2),
      ];
    default:
      return [
        drehkoerper(x, voll(blech.grund, w), [b + 0.9, fuss], [b, fuss - 0.9], [b, kopfY + 0.8]),
        umAchse(x, b + 0.35, kopfY, kopfY + 0.9, fein(blech.schatten, w), 0.35),
        senkrecht(x + 0.45 * b, kopfY + 1.4, fuss - 1, stumpf(blech.licht, 0.45)),
      ];
  }
}

export function zeichneSandkasten(m: Lokzeichnung, kasten: Sandkasten, f: Lokfarben, w: number): string {
  return gruppe("sandkasten", zeichneBehaelter(kasten, f, w, kasten.fuss ?? kesselScheitel(m) + 0.6));
}

/** Eines vor das erste, eines hinter das letzte gekuppelte Rad. */
export const zeichneSandrohre: Zeichner = (m, f, w) => {
  const raeder = gekuppelteRaeder(m);
  if (!raeder.length) return "";
  // Sorting a copy leaves the drawing's own list in its order, while the pipes can rely on front
  // to rear.
  const kaesten = m.sand?.toSorted((a, b) => a.x - b.x) ?? [];
  const rohr = ({ x, r }: Rad, richtung: number, kasten?: Sandkasten) => {
    if (!kasten) return zeichneSandrohr(x, r, richtung, m.umlaufUnten, f, w);
    // The pipe leaves the box off centre: with `x` 20 and `b` 2 it runs at 19.3. Its lower point
    // has the same y that is handed on as the start of the wheel pipe, so change both together.
    const oben = [kesselScheitel(m) + 0.6, m.umlauf - 0.4].map((y): Paar => [kasten.x - 0.35 * kasten.b, y]);
    return zeichneSandrohr(x, r, richtung, m.umlauf - 0.4, f, w, { oben });
  };
  // With boxes at 10, 20 and 30 the front pipe takes 10 and the rear one 30. A single box serves
  // the front alone, since `slice(1)` is then empty and the rear pipe starts at `umlaufUnten`. One
  // coupled wheel gets both pipes.
  return rohr(raeder[0], -1, kaesten[0]) + rohr(raeder.at(-1)!, 1, kaesten.slice(1).at(-1));
};
