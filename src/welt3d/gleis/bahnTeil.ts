// Die Bahn als Teil der Welt: baut Gleis, Bauwerke und Bahnhöfe um den Zug, Scheibe für Scheibe.
import { planeHalte } from "../bahnhof/halte";
import { grundSteht } from "../boden/landTeil";
import { ohneSpiegelbild, szene } from "../buehne";
import { blickziel } from "../kamera/blick";
import { sendeAnSpiel } from "../post";
import { nimmSpielpost } from "../spielpost";
import { stufeMalen } from "../stufen";
import type { Takt } from "../takt";
import { gegendDaten } from "../weltstand";
import type { Weltteil } from "../weltteil";
import { bauwerksmuster } from "./bauwerksersatz";
import { setzeBildgroesse } from "./mauerwerk";
import { Streckenbau } from "./streckenbau";

const PLAN_MS = 300;
const PLAN_BEIM_LADEN_MS = 30;
/** Danach beginnt kein neuer Schritt am Gleis. */
const GLEISZEIT_MS = 1.5;
const LADEZEIT_MS = 12;

const strecke = new Streckenbau(stufeMalen);
let planMs = 0;

function baueStrecke({ ms, weltBereit }: Takt): void {
  if (ms - planMs >= (weltBereit ? PLAN_MS : PLAN_BEIM_LADEN_MS)) {
    planMs = ms;
    strecke.plane(blickziel.x, blickziel.z, grundSteht);
  }
  const bis = performance.now() + (weltBereit ? GLEISZEIT_MS : LADEZEIT_MS);
  while (strecke.baue() && performance.now() < bis);
}

export const bahnTeil: Weltteil = {
  name: "Bahn",
  starte() {
    szene.add(strecke.gruppe);
    ohneSpiegelbild.push(strecke.gruppe);
  },
  wechsle({ gleicheWelt }) {
    planeHalte();
    if (!gleicheWelt) strecke.leere();
    sendeAnSpiel({ ferrovane3dHalte: gegendDaten?.kette.filter((ort) => !ort.startsWith("Abzweig")) ?? [] });
  },
  nimm: (nachricht) => void nimmSpielpost(nachricht),
  groesse: setzeBildgroesse,
  schritte: { bauten: baueStrecke },
  laden: {
    gleis: () => ({
      anteil: strecke.gebaut / Math.max(1, strecke.gebaut + strecke.fehlen),
      fertig: strecke.nahDa,
      text: "Landschaft wird gebaut",
    }),
  },
  muster: bauwerksmuster,
  stand: () => ({ gleisFehlt: strecke.fehlen }),
};
