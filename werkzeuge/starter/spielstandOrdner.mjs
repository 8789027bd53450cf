// Der Ordner, in dem Spielstand und Ansichtskarten liegen: der übliche der Plattform oder eine Einstellung.
import { homedir } from "node:os";
import { join } from "node:path";

/**
 * @param {NodeJS.ProcessEnv} umgebung
 * @param {string} plattform
 */
export function spielstandOrdner(umgebung = process.env, plattform = process.platform) {
  if (umgebung.FERROVANE_ORDNER) return umgebung.FERROVANE_ORDNER;
  const heim = homedir();
  // Auch eine leere Angabe ist keine: Sonst läge der Spielstand dort, wo der Starter gerufen wurde.
  if (plattform === "win32") return join(umgebung.APPDATA || join(heim, "AppData", "Roaming"), "Ferrovane");
  if (plattform === "darwin") return join(heim, "Library", "Application Support", "Ferrovane");
  return join(umgebung.XDG_DATA_HOME || join(heim, ".local", "share"), "ferrovane");
}
