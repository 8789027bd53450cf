// Die letzten Mal- und Speicherarbeiten, für den Leistungsbericht.

type Malzeile = [beginnMs: number, text: string, gesamtMs: number, amStueckMs: number];

const HOECHSTENS = 200;
const BUCH_MS = 30_000;
const BUCHZEILEN = 60;

export const malProtokoll: Malzeile[] = [];

/** Trägt die Arbeit ein, auch wenn sie scheitert. `text` darf erst am Ende feststehen. */
export async function protokolliere<T>(text: () => string, arbeit: () => Promise<T>): Promise<T> {
  const beginn = performance.now();
  let amStueck = 0;
  try {
    const laeuft = arbeit();
    amStueck = performance.now() - beginn;
    return await laeuft;
  } finally {
    malProtokoll.push([Math.round(beginn), text(), Math.round(performance.now() - beginn), Math.round(amStueck)]);
    if (malProtokoll.length > HOECHSTENS) malProtokoll.shift();
  }
}

export const malbuch = (): Malzeile[] =>
  malProtokoll.filter(([beginn]) => beginn > performance.now() - BUCH_MS).slice(-BUCHZEILEN);
