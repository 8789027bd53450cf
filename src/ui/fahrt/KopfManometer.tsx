/*
 * Shows the boiler pressure as a round gauge. The dial is drawn by a memoised component that
 * depends on nominal pressure and size, while needle angle and spoken name are written into their
 * elements on the fast beat. Only a change of the nominal pressure or of the properties needs a
 * new dial.
 */
import { memo, type Ref } from "react";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { setzeDrehung, setzeName } from "./elementwerte.ts";
import { ATM_IN_BAR, druckSkalaAtm, druckStriche, druckUhrText, druckWinkel, punktAuf } from "./uhrmasse.ts";
import { ZEIGERFORM, Zifferblatt } from "./Zifferblatt.tsx";
import "./uhren.css";

/**
 * The default size of 78 lies below this, so it gets the small dial without the unit label.
 */
const KLEIN_UNTER_PX = 90;

interface Blattangaben {
  nenndruckBar: number;
  groesse: number;
  zeigerRef: Ref<SVGPathElement>;
}

/**
 * The memo pays off only while zeigerRef keeps its identity; a new ref at each render would redraw
 * the dial each time.
 */
const Druckblatt = memo(function Druckblatt({ nenndruckBar, groesse, zeigerRef }: Blattangaben) {
  const gross = groesse >= KLEIN_UNTER_PX;
  // The scale spans 270 degrees from -135 to 135, and bar is converted to atmospheres first. A
  // nominal pressure at three quarters of the scale lands at -135 + 202.5 = 67.5 degrees.
  const nennGrad = -135 + (270 * (nenndruckBar / ATM_IN_BAR)) / druckSkalaAtm(nenndruckBar);
  return (
    <Zifferblatt
      striche={druckStriche(nenndruckBar, gross)}
      zahlenRadius={gross ? 25 : 23}
      zahlenGrad={() => (gross ? 9 : 12)}
      strichGross={33}
      unten={<path className="uhr__marke" d={`M${punktAuf(nennGrad, 41)}L${punktAuf(nennGrad, 29)}`} />}
      oben={
        gross && (
          <text className="uhr__name" x="50" y="72">
            Atm.
          </text>
        )
      }
      zeiger={<path ref={zeigerRef} className="uhr__zeiger" d={ZEIGERFORM} />}
    />
  );
});

/** Kesseldruck im Kopf der Fahransicht; der Zeiger läuft, ohne dass neu gezeichnet wird. */
export function KopfManometer({ quelle, groesse = 78 }: { quelle: Anzeigequelle; groesse?: number }) {
  const nenndruckBar = nutzeAnzeige(quelle, "schnell", (stand) => stand.nenndruckBar);
  // Rounds the angle to fifths of a degree, 12.34 to 12.4, so that tiny pressure changes do not
  // move the needle.
  const zeiger = bindeAnzeigeAnElement<SVGPathElement, number>(
    quelle,
    "schnell",
    (stand) => Math.round(druckWinkel(stand.kesseldruckBar, nenndruckBar) * 5) / 5,
    setzeDrehung,
  );
  const uhr = bindeAnzeigeAnElement<HTMLDivElement, string>(
    quelle,
    "schnell",
    (stand) => druckUhrText(stand.kesseldruckBar, nenndruckBar),
    setzeName,
  );
  return (
    <div ref={uhr} className="uhr manometer" role="img" style={{ width: groesse, height: groesse }}>
      <Druckblatt nenndruckBar={nenndruckBar} groesse={groesse} zeigerRef={zeiger} />
    </div>
  );
}
