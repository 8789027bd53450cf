/*
 * Draws one table of goods with price and quantity, sorted by name, and under a ware the stations
 * worth trading with. The same table serves buying and selling; the caller supplies the headings
 * and texts. A click on a route hands that station's key to beiWahl.
 */
import { Fragment } from "react";
import type { Handelsweg, Preiszeile } from "../../spiel/handel/kaufzeile.ts";
import { nachNamen } from "../../zug/grund/namensfolge.ts";
import { Karte } from "../bausteine/Karte.tsx";
import { kmZahlText, mengeText, spanneText } from "./preistexte.ts";

interface Angaben {
  titel: string;
  /**
   * Copied before sorting, because sort would reorder the caller's array. The name of the ware is
   * the row key, so it may occur only once per table.
   */
  zeilen: readonly Preiszeile[];
  /** Kopf der Mengenspalte */
  menge: string;
  /**
   * Precedes the routes of a ware. A ware without a routes field gets no second row at all; with
   * an empty list the row appears only if ohneWegeText is given, and shows that text instead.
   */
  wegeText: string;
  /** steht statt der Wege, wenn es keine gibt */
  ohneWegeText?: string;
  beiWahl: (schluessel: string) => void;
}

/**
 * The profit is a single number, so it is passed as both ends of the span.
 */
function Wege({ wege, text, beiWahl }: { wege: readonly Handelsweg[]; text: string; beiWahl: Angaben["beiWahl"] }) {
  return (
    <div className="handelswege">
      <span>{text}</span>
      {wege.map(({ schluessel, name, km, gewinn }) => (
        <button key={schluessel} type="button" className="handelsweg" onClick={() => beiWahl(schluessel)}>
          <b>{name}</b> {kmZahlText(km)} km <span className="gewinn">+{spanneText(gewinn, gewinn, true)}</span>
        </button>
      ))}
    </div>
  );
}

/** Was ein Bahnhof anbietet oder sucht, und wohin es sich lohnt. */
export function Preistabelle({ titel, zeilen, menge, wegeText, ohneWegeText, beiWahl }: Angaben) {
  // No rows means no card, not even a heading; the caller says so itself when both tables are
  // empty.
  if (zeilen.length === 0) return null;
  return (
    <Karte titel={titel}>
      <table className="preistabelle">
        <thead>
          <tr>
            <th scope="col">Ware</th>
            <th scope="col">Preis</th>
            <th scope="col">{menge}</th>
          </tr>
        </thead>
        <tbody>
          {[...zeilen]
            .sort((a, b) => nachNamen(a.gut, b.gut))
            .map((zeile) => (
              <Fragment key={zeile.gut}>
                <tr>
                  <th scope="row">{zeile.gut}</th>
                  <td>
                    <span>{spanneText(zeile.preisVon, zeile.preisBis, true)}</span> <small>je {zeile.einheit}</small>
                  </td>
                  <td>{mengeText(zeile)}</td>
                </tr>
                {zeile.wege && (zeile.wege.length > 0 || ohneWegeText) && (
                  <tr className="preistabelle-wege">
                    <td colSpan={3}>
                      {zeile.wege.length > 0 ? (
                        <Wege wege={zeile.wege} text={wegeText} beiWahl={beiWahl} />
                      ) : (
                        <span className="leise">{ohneWegeText}</span>
                      )}
                    </td>
                  </tr>
                )}
              </Fragment>
            ))}
        </tbody>
      </table>
    </Karte>
  );
}
