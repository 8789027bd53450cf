// Aus der Beschreibung eines Gebäudes wird ein Typ, der sich zeichnen kann.
import { type Baupalette, type Farbwahl, loeseBaupalette } from "../haus/palette.ts";
import type { Bautyp } from "../stift/bautyp.ts";
import { neuerMeterstift } from "../stift/meterstift.ts";
import { je } from "../stift/teilung.ts";
import type { Zufall } from "../stift/typen.ts";
import { zeichneFormteil } from "./formteil.ts";
import { formbreiteVon, schliesseLuecken } from "./luecken.ts";
import type { Formteil } from "./teilangaben.ts";
import { merkeVerdecktes } from "./verdeckung.ts";

/** Ein Teil oder mehrere in der Folge, in der sie gemalt werden. */
type Teile = Formteil | readonly (Formteil | false | undefined)[];

/**
 * A function is called anew for each drawing, so palette and chance can change its parts. The
 * `false` and `undefined` entries let a list hold parts on a condition.
 */
export type Form = Teile | ((palette: Baupalette, zufall: Zufall) => Teile);

/**
 * The fields left out are those `baueBautyp` works out itself from `formen`.
 */
export interface Bautypvorlage extends Omit<Bautyp, "breite" | "zeichne" | "zeichneForm" | "formen" | "gezeichnetM"> {
  /** Ob Turmspitzen ein Kreuz tragen; ohne Angabe nur bei Kirchen und Kapellen. */
  kreuz?: boolean;
  farben?: Farbwahl;
  formen: readonly Form[];
}

export type Formbautyp = Bautyp &
  Required<Pick<Bautyp, "zeichneForm" | "formen" | "gezeichnetM">> & { formenRoh: readonly Form[] };

function paletteFuer(
  { farben, rolle, kreuz = rolle === "kirche" || rolle === "kapelle" }: Bautypvorlage,
  zufall: Zufall,
): Baupalette {
  // `zufall` travels on with the palette, so later drawing steps draw from the same sequence.
  return { ...loeseBaupalette(farben, zufall), zufall, kreuz, rolle };
}

function ordneTeile(teile: Teile): Formteil[] {
  // A single part and a list are made alike, and empty entries are dropped before gaps are closed,
  // so a part left out can bring its neighbours together.
  return schliesseLuecken([teile].flat().filter((teil) => !!teil));
}

const MITTELWERT: Zufall = () => 0.5;

/**
 * Function forms are measured with every chance value at 0.5, which makes the scale the same on
 * each call, provided the form uses no other source of chance.
 */
function messeForm(form: Form, vorlage: Bautypvorlage): number {
  const teile = typeof form === "function" ? form(paletteFuer(vorlage, MITTELWERT), MITTELWERT) : form;
  return formbreiteVon(ordneTeile(teile));
}

const aufDezimeter = (meter: number) => Math.round(meter * 10) / 10;

/** Misst die Formen, zeichnet aber nichts. */
export function baueBautyp(vorlage: Bautypvorlage): Formbautyp {
  // `kreuz` and `farben` are taken out so that they do not end up in the finished type.
  const { kreuz, farben, formen, ...angaben } = vorlage;
  const gezeichnetM = Math.max(...formen.map((form) => messeForm(form, vorlage)));

  function zeichneForm(nummer: number, x: number, boden: number, breite: number, licht: string, zufall: Zufall) {
    const form = formen[nummer];
    // The palette may take chance values before the form does. Swapping the two steps can change
    // the picture for the same seed.
    const palette = paletteFuer(vorlage, zufall);
    const teile = ordneTeile(typeof form === "function" ? form(palette, zufall) : form);
    // Alle Formen haben den Maßstab der breitesten und stehen in deren Mitte.
    const rand = ((gezeichnetM - formbreiteVon(teile)) / 2 / gezeichnetM) * breite;
    // The scale is that of the widest form. A form that turns out wider than it was measured gets
    // a negative margin and stays centred.
    const stift = neuerMeterstift(x + rand, boden, breite, gezeichnetM);
    // What hides what is worked out only after gaps are closed, since it depends on the final
    // positions.
    const bild = je(merkeVerdecktes(teile), (teil) => zeichneFormteil(stift, teil, palette, licht));
    return `<g class="k-${vorlage.name.replaceAll("_", "-")}">${bild}</g>`;
  }

  return {
    ...angaben,
    breite: [aufDezimeter(gezeichnetM * 0.96), aufDezimeter(gezeichnetM * 1.04)],
    gezeichnetM,
    formen: formen.length,
    formenRoh: formen,
    zeichneForm,
    zeichne: (x, boden, breite, licht, zufall) =>
      zeichneForm(Math.floor(zufall() * formen.length), x, boden, breite, licht, zufall),
  };
}

export function baueBautypen(vorlagen: readonly Bautypvorlage[]): Formbautyp[] {
  return vorlagen.map(baueBautyp);
}
