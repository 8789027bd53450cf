// Wo die Masten einer Strecke zwischen zwei Bahnhöfen stehen, und was davon gebaut ist.

import type { Abschnitt } from "../daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { aufZehntel } from "../grund/zahlen.ts";
import { datenSchluessel } from "../netz/netz.ts";
import { findePfad } from "../netz/pfade.ts";
import { halberPerronM, paarSchluessel } from "../netz/schluessel.ts";
import { nachbarstrecke, variantenNamen } from "../netz/streckenab.ts";
import { bereicheLesen, ELEKTRIFIZIERUNG, ELEKTRISCH, ELEKTROBAU, ELEKTROBAU_NEU } from "../netz/weltmarken.ts";
import { elektrischeAbschnitte } from "../netz/weltschluessel.ts";

interface Mast {
  nummer: number;
  /** Abstand vom `von`-Ende des Abschnitts */
  vonDaten: number;
}

interface Mastkante {
  kante: Abschnitt;
  anfangM: number;
  vorwaerts: boolean;
  masten: Mast[];
}

export interface Mastplan {
  paar: string;
  a: string;
  b: string;
  laengeM: number;
  kanten: Mastkante[];
  /** Lage auf der Strecke je Mastnummer, aufsteigend */
  mastM: number[];
  /** je Mastnummer: steht schon, samt Draht */
  bahnhof: boolean[];
  /** je Mastnummer: Aufhängung an der Tunneldecke, kein Mast zu setzen */
  tunnel: boolean[];
}

interface Rasterkante {
  kante: Abschnitt;
  anfangM: number;
  vorwaerts: boolean;
  felder: number;
  ersterMast: number;
}

/** Das gleichmäßige Mastraster, auf dem ältere Spielstände zählen. */
interface Mastraster {
  kanten: Rasterkante[];
  mastM: number[];
}

interface Baukante {
  strecke: Mastplan;
  kante: Mastkante;
  fertig: boolean;
  stand: { gesetzt: ReadonlySet<number>; geklemmt: ReadonlySet<number> } | null;
  geklemmt: boolean[] | null;
}

export interface Elektrobaustand {
  kanten: Map<Abschnitt, Baukante>;
  /** Endbahnhöfe fertiger Strecken */
  bahnhoefe: Set<string>;
}

const MASTABSTAND_M = 60;
/** So weit über den Bahnsteig hinaus galten im alten Raster die Masten als gebaut. */
const RASTER_BAHNHOF_M = 60;
const GLEICHER_MAST_M = 0.5;
const MAST_IM_TUNNEL = 1;
const MAST_AM_BAHNHOF = 2;

// Jeder gesetzte Mast gibt einen neuen Stand; gefragt wird nur nach den letzten.
const staende = new Kurzspeicher<Elektrobaustand>(4);
/** je offene Neubauten: Strecke "a|b" -> Mastplan */
const plaene = new Kurzspeicher<Map<string, Mastplan | null>>(4);
beiDatenwechsel(() => {
  staende.leere();
  plaene.leere();
});

/** Die offenen Neubauten: nur sie ändern, über welche Abschnitte eine Strecke führt. */
function offeneVarianten(freischaltungen: readonly string[]): string {
  const namen = variantenNamen();
  return freischaltungen
    .filter((schluessel) => namen.has(schluessel))
    .sort()
    .join("|");
}

export const mastfelder = ({ laenge_m }: Abschnitt) => Math.max(1, Math.ceil(laenge_m / MASTABSTAND_M - 1e-9));

interface Maststelle {
  m: number;
  art?: number;
}

/** Maststellen eines Abschnitts ab seinem `von`-Ende: vermessen, sonst gleichmäßig verteilt. */
export function maststellen(kante: Abschnitt): Maststelle[] {
  const [laenge, reihen] = spieldaten.maststellen3d.abschnitte[datenSchluessel(kante)] ?? [];
  if (!reihen || laenge !== kante.laenge_m) {
    const felder = mastfelder(kante);
    return Array.from({ length: felder + 1 }, (_, i) => ({ m: (kante.laenge_m * i) / felder }));
  }
  return reihen.flatMap(([start, schritt, anzahl, art]) =>
    Array.from({ length: anzahl }, (_, i) => ({
      m: Math.min(kante.laenge_m, aufZehntel(start + schritt * i)),
      art: art ?? 0,
    })),
  );
}

/** Das Gleis zwischen den Bahnhöfen eines Paars, vom ersten aus aneinandergelegt. */
function reiheAuf(paar: string, gleis: readonly Abschnitt[]) {
  const [a, b] = paar.split("|");
  let ort = a;
  let anfangM = 0;
  const kanten = gleis.map((kante) => {
    const vorwaerts = kante.von === ort;
    const stueck = { kante, anfangM, vorwaerts };
    ort = vorwaerts ? kante.nach : kante.von;
    anfangM += kante.laenge_m;
    return stueck;
  });
  return { a, b, kanten, laengeM: anfangM };
}

function gleisVon(paar: string, freischaltungen: readonly string[]): readonly Abschnitt[] | undefined {
  const [a, b] = paar.split("|");
  return nachbarstrecke(a, b, freischaltungen)?.kanten;
}

const imTunnel = (kante: Abschnitt, m: number) =>
  (kante.bauwerke ?? []).some(
    ({ art, bei_m, laenge_m }) => art === "tunnel" && !!laenge_m && m > bei_m - laenge_m && m < bei_m,
  );

/** Mastplan einer Strecke "a|b" auf diesem Gleis. */
export function legeMastplan(paar: string, gleis: readonly Abschnitt[]): Mastplan {
  const weg = reiheAuf(paar, gleis);
  const { a, b, laengeM } = weg;
  const vornM = halberPerronM(a) + 1e-6;
  const hintenM = laengeM - halberPerronM(b) - 1e-6;
  const plan: Mastplan = { paar, a, b, laengeM, kanten: [], mastM: [], bahnhof: [], tunnel: [] };
  for (const { kante, anfangM, vorwaerts } of weg.kanten) {
    const masten: Mast[] = [];
    const stellen = maststellen(kante)
      .map(({ m, art }) => ({ m: vorwaerts ? m : kante.laenge_m - m, vonDaten: m, art }))
      .sort((x, y) => x.m - y.m);
    for (const { m, vonDaten, art } of stellen) {
      // Den Mast an der Nahtstelle hat schon der Abschnitt davor.
      if (anfangM > 0 && m < GLEICHER_MAST_M) continue;
      const lage = anfangM + m;
      const amBahnhof = art === undefined ? lage <= vornM || lage >= hintenM : art === MAST_AM_BAHNHOF;
      masten.push({ nummer: plan.mastM.length, vonDaten });
      plan.mastM.push(lage);
      plan.bahnhof.push(amBahnhof);
      plan.tunnel.push(art === undefined ? !amBahnhof && imTunnel(kante, vonDaten) : art === MAST_IM_TUNNEL);
    }
    plan.kanten.push({ kante, anfangM, vorwaerts, masten });
  }
  return plan;
}

/** Mastplan einer Strecke "a|b"; null, wenn kein Gleis die beiden Bahnhöfe als Nachbarn verbindet. */
export function elektroStrecke(paar: string, freischaltungen: readonly string[] = []): Mastplan | null {
  const varianten = offeneVarianten(freischaltungen);
  const jePaar = plaene.hole(varianten) ?? plaene.merke(varianten, new Map());
  let plan = jePaar.get(paar);
  if (plan === undefined) {
    const gleis = gleisVon(paar, freischaltungen);
    plan = gleis ? legeMastplan(paar, gleis) : null;
    jePaar.set(paar, plan);
  }
  return plan;
}

// Der Kran fragt in jedem Fahrschritt; neu gerechnet wird nur, wenn anderswo Draht dazukam.
const bauplaene = new WeakMap<Mastplan, { unterDraht: ReadonlySet<string>; plan: Mastplan }>();

/** Der Mastplan, wie er heute zu bauen ist: Auf Gleis, das schon Draht trägt, steht alles. */
export function elektroBauplan(paar: string, freischaltungen: readonly string[] = []): Mastplan | null {
  const strecke = elektroStrecke(paar, freischaltungen);
  if (!strecke) return null;
  const unterDraht = elektrischeAbschnitte(freischaltungen);
  const bekannt = bauplaene.get(strecke);
  if (bekannt?.unterDraht === unterDraht) return bekannt.plan;
  const plan = zaehleDrahtMit(strecke, unterDraht);
  bauplaene.set(strecke, { unterDraht, plan });
  return plan;
}

function zaehleDrahtMit(strecke: Mastplan, unterDraht: ReadonlySet<string>): Mastplan {
  const haengtAn = ({ kante }: Mastkante) => unterDraht.has(paarSchluessel(kante.von, kante.nach));
  const verdrahtet = strecke.kanten.filter(haengtAn);
  if (verdrahtet.length === 0) return strecke;
  const haengt = strecke.mastM.map((m) =>
    verdrahtet.some(
      ({ anfangM, kante }) => m > anfangM - GLEICHER_MAST_M && m < anfangM + kante.laenge_m + GLEICHER_MAST_M,
    ),
  );
  return {
    ...strecke,
    kanten: strecke.kanten.map((stueck, i) => {
      const davor = strecke.kanten[i - 1];
      return davor && haengtAn(davor) && !haengtAn(stueck) ? mitNahtstelle(stueck, davor) : stueck;
    }),
    bahnhof: strecke.bahnhof.map((amBahnhof, nummer) => amBahnhof || haengt[nummer]),
    tunnel: strecke.tunnel.map((imTunnel, nummer) => imTunnel && !haengt[nummer]),
  };
}

/** Der letzte Mast unter dem Draht gehört auch dem Abschnitt dahinter: An ihm beginnt dessen Draht. */
function mitNahtstelle(stueck: Mastkante, davor: Mastkante): Mastkante {
  const naht = davor.masten.at(-1);
  if (!naht) return stueck;
  const vonDaten = stueck.vorwaerts ? 0 : stueck.kante.laenge_m;
  return { ...stueck, masten: [{ nummer: naht.nummer, vonDaten }, ...stueck.masten] };
}

/** Ob eine Fahrt zwischen den beiden Bahnhöfen dieses Gleis nimmt: Über andere kann es kürzer sein. */
export function wirdBefahren({ a, b, kanten }: Mastplan, freischaltungen: readonly string[]): boolean {
  const gleis = new Set(kanten.map(({ kante }) => kante));
  return findePfad(a, b, freischaltungen)?.weg.every(({ kante }) => gleis.has(kante)) ?? false;
}

export function elektroStreckeRaster(paar: string, freischaltungen: readonly string[] = []): Mastraster | null {
  const gleis = gleisVon(paar, freischaltungen);
  if (!gleis) return null;
  const raster: Mastraster = { kanten: [], mastM: [0] };
  for (const stueck of reiheAuf(paar, gleis).kanten) {
    const felder = mastfelder(stueck.kante);
    raster.kanten.push({ ...stueck, felder, ersterMast: raster.mastM.length - 1 });
    for (let i = 1; i <= felder; i++) raster.mastM.push(stueck.anfangM + (stueck.kante.laenge_m * i) / felder);
  }
  return raster;
}

/** Zu jedem Mast des Plans der nächste des alten Rasters, bei gleichem Abstand der erste. */
function rasterNummern(plan: Mastplan, raster: Mastraster): number[] {
  let nummer = 0;
  return plan.mastM.map((m) => {
    const fern = (n: number) => Math.abs(raster.mastM[n] - m);
    while (nummer + 1 < raster.mastM.length && fern(nummer + 1) < fern(nummer)) nummer++;
    return nummer;
  });
}

/** Gesetzte Masten und geklemmter Draht einer Strecke nach allen ihren Bauschlüsseln. */
export function baufortschritt(plan: Mastplan, freischaltungen: readonly string[]): NonNullable<Baukante["stand"]> {
  const gesetzt = new Set<number>();
  const geklemmt = new Set<number>();
  const anfang = ELEKTROBAU + plan.paar;
  let raster: Mastraster | null | undefined;
  for (const schluessel of freischaltungen) {
    if (!schluessel.startsWith(anfang + ":")) continue;
    const listen = /:m([\d,-]*):k([\d,-]*)$/.exec(schluessel.slice(anfang.length));
    if (!listen) continue;
    const masten = bereicheLesen(listen[1]);
    const draht = bereicheLesen(listen[2]);
    if (schluessel.startsWith(ELEKTROBAU_NEU, anfang.length + 1)) {
      for (const nummer of masten) gesetzt.add(nummer);
      for (const nummer of draht) geklemmt.add(nummer);
      continue;
    }
    raster ??= elektroStreckeRaster(plan.paar, freischaltungen);
    if (!raster) continue;
    const { mastM } = raster;
    const vornM = halberPerronM(plan.a) + RASTER_BAHNHOF_M;
    const hintenM = plan.laengeM - halberPerronM(plan.b) - RASTER_BAHNHOF_M;
    rasterNummern(plan, raster).forEach((alt, nummer) => {
      const amBahnhof = mastM[alt] <= vornM || mastM[alt] >= hintenM;
      if (amBahnhof || masten.has(alt)) gesetzt.add(nummer);
      if (amBahnhof || draht.has(alt)) geklemmt.add(nummer);
    });
  }
  return { gesetzt, geklemmt };
}

function baueStand(schluessel: readonly string[], freischaltungen: readonly string[]): Elektrobaustand {
  const paareMit = (anfang: string) =>
    schluessel.filter((eintrag) => eintrag.startsWith(anfang)).map((eintrag) => eintrag.slice(anfang.length));
  const fertige = new Set(paareMit(ELEKTRISCH));
  const stand: Elektrobaustand = { kanten: new Map(), bahnhoefe: new Set() };
  for (const paar of new Set([...fertige, ...paareMit(ELEKTRIFIZIERUNG)])) {
    const strecke = elektroBauplan(paar, freischaltungen);
    if (!strecke) continue;
    const fertig = fertige.has(paar);
    const bau = fertig ? null : baufortschritt(strecke, freischaltungen);
    const geklemmt = bau && strecke.bahnhof.map((amBahnhof, nummer) => amBahnhof || bau.geklemmt.has(nummer));
    for (const kante of strecke.kanten) {
      // Wo zwei Strecken ein Stück teilen, gilt die fertige: der Draht dort hängt schon.
      if (!stand.kanten.has(kante.kante)) {
        stand.kanten.set(kante.kante, { strecke, kante, fertig, stand: bau, geklemmt });
      }
    }
    if (fertig) stand.bahnhoefe.add(strecke.a).add(strecke.b);
  }
  return stand;
}

/** Stand aller Elektrifizierungen; null, wenn es keine gibt. */
export function elektrobauStand(freischaltungen: readonly string[]): Elektrobaustand | null {
  const schluessel = freischaltungen
    .filter((eintrag) => [ELEKTRIFIZIERUNG, ELEKTROBAU, ELEKTRISCH].some((anfang) => eintrag.startsWith(anfang)))
    .sort();
  if (schluessel.length === 0) return null;
  const kennung = schluessel.join("#") + "\0" + offeneVarianten(freischaltungen);
  return staende.hole(kennung) ?? staende.merke(kennung, baueStand(schluessel, freischaltungen));
}

/** Je Abschnitt "von|nach" im Bau: Maststellen in m und ein Zeichen je Mast (0 offen, 1 steht, 2 Draht hängt). */
export function elektroBauKanten(
  freischaltungen: readonly string[] = [],
): Record<string, [stellen: number[], stand: string]> {
  const kanten: Record<string, [number[], string]> = {};
  for (const [abschnitt, { strecke, kante, stand, geklemmt }] of elektrobauStand(freischaltungen)?.kanten ?? []) {
    if (!stand || !geklemmt) continue;
    const zeichen = ({ nummer }: Mast) => {
      if (geklemmt[nummer]) return "2";
      return strecke.tunnel[nummer] || stand.gesetzt.has(nummer) ? "1" : "0";
    };
    kanten[datenSchluessel(abschnitt)] = [
      kante.masten.map(({ vonDaten }) => aufZehntel(vonDaten)),
      kante.masten.map(zeichen).join(""),
    ];
  }
  return kanten;
}
