// Die Karte führt manche Linie in einem Stich zu ihrem Stationspunkt und auf demselben Gleis zurück. Zwei Verläufe, die
// gemeinsam ausgehen und dann in entgegengesetzte Richtungen laufen, sind in Wahrheit eine durchgehende Linie.
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { abstandM, linienlaengeM, lotAuf, punktBei, winkelGrad } from "./erdmass.ts";
import type { Faktenort, Faktenstrecke } from "./fakten.ts";

const SCHRITT_M = 10;
const GEMEINSAM_M = 30;
const AUSEINANDER_M = 250;
const GEGENLAEUFIG_GRAD = 100;
const STICH_HOECHSTENS_M = 2500;

const anderesEnde = (s: Faktenstrecke, ort: string) => (s.von === ort ? s.nach : s.von);
export const verlaufAb = (s: Faktenstrecke, ort: string) => (s.von === ort ? s.verlauf : s.verlauf.toReversed());

const beiMeter = (verlauf: readonly Lagepunkt[], m: number) => punktBei(verlauf, m / linienlaengeM(verlauf));

/** Der Verlauf ohne seine ersten Meter. */
export function abMeter(verlauf: readonly Lagepunkt[], m: number): Lagepunkt[] {
  let weg = 0;
  const rest = verlauf.filter((p, i) => {
    weg += i ? abstandM(verlauf[i - 1]!, p) : 0;
    return weg > m + SCHRITT_M;
  });
  return [beiMeter(verlauf, m), ...(rest.length ? rest : verlauf.slice(-1))];
}

/** Die ersten Meter eines Verlaufs. */
export const bisMeter = (verlauf: readonly Lagepunkt[], m: number) =>
  abMeter(verlauf.toReversed(), linienlaengeM(verlauf) - m).toReversed();

export function setzeVerlauf(s: Faktenstrecke, ort: string, verlauf: Lagepunkt[]): void {
  s.laenge_m = Math.max(1, Math.round(s.laenge_m + linienlaengeM(verlauf) - linienlaengeM(s.verlauf)));
  s.verlauf = s.von === ort ? verlauf : verlauf.toReversed();
}

/** Meter, die zwei Verläufe vom selben Anfang an auf einem Gleis liegen. */
function gemeinsamM(a: readonly Lagepunkt[], b: readonly Lagepunkt[]): number {
  const hoechstens = Math.min(STICH_HOECHSTENS_M, linienlaengeM(a), linienlaengeM(b));
  let m = 0;
  while (m < hoechstens && lotAuf(b, beiMeter(a, m + SCHRITT_M)).abstandM < GEMEINSAM_M) m += SCHRITT_M;
  return Math.max(0, m - GEMEINSAM_M);
}

interface Gabel {
  a: Faktenstrecke;
  b: Faktenstrecke;
  /** Länge des Stichs */
  m: number;
}

function gabelnAm(ort: string, hier: readonly Faktenstrecke[]): Gabel[] {
  return hier.flatMap((a, i) =>
    hier.slice(i + 1).flatMap((b): Gabel[] => {
      const [va, vb] = [verlaufAb(a, ort), verlaufAb(b, ort)];
      const m = gemeinsamM(va, vb);
      if (m < GEMEINSAM_M || m + AUSEINANDER_M > Math.min(a.laenge_m, b.laenge_m)) return [];
      const winkel = winkelGrad(beiMeter(va, m + AUSEINANDER_M), beiMeter(va, m), beiMeter(vb, m + AUSEINANDER_M));
      return winkel > GEGENLAEUFIG_GRAD ? [{ a, b, m }] : [];
    }),
  );
}

/** Der Ort rückt an die Gabel; Linien, die nicht durch den Stich kamen, wachsen um ihn. */
function rueckeAnGabel(ort: Faktenort, hier: readonly Faktenstrecke[], { a, m }: Gabel): void {
  const stamm = verlaufAb(a, ort.key);
  const gabel = beiMeter(stamm, m);
  const stich = bisMeter(stamm, m).toReversed();
  for (const s of hier) {
    const verlauf = verlaufAb(s, ort.key);
    const imStich = s === a || gemeinsamM(stamm, verlauf) >= m - GEMEINSAM_M;
    setzeVerlauf(
      s,
      ort.key,
      imStich ? [gabel, ...abMeter(verlauf, m).slice(1)] : [gabel, ...stich.slice(1), ...verlauf.slice(1)],
    );
  }
  [ort.lon, ort.lat] = gabel;
  if (ort.gemessen) ort.gemessen = { ...ort.gemessen, guete: "hang" };
}

/** Ein Abschnitt zwischen den Nachbarn des Ortes, der um ihn herum so viele Meter abschneidet. */
export function vorbeiAm(ort: string, a: Faktenstrecke, b: Faktenstrecke, m: number): Faktenstrecke {
  const verlauf = [...abMeter(verlaufAb(a, ort), m).toReversed(), ...abMeter(verlaufAb(b, ort), m)];
  return {
    ...(a.eroeffnet < b.eroeffnet ? a : b),
    von: anderesEnde(a, ort),
    nach: anderesEnde(b, ort),
    verlauf,
    laenge_m: Math.round(linienlaengeM(verlauf)),
    werke: [...(a.werke ?? []), ...(b.werke ?? [])],
  };
}

export const verbindet = (s: Faktenstrecke, a: string, b: string) =>
  (s.von === a && s.nach === b) || (s.von === b && s.nach === a);

/** Abzweige und Halte, die ganz im Stich liegen, rücken an die Gabel; `koepfe` sind wirkliche Kopfbahnhöfe. */
export function loeseGabeln(
  orte: readonly Faktenort[],
  strecken: readonly Faktenstrecke[],
  koepfe: ReadonlySet<string>,
): void {
  const anliegend = new Map<string, Faktenstrecke[]>();
  for (const s of strecken) for (const key of [s.von, s.nach]) anliegend.set(key, [...(anliegend.get(key) ?? []), s]);
  for (const ort of orte) {
    if (koepfe.has(ort.key)) continue;
    const hier = anliegend.get(ort.key) ?? [];
    const [gabel] = gabelnAm(ort.key, hier);
    if (!gabel) continue;
    const stamm = verlaufAb(gabel.a, ort.key);
    const alleImStich = hier.every((s) => gemeinsamM(stamm, verlaufAb(s, ort.key)) >= gabel.m - GEMEINSAM_M);
    if (ort.art === "abzweig" || alleImStich) rueckeAnGabel(ort, hier, gabel);
  }
}
