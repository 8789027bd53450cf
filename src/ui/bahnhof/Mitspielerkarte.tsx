/*
 * Lists the other players at the station where the train stands and sends them money. tafelHier
 * turns the current station name into a key and reads the player board the game holds for it; when
 * online, an effect fetches fresh data and then triggers a redraw, which reads the board again.
 * From the board, the recipient and the typed amount a rule derives an obstacle text, and null
 * frees the button. The card around the form reads the same board for its short line.
 */
import { useEffect, useEffectEvent, useId, useState } from "react";
import { frischeMitspielerAuf } from "../../spiel/gesellschaft/onlineHandel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { UEBERWEISEN_AB_KM } from "../../stand/online/dienst.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Handlung } from "./Handlung.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { nurZiffern, ueberweisungsHindernis } from "./ueberweisungsregel.ts";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

function tafelHier(spiel: Spiel) {
  const name = spiel.zustand.aktuellerBahnhofName;
  const bahnhof = bahnhofSchluesselVon(name);
  return { bahnhof, tafel: spiel.mitspielerWelt(bahnhof) };
}

function Mitspieler({ spiel, aktualisiere }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  const [betrag, setzeBetrag] = useState("");
  const [gemeint, setzeGemeint] = useState("");
  const [wartet, setzeWartet] = useState(false);
  const kennung = useId();
  const online = weltdienst.handelt();
  const { bahnhof, tafel } = tafelHier(spiel);

  // An effect event calls the latest aktualisiere without being a dependency. Otherwise a new
  // callback from the parent would start another fetch, and the redraw after it could start the
  // next.
  const zeigeNeues = useEffectEvent(aktualisiere);
  useEffect(() => {
    // The empty second handler swallows a failed fetch, so the form goes on showing the board it
    // has.
    if (online) frischeMitspielerAuf(spiel, bahnhof, true).then(zeigeNeues, () => {});
  }, [spiel, bahnhof, online]);

  // Offline the list is empty even if a board is still held, which also disables both fields
  // below.
  const spieler = online ? (tafel?.spieler ?? []) : [];
  const empfaenger = tafel?.ueberweisen?.empfaenger ?? [];
  // Wer gemeint ist, bleibt es auch, wenn er abfährt: Sonst bekäme der Nächste der Liste sein Geld.
  const an = gemeint || (spieler.find((name) => empfaenger.includes(name)) ?? spieler.at(0));
  // A recipient who has left is put back in front, or the select would hold a value without an
  // option: with A chosen and B and C present it lists A, B, C.
  const zurWahl = an && !spieler.includes(an) ? [an, ...spieler] : spieler;
  // An empty field counts as 0 euros, because Number("") is 0.
  const euro = Number(betrag);
  const hindernis = ueberweisungsHindernis({ online, tafel, an, euro, geldEuro: spiel.zustand.spielerGeldEuro });

  // an and euro belong to the render in which the button was pressed, so the message names the
  // amount sent even if the field has changed since. The field is emptied only on success; finally
  // frees the button also when the call throws.
  const ueberweise = async () => {
    if (!an) return;
    setzeWartet(true);
    try {
      const ergebnis = await spiel.ueberweise(an, euro);
      if (ergebnis.erfolg) setzeBetrag("");
      zeige(ergebnis, `${euroText(euro)} an ${an} überwiesen.`);
    } finally {
      setzeWartet(false);
    }
  };

  const wer = spieler.length > 0 ? `Hier ${spieler.length === 1 ? "steht" : "stehen"}: ${spieler.join(", ")}` : "";
  const niemand = online ? "Gerade steht kein anderer Spieler hier." : "Andere Spieler triffst du in der Online-Welt.";
  return (
    <div className="handlungen">
      <p>{wer || niemand}</p>
      <div className="ueberweisung">
        <label htmlFor={`${kennung}-an`}>An</label>
        <select
          id={`${kennung}-an`}
          className="feld"
          aria-label="An wen"
          disabled={spieler.length === 0}
          value={an ?? ""}
          onChange={({ target }) => setzeGemeint(target.value)}
        >
          {zurWahl.length === 0 && <option value="">niemand da</option>}
          {zurWahl.map((name) => (
            <option key={name} value={name}>
              {name}
              {spieler.includes(name) && !empfaenger.includes(name) && ` (unter ${UEBERWEISEN_AB_KM} km)`}
            </option>
          ))}
        </select>
        <label htmlFor={`${kennung}-betrag`}>Betrag</label>
        <span className="ueberweisung-betrag">
          <input
            id={`${kennung}-betrag`}
            className="feld"
            inputMode="numeric"
            aria-label="Betrag in Euro"
            placeholder="0"
            disabled={spieler.length === 0}
            value={betrag}
            onChange={({ target }) => {
              setzeBetrag(nurZiffern(target.value));
              // Typing an amount pins the recipient suggested so far. Without this the suggestion
              // could move to someone else when the list changes, with the amount already entered.
              if (an) setzeGemeint(an);
            }}
          />{" "}
          €
        </span>
      </div>
      <Handlung
        name="Überweisen"
        detail={hindernis ?? `${euroText(euro)} an ${an} · kommt gleich an`}
        gesperrt={wartet || hindernis !== null}
        beiDruck={() => void ueberweise()}
      />
      {meldung}
    </div>
  );
}

/** Wer sonst hier steht, und Geld von Zug zu Zug. */
export function Mitspielerkarte(angaben: Angaben) {
  // The count may come from a board held from earlier, so kurz checks the online state first and
  // shows no number offline.
  const zahl = tafelHier(angaben.spiel).tafel?.spieler.length ?? 0;
  const kurz = !weltdienst.handelt() ? "nur online" : zahl > 0 ? `${zahl} hier` : "niemand sonst hier";
  return (
    <Klappkarte titel="Mitspieler" teil="mitspieler" kurz={kurz}>
      <Mitspieler {...angaben} />
    </Klappkarte>
  );
}
