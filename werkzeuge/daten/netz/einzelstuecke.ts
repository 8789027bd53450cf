// Was neben der Linie steht: jedes Wahrzeichen am nächsten Abschnitt, dazu Kleinbauten nach Landschaft und Gegend.
import type { Einzelstueck, Landschaftsband } from "../../../src/zug/daten/netzdaten";
import type { WahrzeichenDatei } from "../../../src/zug/strecke/wahrzeichenlage";
import { abstandM, teile, wuerfel } from "../erdmass";
import tafel from "../tafeln/wahrzeichen.json";
import type { Netz, Netzstrecke } from "./netzbild";

const LAGEN = tafel as unknown as Record<string, [number, number]>;
const SICHTWEITE_M = 9000;

export function wahrzeichenDatei(): WahrzeichenDatei {
  return { wahrzeichen: Object.fromEntries(Object.entries(LAGEN).map(([key, lage]) => [key, { lage }])) };
}

export function ordneWahrzeichenZu(netz: Netz): Map<Netzstrecke, Einzelstueck[]> {
  const stuecke = new Map<Netzstrecke, Einzelstueck[]>();
  const lege = (s: Netzstrecke, stueck: Einzelstueck) => {
    const liste = stuecke.get(s);
    if (liste) liste.push(stueck);
    else stuecke.set(s, [stueck]);
  };
  const linien = netz.strecken.filter((s) => !s.variante);
  for (const [was, lage] of Object.entries(LAGEN)) {
    let bestes: { s: Netzstrecke; m: number; d: number } | undefined;
    for (const s of linien) {
      if (abstandM(s.von.lage, lage) > s.laenge_m + SICHTWEITE_M) continue;
      const n = Math.max(2, Math.ceil(s.laenge_m / 100));
      for (const [i, p] of teile(s.verlauf, n).entries()) {
        const d = abstandM(p, lage);
        if (!bestes || d < bestes.d) bestes = { s, m: Math.round((s.laenge_m * i) / n), d };
      }
    }
    if (bestes && bestes.d < SICHTWEITE_M) lege(bestes.s, { bei_m: bestes.m, was });
  }
  const grenze = linien.find((s) => s.schluessel.includes("Saint-Louis") && s.schluessel.includes("Basel SBB"));
  if (grenze) lege(grenze, { bei_m: grenze.von.key === "Saint-Louis" ? 900 : grenze.laenge_m - 900, was: "zollhaus" });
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
  const hoehe = (s.von.hoehe + s.nach.hoehe) / 2;
  const stuecke: Einzelstueck[] = [];
  for (let m = 800 + w() * 3500; m < s.laenge_m - 400; m += 2600 + w() * 5200) {
    const art = landschaft.find((b) => b.bis_m >= m)?.art;
    const wahl = w();
    let was: string | undefined;
    if (art === "alm") was = wahl < 0.6 ? "alphuette" : "heustadel";
    else if (art === "wald_dicht" || art === "nadelwald" || art === "wald_licht")
      was = wahl < 0.5 ? "hochstand" : hoehe > 500 ? "blockhuette" : undefined;
    else if (art === "feld_offen" || art === "feld_hecken" || art === "waldrand" || art === "obstgarten") {
      if (KATHOLISCH.has(region))
        was = wahl < 0.3 ? "wegkreuz" : wahl < 0.5 ? "bildstock" : wahl < 0.65 ? "kapelle" : "feldscheune";
      else was = wahl < 0.6 ? "feldscheune" : "hochstand";
      if (hoehe > 650 && was === "feldscheune") was = "heustadel";
    }
    if (was) stuecke.push({ bei_m: Math.round(m), was });
  }
  return stuecke;
}
