// Alles, was aus einem Geäst wächst: Laubbäume, Kopfbäume, Föhren und Sträucher.
import { type Baumauftrag, eigenerZufall, zeichneBodenschatten } from "../baumauftrag.ts";
import { zeichneAeste, zeichneAstschnee, zeichneFuesse } from "../holz/astwerk.ts";
import { baueGeaest } from "../holz/geaest.ts";
import { zeichneKronenreisig } from "../holz/reisig.ts";
import { zeichneStammrinde } from "../holz/rinde.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import { LAUBFARBEN, type Laubtraeger } from "../tafeln/laubfarben.ts";
import { belaubungVon } from "./belaubung.ts";
import { legeKrone, zeichneHinterlaub, zeichneLaub } from "./krone.ts";
import { zeichneKaetzchenAmHolz, zeichneSchmuck } from "./schmuck.ts";

/**
 * Builds the branches first, then takes one of two routes: without foliage the wood stays bare and
 * may carry catkins and snow, otherwise a crown is laid around it. The returned string is in
 * painting order, from the ground shadow up to the blossoms and fruit.
 */
export function zeichneLaubbaum(baum: Baumauftrag<Laubbaumform>): string {
  const { form, x, y, h, w } = baum;
  const geaest = baueGeaest(form, x, y, h, baum.zufall);
  // Die Zweige ziehen aus ihrer eigenen Folge: So bleibt die Krone dieselbe, ob man sie sieht oder nicht.
  const kronenzufall = eigenerZufall(baum.zufall);
  const zweigzufall = eigenerZufall(baum.zufall);
  const laub = belaubungVon(form, LAUBFARBEN[baum.art as Laubtraeger], baum.stufe);

  // A tree with a narrow crown still gets a shadow sized by its trunk: thickness 10 and crown
  // width 60 give 40 rather than 30.
  const schatten = zeichneBodenschatten(baum, Math.max(4 * geaest.dickeStamm, 0.5 * geaest.kroneB));
  const zweiglaub = laub.dichte ? laub.toene(0.5)[0] : undefined;
  // The bark is handed kronenzufall before legeKrone is. Moving this block behind the crown would
  // change the order in which the two use that sequence.
  const holz =
    zeichneAeste(geaest, form, w, !laub.licht) +
    zeichneFuesse(geaest, form, y, w) +
    (laub.licht && !form.kopf ? zeichneKronenreisig(geaest, form, w, zweigzufall, zweiglaub) : "") +
    zeichneStammrinde(form, geaest, y, w, kronenzufall);
  if (!laub.dichte) {
    const schnee = baum.schnee ? zeichneAstschnee(geaest.teile, w, 3) : "";
    return schatten + holz + zeichneKaetzchenAmHolz(baum, geaest) + schnee;
  }

  const krone = legeKrone(baum, geaest, laub, kronenzufall);
  // The back foliage goes behind the wood, the clouds in front. The calls also share kronenzufall
  // from left to right, apart from zeichneLaub, which uses the seeds stored in the clouds.
  return (
    schatten +
    zeichneHinterlaub(baum, krone, laub, kronenzufall) +
    holz +
    zeichneLaub(baum, krone, laub) +
    zeichneSchmuck(baum, krone, laub, kronenzufall)
  );
}
