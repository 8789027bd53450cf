// Aus den Proben, die hoch über dem Grund liegen, und den Angaben der Netzdaten wird der Plan einer Brücke.

import { istHochbahn } from "../../welt/gleis/hochbahn.ts";
import { type Brueckenangabe, brueckenArt } from "../../zeichnen/natur/bahnbau/brueckenArt.ts";
import { bauwerkeDerLinie } from "../gleis/bauwerksdaten.ts";
import { bodenHoeheAmSchritt, brueckenSpannen, type Schrittspanne } from "../gleis/bodenhoehe.ts";
import { GLEISABSTAND, holeGleisPunkt, linie, SCHRITT } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import { BERUEHMTE, type Vorbild, viaduktDerHochbahn } from "./beruehmte.ts";
import { boegenUeberBach, kreuztBreitesWasser, querungBei, rueckePfeiler } from "./brueckenwasser.ts";
import { durchfahrtenUnter, rueckeVonGleisen, ueberspanneGleise } from "./durchfahrten.ts";

export const BRUECKE_BREITE_M = GLEISABSTAND + 6.4;
export const WIDERLAGER_M = 8;
const RAND = 4;
const ANGABE_REICHT_M = 150;
const STROM_AB_M = 250;
const STROMBRUECKE = { bauart: "fachwerk", lage: "unten", spannweite_m: 95 } as const;
/** Was kürzer ist als dieser Anteil ihrer Länge, ist nur eine Nachbarin der berühmten Brücke. */
const DIESELBE = 0.5;

export interface Brueckenfeld {
  typ: string;
  von: number;
  bis: number;
  /** So tief unter dem Planum steifen weitere Bögen die Pfeiler aus. */
  stockwerke?: number[];
}

/** Alle Stellen in Metern der Linie. */
export interface Brueckenplan {
  von: number;
  bis: number;
  felder: Brueckenfeld[];
  /** wo ein Tor mit zwei Türmen steht */
  tore: number[];
  /** Die Fahrbahn liegt zwischen den Trägern. */
  trog: boolean;
  bruestung: boolean;
  stahl: boolean;
  ziegel: boolean;
  /** In den Bögen sitzen Läden und Kneipen. */
  laeden: boolean;
}

function angabeBei(mitte: number, laenge: number): Brueckenangabe {
  let angabe: Brueckenangabe = {};
  let abstand = laenge / 2 + ANGABE_REICHT_M;
  for (const { bauwerk, s } of bauwerkeDerLinie("bruecke")) {
    if (Math.abs(s - mitte) <= abstand) [angabe, abstand] = [bauwerk, Math.abs(s - mitte)];
  }
  return angabe;
}

function vorbildVon({ name = "", laenge_m = 0 }: Brueckenangabe, laenge: number): Vorbild | undefined {
  if (istHochbahn(linie.netzstueck ?? "")) return viaduktDerHochbahn;
  return laenge > DIESELBE * laenge_m ? BERUEHMTE.get(name) : undefined;
}

function ueberFluss(s: number): boolean {
  const { x, z } = holeGleisPunkt(s, 0);
  return weltModell3d.imFluss(x, z);
}

function planeBruecke(spanne: Schrittspanne): Brueckenplan {
  const von = SCHRITT * Math.max(0, spanne.von - RAND);
  const bis = SCHRITT * Math.min(linie.N, spanne.bis + 1 + RAND);
  const laenge = bis - von;
  const angabe = angabeBei((von + bis) / 2, laenge);
  const wasser = angabe.ueber !== "tal" && kreuztBreitesWasser(spanne);
  const strom = wasser && laenge > STROM_AB_M;
  let [hoehe, sohle] = [0, von];
  for (let i = spanne.von; i <= spanne.bis; i++) {
    const hier = linie.gh[i] - bodenHoeheAmSchritt(i);
    if (hier > hoehe) [hoehe, sohle] = [hier, i * SCHRITT];
  }
  const { bauart, lage, felder } = brueckenArt({
    // Unter einer Strombrücke müssen Schiffe hindurch: Ihre Träger stehen über der Fahrbahn.
    ...(strom && { lage: STROMBRUECKE.lage }),
    ...(!wasser && !angabe.bauart && { oeffnungen: boegenUeberBach(spanne) }),
    ...angabe,
    ...(strom && !angabe.bauart && STROMBRUECKE),
    laenge_m: laenge,
    ueber: wasser ? "wasser" : (angabe.ueber ?? "tal"),
    hoehe_m: hoehe,
  });
  const massstab = (laenge - 2 * WIDERLAGER_M) / felder.reduce((summe, { bM }) => summe + bM, 0);
  const [anfang, ende] = [von + WIDERLAGER_M, bis - WIDERLAGER_M];
  let s = anfang;
  const gleichmaessig = felder.map(({ typ, bM }) => ({ typ, von: s, bis: (s += bM * massstab) }));
  const bach = wasser ? undefined : querungBei(spanne);
  const amBach = bach === undefined ? gleichmaessig : rueckePfeiler(gleichmaessig, anfang, ende, bach);
  const durchfahrten = durchfahrtenUnter(spanne, BRUECKE_BREITE_M);
  const vorbild = vorbildVon(angabe, laenge)?.({ von: anfang, bis: ende, sohle, ueberFluss });
  return {
    von,
    bis,
    trog: lage !== "oben",
    bruestung: !bauart.includes("fachwerk") || lage === "oben",
    stahl: /fachwerk|blech/.test(bauart),
    ziegel: false,
    laeden: false,
    tore: [],
    ...vorbild,
    felder: vorbild ? rueckeVonGleisen(vorbild.felder, durchfahrten) : ueberspanneGleise(amBach, durchfahrten),
  };
}

/** Die Brücken, die in die Proben `von` bis `bis` reichen; jeder Abschnitt kommt für sie zum selben Plan. */
export const planeBruecken = (von: number, bis: number): Brueckenplan[] =>
  brueckenSpannen(0, linie.N)
    .filter((spanne) => spanne.bis + RAND >= von && spanne.von - RAND < bis)
    .map(planeBruecke);
