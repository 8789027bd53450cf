/*
 * Lists the Güterwagen by art and Bremserhaus, with buttons to couple, uncouple, buy and sell. The
 * section is also a drop target: a wagon dragged here from the train is passed to beiAbhaengen,
 * and a row can itself be dragged away as a load for the train. Reasons in the depot answer apply
 * to all rows, while counts, prices and the reason against buying belong to the single angebot.
 * Results of the buttons go to beiErgebnis.
 */
import { useState } from "react";
import type { Gueterwagenangebot, Gueterwagendepot } from "../../spiel/depot/gueterwagen.ts";
import { ZU_WENIG_GELD } from "../../spiel/kasse.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { ganzeZahl, hundertstelZahl } from "../bausteine/zahlen.ts";
import { depotladung, type Wagenhandlung } from "./wagenhandlung.ts";
import { NUR_OHNE_BREMSERHAUS, WAGENART_FUER } from "./werterklaerung.ts";
import { GueterwagenBild } from "./ZugwagenBild.tsx";

interface Angaben extends Wagenhandlung {
  /**
   * Switches dragging in both directions; when false, drops are ignored and the buttons remain.
   */
  ziehbar: boolean;
  /** ein Wagen des Zuges wurde hierher gezogen */
  beiAbhaengen: (schluessel: string) => void;
}

export function GueterwagenAbschnitt({ spiel, beiErgebnis, ziehbar, beiAbhaengen }: Angaben) {
  // True while something is dragged over the section, which gives it the highlight class. Crossing
  // onto a child element also fires dragleave here, and the next dragover sets it again.
  const [ueber, setzeUeber] = useState(false);
  const depot = spiel.gueterwagenDepot();
  // A non-null reason blocks the action for all rows. Under the list, anhaengen is held back while
  // a hindernis exists, and abhaengen is left out when it merely repeats that text.
  const { hindernis, anhaengen, abhaengen, arten } = depot;
  return (
    <section
      className={ueber ? "karte wagen-ziel" : "karte"}
      aria-label="Güterwagen"
      onDragOver={(ereignis) => {
        if (!ziehbar) return;
        // The browser refuses a drop unless dragover is cancelled, so without this onDrop would
        // never run.
        ereignis.preventDefault();
        setzeUeber(true);
      }}
      onDragLeave={() => setzeUeber(false)}
      onDrop={(ereignis) => {
        if (!ziehbar) return;
        ereignis.preventDefault();
        // No dragleave follows a drop, so the highlight has to be removed by hand.
        setzeUeber(false);
        // Reads the same "text/plain" slot that the rows fill in onDragStart. The string is passed
        // on unchecked, so beiAbhaengen has to decide what it stands for.
        beiAbhaengen(ereignis.dataTransfer.getData("text/plain"));
      }}
    >
      <h3>Güterwagen</h3>
      <p className="leise">
        Ware fährt nur in eigenen Wagen. Abgehängte Wagen stehen in jedem Depot bereit; abhängen lassen sich nur leere.
        {ziehbar && " Wagen lassen sich in den Zug ziehen und aus ihm hierher zurück."}
      </p>
      <p className="leise">
        Wagen mit Bremserhaus bremsen mit. Ab Stufe 1 macht ein Bremser (Personal) ihre Bremsen stärker.
      </p>
      <ul className="gueterwagen">
        {arten.map((angebot) => (
          <Gueterwagen
            key={depotladung(angebot.art, angebot.bremserhaus)}
            {...{ spiel, beiErgebnis, ziehbar, depot, angebot }}
          />
        ))}
      </ul>
      {!hindernis && anhaengen && <p className="leise">{anhaengen}</p>}
      {abhaengen && abhaengen !== hindernis && <p className="leise">{abhaengen}</p>}
    </section>
  );
}

interface Wagenangaben extends Wagenhandlung {
  ziehbar: boolean;
  depot: Gueterwagendepot;
  angebot: Gueterwagenangebot;
}

/**
 * 10500 kg are divided to 10.5 before formatting.
 */
const tonnen = (kg: number) => `${hundertstelZahl(kg / 1000)} t`;

/**
 * One row for one pairing of art and Bremserhaus; each call to spiel passes both, since art alone
 * would not tell the two variants apart. The row can be dragged just when a wagon stands in the
 * depot and nothing speaks against coupling, the same test that enables the plus button.
 */
function Gueterwagen({ spiel, beiErgebnis, ziehbar, depot, angebot }: Wagenangaben) {
  // The three counts drive the buttons: leerAmZug of 0 blocks uncoupling even if loaded wagons are
  // on the train, and imDepot of 0 blocks both coupling and selling.
  const { art, bremserhaus, name, amZug, leerAmZug, imDepot } = angebot;
  const { anhaengen, abhaengen, verkaufen } = depot;
  // With 5 wagons on the train and 3 of them empty, 2 are loaded and the row reads "Am Zug 5 (2
  // beladen)". At 0 the bracket is left out.
  const beladen = amZug - leerAmZug;
  return (
    <li
      draggable={ziehbar && imDepot > 0 && anhaengen === null}
      onDragStart={({ dataTransfer }) => dataTransfer.setData("text/plain", depotladung(art, bremserhaus))}
    >
      <GueterwagenBild art={art} bremserhaus={bremserhaus} name={name} />
      <p>
        <b>{name}</b>
        {!bremserhaus && <span>für {WAGENART_FUER[art]}</span>}
        {bremserhaus && NUR_OHNE_BREMSERHAUS[art] && <span>nicht für {NUR_OHNE_BREMSERHAUS[art]}</span>}
        <span className="leise">
          {euroText(angebot.preisEuro)} · leer {tonnen(angebot.leerKg)} · trägt {tonnen(angebot.tragkraftKg)}
        </span>
        <span>
          Am Zug {amZug}
          {beladen > 0 && ` (${beladen} beladen)`} · im Depot {imDepot}
        </span>
      </p>
      <div className="wagenzaehler">
        <Knopf
          aria-label={`${name} abhängen`}
          disabled={abhaengen !== null || leerAmZug === 0}
          onClick={() => beiErgebnis(spiel.haengeGueterwagenArtAb(art, bremserhaus))}
        >
          −
        </Knopf>
        <output>{amZug}</output>
        <Knopf
          aria-label={`${name} anhängen`}
          disabled={anhaengen !== null || imDepot === 0}
          onClick={() => beiErgebnis(spiel.haengeGueterwagenAn(art, bremserhaus))}
        >
          +
        </Knopf>
      </div>
      <div className="tasten">
        <Knopf
          einmal
          disabled={angebot.kauf !== null}
          onClick={() => beiErgebnis(spiel.kaufeGueterwagen(art, bremserhaus))}
        >
          Kaufen ({ganzeZahl(angebot.preisEuro)} €)
        </Knopf>
        <Knopf
          einmal
          disabled={verkaufen !== null || imDepot === 0}
          onClick={() => beiErgebnis(spiel.verkaufeGueterwagen(art, bremserhaus))}
        >
          Verkaufen ({ganzeZahl(angebot.ruecknahmeEuro)} €)
        </Knopf>
        {angebot.kauf === ZU_WENIG_GELD && <span className="leise">{ZU_WENIG_GELD}</span>}
      </div>
    </li>
  );
}
