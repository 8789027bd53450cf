// Hält die fernen Orte um den Zug: alle paar Kilometer neu, in kleinen Scheiben.
import { kachelweite, STUFE_FERN } from "../../welt/land/landkachel.ts";
import { Bauzeit } from "../bauzeit.ts";
import { nurNahes } from "../erstesBild.ts";
import { blickziel } from "../kamera/blick.ts";
import { sichtRadius, sichtWeite, stufeMalen } from "../stufen.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { type Bildplaetze, gibBilderFrei, setzeBilder } from "./bildbuendel.ts";
import { bildNummer, bildstand } from "./bildtafel.ts";
import { waehleFernhaus } from "./fernhaus.ts";
import { Fernortliste, ferngrenzeM, streueFernorte } from "./fernorte.ts";

const NEU_NACH_M = 2000;

let fernortMitte: { x: number; z: number; orte: number } | null = null;
let arbeit: Generator<void, number[][]> | null = null;
let gestellt: Bildplaetze | null = null;

const liste = new Fernortliste();

/** Wo ein Ort für eine Rolle nichts hat oder das Bild noch fehlt, steht ein anderes Haus: Sonst klaffte eine Lücke. */
const STATTDESSEN = ["hof", "stadthaus", "dorfbau"];

/** Immer in der ersten Form: Aus dieser Ferne gleichen sich alle, und jede weitere wäre ein Bild mehr. */
function waehle(gewuenscht: string, los: number, x: number, z: number): number {
  for (const rolle of [gewuenscht, ...STATTDESSEN]) {
    const typ = waehleFernhaus(weltModell3d, rolle, los, x, z);
    const nr = typ ? bildNummer(typ) : -1;
    if (nr >= 0) return nr;
  }
  return -1;
}

/** Auch wenn mit dem Gelände weitere Orte angekommen sind, beginnt es von vorn. */
function setzeFernorte(x: number, z: number): void {
  const gegend = gegendDaten;
  if (!gegend || arbeit) return;
  const mitte = fernortMitte;
  if (mitte?.orte === gegend.orte.length && Math.hypot(x - mitte.x, z - mitte.z) < NEU_NACH_M) return;
  fernortMitte = { x, z, orte: gegend.orte.length };
  const aussenM = ferngrenzeM(sichtWeite);
  arbeit = streueFernorte({
    gegend,
    orte: liste.ergaenze(gegend.orte, x, z, aussenM),
    x,
    z,
    innenM: sichtRadius - 200,
    aussenM,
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
