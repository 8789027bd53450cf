// Die Fahrzeuge rücken weich dorthin, wo die Physik sie in ihren Kupplungen hat.
import type { Zugverband } from "../verband/zugverband.ts";

/** Die Liste gilt nur mit einem Eintrag je Wagen und einem oder zweien mehr: für die Lok, vielleicht den Tender. */
export function stelleKupplungsspiel(
  { fahrzeuge, teile }: Pick<Zugverband, "fahrzeuge" | "teile">,
  versatz: readonly number[] | null,
  dt: number,
): void {
  let mehr = versatz?.length ?? 0;
  for (const { art } of fahrzeuge) if (art === "waggon") mehr--;
  const gilt = versatz && (mehr === 1 || mehr === 2);
  let eintrag = -1;
  for (let nr = 0; nr < teile.length; nr++) {
    if (fahrzeuge[nr].art !== "tender" || mehr === 2) eintrag++;
    const ziel = gilt && eintrag >= 0 && eintrag < versatz.length ? versatz[eintrag] : 0;
    teile[nr].mitteM += (teile[nr].ruheM + ziel - teile[nr].mitteM) * Math.min(1, 12 * dt);
  }
}
