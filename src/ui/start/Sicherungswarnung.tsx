/*
 * Shows the current saving error as an alert above the views, reading it from the slow channel and
 * rendering nothing while there is none.
 */
import { holeSicherungsfehler } from "../../stand/ablage/sicherungsmeldung.ts";
import { type Anzeigequelle, nutzeAnzeige } from "./anzeigequelle.ts";

/** Liegt über jeder Ansicht, solange nicht gespeichert wird. */
export function Sicherungswarnung({ quelle }: { quelle: Anzeigequelle }) {
  const fehler = nutzeAnzeige(quelle, "langsam", holeSicherungsfehler);
  return (
    fehler && (
      <p className="sicherungswarnung" role="alert">
        ⚠ {fehler}
      </p>
    )
  );
}
