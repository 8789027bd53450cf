/*
 * Pairs four landmark keys with their drawing functions and hands them to baueTafel, whose result
 * is exported as the table for Olten and Freiburg.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneMuensterFreiburg } from "./freiburgerMuenster.ts";
import { zeichneHolzbruecke } from "./holzbruecke.ts";
import { zeichneOberturm } from "./oberturm.ts";
import { zeichneTemple } from "./temple.ts";

export const WAHRZEICHEN_OLTEN_FREIBURG = baueTafel<"olten">({
  holzbruecke: zeichneHolzbruecke,
  oberturm: zeichneOberturm,
  temple: zeichneTemple,
  freiburger_muenster: zeichneMuensterFreiburg,
});
