/*
 * Shows what a reward brought in as a toast for TOAST_MS. The first effect takes a reward into
 * local state when istNeueBelohnung accepts its key, which also marks it as announced. The second
 * effect starts the timer that clears this state.
 */
import { useEffect, useState } from "react";
import { type Anzeigequelle, nutzeAnzeige } from "../../start/anzeigequelle.ts";
import { liesBelohnung } from "../reisendenzeilen.ts";
import { istNeueBelohnung } from "./gezeigt.ts";
import { TOAST_MS } from "./toastzeit.ts";

/** Was das Aussteigen eingebracht hat. */
export function Belohnungstoast({ quelle }: { quelle: Anzeigequelle }) {
  const belohnung = nutzeAnzeige(quelle, "schnell", liesBelohnung);
  const [gezeigt, setzeGezeigt] = useState<typeof belohnung | null>(null);
  useEffect(() => {
    if (istNeueBelohnung(belohnung.schluessel)) setzeGezeigt(belohnung);
  }, [belohnung]);
  useEffect(() => {
    if (!gezeigt) return;
    const uhr = setTimeout(() => setzeGezeigt(null), TOAST_MS);
    // Without this cleanup the timer of an earlier toast would cut a newer one short.
    return () => clearTimeout(uhr);
  }, [gezeigt]);
  if (!gezeigt) return null;
  const { schluessel, summe, kopf, detail, gut } = gezeigt;
  return (
    <div key={schluessel} className={gut ? "toast" : "toast toast-schlecht"} role="status">
      <b>{summe}</b>
      <strong>{kopf}</strong>
      <span>{detail}</span>
    </div>
  );
}
