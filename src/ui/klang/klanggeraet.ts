// Der eine Ort, an dem die Spielseite klingt. Was zu hören ist, sagt ihm der Zug; hier liegen Ausgabe, Mischpult und
// Aufnahmen. Fehlt etwas davon, schweigt es und fährt weiter.
import { beiLautstaerke } from "../../stand/lautstaerke.ts";
import { naechsteAufgabe } from "../../zug/grund/scheiben.ts";
import { Aufnahmeleser } from "./aufnahmeleser.ts";
import { Bremsquietschen } from "./bremsquietschen.ts";
import { Dampfklang } from "./dampfschlag.ts";
import { Fahrgeraeusch } from "./fahrgeraeusch.ts";
import { Fremdzug } from "./fremdzug.ts";
import { baueKlangnetz, HUPE_PEGEL, type Klangnetz, regler, type Schleife, stelleRegler } from "./klangnetz.ts";
import { AUFNAHMEN, GLEISFELD_PEGEL } from "./klangtafel.ts";
import type { Fremdschritt, Klangschritt, Pfeifenart, Windschritt } from "./klangtypen.ts";
import { Motorstimme } from "./motorstimme.ts";
import { Pfeife, type Pfiff } from "./pfeife.ts";
import { baueRaum } from "./raumantwort.ts";
import { nimmAusgabe, oeffneVorab } from "./tonausgabe.ts";
import { Windrauschen } from "./windrauschen.ts";

const GESTEN = ["pointerdown", "pointerup", "touchend", "click", "keydown"] as const;
const WACHE_MS = 500;
/** So lange darf ein Schritt ausbleiben, bevor es still wird. */
const STUMM_MS = 600;
/** Nach so langer Pause wird neu gezählt statt nachgeholt. */
const LUECKE_MS = 500;
const VERKLINGEN_S = 0.2;
const UNHOERBAR = 0.001;
/** So lange wartet ein Pfiff darauf, dass die Ausgabe wach wird; danach ist er vorbei. */
const PFIFF_WARTET_MS = 1000;

/** Hält den Pegel bis `abS` nach dem Einsatz und blendet in `ausS` aus. */
interface Ausblende {
  abS: number;
  ausS: number;
}

const still = () => {};

/** Auch wer die Landschaft berührt, weckt den Ton; sie liegt in einem Rahmen für sich. */
function alleFenster(): Window[] {
  const rahmen = [...document.querySelectorAll("iframe")].map(({ contentDocument }) => contentDocument?.defaultView);
  return [window, ...rahmen.filter((fenster) => fenster != null)];
}

/** So viele Aufnahmen bestellt eine Aufgabe. */
const BESTELLUNG = 4;
/** Was bis dahin nicht da ist, kommt auf diesem Weg nicht mehr. */
const LADEFRIST_MS = 60_000;
/** Fehlt danach noch etwas, wird es neu bestellt, jedes Mal nach der doppelten Pause. */
const NEU_BESTELLEN_NACH_MS = 10_000;

export class Klangwerk {
  ctx?: AudioContext;
  netz?: Klangnetz;
  readonly puffer = new Map<string, AudioBuffer>();
  readonly letzteVariante = new Map<string, number>();
  readonly dampfklang = new Dampfklang(this);
  readonly fahrgeraeusch = new Fahrgeraeusch(this);
  readonly motorstimme = new Motorstimme(this);
  readonly pfeife = new Pfeife(this);
  readonly fremdzug = new Fremdzug(this);
  quietschen?: Bremsquietschen;
  wind?: Windrauschen;
  wartet = false;
  private spaeterPfiff?: { pfeife: () => void; bisMs: number };
  letzterSchritt = 0;
  letzterWind = 0;
  letzterFremder = 0;
  readonly zaehler = { schlaege: 0, pfiffe: 0, geladen: 0, stoesse: 0 };

  /** Solange die Ausgabe schläft, steht ihre Uhr: Was jetzt bestellt würde, käme beim Wecken alles auf einmal. */
  private get klingt(): boolean {
    return this.ctx?.state === "running";
  }

  get quietschZaehler(): Bremsquietschen["zaehler"] | undefined {
    return this.quietschen?.zaehler;
  }

  beginne(): void {
    this.horcheAufGesten();
    document.addEventListener("visibilitychange", () => this.ruhe(document.hidden));
    beiLautstaerke(() => this.stelleLautstaerken());
    setInterval(() => this.wache(), WACHE_MS);
  }

  private readonly beiGeste = () => this.wecke();

  /** Browser geben den Ton erst nach einer Geste frei, am Telefon nach jedem Anruf und Wecker von neuem. */
  private readonly horcheAufGesten = (): void => {
    const { klingt } = this;
    for (const fenster of alleFenster()) {
      for (const geste of GESTEN) {
        if (klingt) fenster.removeEventListener(geste, this.beiGeste, { capture: true });
        else fenster.addEventListener(geste, this.beiGeste, { capture: true });
      }
    }
  };

  /** Ohne Geste, nebenher. */
  async weckeNebenher(): Promise<void> {
    await oeffneVorab();
    // Auch das Mischpult aufzubauen dauert.
    await naechsteAufgabe();
    this.wecke();
  }

  wecke(): void {
    if (this.ctx) {
      this.ctx.resume().catch(still);
      return;
    }
    try {
      const ctx = nimmAusgabe();
      if (!ctx) return;
      const netz = baueKlangnetz(ctx);
      this.wind = new Windrauschen(ctx, netz.gesamt);
      this.netz = netz;
      this.ctx = ctx;
      ctx.addEventListener("statechange", this.beiWechsel);
      // Was vor der Geste offen war, beginnt nicht von selbst.
      ctx.resume().catch(still);
    } catch {
      return;
    }
    this.horcheAufGesten();
    void this.lade();
  }

  private readonly beiWechsel = (): void => {
    this.horcheAufGesten();
    const { spaeterPfiff } = this;
    if (!this.klingt || !spaeterPfiff) return;
    this.spaeterPfiff = undefined;
    if (performance.now() < spaeterPfiff.bisMs) spaeterPfiff.pfeife();
  };

  ruhe(verborgen: boolean): void {
    (verborgen ? this.ctx?.suspend() : this.ctx?.resume())?.catch(still);
  }

  stelleLautstaerken(): void {
    if (this.ctx && this.netz) stelleRegler(this.netz, this.ctx.currentTime);
  }

  /** Ohne neue Schritte steht der Zug für das Ohr, und jede seiner Stimmen verklingt. */
  private wache(): void {
    const { ctx, netz } = this;
    // Inzwischen ist vielleicht die Landschaft dazugekommen.
    if (!this.klingt) this.horcheAufGesten();
    if (!netz || !ctx || !this.klingt) return;
    const jetztMs = performance.now();
    const verstummt = (letzterMs: number) => jetztMs - letzterMs > STUMM_MS;
    if (verstummt(this.letzterSchritt)) {
      for (const stufe of [netz.lok, netz.radRollen?.regler]) {
        stufe?.gain.setTargetAtTime(0, ctx.currentTime, VERKLINGEN_S);
      }
      this.quietschen?.still();
      this.motorstimme.motor?.still(VERKLINGEN_S);
    }
    if (this.letzterFremder && verstummt(this.letzterFremder)) this.fremdAus();
    if (this.letzterWind && verstummt(this.letzterWind)) {
      this.wind?.still();
      this.letzterWind = 0;
    }
  }

  private async ladeAufnahme(leser: Aufnahmeleser, name: string): Promise<void> {
    try {
      const adresse = `${import.meta.env.BASE_URL}klang/${name}.ogg`;
      const antwort = await fetch(adresse, { signal: AbortSignal.timeout(LADEFRIST_MS) });
      if (antwort.ok) this.puffer.set(name, await leser.lies(await antwort.arrayBuffer()));
    } catch {
      // Diese eine Stimme fehlt, bis sie neu bestellt wird.
    }
  }

  async lade(neuNachMs = NEU_BESTELLEN_NACH_MS): Promise<void> {
    const { ctx } = this;
    if (!ctx) return;
    const leser = new Aufnahmeleser(ctx);
    const bestellt: Promise<void>[] = [];
    for (const name of AUFNAHMEN) {
      if (this.puffer.has(name)) continue;
      if (bestellt.length % BESTELLUNG === 0) await naechsteAufgabe();
      bestellt.push(this.ladeAufnahme(leser, name));
    }
    await Promise.all(bestellt);
    leser.schliesse();
    this.zaehler.geladen = this.puffer.size;
    if (this.puffer.size < AUFNAHMEN.length) setTimeout(() => void this.lade(2 * neuNachMs), neuNachMs);
  }

  /**
   * Alles, was immer läuft, beginnt erst mit der Ausgabe: vorher mahnt der Browser für jede Stimme. Jede kommt dazu, sobald
   * ihre Aufnahme da ist.
   */
  private richteEin(ctx: AudioContext, netz: Klangnetz): void {
    this.quietschen ??= new Bremsquietschen(ctx, netz.bremsSeite);
    netz.radRollen ??= this.schleife("rad_rollen", netz.radSeite);
    netz.kessel ??= this.schleife("kessel", netz.dampfRegler);
    netz.anfahr ??= this.schleife("anfahrdampf", netz.dampf);
    const gleisfeld = netz.gleisHall ? undefined : this.puffer.get("raum_gleisfeld");
    if (!gleisfeld) return;
    netz.gleisHall = regler(ctx, GLEISFELD_PEGEL, netz.lok);
    const raum = baueRaum(ctx, gleisfeld, netz.gleisHall);
    netz.pfeife.connect(raum);
    netz.hupeWeg = regler(ctx, HUPE_PEGEL, netz.pfeife);
    netz.hupeWeg.connect(regler(ctx, HUPE_PEGEL, raum));
  }

  /** Erst vor dem ersten Tunnel: Sein Hall kostet mehr als alle anderen Stimmen zusammen. */
  private richteTunnelEin(ctx: AudioContext, netz: Klangnetz): void {
    const tunnel = this.puffer.get("hall_tunnel");
    if (tunnel) netz.hallFalter ??= baueRaum(ctx, tunnel, netz.hall);
  }

  /** Läuft von nun an immer, zuerst unhörbar. */
  schleife(name: string, ziel: AudioNode | undefined = this.netz?.lok): Schleife | undefined {
    const { ctx } = this;
    const aufnahme = this.puffer.get(name);
    if (!ctx || !aufnahme || !ziel) return undefined;
    const spieler = ctx.createBufferSource();
    spieler.buffer = aufnahme;
    spieler.loop = true;
    const stufe = regler(ctx, 0, ziel);
    spieler.connect(stufe);
    spieler.start(ctx.currentTime + Math.random() * 0.1, Math.random() * aufnahme.duration);
    return { regler: stufe, spieler };
  }

  /** Eine der Aufnahmen dieser Art, nie zweimal hintereinander dieselbe. */
  variante(name: string, anzahl: number): AudioBuffer | undefined {
    let i = Math.floor(Math.random() * anzahl);
    if (anzahl > 1 && i === this.letzteVariante.get(name)) i = (i + 1) % anzahl;
    this.letzteVariante.set(name, i);
    return this.puffer.get(`${name}_${i}`);
  }

  /** Der Einsatz der Aufnahme liegt `vorlaufS` nach ihrem Anfang und soll zur `zeit` zu hören sein. */
  spiele(
    aufnahme: AudioBuffer | undefined,
    zeit: number,
    pegel: number,
    vorlaufS = 0,
    ziel: AudioNode | undefined = this.netz?.lok,
    tonhoehe = 1,
    ausblenden?: Ausblende,
  ): void {
    const { ctx } = this;
    if (!ctx || !aufnahme || !ziel || !(pegel > UNHOERBAR)) return;
    const jetzt = ctx.currentTime;
    const spieler = ctx.createBufferSource();
    spieler.buffer = aufnahme;
    spieler.playbackRate.value = tonhoehe;
    const stufe = regler(ctx, pegel, ziel);
    if (ausblenden) {
      const abS = Math.max(jetzt, zeit + ausblenden.abS);
      stufe.gain.setValueAtTime(pegel, abS);
      stufe.gain.linearRampToValueAtTime(0, Math.max(jetzt, zeit + ausblenden.abS + ausblenden.ausS));
    }
    spieler.connect(stufe);
    const beginn = zeit - vorlaufS / tonhoehe;
    if (beginn >= jetzt) spieler.start(beginn);
    else spieler.start(jetzt, Math.min(aufnahme.duration, (jetzt - beginn) * tonhoehe));
  }

  /** Vom Schall bis zum Ohr vergeht etwas; um so viel früher müssen Takte beginnen. */
  verzugS(): number {
    return Math.min(0.1, this.ctx?.outputLatency || this.ctx?.baseLatency || 0);
  }

  schritt(k: Klangschritt): void {
    const { ctx, netz } = this;
    if (!ctx || !netz) return;
    const jetztMs = performance.now();
    if (!this.klingt || jetztMs - this.letzterSchritt > LUECKE_MS) this.neuBeginnen();
    this.letzterSchritt = jetztMs;
    if (!this.klingt) {
      if (!this.wartet && !document.hidden) {
        this.wartet = true;
        ctx
          .resume()
          .catch(still)
          .finally(() => {
            this.wartet = false;
          });
      }
      return;
    }
    this.richteEin(ctx, netz);
    if (k.tunnelNah) this.richteTunnelEin(ctx, netz);
    this.dampfklang.schritt(k, netz, ctx.currentTime);
    this.fahrgeraeusch.schritt(k, netz, ctx.currentTime);
    this.motorstimme.schritt(k, netz, ctx.currentTime);
  }

  windSchritt(wind: Windschritt): void {
    if (!this.klingt) return;
    this.letzterWind = performance.now();
    this.wind?.schritt(wind);
  }

  pfiff(art: string, halbtoene = 0, luft: Pfeifenart = false): Pfiff | undefined {
    const pfeife = () => this.pfeife.pfiff(art, halbtoene, luft);
    if (this.klingt) return pfeife();
    // Oft ist der Regler selbst die erste Berührung, und sein Pfiff kommt, ehe die Ausgabe wach ist.
    this.spaeterPfiff = { pfeife, bisMs: performance.now() + PFIFF_WARTET_MS };
    return undefined;
  }

  pfeifeHalten(an: boolean, halbtoene = 0, luft: Pfeifenart = false): void {
    this.pfeife.halte(an, halbtoene, luft);
  }

  fremdSchritt(schritt: Fremdschritt): void {
    const jetztMs = performance.now();
    if (!this.klingt || jetztMs - this.letzterFremder > LUECKE_MS) this.fremdzug.neuBeginnen();
    this.letzterFremder = jetztMs;
    if (this.klingt) this.fremdzug.schritt(schritt);
  }

  fremdPfiff(halbtoene: number, luft: boolean, dM: number): void {
    if (this.klingt) this.fremdzug.pfiff(halbtoene, luft, dM);
  }

  fremdAus(): void {
    this.letzterFremder = 0;
    this.fremdzug.aus();
  }

  /** Der nächste Schritt zählt neu; Schläge von vorher holt niemand nach. */
  neuBeginnen(): void {
    this.dampfklang.zuletztSchlaege = undefined;
  }
}

export const klangwerk = new Klangwerk();
if (typeof window !== "undefined") klangwerk.beginne();
