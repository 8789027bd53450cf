// Bäume, die jemand in Reihen gepflanzt hat: Obstwiesen um die Dörfer, Alleen an den Chausseen, Pappeln am Feldrand.
import type { Baumart } from "../../zeichnen/natur/baumarten/arten.ts";
import { waehleBaum } from "../../zeichnen/natur/baumarten/baumwahl.ts";
import type { Landschaftstyp } from "../../zeichnen/natur/landschaft/landschaftstyp.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { FELDZEILE_M, GEWANN_M, type Gewann } from "../land/felder.ts";
import { GARTEN } from "../land/gaerten.ts";
import { istFlur, istWohnort, LANDKLASSE } from "../land/landklassen.ts";
import { VORSTADT_AB } from "../land/stadtgrad.ts";
import { eines } from "../los.ts";
import { STRASSENBREITE_M } from "../strassen/strassenzug.ts";
import { bruch, hashZ, streuwert } from "../zellen.ts";
import { BAEUME_AB_GLEIS_M } from "./bewuchs.ts";
import { gewanneDer, gleichesGewann, imGewann, jedeZelle } from "./gewannzellen.ts";
import type { Kachelbau } from "./kachelbau.ts";
import { setzeBaum } from "./pflanzen.ts";

/**
 * Plants the trees of one tile that stand in rows. The region at the tile's centre selects an
 * entry from a table, and that entry decides whether orchards, rows on field edges and avenues are
 * planted. The first two are worked out Gewann by Gewann, the avenues afterwards along the road
 * numbers passed in. Chance comes from hashes of positions instead of a running random stream, so
 * the order of work does not change which spots are drawn.
 */
interface Pflanzsitte {
  /** Anteil der Wiesen am Dorf, die Obst tragen */
  obst: number;
  /** Anteil der Raine mit einer Baumreihe, und woraus sie besteht */
  raine?: readonly [anteil: number, arten: readonly Baumart[]];
  allee?: readonly Baumart[];
  /** Die Allee säumt nicht nur die Chaussee, sondern jede Straße bis ins Dorf. */
  alleeUeberall?: true;
}

/**
 * A region without an entry gets no rows at all. Repeating a species in a list gives it more
 * weight, as with the linden in ostdeutschland.
 */
const SITTEN: Readonly<Partial<Record<Landschaftstyp, Pflanzsitte>>> = {
  jura: { obst: 0.85, allee: ["kirsche", "birne"] },
  mittelland: { obst: 0.7, allee: ["birne", "apfel"] },
  vorberge: { obst: 0.8, allee: ["kirsche", "walnuss"] },
  voralpen: { obst: 0.3 },
  mittelgebirge: { obst: 0.3, allee: ["vogelbeere", "apfel"] },
  oberrhein: { obst: 0.5, raine: [0.15, ["pyramidenpappel", "kopfweide"]], allee: ["pyramidenpappel", "walnuss"] },
  rheinland: { obst: 0.4, raine: [0.12, ["kopfweide", "pyramidenpappel"]], allee: ["linde", "birne"] },
  norddeutschland: { obst: 0.12, raine: [0.15, ["kopfweide", "eiche"]], allee: ["linde", "birke", "eiche"] },
  ostdeutschland: { obst: 0.12, raine: [0.08, ["kopfweide"]], allee: ["linde", "linde", "birke"] },
  poebene: {
    obst: 0,
    raine: [0.8, ["pyramidenpappel", "pyramidenpappel", "kopfmaulbeere"]],
    allee: ["pyramidenpappel"],
    alleeUeberall: true,
  },
};

const OBST_BIS_KERN_M = 650;
const OBST_BIS_HOEHE_M = 900;
const IN_DER_REIHE_M = 8;
/** Sonst verschwände das Dorf hinter seiner Allee. */
const IM_DORF_JEDER = 5;
/** Weiter von der Bahn sieht man keine Reihe mehr als solche. */
const REIHEN_BIS_GLEIS_M = 1500;

/**
 * Only houses already entered in hausraster can keep a tree away, so they have to be there before
 * planting starts.
 */
const istOffen = (bau: Kachelbau, x: number, z: number) =>
  bau.gleisM(x, z) >= BAEUME_AB_GLEIS_M && !bau.hausraster.nah(x, z, 3);

function pflanzeObstwiesen(bau: Kachelbau, gewann: Gewann, anteil: number): void {
  const amOrt = bau.kennt(istWohnort);
  // Auch bei geringer Dichte muss eine Obstwiese eine bleiben.
  const besetzt = 0.75 * Math.sqrt(bau.dichte);
  jedeZelle(bau, gewann, (mx, mz, a, b) => {
    const klasse = bau.klasse(mx, mz);
    // At a density of 0.25 besetzt is 0.75 * 0.5 = 0.375, twice what a linear factor would leave.
    // This cheap test comes before the parcel lookup.
    if (!istFlur(klasse) || hashZ(a, b) > besetzt) return;
    const parzelle = bau.parzelle(mx, mz);
    // A cell on the border can belong to a neighbouring Gewann and is left to that one. The second
    // test depends on the parcel alone, so a parcel becomes an orchard as a whole or not at all.
    if (!gleichesGewann(parzelle.gewann, gewann) || bruch(23 * parzelle.art) >= anteil) return;
    if (bau.flurklasse(klasse, parzelle) !== LANDKLASSE.wiese || bau.hoehe(mx, mz) > OBST_BIS_HOEHE_M) return;
    // Measured from the parcel's own point, not from the tree, so the limit never cuts through an
    // orchard.
    if (!amOrt && bau.welt.kernAbstand(parzelle.mx, parzelle.mz) > OBST_BIS_KERN_M) return;
    const [x, z] = [mx + 3 * hashZ(b, a) - 1.5, mz + 3 * hashZ(a + 1, b) - 1.5];
    const h = bau.wuchshoehe(x, z);
    const baum = waehleBaum(bau.gegendBei(h), "obstgarten", h, [hashZ(a, b + 7), 0, 0]);
    if (baum && istOffen(bau, x, z)) setzeBaum(bau, baum.art, x, z);
  });
}

function bepflanzeRaine(bau: Kachelbau, gewann: Gewann, [anteil, arten]: NonNullable<Pflanzsitte["raine"]>): void {
  const versatz = 0.37 * gewann.sz;
  for (let zeile = Math.ceil((versatz - GEWANN_M) / FELDZEILE_M); zeile * FELDZEILE_M < versatz + GEWANN_M; zeile++) {
    // Dividing by the share lets one hash serve twice. With a share of 0.15, a hash of 0.06 gives
    // 0.4, which plants the row and also picks its one species; 0.3 gives 2 and the row stays
    // empty.
    const los = hashZ(zeile + 17 * gewann.ci, gewann.cj) / anteil;
    for (let m = -GEWANN_M; los < 1 && m < GEWANN_M; m += IN_DER_REIHE_M) {
      const [x, z] = imGewann(gewann, m / GARTEN.langM, (zeile * FELDZEILE_M - versatz) / GARTEN.tiefM);
      if (!bau.drin(x, z) || !istFlur(bau.klasse(x, z)) || !gleichesGewann(bau.parzelle(x, z).gewann, gewann)) continue;
      if (istOffen(bau, x, z)) setzeBaum(bau, eines(arten, los), x, z);
    }
  }
}

function pflanzeAllee(bau: Kachelbau, nummer: number, { allee, alleeUeberall }: Pflanzsitte): void {
  const { b, br } = bau.welt.G!.strassen[nummer];
  if (!allee || br || (b !== STRASSENBREITE_M.haupt && !alleeUeberall)) return;
  const punkte = bau.welt.STRASSEN_P[nummer];
  // Taken from the road's starting point, so the species stays the same in each tile the road
  // crosses.
  const art = eines(allee, streuwert(Math.round(punkte[0][0]), Math.round(punkte[0][1])));
  for (let k = 1; k < punkte.length; k++) {
    const [px, pz] = punkte[k];
    if (!bau.drin(px, pz)) continue;
    const [dx, dz] = [px - punkte[k - 1][0], pz - punkte[k - 1][1]];
    // Alternates the sides and turns the segment into a sideways offset. With b = 6 and a segment
    // of 10 m, mass is 5.4 / 10, which puts the tree 5.4 m from the middle of the road.
    const mass = ((k % 2 ? 1 : -1) * (b / 2 + 2.4)) / (Math.hypot(dx, dz) || 1);
    const [x, z] = [px - dz * mass, pz + dx * mass];
    // Because IM_DORF_JEDER is odd, k = 5, 10, 15 still change sides; an even step would put the
    // whole village avenue on one side.
    const passt =
      istFlur(bau.klasse(x, z)) || (alleeUeberall && k % IM_DORF_JEDER === 0 && bau.welt.bauGrad(x, z) < VORSTADT_AB);
    if (passt && istOffen(bau, x, z)) setzeBaum(bau, art, x, z);
  }
}

export function* pflanzeReihen(bau: Kachelbau, strassen: readonly number[]): Generator<void> {
  const [x, z] = [bau.x0 + KACHEL_M / 2, bau.z0 + KACHEL_M / 2];
  const sitte = SITTEN[bau.gegendBei(bau.wuchshoehe(x, z))];
  if (!sitte || !bau.kennt(istFlur) || bau.welt.gleisFerne(x, z) > REIHEN_BIS_GLEIS_M) return;
  const { obst, raine } = sitte;
  // The distance is taken from the tile's centre, while parcels in its corners may be closer to
  // the village. The extra KACHEL_M keeps those from being missed; the exact limit is tested per
  // parcel.
  const amDorf = bau.kennt(istWohnort) || bau.welt.kernAbstand(x, z) < OBST_BIS_KERN_M + KACHEL_M;
  for (const gewann of gewanneDer(bau)) {
    yield;
    if (obst > 0 && amDorf) pflanzeObstwiesen(bau, gewann, obst);
    if (raine) bepflanzeRaine(bau, gewann, raine);
  }
  for (const nummer of strassen) pflanzeAllee(bau, nummer, sitte);
}
