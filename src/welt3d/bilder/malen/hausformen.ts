// Zuerst steht jedes Haus in einer Form da. Die übrigen folgen, das Häufige zuerst, solange der Speicher reicht; wird er
// knapp, zeigen sie wieder das Bild der ersten. Was jemand vor Augen hat, wechselt seine Form erst, wenn er wegsieht.
import { bildSteht, buendel, holeBuendel } from "../bildbuendel.ts";
import { type Bildtafel, baumBilder, gezeigteForm } from "../bildtafel.ts";
import { zuwachsDurch } from "../karte/bildklassen.ts";
import { blicke } from "../vorAugen.ts";
import { BILDGRENZEN } from "./bildgrenzen.ts";
import { freieBytes } from "./freierSpeicher.ts";
import { gibBildFrei } from "./freigeben.ts";
import { erwarteteBildgroesse } from "./schaerfe.ts";

/** Anteile des Speichers: So viel lässt eine weitere Form frei, und bei so wenig macht die seltenste wieder Platz. */
const LAESST_FREI = 0.25;
const WEICHT_BEI = 0.15;

/** Ferner fällt nicht auf, wenn ein Haus zu einem anderen wird. */
const VOR_AUGEN_M = 1000;
/** So weit reicht ein Haus höchstens um seinen Fuß. */
const HAUS_M = 30;

const hausblicke = () => blicke(VOR_AUGEN_M, HAUS_M);

/** Das Bild ist fertig, doch wo jemand hinsieht, bleibt es bei der Form, die es bisher vertrat. */
export function lasseVorAugen({ nr }: Bildtafel, bisher: Bildtafel): void {
  const stuecke = buendel[nr];
  stuecke?.schickeZuGast(stuecke.griffeWo(hausblicke()), holeBuendel(bisher.nr));
}

/** Wer nicht mehr zu sehen ist, nimmt seine eigene Form an. */
export function loeseVertretungen(): void {
  const siehtMan = hausblicke();
  for (const { nr, formen } of baumBilder) if (formen) buendel[nr]?.holeHeim(siehtMan);
}

const zahlVon = ({ nr }: Bildtafel): number => buendel[nr]?.anzahl ?? 0;

/** Ob eine andere Form dieses Bild zeigt. */
export const vertrittFormen = (bild: Bildtafel): boolean =>
  Boolean(bild.formen?.some((form) => form !== bild && bildSteht(form.nr) && gezeigteForm(form) === bild));

/** Die häufigste Form, an deren Stelle noch eine andere steht. */
export function naechsteForm(darf: (bild: Bildtafel) => boolean): Bildtafel | undefined {
  let haeufigste: Bildtafel | undefined;
  for (const bild of baumBilder) {
    if (!bild.frei || gezeigteForm(bild) === bild || !bildSteht(bild.nr) || !darf(bild)) continue;
    if (!haeufigste || zahlVon(bild) > zahlVon(haeufigste)) haeufigste = bild;
  }
  if (!haeufigste) return undefined;
  const bleibt = freieBytes() - zuwachsDurch(...erwarteteBildgroesse(haeufigste));
  return bleibt >= LAESST_FREI * BILDGRENZEN.bytes ? haeufigste : undefined;
}

/** An seiner Stelle könnte auch eine andere Form stehen. */
const istEntbehrlich = (bild: Bildtafel): boolean =>
  !bild.frei && Boolean(bild.formen?.some((form) => form !== bild && !form.frei));

/** Was ein dringenderes Bild von den Formen haben könnte. */
export function entbehrlicheBytes(): number {
  let summe = 0;
  for (const bild of baumBilder) if (istEntbehrlich(bild) && bild.formen!.indexOf(bild) > 0) summe += bild.bytes;
  return summe;
}

export function raeumeForm(): void {
  if (freieBytes() >= WEICHT_BEI * BILDGRENZEN.bytes) return;
  const siehtMan = hausblicke();
  const zeigtSich = (bild: Bildtafel) =>
    bild.formen!.some((form) => gezeigteForm(form) === bild && buendel[form.nr]?.griffeWo(siehtMan).length);
  let seltenste: Bildtafel | undefined;
  for (const bild of baumBilder) {
    if (!istEntbehrlich(bild) || (seltenste && zahlVon(bild) >= zahlVon(seltenste))) continue;
    if (!zeigtSich(bild)) seltenste = bild;
  }
  if (seltenste) gibBildFrei(seltenste);
}
