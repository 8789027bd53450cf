/*
 * Draws one goods order as a foldable row whose accept button stays reachable beside the heading.
 * An order already given away shrinks to a single line of text. Otherwise reward, goods cost,
 * compensation and obstacle are worked out on each render and spread over heading, button and
 * body. Accepting is left to the caller, who is told through `beiAnnahme` and reports a running
 * request through `arbeitet`.
 */
import { useState } from "react";
import type { Auftragsangebot } from "../../spiel/handel/warenauftraege.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { auftragLohn } from "../../zug/waren/warenauftraege.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { entschaedigungBei } from "../karte/zielwahl.ts";
import { Angebotszeile } from "./Angebotszeile.tsx";
import { Auftragsstempel } from "./Auftragsstempel.tsx";
import { nutzeAuftragsweg } from "./nutzeAuftragsweg.ts";
import { entschaedigungText } from "./passagiertexte.ts";
import { Warnpunkt } from "./Warnpunkt.tsx";
import { auftragsMengeText, bonusText, fristDauerText, restMinuten, zielText } from "./warenauftragstexte.ts";

interface Angaben {
  spiel: Spiel;
  auftrag: Auftragsangebot;
  jetztMs: number;
  /** wird gerade angenommen */
  arbeitet: boolean;
  beiAnnahme: () => void;
}

/** Ein Warenauftrag, den es hier zu haben gibt. */
export function AuftragsAngebot({ spiel, auftrag, jetztMs, arbeitet, beiAnnahme }: Angaben) {
  const [offen, setzeOffen] = useState(false);
  const { id, ziel, km, fristMs, stand } = auftrag;
  // Has to run before the early return below, because hooks need the same order on every render,
  // even once the order becomes `vergeben`. The result feeds the stamp and the body text but does
  // not lock the button.
  const weg = nutzeAuftragsweg(spiel, auftrag);
  if (stand.art === "vergeben") {
    return (
      <p className="leise angebot-vergeben">
        {auftragsMengeText(auftrag)} nach {zielText(ziel)} – {stand.eigen ? "von euch angenommen" : "vergeben"}
      </p>
    );
  }
  const verlust = entschaedigungBei(spiel, ziel);
  const { grund } = spiel.warenHindernis(id, jetztMs);
  const { reserviert } = stand;
  // For a reserved order the reason text is dropped, since the body names the holder and the
  // minutes left. The button still goes by `grund` itself and stays locked while there is one.
  const hindernis = !reserviert && grund;
  const lohn = auftragLohn(auftrag);
  // The button shows goods cost plus compensation, the profit line only reward minus goods cost:
  // with cost 500, compensation 40 and reward 800 they read −540 and 300.
  const wert = spiel.auftragskosten(auftrag);
  return (
    <Angebotszeile
      id={id}
      offen={offen}
      beiKlappen={() => setzeOffen(!offen)}
      kopf={
        <>
          <b>{auftragsMengeText(auftrag)}</b> nach {zielText(ziel)} <Auftragsstempel auftrag={auftrag} weg={weg} />{" "}
          <span className="angebot-lohn">{euroText(lohn)}</span>
          {hindernis && !offen && <Warnpunkt stufe="halt" text={hindernis} />}
        </>
      }
      knopf={
        <Knopf einmal disabled={arbeitet || Boolean(grund)} onClick={beiAnnahme}>
          {arbeitet ? "…" : "Annehmen"}
          <small>−{euroText(wert + verlust.euro)}</small>
        </Knopf>
      }
    >
      <p className="leise">
        {km} km · Frist {fristDauerText(fristMs)} Spielzeit · Ware {euroText(wert)}
      </p>
      <p>
        Am Ziel garantiert <b>{euroText(lohn)}</b> mit {bonusText(auftrag)} – {euroText(lohn - wert)} mehr, als die Ware
        kostet
      </p>
      {verlust.euro > 0 && <p>{entschaedigungText(verlust)}</p>}
      {reserviert && (
        <p>
          {reserviert.eigen ? "Von euch reserviert" : `Reserviert durch ${reserviert.name}`}, noch{" "}
          {restMinuten(reserviert.bisMs, jetztMs)} min
        </p>
      )}
      {hindernis && <p className="hinweis-halt">{hindernis}</p>}
      {weg && <p className="hinweis-halt">{weg.text}</p>}
    </Angebotszeile>
  );
}
