// Der Körper eines Vogels aus wenigen Dreiecken: x zum Schnabel, y nach oben, z zum rechten Flügel.
import { BufferAttribute, Color, InstancedBufferGeometry } from "three";
import { VOGELARTEN, type Vogelart } from "./vogelarten.ts";
import { VOGELFORMEN, type Vogelform } from "./vogelformen.ts";

type Ecke = readonly [x: number, y: number, z: number];
type Ring = readonly [x: number, y: number, hoch: number, breit: number];
/** Seite des Flügels und Abstand seiner Wurzel von der Achse; am Rumpf beides 0 */
type Gelenk = readonly [seite: number, wurzel: number];

const RINGPUNKTE = 8;
const HANDGELENK = 0.45;
const SPITZE_AB = HANDGELENK + 0.35 * (1 - HANDGELENK);
const STATIONEN = [0, 0.15, 0.3, HANDGELENK, 0.5, SPITZE_AB, 0.72, 0.86, 1];

function ringpunkt([x, y, hoch, breit]: Ring, k: number): Ecke {
  const winkel = (2 * Math.PI * k) / RINGPUNKTE;
  return [x, y + hoch * Math.cos(winkel), breit * Math.sin(winkel)];
}

const liegtOben = (k: number) => Math.cos((2 * Math.PI * (k + 0.5)) / RINGPUNKTE) > 0;

class Vogelnetz {
  readonly position: number[] = [];
  readonly farbeO: number[] = [];
  readonly farbeU: number[] = [];
  readonly fl: number[] = [];

  /** Die Vorderseite schaut immer nach oben. */
  dreieck(a: Ecke, b: Ecke, c: Ecke, oben: string, unten = oben, gelenk: Gelenk = [0, 0]): void {
    const nachOben = (b[2] - a[2]) * (c[0] - a[0]) - (b[0] - a[0]) * (c[2] - a[2]) >= 0;
    for (const ecke of nachOben ? [a, b, c] : [a, c, b]) {
      this.position.push(...ecke);
      this.farbeO.push(...new Color(oben));
      this.farbeU.push(...new Color(unten));
      this.fl.push(...gelenk);
    }
  }

  rohr(von: Ring, bis: Ring, oben: string, unten = oben): void {
    for (let k = 0; k < RINGPUNKTE; k++) {
      const farbe = liegtOben(k) ? oben : unten;
      this.dreieck(ringpunkt(von, k), ringpunkt(von, k + 1), ringpunkt(bis, k), farbe);
      this.dreieck(ringpunkt(von, k + 1), ringpunkt(bis, k + 1), ringpunkt(bis, k), farbe);
    }
  }

  kegel(ring: Ring, spitze: Ecke, oben: string, unten = oben): void {
    for (let k = 0; k < RINGPUNKTE; k++) {
      this.dreieck(ringpunkt(ring, k), ringpunkt(ring, k + 1), spitze, liegtOben(k) ? oben : unten);
    }
  }
}

interface Bau {
  netz: Vogelnetz;
  A: Vogelart;
  F: Vogelform;
  /** Körperlänge und halbe Dicke */
  a: number;
  c: number;
  steiss: Ring;
  mitte: Ring;
  brust: Ring;
}

function rumpf({ netz, A, a, c, steiss, mitte, brust }: Bau): void {
  netz.kegel(steiss, [steiss[0] - 0.04 * a, 0.1 * c, 0], A.ruecken, A.bauch);
  netz.rohr(steiss, mitte, A.ruecken, A.bauch);
  netz.rohr(mitte, brust, A.ruecken, A.bauch);
}

function kopf({ netz, A, F, a, c, brust }: Bau): void {
  const k = F.kopf * a;
  const hals = Math.max(0, F.hals) * a;
  const x = brust[0] + (F.hals < 0 ? 0.4 * k : hals + 0.6 * k);
  const y = (F.hals < 0 ? 0.6 : F.hals > 0 ? 0.1 : 0.35) * c;
  const schaedel: Ring = [x, y, 0.92 * k, 0.85 * k];
  const kehle = A.kehle ?? (hals > 0 ? A.kopf : A.bauch);
  if (hals > 0) {
    const r = 0.032 * a;
    const ansatz: Ring = [brust[0] + 0.3 * hals, 0.3 * c + (y - 0.3 * c) * 0.3, 1.1 * r, 1.1 * r];
    const genick: Ring = [x - 0.8 * k, y, 0.8 * r, 0.8 * r];
    netz.rohr(brust, ansatz, A.kopf, kehle);
    netz.rohr(ansatz, genick, A.kopf);
    netz.rohr(genick, schaedel, A.kopf);
  } else netz.rohr(brust, schaedel, A.kopf, kehle);
  const gesicht: Ring = [x + 0.75 * k, y - 0.05 * k, 0.4 * k, 0.35 * k];
  netz.rohr(schaedel, gesicht, A.kopf, A.kehle);
  netz.kegel(gesicht, [x + k + F.schnabel * a, y - 0.15 * k, 0], A.schnabel);
}

function schwanz({ netz, A, F, a, c, steiss: [x, y] }: Bau): void {
  const ende = x - F.schwanz * a;
  const halb = F.gabel > 0 ? 0.55 * c + 0.6 * F.gabel * a : 0.45 * c + 0.7 * F.faecher * a;
  const kerbe: Ecke = [ende + F.gabel * a, y, 0];
  const wurzel = (seite: number): Ecke => [x + 0.03 * a, y, seite * 0.4 * c];
  netz.dreieck(wurzel(-1), wurzel(1), kerbe, A.ruecken);
  for (const seite of [-1, 1]) netz.dreieck(wurzel(seite), kerbe, [ende, y, seite * halb], A.ruecken);
}

function bein({ netz, A, F, a, c, steiss }: Bau, seite: number): void {
  if (!F.beine || !A.beine) return;
  const [x, y, z] = [steiss[0] + 0.04 * a, steiss[1] - 0.3 * c, 0.15 * c * seite];
  const fuss: Ecke = [steiss[0] - (F.schwanz + 0.6 * F.beine) * a, steiss[1] - 0.45 * c, z];
  const dick = 0.011 * a;
  netz.dreieck([x, y, z - dick], [x, y, z + dick], fuss, A.beine);
  netz.dreieck([x, y - dick, z], [x, y + dick, z], fuss, A.beine);
}

type Kantenpunkt = readonly [x: number, f: number];

/** Eine Flügelkante aus zwei Parabeln: x zu jedem Anteil der Spannweite. */
function kante(...p: Kantenpunkt[]): (f: number) => number {
  const proben = [0, 2].flatMap((k) =>
    Array.from({ length: 25 }, (_, i) => {
      const t = i / 24;
      return [0, 1].map((n) => (1 - t) ** 2 * p[k][n] + 2 * t * (1 - t) * p[k + 1][n] + t * t * p[k + 2][n]);
    }),
  );
  proben.sort((a, b) => a[1] - b[1]);
  return (f) => {
    const k = proben.findIndex((probe) => probe[1] >= f);
    if (k <= 0) return proben.at(k)![0];
    const [[x0, f0], [x1, f1]] = [proben[k - 1], proben[k]];
    return x0 + ((x1 - x0) * (f - f0)) / (f1 - f0);
  };
}

function fluegelkanten({ F, a }: Bau) {
  const T = F.tiefe * a;
  const [gelenkVorn, gelenkHinten] = [0.38 * T + F.knick * a, -T * (F.bogen ? 0.95 : 0.85)];
  const [spitzeVorn, spitzeHinten] = [(0.3 * F.spitze - F.pfeil) * a, (-0.7 * Math.max(F.spitze, 0.03) - F.pfeil) * a];
  const sichel = (F.sichel ? 0.26 : 0.06) * a;
  return {
    vorn: kante(
      [0.38 * T, 0],
      [gelenkVorn + 0.05 * a, 0.225],
      [gelenkVorn, HANDGELENK],
      [(gelenkVorn + spitzeVorn) / 2 + 0.05 * a, 0.725],
      [spitzeVorn, 1],
    ),
    hinten: kante(
      [-0.62 * T, 0],
      [-0.62 * T - 0.03 * a, 0.18],
      [gelenkHinten, 0.4275],
      [(gelenkHinten + spitzeHinten) / 2 - sichel, 0.725],
      [spitzeHinten, 1],
    ),
  };
}

function helligkeit(farbe: string): number {
  const { r, g, b } = new Color(farbe);
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/** Die Bänder eines Streifens von vorn nach hinten: wo jedes endet, seine Farbe oben und unten. */
function baender({ A, F, a }: Bau, f: number, tiefe: number): [bis: number, oben: string, unten: string][] {
  if (f > SPITZE_AB) return [[1, A.spitzen, A.spitzen]];
  if (f < HANDGELENK) {
    const dunkel = A.hinten && helligkeit(A.hinten) < helligkeit(A.ruecken) ? A.hinten : A.ruecken;
    return [
      [1 - Math.min(0.9, (0.38 * F.tiefe * a) / tiefe), A.ruecken, A.fluegel],
      [1, dunkel, A.hinten ?? A.fluegel],
    ];
  }
  if (!A.fenster) return [[1, A.ruecken, A.fluegel]];
  return [
    [0.15, A.ruecken, A.fluegel],
    [0.6, A.ruecken, f > 0.5 ? A.fenster : A.fluegel],
    [1, A.ruecken, A.fluegel],
  ];
}

function fluegel(bau: Bau, seite: number): void {
  const { netz, A, F, a, c, mitte } = bau;
  const { vorn, hinten } = fluegelkanten(bau);
  const wurzel = 0.45 * c;
  const gelenk: Gelenk = [seite, wurzel];
  const punkt = (f: number, anteil: number): Ecke => [
    vorn(f) + (hinten(f) - vorn(f)) * anteil,
    mitte[1] + 0.25 * c,
    seite * (wurzel + (F.spanne * a - wurzel) * f),
  ];
  for (let k = 1; k < STATIONEN.length; k++) {
    const [innen, aussen] = [STATIONEN[k - 1], STATIONEN[k]];
    const f = (innen + aussen) / 2;
    let von = 0;
    for (const [bis, oben, unten] of baender(bau, f, vorn(f) - hinten(f))) {
      netz.dreieck(punkt(innen, von), punkt(aussen, von), punkt(aussen, bis), oben, unten, gelenk);
      netz.dreieck(punkt(innen, von), punkt(aussen, bis), punkt(innen, bis), oben, unten, gelenk);
      von = bis;
    }
  }
  const halb = (0.45 * Math.abs(hinten(1) - vorn(1))) / (F.finger + 1);
  for (let k = 1; k <= F.finger; k++) {
    const [x, y, z] = punkt(1, k / (F.finger + 1));
    netz.dreieck(
      [x + halb, y, z],
      [x - halb, y, z],
      [x + 0.012 * a, y, z + seite * 0.07 * a],
      A.spitzen,
      A.spitzen,
      gelenk,
    );
  }
}

export function baueVogelKoerper(art: string): InstancedBufferGeometry {
  const [A, F, netz] = [VOGELARTEN[art], VOGELFORMEN[art], new Vogelnetz()];
  const a = A.koerperM;
  const c = (F.dicke * a) / 2;
  const steiss: Ring = [-0.28 * a, 0.075 * c, 0.43 * c, 0.38 * c];
  const mitte: Ring = [-0.04 * a, 0.1 * c, 0.87 * c, 0.74 * c];
  const brust: Ring = [0.2 * a, 0.3 * c, 0.7 * c, 0.6 * c];
  const bau = { netz, A, F, a, c, steiss, mitte, brust };
  rumpf(bau);
  kopf(bau);
  schwanz(bau);
  for (const seite of [-1, 1]) {
    bein(bau, seite);
    fluegel(bau, seite);
  }
  const form = new InstancedBufferGeometry();
  for (const name of ["position", "farbeO", "farbeU", "fl"] as const) {
    form.setAttribute(name, new BufferAttribute(Float32Array.from(netz[name]), name === "fl" ? 2 : 3));
  }
  return form;
}
