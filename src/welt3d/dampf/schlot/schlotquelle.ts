// Ein Schlot in der Szene: Er macht aus den Ballen seiner Rauchfahne Teilchen.
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import type { Lokmasse } from "../../../zeichnen/lok/masse/typen.ts";
import { KOKSGEFEUERT, SCHLAEGE_JE_UMDREHUNG, SCHLOT_ROHR_M } from "../../../zeichnen/wagen/szene/rauch.ts";
import { GRUNDFEUER_ANTEIL } from "../../../zug/lok/kessel.ts";
import { zugtypen } from "../../../zug/lok/lokModelle.ts";
import { STEHT_UNTER_M_JE_S } from "../../../zug/stillstand.ts";
import type { Dampfstand3d } from "../../../zug/welt3dNachrichten.ts";
import { abdampfArt, rauchgasTemperatur, type Tafelvorrat, tafelFuer } from "../physik/abdampf.ts";
import { DampfTafel, RAUCHGAS_JE_KG_KOHLE } from "../physik/dampftafel.ts";
import { neuerStrahl, schlotStrahl } from "../physik/strahl.ts";
import { Austritt, fahrtDurchLuft, type Umluft } from "../teilchen/austritt.ts";
import { gibSeitentempo, reiheInDieFahne } from "../teilchen/bewegung.ts";
import { RAUCH_TEILCHEN, type Teilchenpool } from "../teilchen/teilchenpool.ts";
import type { Ballen } from "./ballen.ts";
import { BALLEN_JE_SCHLAG, neuerSchlotzustand, Rauchfahne } from "./rauchfahne.ts";

const TAKT_S = 1 / 60;
/** Ein Schlag dauert höchstens so lange, und nur diesen Anteil der Zeit bis zum nächsten. */
const STOSS_HOECHSTENS_S = 0.25;
const STOSS_ANTEIL = 0.85;
const TEILCHEN_JE_BALLEN = 32;
/** So viel der Kohle geht bei vollem Qualm als Ruß hinaus. */
const RUSS_JE_KOHLE = 0.03;
/**
 * Least kilograms of flue gas that each kilogram of blower steam draws along.
 */
const BLAESER_REISST_GAS = 6;
/** Der Kaminzug rußt wenigstens so viel, wie er in der Seitenansicht deckt: Sonst stünde die Lok ohne Rauch da. */
const RUSS_KG_JE_DECKUNG = 6e-4;

/** Was gerade durch den Schlot geht: bei einem Schlag, oder wenn nur der Bläser zieht. */
const neuerStrom = () => ({ dampfKgS: 0, gasKgS: 0, strahl: neuerStrahl(), tafel: new DampfTafel() });
type Strom = ReturnType<typeof neuerStrom>;

/** Auch im Stand und beim Anheizen brennt das Grundfeuer. */
function kohleKgS(werte: Dampfstand3d): number {
  const { feuerKgH, feuerStaerke, nennKgS, kohleJeDampf, abdampfKgS, blaeserKgS, abdampfAnteil } = werte;
  // Without a rated evaporation the load comes from `abdampfAnteil`, which also avoids dividing by
  // zero.
  const last = nennKgS > 0 ? (Math.max(0, abdampfKgS) + Math.max(0, blaeserKgS)) / nennKgS : Math.max(0, abdampfAnteil);
  // 450 kg/h are 0.125 kg/s; at half load with `kohleJeDampf` 1 that makes 0.0625 kg/s, plus the
  // base fire.
  return (feuerKgH / 3600) * (last * Math.max(1, kohleJeDampf) + GRUNDFEUER_ANTEIL * feuerStaerke);
}

/**
 * Here a Ballen lives for one call only: the plume sets the rhythm, `#stosse` turns each Ballen
 * into particles of the pool, and the plume is emptied. Beats and draught each have their own
 * stream, because steam, gas and jet differ between them.
 */
export class Schlotquelle implements Tafelvorrat {
  readonly austritt = new Austritt(true);
  /**
   * The density of 1 matters: with it a beat with steam has exactly `BALLEN_JE_SCHLAG` Ballen, as
   * `#stosse` assumes.
   */
  readonly fahne = new Rauchfahne(7, RAUCH_TEILCHEN, 1);
  readonly tafeln = new Map<number, DampfTafel>();
  abdampf = abdampfArt();
  gasJeDampf = 2.3;
  /** Weg von einem Schlag zum nächsten */
  schlagM = 1;
  #typ = "";
  #radumfangM = 5;
  /**
   * Counts the Ballen of beats with steam across frames; its remainder by 8 is the place within
   * the current beat.
   */
  #schlagTeil = 0;
  #kohleKgS = 0;
  #fahrtMs = 2;
  readonly #zustand = neuerSchlotzustand();
  readonly #ort = { streckeM: 0, hoeheM: 4 };
  readonly #schlag = neuerStrom();
  readonly #zug = neuerStrom();

  constructor(readonly pool: Teilchenpool) {}

  /**
   * Works only when `typ` changes; new measurements under the same `typ` are not taken over.
   */
  setzeLok(typ: string, masse: Pick<Lokmasse, "treibradR" | "schlotRohr" | "schlotProfil">): void {
    if (typ === this.#typ) return;
    this.#typ = typ;
    this.abdampf = abdampfArt(zugtypen[typ]?.achsfolge);
    this.#radumfangM = (2 * Math.PI * (masse.treibradR || 8)) / JE_METER;
    this.#zustand.koks = KOKSGEFEUERT.has(typ);
    this.austritt.rohrM = this.#zustand.rohrM = masse.schlotRohr ? masse.schlotRohr / JE_METER : SCHLOT_ROHR_M;
    this.austritt.profil = masse.schlotProfil;
  }

  /** Vor dem Schritt der Teilchen zu rufen, wenn `austritt` für dieses Bild steht. `tempoMs` hat ein Vorzeichen. */
  wandleRauchTeilchen(dt: number, werte: Dampfstand3d, tempoMs: number, luft: Umluft): void {
    // Comes before the early return, so `schlagM` and the state stay current even while the outlet
    // is absent.
    this.#stelleZustand(werte, tempoMs, luft);
    if (!this.austritt.da) return;
    const { fahne } = this;
    this.#ort.streckeM = this.austritt.s;
    // Slices of 1/60 s keep the beats finely timed at low frame rates; at most one second is made
    // up.
    for (let rest = Math.min(1, dt); rest > 1e-9; rest -= TAKT_S) {
      fahne.schritt(Math.min(TAKT_S, rest), this.#ort, this.#zustand);
    }
    if (fahne.teilchen.length === 0) return;
    this.#stelleStroeme(werte, luft);
    for (let k = 0; k < fahne.teilchen.length; k++) this.#stosse(fahne.teilchen[k], dt, luft);
    // Must follow the conversion. Ballen left in the plume would be turned into particles again in
    // the next frame.
    fahne.leere();
  }

  #stelleZustand(werte: Dampfstand3d, tempoMs: number, luft: Umluft): void {
    const z = this.#zustand;
    // Ein Drilling schlägt sechsmal je Umdrehung.
    z.umfangM = (this.#radumfangM / Math.max(1, werte.kolbenUebersetzung)) * (werte.drilling ? 4 / 6 : 1);
    this.schlagM = z.umfangM / SCHLAEGE_JE_UMDREHUNG;
    z.meterJeSekunde = z.radMeterJeSekunde = Math.abs(tempoMs);
    // Must follow `meterJeSekunde`, which it reads; that is an amount, and the direction lives on
    // in `rueckwaerts`.
    z.steht = z.meterJeSekunde < STEHT_UNTER_M_JE_S;
    z.rueckwaerts = tempoMs < 0;
    z.temperaturC = luft.temperaturC;
    const offen = werte.bereit && werte.regler > 0;
    // With the regulator closed the load is at most 0.12 for a `feuerStaerke` up to 1, just under
    // the 0.13 from which the plume beats. A full fire needs an `abdampfAnteil` of a little over
    // 0.011 to cross it.
    z.last = (0.12 + (offen ? 0.88 * Math.min(1, werte.abdampfAnteil) : 0)) * werte.feuerStaerke;
    z.dampfKgS = werte.abdampfKgS;
    z.kohleJeDampf = werte.kohleJeDampf;
    z.feuer = werte.feuerStaerke;
    z.dickesFeuer = werte.dickesFeuer;
    z.handfeuer = werte.handfeuer;
    z.nachgelegt = werte.nachgelegt;
    z.feuerKgH = werte.feuerKgH;
    z.blaeserKgS = werte.blaeserKgS;
    // The plume counts wind along the line, so a headwind enters with the opposite sign.
    z.windLaengsMs = -werte.gegenwindMs;
  }

  #stelleStroeme(werte: Dampfstand3d, luft: Umluft): void {
    const schlag = this.#schlag;
    const zug = this.#zug;
    this.#kohleKgS = kohleKgS(werte);
    // Needed before `#stelleStrom`, which divides by it; `fahrtDurchLuft` yields 2 m/s or more.
    this.#fahrtMs = fahrtDurchLuft(this.austritt, luft);
    schlag.dampfKgS = Math.max(0, werte.abdampfKgS);
    schlag.gasKgS = RAUCHGAS_JE_KG_KOHLE * this.#kohleKgS;
    zug.dampfKgS = Math.max(0, werte.blaeserKgS);
    zug.gasKgS = Math.max(schlag.gasKgS, BLAESER_REISST_GAS * zug.dampfKgS);
    // The ratio is renewed only while enough steam flows, and otherwise keeps its last value. It
    // must be settled before both streams are set, since a stream without steam falls back on it.
    if (schlag.dampfKgS > 0.01 && schlag.gasKgS > 0) this.gasJeDampf = schlag.gasKgS / (schlag.dampfKgS + zug.dampfKgS);
    else if (zug.dampfKgS > 0.005) this.gasJeDampf = zug.gasKgS / zug.dampfKgS;
    const gasC = rauchgasTemperatur(werte.abdampfAnteil);
    this.#stelleStrom(schlag, gasC, luft);
    this.#stelleStrom(zug, gasC, luft);
  }

  #stelleStrom(strom: Strom, gasC: number, luft: Umluft): void {
    const { dampfKgS, gasKgS } = strom;
    strom.tafel = tafelFuer(dampfKgS > 0 ? gasKgS / dampfKgS : this.gasJeDampf, gasC, this, luft);
    schlotStrahl(strom.tafel, dampfKgS, gasKgS, this.austritt.rohrM, this.#fahrtMs, strom.strahl);
  }

  #stosse(ballen: Ballen, dt: number, luft: Umluft): void {
    const { strahl, tafel, dampfKgS, gasKgS } = ballen.zug ? this.#zug : this.#schlag;
    const fahrtMs = this.#fahrtMs;
    // Die Ballen eines Schlags teilen sich seine Dauer.
    const geschwister = ballen.zug ? 1 : BALLEN_JE_SCHLAG;
    // Eight Ballen of 0.0125 s make a beat of 0.1 s, of which 0.085 s are blown out; the rest
    // stays a gap before the next beat. Draught has no gap.
    const stossS = Math.min(STOSS_HOECHSTENS_S, geschwister * ballen.anteilS) * (ballen.zug ? 1 : STOSS_ANTEIL);
    const r = 0.9 * ballen.radiusM;
    // As many particles as keep their spacing within one radius. At 10 m/s, a push of 0.2125 s
    // leaves 0.27 m per Ballen; with `r` 0.18 m that takes 2.
    const lueckenlos = Math.ceil((fahrtMs * stossS) / geschwister / r);
    const zahl = Math.max(ballen.zug ? 4 : 1, Math.min(TEILCHEN_JE_BALLEN, lueckenlos));
    const plaetze = geschwister * zahl;
    // Soot grows with the square of `russ`, so thin smoke stays light; for draught a least amount
    // follows from its `deckung`.
    const russKg = Math.max(
      this.#kohleKgS * RUSS_JE_KOHLE * ballen.russ ** 2 * ballen.anteilS,
      ballen.zug ? RUSS_KG_JE_DECKUNG * ballen.deckung : 0,
    );
    const durchDenSchlotS = 0.5 / Math.max(0.5, strahl.u);
    for (let k = 0; k < zahl; k++) {
      const t = this.pool.neuesTeilchen(this.austritt);
      // Each Ballen of a beat gets its own run of slots, so they follow one another: the third,
      // with 2 particles each, takes slots 4 and 5 of 16.
      const platz = ballen.zug ? k : (this.#schlagTeil % BALLEN_JE_SCHLAG) * zahl + k;
      // `seitS` runs to the end of the frame, so `dt` is taken off to get the age at its start.
      // The way up the chimney and the slot delay it further; a negative age means it has yet to
      // come out. The random part breaks up even spacing.
      t.alter = ballen.seitS - dt - durchDenSchlotS - ((platz + Math.random()) / plaetze) * stossS;
      t.tafel = tafel;
      t.r = r;
      t.u = t.va = strahl.u * (0.85 + 0.3 * Math.random());
      // Never less than a full cross-section of radius `r` at this speed would carry.
      t.p = Math.max(strahl.p, t.u * Math.PI * r * r);
      t.dEq = strahl.dEq;
      t.vf = fahrtMs;
      t.streckS = stossS / plaetze;
      t.dpm = ballen.dampfKg > 0 ? dampfKgS / fahrtMs : 0;
      t.gpm = gasKgS / fahrtMs;
      // Steam and soot are split by `zahl`, so the number of particles does not change the total
      // mass.
      t.md = ballen.dampfKg / zahl;
      t.mr = russKg / zahl;
      t.russTon = Math.min(1, ballen.russTon / 0.9 / 255);
      gibSeitentempo(t, this.austritt, luft);
      // Comes last, because it reads the `vf` and `streckS` set above to lengthen the plume.
      reiheInDieFahne(t, this.austritt);
    }
    // Moves on only after all particles of this Ballen have used the same place. Draught Ballen in
    // between must not shift the places of a beat.
    if (!ballen.zug && ballen.dampfKg > 0) this.#schlagTeil++;
  }
}
