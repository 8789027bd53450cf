// Wo das Bett einer Linie die Schienen einer anderen zudeckt.
import { erzeugeAbbildung, type Punkt } from "../../src/welt/gegend/projektion.ts";
import { kastenUm, trifft, WINKEL_MIN } from "../../src/welt/gleis/boegen.ts";
import { brauchenBruecke } from "../../src/welt/gleis/nebengleis.ts";
import { holeNetzgleisform } from "../../src/welt/gleis/netzgleis.ts";
import { abschnitteImKasten, gehtVor, holeAbschnitt, verlaufskasten } from "../../src/welt/gleis/netzindex.ts";
import { Segmentraster } from "../../src/welt/gleis/segmentraster.ts";
import type { Netzgleisform } from "../../src/welt/welttypen.ts";

/** Eine Ebene für alles: Gegenden unterscheiden sich nur um Drehung und Verschiebung. */
const { zuLage } = erzeugeAbbildung();

const SCHRITT_M = 2;
const SCHIENEN_QUER_M = [-2.5, -1, 1, 2.5];
const SCHIENENOBERKANTE_M = 0.55;
const REICHT_M = 13;
/** Höher oben ist es eine Brücke, der Länge nach erst ein eigener Hang. */
const BRUECKE_AB_M = { quer: 5, laengs: 9 };
/** Steiler kreuzen sich zwei Linien auf einem Bogen. */
const LAENGS_COS = Math.cos(Math.asin(WINKEL_MIN));
const GRAD_RAND = 0.0003;

/** Oberkante von Schotter und Böschung über dem Planum, so weit neben der Achse. */
function bettBei(quer: number): number {
  if (quer <= 3.6) return 0.26;
  if (quer <= 4.85) return (0.25 * (4.85 - quer)) / 1.2;
  return quer <= 10.85 ? (-(quer - 4.85) * 2) / 3 : -Infinity;
}

/** Ob ein Gleis mit dieser Richtung dort unter dem anderen verschwindet. */
function deckt(oben: Netzgleisform, raster: Segmentraster, [x, z]: Punkt, [tx, tz]: Punkt, planum: number): boolean {
  return raster.ringsum(x, z, (j) => {
    if (oben.tunnel[j]) return false;
    const ux = oben.x[j + 1] - oben.x[j];
    const uz = oben.z[j + 1] - oben.z[j];
    const l = Math.hypot(ux, uz) || 1;
    const t = ((x - oben.x[j]) * ux + (z - oben.z[j]) * uz) / (l * l);
    if (t < 0 || t > 1) return false;
    const quer = Math.abs((z - oben.z[j]) * ux - (x - oben.x[j]) * uz) / l;
    const hoeher = oben.h[j] + (oben.h[j + 1] - oben.h[j]) * t - planum;
    const laengs = Math.abs(ux * tx + uz * tz) / l > LAENGS_COS;
    return hoeher < BRUECKE_AB_M[laengs ? "laengs" : "quer"] && hoeher + bettBei(quer) > SCHIENENOBERKANTE_M;
  });
}

/** Wie viele Meter Schienen des einen unter dem Bett des anderen liegen. */
export function verdeckteMeter(unten: Netzgleisform, oben: Netzgleisform): number {
  const [x0, z0, x1, z1] = kastenUm(unten.x, unten.z);
  const weit = [x0 - REICHT_M, z0 - REICHT_M, x1 + REICHT_M, z1 + REICHT_M] as const;
  if (!trifft(kastenUm(oben.x, oben.z), ...weit)) return 0;
  const raster = new Segmentraster(oben.x, oben.z, REICHT_M, [...weit]);
  let meter = 0;
  for (let k = 0; k < unten.n; k++) {
    if (unten.tunnel[k]) continue;
    const [ux, uz] = [unten.x[k + 1] - unten.x[k], unten.z[k + 1] - unten.z[k]];
    const l = Math.hypot(ux, uz) || 1;
    const [tx, tz] = [ux / l, uz / l];
    const bei = (quer: number): Punkt => [unten.x[k] - tz * quer, unten.z[k] + tx * quer];
    if (SCHIENEN_QUER_M.some((quer) => deckt(oben, raster, bei(quer), [tx, tz], unten.h[k]))) meter += SCHRITT_M;
  }
  return meter;
}

/** Abschnitte, deren Bett dieses Gleis erreichen kann. */
export function angrenzende(key: string): string[] {
  const kasten = verlaufskasten(key);
  if (!kasten) return [];
  const [west, sued, ost, nord] = kasten;
  return abschnitteImKasten(west - GRAD_RAND, sued - GRAD_RAND, ost + GRAD_RAND, nord + GRAD_RAND).filter(
    (anderer) => anderer !== key,
  );
}

/** Je Abschnitt, der Schienen dieses Abschnitts zudeckt, die Meter. */
export function begrabeneMeter(key: string): Map<string, number> {
  const gefunden = new Map<string, number>();
  const unten = holeNetzgleisform(zuLage, key);
  if (!unten) return gefunden;
  for (const anderer of angrenzende(key)) {
    const oben = holeNetzgleisform(zuLage, anderer);
    const meter = oben ? verdeckteMeter(unten, oben) : 0;
    if (meter > 0) gefunden.set(anderer, meter);
  }
  return gefunden;
}

/** Abschnitte, die diesen ohne Brücke kreuzen, obwohl dort eine Platz hätte. */
export function ebenGekreuzte(key: string): string[] {
  const g = holeNetzgleisform(zuLage, key);
  return angrenzende(key).filter((anderer) => {
    const f = g && gehtVor(anderer, key) && !holeAbschnitt(anderer)?.variante && holeNetzgleisform(zuLage, anderer);
    return f && brauchenBruecke(g, f);
  });
}
