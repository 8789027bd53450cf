// Wer eine Ware abnimmt, wie weit er weg ist und wie viel er noch braucht.
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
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
import { frischeLagerAuf, lagerFrisch } from "../gesellschaft/weltlager.ts";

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

const VERSUCHE_HOECHSTENS = 3;
const NOCHMAL_NACH_MS = 5000;

function ladungsgueter({ zugLadung }: Pick<Spielzustand, "zugLadung">): string {
  return [...new Set(zugLadung.map(({ gut }) => gut))].sort().join("|");
}

/** Unter diesem Namen kennt der Dienst den Bahnhof. Anzeigenamen gibt es doppelt, darum zählt zuerst der Schlüssel. */
export function lagerName(schluessel: string): string {
  const datei = holeBahnhofsdatei(schluessel) ?? holeBahnhofsdatei(bahnhofsName(schluessel));
  return datei?.name ?? schluessel;
}

/** Hält die Vorräte der Abnehmer frisch, solange ein Bildschirm sie zeigt. */
export class Abnehmerauffrischer {
  private gueter = "";
  private versuche = new Map<string, number>();
  private zuletzt = "";
  private nochmal: ReturnType<typeof setTimeout> | undefined;
  private nummer = 0;
  private beendet = false;

  /** Bei jeder Auffrischung des Bildschirms zu rufen. */
  frischeAbnehmerLagerAuf(
    zustand: Pick<Spielzustand, "zugLadung" | "bahnhofLager">,
    schluessel: Iterable<string>,
    beiNeuem: () => void,
  ): void {
    this.beendet = false;
    const gueter = ladungsgueter(zustand);
    if (gueter !== this.gueter) {
      this.gueter = gueter;
      this.versuche.clear();
      this.zuletzt = "";
    }
    const offen = weltdienst.handelt() ? [...schluessel].filter((ort) => this.istOffen(zustand, ort)).sort() : [];
    const marke = offen.join("|");
    if (marke === this.zuletzt) return;
    this.zuletzt = marke;
    if (offen.length > 0) void this.hole(zustand, offen, beiNeuem);
  }

  /** Wenn der Bildschirm verlassen wird. */
  beende(): void {
    this.beendet = true;
    clearTimeout(this.nochmal);
  }

  private istOffen(zustand: Pick<Spielzustand, "bahnhofLager">, ort: string): boolean {
    const versuche = this.versuche.get(ort);
    if (versuche === undefined) return true;
    return versuche < VERSUCHE_HOECHSTENS && !lagerFrisch(zustand, lagerName(ort));
  }

  private async hole(
    zustand: Pick<Spielzustand, "zugLadung" | "bahnhofLager">,
    orte: readonly string[],
    beiNeuem: () => void,
  ): Promise<void> {
    clearTimeout(this.nochmal);
    const nummer = ++this.nummer;
    for (const ort of orte) this.versuche.set(ort, (this.versuche.get(ort) ?? 0) + 1);
    const neues = await frischeLagerAuf(zustand, orte.map(lagerName)).catch(() => false);
    const alt = orte.filter((ort) => !lagerFrisch(zustand, lagerName(ort)));
    for (const ort of orte) if (!alt.includes(ort)) this.versuche.set(ort, 0);
    if (this.beendet) return;
    if (neues) beiNeuem();
    if (alt.length === 0 || nummer !== this.nummer) return;
    this.nochmal = setTimeout(() => {
      this.zuletzt = "";
      beiNeuem();
    }, NOCHMAL_NACH_MS);
  }
}
