/*
 * Shows a fixed notice without a button, because closing the other tab is what lets this one
 * continue.
 */
import { Startseite } from "./Startseite.tsx";

export function AndererTabSeite() {
  return (
    <Startseite titel="Der Zug fährt schon">
      <p>Ferrovane ist in einem anderen Tab offen. Schließ ihn, dann geht es hier weiter.</p>
    </Startseite>
  );
}
