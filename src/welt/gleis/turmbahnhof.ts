// Turmbahnhöfe: Zwei Linien kreuzen sich mitten im Bahnhof. Die jüngere führt auf einem Bogen über die ältere, und das
// Empfangsgebäude steht unten.
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { ortsfaecher } from "../../zug/netz/abgaenge.ts";
import { achsenAm } from "../../zug/netz/gleisachsen.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { glatt } from "../glatt.ts";

/** So hoch liegt das obere Planum über dem unteren: genug für einen Bogen. */
const STOCKWERK_M = 5.6;
/** Hinter den Bahnsteigen kommt die obere Linie so allmählich zu Boden. */
const RAMPE_M = 1500;

const KEINE: ReadonlySet<string> = new Set();

let obere = new Map<string, ReadonlySet<string>>();
beiDatenwechsel(() => {
  obere = new Map();
});

/** Die Nachbarn, zu denen die obere Linie führt; keine, wo sich im Ort nichts kreuzt. */
function obenNach(ort: string): ReadonlySet<string> {
  let nachbarn = obere.get(ort);
  if (nachbarn) return nachbarn;
  const linien = achsenAm(ort).map((achse) => achse.flat());
  const eroeffnet = (linie: readonly string[]) =>
    Math.min(
      ...ortsfaecher()
        .am(ort)
        .map((nummer) => abschnitte[nummer])
        .filter(({ von, nach, variante }) => !variante && linie.includes(von === ort ? nach : von))
        .map((abschnitt) => abschnitt.eroeffnet ?? 0),
    );
  const [eine, andere] = linien;
  nachbarn = andere ? new Set(eroeffnet(eine) > eroeffnet(andere) ? eine : andere) : KEINE;
  obere.set(ort, nachbarn);
  return nachbarn;
}

/** Ob der Abschnitt im Bahnhof an seinem einen Ende oben fährt. */
export const faehrtOben = (ort: string, anderesEnde: string): boolean => obenNach(ort).has(anderesEnde);

/** Hebt das Ende eines Gleises an, das im Ort `hier` oben ankommt; `ebenM` weit reicht dort der Bahnsteig. */
export function hebeInsStockwerk(h: Float32Array, hier: "anfang" | "ende", schrittM: number, ebenM: number): void {
  const n = h.length - 1;
  const eben = Math.min(ebenM / schrittM, n / 3);
  const unten = Math.min(n, eben + RAMPE_M / schrittM);
  for (let k = 0; k < unten; k++) h[hier === "anfang" ? k : n - k] += STOCKWERK_M * (1 - glatt(eben, unten, k));
}
