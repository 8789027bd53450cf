// Rollen, Schienenstöße, Kessel und Luftpumpe, und wie Tunnel und Entfernung das alles färben.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { kesselklang } from "./dampfschlag.ts";
import type { Klangwerk } from "./klanggeraet.ts";
import { type Klangnetz, panorama, regler } from "./klangnetz.ts";
import { GLEISFELD_PEGEL, HALL_PEGEL, KLANGTAFEL, RADKLANG } from "./klangtafel.ts";
import type { Klangschritt } from "./klangtypen.ts";
import { abstandsPegel, BEZUG_M, gleite, klemmeSeite, panAusgleich } from "./pegel.ts";

/**
 * A full release costs 0.35 of the supply, which ten double strokes of 0.035 restore. The pump
 * starts below 0.92 but runs on to 1, so it does not flutter around a single threshold. The leak
 * alone needs about 53 s to bring a full supply down to the starting point.
 */
const PUMPENKLANG = {
  jeLoesen: 0.35,
  leckJeS: 0.0015,
  einBei: 0.92,
  jeDoppelhub: 0.035,
  pauseVollS: 0.9,
  druckAb: 0.3,
  pegel: 0.44,
} as const;

const STOESSE_JE_SCHRITT = 24;
const STOSS_UNHOERBAR = 0.003;
/** So lange klingt der Tunnel nach der Ausfahrt nach. */
const NACHHALL_S = 0.6;
/**
 * Deep in the tunnel the dry sound is multiplied by 1.26, about 2 dB more.
 */
const TUNNEL_LAUTER = 0.26;

export class Fahrgeraeusch {
  readonly luft = { vorrat: 1, laeuft: false, naechsterS: 0, bremse: 0, zuletztS: 0 };
  hallDran = false;
  /**
   * A time far in the past, so that a clock starting near 0 does not look like a tunnel just left.
   */
  tunnelZuletztS = -1e9;

  constructor(private readonly werk: Klangwerk) {}

  schritt(k: Klangschritt, netz: Klangnetz, jetzt: number): void {
    const tempo = k.tempoMs / RADKLANG.v_bezug_ms;
    // Wheels add up by power, not amplitude: twice the sum raises the gain by only 1.41.
    if (netz.radRollen) gleite(netz.radRollen.regler.gain, tempo * Math.sqrt(k.rad.summe), jetzt, 0.1);
    gleite(netz.radSeite.pan, klemmeSeite(k.rad.seite), jetzt, 0.1);

    const verzug = this.werk.verzugS();
    const anzahl = Math.min(STOESSE_JE_SCHRITT, k.rad.stoesse.length);
    for (let i = 0; i < anzahl; i++) {
      const { inS, laut, seite } = k.rad.stoesse[i];
      this.stoss(jetzt + inS - verzug, laut, seite, tempo);
    }

    const quietscht = this.werk.quietschen?.schritt({ tempoMs: k.tempoMs, raeder: k.bremse }) ?? 0;
    gleite(netz.bremsSeite.pan, klemmeSeite(quietscht), jetzt, 0.1);

    this.stelleKessel(k, netz, jetzt);
    this.stellePumpe(k, jetzt);
    this.stelleRaum(k, netz, jetzt);

    const seite = klemmeSeite(k.lok.seite);
    gleite(netz.lok.gain, abstandsPegel(k.lok.dM) * panAusgleich(seite), jetzt, 0.08);
    gleite(netz.seite.pan, seite, jetzt, 0.08);
    gleite(netz.dumpf.frequency, offenHz(k.luftM), jetzt, 0.1);
  }

  /**
   * Each knock gets its own source and panner, since a buffer source can start only once and
   * overlapping knocks may lie on different sides. A time already past starts at once.
   */
  stoss(zeit: number, laut: number, seite: number, tempo: number): void {
    const { ctx, netz, zaehler } = this.werk;
    const pegel = tempo * laut;
    const aufnahme = this.werk.variante("stoss", RADKLANG.varianten);
    // The negated comparison also turns away a level that is NaN.
    if (!ctx || !netz || !aufnahme || !(pegel > STOSS_UNHOERBAR)) return;
    const ort = panorama(ctx, netz.radSumme);
    ort.pan.value = klemmeSeite(seite);
    const spieler = ctx.createBufferSource();
    spieler.buffer = aufnahme;
    spieler.connect(regler(ctx, pegel, ort));
    spieler.start(Math.max(ctx.currentTime, zeit));
    zaehler.stoesse++;
  }

  private stelleKessel({ heizflaecheM2, kesselAnteil, ventile }: Klangschritt, netz: Klangnetz, jetzt: number): void {
    const { tonhoehe, pegel } = kesselklang(heizflaecheM2);
    // Set before the early return, so the whistle gets its level even while the boiler loop is
    // absent.
    gleite(netz.dampfpfeife.gain, pegel, jetzt, 0.5);
    if (!netz.kessel) return;
    const tempo = netz.kessel.spieler.playbackRate;
    // playbackRate holds a 32-bit float. Without rounding the target the same way, a value such as
    // 1.1 would look changed at every step and be written again.
    if (tempo.value !== Math.fround(tonhoehe)) tempo.value = tonhoehe;
    const druck = begrenze(kesselAnteil) ** 0.75;
    gleite(netz.kessel.regler.gain, druck * (0.15 + 0.85 * begrenze(ventile)) * pegel, jetzt, 0.5);
  }

  /** Jedes Lösen der Bremse kostet Luft; die Pumpe füllt nach und wird dabei langsamer. */
  stellePumpe(k: Klangschritt, jetzt: number): void {
    const { luft, werk } = this;
    // After a long pause at most half a second of leakage is charged.
    const dt = begrenze(jetzt - luft.zuletztS, 0, 0.5);
    luft.zuletztS = jetzt;
    const hebel = begrenze(k.bremsHebel);
    if (!k.druckluft) {
      // The lever is remembered here too; otherwise an old position would count as a release once
      // compressed air is back.
      luft.bremse = hebel;
      luft.vorrat = 1;
      luft.laeuft = false;
      return;
    }
    // The cost follows the distance moved, not the number of moves: easing from 1 to 0.4 takes 0.6
    // * 0.35 = 0.21.
    if (hebel < luft.bremse) luft.vorrat -= (luft.bremse - hebel) * PUMPENKLANG.jeLoesen;
    luft.bremse = hebel;
    if (hebel === 0) luft.vorrat = Math.max(0, luft.vorrat - PUMPENKLANG.leckJeS * dt);

    const dampf = k.kesselAnteil >= PUMPENKLANG.druckAb;
    if (luft.vorrat < PUMPENKLANG.einBei && dampf) luft.laeuft = true;
    if (luft.vorrat >= 1 || !dampf) luft.laeuft = false;
    // A stroke may be ordered up to 0.1 s early, so its start keeps to the planned time even if
    // steps arrive unevenly.
    if (!luft.laeuft || jetzt < luft.naechsterS - 0.1) return;

    const um = Math.max(jetzt + 0.02, luft.naechsterS);
    const { varianten, doppelhub_s } = KLANGTAFEL.luftpumpe;
    werk.spiele(werk.variante("luftpumpe", varianten), um, PUMPENKLANG.pegel, 0, werk.netz?.pumpe);
    luft.vorrat = Math.min(1, luft.vorrat + PUMPENKLANG.jeDoppelhub);
    if (luft.vorrat >= 1) luft.laeuft = false;
    // The pause grows with the supply, 0.45 s at half and 0.9 s when nearly full, which makes the
    // pump slow down.
    luft.naechsterS = um + doppelhub_s + PUMPENKLANG.pauseVollS * Math.min(1, luft.vorrat);
  }

  private stelleRaum(k: Klangschritt, netz: Klangnetz, jetzt: number): void {
    const tunnel = begrenze(k.tunnel);
    if (netz.hallFalter) {
      if (tunnel > 0) this.tunnelZuletztS = jetzt;
      const drin = jetzt - this.tunnelZuletztS < NACHHALL_S;
      // Connections change only when the state flips, so hallDran must be updated after this
      // comparison.
      if (drin !== this.hallDran) schliesseAn(netz, netz.hallFalter, drin);
      this.hallDran = drin;
    }
    gleite(netz.hall.gain, tunnel * 0.8 * HALL_PEGEL, jetzt, 0.1);
    if (netz.gleisHall) gleite(netz.gleisHall.gain, (1 - tunnel) * GLEISFELD_PEGEL, jetzt, 0.1);
    gleite(netz.trocken.gain, 1 + TUNNEL_LAUTER * tunnel, jetzt, 0.1);
    gleite(netz.radTrocken.gain, 1 + TUNNEL_LAUTER * tunnel, jetzt, 0.1);
  }
}

/** Die Luft nimmt fernen Zügen die Höhen. */
export const offenHz = (luftM: number): number =>
  Math.min(20_000, 3000 + 17_000 * (BEZUG_M / Math.max(1, luftM)) ** 1.5);

function schliesseAn(netz: Klangnetz, falter: AudioNode, an: boolean): void {
  for (const quelle of [netz.lok, netz.radSumme, netz.motorRegler]) {
    if (an) quelle?.connect(falter);
    else {
      // Disconnecting a node that is not connected throws. Catching it per source lets the
      // remaining ones still be detached.
      try {
        quelle?.disconnect(falter);
      } catch {
        // Ein neuer Motor hing noch nicht daran.
      }
    }
  }
}
