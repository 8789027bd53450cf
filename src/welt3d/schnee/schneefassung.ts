// Die zweite Fassung einer Pflanze, für ihre Plätze über der Schneegrenze.
import type { Bildpunkte } from "../../zeichnen/svg/bildpunkte.ts";
import { type Bildtafel, traegtSchnee } from "../bilder/bildtafel.ts";
import { schreibeBildDaten } from "../bilder/karte/bilddaten.ts";
import { legeIn, punktBytes } from "../bilder/karte/bildschichten.ts";
import { passtInDenSpeicher } from "../bilder/malen/freierSpeicher.ts";
import type { Gemaltes } from "../bilder/malstube/malauftrag.ts";
import { inDerMalstube } from "../bilder/malstube/maldienst.ts";
import { bildCacheStand, type Entpacktes, holeGespeichertes, speichereBild } from "../bilder/speicher/bildcache.ts";
import { bildSchluessel } from "../bilder/speicher/bildschluessel.ts";
import { merkeSpeichern } from "../bilder/speicher/schreiber.ts";
import { schneestand } from "./schneestand.ts";

/**
 * Freshly painted or read from the cache; `legeSchneebild` needs just the `tag` that both carry.
 */
type Schneebild = Gemaltes | Entpacktes;

/** Sie deckt sich mit der kahlen: gleicher Kasten, gleich viele Punkte. */
export async function beschaffeVerschneit(
  { motiv, art }: Bildtafel,
  kasten: Bildtafel["kasten"],
  { width, height }: Pick<Bildpunkte, "width" | "height">,
): Promise<Schneebild> {
  // Two fixed decimals keep tiny rounding differences out of the key: 18 and 18.001 both become
  // "18.00".
  const masse = [kasten.x, kasten.y, kasten.width, kasten.height].map((zahl) => zahl.toFixed(2));
  // The key holds the height but not the width. The motif's fingerprint is part of it, so a motif
  // with another fingerprint gets another entry.
  const schluessel = bildSchluessel(
    bildCacheStand,
    "schnee",
    art,
    height,
    await inDerMalstube("abdruck", motiv, true),
    ...masse,
  );
  // An entry with other dimensions is turned down, because the snowy picture must match the bare
  // one point for point; then it is painted anew.
  const gespeichert = await holeGespeichertes(schluessel, ({ w, h }) => w === width && h === height);
  if (gespeichert) return gespeichert;
  const { tag } = await inDerMalstube("maleVerschneit", motiv, kasten, width, height);
  const gemalt = { tag, nacht: null, mitLosen: false, kasten, gekappt: false };
  // Saving is handed over as a function and not awaited, so the picture can be laid before it is
  // stored.
  merkeSpeichern(schluessel, () => speichereBild(schluessel, gemalt, 0));
  return gemalt;
}

export function legeSchneebild(bild: Bildtafel, { tag }: Schneebild): void {
  const { feld } = bild.tex;
  // Without a field or without room the picture is marked empty, and `brauchtSchneebild` no longer
  // picks it. Otherwise the mark is cleared here.
  bild.schneeLeer = !feld || !passtInDenSpeicher(feld);
  if (!feld || bild.schneeLeer) return;
  bild.texSchnee = legeIn(feld, tag);
  // The snow texture counts on top of what the picture already occupies.
  bild.bytes += punktBytes(bild.texSchnee.image);
  schreibeBildDaten(bild);
}

/** Wer schon im Schnee steht, wird samt seinem Schnee neu gemalt: Sonst stünde er zwischendurch kahl. */
export const behaeltSchnee = (bild: Bildtafel): boolean =>
  schneestand.schneeBildLage === "gemischt" && traegtSchnee(bild) && (!!bild.verschneit || !!bild.texSchnee);
