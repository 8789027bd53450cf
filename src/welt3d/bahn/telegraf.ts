// Die Telegrafenleitung neben dem Gleis: Stangen als Bilder, dazwischen vier Drähte.
import { streuwert } from "../../welt/zellen";
import { erzeugeDrahtStoff, legeDraehte } from "../fahrleitung/draehte";
import { DRAHT_STAERKEN } from "../fahrleitung/masse";
import { linie } from "../gleis/linie";
import { bauZiel, weltModell3d } from "../weltstand";
import type { Bahnbild } from "./bahnbilder";
import { STANGE_FREI_M, STANGE_M, STANGE_QUER_M, spanneDraehte, stelleStangen } from "./telegrafenlinie";

/** Eine Straße reicht im Weltmodell 5 m über ihren Rand; die Stange hält zwei Meter Abstand. */
const ZUR_STRASSE_M = 2 - 5;

export const telegrafDrahtMaterial = erzeugeDrahtStoff("#3d4650");

/** Hängt die Drähte ins Bauziel und gibt die Stangen; in verdeckten Schritten baut ein anderes Netzstück. */
export function baueTelegrafenleitung(vonM: number, bisM: number, verdeckt: Uint8Array): Bahnbild[] {
  const { netzstueck } = linie;
  const sperren = [verdeckt];
  if (netzstueck !== null) sperren.push(weltModell3d.netzMastGesperrt(netzstueck, STANGE_QUER_M, STANGE_FREI_M));
  const stangen = stelleStangen(vonM, bisM, (x, z) => weltModell3d.hoehe(x, z).h, ...sperren).map((stange) =>
    stange && !weltModell3d.strasseNah(stange.x, stange.z, ZUR_STRASSE_M) ? stange : null,
  );
  const draehte = legeDraehte(spanneDraehte(stangen), DRAHT_STAERKEN.telegraf, telegrafDrahtMaterial);
  if (draehte) bauZiel.add(draehte);
  // Die letzte stellt der nächste Abschnitt.
  return stangen
    .slice(0, -1)
    .filter((stange) => stange !== null)
    .map(({ x, z, oben }) => ({
      name: "bahn:telegrafenmast",
      x,
      y: oben - STANGE_M,
      z,
      ton: 0.96 + 0.08 * streuwert(x, z),
    }));
}
