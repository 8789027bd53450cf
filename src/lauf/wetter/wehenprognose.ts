// Welche Schneewehen nach der kommenden Nacht liegen: die Nacht wird an einer Kopie des Schnees durchgerechnet.
import { rechneNaechstenTag } from "../../zug/grund/kalender.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { aktualisiereSchneewehen, erzeugeSchneelage, rechneWehenStufe } from "./schnee.ts";
import { listeOffeneNaechte } from "./schneenaechte.ts";
import { holeStationsWetter } from "./wetterstationen.ts";

type Prognosestand = Pick<Spielzustand, "wehen" | "wehenNachtMs" | "wehenStand" | "schneelage">;

const GEMERKT_HOECHSTENS = 8;
const KEINE_WEHEN: ReadonlyMap<string, number> = new Map();
const gemerkt = new Map<string, ReadonlyMap<string, number>>();

/** Kennung der Wehe -> Stufe 1 bis 3. */
export function wehenPrognose(zustand: Prognosestand, jetztMs: number): ReadonlyMap<string, number> {
  // Versäumte Nächte holt das Spiel in Scheiben nach; hier in einem Zug gerechnet stünde die Seite sekundenlang.
  if (listeOffeneNaechte(zustand, jetztMs).length > 0) return KEINE_WEHEN;
  const morgenMs = rechneNaechstenTag(jetztMs);
  const tiefeCm = Math.round(Object.values(zustand.wehen).reduce((summe, { cm }) => summe + cm, 0));
  const schluessel = [morgenMs, zustand.wehenNachtMs ?? "-", zustand.wehenStand ?? 0, tiefeCm].join("|");
  const bekannt = gemerkt.get(schluessel);
  if (bekannt) return bekannt;

  const schnee = {
    schneelage: zustand.schneelage ? structuredClone(zustand.schneelage) : erzeugeSchneelage(),
    wehen: structuredClone(zustand.wehen),
    wehenNachtMs: zustand.wehenNachtMs,
    wehenStand: 0,
  };
  aktualisiereSchneewehen(schnee, morgenMs, holeStationsWetter);
  const prognose = new Map<string, number>();
  for (const [id, { cm }] of Object.entries(schnee.wehen)) {
    const stufe = rechneWehenStufe(cm);
    if (stufe > 0) prognose.set(id, stufe);
  }
  if (gemerkt.size > GEMERKT_HOECHSTENS) gemerkt.clear();
  gemerkt.set(schluessel, prognose);
  return prognose;
}
