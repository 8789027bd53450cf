// Die Leute eines Bahnhofs: Reisende auf beiden Bahnsteigen, vor dem Gebäude der Vorsteher und ein Träger.

import { holeNetzBahnhof } from "../../welt/gleis/netzindex.ts";
import { MENSCHEN } from "../../zeichnen/figuren/menschen.ts";
import { endetGleisIn, PRELLBOCK_M } from "../../zug/strecke/gleisende.ts";
import { type Bahnbild, Bahnbilder } from "../bahn/bahnbilder.ts";
import { type Bahnlinie, holeGleisPunkt, mitLinie, SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import { bahnsteigHalbLaenge } from "./halte.ts";
import { SPURMITTE_M } from "./spur.ts";
import { BAHNSTEIG_RAND_M, BAHNSTEIGKANTE_M, bahnsteigAufBruecke, hatPlatzFuerBahnsteig } from "./steigplatz.ts";
import { artOhneAngabe } from "./streckenplatz.ts";
import { anteilAus, bahnhofssaat, bildeWartegruppe, mischeGanzzahl, type Wartefigur } from "./wartegruppen.ts";

const WARTENDE_MAX = 432;
const ENDE_FREI_M = 2;
const NACHRUECKEN_M = 8;
const BAHNSTEIG_HALB_MAX_M = 210;
const WARTE_VARIANTEN_MAX = 4;
const WARTE_HAUTTOENE = 2;
const STEHT_M = SCHIENENOBERKANTE - 0.06;

function wartebild({ rolle, variante, haut }: Pick<Wartefigur, "rolle" | "variante" | "haut">): string {
  const varianten = Math.min(WARTE_VARIANTEN_MAX, MENSCHEN[rolle].varianten.length);
  return `warte:${rolle}:${variante % varianten}:${haut % WARTE_HAUTTOENE}`;
}

/** Hinter einem Kopfbahnhof liegt kein Gleis, und zwischen zwei Gleisen kein Bahnsteig. */
function liegtBahnsteig(s: number, seite: number): boolean {
  const achse = holeGleisPunkt(s, 0);
  return weltModell3d.amGleis(achse.x, achse.z).d < 1.5 && hatPlatzFuerBahnsteig(s, seite);
}

/** `quer` gilt auf dem vollen Bahnsteig, `schmal` auf einer Brücke. Wo keiner liegt, steht die Figur gegenüber. */
function aufDemBahnsteig(name: string, s: number, seite: number, quer: number, schmal: number, ton = 1): Bahnbild[] {
  for (const hier of [s, 2 * SPURMITTE_M - s]) {
    for (const zeichen of [seite, -seite]) {
      if (!liegtBahnsteig(hier, zeichen)) continue;
      const { x, z, h } = holeGleisPunkt(hier, zeichen * (bahnsteigAufBruecke(hier) ? schmal : quer));
      return [{ name, x, y: h + STEHT_M, z, ton }];
    }
  }
  return [];
}

export class Steigleute {
  /** −1, bis das Spiel eine Zahl nennt */
  zahl = -1;
  readonly reisende = new Bahnbilder();
  readonly personal = new Bahnbilder();
  private readonly saat: number;

  /** `empfangsSeite`: wo an der Spur das Gebäude steht; `abschnitt`: des Netzes, dem sie folgt. */
  constructor(
    private readonly ort: string,
    private readonly spur: Bahnlinie,
    empfangsSeite: number,
    readonly abschnitt?: string,
  ) {
    this.saat = bahnhofssaat(ort);
    this.personal.zeige(mitLinie(spur, () => this.stellePersonal(empfangsSeite)));
  }

  /** Solange der Zug in der Nähe ist, steigen Leute nur ein; niemand erscheint aus dem Nichts. */
  zaehle(wartende: number): void {
    const ziel = Math.min(WARTENDE_MAX, Math.max(0, Math.floor(wartende)));
    if (this.zahl >= 0 && ziel >= this.zahl) return;
    const schonDa = this.zahl >= 0;
    this.zahl = ziel;
    this.reisende.zeige(
      schonDa ? this.reisende.liste.slice(0, ziel) : mitLinie(this.spur, () => this.stelleWartende()),
    );
  }

  /** Am Gleisende liegt der ganze Bahnsteig auf einer Seite des Ortes. */
  private bemesse(): { halb: number; mitteM: number } {
    const halb = Math.min(BAHNSTEIG_HALB_MAX_M, bahnsteigHalbLaenge(this.ort)) - ENDE_FREI_M;
    return { halb, mitteM: SPURMITTE_M + (endetGleisIn(this.ort) ? PRELLBOCK_M + ENDE_FREI_M + halb : 0) };
  }

  private stelleWartende(): Bahnbild[] {
    const { saat, zahl } = this;
    const { halb, mitteM } = this.bemesse();
    const bilder: Bahnbild[] = [];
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
    this.reisende.gibFrei();
    this.personal.gibFrei();
  }
}
