/*
 * Builds the "oltenFreiburg" panel from drawings that lie in three region folders, so an entry's
 * folder does not tell which panel shows it.
 */
import { zeichneMuensterFreiburg } from "../baden/freiburgerMuenster.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneTemple } from "../elsassLothringen/templeMuelhausen.ts";
import { zeichneHolzbruecke } from "../mittelland/holzbrueckeOlten.ts";
import { zeichneOberturm } from "../mittelland/oberturmAarau.ts";

/**
 * The key temple leads to elsassLothringen, freiburger_muenster to baden, and the other two to
 * mittelland.
 */
export const WAHRZEICHEN_OLTEN_FREIBURG = baueTafel<"oltenFreiburg">({
  holzbruecke: zeichneHolzbruecke,
  oberturm: zeichneOberturm,
  temple: zeichneTemple,
  freiburger_muenster: zeichneMuensterFreiburg,
});
