// Hält die fernen Orte um den Zug: alle paar Kilometer neu, in kleinen Scheiben.
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { FEUERWEHR, WINDMUEHLE } from "../../welt/bebauung/bautafel.ts";
import { gewichtIn } from "../../welt/bebauung/landstriche.ts";
import { fuersDorf } from "../../welt/bebauung/viertel.ts";
import { kachelweite, STUFE_FERN } from "../../welt/land/landkachel.ts";
import { ziehe } from "../../welt/los.ts";
import { Bauzeit } from "../bauzeit.ts";
import { nurNahes } from "../erstesBild.ts";
import { blickziel } from "../kamera/blick.ts";
import { sichtRadius, sichtWeite, stufeMalen } from "../stufen.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { type Bildplaetze, gibBilderFrei, setzeBilder } from "./bildbuendel.ts";
import { bildNummer, bildstand } from "./bildtafel.ts";
import { ferngrenzeM, streueFernorte } from "./fernorte.ts";

const NEU_NACH_M = 2000;

let fernortMitte: { x: number; z: number; orte: number } | null = null;
let arbeit: Generator<void, number[][]> | null = null;
let gestellt: Bildplaetze | null = null;

/** je Liste einer Rolle */
const gewichte = new WeakMap<readonly string[], Record<string, number>>();

/** Was über die Dächer ragt, gibt es in einem Ort nur einmal: Aus dem Los stünde es zu Dutzenden am Horizont. */
const RAGT_HERAUS = new RegExp(`${FEUERWEHR.source}|${WINDMUEHLE.source}|schloss`);

/** Auch in der Ferne hat ein Dorf eine Dorfkirche und selten ein Kloster. */
function gewichteVon(rolle: string): Record<string, number> {
  const namen = weltModell3d.ROLLEN[rolle] ?? [];
  let tafel = gewichte.get(namen);
  if (!tafel) {
    const arten = namen.map((name) => BAUART_NACH_NAME.get(name)!);
    const passende = rolle === "kirche" ? arten.filter(fuersDorf) : arten.filter(({ name }) => !RAGT_HERAUS.test(name));
    tafel = Object.fromEntries(passende.map((art) => [art.name, gewichtIn(art, "")]));
    gewichte.set(namen, tafel);
  }
  return tafel;
}

/** Immer in der ersten Form: Aus dieser Ferne gleichen sich alle, und jede weitere wäre ein Bild mehr. */
function waehle(rolle: string, los: number): number {
  const typ = ziehe(gewichteVon(rolle), los);
  return typ ? bildNummer(typ) : -1;
}

/** Auch wenn mit dem Gelände weitere Orte angekommen sind, beginnt es von vorn. */
function setzeFernorte(x: number, z: number): void {
  const gegend = gegendDaten;
  if (!gegend || arbeit) return;
  const mitte = fernortMitte;
  if (mitte?.orte === gegend.orte.length && Math.hypot(x - mitte.x, z - mitte.z) < NEU_NACH_M) return;
  fernortMitte = { x, z, orte: gegend.orte.length };
  arbeit = streueFernorte({
    gegend,
    x,
    z,
    innenM: sichtRadius - 200,
    aussenM: ferngrenzeM(sichtWeite),
    genauBisM: stufeMalen.feinheit * kachelweite(STUFE_FERN),
    waehle,
  });
}

const fernzeit = new Bauzeit({ inFahrt: 0.5, beimLadenMs: 1.5 });

function arbeiteWeiter(): boolean {
  if (!arbeit) return false;
  const { done, value } = arbeit.next();
  if (!done) return true;
  if (gestellt) gibBilderFrei(gestellt);
  gestellt = setzeBilder(value);
  arbeit = null;
  return false;
}

export const fernorteTeil: Weltteil = {
  name: "Ferne Orte",
  wechsle() {
    fernortMitte = arbeit = null;
  },
  schritte: {
    fernorte() {
      if (nurNahes() || !bildstand.bilderDa || bildstand.bilderNeuVermessen) return;
      setzeFernorte(blickziel.x, blickziel.z);
      fernzeit.nutze(arbeiteWeiter);
    },
  },
};
