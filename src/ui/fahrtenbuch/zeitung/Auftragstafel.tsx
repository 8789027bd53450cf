/*
 * Shows the day's freight orders in the newspaper as a table, with places that can be clicked,
 * pay, purchase cost and a note on each order. The note comes from `verbleib` if the order is
 * gone, otherwise from `hindernis`, which names what the player still lacks. Only an order that is
 * still open can offer a reservation, and only while `handelt()` agrees. The game state is read
 * anew on each render; the one thing kept here is the progress of a reservation.
 */
import { useState } from "react";
import { reserviereWarenAuftrag } from "../../../spiel/gesellschaft/onlineHandel.ts";
import type { Auftragsangebot } from "../../../spiel/handel/warenauftraege.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { handelt } from "../../../stand/online/dienst.ts";
import { zielName } from "../../../zug/netz/varianten.ts";
import { wagennameFuer } from "../../../zug/wagen/wagenliste.ts";
import { auftragLohn, auftragWarenwert } from "../../../zug/waren/warenauftraege.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { haltZusammen } from "../../bausteine/umbruch.ts";
import { glatterPreis, mengenwort } from "./meldungen.ts";

interface Angaben {
  spiel: Spiel;
  auftraege: readonly Auftragsangebot[];
  zeigeOrt: (schluessel: string) => void;
}

/** Wer online spielt, hält sich einen Auftrag frei, bis er dort ist. */
function Reservieren({ spiel, auftrag }: { spiel: Spiel; auftrag: Auftragsangebot }) {
  // "meins" remembers a successful request locally, so the note appears even if `auftrag.stand`
  // does not show the reservation yet. "fragt" locks the button while the answer is pending, and a
  // refusal returns to "frei" so the player can try again.
  const [stand, setzeStand] = useState<"frei" | "fragt" | "meins">("frei");
  const [grund, setzeGrund] = useState("");
  const { reserviert } = auftrag.stand;
  // One's own reservation must be checked first, otherwise the next line would show it as someone
  // else's under the player's name.
  if (stand === "meins" || reserviert?.eigen) return <small>Für dich 30 Minuten reserviert</small>;
  if (reserviert) return <small>Reserviert durch {reserviert.name}</small>;
  const reserviere = async () => {
    setzeStand("fragt");
    const ergebnis = await reserviereWarenAuftrag(spiel, auftrag.id, auftrag.von);
    setzeStand(ergebnis.erfolg ? "meins" : "frei");
    setzeGrund(ergebnis.erfolg ? "" : (ergebnis.grund ?? "Das ging nicht."));
  };
  return (
    <>
      <Knopf disabled={stand === "fragt"} onClick={() => void reserviere()}>
        30 Minuten reservieren
      </Knopf>
      {grund && <small role="alert">{grund}</small>}
    </>
  );
}

function Ortsname({ ort, zeigeOrt }: Pick<Angaben, "zeigeOrt"> & { ort: string }) {
  return (
    <button type="button" className="zeitung-ort" onClick={() => zeigeOrt(ort)}>
      {haltZusammen(zielName(ort))}
    </button>
  );
}

/** Was seit dem Druck aus ihm wurde; null, solange er zu haben ist. */
export function verbleib({ stand: { art, eigen } }: Auftragsangebot): string | null {
  if (art === "offen") return null;
  // After this line the order has been taken, and `eigen` only decides by whom.
  if (art === "erloschen") return "Erloschen: das Lager ist nicht mehr voll";
  return eigen ? "Von dir angenommen" : "Schon vergeben";
}

/** Was dem Auftrag im Weg steht. Am Ursprung gibt es selten ein Depot: die Wagen bringt man mit. */
export function hindernis(spiel: Spiel, auftrag: Auftragsangebot): string | null {
  // The first obstacle found wins, so the order of the checks is the order in which the player
  // reads them: money, locomotive, route, empty wagons, and last the wagons to be coupled.
  const grund = spiel.auftragZuGross(auftrag);
  if (grund === "geld") return "Noch zu teuer für dich";
  if (grund === "lok") return "Zu schwer für deine Lok";
  const weg = spiel.bekannterAuftragsweg(auftrag);
  // A route problem that exists only in the wet is passed over, and the wagon checks still get
  // their turn.
  if (weg && !weg.nurBeiNaesse) return weg.text;
  const art = wagennameFuer(auftrag.gut);
  const fehlen = spiel.leereWagenFehlen(auftrag);
  if (fehlen > 0) return `Dir fehlen noch leere Wagen: ${fehlen}\u00a0×\u00a0${art}`;
  // Reached only when no empty wagons are missing. If 40 of an order of 60 still fit, the depot
  // hint appears; at 60 or more nothing stands in the way and the answer is null.
  return spiel.passtNoch(auftrag.gut) < auftrag.menge ? `Vorher im Depot anhängen: ${art}` : null;
}

function Auskunft({ spiel, auftrag }: { spiel: Spiel; auftrag: Auftragsangebot }) {
  // Comes before the obstacle: for an order that is gone, neither a missing wagon nor a
  // reservation matters any more.
  const fort = verbleib(auftrag);
  const text = fort ?? hindernis(spiel, auftrag);
  return (
    <>
      {text && <small>{text}</small>}
      {!fort && handelt() && <Reservieren spiel={spiel} auftrag={auftrag} />}
    </>
  );
}

export function Auftragstafel({ spiel, auftraege, zeigeOrt }: Angaben) {
  // Without orders the heading goes too, not just the rows.
  if (auftraege.length === 0) return null;
  return (
    <section>
      <h4>Warenaufträge des Tages</h4>
      <table>
        <tbody>
          {auftraege.map((auftrag) => (
            <tr key={auftrag.id} className={verbleib(auftrag) ? "zeitung-fort" : undefined}>
              <th scope="row">
                {mengenwort(auftrag)}
                <small>
                  <Ortsname ort={auftrag.von} zeigeOrt={zeigeOrt} />{" "}
                  <span className="zeitung-ziel">
                    – <Ortsname ort={auftrag.ziel} zeigeOrt={zeigeOrt} />
                  </span>{" "}
                  ({auftrag.km}&nbsp;km)
                </small>
                <Auskunft spiel={spiel} auftrag={auftrag} />
              </th>
              <td>
                {glatterPreis(auftragLohn(auftrag))}
                <small>Einkauf {glatterPreis(auftragWarenwert(auftrag))}</small>
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </section>
  );
}
