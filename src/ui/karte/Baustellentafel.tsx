/*
 * Renders the map panel for one building site: a text helper turns the site, the orders and a
 * naming function into a title and lines, and the panel prints those lines in order with the last
 * one muted.
 */
import type { Bauauftrag } from "../../zug/bau/bauauftraege.ts";
import { beschreibeBaustelle, type Kartenbaustelle } from "../bahnhof/baustellentexte.ts";
import { Tafel } from "./Tafel.tsx";

interface Angaben {
  baustelle: Kartenbaustelle;
  auftraege: Readonly<Record<string, Bauauftrag>> | undefined;
  auftragVon: Readonly<Record<string, string>> | undefined;
  nenne: (bahnhof: string) => string;
  beiZu: () => void;
}

/** Was eine Baustelle noch braucht und wo abgeladen wird. */
export function Baustellentafel({ baustelle, auftraege = {}, auftragVon, nenne, beiZu }: Angaben) {
  // The empty default for the orders applies only when none are passed, while auftragVon may go on
  // as undefined.
  const { titel, zeilen } = beschreibeBaustelle(baustelle, auftraege, auftragVon, nenne);
  return (
    <Tafel titel={titel} beiZu={beiZu}>
      {zeilen.map((zeile, nr) => (
        <p key={zeile} className={nr === zeilen.length - 1 ? "leise" : undefined}>
          {zeile}
        </p>
      ))}
    </Tafel>
  );
}
