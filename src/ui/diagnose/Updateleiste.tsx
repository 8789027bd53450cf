/*
 * Shows the progress of an app update and, if it failed, the reason. The updater changes one
 * shared object that React does not watch, so a copy is taken four times a second.
 */
import { type CSSProperties, useEffect, useState } from "react";
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";
import { updatestand } from "./aktualisierer.ts";
import "./diagnose.css";

const TAKT_MS = 250;
const mb = zahlenformat("de-DE", { minimumFractionDigits: 1, maximumFractionDigits: 1 });

export function ladetext(geladen: number, gesamt: number): string {
  if (gesamt <= 0) return "Update wird vorbereitet …";
  return `Update wird geladen – ${mb(geladen / 1e6)} von ${mb(gesamt / 1e6)} MB`;
}

/** Liegt über allem, solange die App sich erneuert, und sagt, wenn es nicht ging. */
export function Updateleiste() {
  // The copy matters: handing React the same object again would not trigger a render.
  const [{ laeuft, geladen, gesamt, fehler }, setzeStand] = useState({ ...updatestand });
  const [weggeklickt, setzeWeggeklickt] = useState("");
  useEffect(() => {
    const takt = setInterval(() => setzeStand({ ...updatestand }), TAKT_MS);
    return () => clearInterval(takt);
  }, []);

  if (laeuft) {
    // 12.3 of 50 MB give 0.246, a bar of 24.6%. An unknown total of 0 gives an empty bar instead
    // of a division by zero.
    const anteil = gesamt > 0 ? Math.min(1, geladen / gesamt) : 0;
    return (
      <div className="updateleiste" role="status" style={{ "--anteil": `${anteil * 100}%` } as CSSProperties}>
        <p>{ladetext(geladen, gesamt)}</p>
        <i />
      </div>
    );
  }
  // Closing remembers the error text, so a different error still appears.
  if (!fehler || fehler === weggeklickt) return null;
  return (
    <div className="updateleiste updateleiste-fehler" role="alert">
      <p>Update fehlgeschlagen: {fehler}</p>
      <button type="button" aria-label="Schließen" onClick={() => setzeWeggeklickt(fehler)}>
        ✕
      </button>
    </div>
  );
}
