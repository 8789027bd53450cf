// Der Zug in den Wehen: welche er sieht, welche er räumt, und wie die Strecke davon erfährt.
import { lokEigenschaften, pflugAngebaut } from "../../zug/lok/ausruestung.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke, Streckensegment, Wehenlage } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { holeWehenStellen, rechneWehenStufe, SCHNEEMAUER, WEHENSTUFEN } from "./schnee.ts";
import { mische } from "./wetterrauschen.ts";

/** Die Wehen einer Segmentliste; die Liste wird bei jeder Änderung neu gebaut, also gilt das Ergebnis so lange wie sie. */
const wehensegmente = new WeakMap<readonly Streckensegment[], readonly Streckensegment[]>();

function holeWehensegmente(segmente: readonly Streckensegment[]): readonly Streckensegment[] {
  let liste = wehensegmente.get(segmente);
  if (!liste) {
    liste = segmente.filter((segment) => segment.params.wehe_id !== undefined);
    wehensegmente.set(segmente, liste);
  }
  return liste;
}

const RAND_AM_ZUG_M = 30;

export function findeWehenAmZug(zustand: Spielzustand, strecke: Strecke): Set<string> {
  const weite = rechneZuglaenge(zustand) / 2 + RAND_AM_ZUG_M;
  const mitte = zustand.streckePositionM;
  const ids = new Set<string>();
  for (const { start, end, params } of holeWehensegmente(strecke.alleSegmente)) {
    if (end > mitte - weite && start < mitte + weite) ids.add(params.wehe_id!);
  }
  return ids;
}

/** Gesehen ist, was unter dem Zug liegt oder bis `sichtM` vor ihm: das steht auch in der Vorschau. */
export function merkeGeseheneWehen(
  zustand: Spielzustand,
  strecke: Strecke,
  jetztMs: number = Date.now(),
  sichtM = 0,
): void {
  const segmente = holeWehensegmente(strecke.alleSegmente);
  if (!segmente.length) return;
  const weite = rechneZuglaenge(zustand) / 2;
  const mitte = zustand.streckePositionM;
  for (const { start, end, params } of segmente) {
    if (end >= mitte - weite && start <= mitte + weite + sichtM) zustand.wehenGesehen[params.wehe_id!] = jetztMs;
  }
}

function rechneWehenKraftKn(stufe: number, kraft: number): number {
  const [von, bis] = WEHENSTUFEN[stufe - 1].kraftKn;
  return Math.round(mische(von, bis, kraft) * 10) / 10;
}

/** Gerechnet wird nur, was eine Strecke wissen will: Die Kraft steht in einer Liste aus dem ganzen Netz. */
function erzeugeWehenStand({ wehen }: Pick<Spielzustand, "wehen">): Wehenlage {
  return {
    get(id) {
      const wehe = wehen[id];
      const stufe = wehe ? rechneWehenStufe(wehe.cm) : 0;
      if (stufe < 1) return undefined;
      const kraftKn = rechneWehenKraftKn(stufe, holeWehenStellen().get(id)?.kraft ?? 0.5);
      const { name } = WEHENSTUFEN[stufe - 1];
      return wehe.rest ? { stufe, kraftKn, name, rest: wehe.rest } : { stufe, kraftKn, name };
    },
  };
}

/** Wo der Zug den Schnee wegschiebt: an der Spitze des Pflugs, sonst am vordersten Rad. */
export function rechneRaeumpunktM(zustand: Spielzustand): number {
  const rueckstand = pflugAngebaut(zustand) ? 0.3 : (lokEigenschaften(zustand).vorderrad_m ?? 0);
  return zustand.streckePositionM + rechneZuglaenge(zustand) / 2 - rueckstand;
}

const KLEINSTER_REST_M = 0.01;
const GLEICH_M = 0.0001;

/** Räumt eine Wehe bis zum Räumpunkt; wahr, wenn sich etwas geändert hat. */
function raeumeWehe(wehen: Spielzustand["wehen"], segment: Streckensegment, raeumpunktM: number): boolean {
  const { wehe_id, wehe_von, wehe_bis, wehe_x0, wehe_rueck } = segment.params;
  if (wehe_id === undefined || wehe_von === undefined || wehe_bis === undefined || wehe_x0 === undefined) return false;
  const wehe = wehen[wehe_id];
  if (segment.start >= segment.end || !wehe || rechneWehenStufe(wehe.cm) >= SCHNEEMAUER) return false;

  const gefahrenM = Math.min(raeumpunktM, segment.end) - wehe_x0;
  const [c0, c1] = wehe.rest ?? [wehe_von, wehe_bis];
  const von = wehe_rueck ? c0 : Math.max(c0, wehe_von + gefahrenM);
  const bis = wehe_rueck ? Math.min(c1, wehe_bis - gefahrenM) : c1;
  if (wehe.rest && Math.abs(von - c0) <= GLEICH_M && Math.abs(bis - c1) <= GLEICH_M) return false;
  if (bis - von < KLEINSTER_REST_M) delete wehen[wehe_id];
  else wehe.rest = [von, bis];
  return true;
}

/** Bringt den Schnee des Spielstands auf die Strecke; bis dahin liegt dort keiner. */
export function legeWehen(zustand: Pick<Spielzustand, "wehen" | "wehenStand">, strecke: Strecke): void {
  const stand = zustand.wehenStand ?? 0;
  if (strecke.wehenStand !== stand) strecke.setzeWehen(erzeugeWehenStand(zustand), stand);
}

/** Läuft in jedem Schritt: Wehen hinter der Zugspitze sind geräumt, und die Strecke erfährt davon. */
export function raeumeDurchfahreneWehen(zustand: Spielzustand, strecke: Strecke): void {
  const segmente = holeWehensegmente(strecke.segmente);
  if (segmente.length) {
    const raeumpunktM = rechneRaeumpunktM(zustand);
    for (const segment of segmente) {
      if (raeumpunktM <= segment.start + 0.001) continue;
      if (raeumeWehe(zustand.wehen, segment, raeumpunktM)) zustand.wehenStand = (zustand.wehenStand ?? 0) + 1;
    }
  }
  legeWehen(zustand, strecke);
}
