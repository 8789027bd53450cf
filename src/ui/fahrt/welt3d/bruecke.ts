// Die Brücke zwischen Spiel und 3D-Seite. Fällt die Seite aus, merkt das Spiel es und fährt ohne sie weiter.
import type { Spiel } from "../../../spiel/spiel.ts";
import { holeFahrendeZuege, online } from "../../../stand/online/dienst.ts";
import { naechsteAufgabe, rechneInScheiben } from "../../../zug/grund/scheiben.ts";
import { type AnWelt3d, liesPost, type Postfenster, schicke, type VonWelt3d } from "../../../zug/welt3dNachrichten.ts";
import { aufnahme, bucheZeit, nimmWelt3dLeistung } from "../../diagnose/leistungsdaten.ts";
import { merkeLadefortschritt, merkeWelt3dMeldung, merkeWelt3dMesswerte } from "../../diagnose/welt3dLadung.ts";
import { klangempfang, merkeLokpfeife } from "../../klang/klanganschluss.ts";
import { letzterTakt, pausiereUhr, uhrPausiert } from "../../start/spielpause.ts";
import { reicheTasteWeiter } from "../../start/tasten.ts";
import { meldeWindrichtung3d } from "../windrichtung3d.ts";
import { Strommeldung } from "./strommeldung.ts";
import { Wartendenmeldung } from "./wartendenmeldung.ts";
import { berechneBesetzung } from "./zugbild.ts";
import { baueZustand3d } from "./zustand3d.ts";

const TAKT_MS = 100;
const GESCHLAFEN_MS = 5000;
const FREMDE_MS = 15_000;
const BILD_FRIST_MS = 4000;
const ANALYSE_FRIST_MS = 180_000;
const KEINE_ANALYSE = { fehler: "keine Antwort in 180 s" };
/** So lange wartet das Spiel auf die Landschaft; danach fährt es los, und sie kommt nach. */
export const WARTE_HOECHST_MS = 12_000;
/** Ohne ein Lebenszeichen gilt die Seite als fort. */
export const STUMM_MS = 25_000;

/** "zeigt" gilt nur, solange auf dem Schirm ein fertiges Bild steht, das zum Zug passt. */
export type Brueckenlage = "laedt" | "zeigt" | "fort";

type Seitenfenster = Postfenster | null | undefined;
type Bericht = Record<string, unknown>;

export class Welt3dBruecke {
  lage: Brueckenlage = "laedt";
  anteil = 0;
  /** Zählt die Seiten: Wer aufgab, bekommt beim nächsten Blick in die Landschaft eine Nachfolgerin. */
  anlauf = 0;
  private offen = false;
  private beginnMs = 0;
  private gehoertMs = 0;
  private taktMs = 0;
  private halte: string[] = [];
  private fremdeMs = Number.NEGATIVE_INFINITY;
  private besetzung = "";
  /** Schon unterwegs, wenn die Seite danach fragt */
  private fensterpost: Promise<typeof import("./fensterpost")> | undefined;
  private readonly strom = new Strommeldung();
  private readonly wartende = new Wartendenmeldung();
  private misst = false;
  private fragenummer = 0;
  private readonly bilder = new Map<number, (bild: string | null) => void>();
  private readonly analysen = new Map<number, (bericht: Bericht) => void>();
  private uhr: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly spiel: Spiel,
    private readonly fenster: () => Seitenfenster,
    private readonly herkunft: string,
    private readonly beiWechsel: () => void,
  ) {}

  /** Die Landschaft kommt ins Bild: zum ersten Mal oder wieder, nachdem der Spieler anderswo war. */
  beginne(): void {
    const warFort = this.lage === "fort";
    this.lage = "laedt";
    this.offen = true;
    if (warFort) {
      this.anlauf++;
      this.beiWechsel();
    }
    this.beginnMs = this.gehoertMs = this.taktMs = performance.now();
    pausiereUhr(true, "welt3d");
    this.uhr = setInterval(() => this.takt(), TAKT_MS);
    if (!this.fensterpost) {
      this.bereiteFensterVor().catch(() => {});
      return;
    }
    this.vergissGesagtes();
    // Steht der Zug inzwischen anderswo, weiß es die Seite, ehe sie wieder malt.
    this.takt();
    this.sende({ ferrovane3dSichtbar: true });
  }

  get istZuSehen(): boolean {
    return this.offen && this.lage === "zeigt";
  }

  /** Niemand sieht sie mehr; die Seite behält, was sie gebaut hat. Nur solange der Rahmen noch steht, hört sie das. */
  verbirg(): void {
    this.sende({ ferrovane3dSichtbar: false });
  }

  private vergissGesagtes(): void {
    this.besetzung = "";
    this.fremdeMs = Number.NEGATIVE_INFINITY;
    this.strom.vergiss();
    this.misst = false;
  }

  private sende(nachricht: Partial<AnWelt3d>): void {
    schicke<AnWelt3d>(this.fenster(), nachricht, this.herkunft);
  }

  private wechsle(lage: Brueckenlage): void {
    if (this.lage === lage || this.lage === "fort") return;
    this.lage = lage;
    // Lädt die Seite unterwegs neu, fährt der Zug weiter.
    if (lage !== "laedt") pausiereUhr(false, "welt3d");
    if (lage !== "zeigt") this.verstumme();
    this.beiWechsel();
  }

  private takt(): void {
    const jetzt = performance.now();
    if (this.lage === "fort") return;
    // Im Hintergrund und wenn das Gerät schlief, ruht auch die Seite: Ihr Schweigen zählt erst danach.
    if (document.hidden || jetzt - this.taktMs > GESCHLAFEN_MS) this.gehoertMs = jetzt;
    this.taktMs = jetzt;
    if (jetzt - this.gehoertMs > STUMM_MS) {
      merkeWelt3dMeldung("fehler", "Die 3D-Seite antwortet nicht mehr");
      this.wechsle("fort");
      return;
    }
    if (this.lage === "laedt" && jetzt - this.beginnMs > WARTE_HOECHST_MS) pausiereUhr(false, "welt3d");
    if (document.hidden) return;
    try {
      // Ruht das Spiel, gilt die Lage von eben auch jetzt noch: Sonst führe der Zug in der Landschaft weiter.
      const lageMs = uhrPausiert() ? jetzt : letzterTakt.tickMs || jetzt;
      this.sende({ ferrovane3d: baueZustand3d(this.spiel, lageMs, this.halte) });
      this.sendeNebenher(jetzt);
    } catch (fehler) {
      // Ein Satz, der nicht entsteht, darf das Fahren nicht stören.
      merkeWelt3dMeldung("fehler", `Zustand: ${String(fehler)}`);
    }
    bucheZeit("stand", performance.now() - jetzt);
  }

  private sendeNebenher(jetzt: number): void {
    const besetzung = berechneBesetzung(this.spiel);
    const text = JSON.stringify(besetzung);
    if (text !== this.besetzung) {
      this.besetzung = text;
      this.sende({ ferrovane3dBesetzung: besetzung });
    }
    const strom = this.strom.faellig(this.spiel.zustand.freischaltungen, jetzt);
    if (strom) this.sende(strom);
    const misst = aufnahme.an && this.lage === "zeigt";
    if (misst !== this.misst) {
      this.misst = misst;
      this.sende({ ferrovane3dMessen: misst });
    }
    if (this.lage === "zeigt" && jetzt - this.fremdeMs >= FREMDE_MS) {
      this.fremdeMs = jetzt;
      this.sendeFremde().catch((fehler) => merkeWelt3dMeldung("warnung", `Mitspieler: ${String(fehler)}`));
    }
    // Eine Aufgabe für sich: Zusammen mit dem Zustand hielte das Zählen die Hebel auf.
    setTimeout(() => this.zaehleWartende(jetzt));
  }

  private zaehleWartende(jetzt: number): void {
    if (this.lage === "fort") return;
    const wartende = this.wartende.faellig(this.spiel, jetzt);
    if (wartende) this.sende(wartende);
  }

  private ladeFensterpost() {
    return (this.fensterpost ??= naechsteAufgabe().then(() => import("./fensterpost.ts")));
  }

  /** Das erste Fenster zu bauen dauert: Es entsteht für sich, während die Seite noch lädt. */
  private async bereiteFensterVor(): Promise<void> {
    const { legeFensterpost, nenneFenster } = await this.ladeFensterpost();
    await naechsteAufgabe();
    await rechneInScheiben(legeFensterpost(nenneFenster(this.spiel)));
  }

  /** Ohne diese Post rechnet die Seite selbst. */
  private async sendeFenster(schluessel?: string): Promise<void> {
    try {
      const { legeFensterpost, nenneFenster } = await this.ladeFensterpost();
      const post = legeFensterpost(schluessel ?? nenneFenster(this.spiel));
      this.sende({ ferrovane3dFenster: await rechneInScheiben(post) });
    } catch (fehler) {
      merkeWelt3dMeldung("warnung", `Streckenfenster: ${String(fehler)}`);
    }
  }

  /** Ohne Antwort fahren die bekannten Züge weiter. */
  private async sendeFremde(): Promise<void> {
    const antwort = await holeFahrendeZuege();
    if (!antwort) return;
    const { baueFremdMeldungen, stationenVon } = await import("./fremdmeldungen.ts");
    const stationen = stationenVon(this.spiel.strecke.segmente);
    this.sende({ ferrovane3dFremde: baueFremdMeldungen(antwort, stationen, online.name, Date.now()) });
  }

  /** Nimmt eine Nachricht des Fensters; fremde zählen nicht. */
  readonly nimm = (ereignis: { source: unknown; origin: string; data: unknown }): void => {
    const post = liesPost<VonWelt3d>(ereignis, this.fenster(), this.herkunft);
    if (!post || this.lage === "fort") return;
    this.gehoertMs = performance.now();
    if (post.ferrovane3dBereit) {
      this.vergissGesagtes();
      this.wechsle("laedt");
      void this.sendeFenster();
    }
    if (typeof post.ferrovane3dFensterfrage === "string") void this.sendeFenster(post.ferrovane3dFensterfrage);
    if (post.ferrovane3dLaden) {
      merkeLadefortschritt(post.ferrovane3dLaden);
      this.anteil = post.ferrovane3dLaden.anteil;
      this.wechsle(post.ferrovane3dLaden.fertig ? "zeigt" : "laedt");
      if (this.lage === "laedt") this.beiWechsel();
    }
    if (post.ferrovane3dMeldung) {
      const { art, text } = post.ferrovane3dMeldung;
      merkeWelt3dMeldung(art, String(text));
      if (art === "ende") this.wechsle("fort");
    }
    if (Array.isArray(post.ferrovane3dHalte)) {
      this.halte = post.ferrovane3dHalte.filter((ort): ort is string => typeof ort === "string");
      this.wartende.setzeHalte(this.halte);
    }
    // Der Zug entsteht, während die Seite noch lädt.
    if (post.ferrovane3dLok) merkeLokpfeife(this.spiel, post.ferrovane3dLok.pfeife === true);
    if (post.ferrovane3dTastendruck) reicheTasteWeiter(post.ferrovane3dTastendruck);
    if (this.istZuSehen) this.nimmKlang(post);
    if (post.ferrovane3dLeistung) {
      merkeWelt3dMesswerte();
      nimmWelt3dLeistung(post.ferrovane3dLeistung);
    }
    if (post.ferrovane3dBild) {
      const { nummer, bild } = post.ferrovane3dBild;
      this.bilder.get(nummer)?.(typeof bild === "string" ? bild : null);
    }
    if (post.ferrovane3dAnalyseAntwort) {
      const { nummer, bericht } = post.ferrovane3dAnalyseAntwort;
      this.analysen.get(nummer)?.(bericht);
    }
  };

  /** Was die Landschaft hört; ohne sie klingt der Zug aus dem Spiel allein. */
  private nimmKlang(post: Partial<VonWelt3d>): void {
    const { spiel } = this;
    if (post.ferrovane3dWind) {
      this.nimmWind(post.ferrovane3dWind);
      klangempfang()?.verarbeiteWind3d(spiel, post.ferrovane3dWind);
    }
    if (post.ferrovane3dKlang) klangempfang()?.verarbeiteKlang3d(spiel, post.ferrovane3dKlang);
    if (post.ferrovane3dFremdKlang !== undefined) klangempfang()?.verarbeiteFremdklang(post.ferrovane3dFremdKlang);
  }

  private verstumme(): void {
    meldeWindrichtung3d(null);
    klangempfang()?.verarbeiteFremdklang(null);
  }

  private nimmWind({ rechts, vor, kurs }: VonWelt3d["ferrovane3dWind"]): void {
    if (Number.isFinite(rechts) && Number.isFinite(vor)) meldeWindrichtung3d({ rechts, vor });
    if (Number.isFinite(kurs)) this.spiel.setzeGleisKurs(kurs);
  }

  taste(taste: "l" | "v"): void {
    this.sende({ ferrovane3dTaste: taste });
  }

  /** Stellt eine Frage mit Nummer; ohne Antwort in der Frist gilt `sonst`. */
  private frage<T>(
    offen: Map<number, (antwort: T) => void>,
    fristMs: number,
    sonst: T,
    nachricht: (nummer: number) => Partial<AnWelt3d>,
  ): Promise<T> {
    const nummer = ++this.fragenummer;
    return new Promise((nimm) => {
      const frist = setTimeout(() => offen.get(nummer)?.(sonst), fristMs);
      offen.set(nummer, (antwort) => {
        clearTimeout(frist);
        offen.delete(nummer);
        nimm(antwort);
      });
      this.sende(nachricht(nummer));
    });
  }

  /** Ein Bild der Landschaft; null, wenn sie nicht zu sehen ist oder nicht antwortet. */
  frageBild(breite: number, wahrzeichen?: string): Promise<string | null> {
    if (this.lage !== "zeigt") return Promise.resolve(null);
    return this.frage(this.bilder, BILD_FRIST_MS, null, (nummer) => ({
      ferrovane3dBildwunsch: { nummer, breite, wahrzeichen },
    }));
  }

  /** Was das Bild auf diesem Gerät kostet, für den Leistungsbericht. */
  frageAnalyse(): Promise<Bericht> {
    return this.frage(this.analysen, ANALYSE_FRIST_MS, KEINE_ANALYSE, (nummer) => ({ ferrovane3dAnalyse: { nummer } }));
  }

  /** Bis zum nächsten `beginne` sagt sie von sich aus nichts. Was die Seite meldet oder fragt, gilt weiter. */
  ruhe(): void {
    this.offen = false;
    clearInterval(this.uhr);
    pausiereUhr(false, "welt3d");
    this.verstumme();
    for (const nimm of [...this.bilder.values()]) nimm(null);
    for (const nimm of [...this.analysen.values()]) nimm(KEINE_ANALYSE);
  }
}
