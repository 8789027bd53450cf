import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";
import { bauKennung, holeVoraus, schreibeBeilagen, schreibeSeitenskripte } from "./werkzeuge/bau.ts";
import { packeDaten } from "./werkzeuge/daten/packen.ts";

const kennung = bauKennung();
/** Was älter ist, liest statt des Spiels, was ihm fehlt: `src/ui/browserpruefung.ts`. */
const MINDESTENS = ["chrome111", "firefox128", "safari16.4"];
/** Ein einziges „–“, und der Browser hielte das ganze Skript doppelt so breit im Speicher und läse es langsamer. */
const SCHREIBWEISE = { charset: "ascii" } as const;

export default defineConfig({
  plugins: [react(), packeDaten(), schreibeSeitenskripte(), holeVoraus(), schreibeBeilagen(kennung)],
  publicDir: "oeffentlich",
  define: { __BAU_KENNUNG__: JSON.stringify(kennung) },
  worker: { format: "es", rollupOptions: { output: SCHREIBWEISE } },
  build: {
    outDir: "bau",
    target: MINDESTENS,
    assetsInlineLimit: 2048,
    chunkSizeWarningLimit: 1500,
    rollupOptions: {
      input: { spiel: "index.html", welt3d: "welt3d.html" },
      output: SCHREIBWEISE,
      // Rechnen und Packen am Ende dauern, wie sie sollen.
      checks: { pluginTimings: false },
    },
  },
});
