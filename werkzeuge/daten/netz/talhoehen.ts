// Bahnhöfe im Flusstal: Das grobe Gitter kennt in engen Tälern nur die Berge. Was der Fluss zwischen zwei bekannten
// Bahnhöfen an Gefälle hat, sagt genauer, wie hoch die dazwischen höchstens liegen.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten";
import { abstandM, linienlaengeM, teile } from "../erdmass";
import type { Netz, Netzort } from "./netzbild";

const PUNKT_M = 500;
const NAH_M = 1600;
const UEBER_FLUSS_M = 9;
const ZELLE = 0.05;

interface Uferplatz {
  fluss: number;
  punkt: number;
  weg: number;
}

const zelle = ([laenge, breite]: Lagepunkt, a = 0, b = 0) =>
  `${Math.floor(laenge / ZELLE) + a}|${Math.floor(breite / ZELLE) + b}`;

/** Höchste Lage der Bahnhöfe, deren Linie einem Fluss folgt; andere fehlen. */
export function deckelAmFluss(netz: Netz, bekannte: Readonly<Record<string, number>>): Map<Netzort, number> {
  const raster = new Map<string, [fluss: number, punkt: number, lage: Lagepunkt][]>();
  const fluesse = netz.fakten.fluesse.map(({ punkte }) =>
    teile(punkte, Math.max(1, Math.round(linienlaengeM(punkte) / PUNKT_M))),
  );
  for (const [fluss, punkte] of fluesse.entries()) {
    for (const [punkt, lage] of punkte.entries()) {
      const schluessel = zelle(lage);
      const liste = raster.get(schluessel);
      if (liste) liste.push([fluss, punkt, lage]);
      else raster.set(schluessel, [[fluss, punkt, lage]]);
    }
  }
  const uferplaetze = (lage: Lagepunkt): Uferplatz[] => {
    const nah = new Map<number, Uferplatz>();
    for (const a of [-1, 0, 1]) {
      for (const b of [-1, 0, 1]) {
        for (const [fluss, punkt, ort] of raster.get(zelle(lage, a, b)) ?? []) {
          const weg = abstandM(lage, ort);
          if (weg < (nah.get(fluss)?.weg ?? NAH_M)) nah.set(fluss, { fluss, punkt, weg });
        }
      }
    }
    return [...nah.values()];
  };

  /** Flüsse, die ein Abschnitt des Ortes auf ganzer Länge begleitet: quert er sie nur, kann er hoch darüber liegen. */
  const begleitet = (ort: Netzort): Uferplatz[] =>
    uferplaetze(ort.lage).filter(({ fluss }) =>
      ort.strecken.some(({ verlauf }) =>
        teile(verlauf, 4).every((lage) => uferplaetze(lage).some((platz) => platz.fluss === fluss)),
      ),
    );

  const anker = new Map<number, [punkt: number, hoehe: number][]>();
  const offen: [Netzort, Uferplatz][] = [];
  for (const ort of netz.orte.values()) {
    for (const platz of begleitet(ort)) {
      const bekannt = bekannte[ort.key];
      if (bekannt === undefined) offen.push([ort, platz]);
      else anker.set(platz.fluss, [...(anker.get(platz.fluss) ?? []), [platz.punkt, bekannt]]);
    }
  }
  const deckel = new Map<Netzort, number>();
  for (const [ort, { fluss, punkt, weg }] of offen) {
    const davor = (anker.get(fluss) ?? []).filter(([p]) => p <= punkt).sort((a, b) => b[0] - a[0])[0];
    const danach = (anker.get(fluss) ?? []).filter(([p]) => p >= punkt).sort((a, b) => a[0] - b[0])[0];
    if (!davor || !danach) continue;
    const anteil = danach[0] > davor[0] ? (punkt - davor[0]) / (danach[0] - davor[0]) : 0;
    const hoehe = davor[1] + (danach[1] - davor[1]) * anteil + UEBER_FLUSS_M + weg * 0.006;
    deckel.set(ort, Math.min(deckel.get(ort) ?? Infinity, hoehe));
  }
  return deckel;
}
