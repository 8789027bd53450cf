/*
 * Gives the driver a target speed through a wheel, a stop button and a switch for driving on to
 * the next halt. Dragging and other wheel input run through the rotation hook, which calls setze;
 * setze writes the target into the game and asks for a refresh, and the readings bring the result
 * back. While the engine is not ready, the two engine panels appear beside the wheel. Flash and
 * blink are local state and follow only a switch that really changed something.
 */
import { useEffect, useRef, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { zehntelText } from "./anzeigewerte.ts";
import { Fahrweise } from "./Fahrweise.tsx";
import { gleicherSchluessel, liesHandrad } from "./fahrtwerte.ts";
import { GRAD_JE_KMH, haltknopfInfo, haltknopfName } from "./handradwerte.ts";
import { Motorfeld } from "./Motorfeld.tsx";
import { liesMotorfeld } from "./motorfolge.ts";
import { Radbild } from "./Radbild.tsx";
import { nutzeRaddrehung } from "./raddrehung.ts";

interface Angaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  beiAktualisieren: () => void;
  beiMotor: () => void;
}

const DOPPELDRUCK_MS = 600;
const AUF_NULL = "Stellt das Rad auf null – der Zug hält an und bleibt stehen.";
const RAD_INFO =
  "Rechts drehen: mehr Tempo, links weniger, über null hinaus rückwärts. Eine Umdrehung sind 10 km/h, das Mausrad 0,5 je Raste.";

interface Blitz {
  art: "an" | "aus";
  /**
   * Serves as the element key, so each new flash mounts afresh and its animation starts from the
   * beginning.
   */
  nr: number;
}

/** Der Lokführer fährt; hier bekommt er sein Tempo. */
export function Handrad({ spiel, quelle, beiAktualisieren, beiMotor }: Angaben) {
  const werte = nutzeAnzeige(quelle, "schnell", liesHandrad);
  const { sollKmh, grenzeKmh, pendelKmh, fahrweise, gesperrt, bisHaltDa, bisHaltAn } = werte;
  const { anzeige, abstellS } = nutzeAnzeige(quelle, "schnell", liesMotorfeld, gleicherSchluessel);
  const { steht, motorAn, sequenzLaeuft, ausgeloest } = anzeige;
  // Ohne Dampf nützt das Rad nichts: dann steht neben ihm, wie die Lok angeht.
  const ruht = !gesperrt && (sequenzLaeuft || ausgeloest !== undefined || (steht && !motorAn));
  // Offers shutting down only at a standstill with the target at zero and no drive to the next
  // halt. It excludes ruht, so the right engine panel is not drawn twice.
  const abstellbar = !gesperrt && !ruht && steht && sollKmh === 0 && !bisHaltAn;
  const rad = useRef<HTMLDivElement>(null);
  // Minus infinity lets the first press through, however soon after page load it comes.
  const zuletzt = useRef(Number.NEGATIVE_INFINITY);
  const [blitz, setzeBlitz] = useState<Blitz | null>(null);
  // Counts the blinks instead of holding a flag: the number is the key of the speed readout, so a
  // second blink restarts the animation. Zero means no blink.
  const [blinkt, setzeBlinkt] = useState(0);
  // Die Fahransicht bleibt bestehen, wenn der Spieler sie verlässt: Beim nächsten Besuch blinkt nichts von früher.
  useEffect(
    () => () => {
      // Runs as a cleanup only, when the effect is torn down; nothing happens on entry.
      setzeBlitz(null);
      setzeBlinkt(0);
    },
    [],
  );
  // The wheel is locked to the player also while the driver turns it himself. The stop button does
  // not use this value and so stays available during that drive.
  const zu = gesperrt || bisHaltAn;
  const setze = (kmh: number) => {
    spiel.setzeSollTempo(kmh);
    beiAktualisieren();
  };
  // Here kmh is the value to draw, which the hook supplies; sollKmh is the target the game holds.
  // Text, angle and slider value use kmh, the buttons judge by sollKmh.
  const { kmh, zieht, eingaben } = nutzeRaddrehung({ spiel, rad, sollKmh, gesperrt: zu, setze, beiAktualisieren });

  const halteAn = () => {
    // The drive to the next halt is ended first, and only then does the target go to zero. This
    // order keeps the zero from being set while that drive is still in charge.
    if (bisHaltAn) spiel.schalteBisHalt(false);
    setze(0);
  };
  const schalteBisHalt = () => {
    const jetzt = performance.now();
    // Swallows the second half of a double press, which would undo the first. After a press at
    // 1000 ms, one at 1400 is ignored and one at 1600 counts; an ignored press does not extend the
    // wait.
    if (jetzt - zuletzt.current < DOPPELDRUCK_MS) return;
    zuletzt.current = jetzt;
    // Asks the game directly and not the subscribed reading, which may be older than this press.
    const war = spiel.bisHaltKnopf().an;
    spiel.schalteBisHalt(!war);
    beiAktualisieren();
    // Asked again because switching can fail to take effect; then neither flash nor blink is
    // shown.
    const ist = spiel.bisHaltKnopf().an;
    if (ist === war) return;
    setzeBlitz((alt) => ({ art: ist ? "an" : "aus", nr: (alt?.nr ?? 0) + 1 }));
    // Blinks only on switching off, when the wheel goes back to the player.
    if (!ist) setzeBlinkt((mal) => mal + 1);
  };

  // Builds one engine panel. Both sides are used while the engine rests, the right one alone for
  // shutting down.
  const motor = (seite: "links" | "rechts") => (
    <Motorfeld
      seite={seite}
      anzeige={anzeige}
      schritte={spiel.lauf.sequenzSchritte}
      abstellS={abstellS}
      beiMotor={beiMotor}
    />
  );
  const text = zehntelText(kmh);
  // Judged by the text as well: a tiny negative value that reads 0,0 is not called backwards.
  const rueckwaerts = text !== "0,0" && kmh < 0;
  return (
    <div className="handrad" data-teil="handrad" data-ruht={ruht || undefined}>
      <div
        ref={rad}
        className="handrad__rad"
        role="slider"
        tabIndex={zu ? -1 : 0}
        aria-label="Tempo am Handrad"
        aria-disabled={zu}
        aria-valuemin={-grenzeKmh}
        aria-valuemax={grenzeKmh}
        aria-valuenow={aufZehntel(kmh)}
        aria-valuetext={`${text} km/h${rueckwaerts ? " rückwärts" : ""}`}
        data-zieht={zieht || undefined}
        data-info-kopf="Handrad"
        data-info={bisHaltAn ? "Der Lokführer dreht es gerade selbst – bis zum nächsten Halt." : RAD_INFO}
        {...eingaben}
      >
        <svg viewBox="0 0 200 200" aria-hidden="true">
          <g className="handrad__dreh" style={{ transform: `rotate(${kmh * GRAD_JE_KMH}deg)` }}>
            <Radbild />
          </g>
          <path className="handrad__marke" d="M92 0h16l-8 13z" />
        </svg>
      </div>
      {ruht && (
        <div className="handrad__motor">
          {motor("links")}
          {motor("rechts")}
        </div>
      )}
      <div className={bisHaltAn ? "handrad__ziel handrad__ziel--lokfuehrer" : "handrad__ziel"} data-teil="handrad-ziel">
        <span className="pultmarke">{rueckwaerts ? "Ziel rückwärts" : "Ziel"}</span>
        <b key={blinkt} className={blinkt > 0 && !bisHaltAn ? "blinkt" : undefined}>
          {text}
        </b>
        <span className="masseinheit">km/h{pendelKmh > 0 && Math.abs(kmh) > 0 && ` ±${zehntelText(pendelKmh)}`}</span>
        {Math.abs(kmh) > grenzeKmh && <span className="handrad__grenze">Lok: max. {grenzeKmh}</span>}
      </div>
      <div className="handrad__tasten">
        {abstellbar && motor("rechts")}
        <button
          type="button"
          className="pulttaste pulttaste--halt"
          aria-label="Anhalten"
          data-info-kopf="Anhalten"
          data-info={bisHaltAn ? `${AUF_NULL} Die Fahrt bis zum Halt ist dann aus.` : AUF_NULL}
          disabled={gesperrt || (sollKmh === 0 && !bisHaltAn)}
          onClick={halteAn}
        >
          <svg viewBox="0 0 24 24" aria-hidden="true">
            <path d="M5 5h14v14H5z" />
          </svg>
        </button>
        {bisHaltDa && (
          <button
            type="button"
            className="pulttaste pulttaste--bishalt"
            aria-label={haltknopfName(werte)}
            aria-pressed={bisHaltAn}
            data-geht={werte.bisHaltGeht || undefined}
            data-info-kopf="Fahre bis zum nächsten Halt"
            data-info={haltknopfInfo(werte)}
            disabled={gesperrt && !bisHaltAn}
            onClick={schalteBisHalt}
          >
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="M2 8.500h9V4l7 6-7 6v-4.500H2zM19 3h3v14h-3zM2 19h20v2.500H2z" />
            </svg>
            {blitz && (
              <i
                key={blitz.nr}
                className={`handrad__blitz handrad__blitz--${blitz.art}`}
                onAnimationEnd={() => setzeBlitz(null)}
              />
            )}
          </button>
        )}
      </div>
      <Fahrweise spiel={spiel} fahrweise={fahrweise} beiAktualisieren={beiAktualisieren} />
    </div>
  );
}
