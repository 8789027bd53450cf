/*
 * Invites the player to create an account or to try the game first. kontoNurAufWebseite decides
 * where the link leads: to kontoseiteImNetz in a new tab, or to KONTOSEITE in the same one. Both
 * ways out call kontoHinweisGesehen.
 */
import { useEffect, useState } from "react";
import { holeGeschenke, kontoHinweisGesehen } from "../../../stand/online/dienst.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { zaehle } from "../../bausteine/zahlen.ts";
import { KONTOSEITE, kontoNurAufWebseite, kontoseiteImNetz } from "../kontoseite.ts";
import { Startseite } from "./Startseite.tsx";

export function KontoHinweisSeite({ weiter }: { weiter: () => void }) {
  const imNetz = kontoNurAufWebseite();
  const [spieler, setzeSpieler] = useState<number | null>(null);
  // The count arrives after the first paint; until then, and for 0, its sentence is left out. The
  // void matters: React would take a returned promise for a cleanup function.
  useEffect(() => void holeGeschenke().then(setzeSpieler), []);
  return (
    <Startseite titel="Ein Konto kostet nichts">
      <p>Was du ohne Konto spielst, nimmst du mit.</p>
      {spieler !== null && spieler > 0 && <p>{zaehle(spieler, "Spieler hat", "Spieler haben")} schon eines.</p>}
      {imNetz && (
        <p className="leise">
          Das Konto legst du auf der Webseite an, dann meldest du dich hier unter Optionen › Spieldaten an.
        </p>
      )}
      <div className="tasten">
        <a
          className="knopf knopf-haupt"
          href={imNetz ? kontoseiteImNetz() : KONTOSEITE}
          target={imNetz ? "_blank" : undefined}
          rel="noreferrer"
          onClick={kontoHinweisGesehen}
        >
          Konto anlegen
        </a>
        <Knopf
          onClick={() => {
            // Only this button calls weiter. The link merely marks the hint as seen, so this page
            // stays up behind a newly opened tab.
            kontoHinweisGesehen();
            weiter();
          }}
        >
          Erst ausprobieren
        </Knopf>
      </div>
    </Startseite>
  );
}
