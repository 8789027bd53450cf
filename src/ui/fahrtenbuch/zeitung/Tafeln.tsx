/*
 * Holds the plain sections of the newspaper that need no state of their own. The weather and
 * market tables print rows that baueBlatt has already put together, while the season and dispatch
 * sections take only the day of the edition and look up their content on each render. A section
 * with no rows or goods to show may leave itself out entirely.
 */
import { haltZusammen } from "../../bausteine/umbruch.ts";
import { monatsname } from "./ausgabe.ts";
import type { Zeitungsblatt } from "./blatt.ts";
import { neuesteDepeschen } from "./depeschen.ts";
import { glatterPreis } from "./meldungen.ts";
import { listeSaisonwaren } from "./saison.ts";
import { gradText } from "./wetterbericht.ts";

export function Wettertafel({ wetter }: Pick<Zeitungsblatt, "wetter">) {
  return (
    <section>
      <h4>Das Wetter am Mittag</h4>
      <table>
        <tbody>
          {wetter.map(({ ort, name, wetter }) => (
            <tr key={ort}>
              <th scope="row">{name}</th>
              <td className="zeitung-himmel">{wetter.lage}</td>
              <td>{gradText(wetter)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </section>
  );
}

export function Markttafel({
  markt,
  zeigeOrt,
}: Pick<Zeitungsblatt, "markt"> & { zeigeOrt: (schluessel: string) => void }) {
  // The market can be empty, for instance when fewer than three known stations quote any one
  // product; then the heading and the footnote go too.
  if (markt.length === 0) return null;
  return (
    <section>
      <h4>Markt</h4>
      <table>
        <tbody>
          {markt.map(({ gut, ort, name, euro, einheit, mehrProzent }) => (
            <tr key={gut}>
              <th scope="row">
                {gut}
                <small>
                  <button type="button" className="zeitung-ort" onClick={() => zeigeOrt(ort)}>
                    {haltZusammen(name)}
                  </button>
                </small>
              </th>
              <td>
                {glatterPreis(euro)}
                <small>je {einheit}</small>
              </td>
              <td className="gewinn">+{mehrProzent}&nbsp;%</td>
            </tr>
          ))}
        </tbody>
      </table>
      <p className="zeitung-fuss">Verglichen mit dem, was in der Gegend sonst gezahlt wird.</p>
    </section>
  );
}

export function Saison({ tag }: Pick<Zeitungsblatt, "tag">) {
  const waren = listeSaisonwaren(tag);
  if (waren.length === 0) return null;
  const bis = new Map<number, string[]>();
  // Groups the goods by the month their season ends, in the order those months first turn up.
  // Goods A and C ending in month 8 and B in month 9 give "A, C bis Ende September; B bis Ende
  // Oktober".
  for (const { gut, bis: monat } of waren) bis.set(monat, [...(bis.get(monat) ?? []), gut]);
  const saetze = [...bis].map(([monat, gueter]) => `${gueter.join(", ")} bis Ende ${monatsname(monat)}`);
  return (
    <section>
      <h4>Jetzt reichlich</h4>
      <p>{saetze.join("; ")}.</p>
    </section>
  );
}

export function Depeschen({ tag }: Pick<Zeitungsblatt, "tag">) {
  // Months count from 0 in the edition's day but from 1 in the dispatches, hence +1 on the way in
  // and -1 for the name: an edition of 12 March holds month 2 and asks with 3.
  return (
    <section>
      <h4>Aus der Welt</h4>
      {neuesteDepeschen(tag.monat + 1, tag.tag).map(({ tag, monat, ort, text }) => (
        <p key={text} className="depesche">
          <b>
            {ort}, {tag}. {monatsname(monat - 1)}.
          </b>{" "}
          {text}
        </p>
      ))}
    </section>
  );
}
