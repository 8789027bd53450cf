import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel";
import { startortVon } from "../../zug/bau/depotorte";
import { euroText } from "../../zug/grund/texte";
import { bahnhofsName } from "../../zug/netz/schluessel";
import { Knopf } from "../bausteine/Knopf";
import type { Fuehrerangaben } from "../start/ansichten";
import { Blase, Zielrahmen } from "./Blase";
import { type Rat, waehleRat } from "./ersteFahrt";
import { type Geschaeft, sucheErstesGeschaeft } from "./erstesGeschaeft";
import { type Fahrtlage, liesFahrtlage } from "./fahrtlage";
import { nutzeZielort } from "./nutzeZielort";

const SCHAUT_MS = 500;

const gleicherRat = (a: Rat | null, b: Rat | null) => a?.id === b?.id && a?.titel === b?.titel && a?.text === b?.text;

/** Das Geschäft steht fest, sobald der Zug zum ersten Mal im Bahnhof steht. */
function merkeGeschaeft(spiel: Spiel, { ort, ware }: Fahrtlage, bisher: Geschaeft | null | undefined) {
  return bisher === undefined && ort && ware === null ? sucheErstesGeschaeft(spiel) : bisher;
}

/** Wer sich gerade anderswo umsieht, wird nicht gestört: nur der Rückweg leuchtet. */
function Wegweiser({ ziel }: { ziel: string | undefined }) {
  const ort = nutzeZielort(ziel);
  return ort && <Zielrahmen ort={ort} />;
}

/** Führt durch die erste Fahrt. Jeder Zettel lässt sich schließen, und ohne ihn spielt es sich genauso. */
export function ErsteFahrtFuehrer({ spiel, quelle, modus }: Fuehrerangaben) {
  const [rat, setzeRat] = useState<Rat | null>(null);
  const [gesehen, setzeGesehen] = useState<readonly string[]>([]);
  useEffect(() => {
    let geschaeft: Geschaeft | null | undefined;
    let bisher: Rat | null = null;
    const schaue = () => {
      const lage = liesFahrtlage(spiel, quelle.jetzt(), modus);
      const schonGesucht = geschaeft !== undefined;
      geschaeft = merkeGeschaeft(spiel, lage, geschaeft);
      // Das Suchen dauert, und die Orte zu merken speichert das Spiel: Beides in einer Aufgabe hielte die Hebel auf.
      if (!schonGesucht && geschaeft !== undefined) {
        gleich = setTimeout(schaue);
        return;
      }
      // Wohin die Führung schickt, das soll auch in der Vorschau und auf der Karte so heißen.
      for (const ort of [geschaeft?.halt, lage.halt?.schluessel, spiel.strecke.zielBahnhof])
        if (ort) spiel.merkeOrt(ort);
      const neu = waehleRat(lage, geschaeft ?? null, bisher);
      bisher = neu;
      setzeRat((alt) => (gleicherRat(alt, neu) ? alt : neu));
    };
    // Auch nicht in der Aufgabe, in der die Ansicht entsteht.
    let gleich = setTimeout(schaue);
    const uhr = setInterval(schaue, SCHAUT_MS);
    return () => {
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
  const { id, ziel, neben, titel, text, gewinnEuro } = rat;
  if (gewinnEuro !== undefined) {
    return (
      <Blase key={modus} titel={titel} beiZu={beende}>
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
          <Knopf art="haupt" onClick={beende}>
            Verstanden
          </Knopf>
        </div>
      </Blase>
    );
  }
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
