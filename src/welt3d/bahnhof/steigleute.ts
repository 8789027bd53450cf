// Die Leute eines Bahnhofs: Reisende auf beiden Bahnsteigen, vor dem Gebäude der Vorsteher und ein Träger.

import { holeNetzBahnhof } from "../../welt/gleis/netzindex.ts";
import { MENSCHEN } from "../../zeichnen/figuren/menschen.ts";
import { endetGleisIn, PRELLBOCK_M } from "../../zug/strecke/gleisende.ts";
import { type Bahnbild, Bahnbilder } from "../bahn/bahnbilder.ts";
import type { Blickfrage } from "../bilder/vorAugen.ts";
import { type Bahnlinie, holeGleisPunkt, mitLinie } from "../gleis/linie.ts";
import { Ankommende, STEHT_M, type Steigfigur } from "./ankommende.ts";
import { bahnsteigHalbLaenge } from "./halte.ts";
import { SPURMITTE_M } from "./spur.ts";
import { BAHNSTEIG_RAND_M, BAHNSTEIGKANTE_M, bahnsteigAufBruecke, liegtBahnsteig } from "./steigplatz.ts";
import { artOhneAngabe } from "./streckenplatz.ts";
import { anteilAus, bahnhofssaat, bildeWartegruppe, mischeGanzzahl, type Wartefigur } from "./wartegruppen.ts";

const WARTENDE_MAX = 432;
const VORRAT = 20;
const ENDE_FREI_M = 2;
const NACHRUECKEN_M = 8;
const BAHNSTEIG_HALB_MAX_M = 210;
const WARTE_VARIANTEN_MAX = 4;
const WARTE_HAUTTOENE = 2;

function wartebild({ rolle, variante, haut }: Pick<Wartefigur, "rolle" | "variante" | "haut">): string {
  const varianten = Math.min(WARTE_VARIANTEN_MAX, MENSCHEN[rolle].varianten.length);
  return `warte:${rolle}:${variante % varianten}:${haut % WARTE_HAUTTOENE}`;
}

/** `quer` gilt auf dem vollen Bahnsteig, `schmal` auf einer Brücke. Wo keiner liegt, steht die Figur gegenüber. */
function aufDemBahnsteig(name: string, s: number, seite: number, quer: number, schmal: number, ton = 1): Steigfigur[] {
  for (const hier of [s, 2 * SPURMITTE_M - s]) {
    for (const zeichen of [seite, -seite]) {
      if (!liegtBahnsteig(hier, zeichen)) continue;
      const ab = zeichen * (bahnsteigAufBruecke(hier) ? schmal : quer);
      const { x, z, h } = holeGleisPunkt(hier, ab);
      return [{ name, x, y: h + STEHT_M, z, ton, s: hier, quer: ab }];
    }
  }
  return [];
}

export class Steigleute {
  /** −1, bis das Spiel eine Zahl nennt */
  zahl = -1;
  readonly reisende = new Bahnbilder();
  readonly personal = new Bahnbilder();
  private readonly ankommende: Ankommende;
  private readonly saat: number;
  /** Alle, die hier je warteten, in fester Folge; die ersten `zahl` davon sollen da sein. */
  private readonly alle: Steigfigur[] = [];
  private soll: readonly Steigfigur[] = [];
  private stehen: ReadonlySet<Steigfigur> = new Set();
  private reihum = 0;

  /** `empfangsSeite`: wo an der Spur das Gebäude steht; `abschnitt`: des Netzes, dem sie folgt. */
  constructor(
    private readonly ort: string,
    private readonly spur: Bahnlinie,
    empfangsSeite: number,
    readonly abschnitt?: string,
  ) {
    this.saat = bahnhofssaat(ort);
    const halbM = bahnsteigHalbLaenge(ort);
    this.ankommende = new Ankommende(endetGleisIn(ort) ? PRELLBOCK_M + 2 * halbM : halbM);
    this.personal.zeige(mitLinie(spur, () => this.stellePersonal(empfangsSeite)));
  }

  /**
   * Wer einsteigt, ist fort. Wer dazukommt, steht da, sobald niemand hinsieht; wo immer jemand hinsieht, kommt er zu Fuß,
   * einer nach dem andern.
   */
  zaehle(wartende: number, siehtMan: Blickfrage): void {
    const ziel = Math.min(WARTENDE_MAX, Math.max(0, Math.floor(wartende)));
    if (ziel === this.zahl && this.stehen.size === this.soll.length) return;
    const zuerst = this.zahl < 0;
    this.zahl = ziel;
    if (ziel > this.alle.length) this.ergaenze(ziel);
    this.soll = this.alle.slice(0, ziel);
    this.stelle(this.soll.filter((figur) => zuerst || this.stehen.has(figur) || !siehtMan(figur.x, figur.y, figur.z)));
    this.ankommende.behalte((figur) => this.soll.includes(figur) && !this.stehen.has(figur));
    const fehlende = this.soll.filter((figur) => !this.stehen.has(figur) && !this.ankommende.hat(figur));
    if (fehlende.length === 0) return;
    // Mancher findet gerade keinen Ort, an dem ihn niemand sieht: Er hält die anderen nicht auf.
    const naechster = fehlende[this.reihum++ % fehlende.length];
    mitLinie(this.spur, () => this.ankommende.schicke(naechster, siehtMan));
  }

  /** In jedem Bild */
  gehe(dt: number): void {
    if (this.ankommende.anzahl === 0) return;
    const angekommen = mitLinie(this.spur, () => this.ankommende.gehe(dt));
    if (angekommen.length > 0) this.stelle([...this.stehen, ...angekommen]);
  }

  private stelle(figuren: readonly Steigfigur[]): void {
    if (figuren.length === this.stehen.size && figuren.every((figur) => this.stehen.has(figur))) return;
    this.stehen = new Set(figuren);
    this.reisende.zeige(figuren);
  }

  /** Gleich ein paar mehr: Meist kommen sie einzeln. Wer schon einen Platz hat, behält ihn. */
  private ergaenze(zahl: number): void {
    const neue = mitLinie(this.spur, () => this.stelleWartende(zahl + VORRAT));
    this.alle.push(...neue.slice(this.alle.length));
  }

  /** Am Gleisende liegt der ganze Bahnsteig auf einer Seite des Ortes. */
  private bemesse(): { halb: number; mitteM: number } {
    const halb = Math.min(BAHNSTEIG_HALB_MAX_M, bahnsteigHalbLaenge(this.ort)) - ENDE_FREI_M;
    return { halb, mitteM: SPURMITTE_M + (endetGleisIn(this.ort) ? PRELLBOCK_M + ENDE_FREI_M + halb : 0) };
  }

  private stelleWartende(zahl: number): Steigfigur[] {
    const { saat } = this;
    const { halb, mitteM } = this.bemesse();
    const bilder: Steigfigur[] = [];
    for (let gruppe = 0, nr = 0; bilder.length < zahl && nr < 2 * WARTENDE_MAX; gruppe++) {
      const seite = anteilAus(saat * 104729 + gruppe) < 0.55 ? -1 : 1;
      for (const figur of bildeWartegruppe(saat, gruppe)) {
        const laengs = Math.min(halb, Math.max(-halb, (2 * figur.lage - 1) * halb + figur.versatzM));
        const s = mitteM + laengs;
        const quer = (tiefM: number) => BAHNSTEIGKANTE_M + 0.6 + figur.tiefe * tiefM;
        const ton = 0.96 + 0.08 * anteilAus(saat + 7 * nr++);
        bilder.push(...aufDemBahnsteig(wartebild(figur), s, seite, quer(2.95), quer(0.25), ton));
      }
    }
    return bilder.slice(0, zahl);
  }

  private stellePersonal(seite: number): Bahnbild[] {
    const { saat } = this;
    const bahnhof = holeNetzBahnhof(this.ort);
    const art = bahnhof?.art ?? artOhneAngabe(this.ort);
    if (bahnhof?.verlad || art === "haltestelle") return [];
    const { halb, mitteM } = this.bemesse();
    const quer = (hinterKante: number) => [BAHNSTEIGKANTE_M + hinterKante, BAHNSTEIG_RAND_M - 0.3] as const;
    const stelle = (name: string, laengs: number, hinterKante: number): Bahnbild[] => {
      // Wo sich am Gebäude die Gleise gabeln, liegt der Bahnsteig ein Stück weiter.
      for (let m = Math.min(halb, Math.abs(laengs)); m <= halb; m += NACHRUECKEN_M) {
        const figur = aufDemBahnsteig(name, mitteM + Math.sign(laengs) * m, seite, ...quer(hinterKante));
        if (figur.length > 0) return figur;
      }
      return [];
    };
    const vorsteher = stelle("warte:beamter:0:0", (anteilAus(saat) - 0.5) * 6, 0.9);
    if (art !== "gross") return vorsteher;
    const traeger = wartebild({ rolle: "traeger", variante: mischeGanzzahl(saat + 3), haut: 0 });
    return [...vorsteher, ...stelle(traeger, (anteilAus(saat + 5) - 0.5) * 120, 1.6)];
  }

  gibFrei(): void {
    this.ankommende.behalte(() => false);
    this.reisende.gibFrei();
    this.personal.gibFrei();
  }
}
