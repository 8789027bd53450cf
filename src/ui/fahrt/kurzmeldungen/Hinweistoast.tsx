/*
 * Shows the current notice of the game as a toast and lets it vanish by timer. The notice passes
 * istNeuerHinweis once, is then kept in local state, and stays visible there even if the source
 * moves on to null.
 */
import { useEffect, useState } from "react";
import type { Hinweis } from "../../../spiel/auskunft/hinweis.ts";
import { haltZusammen } from "../../bausteine/umbruch.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../../start/anzeigequelle.ts";
import { istNeuerHinweis, teileAmZuginfo } from "./gezeigt.ts";
import { TOAST_MS } from "./toastzeit.ts";

interface Angaben {
  quelle: Anzeigequelle;
  beiZuginfo: () => void;
}

/** Was das Spiel gerade sagen will. */
export function Hinweistoast({ quelle, beiZuginfo }: Angaben) {
  const hinweis = nutzeAnzeige(quelle, "schnell", (stand) => stand.hinweis);
  const [gezeigt, setzeGezeigt] = useState<Hinweis | null>(null);
  useEffect(() => {
    if (istNeuerHinweis(hinweis)) setzeGezeigt(hinweis);
  }, [hinweis]);
  useEffect(() => {
    if (!gezeigt) return;
    // A long notice stays for 12 seconds instead of 6; a newer one cancels this timer first.
    const uhr = setTimeout(() => setzeGezeigt(null), gezeigt.lang ? 2 * TOAST_MS : TOAST_MS);
    return () => clearTimeout(uhr);
  }, [gezeigt]);
  if (!gezeigt) return null;
  const { nr, kopf, detail, art, zuginfo } = gezeigt;
  // "Siehe Zuginfo." splits into "Siehe " and ".", with the button in between. Without the word,
  // danach is null and the plain text is shown.
  const { davor, danach } = teileAmZuginfo(detail);
  const klasse = art === "info" ? "toast toast-hinweis" : "toast toast-hinweis toast-schlecht";
  return (
    <div key={nr} className={klasse} role="status">
      <b>{haltZusammen(kopf)}</b>
      {zuginfo && danach !== null ? (
        <span>
          {davor}
          <button type="button" onClick={beiZuginfo}>
            Zuginfo
          </button>
          {danach}
        </span>
      ) : (
        <span>{haltZusammen(detail)}</span>
      )}
    </div>
  );
}
