// Beantwortet Vorratsfragen neben der Seite her. Strecken bleiben liegen, damit jede Frage nur ihre Zahlen mitbringt.
import type { Fadenantwort, Fadennachricht } from "./fadenbuch.ts";
import { Fadenbuch } from "./fadenbuch.ts";

interface Faden {
  onmessage: ((ereignis: MessageEvent<Fadennachricht>) => void) | null;
  postMessage(antwort: Fadenantwort): void;
}

const faden = globalThis as unknown as Faden;
const buch = new Fadenbuch();

faden.onmessage = ({ data }) => {
  const antwort = buch.nimm(data);
  if (antwort) faden.postMessage(antwort);
};
