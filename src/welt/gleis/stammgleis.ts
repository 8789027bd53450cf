// Wo zwei Abschnitte ihren Ort auf demselben Gleis verlassen, zeichnet der Verlauf zwei Linien knapp nebeneinander und
// in verschiedener Höhe. Der spätere dem Schlüssel nach legt sich auf den früheren, bis sich beide wirklich trennen.
import { glatt } from "../glatt.ts";
import type { Netzgleisform } from "../welttypen.ts";

/** Näher liegen keine zwei Linien: es ist dieselbe. Der Verlauf schwankt dabei, erst weiter weg ist sie zu Ende. */
const GEMEINSAM_M = 7;
const GETRENNT_M = 13;
const TRENNUNG_PROBEN = 60;
const MINDESTENS_PROBEN = 20;

/** Punkte und Höhen des Stammes zu den ersten Proben des anderen Gleises; der Stamm zählt ab dem gemeinsamen Ort. */
interface Gemeinsam {
  zahl: number;
  x: number[];
  z: number[];
  h: number[];
}

function folge(g: Netzgleisform, vorn: boolean, stamm: Netzgleisform, stammVorn: boolean): Gemeinsam {
  const bei = (form: Netzgleisform, anfang: boolean, i: number) => (anfang ? i : form.n - i);
  const gemeinsam: Gemeinsam = { zahl: 0, x: [], z: [], h: [] };
  let j = 0;
  for (let i = 0; i <= g.n; i++) {
    const k = bei(g, vorn, i);
    const [px, pz] = [g.x[k], g.z[k]];
    const abstand2 = (q: number) => {
      const s = bei(stamm, stammVorn, q);
      return (stamm.x[s] - px) ** 2 + (stamm.z[s] - pz) ** 2;
    };
    while (j < stamm.n - 1 && abstand2(j + 1) < abstand2(j)) j++;
    const a = bei(stamm, stammVorn, Math.max(0, j - 1));
    const b = bei(stamm, stammVorn, j + 1);
    const [ux, uz] = [stamm.x[b] - stamm.x[a], stamm.z[b] - stamm.z[a]];
    const t = ((px - stamm.x[a]) * ux + (pz - stamm.z[a]) * uz) / (ux * ux + uz * uz || 1);
    const mitte = bei(stamm, stammVorn, j);
    // Zwei Geradenstücke um die nächste Probe: der Punkt soll genau auf dem Gleis liegen, nicht nur nahe.
    const halb = t < 0.5 && j > 0;
    const [von, nach] = halb ? [a, mitte] : [mitte, b];
    const u = Math.min(1, Math.max(0, halb ? 2 * t : j > 0 ? 2 * t - 1 : t));
    const x = stamm.x[von] + (stamm.x[nach] - stamm.x[von]) * u;
    const z = stamm.z[von] + (stamm.z[nach] - stamm.z[von]) * u;
    const abstand = Math.hypot(x - px, z - pz);
    if (abstand > GETRENNT_M || j >= stamm.n - 1) break;
    gemeinsam.x.push(x);
    gemeinsam.z.push(z);
    gemeinsam.h.push(stamm.h[von] + (stamm.h[nach] - stamm.h[von]) * u);
    if (abstand <= GEMEINSAM_M) gemeinsam.zahl = i + 1;
  }
  return gemeinsam;
}

/**
 * Legt ein Ende des Gleises auf den Stamm, mit dem es am weitesten gemeinsam läuft; `fest` nennt danach, um wie viel
 * jede Probe dort steigen muss.
 */
export function legeAufStamm(
  g: Netzgleisform,
  ort: string,
  staemme: readonly Netzgleisform[],
  fest: Float64Array,
): void {
  const vorn = g.a === ort;
  let bester: Gemeinsam | undefined;
  for (const stamm of staemme) {
    const gemeinsam = folge(g, vorn, stamm, stamm.a === ort);
    if (gemeinsam.zahl > (bester?.zahl ?? MINDESTENS_PROBEN)) bester = gemeinsam;
  }
  if (!bester) return;
  const { zahl, x, z, h } = bester;
  const letzte = Math.min(zahl - 1, Math.floor(g.n * 0.6));
  for (let i = 0; i <= letzte; i++) {
    const k = vorn ? i : g.n - i;
    const anteil = 1 - glatt(Math.max(0, letzte - TRENNUNG_PROBEN), letzte, i);
    g.x[k] += (x[i] - g.x[k]) * anteil;
    g.z[k] += (z[i] - g.z[k]) * anteil;
    fest[k] = h[i] - g.h[k];
  }
}
