/*
 * Renders a live data sheet of the train together with the controls that act on it. A timer
 * replaces the Zuginfo snapshot held in state, and the block builders from zuginfotexte.ts turn
 * that snapshot into tables. Sicherung and Reisende read the game object directly while rendering,
 * so an action on it has to be followed by aktualisiere. Timer and action both end in a new render
 * of the whole view.
 */
import { useEffect, useState } from "react";
import type { Zuginfo } from "../../spiel/auskunft/zuginfo.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { SICHERUNG_EURO } from "../../zug/lok/elektro.ts";
import { HalteartWahl } from "../bahnhof/HalteartWahl.tsx";
import { Handlung } from "../bahnhof/Handlung.tsx";
import { ImZugListe } from "../bahnhof/ImZugListe.tsx";
import { Umstellkarten } from "../bahnhof/Umstellkarten.tsx";
import { Karte } from "../bausteine/Karte.tsx";
import { Reihenfolgefeld } from "../personal/Reihenfolgefeld.tsx";
import type { Zuginfoangaben } from "../start/ansichten.ts";
import { Wagentafel } from "./Wagentafel.tsx";
import { Wertetafel } from "./Wertetafel.tsx";
import {
  fahrtblock,
  gewichtsblock,
  hundertstelText,
  kesselblock,
  motorenblock,
  treibachsblock,
  untertitel,
  verderbblock,
  vorratsblock,
} from "./zuginfotexte.ts";
import "../bahnhof/bahnhof.css";
import "./zuginfo.css";

/**
 * Milliseconds between two snapshots; at 220 the figures are renewed about four and a half times a
 * second.
 */
const ZUGINFO_TAKT_MS = 220;

interface Handlungsangaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/**
 * spiel.steht drives both the lock and the detail text, so a locked button gives its reason and an
 * open one its price.
 */
function Sicherung({ spiel, aktualisiere }: Handlungsangaben) {
  return (
    <Karte titel="Sicherung">
      <p className="verlust">Durchgebrannt – zu viel Strom. Der Hauptschalter ist gefallen.</p>
      <Handlung
        name="Sicherung ersetzen"
        detail={
          spiel.steht
            ? `${hundertstelText(SICHERUNG_EURO)}\u00a0€, dann die Lok wieder anstellen`
            : "erst anhalten – in der Fahrt steigt niemand aufs Dach"
        }
        gesperrt={!spiel.steht}
        beiDruck={() => {
          // The call leaves the reference to spiel as it was, so React sees no change. Without
          // aktualisiere the card would stay until the next tick of the timer.
          spiel.sicherungErsetzen();
          aktualisiere();
        }}
      />
    </Karte>
  );
}

/**
 * The head count and halteart come from spiel at render time, not from the snapshot. With halteart
 * "leer" the half-sentence about seated passengers is left out.
 */
function Reisende({ spiel, aktualisiere }: Handlungsangaben) {
  return (
    <Karte titel="Reisende">
      <HalteartWahl spiel={spiel} aktualisiere={aktualisiere} />
      <p className="leise">
        {spiel.reisendeAnBord()} an Bord · gilt ab dem nächsten Halt
        {spiel.zustand.halteart !== "leer" && ", wer schon sitzt, fährt zu seinem Ziel"}
      </p>
      <ImZugListe spiel={spiel} />
    </Karte>
  );
}

/** Das Datenblatt des Zugs und was man an ihm stellen kann. */
export function Zuginfoansicht({ spiel }: Zuginfoangaben) {
  // The function form takes the first snapshot on mounting only, not on every render, and gives
  // the tables figures before the first tick.
  const [info, setzeInfo] = useState<Zuginfo>(() => spiel.zuginfo());
  // The number itself is never read; raising it is just the means to force a render.
  const [, setzeNr] = useState(0);
  // A different spiel ends the old timer and starts one for the new game. Without the cleanup the
  // timers would pile up and go on running after the view is closed.
  useEffect(() => {
    const takt = setInterval(() => setzeInfo(spiel.zuginfo()), ZUGINFO_TAKT_MS);
    return () => clearInterval(takt);
  }, [spiel]);
  const handlung = { spiel, aktualisiere: () => setzeNr((nr) => nr + 1) };
  const verderb = verderbblock(info);
  const { elektrik } = info;
  return (
    <section className="ansicht zuginfo" aria-labelledby="zuginfo-titel">
      <div className="ansicht-kopf">
        <h2 id="zuginfo-titel">Zuginformation</h2>
        <p>{untertitel(info)}</p>
      </div>
      <div className="zuginfo-spalten">
        <div className="spalte">
          {spiel.sicherungDurch && <Sicherung {...handlung} />}
          <Karte titel="Reihenfolge">
            <Reihenfolgefeld {...handlung} />
          </Karte>
          <Umstellkarten
            {...handlung}
            karte={(titel, inhalt) => (
              <Karte key={titel} titel={titel}>
                {inhalt}
              </Karte>
            )}
          />
          {spiel.sitzwagen().length > 0 && <Reisende {...handlung} />}
          <Wertetafel {...gewichtsblock(info)} />
          {info.gewicht.wagen.length > 0 && <Wagentafel wagen={info.gewicht.wagen} />}
          {verderb && <Wertetafel {...verderb} />}
        </div>
        <div className="spalte">
          <Wertetafel {...treibachsblock(info)} />
          <Wertetafel {...(elektrik ? motorenblock(elektrik) : kesselblock(info))} />
        </div>
        <div className="spalte">
          <Wertetafel {...vorratsblock(info)} />
          <Wertetafel {...fahrtblock(info)} />
        </div>
      </div>
    </section>
  );
}
