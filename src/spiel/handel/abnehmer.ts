// Wer eine Ware abnimmt, wie weit er weg ist und wie viel er noch braucht.
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { bahnhofsName, istBahnhof, namensIndex, neuerSchluessel } from "../../zug/netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { wirksameStufe, zugfuehrerUnsicherheit, zugfuehrerWeiss } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import {
  type Bahnhofseintrag,
  bahnhofsdateiSchluessel,
  holeBahnhofsdatei,
  netzBahnhofsdateien,
} from "../../zug/waren/bahnhofsdatei.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { ungefaehr } from "../../zug/waren/preisspanne.ts";
import { verkaufsKapazitaet } from "../../zug/waren/vorrat.ts";
import type { Lagerauffrischer } from "../gesellschaft/lagerauffrischer.ts";

interface Abnehmerort {
  /** Name in der Wirtschaftsdatei */
  bahnhof: string;
  preisProWaggon: number;
  entfernungKm: number;
  margeProWaggon: number;
}

/** Einheiten, bei losem Gut kg */
interface Abnahmespanne {
  von: number;
  bis: number;
}

let wirtschaftsorte: readonly Bahnhofseintrag[] | undefined;
beiDatenwechsel(() => {
  wirtschaftsorte = undefined;
});

/** Findet auch alte Schlüssel und Namen in jeder Schreibung. */
export function sucheBahnhofSchluessel(text: string): string | null {
  const heute = neuerSchluessel(text);
  if (istBahnhof(heute)) return heute;
  const klein = text.toLowerCase();
  const { schluessel, name } = namensIndex();
  return schluessel.get(klein) ?? name.get(klein) ?? null;
}

/** Die Wirtschaftsdateien in fester Reihenfolge, jede unter ihrem Schlüssel im Netz. */
function listeWirtschaftsorte(): readonly Bahnhofseintrag[] {
  wirtschaftsorte ??= netzBahnhofsdateien().flatMap(([, datei]) => {
    const schluessel = sucheBahnhofSchluessel(datei.name);
    return schluessel ? [[schluessel, datei] as const] : [];
  });
  return wirtschaftsorte;
}

/** Alle erreichbaren Abnehmer, die beste Marge zuerst; `nimmt` lässt Bahnhöfe aus, bevor nach ihnen gesucht wird. */
export function findeAbnehmerOrte(
  gut: string,
  von: string,
  einkaufProWaggon: number,
  freischaltungen: readonly string[] = [],
  nimmt: (schluessel: string) => boolean = () => true,
): Abnehmerort[] {
  const start = sucheBahnhofSchluessel(von);
  if (!start) return [];
  const { laenge } = alleWege(start, [...freischaltungen, SPERREN_BEACHTEN]);
  const orte: Abnehmerort[] = [];
  for (const [schluessel, datei] of listeWirtschaftsorte()) {
    if (schluessel === start || !nimmt(schluessel)) continue;
    const preisProWaggon = datei.gueter?.verkaufen?.[gut]?.preis_pro_waggon;
    const meter = laenge.get(schluessel);
    if (preisProWaggon === undefined || meter === undefined) continue;
    orte.push({
      bahnhof: datei.name,
      preisProWaggon,
      entfernungKm: meter / 1000,
      margeProWaggon: preisProWaggon - einkaufProWaggon,
    });
  }
  return orte.sort((a, b) => b.margeProWaggon - a.margeProWaggon);
}

export function weissPreise(zustand: Pick<Spielzustand, "personal" | "spielerGeldEuro" | "statistik">): boolean {
  return zugfuehrerWeiss(zustand.personal, zustand.spielerGeldEuro, zustand.statistik.spielzeitS ?? 0);
}

/** Was der Bahnhof nach dem Wissen des Zugführers noch aufnimmt. */
export function schaetzeAbnahme(
  zustand: Pick<Spielzustand, "personal" | "spielerGeldEuro" | "statistik" | "bahnhofLager">,
  bahnhof: string,
  gut: string,
  datum: Date = new Date(),
): Abnahmespanne | null {
  if (!weissPreise(zustand)) return null;
  const datei = holeBahnhofsdatei(bahnhof);
  const posten = datei?.gueter?.verkaufen?.[gut];
  if (!datei || !posten) return null;
  const stufe = wirksameStufe(zustand.personal, "zugfuehrer");
  const vorrat = zustand.bahnhofLager[bahnhofsdateiSchluessel(datei.name)];
  const jeWagen = stueckeJeWagen(gut);
  const wagen = verkaufsKapazitaet(vorrat, datei, gut, posten, datum);
  const menge = Math.floor(wagen * jeWagen + (jeWagen > 1 ? 1e-9 : 0));
  return ungefaehr(menge, zugfuehrerUnsicherheit(stufe), [datei.name, gut, "v", "m", stufe].join("|"));
}

function ladungsgueter({ zugLadung }: Pick<Spielzustand, "zugLadung">): string {
  return [...new Set(zugLadung.map(({ gut }) => gut))].sort().join("|");
}

/** Unter diesem Namen kennt der Dienst den Bahnhof. Anzeigenamen gibt es doppelt, darum zählt zuerst der Schlüssel. */
export function lagerName(schluessel: string): string {
  const datei = holeBahnhofsdatei(schluessel) ?? holeBahnhofsdatei(bahnhofsName(schluessel));
  return datei?.name ?? schluessel;
}

/** Fragt nach den Vorräten der Abnehmer; andere Ware im Zug ist ein neuer Anlass. */
export function frischeAbnehmerLagerAuf(
  auffrischer: Lagerauffrischer,
  zustand: Pick<Spielzustand, "zugLadung" | "bahnhofLager">,
  schluessel: Iterable<string>,
  beiNeuem: () => void,
): void {
  auffrischer.frische(zustand, [...schluessel].map(lagerName), beiNeuem, ladungsgueter(zustand));
}
