// Bauschritt: Legt die Datendateien gepackt ab, damit jeder Webserver sie klein ausliefert; der Lader erkennt es am Kopf.
import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import { gzipSync } from "fflate";
import type { Plugin } from "vite";
import { packeAbschnitte } from "../../src/zug/daten/netzkodierung.ts";

/** Reines ASCII liest der Browser in einem Zug; ein einziges „ł“ machte das Lesen der ganzen Datei zehnmal langsamer. */
const alsAscii = (json: string) =>
  json.replace(/[\u0080-\uffff]/g, (zeichen) => `\\u${zeichen.charCodeAt(0).toString(16).padStart(4, "0")}`);

/** Im Projekt steht je Eintrag eine lesbare Zeile; der Browser bekommt dasselbe dicht. */
export function packeDatei(name: string, text: string): Uint8Array {
  const inhalt = JSON.parse(text);
  const dicht = name === "abschnitte.json" ? packeAbschnitte(inhalt) : inhalt;
  // Ohne Zeitstempel bleibt der Bau bei gleichen Daten gleich.
  return gzipSync(new TextEncoder().encode(alsAscii(JSON.stringify(dicht))), { level: 9, mtime: 0 });
}

/** Die Namen der Dateien folgen den Daten; packt das Spiel sie anders, darf kein Browser die alte behalten. */
function dateinamen() {
  const form = readFileSync(new URL("../../src/zug/daten/netzkodierung.ts", import.meta.url));
  const marke = createHash("sha256").update(form).digest("hex").slice(0, 4);
  return {
    assetFileNames: ({ names }: { names: string[] }) =>
      `assets/[name]-[hash]${names[0]?.endsWith(".json") ? marke : ""}[extname]`,
  };
}

export function packeDaten(): Plugin {
  return {
    name: "ferrovane-daten",
    apply: "build",
    config: () => ({
      build: { rollupOptions: { output: dateinamen() } },
      worker: { rollupOptions: { output: dateinamen() } },
    }),
    generateBundle(_, bundle) {
      for (const datei of Object.values(bundle)) {
        if (datei.type !== "asset" || !datei.fileName.endsWith(".json")) continue;
        const text = typeof datei.source === "string" ? datei.source : new TextDecoder().decode(datei.source);
        datei.source = packeDatei(datei.names[0], text);
      }
    },
  };
}
