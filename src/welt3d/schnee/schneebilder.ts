// Was die Bilder im Schnee brauchen: Häuser ihren Dachschnee, Pflanzen an der Schneegrenze eine zweite Fassung.
import { bildSteht, buendel } from "../bilder/bildbuendel.ts";
import { type Bildtafel, baumBilder, bildstand, gezeigteForm, traegtSchnee } from "../bilder/bildtafel.ts";
import { malstand, RUHE_NACH_FEHLER_MS } from "../bilder/malen/bedarf.ts";
import { entferneDachschnee, entferneSchneebild } from "../bilder/malen/freigeben.ts";
import { vertrittFormen } from "../bilder/malen/hausformen.ts";
import { inDerMalstube } from "../bilder/malstube/maldienst.ts";
import { schliesseBilder } from "../bilder/speicher/bildcache.ts";
import { meldeFehler } from "../post.ts";
import type { Kamin } from "./dach/flaechen.ts";
import { frageDachschnee } from "./dach/frageDachschnee.ts";
import { legeDachschnee } from "./dach/legeDachschnee.ts";
import { suchmassFuer } from "./dach/suchmass.ts";
import { beschaffeVerschneit, legeSchneebild } from "./schneefassung.ts";
import { type Schneelage, schneestand } from "./schneestand.ts";

/** Liegt überall Schnee, malt `maleNachBedarf` die Pflanzen neu. Bis dahin zeigen sie ihre zweite Fassung. */
export function setzeSchneeLage(lage: Schneelage): void {
  schneestand.schneeBildLage = lage;
  if (lage !== "aus") return;
  baumBilder.forEach(entferneSchneebild);
  baumBilder.forEach(entferneDachschnee);
}

const brauchtDach = (bild: Bildtafel) =>
  schneestand.schneeBildLage !== "aus" && bild.art === "haus" && !bild.texDach && !bild.dachLeer;

const brauchtSchneebild = (bild: Bildtafel) =>
  schneestand.schneeBildLage === "gemischt" &&
  traegtSchnee(bild) &&
  !bild.verschneit &&
  !bild.texSchnee &&
  !bild.schneeLeer;

async function maleSchneebild(bild: Bildtafel): Promise<void> {
  const { tex } = bild;
  const punkte = await beschaffeVerschneit(bild, bild.kasten, tex.image);
  try {
    if (bild.tex === tex && brauchtSchneebild(bild)) legeSchneebild(bild, punkte);
  } finally {
    schliesseBilder(punkte);
  }
}

async function maleDachschnee(bild: Bildtafel): Promise<void> {
  const { tex, kasten, koepfe = [], b, h: hoeheM, ax0, ay } = bild;
  const ueberholt = () => bild.tex !== tex || !brauchtDach(bild);
  const { w, h, pxM } = suchmassFuer(bild);
  const { tag, formen } = await inDerMalstube("maleDachvorlage", bild.motiv, kasten, w, h);
  if (ueberholt()) return;
  const kamine = koepfe.map(
    ([x, y, breite]): Kamin => [(x / b + ax0) * w, (y / hoeheM + 1 - ay) * h, (breite / b) * w],
  );
  const punkte = await frageDachschnee(tag.data, formen.data, w, h, { pxM, kamine, saat: bild.name.length * 7 + 3 });
  if (!ueberholt()) legeDachschnee(bild, punkte && { w, h, punkte });
}

/** So viele auf einmal: Während ein Dach gesucht wird, entsteht schon das Bild des nächsten. */
const ZUGLEICH = 4;

const ruhtBis = new WeakMap<Bildtafel, number>();
const inArbeit = new Set<Bildtafel>();

const wartet = (bild: Bildtafel) =>
  !bild.frei &&
  (brauchtDach(bild) || brauchtSchneebild(bild)) &&
  (bildSteht(bild.nr) || vertrittFormen(bild)) &&
  (ruhtBis.get(bild) ?? 0) <= performance.now();

export const schneebilderOffen = (): number => baumBilder.filter(wartet).length;

/** Meter bis zum nächsten Stück, das dieses Bild zeigt; ein Haus springt vielleicht für seine anderen Formen ein. */
function abstandVon(bild: Bildtafel): number {
  let quadrat = Infinity;
  for (const form of bild.formen ?? [bild]) {
    if (gezeigteForm(form) !== bild || !bildSteht(form.nr)) continue;
    quadrat = Math.min(quadrat, buendel[form.nr]!.abstand2(malstand.bezug));
  }
  return Math.sqrt(quadrat);
}

/** Ein kahles Dach fällt so sehr auf wie ein kahler Baum, der um so viel näher steht. */
const DACH_VOR_BAUM = 2;

/** Am Wahrzeichen fällt ein kahles Dach am meisten auf, sonst zählt, was nah am Auge steht. */
function naechstesBild(): Bildtafel | undefined {
  const offen = baumBilder.filter((bild) => !inArbeit.has(bild) && wartet(bild));
  const wahrzeichen = offen.find(({ wz }) => wz);
  if (wahrzeichen) return wahrzeichen;
  let naechstes: Bildtafel | undefined;
  let kleinster = Infinity;
  for (const bild of offen) {
    const abstand = abstandVon(bild) * (bild.art === "haus" ? 1 : DACH_VOR_BAUM);
    if (naechstes && abstand >= kleinster) continue;
    kleinster = abstand;
    naechstes = bild;
  }
  return naechstes;
}

async function beschneie(bild: Bildtafel): Promise<void> {
  inArbeit.add(bild);
  try {
    await (bild.art === "haus" ? maleDachschnee(bild) : maleSchneebild(bild));
  } catch (fehler) {
    ruhtBis.set(bild, performance.now() + RUHE_NACH_FEHLER_MS);
    meldeFehler(`Schneebild: ${bild.name}: ${fehler}`, "warnung");
  }
  inArbeit.delete(bild);
}

/** Auf jedes fertige Bild folgt das nächste. Was scheitert, ruht eine Weile und hält niemanden auf. */
export async function naechsterSchneeauftrag(): Promise<void> {
  const darf = schneestand.schneeBildLage !== "aus" && bildstand.bilderDa && !bildstand.bilderNeuVermessen;
  const bild = darf && inArbeit.size < ZUGLEICH && naechstesBild();
  if (bild) await Promise.all([beschneie(bild).then(naechsterSchneeauftrag), naechsterSchneeauftrag()]);
}
