// Trägt Käufe und Verkäufe über den Onlinedienst, immer nur einen auf einmal. Was währenddessen an gleichem Handel
// dazukommt, wartet gesammelt und geht danach als eine Anfrage hinaus.

import { type Handelsauftrag, type Weltantwort, weltdienst } from "../../stand/buchung/weltdienst.ts";
import { satzAus } from "../../stand/format/lesehilfen.ts";
import { istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Spiel } from "../spiel.ts";
import { uebernimmLager } from "./weltlager.ts";

export type Handelsart = "kaufen" | "verkaufen" | "zurueck" | "abgeben";

/**
 * Without fehler, a false ok means that the trade could not join the running one or that the local
 * part did not go through.
 */
export interface Handelsergebnis {
  ok: boolean;
  fehler?: string;
}

export const HANDEL_WARTET_TEXT =
  "Keine Verbindung zum Server – der Handel wartet. Unter Optionen › Spieldaten lässt sich auf dem Gerät weiterhandeln.";

/**
 * Frozen because the same object is handed to several callers.
 */
const OHNE_VERBINDUNG: Readonly<Handelsergebnis> = Object.freeze({ ok: false, fehler: HANDEL_WARTET_TEXT });

interface Handel {
  art: Handelsart;
  gut: string;
  menge: number;
}

/**
 * Here menge is the sum over teile, and each part has one entry in warten. All of them receive the
 * same result.
 */
interface Sammelhandel extends Handel {
  teile: { menge: number; lokal: () => boolean }[];
  warten: ((ergebnis: Handelsergebnis) => void)[];
}

/**
 * Stays true from the first request until the last waiting batch is settled, not just for one
 * request.
 */
let handelLaeuft = false;
/** null, solange ein Warenauftrag unterwegs ist: dem schließt sich nichts an */
let handelUnterwegs: Handel | null = null;
let handelWartend: Sammelhandel | null = null;

export function istHandelUnterwegs(): boolean {
  return handelLaeuft;
}

const gleich = (a: Handel, art: Handelsart, gut: string) => a.art === art && a.gut === gut;

/** `pruefe` bekommt die Menge samt allem, was noch unterwegs ist, und antwortet mit dem Grund, der dagegen spricht. */
export async function handleGemeinsam(
  spiel: Spiel,
  art: Handelsart,
  gut: string,
  menge: number,
  pruefe: (gesamt: number) => string | null,
  lokal: () => boolean,
  auftrag?: Handelsauftrag,
): Promise<Handelsergebnis> {
  // Without the service the trade happens only in the game state, and pruefe is not asked.
  if (!weltdienst.handelt()) return { ok: lokal() };
  if (handelLaeuft) {
    const passt = !auftrag && handelUnterwegs !== null && gleich(handelUnterwegs, art, gut);
    if (!passt || (handelWartend && !gleich(handelWartend, art, gut))) return { ok: false };
    // With 1 under way, 2 waiting and 4 new, pruefe gets 7. Checked one by one, the parts could
    // each fit and still be too much together.
    const grund = pruefe((handelUnterwegs?.menge ?? 0) + (handelWartend?.menge ?? 0) + menge);
    if (grund) return { ok: false, fehler: grund };
    handelWartend ??= { art, gut, menge: 0, teile: [], warten: [] };
    const stapel = handelWartend;
    stapel.menge += menge;
    stapel.teile.push({ menge, lokal });
    return new Promise((antworte) => stapel.warten.push(antworte));
  }
  const grund = pruefe(menge);
  if (grund) return { ok: false, fehler: grund };
  // No await lies between the test of this flag and here, so two calls cannot both start a
  // request.
  handelLaeuft = true;
  handelUnterwegs = auftrag ? null : { art, gut, menge };
  let ergebnis: Handelsergebnis;
  try {
    ergebnis = await sendeEinenHandel(spiel, art, gut, menge, lokal, auftrag);
  } catch (fehler) {
    // Wer sich angeschlossen hat, bekäme sonst nie eine Antwort, und sein Handel ginge an einem anderen Ort hinaus.
    const stapel = handelWartend;
    handelWartend = null;
    handelLaeuft = false;
    handelUnterwegs = null;
    for (const antworte of stapel?.warten ?? []) antworte(OHNE_VERBINDUNG);
    throw fehler;
  }
  if (handelUnterwegs) handelUnterwegs.menge = 0;
  // Not awaited, so the first caller need not wait for the batch. It runs synchronously up to its
  // first request or its end, so no other trade can slip in between.
  void sendeWartende(spiel);
  return ergebnis;
}

async function sendeWartende(spiel: Spiel): Promise<void> {
  try {
    // Trades that arrive while a batch is out form a new one, hence the loop.
    while (handelWartend) {
      const stapel = handelWartend;
      // Taken out before sending; otherwise later trades would still join a batch whose quantity
      // has already gone out.
      handelWartend = null;
      const { art, gut, menge } = stapel;
      const unterwegs = { art, gut, menge };
      handelUnterwegs = unterwegs;
      // This is what the waiting callers get if sende throws.
      let ergebnis: Handelsergebnis = OHNE_VERBINDUNG;
      try {
        ergebnis = await sende(spiel, stapel, () => {
          let gescheitert = 0;
          // Each part is carried out on its own: if 2 succeed and 4 fail, the answer is 4, and the
          // 2 stay booked.
          for (const teil of stapel.teile) if (!teil.lokal()) gescheitert += teil.menge;
          return gescheitert;
        });
      } catch {
        // Die Wartenden erfahren es; der nächste Stapel geht trotzdem hinaus.
      }
      unterwegs.menge = 0;
      for (const antworte of stapel.warten) antworte(ergebnis);
    }
  } finally {
    handelLaeuft = false;
    handelUnterwegs = null;
  }
}

/**
 * Bypasses the queue and neither checks nor sets handelLaeuft. The trade is all or nothing: if
 * lokal refuses, the whole menge counts as failed.
 */
export function sendeEinenHandel(
  spiel: Spiel,
  art: Handelsart,
  gut: string,
  menge: number,
  lokal: () => boolean,
  auftrag?: Handelsauftrag,
): Promise<Handelsergebnis> {
  return sende(spiel, { art, gut, menge }, () => (lokal() ? 0 : menge), auftrag);
}

const istAngenommen = ({ status, j }: Weltantwort) => status === 200 && j.ok === true;

/** `fuehreAus` handelt im Spielstand und antwortet, wie viel davon nicht ging. */
async function sende(
  spiel: Spiel,
  { art, gut, menge }: Handel,
  fuehreAus: () => number,
  auftrag?: Handelsauftrag,
): Promise<Handelsergebnis> {
  const { zustand } = spiel;
  // Bis die Antwort kommt, kann der Zug woanders stehen.
  const bahnhof = zustand.aktuellerBahnhofName;
  const uebernimm = ({ j }: Weltantwort) => {
    uebernimmLager(zustand, bahnhof, j.nachher);
    // A missing number or 0 leaves the last known one in place.
    if (istZahl(j.nr) && j.nr !== 0) zustand.onlineHandelNr = j.nr;
  };

  let antwort = await weltdienst.sendeHandel(art, bahnhof, gut, menge, auftrag);
  // The service does not yet have the train at this station. The arrival is reported and the trade
  // asked once more, but only once.
  if (antwort?.status === 409 && satzAus(antwort.j).nichtDort) {
    await weltdienst.meldeFahrt("ankunft", bahnhof);
    antwort = await weltdienst.sendeHandel(art, bahnhof, gut, menge, auftrag);
  }
  // Nothing has been changed in the game state up to here.
  if (!antwort) return OHNE_VERBINDUNG;
  if (!istAngenommen(antwort)) {
    uebernimmLager(zustand, bahnhof, antwort.j.lager);
    const { fehler } = antwort.j;
    return { ok: false, fehler: istText(fehler) && fehler ? fehler : `Der Server antwortet ${antwort.status}.` };
  }

  // The stock from before must be in place first, because the local trade works on it. The stock
  // from afterwards then replaces whatever that trade made of it.
  uebernimmLager(zustand, bahnhof, antwort.j.vorher);
  // If the train has moved on, the local trade must not run at the new station, so everything
  // counts as failed.
  const gescheitert = zustand.aktuellerBahnhofName === bahnhof ? fuehreAus() : menge;
  uebernimm(antwort);
  // Goods the service has handed out but the game could not take go back: if 4 of 6 failed, 4 are
  // returned.
  if (gescheitert > 0 && art === "kaufen") {
    const zurueck = await weltdienst.sendeHandel("zurueck", bahnhof, gut, gescheitert, auftrag && { id: auftrag.id });
    if (zurueck && istAngenommen(zurueck)) uebernimm(zurueck);
  }
  // Saved only now, so that goods, stock and trade number enter the saved game together.
  spiel.speichern();
  return { ok: gescheitert === 0 };
}
