import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";
import { bauKennung, holeVoraus, ladewacheInSeite, schreibeBeilagen } from "./werkzeuge/bau.ts";
import { packeDaten } from "./werkzeuge/daten/packen.ts";

const kennung = bauKennung();

export default defineConfig({
  plugins: [react(), packeDaten(), ladewacheInSeite(), holeVoraus(), schreibeBeilagen(kennung)],
  publicDir: "oeffentlich",
  define: { __BAU_KENNUNG__: JSON.stringify(kennung) },
  worker: { format: "es" },
  build: {
    outDir: "bau",
    target: "es2022",
    assetsInlineLimit: 2048,
    chunkSizeWarningLimit: 1500,
    rollupOptions: { input: { spiel: "index.html", welt3d: "welt3d.html" } },
  },
});
