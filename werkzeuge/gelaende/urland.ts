// Das Land, bevor die Bahn es formt: Boden, Seen und Flüsse. Netz und Gelände bauen auf demselben auf, darum steht jede
// Brücke der Daten über dem Fluss, den man sieht.

import { teile } from "../daten/erdmass.ts";
import type { Fakten, Faktenstrecke } from "../daten/fakten.ts";
import { type Kunstbau, type Kunstbauten, STROMBRUECKEN, sammleKunstbauten } from "../daten/netz/kunstbauten.ts";
import bekannteHoehen from "../daten/tafeln/hoehen.json";
import { Boden, zuLage } from "./boden.ts";
import { Hoehenmodell, liesGradfelder } from "./feinhoehen.ts";
import { baueSeen, Uferkarte } from "./gewaesser.ts";
import { BRUECKE, Gleisraster, PUNKT_M, type Trasse, TUNNEL } from "./gleisraster.ts";
import { Kachelwahl } from "./kachelwahl.ts";
import { baueLaeufe, type Lauf } from "./laeufe.ts";
import { oeffneTaeler } from "./taeler.ts";

/**
 * A key missing from the JSON still has the type number here, so a lookup can give undefined;
 * baueUrland filters such places out.
 */
const HOEHEN: Readonly<Record<string, number>> = bekannteHoehen;

export interface Urland {
  boden: Boden;
  wahl: Kachelwahl;
  ufer: Uferkarte;
  laeufe: Lauf[];
  gleise: Gleisraster;
  kunstbauten: Kunstbauten;
}

/**
 * Turns a line into parallel arrays, where index k means the same point in x, z and art. Even a
 * very short line keeps one step, and n steps need n + 1 entries.
 */
function trasseVon({ von, nach, verlauf, laenge_m }: Faktenstrecke, werke: readonly Kunstbau[]): Trasse {
  const n = Math.max(1, Math.round(laenge_m / PUNKT_M));
  const punkte = teile(verlauf, n).map((punkt) => zuLage(...punkt));
  const art = new Uint8Array(n + 1);
  // Clamped at 0 because fill would count a negative index from the end of the array. Past the far
  // end no clamp is needed, as fill stops there.
  const stelle = (m: number) => Math.max(0, Math.round((m / laenge_m) * n));
  // The + 1 includes the last point, so even a tiny structure marks one. With 1000 m and n = 50, a
  // bridge of 200 m centred at 500 m fills indexes 20 to 30. Where two structures overlap, the
  // later one wins.
  for (const { art: bau, mitteM, laenge_m: lang } of werke)
    art.fill(bau === "tunnel" ? TUNNEL : BRUECKE, stelle(mitteM - lang / 2), stelle(mitteM + lang / 2) + 1);
  return {
    key: `${von}|${nach}`,
    x: Float64Array.from(punkte, ([x]) => x),
    z: Float64Array.from(punkte, ([, z]) => z),
    art,
  };
}

/**
 * The key from von and nach must match the one used in gesetzt; a line without an entry gets an
 * empty list, and its art stays zero throughout.
 */
export function legeTrassen(strecken: readonly Faktenstrecke[], boden: Boden): Pick<Urland, "gleise" | "kunstbauten"> {
  const kunstbauten = sammleKunstbauten(strecken, (lage) => boden.hoehe(...zuLage(...lage)));
  const trassen = strecken.map((s) => trasseVon(s, kunstbauten.gesetzt.get(`${s.von}|${s.nach}`) ?? []));
  return { kunstbauten, gleise: new Gleisraster(trassen) };
}

/**
 * The order matters: lakes need the tracks and the tile choice, and rivers need the shores as
 * well. The valleys come last because they follow the finished rivers. The result of oeffneTaeler
 * is not used, so it works through the objects it is handed.
 */
export function baueUrland(fakten: Fakten): Urland {
  const boden = new Boden(new Hoehenmodell(fakten.gelaende, liesGradfelder(fakten.ordner)));
  const { kunstbauten, gleise } = legeTrassen(fakten.strecken, boden);
  const trassen = gleise.zuege;
  const wahl = new Kachelwahl(trassen);
  const ufer = new Uferkarte(baueSeen(fakten.seen, boden, wahl, trassen));
  const bruecken = STROMBRUECKEN.map((lage) => zuLage(...lage)).filter(([x, z]) => !boden.istFein(x, z));
  const laeufe = baueLaeufe({ karte: fakten.fluesse, boden, wahl, ufer, gleise, bruecken });
  // Compared with undefined and not by truth, so a place at height 0 stays in.
  const talorte = fakten.orte
    .map(({ key, lon, lat }) => ({ lage: zuLage(lon, lat), hoehe: HOEHEN[key] }))
    .filter(({ lage, hoehe }) => hoehe !== undefined && !boden.istFein(...lage));
  oeffneTaeler(boden, laeufe, talorte);
  return { boden, wahl, ufer, laeufe, gleise, kunstbauten };
}
