import { Karte } from "../bausteine/Karte.tsx";
import type { Werteblock } from "./zuginfotexte.ts";

/** Name links, Wert rechts, Zeile um Zeile. */
export function Wertetafel({ titel, hinweis, zeilen }: Werteblock) {
  return (
    <Karte titel={titel}>
      <dl className="wertetafel">
        {zeilen.map(({ name, wert, art }, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: zweimal "reicht noch", und der Platz sagt, wovon
          <div key={`${i} ${name}`} data-art={art}>
            <dt>{name}</dt>
            <dd>{wert}</dd>
          </div>
        ))}
      </dl>
      {hinweis && <p className="leise">{hinweis}</p>}
    </Karte>
  );
}
