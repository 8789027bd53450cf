import { bereiteNetz } from "../gegend/weltlader.ts";
import { netzindex } from "../gleis/netzindex.ts";
import { Grunddienst } from "./grunddienst.ts";
import type { Grundnachricht } from "./kachelnachrichten.ts";

const faden = globalThis as unknown as DedicatedWorkerGlobalScope;
const dienst = new Grunddienst((antwort, besitz = []) => faden.postMessage(antwort, besitz));
faden.onmessage = ({ data }: MessageEvent<Grundnachricht>) => void dienst.nimm(data);
// Das Netz lädt schon, während die Seite noch ihre Strecke sucht; ein Fehler meldet sich beim Start.
bereiteNetz()
  .then(netzindex)
  .catch(() => {});
