// Rechnet aus den Aufnahmen zusammen, wie flüssig das Spiel lief und was es aufhielt.
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import type { Bildprobe, Bildziel, Fadenprobe, Leistungsereignis, Welt3dStand } from "./leistungsdaten.ts";

/**
 * Both reports cut these lists at a time limit, so t and jetztMs must come from the same clock.
 * bilder has to run from oldest to newest, because the large report slices it from the first hit
 * and looks up neighbours by index.
 */
export interface Aufnahmen {
  jetztMs: number;
  bilder: readonly Bildprobe[];
  ereignisse: readonly Leistungsereignis[];
  faden: readonly Fadenprobe[];
}

interface Berichtsumfeld {
  geraet: Readonly<Record<string, unknown>>;
  bildziel: Bildziel;
  /** was die Anzeige zuletzt zeigte */
  anzeige: readonly (readonly string[])[];
  welt3d: Welt3dStand | null;
  welt3dMeldungen: unknown;
  profil: unknown;
}

/**
 * Fallback of about 16.7 ms, used when the reported screen spacing is 2 ms or less, which includes
 * the 0 that holeBildziel returns for an unknown one.
 */
const SCHIRM_MS = 1000 / 60;
const SCHIRM_AB_MS = 2;
const VERPASST = 1.5;
const SCHLIMMSTE = 20;
const EREIGNISSE = 150;
const ZUSAMMEN_MS = 1000;

/**
 * An empty list gives 0 instead of NaN, so callers need no check of their own.
 */
export const mittel = (werte: readonly number[]) =>
  werte.length > 0 ? werte.reduce((summe, wert) => summe + wert, 0) / werte.length : 0;

/** aus einer aufsteigenden Liste */
export const perzentil = (sortiert: readonly number[], q: number): number =>
  sortiert.length > 0 ? sortiert[Math.min(sortiert.length - 1, Math.floor(sortiert.length * q))] : 0;

/**
 * Sorts a copy, since sort works in place and the input is readonly. The comparator is needed
 * because the default order compares numbers as text.
 */
export const aufsteigend = (werte: readonly number[]) => [...werte].sort((a, b) => a - b);

export const schirmTakt = ({ schirmMs }: Bildziel) => (schirmMs > SCHIRM_AB_MS ? schirmMs : SCHIRM_MS);

/** So lange darf ein Bild brauchen. */
export const bildBudget = (ziel: Bildziel) => Math.max(schirmTakt(ziel), ziel.zielRate > 0 ? 1000 / ziel.zielRate : 0);

/**
 * Takes the budget first and returns a test that fits straight into filter. With a budget of 16.7
 * ms an image counts as missed above 25 ms, with a target of 30 per second only above 50 ms.
 */
export const istVerpasst = (budgetMs: number) => (dt: number) => dt > VERPASST * budgetMs;

/** Mittlere Zeit je Teil, über alle Bilder. */
export function mittelJeTeil(bilder: readonly Bildprobe[]): Record<string, number> {
  const summen: Record<string, number> = {};
  for (const { ab } of bilder) for (const teil in ab) summen[teil] = (summen[teil] ?? 0) + ab[teil];
  // Divides by the number of all images, not by those that name the part: 5 ms in one of ten
  // images becomes 0.5. An empty list has no parts, so nothing is divided by zero.
  return Object.fromEntries(Object.entries(summen).map(([teil, ms]) => [teil, aufZehntel(ms / bilder.length)]));
}

/**
 * The text serves as the equality key, so the order of the fields matters and any differing value,
 * such as a duration, keeps two events apart.
 */
const ohneZeit = ({ t: _, ...rest }: Leistungsereignis) => JSON.stringify(rest);

/** Gleiches kurz hintereinander wird eine Zeile. */
function fasseEreignisseZusammen(ereignisse: readonly Leistungsereignis[], jetztMs: number): object[] {
  const gruppen: { erstes: Leistungsereignis; gleich: string; bis: number; n: number }[] = [];
  for (const ereignis of ereignisse) {
    const letzte = gruppen.at(-1);
    const gleich = ohneZeit(ereignis);
    // Measured from the last member of the group, not from its first, so a chain may last longer
    // than the limit: equal events at 0, 900 and 1800 ms become one line with n 3. A different
    // event in between ends the group.
    if (letzte?.gleich === gleich && ereignis.t - letzte.bis < ZUSAMMEN_MS) {
      letzte.bis = ereignis.t;
      letzte.n++;
    } else gruppen.push({ erstes: ereignis, gleich, bis: ereignis.t, n: 1 });
  }
  // The cut comes after grouping, so the limit applies to finished lines and keeps the newest
  // ones.
  return gruppen.slice(-EREIGNISSE).map(({ erstes: { t, ...felder }, bis, n }) => ({
    vor: aufZehntel((jetztMs - t) / 1000),
    ...(n > 1 && { n, ms: aufZehntel(bis - t) }),
    ...felder,
  }));
}

export function baueLeistungsbericht(
  { jetztMs, bilder: alle, ereignisse, faden }: Aufnahmen,
  sekunden: number,
  { geraet, bildziel, anzeige, welt3d, welt3dMeldungen, profil }: Berichtsumfeld,
): Record<string, unknown> {
  const abMs = jetztMs - sekunden * 1000;
  const imFenster = ({ t }: { t: number }) => t >= abMs;
  const vorS = (t: number) => aufZehntel((jetztMs - t) / 1000);
  // The index into the full list is kept because the worst images below need their predecessor,
  // which may lie before the window.
  const erstes = alle.findIndex(imFenster);
  const proben = erstes < 0 ? [] : alle.slice(erstes);
  // Images from a hidden page leave the statistics but stay in proben, where they can still be the
  // predecessor of another image.
  const bilder = proben.filter(({ weg }) => !weg);
  const dts = aufsteigend(bilder.map(({ dt }) => dt));
  const jss = aufsteigend(bilder.map(({ js }) => js));
  const verpasst = istVerpasst(bildBudget(bildziel));
  const was = ereignisse.filter((ereignis) => ereignis.art !== "probe" && imFenster(ereignis));

  const jeSekunde = Array.from({ length: Math.ceil(sekunden) }, (): Bildprobe[] => []);
  // An image ending exactly at jetztMs would fall one past the end, for 30 seconds into index 30,
  // and is put into the last bucket 29.
  for (const bild of bilder) jeSekunde[Math.min(jeSekunde.length - 1, Math.floor((bild.t - abMs) / 1000))]?.push(bild);

  // dt reaches back to the previous image, so the work that delayed an image is recorded with its
  // predecessor. With dt 80 and 60 ms of scripts in davor, 20 ms remain for aussen. The very first
  // image on record has no predecessor and drops out.
  const schlimmste = proben
    .map((bild, i) => ({ bild, davor: alle[erstes + i - 1] }))
    .filter(({ bild, davor }) => davor && !bild.weg && verpasst(bild.dt))
    .sort((a, b) => b.bild.dt - a.bild.dt)
    .slice(0, SCHLIMMSTE)
    .map(({ bild, davor }) => ({
      vor: vorS(bild.t),
      dt: bild.dt,
      js: davor.js,
      ab: davor.ab,
      k: davor.k,
      aussen: aufZehntel(bild.dt - davor.js),
      dabei: [...new Set(was.filter(({ t }) => t > davor.t && t <= bild.t).map(({ art }) => art))],
    }));

  // An empty window still gives a full report with zeros. Lists such as dt, js, proSekunde and
  // faden are positional, so whoever reads them depends on the order of their entries.
  return {
    v: 1,
    zeit: new Date().toISOString(),
    sekunden,
    geraet,
    anzeige: anzeige.map((zeilen) => zeilen.join(" | ")),
    zusammen: {
      bilder: bilder.length,
      weg: proben.length - bilder.length,
      jeS: aufZehntel(bilder.length / sekunden),
      dt: [perzentil(dts, 0.5), perzentil(dts, 0.95), perzentil(dts, 0.99), dts.at(-1) ?? 0],
      verpasst: dts.filter(verpasst).length,
      ueber33: dts.filter((dt) => dt > 33).length,
      ueber50: dts.filter((dt) => dt > 50).length,
      js: [aufZehntel(mittel(jss)), perzentil(jss, 0.95), jss.at(-1) ?? 0],
      ab: mittelJeTeil(bilder),
      ladeschirmS: aufZehntel(bilder.reduce((summe, { k, dt }) => summe + (k.laedt ? dt : 0), 0) / 1000),
    },
    proSekunde: jeSekunde.map((liste) => [
      liste.length,
      Math.round(Math.max(0, ...liste.map(({ dt }) => dt))),
      aufZehntel(mittel(liste.map(({ js }) => js))),
      aufZehntel(mittel(liste.map(({ k }) => (k.laedt ? 1 : 0)))),
    ]),
    schlimmste,
    gpuProben: bilder.filter(({ k }) => k.gpuEtwa !== undefined).map(({ t, k }) => [vorS(t), k.gpuEtwa, k.kam ?? ""]),
    ereignisse: fasseEreignisseZusammen(was, jetztMs),
    welt3d,
    welt3dMeldungen,
    faden: faden
      .filter(imFenster)
      .map(({ belegt, welt3d, bilder3d, spiel, klang, stand }) => [belegt, welt3d, bilder3d, spiel, klang, stand]),
    profil,
  };
}

/**
 * The short version for the same window idea. It does not look at weg, so its image count can be
 * higher than the one in the large report.
 */
export function fasseLeistungZusammen({ jetztMs, bilder, ereignisse }: Aufnahmen, sekunden: number) {
  const abMs = jetztMs - sekunden * 1000;
  const dts = aufsteigend(bilder.filter(({ t }) => t >= abMs).map(({ dt }) => dt));
  const jeArt: Record<string, number> = {};
  for (const { art, t } of ereignisse) if (t >= abMs) jeArt[art] = (jeArt[art] ?? 0) + 1;
  return {
    bilder: dts.length,
    bilderJeS: aufZehntel(dts.length / sekunden),
    dt: { p50: perzentil(dts, 0.5), p95: perzentil(dts, 0.95), p99: perzentil(dts, 0.99), max: dts.at(-1) ?? 0 },
    ruckler33: dts.filter((dt) => dt > 33).length,
    ruckler50: dts.filter((dt) => dt > 50).length,
    ereignisse: jeArt,
  };
}

/**
 * JSON escapes line breaks inside strings, so the whole report stays on one line behind its
 * prefix.
 */
export const alsBerichtstext = (bericht: object) => `FERROVANE-LEISTUNG ${JSON.stringify(bericht)}`;
