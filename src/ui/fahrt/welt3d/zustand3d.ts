// Der Satz, den die Landschaft alle 100 ms bekommt.
import { nenneSchlechtwetter } from "../../../lauf/wetter/wetter.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { AUSBAUAUFTRAG, landschaftsschluessel } from "../../../zug/netz/varianten.ts";
import type { Freischaltung } from "../../../zug/netz/weltmarken.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";
import { rotNachUhr } from "../../../zug/strecke/signale.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import type { Wehe3d, Welt3dZustand, Wetter3d } from "../../../zug/welt3dNachrichten.ts";
import { hatLuftbremse, ladungstext } from "./zugbild.ts";
import { sammleZugeffekte } from "./zugeffekte.ts";

/** Orte und Namen nennen die Fahrt; die Reihe der Zwischenorte unterscheidet gleiche Enden. */
export function streckentext({ strecke }: Pick<Spiel, "strecke">): string {
  const { startBahnhof, zielBahnhof, ueber } = strecke;
  return [startBahnhof, zielBahnhof, ...(ueber.length > 0 ? [ueber.join("~")] : [])].join("|");
}

/** Ist alles geliefert, wartet ein Neubau nur noch seine Bauzeit ab: Auch dann liegt sein Gleis. */
export function weltschluessel({
  freischaltungen,
  ausbauten = {},
}: Pick<Spielzustand, "freischaltungen" | "ausbauten">): Freischaltung[] {
  const imBau = Object.keys(ausbauten).map((variante) => AUSBAUAUFTRAG + variante);
  return landschaftsschluessel([...new Set([...freischaltungen, ...imBau])]);
}

function wetter3d({ lauf }: Spiel): Wetter3d | undefined {
  const { wetter } = lauf;
  if (!wetter) return undefined;
  const { bewoelkung, niederschlagsart, windKmh, windRichtungGrad, temperaturC, feuchte } = wetter;
  const art = niederschlagsart as Wetter3d["art"];
  return { ...nenneSchlechtwetter(wetter), bewoelkung, art, windKmh, windRichtungGrad, temperaturC, feuchte };
}

/** Jede Wehe der Fahrt in ganzer Länge, und was davon noch nicht durchstochen ist. */
export function wehen3d({ segmente, alleSegmente }: Pick<Strecke, "segmente" | "alleSegmente">): Wehe3d[] {
  return segmente.flatMap(({ start, end, params: { wehe_id, wehe_x0, wehe_stufe = 1 } }) => {
    if (wehe_id === undefined) return [];
    const ganz = alleSegmente.find(({ params }) => params.wehe_id === wehe_id && params.wehe_x0 === wehe_x0);
    return { a: ganz?.start ?? start, b: ganz?.end ?? end, ra: start, rb: end, stufe: wehe_stufe };
  });
}

/** Die Strecke legt ihre Segmente neu an, wenn sich eine Wehe ändert. */
const wehenJeSegmente = new WeakMap<object, Wehe3d[]>();

function holeWehen(strecke: Strecke): Wehe3d[] {
  let wehen = wehenJeSegmente.get(strecke.segmente);
  if (!wehen) wehenJeSegmente.set(strecke.segmente, (wehen = wehen3d(strecke)));
  return wehen;
}

/** Signale der Fahrt zeigen, was für den Zug gilt; die der übrigen Bahnhöfe im Bild folgen allein der Uhr. */
export function roteSignale(
  { strecke, zustand }: { strecke: Pick<Strecke, "alleSegmente">; zustand: Pick<Spielzustand, "signaleFreiBis"> },
  imBild: readonly string[],
): string[] {
  const rot: string[] = [];
  const aufDerFahrt = new Set<string>();
  for (const { type, params } of strecke.alleSegmente) {
    if (type === "station" && params.name) aufDerFahrt.add(params.name);
    if (type === "signal" && params.zeigtHalt && params.signalOrt) rot.push(params.signalOrt);
  }
  const jetztMs = Date.now();
  const zeigtHalt = (ort: string) => (zustand.signaleFreiBis?.[ort] ?? 0) <= jetztMs && rotNachUhr(ort, jetztMs) > 0;
  return [...rot, ...imBild.filter((ort) => !aufDerFahrt.has(ort) && zeigtHalt(ort))];
}

/** `imBild` sind die Bahnhöfe, die die 3D-Seite gerade zeigt. */
export function baueZustand3d(spiel: Spiel, zeitMs: number, imBild: readonly string[]): Welt3dZustand {
  const { zustand, strecke } = spiel;
  const stand = spiel.anzeige();
  const lok = zustand.aktuellerZugtypName;
  return {
    strecke: streckentext(spiel),
    pos: zustand.streckePositionM,
    kmh: zustand.zugGeschwindigkeitMs * 3.6,
    zeitMs,
    welt: weltschluessel(zustand),
    lok,
    lokName: zustand.lokNamen[lok] ?? "",
    ladung: ladungstext(zustand),
    luft: hatLuftbremse(spiel),
    effekte: sammleZugeffekte(spiel, stand),
    wetter: wetter3d(spiel),
    schneegrenze: Math.min(99999, strecke.schneegrenzeM),
    wehen: holeWehen(strecke),
    bau: stand.bauBild ?? undefined,
    rot: roteSignale(spiel, imBild),
    prellboecke: [...strecke.wenden.map(({ prellbockM }) => prellbockM), strecke.laengeM],
  };
}
