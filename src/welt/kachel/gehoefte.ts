// Was in Gruppen für sich steht: zu beiden Seiten der Bahn ein Hof mit Scheune und Bäumen, im Revier die Zeche.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse";
import { istBergbauland } from "../bebauung/landstriche";
import type { Punkt } from "../gegend/projektion";
import { istBebaut, istFlur, LANDKLASSE } from "../land/landklassen";
import { HOF_AM_GLEIS } from "../land/rodungen";
import { eines } from "../los";
import type { Baumeister } from "./baumeister";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau";
import { steigungAm } from "./landleben";
import { setzeGehoelz } from "./pflanzen";

const PROBEN = 150;
const NEBENBAU_M = 24;

const SCHAECHTE = ["zeche_foerdergeruest", "zeche_foerdergeruest", "zeche_malakowturm"];
const AM_SCHACHT = ["lohnhalle_kaue", "kokerei"];
/** So viele Kacheln ohne Werk haben trotzdem eine Zeche. */
const ZECHEN_ANTEIL = 0.25;
const ZECHE_M = 40;

/** Zufällige Plätze der Kachel, die taugen, die ebensten zuerst. */
function suchePlaetze(bau: Kachelbau, zufall: () => number, taugt: (x: number, z: number) => boolean): Punkt[] {
  return Array.from({ length: PROBEN }, (): Punkt => [bau.x0 + KACHEL_M * zufall(), bau.z0 + KACHEL_M * zufall()])
    .filter((platz) => taugt(...platz))
    .map((platz) => ({ platz, steigung: steigungAm(bau, ...platz) }))
    .filter(({ steigung }) => steigung < HOF_AM_GLEIS.steigung)
    .sort((a, b) => a.steigung - b.steigung)
    .map(({ platz }) => platz);
}

const imKreis = ([x, z]: Punkt, m: number, winkel: number): Punkt => [
  x + m * Math.cos(winkel),
  z + m * Math.sin(winkel),
];

function baueHof(bau: Kachelbau, meister: Baumeister, platz: Punkt, zufall: () => number): boolean {
  const winkel = bau.parzelle(...platz).winkel;
  const stelle = (groesse: number, [x, z]: Punkt) =>
    meister.setzeHaus(bau.welt.hausFuer("yes", groesse, 0, LANDKLASSE.wiese, x, z), x, z, groesse, { winkel });
  if (!stelle(16, platz)) return false;
  const anfang = 2 * Math.PI * zufall();
  for (const drehung of [0, 2.2]) stelle(8, imKreis(platz, NEBENBAU_M, anfang + drehung));
  for (let n = 0; n < 5; n++) {
    const [x, z] = imKreis(platz, NEBENBAU_M * (0.9 + 0.6 * zufall()), anfang + 3.2 + 0.5 * n);
    if (!bau.hausraster.nah(x, z, 2)) setzeGehoelz(bau, false, x, z, 1, "dorf");
  }
  return true;
}

export function baueHoefe(bau: Kachelbau, meister: Baumeister): void {
  if (!bau.anDerBahn || bau.kennt(istBebaut) || !bau.kennt(istFlur)) return;
  const zufall = ortsZufall(bau.x0, bau.z0, SALZ.gehoeft);
  const taugt = (x: number, z: number) => {
    const gleisM = istFlur(bau.klasse(x, z)) ? bau.gleisM(x, z) : 0;
    return gleisM > HOF_AM_GLEIS.abM && gleisM < HOF_AM_GLEIS.bisM;
  };
  const liegtRechts = ([x, z]: Punkt) => {
    const { sp, j, tx, tz } = bau.welt.amGleis(x, z);
    return !!sp && (z - sp.z[j]) * tx > (x - sp.x[j]) * tz;
  };
  const plaetze = suchePlaetze(bau, zufall, taugt);
  for (const rechts of [false, true]) {
    plaetze.some((platz) => liegtRechts(platz) === rechts && baueHof(bau, meister, platz, zufall));
  }
}

export function baueZeche(bau: Kachelbau, meister: Baumeister): void {
  if (!istBergbauland(bau.welt.landstrichAm(bau.x0, bau.z0))) return;
  const zufall = ortsZufall(bau.x0, bau.z0, SALZ.zeche);
  const auf = (gesucht: (klasse: number) => boolean) =>
    suchePlaetze(bau, zufall, (x, z) => gesucht(bau.klasse(x, z)) && bau.gleisM(x, z) > 60 && !bau.innenstadt(x, z));
  const plaetze = auf((klasse) => klasse === LANDKLASSE.werk);
  if (zufall() < ZECHEN_ANTEIL) plaetze.push(...auf((klasse) => istFlur(klasse) || istBebaut(klasse)));
  const schacht = eines(SCHAECHTE, zufall());
  const platz = plaetze.find(([x, z]) => meister.setzeHaus(schacht, x, z, ZECHE_M));
  if (!platz) return;
  const anfang = 2 * Math.PI * zufall();
  for (const [k, typ] of AM_SCHACHT.entries()) meister.setzeHaus(typ, ...imKreis(platz, 45, anfang + 2.5 * k), ZECHE_M);
}
