// Was das Spiel über die Bahn meldet und die Bauleute der Strecke brauchen: Draht, Baustelle, Signale, Prellböcke und
// Wartende. Geprüft beim Empfang; wer baut, liest hier.
import type { Baubild } from "../zug/bau/baubild.ts";
import { istText } from "../zug/grund/rohwerte.ts";
import { istZahl } from "../zug/grund/zahlen.ts";
import type { AnWelt3d, Welt3dZustand } from "../zug/welt3dNachrichten.ts";

interface Drahtbau {
  /** Schlüssel des Abschnitts, wie ihn die Netzdaten schreiben: von dort zählen die Stellen */
  daten: string;
  stellen: number[];
  /** je Stelle eine Ziffer: 0 nichts, 1 Mast, 2 Draht */
  stand: string;
  /** zum Vergleichen */
  text: string;
}

/** Abschnitte, deren Draht sich mit einer Meldung änderte. */
export interface Drahtwechsel {
  /** jetzt elektrisch, im Bau oder keins von beiden, anders als vorher */
  lage: string[];
  /** weiter im Bau, aber weiter gediehen */
  bau: string[];
}

export const drahtabschnitte = new Set<string>();
export const drahtbau = new Map<string, Drahtbau>();
/** Reisende je Bahnhof; gezeigt werden sie auf den Bahnsteigen. */
export const welt3dWartende: Record<string, number> = Object.create(null);
/** Bild der Baustelle, null ohne. */
export let aktuellesBauBild: Baubild | null = null;
export let bauBildZeit = 0;
/** Orte, deren Signal Halt zeigt; null, bis das Spiel sie nennt. */
export let roteSignale: ReadonlySet<string> | null = null;
/** Enden der Gleise in Metern der Fahrt. */
export let prellboecke: readonly number[] = [];

let rotText = "";

const istObjekt = (wert: unknown): wert is object => typeof wert === "object" && wert !== null;

/** Beide Richtungen eines Abschnitts haben denselben Schlüssel. */
export const schluesselOhneRichtung = (key: string): string => key.split("|").sort().join("|");

const lageVon = (key: string) => (drahtabschnitte.has(key) ? 2 : drahtbau.has(key) ? 1 : 0);

export function nimmStrom(strom: unknown, bau: unknown): Drahtwechsel {
  const wechsel: Drahtwechsel = { lage: [], bau: [] };
  if (!Array.isArray(strom)) return wechsel;
  const vorher = new Map<string, { lage: number; text?: string }>();
  for (const key of [...drahtabschnitte, ...drahtbau.keys()])
    vorher.set(key, { lage: lageVon(key), text: drahtbau.get(key)?.text });
  drahtabschnitte.clear();
  drahtbau.clear();
  for (const key of strom) if (istText(key)) drahtabschnitte.add(schluesselOhneRichtung(key));
  for (const [daten, eintrag] of Object.entries(istObjekt(bau) ? bau : {})) {
    if (!Array.isArray(eintrag) || !Array.isArray(eintrag[0]) || !istText(eintrag[1])) continue;
    const [stellen, stand] = eintrag as [unknown[], string];
    if (!stellen.every(istZahl)) continue;
    drahtbau.set(schluesselOhneRichtung(daten), { daten, stellen, stand, text: JSON.stringify(eintrag) });
  }
  for (const key of new Set([...vorher.keys(), ...drahtabschnitte, ...drahtbau.keys()])) {
    const alt = vorher.get(key);
    if ((alt?.lage ?? 0) !== lageVon(key)) wechsel.lage.push(key);
    else if (alt?.text !== drahtbau.get(key)?.text) wechsel.bau.push(key);
  }
  return wechsel;
}

function nimmWartende(wartende: unknown): void {
  if (!istObjekt(wartende)) return;
  for (const [ort, zahl] of Object.entries(wartende)) if (istZahl(zahl)) welt3dWartende[ort] = zahl;
}

export function nimmBauBild(bild: unknown, jetztMs = performance.now()): void {
  aktuellesBauBild = istObjekt(bild) ? (bild as Baubild) : null;
  bauBildZeit = jetztMs;
}

/** Der Teil des Zustands, der die Strecke angeht; true, wenn andere Signale Halt zeigen. */
export function nimmStreckenstand(zustand: Partial<Welt3dZustand>, jetztMs = performance.now()): boolean {
  nimmBauBild(zustand.bau, jetztMs);
  if (Array.isArray(zustand.prellboecke)) prellboecke = zustand.prellboecke.filter(istZahl);
  else if (istZahl(zustand.endeM)) prellboecke = [zustand.endeM];
  if (!Array.isArray(zustand.rot)) return false;
  const rot = zustand.rot.filter(istText);
  const text = rot.join("|");
  if (roteSignale && text === rotText) return false;
  rotText = text;
  roteSignale = new Set(rot);
  return true;
}

/** Nimmt aus einer Nachricht, was hierher gehört. */
export function nimmSpielpost(nachricht: Partial<AnWelt3d>): { draht: Drahtwechsel | null; signale: boolean } {
  const { ferrovane3d, ferrovane3dStrom, ferrovane3dStromBau, ferrovane3dWartende } = nachricht;
  if (ferrovane3dWartende) nimmWartende(ferrovane3dWartende);
  return {
    draht: ferrovane3dStrom ? nimmStrom(ferrovane3dStrom, ferrovane3dStromBau) : null,
    signale: istObjekt(ferrovane3d) && nimmStreckenstand(ferrovane3d),
  };
}
