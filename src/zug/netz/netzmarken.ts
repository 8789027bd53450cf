// Nummern aller Orte des Netzes und Entfernungstafeln von zwölf weit auseinanderliegenden Orten.
// Aus ihnen folgt für zwei beliebige Orte, wie weit der Weg mindestens ist.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Halde } from "../grund/halde.ts";
import { abschnitte } from "./netz.ts";
import { STANDARD_STARTORT } from "./schluessel.ts";

const MARKEN = 12;
const ORTE_JE_SCHRITT = 1000;

export interface Ortsnummern {
  nummer: ReadonlyMap<string, number>;
  orte: readonly string[];
}

interface Netzmarken {
  index: ReadonlyMap<string, number>;
  marken: readonly Float64Array[];
}

let nummern: Ortsnummern | undefined;
let tafeln: Netzmarken | undefined;
beiDatenwechsel(() => {
  nummern = undefined;
  tafeln = undefined;
});

/** Orte in der Reihenfolge, in der die Abschnitte sie zuerst nennen. */
export function ortsnummern(): Ortsnummern {
  nummern ??= nummeriereOrte(abschnitte);
  return nummern;
}

export function nummeriereOrte(liste: readonly { von: string; nach: string }[]): Ortsnummern {
  const nummer = new Map<string, number>();
  const orte: string[] = [];
  for (const { von, nach } of liste) {
    for (const ort of [von, nach]) {
      if (nummer.has(ort)) continue;
      nummer.set(ort, orte.length);
      orte.push(ort);
    }
  }
  return { nummer, orte };
}

interface Nachbarliste {
  anfang: Int32Array;
  ziel: Int32Array;
  laenge: Float64Array;
}

function baueNachbarliste({ nummer, orte }: Ortsnummern): Nachbarliste {
  const anfang = new Int32Array(orte.length + 1);
  const enden = new Int32Array(abschnitte.length * 2);
  abschnitte.forEach(({ von, nach }, i) => {
    enden[2 * i] = nummer.get(von) as number;
    enden[2 * i + 1] = nummer.get(nach) as number;
  });
  for (const ort of enden) anfang[ort + 1]++;
  for (let i = 0; i < orte.length; i++) anfang[i + 1] += anfang[i];
  const frei = anfang.slice();
  const ziel = new Int32Array(enden.length);
  const laenge = new Float64Array(enden.length);
  for (let i = 0; i < enden.length; i++) {
    const platz = frei[enden[i]]++;
    ziel[platz] = enden[i ^ 1];
    laenge[platz] = abschnitte[i >> 1].laenge_m || 0;
  }
  return { anfang, ziel, laenge };
}

function* entfernungenAb(start: number, { anfang, ziel, laenge }: Nachbarliste): Generator<void, Float64Array> {
  const weit = new Float64Array(anfang.length - 1).fill(Number.POSITIVE_INFINITY);
  weit[start] = 0;
  const halde = new Halde();
  halde.lege(0, start, 0);
  for (let runde = 1; halde.nimm(); runde++) {
    if (runde % ORTE_JE_SCHRITT === 0) yield;
    const { zustand: ort, kosten } = halde;
    if (kosten > weit[ort]) continue;
    for (let i = anfang[ort]; i < anfang[ort + 1]; i++) {
      const neu = kosten + laenge[i];
      if (neu >= weit[ziel[i]]) continue;
      weit[ziel[i]] = neu;
      halde.lege(neu, ziel[i], neu);
    }
  }
  return weit;
}

/** Erster Ort mit dem größten endlichen Wert. */
function weitester(werte: Float64Array): number {
  let ort = -1;
  for (let i = 0; i < werte.length; i++) {
    if (Number.isFinite(werte[i]) && (ort < 0 || werte[i] > werte[ort])) ort = i;
  }
  return ort;
}

/** Einmal je Netz, und dann in Schritten: auf einem Telefon dauert es viele Bilder. */
export function* netzMarken(): Generator<void, Netzmarken> {
  if (tafeln) return tafeln;
  const alle = ortsnummern();
  const marken: Float64Array[] = [];
  if (alle.orte.length > 0) {
    yield;
    const liste = baueNachbarliste(alle);
    yield;
    let abstand = yield* entfernungenAb(alle.nummer.get(STANDARD_STARTORT) ?? 0, liste);
    for (let runde = 0; runde < MARKEN; runde++) {
      const ort = weitester(abstand);
      if (ort < 0) break;
      const tafel = yield* entfernungenAb(ort, liste);
      marken.push(tafel);
      // Ab der zweiten Runde zählt der Abstand zur nächsten schon gesetzten Marke.
      abstand = runde === 0 ? tafel.slice() : abstand.map((wert, i) => Math.min(wert, tafel[i]));
    }
  }
  tafeln = { index: alle.nummer, marken };
  return tafeln;
}

/** So lang ist der Weg zwischen zwei Orten mindestens. */
export function markenSchranke(marken: readonly Float64Array[], u: number, v: number): number {
  let schranke = 0;
  for (let i = 0; i < marken.length; i++) {
    const unterschied = Math.abs(marken[i][u] - marken[i][v]);
    // Unerreichbares ergibt unendlich oder keine Zahl und sagt nichts.
    if (unterschied > schranke && unterschied < Number.POSITIVE_INFINITY) schranke = unterschied;
  }
  return schranke;
}
