// Reicht der Vorrat auch voll nicht hinauf, hilft kein Auffüllen: Mit wie vielen Wagen käme der Zug hin?
import {
  beantworteVorratsfrage,
  type Steigungsteil,
  type Tankhalt,
  type Verbrauchsmodell,
  type Vorratsfrage,
  type Vorratsmenge,
} from "./verbrauch.ts";

export interface Wagengrenze {
  knapp: "kohle" | "wasser";
  /** der erste Bahnhof, den er nicht erreicht */
  bisKey: string;
  /** was dann hilft; nur auf der Zahnstange, denn anderswo bleibt ein so schwerer Zug eher stecken */
  rat?: string;
}

function nenneRat(hoechstens: number): string {
  if (hoechstens < 0) return "auch ohne Wagen nicht";
  return hoechstens > 0 ? `höchstens ${hoechstens} Wagen` : "nur ohne Wagen";
}

type Fahrtfrage = Omit<Vorratsfrage, "lok" | "vorrat">;

/** Von Füllung zu Füllung: die erste, von der aus er nicht weiterkommt; keine mehr ab `bisM`. */
function findeAussichtsloses(
  teile: readonly Steigungsteil[],
  frage: Fahrtfrage,
  modell: (vorrat: Vorratsmenge) => Verbrauchsmodell,
  bisM: number,
  abfahrt: Vorratsmenge,
): Tankhalt | null {
  let ab = frage;
  let vorrat = abfahrt;
  for (;;) {
    const tank = beantworteVorratsfrage(teile, { ...ab, vorrat, lok: modell(vorrat) });
    if (!tank || tank.aussichtslos) return tank;
    const fuellt = ab.stationen[tank.index];
    if (!fuellt || fuellt.haltM >= bisM) return null;
    vorrat = ab.voll;
    ab = { ...ab, vonM: fuellt.haltM, stationen: ab.stationen.slice(tank.index + 1), anfahren: true };
  }
}

/**
 * `modell`: der Zug mit so vielen seiner Wagen und diesem Vorrat; null, wenn ein voller Vorrat reicht. Auf der
 * Zahnstange muss er es auch nach jedem Nachfüllen vor `fuelltBisM`. `abfahrt`: womit er losfährt, wo er nicht voll wird.
 */
export function findeWagengrenze(
  teile: readonly Steigungsteil[],
  frage: Fahrtfrage,
  wagen: number,
  modell: (wagen: number, vorrat: Vorratsmenge) => Verbrauchsmodell,
  fuelltBisM = Number.POSITIVE_INFINITY,
  abfahrt: Vorratsmenge = frage.voll,
): Wagengrenze | null {
  const aufZahnstange = modell(wagen, abfahrt).zahnrad !== undefined && teile.some(({ zahnstange }) => zahnstange);
  const bisM = aufZahnstange ? fuelltBisM : frage.vonM;
  const pruefe = (zahl: number) => findeAussichtsloses(teile, frage, (vorrat) => modell(zahl, vorrat), bisM, abfahrt);
  let tank = pruefe(wagen);
  if (!tank) return null;
  if (!aufZahnstange) return { knapp: tank.knapp, bisKey: tank.bisKey };
  // Genannt wird, woran es mit einem Wagen mehr als dem Rat noch fehlt.
  let hoechstens = wagen - 1;
  for (; hoechstens >= 0; hoechstens--) {
    const fehlt = pruefe(hoechstens);
    if (!fehlt) break;
    tank = fehlt;
  }
  return { knapp: tank.knapp, bisKey: tank.bisKey, rat: nenneRat(hoechstens) };
}
