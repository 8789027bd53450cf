// Das Netz, wie die Karte es braucht: einmal auf das Blatt gelegt, in flachen Feldern, die jedes Bild schnell durchsieht.

import type { Bahnhofsart, Lagepunkt } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import { klasseVon, STRECKENKLASSEN } from "../../zug/netz/linienklassen.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { einwohner } from "../../zug/netz/orte.ts";
import { istAbzweig, knoten, paarSchluessel } from "../../zug/netz/schluessel.ts";
import { findeFernbahnen } from "./fernbahnen.ts";
import { kartenX, kartenY, projiziere, type Rahmen, rahmenUm, type Zug } from "./projektion.ts";

export interface Kartenort {
  schluessel: string;
  name: string;
  x: number;
  y: number;
  /** 1 Haltestelle bis 4 großer Bahnhof */
  rang: number;
  /** ordnet die Namen: wer mehr wiegt, bekommt zuerst Platz */
  gewicht: number;
}

interface Kartengleis {
  zug: Zug;
  rahmen: Rahmen;
  /** ungeordnetes Paar seiner Enden */
  paar: string;
  /** 0 Lokalbahn, 1 Nebenbahn, 2 Hauptbahn */
  stufe: number;
  /** verbindet große Bahnhöfe */
  fern: boolean;
  /** Neubau: gibt es erst, wenn diese Variante offen ist */
  variante?: string;
  /** schon 1903 unter Fahrdraht */
  elektrisch?: true;
}

/**
 * Built once per data set and shared by its callers, so treat its contents as read-only. The
 * position in `gleise` and `orte` matters: baueKartenwissen fills its arrays in the same order,
 * and an entry there belongs to the track or place with the same index.
 */
export interface Kartennetz {
  gleise: readonly Kartengleis[];
  jePaar: ReadonlyMap<string, Kartengleis>;
  /** Die gewichtigsten zuerst. */
  orte: readonly Kartenort[];
  /**
   * Holds neither junctions nor places without a position; lageVon covers the junctions.
   */
  ortNach: ReadonlyMap<string, Kartenort>;
  rahmen: Rahmen;
}

const RANG: Readonly<Record<Bahnhofsart, number>> = { abzweig: 0, haltestelle: 1, klein: 2, mittel: 3, gross: 4 };
const GROSS = 4;

let netz: Kartennetz | undefined;
// New data drops the cached net, and the next holeKartennetz builds a fresh object. Until then
// callers get the identical object, so it can serve as a hook dependency.
beiDatenwechsel(() => {
  netz = undefined;
});

export function holeKartennetz(): Kartennetz {
  netz ??= baueKartennetz();
  return netz;
}

/**
 * The stored course is looked up in this direction only. With fewer than two points it falls back
 * to a straight line between the nodes. A node without a position adds nothing, so the result may
 * hold one point or none; baueKartennetz drops such sections.
 */
function verlaufZwischen(von: string, nach: string): readonly Lagepunkt[] {
  const punkte = spieldaten.verlaufDaten.abschnitte[`${von}|${nach}`];
  if (punkte && punkte.length >= 2) return punkte;
  return [von, nach].flatMap((ort): Lagepunkt[] => {
    const lage = knoten[ort]?.lage;
    return lage ? [[lage.laenge, lage.breite]] : [];
  });
}

function baueOrte(): Kartenort[] {
  const orte: Kartenort[] = [];
  for (const [schluessel, { name = schluessel, art = "klein", lage }] of Object.entries(knoten)) {
    if (!lage || istAbzweig(schluessel)) continue;
    const rang = RANG[art];
    // Adding 1 keeps the logarithm finite at zero inhabitants. Population can outweigh rank: rank
    // 2 with 9,999 inhabitants gives 2 + 4 * 0.7 = 4.8, ahead of an uninhabited place of rank 4.
    const gewicht = rang + Math.log10(1 + einwohner(schluessel)) * 0.7;
    orte.push({ schluessel, name, x: kartenX(lage.laenge), y: kartenY(lage.breite), rang, gewicht });
  }
  return orte.sort((a, b) => b.gewicht - a.gewicht);
}

function baueKartennetz(): Kartennetz {
  const orte = baueOrte();
  // Numbers every node, junctions included, because sections end at junctions too and the search
  // for long-distance lines refers to its ends by number.
  const nummern = new Map(Object.keys(knoten).map((schluessel, i) => [schluessel, i]));
  const sichtbare = abschnitte.flatMap((abschnitt) => {
    const zug = projiziere(verlaufZwischen(abschnitt.von, abschnitt.nach));
    // Coordinates lie flat as x, y pairs, so 4 values mean two points, the least that makes a
    // line.
    const rahmen = zug.length >= 4 && rahmenUm([zug]);
    return rahmen ? [{ abschnitt, zug, rahmen }] : [];
  });
  // New lines stay out of the long-distance search even once unlocked, so building one does not
  // change which tracks count as `fern`.
  const heutige = sichtbare.filter(({ abschnitt }) => !abschnitt.variante);
  const fern = findeFernbahnen(
    nummern.size,
    heutige.map(({ abschnitt: { von, nach, laenge_m } }) => ({
      a: nummern.get(von)!,
      b: nummern.get(nach)!,
      laenge: laenge_m,
    })),
    orte.filter(({ rang }) => rang === GROSS).map(({ schluessel }) => nummern.get(schluessel)!),
  );
  // `fern` is read by the index of `heutige`, so that list must not be filtered or reordered in
  // between. The set then compares sections by object identity.
  const fernbahnen = new Set(heutige.filter((_, i) => fern[i]).map(({ abschnitt }) => abschnitt));

  // `variante` is left off when the section is already unlocked in the data; from here on such a
  // track counts as an existing one.
  const gleise = sichtbare.map(({ abschnitt, zug, rahmen }): Kartengleis => {
    const { von, nach, variante, freigeschaltet } = abschnitt;
    return {
      zug,
      rahmen,
      paar: paarSchluessel(von, nach),
      stufe: STRECKENKLASSEN[klasseVon(abschnitt)].stufe,
      fern: fernbahnen.has(abschnitt),
      ...(abschnitt.elektrisch && { elektrisch: true }),
      ...(variante && !freigeschaltet && { variante }),
    };
  });
  // Gibt es zwischen zwei Orten auch einen Neubau, meint das Paar die alte Strecke.
  const jePaar = new Map(gleise.filter(({ variante }) => variante).map((gleis) => [gleis.paar, gleis]));
  // Runs second so that existing tracks overwrite new ones with the same pair. A new line keeps
  // its entry only where no old track joins the two places.
  for (const gleis of gleise) if (!gleis.variante) jePaar.set(gleis.paar, gleis);
  return {
    gleise,
    jePaar,
    orte,
    ortNach: new Map(orte.map((ort) => [ort.schluessel, ort])),
    rahmen: rahmenUm(gleise.map(({ zug }) => zug)) ?? { links: 0, oben: 0, rechts: 1, unten: 1 },
  };
}

/** Das Gleis zwischen zwei Nachbarn, von `von` nach `nach` gelesen. */
export function gleisVon({ jePaar, ortNach }: Kartennetz, von: string, nach: string): Zug | null {
  const gleis = jePaar.get(paarSchluessel(von, nach));
  if (!gleis) return null;
  const { zug } = gleis;
  // The pair key has no direction, so the stored track may run either way; the positions of both
  // ends decide. If one is unknown, the track is handed back as stored.
  const anfang = ortNach.get(von) ?? lageVon(von);
  const ende = ortNach.get(nach) ?? lageVon(nach);
  if (!anfang || !ende) return zug;
  const weit = (p: { x: number; y: number }) => Math.hypot(zug[0] - p.x, zug[1] - p.y);
  // Only the first point is tested. If the track starts at (0,0), `von` lies at (10,0) and `nach`
  // at (0,0), the distances are 10 and 0, so it is turned. A tie keeps the stored direction.
  return weit(anfang) <= weit(ende) ? zug : wendeZug(zug);
}

function lageVon(schluessel: string): { x: number; y: number } | undefined {
  const lage = knoten[schluessel]?.lage;
  return lage && { x: kartenX(lage.laenge), y: kartenY(lage.breite) };
}

function wendeZug(zug: Zug): Zug {
  // Copies instead of reversing in place, since the track belongs to the shared net. Points swap
  // places but x stays before y: [1,2,3,4,5,6] becomes [5,6,3,4,1,2].
  const gewendet = new Float32Array(zug.length);
  for (let i = 0; i < zug.length; i += 2) {
    gewendet[i] = zug[zug.length - 2 - i];
    gewendet[i + 1] = zug[zug.length - 1 - i];
  }
  return gewendet;
}

/** Der ganze Weg über eine Folge benachbarter Orte; wo ein Gleis fehlt, geht es geradeaus. */
export function wegUeber(karte: Kartennetz, folge: readonly string[]): Zug {
  const punkte: number[] = [];
  const lege = (zug: ArrayLike<number>) => {
    for (let i = 0; i < zug.length; i++) punkte.push(zug[i]);
  };
  // Each step adds its whole track, so the point where two tracks meet can appear twice in a row.
  // Fewer than two places give an empty path.
  for (let i = 1; i < folge.length; i++) {
    const gleis = gleisVon(karte, folge[i - 1], folge[i]);
    if (gleis) lege(gleis);
    else {
      for (const ort of [folge[i - 1], folge[i]]) {
        const lage = lageVon(ort);
        if (lage) lege([lage.x, lage.y]);
      }
    }
  }
  return Float32Array.from(punkte);
}

export interface Kartengewaesser {
  zuege: readonly Zug[];
  rahmen: Rahmen;
  name?: string;
}

export interface Kartenboden {
  /** Rand des gedruckten Blatts */
  blatt: Rahmen;
  meer: readonly Kartengewaesser[];
  seen: readonly Kartengewaesser[];
  fluesse: readonly Kartengewaesser[];
  laender: readonly Kartengewaesser[];
  grenzen: readonly Kartengewaesser[];
}

/** So weit reicht der Hintergrund: 2° bis 23,5° Ost, 45° bis 56° Nord. */
const BLATT: Rahmen = { links: kartenX(2), rechts: kartenX(23.5), oben: kartenY(56), unten: kartenY(45) };

let boden: Kartenboden | undefined;
beiDatenwechsel(() => {
  boden = undefined;
});

export function holeKartenboden(): Kartenboden {
  if (boden) return boden;
  // Gives a list of one shape or none, so that flatMap drops shapes for which there is no frame.
  // Rings passed together share one shape and one frame, as for the sea; countries get one per
  // ring.
  const flaeche = (ringe: readonly (readonly Lagepunkt[])[], name?: string): Kartengewaesser[] => {
    const zuege = ringe.map(projiziere);
    const rahmen = rahmenUm(zuege);
    return rahmen ? [{ zuege, rahmen, ...(name && { name }) }] : [];
  };
  const { meer, seen, laender, grenzen, fluesse = [] } = spieldaten.kartengrund;
  boden = {
    blatt: BLATT,
    meer: meer.flatMap((ringe) => flaeche(ringe)),
    seen: seen.flatMap(({ name, ring }) => flaeche([ring], name)),
    fluesse: fluesse.flatMap((punkte) => flaeche([punkte])),
    laender: laender.flatMap((ring) => flaeche([ring])),
    grenzen: grenzen.flatMap((linie) => flaeche([linie])),
  };
  return boden;
}
