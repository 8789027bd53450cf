/*
 * Lists the stations that sell or want a ware, with buttons for the order. The hits arrive already
 * filtered by side; only the chosen order is kept here. That order passes through geltendeOrdnung,
 * since not every column is offered on both sides, and the result decides which button is marked.
 * A click on a hit hands its station key to beiWahl.
 */
import { useState } from "react";
import type { Warentreffer } from "../../spiel/handel/markt.ts";
import { Karte } from "../bausteine/Karte.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import {
  geltendeOrdnung,
  type Handelsseite,
  kmZahlText,
  mengenZeile,
  type Ordnung,
  ordneTreffer,
  ordnungspfeil,
  preisJeKm,
  preisText,
  type Reihung,
  zeileVon,
} from "./preistexte.ts";

interface Angaben {
  ware: string;
  seite: Handelsseite;
  treffer: readonly Warentreffer[];
  beiWahl: (schluessel: string) => void;
}

/**
 * The buttons appear in this order; the first part is the order, the second its label.
 */
const SPALTEN: readonly [nach: Ordnung, text: string][] = [
  ["name", "Bahnhof"],
  ["km", "km"],
  ["preis", "Preis"],
  ["jeKm", "Preis je km"],
];

/**
 * A distance of 0 and a missing one are different things: 0 gives "hier", undefined gives "nicht
 * erreichbar".
 */
function entfernungText({ km }: Warentreffer): string {
  if (km === undefined) return "nicht erreichbar";
  return km === 0 ? "hier" : `${kmZahlText(km)} km`;
}

/** Alle Bahnhöfe, die eine Ware verkaufen oder suchen, nach Wunsch geordnet. */
export function Warentrefferliste({ ware, seite, treffer, beiWahl }: Angaben) {
  // Starts with the price, not reversed. A click on the marked column flips the direction; a click
  // on another column starts unreversed again.
  const [reihung, setzeReihung] = useState<Reihung>({ nach: "preis", umgekehrt: false });
  const kauft = seite === "kaufen";
  const wort = kauft ? "zu kaufen" : "gefragt";
  const ordnung = geltendeOrdnung(reihung.nach, seite);
  // Price per km is offered only for wanted goods, so the buying side has three columns instead of
  // four.
  const spalten = SPALTEN.filter(([nach]) => !kauft || nach !== "jeKm");
  const titel = (
    <>
      {ware}: <span className={kauft ? "marke gewinn" : "marke"}>{wort}</span>
    </>
  );
  // Returns before the order buttons, which would have nothing to sort.
  if (treffer.length === 0) {
    return (
      <Karte titel={titel} klasse="warentreffer">
        <Leer>
          An deinen besuchten Bahnhöfen ist {ware} nirgends {wort}.
        </Leer>
      </Karte>
    );
  }
  return (
    <Karte titel={titel} klasse="warentreffer">
      <fieldset className="ordnungszeile" aria-label="Ordnen nach">
        {spalten.map(([nach, text]) => (
          <button
            key={nach}
            type="button"
            aria-pressed={nach === ordnung}
            onClick={() => setzeReihung({ nach, umgekehrt: nach === ordnung && !reihung.umgekehrt })}
          >
            {text}
            {nach === ordnung && ordnungspfeil(nach, seite, reihung.umgekehrt)}
          </button>
        ))}
      </fieldset>
      <ul>
        {ordneTreffer(treffer, seite, reihung).map((eintrag) => {
          // May be missing as far as the types go, so price and quantity are drawn only when there
          // is a line.
          const zeile = zeileVon(eintrag, seite);
          // Shown only while sorting by it. A distance of 0 or undefined leaves it out, as there
          // is nothing to divide by.
          const jeKm = ordnung === "jeKm" && eintrag.km ? ` (${ganzeZahl(preisJeKm(eintrag))}\u00a0€ je km)` : "";
          return (
            <li key={eintrag.schluessel}>
              <button type="button" className="treffer" onClick={() => beiWahl(eintrag.schluessel)}>
                <b>{eintrag.name}</b>
                {zeile && <span className="treffer-preis">{preisText(zeile)}</span>}
                <span className="leise">
                  {entfernungText(eintrag)}
                  {jeKm}
                  {zeile && ` · ${mengenZeile(zeile, seite)}`}
                </span>
              </button>
            </li>
          );
        })}
      </ul>
    </Karte>
  );
}
