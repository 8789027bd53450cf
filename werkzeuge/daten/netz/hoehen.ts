// Höhen der Orte und der Linien dazwischen, wie ein Ingenieur der Zeit sie ins wirkliche Gelände gelegt hätte.
import type { Streckenklasse } from "../../../src/zug/daten/netzdaten.ts";
import { klasseVon } from "../../../src/zug/netz/linienklassen.ts";
import bekannteHoehen from "../tafeln/hoehen.json";
import rampen from "../tafeln/rampen.json";
import { gleicheAus, type Kette, type Knoten } from "./ausgleich.ts";
import { perronM } from "./knoten.ts";
import type { Kunstbau } from "./kunstbauten.ts";
import type { Laengsschnitt } from "./laengsschnitt.ts";
import type { Netzort, Netzstrecke } from "./netzbild.ts";
import type { Querung } from "./querungen.ts";

const HOEHEN: Record<string, number> = bekannteHoehen;
const RAMPEN: Record<string, number> = rampen;

/** Promille, die jede Bahn ihrer Art haben durfte, die steilsten ohne Eintrag in der Tafel, und ihre Scheu vor Wellen. */
const BAUART: Readonly<Record<Streckenklasse, { ueblich: number; steilste: number; steifheit: number }>> = {
  haupt: { ueblich: 4, steilste: 20, steifheit: 22 },
  neben: { ueblich: 8, steilste: 26, steifheit: 9 },
  lokal: { ueblich: 12, steilste: 29, steifheit: 5 },
};
const BERGBAHN_AB = 33;
/** Eine Rampe ist, was so lange anhält; ihr steilstes Stück liegt um so viel über dem Mittel. */
const RAMPE_M = 2000;
const RAMPE_SPITZE = 1.2;
/** Auf der Rampe wird auch der Bahnsteig nicht ganz waagrecht. */
const AM_BAHNSTEIG = 0.3;
const VERTRAUEN = { amtlich: Infinity, eben: 6, hang: 1 } as const;
const UEBER_BACH_M = 3;
const KURZ_M = 700;
const RUNDEN = 350;

/** Was von einem Abschnitt bekannt ist, bevor er Höhen hat. */
export interface Vermessung {
  s: Netzstrecke;
  schnitt: Laengsschnitt;
  kunstbauten: readonly Kunstbau[];
  querungen: readonly Querung[];
}

export interface Gradiente {
  /** je Stelle des Längsschnitts */
  hoehen: Float64Array;
  /** Promille, die der Abschnitt nicht überschreitet */
  grenze: number;
}

const steilste = (s: Netzstrecke) => RAMPEN[s.linie] ?? BAUART[klasseVon(s)].steilste;

/** Im groben Gitter liegt jedes Bergtal zu hoch: Je bewegter das Land, desto weniger zählt sein Boden. */
const bodentreue = ({ mitte, tief, fein }: Laengsschnitt, i: number) =>
  fein[i] ? 1 : 1 / (1 + ((mitte[i] - tief[i]) / 15) ** 2);

function knotenVon(ort: Netzort, { s, schnitt }: Vermessung): Knoten {
  const i = s.von === ort ? 0 : schnitt.tief.length - 1;
  const bekannt = HOEHEN[ort.key];
  const soll =
    bekannt ?? Math.max(schnitt.mindestens[i], ort.gemessen?.hoehe_m ?? (schnitt.tief[i] + schnitt.mitte[i]) / 2);
  const gewicht =
    bekannt !== undefined ? Infinity : ort.gemessen ? VERTRAUEN[ort.gemessen.guete] : 0.3 * bodentreue(schnitt, i);
  return { hoehe: soll, soll, gewicht };
}

function ketteVon({ s, schnitt, kunstbauten, querungen }: Vermessung, von: Knoten, nach: Knoten): Kette {
  const { mitte, fein, schrittM } = schnitt;
  const n = mitte.length - 1;
  const tief = schnitt.tief.slice();
  const hoch = schnitt.hoch.slice();
  const soll = tief.map((h, i) => h + (fein[i] ? 0.35 : 0.1) * (mitte[i] - h));
  const gewicht = tief.map((_, i) => bodentreue(schnitt, i));
  for (const { mitteM, laenge_m } of kunstbauten)
    gewicht.fill(
      0,
      Math.max(0, Math.ceil((mitteM - laenge_m / 2) / schrittM)),
      Math.floor((mitteM + laenge_m / 2) / schrittM) + 1,
    );
  for (const { anteil, breite } of querungen) {
    const i = Math.round(anteil * n);
    tief[i] += UEBER_BACH_M + Math.min(9, breite / 20);
    hoch[i] = Infinity;
    soll[i] = Math.max(soll[i], tief[i]);
    gewicht[i] = 1 + Math.min(8, breite / 20);
  }
  const h = Float64Array.from(mitte, (_, i) => von.hoehe + ((nach.hoehe - von.hoehe) * i) / n);
  const steifheit = steilste(s) > BERGBAHN_AB ? 0.5 : BAUART[klasseVon(s)].steifheit;
  return { von, nach, h, tief, hoch, soll, gewicht, grenze: new Float32Array(n), steifheit };
}

/** Setzt die Grenze je Schritt; zwischen zwei sicheren Höhen ist erlaubt, was sie verlangen. */
function begrenze({ grenze, von, nach }: Kette, { s, schnitt: { schrittM } }: Vermessung, promille: number): number {
  const [vorn, hinten] = [perronM(s.von) / 2, s.laenge_m - perronM(s.nach) / 2];
  const nutzbar = grenze.map((_, i) => {
    const frei = Math.max(0, Math.min(hinten, (i + 1) * schrittM) - Math.max(vorn, i * schrittM));
    return frei + (schrittM - frei) * AM_BAHNSTEIG;
  });
  const sicher = von.gewicht === Infinity && nach.gewicht === Infinity;
  const noetig = sicher ? (1000 * Math.abs(nach.hoehe - von.hoehe)) / nutzbar.reduce((a, b) => a + b) : 0;
  grenze.set(nutzbar.map((m) => (m * Math.max(promille, noetig)) / 1000));
  return promille;
}

/** Steilste Neigung, die auf dem Abschnitt eine ganze Rampe lang anhält. */
function anhaltendeNeigung({ h }: Kette, schrittM: number): number {
  const weite = Math.min(h.length - 1, Math.round(RAMPE_M / schrittM));
  let groesste = 0;
  for (let i = weite; i < h.length; i++) groesste = Math.max(groesste, Math.abs(h[i] - h[i - weite]));
  return (1000 * groesste) / (weite * schrittM);
}

/** Ganze Meter; auf kurzen Abschnitten darf das Runden keine Rampe erfinden. */
function rundeOrte(knoten: ReadonlyMap<Netzort, Knoten>, strecken: readonly Netzstrecke[]): void {
  for (const [ort, { hoehe }] of knoten) ort.hoehe = Math.round(hoehe);
  for (const { von, nach } of strecken.filter((s) => s.laenge_m < KURZ_M).sort((a, b) => b.laenge_m - a.laenge_m)) {
    const [a, b] = [knoten.get(von)!, knoten.get(nach)!];
    if (Math.abs(a.hoehe - b.hoehe) > 0.7) continue;
    if (a.gewicht > b.gewicht) nach.hoehe = von.hoehe;
    else von.hoehe = nach.hoehe;
  }
}

/** Setzt die Höhe jedes Ortes und nennt die Höhen dazwischen. */
export function legeHoehen(vermessungen: readonly Vermessung[]): Map<Netzstrecke, Gradiente> {
  const knoten = new Map<Netzort, Knoten>();
  const ketten = vermessungen.map((v) => {
    for (const ort of [v.s.von, v.s.nach]) if (!knoten.has(ort)) knoten.set(ort, knotenVon(ort, v));
    return ketteVon(v, knoten.get(v.s.von)!, knoten.get(v.s.nach)!);
  });
  // Der erste Gang findet die Rampen, die das Land erzwingt; im zweiten darf nichts viel steiler sein als sie.
  for (const [i, v] of vermessungen.entries()) begrenze(ketten[i], v, steilste(v.s));
  gleicheAus(ketten, RUNDEN);
  const grenzen = vermessungen.map((v, i) => {
    const rampe = RAMPE_SPITZE * anhaltendeNeigung(ketten[i], v.schnitt.schrittM);
    return begrenze(ketten[i], v, Math.min(steilste(v.s), Math.max(BAUART[klasseVon(v.s)].ueblich, rampe)));
  });
  gleicheAus(ketten, RUNDEN);
  rundeOrte(
    knoten,
    vermessungen.map(({ s }) => s),
  );
  return new Map(vermessungen.map(({ s }, i) => [s, { hoehen: ketten[i].h, grenze: grenzen[i] }]));
}
