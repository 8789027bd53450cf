/*
 * Shows the depot as two tabs, one for Loks and one for Wagen, with a note above them while buying
 * and changing are not possible. The open tab lives in component state and is also written to the
 * Merker store, from which the next mount reads it back. Both depots receive the same angaben, and
 * just the open one is mounted, so the local state of the other is lost on a switch.
 */
import { useState } from "react";
import { liesMerker, setzeMerker } from "../../stand/ablage/merker.ts";
import { reicheSchilder } from "../bausteine/seitenbild/motive.ts";
import type { Ansichtsangaben } from "../start/ansichten.ts";
import { Lokdepot } from "./Lokdepot.tsx";
import { Wagendepot } from "./Wagendepot.tsx";

const SPEICHER = "ferrovane-depotreiter";
const REITER = [
  { reiter: "loks", name: "Loks" },
  { reiter: "wagen", name: "Wagen" },
] as const;
/**
 * Derived from REITER, so a new entry there widens the type as well.
 */
type Reiter = (typeof REITER)[number]["reiter"];

/**
 * A stored value other than "wagen", or none at all, falls back to the Loks tab.
 */
const liesReiter = (): Reiter => (liesMerker(SPEICHER) === "wagen" ? "wagen" : "loks");

export function Depotansicht(angaben: Ansichtsangaben) {
  const [offen, setzeOffen] = useState(liesReiter);
  reicheSchilder(angaben.spiel.zustand);
  const waehle = (reiter: Reiter) => {
    setzeOffen(reiter);
    setzeMerker(SPEICHER, reiter);
  };
  // The note names the condition that fails first: a moving train reads "Stillstand", a train
  // standing outside a station reads "Bahnhof".
  const { stehtInBahnhof, steht } = angaben.anzeige;
  return (
    <section className="ansicht" aria-label="Depot">
      <div className="ansicht-kopf">
        <h2>Depot</h2>
        {!(stehtInBahnhof && steht) && (
          <p className="leise">Kaufen und Wechseln nur im {steht ? "Bahnhof" : "Stillstand"}</p>
        )}
        <div className="auswahl" role="tablist" aria-label="Depot">
          {REITER.map(({ reiter, name }) => (
            <button
              key={reiter}
              type="button"
              role="tab"
              aria-selected={reiter === offen}
              data-teil={reiter === "wagen" && offen === "loks" ? "wagenreiter" : undefined}
              onClick={() => waehle(reiter)}
            >
              {name}
            </button>
          ))}
        </div>
      </div>
      {offen === "loks" ? <Lokdepot {...angaben} /> : <Wagendepot {...angaben} />}
    </section>
  );
}
