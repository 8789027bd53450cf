// Was in Gruppen für sich steht: zu beiden Seiten der Bahn ein Hof mit Scheune und Bäumen, im Revier die Zeche.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { istBergbauland } from "../bebauung/landstriche.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { istBebaut, istFlur, LANDKLASSE } from "../land/landklassen.ts";
import { berghofIn, HOF_AM_GLEIS } from "../land/rodungen.ts";
import { eines } from "../los.ts";
import type { Baumeister } from "./baumeister.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { steigungAm } from "./landleben.ts";
import { setzeGehoelz } from "./pflanzen.ts";

const PROBEN = 150;
const NEBENBAU_M = 24;
const NACHBARHOF_M = 120;
const UNTER_DER_BAHN_M = 6;
/** Im engen Tal rücken die Höfe näher an die Bahn, und ihre Plätze sind schmal. */
const HOEFE = {
  offen: { jeSeite: 1, abM: 45, proben: PROBEN },
  tann: { jeSeite: 3, abM: HOF_AM_GLEIS.abM, proben: 600 },
};

const SCHAECHTE = ["zeche_foerdergeruest", "zeche_foerdergeruest", "zeche_malakowturm"];
const AM_SCHACHT = ["lohnhalle_kaue", "kokerei"];
/** So viele Kacheln ohne Werk haben trotzdem eine Zeche. */
const ZECHEN_ANTEIL = 0.25;
const ZECHE_M = 40;

/** Zufällige Plätze der Kachel, die taugen, die ebensten zuerst. */
function suchePlaetze(
  bau: Kachelbau,
  zufall: () => number,
  taugt: (x: number, z: number) => boolean,
  proben = PROBEN,
): Punkt[] {
  return Array.from({ length: proben }, (): Punkt => [bau.x0 + KACHEL_M * zufall(), bau.z0 + KACHEL_M * zufall()])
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

function vonDerBahnWeg({ welt }: Kachelbau, [x, z]: Punkt): number {
  const { sp, j } = welt.amGleis(x, z);
  return sp ? Math.atan2(z - sp.z[j], x - sp.x[j]) : 0;
}

function baueHof(bau: Kachelbau, meister: Baumeister, platz: Punkt, zufall: () => number): boolean {
  const winkel = bau.parzelle(...platz).winkel;
  const stelle = (groesse: number, [x, z]: Punkt) =>
    meister.setzeHaus(bau.welt.hausFuer("yes", groesse, 0, LANDKLASSE.wiese, x, z), x, z, groesse, { winkel });
  if (!stelle(16, platz)) return false;
  // Scheune und Speicher stehen daneben und die Bäume dahinter: Von der Bahn aus soll man den Hof sehen.
  const hinten = vonDerBahnWeg(bau, platz) + 0.6 * (zufall() - 0.5);
  for (const drehung of [-1.8, 1.5]) stelle(8, imKreis(platz, NEBENBAU_M, hinten + drehung));
  for (let n = -2; n <= 2; n++) {
    const [x, z] = imKreis(platz, NEBENBAU_M * (0.9 + 0.6 * zufall()), hinten + 0.45 * n);
    if (!bau.hausraster.nah(x, z, 2)) setzeGehoelz(bau, "baum", x, z, 1, "dorf");
  }
  return true;
}

/** Die Kachel ist so groß wie das Quadrat, in dem höchstens einer steht. */
export function baueBerghof(bau: Kachelbau, meister: Baumeister): void {
  const platz = berghofIn(bau.welt.G!, bau.i, bau.j);
  if (!platz || !istFlur(bau.klasse(...platz)) || bau.gleisM(...platz) < HOF_AM_GLEIS.bisM) return;
  baueHof(bau, meister, platz, ortsZufall(...platz, SALZ.gehoeft));
}

export function baueHoefe(bau: Kachelbau, meister: Baumeister): void {
  if (!bau.anDerBahn || bau.kennt(istBebaut) || !bau.kennt(istFlur)) return;
  const zufall = ortsZufall(bau.x0, bau.z0, SALZ.gehoeft);
  const imTann = bau.welt.G!.nadelwald?.(bau.x0 + KACHEL_M / 2, bau.z0 + KACHEL_M / 2);
  const { jeSeite, abM, proben } = HOEFE[imTann ? "tann" : "offen"];
  const taugt = (x: number, z: number) => {
    const gleisM = istFlur(bau.klasse(x, z)) ? bau.gleisM(x, z) : 0;
    return gleisM > abM && gleisM < HOF_AM_GLEIS.bisM;
  };
  const liegtRechts = ([x, z]: Punkt) => {
    const { sp, j, tx, tz } = bau.welt.amGleis(x, z);
    return !!sp && (z - sp.z[j]) * tx > (x - sp.x[j]) * tz;
  };
  // Was unter dem Bahndamm liegt, sieht niemand aus dem Zug; dort steht ein Hof nur, wenn es sonst keinen Platz gibt.
  const versunken = ([x, z]: Punkt) => {
    const { sp, j } = bau.welt.amGleis(x, z);
    return !!sp && bau.hoehe(x, z) < bau.welt.hoehe(sp.x[j], sp.z[j]).h - UNTER_DER_BAHN_M;
  };
  const gefunden = suchePlaetze(bau, zufall, taugt, proben);
  const plaetze = [...gefunden.filter((platz) => !versunken(platz)), ...gefunden.filter(versunken)];
  for (const rechts of [false, true]) {
    const hoefe: Punkt[] = [];
    for (const platz of plaetze) {
      if (hoefe.length === jeSeite) break;
      const nah = hoefe.some(([x, z]) => Math.hypot(x - platz[0], z - platz[1]) < NACHBARHOF_M);
      if (!nah && liegtRechts(platz) === rechts && baueHof(bau, meister, platz, zufall)) hoefe.push(platz);
    }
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
