// Ein Baum oder Strauch von der Seite, als eine SVG-Gruppe.
import { streuung } from "../../../zug/grund/zufall.ts";
import { type Baumart, istBaumart } from "../baumarten/arten.ts";
import { type Abwandlung, VARIANTEN } from "../baumarten/wuchsformen.ts";
import type { Pflanzenbildoptionen } from "../pinsel/bildoptionen.ts";
import { gruppe } from "../pinsel/formen.ts";
import type { Spanne } from "../spanne.ts";
import { type Baumauftrag, baumStrichbreite } from "./baumauftrag.ts";
import { zeichneLaubbaum } from "./laub/laubbaum.ts";
import { zeichneLaerche } from "./nadel/laerche.ts";
import { zeichneNadelbaum } from "./nadel/nadelbaum.ts";
import { zeichnePalme } from "./sueden/palme.ts";
import { zeichneSaeulenbaum } from "./sueden/saeulenbaum.ts";
import { BAUMFORMEN } from "./tafeln/baumformen.ts";
import { NADELBAUMFORMEN } from "./tafeln/nadelbaumformen.ts";

/**
 * Lays a growth form over the base form. A factor breiteF scales the base span, so 0.5 turns
 * fichte's [0.34, 0.42] into [0.17, 0.21], and it wins over an absolute breite. The computed
 * breite is spread last; otherwise wuchs.breite could overwrite it.
 */
function wandleAb<Form extends { breite: Spanne }>(form: Form, wuchs: Abwandlung = {}): Form & Abwandlung {
  const { breiteF } = wuchs;
  const breite = breiteF ? [form.breite[0] * breiteF, form.breite[1] * breiteF] : (wuchs.breite ?? form.breite);
  return { ...form, ...wuchs, breite };
}

function zeichneArt(auftrag: Omit<Baumauftrag<unknown>, "form">, wuchs?: Abwandlung): string {
  const { art } = auftrag;
  // Generic so that each painter receives the exact type of its own form, with the growth form
  // already applied.
  const mit = <Form extends { breite: Spanne }>(form: Form) => ({ ...auftrag, form: wandleAb(form, wuchs) });
  switch (art) {
    case "laerche":
      return zeichneLaerche(mit(NADELBAUMFORMEN.laerche));
    case "fichte":
    case "tanne":
      return zeichneNadelbaum(mit(NADELBAUMFORMEN[art]));
    case "hanfpalme":
      return zeichnePalme(mit(BAUMFORMEN.hanfpalme));
    case "zypresse":
      return zeichneSaeulenbaum(mit(BAUMFORMEN.zypresse));
    default:
      // Shrubs and pines end up here too, not only broadleaved trees.
      return zeichneLaubbaum(mit(BAUMFORMEN[art]));
  }
}

/** `hoehe` gilt für die Art; eine Wuchsform wird um ihren Faktor größer oder kleiner. */
export function zeichneBaum(
  art: Baumart,
  x: number,
  y: number,
  hoehe: number,
  optionen: Pflanzenbildoptionen = {},
): string {
  if (!istBaumart(art)) return "";
  const { stufe, schnee = false, saat = 1, variante, schatten: schattenAn = true } = optionen;
  // An index without an entry gives undefined, which leaves form, height and the caller's seed as
  // they are.
  const wuchs = variante === undefined ? undefined : VARIANTEN[art][variante];
  const h = hoehe * (wuchs?.hoehe ?? 1);
  // The variant's own seed goes first, so its shape stays the same whatever the caller passes.
  // Seed 1 becomes 38, seed 3 becomes 52; changing the formula redraws every tree.
  const zufall = streuung((wuchs?.saat ?? saat) * 7 + 31);
  const auftrag = { art, x, y, h, w: baumStrichbreite(art, h), stufe: stufe ?? "sommer", schnee, schattenAn, zufall };
  return gruppe(`baum ${art}`, zeichneArt(auftrag, wuchs));
}
