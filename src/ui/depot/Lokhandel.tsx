/*
 * Gives an engine card its action area, choosing between a purchase view, a view for switching
 * engines and a plain note for the engine in use. The choice rests on `besessen` and `gefahren` of
 * the entry; every other prop is passed through unchanged. Switching and buying both run the game
 * call first and then hand its result, with a sentence for the player, to `melde`. Whether a
 * price, a question or a reason is shown depends on the depot entry and on helpers from
 * lokkauf.ts, so no state is kept here.
 */
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { euroText, inAnfuehrung } from "../../zug/grund/texte.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import type { Depothandlung } from "./depothandlung.ts";
import { kaufeLok, kauffrage, kaufhinweis, ohneLokplatz } from "./lokkauf.ts";

export interface Lokhandelsangaben extends Depothandlung {
  imBahnhof: boolean;
  motorAn: boolean;
  istZiel: boolean;
  orteOffen: boolean;
  beiOrten: () => void;
  /**
   * `null` takes the goal back; the button sends it when this engine already is the goal.
   */
  beiZiel: (lok: string | null) => void;
}

type Angaben = Lokhandelsangaben & { lok: Lokeintrag };

/** Kaufen, umsteigen oder als Ziel merken. */
export function Lokhandel(angaben: Angaben) {
  const { lok } = angaben;
  // Ownership is tested first, so `gefahren` only counts for an engine the player owns.
  if (!lok.besessen) return <Kauf {...angaben} />;
  if (lok.gefahren) return <p className="lok-einsatz">Im Einsatz</p>;
  return <Umstieg {...angaben} />;
}

function Umstieg({ lok, spiel, melde, imBahnhof, motorAn, orteOffen, beiOrten }: Angaben) {
  const { schluessel, name, antrieb, wechsel, standorte } = lok;
  const bereitmachen = antrieb === "elektro" ? "anstellen" : "anheizen";
  // A running engine blocks the switch only if `ohneLokplatz` holds as well; the hint to shut it
  // down shows at a station and only when `wechsel` names no other reason.
  const unterDampf = motorAn && ohneLokplatz(spiel);
  return (
    <div className="tasten">
      <Knopf
        art="haupt"
        disabled={!imBahnhof || unterDampf || wechsel !== null}
        onClick={() =>
          melde(
            spiel.waehleLok(schluessel),
            `Du sitzt in der Lok ${inAnfuehrung(name)} – zum Losfahren ${bereitmachen}`,
          )
        }
      >
        Umsteigen
      </Knopf>
      {wechsel ? (
        <span className="leise">{wechsel}</span>
      ) : (
        imBahnhof && unterDampf && <span className="leise">erst die Lok abstellen</span>
      )}
      {standorte.length > 0 && (
        <Knopf aria-expanded={orteOffen} onClick={beiOrten}>
          Wo steht sie? ({standorte.length})
        </Knopf>
      )}
      {orteOffen && <p className="leise lok-orte">{standorte.join(" · ")}</p>}
    </div>
  );
}

function Kauf({ lok, spiel, melde, imBahnhof, istZiel, beiZiel }: Angaben) {
  const kaufe = () => {
    const { ergebnis, meldung } = kaufeLok(spiel, lok);
    melde(ergebnis, meldung);
  };
  // The sum is both shown and compared with the player's money: 40000 plus 5000 for
  // `lokstationEuro` needs 45000.
  const preisEuro = lok.preisEuro + lok.lokstationEuro;
  // Reisende zahlen noch, während das Depot schon offen ist.
  const bezahlbar = spiel.zustand.spielerGeldEuro >= preisEuro;
  // A missing concession is not part of this lock, because that case shows the word "gesperrt" and
  // renders no buy button at all.
  const gesperrt = !imBahnhof || !bezahlbar || lok.kaufort !== null;
  // With a question the purchase goes through `Rueckfrage` and runs `kaufe` on its yes; without
  // one the plain button calls `kaufe` directly.
  const frage = kauffrage(spiel, lok);
  return (
    <div className="tasten lok-kauf">
      <b className="wert">{euroText(preisEuro)}</b>
      {lok.konzessionFehlt ? (
        <span>gesperrt</span>
      ) : (
        <>
          {frage ? (
            <Rueckfrage haupt knopf="Kaufen" frage={frage} ja="Trotzdem kaufen" gesperrt={gesperrt} beiJa={kaufe} />
          ) : (
            <Knopf art="haupt" einmal disabled={gesperrt} onClick={kaufe}>
              Kaufen
            </Knopf>
          )}
          {!bezahlbar && !lok.kaufort && <span>Das Geld reicht nicht</span>}
          <span className="leise">{kaufhinweis(spiel, lok)}</span>
        </>
      )}
      <Knopf art="text" onClick={() => beiZiel(istZiel ? null : lok.schluessel)}>
        {istZiel ? "Dein Ziel – aufheben" : "Als Ziel merken"}
      </Knopf>
    </div>
  );
}
