// Ein Bild gibt seine Schichten zurück. Maße und Stücke in der Welt bleiben; bei Bedarf wird es wieder gemalt.
import { ordneFormen } from "../bildbuendel.ts";
import { type Bildtafel, baumBilder } from "../bildtafel.ts";
import { schreibeBildDaten } from "../karte/bilddaten.ts";
import { type Bildschichten, LEERER_PLATZ, punktBytes } from "../karte/bildschichten.ts";

export function entferneSchneebild(bild: Bildtafel): void {
  if (!bild.texSchnee) return;
  bild.texSchnee.dispose();
  bild.bytes -= punktBytes(bild.texSchnee.image);
  bild.texSchnee = undefined;
  schreibeBildDaten(bild);
}

export function entferneDachschnee(bild: Bildtafel): void {
  if (!bild.texDach) return;
  bild.texDach.dispose();
  bild.bytes -= punktBytes(bild.texDach.image, 2);
  bild.texDach = undefined;
  schreibeBildDaten(bild);
}

/** Ohne dass andere Formen des Hauses davon erfahren: Gleich bekommt es ein neues Bild. */
export function leereBild(bild: Bildtafel): void {
  entferneSchneebild(bild);
  entferneDachschnee(bild);
  bild.tex.dispose();
  bild.texNacht?.dispose();
  bild.tex = LEERER_PLATZ;
  bild.texNacht = bild.ungenutzt = undefined;
  bild.frei = true;
  bild.bytes = bild.hoehePx = 0;
  bild.neuMalen = bild.dachLeer = bild.schneeLeer = false;
}

export function gibBildFrei(bild: Bildtafel): void {
  leereBild(bild);
  ordneFormen(bild);
  schreibeBildDaten(bild);
}

/** Der Stapel hat seinen Inhalt verloren. */
export function gibFeldFrei(feld: Bildschichten): void {
  for (const bild of baumBilder) {
    if (bild.texDach?.feld === feld) entferneDachschnee(bild);
    if ([bild.tex, bild.texNacht, bild.texSchnee].some((platz) => platz?.feld === feld)) gibBildFrei(bild);
  }
}
