// Was neben dem Gleis dem Zug und dem Spiel folgt, als Teil der Welt: Signale, Prellböcke, Schranken, Schiffe und die
// Leute auf den Bahnsteigen.
import { Mesh } from "three";
import { bahnhofsmuster } from "../bahnhof/empfang.ts";
import { steigabschnitt } from "../bahnhof/spur.ts";
import {
  bewegeBahnsteigLeute,
  netzSteige,
  pflegeBahnsteigLeute,
  raeumeBahnsteige,
  raeumeVerlasseneSteige,
} from "../bahnhof/wartende.ts";
import { Bauzeit } from "../bauzeit.ts";
import { ohneSpiegelbild, szene } from "../buehne.ts";
import { nurNahes } from "../erstesBild.ts";
import { drahtmuster } from "../fahrleitung/draehte.ts";
import { bestimmeZugS, zugAusdehnung, zugfahrt } from "../fahrt/zuglage.ts";
import { einheitsQuader } from "../gleis/mauerwerk.ts";
import { blickziel } from "../kamera/blick.ts";
import { prellboecke, welt3dWartende } from "../spielpost.ts";
import { strassenbrueckenStoff, strassenStoff } from "../strassen/strassenstoff.ts";
import type { Takt } from "../takt.ts";
import { bohlenStoff } from "../uebergang/baueUebergang.ts";
import { setzeBauumgebung } from "../uebergang/bauumgebung.ts";
import { bewegeSchranken, schranken } from "../uebergang/schranken.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { stelleWartendeBilder } from "./bahnbilder.ts";
import { bunterStoff } from "./bunteKoerper.ts";
import { Prellboecke } from "./prellboecke.ts";
import { Schiffe } from "./schiffe.ts";
import { Signale } from "./signale.ts";

const PFLEGE_MS = 500;

const signale = new Signale();
const boecke = new Prellboecke();
const schiffe = new Schiffe();
const schiffszeit = new Bauzeit({ inFahrt: 0.25, beimLadenMs: 0.5 });
/**
 * Minus infinity makes the first interval test pass, so the first step does the full upkeep.
 */
let gepflegtMs = -Infinity;
let warBelebt = false;
/** Ob Blöcke auf ihre Schiffe warten; die Pflege sieht wieder nach. */
let schiffeFehlen = true;

/**
 * A piece the net does not have gives undefined; the strict comparison turns that into false, as
 * it does for a piece whose `da` is not yet true.
 */
const steht = (ort: string) => weltModell3d.netzStueck(steigabschnitt(ort))?.da === true;

/**
 * Advances a running search by one slice, and picks the next block only when none is running. The
 * result tells whether work was done or remains.
 */
function sucheSchiffe(x: number, z: number): boolean {
  if (schiffe.baue()) return true;
  // Once no block is left the flag stays false, so the blocks are not scanned again in every step;
  // `pflege` sets it back to true. Without region data or net, no search begins.
  schiffeFehlen &&= !!gegendDaten && weltModell3d.NETZ_AN && schiffe.beginne(x, z, gegendDaten);
  return schiffeFehlen;
}

function pflege({ ms, dt }: Takt): void {
  const { x, z } = blickziel;
  const belebt = !nurNahes();
  if (belebt) schiffszeit.nutze(() => sucheSchiffe(x, z));
  // Stands before the early return because people move with `dt` in each step, not just at upkeep.
  bewegeBahnsteigLeute(dt);
  // With the last upkeep at 1000 ms, a step at 1400 ms stops here and one at 1500 ms goes on. A
  // change of `belebt` goes through at once, whatever the interval.
  if (ms - gepflegtMs < PFLEGE_MS && belebt === warBelebt) return;
  gepflegtMs = ms;
  warBelebt = belebt;
  stelleWartendeBilder();
  schiffeFehlen = true;
  signale.plane(x, z, gegendDaten);
  // `prellboecke` is an imported binding, read afresh here, so a list the game has replaced since
  // takes effect at the next upkeep, up to half a second later.
  boecke.plane(prellboecke, gegendDaten);
  if (belebt) pflegeBahnsteigLeute(x, z, bestimmeZugS(), steht);
}

export const bahnrandTeil: Weltteil = {
  name: "Bahnrand",
  starte() {
    szene.add(boecke.gruppe);
    ohneSpiegelbild.push(boecke.gruppe);
    Object.assign(globalThis, { welt3dWartende, welt3dSteige: netzSteige });
  },
  wechsle() {
    setzeBauumgebung(weltModell3d);
    // Ohne Netz hängen die Leute an den Metern der alten Strecke.
    if (weltModell3d.NETZ_AN) raeumeVerlasseneSteige();
    else raeumeBahnsteige();
  },
  schritte: {
    wartende: pflege,
    schranken({ dt }) {
      // The train's ends are offsets added to its position on the line, so both come from the same
      // `s` within a step.
      const s = bestimmeZugS();
      bewegeSchranken(dt, s + zugAusdehnung.vorn, s + zugAusdehnung.hinten, zugfahrt.tempoMs);
    },
  },
  muster: () => [
    ...[bohlenStoff, bunterStoff, strassenStoff, strassenbrueckenStoff].map((stoff) => new Mesh(einheitsQuader, stoff)),
    ...bahnhofsmuster(),
    ...drahtmuster(),
  ],
  einblick: { schranken, schiffe },
};
