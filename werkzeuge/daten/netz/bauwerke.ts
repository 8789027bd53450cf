// Brücken, Tunnel und Übergänge eines Abschnitts: die verzeichneten, die über jeden Wasserlauf, und die, ohne die das
// Gleis nicht durchs Gelände käme.
import type { Bauwerk } from "../../../src/zug/daten/netzdaten.ts";
import { zuLage } from "../../gelaende/boden.ts";
import { wuerfel } from "../erdmass.ts";
import type { Vermessung } from "./hoehen.ts";
import { perronM } from "./knoten.ts";
import type { Flussbruecke, Kunstbau } from "./kunstbauten.ts";
import type { Netzstrecke } from "./netzbild.ts";
import type { Querung } from "./querungen.ts";

/** So weit liegen die Listen und die gerechneten Flüsse auseinander. */
const BRUECKE_IRRT_M = 160;
const FLUSSBRUECKE_IRRT_M = 3000;
const GROSS_AB_M = 60;
const FLUSS_AB_M = 12;
const WIDERLAGER_M = 6;
/** Eine verzeichnete Brücke ohne Wasser führt über ein Tal, wenn sie so hoch ist; sonst über eine Straße von heute. */
const TAL_AB_M = 9;
const LUECKE_M = 12;

/** Ab dieser Tiefe oder Höhe wird aus Einschnitt und Damm ein Bauwerk; es reicht, bis nur noch `rand` Meter bleiben. */
const ERZWUNGEN = {
  tunnel: { ab: 26, rand: 15, kuerzestes: 150, laengstes: 1200 },
  bruecke: { ab: 17, rand: 9, kuerzestes: 80, laengstes: 450 },
} as const;
/** Wo die amtlichen Listen die Linie kennen, fehlt ihnen kaum etwas: Dort irrt eher der Verlauf. */
const TROTZ_LISTE = 2.2;

const KURZFORM: Readonly<Record<string, string>> = {
  Elbe: "Elb",
  Süderelbe: "Süderelb",
  "Kaiser-Wilhelm-Kanal": "Kanal",
  "Dora Baltea": "Dora",
};

/** Von der „Weißen Elster“ bleibt im Namen der Brücke die Elster. */
function brueckenname({ fluss, breite }: Pick<Querung, "fluss" | "breite">): string {
  if (!fluss) return breite < FLUSS_AB_M ? "Bachbrücke" : "Flussbrücke";
  return `${KURZFORM[fluss] ?? fluss.split(" ").at(-1)}brücke`;
}

/** Gibt jeder berühmten Flussbrücke die breiteste Querung in ihrer Nähe. */
export function setzeFlussbruecken(bruecken: readonly Flussbruecke[], vermessungen: readonly Vermessung[]): void {
  const alle = vermessungen.flatMap((v) => v.querungen.map((querung) => ({ v, querung })));
  const verwaist = bruecken.filter(({ lage, bau }) => {
    const [x, z] = zuLage(...lage);
    const [platz] = alle
      .map((stelle) => ({ ...stelle, weit: Math.hypot(stelle.querung.lage[0] - x, stelle.querung.lage[1] - z) }))
      .filter(({ weit, querung }) => weit < FLUSSBRUECKE_IRRT_M && querung.breite > Math.min(60, bau.laenge_m / 5))
      .sort((a, b) => a.weit - b.weit);
    if (platz)
      platz.v.kunstbauten = [...platz.v.kunstbauten, { ...bau, mitteM: platz.querung.anteil * platz.v.s.laenge_m }];
    return !platz;
  });
  if (verwaist.length) throw new Error(`Brücken ohne Fluss: ${verwaist.map(({ bau }) => bau.name).join(", ")}`);
}

const spanne = ({ mitteM, laenge_m }: Kunstbau) => [mitteM - laenge_m / 2, mitteM + laenge_m / 2] as const;

function belegt(liste: readonly Kunstbau[], bau: Kunstbau, luecke: number): boolean {
  const [von, bis] = spanne(bau);
  return liste.some((anderer) => spanne(anderer)[0] < bis + luecke && spanne(anderer)[1] > von - luecke);
}

const ortBei = ({ von, nach, laenge_m }: Netzstrecke, m: number) =>
  (m < laenge_m / 2 ? [von, nach] : [nach, von]).find(({ art }) => art !== "abzweig");

interface Bauplatz extends Vermessung {
  gleishoehe(m: number): number;
  /** ob die amtlichen Listen diese Linie führen */
  verzeichnet: boolean;
}

/** Größte Höhe des Gleises über dem Boden. */
function hoeheUeberGrund({ schnitt, gleishoehe }: Bauplatz, bau: Kunstbau): number {
  const [von, bis] = spanne(bau).map((m) =>
    Math.min(schnitt.mitte.length - 1, Math.max(0, Math.round(m / schnitt.schrittM))),
  );
  let hoechste = 0;
  for (let i = von; i <= bis; i++) hoechste = Math.max(hoechste, gleishoehe(i * schnitt.schrittM) - schnitt.mitte[i]);
  return hoechste;
}

/** Verzeichnete Brücken rücken über ihr Wasser; für die übrigen Querungen entstehen neue. */
function ueberWasser({ s, querungen }: Bauplatz, verzeichnete: readonly Kunstbau[]): Kunstbau[] {
  const neue: Kunstbau[] = [];
  for (const querung of querungen.toSorted((a, b) => b.breite - a.breite)) {
    const m = querung.anteil * s.laenge_m;
    const noetig = Math.round(querung.ueberWasserM * 1.08 + WIDERLAGER_M);
    const daneben = (bau: Kunstbau) => Math.abs(bau.mitteM - m) - bau.laenge_m / 2;
    const [bau] = verzeichnete
      .filter((b) => b.art === "bruecke" && !b.gewaesser_m && daneben(b) < BRUECKE_IRRT_M + querung.breite)
      .sort((a, b) => Number(!a.beruehmt) - Number(!b.beruehmt) || daneben(a) - daneben(b));
    const wasser = { name: brueckenname(querung), gewaesser_m: Math.round(querung.breite) };
    if (!bau) {
      neue.push({ art: "bruecke", mitteM: m, laenge_m: noetig, ...wasser });
      continue;
    }
    // Über einem Bach ist die heutige Länge meist die einer Straße daneben.
    if (!bau.beruehmt)
      bau.laenge_m =
        bau.laenge_m < 100 ? Math.max(noetig, Math.min(bau.laenge_m, 3 * noetig)) : Math.max(bau.laenge_m, noetig);
    const spiel = Math.max(0, (bau.laenge_m - noetig) / 2);
    Object.assign(bau, { ...wasser, ...bau, mitteM: Math.min(m + spiel, Math.max(m - spiel, bau.mitteM)) });
  }
  return neue;
}

/** Wo das Gleis tief unter dem Berg oder hoch über dem Tal liegt. */
function erzwungene({ schnitt, gleishoehe, verzeichnet }: Bauplatz, art: "tunnel" | "bruecke"): Kunstbau[] {
  const { ab, rand, kuerzestes, laengstes } = ERZWUNGEN[art];
  const richtung = art === "tunnel" ? 1 : -1;
  const abstand = (boden: Float32Array) =>
    boden.map((h, i) => richtung * (h - gleishoehe(i * schnitt.schrittM)) * schnitt.fein[i]);
  const unterDerLinie = abstand(schnitt.mitte);
  const sicher = abstand(art === "tunnel" ? schnitt.tief : schnitt.hoch);
  const bauten: Kunstbau[] = [];
  for (let i = 0; i < sicher.length; i++) {
    if (sicher[i] < ab * (verzeichnet ? TROTZ_LISTE : 1)) continue;
    let von = i;
    while (unterDerLinie[von - 1] > rand) von--;
    while (unterDerLinie[i + 1] > rand) i++;
    const laenge_m = Math.round((i - von + 0.9) * schnitt.schrittM);
    if (laenge_m < kuerzestes || laenge_m > laengstes) continue;
    bauten.push({ art, mitteM: ((von + i) / 2) * schnitt.schrittM, laenge_m });
  }
  return bauten;
}

function alsBauwerk(platz: Bauplatz, bau: Kunstbau): Bauwerk {
  const { mitteM, beruehmt: _, ...felder } = bau;
  const ort = ortBei(platz.s, mitteM);
  const bei = ort ? ` bei ${ort.name}` : "";
  if (bau.art === "tunnel")
    return {
      gestein: gesteinBei(platz.s),
      name: `Tunnel${bei}`,
      ...felder,
      bei_m: Math.round(mitteM + bau.laenge_m / 2),
    };
  const hoehe = hoeheUeberGrund(platz, bau);
  const ueberTal =
    !bau.gewaesser_m || (hoehe >= TAL_AB_M && bau.laenge_m > 6 * bau.gewaesser_m && bau.gewaesser_m < FLUSS_AB_M);
  const viadukt =
    ueberTal && !bau.beruehmt ? ({ ueber: "tal", name: `Viadukt${bei}`, hoehe_m: Math.round(hoehe) } as const) : {};
  return { ...felder, ...viadukt, bei_m: Math.round(mitteM), groesse: bau.laenge_m >= GROSS_AB_M ? "gross" : "klein" };
}

const GESTEIN: Readonly<Record<string, string>> = {
  Uri: "granit",
  Tessin: "gneis",
  Sachsen: "gneis",
  Baden: "granit",
  Rheinprovinz: "schiefer",
  "Hessen-Nassau": "schiefer",
  Westfalen: "schiefer",
  Thüringen: "schiefer",
  Birkenfeld: "porphyr",
  Pfalz: "sandstein",
  Elsass: "sandstein",
  Lothringen: "sandstein",
  Hessen: "sandstein",
  Unterfranken: "sandstein",
  Zürich: "sandstein",
};
const gesteinBei = (s: Netzstrecke) => GESTEIN[s.von.region] ?? "kalk";

function uebergaenge(s: Netzstrecke, bauten: readonly Kunstbau[]): Bauwerk[] {
  const frei = [perronM(s.von) / 2 + 20, s.laenge_m - perronM(s.nach) / 2 - 20];
  const w = wuerfel(s.schluessel);
  const ort = s.von.art === "abzweig" ? s.nach : s.von;
  const liste: Bauwerk[] = [];
  let erster = true;
  // In der Großstadt liegen die Gleise über oder unter den Straßen.
  const stadtM = s.von.art === "gross" ? 1800 : 0;
  for (
    let m = frei[0] + stadtM + 60 + w() * 250;
    m < frei[1] - (s.nach.art === "gross" ? 1800 : 40);
    m += 1300 + w() * 2600
  ) {
    const bei = Math.round(m);
    if (belegt(bauten, { art: "uebergang", mitteM: bei, laenge_m: 20 }, 60)) continue;
    liste.push({
      bei_m: bei,
      art: "uebergang",
      ...(erster && ort.art !== "abzweig" ? { name: `Übergang ${ort.name}` } : {}),
      strasse: erster || w() < 0.35 ? "strasse" : "feldweg",
    });
    erster = false;
  }
  return liste;
}

export function bauwerkeAuf(platz: Bauplatz): Bauwerk[] {
  const { s } = platz;
  const verzeichnete = platz.kunstbauten.map((bau) => ({ ...bau }));
  const neue = ueberWasser(platz, verzeichnete);
  const gilt = (bau: Kunstbau) => bau.art === "tunnel" || bau.gewaesser_m || hoeheUeberGrund(platz, bau) >= TAL_AB_M;
  const viadukte = erzwungene(platz, "bruecke");
  const amBahnsteig: Kunstbau[] = [
    { art: "uebergang", mitteM: 0, laenge_m: perronM(s.von) },
    { art: "uebergang", mitteM: s.laenge_m, laenge_m: perronM(s.nach) },
  ];
  const imFreien = (bau: Kunstbau) => !belegt(amBahnsteig, bau, LUECKE_M);
  // Wer zuerst kommt, behält seinen Platz.
  const rangfolge = [
    ...verzeichnete.filter((bau) => bau.beruehmt),
    ...verzeichnete.filter((bau) => !bau.beruehmt && gilt(bau)),
    ...neue.filter((bau) => bau.gewaesser_m! >= FLUSS_AB_M),
    ...[...viadukte, ...erzwungene(platz, "tunnel")].filter(imFreien),
    ...neue.filter((bau) => bau.gewaesser_m! < FLUSS_AB_M),
  ];
  const bauten: Kunstbau[] = [];
  for (const bau of rangfolge) {
    bau.laenge_m = Math.min(bau.laenge_m, s.laenge_m - 4);
    const rand = Math.ceil(bau.laenge_m / 2) + 1;
    bau.mitteM = Math.min(s.laenge_m - rand, Math.max(rand, bau.mitteM));
    // Verzeichnete Bauwerke stoßen oft aneinander, und die Längen von 1903 sind nicht die heutigen.
    if (!belegt(bauten, bau, verzeichnete.includes(bau) ? -LUECKE_M : LUECKE_M)) bauten.push(bau);
  }
  return [...bauten.map((bau) => alsBauwerk(platz, bau)), ...uebergaenge(s, bauten)].sort((a, b) => a.bei_m - b.bei_m);
}
