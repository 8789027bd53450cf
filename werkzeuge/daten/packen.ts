// Bauschritt: Legt die Datendateien gepackt ab, damit jeder Webserver sie klein ausliefert; der Lader erkennt es am Kopf.
import { gzipSync } from "fflate";
import type { Plugin } from "vite";

/** Reines ASCII liest der Browser in einem Zug; ein einziges „ł“ machte das Lesen der ganzen Datei zehnmal langsamer. */
const alsAscii = (json: string) =>
  json.replace(/[\u0080-\uffff]/g, (zeichen) => `\\u${zeichen.charCodeAt(0).toString(16).padStart(4, "0")}`);

export function packeDaten(): Plugin {
  return {
    name: "ferrovane-daten",
    apply: "build",
    generateBundle(_, bundle) {
      for (const datei of Object.values(bundle)) {
        if (datei.type !== "asset" || !datei.fileName.endsWith(".json")) continue;
        const text = typeof datei.source === "string" ? datei.source : new TextDecoder().decode(datei.source);
        const roh = new TextEncoder().encode(alsAscii(text));
        // Ohne Zeitstempel bleibt der Bau bei gleichen Daten gleich.
        datei.source = gzipSync(roh, { level: 9, mtime: 0 });
      }
    },
  };
}
