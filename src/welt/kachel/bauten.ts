// Bauten abseits der Straßen: Wahrzeichen, Kirchen, Burgen, Mühlen, Stadel und alles, was den Ort füllt.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import { EINZELBAUTEN } from "../bebauung/einzelbauten.ts";
import { DORF_RADIUS_M, DORFZELLE_M } from "../bebauung/ersatzdoerfer.ts";
import { KERNZELLE_M } from "../bebauung/ortsmass.ts";
import { BURGFRIEDEN_M, burgfuss, RHEINBURG_GROESSE, rheinburgenIn } from "../bebauung/rheinburgen.ts";
import { prominenz } from "../bebauung/sonderstellen.ts";
import { fusshoehe } from "../bebauung/wahrzeichenstand.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { einzelstueckeAmGleis } from "../gleis/zonenindex.ts";
import { istFlur, LANDKLASSE } from "../land/landklassen.ts";
import { landwaerts } from "../land/seeufer.ts";
import { STADT_AB } from "../land/stadtgrad.ts";
import { eines } from "../los.ts";
import { RUNDUM } from "../zellen.ts";
import type { Baumeister } from "./baumeister.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { WIE_GEMALT } from "./kacheldaten.ts";

/**
 * Places the buildings of a tile that do not line a street. Each exported function gathers
 * candidates for one kind, from lists of the world, from random points or from a grid over the
 * tile, drops those outside the tile, too close to the track or without a picture as its kind
 * requires, and passes on the rest. Most go to the Baumeister, whose setzeHaus can refuse a place;
 * several functions use that answer to try the next one. Much of the chance is seeded with the
 * place itself through ortsZufall, while the hilltops draw from a stream of the tile. Since placed
 * houses can block later ones, the order of placing matters.
 */
const KIRCHE_RUECKT_M = [0, 25, 50, 75, 100, 130];
/** Näher verdeckte sie den Zug und wiche dem freien Blick. */
const KIRCHE_AB_GLEIS_M = 70;
const KIRCHE_WUERFE = 4;
/**
 * Each step to one of these cells changes the parity of ci + cj, which the choice between
 * neighbouring churches relies on.
 */
const NACHBARZELLEN: readonly Punkt[] = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
];

export function stelleWahrzeichen(bau: Kachelbau): void {
  const { welt } = bau;
  for (const ort of welt.WAHRZEICHEN) {
    const { was, x, z, b } = ort;
    const bild = bau.drin(x, z) ? bau.bilder.nummer("wz:" + was) : undefined;
    // Compared with undefined because 0 is a valid number for a picture.
    if (bild === undefined) continue;
    bau.stelleAuf(bild, x, fusshoehe(ort, welt), z, 1, 1, 0);
    const { tx, tz } = welt.amGleis(x, z);
    // The sign makes the front independent of the direction in which the track runs: (1, 0) and
    // (-1, 0) both give the front (0, 1).
    const seite = tx < 0 ? -1 : 1;
    bau.merkeHaus({ x, z, b, fx: -tz * seite, fz: tx * seite, kern: true, vorM: 30 });
  }
}

export function stelleRheinburgen(bau: Kachelbau, gegend: Gegend): void {
  for (const platz of rheinburgenIn(gegend)) {
    const { typ, x, z } = platz;
    const bild = bau.drin(x, z) ? bau.bilder.nummer(typ) : undefined;
    if (bild === undefined) continue;
    const fuss = burgfuss(platz, (x, z) => bau.hoehe(x, z));
    bau.stelleAuf(bild, x, fuss, z, RHEINBURG_GROESSE, 1, WIE_GEMALT);
    // The picture is drawn enlarged, so the width remembered for the house has to grow by the same
    // factor.
    const b = RHEINBURG_GROESSE * bau.bilder.liste[bild].b;
    bau.merkeHaus({ x, z, b, fx: 0, fz: 1, kern: false, vorM: b / 2 });
  }
}

/**
 * Makes three attempts per tile, all from kuppenZufall. How many numbers an attempt uses depends
 * on where it ends, so a changed condition also moves the attempts after it. The terrain G must be
 * present.
 */
export function baueAufKuppen(bau: Kachelbau, meister: Baumeister): void {
  const { welt, kuppenZufall } = bau;
  const rheinburgen = rheinburgenIn(welt.G!);
  for (let versuch = 0; versuch < 3; versuch++) {
    const x = bau.x0 + KACHEL_M * kuppenZufall();
    const z = bau.z0 + KACHEL_M * kuppenZufall();
    if (bau.gleisM(x, z) < 150 || bau.wasser(x, z)) continue;
    const ragt = prominenz(welt.welle, x, z, 180);
    // A hill above 35 m that loses this draw can still get a chapel through a second draw, with a
    // chance of 0.55 * 0.18, about 0.1.
    if (ragt > 35 && welt.BURGEN.length > 0 && kuppenZufall() < 0.45) {
      // A castle that falls within the Burgfrieden ends the attempt; no chapel takes its place.
      if (rheinburgen.some((burg) => Math.hypot(burg.x - x, burg.z - z) < BURGFRIEDEN_M)) continue;
      meister.setzeHaus(eines(welt.BURGEN, kuppenZufall()), x, z, 32);
    } else if (ragt > 15 && kuppenZufall() < 0.18) meister.setzeKapelle(x, z);
  }
}

export function baueSonderstellen(bau: Kachelbau, meister: Baumeister): void {
  const { x0, z0, haeuser } = bau;
  for (const { name, x, z, lang, winkel, sonst = [] } of bau.welt.sonderStellen(x0, z0, x0 + KACHEL_M, z0 + KACHEL_M)) {
    // Treats both buildings as circles. With lang = 40 and a house 20 m wide, the centres must be
    // at least 20 + 8 = 28 m apart.
    const besetzt = ([px, pz]: Punkt) =>
      haeuser.some((haus) => Math.hypot(haus.x - px, haus.z - pz) < lang / 2 + 0.4 * haus.b);
    // Only the alternatives need the tile test, as the main place already comes from a query over
    // this tile's bounds.
    const plaetze: Punkt[] = [[x, z], ...sonst.filter((platz) => bau.drin(...platz))];
    // Here find serves as a loop that stops at the first place where setzeHaus succeeds; its
    // result is not needed. If no place works, the building is left out.
    plaetze.find((platz) => !besetzt(platz) && meister.setzeHaus(name, ...platz, lang, { winkel, vorM: lang / 2 }));
  }
}

/**
 * Probes the point itself and two rings around it, at 150 m and 400 m, so a building a little
 * inland still counts as being by the sea.
 */
const amMeer = (gegend: Gegend, x: number, z: number) =>
  [0, 150, 400].some((m) => RUNDUM.some(([dx, dz]) => gegend.seeBei(x + m * dx, z + m * dz)?.meer));

const istLeuchtturm = (typ: string) => typ.includes("leuchtturm");

/** je Punkt eines Flusslaufs */
const UFERHAUS_ANTEIL = 0.14;

export function baueAmUfer(bau: Kachelbau, meister: Baumeister, gegend: Gegend): void {
  // Jeder Faden lädt die Flüsse in anderer Folge.
  const fluesse = gegend.fluesse.filter(({ p }) => p.some((punkt) => bau.drin(punkt[0], punkt[1])));
  // The filter above has made a new array, so sorting leaves gegend.fluesse as it was. A fixed
  // order is needed because a house on one river can take the place of one on the next.
  for (const { p, b } of fluesse.sort((u, v) => u.p[0][0] - v.p[0][0] || u.p[0][1] - v.p[0][1])) {
    for (const [k, [px, pz]] of p.entries()) {
      if (!bau.drin(px, pz)) continue;
      const zufall = ortsZufall(px, pz, SALZ.flussufer);
      if (zufall() > UFERHAUS_ANTEIL) continue;
      const [qx, qz] = p[k + 1] ?? p[k];
      const laenge = Math.hypot(qx - px, qz - pz) || 1;
      const [dx, dz] = [(qx - px) / laenge, (qz - pz) / laenge];
      const seite = zufall() < 0.5 ? -1 : 1;
      // Half the width of the river plus 7 m, counting narrow streams as 2 m wide: b = 10 gives 12
      // m, b = 1 gives 8 m.
      const abstand = Math.max(2, b) / 2 + 7;
      const [x, z] = [px - dz * seite * abstand, pz + dx * seite * abstand];
      if (bau.gleisM(x, z) < 25) continue;
      let typen = bau.welt.uferArtenAm(x, z);
      // The sea is probed only if a lighthouse is among the types, as amMeer looks up many points.
      if (typen.some(istLeuchtturm) && !amMeer(gegend, x, z)) typen = typen.filter((typ) => !istLeuchtturm(typ));
      if (typen.length === 0) continue;
      // Only the first three types can be drawn, so the order of uferArtenAm matters.
      const typ = eines(typen.slice(0, 3), zufall());
      // The angle follows the river, and the view is the reverse of the offset, which turns the
      // front to the water.
      meister.setzeHaus(typ, x, z, 12, { winkel: Math.atan2(dz, dx), blick: [dz * seite, -dx * seite], vorM: 4 });
    }
  }
}

/** Mühlen und Fähren brauchen einen Fluss, dies ein Ufer ohne Strömung; an den Binnensee gehört nicht alles. */
const AM_SEE = /bad$|schiffstation|bootshaus|seerestaurant|schiffswerft|fischer/;
const AM_MEER = /fischer|leuchtturm|sielwaerter|hafenkran/;
const SEEHAUS = { rasterM: 50, anteil: 0.2, abGleisM: 25, bisGleisM: 500, vomWasserM: 3 };

/** Wo ein Ort an den See oder das Meer stößt, in Sichtweite der Bahn. */
export function baueAmSee(bau: Kachelbau, meister: Baumeister, gegend: Gegend): void {
  if (!bau.anDerBahn || !bau.kennt((klasse) => klasse === LANDKLASSE.wasser)) return;
  const { rasterM, anteil, abGleisM, bisGleisM, vomWasserM } = SEEHAUS;
  for (let z = bau.z0 + rasterM / 2; z < bau.z0 + KACHEL_M; z += rasterM) {
    for (let x = bau.x0 + rasterM / 2; x < bau.x0 + KACHEL_M; x += rasterM) {
      const ufer = gegend.uferBei(x, z);
      // Keeps only grid points within half a cell of the shore, on either side of it.
      if (!ufer || Math.abs(ufer.abstand) > rasterM / 2 || !bau.imOrtsgebiet(x, z)) continue;
      const zufall = ortsZufall(x, z, SALZ.seeufer);
      const typen = bau.welt.uferArtenAm(x, z).filter((typ) => (amMeer(gegend, x, z) ? AM_MEER : AM_SEE).test(typ));
      if (zufall() > anteil || typen.length === 0) continue;
      const typ = eines(typen, zufall());
      const bild = bau.bilder.nummer(typ);
      if (bild === undefined) continue;
      const [dx, dz] = landwaerts(gegend, x, z);
      // The distance is positive on land and negative in the water, so subtracting it brings each
      // house equally far from the shore. With a picture 20 m wide the target is 7 + 3 = 10 m: a
      // point at -10 moves 20 m inland, one at 12 moves 2 m back.
      const hinauf = 0.35 * bau.bilder.liste[bild].b + vomWasserM - ufer.abstand;
      const [hx, hz] = [x + dx * hinauf, z + dz * hinauf];
      // Measured after the shift, since the house may stand well away from its grid point.
      const gleisM = bau.gleisM(hx, hz);
      if (gleisM < abGleisM || gleisM > bisGleisM) continue;
      meister.setzeHaus(typ, hx, hz, 12, { winkel: Math.atan2(-dx, dz), blick: [-dx, -dz], vorM: 4 });
    }
  }
}

/**
 * Gives the chance that one cell of the 17 m grid gets a house. In a village 400 m from the centre
 * with a bauGrad of 0.2, that is 0.05 + 0.32 * 0.37 + 0.5 * 0.2, about 0.27.
 */
function streuanteil(bau: Kachelbau, klasse: number, x: number, z: number): number {
  const { welt } = bau;
  if (klasse !== LANDKLASSE.ort && klasse !== LANDKLASSE.werk) return istFlur(klasse) ? 0.0035 : 0;
  if (klasse === LANDKLASSE.ort && bau.innenstadt(x, z)) return 0;
  const kernnaehe = Math.exp(-welt.kernAbstand(x, z) / 400);
  return klasse === LANDKLASSE.werk ? 0.04 + 0.18 * kernnaehe : 0.05 + 0.32 * kernnaehe + 0.5 * welt.bauGrad(x, z);
}

export function* streueHaeuser(bau: Kachelbau, meister: Baumeister): Generator<void> {
  const { x0, z0 } = bau;
  for (let dz = 0; dz < KACHEL_M; dz += 17) {
    // Hands control back once every four rows, as 68 = 4 * 17.
    if (dz % 68 === 0) yield;
    for (let dx = 0; dx < KACHEL_M; dx += 17) {
      const zufall = ortsZufall(x0 + dx, z0 + dz, SALZ.streuhaus);
      // A shift of up to 9 m in a 17 m grid leaves at least 8 m between the points of neighbouring
      // cells.
      const x = x0 + dx + 9 * zufall();
      const z = z0 + dz + 9 * zufall();
      const klasse = bau.klasse(x, z);
      const werk = klasse === LANDKLASSE.werk;
      // With >= a share of 0 never lets a house through, even when the draw is exactly 0.
      if (zufall() >= streuanteil(bau, klasse, x, z) || bau.gleisM(x, z) < (werk ? 40 : 12)) continue;
      const groesse = werk ? 28 + 22 * zufall() : zufall() < 0.2 ? 6 + 3 * zufall() : 10 + 9 * zufall();
      meister.setzeOrtshaus(werk ? "industrial" : "yes", groesse, klasse, x, z);
    }
  }
}

export function stelleEinzelstuecke(bau: Kachelbau, meister: Baumeister): void {
  const { welt, bilder, x0, z0 } = bau;
  const mitBild = (art: string) => EINZELBAUTEN[art].filter((typ) => bilder.nummer(typ) !== undefined);
  // The second source is not asked for this tile's bounds, so the tile test in the loop is
  // essential for it.
  const stuecke = welt.NETZ_AN ? welt.netzEinzel(x0, z0, x0 + KACHEL_M, z0 + KACHEL_M) : einzelstueckeAmGleis(welt);
  for (const { was, x, z, w } of stuecke) {
    if (!bau.drin(x, z) || welt.strasseNah(x, z, 4)) continue;
    if (was === "kapelle") meister.setzeKapelle(x, z);
    else if (!Object.hasOwn(EINZELBAUTEN, was)) bau.stelleArt("ding:" + was, x, z);
    else {
      // mitBild may only be called with a key of EINZELBAUTEN, which the branch before has made
      // sure of. A heustadel without a picture becomes a feldscheune; w comes with the piece, so
      // the choice needs no new draw.
      const typ = eines(mitBild(was === "heustadel" && mitBild(was).length === 0 ? "feldscheune" : was), w);
      if (typ) meister.setzeHaus(typ, x, z, bilder.liste[bilder.nummer(typ)!].b);
    }
  }
}

/** Die Mitte eines Dorfes liegt oft auf Straße oder Gleis; dann rückt die Kirche zur Seite. */
function baueKirche(bau: Kachelbau, meister: Baumeister, [kx, kz]: Punkt): void {
  const { welt } = bau;
  // The order is the preference: first the centre, taken only once, then rings growing up to 130
  // m.
  const plaetze = KIRCHE_RUECKT_M.flatMap((m) =>
    (m > 0 ? RUNDUM : [[0, 0]]).map(([dx, dz]): Punkt => [kx + m * dx, kz + m * dz]),
  ).filter(([x, z]) => bau.drin(x, z) && bau.gleisM(x, z) >= KIRCHE_AB_GLEIS_M && !welt.strasseNah(x, z, 12));
  // Ein Kloster ist breiter als manches Dorf; einen Meter weiter fällt das Los neu.
  for (let wurf = 0; wurf < KIRCHE_WUERFE; wurf++) {
    const typ = welt.hausFuer("church", 30, 0, LANDKLASSE.ort, kx + wurf, kz);
    // All places are tried with one type before the next type is drawn, so the first type wins
    // even if it has to move far out. If every throw fails, the village stays without a church.
    if (plaetze.some((platz) => meister.setzeHaus(typ, ...platz, 30, { vorM: 12 }))) return;
  }
}

/** Ein Dorf kann über mehrere Zellen reichen; die Kirche steht dann in einer mit gerader Summe. */
function gehoertZurNachbarkirche({ welt }: Kachelbau, ci: number, cj: number, [x, z]: Punkt): boolean {
  // Only odd cells give way, and all their direct neighbours are even, so two cells can never give
  // way to each other and both lose their church. Above STADT_AB no cell gives way, so a city can
  // have several.
  if ((ci + cj) % 2 === 0 || welt.bauGrad(x, z) > STADT_AB) return false;
  return NACHBARZELLEN.some(([i, j]) => {
    const kern = welt.ortskernIn(ci + i, cj + j);
    return kern && Math.hypot(kern[0] - x, kern[1] - z) < KERNZELLE_M;
  });
}

export function baueKirchen(bau: Kachelbau, meister: Baumeister): void {
  const { welt, x0, z0 } = bau;
  for (let ci = Math.floor(x0 / KERNZELLE_M); ci * KERNZELLE_M < x0 + KACHEL_M; ci++) {
    for (let cj = Math.floor(z0 / KERNZELLE_M); cj * KERNZELLE_M < z0 + KACHEL_M; cj++) {
      const kern = welt.ortskernIn(ci, cj);
      // A cell can reach into several tiles; only the one holding the centre builds the church.
      if (kern && bau.drin(...kern) && !gehoertZurNachbarkirche(bau, ci, cj, kern)) baueKirche(bau, meister, kern);
    }
  }
}

function baueErsatzdorf(bau: Kachelbau, ci: number, cj: number): void {
  const dorf = bau.welt.dorfIn(ci, cj);
  const haeuser = bau.bilder.vonArt("haus");
  if (!dorf || haeuser.length === 0) return;
  const zufall = erzeugeZufall(31 * ci + 17 * cj);
  // The 26 m grid with a shift of up to 8 m keeps the points at least 18 m apart. The circle is
  // tested with the unshifted offset, so a house can stand slightly beyond the radius.
  for (let dx = -DORF_RADIUS_M; dx < DORF_RADIUS_M; dx += 26) {
    for (let dz = -DORF_RADIUS_M; dz < DORF_RADIUS_M; dz += 26) {
      const x = dorf.x + dx + 8 * zufall();
      const z = dorf.z + dz + 8 * zufall();
      const bebaut = zufall() < 0.5;
      const bild = eines(haeuser, zufall());
      if (!bebaut || Math.hypot(dx, dz) > DORF_RADIUS_M || !bau.drin(x, z) || bau.gleisM(x, z) < 22) continue;
      bau.stelle(bild, x, z, 1, 0.96 + 0.08 * zufall());
    }
  }
}

/** Nur in einer Welt ohne Gelände. */
export function baueErsatzdoerfer(bau: Kachelbau): void {
  const { x0, z0 } = bau;
  for (let ci = Math.floor(x0 / DORFZELLE_M); ci * DORFZELLE_M < x0 + KACHEL_M; ci++) {
    for (let cj = Math.floor(z0 / DORFZELLE_M); cj * DORFZELLE_M < z0 + KACHEL_M; cj++) baueErsatzdorf(bau, ci, cj);
  }
}
