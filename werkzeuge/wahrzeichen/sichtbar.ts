// Wie viel von einem Wahrzeichen über Hügel, Wald und Dächer schaut, vom Gleis aus gesehen.
import { EIGENER_HUEGEL_M } from "../../src/wahrzeichen/huegel.ts";
import { ladePracht } from "../../src/wahrzeichen/pracht.ts";
import { prachtbau } from "../../src/wahrzeichen/prachtbau.ts";
import { hoeheUeberLand } from "../../src/welt/bebauung/wahrzeichenstand.ts";
import { rastereImTest } from "../../src/zeichnen/svg/rastern.testhilfe.ts";
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { WAHRZEICHENMASSE } from "../../src/zug/strecke/wahrzeichenmasse.ts";
import type { Umland } from "./umland.ts";

/** So steht die Kamera zu einem Zug von einigen Wagen; was zwischen ihr und dem Gleis steht, schneidet das Bild weg. */
const AUGE = { zurueckM: 80, hochM: 9 };
const RASTER = 24;
const JE_METER = 4;
/** Auch eine dünne Turmspitze fällt vor dem Himmel auf. */
const MERKLICH = 25;

/** Wo die Zeichnung in ihrem Rahmen Mauern und Dächer hat; der eigene Hügel zählt nicht. */
export async function umriss(was: string): Promise<boolean[][]> {
  await ladePracht(was);
  const [, b, h] = WAHRZEICHENMASSE[was];
  const bild = prachtbau(was, 0, 0, JE_METER * b, "#cfd8de", { bett: false });
  const hoch = h - (EIGENER_HUEGEL_M[was] ?? 0);
  const kasten = { x: 0, y: -JE_METER * h, width: JE_METER * b, height: JE_METER * hoch };
  const { data } = await rastereImTest(bild, kasten, RASTER, RASTER);
  return Array.from({ length: RASTER }, (_, spalte) =>
    Array.from({ length: RASTER }, (_, zeile) => data[4 * (zeile * RASTER + spalte) + 3] > MERKLICH),
  );
}

/** Anteil des Rahmens, in dem von `gleis` aus etwas vom Bauwerk zu sehen ist. */
export function sichtbarerAnteil(
  was: string,
  form: readonly boolean[][],
  { zuLage, boden, hoehe, haeuser }: Umland,
  lage: Lagepunkt,
  gleis: Lagepunkt,
): number {
  const [x, z] = zuLage(...lage);
  const [gx, gz] = zuLage(...gleis);
  const weit = Math.hypot(x - gx, z - gz);
  const [ux, uz] = [(x - gx) / weit, (z - gz) / weit];
  const [ax, az, augeM] = [gx - ux * AUGE.zurueckM, gz - uz * AUGE.zurueckM, boden(gx, gz) + AUGE.hochM];
  const fernM = weit + AUGE.zurueckM;
  const halb = WAHRZEICHENMASSE[was][1] / 2 / fernM;
  const ab = AUGE.zurueckM + 6;

  let land = -1;
  for (let s = ab; s < fernM - 10; s += Math.max(15, s / 30)) {
    land = Math.max(land, (hoehe(ax + ux * s, az + uz * s) - augeM) / s);
  }
  const verdeckt = new Array<number>(RASTER).fill(land);
  for (const haus of haeuser) {
    const s = (haus.x - ax) * ux + (haus.z - az) * uz;
    if (s < ab || s > fernM - 15) continue;
    const quer = ((haus.z - az) * ux - (haus.x - ax) * uz) / s;
    const breit = haus.b / 2 / s;
    const dach = (haus.y + 0.85 * haus.h - augeM) / s;
    for (let k = 0; k < RASTER; k++) {
      const spalte = ((2 * k + 1) / RASTER - 1) * halb;
      if (Math.abs(spalte - quer) < breit && dach > verdeckt[k]) verdeckt[k] = dach;
    }
  }
  const spitze = boden(x, z) + hoeheUeberLand(was, x, z, boden) - augeM;
  const hoch = WAHRZEICHENMASSE[was][2] - (EIGENER_HUEGEL_M[was] ?? 0);
  const frei = (k: number, zeile: number) => (spitze - ((zeile + 0.5) / RASTER) * hoch) / fernM > verdeckt[k];
  const gesehen = form.flatMap((spalte, k) => spalte.filter((da, zeile) => da && frei(k, zeile)));
  return gesehen.length / RASTER ** 2;
}
