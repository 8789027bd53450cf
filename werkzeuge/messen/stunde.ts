// Ob Seite und Worker am Gotthard mehr halten als kurz hinter Basel. Im Zeitraffer: Der Zug rückt so schnell vor, wie
// das Land nachkommt; das erste Sechstel des Weges gilt als zehn Minuten, der ganze als Stunde.
import type { Page } from "playwright-core";
import { type Befund, zahl } from "./befund.ts";
import { GRENZEN } from "./grenzen.ts";
import { type Messauftrag, oeffneWelt, raumOhneMalen, type Weltfenster, warteAufRuhe } from "./messseite.ts";
import { Speichermesser } from "./speichermesser.ts";

const STRECKE = "Basel SBB|Göschenen|Luzern";
const STUNDE_M = 180_000;
const ZEHN_MINUTEN_M = STUNDE_M / 6;
const RAFFER = { strecke: STRECKE, schrittM: 500, bebautM: 1200, geduldMs: 5000 };
/** Land, das keiner mehr sieht, geht erst nach einer Weile. */
const ABKLINGEN_MS = 16_000;

const ruecke = (seite: Page, vonM: number, bisM: number) =>
  seite.evaluate(
    async ({ strecke, schrittM, bebautM, geduldMs, vonM, bisM }) => {
      const { welt3d } = globalThis as Weltfenster;
      for (let pos = vonM; pos <= bisM; pos += schrittM) {
        const bis = performance.now() + geduldMs;
        const melde = () => welt3d.nimm({ ferrovane3d: { strecke, pos, kmh: 0, zeitMs: performance.now() } as never });
        const fehlt = ({ bereit, ringBisM, gleisFehlt } = welt3d.stand) =>
          !bereit || ringBisM < bebautM || gleisFehlt > 0;
        do {
          melde();
          await new Promise((weiter) => setTimeout(weiter, 320));
        } while (fehlt() && performance.now() < bis);
      }
    },
    { ...RAFFER, vonM, bisM },
  );

async function wiege(seite: Page, speicher: Speichermesser, wann: string): Promise<number> {
  await Promise.all([warteAufRuhe(seite, true), seite.waitForTimeout(ABKLINGEN_MS)]);
  const mb = await speicher.miss();
  const grafik = await seite.evaluate(() => {
    const { stand, renderer } = (globalThis as Weltfenster).welt3d;
    const shader = renderer.info.programs?.length;
    return `${Math.round(stand.bildBytes / 1e6)} MB Bilder, ${stand.geometrien} Netze, ${stand.texturen} Texturen, ${shader} Shader`;
  });
  console.log(`  ${wann}: Seite ${zahl(mb.seite)} MB, Worker ${mb.worker.map(zahl).join(" + ")} MB; ${grafik}`);
  return mb.worker.reduce((summe, einer) => summe + einer, mb.seite);
}

export async function messeStunde({ browser, adresse, stufen }: Messauftrag): Promise<Befund[]> {
  const befunde: Befund[] = [];
  for (const stufe of stufen.length ? stufen : ["handy"]) {
    const raum = await raumOhneMalen(browser);
    const seite = await oeffneWelt(raum, adresse, { strecke: STRECKE, pos: 0, tag: 170, stunde: 10, stufe });
    const speicher = await Speichermesser.an(seite);
    await ruecke(seite, 0, ZEHN_MINUTEN_M);
    const anfangs = await wiege(seite, speicher, "nach zehn Minuten");
    await ruecke(seite, ZEHN_MINUTEN_M, STUNDE_M);
    const zuletzt = await wiege(seite, speicher, "nach einer Stunde");
    await raum.close();
    befunde.push({
      was: `Speicher nach einer Stunde, ${stufe}`,
      wert: zuletzt,
      grenze: anfangs * (1 + GRENZEN.zuwachsProzent / 100),
      einheit: "MB",
      dazu: `nach zehn Minuten ${zahl(anfangs)} MB; im Zeitraffer`,
    });
  }
  return befunde;
}
