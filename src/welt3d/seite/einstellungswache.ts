// Einstellungen stecken in Shadern und Bildern: Ändert der Spieler eine, beginnt die Seite an derselben Stelle neu.
import { aktiveStufe, einstellung3d, jetzigeEinstellung, waehleStufe } from "../stufen.ts";
import { ladeHierNeu } from "./neustart.ts";

const WACHE_MS = 250;

export function bewacheEinstellungen(): void {
  const beimStart = JSON.stringify(einstellung3d);
  const wache = setInterval(() => {
    if (waehleStufe() === aktiveStufe && JSON.stringify(jetzigeEinstellung()) === beimStart) return;
    clearInterval(wache);
    ladeHierNeu();
  }, WACHE_MS);
}
