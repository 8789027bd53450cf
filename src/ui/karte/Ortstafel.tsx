/*
 * Shows one chosen place on the map and lets the player make it the destination or a waypoint. The
 * caller supplies the computed way, the warnings and the buyers; the game object answers where the
 * train stands and where it is heading. From these the panel picks one main button and decides
 * which messages appear. Both choosing and switching a waypoint end in the same step, which stores
 * the refusal or clears it and then asks the caller to refresh.
 */
import { useState } from "react";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Ladungsabnehmer } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { waehleNeuesZiel } from "../../spiel/ziele/zielwechsel.ts";
import { ganzeKmText, gewinnSpanne, preisSpanneText } from "../bahnhof/formate.ts";
import { HalteartWahl } from "../bahnhof/HalteartWahl.tsx";
import { auftragsMengeText } from "../bahnhof/warenauftragstexte.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Hinweisliste } from "./Hinweisliste.tsx";
import { ladungsertrag } from "./ladungsertrag.ts";
import { Tafel } from "./Tafel.tsx";
import { Wegpunktknopf } from "./Wegpunktknopf.tsx";
import { Zielknopf } from "./Zielknopf.tsx";
import { ohneWegpunkt, versorgungText, type Wegantwort } from "./zielwahl.ts";

interface Angaben {
  spiel: Spiel;
  anzeige: Anzeigestand;
  aktualisiere: () => void;
  ort: string;
  /** warum er eben nicht zum Ziel wurde, als die Tafel noch nicht stand */
  absageVorher?: string | null;
  /**
   * Carries either a reason that blocks the choice or the way with its length. While it is null,
   * no distance is shown but the main button is not blocked.
   */
  weg: Wegantwort | null;
  /** null, solange noch gerechnet wird */
  hinweise: readonly Streckenhinweis[] | null;
  abnehmer: readonly Ladungsabnehmer[];
  beiZu: () => void;
  zurFahrt?: () => void;
}

function Abnehmerzeile({ spiel, ort, eintrag }: { spiel: Spiel; ort: string; eintrag: Ladungsabnehmer }) {
  // Without a computed yield the line names just the goods, with no price or profit.
  const ertrag = ladungsertrag(spiel, ort, eintrag);
  if (!ertrag) return <li>nimmt {eintrag.gut}</li>;
  // The class returned with the text also picks the word, so colour and wording cannot disagree:
  // "verlust" gives a loss, anything else a gain.
  const { text, klasse } = gewinnSpanne(ertrag.gewinnVon, ertrag.gewinnBis);
  return (
    <li>
      nimmt {ertrag.ware}: {preisSpanneText(ertrag.von, ertrag.bis)}, {klasse === "verlust" ? "Verlust" : "Gewinn"}{" "}
      <b className={klasse}>{text}</b>
    </li>
  );
}

/** Was am Ort auf den Zug wartet. */
function Wartendes({ spiel, ort, abnehmer }: Pick<Angaben, "spiel" | "ort" | "abnehmer">) {
  // The list of orders may be absent from the game state and then counts as empty.
  const auftraege = (spiel.zustand.warenAuftraege ?? []).filter(({ ziel }) => ziel === ort);
  // Decides only the last line. Orders and buyers are listed even for a station the player does
  // not know.
  const kennt = spiel.bahnhofBekannt(ort);
  return (
    <ul className="wartendes">
      {auftraege.map((auftrag) => (
        <li key={auftrag.id}>
          <b>Dein Auftrag</b> {auftragsMengeText(auftrag)} abliefern
        </li>
      ))}
      {abnehmer.map((eintrag) => (
        <Abnehmerzeile key={eintrag.gut} {...{ spiel, ort, eintrag }} />
      ))}
      <li>{kennt ? versorgungText(ort) : "Was dort wartet, weiß noch niemand."}</li>
    </ul>
  );
}

/** Ein gewählter Ort: wie weit, ob der Zug hinkommt, was dort wartet und die eine Taste, die ihn zum Ziel macht. */
export function Ortstafel(angaben: Angaben) {
  const { spiel, anzeige, aktualisiere, ort, weg, hinweise, abnehmer, beiZu, zurFahrt } = angaben;
  // The earlier refusal only seeds this state when the panel is mounted. From then on danach alone
  // sets it.
  const [absage, setzeAbsage] = useState(angaben.absageVorher ?? null);
  const ziel = spiel.fahrtZielSchluessel();
  const hier = spiel.bahnhofHier();
  const istZiel = ort === ziel;
  const istHier = ort === hier;
  // Über Wegpunkte ist es weiter als geradewegs.
  const km = istZiel && anzeige.verbleibendM > 0 ? anzeige.verbleibendM / 1000 : undefined;

  // Null and undefined both mean there is nothing to refuse and clear the message. The refresh
  // runs in either case.
  const danach = (grund: string | null | undefined) => {
    setzeAbsage(grund ?? null);
    aktualisiere();
  };
  const waehle = () => danach(waehleNeuesZiel(spiel, ort));
  // Works as a switch. An open waypoint is removed by setting the route anew from the remaining
  // ones plus the destination at the end; otherwise the place is added as a waypoint.
  const schaltePunkt = () => {
    const antwort =
      ziel && spiel.offeneWegpunkte().includes(ort)
        ? spiel.routeSetzen([...ohneWegpunkt(spiel, ort), ziel])
        : spiel.wegpunktSetzen(ort);
    danach(antwort.erfolg ? null : antwort.grund);
  };

  // The order of the cases matters. A destination with a way back to the trip view wins, then come
  // the two disabled states, then a blocked way, and only a place that passes all of these gets
  // the real choice button.
  const hauptknopf = () => {
    if (istZiel && zurFahrt) {
      return (
        <Knopf art="haupt" onClick={zurFahrt}>
          Zur Fahrt
        </Knopf>
      );
    }
    // If the train already stands at its destination, the destination label takes precedence.
    if (istZiel || istHier) return <Knopf disabled>{istZiel ? "Ziel dieser Fahrt" : "Hier steht der Zug"}</Knopf>;
    // The reason itself appears as a message in the panel, unless a newer refusal from the
    // player's own action covers it.
    if (weg?.grund) return <Knopf disabled>Als Ziel wählen</Knopf>;
    return <Zielknopf spiel={spiel} ziel={ort} beiWahl={waehle} />;
  };

  // For the current destination the remaining distance replaces the computed way: 42500 m left
  // gives 42.5 km, even if the way says 38. Once nothing remains, the length of the way is used
  // again.
  return (
    <Tafel
      titel={spiel.bahnhofFuerSpieler(ort)}
      wert={weg?.weg && !istHier ? ganzeKmText(km ?? weg.weg.km) : undefined}
      beiZu={beiZu}
      fuss={
        <div className="tasten zielwahl" data-teil="zielwahl">
          {hauptknopf()}
          {ziel && !istZiel && !istHier && <Wegpunktknopf spiel={spiel} ort={ort} beiWahl={schaltePunkt} />}
        </div>
      }
    >
      {(absage ?? weg?.grund) && <Meldung art="absage">{absage ?? weg?.grund}</Meldung>}
      {!istHier &&
        !weg?.grund &&
        (hinweise ? <Hinweisliste hinweise={hinweise} /> : <p className="leise">Die Strecke wird geprüft …</p>)}
      <Wartendes spiel={spiel} ort={ort} abnehmer={abnehmer} />
      {hier && !istHier && spiel.sitzwagen().length > 0 && <HalteartWahl spiel={spiel} aktualisiere={aktualisiere} />}
    </Tafel>
  );
}
