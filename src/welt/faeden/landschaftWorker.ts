import { bereiteNetz } from "../gegend/weltlader";
import { netzindex } from "../gleis/netzindex";
import { Grunddienst } from "./grunddienst";
import type { Grundnachricht } from "./kachelnachrichten";

const faden = globalThis as unknown as DedicatedWorkerGlobalScope;
const dienst = new Grunddienst((antwort, besitz = []) => faden.postMessage(antwort, besitz));
faden.onmessage = ({ data }: MessageEvent<Grundnachricht>) => void dienst.nimm(data);
// Das Netz lädt schon, während die Seite noch ihre Strecke sucht; ein Fehler meldet sich beim Start.
bereiteNetz()
  .then(netzindex)
  .catch(() => {});
