// Bringt ein Bild auf die Grafikkarte: aus dem Speicher des Browsers oder frisch aus der Malstube.
import { KLEINSTE_KANTE } from "../../../zeichnen/svg/bildpunkte.ts";
import { legeGemerktenDachschnee } from "../../schnee/dach/legeDachschnee.ts";
import { behaeltSchnee, beschaffeVerschneit, legeSchneebild } from "../../schnee/schneefassung.ts";
import { schneestand } from "../../schnee/schneestand.ts";
import { buendel, ordneFormen } from "../bildbuendel.ts";
import { type Bildtafel, bildmasseAus, bildstand, gezeigteForm, traegtSchnee } from "../bildtafel.ts";
import { schreibeBildDaten } from "../karte/bilddaten.ts";
import { nachtFeldVon, waehleBildklasse, zuwachsDurch } from "../karte/bildklassen.ts";
import { legeIn, punktBytes } from "../karte/bildschichten.ts";
import { type Gemaltes, HALLEN_FENSTER_M, HAUS_RAND, type Malauftrag, malgroesse } from "../malstube/malauftrag.ts";
import { inDerMalstube } from "../malstube/maldienst.ts";
import { holeAbdruck } from "../speicher/abdruecke.ts";
import {
  bildCacheStand,
  type Entpacktes,
  holeGespeichertes,
  schliesseBilder,
  speichereBild,
  taugtFuer,
} from "../speicher/bildcache.ts";
import { bildSchluessel } from "../speicher/bildschluessel.ts";
import { merkeSpeichern } from "../speicher/schreiber.ts";
import { ANTEIL_AM_REST, freieBytes, HOECHSTENS_VOM_REST } from "./freierSpeicher.ts";
import { leereBild } from "./freigeben.ts";
import { entbehrlicheBytes, lasseVorAugen } from "./hausformen.ts";
import { malauftragFuer } from "./schaerfe.ts";

/** `spitzeMs`: So lange hat ein Bild die Seite höchstens angehalten. */
export const malzaehler = { gemalt: 0, ausSpeicher: 0, spitzeMs: 0 };

/**
 * Read afresh on each call. A picture whose noted verschneit differs from this counts as outdated
 * in bedarf.ts and is painted again.
 */
export const sollVerschneitSein = (bild: Bildtafel): boolean =>
  schneestand.schneeBildLage === "voll" && traegtSchnee(bild);

/**
 * Lowers px until the growth in texture memory fits the allowance. The smallest edge is accepted
 * even if it does not fit, otherwise the loop would not end.
 */
function kuerzeAufDenSpeicher(bild: Bildtafel, auftrag: Malauftrag): Malauftrag {
  const frei = freieBytes();
  const anteil = bild.wz ? ANTEIL_AM_REST.wahrzeichen : ANTEIL_AM_REST.sonst;
  // With 48 MB free and nothing dispensable, a house may take 4 MB and a landmark 9.6 MB. With 240
  // MB of dispensable house forms, the house's share would be 24 MB, but the first term holds it
  // to 16 MB, a third of what is really free.
  const erlaubt = Math.min(frei * HOECHSTENS_VOM_REST, (frei + entbehrlicheBytes()) * anteil);
  for (let { px } = auftrag; ; ) {
    const { width, height } = malgroesse(bild.kasten, { ...auftrag, px });
    if (zuwachsDurch(width, height) <= erlaubt || height <= KLEINSTE_KANTE) return { ...auftrag, px };
    // Halves the height malgroesse reported, not the px requested, so that a size already capped
    // there still shrinks: 1024, 512, 256.
    px = Math.max(KLEINSTE_KANTE, Math.floor(height / 2));
  }
}

async function beschaffe(bild: Bildtafel, schnee: boolean, auftrag: Malauftrag): Promise<Gemaltes | Entpacktes> {
  // Taken before the first wait, so that fingerprint, painting and stored entry belong to the same
  // motif even if the picture is given another one meanwhile.
  const { motiv } = bild;
  const { art, px, dichte, jeM, grenze, hallen } = auftrag;
  // The density is part of the key only for landmarks; for the rest, taugtFuer decides below
  // whether a stored entry will do. The house margin is included so that changing it leads to new
  // keys.
  const schluessel = bildSchluessel(
    bildCacheStand,
    art,
    px,
    await holeAbdruck(motiv, schnee),
    grenze,
    bild.wz && `stufe${dichte}`,
    art === "haus" ? `rand${HAUS_RAND.oben}:${HAUS_RAND.seite}` : "",
    hallen ? `hallen${HALLEN_FENSTER_M}` : "",
  );
  const gespeichert = await holeGespeichertes(schluessel, (eintrag) => taugtFuer(eintrag, dichte, jeM));
  if (gespeichert) {
    malzaehler.ausSpeicher++;
    return gespeichert;
  }
  const gemalt = await inDerMalstube("male", motiv, schnee, auftrag);
  malzaehler.gemalt++;
  merkeSpeichern(schluessel, () => speichereBild(schluessel, gemalt, dichte));
  return gemalt;
}

/**
 * Runs without a wait, so no other code sees the picture half exchanged.
 */
function haengeAuf(bild: Bildtafel, { tag, nacht, kasten, gekappt }: Gemaltes | Entpacktes): void {
  // Must be asked before the exchange: once the picture is no longer frei, it shows itself and the
  // form that stood in for it could not be found.
  const bisher = gezeigteForm(bild);
  // Gives back the old layers before the new ones are laid in. It also sets frei and resets the
  // bytes and the height, so those values have to be filled in after it.
  leereBild(bild);
  const klasse = (bild.klasse = waehleBildklasse(tag.width, tag.height));
  bild.tex = legeIn(klasse.feld, tag);
  if (nacht) bild.texNacht = legeIn(nachtFeldVon(klasse), nacht);
  Object.assign(bild, bildmasseAus(kasten, bild), { kasten, gekappt, frei: false, hoehePx: tag.height });
  bild.bytes = punktBytes(tag) + (nacht ? punktBytes(nacht) : 0);
  // Pieces in view go to the previous form's bundle before the bundle changes class, so a house
  // does not change while someone looks at it.
  if (bisher !== bild) lasseVorAugen(bild, bisher);
  buendel[bild.nr]?.wechsle(klasse);
  ordneFormen(bild);
  schreibeBildDaten(bild);
  legeGemerktenDachschnee(bild);
}

/** Malt das Bild, ein Wahrzeichen für das genannte Entfernungsband. Das alte bleibt stehen, bis das neue da ist. */
export async function maleBild(bild: Bildtafel, band?: number): Promise<void> {
  const { motiv } = bild;
  const schnee = sollVerschneitSein(bild);
  const punkte = await beschaffe(bild, schnee, kuerzeAufDenSpeicher(bild, malauftragFuer(bild, band)));
  let imSchnee: typeof punkte | undefined;
  try {
    // Fetched while the old picture still hangs, so that the new one and its snow appear in the
    // same step.
    if (behaeltSchnee(bild)) imSchnee = await beschaffeVerschneit(bild, punkte.kasten, punkte.tag);
    // Inzwischen kann die Jahreszeit gewechselt haben oder die Grafik fort sein.
    if (bild.motiv !== motiv || !bildstand.bilderDa) return;
    const beginn = performance.now();
    // Notes the state that was painted, not the one that holds now. If the snow changed during the
    // wait, the difference gets the picture painted again.
    bild.verschneit = schnee;
    haengeAuf(bild, punkte);
    // Comes after haengeAuf, because leereBild in there removes any snow picture. The snow may
    // have been switched off during the wait, hence the second look.
    if (imSchnee && schneestand.schneeBildLage !== "aus") legeSchneebild(bild, imSchnee);
    malzaehler.spitzeMs = Math.max(malzaehler.spitzeMs, performance.now() - beginn);
    // Set only once the picture hangs. After a failure the old band remains, and the landmark
    // still counts as having the wrong size.
    if (bild.wz && band !== undefined) bild.wz.stufe = band;
  } finally {
    // Also reached by the early return and when fetching the snow version fails.
    schliesseBilder(punkte);
    if (imSchnee) schliesseBilder(imSchnee);
  }
}
