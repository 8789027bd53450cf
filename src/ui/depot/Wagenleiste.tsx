/*
 * Shows the train on a phone as a row of buttons with one toolbar below that acts on the tapped
 * car. Just the selection is held here, as a position; moving and uncoupling go through the
 * callbacks in `Zugangaben`. Because the train can change under the selection, the position is
 * checked against the current `wagen` on each render, and the toolbar is worked out from that.
 */
import { useEffect, useRef, useState } from "react";
import { PERSONENWAGEN } from "../../zug/wagen/personenwagen.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { handyName, zugwagenName } from "./wagentexte.ts";
import type { Zugangaben } from "./Zugabschnitt.tsx";
import { ZugwagenBild } from "./ZugwagenBild.tsx";

/**
 * Indexed with the 0 or 1 from `glaenzt`; the switch of class name lets the glow begin anew.
 */
const GLANZ = ["wagen-glanz-a", "wagen-glanz-b"];

/** Der Zug auf dem Telefon: einen Wagen antippen, dann mit der Leiste darunter umstellen oder abhängen. */
export function Wagenleiste(zug: Zugangaben) {
  const { wagen, umstellen, personenFest, gueterFest, glaenzt, gleiche, beiVerschieben, beiAbhaengen } = zug;
  const [gewaehlt, setzeGewaehlt] = useState<number | null>(null);
  const liste = useRef<HTMLUListElement>(null);
  // Selecting place 3 of four cars and then losing one leaves 3 outside the list; `platz` becomes
  // -1, `einer` undefined and the toolbar locks.
  const platz = gewaehlt !== null && gewaehlt < wagen.length ? gewaehlt : -1;
  const einer = wagen[platz];
  // `gleiche` returns 0 for freight cars, so "Alle" stays disabled for them.
  const anzahl = einer ? gleiche(einer) : 0;
  useEffect(() => {
    // `platz` can index the buttons directly because each car has one and the "vorn" entry has
    // none.
    if (platz >= 0) liste.current?.querySelectorAll("button")[platz]?.scrollIntoView({ block: "nearest" });
  }, [platz]);

  const verschiebe = (schritt: -1 | 1) => {
    // Read before the call: there is no neighbour beyond either end, and then the selection must
    // stay where it is.
    const danach = wagen[platz + schritt];
    // Needs a selected car; the arrow buttons are disabled without one.
    beiVerschieben(einer.schluessel, schritt);
    // Gleiche Wagen tauschen ihre Schlüssel: der Platz wandert mit.
    if (danach && umstellen === null) setzeGewaehlt(platz + schritt);
  };
  const haengeAb = (alle: boolean) => {
    beiAbhaengen(einer, alle);
    // A passenger car that is locked remains selected, since the press changed nothing in the
    // train.
    if (!einer.personen || personenFest === null) setzeGewaehlt(null);
  };
  // A freight car must be empty and not locked. A passenger car counts as loosenable even while
  // locked, so that the press gets through and Zugabschnitt can show the reason.
  const loesbar = einer?.gueterwagen ? einer.gueterwagen.leer && gueterFest === null : Boolean(einer?.personen);
  // Goes into `aria-disabled` only, which marks the button as locked without disabling it.
  const gesperrt = einer?.personen && personenFest !== null;
  return (
    <>
      <ul className="wagenleiste" ref={liste}>
        <li className="wagenleiste-vorn">vorn</li>
        {wagen.map((w, i) => {
          const glanz = glaenzt(w);
          const klassen = [w.rot && "wagen-rot", glanz !== null && GLANZ[glanz]];
          return (
            <li key={w.schluessel} className={klassen.filter(Boolean).join(" ")}>
              <button
                type="button"
                aria-pressed={i === platz}
                aria-label={w.personen ? PERSONENWAGEN[w.personen.typ].name : w.name}
                onClick={() => setzeGewaehlt(i === platz ? null : i)}
              >
                <ZugwagenBild wagen={w} />
                <span>{handyName(w)}</span>
              </button>
            </li>
          );
        })}
      </ul>
      <p role="status">
        {einer
          ? `${zugwagenName(einer)} · ${platz + 1}. hinter der Lok`
          : "Wagen antippen, um ihn umzustellen oder abzuhängen"}
      </p>
      <div className="tasten">
        <Knopf
          aria-label="Nach vorn"
          disabled={!einer || umstellen !== null || platz === 0}
          onClick={() => verschiebe(-1)}
        >
          ◀
        </Knopf>
        <Knopf disabled={!loesbar} aria-disabled={gesperrt} onClick={() => haengeAb(false)}>
          Abhängen
        </Knopf>
        <Knopf disabled={anzahl < 2} aria-disabled={gesperrt} onClick={() => haengeAb(true)}>
          {anzahl > 1 ? `Alle ${anzahl}` : "Alle"}
        </Knopf>
        <Knopf
          aria-label="Nach hinten"
          disabled={!einer || umstellen !== null || platz === wagen.length - 1}
          onClick={() => verschiebe(1)}
        >
          ▶
        </Knopf>
      </div>
    </>
  );
}
