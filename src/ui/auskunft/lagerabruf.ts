// In der gemeinsamen Welt ändern sich Vorräte auch ohne den Spieler. Bevor die Auskunft sie nennt, holt sie neue, aber
// nicht öfter als nötig.

import { frischeLagerAuf, lagerBekannt } from "../../spiel/gesellschaft/weltlager.ts";
import { lagerName } from "../../spiel/handel/abnehmer.ts";
import type { Preisauskunft } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";

const LAGER_ABRUF_ABSTAND_MS = 600_000;
const DURCHGAENGE = 3;

/** Wann welcher Vorrat zuletzt gefragt war; gilt, solange die Seite lebt. */
const letzterLagerAbruf = new Map<string, number>();

/** Ob neue Vorräte kamen. */
export async function holeLagerGedrosselt(
  { zustand }: Pick<Spiel, "zustand">,
  namen: readonly string[],
): Promise<boolean> {
  const jetzt = Date.now();
  const faellig = [...new Set(namen)].filter((name) => {
    const zuletzt = letzterLagerAbruf.get(name) ?? Number.NEGATIVE_INFINITY;
    return jetzt - zuletzt >= LAGER_ABRUF_ABSTAND_MS || !lagerBekannt(zustand, name);
  });
  if (faellig.length === 0) return false;
  for (const name of faellig) letzterLagerAbruf.set(name, jetzt);
  const neues = await frischeLagerAuf(zustand, faellig).catch(() => false);
  if (!neues) for (const name of faellig) letzterLagerAbruf.delete(name);
  return neues;
}

/** Frischt den Bahnhof und die Orte seiner Handelswege auf; neue Vorräte bringen neue Wege, und die wollen auch neue. */
export async function frischeHandelswege(
  spiel: Spiel,
  schluessel: string,
  auskunft: Preisauskunft,
  wirdGezeigt: () => boolean,
  zeige: (frische: Preisauskunft) => void,
): Promise<void> {
  if (!weltdienst.handelt()) return;
  const gefragt = new Set<string>();
  let jetzige = auskunft;
  for (let nr = 0; nr < DURCHGAENGE; nr++) {
    const wegorte = [...jetzige.kaufen, ...jetzige.verkaufen].flatMap(({ wege = [] }) =>
      wege.map((weg) => weg.schluessel),
    );
    const neue = [...new Set([schluessel, ...wegorte])].filter((ort) => !gefragt.has(ort));
    if (neue.length === 0) return;
    for (const ort of neue) gefragt.add(ort);
    const kamNeues = await holeLagerGedrosselt(spiel, neue.map(lagerName));
    const frische = kamNeues && wirdGezeigt() ? spiel.preisauskunft(schluessel, true) : null;
    if (!frische) return;
    zeige(frische);
    jetzige = frische;
  }
}
