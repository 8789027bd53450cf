// Macht aus dem groben Verlauf eines Abschnitts ein Gleis ohne Ecken: Punkte im Abstand von 10 m werden weich
// gemittelt, zu enge Bögen weiten sich, und an beiden Enden läuft die Linie genau in die Richtung ihres Ortes.
import type { Punkt } from "../gegend/projektion.ts";
import { schliesseAn } from "./anschlussbogen.ts";

export const PROBE_M = 10;

/** Streuung des Mittels in Proben: eine Ecke von 20° wird damit ein Bogen von rund 300 m Halbmesser. */
const MITTEL_PROBEN = 4.5;
const GLOCKE = Float64Array.from({ length: 14 }, (_, k) => Math.exp(-((k / MITTEL_PROBEN) ** 2) / 2));
const GEWICHT = GLOCKE.subarray(1).reduce((summe, wert) => summe + 2 * wert, 1);
/** So weit vom Ende darf die Linie einschwenken. */
const EINSCHWENKEN_PROBEN = 24;
/** So weit reicht die Richtung, in der eine Linie ihren Ort verlässt. */
const ABGANG_PROBEN = 6;
/** Schräger zu ihrem Ort schwenkt keine Linie ein, dort braucht sie einen eigenen Anschluss. */
const SCHRAEG_COS = Math.cos((35 * Math.PI) / 180);
/** In engeren Bögen stünde ein Zug um die Ecke. */
const ENG_M = 100;
const GAENGE_HOECHSTENS = 60;
const RUNDEN_JE_GANG = 12;
/** Bögen werden auch neben ihrer engsten Stelle weiter, sonst wandert die Ecke nur. */
const SAUM_PROBEN = 12;

const KEHRT_UM = Math.cos((120 * Math.PI) / 180);
const KNICKT_AB = Math.cos((60 * Math.PI) / 180);
const KURZ_M = 60;

/** Nimmt Punkte weg, an denen der Verlauf umkehrt: kein Zug fährt 30 m über den Bahnhof hinaus und zurück. */
export function ohneHaken(punkte: readonly Punkt[]): Punkt[] {
  const rest = punkte.slice();
  for (let i = 1; i < rest.length - 1; ) {
    const [ax, az] = [rest[i][0] - rest[i - 1][0], rest[i][1] - rest[i - 1][1]];
    const [bx, bz] = [rest[i + 1][0] - rest[i][0], rest[i + 1][1] - rest[i][1]];
    const a = Math.hypot(ax, az);
    const b = Math.hypot(bx, bz);
    const cos = (ax * bx + az * bz) / (a * b || 1);
    if (cos > (Math.min(a, b) < KURZ_M ? KNICKT_AB : KEHRT_UM)) i++;
    else {
      rest.splice(i, 1);
      if (i > 1) i--;
    }
  }
  return rest;
}

/** Gewichtetes Mittel über die Nachbarn; vor dem ersten und nach dem letzten Punkt geht es geradeaus weiter. */
function mittle(werte: Float64Array, vorn: number, hinten: number): Float64Array {
  const letzter = werte.length - 1;
  const rand = GLOCKE.length - 1;
  const weiter = new Float64Array(werte.length + 2 * rand);
  weiter.set(werte, rand);
  for (let k = 1; k <= rand; k++) {
    weiter[rand - k] = werte[0] + vorn * PROBE_M * -k;
    weiter[rand + letzter + k] = werte[letzter] - hinten * PROBE_M * k;
  }
  const mittel = new Float64Array(werte.length);
  for (let i = 0; i <= letzter; i++) {
    let summe = werte[i];
    for (let k = 1; k <= rand; k++) summe += GLOCKE[k] * (weiter[rand + i - k] + weiter[rand + i + k]);
    mittel[i] = summe / GEWICHT;
  }
  return mittel;
}

/** Weitet Bögen unter dem Halbmesser, ohne den Rest der Linie zu bewegen. */
function weiteBoegen(x: Float64Array, z: Float64Array, halbmesser: number): void {
  const n = x.length;
  const gewicht = new Float64Array(n);
  for (let gang = 0; gang < GAENGE_HOECHSTENS; gang++) {
    gewicht.fill(0);
    let eng = false;
    for (let i = 2; i < n - 2; i++) {
      const ax = x[i] - x[i - 2];
      const az = z[i] - z[i - 2];
      const bx = x[i + 2] - x[i];
      const bz = z[i + 2] - z[i];
      const quer = ax * bz - az * bx;
      const laengs = ax * bx + az * bz;
      // Fast überall liegt das Gleis klar weit genug; Winkel und Längen braucht es erst im Zweifel.
      if (laengs > 0 && (quer * halbmesser) ** 2 < 0.99 * laengs ** 3) continue;
      const bogen = Math.abs(Math.atan2(quer, laengs));
      if (bogen * halbmesser <= (Math.hypot(ax, az) + Math.hypot(bx, bz)) / 2) continue;
      eng = true;
      for (let k = Math.max(1, i - SAUM_PROBEN); k <= Math.min(n - 2, i + SAUM_PROBEN); k++) {
        gewicht[k] = Math.max(gewicht[k], 1 - Math.abs(k - i) / (SAUM_PROBEN + 1));
      }
    }
    if (!eng) return;
    for (let runde = 0; runde < RUNDEN_JE_GANG; runde++) {
      for (let i = 1; i < n - 1; i++) {
        if (gewicht[i] === 0) continue;
        x[i] += ((x[i - 1] + x[i + 1]) / 2 - x[i]) * 0.5 * gewicht[i];
        z[i] += ((z[i - 1] + z[i + 1]) / 2 - z[i]) * 0.5 * gewicht[i];
      }
    }
  }
}

/** Führt das vordere Ende an seinen Ort und in seine Richtung; `von` 0 und `schritt` 1 oder letzter Punkt und −1. */
function schwenkeEin(x: Float64Array, z: Float64Array, von: number, schritt: 1 | -1, ort: Punkt, richtung: Punkt) {
  const weit = Math.min(EINSCHWENKEN_PROBEN, (x.length - 1) >> 1);
  const versatz = [ort[0] - x[von], ort[1] - z[von]];
  for (let k = 0; k < weit; k++) {
    const u = k / weit;
    const anteil = (1 + 2 * u) * (1 - u) ** 2;
    x[von + k * schritt] += versatz[0] * anteil;
    z[von + k * schritt] += versatz[1] * anteil;
  }
  const naechster = von + schritt;
  const l = Math.hypot(x[naechster] - ort[0], z[naechster] - ort[1]) || 1;
  const dx = richtung[0] - (x[naechster] - ort[0]) / l;
  const dz = richtung[1] - (z[naechster] - ort[1]) / l;
  const f = 1 / (1 - 1 / weit) ** 2;
  for (let k = 1; k < weit; k++) {
    const weg = k * l * (1 - k / weit) ** 2 * f;
    x[von + k * schritt] += dx * weg;
    z[von + k * schritt] += dz * weg;
  }
}

/** Halbmesser um den Punkt i in m. */
function halbmesserBei(x: Float64Array, z: Float64Array, i: number): number {
  const [ax, az] = [x[i] - x[i - 1], z[i] - z[i - 1]];
  const [bx, bz] = [x[i + 1] - x[i], z[i + 1] - z[i]];
  const winkel = Math.abs(Math.atan2(ax * bz - az * bx, ax * bx + az * bz));
  return (Math.hypot(ax, az) + Math.hypot(bx, bz)) / 2 / (winkel || 1e-9);
}

/** Die letzte Stelle nahe dem Ende, an der das Gleis für einen Zug zu eng liegt; 0, wo es weit genug ist. */
function engeStelleAb(x: Float64Array, z: Float64Array, von: number, schritt: 1 | -1): number {
  for (let k = Math.min(EINSCHWENKEN_PROBEN, (x.length - 1) >> 1) - 1; k > 0; k--) {
    if (halbmesserBei(x, z, von + k * schritt) < ENG_M) return k;
  }
  return 0;
}

/** Die Richtung, in der eine Reihe beginnt, wenn sie schräg zur gewünschten liegt; sonst diese. */
function einschwenkRichtung(x: Float64Array, z: Float64Array, von: number, schritt: 1 | -1, ziel: Punkt): Punkt {
  const k = von + Math.min(ABGANG_PROBEN, x.length - 1) * schritt;
  const l = Math.hypot(x[k] - x[von], z[k] - z[von]) || 1;
  const eigene: Punkt = [(x[k] - x[von]) / l, (z[k] - z[von]) / l];
  return eigene[0] * ziel[0] + eigene[1] * ziel[1] < SCHRAEG_COS ? eigene : ziel;
}

/** Glättet eine Reihe; die Richtungen zeigen an beiden Enden in den Abschnitt hinein. */
export function glaetteGleis(
  roh: readonly [x: Float64Array, z: Float64Array],
  vorn: Punkt,
  hinten: Punkt,
  halbmesser: number,
): [x: Float64Array, z: Float64Array] {
  const [x0, z0] = roh;
  const letzter = x0.length - 1;
  const ab = einschwenkRichtung(x0, z0, 0, 1, vorn);
  const an = einschwenkRichtung(x0, z0, letzter, -1, hinten);
  const x = mittle(x0, ab[0], an[0]);
  const z = mittle(z0, ab[1], an[1]);
  const fuehre = () => {
    schwenkeEin(x, z, 0, 1, [x0[0], z0[0]], ab);
    schwenkeEin(x, z, letzter, -1, [x0[letzter], z0[letzter]], an);
  };
  fuehre();
  weiteBoegen(x, z, halbmesser);
  fuehre();
  const [engVorn, engHinten] = [engeStelleAb(x, z, 0, 1), engeStelleAb(x, z, letzter, -1)];
  const [ohneVorn, ohneHinten] = [engVorn === 0 && ab === vorn, engHinten === 0 && an === hinten];
  // Ein einzelner Anschluss darf fast den ganzen Abschnitt brauchen.
  const weit = Math.floor(letzter * (ohneVorn || ohneHinten ? 0.8 : 0.45));
  if (!ohneVorn) schliesseAn(x, z, 0, 1, vorn, [engVorn + 1, weit]);
  if (!ohneHinten) schliesseAn(x, z, letzter, -1, hinten, [engHinten + 1, weit]);
  return [x, z];
}
