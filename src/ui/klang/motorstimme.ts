// Stellt das Motorgeräusch dorthin, wo die Motoren im Bild sind; ohne Orte klingt es aus der Lok.

import { lautstaerkeFaktor } from "../../stand/lautstaerke.ts";
import type { Klangwerk } from "./klanggeraet.ts";
import { type Klangnetz, panorama, regler } from "./klangnetz.ts";
import type { Klangort, Klangschritt } from "./klangtypen.ts";
import { Motorgeraeusch } from "./motorgeraeusch.ts";
import { abstandsPegel, gleite, klemmeSeite, panAusgleich } from "./pegel.ts";

const KEINE: readonly Klangort[] = [];

/**
 * Keeps one `Motorgeraeusch` and one path per motor place. The sound runs through `motorRegler`
 * and from there into every path, each with its own gain and panorama; without places it goes
 * straight to `dampfRegler`.
 */
export class Motorstimme {
  motor?: Motorgeraeusch;
  motorAnzahl = 0;
  /**
   * Entry i belongs to `motorOrte[i]`; `schritt` relies on equal lengths.
   */
  motorWege: { gain: GainNode; seite: StereoPannerNode }[] = [];

  constructor(private readonly werk: Klangwerk) {}

  schritt({ elektro, motorOrte = KEINE }: Klangschritt, netz: Klangnetz, jetzt: number): void {
    const { ctx } = this.werk;
    if (!elektro || !ctx) {
      this.stopp();
      return;
    }
    if (motorOrte.length !== this.motorWege.length) {
      // The generator is tied to its target when it is built. Dropping it here makes the next
      // check build a new one, which matters when the places appear or vanish and the target
      // changes.
      this.stopp();
      this.legeWege(ctx, netz, motorOrte.length);
    }
    // Compares the count as reported, not the one to four voices the generator makes of it.
    if (!this.motor || this.motorAnzahl !== elektro.motoren) {
      this.stopp();
      const ziel = this.motorWege.length > 0 ? netz.motorRegler : undefined;
      this.motor = new Motorgeraeusch(ctx, ziel ?? netz.dampfRegler, elektro.motoren);
      this.motorAnzahl = elektro.motoren;
    }
    for (let i = 0; i < motorOrte.length; i++) {
      const seite = klemmeSeite(motorOrte[i].seite);
      // At the reference distance and in the middle this gives 0.707, fully to one side 0.5.
      const pegel = abstandsPegel(motorOrte[i].dM) * Math.SQRT1_2 * panAusgleich(seite);
      gleite(this.motorWege[i].gain.gain, pegel, jetzt, 0.08);
      gleite(this.motorWege[i].seite.pan, seite, jetzt, 0.08);
    }
    this.motor.schritt(elektro, jetzt);
  }

  /**
   * The old generator fades out by itself while a new one may already be playing. The paths stay;
   * only `legeWege` replaces them.
   */
  private stopp(): void {
    this.motor?.stopp();
    this.motor = undefined;
  }

  private legeWege(ctx: AudioContext, netz: Klangnetz, anzahl: number): void {
    for (const { gain, seite } of this.motorWege) {
      gain.disconnect();
      seite.disconnect();
    }
    this.motorWege = [];
    if (anzahl === 0) return;
    // The regulator is kept in `netz` and reused; only the paths behind it are new.
    netz.motorRegler ??= regler(ctx, 1);
    netz.motorRegler.gain.value = lautstaerkeFaktor("dampf");
    // Takes away all outputs, otherwise the old paths would stay attached alongside the new ones.
    netz.motorRegler.disconnect();
    // Das Trennen nahm auch den Tunnel mit.
    if (netz.hallFalter && this.werk.fahrgeraeusch.hallDran) netz.motorRegler.connect(netz.hallFalter);
    for (let i = 0; i < anzahl; i++) {
      const seite = panorama(ctx, netz.dumpf, true);
      // Starts silent; `schritt` glides it to its level in the same call.
      const gain = regler(ctx, 0, seite);
      netz.motorRegler.connect(gain);
      this.motorWege.push({ gain, seite });
    }
  }
}
