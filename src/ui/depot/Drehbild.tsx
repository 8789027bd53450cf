// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useMemo, useRef, useState } from "react";
import type { Farbmodell } from "../../zug/lok/farbtabelle.ts";
import { hatLok3d } from "../../zug/lok/lokModelle.ts";
import { Lokbild } from "../bausteine/Fahrzeugbild.tsx";
import type { Lokvorschau, Vorschaustand } from "./lokDreh.ts";
import "./drehbild.css";

interface Angaben {
  zugtyp: string;
  /** nur der Schatten einer Lok, die der Spieler noch nicht kennt */
  umriss?: boolean;
  /** Länge eines angebauten Schneepflugs; 0 ohne */
  pflugM?: number;
  farbmodell?: Farbmodell | null;
  lokName?: string;
  umbau?: boolean;
  /** dreht sich, solange der Zeiger über ihrer Karte steht */
  drehen?: boolean;
}

/**
 * "wartet" shows the waiting text, "bereit" leaves the canvas alone, "fehlt" puts the Lokbild in
 * its place.
 */
type Lage = "wartet" | "bereit" | "fehlt";

/**
 * Ties a Lokvorschau to the canvas for as long as zugtyp and drehen stay the same. Changes of
 * paint, name, plough or Umbau go to the running preview through setze instead of building it
 * again.
 */
function nutzeVorschau(stand: Vorschaustand, drehen: boolean) {
  const leinwand = useRef<HTMLCanvasElement>(null);
  const vorschau = useRef<Lokvorschau | null>(null);
  // Loading is asynchronous, so the stand may change meanwhile; the ref lets zeige start with the
  // newest one instead of the one captured when loading began.
  const letzterStand = useRef(stand);
  const [lage, setzeLage] = useState<Lage>("wartet");
  const { zugtyp } = stand;

  // Must stand before the loading effect so that the ref is current when that one runs. On a
  // change of zugtyp React runs the old cleanup first, so vorschau is null here and the old
  // preview is not given the new stand.
  useEffect(() => {
    letzterStand.current = stand;
    vorschau.current?.setze(stand);
  }, [stand]);

  useEffect(() => {
    const flaeche = leinwand.current;
    setzeLage(hatLok3d(zugtyp) ? "wartet" : "fehlt");
    if (!flaeche || !hatLok3d(zugtyp)) return;
    // One signal ends everything this effect started: the pointer listeners, late callbacks and an
    // import still under way.
    const ende = new AbortController();
    const { signal } = ende;
    // Returns a callback that does nothing once the effect has been cleaned up, so an old preview
    // cannot overwrite the lage of its successor.
    const melde = (neu: Lage) => () => signal.aborted || setzeLage(neu);
    // The pointer is watched on the whole enclosing card or dialog; without one the canvas itself
    // serves.
    const karte = flaeche.closest("article, li, dialog, .dialog") ?? flaeche;
    if (drehen) {
      karte.addEventListener("pointerenter", () => vorschau.current?.drehe(true), { signal });
      karte.addEventListener("pointerleave", () => vorschau.current?.drehe(false), { signal });
    }
    // Loaded on demand, so the preview code is fetched when a Lok with a 3D model is first shown.
    // A pointerenter during loading finds no preview yet, which is why :hover is tested again
    // afterwards.
    import("./lokDreh.ts").then(({ zeige }) => {
      if (signal.aborted) return;
      vorschau.current = zeige(flaeche, letzterStand.current, melde("bereit"), melde("fehlt"));
      if (!vorschau.current) setzeLage("fehlt");
      else if (drehen && karte.matches(":hover")) vorschau.current.drehe(true);
    }, melde("fehlt"));
    return () => {
      ende.abort();
      vorschau.current?.weg();
      vorschau.current = null;
    };
  }, [zugtyp, drehen]);

  return { leinwand, lage };
}

/** Das Modell einer Lok auf ihrer Karte; kommt es nicht, ihr Seitenriss. */
export function Drehbild({ zugtyp, umriss = false, pflugM = 0, umbau = false, drehen = false, ...rest }: Angaben) {
  // For an umriss both paint and name are dropped, so the shadow gives nothing away.
  const farbmodell = (!umriss && rest.farbmodell) || null;
  const lokName = (!umriss && rest.lokName) || "";
  const { id, glanz } = farbmodell ?? {};
  // Depends on id and glanz rather than on the farbmodell object, since the parent may pass a new
  // object with the same content on each render. Without this the preview would be set again each
  // time.
  const stand = useMemo(
    () => ({ zugtyp, farbmodell: id ? { id, glanz } : null, lokName, pflug: pflugM > 0, umbau }),
    [zugtyp, id, glanz, lokName, pflugM, umbau],
  );
  const { leinwand, lage } = nutzeVorschau(stand, drehen && !umriss);
  return (
    <span className={umriss ? "drehbild drehbild-umriss" : "drehbild"} data-lage={lage} aria-hidden="true">
      <canvas ref={leinwand} />
      {lage === "wartet" && !umriss && <span className="leise">Bitte warten</span>}
      {lage === "fehlt" && (
        <Lokbild lok={zugtyp} umriss={umriss} lokName={lokName} pflugM={pflugM} farbmodell={farbmodell} />
      )}
    </span>
  );
}
