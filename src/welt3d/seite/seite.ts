// Die 3D-Seite: gibt den Teilen der Welt den Takt, reicht ihnen die Post des Spiels und sagt ihm, wann das Bild steht.
import { WebGLRenderer } from "three";
import type { AnWelt3d, Ladebericht3d, Welt3dZustand } from "../../zug/welt3dNachrichten.ts";
import { bildstand } from "../bilder/bildtafel.ts";
import { wahrzeichenZuSehen } from "../bilder/wahrzeichenProbe.ts";
import { kamera, setzeRenderer, szene } from "../buehne.ts";
import { Streckenfolger } from "../fahrt/streckenfolger.ts";
import { blickziel } from "../kamera/blick.ts";
import { alsDatenadresse, neueLeinwand } from "../leinwand.ts";
import { zeichneGang } from "../licht/zeichengang.ts";
import { analysiere, leistungszusatz } from "../messen/analyse.ts";
import { schoneProzessor } from "../messen/grafikkarte.ts";
import { messer } from "../messen/leistung.ts";
import { gibAuf, meldeFehler, sendeAnSpiel } from "../post.ts";
import { fenster, seitenlage } from "../seitenlage.ts";
import { spielModus } from "../seitenparameter.ts";
import { rufeSeite } from "../seitenrufe.ts";
import { aktiveStufe, einstellung3d, sichtRadius, stufeMalen } from "../stufen.ts";
import { spielLage, takt } from "../takt.ts";
import { bindeTastatur } from "../tastatur.ts";
import type { Ladeposten, Ladestand, Weltteil } from "../weltteil.ts";
import { Bildwacht } from "./bildwacht.ts";
import { bewacheGrafik } from "./grafikwache.ts";
import { fasseLadenZusammen } from "./laden.ts";
import { Leinwandmass } from "./leinwandmass.ts";
import { meterAufDerStrecke } from "./streckenende.ts";
import { Teilfolge } from "./teilfolge.ts";
import { uebersetzeShader } from "./uebersetzen.ts";

/** So oft wie der Browser: Beim Laden baut jedes Bild nur eine Weile, und der Rest wartet auf das nächste. */
const OHNE_BILD_MS = 15;
const LADEN_MELDEN_MS = 250;
/** So viel zu früh darf ein Bild kommen, ohne dass die Stufe es auslässt. */
const SPIELRAUM_MS = 3;
/** So lange darf das vorige Bild noch stehen, wenn das Spiel die Seite wieder zeigt: Passt es zum Zug, stört es nicht. */
const WIEDER_DA_MS = { passend: 5000, anderswo: 1000 };
/** Woraus ein Bild beim Hochladen geschnitten wird */
const AUSSCHNITT = [
  "UNPACK_ROW_LENGTH",
  "UNPACK_IMAGE_HEIGHT",
  "UNPACK_SKIP_PIXELS",
  "UNPACK_SKIP_ROWS",
  "UNPACK_SKIP_IMAGES",
] as const;
const ERWEITERUNGEN = ["EXT_texture_filter_anisotropic", "KHR_parallel_shader_compile"];

function meldeVersagen({ name, unverzichtbar }: Weltteil, fehler: unknown): void {
  const { message = String(fehler), stack = "" } = (fehler ?? {}) as Partial<Error>;
  meldeFehler(`${name} bleibt aus: ${message} ${stack.slice(0, 400)}`);
  if (unverzichtbar) gibAuf(message);
}

export type Leinwand = HTMLCanvasElement | OffscreenCanvas;

/** Die Leinwand hat ihre Größe schon, ehe die Grafik sie bekommt: Danach legte jede Änderung alle Bildspeicher neu an. */
function spanneLeinwand(canvas: Leinwand, [breite, hoehe]: Leinwandmass["punkte"]): WebGLRenderer {
  canvas.width = breite;
  canvas.height = hoehe;
  return new WebGLRenderer({ canvas, antialias: stufeMalen.glaettung, powerPreference: "high-performance" });
}

export class Weltseite {
  readonly szene = szene;
  readonly messer = messer;
  readonly renderer: WebGLRenderer;
  private readonly wacht: Bildwacht;
  private readonly teile: Teilfolge;
  private readonly folger: Streckenfolger;
  private readonly mass = new Leinwandmass();
  private sichtbar = seitenlage.gezeigt;
  private ohneGrafik = false;
  /** So viele Ladeposten hatten begonnen, als der Treiber zuletzt Shader bekam. */
  private uebersetztBei = -1;
  private letztesMs = 0;
  private ladestand: Ladebericht3d = { anteil: 0, fertig: false, schritte: ["Gegend wird geladen"] };
  /** Zuerst ab dem Öffnen der Seite, später ab dem Sprung des Zuges. */
  private ladebeginnMs = performance.now();
  private erstesBildMs = 0;
  private gemeldetMs = 0;
  private fertigGemeldet = false;

  constructor(flaeche: Leinwand, teile: readonly Weltteil[]) {
    const leinwand: Weltteil = { name: "Bild", unverzichtbar: true, schritte: { zeichnen: () => this.zeichne() } };
    this.teile = new Teilfolge([...teile, leinwand], takt, meldeVersagen);
    this.folger = new Streckenfolger(this.teile);
    for (const { einblick = {} } of teile) Object.defineProperties(this, Object.getOwnPropertyDescriptors(einblick));
    const renderer = (this.renderer = spanneLeinwand(flaeche, this.mass.punkte));
    this.wacht = new Bildwacht(renderer);
    setzeRenderer(renderer);
    schoneProzessor(renderer);
    renderer.info.autoReset = false;
    // Einen kaputten Shader meldet der Browser beim Zeichnen; nach jedem einzeln zu fragen hielte das erste Bild auf.
    renderer.debug.checkShaderErrors = !import.meta.env.PROD;
    // Später gefragt, wartete die Antwort hinter allen Shadern, die der Treiber gerade übersetzt.
    for (const name of ERWEITERUNGEN) renderer.extensions.has(name);
    renderer.capabilities.getMaxAnisotropy();
    // Was der Zeichner selbst gesetzt hat, muss er nie erfragen.
    const gl = renderer.getContext() as WebGL2RenderingContext;
    for (const name of AUSSCHNITT) renderer.state.pixelStorei(gl[name], 0);
    bewacheGrafik(renderer.domElement, () => {
      this.ohneGrafik = true;
      // Was noch entsteht, gehörte in Bildspeicher, die es nicht mehr gibt.
      bildstand.bilderDa = false;
      this.wacht.vergiss();
    });
    if (!spielModus) bindeTastatur(window, (taste, gedrueckt) => gedrueckt && this.druecke(taste));
  }

  /** Startet die Teile, lädt die Gegend und beginnt zu zeichnen. */
  async starte(anfang: Welt3dZustand, daten: Promise<unknown>): Promise<void> {
    Object.assign(spielLage, anfang);
    void this.teile.jeder((teil) => teil.starte?.(anfang));
    this.stelleGroesse(true);
    this.mass.spanne(this.renderer);
    fenster.addEventListener("resize", () => this.stelleGroesse());
    // Der Treiber übersetzt, während die Gegend noch lädt.
    uebersetzeShader(this.renderer, this.teile);
    requestAnimationFrame(this.bild);
    this.ladeOhneBild();
    await daten;
    if (!spielModus) spielLage.pos = meterAufDerStrecke(anfang);
    // Inzwischen weiß das Spiel es genauer als die Adresse; mit anderen Freischaltungen lüde alles noch einmal.
    await this.folger.wechsleStrecke({ ...anfang, ...spielLage });
  }

  private stelleGroesse(zuerst = false): void {
    if (this.mass.miss() || zuerst) this.teile.jeder((teil) => teil.groesse?.(...this.mass.punkte));
  }

  private druecke(taste: string): void {
    this.teile.jeder(({ tasten }) => tasten && Object.hasOwn(tasten, taste) && tasten[taste]());
  }

  /** Nachrichten des Spiels. */
  nimm(nachricht: Partial<AnWelt3d>): void {
    const { ferrovane3d, ferrovane3dTaste, ferrovane3dMessen, ferrovane3dSichtbar, ferrovane3dBildwunsch } = nachricht;
    const mitZustand = !!ferrovane3d && typeof ferrovane3d === "object";
    // Eine Baustelle, die nicht mehr genannt wird, ist vorbei.
    if (mitZustand) Object.assign(spielLage, { bau: undefined }, ferrovane3d);
    this.teile.jeder((teil) => teil.nimm?.(nachricht));
    if (nachricht.ferrovane3dFenster) this.folger.nimmFenster(nachricht.ferrovane3dFenster);
    if (mitZustand) this.folger.folge();
    if (ferrovane3dTaste === "l" || ferrovane3dTaste === "v") this.druecke(ferrovane3dTaste);
    if (typeof ferrovane3dMessen === "boolean") messer.an = ferrovane3dMessen;
    if (typeof ferrovane3dSichtbar === "boolean") this.zeige(ferrovane3dSichtbar);
    if (ferrovane3dBildwunsch) {
      const { nummer, breite, wahrzeichen } = ferrovane3dBildwunsch;
      const lohnt = !wahrzeichen || wahrzeichenZuSehen(wahrzeichen, this.renderer.domElement, () => this.zeichne());
      void this.sendeBild(nummer, lohnt ? this.fotografiere(breite) : null);
    }
    if (nachricht.ferrovane3dAnalyse) void this.antworteAnalyse(nachricht.ferrovane3dAnalyse.nummer);
  }

  /** Ob das Spiel sie zeigt. Kommt sie zurück, meldet sie sich, sobald wieder ein Bild steht, das zum Zug passt. */
  private zeige(sichtbar: boolean): void {
    this.sichtbar = sichtbar;
    if (!sichtbar) return;
    this.stelleGroesse();
    this.beginneLaden();
    this.wacht.vergiss();
    if (this.fertigGemeldet) this.gemeldetMs = this.ladebeginnMs + WIEDER_DA_MS.passend - LADEN_MELDEN_MS;
    this.fertigGemeldet = false;
  }

  private beginneLaden(): void {
    takt.weltBereit = false;
    this.ladebeginnMs = performance.now();
    this.gemeldetMs = Math.min(this.gemeldetMs, this.ladebeginnMs + WIEDER_DA_MS.anderswo - LADEN_MELDEN_MS);
  }

  private async antworteAnalyse(nummer: number): Promise<void> {
    const bericht = await analysiere(this.renderer, kamera, () => this.stand);
    sendeAnSpiel({ ferrovane3dAnalyseAntwort: { nummer, bericht } });
  }

  private readonly bild = (ms: number): void => {
    requestAnimationFrame(this.bild);
    this.rechneBild(ms);
  };

  /**
   * Solange der Treiber Shader übersetzt, ruft der Browser einen Worker zu keinem Bild. Bis das erste gezeichnet ist,
   * soll niemand darauf warten.
   */
  private readonly ladeOhneBild = (): void => {
    if (this.wacht.wartet || takt.zeigt) return;
    setTimeout(this.ladeOhneBild, OHNE_BILD_MS);
    const jetzt = performance.now();
    if (jetzt - this.letztesMs >= OHNE_BILD_MS) this.rechneBild(jetzt);
  };

  private rechneBild(ms: number): void {
    if (!this.sichtbar || seitenlage.verdeckt) return;
    // Bis das erste steht, zählt jedes Bild.
    const jeBildS = takt.zeigt && stufeMalen.bildrate > 0 ? 1 / stufeMalen.bildrate : 0;
    if (ms - this.letztesMs < 1000 * jeBildS - SPIELRAUM_MS) {
      if (takt.zeigt && !this.ohneGrafik) this.baueVoraus(ms, jeBildS);
      return;
    }
    const sekunden = Math.max(0, (ms - this.letztesMs) / 1000);
    this.letztesMs = takt.ms = ms;
    const fertigVorher = this.fertigGemeldet;
    this.berichteLaden(ms);
    takt.zeigt = takt.weltBereit && this.wacht.steht;
    // Erst zeigt das Spiel das Bild, das eben entstand; die Arbeit danach hielte es auf.
    if (this.wacht.wartet || (this.fertigGemeldet && !fertigVorher)) return;
    if (takt.gegendDa && !this.ohneGrafik) this.zeichneWelt(sekunden);
  }

  /** Wo die Stufe Bilder auslässt, ist in den ausgelassenen Zeit für alles, was nebenbei entsteht. */
  private baueVoraus(ms: number, jeBildS: number): void {
    takt.ms = ms;
    this.teile.baueVoraus(jeBildS, messer);
  }

  private zeichneWelt(sekunden: number): void {
    messer.beginne();
    if (takt.weltBereit) {
      this.mass.spanne(this.renderer);
      this.renderer.info.reset();
    }
    this.teile.bild(sekunden, messer);
    if (this.wacht.gesprungen(blickziel)) this.beginneLaden();
    else if (!takt.weltBereit) this.pruefeBereit(performance.now());
    messer.beende(!takt.weltBereit);
    const leistung = messer.bericht(this.renderer, this.leistungsstand);
    if (leistung) sendeAnSpiel({ ferrovane3dLeistung: leistung });
  }

  private zeichne(): void {
    zeichneGang(szene, kamera);
    if (takt.weltBereit) this.wacht.gezeichnet();
  }

  private pruefeBereit(jetzt: number): void {
    const seitMs = jetzt - this.ladebeginnMs;
    const posten: [Ladeposten, Ladestand][] = [];
    this.teile.jeder(({ laden = {} }) => {
      for (const [name, frage] of Object.entries(laden)) posten.push([name as Ladeposten, frage(seitMs)]);
    });
    this.ladestand = fasseLadenZusammen(posten);
    const begonnene = posten.filter(([, { anteil }]) => anteil > 0).length;
    if (begonnene > this.uebersetztBei) {
      this.uebersetztBei = begonnene;
      uebersetzeShader(this.renderer, this.teile);
    }
    if (!this.ladestand.fertig) return;
    takt.weltBereit = true;
    // Gleich steht das Bild: Jetzt noch zu melden, dass es fehlt, ließe den Ersatz nur aufblitzen.
    this.gemeldetMs = Math.max(this.gemeldetMs, jetzt + WIEDER_DA_MS.anderswo - LADEN_MELDEN_MS);
    this.erstesBildMs ||= jetzt;
    rufeSeite("nenneBereit", Math.round(seitMs));
  }

  /** Fertig heißt: ein vollständiges Bild ist zu sehen. Versetzt jemand den Zug, beginnt es von vorn. */
  private berichteLaden(ms: number): void {
    const fertig = takt.weltBereit && !this.folger.verirrt && this.wacht.pruefe();
    if (fertig === this.fertigGemeldet && (fertig || ms - this.gemeldetMs < LADEN_MELDEN_MS)) return;
    this.fertigGemeldet = fertig;
    this.gemeldetMs = ms;
    const { anteil, schritte } = this.ladestand;
    sendeAnSpiel({ ferrovane3dLaden: { anteil: fertig ? 1 : Math.min(0.99, anteil), fertig, schritte } });
  }

  private async sendeBild(nummer: number, abzug: OffscreenCanvas | null): Promise<void> {
    const bild = abzug && (await alsDatenadresse(abzug, "image/jpeg", 0.8).catch(() => null));
    sendeAnSpiel({ ferrovane3dBild: { nummer, bild } });
  }

  private fotografiere(hoechstensBreit: number): OffscreenCanvas | null {
    if (!takt.gegendDa) return null;
    this.mass.spanne(this.renderer);
    this.zeichne();
    const { domElement } = this.renderer;
    const breite = Math.max(1, Math.min(hoechstensBreit, domElement.width));
    const bild = neueLeinwand(breite, Math.max(1, Math.round((breite * domElement.height) / domElement.width)));
    bild.getContext("2d")?.drawImage(domElement, 0, 0, bild.width, bild.height);
    return bild;
  }

  private standDerTeile(): Record<string, unknown> {
    const stand = {};
    this.teile.jeder((teil) => Object.assign(stand, teil.stand?.()));
    return stand;
  }

  private readonly leistungsstand = (): Record<string, unknown> => {
    const { domElement } = this.renderer;
    return {
      stufe: aktiveStufe,
      sichtM: sichtRadius,
      bildschaerfe: einstellung3d.bildschaerfe,
      erstesBildMs: this.erstesBildMs,
      leinwand: domElement.width + "×" + domElement.height,
      pixelRatio: this.renderer.getPixelRatio(),
      voll: takt.weltBereit,
      ...leistungszusatz(this.renderer),
      ...this.standDerTeile(),
    };
  };

  /** Zahlen für Messungen und Tests. */
  get stand() {
    const { render, memory } = this.renderer.info;
    const eigene = {
      bereit: takt.weltBereit,
      aufrufe: render.calls,
      dreiecke: render.triangles,
      geometrien: memory.geometries,
      texturen: memory.textures,
      jsMs: messer.jsMs,
      malenMs: messer.malenMs,
      spitzeMs: messer.spitzeMs,
      spitzen: messer.spitzen,
    };
    return { ...this.standDerTeile(), ...eigene } as typeof eigene & Record<string, number>;
  }
}
