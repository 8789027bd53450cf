// Hält das Fenster der Strecke um den Zug: lädt die nächste Gegend, ehe er den Rand erreicht, und sagt es den Teilen.
import { leseGegendschluessel } from "../../welt/gegend/gegendschluessel.ts";
import { baueStreckenfenster, type Streckenfenster } from "../../welt/gegend/streckenfenster.ts";
import { ladeWelt, type Weltstart } from "../../welt/gegend/weltlader.ts";
import { vergissKreuzungen } from "../../welt/gleis/netzregister.ts";
import { baueWeltmodell } from "../../welt/weltmodell.ts";
import type { AnWelt3d } from "../../zug/welt3dNachrichten.ts";
import { mitLuecke, schliesstLuecke } from "../boden/gelaendeluecke.ts";
import { holeLandvorrat } from "../boden/landvorrat.ts";
import { vergissBodenhoehen } from "../gleis/bodenhoehe.ts";
import { gibAuf, meldeFehler } from "../post.ts";
import type { Teilfolge } from "../seite/teilfolge.ts";
import { spielModus } from "../seitenparameter.ts";
import { spielLage, takt } from "../takt.ts";
import { gegendDaten, setzeWelt, weltModell3d } from "../weltstand.ts";
import type { Streckenwechsel } from "../weltteil.ts";
import { brauchtNeues, type Fahrtfenster, type Fahrtlage, fensterFuer } from "./fahrtfenster.ts";
import { vergleicheNeubauten } from "./gleiswechsel.ts";

const NOCHMAL_MS = 10_000;

export class Streckenfolger {
  private fenster: Fahrtfenster | undefined;
  /** wann die letzte Gegend nicht zu laden war */
  private misslungenMs: number | undefined;
  private gemeldet: AnWelt3d["ferrovane3dFenster"] | undefined;

  constructor(private readonly teile: Teilfolge) {}

  /** Der Zug hat die gezeigte Gegend verlassen, und die nächste fehlt: Das Bild passt nicht mehr zu ihm. */
  get verirrt(): boolean {
    if (this.misslungenMs === undefined || !this.fenster) return false;
    const { strecke, pos = 0 } = spielLage;
    return strecke !== this.fenster.strecke || pos < this.fenster.vonM || pos > this.fenster.bisM;
  }

  nimmFenster(fenster: AnWelt3d["ferrovane3dFenster"]): void {
    this.gemeldet = fenster;
  }

  private fensterZu(schluessel: string): Streckenfenster | undefined {
    const gemeldet = this.gemeldet?.schluessel === schluessel && this.gemeldet.fenster;
    if (gemeldet) return gemeldet as Streckenfenster;
    const frage = leseGegendschluessel(schluessel);
    return (frage && baueStreckenfenster(frage)) ?? undefined;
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
      void this.teile.jeder((teil) => teil.wechsle?.(wechsel));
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

  private async lade(neu: Fahrtfenster, posM: number): Promise<Streckenwechsel> {
    const vorrat = spielModus && !this.fenster ? await holeLandvorrat(neu.schluessel) : undefined;
    const { schluessel } = neu;
    const start: Weltstart = { gegend: schluessel, fenster: this.fensterZu(schluessel), gleise: vorrat?.gleise };
    if (!start.fenster) throw new Error("keine Strecke " + neu.schluessel);
    if (!this.fenster) this.teile.jeder((teil) => teil.erwarte?.(start));
    const gegend = await ladeWelt(start);
    // Jede Gegend liegt um denselben Nullpunkt: Dieselbe Abbildung behält ihre fertigen Netzgleise.
    if (gegendDaten) gegend.zuLage = gegendDaten.zuLage;
    const neubauten = this.fenster && mitLuecke(vergleicheNeubauten(this.fenster.welt, neu.welt, gegend.zuLage));
    if (neubauten) vergissKreuzungen(gegend.zuLage, neubauten.nah);
    const modell = baueWeltmodell(gegend, neu.schluessel);
    if (takt.weltBereit) await this.teile.jeder((teil) => teil.bereiteVor?.(modell, posM));
    const altes = weltModell3d;
    setzeWelt(neu.schluessel, gegend, modell);
    vergissBodenhoehen();
    return {
      start,
      vorrat,
      altes,
      neubauten,
      gleicheStrecke: this.fenster?.strecke === neu.strecke,
    };
  }
}
