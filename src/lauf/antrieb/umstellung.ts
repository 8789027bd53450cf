// Was sich an einer Lok im Betrieb umstellen lässt: der Radsatz und der elektrische Gang.
import { radbetrieb } from "../../zug/lok/ausruestung.ts";
import { holeZugtypEigenschaften } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { holeElektroGang } from "./elektroantrieb.ts";

export interface Umstellung {
  /**
   * Decides which branch of setzeAusruestungsWahl takes the choice; `nach` is handed over with it,
   * always as text.
   */
  art: "wechselrad" | "gang";
  titel: string;
  nach: string;
  /** braucht keine Umbauzeit */
  sofort?: true;
  /** Betontes steht zwischen doppelten Sternen. */
  jetzt: string;
  knopf: string;
  detail: string;
  fertig: string;
}

/**
 * Just the two fields needed here, so callers can pass less than the whole game state.
 */
type Umstellstand = Pick<Spielzustand, "aktuellerZugtypName" | "ausruestung">;

/**
 * Shared constant, handed out by reference in the list; hence read-only.
 */
const ZUM_NORMALEN_RAD: Readonly<Umstellung> = {
  art: "wechselrad",
  titel: "Wechselrad",
  nach: "normal",
  jetzt: "Die Lok fährt mit dem **Zahnrad**: nur auf Zahnstangen-Strecken. Ohne Zahnstange entgleist sie über 5 km/h.",
  knopf: "Zahnrad gegen normales Rad wechseln",
  detail: "für normale Strecken",
  fertig: "Normales Rad eingesetzt",
};
const ZUM_ZAHNRAD: Readonly<Umstellung> = {
  art: "wechselrad",
  titel: "Wechselrad",
  nach: "zahnrad",
  jetzt: "Die Lok fährt mit dem **normalen Rad**: auf normalen Strecken. Eine Zahnstange kommt sie so nicht hinauf.",
  knopf: "Normales Rad gegen Zahnrad wechseln",
  detail: "für Zahnstangen-Strecken",
  fertig: "Zahnrad eingesetzt",
};

function gangUmstellung(gaengeKmh: readonly number[], gang: number): Umstellung {
  // Switches between the first and the last gear: with two gears 0 leads to 1 and 1 back to 0. A
  // gear in between would lead to 0.
  const nach = gang === 0 ? gaengeKmh.length - 1 : 0;
  // The wording assumes that the higher gear halves the pull and doubles the speed; it is not
  // worked out from `gaengeKmh`.
  const wirkung = gang === 0 ? "volle Zugkraft für schwere Züge und Steigungen." : "halbe Zugkraft, doppeltes Tempo.";
  return {
    art: "gang",
    titel: "Gang",
    nach: String(nach),
    sofort: true,
    jetzt: `Eingelegt ist der Gang für **${gaengeKmh[gang]} km/h**: ${wirkung}`,
    knopf: `Gang für ${gaengeKmh[nach]} km/h einlegen`,
    detail: nach === 0 ? "für schwere Züge" : "für leichte Züge",
    fertig: `Gang für ${gaengeKmh[nach]} km/h eingelegt`,
  };
}

export function listeUmstellungen(zustand: Umstellstand): Umstellung[] {
  const liste: Umstellung[] = [];
  const raeder = radbetrieb(zustand);
  // The offer is the opposite of what is mounted. Without a wheel to change, radbetrieb yields
  // something falsy and nothing is listed.
  if (raeder) liste.push(raeder === "zahnrad" ? ZUM_NORMALEN_RAD : ZUM_ZAHNRAD);
  const gang = holeElektroGang(zustand);
  const gaenge = holeZugtypEigenschaften(zustand.aktuellerZugtypName).elektro?.gaenge_kmh;
  // Compare with null, not for truth: gear 0 is a valid gear and would otherwise vanish from the
  // list.
  if (gang !== null && gaenge) liste.push(gangUmstellung(gaenge, gang));
  return liste;
}

/**
 * Writes the choice for the current engine and reports whether it was accepted; on false the state
 * is untouched. Build time and `sofort` are not looked at here.
 */
export function setzeAusruestungsWahl(zustand: Umstellstand, art: string, nach: string): boolean {
  const lok = zustand.aktuellerZugtypName;
  if (art === "wechselrad") {
    if (!radbetrieb(zustand) || (nach !== "zahnrad" && nach !== "normal")) return false;
    // A new object with the other choices copied over, so changing the wheel keeps the gear.
    // Spreading a missing entry gives an empty object, so the first choice works too.
    zustand.ausruestung[lok] = { ...zustand.ausruestung[lok], wechselrad: nach };
    return true;
  }
  // Engines without electric gears count as having 0, so the comparison below turns down every
  // gear number.
  const gaenge = holeZugtypEigenschaften(lok).elektro?.gaenge_kmh.length ?? 0;
  // Digits only: "", "-1" and "1.5" fail before Number sees them. With two gears "0" and "1" pass,
  // "2" does not.
  if (art !== "gang" || !/^\d+$/.test(nach) || Number(nach) >= gaenge) return false;
  zustand.ausruestung[lok] = { ...zustand.ausruestung[lok], gang: Number(nach) };
  return true;
}
