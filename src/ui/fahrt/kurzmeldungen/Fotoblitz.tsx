/*
 * Renders a flash element when beiFotoblitz reports a picture and removes it 450 ms after the last
 * report.
 */
import { useEffect, useState } from "react";
import { beiFotoblitz } from "../../fahrtenbuch/kartenmelder.ts";

const NACHLEUCHTEN_MS = 450;

/** Ein Blitz je Aufnahme; mehrere hintereinander leuchten, bis der letzte verglüht ist. */
export function Fotoblitz() {
  const [nr, setzeNr] = useState(0);
  useEffect(() => {
    let uhr: ReturnType<typeof setTimeout> | undefined;
    const beende = beiFotoblitz(() => {
      clearTimeout(uhr);
      // The rising number is also the key, so React mounts a fresh element for a repeated flash.
      setzeNr((alt) => alt + 1);
      uhr = setTimeout(() => setzeNr(0), NACHLEUCHTEN_MS);
    });
    return () => {
      clearTimeout(uhr);
      beende();
    };
  }, []);
  return nr > 0 && <i key={nr} className="fotoblitz" aria-hidden="true" />;
}
