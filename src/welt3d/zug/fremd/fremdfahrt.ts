// Führt den einen fremden Zug, der dem eigenen begegnet, auf dem Nachbargleis.
import { PFIFF_LUECKE_M, zeitBisTreffen } from "../../../zeichnen/wagen/szene/begegnung.ts";
import type { FremdMeldung, Zugbild3d } from "../../../zug/welt3dNachrichten.ts";
import { bestimmeZugS, spielMeterVon, zugAusdehnung } from "../../fahrt/zuglage.ts";
import { blick, imBild } from "../../kamera/blick.ts";
import { bestimmeHoerPunkt } from "../../klang/hoerpunkt.ts";
import { sendeAnSpiel } from "../../post.ts";
import { spielModus } from "../../seitenparameter.ts";
import type { Takt } from "../../takt.ts";
import { weltModell3d } from "../../weltstand.ts";
import { hoereLinie } from "../klang/schienenklang.ts";
import { fremderSchein } from "../lampen/blendung.ts";
import { lampenorte, laternenstand, setzeSchein } from "../lampen/laternen.ts";
import { streicheFremdeLok } from "../lok/farbmodelle3d.ts";
import type { Schattenwerfer } from "../schatten/zugschatten.ts";
import { stelleLok, treibradUmdrehungen } from "../verband/stelleLok.ts";
import { stelleKarten } from "../verband/szenenzug.ts";
import { zuggruppe } from "../verband/zuggruppe.ts";
import { aufDerLinie } from "../verband/zugverband.ts";
import { Begegnung3d, type EigeneLage, type FremderZug } from "./begegnung.ts";
import { baueFremdenZug, type Fremdbau, verwirfFremdenZug, zugSignatur } from "./fremdbau.ts";
import { stelleFremdenSchlot } from "./fremdschlot.ts";
import { fremdAusserSicht, stehtImBild } from "./fremdsicht.ts";
import { fremdSchlot, fremdstand } from "./fremdstand.ts";

const EINBLENDEN_S = 2;
/** Wer schon beim Start dasteht, blendet sich nicht ein. */
const OHNE_EINBLENDEN_MS = 10000;

/**
 * Once per frame `fuehreFremdenZug` asks the plan which train to show, orders its build and places
 * it. Builds finish later than they are ordered, so `bau` can be null or out of date while the
 * plan already names a train.
 */
export class Fremdfahrt {
  readonly plan = new Begegnung3d();
  bau: Fremdbau | null = null;
  private readonly eigen: EigeneLage = { m: 0, v: 0, laengeM: 0 };
  /**
   * Only the newest list is kept; one that arrives before the next frame replaces it.
   */
  private wartendeListe: readonly FremdMeldung[] | undefined;
  /** Signatur des Zuges, der steht, gebaut wird oder nicht zu bauen war */
  private bestellt = "";
  /**
   * Set when a build appears where none stood. The next `stelle` then decides whether it fades in.
   */
  private frisch = false;
  /**
   * In game mode nothing fades in until the first list has arrived and the waiting time after it
   * is over. Outside it, fading is free from the start.
   */
  private einblendFreiMs = spielModus ? Number.POSITIVE_INFINITY : 0;
  private tempoVorher = 0;
  private beschl = 0;
  /**
   * Id of the last train that whistled, so that it whistles once and not in each frame.
   */
  private gepfiffen = "";
  /**
   * True while the game still holds a sound message that has to be ended with null.
   */
  private klingt = false;

  melde(liste: readonly FremdMeldung[]): void {
    this.wartendeListe = liste;
    if (this.einblendFreiMs === Number.POSITIVE_INFINITY) this.beginneNeu();
  }

  beginneNeu(): void {
    if (spielModus) this.einblendFreiMs = performance.now() + OHNE_EINBLENDEN_MS;
  }

  private zeige(bau: Fremdbau | null): void {
    // Steigt nur jemand zu, bleibt der Zug, wie er ist.
    if (bau && this.bau) Object.assign(bau.zug, { wegM: this.bau.zug.wegM, deck: this.bau.zug.deck });
    // Has to be read before `bau` is replaced. The plan leaves a frame without a train between two
    // different ones, so a build that is still standing here belongs to the same train.
    this.frisch = !this.bau;
    verwirfFremdenZug(this.bau);
    this.bau = bau;
    // The new train has no place yet. Until `stelle` sets this again, it casts no shadow.
    fremdstand.zug = null;
    if (bau) zuggruppe.add(bau.zug.gruppe);
  }

  private bestelle(bild: Zugbild3d): void {
    const signatur = zugSignatur(bild);
    if (signatur === this.bestellt) return;
    // Noted before the build starts, as this method runs in every frame and would otherwise order
    // the same train again and again. After a failure it stays noted, so the same signature is not
    // tried again until `ohneZug` clears it.
    this.bestellt = signatur;
    baueFremdenZug(bild).then(
      (bau) => (signatur === this.bestellt ? this.zeige(bau) : verwirfFremdenZug(bau)),
      (fehler) => console.warn("fremder Zug:", fehler),
    );
  }

  private stelle({ zug, wagen }: Fremdbau, fremd: FremderZug, { dt, ms }: Takt): void {
    const tempo = Math.abs(fremd.v);
    zug.s = weltModell3d.spielZuS(fremd.m);
    zug.richtung = fremd.richtung;
    // Distance run without a sign: it grows in both directions of travel.
    zug.wegM += tempo * dt;
    if (this.frisch) {
      this.frisch = false;
      // Starting from the present speed keeps a train that appears at 10 m/s from counting as a
      // sudden jump in speed.
      this.tempoVorher = tempo;
      this.beschl = 0;
      // Fades in only where it would pop up in view; out of view it is there at once. Place and
      // direction are set above because the view check needs them.
      zug.deck = ms > this.einblendFreiMs && stehtImBild(zug) ? 0 : 1;
    }
    zug.deck = Math.min(1, zug.deck + dt / EINBLENDEN_S);
    // Smooths over about a second. At a steady 0.5 m/s² and 0.1 s per frame it reads 0.05, then
    // 0.095, and settles at 0.5. Dividing each frame's change by `dt` would make it jitter.
    this.beschl += tempo - this.tempoVorher - this.beschl * dt;
    this.tempoVorher = tempo;
    stelleKarten(zug);
    const lok = zug.lok3d;
    if (lok) {
      lok.bewege(treibradUmdrehungen(zug, zug.wegM), 0);
      // Colour is not part of the signature, so it is handed on here and not through a new build.
      streicheFremdeLok(lok, zug.typ, fremd.bild.farbe);
      stelleLok(zug, lok, 1);
      lok.einblenden(zug.deck);
    }
    wagen.stelle(zug);
    fremdstand.zug = zug;
    fremdstand.lokZuSehen = zug.deck > 0.5 && aufDerLinie(zug, zug.teile[zug.lokNr].mitteM);
    // Lamps and smoke were switched off at the start of the frame, so leaving here keeps them off.
    if (!fremdstand.lokZuSehen) return;
    const lampen = lampenorte(zug);
    for (let nr = 0; nr < lampen.length; nr++) setzeSchein(fremderSchein[nr], lampen[nr], laternenstand.fremde);
    if (fremdstand.rauchAn) stelleFremdenSchlot(zug, fremd, this.beschl);
  }

  private meldeKlang({ zug }: Fremdbau, fremd: FremderZug): void {
    const { eigen } = this;
    // Gap between the train ends, not the middles: 300 m between middles with lengths of 100 and
    // 200 m leaves 150 m. It is negative while they pass each other.
    const luecke = Math.abs(fremd.m - eigen.m) - (fremd.bild.laengeM + eigen.laengeM) / 2;
    // With no meeting ahead the time counts as 0 and there is no whistle.
    const pfiff = this.gepfiffen !== fremd.id && luecke <= PFIFF_LUECKE_M && (zeitBisTreffen(fremd, eigen) ?? 0) > 0;
    if (pfiff) this.gepfiffen = fremd.id;
    this.klingt = true;
    const { d, s } = hoereLinie(bestimmeHoerPunkt(), zug.s);
    sendeAnSpiel({ ferrovane3dFremdKlang: { d, s, tempoMs: fremd.v, wegM: zug.wegM, lok: zug.typ, pfiff } });
  }

  /**
   * Clearing `bestellt` makes a build still under way get thrown away when it arrives, and lets
   * the same train be ordered again. The closing null is sent once, not in every empty frame.
   */
  private ohneZug(): void {
    this.bestellt = "";
    if (this.bau) this.zeige(null);
    if (this.klingt) sendeAnSpiel({ ferrovane3dFremdKlang: null });
    this.klingt = false;
  }

  fuehreFremdenZug(takt: Takt): void {
    const { plan, eigen } = this;
    // Everything is switched off first and `stelle` switches it on again, so a frame without a
    // train leaves no smoke or light behind.
    fremdSchlot.da = fremdstand.lokZuSehen = false;
    for (let nr = 0; nr < fremderSchein.length; nr++) fremderSchein[nr].an = 0;
    // During `wechselt` the list stays waiting and is taken in by the first frame after it.
    if (this.wartendeListe && !takt.wechselt) {
      plan.meldungen(this.wartendeListe, Date.now());
      this.wartendeListe = undefined;
    }
    // The own train's place has to be current before the plan works out meeting times from it.
    eigen.m = spielMeterVon(bestimmeZugS());
    eigen.v = blick.tempoKmh / 3.6;
    eigen.laengeM = zugAusdehnung.vorn - zugAusdehnung.hinten;
    plan.schritt(takt.dtLang, Date.now(), eigen, fremdAusserSicht);
    const fremd = plan.fremderZug();
    if (fremd) this.bestelle(fremd.bild);
    else this.ohneZug();
    // While a changed train is being rebuilt, the old build goes on being moved.
    if (!fremd || !this.bau) return;
    this.stelle(this.bau, fremd, takt);
    if (spielModus) this.meldeKlang(this.bau, fremd);
  }

  /** Nur was im Bild steht: Eine Lok weit weg machte die Schattenkarte grob. */
  fremdeSchattenWerfer(nimm: (werfer: Schattenwerfer) => void): void {
    if (!this.bau || !fremdstand.zug) return;
    const wagen = this.bau.wagen.werfer();
    if (wagen) nimm(wagen);
    if (!this.bau.zug.lok3d) return;
    for (const teil of this.bau.zug.lok3d.werfer()) {
      const { x, y, z } = teil.gruppe.position;
      if (imBild(x, y, z)) nimm(teil);
    }
  }

  /** Zum Nachsehen. */
  zustand() {
    const fremd = this.plan.fremderZug();
    const kurz = ({ id, m, v }: FremderZug) => ({ id, m: Math.round(m), kmh: Math.round(v * 3.6) });
    return {
      zeigt: this.plan.zeigt,
      zuege: [...this.plan.zuege.values()].map(kurz),
      ichM: this.eigen.m,
      fremd: fremd && {
        ...kurz(fremd),
        ...{ richtung: fremd.richtung, abstandM: fremd.m - this.eigen.m, gebaut: !!this.bau },
        sichtbar: !fremdAusserSicht(fremd),
      },
      rauch: { schlot: fremdSchlot.da, ...fremdSchlot.lage },
      breiteM: blick.breiteM,
    };
  }
}
