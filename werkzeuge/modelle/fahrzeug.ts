// Macht aus einem Maßsatz ein Modell.
import { anstrich, FARBFELDER, Tafel } from "./baukasten/farben.ts";
import { stufen } from "./baukasten/formen.ts";
import { type Knoten, type Modell, type Stellung, zuKnoten } from "./baukasten/modell.ts";
import type { Bauteilliste, Masse, Masssatz, Satz } from "./baukasten/satz.ts";
import { Teil } from "./baukasten/teil.ts";
import * as armaturen from "./bauteile/armaturen.ts";
import * as aufbau from "./bauteile/aufbau.ts";
import * as fruehzeit from "./bauteile/fruehzeit.ts";
import * as fuehrerhaus from "./bauteile/fuehrerhaus.ts";
import * as kamine from "./bauteile/kamine.ts";
import * as kessel from "./bauteile/kessel.ts";
import * as laufwerk from "./bauteile/laufwerk.ts";
import { pflug } from "./bauteile/pflug.ts";
import * as schnelltriebzug from "./bauteile/schnelltriebzug.ts";
import * as triebfahrzeug from "./bauteile/triebfahrzeug.ts";
import * as triebwerk from "./bauteile/triebwerk.ts";
import * as vorraete from "./bauteile/vorraete.ts";
import { untergestell } from "./bauteile/wagen.ts";
import { windschneide } from "./bauteile/windschneide.ts";

/**
 * Ties each key of Masse to a function that takes exactly that key's measures, so a key without a
 * builder fails type checking.
 */
type Bauteile = { [N in keyof Masse]: (teil: Teil, masse: Masse[N], satz: Satz) => void };

/**
 * The exported names of the modules serve as keys of the plan. If two modules export the same
 * name, the later spread wins.
 */
const BAUTEILE: Bauteile = {
  ...laufwerk,
  ...triebwerk,
  ...kessel,
  ...armaturen,
  ...kamine,
  windschneide,
  ...fuehrerhaus,
  ...vorraete,
  ...aufbau,
  ...fruehzeit,
  ...triebfahrzeug,
  ...schnelltriebzug,
  untergestell,
  pflug,
};
const STEUERLAGEN = [1, 0, -1];
/**
 * Steps per wheel turn. Both ends are included, so a strip holds 25 pictures for each position.
 */
const BILDER = 24;

/**
 * Checks own keys only, so a plan key that matches an inherited object member is not taken for a
 * part.
 */
const istBauteil = (name: string): name is keyof Masse => Object.hasOwn(BAUTEILE, name);

/** Jeder Schlüssel ruft das Bauteil gleichen Namens, eine Liste ruft es je Eintrag. */
function setzeBauteile(teil: Teil, liste: Bauteilliste, satz: Satz): void {
  // Drehgestelle zuerst: die Achsen hängen sich in sie ein.
  const { drehgestell, ...uebrige } = liste;
  // Keys that are not parts, such as laenge, are passed over, as are empty values. The cast to
  // never is needed because the compiler cannot link name to the type of its entry.
  for (const [name, wert] of Object.entries({ drehgestell, ...uebrige })) {
    if (!istBauteil(name) || !wert) continue;
    for (const eintrag of [wert].flat()) BAUTEILE[name](teil, eintrag as never, satz);
  }
}

/**
 * Builds one vehicle in plan coordinates. Each builder also gets satz, the full set of measures,
 * since parts depend on one another; the umbau parts go into a separate child node but still see
 * the measures of the basic vehicle.
 */
function baue(masse: Masssatz, bezugR: number): { teil: Teil; satz: Satz } {
  const teil = new Teil("");
  const satz: Satz = { ...masse, bezugR };
  setzeBauteile(teil, masse, satz);
  if (masse.umbau) setzeBauteile(teil.kind("umbau", [0, 0, 0], { art: "anbau", kennung: "umbau" }), masse.umbau, satz);
  return { teil, satz };
}

/**
 * Marks both ends of the vehicle with nodes that get no shapes here.
 */
function setzeBezug(teil: Teil, name: string, laenge: number): void {
  teil.kind(`${name}_vorn`, [0, 0, 0], { art: "bezug" });
  teil.kind(`${name}_hinten`, [laenge, 0, 0], { art: "bezug" });
}

/** Der Ursprung liegt mitten unter der Lok auf Schienenhöhe. */
export function baueFahrzeug(masse: Masssatz): Modell {
  const { laenge, achsen, tender, glieder = [] } = masse;
  // Takes the first driving axle, else the first axle, else the first axle of the first glied. A
  // plan without any axle fails here. Tender and glieder get the same value, so they share one
  // reference with the locomotive.
  const bezugR = (achsen.find(({ art }) => art === "treib") ?? achsen[0] ?? glieder[0].achsen[0]).r;
  const { teil, satz } = baue(masse, bezugR);
  setzeBezug(teil, "bezug_lok", laenge);

  // Eine Radumdrehung je Lage der Steuerung, hintereinander in einem Streifen.
  const umsteuerbar = teil.kinder.some(({ name }) => name.startsWith("steuerwelle"));
  // A reversible engine gets 3 times 25 = 75 positions, the others 25. This is decided by the
  // direct children of teil, so the parts must already have been set.
  const stellungen = (umsteuerbar ? STEUERLAGEN : [1]).flatMap((lage) =>
    stufen(0, 1, BILDER).map((u): Stellung => [u, lage]),
  );
  const mitte = [laenge / 2, 0, 0];
  // One colour table serves locomotive, tender and glieder. Its picture and fields are read only
  // at the end, after all nodes have been converted.
  const tafel = new Tafel(anstrich(masse.farben), FARBFELDER);
  const knoten = zuKnoten(teil, mitte, stellungen, "", tafel.nummerVon);
  if (tender) {
    // Er bekommt keine eigene Gruppe: wegen seiner Räder gälte sie sonst im Ganzen als bewegt.
    const hinten = baue(tender, bezugR).teil;
    setzeBezug(hinten, "bezug", tender.laenge);
    // The tender's plan starts again at 0, so it gets its own offset of -laenge / 2, and a prefix
    // keeps its node names apart from the locomotive's.
    knoten.push(...zuKnoten(hinten, [-laenge / 2, 0, 0], stellungen, "tender_", tafel.nummerVon));
  }
  const gruppen = glieder.map((glied, nr): Knoten => {
    // The first glied keeps its names without a prefix; later ones get glied1_, glied2_ and so on.
    const kinder = zuKnoten(baue(glied, bezugR).teil, mitte, stellungen, nr ? `glied${nr}_` : "", tafel.nummerVon);
    return { name: `wagen_${nr}`, ort: [0, 0, 0], extras: {}, kinder };
  });

  const streifen = umsteuerbar
    ? { stellungen: STEUERLAGEN, stellung_bilder: BILDER + 1, umdrehung_bilder: BILDER }
    : {};
  // The first two values are lengthwise limits, the rest is passed on unchanged. Plan x turns into
  // laenge / 2 - x, which swaps the limits: for laenge 20, 3 and 8 become 2 and 7. With nothing
  // after the limits, no entry is written.
  const [von, bis, ...band] = satz.innenlicht ?? [];
  return {
    knoten: [...knoten, ...gruppen],
    extras: streifen,
    farbtafel: tafel.bild(),
    tafelangaben: {
      farbfelder: tafel.farbfelder,
      ...(band.length > 0 && { innenlicht_fenster: [laenge / 2 - bis, laenge / 2 - von, ...band] }),
    },
  };
}
