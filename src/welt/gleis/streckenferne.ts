// Abstand zur Strecke über viele Kilometer, für Gegenden ohne Netzstücke.

const JEDE = 25;
const ZELLE_M = 1000;
const RINGE = 13;

export function erzeugeStreckenferne(gx: Float64Array, gz: Float64Array): (x: number, z: number) => number {
  const zellen = new Map<string, number[]>();
  for (let k = 0; k < gx.length; k += JEDE) {
    const schluessel = Math.floor(gx[k] / ZELLE_M) + "|" + Math.floor(gz[k] / ZELLE_M);
    const liste = zellen.get(schluessel);
    if (liste) liste.push(k);
    else zellen.set(schluessel, [k]);
  }
  return (x, z) => {
    const i = Math.floor(x / ZELLE_M);
    const j = Math.floor(z / ZELLE_M);
    let abstand = Infinity;
    for (let ring = 0; ring <= RINGE; ring++) {
      for (let a = -ring; a <= ring; a++) {
        // Only the border of the ring is new: its two outer columns are walked cell by cell, the
        // others just at both ends. Ring 0 takes step 1, since a step of 0 would never end.
        const schritt = Math.abs(a) === ring ? 1 : 2 * ring;
        for (let b = -ring; b <= ring; b += schritt) {
          for (const k of zellen.get(i + a + "|" + (j + b)) ?? []) {
            abstand = Math.min(abstand, Math.hypot(gx[k] - x, gz[k] - z));
          }
        }
      }
      // Cells further out are at least ring * 1000 m away. A hit at 1200 m in ring 1 therefore
      // still needs ring 2. With no hit up to ring 13 the result stays Infinity.
      if (abstand <= ring * ZELLE_M) break;
    }
    return abstand;
  };
}
