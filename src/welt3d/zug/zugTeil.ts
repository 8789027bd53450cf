// Der eigene Zug als Teil der Welt: Fahrzeuge, Laternen und Dampffahne.
import { szene } from "../buehne";
import { bestimmeZugS, imTunnel, zugAusdehnung, zugfahrt } from "../fahrt/zuglage";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie";
import { LAMPE, lichtstand } from "../licht/lichtwerte";
import { stufeMalen } from "../stufen";
import { spielLage, type Takt } from "../takt";
import type { Weltteil } from "../weltteil";
import { holeBodenWind, wolkenStand } from "../wetter/wetterstand";
import { Dampffahne } from "./dampf";
import { EigenerZug } from "./eigenerZug";

const LAMPE_AN = 0.49;
const LAMPE_AUS = 0.53;

const zug = new EigenerZug(stufeMalen.schatten > 0);
const dampf = new Dampffahne();
const lage = neueGleislage();
const ort = { x: 0, y: 0, z: 0 };
let lampenHand: boolean | null = null;

function stelleLampen(): void {
  const schwelle = LAMPE.an.value > 0 ? LAMPE_AUS : LAMPE_AN;
  LAMPE.an.value = (lampenHand ?? lichtstand.lichtHelligkeit < schwelle) ? 1 : 0;
  const lampe = zug.lampe(ort);
  if (!lampe) return;
  gleisBei(bestimmeZugS() + zugAusdehnung.vorn, GLEISVERSATZ_EIGEN, lage);
  LAMPE.pos.value.set(lampe.x, lampe.y, lampe.z);
  LAMPE.richt.value.set(lage.tx, -0.05, lage.tz).normalize();
}

function fuehreDampf({ dt }: Takt): void {
  const rauch = spielLage.effekte?.rauch;
  const staerke = rauch
    ? Math.min(1, 0.12 + rauch.abdampfAnteil * 1.2) * (rauch.feuerStaerke > 0 ? 1 : 0)
    : 0.2 + 0.6 * Math.min(1, Math.abs(zugfahrt.tempoMs) / 6);
  // Im Tunnel bleibt der Dampf im Berg.
  const schlot = imTunnel(bestimmeZugS() + zugAusdehnung.vorn) ? null : zug.schlot(ort);
  const [wind, { windR }] = [holeBodenWind(), wolkenStand];
  dampf.schritt(dt, schlot, { staerke, windX: Math.cos(windR) * wind, windZ: -Math.sin(windR) * wind });
}

export const zugTeil: Weltteil = {
  name: "Zug",
  starte: () => void szene.add(zug.gruppe, dampf.mesh),
  nimmLage({ lok, ladung }) {
    if (lok === undefined || ladung === undefined) return;
    zug.bilde({ lok, ladung });
    zugAusdehnung.vorn = zug.vornM;
    zugAusdehnung.hinten = zug.hintenM;
  },
  schritte: {
    eigenerZug: () => zug.stelle(bestimmeZugS(), zugfahrt.wegM),
    lampen: stelleLampen,
    schlotrauch: fuehreDampf,
  },
  tasten: { l: () => (lampenHand = LAMPE.an.value < 0.5) },
};
