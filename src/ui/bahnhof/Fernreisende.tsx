/*
 * Shows long-distance travellers in two lists with the same row layout: first the big stations
 * they want to travel via, then, on request, their destinations. Only whether the second list is
 * open is kept as state.
 */
import { useState } from "react";
import type { Fernlage, Fernzeile } from "../../spiel/reisende/reisendeauskunft.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { ganzeZahl, zaehle } from "../bausteine/zahlen.ts";

/**
 * Limits the directions only; the unfolded destinations appear in full. The first five are taken
 * in the order given, without sorting.
 */
const FERN_RICHTUNGEN_MAX = 5;

function Liste({ wort, zeilen }: { wort: string; zeilen: readonly Fernzeile[] }) {
  return (
    <Zeilen>
      {zeilen.map(({ name, summe, umsteiger }) => (
        <Zeile
          key={name}
          name={`${wort} ${zielName(name)}`}
          wert={ganzeZahl(summe)}
          neben={umsteiger > 0 ? `davon ${ganzeZahl(umsteiger)} Umsteiger` : ""}
        />
      ))}
    </Zeilen>
  );
}

/** Reisende mit fernen Zielen: wichtig ist zuerst, über welchen großen Bahnhof sie wollen. */
export function Fernreisende({ summe, richtung, ziele }: Fernlage) {
  // Has to stand before the early return, so that the hook also runs when there are no travellers.
  const [offen, setzeOffen] = useState(false);
  if (summe === 0) return null;
  // Added up over the destinations, not the directions: destinations with 3, 0 and 2 changing
  // travellers give 5 in the heading.
  const umsteiger = ziele.reduce((bisher, ziel) => bisher + ziel.umsteiger, 0);
  return (
    <section>
      <h4 className="zwischentitel">
        {zaehle(summe, "Fernreisender", "Fernreisende")}
        {umsteiger > 0 && `, davon ${ganzeZahl(umsteiger)} Umsteiger`} · über welchen großen Bahnhof
      </h4>
      <Liste wort="über" zeilen={richtung.slice(0, FERN_RICHTUNGEN_MAX)} />
      {ziele.length > 0 && (
        <Knopf art="text" aria-expanded={offen} onClick={() => setzeOffen(!offen)}>
          {offen ? "Ziele zuklappen" : `Wohin sie wollen (${zaehle(ziele.length, "Ziel", "Ziele")})`}
        </Knopf>
      )}
      {offen && <Liste wort="nach" zeilen={ziele} />}
    </section>
  );
}
