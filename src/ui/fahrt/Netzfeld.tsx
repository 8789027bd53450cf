/*
 * Shows current, voltage and consumption for an electric engine, or the reason why no power flows.
 * A null reading draws nothing.
 */
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { liesNetzfeld } from "./fahrtwerte.ts";
import { breite, Pegelfeld, Rate } from "./Pegel.tsx";

/**
 * Used only when there is wire overhead but the engine is off the supply; a raised bow then means
 * the engine is switched off.
 */
const BUEGEL = { bewegt: "Bügel bewegt sich", unten: "Bügel unten", oben: "abgestellt" } as const;
/**
 * Keeps a sliver of bar visible on the supply: an anteil of 0 still draws 4.0 %, while off the
 * supply the bar is 0.
 */
const MINDESTENS = 0.04;

/** Strom aus dem Fahrdraht statt Wasser und Kohle. */
export function Netzfeld({ quelle }: { quelle: Anzeigequelle }) {
  const netz = nutzeAnzeige(quelle, "schnell", liesNetzfeld);
  if (!netz) return null;
  const { amNetz, fahrdraht, buegel, stromA, spannungV, rueck, anteil, rate, rateEinheit } = netz;
  return (
    <Pegelfeld
      art="strom"
      name={amNetz ? "Lok am Netz" : "Kein Strom"}
      wert={
        <>
          {stromA} <span className="masseinheit">A</span>
        </>
      }
      balken={<i style={breite(amNetz ? Math.max(MINDESTENS, anteil) : 0)} />}
      fuss={
        amNetz ? (
          <>
            <Rate zeichen={rueck ? "+" : "-"} rate={rate} rateEinheit={rateEinheit} rateEinheiten={["kWh", "Wh"]} /> ·{" "}
            {spannungV} V
          </>
        ) : fahrdraht ? (
          BUEGEL[buegel]
        ) : (
          "kein Fahrdraht"
        )
      }
    />
  );
}
