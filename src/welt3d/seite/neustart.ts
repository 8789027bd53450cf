// Beginnt die Seite an derselben Stelle von vorn.
import { spielMeterVon } from "../fahrt/zuglage.ts";
import { blick } from "../kamera/blick.ts";
import { seitenlage } from "../seitenlage.ts";
import { spielModus } from "../seitenparameter.ts";
import { setzeAdresse } from "../seitenrufe.ts";
import { spielLage, takt } from "../takt.ts";

export function ladeHierNeu(dazu: Record<string, string> = {}): void {
  const adresse = new URL(seitenlage.adresse);
  // Outside the game, once takt.gegendDa is set, the position is converted from blick.sM instead
  // of being taken from spielLage.
  const pos = spielModus || !takt.gegendDa ? spielLage.pos : spielMeterVon(blick.sM);
  if (spielLage.strecke) adresse.searchParams.set("strecke", spielLage.strecke);
  // Position 0 is written too; only undefined leaves the parameter as it is.
  if (pos !== undefined) adresse.searchParams.set("pos", String(Math.round(pos)));
  if (spielLage.welt) adresse.searchParams.set("welt", spielLage.welt.join("|"));
  // Comes last, so an entry in dazu replaces a value set above.
  for (const [name, wert] of Object.entries(dazu)) adresse.searchParams.set(name, wert);
  setzeAdresse(adresse.href, true);
}
