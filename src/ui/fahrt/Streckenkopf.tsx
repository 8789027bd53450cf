/*
 * Heads the driving view: Streckenkopf while under way, Ankunft once the goal is reached. Slowly
 * changing parts, such as the next stop, go through nutzeAnzeige and React. Travel time and
 * remaining distance are bound to their elements instead and written there as text. Both headings
 * end with the weather line.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { AuftragsZeile } from "../bahnhof/AuftragsZeile.tsx";
import { aktuellerAuftrag } from "../bahnhof/warenauftragstexte.ts";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige, setzeTextInhalt } from "../start/anzeigequelle.ts";
import { liesFortschritt, liesStreckenkopf, mussAnDenBahnsteig } from "./fahrtwerte.ts";
import { Wetterzeile } from "./Wetterzeile.tsx";

interface Kopfangaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  /** Anzeigename des Ziels, leer ohne Ziel */
  ziel: string;
}

const LANGER_NAME = 14;
/** Außer in einer breiten Spalte hat er zwei Zeilen. */
const ZWEIZEILER = 25;
/**
 * Tests the longer limit first, as a name over 25 characters also exceeds 14. So 14 characters get
 * no class, 15 to 25 the plain long one, and 26 the two-line one.
 */
const nameKlasse = ({ length }: string) =>
  length > ZWEIZEILER
    ? "streckenkopf__lang streckenkopf__lang--zwei"
    : length > LANGER_NAME
      ? "streckenkopf__lang"
      : undefined;

function Fortschritt({ quelle }: { quelle: Anzeigequelle }) {
  // The bar uses the exact percentage; only the value for screen readers is rounded. At 42.6 the
  // bar is 42.6 % wide and 43 is announced.
  const prozent = nutzeAnzeige(quelle, "langsam", liesFortschritt);
  return (
    <div
      className="strecke"
      role="progressbar"
      aria-label="Strecke"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(prozent)}
    >
      <i style={{ width: `${prozent}%` }} />
    </div>
  );
}

/**
 * Three narrow readers instead of one: each subscriber gets just its own field, so the running
 * time is no part of what the next stop depends on.
 */
const liesHalt = (stand: Parameters<typeof liesStreckenkopf>[0]) => liesStreckenkopf(stand).halt;
const liesZeit = (stand: Parameters<typeof liesStreckenkopf>[0]) => liesStreckenkopf(stand).zeit;
const liesRest = (stand: Parameters<typeof liesStreckenkopf>[0]) => liesStreckenkopf(stand).verbleibend;

/** Wohin es geht, wie weit noch, womit und bei welchem Wetter. */
export function Streckenkopf({ spiel, quelle, ziel }: Kopfangaben) {
  const halt = nutzeAnzeige(quelle, "langsam", liesHalt);
  // Returns a ref for the element that setzeTextInhalt fills. The matching spans are left without
  // children in the JSX; a child there would have React and the binding writing to the same text.
  const zeit = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "langsam", liesZeit, setzeTextInhalt);
  const rest = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "langsam", liesRest, setzeTextInhalt);
  // Ein Auftrag kann unterwegs ablaufen.
  nutzeAnzeige(quelle, "langsam", () => aktuellerAuftrag(spiel)?.text);
  return (
    <section className="streckenkopf" data-teil="streckenkopf" aria-label="Ziel">
      <div className="streckenkopf__ziel">
        <span className="pultmarke">Ziel</span>
        <b className={nameKlasse(ziel)}>{ziel || "unbekannt"}</b>
        <span className="streckenkopf__zeit" role="timer" aria-label="Fahrzeit" ref={zeit} />
      </div>
      <Fortschritt quelle={quelle} />
      <p className="streckenkopf__stand">
        <span className="streckenkopf__rest" ref={rest} /> verbleibend{halt && ` · nächster Halt ${halt}`}
      </p>
      <AuftragsZeile spiel={spiel} klasse="streckenkopf__auftrag" />
      <Wetterzeile spiel={spiel} quelle={quelle} />
    </section>
  );
}

/**
 * Takes over the heading's fields and adds the two ways onward: into the station and to the map.
 */
interface Ankunftsangaben extends Kopfangaben {
  beiBahnhof: () => void;
  beiKarte: () => void;
}

/** Am Ziel: was jetzt zu tun ist. */
export function Ankunft({ spiel, quelle, ziel, beiBahnhof, beiKarte }: Ankunftsangaben) {
  // While the train still has to pull up to the platform, a hint replaces the station button. The
  // map button stays in either case, so a new goal can be chosen without pulling up. Read at the
  // "schnell" rate, as the answer changes while rolling the last metres.
  const davor = nutzeAnzeige(quelle, "schnell", mussAnDenBahnsteig);
  return (
    <section className="streckenkopf" data-teil="streckenkopf" aria-label="Ziel">
      <p className="ankunft">
        <b>Ziel erreicht: {ziel}.</b>{" "}
        {davor ? (
          "Erst ganz an den Bahnsteig fahren"
        ) : (
          <>
            Im{" "}
            <button type="button" onClick={beiBahnhof}>
              Bahnhof
            </button>{" "}
            handeln
          </>
        )}{" "}
        oder auf der{" "}
        <button type="button" onClick={beiKarte}>
          Karte
        </button>{" "}
        ein neues Ziel wählen
      </p>
      <Wetterzeile spiel={spiel} quelle={quelle} />
    </section>
  );
}
