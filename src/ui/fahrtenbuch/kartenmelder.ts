// Sagt weiter, wenn die Landschaft eine Aufnahme macht und eine neue Ansichtskarte ins Fahrtenbuch kommt.

export interface Ansichtskarte {
  /** das Wahrzeichen darauf */
  was: string;
  motiv: string;
}

type Blitzhoerer = () => void;
type Kartenhoerer = (karten: readonly Ansichtskarte[]) => void;

const blitzhoerer = new Set<Blitzhoerer>();
const kartenhoerer = new Set<Kartenhoerer>();

/** Ruft einmal je Aufnahme; die Antwort meldet wieder ab. */
export function beiFotoblitz(hoerer: Blitzhoerer): () => void {
  blitzhoerer.add(hoerer);
  return () => void blitzhoerer.delete(hoerer);
}

export function meldeFotoblitz(): void {
  for (const hoerer of [...blitzhoerer]) hoerer();
}

export function beiNeuenAnsichtskarten(hoerer: Kartenhoerer): () => void {
  kartenhoerer.add(hoerer);
  return () => void kartenhoerer.delete(hoerer);
}

export function meldeNeueAnsichtskarten(karten: readonly Ansichtskarte[]): void {
  for (const hoerer of [...kartenhoerer]) hoerer(karten);
}
