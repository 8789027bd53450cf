// Der Zug eines Spielstands aus einem früheren Netz: Er bleibt auf seinem Gleis, und wo es das nicht mehr gibt, kommt er an
// die nächste Stelle seiner Strecke.

import { istZahl } from "../../zug/grund/zahlen.ts";
import { FrueheresNetz } from "../../zug/netz/frueheresNetz.ts";
import { abschnitte, datenSchluessel } from "../../zug/netz/netz.ts";
import type { Wegschritt } from "../../zug/netz/netzgraph.ts";
import { pfadAufNeubau } from "../../zug/netz/pfade.ts";
import { istBahnhof } from "../../zug/netz/schluessel.ts";
import { streckenAb } from "../../zug/netz/streckenab.ts";
import { abschnittZurKennung } from "../../zug/netz/umlegung.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { ersteStreckeAb, leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { baueStrecke } from "../../zug/strecke/streckenplan.ts";
import { naechsteStelle, type Wegstueck } from "./naechsteStelle.ts";

/** Weiter neben seiner Stelle wird kein Zug abgesetzt, solange ein Weg über sie führt. */
const DANEBEN_M = 150;

interface Fahrt {
  /** Start, die verlangten Halte und Ziel */
  halte: string[];
  weg: readonly Wegschritt[];
}

interface HeutigeFahrt {
  name: string;
  stuecke: Wegstueck[];
  abM: number;
  bisM: number;
}

const laengeVon = (weg: readonly Wegschritt[]) => weg.reduce((summe, { kante }) => summe + kante.laenge_m, 0);

function heutigeFahrt(halte: readonly string[], freischaltungen: readonly string[]): HeutigeFahrt | null {
  const [von, ...ueber] = halte;
  const nach = ueber.pop();
  const plan = nach && baueStrecke(von, nach, freischaltungen, true, ueber);
  if (!plan || plan.kanten.length === 0) return null;
  const heutige = new Map(abschnitte.map((abschnitt) => [datenSchluessel(abschnitt), abschnitt]));
  const stuecke = plan.kanten.flatMap(({ kennung, vonM, rueckwaerts }) => {
    const kante = heutige.get(abschnittZurKennung(kennung) ?? "");
    return kante ? [{ kante, anfangM: vonM, vorwaerts: !rueckwaerts }] : [];
  });
  // Was zur Fahrt gehört, geht dem Gleis vor ihrem Start und hinter ihrem Ziel vor.
  const davor = stuecke.filter(({ anfangM }) => anfangM < 0);
  return {
    name: streckenName(von, nach, ueber),
    stuecke: [...stuecke.slice(davor.length), ...davor],
    abM: -plan.vorlaufM,
    bisM: plan.laengeM,
  };
}

/** Halte eines Streckennamens; auch solche, die das heutige Netz nicht mehr kennt. */
function halteVon(name: string, { umbau }: FrueheresNetz): string[] | null {
  const strecke = leseStreckenName(name, Object.keys(umbau.ersatzhalte));
  return strecke && [strecke.von, ...(strecke.ueber ?? []), strecke.nach];
}

function fruehereFahrt(name: string, netz: FrueheresNetz, freischaltungen: readonly string[]): Fahrt | null {
  const halte = halteVon(name, netz);
  if (!halte) return null;
  // Auf ein Baugleis führt keine Wegsuche.
  const weg =
    netz.weg(halte) ??
    heutigeFahrt(halte, freischaltungen)
      ?.stuecke.filter(({ anfangM }) => anfangM >= 0)
      .map(({ kante, vorwaerts }) => ({ kante: netz.damals(kante), rueckwaerts: !vorwaerts }));
  return weg?.length ? { halte, weg } : null;
}

function ersetzeHalte(halte: readonly string[], { umbau: { ersatzhalte } }: FrueheresNetz): string[] {
  return halte
    .map((halt) => (Object.hasOwn(ersatzhalte, halt) ? ersatzhalte[halt] : halt))
    .filter((halt, i, alle) => halt !== alle[i - 1]);
}

/** Die verlangten Halte vor und hinter dem Zug, und dazu die beiden Bahnhöfe, zwischen denen er steht. */
function halteUm({ halte, weg }: Fahrt, zugM: number): [davor: string[], dahinter: string[]] {
  const bahnhoefe = [{ ort: halte[0], m: 0, verlangt: true }];
  let m = 0;
  let naechster = 1;
  for (const { kante, rueckwaerts } of weg) {
    const [ab, ort] = rueckwaerts ? [kante.nach, kante.von] : [kante.von, kante.nach];
    // Ein genannter Neubau ist kein Ort, aber ohne ihn nähme die Fahrt einen anderen Weg.
    if (pfadAufNeubau(halte[naechster], ab)?.weg.length) {
      bahnhoefe.push({ ort: halte[naechster], m, verlangt: true });
      naechster++;
    }
    const verlangt = ort === halte[naechster];
    m += kante.laenge_m;
    if (verlangt) naechster++;
    if (verlangt || istBahnhof(ort)) bahnhoefe.push({ ort, m, verlangt });
  }
  const erster = bahnhoefe.findIndex((bahnhof, i) => i === bahnhoefe.length - 1 || (i > 0 && bahnhof.m >= zugM));
  const waehle = (teil: typeof bahnhoefe, naechst: number) =>
    teil.filter(({ verlangt }, i) => verlangt || i === naechst).map(({ ort }) => ort);
  return [waehle(bahnhoefe.slice(0, erster), erster - 1), waehle(bahnhoefe.slice(erster), 0)];
}

function findeStelle(netz: FrueheresNetz, { weg }: Fahrt, heute: HeutigeFahrt, altM: number) {
  const imWegM = Math.min(laengeVon(weg), Math.max(0, altM));
  const { m, abstandM } = naechsteStelle(heute.stuecke, netz.stelle(weg, imWegM));
  const neuM = Math.min(heute.bisM, Math.max(heute.abM, m));
  return { m: neuM + altM - imWegM, abstandM: abstandM + Math.abs(neuM - m) };
}

/** Ist heute ein anderer Weg der kürzeste, bekommt die Strecke Halte, die sie wieder über die Stelle des Zugs führen. */
function fahrtUeber(netz: FrueheresNetz, fahrt: Fahrt, zugM: number, freischaltungen: readonly string[]) {
  const abstandM = (heute: HeutigeFahrt) => findeStelle(netz, fahrt, heute, zugM).abstandM;
  const kuerzeste = heutigeFahrt(ersetzeHalte(fahrt.halte, netz), freischaltungen);
  if (!kuerzeste || abstandM(kuerzeste) < DANEBEN_M) return kuerzeste;
  const [davor, dahinter] = halteUm(fahrt, zugM);
  // Verbindet das Gleis die beiden Bahnhöfe nicht mehr, führt es zu einem ihrer Nachbarn.
  const nachbarn = [davor[davor.length - 1], dahinter[0]].flatMap((ort) => streckenAb(ort, freischaltungen));
  for (const umweg of [[], ...nachbarn.map(({ nach }) => [nach])]) {
    const heute = heutigeFahrt(ersetzeHalte([...davor, ...umweg, ...dahinter], netz), freischaltungen);
    if (heute && abstandM(heute) < (umweg.length > 0 ? DANEBEN_M : abstandM(kuerzeste) / 2)) return heute;
  }
  return kuerzeste;
}

/** Bringt Stellen auf einer Strecke in das heutige Netz; null, wenn es die Strecke nicht mehr gibt. */
export function legePositionenUm(
  streckeName: string,
  freischaltungen: readonly string[],
  positionen: readonly (number | undefined)[],
  nummer: number,
): (number | undefined)[] | null {
  const netz = new FrueheresNetz(nummer, freischaltungen);
  const fahrt = fruehereFahrt(streckeName, netz, freischaltungen);
  const heute = fahrt && heutigeFahrt(ersetzeHalte(fahrt.halte, netz), freischaltungen);
  return heute && positionen.map((m) => (istZahl(m) ? findeStelle(netz, fahrt, heute, m).m : m));
}

/** Legt den Zug samt seiner Strecke um. */
export function legeZugUm(zustand: Spielzustand, nummer: number): void {
  const { freischaltungen, streckePositionM, streckeWendeFreiM, festgefahren, wegpunkte } = zustand;
  const netz = new FrueheresNetz(nummer, freischaltungen);
  const fahrt = fruehereFahrt(zustand.streckeName, netz, freischaltungen);
  if (!fahrt) return;
  const heute = fahrtUeber(netz, fahrt, streckePositionM, freischaltungen);
  if (!heute) {
    // Die ganze Fahrt lag auf einer gestrichenen Linie.
    zustand.streckeName = ersteStreckeAb(ersetzeHalte(fahrt.halte, netz)[0]);
    zustand.streckeRichtungVorwaerts = true;
    zustand.streckeAnfangSetzen = true;
    zustand.streckeAnfangM = zustand.streckeWendeFreiM = zustand.festgefahren = zustand.wegpunkte = undefined;
    return;
  }
  const lege = (m: number) => findeStelle(netz, fahrt, heute, m).m;
  zustand.streckeName = heute.name;
  zustand.streckePositionM = lege(streckePositionM);
  if (streckeWendeFreiM !== undefined) zustand.streckeWendeFreiM = lege(streckeWendeFreiM);
  if (festgefahren) zustand.festgefahren = { strecke: heute.name, positionM: lege(festgefahren.positionM) };
  if (wegpunkte) zustand.wegpunkte = { strecke: heute.name, punkte: ersetzeHalte(wegpunkte.punkte, netz) };
}
