// Die Bauaufträge der Gesellschaft. Der Dienst erfährt nur, was sich an den Mengen änderte, und jede Wagenladung soll
// einmal zählen: auch was unterwegs geliefert wird, und auch, wenn seine Antwort verloren geht.

import { leseBauauftrag } from "../../stand/format/leseBesitz.ts";
import {
  auftragsAenderungen,
  type Bauauftrag,
  type GesellschaftsAuftrag,
  type Material,
  type Materialliste,
  uebernimmAuftraege,
} from "../../zug/bau/bauauftraege.ts";
import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Gesellschaftsbau, Spielzustand } from "../../zug/spielzustand.ts";

/** Schlüssel des Auftrags -> Wagenladungen, die noch offen sind */
type Offenes = Readonly<Record<string, Material>>;

const LISTEN = ["liefern", "abfahren"] as const;
/** Weniger als ein Stück, mehr als ein Rechenrest */
const RUNDUNG_WAGEN = 0.001;
const NICHTS_OFFEN: Material = { liefern: {}, abfahren: {} };

const offenVon = (offenes: Offenes, schluessel: string): Material =>
  Object.hasOwn(offenes, schluessel) ? offenes[schluessel] : NICHTS_OFFEN;

function offenesMaterial({ bauauftraege = {} }: Spielzustand): Offenes {
  const kopien = Object.entries(bauauftraege).map(
    ([schluessel, { liefern, abfahren }]) =>
      [schluessel, { liefern: { ...liefern }, abfahren: { ...abfahren } }] as const,
  );
  return Object.fromEntries(kopien);
}

type Auftragsmeldungen = Readonly<ReturnType<typeof auftragsAenderungen>>;

export const KEINE_AUFTRAEGE: Auftragsmeldungen = { neu: [], aenderung: [] };

/**
 * Was der Dienst jetzt erfahren soll. Fehlt noch die Antwort auf die letzte Meldung, erst einmal nichts: aus dem, was
 * er schickt, geht hervor, ob er sie kennt.
 */
export function meldeAuftraege(zustand: Spielzustand, bau: Gesellschaftsbau): Auftragsmeldungen {
  if (bau.auftraegeUnbestaetigt) return KEINE_AUFTRAEGE;
  const meldungen = auftragsAenderungen(zustand);
  if (meldungen.neu.length + meldungen.aenderung.length > 0) bau.auftraegeUnbestaetigt = offenesMaterial(zustand);
  return meldungen;
}

/** Dort ist höchstens noch offen, was nach der Meldung offen war. */
function istAngekommen(bekannt: Offenes, gemeldet: Offenes, dort: Offenes): boolean {
  return Object.entries(bekannt).every(([schluessel, vorher]) =>
    LISTEN.every((liste) => {
      const nachher = offenVon(gemeldet, schluessel)[liste];
      const jetzt = offenVon(dort, schluessel)[liste];
      return Object.entries(vorher[liste]).every(([gut, wagen]) => {
        const soll = nachher[gut] ?? 0;
        const mehr = (jetzt[gut] ?? 0) - soll;
        return soll < wagen ? mehr < RUNDUNG_WAGEN : soll === wagen || mehr > -RUNDUNG_WAGEN;
      });
    }),
  );
}

/**
 * Übernimmt die Aufträge des Dienstes und zieht ab, was er noch nicht zählt. `nachgefragt`: er bekam diesmal keine
 * Meldung. Nennt die Aufträge, die die Gesellschaft fertiggebaut hat.
 */
export function gleicheAuftraegeAb(
  zustand: Spielzustand,
  bau: Gesellschaftsbau,
  antwort: readonly unknown[],
  ich: string,
  nachgefragt: boolean,
): string[] {
  const eigenes = offenesMaterial(zustand);
  const bekannt = bau.auftraege ?? {};
  const gemeldet = bau.auftraegeUnbestaetigt ?? bekannt;
  const fertige = uebernimmAuftraege(zustand, antwort.flatMap(leseAuftrag), ich);
  const dort = bau.auftraege ?? {};
  const verloren = nachgefragt && !istAngekommen(bekannt, gemeldet, dort);
  const gezaehlt = verloren ? { ...gemeldet, ...bekannt } : gemeldet;
  for (const schluessel of Object.keys(dort)) {
    const auftrag = zustand.bauauftraege?.[schluessel];
    if (auftrag) zieheAb(auftrag, offenVon(gezaehlt, schluessel), offenVon(eigenes, schluessel));
  }
  bau.auftraegeUnbestaetigt = undefined;
  return fertige;
}

/** Zieht ab, was der Spieler zwischen `vorher` und `jetzt` lieferte oder abfuhr. */
function zieheAb(auftrag: Material, vorher: Material, jetzt: Material): void {
  for (const liste of LISTEN) {
    const offen: Materialliste = auftrag[liste];
    for (const [gut, wagen] of Object.entries(vorher[liste])) {
      const weniger = wagen - (jetzt[liste][gut] ?? 0);
      if (weniger > 0) offen[gut] = Math.max(0, (offen[gut] ?? 0) - weniger);
    }
  }
}

function leseAuftrag(x: unknown): GesellschaftsAuftrag[] {
  if (!istSatz(x) || !istText(x.s)) return [];
  const { s, bis, fertig_ms } = x;
  const von = istText(x.von) ? x.von : "";
  const auftrag = leseBauauftrag(x.auftrag);
  const fertigMs = istZahl(fertig_ms) && fertig_ms > 0 ? fertig_ms : null;
  if (!auftrag || !istText(auftrag.ziel) || !istText(auftrag.name)) {
    // Von einem fertigen Auftrag zählt nur der Schlüssel.
    const leer: Bauauftrag = {
      art: "stelle",
      ziel: "",
      name: "",
      bahnhoefe: [],
      liefern: {},
      abfahren: {},
      gesamtWagen: 0,
    };
    return fertigMs ? [{ s, von, fertig_ms: fertigMs, auftrag: leer }] : [];
  }
  return [{ s, auftrag, von, bis: istZahl(bis) ? bis : null, fertig_ms: fertigMs }];
}
