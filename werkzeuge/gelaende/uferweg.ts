// Legt Flussläufe so, dass sie das Gleis nur an Brücken queren. Die Karten kennen Flüsse auf einen Kilometer
// genau, das Gleis auf wenige Meter: der Fluss sucht sich neben dem Gleis den kürzesten Weg.
import type { Punkt } from "../../src/welt/gegend/projektion";
import type { Gleisraster, Wasserbruecke } from "./gleise";

const ZELLE_M = 50;
const TEIL_M = 100;
const FENSTER = 110;
const WEITER = 75;
const RAND_M = 1500;
const FREI_M = 26;
/** Kosten einer Zelle quer über das Gleis: ein Bach darf eher hinüber als ein Strom. */
const querung = (r: number) => Math.round(60 + 9 * r);
/** Auch an einer Brücke quert der Fluss nur, wenn er muss: die Karte setzt Brücken, wo sie sich um das Gleis irrt. */
const BRUECKE = 0.35;
/** Der Kartenpunkt, auf den ein Fenster zielt, liegt selbst oft auf der falschen Seite des Gleises. */
const ZIELKREIS_M = 1100;
/** Ab hier wird ein Umweg nicht mehr teurer. */
const FERN_ZELLEN = 50;

export function teileGleich(punkte: readonly Punkt[], schritt: number): Punkt[] {
  const neu: Punkt[] = [[punkte[0][0], punkte[0][1]]];
  let rest = schritt;
  for (let i = 1; i < punkte.length; i++) {
    const [ax, az] = punkte[i - 1];
    const [bx, bz] = punkte[i];
    const l = Math.hypot(bx - ax, bz - az);
    let weg = rest;
    for (; weg <= l; weg += schritt) neu.push([ax + ((bx - ax) * weg) / l, az + ((bz - az) * weg) / l]);
    rest = weg - l;
  }
  const ende = punkte[punkte.length - 1];
  const letzter = neu[neu.length - 1];
  if (neu.length > 1 && Math.hypot(letzter[0] - ende[0], letzter[1] - ende[1]) < schritt / 2) neu.pop();
  neu.push([ende[0], ende[1]]);
  return neu;
}

export function mildere(punkte: Punkt[], runden: number): Punkt[] {
  for (let r = 0; r < runden; r++) {
    for (let i = 1; i < punkte.length - 1; i++) {
      const p = punkte[i];
      p[0] += ((punkte[i - 1][0] + punkte[i + 1][0]) / 2 - p[0]) / 2;
      p[1] += ((punkte[i - 1][1] + punkte[i + 1][1]) / 2 - p[1]) / 2;
    }
  }
  return punkte;
}

/** Brücken über Wasser in Quadraten von 1 km. */
export class Brueckenraster {
  private readonly zellen = new Map<string, Wasserbruecke[]>();

  constructor(bruecken: readonly Wasserbruecke[]) {
    for (const bruecke of bruecken) {
      const schluessel = Math.floor(bruecke.x / 1000) + "|" + Math.floor(bruecke.z / 1000);
      const liste = this.zellen.get(schluessel);
      if (liste) liste.push(bruecke);
      else this.zellen.set(schluessel, [bruecke]);
    }
  }

  *in(x0: number, z0: number, x1: number, z1: number): Generator<Wasserbruecke> {
    for (let i = Math.floor(x0 / 1000); i <= Math.floor(x1 / 1000); i++) {
      for (let j = Math.floor(z0 / 1000); j <= Math.floor(z1 / 1000); j++) yield* this.zellen.get(i + "|" + j) ?? [];
    }
  }
}

class Fenster {
  readonly breite: number;
  readonly hoehe: number;
  private readonly kosten: Float32Array;

  constructor(
    readonly x0: number,
    readonly z0: number,
    x1: number,
    z1: number,
  ) {
    this.breite = Math.ceil((x1 - x0) / ZELLE_M) + 1;
    this.hoehe = Math.ceil((z1 - z0) / ZELLE_M) + 1;
    this.kosten = new Float32Array(this.breite * this.hoehe);
  }

  zelle([x, z]: Readonly<Punkt>): number {
    const i = Math.min(this.breite - 1, Math.max(0, Math.round((x - this.x0) / ZELLE_M)));
    const j = Math.min(this.hoehe - 1, Math.max(0, Math.round((z - this.z0) / ZELLE_M)));
    return j * this.breite + i;
  }

  punkt = (zelle: number): Punkt => [
    this.x0 + (zelle % this.breite) * ZELLE_M,
    this.z0 + Math.floor(zelle / this.breite) * ZELLE_M,
  ];

  /** Setzt Kosten im Kreis: mehr, wo weniger steht, oder weniger, wo genau `statt` steht. */
  private setze(x: number, z: number, radius: number, wert: number, statt?: number): void {
    const r = Math.ceil(radius / ZELLE_M);
    const i0 = Math.round((x - this.x0) / ZELLE_M);
    const j0 = Math.round((z - this.z0) / ZELLE_M);
    for (let j = Math.max(0, j0 - r); j <= Math.min(this.hoehe - 1, j0 + r); j++) {
      for (let i = Math.max(0, i0 - r); i <= Math.min(this.breite - 1, i0 + r); i++) {
        const dx = this.x0 + i * ZELLE_M - x;
        const dz = this.z0 + j * ZELLE_M - z;
        const zelle = j * this.breite + i;
        if (dx * dx + dz * dz > radius * radius) continue;
        const hier = this.kosten[zelle];
        if (statt === undefined ? hier < wert : hier === statt) this.kosten[zelle] = wert;
      }
    }
  }

  /** Gleis ist eine Mauer mit Lücken an den Brücken; fern vom alten Lauf wird jeder Schritt teurer. */
  belege(lauf: readonly Punkt[], r: number, gleise: Gleisraster, bruecken: Brueckenraster): void {
    const x1 = this.x0 + this.breite * ZELLE_M;
    const z1 = this.z0 + this.hoehe * ZELLE_M;
    const mitteX = (this.x0 + x1) / 2;
    const mitteZ = (this.z0 + z1) / 2;
    // Nah am Gleis ist es teuer, quer darüber fast verboten: zwischen zwei Gleisen bleibt der Fluss in der Mitte.
    // Dicker als eine Zelle über Eck, sonst schlüpft ein schräger Schritt hindurch.
    const mauer = ZELLE_M * 1.05;
    for (const [radius, wert] of [
      [Math.max(r + FREI_M, mauer), 1],
      [Math.max(0.6 * r + FREI_M, mauer), 2.5],
      [mauer, querung(r)],
    ]) {
      gleise.ringsum(mitteX, mitteZ, Math.hypot(x1 - mitteX, z1 - mitteZ), ({ x, z, art }, k) => {
        if (art[k] === 0) this.setze(x[k], z[k], radius, wert);
      });
    }
    for (const { x, z, laenge } of bruecken.in(this.x0, this.z0, x1, z1)) {
      // Unter einer Bachbrücke fließt kein Strom.
      if (laenge < 1.2 * r - 10) continue;
      this.setze(x, z, Math.max(laenge / 2, r) + 60, BRUECKE * querung(r), querung(r));
    }
    const fern = new Float32Array(this.kosten.length).fill(1e6);
    for (const punkt of lauf) fern[this.zelle(punkt)] = 0;
    const b = this.breite;
    const zieh = (zelle: number, nachbar: number, weite: number) => {
      if (fern[nachbar] + weite < fern[zelle]) fern[zelle] = fern[nachbar] + weite;
    };
    for (let j = 1; j < this.hoehe - 1; j++) {
      for (let i = 1; i < b - 1; i++) {
        const c = j * b + i;
        zieh(c, c - 1, 1);
        zieh(c, c - b, 1);
        zieh(c, c - b - 1, 1.41);
        zieh(c, c - b + 1, 1.41);
      }
    }
    for (let j = this.hoehe - 2; j > 0; j--) {
      for (let i = b - 2; i > 0; i--) {
        const c = j * b + i;
        zieh(c, c + 1, 1);
        zieh(c, c + b, 1);
        zieh(c, c + b + 1, 1.41);
        zieh(c, c + b - 1, 1.41);
      }
    }
    for (let c = 0; c < fern.length; c++)
      this.kosten[c] += 1 + 2.5 * ((Math.min(fern[c], FERN_ZELLEN) * ZELLE_M) / 700) ** 2;
  }

  /** Billigster Weg; er darf enden, sobald er dem Ziel so nahe ist. */
  suche(von: number, nach: number, naheM: number): Punkt[] {
    const [zx, zz] = this.punkt(nach);
    let ende = nach;
    const weg = new Float64Array(this.kosten.length).fill(Infinity);
    const vorher = new Int32Array(this.kosten.length).fill(-1);
    // Fächer nach ganzen Kosten: genau genug und ohne Vergleiche.
    const faecher: number[][] = [[von]];
    weg[von] = 0;
    const b = this.breite;
    for (let f = 0; f < faecher.length; f++) {
      const fach = faecher[f];
      if (!fach) continue;
      for (let n = 0; n < fach.length; n++) {
        const zelle = fach[n];
        if (Math.floor(weg[zelle] * 2) !== f) continue;
        const [px, pz] = this.punkt(zelle);
        if (zelle === nach || Math.hypot(px - zx, pz - zz) < naheM) {
          ende = zelle;
          f = faecher.length;
          break;
        }
        const i = zelle % b;
        const j = (zelle / b) | 0;
        for (let a = -1; a <= 1; a++) {
          for (let c = -1; c <= 1; c++) {
            if ((a === 0 && c === 0) || i + a < 0 || i + a >= b || j + c < 0 || j + c >= this.hoehe) continue;
            const nachbar = zelle + c * b + a;
            const neu = weg[zelle] + this.kosten[nachbar] * (a !== 0 && c !== 0 ? 1.41 : 1);
            if (neu >= weg[nachbar]) continue;
            weg[nachbar] = neu;
            vorher[nachbar] = zelle;
            const stelle = Math.floor(neu * 2);
            const liste = faecher[stelle];
            if (liste) liste.push(nachbar);
            else faecher[stelle] = [nachbar];
          }
        }
      }
    }
    const pfad: Punkt[] = [];
    for (let zelle = ende; zelle >= 0; zelle = vorher[zelle]) pfad.push(this.punkt(zelle));
    return pfad.reverse();
  }
}

/** Ob der Lauf dem Gleis fern der Brücken zu nahe kommt. */
function stoert(lauf: readonly Punkt[], r: number, gleise: Gleisraster): boolean {
  let nah = false;
  for (const [x, z] of lauf) {
    gleise.ringsum(x, z, r + FREI_M + 50, ({ art }, k) => {
      if (art[k] === 0) nah = true;
    });
    if (nah) return true;
  }
  return false;
}

export function verlegeLauf(lauf: readonly Punkt[], r: number, gleise: Gleisraster, bruecken: Brueckenraster): Punkt[] {
  const alt = teileGleich(lauf, TEIL_M);
  const neu: Punkt[] = [];
  let hier: Punkt = alt[0];
  for (let i = 0; i < alt.length - 1; ) {
    const ende = Math.min(alt.length - 1, i + FENSTER);
    const stueck = alt.slice(i, ende + 1);
    const bis = ende === alt.length - 1 ? ende : i + WEITER;
    const versetzt = Math.hypot(hier[0] - alt[i][0], hier[1] - alt[i][1]) > 60;
    if (!versetzt && !stoert(stueck, r, gleise)) {
      for (let k = i; k < bis; k++) neu.push([alt[k][0], alt[k][1]]);
      hier = alt[bis];
      i = bis;
      continue;
    }
    let [x0, z0, x1, z1] = [hier[0], hier[1], hier[0], hier[1]];
    for (const [x, z] of stueck) {
      x0 = Math.min(x0, x);
      z0 = Math.min(z0, z);
      x1 = Math.max(x1, x);
      z1 = Math.max(z1, z);
    }
    const fenster = new Fenster(x0 - RAND_M, z0 - RAND_M, x1 + RAND_M, z1 + RAND_M);
    fenster.belege(stueck, r, gleise, bruecken);
    const pfad = fenster.suche(fenster.zelle(hier), fenster.zelle(alt[ende]), bis === ende ? 0 : ZIELKREIS_M);
    // Nur der vordere Teil gilt: sein Ende hat schon gesehen, was danach kommt.
    let schluss = pfad.length - 1;
    if (bis !== ende) {
      const [zx, zz] = alt[bis];
      let naechster = Infinity;
      pfad.forEach(([x, z], k) => {
        const d = Math.hypot(x - zx, z - zz);
        if (d >= naechster) return;
        naechster = d;
        schluss = k;
      });
    }
    for (let k = 0; k < schluss; k++) neu.push(pfad[k]);
    hier = pfad[schluss];
    i = bis;
  }
  neu.push(hier);
  return teileGleich(mildere(neu, 12), 60);
}
