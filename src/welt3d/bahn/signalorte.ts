// Welche Einfahrsignale um einen Punkt stehen: die der Fahrt dort, wo das Spiel den Zug anhält, und die der übrigen
// Strecken vor ihren Bahnhöfen.
import { holeNetzBahnhof } from "../../welt/gleis/netzindex.ts";
import { halteListe } from "../bahnhof/halte.ts";
import { mitNetzstueckGeometrie } from "../gleis/aufLinie.ts";
import { type Gleispunkt, holeGleisPunkt, linie, SCHRITT } from "../gleis/linie.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { stehtAnStrasse } from "./stangenorte.ts";

/** neben dem eigenen Gleis, vom anderen abgewandt */
const QUER_M = 4.35;
const UEBER_PLANUM_M = 0.15;
const ENDE_FREI_M = 50;
const VOR_DEM_HALT_M = 450;
/** Ein Signal der Fahrt und eins vor demselben Bahnhof so dicht dabei sind dasselbe. */
const DASSELBE_M = 150;
/** Zwei Stücke, die auf demselben Gleis enden, brauchen nur eines. */
const NEBENAN_M = 15;
/** Näher an der Achse einer anderen Strecke stünde es im Gleis. */
const FREI_M = 3.6;
/** So weit weicht ein Signal aus; das der Fahrt nur voraus und kaum, denn vor ihm hält der Zug. */
const WEITER = [10, -10, 20, -20, 40, -40, 60, -60];
const KAUM_WEITER = [5, 10, 15];
/** Im Tunnel hat kein Signal Platz: Es steht vor dem nächsten Portal, wenn es nicht weiter weg ist. */
const PORTAL_HOECHSTENS_M = 250;
const NEBEN_DEM_PORTAL_M = 6;

export interface Signalort {
  /** Schlüssel des Bahnhofs, den es deckt */
  ort: string;
  /** Stand, solange das Spiel nichts gemeldet hat */
  zeigtHalt: boolean;
  x: number;
  y: number;
  z: number;
}

const imTunnel = (s: number): boolean => linie.tunnel[Math.round(s / SCHRITT)] > 0;

/** Lieber am Ausgang, auf den der wartende Zug blickt (`voraus` zeigt dorthin), sonst am Eingang. */
function ausDemTunnel(s: number, voraus: 1 | -1): number {
  if (!imTunnel(s)) return s;
  for (const richtung of [voraus, -voraus]) {
    for (let m = SCHRITT; m <= PORTAL_HOECHSTENS_M; m += SCHRITT) {
      const marke = linie.tunnel[Math.round((s + richtung * m) / SCHRITT)];
      if (marke === undefined) break;
      if (marke === 0) return s + richtung * (m + NEBEN_DEM_PORTAL_M);
    }
  }
  return s;
}

/** Ob dort kein anderes Gleis liegt und keine Straße quert. */
const istFrei = ({ x, z }: Gleispunkt): boolean => weltModell3d.amGleis(x, z).d >= FREI_M && !stehtAnStrasse(x, z);

/** Der Platz oder der gegenüber, sonst ein Stück weiter, so weit es geht; null, wenn alle belegt sind. */
function freierPlatz(s: number, quer: number, weiter: readonly number[]): Gleispunkt | null {
  for (const m of [0, ...weiter]) {
    if (imTunnel(s + m)) continue;
    for (const q of [quer, -quer]) {
      const punkt = holeGleisPunkt(s + m, q);
      if (istFrei(punkt)) return punkt;
    }
  }
  return null;
}

const signalAn = ({ x, z, h }: Gleispunkt, ort: string, zeigtHalt = false): Signalort => ({
  ort,
  zeigtHalt,
  x,
  y: h + UEBER_PLANUM_M,
  z,
});

const hatPlatz = (s: number): boolean => s >= ENDE_FREI_M && s <= weltModell3d.LAENGE - ENDE_FREI_M && !imTunnel(s);

/** Nennt niemand die Signale, steht vor und hinter jedem Halt eines auf Fahrt. */
const ohneAngaben = (): Signalort[] =>
  halteListe.flatMap(({ s }) =>
    [-1, 1]
      .filter((seite) => hatPlatz(s + seite * VOR_DEM_HALT_M))
      .map((seite) => signalAn(holeGleisPunkt(s + seite * VOR_DEM_HALT_M, seite * QUER_M), "")),
  );

function derFahrt(): Signalort[] {
  if (!gegendDaten?.signale) return ohneAngaben();
  const signale: Signalort[] = [];
  for (const { schluessel, beiM, zeigtHalt } of gegendDaten.signale) {
    const s = ausDemTunnel(weltModell3d.spielZuS(beiM), 1);
    // Vor diesem hält der Zug: Es steht auf jeden Fall.
    if (hatPlatz(s))
      signale.push(signalAn(freierPlatz(s, -QUER_M, KAUM_WEITER) ?? holeGleisPunkt(s, -QUER_M), schluessel, zeigtHalt));
  }
  return signale;
}

/** Vor beiden Enden eines Netzstücks, links vom Zug, der dort ankommt. */
function desStuecks(key: string): Signalort[] {
  const stueck = weltModell3d.netzStueck(key);
  if (!stueck) return [];
  const { g } = stueck;
  const signale: Signalort[] = [];
  mitNetzstueckGeometrie(key, () => {
    for (const [ort, vonAnfang] of [
      [g.a, true],
      [g.b, false],
    ] as const) {
      const bahnhof = holeNetzBahnhof(ort);
      if (!bahnhof) continue;
      // Die Angaben des Spiels zählen in seiner Länge des Abschnitts.
      const weg = Math.round(((bahnhof.perronM / 2 + bahnhof.signalVorM) / g.spielLaenge) * g.n);
      if (weg < 1 || weg >= g.n) continue;
      const s = ausDemTunnel((vonAnfang ? weg : g.n - weg) * SCHRITT, vonAnfang ? -1 : 1);
      const platz = freierPlatz(s, vonAnfang ? QUER_M : -QUER_M, WEITER);
      if (platz) signale.push(signalAn(platz, ort));
    }
  });
  return signale;
}

export function sammleSignale(x: number, z: number, weitM: number): Signalort[] {
  const fahrt = derFahrt();
  const gefunden = [...fahrt];
  if (weltModell3d.NETZ_AN) {
    for (const key of weltModell3d.netzIn(x - weitM, z - weitM, x + weitM, z + weitM)) {
      for (const signal of desStuecks(key)) {
        const schonDa = gefunden.some((anderes, k) => {
          const abstand = Math.hypot(anderes.x - signal.x, anderes.z - signal.z);
          return anderes.ort === signal.ort && abstand < (k < fahrt.length ? DASSELBE_M : NEBENAN_M);
        });
        if (!schonDa) gefunden.push(signal);
      }
    }
  }
  return gefunden.filter((signal) => Math.hypot(signal.x - x, signal.z - z) < weitM);
}
