// Die Berliner Stadtbahn fährt auf gemauerten Bögen über den Straßen. Die Ortshöhen der Daten folgen dem Gelände: Nach
// ihnen läge das Gleis auf dem Pflaster.

/** Höhe des Planums in den Bahnhöfen; an den beiden Enden kommt die Bahn zu Boden. */
const PLANUM_M: ReadonlyMap<string, number | undefined> = new Map([
  ["Charlottenburg", undefined],
  ["Savignyplatz", 49],
  ["Berlin Zoologischer Garten", 45],
  ["Tiergarten", 44],
  ["Bellevue", 47],
  ["Berlin Lehrter Stadtbahnhof", 42],
  ["Berlin Friedrichstraße", 46],
  ["Berlin Börse", 49],
  ["Berlin Alexanderplatz", 48],
  ["Jannowitzbrücke", 44],
  ["Berlin Schlesischer Bahnhof", undefined],
]);

/** Niedriger liegt die Bahn auf einem Damm. */
const BOGEN_AB_M = 2.5;

export const planumDerHochbahn = (ort: string): number | undefined => PLANUM_M.get(ort);

export const istHochbahn = (netzstueck: string): boolean => netzstueck.split("|").every((ort) => PLANUM_M.has(ort));

/** Zwischen den Bahnsteigen trägt das Gleis ein einziger Viadukt. `hub` sagt, wie hoch eine Probe über dem Grund liegt. */
export function legeHochbahn(
  { sperre, n }: { sperre: Uint8Array; n: number },
  bruecke: Uint8Array,
  hub: (probe: number) => number,
): void {
  const hoch = (k: number) => !sperre[k] && hub(k) > BOGEN_AB_M;
  let erste = 0;
  let letzte = n;
  while (erste <= n && !hoch(erste)) erste++;
  while (letzte > erste && !hoch(letzte)) letzte--;
  for (let k = erste; k <= letzte; k++) if (!sperre[k]) bruecke[k] = 1;
}
