import { bereiteNetz } from "../gegend/weltlader";
import { netzindex } from "../gleis/netzindex";
import { Kacheldienst } from "./kacheldienst";
import type { Kachelnachricht } from "./kachelnachrichten";

const faden = globalThis as unknown as DedicatedWorkerGlobalScope;
const dienst = new Kacheldienst((antwort, besitz = []) => faden.postMessage(antwort, besitz));
faden.onmessage = ({ data }: MessageEvent<Kachelnachricht>) => void dienst.nimm(data);
// Das Netz lädt schon, während die Seite noch ihre Strecke sucht; ein Fehler meldet sich beim Start.
bereiteNetz()
  .then(netzindex)
  .catch(() => {});
