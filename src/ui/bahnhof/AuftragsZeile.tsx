/*
 * Prints the order picked by `aktuellerAuftrag` as one line, or nothing when there is none. If its
 * target differs from that of the current route, the line says so and, provided `beiZiel` was
 * passed, offers a button handing that target to the caller.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { aktuellerAuftrag } from "./warenauftragstexte.ts";

interface Angaben {
  spiel: Spiel;
  klasse: string;
  beiZiel?: (bahnhof: string) => void;
}

/** Der dringendste Auftrag in einer Zeile, mit dem Hinweis, wenn die Fahrt woanders hingeht. */
export function AuftragsZeile({ spiel, klasse, beiZiel }: Angaben) {
  const auftrag = aktuellerAuftrag(spiel);
  if (!auftrag) return null;
  const { text, ziel } = auftrag;
  const andersWo = ziel !== spiel.strecke.zielBahnhof;
  return (
    <p className={klasse} data-anderswo={andersWo || undefined}>
      <b>Auftrag</b> {text}
      {andersWo && " – nicht das Ziel dieser Fahrt"}
      {andersWo && beiZiel && <Knopf onClick={() => beiZiel(ziel)}>Als Ziel wählen</Knopf>}
    </p>
  );
}
