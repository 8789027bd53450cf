/*
 * Draws the driving view and ties its parts together; picture, gauges, route head, supplies,
 * preview and levers share one game and one display source. Subscribed readings choose between the
 * branches: a derailment replaces the preview with the recovery panel, and a finished trip
 * replaces the route head with the arrival panel unless the train has derailed. The hand wheel
 * appears only under indirect steering, whereas throttle and brake stay in both modes and receive
 * the takeover that leads back to direct steering. Fast-changing text is written into its element
 * past React, so the larger tree renders less often.
 */
import { type MouseEvent, Suspense, useCallback, useEffect, useMemo, useRef, useState } from "react";
import { createPortal } from "react-dom";
import type { Spiel } from "../../spiel/spiel.ts";
import { nutzeAnzeigeOptionen } from "../bausteine/anzeigeOptionen.ts";
import { TutorialBlase } from "../hilfe/TutorialBlase.tsx";
import { oeffneZusatzhilfe } from "../hilfe/zusatzhilfe.ts";
import { oeffneVorab } from "../klang/tonausgabe.ts";
import type { Fahrtangaben } from "../start/ansichten.ts";
import { Baustellenmenue, Fahrklang } from "../start/ansichtstabelle.ts";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige, setzeTextInhalt } from "../start/anzeigequelle.ts";
import { Bremse } from "./Bremse.tsx";
import { Entgleisungsfeld } from "./Entgleisungsfeld.tsx";
import { nutzeEinpassung } from "./einpassen.ts";
import { fahrtanleitung } from "./fahrtanleitung.ts";
import { baueFahrtmeldungen } from "./fahrtmeldungen.ts";
import { liesFahrtmeldungen } from "./fahrtmeldungsstand.ts";
import { gleicherSchluessel, liesFahrtStatus } from "./fahrtwerte.ts";
import { Handrad } from "./Handrad.tsx";
import { handradstand } from "./handradwerte.ts";
import { Kurzmeldungen } from "./kurzmeldungen/Kurzmeldungen.tsx";
import { Nachholdecke } from "./Nachholdecke.tsx";
import { Regler } from "./Regler.tsx";
import { Ankunft, Streckenkopf } from "./Streckenkopf.tsx";
import { Szenenbild } from "./Szenenbild.tsx";
import { Vorratsfeld } from "./Vorratsfeld.tsx";
import { Vorschauliste } from "./Vorschauliste.tsx";
import { wacheUeberVergroesserung } from "./vergroesserung.ts";
import { liesVorschauZeilen, vorschauAbstandText } from "./vorschauauswahl.ts";
import { Werteleiste } from "./Werteleiste.tsx";
import "./fahrt.css";

/** Zuerst stehen die Hebel da und antworten. */
const TON_NACH_MS = 150;

/** Läuft nach, ohne dass die Liste neu gezeichnet wird; gelesen wird der Stand, nach dem die Liste geordnet ist. */
function Vorschauabstand({ quelle, stelle }: { quelle: Anzeigequelle; stelle: number }) {
  // The slow beat computes the distance text and the setter writes it into the span, so a moving
  // train changes the number without a render of the list.
  const feld = bindeAnzeigeAnElement<HTMLElement, string>(
    quelle,
    "langsam",
    () => vorschauAbstandText(quelle.jetzt(), stelle),
    setzeTextInhalt,
  );
  return <span ref={feld} />;
}

type Vorschauangaben = Pick<
  Fahrtangaben,
  "spiel" | "quelle" | "beiAktualisieren" | "beiKarte" | "beiZeitung" | "beiZuginfo"
> & {
  beiBaustelle: () => void;
};

function Vorschau({
  spiel,
  quelle,
  beiAktualisieren,
  beiKarte,
  beiZeitung,
  beiZuginfo,
  beiBaustelle,
}: Vorschauangaben) {
  const { eintraege, kmh } = nutzeAnzeige(quelle, "schnell", liesVorschauZeilen, gleicherSchluessel);
  const stand = nutzeAnzeige(quelle, "schnell", liesFahrtmeldungen, gleicherSchluessel);
  // Holds the newest callbacks for the memoised messages below. The parent passes a fresh
  // beiBaustelle at every render; as a memo dependency it would rebuild the messages each time.
  const rufe = useRef({ beiAktualisieren, beiKarte, beiZeitung, beiZuginfo, beiBaustelle });
  rufe.current = { beiAktualisieren, beiKarte, beiZeitung, beiZuginfo, beiBaustelle };
  // Angebote zum Schleppen sind teuer zu rechnen: nur neu, wenn sich an der Lage etwas ändert.
  const meldungen = useMemo(
    () =>
      baueFahrtmeldungen(stand, {
        spiel,
        // Looks the callback up at the moment of the call, not when the messages are built.
        // Passing rufe.current.beiAktualisieren directly would freeze the one from the last
        // rebuild.
        beiAktualisieren: () => rufe.current.beiAktualisieren(),
        beiBaustelle: () => rufe.current.beiBaustelle(),
        beiKarte: () => rufe.current.beiKarte(),
        beiZeitung: () => rufe.current.beiZeitung(),
        beiZuginfo: () => rufe.current.beiZuginfo(),
        beiZusatzhilfe: oeffneZusatzhilfe,
      }),
    [stand, spiel],
  );
  // Keeps its identity while the source stays the same, so a render of this component does not by
  // itself hand the list a new function.
  const distanz = useCallback((stelle: number) => <Vorschauabstand quelle={quelle} stelle={stelle} />, [quelle]);
  return <Vorschauliste eintraege={eintraege} meldungen={meldungen} geschwindigkeitKmh={kmh} distanz={distanz} />;
}

const istIndirekt = ({ steuerungIndirekt }: { steuerungIndirekt: boolean }) => steuerungIndirekt;

/**
 * Needs both: the tutorial has not been seen, and the first trip is not under way.
 */
const zeigtAnleitung = ({ zustand }: Spiel) => !zustand.tutorialGesehen && zustand.ersteFahrt !== "laeuft";

const BEDIENBAR = "button, a, input, select, textarea, summary, label, [role=slider]";

/** Wer ins Bild oder auf das Pult tippt, hat die Hand noch am Hebel: Der Fokus bleibt, und mit ihm alle Tasten. */
function behalteFokus(ereignis: MouseEvent<HTMLElement>): void {
  // Preventing the default of a mouse press stops the browser from moving the focus. The closest
  // call also covers presses on something inside a control, such as an icon in a button; those
  // keep their default, or inputs and sliders could not be operated.
  if (!(ereignis.target as Element).closest(BEDIENBAR)) ereignis.preventDefault();
}

/** Der Führerstand: das Bild, darunter alles, womit der Spieler fährt. */
export function Fahransicht(angaben: Fahrtangaben) {
  const { spiel, quelle, beiAktualisieren, beiBahnhof, beiKarte, beiZeitung, beiZuginfo } = angaben;
  const rahmen = useRef<HTMLDivElement>(null);
  const { breiteVorschau } = nutzeAnzeigeOptionen();
  const { entgleist, abgeschlossen, motorAn, zielBahnhof } = nutzeAnzeige(quelle, "schnell", liesFahrtStatus);
  const indirekt = nutzeAnzeige(quelle, "schnell", istIndirekt);
  // Decides the very first render, before the effect below has run; the effect then decides again
  // for a different game.
  const [anleitung, setzeAnleitung] = useState(() => zeigtAnleitung(spiel));
  const [baustelle, setzeBaustelle] = useState(false);
  // Die Ansicht bleibt bestehen, während der Spieler woanders ist; zurück kommt er zum aufgeräumten Führerstand.
  useEffect(() => {
    setzeAnleitung(zeigtAnleitung(spiel));
    // As a cleanup this closes the Baustellenmenue when the game changes or the effect is torn
    // down, not on ordinary renders.
    return () => setzeBaustelle(false);
  }, [spiel]);
  nutzeEinpassung(rahmen);
  useEffect(wacheUeberVergroesserung, []);
  useEffect(() => {
    // If the view goes away within the 150 ms, the cleanup cancels the timer and the sound is not
    // opened from here.
    const uhr = setTimeout(() => void oeffneVorab(), TON_NACH_MS);
    return () => clearTimeout(uhr);
  }, []);
  useEffect(() => {
    // Without a dependency list this effect runs after every render of the view, so the hint is
    // cleared each time and not just on entry.
    spiel.richtungsHinweis = false;
  });

  // What a lever needs to take over from the hand wheel: a question whether it may, and the step
  // itself. Memoised so that both levers keep the same object until the game or the refresh
  // callback changes.
  const uebernahme = useMemo(
    () => ({
      // Asked at the time of the grip, because handradstand is a plain module value whose changes
      // cause no render. While the wheel is being turned, the takeover is refused.
      geht: () => !handradstand.dreht,
      los: () => {
        // Switches to direct steering; the refresh afterwards lets the readings follow, and with
        // istIndirekt false the hand wheel leaves the view.
        spiel.setzeSteuerung(false);
        beiAktualisieren();
      },
    }),
    [spiel, beiAktualisieren],
  );
  // Seinen Namen liest der Spieler oft erst am Schild.
  const ziel = nutzeAnzeige(quelle, "langsam", () => spiel.bahnhofFuerSpieler(zielBahnhof));
  const hebel = { spiel, quelle, indirekt, uebernahme };
  const kopf = { spiel, quelle, ziel };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hält nur den Fokus fest
    <div
      ref={rahmen}
      onMouseDown={behalteFokus}
      className={breiteVorschau ? "fahrt fahrt--breite-vorschau" : "fahrt"}
      data-steuerung={indirekt ? "indirekt" : "direkt"}
      data-entgleist={entgleist || undefined}
    >
      {anleitung &&
        // In der Fahrt läge ihr Kreuz unter der Kasse.
        createPortal(
          <TutorialBlase
            schritte={fahrtanleitung(motorAn)}
            beiKnopf={angaben.beiSteuerungZeigen}
            beiEnde={() => {
              // Hides the bubble at once. The game has to hear of it as well, because the effect
              // above asks the game and not this flag.
              setzeAnleitung(false);
              spiel.tutorialAbhaken();
            }}
          />,
          document.body,
        )}
      <section className="szene" data-teil="bild" aria-label="Blick auf den Zug">
        <Nachholdecke spiel={spiel}>
          <Szenenbild spiel={spiel} quelle={quelle} />
        </Nachholdecke>
        <Kurzmeldungen quelle={quelle} beiZuginfo={beiZuginfo} />
      </section>
      <Suspense>
        <Fahrklang spiel={spiel} quelle={quelle} />
      </Suspense>
      <Werteleiste quelle={quelle} indirekt={indirekt} />
      {baustelle && (
        <div className="fahrt__ueber">
          <Suspense>
            <Baustellenmenue
              spiel={spiel}
              quelle={quelle}
              beiZu={() => setzeBaustelle(false)}
              beiAktualisieren={beiAktualisieren}
            />
          </Suspense>
        </div>
      )}
      {abgeschlossen && !entgleist ? (
        <Ankunft {...kopf} beiBahnhof={beiBahnhof} beiKarte={beiKarte} />
      ) : (
        <Streckenkopf {...kopf} />
      )}
      <Vorratsfeld spiel={spiel} quelle={quelle} beiAktualisieren={beiAktualisieren} />
      {entgleist ? (
        <Entgleisungsfeld
          spiel={spiel}
          quelle={quelle}
          beiZuruecksetzen={angaben.beiZuruecksetzen}
          beiAktualisieren={beiAktualisieren}
        />
      ) : (
        <Vorschau
          spiel={spiel}
          quelle={quelle}
          beiAktualisieren={beiAktualisieren}
          beiKarte={beiKarte}
          beiZeitung={beiZeitung}
          beiZuginfo={beiZuginfo}
          beiBaustelle={() => setzeBaustelle(true)}
        />
      )}
      <section className="hebelblock" aria-label="Steuerung">
        {indirekt && (
          <Handrad spiel={spiel} quelle={quelle} beiAktualisieren={beiAktualisieren} beiMotor={angaben.beiMotor} />
        )}
        <Regler {...hebel} beiGas={angaben.beiGas} beiAktualisieren={beiAktualisieren} />
        <Bremse {...hebel} beiBremse={angaben.beiBremse} beiMotor={angaben.beiMotor} />
      </section>
    </div>
  );
}
