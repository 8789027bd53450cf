// Welche Linien zur Seite rücken, weil sie am selben Hang auf verschiedener Höhe liegen. Ob das besser ist als ein
// gemeinsames Gleis, zeigt nur der Versuch: Wo sich drei Linien durcheinanderschlingen, läge danach eine über der anderen.
import { erzeugeAbbildung } from "../../src/welt/gegend/projektion.ts";
import hangbahnen from "../../src/welt/gleis/hangbahnen.json" with { type: "json" };
import nebengleise from "../../src/welt/gleis/nebengleise.json" with { type: "json" };
import { holeNetzgleisform } from "../../src/welt/gleis/netzgleis.ts";
import { baueNetzgleisform } from "../../src/welt/gleis/netzgleisform.ts";
import { gehtVor, holeAbschnitt } from "../../src/welt/gleis/netzindex.ts";
import type { Netzgleisform } from "../../src/welt/welttypen.ts";
import { abschnitte, datenSchluessel } from "../../src/zug/netz/netz.ts";
import { angrenzende, verdeckteMeter } from "./begraben.ts";

const HANG = hangbahnen as Record<string, string[]>;
/** So viel Höhe holt eine Linie unterwegs unmerklich auf. */
const VERTRAEGLICH_M = 3;
/** Kurz hinter der Trennung ist der Höhenfehler am größten; weiter sind beide dort noch nicht auseinander. */
const GETRENNT_M = 40;
/** So viele begrabene Meter wiegt ein Meter falscher Höhe auf. */
const METER_JE_HOEHE = 4;

/** Die Probe, an der das Gleis am weitesten von der Höhe der Daten abkommt, und wie weit. */
function weitesteAbweichung(g: Netzgleisform): [probe: number, meter: number] {
  const eigen = baueNetzgleisform(g.key, g.x, g.z, g.laenge);
  const abweichung = eigen.h.map((h, k) => Math.abs(h - g.h[k]));
  const weiteste = abweichung.reduce((a, b) => Math.max(a, b));
  return [abweichung.indexOf(weiteste), weiteste];
}

/** Was an diesem Abschnitt nicht stimmt; kleiner ist besser. */
function fehler(key: string): number {
  // Eine neue Abbildung, weil sich die Gleise jeder merken.
  const { zuLage } = erzeugeAbbildung();
  const g = holeNetzgleisform(zuLage, key)!;
  let verdeckt = 0;
  for (const anderer of angrenzende(key)) {
    const f = holeNetzgleisform(zuLage, anderer);
    if (f) verdeckt += verdeckteMeter(g, f) + verdeckteMeter(f, g);
  }
  return verdeckt + METER_JE_HOEHE * weitesteAbweichung(g)[1];
}

function mitGleicherSpur(key: string): string[] {
  const { zuLage } = erzeugeAbbildung();
  const g = holeNetzgleisform(zuLage, key)!;
  const [k, meter] = weitesteAbweichung(g);
  if (meter <= VERTRAEGLICH_M) {
    // Weit übereinander behält jede ihre Höhe; verschüttet die obere dann die untere, hilft auch nur Abstand.
    return ((nebengleise as Record<string, string[]>)[key] ?? []).filter((anderer) => {
      const f = holeNetzgleisform(zuLage, anderer);
      return f && verdeckteMeter(g, f) + verdeckteMeter(f, g) > 0;
    });
  }
  return angrenzende(key).filter((anderer) => {
    if (!gehtVor(anderer, key) || holeAbschnitt(anderer)?.variante) return false;
    const f = holeNetzgleisform(zuLage, anderer);
    return f?.x.some((x, j) => Math.hypot(x - g.x[k], f.z[j] - g.z[k]) < GETRENNT_M);
  });
}

/** Die frühere Tafel zählt nicht: Jeder Abschnitt wird neu versucht, die vorgehenden zuerst. */
export function findeHangbahnen(): Record<string, string[]> {
  for (const key of Object.keys(HANG)) delete HANG[key];
  const keys = [...new Set(abschnitte.map(datenSchluessel))].filter((key) => !holeAbschnitt(key)?.variante);
  for (const key of keys.sort((a, b) => (gehtVor(a, b) ? -1 : 1))) {
    const daneben = mitGleicherSpur(key);
    if (daneben.length === 0) continue;
    const vorher = fehler(key);
    HANG[key] = daneben;
    if (fehler(key) >= vorher) delete HANG[key];
  }
  return HANG;
}
