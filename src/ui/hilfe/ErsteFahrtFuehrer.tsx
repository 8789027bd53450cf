import { useEffect, useRef, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { startortVon } from "../../zug/bau/depotorte.ts";
import { eiligePause, naechsteAufgabe, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import type { Hilfeangaben } from "../start/ansichten.ts";
import { Blase, Zielrahmen } from "./Blase.tsx";
import { waehleRat } from "./ersteFahrt.ts";
import { liesFahrtlage } from "./fahrtlage.ts";
import { nutzeZielort } from "./nutzeZielort.ts";
import { type Abrechnung, gleicherRat, kennungVon, type Rat, teil } from "./rat.ts";
import { holeVorwissen, sucheVorwissen } from "./vorwissen.ts";

const SCHAUT_MS = 500;
/** So lange rechnet er am Stück: Auf den Zettel wartet der Spieler, aber er fährt auch schon. */
const SUCHT_MS = 12;

/** Wer sich gerade anderswo umsieht, wird nicht gestört: nur der Rückweg leuchtet. */
function Wegweiser({ ziel }: { ziel: string | undefined }) {
  const ort = nutzeZielort(ziel);
  return ort && <Zielrahmen ort={ort} />;
}

function Ertrag({ gewinnEuro, einnahmenEuro }: Abrechnung) {
  const euro = (betrag: number) => euroText(betrag).replace(",00", "");
  if (gewinnEuro > 0) return <p className="blase-gewinn">+{euro(gewinnEuro)}</p>;
  return <p className="blase-gewinn">{euro(einnahmenEuro)} eingenommen</p>;
}

function Ausblick({ spiel, reisende }: { spiel: Spiel; reisende: boolean }) {
  const { wagenImDepot } = spiel.zustand;
  return (
    <>
      <p>So geht es weiter:</p>
      <ul>
        {reisende ? (
          <li>
            <b>Güter:</b> Im Bahnhof kaufst du, was anderswo fehlt.
          </li>
        ) : (
          <li>
            <b>Reisende:</b>{" "}
            {wagenImDepot.length > 0
              ? `Ein Personenwagen gehört dir schon. Häng ihn im Depot in ${bahnhofsName(startortVon(spiel.zustand))} an.`
              : "Personenwagen kaufst du in jedem Bahnhof mit Depot, auch dort, wo du losgefahren bist."}
          </li>
        )}
        <li>
          <b>Ziele:</b> Auf der Karte wählst du, wohin es geht.
        </li>
        <li>
          <b>Aufträge:</b> Die in deiner Nähe stehen morgens in der Zeitung.
        </li>
      </ul>
    </>
  );
}

interface Schlussangaben {
  spiel: Spiel;
  rat: Rat & { abrechnung: Abrechnung };
  imFuehrerstand: boolean;
  beiZu: () => void;
}

/** Der letzte Zettel: was die Fahrt gebracht hat. Womit es weitergeht, steht im Führerstand erst auf Wunsch darauf. */
function Geschafft({ spiel, rat, imFuehrerstand, beiZu }: Schlussangaben) {
  const { titel, text, abrechnung } = rat;
  const [ganz, setzeGanz] = useState(!imFuehrerstand);
  return (
    <Blase titel={titel} neben={imFuehrerstand ? teil("vorschau") : undefined} beiZu={beiZu}>
      <Ertrag {...abrechnung} />
      <p>{text}</p>
      {ganz && <Ausblick spiel={spiel} reisende={abrechnung.reisende} />}
      <div className="tasten">
        <Knopf art="haupt" onClick={beiZu}>
          Verstanden
        </Knopf>
        {!ganz && (
          <Knopf art="text" onClick={() => setzeGanz(true)}>
            Und jetzt?
          </Knopf>
        )}
      </div>
    </Blase>
  );
}

/** Führt durch die erste Fahrt. Jeder Zettel lässt sich schließen, und ohne ihn spielt es sich genauso. */
export function ErsteFahrtFuehrer({ spiel, quelle, modus }: Hilfeangaben) {
  const [rat, setzeRat] = useState<Rat | null>(null);
  /** Was von selbst ging, kommt nicht wieder. */
  const [gelesen, setzeGelesen] = useState<readonly string[]>([]);
  /** So lange stand er schon da, ehe ein dringenderer kam: Danach fehlt nur noch der Rest. */
  const gezeigtMs = useRef(new Map<string, number>());
  /** Ein geschlossener Zettel bleibt zu, solange sein Grund derselbe ist. */
  const [zu, setzeZu] = useState("");
  /** Wer beim Suchen die Ansicht wechselt, soll keine zweite Suche beginnen. */
  const sucht = useRef(false);
  useEffect(() => {
    let bisher: Rat | null = null;
    let beendet = false;
    const suche = async () => {
      if (sucht.current) return;
      sucht.current = true;
      try {
        await rechneInScheiben(sucheVorwissen(spiel), eiligePause(SUCHT_MS));
      } finally {
        sucht.current = false;
      }
      await naechsteAufgabe();
      if (!beendet) schaue();
    };
    const schaue = () => {
      // Erst mit dem ersten Schritt einer Fahrt weiß das Spiel, dass der Zug im Bahnhof steht.
      if (spiel.zustand.reisezeit === 0) return;
      const stand = quelle.jetzt();
      const vorwissen = holeVorwissen(spiel);
      if (!vorwissen) {
        void suche();
        return;
      }
      const lage = liesFahrtlage(spiel, stand, modus, vorwissen);
      // Wohin die Führung schickt, das soll auch in der Vorschau und auf der Karte so heißen. Ein neuer Ort wird gleich
      // gesichert; darauf wartet der Zettel nicht.
      const { geschaeft, ankunft, halt } = lage;
      const orte = [geschaeft?.halt, ankunft?.schluessel, halt?.schluessel, spiel.strecke.zielBahnhof].filter(
        (ort) => ort != null,
      );
      setTimeout(() => spiel.merkeOrte(orte));
      const neu = waehleRat(lage, bisher);
      bisher = neu;
      setzeRat((alt) => (gleicherRat(alt, neu) ? alt : neu));
    };
    // Auch nicht in der Aufgabe, in der die Ansicht entsteht.
    const gleich = setTimeout(schaue);
    const uhr = setInterval(schaue, SCHAUT_MS);
    return () => {
      beendet = true;
      clearTimeout(gleich);
      clearInterval(uhr);
    };
  }, [spiel, quelle, modus]);

  const kennung = rat ? kennungVon(rat) : "";
  const dauerS = rat?.dauerS;
  useEffect(() => {
    setzeZu((alt) => (alt === kennung ? alt : ""));
    if (!dauerS) return;
    const vorherMs = gezeigtMs.current.get(kennung) ?? 0;
    const abMs = performance.now();
    const uhr = setTimeout(() => setzeGelesen((alt) => [...alt, kennung]), dauerS * 1000 - vorherMs);
    return () => {
      clearTimeout(uhr);
      gezeigtMs.current.set(kennung, vorherMs + performance.now() - abMs);
    };
  }, [kennung, dauerS]);

  if (!rat || zu === kennung || (dauerS && gelesen.includes(kennung))) return null;
  const beende = () => {
    spiel.ersteFahrtFertig();
    spiel.tutorialAbhaken();
  };
  const { regel, ziel, neben, titel, text, abrechnung } = rat;
  if (abrechnung) {
    const schluss = { spiel, rat: { ...rat, abrechnung }, imFuehrerstand: modus === "fahrt", beiZu: beende };
    return <Geschafft key={modus} {...schluss} />;
  }
  if (modus !== "fahrt" && modus !== "bahnhof" && rat.ansicht !== modus) return <Wegweiser ziel={ziel} />;
  const willkommen = regel === "willkommen";
  return (
    <Blase
      key={kennung}
      ziel={ziel}
      neben={neben}
      unterBild={willkommen}
      titel={haltZusammen(titel)}
      beiZu={() => setzeZu(kennung)}
    >
      <p>{haltZusammen(text)}</p>
      {willkommen && (
        <Knopf art="text" onClick={beende}>
          Ohne Anleitung spielen
        </Knopf>
      )}
    </Blase>
  );
}
