// Reisende, die nicht an ihr Ziel kommen: wen es trifft und was der Spieler ihnen zahlt.
import { HALT_TOLERANZ_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { zieheStrafeAb } from "../../stand/buchung/handel.ts";
import { ausstiegHalt } from "../../zug/reisende/fernverkehr.ts";
import { abfertigungLaeuft, entschaedigung } from "../../zug/reisende/halt.ts";
import type { Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import type { Halteart } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";
import { gruppenTarif, zugPlaetze } from "../../zug/wagen/personenwagen.ts";
import type { Spiel } from "../spiel.ts";

export function entschaedige(spiel: Spiel, euro: number): void {
  if (!(euro > 0)) return;
  zieheStrafeAb(spiel.zustand, euro);
  bucheAusgabe(spiel.zustand.statistik, euro);
}

export interface Entschaedigung {
  anzahl: number;
  euro: number;
}

function summiereEntschaedigung(spiel: Spiel, gruppen: readonly Reisendengruppe[]): Entschaedigung {
  const { tarif } = zugPlaetze(spiel.sitzwagen());
  const summe = { anzahl: 0, euro: 0 };
  for (const gruppe of gruppen) {
    summe.anzahl += gruppe.anzahl;
    summe.euro += entschaedigung(gruppe, gruppenTarif(gruppe, tarif));
  }
  return summe;
}

/** Wie viele aussteigen und was es kostet, alle vorzeitig auszusetzen. Wer hier zustieg, geht einfach zurück. */
export function reisendeRausKosten(spiel: Spiel, hier = spiel.bahnhofHier()): Entschaedigung {
  const weiter = spiel.zustand.reisende.filter(({ von }) => von !== hier);
  return { anzahl: spiel.reisendeAnBord(), euro: summiereEntschaedigung(spiel, weiter).euro };
}

/** Wo der fahrende Zug zuerst hält: Eine Leerfahrt tut es erst an einer Wende oder am Ziel; dort steigen alle aus. */
function ersterHalt(spiel: Spiel, stationen: readonly string[], halteart: Halteart): string {
  const halte = new Set(spiel.haltePlan(stationen, halteart));
  if (halteart === "leer") {
    const wende = spiel.strecke.offeneWende(spiel.lokSpitzeM() - HALT_TOLERANZ_M)?.bahnhof;
    if (wende) halte.add(wende);
  } else {
    for (const { ziel } of spiel.zustand.reisende) halte.add(ziel);
  }
  return stationen.find((station) => halte.has(station)) ?? stationen[stationen.length - 1];
}

/** Wer nicht mehr an sein Ziel käme, führe der Zug über diese Bahnhöfe. Wer hier zustieg, geht einfach zurück. */
export function reisendeVerlust(
  spiel: Spiel,
  stationen: readonly string[],
  halteart: Halteart = spiel.zustand.halteart,
): Entschaedigung {
  const bahnhof = spiel.bahnhofHier();
  const hier = bahnhof ?? ersterHalt(spiel, stationen, halteart);
  // Unterwegs nur am ersten Bahnhof voraus: Vor einem späteren Halt kann der Zug wenden, und wer nicht ankommt, steigt
  // schon dort aus.
  const gehtZurueck = bahnhof !== null || halteart === "leer" || hier === stationen[0];
  const bekannt = spiel.bekannteBahnhoefe();
  const halte = [hier, ...spiel.haltePlan(stationen, halteart).filter((station) => bekannt.has(station))];
  const verloren = spiel.zustand.reisende.flatMap((gruppe) => {
    const { von, endziel } = gruppe;
    const { halt, km } = (endziel && ausstiegHalt(von, endziel, halte)) || { halt: gruppe.ziel, km: gruppe.km };
    const kommtAn = (gehtZurueck && von === hier) || halt === hier || (halteart !== "leer" && stationen.includes(halt));
    return kommtAn ? [] : [{ ...gruppe, km }];
  });
  return summiereEntschaedigung(spiel, verloren);
}

/** Alle steigen aus und werden entschädigt; ein laufender Halt ist damit zu Ende. */
export function reisendeRaus(spiel: Spiel, hier = spiel.bahnhofHier()): void {
  const { zustand } = spiel;
  entschaedige(spiel, spiel.reisendeRausKosten(hier).euro);
  for (const gruppe of zustand.reisende) if (gruppe.von === hier) spiel.zurueckAufDenBahnsteig(gruppe);
  zustand.reisende = [];
  const halt = zustand.reisendeHalt;
  if (!abfertigungLaeuft(halt)) return;
  spiel.reisendeVorgemerkteZurueck(halt);
  Object.assign(halt, { getan: halt.summe ?? 0, ein: [], je: [], zurueck: 0, restS: 0 });
}
