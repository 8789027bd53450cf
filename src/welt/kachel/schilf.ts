// Der Schilfgürtel: Wo ein See flach ausläuft, steht das Schilf dicht an dicht im seichten Wasser. Gelichtet sähe er wie
// ein Zaun aus; darum ist er auf jeder Stufe ganz.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { grasStufe } from "../../zeichnen/natur/wiese/graeser.ts";
import { LANDKLASSE } from "../land/landklassen.ts";
import { landwaerts } from "../land/seeufer.ts";
import { wertrauschen } from "../zellen.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { GESPIEGELT, WIE_GEMALT } from "./kacheldaten.ts";
import { unterDemBlickM } from "./pflanzen.ts";

const ZELLE_M = 20;
const SCHRITT_M = ZELLE_M / 11;
const SEICHT_BIS_M = 7;
const AN_LAND_M = 3;
const GLEIS_M = { ab: 9, bis: 350 };
/** Höher am Berg sind die Seen zu kalt und ihre Ufer zu steil. */
const BIS_HOEHE_M = 900;
/** So hoch darf das Land 15 m hinter dem Ufer liegen. */
const FLACH = { nachM: 15, bisM: 1.6 };
/** Wo das Rauschen kleiner ist, bleibt das Ufer offen. */
const OFFEN_BIS = -0.15;

function traegtSchilf(bau: Kachelbau, x: number, z: number): boolean {
  const ufer = bau.welt.G!.uferBei(x, z);
  // Ein Spiegel auf null ist das Meer.
  if (!ufer || Math.abs(ufer.abstand) > ZELLE_M || ufer.spiegel <= 0 || ufer.spiegel > BIS_HOEHE_M) return false;
  if (bau.gleisM(x, z) > GLEIS_M.bis || bau.imOrtsgebiet(x, z)) return false;
  const [zumLandX, zumLandZ] = landwaerts(bau.welt.G!, x, z);
  const amUfer = (landM: number) => {
    const weit = landM - ufer.abstand;
    return [x + weit * zumLandX, z + weit * zumLandZ] as const;
  };
  const [uferX, uferZ] = amUfer(0);
  if (wertrauschen(uferX / 60, uferZ / 60) < OFFEN_BIS) return false;
  return bau.hoehe(...amUfer(FLACH.nachM)) < ufer.spiegel + FLACH.bisM;
}

function setzeHorst(bau: Kachelbau, x: number, z: number): void {
  const { bilder, opt, welt } = bau;
  const abstand = welt.G!.uferBei(x, z)?.abstand ?? Infinity;
  const gleisM = bau.gleisM(x, z);
  if (abstand < -SEICHT_BIS_M || abstand > AN_LAND_M || gleisM < GLEIS_M.ab) return;
  if (welt.strasseNah(x, z, 1) || bau.hausraster.nah(x, z, 5)) return;
  const zufall = ortsZufall(x, z, SALZ.schilf);
  const stufe = grasStufe("schilf", opt.tag, bau.hoehe(x, z) + bau.klimaVersatz);
  const bild = bilder.wiese("gras", "schilf", zufall() < 0.6 ? 0 : 1, stufe);
  if (bild === undefined) return;
  const groesse = Math.min(0.8 + 0.35 * zufall(), unterDemBlickM(gleisM) / bilder.liste[bild].h);
  bau.stelle(bild, x, z, groesse, 0.9 + 0.16 * zufall(), zufall() < 0.5 ? GESPIEGELT : WIE_GEMALT);
}

export function* pflanzeSchilf(bau: Kachelbau): Generator<void> {
  if (!bau.anDerBahn || !bau.kennt((klasse) => klasse === LANDKLASSE.wasser)) return;
  const { x0, z0 } = bau;
  for (let dz = 0; dz < KACHEL_M; dz += ZELLE_M) {
    if (dz % 100 === 0) yield;
    for (let dx = 0; dx < KACHEL_M; dx += ZELLE_M) {
      if (!traegtSchilf(bau, x0 + dx + ZELLE_M / 2, z0 + dz + ZELLE_M / 2)) continue;
      for (let b = 0; b < ZELLE_M; b += SCHRITT_M) {
        for (let a = 0; a < ZELLE_M; a += SCHRITT_M) {
          const los = ortsZufall(x0 + dx + a, z0 + dz + b, SALZ.schilf);
          setzeHorst(bau, x0 + dx + a + SCHRITT_M * los(), z0 + dz + b + SCHRITT_M * los());
        }
      }
    }
  }
}
