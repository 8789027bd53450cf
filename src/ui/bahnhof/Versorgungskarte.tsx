/*
 * Shows the card for supplies and repair at a station. While rendering, a row reads the game's
 * offer or state and turns it into a fill level, a detail text and a lock; a press changes the
 * game first and then calls aktualisiere, so that the redraw sees the new values. Coal and water
 * share one component, which takes its wording and its game method from a table. The rows keep no
 * state of their own.
 */
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { ZU_WENIG_GELD } from "../../spiel/kasse.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import type { Versorgungsart } from "../../zug/netz/versorgungsorte.ts";
import { Balken } from "../bausteine/Balken.tsx";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { naechsteVersorgungText } from "../fahrt/vorratsaktionen.ts";
import { verbinde } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { ausbesserungstext, versorgungKurz, versorgungsmenge, versorgungspreis } from "./versorgungstexte.ts";

interface Angaben {
  spiel: Spiel;
  anzeige: Anzeigestand;
  aktualisiere: () => void;
}

interface Tastenangaben {
  name: string;
  anteil: number;
  detail: string;
  warnt?: boolean;
  gesperrt: boolean;
  beiDruck: () => void;
}

function Vorratstaste({ name, anteil, detail, warnt, gesperrt, beiDruck }: Tastenangaben) {
  return (
    <Handlung name={name} detail={detail} haupt={warnt} gesperrt={gesperrt} beiDruck={beiDruck}>
      <Balken anteil={anteil} />
    </Handlung>
  );
}

const ARTEN = {
  kohle: { auffuellen: "Kohle auffüllen", nicht: "Hier keine Kohle", fuelle: "kohleAuffuellen" },
  wasser: { auffuellen: "Wasser auffüllen", nicht: "Hier kein Wasser", fuelle: "wasserAuffuellen" },
} as const;

function Auffuellen({ spiel, aktualisiere, art }: Omit<Angaben, "anzeige"> & { art: Versorgungsart }) {
  const angebot = spiel.versorgung(art);
  const { auffuellen, nicht, fuelle } = ARTEN[art];
  // No offer at all also counts as "here", because undefined is not false. Only an explicit false
  // switches the name and drops amount and price from the detail.
  const hier = angebot?.hier !== false;
  const naechste = naechsteVersorgungText(spiel, art);
  // The amount is rounded before the test: an offer of 0.4 counts as nothing and locks the button,
  // while 0.5 rounds to 1 and leaves it usable.
  const nichts = !angebot || Math.round(angebot.menge) <= 0;
  // If the place supplies the good, at least 1 is missing in the tank and still nothing can be
  // had, the detail names money as the reason.
  const zuTeuer = hier && nichts && (angebot?.fehlt ?? 0) >= 1;
  return (
    <Vorratstaste
      name={hier ? auffuellen : nicht}
      anteil={angebot ? 1 - angebot.fehlt / angebot.maximum : 1}
      detail={verbinde([
        hier && versorgungsmenge(angebot, art),
        hier && versorgungspreis(angebot),
        zuTeuer && ZU_WENIG_GELD,
        naechste,
      ])}
      gesperrt={nichts}
      beiDruck={() => {
        // Called through spiel[...] and not through a detached function, so that the method keeps
        // its this.
        spiel[fuelle]();
        aktualisiere();
      }}
    />
  );
}

function Sand({ spiel, aktualisiere }: Omit<Angaben, "anzeige">) {
  const { kastenKg, kg, euro } = spiel.sandBedarf();
  // The negated comparison also catches undefined and NaN, so the division by kastenKg below never
  // sees them or zero.
  if (!(kastenKg > 0)) return null;
  const zuTeuer = euro > spiel.zustand.spielerGeldEuro;
  return (
    <Vorratstaste
      name="Sand auffüllen"
      anteil={1 - kg / kastenKg}
      detail={kg > 0 ? verbinde([`${ganzeZahl(kg)} kg`, euroText(euro), zuTeuer && ZU_WENIG_GELD]) : "Kasten voll"}
      gesperrt={kg <= 0 || zuTeuer}
      beiDruck={() => {
        spiel.sandKaufen();
        aktualisiere();
      }}
    />
  );
}

function Ausbesserungsknopf({ spiel, anzeige, aktualisiere }: Angaben) {
  const laeuft = anzeige.ausbesserungRestS > 0;
  // No offer is requested while a repair is running. The button then cancels and stays unlocked,
  // since the lock applies only when nothing is running.
  const angebot = laeuft ? null : spiel.ausbesserungsAngebot();
  return (
    <Vorratstaste
      name={laeuft ? "Ausbesserung abbrechen" : "Lok ausbessern"}
      anteil={anzeige.lokZustandProzent / 100}
      detail={ausbesserungstext(anzeige, angebot)}
      warnt={!laeuft && anzeige.lokZustandWarnung}
      gesperrt={!laeuft && !angebot?.moeglich}
      beiDruck={() => {
        if (laeuft) spiel.ausbesserungAbbrechen();
        else spiel.ausbessern();
        aktualisiere();
      }}
    />
  );
}

/** Kohle, Wasser, Sand und die Werkstatt. Eine elektrische Lok braucht nur die letzten beiden. */
export function Versorgungskarte(angaben: Angaben) {
  const { spiel } = angaben;
  const dampf = !spiel.eigenschaften.elektro;
  return (
    <Klappkarte
      titel="Versorgung"
      teil="versorgung"
      kurz={dampf ? versorgungKurz(spiel.versorgung("kohle"), spiel.versorgung("wasser")) : undefined}
    >
      <div className="handlungen">
        {dampf && <Auffuellen {...angaben} art="kohle" />}
        {dampf && <Auffuellen {...angaben} art="wasser" />}
        <Sand {...angaben} />
        <Ausbesserungsknopf {...angaben} />
      </div>
    </Klappkarte>
  );
}
