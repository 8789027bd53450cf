// Der Satz, den die Landschaft alle 100 ms bekommt.
import type { Spiel } from "../../../spiel/spiel";
import type { Welt3dZustand, Wetter3d } from "../../../zug/welt3dNachrichten";
import { wegFreischaltungen } from "../../../zug/weltschluessel";
import { ladungstext } from "./zugbild";
import { sammleZugeffekte } from "./zugeffekte";

/** Orte und Namen nennen die Fahrt; die Reihe der Zwischenorte unterscheidet gleiche Enden. */
export function streckentext({ strecke }: Pick<Spiel, "strecke">): string {
  const { startBahnhof, zielBahnhof, ueber } = strecke;
  return [startBahnhof, zielBahnhof, ...(ueber.length > 0 ? [ueber.join("~")] : [])].join("|");
}

function wetter3d({ lauf }: Spiel): Wetter3d | undefined {
  const { wetter } = lauf;
  if (!wetter) return undefined;
  const { niederschlagsart, niederschlagMmH, ...rest } = wetter;
  return {
    bewoelkung: rest.bewoelkung,
    niederschlagMmH,
    art: niederschlagsart as Wetter3d["art"],
    gewitter: rest.gewitter,
    nebel: rest.nebel,
    windKmh: rest.windKmh,
    windRichtungGrad: rest.windRichtungGrad,
    temperaturC: rest.temperaturC,
    feuchte: rest.feuchte,
  };
}

function roteSignale({ strecke }: Spiel): string[] {
  const rot = strecke.alleSegmente.filter(({ type, params }) => type === "signal" && params.zeigtHalt);
  return rot.flatMap(({ params }) => params.signalOrt ?? []);
}

export function baueZustand3d(spiel: Spiel, zeitMs: number): Welt3dZustand {
  const { zustand, strecke } = spiel;
  const stand = spiel.anzeige();
  const lok = zustand.aktuellerZugtypName;
  return {
    strecke: streckentext(spiel),
    pos: zustand.streckePositionM,
    kmh: zustand.zugGeschwindigkeitMs * 3.6,
    zeitMs,
    welt: wegFreischaltungen(zustand.freischaltungen),
    lok,
    lokName: zustand.lokNamen[lok] ?? "",
    ladung: ladungstext(zustand),
    effekte: sammleZugeffekte(spiel, stand),
    wetter: wetter3d(spiel),
    schneegrenze: Math.min(99999, strecke.schneegrenzeM),
    bau: stand.bauBild ?? undefined,
    rot: roteSignale(spiel),
    prellboecke: [...strecke.wenden.map(({ prellbockM }) => prellbockM), strecke.laengeM],
  };
}
