// Zeichnet die Fahrt als ruhiges Bild von der Seite: bei jedem Bild ein paar Flächen und fertige Bilder.

import type { Anzeigestand } from "../../../spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { rechneZuglaenge } from "../../../zug/wagen/zuglaenge.ts";
import {
  type Bildsignal,
  maleBahnhoefe,
  maleBruecken,
  maleDamm,
  maleMasten,
  maleSchiene,
  maleSignale,
  maleTunnel,
  spareBergeAus,
} from "./bahn.ts";
import { Bildlager } from "./bildlager.ts";
import { type Blick, messeBlick } from "./blick.ts";
import { Dampf } from "./dampf.ts";
import { Streckenbild } from "./gegend.ts";
import { maleBerge, maleBewuchs, maleVordergrund, maleWiese, stufe } from "./gelaende.ts";
import { maleHimmel, maleNebel, maleNiederschlag, vergissHimmel } from "./himmel.ts";
import { bestimmeStimmung } from "./stimmung.ts";
import { baueZugbild, type Zugteil, zugbildMarke } from "./zugbild.ts";
import { Zugbildlager } from "./zugbildlager.ts";
import { maleZug } from "./zugmaler.ts";

const STIMMUNG_ALLE_S = 3;
/**
 * Beyond this distance the picture jumps to the reported place instead of gliding there.
 */
const SPRUNG_M = 60;
/**
 * After a pause between frames, motion goes on by at most this step rather than by the whole gap.
 */
const BILD_HOECHST_S = 0.1;
/** So schnell holt das Bild den Ort ein, den das Spiel meldet. */
const NACHFUEHREN_JE_S = 4;
const SCHNEE_UEBERGANG_M = 120;
/** Der Zug wird feiner gerastert, als er erscheint; sonst verschwimmen Stangen und Sprossen. */
const ZUG_SCHAERFE = 1.5;

/**
 * Two streams meet here: uebernimm takes the game's reports, male or maleSchichten draws frames
 * from the latest one. Both must use the same clock for jetztS. The picture starts at 1 by 1, so
 * setzeGroesse has to give the real size before drawing.
 */
export class Landschaftsmaler {
  readonly #spiel: Spiel;
  readonly #lager = new Bildlager();
  readonly #zuglager = new Zugbildlager();
  readonly #dampf = new Dampf();
  /**
   * One object for the painter's whole life, changed in place: size, place, mood and time are
   * written into it before the layers read it.
   */
  readonly #blick: Blick;
  readonly #ruhig: boolean;
  #strecke: Streckenbild;
  #streckenMarke = "";
  #zug: Zugteil[] = [];
  #zugMarke = "";
  #zugLaengeM = 0;
  #stand: Anzeigestand;
  #standS = 0;
  #letzteS = 0;
  /**
   * Makes the first frame fetch a mood, whatever the clock says.
   */
  #stimmungS = -Infinity;
  #signale: readonly Bildsignal[] = [];
  /**
   * Distance for the running gear. It includes wheel slip and leaves out jumps, so it differs from
   * the way along the line.
   */
  #wegM = 0;

  constructor(leinwand: HTMLCanvasElement, spiel: Spiel, stand: Anzeigestand, ruhig: boolean) {
    const stift = leinwand.getContext("2d", { alpha: false });
    if (!stift) throw new Error("Die Leinwand gibt keinen Stift her");
    this.#spiel = spiel;
    this.#stand = stand;
    this.#ruhig = ruhig;
    this.#strecke = new Streckenbild(spiel);
    // The sky gradient is kept module-wide and may still come from an earlier painter.
    vergissHimmel();
    this.#blick = {
      stift,
      breite: 1,
      hoehe: 1,
      pxJeM: 10,
      fernPx: 10,
      schieneY: 0,
      spitzeX: 0,
      spitzeM: stand.positionM,
      gespiegelt: false,
      stimmung: bestimmeStimmung(new Date(), spiel.wetter(), 0),
      zeitS: 0,
    };
    // Needs #stand for the pantograph and #blick for the size, so it cannot move further up. Only
    // afterwards is the length known, and spitzeM can be set half a train ahead of positionM.
    this.#baueZug();
    this.#blick.spitzeM = stand.positionM + this.#zugLaengeM / 2;
  }

  beende(): void {
    this.#zuglager.beende();
  }

  setzeGroesse(breite: number, hoehe: number): void {
    // The scale depends on the train's length too, which is why #baueZug calls this again with the
    // old size.
    Object.assign(this.#blick, { breite, hoehe, ...messeBlick(breite, hoehe, this.#zugLaengeM) });
  }

  uebernimm(stand: Anzeigestand, jetztS: number): void {
    this.#stand = stand;
    this.#standS = jetztS;
    const { strecke, zustand } = this.#spiel;
    // The line's picture is rebuilt when the name or the number of unlocks changes; other changes
    // to the line do not reach it.
    const marke = `${strecke.name}|${zustand.freischaltungen.length}`;
    if (marke !== this.#streckenMarke) {
      this.#strecke = new Streckenbild(this.#spiel);
      this.#streckenMarke = marke;
    }
    if (zugbildMarke(zustand, this.#buegelOben) !== this.#zugMarke) this.#baueZug();
    this.#sucheSignale();
  }

  get #buegelOben(): boolean {
    const { elektro } = this.#stand;
    return Boolean(elektro) && elektro?.buegel !== "unten";
  }

  #baueZug(): void {
    const { zustand } = this.#spiel;
    this.#zug = baueZugbild(zustand, this.#buegelOben);
    this.#zugMarke = zugbildMarke(zustand, this.#buegelOben);
    this.#zugLaengeM = rechneZuglaenge(zustand);
    this.setzeGroesse(this.#blick.breite, this.#blick.hoehe);
  }

  /** Zwischen zwei Meldungen fährt der Zug im Bild mit seinem Tempo weiter. */
  #fuehreOrtNach(jetztS: number, dtS: number): void {
    const { positionM, geschwindigkeitKmh } = this.#stand;
    const tempoMs = geschwindigkeitKmh / 3.6;
    // Without new reports the target runs on for a quarter of a second at most: 6.25 m at 90 km/h.
    const seither = Math.min(0.25, jetztS - this.#standS);
    const zielM = positionM + this.#zugLaengeM / 2 + tempoMs * seither;
    const blick = this.#blick;
    const vorherM = blick.spitzeM;
    // What is still missing after this frame's own travel. The line below corrects a share of it:
    // with dtS 0.016 that is 6.4 percent, so 2 m shrink by about 0.13 m.
    const fehlt = zielM - (vorherM + tempoMs * dtS);
    // The early return skips #wegM, so the wheels do not spin through a jump.
    if (Math.abs(fehlt) > SPRUNG_M) {
      blick.spitzeM = zielM;
      return;
    }
    blick.spitzeM += tempoMs * dtS + fehlt * Math.min(1, dtS * NACHFUEHREN_JE_S);
    // Slipping wheels turn an extra 3 m per second while the train itself gains nothing.
    const schlupfM = this.#stand.schlupf ? 3 * dtS : 0;
    this.#wegM += blick.spitzeM - vorherM + schlupfM;
  }

  #stimme(jetztS: number): void {
    if (jetztS - this.#stimmungS < STIMMUNG_ALLE_S) return;
    this.#stimmungS = jetztS;
    const { strecke } = this.#spiel;
    // Liegt die Grenze bei 0, ist auch das Land am Meer weiß.
    const ueberM = strecke.schneegrenzeM <= 0 ? Infinity : this.#strecke.startHoeheM - strecke.schneegrenzeM;
    // At the snow line itself the value is 0.5; 30 m above it is 0.75, and 60 m below it reaches
    // 0.
    const schnee = begrenze(0.5 + ueberM / SCHNEE_UEBERGANG_M);
    this.#blick.stimmung = bestimmeStimmung(new Date(), this.#spiel.wetter(), schnee);
  }

  /** Kurze Züge stehen in der Mitte, lange reichen hinten aus dem Bild. */
  #stelleZug(): void {
    const { breite, pxJeM } = this.#blick;
    const lang = this.#zugLaengeM * pxJeM;
    // With 10 px per metre and a width of 1000, a 40 m train puts its head at 530 + 200 = 730.
    // From 54 m on the limit of 800 holds and the tail moves out.
    this.#blick.spitzeX = Math.min(breite * 0.8, breite * 0.53 + lang / 2);
  }

  male(jetztS: number): void {
    rechneDurch(this.maleSchichten(jetztS));
  }

  /** Von hinten nach vorn. Das erste Mal dauert jede Schicht, und wer will, hält danach inne. */
  *maleSchichten(jetztS: number): Generator<void, void> {
    // Everything up to the first yield prepares state that later layers rely on, including the
    // transform on the stift. Whoever pauses between layers must leave both as they are.
    const blick = this.#blick;
    const dtS = Math.min(BILD_HOECHST_S, Math.max(0, jetztS - this.#letzteS));
    this.#letzteS = jetztS;
    this.#fuehreOrtNach(jetztS, dtS);
    this.#stimme(jetztS);
    this.#stelleZug();
    // In quiet mode zeitS stays 0, so clouds and precipitation do not move by the clock.
    if (!this.#ruhig) blick.zeitS = jetztS % 10_000;
    blick.gespiegelt = !this.#stand.fahrtNachRechts;

    const { stift, breite, pxJeM, stimmung } = blick;
    const strecke = this.#strecke;
    const lager = this.#lager;
    const dichte = stift.canvas.width / breite;
    // Mirroring flips x and shifts by the canvas width. At dichte 2 and 2000 canvas pixels, x =
    // 800 lands on 400 instead of 1600.
    stift.setTransform(blick.gespiegelt ? -dichte : dichte, 0, 0, dichte, blick.gespiegelt ? stift.canvas.width : 0, 0);
    // Both stores need the mood and scale of this frame, so they are set up after those are
    // settled and before a layer asks for pictures.
    lager.richteEin(stimmung, stufe(pxJeM));
    this.#zuglager.richteEin(this.#zug, stimmung.nacht, ZUG_SCHAERFE * stufe(pxJeM), blick.gespiegelt);
    yield;

    maleHimmel(blick);
    maleBerge(blick, strecke);
    yield;
    maleWiese(blick, strecke);
    yield;
    maleBewuchs(blick, strecke, lager);
    yield;
    maleTunnel(blick, strecke);
    maleDamm(blick);
    maleBruecken(blick, strecke);
    maleMasten(blick, strecke);
    yield;
    maleBahnhoefe(blick, strecke, lager, (schluessel) => this.#spiel.bahnhofFuerSpieler(schluessel));
    yield;
    maleSignale(blick, this.#signale);
    maleSchiene(blick);
    // Before the train, which therefore covers the steam where they overlap.
    this.#maleDampf(dtS);
    yield;
    maleZug(blick, this.#zug, this.#zuglager, {
      wegM: this.#wegM,
      entgleist: this.#stand.entgleistAnteil,
      laternen: stimmung.nacht > 0.2,
    });
    maleVordergrund(blick, lager);
    maleNebel(blick);
    // Keeps what spareBergeAus sets on the stift to rain and snow alone; without restore it would
    // carry over into the next frame.
    stift.save();
    spareBergeAus(blick, strecke);
    maleNiederschlag(blick, this.#stand.geschwindigkeitKmh / 3.6);
    stift.restore();
  }

  #sucheSignale(): void {
    const { spitzeM, breite, pxJeM } = this.#blick;
    // Half the range would do for a centred view, but the head stands off-centre. 1000 px at 10 px
    // per metre gives 120 m both ways, and the list is renewed only with a report.
    const weit = breite / pxJeM + 20;
    this.#signale = this.#spiel.strecke.segmente
      .filter(({ type, start }) => type === "signal" && Math.abs(start - spitzeM) < weit)
      .map(({ start, params }) => ({ m: start, halt: params.zeigtHalt === true }));
  }

  #maleDampf(dtS: number): void {
    const lok = this.#zug.find((teil) => teil.masse);
    if (!lok?.masse) return;
    const { schlotX, schlotKopfY, schlotMuendung = 0, treibradR } = lok.masse;
    if (schlotX === undefined || schlotKopfY === undefined) return;
    const { motorAn, sequenzLaeuft, reglerIstProzent, geschwindigkeitKmh, gegenwindMs, feuerStaerke } = this.#stand;
    // The chimney's place on the line: back from the head by the engine's offset and its own x,
    // turned from drawing units into metres. An open regulator counts as work only once the train
    // moves.
    this.#dampf.laufe(dtS, {
      m: this.#blick.spitzeM - lok.hinterM - schlotX / ZEICHEN_EINHEITEN_JE_METER,
      hochM: (schlotMuendung - schlotKopfY) / ZEICHEN_EINHEITEN_JE_METER,
      arbeit: Math.abs(geschwindigkeitKmh) > 0.2 ? reglerIstProzent / 100 : 0,
      feuer: motorAn || sequenzLaeuft || feuerStaerke > 0.05,
      tempoMs: geschwindigkeitKmh / 3.6,
      treibradM: treibradR / ZEICHEN_EINHEITEN_JE_METER,
      gegenwindMs,
    });
    this.#dampf.male(this.#blick);
  }
}
