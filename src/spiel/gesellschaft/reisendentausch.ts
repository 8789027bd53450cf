// Reisende gehören allen Spielern: der Dienst gibt her, wer einsteigen darf, und merkt sich, wer umsteigt.
import { handelt, meldeFahrt, sendeReisende } from "../../stand/online/dienst.ts";
import type { Reisendenmeldung } from "../reisende/reisende.ts";
import type { Spiel } from "../spiel.ts";

export type Reisendenspiel = Pick<
  Spiel,
  | "holeReisendeMeldungen"
  | "vormerkungGescheitert"
  | "wenigerVorgemerkt"
  | "uebernimmAbholungen"
  | "uebernimmUmsteiger"
  | "uebernimmFahrkarte"
>;

/** Eine nach der anderen: der Dienst soll sie in der Reihenfolge des Spiels sehen. */
let reihe: Promise<unknown> = Promise.resolve();

const nimmtMit = ({ nimm }: Reisendenmeldung) => Object.keys(nimm).length > 0;

export function sendeReisendenMeldungen(spiel: Reisendenspiel): void {
  for (const meldung of spiel.holeReisendeMeldungen()) {
    // A swallowed error keeps the queue alive: a rejected promise would skip the exchanges queued
    // behind it. Without the service, passengers noted in advance are given up at once.
    if (handelt()) reihe = reihe.then(() => tauscheReisende(spiel, meldung)).catch(() => {});
    else if (nimmtMit(meldung)) spiel.vormerkungGescheitert(meldung.bahnhof);
  }
}

async function tauscheReisende(spiel: Reisendenspiel, meldung: Reisendenmeldung): Promise<void> {
  const { bahnhof, nimm, gib, um } = meldung;
  let antwort = await sendeReisende(bahnhof, nimm, gib, um);
  // The service does not see the train at this station: report the arrival first, then ask once
  // more and no further.
  if (antwort?.nichtDort) {
    await meldeFahrt("ankunft", bahnhof);
    antwort = await sendeReisende(bahnhof, nimm, gib, um);
  }
  if (antwort?.status !== 200) {
    // Nothing was granted, so the advance bookings must fall; a message that takes nobody has
    // none.
    if (nimmtMit(meldung)) spiel.vormerkungGescheitert(bahnhof);
    return;
  }
  const { genommen, abholungen, umsteiger, karte } = antwort;
  for (const [pool, n] of Object.entries(nimm)) {
    // Of 5 wanted and 3 granted, 2 are missing; a pool absent from the answer counts as 0 granted.
    const fehlen = n - (genommen[pool] ?? 0);
    if (fehlen > 0) spiel.wenigerVorgemerkt(bahnhof, pool, fehlen);
  }
  spiel.uebernimmAbholungen(abholungen);
  spiel.uebernimmUmsteiger(bahnhof, umsteiger);
  if (karte !== null) spiel.uebernimmFahrkarte(bahnhof, karte);
}
