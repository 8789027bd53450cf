/*
 * Fills one of the two places beside the brake with whatever starting or stopping the engine calls
 * for. The left side informs, the right side operates or lists the steps. Motorfeld tests the
 * states in a fixed order: derailed, running sequence, tripped protection, moving, standing. The
 * first match decides the picture, so both sides must get the same Motoranzeige to fit together.
 */
import { dauerText } from "../../zug/grund/texte.ts";
import type { Sequenzschritt } from "../../zug/lok/lokModelle.ts";
import {
  breiteProzent,
  bremsluftVoll,
  type Folge,
  fasseSequenzZusammen,
  kesselWaermeText,
  type Motoranzeige,
  setzeTrennstellen,
} from "./motorfolge.ts";

interface Angaben {
  seite: "links" | "rechts";
  anzeige: Motoranzeige;
  schritte: readonly Sequenzschritt[];
  abstellS: number;
  beiMotor: () => void;
}

const Balken = ({ anteil }: { anteil: number }) => (
  <span className="fortschritt" aria-hidden="true">
    <i style={{ width: breiteProzent(anteil) }} />
  </span>
);

/**
 * An electric engine has no fire to light, so the title "heizt an" is swapped for "stellt an";
 * other titles pass unchanged. Counters of zero are left out.
 */
function Uebersicht({ folge, elektro }: { folge: Folge; elektro: boolean }) {
  const { titel, restS, anteil, erledigt, weitere } = folge;
  return (
    <div className="motor">
      <strong>{elektro && titel === "heizt an" ? "stellt an" : titel}</strong>
      <b>{dauerText(restS)}</b>
      <Balken anteil={anteil} />
      {erledigt > 0 && <span>{erledigt} erledigt</span>}
      {weitere > 0 && <span>+ {weitere} weitere</span>}
    </div>
  );
}

/**
 * Only the step whose stand is "laeuft" carries a bar and aria-current; the bar takes that step's
 * own anteil, not that of the whole sequence.
 */
function Schrittliste({ folge }: { folge: Folge }) {
  return (
    <ol className="schritte" data-teil="motor">
      {folge.schritte.map(({ text, stand, anteil, fern }, i) => (
        <li
          // biome-ignore lint/suspicious/noArrayIndexKey: ein Schritt ist seine Stelle in der Folge
          key={i}
          data-stand={stand}
          className={fern ? "fern" : undefined}
          aria-current={stand === "laeuft" ? "step" : undefined}
        >
          {setzeTrennstellen(text)}
          {stand === "laeuft" && <Balken anteil={anteil} />}
        </li>
      ))}
    </ol>
  );
}

interface Tastenangaben {
  an: boolean;
  gesperrt?: boolean;
  beiMotor: () => void;
}

/**
 * The label names what a press will do, not the present state: with an true it reads "Zug aus".
 * The highlight therefore sits on the button while the engine is off.
 */
const Motortaste = ({ an, gesperrt, beiMotor }: Tastenangaben) => (
  <div className="motor" data-teil="motor">
    <button
      type="button"
      className={an ? "pulttaste" : "pulttaste pulttaste--an"}
      disabled={gesperrt}
      onClick={beiMotor}
    >
      {an ? "Zug aus" : "Zug an"}
    </button>
  </div>
);

/** Eine der beiden Seiten der Bremse: An- und Abstellen der Lok. */
export function Motorfeld({ seite, anzeige, schritte, abstellS, beiMotor }: Angaben) {
  const { entgleist, steht, motorAn, kaeltegrad, startdauerS, elektro, ausgeloest } = anzeige;
  if (entgleist) return null;
  const links = seite === "links";
  // The step number is passed on less one, so sequenzSchritt 1 becomes index 0.
  const folge = anzeige.sequenzLaeuft
    ? fasseSequenzZusammen(anzeige.sequenzTyp, schritte, anzeige.sequenzSchritt - 1, anzeige.sequenzFortschritt)
    : undefined;
  if (folge) return links ? <Uebersicht folge={folge} elektro={elektro} /> : <Schrittliste folge={folge} />;
  // Comes before the standstill test, so a trip shows while the train is moving too. A blown fuse
  // ("sicherung") locks the button; any other trip leaves it usable.
  if (ausgeloest) {
    const durch = ausgeloest === "sicherung";
    if (!links) return <Motortaste an={false} gesperrt={durch} beiMotor={beiMotor} />;
    return (
      <div className="motor">
        <strong>{durch ? "Siche\u00adrung" : "Haupt\u00adschalter"}</strong>
        <span>{durch ? "durch\u00adge\u00adbrannt" : "draußen"}</span>
      </div>
    );
  }
  // From here on the engine must stand still; on the move, both sides stay empty.
  if (!steht) return null;
  if (!links) return <Motortaste an={motorAn} beiMotor={beiMotor} />;
  if (motorAn) {
    return (
      <div className="motor">
        <strong>{"Ab\u00adstellen"}</strong>
        <b>{dauerText(abstellS)}</b>
      </div>
    );
  }
  // The same kaeltegrad is read as brake air on an electric engine and as boiler warmth on the
  // others.
  const luft = bremsluftVoll(kaeltegrad) ? "Bremsluft voll" : "Bremsluft leer";
  return (
    <div className="motor">
      <span>{elektro ? luft : kesselWaermeText(kaeltegrad)}</span>
      <strong>{elektro ? "An\u00adstellen" : "An\u00adheizen"}</strong>
      <b>{dauerText(startdauerS)}</b>
    </div>
  );
}
