// Die Tafel, nach der alte Spielstände ins heutige Netz ziehen: `npm run umlegen` schreibt sie, das Spiel bekommt sie mit
// dem Netz.
import type { UmlegungsDaten, Umlegungstabelle } from "../../src/zug/netz/umlegung.ts";
import { GLEISUMBAU } from "../../src/zug/netz/umlegung.ts";
import tafel from "./tafeln/umlegung.json";

export interface Netztabelle extends Umlegungstabelle {
  /** Spielstände dieser Nummern stehen auf dem Netz; 0 sind die ohne Nummer. */
  nummern: number[];
  /** Eintrag der Geschichte, in dem das Netz zuletzt so war */
  netz: string;
}

export interface Umlegungstafel extends Pick<UmlegungsDaten, "kennungen"> {
  /** das älteste Netz zuerst */
  tabellen: Netztabelle[];
  umbenennen: UmlegungsDaten["halte1903"]["umbenennen"];
}

export const umlegungstafel = tafel as unknown as Umlegungstafel;

/** Nummern früherer Spielstände, für die eine Tabelle fehlt. */
export const ohneTabelle = ({ tabellen }: Umlegungstafel): number[] =>
  [...new Array(GLEISUMBAU).keys()].filter((nummer) => !tabellen.some(({ nummern }) => nummern.includes(nummer)));

/** Je Nummer ihre Tabelle; gilt eine für mehrere, steht sie bei der ersten. */
function umlegungstabellen({ tabellen }: Umlegungstafel): (Umlegungstabelle | number)[] {
  return [...new Array(GLEISUMBAU).keys()].map((nummer) => {
    const tabelle = tabellen.find(({ nummern }) => nummern.includes(nummer));
    if (!tabelle) return { abschnitte: {} };
    const { nummern, abschnitte, umbau } = tabelle;
    return nummer === nummern[0] ? { abschnitte, umbau } : nummern[0] + 1;
  });
}

export const umlegungsdaten = (tafel: Umlegungstafel): UmlegungsDaten => ({
  tabellen: umlegungstabellen(tafel),
  kennungen: tafel.kennungen,
  halte1903: { halte: [], entfernen: [], umbenennen: tafel.umbenennen },
});
