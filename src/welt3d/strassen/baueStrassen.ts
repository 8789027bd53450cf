// Macht aus Straßenzügen Netze: Bänder auf dem Boden und steinerne Brücken über das Wasser.
import { Group } from "three";
import type { Punkt } from "../../welt/gegend/projektion.ts";
import { KAI, kaiHoehe, kaikrone } from "../../welt/land/kai.ts";
import { abstandZwischen, verdichte } from "../../welt/strassen/polylinie.ts";
import { verlaufVon } from "../../welt/strassen/strassenraster.ts";
import { BELAG, type Strassenzug } from "../../welt/strassen/strassenzug.ts";
import type { Kasten } from "../../welt/welttypen.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { baueUebergang } from "../uebergang/baueUebergang.ts";
import { Rampendamm } from "../uebergang/rampendamm.ts";
import {
  type Bahnuebergang,
  findeUebergaenge,
  imUebergang,
  uebergangsRampe,
  verdichteStrasse,
} from "../uebergang/uebergaenge.ts";
import { weltModell3d } from "../weltstand.ts";
import { Bandnetz, type Dreier } from "./bandnetz.ts";
import { MAUERWERK, strassenbrueckenStoff, strassenStoff } from "./strassenstoff.ts";

const PUNKTE_ALLE_M = 4;
const UEBERGANG_NAH_M = 8;
const AUSLAUF_M = 25;
/** So weit vor einem Gleis, über das sie nicht kommt, ist von der Straße nichts mehr zu sehen. */
const VOR_DEM_GLEIS_M = 15;
/** Platz für den Gehweg oder den ausgefransten Rand */
const SAUM_M = { pflaster: 1.8, sonst: 0.7 };
const UEBER_DEM_BODEN_M = 0.05;
/** Vor allem anderen Durchsichtigen, das darauf steht. */
const UNTER_ALLEM = -2;
const BOGEN_M = 22;
const BOGEN_TEILE = 8;
const BRUESTUNG_M = 0.9;
const KAIBRUESTUNG_M = 0.5;
const FAEHRE_AB_M = 150;
const GRUENDUNG_M = 9;
/** Nach so vielen Punkten hält eine Straße inne: Jeder fragt an vier Stellen nach dem Boden. */
const PUNKTE_JE_SCHRITT = 8;

/**
 * Lower edges count as inside and upper ones don't, so a point on the border of two adjoining
 * boxes belongs to just one of them.
 */
const drin = ([x0, z0, x1, z1]: Kasten, [x, z]: Punkt) => x >= x0 && x < x1 && z >= z0 && z < z1;

/** Der Boden, oder der Kai darüber. */
const strassengrund = (x: number, z: number) => Math.max(hoeheRaster(x, z), kaiHoehe(weltModell3d, x, z));

/** Die Straße liegt im Licht des Hanges, auf dem sie liegt. */
function bodennormale(x: number, z: number): Dreier {
  // Ground rising 1.5 m over the next 3 m in x gives (-1.5, 3, 0), which leans away from the
  // slope.
  const h = hoeheRaster(x, z);
  return [h - hoeheRaster(x + 3, z), 3, h - hoeheRaster(x, z + 3)];
}

/** Über einen Strom führt nur zwischen Städten eine Brücke; sonst setzt die Fähre über. */
const istFaehre = ({ p: [a, b], belag }: Strassenzug) =>
  belag !== BELAG.pflaster && abstandZwischen(a, b) > FAEHRE_AB_M;

/**
 * Lays one street as a ribbon with one rung per point and raises it at crossings, where the
 * embankment gets the same edge points. The net is shared by all streets, so a street must run to
 * its end before the next one writes to it.
 */
function* legeBand(
  netz: Bandnetz,
  zug: Strassenzug,
  kasten: Kasten,
  damm: Rampendamm,
  alle: readonly Bahnuebergang[],
  gesperrt: readonly Punkt[],
): Generator<void, void> {
  const verlauf = verdichte(verlaufVon(zug), PUNKTE_ALLE_M);
  const uebergaenge = alle.filter((u) => verlauf.some(([x, z]) => Math.hypot(x - u.x, z - u.z) < UEBERGANG_NAH_M));
  yield;
  const punkte = verdichteStrasse(verlauf, uebergaenge);
  let aufDamm = false;
  // Measured from the start of the whole street, not from the edge of the box, so the values
  // continue without a jump in the neighbouring box.
  const wege = [0];
  for (let k = 1; k < punkte.length; k++) wege.push(wege[k - 1] + abstandZwischen(punkte[k - 1], punkte[k]));
  yield;
  const halb = zug.b / 2;
  const weit = halb + (zug.belag === BELAG.pflaster ? SAUM_M.pflaster : SAUM_M.sonst);
  // Ein Stück gehört dem Kasten, in dem es beginnt.
  for (let k = 0, offen = false; k < punkte.length; k++) {
    const aufBohlen = (nr: number) => nr < punkte.length && imUebergang(uebergaenge, ...punkte[nr]);
    // A piece with both ends on a crossing is left out. If only points 5 and 6 lie on it, 4 to 5
    // is closed, 5 to 6 stays a gap, and point 6 starts a new ribbon.
    const beginnt = drin(kasten, punkte[k]) && !(aufBohlen(k) && aufBohlen(k + 1));
    // While a piece is open, its far rung is still needed, even if that point already lies outside
    // the box.
    if (!beginnt && !offen) continue;
    const [x, z] = punkte[k];
    // The direction comes from two points on either side, fewer at the ends of the street.
    const [vor, nach] = [punkte[Math.max(0, k - 2)], punkte[Math.min(punkte.length - 1, k + 2)]];
    const laenge = abstandZwischen(vor, nach) || 1;
    // The unit vector across the street: one running along +x gets (0, 1).
    const [qx, qz] = [(vor[1] - nach[1]) / laenge, (nach[0] - vor[0]) / laenge];
    // Metres to each place where the street fades out: its marked ends along the way, blocked
    // spots in a straight line.
    const zumEnde = [
      ...(zug.o[0] ? [wege[k]] : []),
      ...(zug.o[1] ? [wege.at(-1)! - wege[k]] : []),
      ...gesperrt.map((stelle) => Math.max(0, abstandZwischen(stelle, [x, z]) - VOR_DEM_GLEIS_M)),
    ];
    // 10 m before a marked end gives 0.4; a blocked spot 20 m away counts as 5 m and gives 0.2.
    // With no such place it stays 1.
    const deckt = Math.min(1, ...zumEnde.map((m) => m / AUSLAUF_M));
    const normale = bodennormale(x, z);
    let gehoben = 0;
    // Each edge asks for its own ground height and ramp; gehoben keeps the larger lift of the two.
    const [links, rechts] = [-weit, weit].map((quer): Dreier => {
      const [px, pz] = [x + qx * quer, z + qz * quer];
      const boden = strassengrund(px, pz) + UEBER_DEM_BODEN_M;
      const y = Math.max(boden, uebergangsRampe(uebergaenge, px, pz, boden));
      gehoben = Math.max(gehoben, y - boden);
      netz.ecke([px, y, pz], normale, zug.belag, wege[k], quer, halb, deckt);
      return [px, y, pz];
    });
    // The embankment may join the previous rung only if that one was raised too and belongs to the
    // same open piece. After skipped points aufDamm can be stale, which is why offen is checked as
    // well.
    if (gehoben > 0) damm.sprosse(links, rechts, gehoben, aufDamm && offen);
    aufDamm = gehoben > 0;
    // Here offen still speaks of the piece before this point, so it must be updated afterwards.
    if (offen) netz.schliesse();
    offen = beginnt;
    if (k % PUNKTE_JE_SCHRITT === 0) yield;
  }
}

/** Ein leicht gewölbtes Deck auf Bögen, beiderseits eine Wand bis zur Brüstung. */
function schlageBruecke(netz: Bandnetz, { p: [a, b], b: breite }: Strassenzug): void {
  const laenge = abstandZwischen(a, b);
  const [ux, uz] = [(b[0] - a[0]) / laenge, (b[1] - a[1]) / laenge];
  const [ha, hb] = [strassengrund(...a), strassengrund(...b)];
  // Whole arches only: 50 m gives three arches of about 16.7 m, in 24 parts.
  const teile = Math.ceil(laenge / BOGEN_M) * BOGEN_TEILE;
  const halb = breite / 2 + 0.3;
  // The last term is zero at both banks and greatest in the middle: 2 m for a 50 m bridge, at most
  // 4 m from 100 m on.
  const deckBei = (t: number) => ha + (hb - ha) * t + 0.15 + Math.min(4, 0.04 * laenge) * 4 * t * (1 - t);
  const punkt = (t: number, quer: number, y: number): Dreier => [
    a[0] + ux * laenge * t - uz * quer,
    y,
    a[1] + uz * laenge * t + ux * quer,
  ];
  for (let k = 0; k <= teile; k++) {
    const t = k / teile;
    for (const quer of [-halb, halb])
      netz.ecke(punkt(t, quer, deckBei(t)), [0, 1, 0], MAUERWERK, laenge * t, quer, halb, 1);
    // The first rung of the deck, and of each wall below, has no predecessor and must not be
    // closed.
    if (k > 0) netz.schliesse();
  }
  for (const seite of [-1, 1]) {
    for (let k = 0; k <= teile; k++) {
      const t = k / teile;
      // Runs from -1 at a pier through 0 at the crown to 0.75, then starts again at -1.
      const imBogen = ((k % BOGEN_TEILE) / BOGEN_TEILE) * 2 - 1;
      // Below the deck the wall ends at 0.7 m at the crown, about 2.7 m beside a pier and 9.7 m at
      // the pier itself. The last step is a multiple of eight as well, so the bridge also ends on
      // a pier.
      const unten = -0.7 - (imBogen === -1 ? GRUENDUNG_M : 3.5 * imBogen * imBogen);
      for (const y of [unten, BRUESTUNG_M]) {
        netz.ecke(
          punkt(t, seite * halb, deckBei(t) + y),
          [-uz * seite, 0, ux * seite],
          MAUERWERK,
          laenge * t,
          y,
          halb,
          1,
        );
      }
      if (k > 0) netz.schliesse();
    }
  }
}

/** Das Pflaster von der Mauer bis unter die Häuser, und die Mauer mit ihrer Brüstung. */
function* baueKai(pflaster: Bandnetz, mauer: Bandnetz, zug: Strassenzug, kasten: Kasten): Generator<void, void> {
  const punkte = verlaufVon(zug);
  const halb = KAI.tiefM / 2;
  for (let k = 1, weg = 0; k < punkte.length; k++) {
    const laenge = abstandZwischen(punkte[k - 1], punkte[k]);
    // Counted before the box test, so that skipped pieces still add to the distance.
    weg += laenge;
    if (!drin(kasten, punkte[k - 1])) continue;
    const enden = [k - 1, k].map((nr) => {
      const [vor, nach] = [punkte[Math.max(0, nr - 1)], punkte[Math.min(punkte.length - 1, nr + 1)]];
      // The sign of kai decides on which side of the line the water lies.
      const mass = zug.kai! / (abstandZwischen(vor, nach) || 1);
      const zumWasser: Dreier = [(vor[1] - nach[1]) * mass, 0, (nach[0] - vor[0]) * mass];
      // Here m counts landwards from the wall: 0 is the wall, KAI.strasseM the street's own line.
      const abMauer = (m: number, ueber = 0): Dreier => {
        const [x, z] = [
          punkte[nr][0] + zumWasser[0] * (KAI.strasseM - m),
          punkte[nr][1] + zumWasser[2] * (KAI.strasseM - m),
        ];
        return [x, kaikrone(weltModell3d, x, z) + ueber, z];
      };
      return { zumWasser, abMauer, bei: nr < k ? weg - laenge : weg };
    });
    // Every piece writes both of its rungs anew, so it can be closed without regard to whether the
    // previous one was in the box.
    for (const { abMauer, bei } of enden) {
      for (const m of [0, KAI.tiefM]) pflaster.ecke(abMauer(m), [0, 1, 0], BELAG.pflaster, bei, m - halb, halb - 2, 1);
    }
    for (const { abMauer, zumWasser, bei } of enden) {
      for (const y of [-KAI.hoechsterM - 1, KAIBRUESTUNG_M])
        mauer.ecke(abMauer(0, y), zumWasser, MAUERWERK, bei, y, halb, 1);
    }
    pflaster.schliesse();
    mauer.schliesse();
    if (k % PUNKTE_JE_SCHRITT === 0) yield;
  }
}

/** Was von den Straßen in einem Kasten liegt, in kleinen Schritten. */
export function* baueStrassen(zuege: readonly Strassenzug[], kasten: Kasten): Generator<void, Group> {
  const baender = new Bandnetz([kasten[0], kasten[1]]);
  const bruecken = new Bandnetz([kasten[0], kasten[1]]);
  const damm = new Rampendamm([kasten[0], kasten[1]]);
  const uebergaenge: Bahnuebergang[] = [];
  const gesperrt = new Map<Strassenzug, Punkt[]>();
  // All streets are searched before any is laid, because legeBand picks its crossings from the
  // complete list. The number passed on is the rank by width, widest first, not the position in
  // zuege.
  for (const [nr, zug] of zuege.toSorted((a, b) => b.b - a.b).entries()) {
    if (!zug.br && !zug.kai) gesperrt.set(zug, findeUebergaenge(verlaufVon(zug), zug.b, nr, uebergaenge));
    yield;
  }
  // Quays go in first: their paving shares a mesh with the streets, and triangles are drawn in the
  // order they were added.
  for (const zug of zuege.filter(({ kai }) => kai)) {
    yield* baueKai(baender, bruecken, zug, kasten);
    yield;
  }
  // Die breitere Straße liegt über der schmaleren.
  for (const zug of zuege.filter(({ kai }) => !kai).sort((a, b) => b.belag - a.belag || a.b - b.b)) {
    // A bridge isn't divided among boxes: the one holding its first point builds all of it, and a
    // ferry crossing gets no geometry.
    if (!zug.br) yield* legeBand(baender, zug, kasten, damm, uebergaenge, gesperrt.get(zug) ?? []);
    else if (drin(kasten, zug.p[0]) && !istFaehre(zug)) schlageBruecke(bruecken, zug);
    yield;
  }
  const gruppe = new Group();
  gruppe.matrixAutoUpdate = false;
  // A net without quads yields an empty list, so no empty mesh is added.
  for (const band of baender.alsMesh(strassenStoff, UNTER_ALLEM)) gruppe.add(band);
  yield;
  for (const mesh of [...bruecken.alsMesh(strassenbrueckenStoff), ...damm.alsMesh()]) gruppe.add(mesh);
  yield;
  // In einem Zug: Ihre Schranken müssen vor dem nächsten Bild in der Szene hängen.
  for (const u of uebergaenge) if (drin(kasten, [u.x, u.z])) gruppe.add(baueUebergang(u));
  // The group is the generator's return value; a plain for...of loop over the steps would discard
  // it.
  return gruppe;
}
