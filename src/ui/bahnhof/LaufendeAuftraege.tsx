/*
 * Shows the accepted freight orders as waybills and lets the player deliver, return or cancel
 * them. What is offered depends on the obstacle checks in spiel, asked again on each render.
 * Delivering and returning run asynchronously through fuehreAus, which marks the order as busy,
 * while cancelling takes effect at once after a confirmation. The parent component holds the busy
 * order, the open question and the result message, and the rows only receive what concerns them.
 */
import { useState } from "react";
import { type Aktionsergebnis, GELUNGEN } from "../../spiel/aktionsergebnis.ts";
import { gibAuftragZurueck, liefereAuftrag } from "../../spiel/gesellschaft/onlineHandel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import {
  auftragLohn,
  auftragStrafeEuro,
  RUECKGABE_FRIST_MS,
  fristText as restzeitText,
  type Warenauftrag,
} from "../../zug/waren/warenauftraege.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Auftragsstempel } from "./Auftragsstempel.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { abladeHinweis } from "./verkaufsangebot.ts";
import { auftragsMengeText, bonusText, restMinuten, zielText } from "./warenauftragstexte.ts";
import "./frachtbrief.css";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  /**
   * Hides both the delivery hint and the buttons, leaving only the waybills.
   */
  nurLesen?: boolean;
}

interface Zeilenangaben {
  spiel: Spiel;
  auftrag: Warenauftrag;
  arbeitet: boolean;
  fragt: boolean;
  setzeFrage: (id: string | null) => void;
  /**
   * tue is passed as a function so that the order can be marked as busy before the work begins.
   * danach is the text for success.
   */
  fuehreAus: (id: string, tue: () => Promise<Aktionsergebnis>, danach: string) => void;
  brichAb: (id: string) => void;
}

/** Am Ziel und doch keine Taste zum Abliefern: Da fehlt noch etwas. */
function Lieferhinweis({ spiel, auftrag: { id, ziel } }: Pick<Zeilenangaben, "spiel" | "auftrag">) {
  // Away from the destination this is false, and at the destination it is null once delivery is
  // possible. Both end without a hint.
  const hindernis = spiel.bahnhofHier() === ziel && spiel.warenLieferHindernis(id);
  if (!hindernis) return null;
  // If unloading itself is impossible, that reason takes precedence over the obstacle of the
  // order.
  const abladen = spiel.abladen();
  return <p className="hinweis-halt">{abladen.ok ? hindernis : abladeHinweis(abladen)}</p>;
}

function Auftragstasten({ spiel, auftrag, arbeitet, fragt, setzeFrage, fuehreAus, brichAb }: Zeilenangaben) {
  const { id, angenommenMs = 0 } = auftrag;
  // One reading of the clock serves both the check for returning and the minutes shown, so the two
  // cannot drift apart within a render.
  const jetztMs = Date.now();
  // null means there is no obstacle; anything else is the reason against it.
  const liefern = spiel.warenLieferHindernis(id) === null;
  const zurueck = spiel.warenZurueckHindernis(id, jetztMs) === null;
  const lohn = euroText(auftragLohn(auftrag));
  // The confirmation appears only while neither delivery nor return is possible. If one becomes
  // possible with the question open, its button replaces the costly cancellation.
  if (!liefern && !zurueck && fragt) {
    return (
      <div className="tasten">
        <Knopf art="haupt" einmal onClick={() => brichAb(id)}>
          Abbrechen: −{euroText(auftragStrafeEuro(auftrag))}, die Ware bleibt
        </Knopf>
        <Knopf onClick={() => setzeFrage(null)}>Weiterfahren</Knopf>
      </div>
    );
  }
  return (
    <div className="tasten">
      {liefern && (
        <Knopf
          art="haupt"
          disabled={arbeitet}
          onClick={() => fuehreAus(id, () => liefereAuftrag(spiel, id), `Abgeliefert: +${lohn}`)}
        >
          Abliefern: +{lohn}
        </Knopf>
      )}
      {zurueck && (
        <Knopf
          disabled={arbeitet}
          onClick={() =>
            fuehreAus(id, () => gibAuftragZurueck(spiel, id), "Zurückgegeben – die Ware ist wieder im Lager")
          }
        >
          Zurückgeben, noch {restMinuten(angenommenMs + RUECKGABE_FRIST_MS, jetztMs)} min ohne Strafe
        </Knopf>
      )}
      {!liefern && !zurueck && (
        <Knopf einmal onClick={() => setzeFrage(id)}>
          Abbrechen…
        </Knopf>
      )}
    </div>
  );
}

/** Die angenommenen Warenaufträge, oben in jeder Ansicht des Bahnhofs. */
export function LaufendeAuftraege({ spiel, aktualisiere, nurLesen }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // Holds the id of the order being worked on, so its delivery and return buttons are locked while
  // other orders are not marked as busy.
  const [arbeitAn, setzeArbeitAn] = useState<string | null>(null);
  const [frage, setzeFrage] = useState<string | null>(null);
  const auftraege = spiel.zustand.warenAuftraege ?? [];
  const hier = spiel.bahnhofHier();
  // The card stays as long as there is a message. Otherwise the result of delivering the last
  // order would vanish together with it.
  if (auftraege.length === 0 && !meldung) return null;

  const fuehreAus: Zeilenangaben["fuehreAus"] = async (id, tue, danach) => {
    setzeArbeitAn(id);
    try {
      zeige(await tue(), danach);
    } finally {
      // Runs even if the action throws, or the buttons of this order would stay locked.
      setzeArbeitAn(null);
    }
  };
  const brichAb = (id: string) => {
    // The penalty in the message is the one returned by the cancellation itself, and 0 if none is
    // given.
    const { strafeEuro = 0 } = spiel.brichWarenAuftragAb(id);
    // Closes the question, as the order it referred to has been cancelled.
    setzeFrage(null);
    zeige(GELUNGEN, `Abgebrochen – ${euroText(strafeEuro)} Strafe; die Ware bleibt geladen`);
  };

  return (
    <article className="karte auftrag quer">
      <h3>{auftraege.length > 1 ? "Laufende Aufträge" : "Laufender Auftrag"}</h3>
      {auftraege.map((auftrag) => (
        <div className="frachtbrief" key={auftrag.id}>
          <div className="frachtbrief-kopf">
            <h4>
              {auftragsMengeText(auftrag)} <span>nach</span> {zielText(auftrag.ziel)}{" "}
              {/* Wer angekommen ist, für den war er nicht zu schwer. */}
              <Auftragsstempel
                auftrag={auftrag}
                weg={hier === auftrag.ziel ? null : (spiel.bekannterAuftragsweg(auftrag) ?? null)}
              />
            </h4>
            <p className="frachtbrief-lohn">
              <small>am Ziel </small>
              {euroText(auftragLohn(auftrag))}
            </p>
            <p className="leise">
              Frist noch {restzeitText(auftrag.restS ?? 0)} Spielzeit · garantiert, {bonusText(auftrag)}
            </p>
          </div>
          {!nurLesen && <Lieferhinweis spiel={spiel} auftrag={auftrag} />}
          {!nurLesen && (
            <Auftragstasten
              spiel={spiel}
              auftrag={auftrag}
              arbeitet={arbeitAn === auftrag.id}
              fragt={frage === auftrag.id}
              setzeFrage={setzeFrage}
              fuehreAus={fuehreAus}
              brichAb={brichAb}
            />
          )}
        </div>
      ))}
      {meldung}
    </article>
  );
}
