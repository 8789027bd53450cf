// Was in "masse3d.json" steht: jeder Bautyp, jedes Wahrzeichen, jedes Ding und jeder Baum in jeder Wuchsform und jedem
// Kleid, das er im Jahr trägt.
import { ALLE_BAUARTEN, HAUSFORMEN } from "../../src/bauten/katalog/bauarten.ts";
import { FUNDSTELLEN } from "../../src/wahrzeichen/verzeichnis.ts";
import { type Massdatei, massschluessel, vermesseMotiv } from "../../src/welt3d/bilder/liste/bildmasse.ts";
import type { Motiv } from "../../src/welt3d/bilder/liste/bildplan.ts";
import { DINGE } from "../../src/welt3d/motive/dinge.ts";
import { BAUMARTEN, type Baumart, istStrauch } from "../../src/zeichnen/natur/baumarten/arten.ts";
import { bestimmeBaumPhase } from "../../src/zeichnen/natur/baumarten/baumphase.ts";
import { VARIANTEN } from "../../src/zeichnen/natur/baumarten/wuchsformen.ts";

/**
 * Resolved from this module, so the working directory plays no part.
 */
export const MASSDATEI = new URL("../../data/welt3d/masse3d.json", import.meta.url);

const WINTERTAG = 15;

interface Massposten {
  schluessel: string;
  motiv: Motiv;
  schnee: boolean;
}

const posten = (motiv: Motiv, schnee = false): Massposten => ({
  schluessel: massschluessel(motiv, schnee),
  motiv,
  schnee,
});

/**
 * Asks for the phase on days 1 to 365 and keeps each distinct one once. Every variant then gets
 * all of these without snow, plus the phase of `WINTERTAG` with snow: four phases make five
 * entries per variant.
 */
function baumposten(art: Baumart): Massposten[] {
  const phasen = new Set(Array.from({ length: 365 }, (_, tag) => bestimmeBaumPhase(art, tag + 1, 0)));
  const kleider = [
    ...[...phasen].map((stufe) => [stufe, false] as const),
    [bestimmeBaumPhase(art, WINTERTAG, 0), true] as const,
  ];
  return VARIANTEN[art].flatMap((_, v) =>
    kleider.map(([stufe, schnee]) =>
      posten({ art: "gehoelz", platz: { art, v, stufe, strauch: istStrauch(art) } }, schnee),
    ),
  );
}

export const baumliste = (): Massposten[] => BAUMARTEN.flatMap(baumposten);

/**
 * Forms are numbered from 0 to `HAUSFORMEN` - 1 for each building type; landmarks have one entry
 * each.
 */
export const hausliste = (): Massposten[] => [
  ...ALLE_BAUARTEN.flatMap(({ name }) =>
    Array.from({ length: HAUSFORMEN }, (_, form) => posten({ art: "haus", name, form })),
  ),
  ...[...FUNDSTELLEN.keys()].map((was) => posten({ art: "wahrzeichen", was })),
];

/**
 * Names starting with `schiff:` yield two entries, one without a flag and one with `reich`.
 */
export const dingliste = (): Massposten[] =>
  Object.keys(DINGE).flatMap((name) => [
    posten({ art: "ding", name }),
    ...(name.startsWith("schiff:") ? [posten({ art: "ding", name, flagge: "reich" })] : []),
  ]);

/** Die Bäume teilen sich wenige Zeichner: Jeder elfte führt durch alle Arten und Kleider und zeigt, ob sich einer geändert hat. */
export const baumprobe = (): Massposten[] => baumliste().filter((_, k) => k % 11 === 0);

/**
 * Measures each entry anew and returns the keys whose result differs. Comparing as JSON puts the
 * fresh object in the form the file holds, which also makes the order of its properties count.
 * Keys in `datei` that are absent from `posten` go unnoticed here.
 */
export async function findeVeraltete(posten: readonly Massposten[], datei: Massdatei): Promise<string[]> {
  const veraltete: string[] = [];
  for (const { schluessel, motiv, schnee } of posten) {
    // A missing key turns into `undefined` rather than a string, so any entry that can be measured
    // counts as outdated.
    if (JSON.stringify(await vermesseMotiv(motiv, schnee)) !== JSON.stringify(datei[schluessel]))
      veraltete.push(schluessel);
  }
  return veraltete;
}
