// Was die Fahransicht über Reisende sagt.
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Reisendenanzeige } from "../../spiel/reisende/reisendeauskunft.ts";
import { HALTEARTEN } from "../../zug/reisende/halt.ts";
import { zaehle } from "../bausteine/zahlen.ts";

interface Reisendenzeilen {
  kopf: string;
  detail: string;
  /** es wird gerade ein- und ausgestiegen */
  halt: boolean;
}

const KEINE: Reisendenzeilen = { kopf: "", detail: "", halt: false };
const KEINE_BELOHNUNG = { schluessel: "", summe: "", kopf: "", detail: "", gut: false };

/**
 * Drops false and empty parts before joining, so a missing part leaves no stray separator.
 */
const verbinde = (teile: readonly (string | false)[], womit: string) => teile.filter(Boolean).join(womit);

/**
 * Text for a stop in progress. With restS 12, aus 3 and ein 0 the heading reads "Reisende steigen
 * aus: noch 12 s"; if the train is still rolling, the countdown gives way to a request to wait.
 */
export function beschreibeEinstieg(
  restS: number,
  aus: number,
  ein: number,
  steht = true,
  wagen = 0,
  wagenVon = 0,
): Reisendenzeilen {
  // When nobody is left on either side, this falls through to "ein".
  const wie = aus > 0 && ein > 0 ? "aus und ein" : aus > 0 ? "aus" : "ein";
  const kopf = steht ? `Reisende steigen ${wie}: noch ${restS} s` : "Reisende warten, bis der Zug steht";
  // The wagon part needs a train with more than one wagon and at least one of them counted in
  // wagen.
  const noch = verbinde(
    [
      aus > 0 && zaehle(aus, "steigt noch aus", "steigen noch aus"),
      ein > 0 && zaehle(ein, "steigt noch ein", "steigen noch ein"),
      wagenVon > 1 && wagen > 0 && `in ${wagen} von ${wagenVon} Wagen`,
    ],
    ", ",
  );
  // What leaving early would mean, named only for the groups that still have someone moving.
  const folgen = verbinde([aus > 0 && "Aussteiger fahren mit", ein > 0 && "Einsteiger bleiben stehen"], ", ");
  return { kopf, detail: verbinde([noch, folgen && `früher los: ${folgen}`], " · "), halt: true };
}

/**
 * The first matching case wins: a running stop, then a message, then passengers on board, then an
 * empty train with seats. A train with neither passengers nor seats gets the empty lines.
 */
function beschreibeReisende(reisende: Reisendenanzeige): Reisendenzeilen {
  const { anBord, plaetze, naechster, naechsterAus, haltRestS, meldung, halteart } = reisende;
  if (haltRestS > 0) {
    const { haltAus, haltEin, haltSteht, haltWagen, haltWagenVon } = reisende;
    return beschreibeEinstieg(haltRestS, haltAus, haltEin, haltSteht, haltWagen, haltWagenVon);
  }
  const aus = naechsterAus > 0 ? ` (${zaehle(naechsterAus, "steigt aus", "steigen aus")})` : "";
  // Without a next stop this stays falsy, and verbinde leaves it out of the detail line.
  const halt = naechster && `nächster Halt ${naechster}${aus}`;
  if (meldung) {
    return { kopf: meldung, detail: verbinde([`${anBord} von ${plaetze} Plätzen`, halt], " · "), halt: false };
  }
  const detail = verbinde([`${plaetze} Plätze`, halt], " · ");
  const wer = zaehle(anBord, "Reisender", "Reisende");
  if (anBord > 0) return { kopf: `${wer} an Bord · ${HALTEARTEN[halteart]}`, detail, halt: false };
  if (plaetze > 0) return { kopf: `Keine Reisenden an Bord · ${HALTEARTEN[halteart]}`, detail, halt: false };
  return KEINE;
}

export function liesReisendenZeilen({ reisende }: Anzeigestand): Reisendenzeilen {
  return reisende ? beschreibeReisende(reisende) : KEINE;
}

/**
 * Falls back to a constant with the fields blank, so the caller can read them without checking for
 * a missing reward.
 */
export function liesBelohnung({ reisende }: Anzeigestand) {
  return reisende?.belohnung ?? KEINE_BELOHNUNG;
}
