// Die Telegrafenleitung neben dem Gleis: Stangen als Bilder, dazwischen vier Drähte.
import { BufferAttribute, BufferGeometry, type Group, LineBasicMaterial, LineSegments } from "three";
import type { Vorplatz } from "../../welt/welttypen.ts";
import { streuwert } from "../../welt/zellen.ts";
import { erzeugeDrahtStoff, legeDraehte } from "../fahrleitung/draehte.ts";
import { DRAHT_STAERKEN } from "../fahrleitung/masse.ts";
import { linie } from "../gleis/linie.ts";
import { seitenParameter } from "../seitenparameter.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Bahnbild } from "./bahnbilder.ts";
import { stehtAnStrasse } from "./stangenorte.ts";
import {
  STANGE_FREI_M,
  STANGE_M,
  STANGE_QUER_M,
  type Stange,
  spanneDraehte,
  stehtVorBahnhof,
  stelleStangen,
} from "./telegrafenlinie.ts";

/**
 * Both wire materials are created once at module level, so the wires of every section share them.
 */
const DRAHTFARBE = "#3d4650";
/** Zum Vergleich: die Drähte als bloße Linien. */
const drahtAlt = seitenParameter.has("drahtalt");

const telegrafDrahtMaterial = erzeugeDrahtStoff(DRAHTFARBE);
const telegrafLinienMaterial = new LineBasicMaterial({ color: DRAHTFARBE });

/**
 * The input is a flat run of x, y, z values, so k % 3 picks the matching anchor axis. Vertices are
 * stored as offsets from the rounded first point, because 32-bit floats lose fine detail at large
 * coordinates; the object's position adds the anchor back. An x of 48.3 becomes anchor 48 and
 * offset 0.3.
 */
function zieheLinien(stuecke: readonly number[]): LineSegments | undefined {
  if (stuecke.length === 0) return undefined;
  const anker = stuecke.slice(0, 3).map(Math.round);
  const lage = Float32Array.from(stuecke, (m, k) => m - anker[k % 3]);
  const form = new BufferGeometry().setAttribute("position", new BufferAttribute(lage, 3));
  const linien = new LineSegments(form, telegrafLinienMaterial);
  linien.position.fromArray(anker);
  return linien;
}

function empfangNeben(stangen: readonly (Stange | null)[]): Vorplatz[] {
  // Empty stations drop out of both lists alike, so x.length also speaks for z. A coordinate of 0
  // survives, since ?? replaces only null and undefined. Without the length check, Math.min of
  // nothing would ask for an infinite box.
  const [x, z] = (["x", "z"] as const).map((achse) => stangen.flatMap((stange) => stange?.[achse] ?? []));
  return x.length ? weltModell3d.netzEmpfang(Math.min(...x), Math.min(...z), Math.max(...x), Math.max(...z)) : [];
}

/** Hängt die Drähte in die Gruppe und gibt die Stangen; in verdeckten Schritten baut ein anderes Netzstück. */
export function* baueTelegrafenleitung(
  vonM: number,
  bisM: number,
  verdeckt: Uint8Array,
  gruppe: Group,
): Generator<void, Bahnbild[]> {
  const { netzstueck } = linie;
  const sperren = [verdeckt];
  if (netzstueck !== null) sperren.push(yield* weltModell3d.netzMastGesperrt(netzstueck, STANGE_QUER_M, STANGE_FREI_M));
  yield;
  const moegliche = stelleStangen(vonM, bisM, (x, z) => weltModell3d.hoehe(x, z).h, ...sperren);
  const bahnhoefe = empfangNeben(moegliche);
  // Rejected poles become null and are not removed: spanneDraehte joins neighbouring entries, so a
  // shortened list would stretch a wire across the gap.
  const stangen = moegliche.map((stange) =>
    stange && !stehtVorBahnhof(stange, bahnhoefe) && !stehtAnStrasse(stange.x, stange.z) ? stange : null,
  );
  // The wires need the full list, including the last pole, which is cut off only afterwards for
  // the pictures. Otherwise the final field of the section would stay without wire.
  const stuecke = spanneDraehte(stangen);
  const draehte = drahtAlt
    ? zieheLinien(stuecke)
    : legeDraehte(stuecke, DRAHT_STAERKEN.telegraf, telegrafDrahtMaterial);
  if (draehte) gruppe.add(draehte);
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
