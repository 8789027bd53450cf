/*
 * Shows the game's statistics as titled tables. The figures are built from spiel.statistik() when
 * Tafeln renders; no timer refreshes them.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { haltZusammen } from "../bausteine/umbruch.ts";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { Optionskarte } from "./Optionskarte.tsx";
import { baueSpielerinfos } from "./spielerinfos.ts";

/**
 * A component of its own, so the figures are computed when React renders it and not while
 * Statistikkarte builds its card. Titles must be unique among the tables, and names within a
 * table, since they serve as keys.
 */
function Tafeln({ spiel }: { spiel: Spiel }) {
  return (
    <div className="statistik">
      {baueSpielerinfos(spiel.statistik()).map(({ titel, zeilen }) => (
        <section key={titel}>
          <h4 className="zwischentitel">{titel}</h4>
          <Zeilen>
            {zeilen.map(([name, wert]) => (
              <Zeile key={name} name={name} wert={haltZusammen(wert)} />
            ))}
          </Zeilen>
        </section>
      ))}
    </div>
  );
}

export function Statistikkarte({ spiel }: { spiel: Spiel }) {
  return (
    <Optionskarte schluessel="statistik" titel="Statistik" kurz="seit dem ersten Tag" klasse="statistikkarte">
      <Tafeln spiel={spiel} />
    </Optionskarte>
  );
}
