// Wie viel Nebel und Auftrieb ein Gemisch aus Dampf, Rauchgas und Luft bei jeder Verdünnung hat.
import { MathUtils } from "three";

const { clamp } = MathUtils;

export const LUFTDRUCK_PA = 101325;
export const GASKONSTANTE_LUFT = 287.05;
const GASKONSTANTE_DAMPF = 461.5;
export const NULL_GRAD_K = 273.15;
/** kJ je kg und Grad */
const WAERME = { luft: 1.005, gas: 1.05, dampf: 1.86, wasser: 4.19 };
const VERDAMPFUNG_KJ = 2501;
const SIEDEWASSER_KJ = 419;
export const RAUCHGAS_JE_KG_KOHLE = 16;
const WASSER_IM_RAUCHGAS = 0.45 / RAUCHGAS_JE_KG_KOHLE;

/** Von 0,1 bis 100 000 kg Luft je kg Dampf, gleichmäßig im Logarithmus */
const STUFEN = 96;
const STUFEN_JE_ZEHNER = (STUFEN - 1) / 6;
/**
 * Halves a span of a few hundred degrees down to far less than a millionth of a degree.
 */
const HALBIERUNGEN = 36;

/**
 * Saturation pressure over water in pascals, by the Magnus formula.
 */
const dampfdruck = (tempC: number) => 610.94 * Math.exp((17.625 * tempC) / (tempC + 243.04));
const dampfKJ = (tempC: number) => VERDAMPFUNG_KJ + WAERME.dampf * tempC;

/** kg Dampf, die ein kg trockener Luft höchstens hält */
function saettigung(tempC: number): number {
  const druck = dampfdruck(tempC);
  // Near boiling the divisor runs towards zero; from there on the air counts as able to hold any
  // amount. At 20 degrees it is about 0.0147 kg.
  return druck < 0.95 * LUFTDRUCK_PA ? (0.622 * druck) / (LUFTDRUCK_PA - druck) : 1e6;
}

/**
 * Finds the temperature at which the mixture holds exactly kJ. Heat content rises with
 * temperature, so halving the interval is enough; at each trial the water beyond saturation counts
 * as liquid. The result never leaves the range from -50 to hoechstensC.
 */
function mischtemperatur(trockenKg: number, wasserKg: number, kJ: number, hoechstensC: number): number {
  let unten = -50;
  let oben = hoechstensC;
  for (let k = 0; k < HALBIERUNGEN; k++) {
    const t = (unten + oben) / 2;
    const dampf = Math.min(wasserKg, trockenKg * saettigung(t));
    if (trockenKg * WAERME.luft * t + dampf * dampfKJ(t) + (wasserKg - dampf) * WAERME.wasser * t > kJ) oben = t;
    else unten = t;
  }
  return (unten + oben) / 2;
}

/**
 * Dilution 0.1 is step 0, and 20 lies at (1.301 + 1) * 15.83 = 36.4. The lower limit keeps the
 * logarithm of 0 out.
 */
const freieStufe = (verduennung: number) => (Math.log10(Math.max(1e-6, verduennung)) + 1) * STUFEN_JE_ZEHNER;
/**
 * Stays just below the last step, so that lies can still read the entry i + 1; an infinite
 * dilution lands there too.
 */
const inDerTafel = (stufe: number) => Math.min(STUFEN - 1.0001, Math.max(0, stufe));

function lies(werte: Float64Array, stufe: number): number {
  const s = inDerTafel(stufe);
  const i = s | 0;
  return werte[i] + (werte[i + 1] - werte[i]) * (s - i);
}

export class DampfTafel {
  /** kg Tröpfchen je kg Dampf */
  readonly nebel = new Float64Array(STUFEN);
  /** m³ je kg Dampf, die das Gemisch mehr einnimmt als gleich schwere Luft */
  readonly auftrieb = new Float64Array(STUFEN);
  rhoLuft = 1.25;
  /** dasselbe für Rauchgas allein */
  auftriebGas = 0.8;
  /** die stärkste Verdünnung, bei der noch Nebel steht */
  nGrenze = 0;
  /**
   * NaN fails every comparison, so the first stelle is sure to calculate. Until then both tables
   * hold zeros.
   */
  tempC = Number.NaN;
  feuchte = Number.NaN;
  gas = Number.NaN;
  gasC = Number.NaN;

  constructor(
    public hDampf = 2676,
    public nass = 0.07,
  ) {}

  dampfArt(kJ: number, nass: number): void {
    // Forgetting the temperature is enough to make the next stelle recalculate; the tables
    // themselves stay old until then.
    if (kJ !== this.hDampf || nass !== this.nass) this.tempC = Number.NaN;
    this.hDampf = kJ;
    this.nass = nass;
  }

  /** Rechnet nur, wenn sich etwas merklich geändert hat. */
  stelle(tempC: number, luftfeuchte: number, gasJeDampf: number, gasC = 300): void {
    const feuchte = clamp(luftfeuchte, 0.05, 1);
    const gas = clamp(gasJeDampf, 0, 6);
    const gleicheLuft = Math.abs(tempC - this.tempC) < 0.1 && Math.abs(feuchte - this.feuchte) < 0.003;
    // Compared with the values last calculated, not last asked for, so slow drift does not slip
    // through. The <= matters for gas 0, where the tolerance is 0 as well.
    if (gleicheLuft && Math.abs(gas - this.gas) <= 0.05 * this.gas && Math.abs(gasC - this.gasC) < 10) return;
    this.tempC = tempC;
    this.feuchte = feuchte;
    this.gas = gas;
    this.gasC = gasC;
    this.#fuelle();
  }

  /**
   * Fills both tables for 1 kg of steam with its share of flue gas. For each dilution it adds up
   * mass, water and heat, looks up the mixing temperature and derives droplets and volume from it.
   */
  #fuelle(): void {
    const { tempC, gas, gasC, nass } = this;
    const kelvin = tempC + NULL_GRAD_K;
    const teildruck = this.feuchte * dampfdruck(tempC);
    const luftwasser = (0.622 * teildruck) / (LUFTDRUCK_PA - teildruck);
    this.rhoLuft = ((1 + luftwasser) * LUFTDRUCK_PA) / ((GASKONSTANTE_LUFT + luftwasser * GASKONSTANTE_DAMPF) * kelvin);
    // Extra volume from the gas's surplus heat: at 300 degrees in air of 12 it is about 0.86 m³
    // per kg.
    this.auftriebGas = (WAERME.gas * (gasC - tempC)) / (WAERME.luft * kelvin * this.rhoLuft);
    const gaswasser = gas * WASSER_IM_RAUCHGAS;
    const trockengas = gas - gaswasser;
    const gasKJ = trockengas * WAERME.gas * gasC + gaswasser * dampfKJ(gasC);
    // The wet share leaves as boiling water and brings far less heat: 0.93 * 2676 + 0.07 * 419 =
    // 2518 kJ.
    const schlotKJ = (1 - nass) * this.hDampf + nass * SIEDEWASSER_KJ + gasKJ;
    const luftKJ = WAERME.luft * tempC + luftwasser * dampfKJ(tempC);
    // Must start at 0 each time; the dilution grows through the loop, so the last step with
    // droplets remains.
    this.nGrenze = 0;
    for (let i = 0; i < STUFEN; i++) {
      const luft = 10 ** (i / STUFEN_JE_ZEHNER - 1);
      const trocken = luft + trockengas;
      const wasser = 1 + gaswasser + luft * luftwasser;
      const t = mischtemperatur(trocken, wasser, schlotKJ + luft * luftKJ, Math.max(120, gasC));
      const dampf = Math.min(wasser, trocken * saettigung(t));
      const raum = ((trocken * GASKONSTANTE_LUFT + dampf * GASKONSTANTE_DAMPF) * (t + NULL_GRAD_K)) / LUFTDRUCK_PA;
      this.nebel[i] = wasser - dampf;
      // Volume of the mixture less that of outside air of the same mass; water droplets add weight
      // but no volume here.
      this.auftrieb[i] = raum - (trocken + wasser) / this.rhoLuft;
      if (wasser > dampf) this.nGrenze = luft;
    }
  }

  stufe(verduennung: number): number {
    return inDerTafel(freieStufe(verduennung));
  }

  nebelBei(verduennung: number): number {
    return Math.max(0, lies(this.nebel, this.stufe(verduennung)));
  }

  auftriebBei(verduennung: number): number {
    return lies(this.auftrieb, freieStufe(verduennung));
  }
}
