// Menschen, Tiere und Gespanne kommen zuletzt. Wer dann keinen Platz hat, bleibt weg: Zwei Kühe ineinander sähen aus wie
// eine mit acht Beinen, und in einem Baumstamm steht niemand.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { STADT_AB } from "../land/stadtgrad.ts";
import { eines } from "../los.ts";
import { istGespann } from "./bildangabe.ts";
import { imBlumenbeet } from "./blumenbeet.ts";
import { Figurenraster } from "./figurenraster.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { GESPIEGELT, JE_STUECK, WIE_GEMALT } from "./kacheldaten.ts";

/** So viel ihrer Breite braucht eine Figur zu jeder Seite; eine Gruppe darf eng stehen. */
const FIGUR_HALB = 0.4;
/** Ein Stamm, die Mitte eines Buschs, eine Laterne */
const HINDERNIS_HALB_M = 0.4;
/** Dichter beieinander sähen zwei Gespanne aus wie gestempelt. */
const GESPANNE_AB_M = 28;
/** Heu fährt niemand durch die Stadt. */
const HEUFUHRE = "ding:fuhrwerk:1";

function hindernisseIn({ baeume, bilder, figuren }: Kachelbau): Figurenraster {
  const raster = new Figurenraster(figuren);
  baeume.forEach((stuecke, bild) => {
    const { art } = bilder.liste[bild];
    if (art !== "baum" && art !== "busch" && art !== "ding") return;
    for (let k = 0; k < stuecke.length; k += JE_STUECK) raster.belege(stuecke[k], stuecke[k + 2], HINDERNIS_HALB_M);
  });
  return raster;
}

/** Was jenseits der Kante steht, weiß diese Kachel nicht: Jede hält ihren Abstand zu ihr. */
const haeltZurKante = ({ x0, z0 }: Kachelbau, x: number, z: number, abstand: number) =>
  Math.min(x - x0, z - z0, x0 + KACHEL_M - x, z0 + KACHEL_M - z) >= abstand;

export function stelleFiguren(bau: Kachelbau): void {
  if (bau.figuren.length === 0) return;
  const raster = hindernisseIn(bau);
  const gespanne: Punkt[] = [];
  for (const { anfang, x, z } of bau.figuren) {
    const inDerStadt = istGespann(anfang) && bau.welt.bauGrad(x, z) > STADT_AB;
    const bilder = bau.bilder.mitAnfang(anfang).filter((k) => !inDerStadt || bau.bilder.liste[k].name !== HEUFUHRE);
    if (bilder.length === 0 || bau.imFluss(x, z)) continue;
    const zufall = ortsZufall(x, z, SALZ.art);
    let bild = eines(bilder, zufall());
    const gespann = istGespann(anfang);
    if (gespann && gespanne.some(([gx, gz]) => Math.hypot(gx - x, gz - z) < GESPANNE_AB_M)) continue;
    const halb = FIGUR_HALB * bau.bilder.liste[bild].b;
    if (!haeltZurKante(bau, x, z, halb + HINDERNIS_HALB_M) || !raster.frei(x, z, halb)) continue;
    if (imBlumenbeet(bau, x, z, halb)) continue;
    raster.belege(x, z, halb);
    if (gespann) bild = bilder[gespanne.push([x, z]) % bilder.length];
    const groesse = 0.92 + 0.16 * zufall();
    const ton = 0.94 + 0.1 * zufall();
    bau.stelle(bild, x, z, groesse, ton, !gespann && zufall() < 0.5 ? GESPIEGELT : WIE_GEMALT);
  }
}
