// Die 3D-Seite: lädt die Gegend, folgt dem Spiel und zeichnet Bild für Bild in fester Folge.
import { Scene, Vector3, WebGLRenderer, WebGLRenderTarget } from "three";
import { leseGegendschluessel } from "../welt/gegend/gegendschluessel";
import { baueStreckenfenster } from "../welt/gegend/streckenfenster";
import { ladeWelt, type Weltstart } from "../welt/gegend/weltlader";
import { baueWeltmodell, type Weltmodell } from "../welt/weltmodell";
import type { AnWelt3d, Welt3dZustand, Wetter3d } from "../zug/welt3dNachrichten";
import { analysiere, leistungszusatz } from "./analyse";
import { planeHalte } from "./bahnhof/halte";
import { Bildwacht } from "./bildwacht";
import { Arbeiterschaft } from "./boden/arbeiter";
import { stelleWasser, zeigeBeideSeiten } from "./boden/bodenstoff";
import { Grundplan } from "./boden/grundplan";
import { type Jahreszeit, jahreszeitVon, stelleJahreszeit, tagDesJahres } from "./boden/jahresfarben";
import { Kachelverwalter } from "./boden/kachelverwalter";
import { loescheSpiegelbild, maleSpiegelbild } from "./boden/spiegel";
import { bindeEingabe } from "./eingabe";
import { brauchtNeues, type Fahrtfenster, type Fahrtlage, fensterFuer } from "./fahrt3d";
import { bauwerksmuster } from "./gleis/bauwerksersatz";
import { vergissBodenhoehen } from "./gleis/bodenhoehe";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "./gleis/linie";
import { setzeBildgroesse } from "./gleis/mauerwerk";
import { Streckenbau } from "./gleis/streckenbau";
import { Zugkamera } from "./kamera";
import { Leistungsmesser } from "./leistung";
import { baueHimmel } from "./licht/himmel";
import { LAMPE, lichtFarbe, luftU, schneeG } from "./licht/lichtwerte";
import { Schattenkarte, schattenGruppe } from "./licht/schattenkarte";
import { KLARES_WETTER, stelleLicht } from "./licht/stelleLicht";
import { meldeFehler, sendeAnSpiel } from "./post";
import { seitenParameter, spielModus, zahlAus } from "./seitenparameter";
import { nimmSpielpost } from "./spielpost";
import { aktiveStufe, stufeMalen } from "./stufen";
import { gegendDaten, setzeWelt, weltModell3d } from "./weltstand";
import { Dampffahne } from "./zug/dampf";
import { EigenerZug } from "./zug/eigenerZug";
import { Fahrtglaetter } from "./zug/fahrtglaetter";

/**
 * Longest time step of a frame. After a pause of five seconds train and steam move on by 0.1 s
 * instead of leaping.
 */
const BILDZEIT_HOECHST_S = 0.1;
/**
 * Interval for planning once all tiles are there. While some are missing it is 300 / 18, about 17
 * ms, and 30 ms during loading.
 */
const PLAN_MS = 300;
const LICHT_MS = 4000;
const WIND_MS = 100;
const LADEN_MS = 250;
/**
 * Time per frame for taking over tiles while the picture is showing; during loading `LADEZEIT_MS`
 * applies instead.
 */
const KACHELZEIT_MS = 4;
/** Danach beginnt kein neuer Schritt am Gleis. */
const GLEISZEIT_MS = 1.5;
/** Auch beim Laden kommen die Worker zwischendurch zu Wort, sonst warten sie auf neue Aufträge. */
const LADEZEIT_MS = 12;
const SCHEIBENPAUSE_MS = 16;
/** Danach darf die ferne Kulisse noch fehlen, nach längerer Zeit auch Näheres. */
const LADEN_GANZ_MS = 4500;
const KULISSE_AB_M = 5000;
const LADEN_HOECHST_MS = 12_000;
const LOK_IM_BILD_M = 50;
/** So weit reichen Kacheln, die Landklassen und Flüsse genau kennen müssen: Teilungsweite und eine Diagonale. */
const GRUND_M = Math.max(stufeMalen.feinheit * 1600, stufeMalen.gleisM) + 1600 * Math.SQRT2 + 200;
/**
 * The lamp comes on below 0.49 and goes out from 0.53. In between, at 0.51 say, it stays as it
 * was, so it does not flicker at dusk.
 */
const LAMPE_AN = 0.49;
const LAMPE_AUS = 0.53;

/**
 * `tag` is the day of the year, `stunde` a decimal hour such as 14.5 for half past two, `zone` the
 * hours ahead of UTC.
 */
export interface Zeitpunkt {
  tag: number;
  stunde: number;
  zone: number;
  jahreszeit: Jahreszeit;
}

/** Im Spiel gilt die Uhr des Geräts; beim Arbeiten darf die Adresse Stunde und Tag nennen. */
function jetzigeZeit(): Zeitpunkt {
  const jetzt = new Date();
  const tag = zahlAus("tag", spielModus ? tagDesJahres(jetzt) : 196);
  // The day runs on past January: day 196 becomes 15 July. 2003 is not a leap year, so a day
  // number means the same date each time.
  const datum = seitenParameter.has("tag") || !spielModus ? new Date(2003, 0, tag) : jetzt;
  // `getTimezoneOffset` counts minutes with the opposite sign: -120 becomes zone 2. An hour given
  // in the address is read in zone 1, wherever the device is.
  return {
    tag,
    stunde: zahlAus("stunde", spielModus ? jetzt.getHours() + jetzt.getMinutes() / 60 : 10),
    zone: spielModus && !seitenParameter.has("stunde") ? -jetzt.getTimezoneOffset() / 60 : 1,
    jahreszeit: zahlAus("jahreszeit", jahreszeitVon(datum)) as Jahreszeit,
  };
}

/**
 * Holds the page together. `starte` sets the frame loop going and loads the first region,
 * `wechsleStrecke` exchanges world and workers, and `nimm` takes in messages. The loop asks for
 * work, takes over results and draws. Two fields steer it: without `fenster` there is no world to
 * work on, and while `bereit` is false it builds with larger time budgets and leaves the drawing
 * out.
 */
export class Weltseite {
  readonly szene = new Scene();
  readonly renderer: WebGLRenderer;
  private readonly wacht: Bildwacht;
  readonly kamera = new Zugkamera(stufeMalen.schnitt);
  readonly messer = new Leistungsmesser();
  readonly zug = new EigenerZug(stufeMalen.schatten > 0);
  readonly fahrt = new Fahrtglaetter();
  private readonly himmel = baueHimmel();
  private readonly dampf = new Dampffahne();
  private readonly strecke = new Streckenbau(stufeMalen);
  private readonly schatten = stufeMalen.schatten > 0 ? new Schattenkarte(stufeMalen.schatten) : null;
  /**
   * Replaced as a whole in `besetzeNeu`; the callbacks therefore go through `this` to the current
   * plans.
   */
  private arbeiter: Arbeiterschaft;
  private grund: Grundplan | undefined;
  kacheln: Kachelverwalter | undefined;

  /**
   * Undefined until the first region has loaded. Methods that need `weltModell3d` take it as the
   * sign that the model is set.
   */
  private fenster: Fahrtfenster | undefined;
  /**
   * Lock for `wechsleStrecke`, which waits several times and must not run twice at once.
   */
  private wechselt = false;
  /**
   * The latest state merged from all messages; a message may bring just some of the fields.
   */
  private zustand: Partial<Welt3dZustand> = {};
  private wetter: Partial<Wetter3d> = KLARES_WETTER;
  private sichtbar = true;
  /**
   * null leaves the lamp to the brightness. Once switched by hand, the boolean applies from then
   * on.
   */
  private laternen: boolean | null = null;

  /**
   * Set in `pruefeBereit` and taken back in `fuehreKamera` when the view jumps.
   */
  bereit = false;
  private uebersetzt = false;
  /** Zuerst ab dem Öffnen der Seite, später ab dem Sprung des Zuges. */
  private beginnMs = 0;
  private letztesMs = 0;
  private planMs = 0;
  private lichtMs = 0;
  private windMs = 0;
  private ladenMs = 0;
  private fertigGemeldet = false;
  /**
   * NaN means that no water level is known; then no mirror image is painted.
   */
  private wasserhoehe = Number.NaN;
  /**
   * Sum of the distance rolled, from speed and time. A jump to another place therefore does not
   * enter into it.
   */
  private wegM = 0;
  private readonly schritte = new Set<string>(["Gegend wird geladen"]);
  /**
   * This and the next two objects are refilled instead of being created in each frame. Their
   * contents hold only until the next use.
   */
  private readonly lage = neueGleislage();
  private readonly ort = { x: 0, y: 0, z: 0 };
  private readonly blick = new Vector3();

  constructor(private readonly flaeche: HTMLElement) {
    // Die Worker holen das Netz, während hier gemalt und übersetzt wird.
    this.arbeiter = this.stelleArbeiterEin();
    this.renderer = new WebGLRenderer({ antialias: stufeMalen.glaettung, powerPreference: "high-performance" });
    // Shadow, mirror image and main picture are separate render calls. Without the automatic reset
    // their counts add up, and `zeichne` clears them once at its start.
    this.renderer.info.autoReset = false;
    this.wacht = new Bildwacht(this.renderer);
    flaeche.append(this.renderer.domElement);
    this.szene.matrixAutoUpdate = false;
    this.szene.add(this.himmel.mesh, this.strecke.gruppe, this.zug.gruppe, this.dampf.mesh);
    this.stelleGroesse();
    new ResizeObserver(() => this.stelleGroesse()).observe(flaeche);
    bindeEingabe(flaeche, this.kamera, {
      pfeife: (an) => sendeAnSpiel({ ferrovane3dPfeife: an }),
      licht: () => this.schalteLaternen(),
    });
    this.renderer.domElement.addEventListener("webglcontextlost", (e) => {
      // Without this the browser would not restore the context, and the reload below would never
      // come.
      e.preventDefault();
      this.wacht.vergiss();
      meldeFehler("WebGL context lost");
    });
    this.renderer.domElement.addEventListener("webglcontextrestored", () => location.reload());
  }

  /**
   * At least one pixel each way, so a collapsed container does not lead to a division by zero.
   * `false` leaves the CSS size of the canvas alone. The masonry gets device pixels, the camera
   * gets layout pixels.
   */
  private stelleGroesse(): void {
    const breite = Math.max(1, this.flaeche.clientWidth);
    const hoehe = Math.max(1, this.flaeche.clientHeight);
    this.renderer.setPixelRatio(Math.min(devicePixelRatio || 1, stufeMalen.pixelDichte));
    this.renderer.setSize(breite, hoehe, false);
    setzeBildgroesse(this.renderer.domElement.width, this.renderer.domElement.height);
    this.kamera.stelleBild(breite, hoehe);
  }

  private schalteLaternen(): void {
    // Turns round what is lit at the moment, not the last choice, so the first press has an effect
    // in automatic mode too.
    this.laternen = LAMPE.an.value < 0.5;
  }

  /** Lädt die Gegend und beginnt zu zeichnen. */
  async starte(anfang: Welt3dZustand, daten: Promise<unknown>): Promise<void> {
    this.zustand = anfang;
    // The loop starts before the data has arrived, so that loading progress is reported meanwhile.
    requestAnimationFrame((ms) => this.bild(ms));
    this.teileArbeitEin(this.arbeiter);
    await daten;
    this.zug.bilde(anfang);
    await this.wechsleStrecke(anfang);
  }

  private async wechsleStrecke(lage: Fahrtlage): Promise<void> {
    // A call during a change is dropped. The next position message compares again in `empfangeApp`
    // and asks anew if needed.
    if (this.wechselt) return;
    this.wechselt = true;
    const neu = fensterFuer(lage);
    try {
      const frage = leseGegendschluessel(neu.schluessel);
      const start: Weltstart = { gegend: neu.schluessel, fenster: (frage && baueStreckenfenster(frage)) ?? undefined };
      if (!start.fenster) throw new Error("keine Strecke " + neu.schluessel);
      // On the first load the workers start at once, alongside the main thread. Later it is
      // decided below whether they stay or are replaced.
      if (!this.fenster) this.arbeiter.beginne(start);
      const gegend = await ladeWelt(start);
      // Compared by content, because each region brings its own array. On the first load there is
      // nothing to compare, and it counts as equal.
      const gleicherNullpunkt = !gegendDaten || gegendDaten.nullpunkt?.join() === gegend.nullpunkt?.join();
      // Dieselbe Abbildung behält ihre fertigen Netzgleise.
      if (gegendDaten && gleicherNullpunkt) gegend.zuLage = gegendDaten.zuLage;
      const modell = baueWeltmodell(gegend, neu.schluessel);
      // Worth its pauses only while a picture is showing; during loading a long step goes
      // unnoticed.
      if (this.bereit) await this.meldeNetzAn(modell, lage.pos);
      // Must be fetched before `setzeWelt` exchanges the model. From here to the end of the block
      // nothing waits, so no frame sees a half-changed world.
      const altes = weltModell3d;
      setzeWelt(neu.schluessel, gegend, modell);
      vergissBodenhoehen();
      planeHalte();
      // With the same origin and the same `welt` the ground already known is carried over.
      // Otherwise its coordinates no longer fit, and new workers begin from scratch. The first
      // load takes the first branch, so the workers started above go on.
      if (gleicherNullpunkt && (this.fenster?.welt ?? neu.welt) === neu.welt) this.grund?.uebertrage(altes);
      else {
        this.besetzeNeu();
        this.arbeiter.beginne(start);
      }
      // On another line the old position means nothing, so train and camera jump instead of
      // gliding. This holds for the first load too.
      if (this.fenster?.strecke !== neu.strecke) {
        this.fahrt.springe();
        this.kamera.springe();
      }
      this.fenster = neu;
      this.schritte.delete("Gegend wird geladen");
      sendeAnSpiel({ ferrovane3dHalte: gegend.kette.filter((ort) => !ort.startsWith("Abzweig")) });
      // Takes the newest state rather than `lage`, since messages may have come in while loading.
      this.nimmLage(this.zustand);
    } catch (fehler) {
      const { message = String(fehler) } = fehler as Partial<Error>;
      meldeFehler(`Gegend: ${message}`);
      // Wer schon eine Gegend zeigt, zeigt sie weiter; sonst übernimmt das Spiel das Bild.
      if (this.fenster) this.fenster = { ...neu, schluessel: this.fenster.schluessel };
      else sendeAnSpiel({ ferrovane3dMeldung: { art: "ende", text: message } });
    } finally {
      this.wechselt = false;
    }
  }

  /** Meldet die Netzstücke um den Zug in Scheiben an, ehe das neue Modell gilt. */
  private async meldeNetzAn(modell: Weltmodell, posM: number): Promise<void> {
    // The nearest support point to the train, held within 0 and N.
    const i = Math.min(modell.N, Math.max(0, Math.round(modell.spielZuS(posM) / modell.SCHRITT)));
    const [x, z] = [modell.gx[i], modell.gz[i]];
    // The pause comes before each slice, the first included, so frames can run in between. It
    // repeats until nothing is left to prepare.
    do await new Promise((weiter) => setTimeout(weiter, SCHEIBENPAUSE_MS));
    while (modell.netzVorbereiten(x - GRUND_M, z - GRUND_M, x + GRUND_M, z + GRUND_M, KACHELZEIT_MS) > 0);
  }

  private besetzeNeu(): void {
    this.arbeiter.beende();
    this.arbeiter = this.stelleArbeiterEin();
    this.teileArbeitEin(this.arbeiter);
  }

  private stelleArbeiterEin(): Arbeiterschaft {
    // Two cores are left free, but at least one worker is hired: with four cores at most two. If
    // the browser gives no number, four is assumed.
    const kerne = navigator.hardwareConcurrency || 4;
    const zahl = Math.max(1, Math.min(stufeMalen.kachelWorker, kerne - 2));
    return new Arbeiterschaft(zahl, {
      antwort: (antwort) => {
        // The ground gets the answer before the tiles do. The constructor hires workers before
        // either exists, hence the question marks.
        this.grund?.nimm(antwort);
        this.kacheln?.nimm(antwort);
      },
      verloren: (kachel) => this.kacheln?.verloren(kachel, performance.now()),
      fehler: (text, endgueltig) => {
        meldeFehler(text, endgueltig ? "fehler" : "warnung");
        // If the workers fail for good before the first picture, the game is told to end the 3D
        // view. Afterwards the error is just reported.
        if (endgueltig && !this.bereit) sendeAnSpiel({ ferrovane3dMeldung: { art: "ende", text } });
      },
    });
  }

  private teileArbeitEin(arbeiter: Arbeiterschaft): void {
    // Erst mit dem Gelände weiß die Kamera, welche Seite die Aussicht hat.
    const grund = new Grundplan(arbeiter, () => !this.bereit && this.kamera.springe());
    this.grund = grund;
    this.strecke.leere();
    // The tile manager is kept and given new workers, so its group stays in the scene; only the
    // first call creates and adds it.
    if (this.kacheln) this.kacheln.wechsle(arbeiter, grund);
    else {
      this.kacheln = new Kachelverwalter(stufeMalen, arbeiter, grund);
      this.szene.add(this.kacheln.gruppe);
    }
  }

  /** Nachrichten des Spiels. */
  nimm(nachricht: Partial<AnWelt3d>): void {
    // The fields are looked at one by one, because a message can carry several or none of them.
    nimmSpielpost(nachricht);
    const { ferrovane3d, ferrovane3dTaste, ferrovane3dMessen, ferrovane3dSichtbar, ferrovane3dBildwunsch } = nachricht;
    if (ferrovane3d && typeof ferrovane3d === "object") this.empfangeApp(ferrovane3d);
    if (ferrovane3dTaste === "l") this.schalteLaternen();
    if (ferrovane3dTaste === "v") this.kamera.wechsleSeite();
    if (typeof ferrovane3dMessen === "boolean") this.messer.an = ferrovane3dMessen;
    if (typeof ferrovane3dSichtbar === "boolean") this.sichtbar = ferrovane3dSichtbar;
    if (ferrovane3dBildwunsch) {
      const { nummer, breite } = ferrovane3dBildwunsch;
      sendeAnSpiel({ ferrovane3dBild: { nummer, bild: this.fotografiere(breite) } });
    }
    if (nachricht.ferrovane3dAnalyse) void this.antworteAnalyse(nachricht.ferrovane3dAnalyse.nummer);
  }

  private async antworteAnalyse(nummer: number): Promise<void> {
    const bericht = await analysiere(this.renderer, this.kamera.kamera, () => this.stand);
    sendeAnSpiel({ ferrovane3dAnalyseAntwort: { nummer, bericht } });
  }

  private empfangeApp(zustand: Partial<Welt3dZustand>): void {
    this.zustand = { ...this.zustand, ...zustand };
    const { lok, ladung, wetter, schneegrenze } = this.zustand;
    // Before the first region is there, forming the train is left to `starte`.
    if (lok !== undefined && ladung !== undefined && this.fenster) this.zug.bilde({ lok, ladung });
    if (wetter) this.wetter = wetter;
    if (typeof schneegrenze === "number") schneeG.value = schneegrenze;
    const { strecke, pos, welt } = this.zustand;
    if (!strecke || typeof pos !== "number" || !Number.isFinite(pos) || !this.fenster) return;
    // Not awaited. While the new line loads, `fenster` still names the old one, and the check
    // below keeps metres of the new line from being applied to it. `wechsleStrecke` passes the
    // position on itself at the end.
    if (brauchtNeues(this.fenster, { strecke, pos, welt })) void this.wechsleStrecke({ strecke, pos, welt });
    if (this.fenster.strecke === strecke) this.nimmLage(this.zustand);
  }

  private nimmLage({ pos = 0, kmh = 0, zeitMs = Date.now() }: Partial<Welt3dZustand>): void {
    // From game metres to metres of the line, and from km/h to m/s: 72 becomes 20.
    if (this.fenster) this.fahrt.melde(weltModell3d.spielZuS(pos), kmh / 3.6, zeitMs);
  }

  /** Streckenmeter der Zugmitte; der Zug steht nie über einer Spitzkehre. */
  bestimmeZugS(): number {
    const { vornM, hintenM } = this.zug;
    for (const kehre of weltModell3d.KEHREN_S) {
      // Skips reversing points the train does not straddle. With one at 1000, ends at +60 and -60
      // and the middle at 980, the train is set back to 940, its tip exactly there. From 1000 on
      // it is moved to 1060.
      if (this.fahrt.s + vornM <= kehre || this.fahrt.s + hintenM >= kehre) continue;
      return this.fahrt.s < kehre ? kehre - vornM : kehre - hintenM;
    }
    return this.fahrt.s;
  }

  private imTunnel(s: number): boolean {
    // Looks at the nearest support point; beyond the ends of the line the outermost one counts.
    const { tunnel, N, SCHRITT } = weltModell3d;
    return tunnel[Math.min(N, Math.max(0, Math.round(s / SCHRITT)))] > 0;
  }

  private bild(ms: number): void {
    // Asked for first, so neither an early return nor an error further down stops the loop.
    requestAnimationFrame((spaeter) => this.bild(spaeter));
    // Three milliseconds of slack: at 30 frames the limit is 30.3 instead of 33.3 ms. Otherwise a
    // display frame arriving slightly early would be skipped and the rate would drop.
    const takt = stufeMalen.bildrate > 0 ? 1000 / stufeMalen.bildrate - 3 : 0;
    if (ms - this.letztesMs < takt || !this.sichtbar || document.hidden) return;
    const dt = Math.min(BILDZEIT_HOECHST_S, Math.max(0, (ms - this.letztesMs) / 1000));
    this.letztesMs = ms;
    // Before the return below, so progress reaches the game even without a region.
    this.berichteLaden(ms);
    if (!this.fenster || !this.kacheln) return;
    this.messer.beginne();
    try {
      this.zeichneWelt(dt, ms);
    } finally {
      this.messer.beende(!this.bereit);
    }
    const leistung = this.messer.bericht(this.renderer, this.leistungsstand());
    if (leistung) sendeAnSpiel({ ferrovane3dLeistung: leistung });
  }

  /** Die feste Folge eines Bildes. */
  private zeichneWelt(dt: number, ms: number): void {
    // The order matters: the camera follows the train just placed, and sky and light follow the
    // camera. Finished ground is taken in before track is built on it, and drawing comes last so
    // that it shows this frame's state.
    const { messer } = this;
    messer.teil("zug", () => this.fuehreZug(dt));
    messer.teil("kamera", () => this.fuehreKamera(dt));
    messer.teil("wetter", () => this.stelleZeit(ms));
    messer.teil("effekte", () => this.fuehreDampf(dt));
    messer.teil("klang", () => this.meldeWind(ms));
    messer.teil("grund", () =>
      this.kacheln!.uebernimm(performance.now() + (this.bereit ? KACHELZEIT_MS : LADEZEIT_MS)),
    );
    messer.teil("bauten", () => this.baueStrecke());
    messer.teil("landschaft", () => this.plane(ms));
    // Beim Laden sieht niemand hin: die Zeit gehört dem Bauen.
    if (this.bereit) messer.teil("zeichnen", () => this.zeichne());
  }

  private baueStrecke(): void {
    const bis = performance.now() + (this.bereit ? GLEISZEIT_MS : LADEZEIT_MS);
    // At least one step is taken even if the time is already up, so building does not stall on
    // slow devices.
    while (this.strecke.baue() && performance.now() < bis);
  }

  private fuehreZug(dt: number): void {
    // Without the game no positions arrive, so the ride reports itself onwards at the speed from
    // the address, or stands still at 0.
    if (!spielModus)
      this.fahrt.melde(this.fahrt.s + (zahlAus("kmh", 0) / 3.6) * dt, zahlAus("kmh", 0) / 3.6, Date.now());
    this.fahrt.schritt(dt, Date.now());
    this.wegM += this.fahrt.v * dt;
    this.zug.stelle(this.bestimmeZugS(), this.wegM);
  }

  private fuehreKamera(dt: number): void {
    const halb = (this.zug.vornM - this.zug.hintenM) / 2;
    // The camera looks at the middle of a short train. On a long one it stays 50 m behind the tip:
    // 60 m of length gives 30 m, 200 m gives 50 m.
    const s = this.bestimmeZugS() + this.zug.vornM - Math.min(halb, LOK_IM_BILD_M);
    this.kamera.verdeckt = !this.bereit;
    this.kamera.fuehre(s, dt, 2 * halb, this.imTunnel(s));
    // After a jump the surroundings are missing, so loading starts over and its time limits count
    // from now.
    if (this.wacht.gesprungen(this.kamera.ziel)) {
      this.bereit = false;
      this.beginnMs = performance.now();
    }
    const { r, g, b } = lichtFarbe.value;
    const hell = 0.2126 * r + 0.7152 * g + 0.0722 * b;
    const brennt = LAMPE.an.value > 0;
    const soll = this.laternen ?? (brennt ? hell < LAMPE_AUS : hell < LAMPE_AN);
    LAMPE.an.value = soll ? 1 : 0;
    const lampe = this.zug.lampe(this.ort);
    if (!lampe) return;
    gleisBei(s, GLEISVERSATZ_EIGEN, this.lage);
    LAMPE.pos.value.set(lampe.x, lampe.y, lampe.z);
    // Along the track and slightly downwards, so the beam meets the ground ahead.
    LAMPE.richt.value.set(this.lage.tx, -0.05, this.lage.tz).normalize();
  }

  private stelleZeit(ms: number): void {
    this.himmel.stelle(this.kamera.kamera, ms / 1000);
    stelleWasser(ms / 1000);
    // Sky and water move in every frame drawn, light and season every four seconds. A value of 0
    // means never set, so the first call always goes through.
    if (ms - this.lichtMs < LICHT_MS && this.lichtMs > 0) return;
    this.lichtMs = ms;
    const { x, z } = this.kamera.ziel;
    const [laenge, breite] = gegendDaten?.zuLonLat(x, z) ?? [7.6, 47.5];
    const zeit = jetzigeZeit();
    stelleJahreszeit(zeit.jahreszeit);
    if (!spielModus) {
      // Default snow line in metres, picked by the number of the season. In the game it comes from
      // `empfangeApp` instead.
      schneeG.value = zahlAus("schnee", [1900, 2600, 2300, 700][zeit.jahreszeit]);
      this.wetter = { bewoelkung: zahlAus("wolken", 0.25), nebel: zahlAus("nebel", 0) };
    }
    const { bewoelkung = 0.25, nebel = 0 } = this.wetter;
    stelleLicht({ ...zeit, laenge, breite }, { bewoelkung, nebel });
  }

  private fuehreDampf(dt: number): void {
    const { windKmh = 8, windRichtungGrad = 250 } = this.wetter;
    // Weather names where the wind comes from, the steam needs where it goes: 250 degrees becomes
    // 70. With north along -z, 8 km/h gives about 2.1 m/s in x and -0.8 in z.
    const weht = ((windRichtungGrad + 180) * Math.PI) / 180;
    const rauch = this.zustand.effekte?.rauch;
    const fahrend = Math.min(1, Math.abs(this.fahrt.v) / 6);
    // With smoke data, a dead fire gives 0 and otherwise at least 0.12, up to 1. Without data it
    // rises from 0.2 at rest to 0.8 at 6 m/s.
    const staerke = rauch
      ? Math.min(1, 0.12 + rauch.abdampfAnteil * 1.2) * (rauch.feuerStaerke > 0 ? 1 : 0)
      : 0.2 + 0.6 * fahrend;
    // Im Tunnel bleibt der Dampf im Berg.
    const schlot = this.imTunnel(this.bestimmeZugS() + this.zug.vornM) ? null : this.zug.schlot(this.ort);
    this.dampf.schritt(dt, schlot, {
      staerke,
      windX: (Math.sin(weht) * windKmh) / 3.6,
      windZ: (-Math.cos(weht) * windKmh) / 3.6,
    });
  }

  private meldeWind(ms: number): void {
    if (!spielModus || ms - this.windMs < WIND_MS) return;
    this.windMs = ms;
    const { windRichtungGrad = 250 } = this.wetter;
    const weht = ((windRichtungGrad + 180) * Math.PI) / 180;
    const [wx, wz] = [Math.sin(weht), -Math.cos(weht)];
    // Columns of the camera matrix: 0 and 2 are its right-hand axis on the ground, 8 and 10 its
    // backward axis, hence the minus sign for `vor`. The fallback to 1 avoids dividing by zero
    // when an axis stands upright.
    const e = this.kamera.kamera.matrixWorld.elements;
    const r = Math.hypot(e[0], e[2]) || 1;
    const b = Math.hypot(e[8], e[10]) || 1;
    const s = this.bestimmeZugS();
    gleisBei(s, GLEISVERSATZ_EIGEN, this.lage);
    sendeAnSpiel({
      ferrovane3dWind: {
        rechts: (wx * e[0] + wz * e[2]) / r,
        vor: -(wx * e[8] + wz * e[10]) / b,
        kurs: (Math.atan2(this.lage.tx, -this.lage.tz) * 180) / Math.PI,
        laub: 0,
        nadel: 0,
        kahl: 0,
        tunnel: this.imTunnel(s) ? 1 : 0,
      },
    });
  }

  private plane(ms: number): void {
    // Solange Land ankommt, öfter: dann wechseln je Bild nur wenige Kacheln.
    const takt = !this.bereit ? 30 : this.kacheln?.anteil === 1 ? PLAN_MS : PLAN_MS / 18;
    if (ms - this.planMs < takt) return;
    this.planMs = ms;
    const { x, z } = this.kamera.ziel;
    const { kamera } = this.kamera;
    const { arbeiter, grund, kacheln, strecke } = this;
    if (!arbeiter || !grund || !kacheln) return;
    const jetzt = performance.now();
    kamera.getWorldDirection(this.blick);
    // Length of the view direction on the ground; 1 stands in if the camera looks straight down.
    const l = Math.hypot(this.blick.x, this.blick.z) || 1;
    const blick = { x: kamera.position.x, z: kamera.position.z, vx: this.blick.x / l, vz: this.blick.z / l };
    arbeiter.pruefeFristen(jetzt);
    // The ground is planned before tiles and track, because the track asks it below whether 260 m
    // around a piece are ready.
    grund.plane(blick, GRUND_M, jetzt, this.bereit ? KACHELZEIT_MS : LADEZEIT_MS);
    kacheln.plane(blick, (x0, z0, x1, z1) => weltModell3d.netzIn(x0, z0, x1, z1).length > 0, jetzt);
    strecke.plane(
      x,
      z,
      (key, mx, mz) => (key === null || grund.stueckDa(key)) && grund.bereit(mx - 260, mz - 260, mx + 260, mz + 260),
    );
    // Asks for water 400 m ahead in the direction of view, not under the camera.
    if (stufeMalen.spiegelung)
      this.wasserhoehe = kacheln.wasserhoehe(
        kamera.position.x + (this.blick.x / l) * 400,
        kamera.position.z + (this.blick.z / l) * 400,
      );
    if (!this.bereit) this.pruefeBereit(jetzt);
  }

  private pruefeBereit(jetzt: number): void {
    const { blickBisM, nahDa, zahlen } = this.kacheln!;
    // Waits for the first tile and the first piece of track, so that their materials are in the
    // scene to be compiled.
    if (!this.uebersetzt && zahlen.kacheln > 0 && this.strecke.gebaut > 0) this.uebersetzeShader();
    // Um den Zug muss alles stehen; Fernes darf nach einer Weile noch fehlen.
    if (!nahDa || !this.strecke.nahDa) return;
    const seitMs = jetzt - this.beginnMs;
    // With a view complete up to 6000 m nothing happens at 3 s, since everything is demanded then.
    // From 4.5 s on 5000 m are enough. A view of just 3000 m has to wait for 12 s.
    if (blickBisM < (seitMs < LADEN_GANZ_MS ? Infinity : seitMs < LADEN_HOECHST_MS ? KULISSE_AB_M : 0)) return;
    this.bereit = true;
    this.ladenMs = 0;
    this.flaeche.dataset.bereit = String(Math.round(jetzt - this.beginnMs));
  }

  /** Gibt dem Treiber alle Shader, sobald von allem etwas da ist: er übersetzt sie, während das Übrige lädt. */
  private uebersetzeShader(): void {
    this.uebersetzt = true;
    const { renderer, szene } = this;
    const { kamera } = this.kamera;
    const muster = bauwerksmuster();
    // The samples are in the scene just for compiling, so that buildings which come later find
    // their shaders ready. They are taken out again at the end.
    szene.add(...muster);
    renderer.compile(szene, kamera);
    // Schatten und Spiegelbild gehen in ein Zwischenbild und brauchen eigene Fassungen.
    const zwischenbild = new WebGLRenderTarget(1, 1);
    renderer.setRenderTarget(zwischenbild);
    if (this.schatten) renderer.compile(schattenGruppe, kamera);
    if (stufeMalen.spiegelung) renderer.compile(szene, kamera);
    // Back to the canvas, or the following pictures would end up in the discarded target.
    renderer.setRenderTarget(null);
    zwischenbild.dispose();
    szene.remove(...muster);
  }

  private zeichne(): void {
    const { renderer, szene } = this;
    const { kamera, ziel } = this.kamera;
    renderer.info.reset();
    // Before the main picture, which reads the shadows. The mirror image likewise has to be
    // finished before the water is drawn.
    this.schatten?.zeichne(renderer, ziel, luftU.sonneWahr.value.y);
    if (stufeMalen.spiegelung && !Number.isNaN(this.wasserhoehe)) {
      zeigeBeideSeiten(true);
      maleSpiegelbild(renderer, szene, kamera, this.wasserhoehe, [this.strecke.gruppe]);
      // Must be taken back before the main picture, as the setting belongs to the shared ground
      // material.
      zeigeBeideSeiten(false);
    } else loescheSpiegelbild();
    renderer.render(szene, kamera);
    if (this.bereit) this.wacht.gezeichnet();
  }

  private fotografiere(breite: number): string | null {
    if (!this.fenster) return null;
    // Drawn immediately before copying: the drawing buffer is not preserved, so it may be empty
    // once the browser has shown the frame.
    this.zeichne();
    const { domElement } = this.renderer;
    const bild = document.createElement("canvas");
    // Never wider than the canvas. The height follows its proportions: 1600 by 900 at a width of
    // 400 gives 225.
    bild.width = Math.max(1, Math.min(breite, domElement.width));
    bild.height = Math.max(1, Math.round((bild.width * domElement.height) / domElement.width));
    bild.getContext("2d")?.drawImage(domElement, 0, 0, bild.width, bild.height);
    return bild.toDataURL("image/jpeg", 0.8);
  }

  /** Fertig heißt: ein vollständiges Bild ist zu sehen. Versetzt jemand den Zug, beginnt es von vorn. */
  private berichteLaden(ms: number): void {
    const fertig = this.bereit && this.wacht.pruefe();
    // A change is reported at once, unfinished loading every 250 ms, and a finished picture just
    // once.
    if (fertig === this.fertigGemeldet && (fertig || ms - this.ladenMs < LADEN_MS)) return;
    this.fertigGemeldet = fertig;
    this.ladenMs = ms;
    const schritte = [...this.schritte];
    if (this.fenster && !fertig) schritte.push("Landschaft wird gebaut");
    // 0.1 without a region, then from 0.3 up to 0.99: half the tiles give 0.645. 1 is kept for the
    // finished picture.
    const anteil = fertig ? 1 : this.fenster ? Math.min(0.99, 0.3 + 0.69 * (this.kacheln?.anteil ?? 0)) : 0.1;
    sendeAnSpiel({ ferrovane3dLaden: { anteil, fertig, schritte } });
  }

  private leistungsstand(): Record<string, unknown> {
    const { domElement } = this.renderer;
    return {
      stufe: aktiveStufe,
      sichtM: stufeMalen.sichtM,
      leinwand: domElement.width + "×" + domElement.height,
      pixelRatio: this.renderer.getPixelRatio(),
      voll: this.bereit,
      ...leistungszusatz(this.renderer, this.wetter),
      ...this.kacheln?.zahlen,
    };
  }

  /** Zahlen für Messungen und Tests. */
  get stand() {
    // The counts cover the whole of the last `zeichne`, shadow and mirror image included.
    const { render, memory } = this.renderer.info;
    return {
      bereit: this.bereit,
      s: this.fahrt.s,
      aufrufe: render.calls,
      dreiecke: render.triangles,
      geometrien: memory.geometries,
      texturen: memory.textures,
      jsMs: this.messer.jsMs,
      malenMs: this.messer.malenMs,
      spitzeMs: this.messer.spitzeMs,
      spitzen: this.messer.spitzen,
      anteil: this.kacheln?.anteil ?? 0,
      gleisFehlt: this.strecke.fehlen,
      ...this.kacheln?.zahlen,
    };
  }
}
