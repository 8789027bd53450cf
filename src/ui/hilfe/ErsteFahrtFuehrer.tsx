import { useEffect, useRef, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { startortVon } from "../../zug/bau/depotorte.ts";
import { naechsteAufgabe, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import type { Fuehrerangaben } from "../start/ansichten.ts";
import { Blase, Zielrahmen } from "./Blase.tsx";
import { type Rat, waehleRat } from "./ersteFahrt.ts";
import { type Geschaeft, sucheGeschaeftInSchritten } from "./erstesGeschaeft.ts";
import { liesFahrtlage } from "./fahrtlage.ts";
import { nutzeZielort } from "./nutzeZielort.ts";

const SCHAUT_MS = 500;

const gleicherRat = (a: Rat | null, b: Rat | null) => a?.id === b?.id && a?.titel === b?.titel && a?.text === b?.text;

/** Wer sich gerade anderswo umsieht, wird nicht gestört: nur der Rückweg leuchtet. */
function Wegweiser({ ziel }: { ziel: string | undefined }) {
  const ort = nutzeZielort(ziel);
  return ort && <Zielrahmen ort={ort} />;
}

/** Der letzte Zettel: was die Fahrt gebracht hat und womit es weitergeht. */
function Geschafft({ spiel, rat, beiZu }: { spiel: Spiel; rat: Rat; beiZu: () => void }) {
  const { titel, text, gewinnEuro = 0 } = rat;
  return (
    <Blase titel={titel} beiZu={beiZu}>
      {gewinnEuro > 0 && <p className="blase-gewinn">+{euroText(gewinnEuro).replace(",00", "")}</p>}
      <p>{text}</p>
      <ul>
        <li>
          <b>Reisende:</b>{" "}
          {spiel.zustand.wagenImDepot.length > 0
            ? `Ein Personenwagen gehört dir schon. Häng ihn im Depot in ${bahnhofsName(startortVon(spiel.zustand))} an.`
            : "Personenwagen kaufst du in jedem Bahnhof mit Depot, auch dort, wo du losgefahren bist."}
        </li>
        <li>
          <b>Ziele:</b> Auf der Karte wählst du, wohin es geht.
        </li>
        <li>
          <b>Aufträge:</b> Die besten stehen morgens in der Zeitung.
        </li>
      </ul>
      <div className="tasten">
        <Knopf art="haupt" onClick={beiZu}>
          Verstanden
        </Knopf>
      </div>
    </Blase>
  );
}

/** Führt durch die erste Fahrt. Jeder Zettel lässt sich schließen, und ohne ihn spielt es sich genauso. */
export function ErsteFahrtFuehrer({ spiel, quelle, modus }: Fuehrerangaben) {
  const [rat, setzeRat] = useState<Rat | null>(null);
  const [gesehen, setzeGesehen] = useState<readonly string[]>([]);
  /** Mit dem Bahnhof, für den es gilt. Auch nach dem Kauf sagt es noch, wohin mit der Ware. */
  const fund = useRef<{ ort: string; geschaeft: Geschaeft | null } | null>(null);
  useEffect(() => {
    let bisher: Rat | null = null;
    let sucht = false;
    let beendet = false;
    /** Im selben Bahnhof bleibt es dabei: Es zu suchen dauert. */
    const sucheGeschaeft = async (ort: string) => {
      if (sucht) return;
      sucht = true;
      fund.current = { ort, geschaeft: await rechneInScheiben(sucheGeschaeftInSchritten(spiel)) };
      sucht = false;
      await naechsteAufgabe();
      if (!beendet) schaue();
    };
    const schaue = () => {
      const lage = liesFahrtlage(spiel, quelle.jetzt(), modus);
      if (lage.ort && lage.ware === null && fund.current?.ort !== lage.ort) {
        void sucheGeschaeft(lage.ort);
        return;
      }
      const geschaeft = fund.current?.geschaeft ?? null;
      // Wohin die Führung schickt, das soll auch in der Vorschau und auf der Karte so heißen. Ein neuer Ort wird gleich
      // gesichert; darauf wartet der Zettel nicht.
      const orte = [geschaeft?.halt, lage.halt?.schluessel, spiel.strecke.zielBahnhof].filter((ort) => ort != null);
      setTimeout(() => spiel.merkeOrte(orte));
      const neu = waehleRat(lage, geschaeft, bisher);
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

  const { id: offen, dauerS } = rat ?? {};
  useEffect(() => {
    if (!offen || !dauerS) return;
    const uhr = setTimeout(() => setzeGesehen((alt) => [...alt, offen]), dauerS * 1000);
    return () => clearTimeout(uhr);
  }, [offen, dauerS]);

  if (!rat || gesehen.includes(rat.id)) return null;
  const beende = () => {
    spiel.ersteFahrtFertig();
    spiel.tutorialAbhaken();
  };
  const { id, ziel, neben, titel, text } = rat;
  if (rat.gewinnEuro !== undefined) return <Geschafft key={modus} spiel={spiel} rat={rat} beiZu={beende} />;
  if (modus !== "fahrt" && modus !== "bahnhof") return <Wegweiser ziel={ziel} />;
  return (
    <Blase key={id} ziel={ziel} neben={neben} titel={titel} beiZu={() => setzeGesehen([...gesehen, id])}>
      <p>{text}</p>
      {id === "willkommen" && (
        <Knopf art="text" onClick={beende}>
          Ohne Anleitung spielen
        </Knopf>
      )}
    </Blase>
  );
}
