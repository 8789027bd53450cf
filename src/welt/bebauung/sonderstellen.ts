// Bauten, die sich ihren Platz selbst suchen: Windmühlen vor dem Dorf, Türme auf der Kuppe, Gaswerk und Verladeanlagen
// an der Bahn.
import { DENKMALTURM } from "../../bauten/katalog/namen.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { istBebaut, istFlur, KLASSE_UNBEKANNT, LANDKLASSE } from "../land/landklassen.ts";
import { abstandZwischen } from "../strassen/polylinie.ts";
import type { Kasten, Weltgrund } from "../welttypen.ts";
import { RUNDUM } from "../zellen.ts";
import { Zellenspeicher } from "../zellenspeicher.ts";
import { WINDMUEHLE } from "./bautafel.ts";
import { Gaswerke } from "./gaswerke.ts";
import { type Bauplatzkunde, zellenZufall } from "./hauswahl.ts";
import { Verladeplaetze } from "./verladeplaetze.ts";

export interface Sonderstelle {
  name: string;
  x: number;
  z: number;
  /** Länge des Grundrisses */
  lang: number;
  /** Sonst entscheidet das Los, wohin es schaut. */
  winkel?: number;
  /** Wohin es ausweicht, wenn eine Straße oder ein Haus im Weg ist. */
  sonst?: Punkt[];
}

interface Turmart {
  name: string;
  zelleM: number;
  /** So hoch muss die Kuppe über ihrer Umgebung stehen. */
  ragtM: number;
  lang: number;
}

/**
 * Both objects serve as keys of kuppen and are compared by identity, so a copy with the same
 * values would find no store.
 */
export const AUSSICHTSTURM: Turmart = { name: "aussichtsturm", zelleM: 6000, ragtM: 40, lang: 7 };
export const GEDENKTURM: Turmart = { name: DENKMALTURM, zelleM: 20_000, ragtM: 30, lang: 10 };

/** So weit kann ein Turm aus seiner Zelle klettern. */
const TURM_KLETTERT_M = 3 * 400 + 3 * 150;
const TUERME_ABSTAND_M = 2000;
const SICHTBAR_BIS_M = 3000;
const MUEHLENZELLE_M = 1000;
const MUEHLEN_ABSTAND_M = 200;

/** Über so viel steht ein Punkt über dem Kreis um ihn. */
export function prominenz(hoehe: (x: number, z: number) => number, x: number, z: number, radius: number): number {
  let summe = 0;
  for (const [dx, dz] of RUNDUM) summe += hoehe(x + radius * dx, z + radius * dz);
  return hoehe(x, z) - summe / RUNDUM.length;
}

/**
 * Yields each cell that the box, widened by rand, touches: x from 500 to 2500 with 1000 m cells
 * gives 0, 1 and 2.
 */
function* zellenUeber([x0, z0, x1, z1]: Kasten, zelleM: number, rand = 0): Generator<Punkt> {
  for (let cx = Math.floor((x0 - rand) / zelleM); cx * zelleM < x1 + rand; cx++) {
    for (let cz = Math.floor((z0 - rand) / zelleM); cz * zelleM < z1 + rand; cz++) yield [cx, cz];
  }
}

/** Je Feld eines Rasters über die Zelle ein Punkt; ihr Rand bleibt frei. */
function streuePunkte(cx: number, cz: number, zelleM: number, felder: number, zufall: () => number): Punkt[] {
  // With 10 fields and 1000 m cells, field 0 covers 100 to 180 m and field 9 covers 820 to 900 m,
  // counted from the cell's edge.
  const lage = (zelle: number, feld: number) => (zelle + 0.1 + (0.8 * (feld + zufall())) / felder) * zelleM;
  return Array.from({ length: felder * felder }, (_, k) => [lage(cx, Math.floor(k / felder)), lage(cz, k % felder)]);
}

/**
 * Half open, so a point on the edge between two adjoining boxes belongs to one of them and is not
 * built twice.
 */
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
  private readonly gaswerke: Gaswerke;
  private readonly verladeplaetze: Verladeplaetze;
  private version = { gelaende: -1, strassen: -1 };

  constructor(
    private readonly welt: Weltgrund,
    private readonly gegend: Gegend,
    private readonly kunde: Bauplatzkunde,
  ) {
    this.gaswerke = new Gaswerke(welt, gegend);
    this.verladeplaetze = new Verladeplaetze(welt, gegend);
  }

  /**
   * Stale caches must go before the search. Mill cells and loading places can yield spots beyond
   * the box, so the final filter leaves those to the box they lie in.
   */
  suche(kasten: Kasten, angebot: Sonderangebot): Sonderstelle[] {
    this.vergissUeberholtes();
    const stellen = [
      ...(angebot.windmuehlen ? [...zellenUeber(kasten, MUEHLENZELLE_M)].flatMap((z) => this.muehlenIn(...z)) : []),
      ...angebot.tuerme.flatMap((art) => this.tuermeIn(kasten, art, angebot)),
      ...this.verladeplaetze.um(kasten),
      ...(angebot.gasometer ? this.gasbehaelterIn(kasten) : []),
    ];
    return stellen.filter(({ x, z }) => drin(kasten, x, z));
  }

  gasbehaelterIn(kasten: Kasten): Sonderstelle[] {
    return this.gaswerke.um(kasten).filter(({ x, z }) => drin(kasten, x, z));
  }

  private vergissUeberholtes(): void {
    const version = { gelaende: this.gegend.stand.version, strassen: this.welt.strassenStand.version };
    // Mills have to keep clear of streets, so new streets void them; hilltops are picked by
    // height, so new terrain voids those.
    if (version.strassen !== this.version.strassen) this.muehlen.leere();
    if (version.gelaende !== this.version.gelaende) {
      for (const speicher of this.kuppen.values()) speicher.leere();
    }
    this.version = version;
  }

  private taugtFuerMuehle([x, z]: Punkt): boolean {
    const { welt, gegend } = this;
    // Tests the points on the circle alone, not the area within.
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
    // The four points lie 400 m outside the cell. Candidates keep 100 m from its edge and look 300
    // m around, so their questions end 200 m outside. While a corner is unknown, the empty answer
    // is not stored and the next search tries again.
    for (const x of [cx - 0.4, cx + 1.4].map((v) => v * MUEHLENZELLE_M)) {
      for (const z of [cz - 0.4, cz + 1.4].map((v) => v * MUEHLENZELLE_M)) {
        // Die Frage nach der Klasse lässt einen fehlenden Block rechnen, wo das geht.
        gegend.klasse(x, z);
        if (gegend.klasseRoh(x, z) === KLASSE_UNBEKANNT) return [];
      }
    }
    // One random sequence per cell feeds first the points and then the lots; another order of
    // calls would move the mills.
    const zufall = zellenZufall(cx, cz, 4711);
    const plaetze = streuePunkte(cx, cz, MUEHLENZELLE_M, 10, zufall).filter((punkt) => this.taugtFuerMuehle(punkt));
    // Highest first, since the find below takes the first fitting site and the top one also
    // decides which building table applies.
    plaetze.sort((a, b) => welt.welle(...b) - welt.welle(...a));
    const dorfbauten = plaetze.length > 0 ? (this.kunde.tabellenAm(...plaetze[0]).rollen.dorfbau ?? []) : [];
    const gemischt = dorfbauten.filter((name) => WINDMUEHLE.test(name)).map((name) => ({ name, los: zufall() }));
    const stellen: Sonderstelle[] = [];
    for (const { name } of gemischt.sort((a, b) => a.los - b.los)) {
      // Each mill takes the highest site at least 200 m from those already placed; if none is
      // left, it is dropped.
      const platz = plaetze.find((p) => stellen.every(({ x, z }) => abstandZwischen(p, [x, z]) >= MUEHLEN_ABSTAND_M));
      if (platz) stellen.push({ name, x: platz[0], z: platz[1], lang: 10 });
    }
    return this.muehlen.merke(cx, cz, stellen);
  }

  /** Die Kuppe einer Zelle, wenn sie für den Turm hoch genug ist. */
  private kuppe(art: Turmart, cx: number, cz: number): Punkt | null {
    const speicher = this.kuppen.get(art)!;
    const bekannt = speicher.hole(cx, cz);
    // null means searched and too low, and is not searched again.
    if (bekannt !== undefined) return bekannt;
    const { welle, gleisFerne } = this.welt;
    let beste: Punkt | null = null;
    let ragt = -Infinity;
    const pruefe = (x: number, z: number, nurNahDerBahn = false) => {
      const wert = prominenz(welle, x, z, 500);
      // The distance to the track limits just the starting points; climbing on from them may lead
      // beyond the 3000 m.
      if (wert <= ragt || (nurNahDerBahn && gleisFerne(x, z) > SICHTBAR_BIS_M)) return;
      ragt = wert;
      beste = [x, z];
    };
    for (const [x, z] of streuePunkte(cx, cz, art.zelleM, 8, zellenZufall(cx, cz, art.zelleM))) pruefe(x, z, true);
    for (const schritt of [400, 400, 400, 150, 150, 150]) {
      if (!beste) break;
      // Fixed before the inner loops, because pruefe moves beste while the neighbours are tried.
      // Three steps of 400 m and three of 150 m give at most 1650 m per axis.
      const [x, z]: Punkt = beste;
      for (const dx of [-schritt, 0, schritt]) for (const dz of [-schritt, 0, schritt]) pruefe(x + dx, z + dz);
    }
    return speicher.merke(cx, cz, ragt > art.ragtM ? beste : null);
  }

  private tuermeIn(kasten: Kasten, art: Turmart, angebot: Sonderangebot): Sonderstelle[] {
    const stellen: Sonderstelle[] = [];
    // A tower may have climbed in from a neighbouring cell. Starting points keep a tenth of the
    // cell from its edge: with 6000 m cells 1650 - 600 = 1050 m remain to search, with 20,000 m
    // cells nothing, as 2000 m exceeds the climb.
    for (const [cx, cz] of zellenUeber(kasten, art.zelleM, Math.max(0, TURM_KLETTERT_M - 0.1 * art.zelleM))) {
      const kuppe = this.kuppe(art, cx, cz);
      if (!kuppe || !drin(kasten, ...kuppe)) continue;
      const [x, z] = kuppe;
      const klasse = this.gegend.klasse(x, z);
      if (this.welt.amGleis(x, z).d <= 150 || klasse === LANDKLASSE.wasser || klasse === LANDKLASSE.ort) continue;
      const m = TUERME_ABSTAND_M;
      // A lookout tower yields to a memorial tower less than 2000 m away, if those are on offer.
      // The inner call goes no deeper, since GEDENKTURM fails the first condition.
      const weicht =
        art !== GEDENKTURM &&
        angebot.tuerme.includes(GEDENKTURM) &&
        this.tuermeIn([x - m, z - m, x + m, z + m], GEDENKTURM, angebot).some((t) => Math.hypot(t.x - x, t.z - z) < m);
      if (!weicht) stellen.push({ name: art.name, x, z, lang: art.lang });
    }
    return stellen;
  }
}
