// Baut die Bahn um den Zug in Abschnitten von 500 m, Schritt für Schritt, und räumt hinter ihm auf.
import { Group, type Mesh } from "three";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import { schattenstand } from "../licht/schattenwerfer.ts";
import { meldeFehler } from "../post.ts";
import type { Malvorgabe } from "../stufen.ts";
import { mitBauziel, weltModell3d } from "../weltstand.ts";
import { scheibenAuf } from "./aufLinie.ts";
import type { Bauplatz } from "./bauplatz.ts";
import { BAUSCHRITTE, type Bauschritt } from "./bauschritte.ts";
import { buendleGruppe, entferneGruppe } from "./buendel.ts";
import { fasseGleisZusammen } from "./gleisbuendel.ts";
import { linie, SCHRITT } from "./linie.ts";
import { zeigeNahes } from "./nahes.ts";
import { ueberlasseDerGrafik } from "./nurGrafik.ts";
import { zeigeNetz } from "./querschnitt.ts";

const ABSCHNITT = 250;
const HALB_M = (ABSCHNITT * SCHRITT) / 2;
/**
 * Erst jenseits davon wird abgerissen, damit am Rand nichts hin und her geht. Bliebe mehr stehen, zeichnete ein Blick
 * zurück viel Gleis, das voraus noch gar nicht läge.
 */
const ABRISS_AB = 1.15;
/** So nah an einem neuen Gleis braucht das alte vielleicht einen Bogen, eine Mauer oder andere Masten. */
const NEUBAU_STOERT_M = 300;
/** Was weiter weg liegt, darf nach dem ersten Bild kommen. */
const NAH_M = 450;

interface Abschnittsplatz {
  name: string;
  key: string | null;
  von: number;
  bis: number;
  x: number;
  z: number;
  /** zum Zug, als der Bau geplant wurde */
  abstand: number;
}

interface Gleisabschnitt {
  platz: Abschnittsplatz;
  gruppe: Group;
  /** aus der Ferne gröber */
  lang: readonly Mesh[];
  beimAbriss: Bauplatz["beimAbriss"];
  zeigtNah: boolean;
  zeigtGrob: boolean;
}

const versagt = new Set<string>();

/** Ein Gewerk in seinen Scheiben, jede auf der Linie des Platzes. Versagt es, entsteht der Abschnitt ohne. */
function* fuehreAus(name: string, schritt: Bauschritt, platz: Bauplatz): Generator<void, void> {
  const scheiben = scheibenAuf(platz.key, schritt(platz));
  try {
    while (!mitBauziel(platz.gruppe, () => scheiben.next()).done) yield;
  } catch (fehler) {
    if (!versagt.has(name)) meldeFehler(`Bau (${name}): ${(fehler as Error).stack?.slice(0, 400) ?? fehler}`);
    versagt.add(name);
  } finally {
    scheiben.return();
  }
  yield;
}

function reisseAb({ gruppe, beimAbriss }: Pick<Bauplatz, "gruppe" | "beimAbriss">): void {
  for (const raeume of beimAbriss) raeume();
  entferneGruppe(gruppe);
}

export class Streckenbau {
  readonly gruppe = new Group();
  private readonly abschnitte = new Map<string, Gleisabschnitt>();
  /** Stehen, bis sie neu gebaut sind. */
  private readonly veraltet = new Set<string>();
  private offen: Abschnittsplatz[] = [];
  private bau: Generator<void, void> | undefined;
  private imBau: Abschnittsplatz | undefined;
  /** ob das Gleis um den Zug liegt */
  nahDa = false;

  constructor(private readonly vorgabe: Malvorgabe) {
    // Nichts hier bewegt sich: sonst rechnete jedes Bild alle Lagen neu.
    this.gruppe.matrixAutoUpdate = false;
  }

  get fehlen(): number {
    return this.offen.length + (this.bau ? 1 : 0);
  }

  get gebaut(): number {
    return this.abschnitte.size;
  }

  /** Sucht, was im Umkreis fehlt; `bereit` sagt, ob der Boden dort steht. */
  plane(x: number, z: number, bereit: (key: string | null, x: number, z: number) => boolean): void {
    const weit = this.vorgabe.gleisM;
    this.offen = [];
    this.nahDa = this.abschnitte.size > 0;
    const pruefe = (key: string | null, gx: Float64Array, gz: Float64Array, N: number) => {
      for (let von = 0; von < N; von += ABSCHNITT) {
        const bis = Math.min(N, von + ABSCHNITT);
        const mitte = (von + bis) >> 1;
        const abstand = Math.hypot(gx[mitte] - x, gz[mitte] - z);
        if (abstand > weit) continue;
        const name = (key ?? "") + "#" + von;
        const steht = this.abschnitte.has(name);
        if (steht && !this.veraltet.has(name)) continue;
        if (!steht && abstand < NAH_M) this.nahDa = false;
        if (name === this.imBau?.name || !bereit(key, gx[mitte], gz[mitte])) continue;
        this.offen.push({ name, key, von, bis, x: gx[mitte], z: gz[mitte], abstand });
      }
    };
    if (weltModell3d.NETZ_AN) {
      for (const key of weltModell3d.netzIn(x - weit, z - weit, x + weit, z + weit)) {
        const stueck = weltModell3d.netzStueck(key);
        if (stueck) pruefe(key, stueck.g.x, stueck.g.z, stueck.g.n);
      }
    } else pruefe(null, linie.gx, linie.gz, linie.N);
    this.offen.sort((a, b) => a.abstand - b.abstand);
    for (const [name, abschnitt] of this.abschnitte) {
      const { platz } = abschnitt;
      const abstand = Math.hypot(platz.x - x, platz.z - z);
      if (abstand > ABRISS_AB * weit) this.verwirf(name, abschnitt);
      else this.stufe(abschnitt, abstand);
    }
  }

  private verwirf(name: string, abschnitt: Gleisabschnitt): void {
    reisseAb(abschnitt);
    this.abschnitte.delete(name);
    this.veraltet.delete(name);
  }

  neuesGleis({ keys, nah }: Gleiswechsel): void {
    const liegtNoch = ({ key }: Abschnittsplatz) => key === null || !keys.has(key) || !!weltModell3d.netzStueck(key);
    for (const [name, abschnitt] of this.abschnitte) {
      const { x, z } = abschnitt.platz;
      if (!liegtNoch(abschnitt.platz)) this.verwirf(name, abschnitt);
      else if (nah([x, z, x, z], HALB_M + NEUBAU_STOERT_M)) this.veraltet.add(name);
    }
    this.offen = this.offen.filter(liegtNoch);
    if (this.imBau && liegtNoch(this.imBau)) this.veraltet.add(this.imBau.name);
    else this.beendeBau();
  }

  private beendeBau(): void {
    this.bau?.return();
    this.bau = undefined;
    this.imBau = undefined;
  }

  private stufe(abschnitt: Gleisabschnitt, abstand: number): void {
    const nah = abstand - HALB_M < this.vorgabe.schwellenM;
    const grob = abstand - HALB_M > this.vorgabe.gleisGrobM;
    if (nah !== abschnitt.zeigtNah) zeigeNahes(abschnitt.gruppe, nah);
    if (grob !== abschnitt.zeigtGrob) for (const { geometry } of abschnitt.lang) zeigeNetz(geometry, grob);
    abschnitt.zeigtNah = nah;
    abschnitt.zeigtGrob = grob;
  }

  /** Tut den nächsten Bauschritt; false, wenn nichts ansteht. */
  baue(): boolean {
    if (!this.bau) {
      const platz = this.offen.shift();
      if (!platz) return false;
      this.imBau = platz;
      this.bau = this.baueAbschnitt(platz);
    }
    if (this.bau.next().done) this.beendeBau();
    return true;
  }

  /** Ein Abschnitt in Schritten: alle Gewerke, dann das Bündeln. */
  private *baueAbschnitt(platz: Abschnittsplatz): Generator<void, void> {
    const { name, key, von, bis } = platz;
    const gruppe = new Group();
    const beimAbriss: Bauplatz["beimAbriss"] = [];
    this.veraltet.delete(name);
    let fertig = false;
    try {
      const verdeckt = key === null ? new Uint8Array(bis + 2) : yield* weltModell3d.netzVerdecktInScheiben(key);
      const bauplatz = { key, von, bis, verdeckt, gruppe, beimAbriss };
      for (const [gewerk, schritt] of Object.entries(BAUSCHRITTE)) yield* fuehreAus(gewerk, schritt, bauplatz);
      const lang = yield* fasseGleisZusammen(gruppe);
      yield* buendleGruppe(gruppe);
      for (const ding of gruppe.children) {
        ding.updateMatrix();
        ding.matrixAutoUpdate = false;
      }
      gruppe.matrixAutoUpdate = false;
      for (const ding of gruppe.children) {
        yield;
        ueberlasseDerGrafik(ding);
      }
      const abschnitt: Gleisabschnitt = { platz, gruppe, beimAbriss, zeigtNah: true, zeigtGrob: false, lang };
      this.stufe(abschnitt, platz.abstand);
      this.gruppe.add(gruppe);
      schattenstand.schattenNeu = true;
      const alter = this.abschnitte.get(name);
      if (alter) reisseAb(alter);
      this.abschnitte.set(name, abschnitt);
      fertig = true;
    } finally {
      // Ein abgebrochener Abschnitt lässt nichts zurück.
      if (!fertig) reisseAb({ gruppe, beimAbriss });
    }
  }
}
