// Die Baustelle als Teil der Welt: zeigt, was Kran und Montagewagen in diesem Bild an Seilen und Masten halten.
import { ohneSpiegelbild, szene } from "../buehne";
import { nimmBauBild } from "../spielpost";
import type { Weltteil } from "../weltteil";
import { baustelle, zeigeBauDraehte } from "./baudraehte";
import { bauAnsicht, bauprobe } from "./bauzug";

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
