// Anlauf und Stadtfahrt, wie ein Telefon sie erlebt: vier Kerne, und der Faden der Seite geht viermal langsamer.
import { execFileSync } from "node:child_process";
import { starteBrowser3d } from "../rundfahrt/pruefstand.ts";
import { besucheZweimal } from "./anlauf.ts";
import type { Befund } from "./befund.ts";
import { TELEFONGRENZEN } from "./grenzen.ts";
import { type Messauftrag, OHNE_MALEN } from "./messseite.ts";
import { wertBei } from "./spur.ts";
import { fahreDurch, STADT } from "./stadtfahrt.ts";

const BREMSE = 4;
const KERNE = "0-3";

/** Ein Browser bleibt auf den Kernen dessen, der ihn startet. Nur Linux kann das so; sonst gelten alle Kerne. */
async function starteAufVierKernen() {
  const binde = (...angaben: string[]) =>
    execFileSync("taskset", ["--all-tasks", "--cpu-list", "--pid", ...angaben, `${process.pid}`], { encoding: "utf8" });
  if (process.platform !== "linux") return starteBrowser3d(OHNE_MALEN);
  const [, vorher] = /: (\S+)\s*$/.exec(binde()) ?? [];
  binde(KERNE);
  try {
    return await starteBrowser3d(OHNE_MALEN);
  } finally {
    binde(vorher);
  }
}

export async function messeTelefon({ adresse, stufen, orte }: Messauftrag): Promise<Befund[]> {
  const browser = await starteAufVierKernen();
  const auftrag = { browser, adresse, stufen, orte };
  const befunde: Befund[] = [];
  for (const stufe of stufen.length ? stufen : (["spar"] as const)) {
    const besuche = await besucheZweimal(auftrag, stufe, BREMSE);
    for (const [name, { fahrbereitS, erstesBildS, stockteMs }] of Object.entries(besuche)) {
      const dazu = `${name} Besuch, ${stufe}`;
      const { stocktMs, ...grenzen } = TELEFONGRENZEN;
      befunde.push(
        { was: "Telefon: fahrbereit", wert: fahrbereitS, grenze: grenzen.fahrbereitS, einheit: "s", dazu },
        {
          was: "Telefon: erstes Bild",
          wert: erstesBildS,
          grenze: grenzen.erstesBildS[name as keyof typeof besuche],
          einheit: "s",
          dazu,
        },
        { was: "Telefon: längste Aufgabe danach", wert: stockteMs, grenze: stocktMs, einheit: "ms", dazu },
      );
    }
    for (const ort of orte.length ? orte : [STADT]) {
      const { bilder } = await fahreDurch(auftrag, ort, stufe, BREMSE);
      befunde.push({
        was: "Telefon: Skript je Bild, 99 von 100",
        wert: wertBei(bilder, 0.99),
        grenze: TELEFONGRENZEN.bild99Ms,
        einheit: "ms",
        dazu: `${ort}, ${stufe}; Mitte ${wertBei(bilder, 0.5).toFixed(1)}`,
      });
    }
  }
  await browser.close();
  return befunde;
}
