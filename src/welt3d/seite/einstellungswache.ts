// Einstellungen stecken in Shadern und Bildern: Ändert der Spieler eine, beginnt die Seite an derselben Stelle neu.
import { spielMeterVon } from "../fahrt/zuglage";
import { blick } from "../kamera/blick";
import { spielModus } from "../seitenparameter";
import { aktiveStufe, einstellung3d, jetzigeEinstellung, waehleStufe } from "../stufen";
import { spielLage, takt } from "../takt";

const WACHE_MS = 1000;

function ladeHierNeu(): void {
  const adresse = new URL(location.href);
  const pos = spielModus || !takt.gegendDa ? spielLage.pos : spielMeterVon(blick.sM);
  if (spielLage.strecke) adresse.searchParams.set("strecke", spielLage.strecke);
  if (pos !== undefined) adresse.searchParams.set("pos", String(Math.round(pos)));
  if (spielLage.welt) adresse.searchParams.set("welt", spielLage.welt.join("|"));
  history.replaceState(null, "", adresse);
  location.reload();
}

export function bewacheEinstellungen(): void {
  const beimStart = JSON.stringify(einstellung3d);
  const wache = setInterval(() => {
    if (waehleStufe() === aktiveStufe && JSON.stringify(jetzigeEinstellung()) === beimStart) return;
    clearInterval(wache);
    ladeHierNeu();
  }, WACHE_MS);
}
