/*
 * Shows the logbook as a row of three tabs with the chosen view below. It keeps no state of its
 * own: the open tab comes from the caller, and a click only reports the wanted one through
 * beiReiter. Game and place callback are handed on to the views that need them.
 */
import type { Fahrtenbuchangaben } from "../start/ansichten.ts";
import { Kalender } from "./Kalender.tsx";
import { Kartenalbum } from "./Kartenalbum.tsx";
import { Zeitung } from "./zeitung/Zeitung.tsx";
import "./fahrtenbuch.css";

const REITER = [
  { reiter: "zeitung", name: "Zeitung" },
  { reiter: "kalender", name: "Kalender" },
  { reiter: "karten", name: "Ansichtskarten" },
] as const;

export function Fahrtenbuchansicht({ spiel, reiter, beiReiter, zeigeOrt }: Fahrtenbuchangaben) {
  // An unknown or missing tab opens the newspaper, so one view is always shown.
  const offen = REITER.some((eintrag) => eintrag.reiter === reiter) ? reiter : "zeitung";
  return (
    <section className="ansicht fahrtenbuch" aria-label="Fahrtenbuch">
      <div className="auswahl" role="tablist" aria-label="Fahrtenbuch">
        {REITER.map(({ reiter, name }) => (
          <button
            key={reiter}
            type="button"
            role="tab"
            aria-selected={reiter === offen}
            onClick={() => beiReiter(reiter)}
          >
            {name}
          </button>
        ))}
      </div>
      {offen === "zeitung" && <Zeitung spiel={spiel} zeigeOrt={zeigeOrt} />}
      {offen === "kalender" && <Kalender spiel={spiel} />}
      {offen === "karten" && <Kartenalbum spiel={spiel} zeigeOrt={zeigeOrt} />}
    </section>
  );
}
