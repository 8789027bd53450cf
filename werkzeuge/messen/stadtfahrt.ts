// Was das Skript eines Bildes kostet, während der Zug durch eine Stadt fährt, und wie lange das Malen die Seite anhält.
import type { Stufe3d } from "../../src/zug/welt3dEinstellungen.ts";
import { type Befund, zahl } from "./befund.ts";
import { GRENZEN, STUFEN } from "./grenzen.ts";
import { fahre, type Messauftrag, oeffneWelt, raumOhneMalen, type Weltfenster, warteAufRuhe } from "./messseite.ts";
import { angabenFuer, type Ort } from "./orte.ts";
import { type Bildzeiten, MARKEN, type Spurereignis, wertBei, werteSpurAus } from "./spur.ts";

export const STADT: Ort = "basel";
const KMH = 80;
/** So lange übersetzt der Browser noch, was oft läuft. */
const ANFAHRT_M = 80;
const FAHRT_M = 400;
const MALKONTEN = ["malen", "hoch"];

function setzeMarken({ marken, jeKonto }: { marken: typeof MARKEN; jeKonto: boolean }): void {
  const { messer } = (globalThis as Weltfenster).welt3d;
  const { beginne, teil, beende } = messer;
  let voriges = "";
  messer.beginne = () => {
    console.timeStamp((voriges = marken.beginn));
    beginne.call(messer);
  };
  if (jeKonto)
    messer.teil = (konto, ...arbeit) => {
      if (konto !== voriges) console.timeStamp(marken.konto + (voriges = konto));
      teil.call(messer, konto, ...arbeit);
    };
  messer.beende = (laedt) => {
    beende.call(messer, laedt);
    console.timeStamp(marken.ende);
  };
}

/** `bremse` macht den Faden der Seite so vielmal langsamer; die Marken der Konten wögen dann selbst so viel wie eines. */
export async function fahreDurch(auftrag: Messauftrag, ort: Ort, stufe: Stufe3d, bremse = 1): Promise<Bildzeiten> {
  const { browser, adresse } = auftrag;
  const raum = await raumOhneMalen(browser);
  const angaben = angabenFuer(ort);
  const { strecke, pos } = angaben;
  const seite = await oeffneWelt(raum, adresse, { ...angaben, stufe });
  await warteAufRuhe(seite, true);
  const draht = await raum.newCDPSession(seite);
  const bremseUm = (rate: number) => draht.send("Emulation.setCPUThrottlingRate", { rate });
  await bremseUm(bremse);
  await seite.evaluate(setzeMarken, { marken: MARKEN, jeKonto: bremse === 1 });
  await fahre(seite, strecke, pos, pos + ANFAHRT_M, KMH);
  await browser.startTracing(seite, { categories: ["devtools.timeline"] });
  await fahre(seite, strecke, pos + ANFAHRT_M, pos + ANFAHRT_M + FAHRT_M, KMH);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Spurereignis[] };
  // Gebremst drehte sich der Browser auch ohne die Seite weiter.
  await bremseUm(1);
  await raum.close();
  return werteSpurAus(traceEvents);
}

function kontenzeile({ bilder, konten }: Bildzeiten): string {
  return Object.entries(konten)
    .sort(([, a], [, b]) => b.summe - a.summe)
    .map(([name, { summe, spitze }]) => `${name} ${(summe / bilder.length).toFixed(2)}/${spitze.toFixed(1)}`)
    .join(", ");
}

export async function messeStadtfahrt(auftrag: Messauftrag): Promise<Befund[]> {
  const befunde: Befund[] = [];
  for (const ort of auftrag.orte.length ? auftrag.orte : [STADT]) {
    for (const stufe of auftrag.stufen.length ? auftrag.stufen : STUFEN) {
      const zeiten = await fahreDurch(auftrag, ort, stufe);
      const { bilder, konten, dazwischenMs } = zeiten;
      console.log(`  ${stufe}, ${ort}, ${bilder.length} Bilder; ms im Mittel/höchstens: ${kontenzeile(zeiten)}`);
      const imBildMs = MALKONTEN.reduce((summe, name) => summe + (konten[name]?.spitze ?? 0), 0);
      befunde.push(
        {
          was: `Skript je Bild, Mitte, ${stufe}`,
          wert: wertBei(bilder, 0.5),
          grenze: GRENZEN.bildMitteMs,
          einheit: "ms",
          dazu: ort,
        },
        {
          was: `Skript je Bild, 99 von 100, ${stufe}`,
          wert: wertBei(bilder, 0.99),
          grenze: GRENZEN.bild99Ms,
          einheit: "ms",
          dazu: ort,
        },
        {
          was: `Malen am Stück, ${stufe}`,
          wert: Math.max(imBildMs, dazwischenMs),
          grenze: GRENZEN.malenAmStueckMs,
          einheit: "ms",
          dazu: `im Bild ${zahl(imBildMs)}, jede Arbeit dazwischen ${zahl(dazwischenMs)}`,
        },
      );
    }
  }
  return befunde;
}
