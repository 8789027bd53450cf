// Der Boden am Fuß einer Mauer: Er folgt ihr, denn die Maschen der Kacheln stießen gezackt an sie.
import { hoeheRaster } from "./bodenhoehe.ts";
import { dammMaterial, ERDE } from "./gleisstoffe.ts";
import { linie } from "./linie.ts";
import { extrudiereQuerschnitt, type Querschnittspunkt, richtungBei } from "./querschnitt.ts";

/** So viele Proben nach beiden Seiten gleichen die Zacken aus: eine Masche der Kacheln, schräg genommen. */
const AUSGLEICH = 8;
/** Am Ende der Mauer läuft der Streifen aus. */
const AUSLAUF = 6;
const HOECHSTENS_M = 2;
const UNTER_PLANUM_M = 0.5;
/** Von der Mauer bis dorthin, wo der Streifen unter dem Gras der Kacheln verschwindet. */
const BREIT_M = 4;
const DARUNTER_M = 0.3;
/** Ganz bewachsen wäre er heller als der Hang daneben. */
const GRAS = 0.85;

const STREIFEN: readonly Querschnittspunkt[] = [
  [0, 0, ERDE, -GRAS],
  [0, 0, ERDE, -GRAS],
];

/** Fasst um jeden Wert seine Nachbarn zusammen. */
function ringsum(werte: Float64Array, fasse: (bisher: number, wert: number) => number): Float64Array {
  const ergebnis = new Float64Array(werte.length);
  for (let i = 0; i < werte.length; i++) {
    const bis = Math.min(werte.length - 1, i + AUSGLEICH);
    let k = Math.max(0, i - AUSGLEICH);
    let summe = werte[k];
    while (++k <= bis) summe = fasse(summe, werte[k]);
    ergebnis[i] = summe;
  }
  return ergebnis;
}

const plus = (a: number, b: number) => a + b;

/** Das Höchste ringsum, gemittelt: eine ruhige Linie, die nirgends tiefer liegt. */
function huelle(werte: Float64Array): Float64Array {
  const zahl = ringsum(new Float64Array(werte.length).fill(1), plus);
  return ringsum(ringsum(werte, Math.max), plus).map((summe, i) => summe / zahl[i]);
}

/** `mauerM`: von der Achse zur Mauer, links negativ */
export function* legeMauerfuss(maske: Uint8Array, von: number, bis: number, mauerM: number): Generator<void, void> {
  if (!maske.includes(1)) return;
  const { gx, gz, gh, N } = linie;
  const ab = Math.max(0, von - 2 * AUSGLEICH);
  const weit = Math.min(N, bis + 2 * AUSGLEICH) - ab + 1;
  const aussen = mauerM + Math.sign(mauerM) * BREIT_M;
  const ueberPlanum = (i: number, quer: number) => {
    const [tx, tz] = richtungBei(i);
    return hoeheRaster(gx[i] - tz * quer, gz[i] + tx * quer) - gh[i];
  };
  const boden = Float64Array.from({ length: weit }, (_, k) => Math.min(-UNTER_PLANUM_M, ueberPlanum(ab + k, mauerM)));
  const linieAmFuss = huelle(boden);
  yield;
  const bisZumEnde = (i: number) => {
    for (let k = 1; k < AUSLAUF; k++) if ((i - k >= von && !maske[i - k]) || (i + k <= bis && !maske[i + k])) return k;
    return AUSLAUF;
  };
  extrudiereQuerschnitt(STREIFEN, dammMaterial, maske, von, bis, 0, false, (i) => {
    if (!maske[i]) return undefined;
    const hier = boden[i - ab];
    const gehoben = (Math.min(HOECHSTENS_M, linieAmFuss[i - ab] - hier) * (bisZumEnde(i) - 1)) / (AUSLAUF - 1);
    return [
      [mauerM, hier + gehoben],
      [aussen, ueberPlanum(i, aussen) - DARUNTER_M],
    ];
  });
}
