import { bereiteNetz } from "../gegend/weltlader.ts";
import { netzindex } from "../gleis/netzindex.ts";
import { Kacheldienst } from "./kacheldienst.ts";
import type { Kachelnachricht } from "./kachelnachrichten.ts";

const faden = globalThis as unknown as DedicatedWorkerGlobalScope;
const dienst = new Kacheldienst((antwort, besitz = []) => faden.postMessage(antwort, besitz));
faden.onmessage = ({ data }: MessageEvent<Kachelnachricht>) => void dienst.nimm(data);
// Das Netz lädt schon, während die Seite noch ihre Strecke sucht; ein Fehler meldet sich beim Start.
bereiteNetz()
  .then(netzindex)
  .catch(() => {});
