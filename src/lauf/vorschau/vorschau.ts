// Was vor dem Zug liegt: Steigungen, Kurven, Hindernisse, Bahnhöfe, Signale und das Gleisende.
import { zielName } from "../../zug/netz/varianten.ts";
import { haltebereich } from "../../zug/strecke/bahnsteig.ts";
import { SIGNAL_GEDULDET_M } from "../../zug/strecke/signale.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { istDynamisch, SIGNAL_SICHT_FAKTOR, type Sichtangabe, sieht } from "../../zug/strecke/streckenkunde.ts";
import { spiegleStrecke, wendeSegment } from "../strecke/spiegelstrecke.ts";
import { ersteKanteNach, holeStreckenlisten } from "../strecke/streckenlisten.ts";
import { vorschauOhneZahnstange } from "./ohneZahnstange.ts";
import {
  DANACH,
  erstelleVorschauEintrag,
  istVorschauMerkmal,
  istVorschauRelevant,
  type Stellenbeschreibung,
  setzeVorschauAchslast,
  signalort,
  type VorschauLok,
  type Vorschauzeile,
  vorschauAchslast,
} from "./vorschaueintrag.ts";
import { vergleicheVorschauEintraege } from "./vorschauordnung.ts";

/**
 * The object is shared by calls that pass no view of their own, hence frozen. With 3000 m in both
 * fields sucheVoraus looks at most 6000 m ahead, since it takes the larger of twice unbekanntM and
 * bekanntM.
 */
const VORGABE_SICHT: Sichtangabe = Object.freeze({
  unbekanntM: 3000,
  bekanntM: 3000,
  bekannt: () => false,
});

const WENDE_ZURUECK_M = 5;
const VORAUS_HOECHSTENS_M = 100_000;
/** Kürzere Segmente liegen zwischen zwei Messpunkten und zählen nicht. */
const MESSSCHRITT_M = 0.01;
/**
 * A follow-on grade may begin up to this much before the current one ends and still count as its
 * continuation.
 */
const LUECKE_M = 0.5;

/** Wo der Zug am Bahnsteig halten darf, gemessen am vorausfahrenden Ende. */
interface Haltefenster {
  zugLaengeM: number;
  rueckwaerts: boolean;
}

/** Ende des letzten Bahnsteigs am Ziel. */
export function holeZielPerronEnde(strecke: Pick<Strecke, "segmente" | "zielBahnhof" | "zielM">): number {
  const { bahnhoefe } = holeStreckenlisten(strecke);
  for (let i = bahnhoefe.length - 1; i >= 0; i--)
    if (bahnhoefe[i].name === strecke.zielBahnhof) return bahnhoefe[i].end;
  return strecke.zielM;
}

/** Bis wohin eine Fahrt führt: Ist hinten am Bahnsteig des Ziels gesperrt, hält der Zug davor. */
export function holeFahrtgrenzeM(strecke: Pick<Strecke, "segmente" | "zielBahnhof" | "zielM">): number {
  const endeM = holeZielPerronEnde(strecke);
  // Both bounds are strict. With zielM 30000 and a platform end of 30200, a barrier starting at
  // 30120 gives 30120, while one at exactly 30000 is ignored and the limit stays 30200.
  const sperre = holeStreckenlisten(strecke).sperren.find(({ start }) => start > strecke.zielM && start < endeM);
  return sperre?.start ?? endeM;
}

/** So weit voraus erscheint ein Wahrzeichen neben dem Zug; ferne ziehen langsamer vorbei. */
function rechneParallaxeM(
  { start, params }: Pick<Streckensegment, "start" | "params">,
  frontM: number,
  halbeLaengeM: number,
): number {
  // With half a train length of 100 m and parallaxe 0.5 the shift is 100 · (1 / 0.5 − 1) = 100 m,
  // so a landmark centred at 1000 with the front at 700 reads 200 m instead of 300. With parallaxe
  // 1 or none the shift is zero.
  return (params.mitte_m ?? start) - halbeLaengeM * (1 / (params.parallaxe ?? 1) - 1) - frontM;
}

/**
 * Sorts the front into before, at or past the platform. Going forward, the distance runs to the
 * start of the stopping window and then to its end; null means the front has passed that end and
 * the line disappears.
 */
function haltEintrag(
  { start, end }: Streckensegment,
  eintrag: Stellenbeschreibung,
  frontM: number,
  { zugLaengeM, rueckwaerts }: Haltefenster,
): Vorschauzeile | null {
  // A train longer than the platform cannot fit inside it, so the whole platform serves as the
  // window and the hint that a stop is possible is left out.
  const passt = zugLaengeM <= end - start;
  const { vonM, bisM } = passt ? haltebereich({ vonM: start, bisM: end }, zugLaengeM) : { vonM: start, bisM: end };
  if (rueckwaerts && frontM < start) return { ...eintrag, distanzM: start - frontM, imSegment: false };
  if (frontM < vonM) {
    if (!rueckwaerts) return { ...eintrag, distanzM: vonM - frontM, imSegment: false };
    // When reversing, the front is already at the platform here, so the line counts as under the
    // train although the window is still ahead; distanzM then runs to the window's start, not to
    // the segment's end.
    const detail = "Einfahrt · Halt erst, wenn der Zug ganz drin steht";
    return { ...eintrag, detail, distanzM: vonM - frontM, imSegment: true };
  }
  if (frontM > bisM) return null;
  const detail = passt ? "Lok am Bahnsteig · Halt möglich" : eintrag.detail;
  return { ...eintrag, detail, distanzM: bisM - frontM, imSegment: true };
}

/** Die Zeile eines Bahnhofs, auch wenn die Mannschaft ihn noch nicht sieht; null, wenn er hinter dem Zug liegt. */
export function beschreibeHalt(bahnsteig: Streckensegment, spitzeM: number, zugLaengeM: number): Vorschauzeile | null {
  const eintrag = erstelleVorschauEintrag(bahnsteig, 0);
  return eintrag && haltEintrag(bahnsteig, eintrag, spitzeM, { zugLaengeM, rueckwaerts: false });
}

/** Die Segmente an der Spitze und alles, worauf der Zug sonst noch steht. */
function segmenteAmZug(strecke: Strecke, endeM: number, frontM: number): Streckensegment[] {
  const liste = [...strecke.segmenteAnPosition(frontM)];
  // Steps from event to event between the train's rear and its front, so a short curve wholly
  // under the middle of the train is found too. Signals, stations and the like count only where
  // the front stands.
  for (let m: number | null = endeM; m !== null && m < frontM; m = strecke.naechstesEreignisPosition(m)) {
    for (const segment of strecke.segmenteAnPosition(m)) {
      if (istVorschauMerkmal(segment) && segment.start < frontM && !liste.includes(segment)) liste.push(segment);
    }
  }
  // sucheAmZug relies on this order: a grade must come up before the one that follows it, or the
  // follow-on would already have its own line when haengeFolgeAn claims it.
  return liste.sort((a, b) => a.start - b.start);
}

function gleisendeVoraus(strecke: Strecke, frontM: number, sicht: Sichtangabe): Vorschauzeile[] {
  const zeilen: Vorschauzeile[] = [];
  const ende = (distanzM: number, text: string, detail: string) =>
    zeilen.push({ art: "gleisende", text, detail, distanzM, imSegment: false });
  const sichtbar = (m: number) => m >= frontM && sieht(sicht, m - frontM, m, false);
  const wende = strecke.offeneWende(frontM - WENDE_ZURUECK_M);
  if (wende && sichtbar(wende.prellbockM)) {
    const detail = "Prellbock – halten, dann geht es andersherum weiter";
    ende(wende.prellbockM - frontM, `Wende in ${zielName(wende.bahnhof)}`, detail);
  }
  if (strecke.zielIstKopfbahnhof) {
    if (sichtbar(strecke.laengeM)) ende(strecke.laengeM - frontM, "GLEISENDE", "Prellbock - Zug muss halten");
  } else if (laeuftWeiter(strecke) && frontM > holeZielPerronEnde(strecke)) {
    const detail = "Ziel verpasst: anhalten, umsteuern, zurück an den Bahnsteig";
    // Not tested for visibility: the line appears once the front is past the destination's
    // platform end, however far away the buffer is. The distance is held at 0 when the front
    // stands beyond laengeM.
    ende(Math.max(0, strecke.laengeM - frontM), "Ausziehgleis – Prellbock", detail);
  }
  return zeilen;
}

/** Hinter dem Ziel liegt noch Gleis. */
function laeuftWeiter({ laengeM, zielM }: Strecke): boolean {
  return zielM > 0 && laengeM > zielM;
}

/** Worauf der Zug steht und was vor ihm liegt; die Funktionen darunter tragen ein, was sie finden. */
interface Suche {
  strecke: Strecke;
  schwerpunktHoeheM: number;
  frontM: number;
  endeM: number;
  halbeLaengeM: number;
  sicht: Sichtangabe;
  fenster: Haltefenster;
  zeilen: Vorschauzeile[];
  wahrzeichen: Vorschauzeile[];
  /** Anfänge der Steigungen, die schon als Fortsetzung der vorigen in deren Zeile stehen */
  angehaengt: Set<number>;
}

const beschreibe = ({ strecke, schwerpunktHoeheM }: Suche, segment: Streckensegment) =>
  erstelleVorschauEintrag(segment, schwerpunktHoeheM, strecke);

function nenneHalt(suche: Suche, segment: Streckensegment): void {
  const eintrag = beschreibe(suche, segment);
  const halt = eintrag && haltEintrag(segment, eintrag, suche.frontM, suche.fenster);
  if (halt) suche.zeilen.push(halt);
}

function nenneWahrzeichen(suche: Suche, segment: Streckensegment, eintrag: Stellenbeschreibung): void {
  const distanzM = rechneParallaxeM(segment, suche.frontM, suche.halbeLaengeM);
  if (distanzM >= 0) suche.wahrzeichen.push({ ...eintrag, distanzM, imSegment: false });
}

/** Steht der Zug in einer Steigung, sagt dieselbe Zeile, wie es danach weitergeht. */
function haengeFolgeAn(suche: Suche, segment: Streckensegment, eintrag: Stellenbeschreibung): void {
  // Looks 1 cm past the end, where the next segment applies. If a level stretch follows, nothing
  // is appended and a later grade gets its own line.
  const folge = suche.strecke
    .segmenteAnPosition(segment.end + MESSSCHRITT_M)
    .find((s) => s.type === "grade" && s.start >= segment.end - LUECKE_M && istVorschauRelevant(s));
  const naechster = folge && beschreibe(suche, folge);
  if (!naechster) return;
  // From here on sucheAmZug and sucheVoraus skip this grade, which would otherwise be listed
  // twice.
  suche.angehaengt.add(folge.start);
  // The word is dropped when the direction stays the same: "22.0 Promille · danach 26.0 Promille",
  // but "22.0 Promille · danach Steigung 10.0 Promille" when a downgrade turns into a climb.
  const wort = naechster.art === eintrag.art ? "" : `${naechster.text} `;
  eintrag.detail = `${eintrag.detail}${DANACH}${wort}${naechster.detail}`;
  if (naechster.promille && (naechster.art === "steigung" || naechster.art === "gefaelle")) {
    // abM is a distance from the front, 0 once the front is on the next grade, while endeM is a
    // position on the line.
    eintrag.danach = {
      art: naechster.art,
      promille: naechster.promille,
      abM: Math.max(0, folge.start - suche.frontM),
      endeM: folge.end,
    };
  }
}

function sucheBahnsteige(suche: Suche): void {
  const { strecke, frontM, fenster } = suche;
  for (const bahnsteig of holeStreckenlisten(strecke).bahnsteige) {
    if (bahnsteig.start > frontM) break;
    if (bahnsteig.end + fenster.zugLaengeM >= frontM) nenneHalt(suche, bahnsteig);
  }
}

function sucheAmZug(suche: Suche): void {
  const { strecke, frontM, endeM, zeilen, angehaengt } = suche;
  // Eine Spitzkehre reicht über das Gleisende auf die andere Strecke; dorthin kommt der Zug erst, wenn er abfährt.
  const wendeM = strecke.wenden.find(({ gefahren }) => !gefahren)?.prellbockM ?? strecke.laengeM;
  for (const segment of segmenteAmZug(strecke, endeM, frontM)) {
    // sucheBahnsteige has already dealt with stations, using the stopping window instead of the
    // bare segment end.
    if (segment.type === "station" || !istVorschauRelevant(segment)) continue;
    if (segment.type === "grade" && angehaengt.has(segment.start)) continue;
    const eintrag = beschreibe(suche, segment);
    if (!eintrag) continue;
    if (segment.type === "wahrzeichen") {
      nenneWahrzeichen(suche, segment, eintrag);
      continue;
    }
    if (segment.type === "grade") haengeFolgeAn(suche, segment, eintrag);
    if (segment.type === "signal" && segment.params.zeigtHalt) {
      const dahinterM = (frontM - segment.start).toFixed(0);
      eintrag.detail = `${signalort(segment.params)} · Lok ${dahinterM} m hinter dem Signal, ab ${SIGNAL_GEDULDET_M} m überfahren`;
    }
    // Grades, curves and obstacles are over only when the rear leaves them: with the rear at 800
    // and the front at 1000, a grade ending at 1000 still has 200 m to go. Other segments are
    // measured from the front.
    const abM = istVorschauMerkmal(segment) ? endeM : frontM;
    const bisM = segment.type === "obstacle" ? Math.min(segment.end, wendeM) : segment.end;
    zeilen.push({ ...eintrag, distanzM: Math.max(0, bisM - abM), imSegment: true });
  }
}

function sucheVoraus(suche: Suche): void {
  const { strecke, frontM, sicht, zeilen, angehaengt } = suche;
  const { segmente, richtungVorwaerts } = strecke;
  const zielEndeM = holeZielPerronEnde(strecke);
  // While the destination is still ahead, whatever begins beyond its platform is left out; once
  // the front has passed it, the search goes on along the remaining track.
  const nurBisZiel = laeuftWeiter(strecke) && frontM <= zielEndeM;
  const weitM = Math.min(VORAUS_HOECHSTENS_M, Math.max(2 * sicht.unbekanntM, sicht.bekanntM));
  for (let i = ersteKanteNach(segmente, "start", frontM); i < segmente.length; i++) {
    const segment = richtungVorwaerts ? segmente[i] : wendeSegment(segmente[i]);
    const { type, start, end } = segment;
    if (start - frontM > weitM || (nurBisZiel && start >= zielEndeM)) break;
    if (end - start <= MESSSCHRITT_M || !istVorschauRelevant(segment)) continue;
    if (type === "grade" && angehaengt.has(start)) continue;
    const faktor = type === "signal" ? SIGNAL_SICHT_FAKTOR : 1;
    // This only skips and does not end the loop, since visibility also depends on the type and on
    // whether the place is known: a farther segment may be visible when a nearer one is not.
    if (!sieht(sicht, start - frontM, start, istDynamisch(segment), faktor)) continue;
    if (type === "station") {
      nenneHalt(suche, segment);
      continue;
    }
    const eintrag = beschreibe(suche, segment);
    if (!eintrag) continue;
    if (type === "wahrzeichen") nenneWahrzeichen(suche, segment, eintrag);
    else zeilen.push({ ...eintrag, distanzM: start - frontM, imSegment: false });
  }
}

function durchsucheStrecke(
  strecke: Strecke,
  positionM: number,
  schwerpunktHoeheM: number,
  halbeLaengeM: number,
  sicht: Sichtangabe,
  fenster: Haltefenster,
): Vorschauzeile[] {
  const frontM = positionM + halbeLaengeM;
  const suche: Suche = {
    strecke,
    schwerpunktHoeheM,
    frontM,
    endeM: positionM - halbeLaengeM,
    halbeLaengeM,
    sicht,
    fenster,
    zeilen: gleisendeVoraus(strecke, frontM, sicht),
    wahrzeichen: [],
    angehaengt: new Set(),
  };
  // The order matters: sucheAmZug fills angehaengt, which sucheVoraus reads so as not to repeat a
  // grade.
  sucheBahnsteige(suche);
  sucheAmZug(suche);
  sucheVoraus(suche);
  const { zeilen, wahrzeichen } = suche;
  if (vorschauAchslast.nurZahnstange) {
    zeilen.push(...vorschauOhneZahnstange(strecke, frontM, fenster.zugLaengeM, sicht));
  }
  // Appended last, so that the stable sort leaves a landmark behind another line at the same
  // distance.
  zeilen.push(...wahrzeichen);
  return zeilen.sort(vergleicheVorschauEintraege);
}

/** Läuft zwanzigmal in der Sekunde. `positionM` ist die Zugmitte, `richtung` < 0 ein Zug, der zurücksetzt. */
export function baueFahrtvorschau(
  strecke: Strecke,
  positionM: number,
  schwerpunktHoeheM: number,
  halbeLaengeM = 0,
  sicht: Sichtangabe = VORGABE_SICHT,
  richtung = 1,
  zugLaengeM = 2 * halbeLaengeM,
  lok: VorschauLok = { stufe: 0, achslastT: 0 },
): Vorschauzeile[] {
  // Must come before the search, because the descriptions and the relevance test read the
  // locomotive from module state. A call without lok sets it back to the default.
  setzeVorschauAchslast(lok);
  const { laengeM, anfangM } = strecke;
  // Without a length there is nothing to mirror at, so a reversing train is then searched as if it
  // ran forward.
  if (!(richtung < 0 && laengeM > 0)) {
    const fenster = { zugLaengeM, rueckwaerts: false };
    return durchsucheStrecke(strecke, positionM, schwerpunktHoeheM, halbeLaengeM, sicht, fenster);
  }
  // The mirrored line lets the forward search serve a reversing train: on 30000 m a centre at
  // 12000 becomes 18000, and with half a length of 100 the front at 18100 stands for 11900.
  // bekannt gets its positions turned back, since the caller counts them on the unmirrored line.
  const zeilen = durchsucheStrecke(
    spiegleStrecke(strecke),
    laengeM - positionM,
    schwerpunktHoeheM,
    halbeLaengeM,
    { ...sicht, bekannt: (m) => sicht.bekannt(laengeM - m) },
    { zugLaengeM, rueckwaerts: true },
  );
  const bisAnfangM = positionM - halbeLaengeM - anfangM;
  if (bisAnfangM < 0 || !sieht(sicht, bisAnfangM, anfangM, false)) return zeilen;
  const detail = "Dahinter kein Gleis – vorher halten";
  zeilen.push({ art: "gleisende", text: "Streckenanfang", detail, distanzM: bisAnfangM, imSegment: false });
  // The last line was added after the search had sorted, so the order has to be restored.
  return zeilen.sort(vergleicheVorschauEintraege);
}
