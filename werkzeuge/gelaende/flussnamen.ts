// Namen und Breiten der Läufe. Ein Pegel ist ein Punkt am Fluss; er gehört dem größten Lauf in seiner Nähe.
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import type { Fluss } from "../daten/fakten.ts";
import tafel from "../daten/tafeln/fluesse.json";
import type { Abfluss, Zellenlauf } from "./abfluss.ts";
import { zuLage } from "./boden.ts";
import type { Gitter } from "./gitter.ts";

const PEGEL_NAH_M = 1400;
/** Kürzere Stücke der Karte liegen meist an Mündungen oder in Seen. */
const KARTENSTUECK_AB = 25;
const NAME_AB_KM2 = 40;

/** Breite eines Flusses zu seinem Einzugsgebiet: Mosel bei Cochem 140 m, Nagold bei Calw 25 m. */
const breiteZu = (km2: number) => 0.85 * Math.sqrt(km2);

interface Pegel {
  name: string;
  lage: Punkt;
  breite?: number;
}

/** Ein Pegel an seinem Lauf: Nummer der Zelle von der Quelle an. */
interface Marke extends Pegel {
  bei: number;
}

function allePegel(karte: readonly Fluss[]): Pegel[] {
  const eigene = Object.entries(tafel.pegel).flatMap(([name, punkte]) =>
    punkte.map(([laenge, breite, weite]): Pegel => ({ name, lage: zuLage(laenge, breite), breite: weite })),
  );
  const ausKarte = karte
    .filter(({ name, punkte }) => name && !(name in tafel.pegel) && punkte.length >= KARTENSTUECK_AB)
    .flatMap(({ name, punkte }) =>
      [0.35, 0.65].map((anteil): Pegel => ({ name, lage: zuLage(...punkte[Math.floor(punkte.length * anteil)]) })),
    );
  return [...eigene, ...ausKarte];
}

interface Benennung {
  /** je Zelle des Laufs; leer, wo niemand ihn benannt hat */
  namen: string[];
  breiten: number[];
}

/** Zwischen zwei Namen wechselt der Lauf seinen dort, wo das meiste Wasser dazukommt. */
function namenEntlang(marken: readonly Marke[], km2: readonly number[]): string[] {
  const namen = km2.map(() => marken[0]?.name ?? "");
  for (let m = 1; m < marken.length; m++) {
    let wechsel = marken[m].bei;
    for (let k = marken[m - 1].bei + 1; k < marken[m].bei; k++)
      if (km2[k] - km2[k - 1] > km2[wechsel] - km2[wechsel - 1]) wechsel = k;
    namen.fill(marken[m].name, wechsel);
  }
  return namen.map((name, k) => (km2[k] < NAME_AB_KM2 ? "" : name));
}

/** Gemessene Breiten berichtigen die geschätzten; zwischen zwei Pegeln gleitet die Berichtigung. */
function breitenEntlang(marken: readonly Marke[], km2: readonly number[]): number[] {
  const gemessen = marken.flatMap(({ bei, breite }) => (breite ? [{ bei, mal: breite / breiteZu(km2[bei]) }] : []));
  let m = 0;
  return km2.map((flaeche, k) => {
    while (m < gemessen.length && gemessen[m].bei <= k) m++;
    const [davor, danach] = [gemessen[m - 1], gemessen[m]];
    if (!davor || !danach) return breiteZu(flaeche) * ((davor ?? danach)?.mal ?? 1);
    return breiteZu(flaeche) * (davor.mal + ((danach.mal - davor.mal) * (k - davor.bei)) / (danach.bei - davor.bei));
  });
}

export function benenneLaeufe(
  laeufe: readonly Zellenlauf[],
  { km2 }: Abfluss,
  gitter: Gitter,
  karte: readonly Fluss[],
): Benennung[] {
  const amPlatz = new Map<number, Pegel[]>();
  const r = Math.round(PEGEL_NAH_M / gitter.schritt);
  for (const pegel of allePegel(karte)) {
    const mitte = gitter.zelle(...pegel.lage);
    let platz = mitte;
    let beste = 0;
    for (let b = -r; b <= r; b++) {
      for (let a = -r; a <= r; a++) {
        const zelle = mitte + b * gitter.breite + a;
        // Am selben Fluss gewinnt die nächste Zelle, nicht die am weitesten flussab.
        const wert = km2[zelle] / (1 + Math.hypot(a, b) / r);
        if (wert > beste) [platz, beste] = [zelle, wert];
      }
    }
    amPlatz.set(platz, [...(amPlatz.get(platz) ?? []), pegel]);
  }
  return laeufe.map(({ zellen }) => {
    const marken = zellen.flatMap(
      (zelle, bei) =>
        amPlatz
          .get(zelle)
          ?.slice(0, 1)
          .map((pegel) => ({ ...pegel, bei })) ?? [],
    );
    const flaechen = zellen.map((zelle) => km2[zelle]);
    return { namen: namenEntlang(marken, flaechen), breiten: breitenEntlang(marken, flaechen) };
  });
}
