// Höhengitter, dicht abgelegt: erst die Ecken, dann immer feinere Mitten. Jede Mitte wird aus ihren Nachbarn
// vorhergesagt, gespeichert ist nur, was daran fehlt. Punkte auf dem Kachelrand hängen allein vom Rand ab,
// darum lesen zwei Nachbarkacheln dort dieselbe Zahl.

/** Kleinster Schritt der gespeicherten Reste in m; feinere Werte trägt die Vorhersage. */
const HOEHENSCHRITT_M = 0.25;

const LANGER_REST = 128;
const REST_VERSATZ = 32768;

/** Mitte zwischen b und c; a und d liegen außen, am Rand fehlt einer von ihnen. */
function mitte(w: Float32Array, k: number, halb: number, vorn: boolean, hinten: boolean): number {
  const b = w[k - halb];
  const c = w[k + halb];
  if (vorn && hinten) return (9 * (b + c) - w[k - 3 * halb] - w[k + 3 * halb]) / 16;
  if (hinten) return (3 * b + 6 * c - w[k + 3 * halb]) / 8;
  if (vorn) return (3 * c + 6 * b - w[k - 3 * halb]) / 8;
  return (b + c) / 2;
}

/** Läuft alle Punkte eines Gitters mit n × n Maschen in fester Folge ab; `setze` macht aus der Vorhersage den Wert. */
function durchlaufePyramide(
  w: Float32Array,
  n: number,
  setze: (index: number, vorhersage: number, schritt: number) => number,
): void {
  const zeile = n + 1;
  let letzte = 0;
  for (const index of [0, n, n * zeile, n * zeile + n]) {
    w[index] = setze(index, letzte, n);
    letzte = w[index];
  }
  for (let schritt = n; schritt > 1; schritt /= 2) {
    const halb = schritt / 2;
    for (let z = 0; z <= n; z += schritt) {
      for (let x = halb; x < n; x += schritt) {
        const index = z * zeile + x;
        w[index] = setze(index, mitte(w, index, halb, x > schritt, x + schritt < n), halb);
      }
    }
    for (let z = halb; z < n; z += schritt) {
      for (let x = 0; x <= n; x += halb) {
        const index = z * zeile + x;
        w[index] = setze(index, mitte(w, index, halb * zeile, z > schritt, z + schritt < n), halb);
      }
    }
  }
}

/** Liest ein Gitter; `bytes` endet mit seinem letzten Rest oder danach. */
export function leseHoehen(bytes: Uint8Array, ab: number, n: number): { werte: Float32Array; ende: number } {
  const werte = new Float32Array((n + 1) * (n + 1));
  let stelle = ab;
  durchlaufePyramide(werte, n, (_index, vorhersage) => {
    let rest = bytes[stelle++];
    if (rest === LANGER_REST) {
      rest = bytes[stelle] * 256 + bytes[stelle + 1] - REST_VERSATZ;
      stelle += 2;
    } else if (rest > LANGER_REST) rest -= 256;
    return vorhersage + rest * HOEHENSCHRITT_M;
  });
  return { werte, ende: stelle };
}

/** Schreibt ein Gitter; `genau` nennt je Punkt, wie weit der gelesene Wert abweichen darf. */
export function schreibeHoehen(soll: ArrayLike<number>, n: number, genau: (index: number) => number): number[] {
  const bytes: number[] = [];
  const werte = new Float32Array((n + 1) * (n + 1));
  durchlaufePyramide(werte, n, (index, vorhersage, schritt) => {
    const fehlt = soll[index] - vorhersage;
    // Die Ecken teilen sich vier Kacheln: dort darf nichts von der Vorhersage abhängen.
    const darf = schritt === n ? 0 : genau(index);
    // Grobe Vielfache packen sich besser als genaue Werte.
    const stufe = Math.max(1, Math.round((1.5 * darf) / HOEHENSCHRITT_M));
    const rest = Math.abs(fehlt) <= darf ? 0 : Math.round(fehlt / HOEHENSCHRITT_M / stufe) * stufe;
    if (Math.abs(rest) < LANGER_REST) bytes.push(rest & 255);
    else {
      const lang = rest + REST_VERSATZ;
      bytes.push(LANGER_REST, lang >> 8, lang & 255);
    }
    return vorhersage + rest * HOEHENSCHRITT_M;
  });
  return bytes;
}
