// Wo die Welt nach den fernen Höhen entstand, weil das nahe Gelände nicht zu laden war. Ist es wieder zu haben, baut die
// nächste Gegend dort alles neu; bis dahin bleibt stehen, was steht.
import { trifft } from "../../welt/gleis/boegen.ts";
import type { Kasten } from "../../welt/welttypen.ts";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import { naechstePauseMs } from "../modelle/wiederholung.ts";
import { gegendDaten } from "../weltstand.ts";

/** alles, was fehlte, und was davon zuletzt */
let luecke: { ganz: Kasten; zuletzt: Kasten } | undefined;
let pauseMs = 0;
let fragenAbMs = 0;
let wiederDa = false;

export function merkeLuecke(kasten: Kasten): void {
  if (!luecke) {
    pauseMs = naechstePauseMs(pauseMs);
    fragenAbMs = performance.now() + pauseMs;
  }
  const ganz = luecke?.ganz ?? kasten;
  luecke = { ganz: ganz.map((m, k) => (k < 2 ? Math.min : Math.max)(m, kasten[k])) as Kasten, zuletzt: kasten };
}

/** Solange ist das Land nur vorläufig. */
export const hatLuecke = (): boolean => luecke !== undefined;

/** Fragt ab und zu nach dem Gelände; wahr, sobald es da ist. */
export function schliesstLuecke(): boolean {
  if (!luecke || performance.now() < fragenAbMs) return !!luecke && wiederDa;
  fragenAbMs = Infinity;
  gegendDaten?.vorbereiten(...luecke.zuletzt).then(
    () => {
      wiederDa = true;
    },
    () => {
      pauseMs = naechstePauseMs(pauseMs);
      fragenAbMs = performance.now() + pauseMs;
    },
  );
  return false;
}

/** Was sich an neuem Gleis ändert und dazu, was in der Lücke entstand. */
export function mitLuecke(wechsel: Gleiswechsel | undefined): Gleiswechsel | undefined {
  if (!luecke || !wiederDa) return wechsel;
  const { ganz } = luecke;
  luecke = undefined;
  wiederDa = false;
  return {
    keys: wechsel?.keys ?? new Set(),
    nah: (kasten, r) =>
      trifft(ganz, kasten[0] - r, kasten[1] - r, kasten[2] + r, kasten[3] + r) || !!wechsel?.nah(kasten, r),
    gelaende: ganz,
  };
}
