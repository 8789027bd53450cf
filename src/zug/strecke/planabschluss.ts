// Letzte Schritte eines Streckenplans: doppelte Wahrzeichen, Grenzwache, Werksgelände und das Beschneiden.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { bahnhoefe, knoten } from "../netz/schluessel.ts";
import type { Planeinzelstueck, Planlandschaft, Planstrecke, Streckenplan } from "./streckenplan.ts";
import { istWahrzeichen } from "./wahrzeichenlage.ts";

const AUSSERHALB = 1e9;
const WACHE_ABSTAND_M = 250;
const GRENZNAEHE_KM = 4;
const KM_JE_LAENGENGRAD = 76;
const KM_JE_BREITENGRAD = 111;

/** Ein gefahrener Abschnitt, von Ort zu Ort. */
export interface Planschritt extends Planstrecke {
  von: string;
  nach: string;
}

/** Von jedem Wahrzeichen bleibt das Stück, das zwischen Start und Ziel am nächsten bei einem Bahnhof steht. */
export function einmalJeWahrzeichen({ einzelstuecke, stationen, zielM }: Streckenplan): Planeinzelstueck[] {
  const wertung = ({ beiM }: Planeinzelstueck) =>
    Math.min(...stationen.map(({ vonM, bisM }) => Math.abs((vonM + bisM) / 2 - beiM))) +
    (beiM < 0 || beiM > zielM ? AUSSERHALB : 0);
  const beste = new Map<string, Planeinzelstueck>();
  for (const stueck of einzelstuecke) {
    if (!istWahrzeichen(stueck.was)) continue;
    const bisher = beste.get(stueck.was);
    if (!bisher || wertung(stueck) < wertung(bisher)) beste.set(stueck.was, stueck);
  }
  return einzelstuecke.filter((stueck) => (beste.get(stueck.was) ?? stueck) === stueck);
}

const landVon = (ort: string) => bahnhoefe[ort]?.land ?? "CH";

let fremde: readonly { laenge: number; breite: number }[] | undefined;
const grenznahe = new Map<string, boolean>();
beiDatenwechsel(() => {
  fremde = undefined;
  grenznahe.clear();
});

/** Ob ein Schweizer Bahnhof dicht an einem Bahnhof eines anderen Landes liegt; geprüft wird nur, wo jemand durchfährt. */
function istGrenzbahnhof(ort: string): boolean {
  let nah = grenznahe.get(ort);
  if (nah === undefined) {
    fremde ??= Object.entries(bahnhoefe).flatMap(([schluessel, { lage }]) =>
      lage && landVon(schluessel) !== "CH" ? [lage] : [],
    );
    const { lage, art } = bahnhoefe[ort] ?? {};
    nah =
      lage !== undefined &&
      art !== "haltestelle" &&
      landVon(ort) === "CH" &&
      fremde.some(
        ({ laenge, breite }) =>
          Math.hypot((laenge - lage.laenge) * KM_JE_LAENGENGRAD, (breite - lage.breite) * KM_JE_BREITENGRAD) <=
          GRENZNAEHE_KM,
      );
    grenznahe.set(ort, nah);
  }
  return nah;
}

/** Land jedes Ortes der Fahrt; Abzweige ohne eigenes gehören zum Land des Bahnhofs davor. */
function laenderDerFahrt(schritte: readonly Planschritt[]): string[] {
  const orte = [schritte[0].von, ...schritte.map(({ nach }) => nach)];
  const laender = orte.map((ort) => knoten[ort]?.land ?? (bahnhoefe[ort] ? "CH" : undefined));
  const erstes = laender.find((land) => land) ?? "CH";
  return laender.map((_, i) => laender.slice(0, i + 1).findLast((land) => land) ?? erstes);
}

/** Planmeter der Grenzwache, wenn die Fahrt eine Grenze berührt. */
export function grenzwacheBei(schritte: readonly Planschritt[], gelegtM: number): number | undefined {
  if (schritte.length === 0) return undefined;
  const laender = laenderDerFahrt(schritte);
  const ueber = schritte.findIndex((_, i) => laender[i] !== laender[i + 1]);
  if (ueber >= 0) {
    const { vonM, bisM } = schritte[ueber];
    return vonM + (bisM - vonM) * (laender[ueber] === "CH" ? 0.4 : 0.6);
  }
  if (!laender.includes("CH")) return undefined;
  for (const { von, nach, vonM, bisM } of schritte) {
    if (bisM + WACHE_ABSTAND_M < gelegtM && istGrenzbahnhof(nach)) return bisM + WACHE_ABSTAND_M;
    if (vonM === 0 && istGrenzbahnhof(von)) return Math.min(WACHE_ABSTAND_M, bisM / 2);
  }
  return undefined;
}

/** Was von Strecken übrig bleibt, wenn man eine herausnimmt. */
function ohne<T extends Planstrecke>(strecken: readonly T[], weg: Planstrecke): T[] {
  return strecken.flatMap((strecke) => {
    if (strecke.bisM <= weg.vonM || strecke.vonM >= weg.bisM) return strecke;
    const teile: T[] = [];
    if (strecke.vonM < weg.vonM) teile.push({ ...strecke, bisM: weg.vonM });
    if (strecke.bisM > weg.bisM) teile.push({ ...strecke, vonM: weg.bisM });
    return teile;
  });
}

/** Rund um Bahnhöfe mit einem Werk liegt Werksgelände, außer im Tunnel. */
export function legeWerke(plan: Streckenplan): void {
  for (const { schluessel, vonM, bisM } of plan.stationen) {
    const werk = bahnhoefe[schluessel]?.werk;
    if (!werk) continue;
    const mitte = (vonM + bisM) / 2;
    const flaeche = { vonM: Math.max(0, mitte - werk.umkreis_m), bisM: mitte + werk.umkreis_m };
    const tunnel = plan.landschaft.filter(({ art }) => art === "tunnel");
    const offen = plan.landschaft.filter(({ art }) => art !== "tunnel");
    let gelaende: Planlandschaft[] = [{ ...flaeche, art: werk.zone }];
    for (const roehre of tunnel) gelaende = ohne(gelaende, roehre);
    plan.landschaft = [...tunnel, ...ohne(offen, flaeche), ...gelaende];
    plan.werke.push({ schluessel, ...flaeche, bauten: werk.bauten, laendlich: werk.laendlich === true });
  }
}

interface Planeintrag extends Partial<Planstrecke> {
  beiM?: number;
}

/** Nur was vor dem Ende beginnt, und höchstens bis dahin. */
export function beschneide<T extends Planeintrag>(liste: readonly T[], endeM: number, anfangM = -Infinity): T[] {
  return liste
    .filter(({ vonM, beiM, bisM }) => (vonM ?? beiM ?? 0) < endeM && (bisM ?? beiM ?? 0) >= anfangM)
    .map((eintrag) => (eintrag.bisM !== undefined && eintrag.bisM > endeM ? { ...eintrag, bisM: endeM } : eintrag));
}

/** Listen, die mit dem Plan enden. */
const BESCHNITTENE = [
  "landschaft",
  "bauwerke",
  "einzelstuecke",
  "steigungen",
  "hindernisse",
  "kurven",
  "gebirge",
  "fahrleitung",
  "abzweige",
  "zahnstangen",
  "ohneTelegraf",
] as const;

export function beschneidePlan(plan: Streckenplan, endeM: number, anfangM?: number): void {
  const listen: Partial<Record<(typeof BESCHNITTENE)[number], Planeintrag[]>> = plan;
  for (const feld of BESCHNITTENE) {
    const liste = listen[feld];
    if (liste) listen[feld] = beschneide(liste, endeM, anfangM);
  }
}

/** Dehnt das am weitesten reichende Band bis zum Ende. */
export function dehneLandschaft(landschaft: Planlandschaft[], endeM: number): void {
  let weitestes: Planlandschaft | undefined;
  for (const band of landschaft) if (!weitestes || band.bisM > weitestes.bisM) weitestes = band;
  if (weitestes) weitestes.bisM = endeM;
}

/** Wo keine Abschnitte mehr liegen, gehen Landschaft und Horizont bis zum Ende des Plans weiter. */
export function dehne({ landschaft, gebirge }: Streckenplan, endeM: number): void {
  dehneLandschaft(landschaft, endeM);
  const letztes = gebirge.at(-1);
  if (letztes) letztes.bisM = endeM;
}
