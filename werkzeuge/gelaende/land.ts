// Das Land in Kacheln: Berge aus dem Grund, Täler um die Läufe, Rippen am Hang, am Ende passend zum Gleis.
import { GROBE_RINNEN, rauschen, rinnen } from "../../src/welt/gegend/gelaendeform";
import { MASCHEN, NAH_KACHEL_M, NAH_SCHRITT_M } from "../../src/welt/gegend/gelaendekacheln";
import { glatt } from "../../src/welt/glatt";
import type { Gewaesser } from "./gewaesser";
import type { Gleisnetz, Gleiszug, Talbruecke } from "./gleise";
import { GRUND_M, type Grund } from "./grund";
import type { Lauf } from "./laeufe";

const ZEILE = MASCHEN + 1;

/** Grate im Hochgebirge und der Zuschlag für Gipfel, die das Kilometermittel verschluckt hat. */
const GRAT = 0.27;
const GRAT_AB_M = 750;
const GRAT_VOLL_M = 1900;
const GIPFEL_M = 390;
const GIPFEL_RELIEF_M = 450;
/** Kuppen und Mulden im Hügelland. */
const HUEGEL = 0.2;

/** Je tiefer ein Tal liegt, desto weiter reichen seine Hänge. */
const TAL_HANG_M = 300;
const TAL_HANG_WEIT_M = 1200;
const TAL_BREITE = 17;
const TAL_FLACH = 0.008;
/** Im Kerbtal ist neben dem Fluss nur Platz für Bahn und Straße. */
const KERBSOHLE_M = 90;
const TERRASSE_M = 8;
const TERRASSE_BIS_M = 30;
const BRUECKENTAL_HANG = 0.62;

interface Talstueck {
  ax: number;
  az: number;
  bx: number;
  bz: number;
  ah: number;
  bh: number;
  sohle: number;
  hang: number;
  terrassen: boolean;
}

const KORB_M = 1200;
const korb = (i: number, j: number) => (i + 4096) * 8192 + j + 4096;
const LEER: readonly Talstueck[] = [];

class Taeler {
  private readonly koerbe = new Map<number, Talstueck[]>();

  lege(stueck: Talstueck): void {
    const r = stueck.sohle + stueck.hang;
    const von = (a: number, b: number) => Math.floor((Math.min(a, b) - r) / KORB_M);
    const bis = (a: number, b: number) => Math.floor((Math.max(a, b) + r) / KORB_M);
    for (let i = von(stueck.ax, stueck.bx); i <= bis(stueck.ax, stueck.bx); i++) {
      for (let j = von(stueck.az, stueck.bz); j <= bis(stueck.az, stueck.bz); j++) {
        const liste = this.koerbe.get(korb(i, j));
        if (liste) liste.push(stueck);
        else this.koerbe.set(korb(i, j), [stueck]);
      }
    }
  }

  bei(x: number, z: number): readonly Talstueck[] {
    return this.koerbe.get(korb(Math.floor(x / KORB_M), Math.floor(z / KORB_M))) ?? LEER;
  }
}

export class Land {
  private readonly taeler = new Taeler();
  private readonly kacheln = new Map<string, Float32Array>();

  constructor(
    private readonly grund: Grund,
    laeufe: readonly Lauf[],
    private readonly netz: Gleisnetz,
    private readonly gewaesser: readonly Gewaesser[],
  ) {
    for (const lauf of laeufe) this.legeTal(lauf);
    for (const bruecke of netz.taeler) this.legeBrueckental(bruecke);
    for (const zug of netz.zuege) this.legeGleistal(zug);
  }

  private legeTal({ p, z, km2, b }: Lauf): void {
    const jede = 4;
    for (let i = 0; i + 1 < p.length; i += jede) {
      const k = Math.min(p.length - 1, i + jede);
      const l = Math.hypot(p[k][0] - p[i][0], p[k][1] - p[i][1]) || 1;
      const gefaelle = Math.max(0.0005, (z[i] - z[k]) / l);
      const enge = Math.min(1.5, Math.max(0.12, TAL_FLACH / gefaelle));
      const kerbe = this.grund.kerbe.lies(p[i][0], p[i][1]);
      const breit = Math.min(900, Math.max(12, TAL_BREITE * Math.sqrt(km2[i]) * enge));
      const sohle = breit + (Math.min(breit, 0.5 * b + KERBSOHLE_M) - breit) * kerbe;
      this.taeler.lege({
        ax: p[i][0],
        az: p[i][1],
        bx: p[k][0],
        bz: p[k][1],
        ah: z[i] + 2,
        bh: z[k] + 2,
        sohle,
        hang:
          (1 - 0.15 * kerbe) *
          Math.min(TAL_HANG_WEIT_M, TAL_HANG_M + 1.6 * Math.max(0, this.berg(p[i][0], p[i][1]) - z[i])),
        terrassen: km2[i] > 60,
      });
    }
  }

  /** Unter einer hohen Brücke liegt ein Tal quer zum Gleis. */
  private legeBrueckental({ x, z, dx, dz, gleisM, hoehe, laenge }: Talbruecke): void {
    const weit = 500;
    this.taeler.lege({
      ax: x - -dz * weit,
      az: z - dx * weit,
      bx: x + -dz * weit,
      bz: z + dx * weit,
      ah: gleisM - hoehe,
      bh: gleisM - hoehe,
      sohle: laenge * 0.1,
      hang: Math.max(60, laenge * BRUECKENTAL_HANG),
      terrassen: false,
    });
  }

  /** Auch die Bahn zeigt, wo das Tal liegt, außer unter echten Bergen. */
  private legeGleistal({ x, z, h, art }: Gleiszug): void {
    const jede = 8;
    const ueber: number[] = [];
    for (let k = 0; k < x.length; k += jede) ueber.push(art[k] === 1 ? 1000 : this.berg(x[k], z[k]) - h[k]);
    for (let i = 0; i + 1 < ueber.length; i++) {
      let summe = 0;
      let zahl = 0;
      for (let k = Math.max(0, i - 5); k <= Math.min(ueber.length - 1, i + 5); k++) {
        summe += ueber[k];
        zahl++;
      }
      if (ueber[i] < 12 || summe / zahl > 420) continue;
      const a = i * jede;
      const b = a + jede;
      this.taeler.lege({
        ax: x[a],
        az: z[a],
        bx: x[b],
        bz: z[b],
        ah: h[a] - 1,
        bh: h[b] - 1,
        sohle: 60,
        hang: 480,
        terrassen: false,
      });
    }
  }

  /** Aus dem stumpfen Mittel werden Grate und Mulden: oben fehlt, was zwischen ihnen zu viel ist. */
  private berg(x: number, z: number): number {
    const h = this.grund.berge.lies(x, z);
    const relief = this.grund.relief.lies(x, z);
    if (relief <= 25) return h;
    const hub =
      GIPFEL_M * (1 - Math.exp(-relief / GIPFEL_RELIEF_M)) * glatt(80, 350, relief) +
      GRAT * relief * glatt(GRAT_AB_M * 0.4, GRAT_VOLL_M, relief);
    // Schräg zum Raster und leicht verzogen, sonst laufen Grate genau nach Norden und Osten.
    const a = 0.83 * x + 0.56 * z + 500 * rauschen(x / 3100, z / 3100, 73);
    const b = 0.83 * z - 0.56 * x + 500 * rauschen(x / 3100, z / 3100, 74);
    const kuppe = HUEGEL * relief * glatt(25, 130, relief) * (1 - glatt(500, 1100, relief));
    const runde = h + kuppe * (rauschen(a / 1900, b / 1900, 75) + 0.4 * rauschen(a / 800, b / 800, 76));
    if (relief <= 80) return runde;
    const q = rauschen(a / 2600, b / 2600, 71);
    const p = rauschen(a / 1150 + q * 0.35, b / 1150, 72);
    const u = 1 - Math.sqrt(q * q + 0.012);
    const v = 1 - Math.sqrt(p * p + 0.012);
    // Sanfte Berge bleiben rund, je höher das Gebirge, desto schärfer.
    const hoch = glatt(250, 1300, relief);
    const scharf = 0.35 + 0.65 * hoch;
    return runde + hub * (1.15 - 0.35 * hoch + scharf * (1.9 * (0.62 * u * u + 0.38 * v * v * u) - 1.05));
  }

  /** Über alle Läufe gilt das Tiefste: so bleibt das Land stetig. */
  private tal(x: number, z: number): number {
    const berg = this.berg(x, z);
    let h = berg;
    for (const s of this.taeler.bei(x, z)) {
      const ux = s.bx - s.ax;
      const uz = s.bz - s.az;
      const t = Math.min(1, Math.max(0, ((x - s.ax) * ux + (z - s.az) * uz) / (ux * ux + uz * uz || 1)));
      const d = Math.hypot(x - s.ax - ux * t, z - s.az - uz * t);
      if (d >= s.sohle + s.hang) continue;
      const sohle = s.ah + (s.bh - s.ah) * t;
      if (berg <= sohle) continue;
      let ueber = (berg - sohle) * glatt(s.sohle * 0.6, s.sohle + s.hang, d);
      if (s.terrassen && ueber < TERRASSE_BIS_M) {
        const q = ueber / TERRASSE_M;
        const f = Math.floor(q);
        ueber += (TERRASSE_M * (f + glatt(0.5, 0.95, q - f)) - ueber) * (1 - ueber / TERRASSE_BIS_M);
      }
      h = Math.min(h, sohle + ueber);
    }
    return h;
  }

  /** Höhen einer Kachel vor der Anpassung ans Gleis. */
  private forme(i: number, j: number): Float32Array {
    const rand = 2;
    const weite = ZEILE + 2 * rand;
    const x0 = i * NAH_KACHEL_M - rand * NAH_SCHRITT_M;
    const z0 = j * NAH_KACHEL_M - rand * NAH_SCHRITT_M;
    const tal = new Float32Array(weite * weite);
    for (let b = 0; b < weite; b++) {
      for (let a = 0; a < weite; a++) tal[b * weite + a] = this.tal(x0 + a * NAH_SCHRITT_M, z0 + b * NAH_SCHRITT_M);
    }
    const hoehen = new Float32Array(ZEILE * ZEILE);
    for (let b = 0; b < ZEILE; b++) {
      for (let a = 0; a < ZEILE; a++) {
        const k = (b + rand) * weite + a + rand;
        const gx = (tal[k + 2] - tal[k - 2] + tal[k + 1] - tal[k - 1]) / (6 * NAH_SCHRITT_M);
        const gz = (tal[k + 2 * weite] - tal[k - 2 * weite] + tal[k + weite] - tal[k - weite]) / (6 * NAH_SCHRITT_M);
        const x = i * NAH_KACHEL_M + a * NAH_SCHRITT_M;
        const z = j * NAH_KACHEL_M + b * NAH_SCHRITT_M;
        hoehen[b * ZEILE + a] = tal[k] + rinnen(x, z, gx, gz, GROBE_RINNEN);
      }
    }
    return hoehen;
  }

  baue(kacheln: readonly (readonly [number, number])[]): void {
    for (const [i, j] of kacheln) this.kacheln.set(i + "_" + j, this.forme(i, j));
    this.passeAn(700, 5, 0);
    this.passeAn(300, 2, 2.5);
  }

  hoehen(i: number, j: number): Float32Array {
    return this.kacheln.get(i + "_" + j)!;
  }

  /** Höhe im Gitter, linear; NaN außerhalb der Kacheln. */
  lies(x: number, z: number): number {
    const i = Math.floor(x / NAH_KACHEL_M);
    const j = Math.floor(z / NAH_KACHEL_M);
    const werte = this.kacheln.get(i + "_" + j);
    if (!werte) return Number.NaN;
    const fx = (x - i * NAH_KACHEL_M) / NAH_SCHRITT_M;
    const fz = (z - j * NAH_KACHEL_M) / NAH_SCHRITT_M;
    const a = Math.min(MASCHEN - 1, Math.floor(fx));
    const b = Math.min(MASCHEN - 1, Math.floor(fz));
    const u = fx - a;
    const v = fz - b;
    const o = b * ZEILE + a;
    return (
      (werte[o] * (1 - u) + werte[o + 1] * u) * (1 - v) + (werte[o + ZEILE] * (1 - u) + werte[o + ZEILE + 1] * u) * v
    );
  }

  /** Verteilt den Höhenfehler entlang des Gleises auf das Land ringsum; kleine Dämme und Einschnitte bleiben. */
  private passeAn(weite: number, jede: number, darf: number): void {
    const summen = new Map<string, { fehler: Float32Array; gewicht: Float32Array; naehe: Float32Array }>();
    const r = Math.ceil(weite / NAH_SCHRITT_M);
    const lege = (x: number, z: number, fehler: number, w0: number) => {
      const ci = Math.round(x / NAH_SCHRITT_M);
      const cj = Math.round(z / NAH_SCHRITT_M);
      for (let b = cj - r; b <= cj + r; b++) {
        for (let a = ci - r; a <= ci + r; a++) {
          const q = 1 - ((a * NAH_SCHRITT_M - x) ** 2 + (b * NAH_SCHRITT_M - z) ** 2) / (weite * weite);
          if (q <= 0) continue;
          const k = q * q;
          const w = k * k * k * k * w0;
          // Ein Punkt auf der Kante gehört zu beiden Kacheln und bekommt in beiden dasselbe.
          const i1 = Math.floor(a / MASCHEN);
          const j1 = Math.floor(b / MASCHEN);
          for (let i = a % MASCHEN === 0 ? i1 - 1 : i1; i <= i1; i++) {
            for (let j = b % MASCHEN === 0 ? j1 - 1 : j1; j <= j1; j++) {
              const name = i + "_" + j;
              if (!this.kacheln.has(name)) continue;
              let summe = summen.get(name);
              if (!summe) {
                const feld = () => new Float32Array(ZEILE * ZEILE);
                summe = { fehler: feld(), gewicht: feld(), naehe: feld() };
                summen.set(name, summe);
              }
              const stelle = (b - j * MASCHEN) * ZEILE + a - i * MASCHEN;
              summe.fehler[stelle] += w * fehler;
              summe.gewicht[stelle] += w;
              if (k * w0 > summe.naehe[stelle]) summe.naehe[stelle] = k * w0;
            }
          }
        }
      }
    };
    for (const { x, z, h, art, tief } of this.netz.zuege) {
      const fehler: number[] = [];
      for (let k = 0; k < x.length; k += jede) {
        const land = this.lies(x[k], z[k]);
        let e = h[k] - 0.4 - land;
        if (art[k] === 2) e = Number.NaN;
        // Über dem Tunnel muss Berg stehen; wie hoch, entscheidet das Land.
        else if (art[k] === 1) e = Math.max(0, h[k] + 13 + Math.min(90, tief[k] * 0.16) - land);
        else if (Math.abs(e) <= darf) e = 0;
        else e -= Math.sign(e) * darf;
        fehler.push(e);
      }
      for (let i = 0; i < fehler.length; i++) {
        const k = i * jede;
        if (Number.isFinite(fehler[i])) lege(x[k], z[k], fehler[i], 1);
      }
    }
    for (const [name, { fehler, gewicht, naehe }] of summen) {
      const werte = this.kacheln.get(name)!;
      for (let k = 0; k < werte.length; k++) {
        if (gewicht[k] > 0) werte[k] += (fehler[k] / gewicht[k]) * glatt(0, 0.85, naehe[k]);
      }
    }
  }

  /** Hebt das Land an Ufern über den Spiegel, damit kein See ausläuft. */
  hebeUfer(): void {
    for (const { ufer, spiegel } of this.gewaesser) {
      const x1 = ufer.x0 + ufer.breite * ufer.schritt;
      const z1 = ufer.z0 + ufer.hoehe * ufer.schritt;
      for (const [name, werte] of this.kacheln) {
        const [i, j] = name.split("_").map(Number);
        const kx = i * NAH_KACHEL_M;
        const kz = j * NAH_KACHEL_M;
        if (kx > x1 || kz > z1 || kx + NAH_KACHEL_M < ufer.x0 || kz + NAH_KACHEL_M < ufer.z0) continue;
        for (let b = 0; b < ZEILE; b++) {
          const z = kz + b * NAH_SCHRITT_M;
          if (z < ufer.z0 || z >= z1) continue;
          for (let a = 0; a < ZEILE; a++) {
            const x = kx + a * NAH_SCHRITT_M;
            if (x < ufer.x0 || x >= x1) continue;
            const d = ufer.werte[ufer.zelle(x, z)];
            const stelle = b * ZEILE + a;
            // Im See liegt das Land glatt knapp unter dem Spiegel: das packt sich und bleibt am Ufer weich.
            if (d < -150) werte[stelle] = spiegel - 1;
            else if (d < 0) werte[stelle] += (spiegel - 1 - werte[stelle]) * glatt(0, 150, -d);
            else if (d < 400) werte[stelle] = Math.max(werte[stelle], spiegel + 1.2 - Math.max(0, d - 250) * 0.05);
          }
        }
      }
    }
  }

  /** Mittel und Höchstes um einen Punkt des fernen Gitters: Gipfel sollen im Umriss bleiben. */
  fern(x: number, z: number): number {
    if (Number.isNaN(this.lies(x, z))) return Math.max(0, this.berg(x, z));
    let summe = 0;
    let zahl = 0;
    let hoechstes = -Infinity;
    for (let b = -1; b <= 1; b++) {
      for (let a = -1; a <= 1; a++) {
        const h = this.lies(x + (a * GRUND_M) / 3, z + (b * GRUND_M) / 3);
        if (Number.isNaN(h)) continue;
        summe += h;
        zahl++;
        hoechstes = Math.max(hoechstes, h);
      }
    }
    return Math.max(0, summe / zahl + 0.35 * (hoechstes - summe / zahl));
  }
}
