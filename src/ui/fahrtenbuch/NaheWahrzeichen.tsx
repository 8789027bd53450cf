/*
 * Lists nearby landmarks whose cards are still to be collected, each with its distance and a
 * button that shows its place on the map. The list is computed from the train's current place and
 * kept between renders until the game or the clock value changes.
 */
import { useMemo } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { ganzeKmText } from "../bahnhof/formate.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import { listeNaheWahrzeichen } from "./naheWahrzeichen.ts";
import { nutzeUhr } from "./nutzeUhr.ts";
import { holeWahrzeichenkunde } from "./wahrzeichenkunde.ts";

/**
 * Handed to listeNaheWahrzeichen as the limit for the list.
 */
const HOECHSTENS = 5;

/** Was das Album in der Nähe noch füllt. */
export function NaheWahrzeichen({ spiel, zeigeOrt }: { spiel: Spiel; zeigeOrt: (schluessel: string) => void }) {
  // Serves only as a trigger: the calculation does not read it, but a new value makes it run
  // again.
  const jetztMs = nutzeUhr();
  // biome-ignore lint/correctness/useExhaustiveDependencies: inzwischen ist der Zug weitergefahren
  const liste = useMemo(() => listeNaheWahrzeichen(spiel, spiel.ortDesZuges(), HOECHSTENS), [spiel, jetztMs]);
  // With nothing left nearby the whole box disappears, heading included.
  if (liste.length === 0) return null;
  return (
    <article className="karte albumziele">
      <h3>In der Nähe noch zu holen</h3>
      <ul className="zeilen">
        {liste.map(({ was, ort, km }) => {
          // The town is shown only if the name does not already contain it.
          const { name, stadt } = holeWahrzeichenkunde(was);
          return (
            <li key={was} className="zeile">
              <span>
                <b>{name}</b>{" "}
                <span className="leise">
                  {stadt && !name.includes(stadt) && `${stadt} · `}
                  {haltZusammen(ganzeKmText(km))}
                </span>
              </span>
              <Knopf onClick={() => zeigeOrt(ort)}>Auf der Karte zeigen</Knopf>
            </li>
          );
        })}
      </ul>
    </article>
  );
}
