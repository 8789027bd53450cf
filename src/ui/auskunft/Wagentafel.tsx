/*
 * Lists the wagons of a train in a table, one row each with its load and the empty, loaded and
 * total weight in kg, all formatted by helpers.
 */
import type { Wagenzeile } from "../../spiel/auskunft/zuginfo.ts";
import { Karte } from "../bausteine/Karte.tsx";
import { ganzText, wagenGut } from "./zuginfotexte.ts";

/**
 * Rows keep the order they arrive in and the total is taken from the data, not added up here. The
 * wagon number is the row key and must be unique.
 */
export function Wagentafel({ wagen }: { wagen: readonly Wagenzeile[] }) {
  return (
    <Karte titel="Wagen">
      <table className="wagentafel">
        <thead>
          <tr>
            <th scope="col">Wagen</th>
            <th scope="col">leer kg</th>
            <th scope="col">Ladung kg</th>
            <th scope="col">zus. kg</th>
          </tr>
        </thead>
        <tbody>
          {wagen.map((zeile) => (
            <tr key={zeile.nummer}>
              <th scope="row">
                {zeile.nummer}. {wagenGut(zeile)}
                <small>{zeile.wagenart}</small>
              </th>
              <td>{ganzText(zeile.leerKg)}</td>
              <td>{ganzText(zeile.ladungKg)}</td>
              <td>{ganzText(zeile.gesamtKg)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </Karte>
  );
}
