// Bauten, die sich ihren Platz selbst suchen: Windmühlen vor dem Dorf, Türme auf der Kuppe, Gasbehälter an der Bahn.
import { DENKMALTURM } from "../../bauten/katalog/namen.ts";
import { erzeugeZufall } from "../../zug/grund/zufall";
import type { Gegend, Ort3d } from "../gegend/gegend";
import type { Punkt } from "../gegend/projektion";
import { istBebaut, istFlur, KLASSE_UNBEKANNT, LANDKLASSE } from "../land/landklassen";
import type { Gleislinie } from "../strassen/planvorgabe";
import { abstandZwischen } from "../strassen/polylinie";
import type { Kasten, Weltgrund } from "../welttypen";
import { RUNDUM } from "../zellen";
import { Zellenspeicher } from "../zellenspeicher";
import { WINDMUEHLE } from "./bautafel";
import { type Bauplatzkunde, zellenZufall } from "./hauswahl";
import { stadtReicht } from "./ortsmass";

export interface Sonderstelle {
  name: string;
  x: number;
  z: number;
  /** Länge des Grundrisses */
  lang: number;
}

interface Turmart {
  name: string;
  zelleM: number;
  /** So hoch muss die Kuppe über ihrer Umgebung stehen. */
  ragtM: number;
  lang: number;
}

export const AUSSICHTSTURM: Turmart = { name: "aussichtsturm", zelleM: 6000, ragtM: 40, lang: 7 };
export const GEDENKTURM: Turmart = { name: DENKMALTURM, zelleM: 20_000, ragtM: 30, lang: 10 };
export const GASOMETER = "gasometer";

/** So weit kann ein Turm aus seiner Zelle klettern. */
const TURM_KLETTERT_M = 3 * 400 + 3 * 150;
const TUERME_ABSTAND_M = 2000;
const SICHTBAR_BIS_M = 3000;
const MUEHLENZELLE_M = 1000;
const MUEHLEN_ABSTAND_M = 200;
const GASWERK_AB_EINWOHNERN = 5000;
const GASWERKE_ABSTAND_M = 3000;
const GASWERK_BIS_GLEIS_M = 2500;
const BEHAELTER_ABSTAND_M = 38;

/** Über so viel steht ein Punkt über dem Kreis um ihn. */
export function prominenz(hoehe: (x: number, z: number) => number, x: number, z: number, radius: number): number {
  let summe = 0;
  for (const [dx, dz] of RUNDUM) summe += hoehe(x + radius * dx, z + radius * dz);
  return hoehe(x, z) - summe / RUNDUM.length;
}

function* zellenUeber([x0, z0, x1, z1]: Kasten, zelleM: number, rand = 0): Generator<Punkt> {
  for (let cx = Math.floor((x0 - rand) / zelleM); cx * zelleM < x1 + rand; cx++) {
    for (let cz = Math.floor((z0 - rand) / zelleM); cz * zelleM < z1 + rand; cz++) yield [cx, cz];
  }
}

/** Je Feld eines Rasters über die Zelle ein Punkt; ihr Rand bleibt frei. */
function streuePunkte(cx: number, cz: number, zelleM: number, felder: number, zufall: () => number): Punkt[] {
  const lage = (zelle: number, feld: number) => (zelle + 0.1 + (0.8 * (feld + zufall())) / felder) * zelleM;
  return Array.from({ length: felder * felder }, (_, k) => [lage(cx, Math.floor(k / felder)), lage(cz, k % felder)]);
}

const drin = ([x0, z0, x1, z1]: Kasten, x: number, z: number) => x >= x0 && x < x1 && z >= z0 && z < z1;

/** Was der Katalog und die Gegend davon haben. */
export interface Sonderangebot {
  windmuehlen: boolean;
  tuerme: Turmart[];
  gasometer: boolean;
}

export class Sonderstellen {
  private readonly muehlen = new Zellenspeicher<Sonderstelle[]>(500);
  private readonly kuppen = new Map(
    [AUSSICHTSTURM, GEDENKTURM].map((art) => [art, new Zellenspeicher<Punkt | null>(200)]),
  );
  private gaswerkorte: Ort3d[] | undefined;
  private version = { gelaende: -1, strassen: -1 };

  constructor(
    private readonly welt: Weltgrund,
    private readonly gegend: Gegend,
    private readonly kunde: Bauplatzkunde,
  ) {}

  suche(kasten: Kasten, angebot: Sonderangebot): Sonderstelle[] {
    this.vergissUeberholtes();
    const stellen = [
      ...(angebot.windmuehlen ? [...zellenUeber(kasten, MUEHLENZELLE_M)].flatMap((z) => this.muehlenIn(...z)) : []),
      ...angebot.tuerme.flatMap((art) => this.tuermeIn(kasten, art, angebot)),
      ...(angebot.gasometer ? this.gasbehaelterUm(kasten) : []),
    ];
    return stellen.filter(({ x, z }) => drin(kasten, x, z));
  }

  private vergissUeberholtes(): void {
    const version = { gelaende: this.gegend.stand.version, strassen: this.welt.strassenStand.version };
    if (version.strassen !== this.version.strassen) this.muehlen.leere();
    if (version.gelaende !== this.version.gelaende) {
      for (const speicher of this.kuppen.values()) speicher.leere();
      this.gaswerkorte = undefined;
    }
    this.version = version;
  }

  private taugtFuerMuehle([x, z]: Punkt): boolean {
    const { welt, gegend } = this;
    const ringsum = (m: number, gesucht: (klasse: number) => boolean) =>
      RUNDUM.some(([dx, dz]) => gesucht(gegend.klasse(x + m * dx, z + m * dz)));
    return (
      istFlur(gegend.klasse(x, z)) &&
      this.kunde.stadtGrad(x, z) <= 0.05 &&
      ringsum(300, (klasse) => klasse === LANDKLASSE.ort) &&
      !ringsum(80, istBebaut) &&
      welt.amGleis(x, z).d >= 60 &&
      !welt.strasseNah(x, z, 10) &&
      welt.gleisFerne(x, z) <= SICHTBAR_BIS_M
    );
  }

  private muehlenIn(cx: number, cz: number): Sonderstelle[] {
    const { gegend, welt } = this;
    const bekannt = this.muehlen.hole(cx, cz);
    if (bekannt) return bekannt;
    for (const x of [cx - 0.4, cx + 1.4].map((v) => v * MUEHLENZELLE_M)) {
      for (const z of [cz - 0.4, cz + 1.4].map((v) => v * MUEHLENZELLE_M)) {
        // Die Frage nach der Klasse lässt einen fehlenden Block rechnen, wo das geht.
        gegend.klasse(x, z);
        if (gegend.klasseRoh(x, z) === KLASSE_UNBEKANNT) return [];
      }
    }
    const zufall = zellenZufall(cx, cz, 4711);
    const plaetze = streuePunkte(cx, cz, MUEHLENZELLE_M, 10, zufall).filter((punkt) => this.taugtFuerMuehle(punkt));
    plaetze.sort((a, b) => welt.welle(...b) - welt.welle(...a));
    const dorfbauten = plaetze.length > 0 ? (this.kunde.tabellenAm(...plaetze[0]).rollen.dorfbau ?? []) : [];
    const gemischt = dorfbauten.filter((name) => WINDMUEHLE.test(name)).map((name) => ({ name, los: zufall() }));
    const stellen: Sonderstelle[] = [];
    for (const { name } of gemischt.sort((a, b) => a.los - b.los)) {
      const platz = plaetze.find((p) => stellen.every(({ x, z }) => abstandZwischen(p, [x, z]) >= MUEHLEN_ABSTAND_M));
      if (platz) stellen.push({ name, x: platz[0], z: platz[1], lang: 10 });
    }
    return this.muehlen.merke(cx, cz, stellen);
  }

  /** Die Kuppe einer Zelle, wenn sie für den Turm hoch genug ist. */
  private kuppe(art: Turmart, cx: number, cz: number): Punkt | null {
    const speicher = this.kuppen.get(art)!;
    const bekannt = speicher.hole(cx, cz);
    if (bekannt !== undefined) return bekannt;
    const { welle, gleisFerne } = this.welt;
    let beste: Punkt | null = null;
    let ragt = -Infinity;
    const pruefe = (x: number, z: number, nurNahDerBahn = false) => {
      const wert = prominenz(welle, x, z, 500);
      if (wert <= ragt || (nurNahDerBahn && gleisFerne(x, z) > SICHTBAR_BIS_M)) return;
      ragt = wert;
      beste = [x, z];
    };
    for (const [x, z] of streuePunkte(cx, cz, art.zelleM, 8, zellenZufall(cx, cz, art.zelleM))) pruefe(x, z, true);
    for (const schritt of [400, 400, 400, 150, 150, 150]) {
      if (!beste) break;
      const [x, z]: Punkt = beste;
      for (const dx of [-schritt, 0, schritt]) for (const dz of [-schritt, 0, schritt]) pruefe(x + dx, z + dz);
    }
    return speicher.merke(cx, cz, ragt > art.ragtM ? beste : null);
  }

  private tuermeIn(kasten: Kasten, art: Turmart, angebot: Sonderangebot): Sonderstelle[] {
    const stellen: Sonderstelle[] = [];
    for (const [cx, cz] of zellenUeber(kasten, art.zelleM, Math.max(0, TURM_KLETTERT_M - 0.1 * art.zelleM))) {
      const kuppe = this.kuppe(art, cx, cz);
      if (!kuppe || !drin(kasten, ...kuppe)) continue;
      const [x, z] = kuppe;
      const klasse = this.gegend.klasse(x, z);
      if (this.welt.amGleis(x, z).d <= 150 || klasse === LANDKLASSE.wasser || klasse === LANDKLASSE.ort) continue;
      const m = TUERME_ABSTAND_M;
      const weicht =
        art !== GEDENKTURM &&
        angebot.tuerme.includes(GEDENKTURM) &&
        this.tuermeIn([x - m, z - m, x + m, z + m], GEDENKTURM, angebot).some((t) => Math.hypot(t.x - x, t.z - z) < m);
      if (!weicht) stellen.push({ name: art.name, x, z, lang: art.lang });
    }
    return stellen;
  }

  private gasbehaelterUm([x0, z0, x1, z1]: Kasten): Sonderstelle[] {
    if (!this.gaswerkorte) {
      const staedte = this.gegend.orte.filter(([, , klasse, leute]) => klasse <= 1 && leute >= GASWERK_AB_EINWOHNERN);
      this.gaswerkorte = [];
      for (const ort of staedte.sort((a, b) => b[3] - a[3] || a[0] - b[0])) {
        const versorgt = this.gaswerkorte.some(([x, z]) => Math.hypot(x - ort[0], z - ort[1]) < GASWERKE_ABSTAND_M);
        if (!versorgt && this.welt.gleisFerne(ort[0], ort[1]) <= GASWERK_BIS_GLEIS_M) this.gaswerkorte.push(ort);
      }
    }
    return this.gaswerkorte.flatMap((ort) => {
      const weg = Math.hypot(ort[0] - (x0 + x1) / 2, ort[1] - (z0 + z1) / 2) - Math.hypot(x1 - x0, z1 - z0) / 2;
      const inReichweite = weg < GASWERK_BIS_GLEIS_M + 0.4 * stadtReicht(ort) + 200;
      return inReichweite ? this.gaswerkVon(ort) : [];
    });
  }

  private gleiseUm(x: number, z: number): Gleislinie[] {
    const { welt } = this;
    if (!welt.NETZ_AN) return [{ x: welt.gx, z: welt.gz, n: welt.N }];
    const m = Math.min(GASWERK_BIS_GLEIS_M, welt.gleisFerne(x, z) + 200);
    welt.netzVorbereiten(x - m, z - m, x + m, z + m);
    return welt.netzGleise(x - m, z - m, x + m, z + m);
  }

  private gaswerkVon(ort: Ort3d): Sonderstelle[] {
    const [x, z, , einwohner] = ort;
    let naechste: { linie: Gleislinie; k: number } | undefined;
    let quadrat = GASWERK_BIS_GLEIS_M ** 2;
    for (const linie of this.gleiseUm(x, z)) {
      for (let k = 0; k <= linie.n; k += 25) {
        const d2 = (linie.x[k] - x) ** 2 + (linie.z[k] - z) ** 2;
        if (d2 >= quadrat) continue;
        quadrat = d2;
        naechste = { linie, k };
      }
    }
    if (!naechste) return [];
    const { linie, k: mitte } = naechste;
    const zufall = erzeugeZufall(Math.round(x) * 31 + Math.round(z) * 17 + 7);
    const zahl = 1 + [15_000, 40_000, 100_000].filter((ab) => einwohner >= ab).length;
    const richtungen = einwohner >= 250_000 ? [1, -1] : [zufall() < 0.5 ? 1 : -1];
    return richtungen.flatMap((richtung) => {
      const k = Math.min(linie.n - 1, Math.max(1, mitte + richtung * Math.round((0.4 * stadtReicht(ort)) / 2)));
      const [dx, dz] = [linie.x[k + 1] - linie.x[k - 1], linie.z[k + 1] - linie.z[k - 1]];
      const laenge = Math.hypot(dx, dz) || 1;
      const quer = (zufall() < 0.5 ? 60 : -60) / laenge;
      return Array.from({ length: zahl }, (_, n) => {
        const laengs = ((n - (zahl - 1) / 2) * BEHAELTER_ABSTAND_M) / laenge;
        return {
          name: GASOMETER,
          x: linie.x[k] + dx * laengs - dz * quer,
          z: linie.z[k] + dz * laengs + dx * quer,
          lang: 30,
        };
      });
    });
  }
}
