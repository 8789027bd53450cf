/*
 * Draws a vertical lever for throttle or brake, with the demanded position and, if given, the real
 * effect. Input comes from the range element or from the grip; both go through melde, which snaps
 * the value and reports it only when the step changes. The way back runs past React: on each
 * change of the readings, the bound frame writes numbers, custom properties and the input value
 * straight into the elements. In display-only mode the grip carries the takeover instead of an
 * ordinary pull.
 */
import { type ReactNode, useRef } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { liesSperrgrund } from "./fahrtwerte.ts";
import { beschrifteHebel, type Hebelteilung, rasteEin, sprichHebel } from "./hebelwerte.ts";
import { nutzeHebelgriff, type Uebernahme } from "./uebernahme.ts";

interface Angaben extends Hebelteilung {
  quelle: Anzeigequelle;
  beschriftung: string;
  variante: "gas" | "bremse";
  /**
   * Falls back to variante when it is left out.
   */
  teil?: string;
  /** verlangter Stand und was Ventil oder Bremse wirklich tun, in Prozent */
  wert: (stand: Anzeigestand) => number;
  /**
   * Left out when there is no separate effect to show; the display then treats demand and effect
   * as equal.
   */
  wirkung?: (stand: Anzeigestand) => number;
  gesperrt: boolean;
  /**
   * The lever shows its value but the input is disabled; unlike gesperrt, the grip still works and
   * can take over the steering.
   */
  nurAnzeige: boolean;
  uebernahme: Uebernahme;
  links?: ReactNode;
  rechts?: ReactNode;
  beiAenderung: (prozent: number) => void;
}

/** Ein hellerer Balken zeigt, was verlangt ist, wenn der Hebel der Wirkung so weit voraus ist. */
const SOLL_AB = 1;
const UEBERNAHME_INFO =
  "Greifen und ziehen: du steuerst wieder selbst mit Gas und Bremse. Zurück zum Handrad unter Optionen › Spiel › Steuerung.";

/**
 * Number of intervals for the marks when the lever has no steps.
 */
const RASTEN = 2;
const SPERRE_ANZEIGE_MS = 8000;

/** Senkrechter Hebel im Schacht. Stand und Wirkung laufen, ohne dass neu gezeichnet wird. */
export function Hebel(angaben: Angaben) {
  const { quelle, beschriftung, variante, teil = variante, wert, wirkung, gesperrt, nurAnzeige, uebernahme } = angaben;
  const { stufen, zielKmh, links, rechts, beiAenderung } = angaben;
  const schild = useRef<HTMLSpanElement>(null);
  const schacht = useRef<HTMLDivElement>(null);
  const regler = useRef<HTMLInputElement>(null);
  // Reads the source at the time of the call, so the grip does not start from a value of the last
  // render.
  const holeWert = () => wert(quelle.jetzt());
  const melde = (prozent: number) => {
    // Both the new and the current value are snapped the same way before comparing. Small
    // movements within one step therefore send nothing to the game.
    const gerastet = rasteEin(prozent, stufen);
    if (gerastet !== rasteEin(holeWert(), stufen)) beiAenderung(gerastet);
  };
  // The takeover is passed on only in display-only mode; otherwise the hook gets undefined and has
  // nothing to take over.
  const griff = nutzeHebelgriff({
    uebernahme: nurAnzeige ? uebernahme : undefined,
    holeWert,
    beiWert: melde,
    // Der Ring gehört der Tastatur: Wer mit dem Finger zieht, hielte ihn für den Ring der Anleitung.
    beiGriff: () => regler.current?.focus({ preventScroll: true, focusVisible: false }),
  });
  const sperrgrund = nutzeAnzeige(quelle, "langsam", liesSperrgrund);
  const teilung = { stufen, zielKmh };

  // Der Rahmen meldet sich nach allem, was in ihm liegt: dann sind Schild, Schacht und Eingabe da.
  const rahmen = bindeAnzeigeAnElement<HTMLElement, string>(
    quelle,
    "schnell",
    (stand) => `${wert(stand)} ${wirkung ? wirkung(stand) : ""} ${stufen ?? ""} ${zielKmh ?? ""}`,
    () => {
      // The string from the selector only tells that something changed. The numbers are read
      // afresh here, so all writes below come from one and the same state.
      const stand = quelle.jetzt();
      const soll = wert(stand);
      // Stays undefined without wirkung, which is different from an effect of 0.
      const ist = wirkung && begrenze(wirkung(stand), 0, 100);
      const { zahl, einheit = "" } = beschrifteHebel(soll, teilung);
      // Relies on the order in the markup: first the number, then the unit. Swapping the two
      // elements would swap the texts.
      const [zahlfeld, einheitfeld] = schild.current?.children ?? [];
      // Compared before writing, so that an unchanged text leaves the document alone.
      if (zahlfeld && zahlfeld.textContent !== zahl) zahlfeld.textContent = zahl;
      if (einheitfeld && einheitfeld.textContent !== einheit) einheitfeld.textContent = einheit;
      const weg = schacht.current?.style;
      weg?.setProperty("--wert", String(soll / 100));
      // Without an effect the demand stands in, and both bars end at the same height.
      weg?.setProperty("--wirkung", String((ist ?? soll) / 100));
      // With a demand of 60 an effect of 59 sets the mark, an effect of 59.5 does not.
      weg?.setProperty("--voraus", ist !== undefined && soll >= ist + SOLL_AB ? "1" : "0");
      const eingabe = regler.current;
      if (!eingabe) return;
      const gerastet = String(rasteEin(soll, stufen));
      // The input is uncontrolled and starts at 0, so its position has to be carried along here.
      // Setting value by script triggers no change event, so this does not come back through
      // melde.
      if (eingabe.value !== gerastet) eingabe.value = gerastet;
      eingabe.setAttribute("aria-valuetext", sprichHebel(soll, ist, teilung));
    },
  );

  // There is one mark more than intervals: 4 steps give marks at 0, 25, 50, 75 and 100 percent, no
  // steps give 0, 50 and 100.
  const rasten = stufen ?? RASTEN;
  return (
    <div ref={rahmen} className={`hebel hebel--${variante}`} data-teil={teil}>
      <div className="hebel__kopf">
        <span>{beschriftung}</span>
        <span className="hebel__wert" ref={schild}>
          <b />
          <span className="masseinheit" />
        </span>
      </div>
      <div className="hebel__seite" data-seite="links">
        {links}
      </div>
      <div className="hebel__schacht" ref={schacht}>
        <span className="hebel__rasten" aria-hidden="true">
          {Array.from({ length: rasten + 1 }, (_, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: die Stelle ist die Raste
            <i key={i} style={{ bottom: `${(100 * i) / rasten}%` }} />
          ))}
        </span>
        <span className="hebel__rille" aria-hidden="true">
          <i className="hebel__soll" />
          <i className="hebel__wirkung" />
        </span>
        <span className="hebel__griff" aria-hidden="true" />
        <input
          ref={regler}
          type="range"
          min={0}
          max={100}
          step={stufen ? 100 / stufen : 1}
          defaultValue={0}
          aria-label={beschriftung}
          aria-orientation="vertical"
          disabled={gesperrt || nurAnzeige}
          onChange={(ereignis) => melde(Number(ereignis.currentTarget.value))}
        />
        {gesperrt ? (
          <span className="hebel__greifen" data-info={sperrgrund} data-info-druck={SPERRE_ANZEIGE_MS} />
        ) : (
          <span
            className="hebel__greifen"
            data-info-kopf={nurAnzeige ? `${beschriftung} selbst ziehen` : undefined}
            data-info={nurAnzeige ? UEBERNAHME_INFO : undefined}
            {...griff}
          />
        )}
      </div>
      <div className="hebel__seite" data-seite="rechts">
        {rechts}
      </div>
    </div>
  );
}
