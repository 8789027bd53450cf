// Baut den Zug eines Mitspielers. Was nicht als Modell kommt, fährt als Seitenansicht.

import { leseWagen } from "../../../zeichnen/zug/wagenposten.ts";
import type { Fahrzeugplatz } from "../../../zeichnen/zug/zugliste.ts";
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { LOK3D_MODELLE } from "../../../zug/lok/lokModelle.ts";
import { LOK_IM_BILD } from "../../../zug/wagen/wagenmasse.ts";
import type { Zugbild3d } from "../../../zug/welt3dNachrichten.ts";
import { szenenlicht } from "../../licht/szenenlicht.ts";
import { Modellwagen } from "../../wagen/zugwagen.ts";
import { innenLicht } from "../lampen/zuglicht.ts";
import { ladeLok3d } from "../lok/lok3d.ts";
import type { Lok3d } from "../lok/typen.ts";
import { setzeLok } from "../verband/stelleLok.ts";
import { baueZugbild, ersetzeModell, type Szenenzug, verwirfZug, zeigtLok3d } from "../verband/szenenzug.ts";

/**
 * Wagons beyond this number are not built, however long the message's list is.
 */
const HOECHSTENS_WAGEN = 60;

export interface Fremdbau {
  zug: Szenenzug;
  wagen: Modellwagen;
}

/**
 * Keyed by the object itself, so an image must not be changed after its signature was asked for.
 * An entry does not keep its image alive.
 */
const signaturen = new WeakMap<Zugbild3d, string>();

/**
 * Two images with the same signature share one build. Length, mass and colour are left out, so a
 * change in those alone does not rebuild the train.
 */
export function zugSignatur(bild: Zugbild3d): string {
  if (!signaturen.has(bild)) signaturen.set(bild, JSON.stringify([bild.lok, bild.wagen, bild.voll ?? null]));
  return signaturen.get(bild)!;
}

/**
 * `voll` holds percentages for the vehicles that carry something, not for all. `nr` moves on only
 * at a wagon, or at an engine when the list contains LOK_IM_BILD. With an ordinary engine, two
 * wagons and [80, 50], the engine gets null and the wagons are worked out from 0.8 and 0.5.
 */
function besetzungVon({ wagen, voll = [] }: Zugbild3d, fahrzeuge: readonly Fahrzeugplatz[]): (number | null)[] {
  let nr = 0;
  return fahrzeuge.map(({ art }) => {
    const prozent = art === "waggon" || (art === "lok" && wagen.includes(LOK_IM_BILD)) ? voll[nr++] : undefined;
    return typeof prozent === "number" ? begrenze(prozent / 100) : null;
  });
}

/**
 * Gives null both for a type without a 3D engine and for a failed load, so the caller has one case
 * for falling back.
 */
async function ladeLok(typ: string): Promise<Lok3d | null> {
  try {
    return zeigtLok3d(typ) ? await ladeLok3d(await LOK3D_MODELLE[typ](), { ...szenenlicht, innenLicht }) : null;
  } catch (fehler) {
    console.warn("fremder Zug, 3D-Lok:", fehler);
    return null;
  }
}

export async function baueFremdenZug(bild: Zugbild3d): Promise<Fremdbau> {
  const zug = await baueZugbild(bild.lok, bild.wagen.slice(0, HOECHSTENS_WAGEN).map(leseWagen), false);
  zug.besetzung = besetzungVon(bild, zug.fahrzeuge);
  const wagen = new Modellwagen();
  // Engine and wagons load side by side. Each handles its own load error, so a failed wagon model
  // does not cost the train its engine.
  const [lok] = await Promise.all([
    ladeLok(bild.lok),
    wagen.lade(zug).catch((fehler) => {
      console.warn("fremder Zug, 3D-Wagen:", fehler);
      return ersetzeModell(zug, "wagen");
    }),
  ]);
  setzeLok(zug, lok);
  // The engine's parts hang in the train's group, which is what the caller adds to the scene.
  for (const { gruppe } of lok?.teile ?? []) zug.gruppe.add(gruppe);
  if (!lok) await ersetzeModell(zug, "lok");
  return { zug, wagen };
}

/**
 * Takes null, so callers can pass on a build that does not exist yet.
 */
export function verwirfFremdenZug(bau: Fremdbau | null): void {
  if (!bau) return;
  bau.zug.lok3d?.entsorge();
  bau.wagen.entsorge();
  verwirfZug(bau.zug);
}
