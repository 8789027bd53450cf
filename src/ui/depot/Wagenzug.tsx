/*
 * Shows the train on the desktop as a list in which each car is a drag source, a drop target and a
 * holder of its own buttons. A drag carries plain text, either the key of a car here or a load
 * from the depot, and `beiAbsetzen` receives it undecoded with the target position. The component
 * itself remembers just the position being hovered over. `Stellwerk` offers moving and uncoupling
 * by button through the same `Zugangaben` that the phone view uses.
 */
import { type DragEvent, useState } from "react";
import { Knopf } from "../bausteine/Knopf.tsx";
import { ladungText, type Zugwagen, zugwagenName } from "./wagentexte.ts";
import type { Zugangaben } from "./Zugabschnitt.tsx";
import { PersonenwagenBild, ZugwagenBild } from "./ZugwagenBild.tsx";

interface Angaben extends Zugangaben {
  /**
   * `platz` is the index of the car under the pointer, or `wagen.length` for the free area of the
   * list, which means the end.
   */
  beiAbsetzen: (gezogen: string, platz: number) => void;
}

const GLANZ = ["wagen-glanz-a", "wagen-glanz-b"];

/** Der Zug auf dem Schreibtisch: Wagen lassen sich ziehen oder mit Tasten umstellen. */
export function Wagenzug(angaben: Angaben) {
  const { wagen, umstellen, glaenzt, beiAbsetzen } = angaben;
  // Position currently hovered over, `null` when no drag is above the list.
  const [ueber, setzeUeber] = useState<number | null>(null);
  /** Wohin Gezogenes fällt, das über diesem Platz losgelassen wird. */
  const nimmt = (platz: number) => ({
    onDragOver: (ereignis: DragEvent) => {
      // Browsers refuse a drop unless the dragover event is cancelled.
      ereignis.preventDefault();
      // Otherwise the list's own handler would also run and move the mark from the car to the end.
      ereignis.stopPropagation();
      // Dragover fires again and again while the pointer rests, so the state is set only on a
      // change.
      if (ueber !== platz) setzeUeber(platz);
    },
    onDrop: (ereignis: DragEvent) => {
      // Keeps the browser from handling the dropped data in its own way.
      ereignis.preventDefault();
      // Without this the event would bubble to the list: a drop on place 1 of four cars would be
      // followed by a second call with place 4.
      ereignis.stopPropagation();
      setzeUeber(null);
      beiAbsetzen(ereignis.dataTransfer.getData("text/plain"), platz);
    },
  });
  return (
    <ul className="wagenzug" onDragLeave={() => setzeUeber(null)} {...nimmt(wagen.length)}>
      {wagen.length === 0 && (
        <li>
          <PersonenwagenBild />
          <span className="wagen-tasten">
            <Knopf disabled>Abhängen</Knopf>
          </span>
        </li>
      )}
      {wagen.map((einer, platz) => {
        const glanz = glaenzt(einer);
        // When the free area is hovered over, `ueber` equals `wagen.length`, matches no car and
        // marks none.
        const klassen = [einer.rot && "wagen-rot", glanz !== null && GLANZ[glanz], ueber === platz && "wagen-ziel"];
        return (
          <li
            key={einer.schluessel}
            className={klassen.filter(Boolean).join(" ")}
            draggable={umstellen === null}
            onDragStart={({ dataTransfer }) => dataTransfer.setData("text/plain", einer.schluessel)}
            {...nimmt(platz)}
          >
            <ZugwagenBild wagen={einer} name={zugwagenName(einer)} />
            <b>{zugwagenName(einer)}</b>
            <span className="wagen-tasten">
              <Stellwerk {...angaben} einer={einer} platz={platz} />
            </span>
          </li>
        );
      })}
    </ul>
  );
}

function Stellwerk({ einer, platz, ...zug }: Zugangaben & { einer: Zugwagen; platz: number }) {
  const { wagen, umstellen, personenFest, gueterFest, gleiche, beiVerschieben, beiAbhaengen } = zug;
  const { schluessel, gueterwagen, personen } = einer;
  // Used only for passenger cars below; "Alle" appears from two cars of the type on.
  const anzahl = gleiche(einer);
  // Filled only for a loaded freight car, where it explains the locked button in the tooltip and
  // as small print.
  const ladung = gueterwagen && !gueterwagen.leer ? ladungText(gueterwagen.posten) : "";
  // The arrows are left out for a single car. A locked freight button is truly disabled, while a
  // passenger button only gets `aria-disabled`, so its click still reaches `beiAbhaengen` and can
  // bring up the reason.
  return (
    <>
      {wagen.length > 1 && (
        <>
          <Knopf
            aria-label="Nach vorn"
            disabled={umstellen !== null || platz === 0}
            onClick={() => beiVerschieben(schluessel, -1)}
          >
            ◀
          </Knopf>
          <Knopf
            aria-label="Nach hinten"
            disabled={umstellen !== null || platz === wagen.length - 1}
            onClick={() => beiVerschieben(schluessel, 1)}
          >
            ▶
          </Knopf>
        </>
      )}
      {gueterwagen && (
        <Knopf
          disabled={gueterFest !== null || !gueterwagen.leer}
          title={ladung && `Erst entladen: ${ladung}`}
          onClick={() => beiAbhaengen(einer, false)}
        >
          {gueterwagen.leer ? "Abhängen" : "Beladen"}
        </Knopf>
      )}
      {ladung && <small className="leise">{ladung}</small>}
      {personen && (
        <Knopf aria-disabled={personenFest !== null} onClick={() => beiAbhaengen(einer, false)}>
          Abhängen
        </Knopf>
      )}
      {personen && anzahl > 1 && (
        <Knopf aria-disabled={personenFest !== null} onClick={() => beiAbhaengen(einer, true)}>
          Alle {anzahl}
        </Knopf>
      )}
    </>
  );
}
