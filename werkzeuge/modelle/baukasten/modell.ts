// Was in eine Datei kommt: Knoten mit Netzen. Die Spitze zeigt nach +x, y ist oben.
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import { FARBFELDER, type Feld, feldmitte } from "./farben.ts";
import { einheit, type Form, normale, type Punkt, plus, skalar } from "./formen.ts";
import type { Extras, Teil, Teilnetz } from "./teil.ts";

/**
 * Turns a tree of Teil into a tree of nodes with indexed triangle meshes. zuKnoten walks the
 * parts; for their meshes zuNetz lets ecken cut faces into triangles with smoothed normals, then
 * stores equal corners once. Parts are drawn in place with x running backwards, so gewendet makes
 * points relative to their pivot and turns the tip to +x.
 */
export interface Netz {
  stoff: string;
  lage: number[];
  normale: number[];
  uv: number[];
  /** Mitte des Farbfelds */
  uv1: number[];
  /** Weg jeder Ecke in die Gestalt „leer“ */
  leer?: number[];
  index: number[];
}

export interface Knoten {
  name: string;
  ort: Punkt;
  /** um z, im Bogenmaß */
  winkel?: number;
  extras: Extras;
  netz?: Netz;
  kinder: Knoten[];
  /** Ort und Winkel in jedem Bild der Bewegung */
  bilder?: { ort: Punkt; winkel: number }[];
}

export interface Modell {
  knoten: Knoten[];
  extras: Extras;
  /** 8 x 8 RGBA */
  farbtafel: Uint8Array;
  /** Extras des Stoffs "m_farbe" */
  tafelangaben: Extras;
}

/** Umdrehungen des Treibrads und Stellung der Steuerung */
export type Stellung = readonly [umdrehungen: number, steuerung: number];

type Feldnummer = (feld: Feld) => number;

const ortsschluessel = (p: Punkt) => p.map((v) => Math.round(v * 1e4)).join();

function ecken({ flaechen, weich }: Form["stuecke"][number]) {
  const normalen = flaechen.map(normale);
  const richtungen = normalen.map(einheit);
  const anliegend = new Map<string, number[]>();
  for (const [i, flaeche] of flaechen.entries()) {
    for (const ort of flaeche.map(ortsschluessel)) anliegend.set(ort, [...(anliegend.get(ort) ?? []), i]);
  }
  return flaechen.flatMap((flaeche, i) => {
    if (skalar(normalen[i], normalen[i]) < 1e-16) return [];
    // Faces meeting here within `weich` degrees add their unscaled normals, so longer ones weigh
    // more. At `weich` 0 the cosine is 1 and even the face itself may fail the strict comparison;
    // the sum is then zero and its own direction steps in.
    const glatt = (j: number) => skalar(richtungen[i], richtungen[j]) > Math.cos(weich * GRAD);
    const rand = flaeche.map((p) => {
      const summe = anliegend
        .get(ortsschluessel(p))!
        .filter(glatt)
        .reduce((n, j) => plus(n, normalen[j]), [0, 0, 0]);
      return { p, n: skalar(summe, summe) > 1e-20 ? einheit(summe) : richtungen[i] };
    });
    // A fan from the first corner: 0 1 2 3 becomes 0 1 2 and 0 2 3.
    return rand.slice(2).flatMap((ecke, k) => [rand[0], rand[k + 1], ecke]);
  });
}

/**
 * Half a turn about the upright axis. Flipping x and z together keeps the winding of the
 * triangles; flipping one would mirror them. [3, 1, 0.5] from [1, 0, 0] becomes [-2, 1, -0.5].
 */
const gewendet = ([x, y, z]: Punkt, [x0, y0, z0]: Punkt = [0, 0, 0]) => [x0 - x, y - y0, z0 - z];

function zuNetz({ posten, stoff = "m_farbe", leer, uv }: Teilnetz, ursprung: Punkt, nummerVon: Feldnummer): Netz {
  const netz: Netz = { stoff, lage: [], normale: [], uv: [], uv1: [], leer: leer && [], index: [] };
  const nummern = new Map<string, number>();
  for (const { feld, form } of posten) {
    for (const { p, n } of form.stuecke.flatMap(ecken)) {
      // uv and `leer` are not in the key: the first corner of a kind sets them for its equals.
      const schluessel = `${ortsschluessel(p)}|${n.map((v) => Math.round(v * 100))}|${feld}`;
      if (!nummern.has(schluessel)) {
        nummern.set(schluessel, nummern.size);
        netz.lage.push(...gewendet(p, ursprung));
        netz.normale.push(...gewendet(n));
        netz.uv.push(...(uv?.(p) ?? [0, 0]));
        netz.uv1.push(...feldmitte(nummerVon(feld)));
        if (leer) netz.leer?.push(...gewendet(leer(p), p));
      }
      netz.index.push(nummern.get(schluessel)!);
    }
  }
  return netz;
}

/** Netze und Kinder von `teil`, bezogen auf `ursprung` im Riss. */
export function zuKnoten(
  teil: Teil,
  ursprung: Punkt,
  stellungen: readonly Stellung[] = [],
  vorsilbe = "",
  nummerVon: Feldnummer = (feld) => FARBFELDER[feld],
): Knoten[] {
  const stamm = teil.name && `${teil.name}_`;
  const netze = [...teil.netze].map(
    ([name, netz]): Knoten => ({
      name: vorsilbe + stamm + name,
      ort: [0, 0, 0],
      extras: netz.extras ?? {},
      netz: zuNetz(netz, ursprung, nummerVon),
      kinder: [],
    }),
  );
  const kinder = teil.kinder.map((kind): Knoten => {
    const { lage } = kind;
    // `winkel` changes sign because gewendet reverses the z axis it turns about.
    const bilder =
      lage && stellungen.length > 0
        ? stellungen.map((stellung) => {
            const [x, y, winkel] = lage(...stellung);
            return { ort: gewendet([x, y, kind.ort[2]], ursprung), winkel: -winkel };
          })
        : undefined;
    // The first frame is the rest pose and has to be spread after `ort` to replace it.
    return {
      name: vorsilbe + kind.name,
      ort: gewendet(kind.ort, ursprung),
      ...bilder?.[0],
      extras: kind.extras,
      kinder: zuKnoten(kind, kind.ort, stellungen, vorsilbe, nummerVon),
      bilder,
    };
  });
  // Meshes without triangles drop out, but children stay even when empty, since some only mark a
  // place.
  return [...netze.filter(({ netz }) => netz?.index.length), ...kinder];
}

export const alleKnoten = (knoten: readonly Knoten[]): Knoten[] => knoten.flatMap((k) => [k, ...alleKnoten(k.kinder)]);

export const zaehleDreiecke = (knoten: readonly Knoten[]) =>
  alleKnoten(knoten).reduce((summe, { netz }) => summe + (netz?.index.length ?? 0) / 3, 0);
