/*
 * Shows one line on what the local works do with a good, choosing between raw-material and product
 * text by art. If the chosen text is empty, nothing is rendered.
 */
import type { Bahnhofsvorrat } from "../../zug/waren/vorrat.ts";
import { haltZusammen } from "../bausteine/umbruch.ts";
import { erzeugnisText, rohstoffText } from "./kettentexte.ts";

interface Angaben {
  gut: string;
  art: "erzeugnis" | "rohstoff";
  bahnhof: string;
  vorrat?: Bahnhofsvorrat | null;
}

/** Was die Werke hier mit der Ware zu tun haben. */
export function Kettenzeile({ gut, art, bahnhof, vorrat }: Angaben) {
  const text = art === "rohstoff" ? rohstoffText(gut, bahnhof, vorrat) : erzeugnisText(gut, bahnhof, vorrat);
  return text ? <span className="leise kettenzeile">{haltZusammen(text)}</span> : null;
}
