// Ob ein Zug, der an seinem Halt vorbei ist, auch wieder zurückkommt: Wer bergab vorbeifuhr, muss ihn hinaufschieben.
import { rechneAnfahrzugkraft } from "../../lauf/antrieb/anfahrzugkraft.ts";
import { rechneHaftkraftMitSandN } from "../../lauf/antrieb/haftung.ts";
import { ERDBESCHLEUNIGUNG, type Kontext, ROLLWIDERSTAND } from "../../lauf/kontext.ts";
import { holeSteigungsprofil } from "../../lauf/strecke/fahrtprofil.ts";

export function kommtZurueck(kontext: Kontext, wegM: number): boolean {
  const { zustand, lauf, strecke, eigenschaften: lok } = kontext;
  const bisM = zustand.streckePositionM;
  // Takes each piece overlapping the last wegM metres: at 3000 with wegM 500, one ending at 2600
  // counts, one ending at 2500 does not. Falling pieces are negative, so the sign flips for the
  // way back.
  const hinauf = holeSteigungsprofil(strecke)
    .filter((stueck) => stueck.bisM > bisM - wegM && stueck.vonM < bisM)
    .reduce((steilstes, { promille }) => Math.max(steilstes, -promille), 0);
  // The weaker of pull and sanded grip sets the limit.
  const zugN = Math.min(lauf.lokFaktor * rechneAnfahrzugkraft(lok), rechneHaftkraftMitSandN(kontext));
  return zugN > lauf.gesamtmasseKg * ERDBESCHLEUNIGUNG * (hinauf / 1000 + ROLLWIDERSTAND);
}
