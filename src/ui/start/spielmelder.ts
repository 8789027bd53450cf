// Was der Onlinedienst und Fehlerberichte vom laufenden Spiel wissen wollen; gefragt wird erst, wenn sie es brauchen.
import type { Spiel } from "../../spiel/spiel";
import { meldeInfos, meldeLage, meldeLok } from "../../stand/online/dienst";
import type { Streckensegment } from "../../zug/strecke";
import { baueSpielerinfos } from "../optionen/spielerinfos";

export interface Streckenlage {
  von: string;
  nach: string;
  /** 0 bis 1 auf dem Weg von einem Bahnhof zum anderen */
  anteil: number;
  m: number;
  kmh: number;
}

/** Zwischen welchen Bahnhöfen der Zug fährt, in seiner Fahrtrichtung; null im Bahnhof und außerhalb der Bahnhöfe. */
export function bestimmeStreckenLage(
  segmente: readonly Streckensegment[],
  positionM: number,
  tempoMs: number,
  imBahnhof: boolean,
): Streckenlage | null {
  if (imBahnhof) return null;
  const mitte = ({ start, end }: Streckensegment) => (start + end) / 2;
  const bahnhoefe = segmente.filter(({ type, params }) => type === "station" && params.name);
  const danach = bahnhoefe.findIndex((bahnhof) => mitte(bahnhof) > positionM);
  if (danach < 1) return null;
  const [a, b] = bahnhoefe.slice(danach - 1, danach + 1);
  const m = mitte(b) - mitte(a);
  const anteil = (positionM - mitte(a)) / m;
  const rueckwaerts = tempoMs < 0;
  const orte = [a.params.name!, b.params.name!];
  const [von, nach] = rueckwaerts ? orte.reverse() : orte;
  const kmh = Math.round(Math.abs(tempoMs) * 36) / 10;
  return { von, nach, anteil: rueckwaerts ? 1 - anteil : anteil, m, kmh };
}

export function meldeSpiel(spiel: Spiel): void {
  const { zustand, strecke } = spiel;
  meldeInfos(() => baueSpielerinfos(spiel.statistik()));
  meldeLok(() => ({
    lok: spiel.lokName() || undefined,
    typ: spiel.lokTyp(),
    ziel: strecke.zielBahnhof || undefined,
  }));
  meldeLage(() => {
    const { streckePositionM, zugGeschwindigkeitMs, zugStehtInBahnhof } = zustand;
    return bestimmeStreckenLage(strecke.segmente, streckePositionM, zugGeschwindigkeitMs, zugStehtInBahnhof);
  });
}
