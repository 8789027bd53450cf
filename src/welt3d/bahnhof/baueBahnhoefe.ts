// Die Bahnhöfe eines Abschnitts: erst die Bahnsteige mit ihren Laternen, dann, sobald ihr Modell da ist, die Gebäude.
import { type Bahnhofsplatz, bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz.ts";
import { ersterAbschnitt } from "../../welt/gleis/netzindex.ts";
import { stelleBisZumAbriss } from "../bahn/bahnbilder.ts";
import { type Bauplatz, freieTeile } from "../gleis/bauplatz.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { baueBahnsteige } from "./bahnsteig.ts";
import { setzeEmpfangsgebaeude } from "./empfang.ts";
import { halteListe } from "./halte.ts";
import { wendeZuDenLeuten } from "./spur.ts";
import { platzAmHalt } from "./streckenplatz.ts";

/** Ein Bahnhof an der Grenze zweier Abschnitte gehört dem zweiten. */
function plaetzeIn({ key, von, bis }: Bauplatz): (Bahnhofsplatz | null)[] {
  // The range is half open: with sections 0 to 100 and 100 to 200, slice 100 belongs to the
  // second. Only the section ending at linie.N includes its last slice, as none follows.
  const hier = (probe: number) => probe >= von && (probe < bis || bis === linie.N);
  if (key === null) return halteListe.filter(({ s }) => hier(s / SCHRITT)).map(platzAmHalt);
  const { a, b, n } = weltModell3d.netzStueck(key)!.g;
  // A network piece has stations only at its two ends, slice 0 for a and slice n for b. The
  // ersterAbschnitt check then keeps an ort only for the piece it names, so pieces meeting there
  // don't each build a house.
  const enden = [...(hier(0) ? [a] : []), ...(hier(n) ? [b] : [])];
  return enden
    .filter((ort) => ersterAbschnitt(ort) === key)
    .map((ort) => gegendDaten && bahnhofsplatz(gegendDaten, ort))
    .map((haus) => haus && wendeZuDenLeuten(haus));
}

/**
 * Loading the buildings is deliberately not awaited, so the generator finishes while models are
 * still on their way.
 */
export function* baueBahnhoefe(platz: Bauplatz): Generator<void, void> {
  for (const [von, bis] of freieTeile(platz)) stelleBisZumAbriss(yield* baueBahnsteige(von, bis), platz.beimAbriss);
  yield;
  void setzeEmpfangsgebaeude(
    platz,
    plaetzeIn(platz).filter((haus) => haus !== null),
  );
}
