// Die Baustelle als Teil der Welt: zeigt, was Kran und Montagewagen in diesem Bild an Seilen und Masten halten.
import { ohneSpiegelbild, szene } from "../buehne.ts";
import { nimmBauBild } from "../spielpost.ts";
import type { Weltteil } from "../weltteil.ts";
import { baustelle, zeigeBauDraehte } from "./baudraehte.ts";
import { bauAnsicht, bauprobe } from "./bauzug.ts";

export const bautruppTeil: Weltteil = {
  name: "Bautrupp",
  starte() {
    szene.add(baustelle);
    ohneSpiegelbild.push(baustelle);
    Object.assign(globalThis, {
      welt3dBau: bauAnsicht,
      welt3dBauStand: nimmBauBild,
      welt3dBauProbe: (zeit: number | null) => void (bauprobe.zeit = zeit),
    });
  },
  schritte: { baustelle: zeigeBauDraehte },
};
