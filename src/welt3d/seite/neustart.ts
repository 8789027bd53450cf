// Beginnt die Seite an derselben Stelle von vorn.
import { spielMeterVon } from "../fahrt/zuglage";
import { blick } from "../kamera/blick";
import { seitenlage } from "../seitenlage";
import { spielModus } from "../seitenparameter";
import { setzeAdresse } from "../seitenrufe";
import { spielLage, takt } from "../takt";

export function ladeHierNeu(dazu: Record<string, string> = {}): void {
  const adresse = new URL(seitenlage.adresse);
  const pos = spielModus || !takt.gegendDa ? spielLage.pos : spielMeterVon(blick.sM);
  if (spielLage.strecke) adresse.searchParams.set("strecke", spielLage.strecke);
  if (pos !== undefined) adresse.searchParams.set("pos", String(Math.round(pos)));
  if (spielLage.welt) adresse.searchParams.set("welt", spielLage.welt.join("|"));
  for (const [name, wert] of Object.entries(dazu)) adresse.searchParams.set(name, wert);
  setzeAdresse(adresse.href, true);
}
