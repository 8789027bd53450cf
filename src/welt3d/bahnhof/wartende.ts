// Nennt dem Spiel die Bahnhöfe um den Zug und zeigt auf den nächsten so viele Leute, wie dort warten.
import type { Bahnhofsgroesse } from "../../bauten/bahnhofsbauten.ts";
import { bahnhofsplatz, groesseVon } from "../../welt/gleis/bahnhofsplatz.ts";
import { holeNetzBahnhof } from "../../welt/gleis/netzindex.ts";
import { blicke } from "../bilder/vorAugen.ts";
import { sendeAnSpiel } from "../post.ts";
import { spielModus } from "../seitenparameter.ts";
import { welt3dWartende } from "../spielpost.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { halteListe } from "./halte.ts";
import { bahnhofsSpur, hausseite, steigabschnitt, streckenSpur } from "./spur.ts";
import { Steigleute } from "./steigleute.ts";
import { artOhneAngabe, empfangsSeite } from "./streckenplatz.ts";

const MELDEN_M = 6000;
const WARTENDE_NAH_M = 1500;
const WARTENDE_FERN_M = 2000;
/** Weiter weg ist jemand nur noch ein Punkt. */
const LEUTE_ZU_SEHEN_M = 300;
/** Wer so weit neben dem Bild dazukommt, ist gemalt, ehe er hineinkommt. */
const NEBEN_DEM_BILD_M = 6;
/** So viele stehen da, wenn kein Spiel sie zählt. */
const OHNE_SPIEL: Readonly<Record<Bahnhofsgroesse, number>> = { gross: 240, mittel: 50, klein: 14, haltestelle: 5 };

export const netzSteige = new Map<string, Steigleute>();
let halteGemeldet = "";

/** Bahnhof und Abstand, der nächste zuerst. */
function sammleNaheHalte(x: number, z: number): Map<string, number> {
  const halte = new Map<string, number>();
  for (const key of weltModell3d.netzIn(x - MELDEN_M, z - MELDEN_M, x + MELDEN_M, z + MELDEN_M)) {
    const { g } = weltModell3d.netzStueck(key)!;
    for (const [ort, i] of [
      [g.a, 0],
      [g.b, g.n],
    ] as const) {
      const abstand = Math.hypot(g.x[i] - x, g.z[i] - z);
      if (abstand <= MELDEN_M && !halte.has(ort) && holeNetzBahnhof(ort)) halte.set(ort, abstand);
    }
  }
  return new Map([...halte].sort((a, b) => a[1] - b[1]));
}

function meldeHalte(orte: string[]): void {
  if (orte.join("|") === halteGemeldet) return;
  halteGemeldet = orte.join("|");
  sendeAnSpiel({ ferrovane3dHalte: orte });
}

/** In jedem Bild: Wer zu Fuß kommt, geht weiter. */
export function bewegeBahnsteigLeute(dt: number): void {
  for (const leute of netzSteige.values()) leute.gehe(dt);
}

export function raeumeBahnsteige(bleibt: (ort: string) => boolean = () => false): void {
  for (const [ort, leute] of netzSteige) {
    if (bleibt(ort)) continue;
    leute.gibFrei();
    netzSteige.delete(ort);
  }
}

/** Fährt der Zug nun auf einer anderen Linie, warten an manchem Gleisende auch die Leute anderswo. */
export const raeumeVerlasseneSteige = (): void =>
  raeumeBahnsteige((ort) => netzSteige.get(ort)!.abschnitt === steigabschnitt(ort));

function wartendeIn(ort: string): number | undefined {
  if (spielModus || ort in welt3dWartende) return welt3dWartende[ort];
  return OHNE_SPIEL[groesseVon(holeNetzBahnhof(ort)?.art ?? artOhneAngabe(ort))];
}

/** `abstand` nennt die Bahnhöfe, die das Spiel erfährt; `beleben` gibt nichts, solange einer keine Leute haben kann. */
function pflege(abstand: ReadonlyMap<string, number>, beleben: (ort: string) => Steigleute | undefined): void {
  meldeHalte([...abstand.keys()]);
  raeumeBahnsteige((ort) => (abstand.get(ort) ?? Infinity) <= WARTENDE_FERN_M);
  const siehtMan = blicke(LEUTE_ZU_SEHEN_M, NEBEN_DEM_BILD_M);
  for (const [ort, m] of abstand) {
    const leute = netzSteige.get(ort) ?? (m <= WARTENDE_NAH_M ? beleben(ort) : undefined);
    if (!leute) continue;
    netzSteige.set(ort, leute);
    const wartende = wartendeIn(ort);
    if (wartende !== undefined) leute.zaehle(wartende, siehtMan);
  }
}

function leuteImNetz(ort: string): Steigleute | undefined {
  const abschnitt = steigabschnitt(ort);
  const spur = holeNetzBahnhof(ort)?.halt && bahnhofsSpur(ort, abschnitt);
  if (!spur || !gegendDaten) return undefined;
  const haus = bahnhofsplatz(gegendDaten, ort);
  return new Steigleute(ort, spur, haus ? hausseite(abschnitt, haus) : 1, abschnitt);
}

function leuteAnDerStrecke(ort: string): Steigleute {
  const { s } = halteListe.find(({ name }) => name === ort)!;
  return new Steigleute(ort, streckenSpur(s), empfangsSeite(s));
}

/** Um den Zug bei (x, z), Meter `s` der Linie. `gebaut` sagt, ob der Boden unter einem Bahnhof des Netzes feststeht. */
export function pflegeBahnsteigLeute(x: number, z: number, s: number, gebaut: (ort: string) => boolean): void {
  if (weltModell3d.NETZ_AN) pflege(sammleNaheHalte(x, z), (ort) => (gebaut(ort) ? leuteImNetz(ort) : undefined));
  else pflege(new Map(halteListe.map((halt) => [halt.name, Math.abs(halt.s - s)])), leuteAnDerStrecke);
}
