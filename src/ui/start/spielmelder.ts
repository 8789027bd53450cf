// Was der Onlinedienst und Fehlerberichte vom laufenden Spiel wissen wollen; gefragt wird erst, wenn sie es brauchen.
import type { Spiel } from "../../spiel/spiel.ts";
import { meldeInfos, meldeLage, meldeLok, meldeZugBild } from "../../stand/online/dienst.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { type Besetzung, berechneBesetzung, beschreibeZug } from "../fahrt/welt3d/zugbild.ts";
import { baueSpielerinfos } from "../optionen/spielerinfos.ts";

interface Streckenlage {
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

const KOPF_ZEICHEN = 4000;

function holeBesetzung(spiel: Spiel): Besetzung | null {
  try {
    return berechneBesetzung(spiel);
  } catch {
    return null;
  }
}

/** Der Zug, wie Mitspieler ihn sehen. Wie voll er ist, fällt weg, wenn die Kopfzeile sonst zu lang würde. */
export function beschreibeFuerMitspieler(spiel: Spiel): object {
  const { laengeM, masseT, voll, ...zug } = beschreibeZug(
    spiel.zustand,
    spiel.lauf.gesamtmasseKg,
    holeBesetzung(spiel),
  );
  const ohne = { ...zug, laenge: laengeM, masse: masseT };
  const mit = { ...ohne, voll };
  return encodeURIComponent(JSON.stringify(mit)).length <= KOPF_ZEICHEN ? mit : ohne;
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
  meldeZugBild(() => beschreibeFuerMitspieler(spiel));
}
