/*
 * Renders one role as a card: its use, then for hired staff the progress and state, and at the
 * foot the wage with the buttons that apply. All of it is derived from one row of data, where an
 * undefined field often means that the matter does not concern this role. Buttons that change the
 * game hand their call to the function passed in from the view, which runs it and reads the rows
 * again.
 */
import type { Personalzeile } from "../../spiel/personal.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { SCHULUNG_EURO, ZUGFUEHRER_EINARBEITUNG_S } from "../../zug/personal/personal.ts";
import { Balken } from "../bausteine/Balken.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import {
  arbeitsdauerText,
  BIS_HALT_ERKLAERUNG,
  ERFAHRUNG_TEMPO_TEXT,
  geschultText,
  lernstandText,
  lerntNoch,
  neuerBahnhofText,
  SCHULUNG_TEMPO_PROZENT,
} from "./personaltexte.ts";

interface Angaben {
  spiel: Spiel;
  zeile: Personalzeile;
  /** die eine rote Taste der Ansicht */
  haupt: boolean;
  /** führt eine Handlung aus und liest die Leute neu */
  tue: (handlung: () => unknown) => void;
  /**
   * Switches to the price list. It changes nothing in the game and so does not go through tue.
   */
  beiPreisen: () => void;
}

/**
 * Marks the cards of these two roles for lookup from elsewhere in the page. For other roles the
 * value is undefined, and React then leaves the attribute out.
 */
const TEILE: Readonly<Partial<Record<Personalzeile["rolle"], string>>> = {
  lokfuehrer: "personal-lokfuehrer",
  zugfuehrer: "personal-zugfuehrer",
};

/** Eine Rolle im Zug: was sie nützt, was der Mann kann und kostet. */
export function Rollenkarte(angaben: Angaben) {
  const { zeile } = angaben;
  // stufe has two readings: without fehltKm it is a level, with it a percentage of experience. A
  // highest level of 0 means there is nothing to show, so the badge is left out.
  const { rolle, angestellt, ruht, fehltKm, stufe, hoechsteStufe, punkte } = zeile;
  // Resting counts only for someone who is hired; anybody else is shown as free.
  const art = angestellt ? (ruht ? "mann-ruht" : "mann-da") : "mann-frei";
  return (
    <article className={`karte mann ${art}`} data-teil={TEILE[rolle]}>
      <h3>
        {zeile.name}
        {angestellt && hoechsteStufe !== 0 && (
          <span className="mann-stufe">{fehltKm === undefined ? `Stufe ${stufe}` : `Erfahrung ${stufe}\u00a0%`}</span>
        )}
      </h3>
      <p className="leise">{haltZusammen(zeile.nutzen)}</p>
      <div className="mann-koennen">
        {punkte ? (
          <ul className="leise">
            {punkte.map((punkt) => (
              <li key={punkt}>{haltZusammen(punkt)}</li>
            ))}
          </ul>
        ) : (
          <p className="leise">{haltZusammen(zeile.lernt)}</p>
        )}
        {angestellt && <Koennen {...angaben} />}
      </div>
      <Vertrag {...angaben} />
    </article>
  );
}

/**
 * Shown for hired staff only. geschult has three states: true explains the drive to the next stop,
 * false offers the training, and undefined shows neither because the role has no such training.
 * einarbeitung is a share from 0 to 1, and undefined when no settling in is under way: at 0.25,
 * three quarters of the full time are still shown as remaining.
 */
function Koennen({ spiel, zeile }: Angaben) {
  const { ruht, unbezahlt, wirkt, anteil, stufe, fehltKm, einarbeitung, geschult } = zeile;
  // Appears inside the learning paragraph only, so it stays hidden when lernstand is empty.
  const neuer = neuerBahnhofText(zeile);
  const lernstand = lernstandText(zeile);
  return (
    <>
      {!ruht && <p className="mann-wirkt">{haltZusammen(wirkt)}</p>}
      {lerntNoch(zeile) && (
        <Balken
          anteil={anteil}
          gold={(spiel.zustand.ausgeruhtS ?? 0) > 0}
          name={fehltKm === undefined ? `Fortschritt zu Stufe ${stufe + 1}` : "Erfahrung"}
        />
      )}
      {lernstand && (
        <p className="leise">
          {haltZusammen(lernstand)}
          {neuer && <br />}
          {neuer}
        </p>
      )}
      {einarbeitung !== undefined && (
        <>
          <p className="leise">
            Holt sich die Preise der Bahnhöfe – noch {arbeitsdauerText((1 - einarbeitung) * ZUGFUEHRER_EINARBEITUNG_S)}
          </p>
          <Balken anteil={einarbeitung} name="Holt sich die Preise" />
        </>
      )}
      {geschult === true && (
        <p className="leise" data-info-kopf="Fahrt bis zum nächsten Halt" data-info={BIS_HALT_ERKLAERUNG}>
          {geschultText(fehltKm ?? 0)}
        </p>
      )}
      {geschult === false && (
        <p className="leise">
          Schulung für {euroText(SCHULUNG_EURO)}: danach fährt er auf Knopfdruck am Handrad selbst bis zum nächsten Halt
          – nur auf bekannter Strecke, höchstens {SCHULUNG_TEMPO_PROZENT}&nbsp;% des Höchsttempos der Lok.{" "}
          {ERFAHRUNG_TEMPO_TEXT} Sein Lohn steigt auf das <b>Doppelte</b>.
        </p>
      )}
      {ruht && <Meldung>Vertrag ruht – kein Lohn, keine Wirkung. Die Erfahrung bleibt.</Meldung>}
      {unbezahlt && <Meldung art="achtung">Kein Geld für den Lohn – arbeitet nicht</Meldung>}
    </>
  );
}

/**
 * Offers what fits the state of the contract: hire when free, resume when resting, otherwise let
 * rest, with training as an extra. The price button needs a zugfuehrer who is hired, not resting,
 * paid and done with settling in.
 */
function Vertrag({ spiel, zeile, haupt, tue, beiPreisen }: Angaben) {
  const { rolle, angestellt, ruht, unbezahlt, geschult, einarbeitung, gebuehr, lohnJeStunde } = zeile;
  const geld = spiel.zustand.spielerGeldEuro;
  // The comparison with false is deliberate in effect: undefined, for roles without training, must
  // not bring up the button.
  const schulbar = angestellt && geschult === false;
  // For hired staff only an open training can be too expensive, for others the fee. Money equal to
  // the price is enough: a fee of 500 locks the button at 499 but not at 500. The same value picks
  // the hint below the buttons.
  const zuTeuer = angestellt ? schulbar && SCHULUNG_EURO > geld : gebuehr > geld;
  return (
    <>
      <div className="mann-fuss">
        <span className="wert">
          {euroText(lohnJeStunde)} <small>/ h</small>
        </span>
        <span className="tasten">
          {schulbar && (
            <Knopf
              disabled={zuTeuer}
              data-info-kopf="Schulung"
              data-info={BIS_HALT_ERKLAERUNG}
              onClick={() => tue(() => spiel.schuleLokfuehrer())}
            >
              Schulen – {euroText(SCHULUNG_EURO)}
            </Knopf>
          )}
          {rolle === "zugfuehrer" && angestellt && !ruht && !unbezahlt && einarbeitung === undefined && (
            <Knopf onClick={beiPreisen}>Preise ansehen</Knopf>
          )}
          {angestellt && ruht && <Knopf onClick={() => tue(() => spiel.nimmWiederAuf(rolle))}>Wieder aufnehmen</Knopf>}
          {angestellt && !ruht && (
            <Knopf art="text" einmal onClick={() => tue(() => spiel.lasseRuhen(rolle))}>
              Ruhen lassen
            </Knopf>
          )}
          {!angestellt && (
            <Knopf
              art={haupt ? "haupt" : undefined}
              einmal
              disabled={zuTeuer}
              onClick={() => tue(() => spiel.stelleEin(rolle))}
            >
              {gebuehr > 0 ? `Einstellen – ${euroText(gebuehr)}` : "Einstellen"}
            </Knopf>
          )}
        </span>
      </div>
      {rolle === "lokfuehrer" && spiel.lokfuehrerFaehrtMit() && spiel.zustand.steuerung !== "indirekt" && (
        <Meldung>Noch fährst du selbst. Regler und Bremse übergibst du ihm unter Optionen › Spiel › Steuerung.</Meldung>
      )}
      {zuTeuer && (
        <p className="leise">{schulbar ? "Für die Schulung reicht das Geld nicht." : "Dafür reicht das Geld nicht."}</p>
      )}
    </>
  );
}
