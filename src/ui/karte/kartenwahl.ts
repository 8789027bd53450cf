// Was der Spieler meint, wenn er auf die Karte tippt: Orte, Baustellen und Gefahren liegen oft dicht beisammen.
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { baustelleUnterZeiger, type Kartenbaustelle } from "../bahnhof/baustellentexte.ts";
import type { Baustellenzeichen, Gefahrenzeichen } from "./baustellenmarken.ts";
import type { Kartentreffer } from "./kartenbild.ts";
import type { Stelle } from "./projektion.ts";

export type Kartenwahl =
  /** `absage`: warum er eben nicht zum Ziel wurde */
  | { art: "ort"; ort: string; absage?: string | null }
  | { art: "baustelle"; baustelle: Kartenbaustelle }
  /**
   * Der Hinweis selbst: Seine Nummer ändert sich, sobald der Zug an einem vorbei ist. `ort`: Die Gefahr liegt auf dem Weg
   * dorthin, nicht auf der Fahrt.
   */
  | { art: "gefahr"; hinweis: Streckenhinweis; ort?: string | null };

const ZEICHEN_PX = 18;
const OHNE_TAFEL = new Set(["baustelle", "auftrag", "depot", "mitspieler"]);

export function deuteTippen({ ort, zeichen }: Kartentreffer, zeiger: Stelle): Kartenwahl | null {
  const gefahr = zeichen
    .filter((marke): marke is typeof marke & Gefahrenzeichen => !OHNE_TAFEL.has(marke.art) && marke.weit <= ZEICHEN_PX)
    .sort((a, b) => a.weit - b.weit)[0];
  const gefahrZuerst = gefahr && gefahr.weit <= (ort?.weit ?? Number.POSITIVE_INFINITY);
  const naechster = gefahrZuerst ? gefahr.weit : ort?.weit;
  const baustellen = zeichen
    .filter((marke): marke is typeof marke & Baustellenzeichen => marke.art === "baustelle")
    .map((marke) => ({ ...marke, r: ZEICHEN_PX }));
  const anderer = naechster === undefined ? null : { x: zeiger.x + naechster, y: zeiger.y };
  const treffer = baustelleUnterZeiger(zeiger, baustellen, anderer);
  if (treffer) return { art: "baustelle", baustelle: treffer.baustelle };
  if (gefahrZuerst) return { art: "gefahr", hinweis: gefahr.hinweis };
  return ort ? { art: "ort", ort: ort.ort.schluessel } : null;
}
