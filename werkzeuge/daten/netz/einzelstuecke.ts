// Was neben der Linie steht: jedes Wahrzeichen, wo man es sieht, dazu Kleinbauten nach Landschaft und Gegend.
import type { Einzelstueck, Lagepunkt, Landschaftsband, WahrzeichenDatei } from "../../../src/zug/daten/netzdaten.ts";
import { abstandM, teile, wuerfel } from "../erdmass.ts";
import tafel from "../tafeln/wahrzeichen.json";
import blicktafel from "../tafeln/wahrzeichenblicke.json";
import type { Netzstrecke } from "./netzbild.ts";

export const LAGEN = tafel as unknown as Record<string, Lagepunkt>;
/** Steht etwas vor einem Wahrzeichen, wo das Gleis ihm am nächsten kommt: die Stelle, die es zeigt; null, wo keine es zeigt. */
export const BLICKE = blicktafel as unknown as Record<string, Lagepunkt | null>;
const SICHTWEITE_M = 9000;

export function wahrzeichenDatei(): WahrzeichenDatei {
  // A null view marks the landmark as hidden. A landmark without an entry yields undefined, fails
  // the strict comparison and gets no mark.
  const eintrag = ([was, lage]: [string, Lagepunkt]) =>
    [was, { lage, ...(BLICKE[was] === null && { verdeckt: true as const }) }] as const;
  return { wahrzeichen: Object.fromEntries(Object.entries(LAGEN).map(eintrag)) };
}

type Linie = Pick<Netzstrecke, "laenge_m" | "verlauf" | "variante">;

/**
 * Samples the lines at intervals of at most 100 m and keeps the nearest sample; on a tie the
 * earlier line wins. Returns undefined if nothing lies closer than 9 km.
 */
export function stelleAmGleis<L extends Linie>(linien: readonly L[], lage: Lagepunkt): { s: L; m: number } | undefined {
  let bestes: { s: L; m: number; d: number } | undefined;
  for (const s of linien) {
    // No point of a line is farther from its start than the line is long, so a start beyond length
    // plus sight range rules the whole line out before the costly sampling.
    if (s.variante || abstandM(s.verlauf[0]!, lage) > s.laenge_m + SICHTWEITE_M) continue;
    const n = Math.max(2, Math.ceil(s.laenge_m / 100));
    for (const [i, p] of teile(s.verlauf, n).entries()) {
      const d = abstandM(p, lage);
      // The index is turned back into metres: on 2450 m, n is 25 and sample 10 stands at 980 m.
      if (!bestes || d < bestes.d) bestes = { s, m: Math.round((s.laenge_m * i) / n), d };
    }
  }
  return bestes && bestes.d < SICHTWEITE_M ? bestes : undefined;
}

export function ordneWahrzeichenZu<L extends Linie>(linien: readonly L[]): Map<L, Einzelstueck[]> {
  const stuecke = new Map<L, Einzelstueck[]>();
  for (const [was, lage] of Object.entries(LAGEN)) {
    // Null falls back to the landmark's own place as well, so a hidden landmark is still assigned
    // to a line.
    const stelle = stelleAmGleis(linien, BLICKE[was] ?? lage);
    if (stelle) stuecke.set(stelle.s, [...(stuecke.get(stelle.s) ?? []), { bei_m: stelle.m, was }]);
  }
  return stuecke;
}

const KATHOLISCH = new Set(
  "Schwyz Uri Luzern Zug Obwalden Nidwalden Freiburg Wallis Tessin Solothurn Oberbayern Niederbayern Oberpfalz Unterfranken Bayerisch-Schwaben Elsass Lothringen Rheinprovinz Schlesien Posen Lombardei Piemont Baden Hohenzollern".split(
    " ",
  ),
);

/** Kleinbauten alle paar Kilometer, passend zum Band, in dem sie stehen. */
export function kleinbauten(s: Netzstrecke, landschaft: readonly Landschaftsband[]): Einzelstueck[] {
  const w = wuerfel(`${s.schluessel} Kleinbau`);
  const region = (s.von.art === "abzweig" ? s.nach : s.von).region;
  // One mean height serves the whole section, so the height rules below don't vary along it.
  const hoehe = (s.von.hoehe + s.nach.hoehe) / 2;
  const stuecke: Einzelstueck[] = [];
  // Starts at 800 m or later and stops 400 m before the end, so sections of 1200 m or less stay
  // empty.
  for (let m = 800 + w() * 3500; m < s.laenge_m - 400; m += 2600 + w() * 5200) {
    // Takes the first band reaching past m, which needs the bands in ascending order of bis_m.
    // Past the last band there is no kind, and nothing is built.
    const art = landschaft.find((b) => b.bis_m >= m)?.art;
    // Drawn before the band is looked at, so each stop uses the same number of draws and the
    // positions don't depend on the landscape.
    const wahl = w();
    let was: string | undefined;
    if (art === "alm") was = wahl < 0.6 ? "alphuette" : "heustadel";
    else if (art === "wald_dicht" || art === "nadelwald" || art === "wald_licht")
      was = wahl < 0.5 ? "hochstand" : hoehe > 500 ? "blockhuette" : undefined;
    else if (art === "feld_offen" || art === "feld_hecken" || art === "waldrand" || art === "obstgarten") {
      // The thresholds are cumulative: 0.3, 0.2 and 0.15 for the first three, the remaining 0.35
      // for the barn.
      if (KATHOLISCH.has(region))
        was = wahl < 0.3 ? "wegkreuz" : wahl < 0.5 ? "bildstock" : wahl < 0.65 ? "kapelle" : "feldscheune";
      else was = wahl < 0.6 ? "feldscheune" : "hochstand";
      // Has to follow both branches, because either can choose the barn.
      if (hoehe > 650 && was === "feldscheune") was = "heustadel";
    }
    if (was) stuecke.push({ bei_m: Math.round(m), was });
  }
  return stuecke;
}
