// Die Farbmodelle des Spiels, übersetzt in die Felder der Farbtafel.
import { Color } from "three";
import { BLANK } from "../../../zug/lok/farbmodelle.ts";
import { FARBMODELLE, type Farbmodell } from "../../../zug/lok/farbtabelle.ts";
import type { Farbmodell3d, Lok3d } from "./typen.ts";

/**
 * Any other gloss name gives undefined, which Lokmodell.faerbe turns into 0.
 */
const LOK_GLANZ: Readonly<Record<string, number | undefined>> = { lack: 0.3, parade: 0.42 };

/**
 * The factor works on linear light, as Color converts the hex value on the way in and out: #ffffff
 * becomes #959595, not #4d4d4d.
 */
const dunkler = (farbe: string) => `#${new Color(farbe).multiplyScalar(0.3).getHexString()}`;

function inFelder({ farbe, dunkel, linie, rahmen, rad, bohle, glanz, blank, russisch }: Farbmodell): Farbmodell3d {
  // These fields carry the gloss mark when the colour model names a gloss; the ones in matt never
  // do. Without blank the bright metal fields are left out altogether.
  const lack = {
    lok: farbe,
    // Triebwagen tragen ihre Farbe auf der unteren Hälfte des Kastens.
    unten: farbe,
    kessel: russisch ? BLANK.russisch : farbe,
    dunkel: dunkel ?? (farbe && dunkler(farbe)),
    rad: rad ?? rahmen,
    ...(blank && { messing: BLANK[blank], stahl: BLANK.stahl, stahl_hell: BLANK.stahl }),
  };
  const matt = { linie, rahmen, rahmen_tief: rahmen && dunkler(rahmen), bohle };
  // Drops fields without a tone, so a colour model lists just what it changes: { linie: "#fff",
  // bohle: undefined } leaves linie: ["#fff", false].
  const felder = (farben: Record<string, string | undefined>, glaenzend: boolean) =>
    Object.entries(farben).flatMap(([feld, ton]) => (ton ? [[feld, [ton, glaenzend]]] : []));
  return Object.fromEntries([...felder(lack, glanz !== undefined), ...felder(matt, false)]);
}

/** Baureihe -> Farbmodell -> Felder */
export const FARBMODELLE3D: Readonly<Record<string, Readonly<Record<string, Farbmodell3d>> | undefined>> =
  Object.fromEntries(
    Object.entries(FARBMODELLE).map(([lok, modelle]) => [
      lok,
      Object.fromEntries(modelle.map((modell) => [modell.id, inFelder(modell)])),
    ]),
  );

/** Ein unbekanntes Farbmodell lässt der Lok ihre eigenen Farben. */
export function streicheLok(lok: Lok3d, typ: string, wahl: { id: string; glanz?: string } | null | undefined): void {
  const modelle = FARBMODELLE3D[typ];
  // hasOwn keeps an id such as "constructor" from finding something on the prototype.
  const anstrich = wahl && modelle && Object.hasOwn(modelle, wahl.id) ? modelle[wahl.id] : null;
  // The gloss is handed on even when the paint is null.
  lok.faerbe(anstrich, LOK_GLANZ[wahl?.glanz ?? ""]);
}

/** Von einem Mitspieler kommt nur die Kennung. */
export function streicheFremdeLok(lok: Lok3d, typ: string, id: string | undefined): void {
  const modelle = FARBMODELLE[typ];
  let nr = 0;
  // Without a match nr ends at the length of the list, the lookup below gives undefined and the
  // engine keeps its own colours. With a match the gloss comes from the table too, not from the
  // other player.
  while (modelle && nr < modelle.length && modelle[nr].id !== id) nr++;
  streicheLok(lok, typ, modelle?.[nr]);
}
