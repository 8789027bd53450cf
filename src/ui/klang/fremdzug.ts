// Der nächste fremde Zug: er rollt, schlägt und grüßt mit einem Pfiff.

import { lautstaerkeFaktor } from "../../stand/lautstaerke.ts";
import { SCHLAEGE_JE_UMDREHUNG } from "../../zeichnen/wagen/szene/rauch.ts";
import type { Klangwerk } from "./klanggeraet.ts";
import { panorama, regler, type Schleife } from "./klangnetz.ts";
import { KLANGTAFEL, RADKLANG } from "./klangtafel.ts";
import type { Fremdschritt } from "./klangtypen.ts";
import { abstandsPegel, gleite, klemmeSeite } from "./pegel.ts";
import { kastenVon, tonhoehe } from "./pfeife.ts";

/**
 * A gap of more than this many beats counts as a jump and is not played out, which also bounds the
 * loop in schritt.
 */
const SPRUNG_SCHLAEGE = 6;
/** Jeder Schlag klingt so lange, nachdem er fällig war: sonst fiele er mit dem nächsten Bild zusammen und hinkte. */
const SPIEL_S = 0.06;

interface Fremdzweig {
  seite: StereoPannerNode;
  rollen?: Schleife;
  /** Wegzähler beim letzten Schlag */
  schlagWegM: number;
  nr: number;
}

export class Fremdzug {
  fremd?: Fremdzweig;

  constructor(private readonly werk: Klangwerk) {}

  /**
   * Builds the branch on first use and keeps it. It returns undefined until the audio context and
   * net exist, so callers have to check.
   */
  zweig(): Fremdzweig | undefined {
    const { ctx, netz } = this.werk;
    if (!ctx || !netz) return undefined;
    netz.fremdRegler ??= regler(ctx, lautstaerkeFaktor("neben"), netz.dumpf);
    this.fremd ??= { seite: panorama(ctx, netz.fremdRegler, true), schlagWegM: 0, nr: 0 };
    // Der erste fremde Zug kann früher da sein als die Aufnahme.
    this.fremd.rollen ??= this.werk.schleife("rad_rollen", this.fremd.seite);
    return this.fremd;
  }

  schritt({ dM, seite, tempoMs, wegM, umfangM, dampf, sichtbar }: Fremdschritt): void {
    const zweig = this.zweig();
    const { ctx } = this.werk;
    if (!zweig || !ctx) return;
    const jetzt = ctx.currentTime;
    const pegel = sichtbar * abstandsPegel(dM);
    const tempo = Math.abs(tempoMs);
    gleite(zweig.seite.pan, klemmeSeite(seite), jetzt, 0.1);
    if (zweig.rollen) {
      gleite(zweig.rollen.regler.gain, pegel * Math.min(1, tempo / RADKLANG.v_bezug_ms) * 0.9, jetzt, 0.15);
    }
    if (!dampf || !(umfangM > 0)) return;
    const schrittM = umfangM / SCHLAEGE_JE_UMDREHUNG;
    // Written as a negation so that NaN, left by neuBeginnen, also lands here. The counter then
    // equals wegM and this step plays no beat.
    if (!(Math.abs(wegM - zweig.schlagWegM) <= SPRUNG_SCHLAEGE * schrittM)) zweig.schlagWegM = wegM;
    const richtung = wegM < zweig.schlagWegM ? -1 : 1;
    while (Math.abs(wegM - zweig.schlagWegM) >= schrittM) {
      // The counter moves by whole beats and keeps the remainder for the next step: from 1000 to
      // 1003 with 1.25 m per beat it stops at 1002.5.
      zweig.schlagWegM += richtung * schrittM;
      // The distance run since the beat gives its age; the floor of 0.1 m/s prevents a division by
      // zero at standstill.
      const alterS = Math.abs(wegM - zweig.schlagWegM) / Math.max(tempo, 0.1);
      const um = jetzt + SPIEL_S - Math.min(SPIEL_S, alterS);
      const aufnahme = this.werk.variante("schlag_fahrt", KLANGTAFEL.varianten);
      // Beats grow louder with speed up to 9 m/s, where 0.4 + 9 / 15 reaches 1.
      this.werk.spiele(aufnahme, um, pegel * 0.55 * Math.min(1, 0.4 + tempo / 15), 0, zweig.seite);
      zweig.nr++;
    }
  }

  /** Der nächste Schritt zählt neu; Schläge von vorher holt niemand nach. */
  neuBeginnen(): void {
    if (this.fremd) this.fremd.schlagWegM = Number.NaN;
  }

  pfiff(halbtoene: number, luft: boolean, dM: number): void {
    const zweig = this.zweig();
    const { ctx, puffer } = this.werk;
    if (!zweig || !ctx) return;
    const { vorsatz, tafel } = kastenVon(luft);
    // The lower bound of 1 keeps the index at 0 when the table lists no departure whistle.
    const i = Math.floor(Math.random() * Math.max(1, tafel.abfahrt));
    const aufnahme = puffer.get(`${vorsatz}_abfahrt_${i}`);
    this.werk.spiele(aufnahme, ctx.currentTime + 0.02, abstandsPegel(dM), 0, zweig.seite, tonhoehe(halbtoene));
  }

  /**
   * Fades only the rolling loop and keeps the branch, so a later schritt can raise the same loop
   * again.
   */
  aus(): void {
    const { ctx } = this.werk;
    if (ctx && this.fremd?.rollen) gleite(this.fremd.rollen.regler.gain, 0, ctx.currentTime, 0.3);
  }
}
