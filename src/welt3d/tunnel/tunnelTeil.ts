// Der Blick in den Berg als Teil der Welt: hält die Masken des Bodens und den Schnitt bei der Kamera.
import { InstancedMesh, Mesh } from "three";
import { kamera, ohneSpiegelbild, szene } from "../buehne.ts";
import { gleisBei, neueGleislage } from "../gleis/linie.ts";
import { einheitsQuader, mauerMaterialBeidseitig } from "../gleis/mauerwerk.ts";
import { blick, blickziel } from "../kamera/blick.ts";
import { zugkamera } from "../kamera/kameraTeil.ts";
import type { Takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";
import { schreibeBogenMaske, schreibePortalMaske } from "./bodenmasken.ts";
import { deckeStoff } from "./deckstoff.ts";
import { portalStoffe } from "./portalstoff.ts";
import { roehrenStoffe } from "./roehrenstoff.ts";
import { schnittFlaeche } from "./schnittflaeche.ts";
import { baueTunnelSchnitt, vergissSchnitt } from "./tunnelschnitt.ts";

const MASKEN_MS = 500;

const lage = neueGleislage();
/**
 * Minus infinity makes the first difference infinite, so the masks are written in the very first
 * step.
 */
let maskenMs = -Infinity;

function oeffneBerg({ ms, dt, weltBereit }: Takt): void {
  if (ms - maskenMs >= MASKEN_MS) {
    maskenMs = ms;
    schreibePortalMaske(blickziel.x, blickziel.z);
    schreibeBogenMaske(blickziel.x, blickziel.z);
  }
  // Beim Laden kommt das Gelände erst nach und nach.
  if (!weltBereit) vergissSchnitt();
  const { x, z, tx, tz } = gleisBei(zugkamera.zielS, 0, lage);
  // The sign of the camera's offset projected on (-tz, tx), which turns that normal towards the
  // camera. With the track along (1, 0) and the camera at z - 30 the sum is -30, so `seite` is -1
  // and the cut receives (0, -1). A camera exactly over the track counts as side 1.
  const seite = (kamera.position.z - z) * tx - (kamera.position.x - x) * tz < 0 ? -1 : 1;
  baueTunnelSchnitt(
    zugkamera.zielS,
    -tz * seite,
    tx * seite,
    weltBereit ? dt : 1,
    zugkamera.brauchtSchnitt,
    blick.abstandM,
    kamera.position,
  );
}

export const tunnelTeil: Weltteil = {
  name: "Tunnel",
  starte() {
    szene.add(schnittFlaeche);
    ohneSpiegelbild.push(schnittFlaeche);
  },
  wechsle: vergissSchnitt,
  schritte: { tunnelschnitt: oeffneBerg },
  // One mesh for each material used here. The masonry gets an InstancedMesh because three builds a
  // separate program for instanced drawing, which a plain Mesh would not call for.
  muster: () => [
    ...[...Object.values(roehrenStoffe), ...Object.values(portalStoffe), deckeStoff, schnittFlaeche.material].map(
      (stoff) => new Mesh(einheitsQuader, stoff),
    ),
    new InstancedMesh(einheitsQuader, mauerMaterialBeidseitig, 1),
  ],
};
