/*
 * Rates the wind as the train feels it and draws it beside its kind, speed and origin. Once a
 * direction for the 3D landscape is known, an arrow takes the place of the flag. In still air
 * neither is drawn, and the speed is left out as well.
 */
import { useSyncExternalStore } from "react";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { bewerteWind, WINDARTEN, zeichneFahne, zeichneWindpfeil } from "./wind.ts";
import { abonniereWindrichtung3d, holeWindrichtung3d } from "./windrichtung3d.ts";

/** Der Wind als Fahne; über der 3D-Landschaft als Pfeil, der auf ihrem Boden liegt. */
export function Windfahne({ quelle }: { quelle: Anzeigequelle }) {
  const wind = nutzeAnzeige(quelle, "langsam", (stand) =>
    bewerteWind(stand.windKmh, stand.windRichtungGrad, stand.gegenwindMs, stand.fahrtNachRechts),
  );
  // `useSyncExternalStore` compares snapshots by identity, so `holeWindrichtung3d` has to return
  // the same value until the direction changes.
  const richtung3d = useSyncExternalStore(abonniereWindrichtung3d, holeWindrichtung3d);
  const still = wind.art === "still";
  // The comparison with `null` is deliberate in effect: a direction of 0 would still count as
  // known.
  const mitPfeil = richtung3d !== null && !still;
  // Flag and arrow exclude each other through `mitPfeil`. In still air both are `false`, and the
  // svg keeps its place but stays empty.
  const fahne = !still && !mitPfeil && zeichneFahne(wind);
  const pfeil = mitPfeil && zeichneWindpfeil(richtung3d, wind.kmh);
  const name = `Wind aus ${wind.aus}`;
  return (
    <div className="wind" data-info={name}>
      <svg viewBox="-16 -12 40 26" role="img" aria-label={name}>
        {fahne && (
          <>
            <path className="wind__stange" d="M4-10V13" />
            <polygon className="wind__fahne" points={fahne.fahne} />
            <polygon className="wind__streifen" points={fahne.streifen} />
          </>
        )}
        {pfeil && (
          <>
            <polygon className="wind__schatten" points={pfeil.schatten} />
            <polygon className="wind__pfeil" points={pfeil.pfeil} />
          </>
        )}
      </svg>
      <span>
        <span className="wind__art">{WINDARTEN[wind.art]}</span>
        {!still && (
          <>
            <b>{wind.kmh}</b> <span className="masseinheit">km/h {wind.aus}</span>
          </>
        )}
      </span>
    </div>
  );
}
