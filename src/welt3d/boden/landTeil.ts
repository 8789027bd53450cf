// Das Land als Teil der Welt: Worker, Grundplan, Boden, Straßen und der Ring der Bäume und Häuser um die Kamera, dazu
// das Spiegelbild im Wasser.
import { Vector3 } from "three";
import type { Gegend } from "../../welt/gegend/gegend.ts";
import type { Weltstart } from "../../welt/gegend/weltlader.ts";
import { gelegteNetzgleise } from "../../welt/gleis/netzgleis.ts";
import type { Kacheloptionen } from "../../welt/kachel/kacheldaten.ts";
import type { Landkachel } from "../../welt/land/landkachel.ts";
import type { Weltmodell } from "../../welt/weltmodell.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { Bauzeit, beginneBauzeit } from "../bauzeit.ts";
import { bildstand } from "../bilder/bildtafel.ts";
import { bildplaene } from "../bilder/liste/bildliste.ts";
import { kamera, ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { ERSTES_BILD_M, nurNahes } from "../erstesBild.ts";
import { fensterFuer } from "../fahrt/fahrtfenster.ts";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import { zugfahrt } from "../fahrt/zuglage.ts";
import { zugort } from "../fahrt/zugort.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { zugkamera } from "../kamera/kameraTeil.ts";
import { gibAuf, meldeFehler } from "../post.ts";
import { schneestand } from "../schnee/schneestand.ts";
import { fenster, seitenlage } from "../seitenlage.ts";
import { spielModus } from "../seitenparameter.ts";
import { Strassenbau } from "../strassen/strassenbau.ts";
import { zaunGruppe } from "../strassen/zaeune.ts";
import { aktiveStufe, sichtRadius, stufeMalen } from "../stufen.ts";
import { spielLage, type Takt, takt } from "../takt.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Ladestand, Weltteil } from "../weltteil.ts";
import { Arbeiterschaft } from "./arbeiter.ts";
import { type Blick, kastenImBild } from "./blickfeld.ts";
import { zeigeBeideSeiten } from "./bodenstoff.ts";
import {
  dreheGewanne,
  leereFlurkarte,
  pflegeFlurkarte,
  richteGewanneNeu,
  trageBlockEin,
  trageNadelnEin,
} from "./flurkarte.ts";
import { gebauteKacheln } from "./gebauteKacheln.ts";
import { Grundplan, NACHLADEN_M } from "./grundplan.ts";
import { ERSTE_WEITEN, weitenFuer } from "./grundweiten.ts";
import { stelleJahreszeit } from "./jahresfarben.ts";
import { Kachelring, RING_NAH_M } from "./kachelring.ts";
import { Kachelverwalter } from "./kachelverwalter.ts";
import type { AmGleis } from "./kachelwahl.ts";
import { type Landvorrat, merkeLandvorrat, oeffneLandvorrat } from "./landvorrat.ts";
import { loescheSpiegelbild, maleSpiegelbild } from "./spiegel.ts";

const PLAN_MS = 300;
/** So schnell folgt ein Bild dem nächsten, wenn nichts stockt. */
const FLUESSIG_S = 0.045;
/** Auch beim Laden kommen die Worker zwischendurch zu Wort, sonst warten sie auf neue Aufträge. */
const LADEZEIT_MS = 12;
const NETZSCHEIBE_MS = 2;
const SCHEIBENPAUSE_MS = 16;
/** Fehlt dann noch Land, war der Vorrat lückenhaft. */
const OHNE_WORKER_MS = 3000;
/** Danach genügt im Spiel das Land gleich um das Auge. */
const LADEN_HOECHST_MS = 12_000;
const GENAUER_BODEN_M = Math.min(sichtRadius, 3500);
const KLEINES_BIS_M = { voll: 600, handy: 250, spar: 140 }[aktiveStufe];
const STRASSEN_BIS_M = Math.min(sichtRadius, stufeMalen.gleisM);

const WEITEN = weitenFuer(Math.max(stufeMalen.feinheit * 1600, stufeMalen.gleisM, GENAUER_BODEN_M), sichtRadius);

let arbeiter: Arbeiterschaft;
let grund: Grundplan;
let kacheln: Kachelverwalter;
let ring: Kachelring;
const strassen = new Strassenbau(STRASSEN_BIS_M);
let planMs = 0;
/** wann zum ersten Mal alles Land stand */
let geladenMs = 0;
let wasserhoehe = Number.NaN;
const richtung = new Vector3();

const kachelzeit = new Bauzeit({ inFahrt: 0.5, beimLadenMs: LADEZEIT_MS });
const strassenzeit = new Bauzeit({ inFahrt: 0.5, beimLadenMs: LADEZEIT_MS });

/** Ob der Boden unter einem Abschnitt der Bahn steht. */
export const grundSteht = (key: string | null, x: number, z: number): boolean =>
  (key === null || grund.stueckDa(key)) && grund.bereit(x - 260, z - 260, x + 260, z + 260);

const kacheloptionen = (): Kacheloptionen => ({
  jahreszeit: jahresstand.jahreszeit,
  tag: jahresstand.jahresTag,
  schneegrenzeM: schneestand.weidegrenzeM,
  dreh: 1,
  dichte: stufeMalen.dichte,
});

/** Freie Worker warten nicht auf das nächste Bild. Was nah am Zug steht, geht dem fernen Boden vor. */
function beliefere(jetztMs: number): void {
  ring.beliefere(jetztMs, nurNahes() ? ERSTES_BILD_M : RING_NAH_M);
  kacheln.beliefere(jetztMs);
  if (!nurNahes()) ring.beliefere(jetztMs, Infinity);
}

function stelleArbeiterEin(): void {
  const kerne = navigator.hardwareConcurrency || 4;
  arbeiter = new Arbeiterschaft(Math.max(1, Math.min(stufeMalen.kachelWorker, kerne - 2)), {
    antwort(antwort) {
      const jetzt = performance.now();
      grund.nimm(antwort, jetzt);
      kacheln.nimm(antwort);
      ring.nimm(antwort);
      beliefere(jetzt);
    },
    bekanntes: () => [ring.bildernachricht(), ...grund.bekanntes()],
    verloren(kachel) {
      kacheln.verloren(kachel, performance.now());
      ring.verloren(kachel, performance.now());
    },
    fehler(text, endgueltig) {
      meldeFehler(text, endgueltig ? "fehler" : "warnung");
      if (endgueltig) gibAuf(text);
    },
  });
  grund = new Grundplan(arbeiter, {
    gelaende() {
      richteGewanneNeu();
      // Erst mit dem Gelände weiß die Kamera, welche Seite die Aussicht hat.
      if (!takt.weltBereit) zugkamera.springe();
    },
    block: trageBlockEin,
    feld(feld) {
      ring.neueStrassen(feld.strassen);
      strassen.neueStrassen(feld.strassen);
      dreheGewanne(feld.strassen);
    },
  });
  ring = new Kachelring(
    { radiusM: sichtRadius, kleinM: KLEINES_BIS_M, optionen: kacheloptionen, neu: trageNadelnEin },
    arbeiter,
    grund,
  );
  leereFlurkarte();
}

/**
 * Ehe das neue Modell gilt, kennt es um den Zug Gelände, Netzstücke und Grund: Sonst klappte der Hang vor ihm erst danach
 * auf, und was gerade entsteht, läge falsch.
 */
async function bereiteVor(modell: Weltmodell, posM: number): Promise<void> {
  const [x, z] = zugort(modell, posM);
  const m = WEITEN.bloecke;
  const land = m + NACHLADEN_M;
  await modell.G?.vorbereiten(x - land, z - land, x + land, z + land);
  do await new Promise((weiter) => setTimeout(weiter, SCHEIBENPAUSE_MS));
  while (modell.netzVorbereiten(x - m, z - m, x + m, z + m, NETZSCHEIBE_MS) > 0);
  await rechneInScheiben(grund.lehre(modell));
}

/** Womit eine Seite beginnen kann, die den Zug hier vorfindet. */
function packeVorrat(schluessel: string, gegend: Gegend, posM: number, boden: Landkachel[]): Landvorrat {
  const [x, z] = zugort(weltModell3d, posM);
  const m = ERSTE_WEITEN.bloecke;
  const keys = new Set([
    ...weltModell3d.netzIn(x - m, z - m, x + m, z + m),
    ...(gegend.teile ?? []).map(({ key }) => key),
  ]);
  const gleise = [...gelegteNetzgleise(gegend.zuLage)].filter(([key]) => keys.has(key));
  const kacheln = ring.kachelnBis(ERSTES_BILD_M);
  return { schluessel, gleise, grund: grund.vorrat(x, z, ERSTE_WEITEN), bilder: bildplaene(), kacheln, boden };
}

/** Der Spieler hat ein Gleis gelegt oder verloren: Nur an ihm entsteht das Land neu. */
function legeGleis(neubauten: Gleiswechsel, start: Weltstart): void {
  grund.erneuere(neubauten);
  arbeiter.wechsle(start);
  for (const bau of [ring, strassen, kacheln]) bau.neuesGleis(neubauten);
}

let gemerkter = { ort: "", mitBoden: false };

const amGleis: AmGleis = (x0, z0, x1, z1) => weltModell3d.netzTrifft(x0, z0, x1, z1);

/** Steht der Zug oder geht der Spieler, bleibt das Land dieses Ortes für den nächsten Besuch. */
function merkeOrt(): void {
  const { strecke, pos, welt } = spielLage;
  const steht = takt.weltBereit && !takt.wechselt && ring.stehtBisM === Infinity && !bildstand.bilderNeuVermessen;
  if (!spielModus || !steht || !gegendDaten || !strecke || pos === undefined) return;
  if (ring.wirdErneuert || grund.erneuert(...zugort(weltModell3d, pos), ERSTE_WEITEN)) return;
  const { schluessel } = fensterFuer({ strecke, pos, welt });
  const bekannt = schluessel === gemerkter.ort;
  if (bekannt && gemerkter.mitBoden) return;
  const boden = kacheln.sammleErstesBild(jetzigerBlick(), amGleis, performance.now());
  // Fehlt noch Boden, ist das Übrige schon gemerkt: Vielleicht geht der Spieler gleich.
  if (bekannt && !boden) return;
  gemerkter = { ort: schluessel, mitBoden: !!boden };
  void merkeLandvorrat(packeVorrat(schluessel, gegendDaten, pos, boden ?? []));
  if (boden) kacheln.vergissSammlung();
}

function jetzigerBlick(): Blick {
  const neigung = Math.abs(kamera.getWorldDirection(richtung).y);
  richtung.setY(0).normalize();
  // Wer steil hinabsieht, hat nach allen Seiten Land im Bild.
  const halb = Math.atan(Math.tan((kamera.fov * Math.PI) / 360) * kamera.aspect) + neigung ** 2 * Math.PI;
  return { x: kamera.position.x, z: kamera.position.z, vx: richtung.x, vz: richtung.z, halb };
}

let letzterBlick: Blick | undefined;

/** Mit dem Land des letzten Besuchs haben die Worker bis zum ersten Bild nichts zu tun und nähmen ihm nur Zeit. */
const reichtVorerst = (vorrat?: Landvorrat | null) => !!vorrat && vorrat.kacheln.length > 0 && vorrat.boden.length > 0;

let ersterPlanMs = 0;

function planeGrund(auge: Blick, jetztMs: number): void {
  ersterPlanMs ||= jetztMs;
  if (takt.zeigt || jetztMs - ersterPlanMs > OHNE_WORKER_MS) arbeiter.beginneArbeit();
  arbeiter.pruefeFristen(jetztMs);
  const zuerst = nurNahes() && kastenImBild(auge, ERSTES_BILD_M, KACHEL_M);
  grund.plane(
    auge,
    zuerst ? { ...ERSTE_WEITEN, zuerst } : WEITEN,
    jetztMs,
    takt.weltBereit ? NETZSCHEIBE_MS : LADEZEIT_MS,
  );
}

function planeRing(auge: Blick, jetztMs: number): void {
  ring.plane(auge, jetztMs);
  beliefere(jetztMs);
  if (!takt.weltBereit) ring.nenneNaheBilder(auge);
}

function planeFlur(auge: Blick): void {
  strassen.plane(auge, grund);
  pflegeFlurkarte(auge, !takt.weltBereit);
  stelleJahreszeit(jahresstand.jahreszeit);
  if (zugfahrt.tempoMs === 0) merkeOrt();
  else kacheln.vergissSammlung();
  if (stufeMalen.spiegelung) wasserhoehe = kacheln.wasserhoehe(auge);
}

const PLANSCHRITTE: readonly ((auge: Blick, jetztMs: number) => void)[] = [
  planeGrund,
  (auge, jetztMs) => kacheln.plane(auge, amGleis, jetztMs),
  planeRing,
  planeFlur,
];
let planschritt = 0;

/**
 * In Fahrt je Bild ein Schritt: Zusammen hielten sie es auf. Beim Laden, und wo Bilder selten kommen, alle auf einmal:
 * Sonst käme das Land zu spät.
 */
function planeKacheln({ ms, dtLang, weltBereit }: Takt): void {
  const einzeln = weltBereit && dtLang < FLUESSIG_S;
  if (planschritt === 0) {
    kamera.getWorldDirection(richtung).setY(0).normalize();
    const geschwenkt = !letzterBlick || letzterBlick.vx * richtung.x + letzterBlick.vz * richtung.z < 0.998;
    // Solange Land ankommt, öfter: dann wechseln je Bild nur wenige Kacheln.
    const pauseMs = !weltBereit ? 30 : kacheln.anteil === 1 && !geschwenkt ? PLAN_MS : PLAN_MS / 9;
    if (ms - planMs < pauseMs) return;
    planMs = ms;
    letzterBlick = jetzigerBlick();
  }
  do {
    PLANSCHRITTE[planschritt](letzterBlick!, performance.now());
    planschritt = (planschritt + 1) % PLANSCHRITTE.length;
  } while (planschritt > 0 && !einzeln);
}

function ladestand(seitMs: number): Ladestand {
  const text = "Landschaft wird gebaut";
  const bebautM = Math.min(ring.stehtBisM, strassen.stehtBisM);
  if (!nurNahes()) {
    const fertig = kacheln.nahDa && Math.min(kacheln.blickBisM, bebautM) === Infinity;
    return { anteil: (kacheln.anteil + ring.anteil) / 2, fertig, text };
  }
  const [bodenM, ringM] = seitMs < LADEN_HOECHST_MS ? [Infinity, ERSTES_BILD_M] : [ERSTES_BILD_M, KACHEL_M];
  const fertig = kacheln.blickBisM >= bodenM && bebautM >= ringM;
  return { anteil: (kacheln.anteil + Math.min(1, bebautM / ringM)) / 2, fertig, text };
}

function spiegele(): void {
  if (Number.isNaN(wasserhoehe)) loescheSpiegelbild();
  else {
    kacheln.waehleFuer(kamera, wasserhoehe);
    zeigeBeideSeiten(true);
    maleSpiegelbild(renderer, szene, kamera, wasserhoehe, ohneSpiegelbild);
    zeigeBeideSeiten(false);
  }
  kacheln.waehleFuer(kamera);
}

export const landTeil: Weltteil = {
  name: "Land",
  unverzichtbar: true,
  vorab() {
    stelleArbeiterEin();
    void oeffneLandvorrat().then((vorrat) => reichtVorerst(vorrat) || arbeiter.beginneArbeit());
  },
  starte() {
    fenster.addEventListener("visibilitychange", () => seitenlage.verdeckt && merkeOrt());
    kacheln = new Kachelverwalter(stufeMalen, arbeiter, grund, GENAUER_BODEN_M);
    szene.add(kacheln.netz.fein.mesh, kacheln.netz.grob.mesh, strassen.gruppe, zaunGruppe);
    ohneSpiegelbild.push(strassen.gruppe, zaunGruppe);
  },
  erwarte: (start) => arbeiter.beginne(start),
  bereiteVor,
  wechsle({ start, vorrat, neubauten }) {
    planschritt = 0;
    if (!reichtVorerst(vorrat)) arbeiter.beginneArbeit();
    grund.uebertrage();
    if (neubauten) legeGleis(neubauten, start);
    if (vorrat) {
      for (const nachricht of vorrat.grund) grund.nimm(nachricht, performance.now());
      ring.uebernimm(vorrat.kacheln);
      kacheln.uebernimmVorrat(vorrat.boden);
    }
    // Nur vor dem allerersten Plan: Später steht der Zug vielleicht schon auf einer anderen Strecke.
    if (!letzterBlick) grund.bestelleVor(...zugort(weltModell3d, spielLage.pos ?? 0), performance.now());
  },
  schritte: {
    grund() {
      kachelzeit.nutze(() => kacheln.uebernimm() || ring.baue());
      if (geladenMs === 0 && !nurNahes() && ring.ruht && kacheln.anteil === 1) geladenMs = performance.now();
    },
    strassen() {
      if (!nurNahes() || strassen.stehtBisM < ERSTES_BILD_M) strassenzeit.nutze(() => strassen.baue());
    },
    kacheln(jetzt) {
      beginneBauzeit(jetzt.dtLang, performance.now() - jetzt.ms);
      planeKacheln(jetzt);
    },
    spiegel: spiegele,
  },
  laden: { kacheln: ladestand },
  stand: () => ({
    anteil: kacheln.anteil,
    ...kacheln.zahlen,
    ...ring.zahlen,
    ...arbeiter.zahlen,
    ...grund.zahlen,
    geladenMs,
    ringBisM: ring.stehtBisM,
  }),
  einblick: { gebauteKacheln },
};
