import { holeSicherungsfehler } from "../../stand/ablage/sicherungsmeldung";
import { type Anzeigequelle, nutzeAnzeige } from "./anzeigequelle";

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
