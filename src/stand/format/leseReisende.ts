// Liest aus einem Spielstand, wer im Zug sitzt und wer an den Bahnhöfen wartet.

import { istSatz, istText, type Rohsatz } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { istHalteart, leseHalteabfertigung } from "../../zug/reisende/halt.ts";
import { LEUTE_IM_ZUG, type Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import { leseSpeise } from "../../zug/reisende/speisewagen.ts";
import type { Rueckreisende, Spielzustand } from "../../zug/spielzustand.ts";
import { STARTWAGEN } from "../../zug/wagen/personenwagen.ts";
import { WAGENREGEL } from "../neuesSpiel.ts";
import { istNichtleer, karteAus, listeAus, nichtleer, textkarteAus, zahlAus } from "./lesehilfen.ts";

function istKlasse(x: unknown): x is 1 | 2 | 3 {
  return x === 1 || x === 2 || x === 3;
}

/** Mehr steigen an keinem Bahnhof um. */
const LEUTE_HOECHSTENS = 100_000;

/** Ganze Leute; niemand und unmöglich viele zählen als nicht da. */
function leute(x: unknown): number | undefined {
  // The limits apply before rounding: 0.5 is nobody, 3.7 becomes 3, and 100000.5 is already too
  // many.
  return istZahl(x) && x >= 1 && x <= LEUTE_HOECHSTENS ? Math.floor(x) : undefined;
}

/**
 * Without von, ziel and a usable anzahl there is no group. Negative or missing km and anBordS
 * become 0, and the optional fields are set only when they are valid.
 */
function leseGruppe(x: unknown): Reisendengruppe | undefined {
  if (!istSatz(x) || !istText(x.von) || !istText(x.ziel)) return undefined;
  const anzahl = leute(x.anzahl);
  if (anzahl === undefined) return undefined;
  const gruppe: Reisendengruppe = {
    von: x.von,
    ziel: x.ziel,
    anzahl,
    km: Math.max(0, zahlAus(x.km, 0)),
    anBordS: Math.max(0, zahlAus(x.anBordS, 0)),
  };
  if (istKlasse(x.klasse)) gruppe.klasse = x.klasse;
  // 0 is a valid value here, so the test must not be shortened to a truth check.
  if (Number.isInteger(x.wagen) && (x.wagen as number) >= 0) gruppe.wagen = x.wagen as number;
  if (x.ohneSchaffner === true) gruppe.ohneSchaffner = true;
  if (istSatz(x.speise)) gruppe.speise = leseSpeise(x.speise);
  if (istText(x.endziel)) gruppe.endziel = x.endziel;
  if (x.um === true) gruppe.um = true;
  if (istText(x.karte)) gruppe.karte = x.karte;
  return gruppe;
}

/** Wer im Zug sitzt; eine Gruppe, die nicht mehr hineinpasst, fällt weg. */
function leseGruppen(roh: unknown): Reisendengruppe[] {
  // Places are given out in stored order, and a group is taken whole or not at all. With 100
  // places, groups of 60, 50 and 40 leave 60 and 40: the second does not fit, but the third still
  // does.
  let platz = LEUTE_IM_ZUG;
  return listeAus(roh).flatMap((x) => {
    const gruppe = leseGruppe(x);
    if (!gruppe || gruppe.anzahl > platz) return [];
    platz -= gruppe.anzahl;
    return [gruppe];
  });
}

/** Seit der heutigen Regel fährt ein neues Spiel ohne Reisende los. */
function fuehreWagenregelEin(zustand: Spielzustand): void {
  // Only a train consisting of nothing but the STARTWAGEN and carrying nobody is emptied, and its
  // wagon moves to the depot instead of being lost. With passengers aboard it stays coupled.
  // Halteart and the choice are reset in either case.
  const { personenwagen, reisende } = zustand;
  if (personenwagen.length === 1 && personenwagen[0] === STARTWAGEN && reisende.length === 0) {
    zustand.personenwagen = [];
    zustand.wagenImDepot = [...zustand.wagenImDepot, STARTWAGEN];
  }
  zustand.halteart = "durch";
  delete zustand.halteartGewaehlt;
  zustand.wagenregel = WAGENREGEL;
}

/**
 * Without ab or a usable n the group is dropped; an invalid class becomes 3.
 */
function leseRueckreisende(x: unknown): Rueckreisende | undefined {
  if (!istSatz(x) || !istZahl(x.ab)) return undefined;
  const n = leute(x.n);
  if (n === undefined) return undefined;
  const gruppe: Rueckreisende = { ab: x.ab, k: istKlasse(x.k) ? x.k : 3, n };
  if (istNichtleer(x.h)) gruppe.h = x.h;
  return gruppe;
}

/**
 * Needs personenwagen and wagenImDepot from leseWagen, because both the choice of halteart and the
 * wagon rule depend on them.
 */
export function leseReisende(zustand: Spielzustand, stand: Rohsatz): void {
  zustand.reisende = leseGruppen(stand.reisende);
  const halteart = istHalteart(stand.halteart) ? stand.halteart : undefined;
  zustand.halteart = halteart ?? "durch";
  const waehlte = zustand.personenwagen.length > 0 || zustand.halteart !== "durch";
  const gewaehlt = stand.halteart_gewaehlt;
  // If no choice is stored, the stored halteart counts as one, provided there are passenger wagons
  // or it differs from "durch". So "durch" with a wagon counts as chosen, without one it stays
  // open.
  zustand.halteartGewaehlt = istHalteart(gewaehlt) ? gewaehlt : waehlte ? halteart : undefined;
  zustand.wagenregel = zahlAus(stand.wagenregel, 0);
  // Must follow the lines above, since it overwrites halteart and the choice for older stands and
  // looks at the passengers already read.
  if (zustand.wagenregel < WAGENREGEL) fuehreWagenregelEin(zustand);

  zustand.reisendeAbholungen = karteAus(stand.reisende_abholungen, (x, topf) => {
    // A rest of -0.4 survives only if the key contains ">~"; under any other key it becomes 0.
    if (!istSatz(x) || !istZahl(x.ms)) return undefined;
    // Nur Umsteiger im Fernverkehr führen einen Rest unter 0.
    return { ms: x.ms, rest: Math.max(topf.includes(">~") ? -1 : 0, zahlAus(x.rest, 0)) };
  });
  zustand.reisendeUmsteiger = nichtleer(karteAus(stand.reisende_umsteiger, leute));
  // A station whose inner map ends up empty stays here as an empty map, whereas reisendeRueck
  // below leaves out keys without a valid group.
  zustand.reisendeAnkuenfte = nichtleer(
    karteAus(stand.reisende_ankuenfte, (x) => (istSatz(x) ? karteAus(x, leute) : undefined)),
  );
  zustand.reisendeRueck = nichtleer(
    karteAus(stand.reisende_rueck, (x) => nichtleer(listeAus(x).flatMap((gruppe) => leseRueckreisende(gruppe) ?? []))),
  );
  zustand.reisendeKarten = nichtleer(textkarteAus(stand.reisende_karten));
  zustand.reisendeHalt = leseHalteabfertigung(stand.reisende_halt);
}
