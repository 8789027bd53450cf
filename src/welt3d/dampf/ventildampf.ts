// Der Frischdampf aus Sicherheitsventil und Pfeife.
import type { Zugeffekte } from "../../zug/welt3dNachrichten.ts";
import { DampfTafel } from "./physik/dampftafel.ts";
import { neuerStrahl, ventilStrahl } from "./physik/strahl.ts";
import { Austritt, fahrtDurchLuft, type Umluft } from "./teilchen/austritt.ts";
import { gibSeitentempo, reiheInDieFahne } from "./teilchen/bewegung.ts";
import type { Teilchenpool } from "./teilchen/teilchenpool.ts";

const TEILCHEN_JE_S = 100;
const SATTDAMPF_KJ = 2785;
const PFEIFE_KGS = 0.15;
const NENN_KGS = 0.6;

/**
 * rest carries the fraction of a particle left over from one frame to the next.
 */
const neueDuese = (austrittMs: number) => ({ austritt: new Austritt(false), austrittMs, rest: 0 });
type Duese = ReturnType<typeof neueDuese>;

const strahl = neuerStrahl();

/**
 * A scheduled whistle counts from its start up to, but not including, its end; outside those spans
 * the lever decides.
 */
export function pfeift({ pfeifeGezogen, pfiffe }: Pick<Zugeffekte, "pfeifeGezogen" | "pfiffe">, jetztMs: number) {
  for (let k = 0; k < pfiffe.length; k++) if (pfiffe[k][0] <= jetztMs && jetztMs < pfiffe[k][1]) return true;
  return pfeifeGezogen;
}

export class Ventildampf {
  readonly ventil = neueDuese(25);
  readonly pfeife = neueDuese(10);
  readonly #tafel = new DampfTafel(SATTDAMPF_KJ, 0);
  #offen = 0;

  constructor(readonly pool: Teilchenpool) {}

  /** Vor dem Schritt der Teilchen zu rufen. */
  stosseVentildampf(dt: number, effekte: Zugeffekte, pfiff: boolean, luft: Umluft): void {
    const { ventil, pfeifeKgS, rauch, elektro } = effekte;
    // The opening follows the valve faster upwards than downwards: with dt 0.02 it rises from 0 to
    // 0.28 but falls from 1 only to 0.9. The cap at 1 stops long frames from overshooting.
    this.#offen += (ventil - this.#offen) * Math.min(1, dt * (ventil > this.#offen ? 14 : 5));
    if (this.#offen < 0.01 && ventil < 0.01) this.#offen = 0;
    if (elektro) return;
    // Steam stops as soon as ventil is 0, although #offen is still sinking; a valve that reopens
    // soon continues from that remainder.
    this.#blase(this.ventil, ventil > 0 ? this.#offen * (rauch.nennKgS > 0 ? rauch.nennKgS : NENN_KGS) : 0, dt, luft);
    this.#blase(this.pfeife, pfiff ? (pfeifeKgS > 0 ? pfeifeKgS : PFEIFE_KGS) : 0, dt, luft);
  }

  #blase(duese: Duese, kgS: number, dt: number, luft: Umluft): void {
    const { austritt, rest } = duese;
    // Cleared before the early return, so a new blast does not inherit a fraction from the last
    // one.
    duese.rest = 0;
    if (kgS <= 0 || !austritt.da) return;
    const fahrtMs = fahrtDurchLuft(austritt, luft);
    // Every particle blown here refers to this one table, so adjusting it also reaches those
    // already in the air.
    this.#tafel.stelle(luft.temperaturC, luft.feuchte, 0);
    ventilStrahl(this.#tafel, kgS, duese.austrittMs, fahrtMs, strahl);
    const faellig = rest + TEILCHEN_JE_S * dt;
    duese.rest = faellig % 1;
    for (let nr = 1; nr <= faellig; nr++) {
      const t = this.pool.neuesTeilchen(austritt);
      // Births are spread over the frame: with rest 0.5 and dt 0.02, two particles start at -0.005
      // and -0.015. fuehreTeilchen then adds dt, and the cap at dt keeps the resulting age from
      // being negative.
      t.alter = -Math.min(dt, (nr - rest) / TEILCHEN_JE_S);
      t.tafel = this.#tafel;
      t.r = strahl.r;
      t.p = strahl.p * (0.97 + 0.06 * Math.random());
      t.u = t.va = strahl.u;
      t.dEq = strahl.dEq;
      t.vf = fahrtMs;
      // Mass per metre of plume, whereas md below is the mass of one particle: 0.15 kg/s gives
      // 0.0015 kg.
      t.dpm = kgS / fahrtMs;
      t.md = kgS / TEILCHEN_JE_S;
      t.gpm = t.mr = 0;
      t.streckS = 1 / TEILCHEN_JE_S;
      t.russTon = 1;
      gibSeitentempo(t, austritt, luft);
      reiheInDieFahne(t, austritt);
    }
  }
}
