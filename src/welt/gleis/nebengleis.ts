// Verschiedene Linien, die sich ein Stück weit überlagern. Der Verlauf zeichnet sie knapp nebeneinander und in
// verschiedener Höhe; dann begrübe der Damm der oberen die Schienen der unteren. Jede richtet sich nach denen, die ihr
// vorgehen: Dicht daneben liegt sie auf demselben Gleis, sonst auf gleicher Höhe.
import { glatt } from "../glatt.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { kannSteigen } from "./hoehenausgleich.ts";
import { laeufeNeben, type Nachbarlauf, PARALLEL_COS } from "./nachbarlauf.ts";

/** Näher liegen keine zwei Linien nebeneinander: es ist dieselbe. */
const GEMEINSAM_M = 7;
const BERUEHRT_M = 0.3;
/** Was weniger auseinander liegt, kreuzt sich dicht am Bahnhof auf einer Höhe; sonst führt eine Brücke darüber. */
const EBEN_BIS_M = 2.6;
const BRUECKE_M = 5.4;
/** So lang sind die Rampen einer Brücke; sie muss das Gleis bis zu seinen Enden wieder los sein. */
const RAMPE_M = 320;
/** Wo die untere Linie endet, gabeln sich Gleise: Darüber steht kein Bogen. */
const WEICHEN_M = 70;
/** Steigt eine Linie so weit über die andere, geht sie ihren eigenen Weg. */
const UEBEREINANDER_M = 9;
/** Weiter auseinander darf das obere Bett über dem unteren liegen, so steil wie seine Böschung. */
const BETT_M = 7.5;
const BOESCHUNG = 0.6;
/** Meter je Probe */
const FOLGT_M = 0.02;
const EINLAUF_PROBEN = 60;

/** Wo der Lauf dasselbe Gleis meint, liegt es auch darauf; an beiden Enden läuft es weich ein. */
function legeZusammen(g: Netzgleisform, { von, x, z, abstand }: Nachbarlauf, belegt: Uint8Array): void {
  const eigen = (i: number) => abstand[i] > GEMEINSAM_M || belegt[von + i] === 1;
  let a = 0;
  let b = abstand.length - 1;
  while (a < b && eigen(a)) a++;
  while (b > a && eigen(b)) b--;
  if (b - a < 2 * EINLAUF_PROBEN || belegt.subarray(von + a, von + b).includes(1)) return;
  for (let i = a; i <= b; i++) {
    // Am gemeinsamen Ort liegen beide schon aufeinander.
    const hinein = abstand[a] < BERUEHRT_M ? 1 : glatt(0, EINLAUF_PROBEN, i - a);
    const hinaus = abstand[b] < BERUEHRT_M ? 1 : glatt(0, EINLAUF_PROBEN, b - i);
    const k = von + i;
    g.x[k] += (x[i] - g.x[k]) * hinein * hinaus;
    g.z[k] += (z[i] - g.z[k]) * hinein * hinaus;
    belegt[k] = 1;
  }
}

/** Neben dem Bett des anderen darf ein Unterschied bleiben; er wächst nicht schneller, als das Gleis folgen kann. */
function ueberBoeschungen(hoeher: readonly number[], abstand: readonly number[]): number[] {
  const fehlt = hoeher.map((wert, i) => {
    const weit = Math.abs(wert);
    return weit < UEBEREINANDER_M ? weit - BOESCHUNG * Math.max(0, abstand[i] - BETT_M) : 0;
  });
  for (let i = 1; i < fehlt.length; i++) fehlt[i] = Math.max(fehlt[i], fehlt[i - 1] - FOLGT_M);
  for (let i = fehlt.length - 2; i >= 0; i--) fehlt[i] = Math.max(fehlt[i], fehlt[i + 1] - FOLGT_M);
  return hoeher.map((wert, i) => (fehlt[i] > 0 ? Math.sign(wert) * Math.min(Math.abs(wert), fehlt[i]) : NaN));
}

const laeuftDaneben = ({ cos }: Nachbarlauf) => cos.filter((wert) => wert > PARALLEL_COS).length > cos.length / 2;

/** Wo der Lauf dem anderen Gleis am nächsten kommt. */
const naechsteStelle = ({ abstand }: Nachbarlauf) => abstand.indexOf(Math.min(...abstand));

function hatPlatzFuerBruecke(g: Netzgleisform, f: Netzgleisform, { x, z, abstand }: Nachbarlauf, i: number): boolean {
  const fern = (gleis: Netzgleisform, weitM: number) =>
    [0, gleis.n].every((k) => Math.hypot(gleis.x[k] - x[i], gleis.z[k] - z[i]) >= weitM);
  return abstand[i] < g.schritt && fern(g, RAMPE_M) && fern(f, WEICHEN_M);
}

/** Um wie viel jede Probe des Laufs steigen muss. */
function fehlendeHoehen(g: Netzgleisform, f: Netzgleisform, lauf: Nachbarlauf): number[] {
  const hoeher = lauf.h.map((wert, i) => wert - g.h[lauf.von + i]);
  if (laeuftDaneben(lauf)) return ueberBoeschungen(hoeher, lauf.abstand);
  const kreuzung = naechsteStelle(lauf);
  const mitte = hoeher[kreuzung];
  const weit = Math.abs(mitte);
  if (weit >= BRUECKE_M) return hoeher.map(() => 0);
  const eben = weit <= EBEN_BIS_M;
  if (eben && !hatPlatzFuerBruecke(g, f, lauf, kreuzung)) return hoeher;
  return hoeher.map(() => mitte + (eben || mitte < 0 ? BRUECKE_M : -BRUECKE_M));
}

/** Ob sich zwei Linien fast auf einer Höhe kreuzen, wo eine Brücke Platz hat. */
export function brauchenBruecke(g: Netzgleisform, f: Netzgleisform): boolean {
  for (const lauf of laeufeNeben(g, f)) {
    const kreuzung = naechsteStelle(lauf);
    const hoeher = lauf.h[kreuzung] - g.h[lauf.von + kreuzung];
    if (!laeuftDaneben(lauf) && Math.abs(hoeher) <= EBEN_BIS_M && hatPlatzFuerBruecke(g, f, lauf, kreuzung))
      return true;
  }
  return false;
}

/**
 * Liegt das Gleis gleich neben einer neuen Brücke fest, reicht ihre Rampe nicht, und es bliebe auf halber Höhe im
 * Schotter des anderen: Dann kreuzen sie sich eben, wenn wenigstens das geht.
 */
function kreuzeEben(g: Netzgleisform, lauf: Nachbarlauf, fest: Float64Array): void {
  const kreuzung = lauf.von + naechsteStelle(lauf);
  if (fest[kreuzung] === 0 || kannSteigen(g.h, fest, kreuzung)) return;
  const bruecke = fest.slice(lauf.von, lauf.von + lauf.h.length);
  for (const [i, h] of lauf.h.entries()) fest[lauf.von + i] = h - g.h[lauf.von + i];
  if (Math.abs(fest[kreuzung]) > EBEN_BIS_M && !kannSteigen(g.h, fest, kreuzung)) fest.set(bruecke, lauf.von);
}

/** Trägt in `fest` ein, um wie viel das Gleis neben den früheren steigen muss, wo dort noch nichts steht. */
export function richteNachNachbarn(g: Netzgleisform, fruehere: readonly Netzgleisform[], fest: Float64Array): void {
  const belegt = new Uint8Array(g.n + 1);
  for (const f of fruehere) for (const lauf of [...laeufeNeben(g, f)]) legeZusammen(g, lauf, belegt);
  const kreuzungen: Nachbarlauf[] = [];
  /** Abstand des Gleises, nach dem sich die Probe schon richtet */
  const naechster = fest.map((hub) => (Number.isNaN(hub) ? Infinity : 0));
  for (const f of fruehere) {
    for (const lauf of laeufeNeben(g, f)) {
      if (!laeuftDaneben(lauf) && Number.isNaN(fest[lauf.von + naechsteStelle(lauf)])) kreuzungen.push(lauf);
      for (const [i, wert] of fehlendeHoehen(g, f, lauf).entries()) {
        const k = lauf.von + i;
        if (Number.isNaN(wert) || lauf.abstand[i] >= naechster[k]) continue;
        fest[k] = wert;
        naechster[k] = lauf.abstand[i];
      }
    }
  }
  for (const lauf of kreuzungen) kreuzeEben(g, lauf, fest);
}
