// Bauschritt: Legt die Datendateien gepackt ab, damit jeder Webserver sie klein ausliefert; der Lader erkennt es am Kopf.
import { gzipSync } from "fflate";
import type { Plugin } from "vite";

export function packeDaten(): Plugin {
  return {
    name: "ferrovane-daten",
    apply: "build",
    generateBundle(_, bundle) {
      for (const datei of Object.values(bundle)) {
        if (datei.type !== "asset" || !datei.fileName.endsWith(".json")) continue;
        const roh = typeof datei.source === "string" ? new TextEncoder().encode(datei.source) : datei.source;
        // Ohne Zeitstempel bleibt der Bau bei gleichen Daten gleich.
        datei.source = gzipSync(roh, { level: 9, mtime: 0 });
      }
    },
  };
}
