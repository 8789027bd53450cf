import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { LETZTES_BILD, MODELL_FEHLT } from "../../zug/welt3dNachrichten.ts";
import { gibtFehlerberichte, merkeBerichtsbild } from "../diagnose/berichtsbild.ts";
import { setzeWelt3dAnalyse } from "../diagnose/leistungsdaten.ts";
import { merkeFehlendesModell, setzeSichtbarkeitsPruefer, zaehleWelt3dLadung } from "../diagnose/welt3dLadung.ts";
import { meldeLadenFertig } from "../start/schonendeGrafik.ts";
import { bindeTaste } from "../start/tasten.ts";
import { type Brueckenlage, Welt3dBruecke } from "./welt3d/bruecke.ts";
import { nutzeNachhall } from "./welt3d/nachhall.ts";
import { weltadresse } from "./welt3d/weltadresse.ts";
import { hatLuftbremse, ladungstext } from "./welt3d/zugbild.ts";
import { streckentext } from "./welt3d/zustand3d.ts";
import "./welt3d.css";

/** Was die Seite zum Anfangen braucht; alles Weitere kommt als Nachricht. */
function adresse(spiel: Spiel): string {
  const { zustand } = spiel;
  return weltadresse({
    strecke: streckentext(spiel),
    pos: String(Math.round(zustand.streckePositionM)),
    lok: zustand.aktuellerZugtypName,
    ladung: ladungstext(zustand),
    luft: hatLuftbremse(spiel) ? "1" : "0",
  });
}

function Rahmen({ spiel, nimm }: { spiel: Spiel; nimm: (rahmen: HTMLIFrameElement) => void }) {
  const [ziel] = useState(() => adresse(spiel));
  return (
    <iframe
      // Hinter einer anderen Ansicht nimmt React die `ref` fort; der Rahmen steht noch und meldet sich.
      ref={(rahmen) => {
        if (rahmen) nimm(rahmen);
      }}
      className="welt3d__rahmen"
      title="Landschaft in 3D"
      src={ziel}
      onLoad={({ currentTarget }) => {
        zaehleWelt3dLadung();
        currentTarget.contentWindow?.addEventListener(MODELL_FEHLT, merkeFehlendesModell);
      }}
      tabIndex={-1}
    />
  );
}

/** Die Landschaft in 3D. Bis sie steht, und wenn sie ausfällt, zeigt sie den Ersatz. */
export function Welt3dAnsicht({ spiel, ersatz }: { spiel: Spiel; ersatz?: ReactNode }) {
  const rahmen = useRef<HTMLIFrameElement | null>(null);
  const [lage, setzeLage] = useState<Brueckenlage>("laedt");
  const [prozent, setzeProzent] = useState(0);
  const [anlauf, setzeAnlauf] = useState(0);
  const [bruecke] = useState(() => {
    const neue = new Welt3dBruecke(
      spiel,
      () => rahmen.current?.contentWindow,
      location.origin,
      () => {
        setzeLage(neue.lage);
        setzeProzent(Math.round(neue.anteil * 100));
        setzeAnlauf(neue.anlauf);
      },
    );
    return neue;
  });
  const deckung = () => (rahmen.current ? getComputedStyle(rahmen.current).opacity : "0");
  const ersatzDa = nutzeNachhall(lage !== "zeigt", () => deckung() === "1");
  const rahmenDa = nutzeNachhall(lage !== "fort", () => deckung() === "0");
  useEffect(() => {
    if (lage !== "laedt") meldeLadenFertig();
  }, [lage]);
  // Nur hier erreicht sie noch, was der Rahmen enthält.
  useLayoutEffect(
    () => () => {
      if (gibtFehlerberichte())
        rahmen.current?.contentWindow?.dispatchEvent(new CustomEvent(LETZTES_BILD, { detail: merkeBerichtsbild }));
      bruecke.verbirg();
      // Die Tasten gehören jetzt der anderen Ansicht.
      if (document.activeElement === rahmen.current) {
        rahmen.current?.blur();
        window.focus();
      }
    },
    [bruecke],
  );
  bindeTaste("seite", () => bruecke.taste("v"));
  bindeTaste("licht", () => bruecke.taste("l"));

  useEffect(() => {
    window.addEventListener("message", bruecke.nimm);
    bruecke.beginne();
    setzeSichtbarkeitsPruefer(() => bruecke.istZuSehen);
    setzeWelt3dAnalyse(() => bruecke.frageAnalyse());
    return () => {
      setzeWelt3dAnalyse(null);
      meldeLadenFertig();
      // Hinter einer anderen Ansicht lädt die Landschaft weiter, beginnt von vorn oder gibt auf: Auch das zählt.
      if (!rahmen.current?.isConnected) window.removeEventListener("message", bruecke.nimm);
      bruecke.ruhe();
    };
  }, [bruecke]);

  // Ansichtskarten gibt es erst mit der Landschaft; ihr Programm muss den Start nicht aufhalten.
  useEffect(() => {
    if (lage !== "zeigt") return;
    const aufnahme = import("../fahrtenbuch/kartenaufnahme.ts").then(
      ({ starteKartenaufnahme }) => starteKartenaufnahme(spiel, (breite, was) => bruecke.frageBild(breite, was)),
      () => undefined,
    );
    return () => void aufnahme.then((beende) => beende?.());
  }, [spiel, bruecke, lage]);

  return (
    <div className="welt3d" data-lage={lage}>
      {ersatzDa && ersatz}
      {lage === "laedt" && (
        <p className="welt3d__laden" role="status">
          Landschaft entsteht … {prozent}&nbsp;%
        </p>
      )}
      {rahmenDa && (
        // Gibt die Landschaft auf und versucht es später wieder, steht der Zug vielleicht schon anderswo.
        <Rahmen
          key={anlauf}
          spiel={spiel}
          nimm={(neuer) => {
            rahmen.current = neuer;
          }}
        />
      )}
    </div>
  );
}
