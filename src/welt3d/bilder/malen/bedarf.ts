// Gemalt wird nur, was in der Welt steht, das Nahe zuerst; was lange niemand braucht, gibt seinen Platz zurück.
import { gebauteKacheln } from "../../boden/gebauteKacheln.ts";
import { meldeFehler } from "../../post.ts";
import { bildSteht } from "../bildbuendel.ts";
import { type Bildtafel, baumBilder, bildNummer, bildstand, gezeigteForm, nahBilder } from "../bildtafel.ts";
import { schreibeBildDaten } from "../karte/bilddaten.ts";
import { alleSchichten } from "../karte/bildschichten.ts";
import { BILDGRENZEN } from "./bildgrenzen.ts";
import { freieBytes } from "./freierSpeicher.ts";
import { gibBildFrei } from "./freigeben.ts";
import { loeseVertretungen, naechsteForm, raeumeForm, vertrittFormen } from "./hausformen.ts";
import { maleBild, sollVerschneitSein } from "./maleBild.ts";
import { protokolliere } from "./malProtokoll.ts";
import { bildStufeFuer, stufenPx, wahrzeichenAbstand } from "./schaerfe.ts";

export const UNGENUTZT_MS = 120_000;
/** Kommt es auf keiner Kachel um den Zug vor, kehrt auch ein Schwenk der Kamera nicht zu ihm zurück. */
export const FERN_UNGENUTZT_MS = 15_000;
/** Wird der Speicher knapp, muss Ungenutztes früher gehen. */
const KNAPP = { anteil: 0.25, ungenutztMs: 5000 };
export const RUHE_NACH_FEHLER_MS = 30_000;
const AUFRAEUMEN_MS = 1000;
const NACHSEHEN_MS = 100;
/**
 * Solange der Zug steht, malt der Worker schon das nächste Bild, während die Seite das vorige holt und hochlädt. Aus dem
 * Speicher des Browsers kommen viele so schnell wie eines.
 */
const ZUGLEICH_IM_STAND = { gemalt: 6, gespeichert: 24 };

/** Davon hat ein Ort meist nur eines: Es zeigt gleich seine eigene Form. */
const STEHT_ALLEIN: ReadonlySet<string | undefined> = new Set(["kirche", "kapelle", "grossbau"]);

/** Wo ein Signal steht, wechselt es früher oder später seine Stellung, auch wenn es lange dieselbe zeigt. */
const SIGNALSTELLUNGEN: readonly string[] = ["bahn:signal", "bahn:signalHalt"];

export const malstand = {
  weltBereit: false,
  faehrt: true,
  /** Von hier aus zählt die Entfernung der Wahrzeichen. */
  bezug: { x: 0, z: 0 },
  gemalteBeimLaden: 0,
  /** Dieser Bau hat hier schon gemalt: Fast alles liegt im Speicher. */
  kenntBilder: false,
};

const inArbeit = new Set<Bildtafel>();
let aufgeraeumtMs = 0;
let nachgesehenMs = 0;

const ruht = ({ ruhtBis = 0 }: Bildtafel) => ruhtBis > 0 && ruhtBis > performance.now();
const wirdGebraucht = ({ nr, name }: Bildtafel): boolean =>
  bildSteht(nr) || (SIGNALSTELLUNGEN.includes(name) && SIGNALSTELLUNGEN.some((eine) => bildSteht(bildNummer(eine))));
/** Für ein Haus genügt eine seiner Formen. */
const fehlt = (bild: Bildtafel) => gezeigteForm(bild).frei && wirdGebraucht(bild) && !ruht(bild);
const wirdGemalt = (bild: Bildtafel) => inArbeit.has(bild) || Boolean(bild.formen?.some((form) => inArbeit.has(form)));
const veraltet = (bild: Bildtafel) => bild.neuMalen || bild.verschneit !== sollVerschneitSein(bild);

function bandVon({ wz, frei }: Bildtafel): number | undefined {
  const { x, z } = malstand.bezug;
  return wz && bildStufeFuer(wahrzeichenAbstand(wz, x, z), frei ? undefined : wz.stufe);
}

const imFalschenBand = (bild: Bildtafel) => bandVon(bild) !== bild.wz?.stufe;

/**
 * Neben dem stehenden Zug beginnt jeder Besuch mit derselben Form, welche Häuser die erste Kachel auch trägt. In Fahrt
 * genügt die Form, die gerade kommt: Die erste stünde vielleicht nirgends und kostete nur Zeit.
 */
function ersteForm(bild: Bildtafel): Bildtafel {
  if (!bild.formen || malstand.faehrt || STEHT_ALLEIN.has(bild.licht?.rolle)) return bild;
  return bild.formen.filter((form) => !ruht(form)).reduce((erste, form) => (form.nr < erste.nr ? form : erste));
}

/** Erst was fehlt, dann was veraltet ist, dann Wahrzeichen in der falschen Größe, zuletzt weitere Formen der Häuser. */
function naechstesBild(): Bildtafel | undefined {
  if (!malstand.weltBereit) {
    for (const nr of nahBilder) {
      if (fehlt(baumBilder[nr]) && !wirdGemalt(baumBilder[nr])) return ersteForm(baumBilder[nr]);
    }
  }
  let altes: Bildtafel | undefined;
  let falsches: Bildtafel | undefined;
  // Am Ende der Liste stehen die Leute auf den Bahnsteigen, dem Zug am nächsten.
  for (let nr = baumBilder.length - 1; nr >= 0; nr--) {
    const bild = baumBilder[nr];
    if (!wirdGebraucht(bild)) continue;
    if (ruht(bild) || wirdGemalt(bild)) continue;
    if (fehlt(bild)) return ersteForm(bild);
    if (bild.frei) continue;
    if (veraltet(bild)) altes ??= bild;
    else if (imFalschenBand(bild)) falsches ??= bild;
  }
  if (altes || falsches) return altes ?? falsches;
  // Darauf wartete sonst das erste Bild der Welt.
  return malstand.weltBereit ? naechsteForm((bild) => !ruht(bild) && !wirdGemalt(bild)) : undefined;
}

function maleBildGemessen(bild: Bildtafel, band?: number): Promise<void> {
  const text = band === undefined ? bild.name : `${bild.name} Stufe ${stufenPx(band)}`;
  return protokolliere(
    () => text,
    () => maleBild(bild, band),
  );
}

async function maleBildNeu(bild: Bildtafel): Promise<void> {
  const band = bandVon(bild);
  const warFrei = bild.frei;
  inArbeit.add(bild);
  try {
    await maleBildGemessen(bild, band);
    if (warFrei && !malstand.weltBereit) malstand.gemalteBeimLaden++;
  } catch (fehler) {
    // Sonst käme immer dasselbe Bild an die Reihe und hielte alle anderen auf.
    bild.ruhtBis = performance.now() + RUHE_NACH_FEHLER_MS;
    meldeFehler(`Bild neu malen: ${bild.name}: ${fehler}`, "warnung");
  }
  inArbeit.delete(bild);
  vergibArbeit();
}

function zugleich(): number {
  const { weltBereit, faehrt, kenntBilder } = malstand;
  if (weltBereit && faehrt) return 1;
  return kenntBilder && !weltBereit ? ZUGLEICH_IM_STAND.gespeichert : ZUGLEICH_IM_STAND.gemalt;
}

function vergibArbeit(): void {
  if (!bildstand.bilderDa || bildstand.bilderNeuVermessen) return;
  while (inArbeit.size < zugleich()) {
    const bild = naechstesBild();
    if (!bild) return;
    void maleBildNeu(bild);
  }
}

function kommtInDerNaeheVor(nr: number): boolean {
  for (const { baeume } of gebauteKacheln.values()) if (baeume[nr]) return true;
  return false;
}

function raeumeAuf(jetzt: number): void {
  loeseVertretungen();
  const frist = freieBytes() < KNAPP.anteil * BILDGRENZEN.bytes ? KNAPP.ungenutztMs : UNGENUTZT_MS;
  for (const bild of baumBilder) {
    const gebraucht = wirdGebraucht(bild) || vertrittFormen(bild);
    if (gebraucht) bild.ungenutzt = undefined;
    if (bild.frei || gebraucht) continue;
    const ungenutztMs = jetzt - (bild.ungenutzt ??= jetzt);
    if (ungenutztMs >= frist || (ungenutztMs >= FERN_UNGENUTZT_MS && !kommtInDerNaeheVor(bild.nr))) gibBildFrei(bild);
  }
  raeumeForm();
  const geschrumpft = alleSchichten.find((feld) => feld.schrumpfe());
  if (geschrumpft) for (const bild of baumBilder) if (!bild.frei) schreibeBildDaten(bild);
}

export function maleNachBedarf(): void {
  const jetzt = performance.now();
  if (jetzt - aufgeraeumtMs >= AUFRAEUMEN_MS) {
    aufgeraeumtMs = jetzt;
    raeumeAuf(jetzt);
  }
  if (malstand.weltBereit && jetzt - nachgesehenMs < NACHSEHEN_MS) return;
  nachgesehenMs = jetzt;
  vergibArbeit();
}

/** Wie viele Bilder nahe am Zug noch fehlen. Was sich nicht malen lässt, hält das Laden nicht auf. */
export function nahBilderOffen(): number {
  let offen = 0;
  for (const nr of nahBilder) if (fehlt(baumBilder[nr])) offen++;
  return offen;
}

export const bilderOffen = (): number => baumBilder.reduce((offen, bild) => offen + Number(fehlt(bild)), 0);
