// Hält das Fenster der Strecke um den Zug: lädt die nächste Gegend, ehe er den Rand erreicht, und sagt es den Teilen.
import { leseGegendschluessel } from "../../welt/gegend/gegendschluessel.ts";
import { legeFenster, type Streckenfenster } from "../../welt/gegend/streckenfenster.ts";
import { ladeWelt, type Weltstart } from "../../welt/gegend/weltlader.ts";
import { vergissKreuzungen } from "../../welt/gleis/netzregister.ts";
import { legeWeltmodell, type Weltmodell } from "../../welt/weltmodell.ts";
import { rechneDurch, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import type { AnWelt3d } from "../../zug/welt3dNachrichten.ts";
import { merkeLuecke, mitLuecke, schliesstLuecke } from "../boden/gelaendeluecke.ts";
import { holeLandvorrat } from "../boden/landvorrat.ts";
import { vergissBodenhoehen } from "../gleis/bodenhoehe.ts";
import { gibAuf, meldeFehler, sendeAnSpiel } from "../post.ts";
import type { Teilfolge } from "../seite/teilfolge.ts";
import { spielModus } from "../seitenparameter.ts";
import { spielLage, takt } from "../takt.ts";
import { gegendDaten, setzeWelt, weltModell3d } from "../weltstand.ts";
import type { Streckenwechsel } from "../weltteil.ts";
import { brauchtNeues, type Fahrtfenster, type Fahrtlage, fensterFuer } from "./fahrtfenster.ts";
import { vergleicheNeubauten } from "./gleiswechsel.ts";

const NOCHMAL_MS = 10_000;
/** So lange wartet die Seite auf das Fenster, das ihr das Spiel rechnet: Sie selbst suchte den Weg erst im ganzen Netz. */
const POST_KOMMT_MS = 1000;

/** Es ist dieselbe Fahrt durch dieselbe Welt, nur weiter. */
const rueckt = (von: Fahrtfenster, nach: Fahrtfenster): boolean =>
  von.strecke === nach.strecke && von.welt.join("|") === nach.welt.join("|") && von.vonM !== nach.vonM;

/** Worin sich zwei Fenster einer Fahrt unterscheiden; ist sie kurz, reicht schon das erste vom Anfang bis zum Ende. */
const umriss = ({ anfangM, halteM, regionen, land }: Streckenfenster): string =>
  JSON.stringify([anfangM, halteM, regionen, land]);

/** Unterwegs in Stücken, damit das Bild nicht stockt. */
const rechne = <T>(rechnung: Generator<void, T>): T | Promise<T> =>
  takt.weltBereit ? rechneInScheiben(rechnung) : rechneDurch(rechnung);

export class Streckenfolger {
  private fenster: Fahrtfenster | undefined;
  /** wann die letzte Gegend nicht zu laden war */
  private misslungenMs: number | undefined;
  private umriss = "";
  private gemeldet: AnWelt3d["ferrovane3dFenster"] | undefined;
  private postKam = () => {};

  constructor(private readonly teile: Teilfolge) {}

  /** Der Zug hat die gezeigte Gegend verlassen, und die nächste fehlt: Das Bild passt nicht mehr zu ihm. */
  get verirrt(): boolean {
    if (!this.fenster) return false;
    const { strecke, pos = 0 } = spielLage;
    if (strecke !== this.fenster.strecke) return this.misslungenMs !== undefined;
    return pos < this.fenster.vonM || pos > this.fenster.bisM;
  }

  nimmFenster(fenster: AnWelt3d["ferrovane3dFenster"]): void {
    this.gemeldet = fenster;
    this.postKam();
  }

  private async fensterZu(schluessel: string): Promise<Streckenfenster | undefined> {
    const istDa = () => this.gemeldet?.schluessel === schluessel;
    if (spielModus && this.fenster && !istDa()) {
      await new Promise<void>((weiter) => {
        this.postKam = () => istDa() && weiter();
        setTimeout(weiter, POST_KOMMT_MS);
        sendeAnSpiel({ ferrovane3dFensterfrage: schluessel });
      });
    }
    const gemeldet = istDa() && this.gemeldet?.fenster;
    if (gemeldet) return gemeldet as Streckenfenster;
    const frage = leseGegendschluessel(schluessel);
    return (frage && (await rechne(legeFenster(frage)))) ?? undefined;
  }

  /** Nach jedem Zustand des Spiels. */
  folge(): void {
    const { strecke, pos, welt } = spielLage;
    if (!strecke || typeof pos !== "number" || !Number.isFinite(pos) || !this.fenster) return;
    const ruht = performance.now() - (this.misslungenMs ?? -Infinity) < NOCHMAL_MS;
    if (!ruht && (brauchtNeues(this.fenster, { strecke, pos, welt }) || schliesstLuecke()))
      void this.wechsleStrecke({ strecke, pos, welt });
    this.reicheLageWeiter();
  }

  private reicheLageWeiter(): void {
    if (this.fenster?.strecke === spielLage.strecke) this.teile.jeder((teil) => teil.nimmLage?.(spielLage));
  }

  async wechsleStrecke(lage: Fahrtlage): Promise<void> {
    if (takt.wechselt) return;
    takt.wechselt = true;
    const neu = fensterFuer(lage);
    try {
      const wechsel = await this.lade(neu, lage.pos);
      this.fenster = neu;
      this.misslungenMs = undefined;
      takt.gegendDa = true;
      if (wechsel) void this.teile.jeder((teil) => teil.wechsle?.(wechsel));
      this.reicheLageWeiter();
    } catch (fehler) {
      const { message = String(fehler) } = fehler as Partial<Error>;
      meldeFehler(`Gegend: ${message}`);
      // Wer schon eine Gegend zeigt, zeigt sie weiter und versucht es wieder; sonst übernimmt das Spiel das Bild.
      this.misslungenMs = performance.now();
      if (!this.fenster) gibAuf(message);
    } finally {
      takt.wechselt = false;
    }
  }

  /** undefined, wenn sich an der gezeigten Gegend nichts ändert */
  private async lade(neu: Fahrtfenster, posM: number): Promise<Streckenwechsel | undefined> {
    const vorrat = spielModus && !this.fenster ? await holeLandvorrat(neu.schluessel) : undefined;
    const { schluessel } = neu;
    const start: Weltstart = { gegend: schluessel, fenster: await this.fensterZu(schluessel), gleise: vorrat?.gleise };
    if (!start.fenster) throw new Error("keine Strecke " + neu.schluessel);
    const gleicheStrecke = this.fenster?.strecke === neu.strecke;
    if (this.fenster && rueckt(this.fenster, neu) && this.umriss === umriss(start.fenster)) return undefined;
    if (!this.fenster) this.teile.jeder((teil) => teil.erwarte?.(start));
    const gegend = await ladeWelt(start);
    // Jede Gegend liegt um denselben Nullpunkt: Dieselbe Abbildung behält ihre fertigen Netzgleise.
    if (gegendDaten) gegend.zuLage = gegendDaten.zuLage;
    const neubauten = this.fenster && mitLuecke(vergleicheNeubauten(this.fenster.welt, neu.welt, gegend.zuLage));
    if (neubauten) vergissKreuzungen(gegend.zuLage, neubauten.nah);
    const modell = await rechne(legeWeltmodell(gegend, neu.schluessel));
    const inFahrt = takt.weltBereit;
    if (inFahrt) {
      await this.bereiteVor(modell, posM).catch((fehler) => {
        // Was ohne Gelände entstand, steht noch da: Der nächste Wechsel baut es neu.
        if (neubauten?.gelaende) merkeLuecke(neubauten.gelaende);
        throw fehler;
      });
    }
    this.umriss = umriss(start.fenster);
    const altes = weltModell3d;
    setzeWelt(neu.schluessel, gegend, modell);
    // Rückt nur das Fenster weiter, liegt der Boden, wo er lag.
    if (!inFahrt || !gleicheStrecke || neubauten) vergissBodenhoehen();
    return {
      start,
      vorrat,
      altes,
      neubauten,
      gleicheStrecke,
    };
  }

  /** Fehlt einem Teil dabei etwas, gilt das Modell nicht; der Teil selbst hat nicht versagt. */
  private async bereiteVor(modell: Weltmodell, posM: number): Promise<void> {
    const gescheitert: unknown[] = [];
    const merke = (fehler: unknown) => void gescheitert.push(fehler);
    await this.teile.jeder((teil) => teil.bereiteVor?.(modell, posM).catch(merke));
    if (gescheitert.length > 0) throw gescheitert[0];
  }
}
