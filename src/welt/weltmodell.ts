// Das Weltmodell einer Gegend: wo das Gleis liegt, wie hoch der Boden steht, wo Wasser, Brücken und Tunnel sind.
// Jeder Faden baut sein eigenes aus derselben Gegend; alle stimmen Probe für Probe überein.
import { BAUART_NACH_NAME } from "../bauten/katalog/bauarten.ts";
import { spieldaten } from "../zug/daten/spieldaten";
import type { Katalog } from "./bebauung/bautafel";
import { besiedle } from "./bebauung/besiedlung";
import type { Gegend } from "./gegend/gegend";
import type { Projektion, Punkt } from "./gegend/projektion";
import { glatt } from "./glatt";
import { type Bauwerksspanne, type Brueckenkontext, Brueckenrechner, spanneUm } from "./gleis/bauwerkslage";
import { BOGEN_FLUEGEL, BOGEN_HALB, BOGEN_STIRN, bogenFluegel, istUeberBahn } from "./gleis/boegen";
import { Gleissuche, type Suchstrecke } from "./gleis/gleissuche";
import { istHochbahn, legeHochbahn } from "./gleis/hochbahn";
import { gelaendemittel, legeProfil } from "./gleis/hoehenprofil";
import { baueKettenlinie } from "./gleis/kettenlinie";
import { type Kettentafel, uebersetze } from "./gleis/kettentafel";
import { holeAbschnitt, netzAbstand } from "./gleis/netzindex";
import { baueNetzlinie } from "./gleis/netzlinie";
import { Netzregister } from "./gleis/netzregister";
import { setzePortalnaehe } from "./gleis/portalnaehe";
import { loeseSchleifen } from "./gleis/schleifen";
import { erzeugeStreckenferne } from "./gleis/streckenferne";
import { baueStreckenkette } from "./gleis/streckenkette";
import { trenneTunnelVonBruecken } from "./gleis/tunnelenden";
import { Bodenform, MAUER_Q, UFERMAUER_M, zweiGleiseAn } from "./land/bodenform";
import { Flusswerk, flussBandHalb } from "./land/flusswerk";
import { Strassenraster } from "./strassen/strassenraster";
import type { Netzrechnung, Netzstueck, Weltgrund, Weltmodell } from "./welttypen";

export type * from "./welttypen";

/** Abstand der Proben in m */
const SCHRITT = 2;
/** Proben je Streckenstück von 2000 m */
const STUECK_I = 1000;

const ERSATZKETTE = ["Basel SBB", "Abzweig Basel SBB Ost", "Muttenz", "Liestal"];
const PORTAL_RAND = 26;

/** Land ohne Daten: sanfte Wellen. */
const ersatzwelle = (x: number, z: number) =>
  14 * Math.sin(x / 730 + 0.3) * Math.cos(z / 610) +
  6 * Math.sin((0.8 * x + 0.6 * z) / 240) +
  2.5 * Math.sin((-0.5 * x + z) / 95) * Math.cos(x / 130);

const ersatzwald = (x: number, z: number) =>
  Math.sin(x / 410) * Math.sin(z / 330 + 1.7) + 0.6 * Math.sin((x + z) / 170);

function ersatzebene([lon0, lat0]: readonly [number, number]): Projektion {
  const jeLaenge = 111320 * Math.cos((lat0 * Math.PI) / 180);
  return (laenge, breite) => [(laenge - lon0) * jeLaenge, -(breite - lat0) * 110540];
}

/** Bauwerke der Streckenabschnitte mit ihrem Kettenmeter. */
function* streckenbauwerke({ strecke }: Gegend) {
  let anfang = 0;
  for (const { laenge, bauwerke } of strecke) {
    for (const bauwerk of bauwerke) yield { bauwerk, m: anfang + bauwerk.bei_m };
    anfang += laenge;
  }
}

export function baueWeltmodell(
  gegend: Gegend | null,
  gegendSchluessel: string,
  flussBloeckeRechnen = false,
  katalog: Katalog = BAUART_NACH_NAME,
): Weltmodell {
  return besiedle(baueWeltgrund(gegend, flussBloeckeRechnen), gegendSchluessel, katalog);
}

function baueWeltgrund(gegend: Gegend | null, flussBloeckeRechnen: boolean): Weltgrund {
  const KETTE = gegend?.kette ?? ERSATZKETTE;
  const verlauf = gegend?.verlauf ?? spieldaten.verlaufDaten.abschnitte;
  const { vor, nach, punkte, enden, rohLaengen } = baueStreckenkette(KETTE, verlauf);
  const ROH_GESAMT = rohLaengen.reduce((summe, laenge) => summe + laenge, 0);
  const roh = ROH_GESAMT || 1;
  const [lon0, lat0] = gegend?.nullpunkt ?? punkte[0];
  const zuLage = gegend?.zuLage ?? ersatzebene([lon0, lat0]);
  const netzlinie = gegend?.teile?.length ? baueNetzlinie(gegend) : undefined;
  const NETZ_AN = !!netzlinie;
  const hatStrecke = !!gegend && gegend.strecke.length > 0;

  const kettenlinie = netzlinie
    ? undefined
    : baueKettenlinie(
        punkte.map(([laenge, breite]): Punkt => zuLage(laenge, breite)),
        enden,
        !hatStrecke,
      );
  const N = netzlinie?.n ?? kettenlinie!.n;
  const LAENGE = netzlinie ? SCHRITT * N : kettenlinie!.laenge;
  const gx = netzlinie?.x ?? kettenlinie!.x;
  const gz = netzlinie?.z ?? kettenlinie!.z;
  const zahn = netzlinie?.zahn ?? new Uint8Array(N + 1);

  // Grenzen der Kette auf der Linie
  const ersteRoh = vor === null ? 0 : rohLaengen[0];
  const letzteRoh = nach === null ? 0 : rohLaengen[rohLaengen.length - 1];
  const tafel: Kettentafel = netzlinie?.grenzen ?? { s: [], m: [] };
  if (!netzlinie) {
    let rohM = ersteRoh;
    let ketteM = 0;
    for (let k = 0; k < KETTE.length; k++) {
      tafel.s.push((rohM / roh) * LAENGE);
      tafel.m.push(ketteM);
      const laenge = rohLaengen[k + (vor === null ? 0 : 1)] ?? 0;
      rohM += laenge;
      ketteM += gegend?.strecke[k]?.laenge ?? laenge;
    }
  }
  const ketteZuS = (m: number) => uebersetze(tafel.m, tafel.s, m);
  const sZuKette = (s: number) => uebersetze(tafel.s, tafel.m, s);
  const halte = gegend?.halteM;
  const HALTE_S = netzlinie && halte?.length ? halte.map((m) => ketteZuS(m - halte[0])) : null;
  const S0 = HALTE_S?.[0] ?? (ersteRoh / roh) * LAENGE;
  const S1 = HALTE_S?.[HALTE_S.length - 1] ?? LAENGE - (letzteRoh / roh) * LAENGE;
  const spielZuS = (p: number) => (hatStrecke ? ketteZuS(p - (gegend.anfangM ?? 0)) : S0 + p);

  const welle = gegend ? (x: number, z: number) => gegend.hoehe(x, z) : ersatzwelle;
  const bruecke = new Uint8Array(N + 1);
  const tunnel = new Uint8Array(N + 1);
  const vollstaendig = hatStrecke && gegend.strecke.length === KETTE.length - 1;
  const probe = (m: number) => Math.min(N, Math.max(0, Math.round(ketteZuS(m) / SCHRITT)));
  if (netzlinie) for (let i = 0; i <= N; i++) tunnel[i] = netzlinie.tunnel[i] ? 1 : 0;
  else if (vollstaendig) {
    for (const { bauwerk, m } of streckenbauwerke(gegend)) {
      const { art, laenge_m = 0 } = bauwerk;
      if ((art === "tunnel" || art === "galerie") && laenge_m > 0) tunnel.fill(1, probe(m - laenge_m), probe(m) + 1);
    }
  }
  const tunnelDaten = tunnel.slice();
  const portalNah = new Uint8Array(N + 1);
  setzePortalnaehe(tunnel, portalNah);

  const profil = { gx, gz, N, S0, S1, ketteZuS, sZuKette };
  let gh = netzlinie?.h ?? gelaendemittel(profil, welle, gegend?.hoeheAnfang);
  if (!netzlinie && vollstaendig) gh = legeProfil(gegend, profil, gh, tunnel, zahn);

  const linie: Suchstrecke = { x: gx, z: gz, h: gh, n: N, tunnel, bruecke, portalNah };
  const register = new Netzregister(gegend, NETZ_AN);
  const suche = new Gleissuche(linie, register, NETZ_AN);
  const fluesse = new Flusswerk(gegend, suche, flussBloeckeRechnen);
  const boden = new Bodenform(gegend, suche, register, fluesse, welle, NETZ_AN);
  const rechner = gegend && new Brueckenrechner(gegend, boden, fluesse);
  for (const { key, i0, rueck } of netzlinie?.stuecke ?? []) register.holeNetzstueck(key)?.routen.push({ i0, rueck });

  let werke: Bauwerksspanne[] | undefined;
  const streckenkontext: Brueckenkontext = {
    gx,
    gz,
    gh,
    N,
    tunnelDaten,
    werke() {
      werke ??= [...(gegend ? streckenbauwerke(gegend) : [])]
        .filter(({ bauwerk }) => bauwerk.art === "bruecke")
        .map(({ bauwerk, m }) => spanneUm(ketteZuS(m), bauwerk));
      return werke;
    },
  };

  function setzeTunnel(i0: number, marken: Uint8Array): void {
    tunnel.set(marken.subarray(0, Math.max(0, N + 1 - i0)), i0);
    setzePortalnaehe(tunnel, portalNah, i0 - PORTAL_RAND, i0 + marken.length + PORTAL_RAND);
  }

  /** Die Brücken, die die Daten auf einem Netzstück nennen; über der Bahn steht dort schon ein Bogen. */
  function stueckwerke({ key, g }: Netzstueck): Bauwerksspanne[] {
    const boegen = register.boegenVon(key).filter(({ oben }) => oben === key);
    const spannen: Bauwerksspanne[] = [];
    for (const bauwerk of holeAbschnitt(key)?.bauwerke ?? []) {
      if (bauwerk.art !== "bruecke") continue;
      const mitteM = (bauwerk.bei_m / g.spielLaenge) * g.n * SCHRITT;
      const spanne = spanneUm(mitteM, bauwerk);
      const naheM = (spanne.hi - spanne.lo) / 2 + 40;
      if (istUeberBahn(bauwerk) && boegen.some(({ jo }) => Math.abs(jo * SCHRITT - mitteM) <= naheM)) continue;
      spannen.push(spanne);
    }
    return spannen;
  }

  function netzRechnen(key: string): Netzrechnung | null {
    const stueck = register.holeNetzstueck(key);
    if (!stueck || !rechner) return null;
    const { g } = stueck;
    const tunnelmarken = Uint8Array.from(g.tunnel, (art) => (art ? 1 : 0));
    const spannen = stueckwerke(stueck);
    const marken = rechner.rechne(0, g.n + 1, {
      gx: g.x,
      gz: g.z,
      gh: g.h,
      N: g.n,
      tunnelDaten: tunnelmarken,
      werke: () => spannen,
    });
    trenneTunnelVonBruecken(tunnelmarken, marken);
    const hub = (k: number) => g.h[k] - boden.hoeheOhneDamm(g.x[k], g.z[k]);
    loeseSchleifen(g, tunnelmarken, marken, hub);
    if (istHochbahn(key)) legeHochbahn(g, marken, hub);
    for (const { oben, jo, sin } of register.boegenVon(key)) {
      if (oben !== key) continue;
      const halb = Math.ceil((BOGEN_HALB + BOGEN_FLUEGEL) / Math.max(0.2, sin) / 2) + 1;
      marken.fill(2, Math.max(0, jo - halb), Math.min(g.n, jo + 1 + halb) + 1);
    }
    const unter = new Float32Array(g.n + 1).fill(Number.NaN);
    marken.forEach((marke, k) => {
      if (marke) unter[k] = boden.hoeheOhneDamm(g.x[k], g.z[k]);
    });
    return { bruecke: marken, tunnel: tunnelmarken, boden: unter };
  }

  function setzeNetz(key: string, brueckenmarken: Uint8Array, tunnelmarken: Uint8Array, unter?: Float32Array): void {
    const stueck = register.holeNetzstueck(key);
    if (!stueck) return;
    stueck.bruecke = brueckenmarken;
    stueck.tunnel = tunnelmarken;
    if (unter) stueck.boden = unter;
    stueck.da = true;
    setzePortalnaehe(tunnelmarken, stueck.portalNah);
    const { n } = stueck.g;
    for (const { i0, rueck } of stueck.routen) {
      for (let k = 0; k <= n; k++) {
        const i = rueck ? i0 + n - k : i0 + k;
        if (i < 0 || i > N) continue;
        bruecke[i] = brueckenmarken[k];
        tunnel[i] = tunnelmarken[k];
      }
      setzePortalnaehe(tunnel, portalNah, i0 - PORTAL_RAND, i0 + n + PORTAL_RAND);
    }
  }

  const streckenferne = NETZ_AN ? undefined : erzeugeStreckenferne(gx, gz);
  const strassen = new Strassenraster(gegend);

  return {
    NETZ_AN,
    UFERMAUER_M,
    zweiGleiseAn,
    stuetzLage: (x, z) => boden.stuetzLage(x, z),
    MAUER_Q,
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
    netzRechnen,
    setzeNetz,
    netzPunkte: (x0, z0, x1, z1) => register.netzPunkte(x0, z0, x1, z1),
    netzZone: (x, z, radius) => register.netzZone(x, z, radius),
    netzGleise: (x0, z0, x1, z1) => register.netzGleise(x0, z0, x1, z1),
    netzEmpfang: (x0, z0, x1, z1) => register.netzEmpfang(x0, z0, x1, z1),
    netzHalte: (x0, z0, x1, z1) => register.netzHalte(x0, z0, x1, z1),
    netzEinzel: (x0, z0, x1, z1) => register.netzEinzel(x0, z0, x1, z1),
    HALTE_S,
    KEHREN_S: netzlinie?.kehren ?? kettenlinie!.kehren,
    spielZuS,
    ketteZuS,
    sZuKette,
    bruecke,
    tunnel,
    KETTE,
    verlauf,
    VOR: vor,
    NACH: nach,
    rohLaengen,
    lon0,
    lat0,
    GLAETTUNG: kettenlinie?.glaettung ?? { runden: 0, halbmesser: Infinity },
    kurve: kettenlinie?.kurve,
    LAENGE,
    SCHRITT,
    N,
    gx,
    gz,
    gh,
    ROH_GESAMT,
    S0,
    S1,
    zahn,
    welle,
    waldig(x, z) {
      if (!gegend) return ersatzwald(x, z);
      const klasse = gegend.klasse(x, z);
      return klasse === 2 ? 1 : klasse === 3 ? 0.7 : 0;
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
    hoeheOhneDamm: (x, z) => boden.hoeheOhneDamm(x, z),
    imFluss: (x, z) => fluesse.imFluss(x, z),
    gleisFerne: (x, z) => (streckenferne ? streckenferne(x, z) : netzAbstand(gegend!.zuLage, x, z)),
    brueckenRechnen: (a, b) => rechner?.rechne(a, b, streckenkontext) ?? new Uint8Array(Math.max(0, b - a)),
    setzeBruecken: (i0, marken) => bruecke.set(marken.subarray(0, Math.max(0, N + 1 - i0)), i0),
    tunnelRechnen: (a, b) => tunnelDaten.slice(a, b),
    setzeTunnel,
    STUECK_I,
    STUECKE: Math.ceil((N + 1) / STUECK_I),
    stueckBereich: (k) => [k * STUECK_I, Math.min(N + 1, (k + 1) * STUECK_I)],
    STRASSEN_P: strassen.STRASSEN_P,
    strassenKachel: strassen.strassenKachel,
    strassenRaster: strassen.strassenRaster,
    strassenStand: strassen.stand,
    strassenHinzu: (zuege) => strassen.hinzu(zuege),
    strassenWeg: (nummern) => strassen.weg(nummern),
    strassenIn: (i, j) => strassen.inKachel(i, j),
    strasseNah: (x, z, rand) => strassen.nah(x, z, rand),
    G: gegend,
  };
}
