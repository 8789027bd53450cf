// Masten und Draht aus einem früheren Netz kommen an das Gleis, das heute an ihrer Stelle liegt. Was dort keinen Platz
// findet, geht zurück ins Depot.

import { drahttrommeln, MASTEN_JE_STELLE } from "../../zug/bau/elektrobau.ts";
import { elektroStrecke, legeMastplan, type Mastplan, mastfelder } from "../../zug/bau/mastplan.ts";
import { FrueheresNetz, type Gleisstelle } from "../../zug/netz/frueheresNetz.ts";
import { datenSchluessel } from "../../zug/netz/netz.ts";
import type { Wegschritt } from "../../zug/netz/netzgraph.ts";
import { findePfad } from "../../zug/netz/pfade.ts";
import { istBahnhof, paarSchluessel } from "../../zug/netz/schluessel.ts";
import { streckenAb } from "../../zug/netz/streckenab.ts";
import {
  bereicheLesen,
  bereicheSchreiben,
  ELEKTRIFIZIERUNG,
  ELEKTRISCH,
  ELEKTROBAU,
  ELEKTROBAU_NEU,
} from "../../zug/netz/weltmarken.ts";
import type { Gesellschaftsbau, Spielzustand } from "../../zug/spielzustand.ts";
import type { Baurueckgabe } from "./baurueckgabe.ts";
import { ohneDoppelte } from "./lesehilfen.ts";
import { naechsteStelle } from "./naechsteStelle.ts";

/** Erst seit dieser Umlegung gibt es Spielstände mit neuen Bauschlüsseln auf älterem Gleis. */
const NEUE_SCHLUESSEL_AB = 11;
/** "elektrobau:<Strecke>[:v2]:m<Masten>:k<Draht>" */
const BAUSCHLUESSEL = new RegExp(`^${ELEKTROBAU}(.*?)(:${ELEKTROBAU_NEU})?:m([\\d,-]*):k([\\d,-]*)$`);
/** So nah muss ein Gleis liegen, um ein gestrichenes zu ersetzen. */
const ERSATZ_M = 1500;
/** Um so viel muss eine andere Strecke näher liegen, damit ein Mast die seine verlässt. */
const TREUE_M = 100;
const GLEICHES_GLEIS_M = 30;
/** Ein Weg ersetzt eine gestrichene Strecke, wenn er höchstens so viel mal länger ist. */
const UMWEG = 3;
const FELD_M = 60;

/** Eine heutige Strecke, die Masten einer früheren übernehmen kann. */
interface Erbe {
  plan: Mastplan;
  reichweiteM: number;
  vorzugM: number;
}

interface Mastplatz {
  plan: Mastplan;
  nummer: number;
}

/** Meter jedes Mastes auf einer damaligen Strecke. */
function mastmeter(weg: readonly Wegschritt[]): number[] {
  const meter = [0];
  for (const { kante } of weg) {
    const [anfangM, felder] = [meter[meter.length - 1], mastfelder(kante)];
    for (let i = 1; i <= felder; i++) meter.push(anfangM + (kante.laenge_m * i) / felder);
  }
  return meter;
}

/** Genau zwischen zweien gilt der spätere. */
function naechsterMast({ mastM }: Mastplan, m: number): number {
  const nummer = mastM.findIndex((dort, i) => m < (dort + mastM[i + 1]) / 2 - 1e-6);
  return nummer < 0 ? mastM.length - 1 : nummer;
}

function platzBei(erben: readonly Erbe[], stelle: Gleisstelle): Mastplatz | undefined {
  let bester: Mastplatz | undefined;
  let naechstesM = Infinity;
  for (const { plan, reichweiteM, vorzugM } of erben) {
    if (naechstesM <= -vorzugM) break;
    const { m, abstandM } = naechsteStelle(plan.kanten, stelle);
    if (abstandM > reichweiteM || abstandM - vorzugM >= naechstesM) continue;
    bester = { plan, nummer: naechsterMast(plan, m) };
    naechstesM = abstandM - vorzugM;
  }
  return bester;
}

/** Das Material von Maststellen und Drahtfeldern, für die kein Platz mehr ist */
const ohnePlatz = (paar: string, maststellen: number, drahtfelder: number): Baurueckgabe => ({
  paar,
  masten: MASTEN_JE_STELLE * maststellen,
  trommeln: drahttrommeln(FELD_M * drahtfelder),
});

class Mastumlegung {
  readonly zurueck: Baurueckgabe[] = [];
  private readonly netz: FrueheresNetz;

  constructor(
    private readonly freischaltungen: readonly string[],
    private readonly nummer: number,
  ) {
    this.netz = new FrueheresNetz(nummer, freischaltungen);
  }

  /** Die heutigen Schlüssel für einen früheren. */
  lege(schluessel: string): string[] {
    if (schluessel.startsWith(ELEKTRISCH)) return this.legeFertige(schluessel.slice(ELEKTRISCH.length));
    if (schluessel.startsWith(ELEKTRIFIZIERUNG)) return this.legeAuftrag(schluessel.slice(ELEKTRIFIZIERUNG.length));
    const [, paar, form = "", masten, draht] = BAUSCHLUESSEL.exec(schluessel) ?? [];
    if (paar === undefined || (form && this.nummer < NEUE_SCHLUESSEL_AB)) return [schluessel];
    return this.legeBau(paar, form, bereicheLesen(masten), bereicheLesen(draht)) ?? [schluessel];
  }

  private plan(paar: string): Mastplan | null {
    return elektroStrecke(paar, this.freischaltungen);
  }

  /** Die heutigen Strecken, über die ein Zug zwischen den Enden einer gestrichenen fährt. */
  private ersatzweg(paar: string): string[] {
    const [a, b] = paar.split("|");
    const pfad = istBahnhof(a) ? findePfad(a, b, this.freischaltungen) : null;
    if (!pfad || pfad.laenge > UMWEG * (mastmeter(this.netz.strecke(paar)).at(-1) ?? 0)) return [];
    const halte = [a, ...pfad.weg.map(({ kante, rueckwaerts }) => (rueckwaerts ? kante.von : kante.nach))].filter(
      istBahnhof,
    );
    return halte.slice(1).map((halt, i) => paarSchluessel(halte[i], halt));
  }

  /** Die Strecke selbst oder ihr Ersatz; ihre Nachbarn nur, wo sie heute auf demselben Gleis liegen. */
  private erben(paar: string): Erbe[] {
    const mit = (reichweiteM: number, vorzugM: number) => (erbe: string) => {
      const plan = this.plan(erbe);
      return plan ? [{ plan, reichweiteM, vorzugM }] : [];
    };
    const nachbarn = paar
      .split("|")
      .flatMap((ort) => streckenAb(ort, this.freischaltungen).map(({ nach }) => paarSchluessel(ort, nach)));
    return [
      ...(this.plan(paar) ? [paar] : this.ersatzweg(paar)).flatMap(mit(ERSATZ_M, TREUE_M)),
      ...ohneDoppelte(nachbarn).flatMap(mit(GLEICHES_GLEIS_M, 0)),
    ];
  }

  /** Zu jeder damaligen Mastnummer der Strecke ihr heutiger Platz; null, wenn es die Strecke damals nicht gab. */
  private plaetze(paar: string): (Mastplatz | undefined)[] | null {
    const weg = this.netz.strecke(paar);
    if (weg.length === 0) return null;
    const erben = this.erben(paar);
    return mastmeter(weg).map((m) => platzBei(erben, this.netz.stelle(weg, m)));
  }

  /** Der Draht hängt auf allem Gleis, das die fertige Strecke ersetzt: Wer elektrisch durchkam, kommt weiter durch. */
  private legeFertige(paar: string): string[] {
    const plaetze = this.plaetze(paar);
    if (!plaetze) return [ELEKTRISCH + paar];
    const befahren = plaetze.flatMap((platz) => (platz && !platz.plan.bahnhof[platz.nummer] ? [platz.plan.paar] : []));
    this.gibZurueck(paar, plaetze.filter((platz) => !platz).length);
    return [...(this.plan(paar) ? [paar] : this.ersatzweg(paar)), ...befahren].map((erbe) => ELEKTRISCH + erbe);
  }

  private gibZurueck(paar: string, maststellen: number, drahtfelder = maststellen): void {
    this.zurueck.push(ohnePlatz(paar, maststellen, drahtfelder));
  }

  /** Der Auftrag für eine gestrichene Strecke gilt für die, an der ihre Masten stehen, sonst für die erste ihres Ersatzes. */
  private legeAuftrag(paar: string): string[] {
    if (this.plan(paar) || this.netz.strecke(paar).length === 0) return [ELEKTRIFIZIERUNG + paar];
    if (this.freischaltungen.some((schluessel) => schluessel.startsWith(`${ELEKTROBAU}${paar}:`))) return [];
    return this.ersatzweg(paar)
      .slice(0, 1)
      .map((erbe) => ELEKTRIFIZIERUNG + erbe);
  }

  private legeBau(
    paar: string,
    form: string,
    masten: ReadonlySet<number>,
    draht: ReadonlySet<number>,
  ): string[] | null {
    const plaetze = this.plaetze(paar);
    if (!plaetze) return null;
    const staende = new Map<string, { masten: Set<number>; draht: Set<number> }>();
    /** Trägt ein, was Platz findet, und zählt den Rest. */
    const trage = (art: "masten" | "draht", nummern: ReadonlySet<number>) =>
      [...nummern].filter((alt) => {
        const platz = plaetze[alt];
        if (!platz) return alt < plaetze.length;
        const { plan, nummer } = platz;
        const unnoetig = plan.bahnhof[nummer] || (art === "masten" && plan.tunnel[nummer]);
        if ((form && unnoetig) || this.freischaltungen.includes(ELEKTRISCH + plan.paar)) return true;
        const stand = staende.get(plan.paar) ?? { masten: new Set<number>(), draht: new Set<number>() };
        staende.set(plan.paar, stand);
        const besetzt = stand[art].has(nummer);
        stand[art].add(nummer);
        return besetzt;
      }).length;
    this.gibZurueck(paar, trage("masten", masten), trage("draht", draht));
    return [...staende].flatMap(([erbe, stand]) => [
      ...(erbe === paar ? [] : [ELEKTRIFIZIERUNG + erbe]),
      `${ELEKTROBAU}${erbe}${form}:m${bereicheSchreiben(stand.masten)}:k${bereicheSchreiben(stand.draht)}`,
    ]);
  }
}

type Bauherren = Gesellschaftsbau["von"];

export interface Umgelegtes {
  freischaltungen: string[];
  /** das eigene Material, für das kein Platz mehr ist */
  zurueck: Baurueckgabe[];
  /** wie `fremd`, mit den heutigen Schlüsseln */
  fremd: Bauherren;
}

/** Was nur aus fremden Schlüsseln entstand, bleibt fremd; ein Schlüssel, den es schon gab, behält seinen Besitzer. */
function benenneFremdesUm(
  fremd: Bauherren,
  fruehere: readonly string[],
  herkunft: ReadonlyMap<string, readonly string[]>,
): Bauherren {
  const neu = { ...fremd };
  for (const frueher of fruehere) delete neu[`f:${frueher}`];
  for (const [heute, aus] of herkunft) {
    const alte = aus.includes(heute) ? [heute] : aus;
    if (alte.every((alt) => Object.hasOwn(fremd, `f:${alt}`))) neu[`f:${heute}`] = fremd[`f:${alte[0]}`];
  }
  return neu;
}

/** Die heutigen Weltschlüssel; `fremd`: was andere gebaut haben. */
export function legeFahrleitungUm(fruehere: readonly string[], nummer: number, fremd: Bauherren = {}): Umgelegtes {
  const umlegung = new Mastumlegung(fruehere, nummer);
  const herkunft = new Map<string, string[]>();
  for (const schluessel of fruehere) {
    const bisher = umlegung.zurueck.length;
    const neue = umlegung.lege(schluessel);
    if (Object.hasOwn(fremd, `f:${schluessel}`)) umlegung.zurueck.length = bisher;
    // Den Auftrag für ihr neues Gleis bringen die Masten mit; er gehört, wem der frühere gehörte.
    const auftrag = ELEKTRIFIZIERUNG + BAUSCHLUESSEL.exec(schluessel)?.[1];
    for (const heute of neue) {
      const aus = heute.startsWith(ELEKTRIFIZIERUNG) && fruehere.includes(auftrag) ? auftrag : schluessel;
      herkunft.set(heute, [...(herkunft.get(heute) ?? []), aus]);
    }
  }
  const heutige = [...herkunft.keys()];
  const fertige = heutige.filter((s) => s.startsWith(ELEKTRISCH)).map((s) => s.slice(ELEKTRISCH.length));
  const erledigt = (schluessel: string) =>
    fertige.some((paar) => schluessel === ELEKTRIFIZIERUNG + paar || schluessel.startsWith(`${ELEKTROBAU}${paar}:`));
  return {
    freischaltungen: heutige.filter((schluessel) => !erledigt(schluessel)),
    zurueck: umlegung.zurueck,
    fremd: benenneFremdesUm(fremd, fruehere, herkunft),
  };
}

/**
 * Führen zwei Gleise von Bahnhof zu Bahnhof, zählten die Masten früher auf dem zuerst genannten, heute auf dem kürzeren. Stehen
 * bleiben sie, wo beide dasselbe sind. Das lange befuhr nur, wer weiter wollte: Was er dort baute, bekommt er zurück.
 */
export function legeMastenAufsKurzeGleis({
  freischaltungen,
  gesellschaftsBau,
}: Pick<Spielzustand, "freischaltungen" | "gesellschaftsBau">): Umgelegtes {
  const fremd = gesellschaftsBau?.von ?? {};
  const zurueck: Baurueckgabe[] = [];
  const heutige = freischaltungen.map((schluessel) => {
    const [, paar, form, masten, draht] = BAUSCHLUESSEL.exec(schluessel) ?? [];
    if (!form) return schluessel;
    const [a, b] = paar.split("|");
    const frueher = streckenAb(a, freischaltungen).find(({ nach }) => nach === b)?.kanten;
    const heute = elektroStrecke(paar, freischaltungen);
    if (!frueher || !heute || heute.kanten.every(({ kante }, i) => kante === frueher[i])) return schluessel;
    const neue = new Map(stellenAuf(heute).map(([nummer, stelle]) => [stelle, nummer]));
    const plaetze = new Map(
      stellenAuf(legeMastplan(paar, frueher)).map(([nummer, stelle]) => [nummer, neue.get(stelle)]),
    );
    const lege = (text: string) => {
      const gebaut = [...bereicheLesen(text)].filter((nummer) => plaetze.has(nummer));
      const bleiben = gebaut.flatMap((nummer) => plaetze.get(nummer) ?? []);
      return { liste: bereicheSchreiben(bleiben), ohnePlatz: gebaut.length - bleiben.length };
    };
    const [m, k] = [lege(masten), lege(draht)];
    if (!Object.hasOwn(fremd, `f:${schluessel}`)) zurueck.push(ohnePlatz(paar, m.ohnePlatz, k.ohnePlatz));
    return `${ELEKTROBAU}${paar}${form}:m${m.liste}:k${k.liste}`;
  });
  const herkunft = new Map(heutige.map((schluessel, i) => [schluessel, [freischaltungen[i]]]));
  return { freischaltungen: heutige, zurueck, fremd: benenneFremdesUm(fremd, freischaltungen, herkunft) };
}

/** Zu jeder Mastnummer die Stelle im Netz. */
const stellenAuf = ({ kanten }: Mastplan) =>
  kanten.flatMap(({ kante, masten }) =>
    masten.map(({ nummer, vonDaten }) => [nummer, `${datenSchluessel(kante)}@${vonDaten}`] as const),
  );

export function legeElektrobauUm(freischaltungen: readonly string[], nummer: number): string[] {
  return legeFahrleitungUm(freischaltungen, nummer).freischaltungen;
}
