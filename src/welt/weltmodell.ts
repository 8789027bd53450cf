// Das Weltmodell einer Gegend: wo das Gleis liegt, wie hoch der Boden steht, wo Wasser, Brücken und Tunnel sind.
// Jeder Faden baut sein eigenes aus derselben Gegend; alle stimmen Probe für Probe überein.
import { BAUART_NACH_NAME } from "../bauten/katalog/bauarten.ts";
import { spieldaten } from "../zug/daten/spieldaten.ts";
import { rechneDurch } from "../zug/grund/scheiben.ts";
import type { Katalog } from "./bebauung/bautafel.ts";
import { besiedle } from "./bebauung/besiedlung.ts";
import { ERSATZKETTE, ersatzebene, ersatzwald, ersatzwelle } from "./gegend/ersatzland.ts";
import type { Gegend } from "./gegend/gegend.ts";
import { glatt } from "./glatt.ts";
import { type Brueckenkontext, Brueckenrechner } from "./gleis/bauwerkslage.ts";
import { BOGEN_FLUEGEL, BOGEN_HALB, BOGEN_STIRN, bogenFluegel } from "./gleis/boegen.ts";
import { brueckenDerStrecke } from "./gleis/datenbauwerke.ts";
import { Gleissuche } from "./gleis/gleissuche.ts";
import { rechneNetzbauwerke } from "./gleis/netzbauwerke.ts";
import { holeNetzgleisform } from "./gleis/netzgleis.ts";
import { netzAbstand } from "./gleis/netzindex.ts";
import { Netzregister } from "./gleis/netzregister.ts";
import { setzePortalnaehe } from "./gleis/portalnaehe.ts";
import { SCHRITT_M } from "./gleis/proben.ts";
import { erzeugeStreckenferne } from "./gleis/streckenferne.ts";
import { baueStreckenkette } from "./gleis/streckenkette.ts";
import { legeStreckenlinie, type Streckenlinie } from "./gleis/streckenlinie.ts";
import { Streckenmarken } from "./gleis/streckenmarken.ts";
import { Bodenform } from "./land/bodenform.ts";
import { Flusswerk, flussBandHalb } from "./land/flusswerk.ts";
import { LANDKLASSE } from "./land/landklassen.ts";
import { Strassenraster } from "./strassen/strassenraster.ts";
import type { Weltboden, Weltgrund, Weltmodell, Weltnetz, Weltstrassen, Weltstrecke } from "./welttypen.ts";

export type * from "./welttypen.ts";

/** Proben je Streckenstück von 2000 m */
const STUECK_I = 1000;

export const baueWeltmodell = (...angaben: Parameters<typeof legeWeltmodell>): Weltmodell =>
  rechneDurch(legeWeltmodell(...angaben));

/** In Schritten, zwischen denen die Seite malen kann. */
export function* legeWeltmodell(
  gegend: Gegend | null,
  gegendSchluessel: string,
  flussBloeckeRechnen = false,
  katalog: Katalog = BAUART_NACH_NAME,
): Generator<void, Weltmodell> {
  const grund = yield* legeWeltgrund(gegend, flussBloeckeRechnen);
  return besiedle(grund, gegendSchluessel, katalog);
}

function* legeWeltgrund(gegend: Gegend | null, flussBloeckeRechnen: boolean): Generator<void, Weltgrund> {
  // Liegen die Gleise schon, ist die Linie schnell aus ihnen gelegt.
  for (const { key } of gegend?.teile ?? []) {
    holeNetzgleisform(gegend!.zuLage, key);
    yield;
  }
  const verlauf = gegend?.verlauf ?? spieldaten.verlaufDaten.abschnitte;
  const kette = baueStreckenkette(gegend?.kette ?? ERSATZKETTE, verlauf);
  const [lon0, lat0] = gegend?.nullpunkt ?? kette.punkte[0];
  const welle = gegend ? (x: number, z: number) => gegend.hoehe(x, z) : ersatzwelle;
  const linie = legeStreckenlinie(gegend, kette, gegend?.zuLage ?? ersatzebene([lon0, lat0]), welle);
  const marken = new Streckenmarken(linie.tunnel);

  const netzAn = linie.stuecke !== undefined;
  const register = new Netzregister(gegend, netzAn);
  const { x, z, h, n } = linie;
  const { tunnel, bruecke, portalNah } = marken;
  const suche = new Gleissuche({ x, z, h, n, tunnel, bruecke, portalNah }, register, netzAn);
  const fluesse = new Flusswerk(gegend, suche, flussBloeckeRechnen);
  const boden = new Bodenform(gegend, suche, register, fluesse, welle);
  const rechner = gegend && new Brueckenrechner(gegend, boden, fluesse);
  for (const { key, i0, rueck } of linie.stuecke ?? []) {
    yield;
    register.holeNetzstueck(key)?.routen.push({ i0, rueck });
  }
  yield;

  return {
    G: gegend,
    NETZ_AN: netzAn,
    KETTE: kette.kette,
    verlauf,
    VOR: kette.vor,
    NACH: kette.nach,
    rohLaengen: kette.rohLaengen,
    ROH_GESAMT: kette.rohGesamt,
    lon0,
    lat0,
    ...weltstrecke(gegend, linie, marken, rechner),
    ...weltnetz(register, marken, rechner, boden),
    ...weltboden(gegend, suche, fluesse, boden, welle),
    ...weltstrassen(new Strassenraster(gegend)),
  };
}

function weltstrecke(
  gegend: Gegend | null,
  linie: Streckenlinie,
  marken: Streckenmarken,
  rechner: Brueckenrechner | null,
): Weltstrecke {
  const { n: N, x: gx, z: gz, h: gh, meter } = linie;
  const ferne = linie.stuecke ? undefined : erzeugeStreckenferne(gx, gz);
  let werke: ReturnType<Brueckenkontext["werke"]> | undefined;
  const kontext: Brueckenkontext = {
    gx,
    gz,
    gh,
    N,
    tunnelDaten: marken.tunnelDaten,
    werke: () => (werke ??= gegend ? brueckenDerStrecke(gegend, meter.ketteZuS) : []),
  };
  return {
    ...meter,
    KEHREN_S: linie.kehren,
    GLAETTUNG: linie.glaettung,
    kurve: linie.kurve,
    LAENGE: linie.laenge,
    SCHRITT: SCHRITT_M,
    N,
    gx,
    gz,
    gh,
    zahn: linie.zahn,
    bruecke: marken.bruecke,
    tunnel: marken.tunnel,
    gleisFerne: (x, z) => (ferne ? ferne(x, z) : netzAbstand(gegend!.zuLage, x, z)),
    brueckenRechnen: (a, b) => rechner?.rechne(a, b, kontext) ?? new Uint8Array(Math.max(0, b - a)),
    setzeBruecken: (i0, neue) => marken.setzeBruecken(i0, neue),
    tunnelRechnen: (a, b) => marken.tunnelDaten.slice(a, b),
    setzeTunnel: (i0, neue) => marken.setzeTunnel(i0, neue),
    STUECK_I,
    STUECKE: Math.ceil((N + 1) / STUECK_I),
    stueckBereich: (k) => [k * STUECK_I, Math.min(N + 1, (k + 1) * STUECK_I)],
  };
}

function weltnetz(
  register: Netzregister,
  marken: Streckenmarken,
  rechner: Brueckenrechner | null,
  boden: Bodenform,
): Weltnetz {
  return {
    netzVorbereiten: (x0, z0, x1, z1, budgetMs) => register.vorbereiten(x0, z0, x1, z1, budgetMs),
    netzIn: (x0, z0, x1, z1) => register.keysIn(x0, z0, x1, z1),
    netzTrifft: (x0, z0, x1, z1) => register.trifft(x0, z0, x1, z1),
    netzStueck: (key) => register.stuecke.get(key),
    netzVerdeckt: (key) => register.netzVerdeckt(key),
    netzVerdecktInScheiben: (key) => register.netzVerdecktInScheiben(key),
    netzBoegen: (key) => register.boegenVon(key),
    boegenNah: (x, z, radius) => register.boegenNah(x, z, radius),
    bogenImWeg: (x, z, rand) => register.bogenImWeg(x, z, rand),
    bogenFluegel,
    BOGEN_HALB,
    BOGEN_STIRN,
    BOGEN_FLUEGEL,
    netzMastGesperrt: (key, versatz, radius) => register.netzMastGesperrt(key, versatz, radius),
    netzRechnen(key) {
      const stueck = register.holeNetzstueck(key);
      return stueck && rechner && rechneNetzbauwerke(stueck, register, rechner, boden);
    },
    setzeNetz(key, bruecke, tunnel, grund) {
      const stueck = register.holeNetzstueck(key);
      if (!stueck) return;
      Object.assign(stueck, { bruecke, tunnel, da: true });
      if (grund) stueck.boden = grund;
      setzePortalnaehe(tunnel, stueck.portalNah);
      marken.uebernimm(stueck);
    },
    netzPunkte: (x0, z0, x1, z1) => register.netzPunkte(x0, z0, x1, z1),
    netzZone: (x, z, radius) => register.netzZone(x, z, radius),
    netzGleise: (x0, z0, x1, z1) => register.netzGleise(x0, z0, x1, z1),
    netzEmpfang: (x0, z0, x1, z1) => register.netzEmpfang(x0, z0, x1, z1),
    netzHalte: (x0, z0, x1, z1) => register.netzHalte(x0, z0, x1, z1),
    netzEinzel: (x0, z0, x1, z1) => register.netzEinzel(x0, z0, x1, z1),
  };
}

function weltboden(
  gegend: Gegend | null,
  suche: Gleissuche,
  fluesse: Flusswerk,
  boden: Bodenform,
  welle: Weltboden["welle"],
): Weltboden {
  return {
    zweiGleiseAn: (key) => boden.zweiGleiseAn(key),
    welle,
    waldig(x, z) {
      if (!gegend) return ersatzwald(x, z);
      const klasse = gegend.klasse(x, z);
      return klasse === LANDKLASSE.wald ? 1 : klasse === LANDKLASSE.saum ? 0.7 : 0;
    },
    amGleis: (x, z) => suche.amGleis(x, z),
    glatt,
    flussBett: (x, z) => fluesse.flussBett(x, z),
    wasserLage: (x, z, hoehe) => fluesse.wasserLage(x, z, hoehe),
    flussBandHalb,
    flussBlock: (bi, bj) => fluesse.flussBlock(bi, bj),
    setzeFlussBlock: (bi, bj, block) => fluesse.setzeFlussBlock(bi, bj, block),
    flusslaeufeIn: (x0, z0, x1, z1) => fluesse.laeufeIn(x0, z0, x1, z1),
    uferSaum: (x, z) => fluesse.uferSaum(x, z),
    wasserKante: (x, z) => fluesse.wasserKante(x, z),
    flussHausFrei: (x, z) => fluesse.flussHausFrei(x, z),
    hoehe: (x, z) => boden.hoehe(x, z),
    eckenhoehe: (x, z) => boden.eckenhoehe(x, z),
    hoeheOhneDamm: (x, z) => boden.hoeheOhneDamm(x, z),
    imFluss: (x, z) => fluesse.imFluss(x, z),
  };
}

const weltstrassen = (raster: Strassenraster): Weltstrassen => ({
  STRASSEN_P: raster.STRASSEN_P,
  STRASSEN_FELD: raster.STRASSEN_FELD,
  strassenKachel: raster.strassenKachel,
  strassenRaster: raster.strassenRaster,
  strassenStand: raster.stand,
  strassenHinzu: (zuege, feld) => raster.hinzu(zuege, feld),
  strassenWeg: (nummern) => raster.weg(nummern),
  strassenIn: (i, j) => raster.inKachel(i, j),
  strasseNah: (x, z, rand) => raster.nah(x, z, rand),
});
