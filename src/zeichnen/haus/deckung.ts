/*
 * Answers three questions about a roof covering: its colour, the spacing of its courses and
 * whether it is thatch.
 */
import type { Dachangabe, Deckung } from "./hausangaben.ts";
import type { Farbe } from "./palette.ts";

/**
 * Thatch and copper have no entry and so get the caller's fallback value.
 */
const LAGENABSTAND: Partial<Record<Deckung, number>> = {
  ziegel: 0.4,
  biber: 0.22,
  hohl: 0.42,
  schiefer: 0.26,
  schindel: 0.24,
  pappe: 0.9,
  blech: 0.7,
  legschindel: 0.35,
  piode: 0.55,
  sollinger: 0.5,
};

const DECKFARBE: Record<Deckung, Farbe> = {
  ziegel: "dach",
  biber: "dach",
  hohl: "dach",
  schiefer: "schiefer",
  reet: "reet",
  stroh: "stroh",
  schindel: "schindel",
  legschindel: "schindel",
  pappe: "#4a4844",
  blech: "blech",
  kupfer: "kupfer",
  piode: "piode",
  sollinger: "sollinger",
};

/**
 * A missing covering counts as "ziegel" here, whereas `lagenabstandVon` gives the fallback for it.
 */
export function dachFarbschluessel({ farbe, deckung = "ziegel" }: Partial<Dachangabe> = {}): Farbe {
  return farbe ?? DECKFARBE[deckung];
}

export function lagenabstandVon({ deckung }: Dachangabe, sonst = 0.4): number {
  // ?? lets a missing covering and a missing table entry end in the same fallback.
  return (deckung && LAGENABSTAND[deckung]) ?? sonst;
}

export function istWeichdach({ deckung }: Dachangabe): boolean {
  return deckung === "reet" || deckung === "stroh";
}
