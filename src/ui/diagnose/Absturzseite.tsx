/*
 * Draws the page that stands in for the game after a crash. A case with neuVersuch set gets just a
 * short notice naming the next graphics level. Otherwise the page shows the error, an optional
 * text field and a reload button, and the text goes through melde, which builds the report and
 * submits it. The result of that call decides whether the form stays for another try or gives way
 * to a thank-you.
 */
import { useState } from "react";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Startseite } from "../start/seiten/Startseite.tsx";
import { gibtFehlerberichte } from "./berichtsbild.ts";
import {
  type Absturz,
  baueAbsturzbericht,
  FEHLERBERICHT_MAX_ZEICHEN,
  reicheFehlerberichtEin,
  type Sendeergebnis,
} from "./fehlerbericht.ts";
import "./diagnose.css";

const TITEL: Readonly<Record<Absturz["art"], string>> = {
  absturz: "Da ist etwas schiefgegangen",
  grafik: "Die Grafikkarte hat das Bild verloren",
};
const GRUND: Readonly<Record<Absturz["art"], string>> = {
  absturz: "Das Spiel ist an einem Fehler hängen geblieben.",
  grafik:
    "Das passiert, wenn der Grafiktreiber neu startet – oft, weil die Grafikkarte oder ihr Speicher überlastet war. Ab jetzt hält das Spiel auf diesem Gerät weniger im Grafikspeicher.",
};

const ladeNeu = () => location.reload();

/**
 * Does not reject: a throw while building or submitting comes back as an ordinary failed result,
 * so the caller has a single shape to handle.
 */
async function melde(fall: Absturz, text: string): Promise<Sendeergebnis> {
  try {
    // The outer await keeps a rejection inside this try; returning the bare promise would let it
    // slip past the catch.
    return await reicheFehlerberichtEin(await baueAbsturzbericht(fall, text));
  } catch {
    return { ok: false, grund: "Der Bericht ließ sich nicht zusammenstellen.", gemerkt: false };
  }
}

function Misserfolg({ grund, gemerkt }: { grund: string; gemerkt: boolean }) {
  // The reason is shown only for a report that was not kept for later; a kept one gets the fixed
  // text below instead.
  if (!gemerkt) return <Meldung art="absage">{grund}</Meldung>;
  return <Meldung art="gut">Keine Verbindung – der Bericht ist gemerkt und geht beim nächsten Start mit.</Meldung>;
}

/** Steht statt des Spiels da, wenn es nicht weitergeht. */
export function Absturzseite({ fall }: { fall: Absturz }) {
  const [text, setzeText] = useState("");
  const [sendet, setzeSendet] = useState(false);
  const [ergebnis, setzeErgebnis] = useState<Sendeergebnis | null>(null);
  const { art, fehler, neuVersuch } = fall;
  // This return has to stay below the useState calls, because React needs the same hooks in the
  // same order on each render.
  if (neuVersuch) {
    return (
      <Startseite titel="Der Grafiktest hat dein Gerät überfordert">
        <p>Das Spiel lädt neu und testet weiter mit der Grafik eine Stufe tiefer: {neuVersuch}.</p>
      </Startseite>
    );
  }
  // No finally is needed to unlock the button, since melde turns failures into results. The typed
  // text is left alone, so a failed report can be sent again as it is.
  const sende = async () => {
    setzeSendet(true);
    setzeErgebnis(await melde(fall, text));
    setzeSendet(false);
  };
  const angekommen = ergebnis?.ok === true;
  // Turns false once a report has arrived. That removes the field and the send button together and
  // makes the reload button the main one.
  const meldbar = !angekommen && gibtFehlerberichte();
  return (
    <Startseite titel={TITEL[art]}>
      <div className="absturz">
        <p>{GRUND[art]} Neu laden holt es zurück; gespeichert ist der Stand vom letzten Speichern.</p>
        <pre>{fehler instanceof Error ? `${fehler.name}: ${fehler.message}` : String(fehler)}</pre>
        {angekommen && (
          <Meldung art="gut">
            Danke! Der Bericht{ergebnis.nr === null ? "" : ` Nr. ${ergebnis.nr}`} ist angekommen.
          </Meldung>
        )}
        {meldbar && (
          <>
            <label>
              Hilf uns, den Fehler zu finden: Was hast du gerade gemacht? (freiwillig)
              <textarea
                className="feld"
                rows={3}
                maxLength={FEHLERBERICHT_MAX_ZEICHEN}
                value={text}
                disabled={sendet}
                onChange={({ target }) => setzeText(target.value)}
              />
            </label>
            <p className="leise">
              Mit geht von selbst: die Fehlermeldung, Gerät, Grafikkarte, Version und wo dein Zug stand.
            </p>
            {ergebnis && <Misserfolg {...ergebnis} />}
          </>
        )}
      </div>
      <div className="tasten">
        {meldbar && (
          <Knopf art="haupt" disabled={sendet} onClick={sende}>
            {sendet ? "Wird gesendet …" : "Fehler melden"}
          </Knopf>
        )}
        <Knopf art={meldbar ? undefined : "haupt"} onClick={ladeNeu}>
          Neu laden
        </Knopf>
      </div>
    </Startseite>
  );
}
