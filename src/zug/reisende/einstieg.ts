// Wer einsteigen darf und wo er sitzt: Nahverkehr, Fernreisende und Umsteiger teilen sich die freien Sitze.

import { abteilPlaetze, freieSitze, sitzDaten } from "../wagen/personenwagen.ts";
import { KLASSEN } from "../wagen/wagenmasse.ts";
import { ausstiegHalt, fernNachfrage, fernSumme, fernWartende } from "./fernverkehr.ts";
import type { Einstiegsgruppe } from "./halt.ts";
import {
  abholSchluessel,
  alsMenge,
  bereitAnteil,
  fernSchluessel,
  klassenZiel,
  leereKlassen,
  leseFernSchluessel,
  lokaleZiele,
  wartende,
} from "./nahverkehr.ts";
import type { Abholungen, Bereitschaft, JeKlasse, Klasse, Reisendengruppe } from "./reisendengruppe.ts";
import { verteileGanzzahlig } from "./umsteiger.ts";

/**
 * Classes the wagon lacks become 0, so the three figures can be added and subtracted without
 * turning into NaN.
 */
function sitzeJeWagen(wagen: string): JeKlasse {
  const { sitze } = sitzDaten(wagen);
  return { 1: sitze[1] ?? 0, 2: sitze[2] ?? 0, 3: sitze[3] ?? 0 };
}

/**
 * Counts the seated travellers per wagon and class. The result has one entry for each of the
 * `wagenzahl` wagons, empty ones included; a group without a class counts as third class.
 */
export function reisendeJeWagen(
  gruppen: readonly Pick<Reisendengruppe, "wagen" | "klasse" | "anzahl">[],
  wagenzahl: number,
): JeKlasse[] {
  const jeWagen = Array.from({ length: wagenzahl }, leereKlassen);
  for (const { wagen, klasse, anzahl } of gruppen) {
    // A group without a wagon looks up index -1, finds nothing and is left out, as is a group
    // whose wagon number lies beyond the train.
    const belegung = jeWagen[wagen ?? -1];
    if (belegung) belegung[klasse ?? 3] += anzahl;
  }
  return jeWagen;
}

interface Ortseinstieg extends Einstiegsgruppe {
  klasse: Klasse;
  wartend: number;
}

interface Anwaerter extends Ortseinstieg {
  rate: number;
  /** Stelle des Ziels unter den Halten voraus */
  stelle: number;
  /**
   * Negative infinity if nobody has been collected yet, which puts such a destination at the front
   * of the queue.
   */
  abgeholtMs: number;
  /**
   * How many of the waiting want this train straight away; the others get a turn in the last pass.
   */
  zuerst: number;
}

/** Einstieg im Nahverkehr. Hält der Zug überall, bekommen die nächsten Halte zuerst die Hälfte der Sitze. */
export function planeOrtsEinstieg(
  bahnhof: string,
  halte: Iterable<string>,
  sitze: Readonly<JeKlasse>,
  belegt: Readonly<JeKlasse>,
  abholungen: Abholungen,
  jetztMs: number,
  alleHalte: boolean,
  bereitschaft?: Bereitschaft,
): Ortseinstieg[] {
  // Serves twice: as a filter for destinations this train reaches and as the order of the stops
  // ahead.
  const stellen = new Map([...alsMenge(halte)].map((halt, stelle) => [halt, stelle]));
  const ziele = lokaleZiele(bahnhof).filter(([ziel]) => stellen.has(ziel));
  // A copy, so the caller's occupancy stays as it was. `planeFernEinstieg` does the opposite and
  // writes into the object it is given.
  const besetzt = { ...belegt };
  const plan: Ortseinstieg[] = [];
  for (const klasse of KLASSEN) {
    const nachAbholung = ziele
      .map((lokalziel): Anwaerter => {
        const [ziel, km] = lokalziel;
        const klassenziel = klassenZiel(lokalziel, klasse);
        const abholung = abholungen[abholSchluessel(bahnhof, ziel, klasse)];
        const wartend = wartende(klassenziel, abholung, jetztMs, bahnhof);
        const zuerst = bereitAnteil(wartend, bereitschaft?.(ziel));
        const abgeholtMs = abholung?.ms ?? Number.NEGATIVE_INFINITY;
        const stelle = stellen.get(ziel)!;
        return { ziel, klasse, anzahl: 0, km, wartend, rate: klassenziel[2], stelle, abgeholtMs, zuerst };
      })
      .sort((a, b) => (a.abgeholtMs === b.abgeholtMs ? b.rate - a.rate : a.abgeholtMs - b.abgeholtMs));
    const nachHalt = [...nachAbholung].sort((a, b) => a.stelle - b.stelle);

    // A function rather than a value, because `besetzt` changes with each group that boards.
    const frei = () => freieSitze(sitze, besetzt)[klasse];
    // One walk through the queue, giving each destination as many seats as it can use until the
    // limit or the class is exhausted. The passes build on each other through `anzahl` and
    // `besetzt`.
    const durchgang = (reihe: readonly Anwaerter[], hoechstens: number, wieViele: "zuerst" | "wartend") => {
      let uebrig = hoechstens;
      for (const anwaerter of reihe) {
        const platz = Math.min(frei(), uebrig);
        if (!(platz > 0)) return;
        // Subtracts those who boarded in an earlier pass, so that a later pass tops up to the
        // target instead of counting people twice.
        const steigtEin = Math.max(0, Math.min(platz, anwaerter[wieViele] - anwaerter.anzahl));
        anwaerter.anzahl += steigtEin;
        besetzt[klasse] += steigtEin;
        uebrig -= steigtEin;
      }
    };
    // With 5 free seats, the nearest stops may take up to 3 in this pass; the remaining 2 and
    // anything left unused go to the queue ordered by last collection.
    if (alleHalte) durchgang(nachHalt, Math.ceil(frei() / 2), "zuerst");
    durchgang(nachAbholung, Number.POSITIVE_INFINITY, "zuerst");
    // Last come the hesitant, who get what the willing have left. It must stay behind the other
    // two passes, or they would take seats from people who want this train.
    if (bereitschaft) durchgang(nachAbholung, Number.POSITIVE_INFINITY, "wartend");

    for (const { ziel, anzahl, km, wartend } of alleHalte ? nachHalt : nachAbholung) {
      if (anzahl > 0) plan.push({ ziel, klasse, anzahl, km, wartend });
    }
  }
  return plan;
}

interface Ferneinstieg extends Einstiegsgruppe {
  klasse: Klasse;
  endziel: string;
  um: boolean;
}

/** Anteil an den Sitzen, wenn noch andere darum anstehen. */
function sitzanteil(eigene: number, andere: number, sitze: number): number {
  // Shares out only when seats are short: 30 of one's own against 10 others for 20 seats gives
  // round(20 · 30 / 40) = 15. Otherwise all seats are on offer and the next line limits the result
  // to one's own number.
  const anteil = eigene + andere > sitze ? Math.round((sitze * eigene) / (eigene + andere)) : sitze;
  return Math.max(0, Math.min(eigene, anteil));
}

/** Mittlere Bereitschaft, gewichtet nach den Wartenden. */
function mittlereBereitschaft(
  wartend: Readonly<Record<string, number>>,
  ausstieg: (ziel: string) => { halt: string } | undefined,
  bereitschaft: Bereitschaft | undefined,
): number | undefined {
  if (!bereitschaft) return undefined;
  let summe = 0;
  let bereit = 0;
  for (const ziel of Object.keys(wartend)) {
    // A pot can stand below zero after a collection, as `fernWartende` does not cut it off there.
    // Such a pot must not pull the average down.
    const anzahl = Math.max(0, wartend[ziel]);
    summe += anzahl;
    // A missing answer counts as fully willing and values above 1 are capped. Six waiting at 1 and
    // two at 0.5 give 7 / 8 = 0.875. The `!` relies on the destinations having been filtered for
    // an exit beforehand.
    bereit += anzahl * Math.min(1, bereitschaft(ausstieg(ziel)!.halt) ?? 1);
  }
  return summe > 0 ? bereit / summe : undefined;
}

interface Fernangaben {
  bahnhof: string;
  halte: Iterable<string>;
  sitze: Readonly<JeKlasse>;
  /**
   * Not readonly like `sitze`, because boarding is booked straight into it.
   */
  belegt: JeKlasse;
  abholungen: Abholungen;
  umsteiger: Readonly<Record<string, number>>;
  jetztMs: number;
  /** Wartende im Nahverkehr, die um dieselben Sitze anstehen */
  lokal?: Readonly<JeKlasse>;
  /** die von ihnen, die diesen Zug nehmen wollen */
  lokalBereit?: Readonly<JeKlasse>;
  bereitschaft?: Bereitschaft;
}

/**
 * Transfer passengers who did not want this train although there would have been room for them;
 * they get a second chance when seats stay empty.
 */
interface Zoegernde {
  endziel: string;
  anzahl: number;
}

/** Ein Halt, an dem Umsteiger und Fernreisende zusteigen. */
class Fernhalt {
  readonly ein: Ferneinstieg[] = [];
  readonly mit: string[] = [];
  /**
   * Copied into an array because the stops are walked once per destination, and an iterable may be
   * good for a single walk.
   */
  private readonly reihe: readonly string[];
  private readonly ausstiege = new Map<string, { halt: string; km: number } | undefined>();

  constructor(private readonly angaben: Fernangaben) {
    this.reihe = [...angaben.halte];
  }

  /**
   * An arrow function in a field, so it keeps its `this` when handed to `mittlereBereitschaft`.
   * The check uses `has`, since "no suitable exit" is stored as undefined and should not be worked
   * out again.
   */
  readonly ausstieg = (ziel: string) => {
    const { ausstiege } = this;
    if (!ausstiege.has(ziel)) ausstiege.set(ziel, ausstiegHalt(this.angaben.bahnhof, ziel, this.reihe));
    return ausstiege.get(ziel);
  };

  private frei(klasse: Klasse): number {
    return freieSitze(this.angaben.sitze, this.angaben.belegt)[klasse];
  }

  /**
   * Books the seats and records the group. Callers must have made sure that an exit exists for
   * `endziel`.
   */
  private steigeEin(endziel: string, klasse: Klasse, anzahl: number, um: boolean): void {
    if (!(anzahl > 0)) return;
    const { ein } = this;
    this.angaben.belegt[klasse] += anzahl;
    // Transfer passengers can board twice, first the willing and later the hesitant; both end up
    // in one group per destination and class.
    const schon = um && ein.find((gruppe) => gruppe.um && gruppe.endziel === endziel && gruppe.klasse === klasse);
    if (schon) {
      schon.anzahl += anzahl;
      return;
    }
    const { halt, km } = this.ausstieg(endziel)!;
    ein.push({ ziel: halt, endziel, klasse, anzahl, km, um });
  }

  /** Zurück kommen die, denen der Zug eigentlich zu langsam ist. */
  nimmUmsteiger(toepfe: readonly string[], klasse: Klasse): Zoegernde[] {
    const { umsteiger, bereitschaft } = this.angaben;
    const zoegernde: Zoegernde[] = [];
    for (const schluessel of toepfe) {
      const topf = leseFernSchluessel(schluessel);
      // Pots may hold fractions, but only whole people can board.
      const anzahl = Math.floor(umsteiger[schluessel]);
      const ausstieg = topf?.um && topf.klasse === klasse && anzahl > 0 ? this.ausstieg(topf.endziel) : undefined;
      if (!topf || !ausstieg) continue;
      const platz = this.frei(klasse);
      // The class is full, so the remaining pots could not board anyone, neither willing nor
      // hesitant.
      if (!(platz > 0)) break;
      const bereit = bereitAnteil(anzahl, bereitschaft?.(ausstieg.halt));
      this.steigeEin(topf.endziel, klasse, Math.min(bereit, platz), true);
      // If not even the willing all found a seat, nothing is left for the hesitant and they need
      // not be remembered.
      if (bereit <= platz && bereit < anzahl) zoegernde.push({ endziel: topf.endziel, anzahl: anzahl - bereit });
    }
    return zoegernde;
  }

  /**
   * Besides counting, notes the key of each pot asked, even if nobody boards from it later.
   */
  private zaehleWartende(ziele: readonly string[], klasse: Klasse): Record<string, number> {
    const { bahnhof, abholungen, jetztMs } = this.angaben;
    const wartend: Record<string, number> = {};
    for (const ziel of ziele) {
      const schluessel = fernSchluessel(ziel, klasse);
      wartend[ziel] = fernWartende(bahnhof, ziel, klasse, abholungen[bahnhof + ">" + schluessel], jetztMs);
      this.mit.push(schluessel);
    }
    return wartend;
  }

  /** Fernreisende teilen sich die Sitze mit dem Nahverkehr; bleiben welche leer, fahren auch die Zögernden mit. */
  nimmFernreisende(ziele: readonly string[], klasse: Klasse, umsteiger: readonly Zoegernde[]): void {
    // Without separate figures for the willing, all waiting local travellers count as willing.
    const { lokal = leereKlassen(), lokalBereit = lokal, bereitschaft } = this.angaben;
    const wartend = this.zaehleWartende(ziele, klasse);
    // Fractions are added up over all destinations before rounding down, so 0.4 and 0.7 together
    // make one traveller.
    const alle = fernSumme(wartend);
    const bereit = bereitAnteil(alle, mittlereBereitschaft(wartend, this.ausstieg, bereitschaft));
    const platz = this.frei(klasse);
    const lokalZuerst = Math.min(lokal[klasse], lokalBereit[klasse]);
    let fern = sitzanteil(bereit, lokalZuerst, platz);

    // With 20 seats, 8 willing here and 6 willing locals, 6 seats stay free. If 2 hesitant
    // transfer passengers and 4 hesitant long-distance travellers face 6 hesitant locals, `dazu`
    // is round(6 · 6 / 12) = 3: the transfer passengers take 2 and the last seat raises `fern`
    // from 8 to 9.
    const nochFrei = platz - bereit - lokalZuerst;
    const zoegernd = umsteiger.reduce((summe, { anzahl }) => summe + anzahl, 0) + alle - bereit;
    if (nochFrei > 0 && zoegernd > 0) {
      let dazu = sitzanteil(zoegernd, lokal[klasse] - lokalZuerst, nochFrei);
      for (const { endziel, anzahl } of umsteiger) {
        const steigtEin = Math.min(anzahl, dazu);
        this.steigeEin(endziel, klasse, steigtEin, true);
        dazu -= steigtEin;
      }
      fern += dazu;
    }
    const verteilt = verteileGanzzahlig(wartend, fern);
    for (const ziel of Object.keys(verteilt)) this.steigeEin(ziel, klasse, verteilt[ziel], false);
  }
}

/**
 * Einstieg der Umsteiger und Fernreisenden. Trägt sie in `belegt` ein, damit der Nahverkehr danach
 * nur die übrigen Sitze bekommt; `mit` nennt alle Töpfe, die dabei gefragt wurden.
 */
export function planeFernEinstieg(angaben: Fernangaben): { ein: Ferneinstieg[]; mit: string[] } {
  const halt = new Fernhalt(angaben);
  // Sorted, so that the outcome does not depend on the order in which the pots were created.
  const umsteigertoepfe = Object.keys(angaben.umsteiger).sort();
  // Drops destinations this train does not bring anyone closer to. Later steps rely on this when
  // they read the exit without checking it.
  const fernziele = Object.keys(fernNachfrage(angaben.bahnhof)).filter((ziel) => halt.ausstieg(ziel));
  for (const klasse of KLASSEN) {
    // Umsteiger zuerst: sie sind schon unterwegs.
    const zoegernde = halt.nimmUmsteiger(umsteigertoepfe, klasse);
    halt.nimmFernreisende(fernziele, klasse, zoegernde);
  }
  return { ein: halt.ein, mit: halt.mit };
}

/**
 * The seating state of one wagon while travellers are being placed. `belegt`, `frei` and `rest`
 * describe the same occupancy and have to change together.
 */
interface Wagenplatz {
  sitze: JeKlasse;
  belegt: JeKlasse;
  frei: JeKlasse;
  /** alle Plätze weniger alle Reisenden; im überfüllten Wagen unter null */
  rest: number;
  hatSitze: boolean;
  amBahnsteig: boolean;
}

/** Der passendste Wagen für einen Reisenden der Klasse. */
function waehleWagen(wagen: readonly Wagenplatz[], klasse: Klasse): number {
  let bester = -1;
  for (let i = 0; i < wagen.length; i++) {
    const w = wagen[i];
    // First round: wagons with a free seat in the right class.
    if (!(w.frei[klasse] > 0)) continue;
    const b = wagen[bester];
    // A wagon at the platform beats one beyond it, even with 1 free seat against 3. Between equals
    // the one with more free seats wins, and on a tie the one further forward in the list stays.
    if (!b || (w.amBahnsteig === b.amBahnsteig ? w.frei[klasse] > b.frei[klasse] : w.amBahnsteig)) bester = i;
  }
  if (bester >= 0) return bester;
  // Second round, when the class is full everywhere: any wagon with seats will do, preferably one
  // at the platform with room left, then the one with the largest remainder. This also spreads the
  // overcrowding, as `rest` may fall below zero.
  for (let i = 0; i < wagen.length; i++) {
    const w = wagen[i];
    if (!w.hatSitze) continue;
    const b = wagen[bester];
    const gut = w.amBahnsteig && w.rest > 0;
    const besterGut = !!b && b.amBahnsteig && b.rest > 0;
    if (!b || (gut === besterGut ? w.rest > b.rest : gut)) bester = i;
  }
  // Falls back to wagon 0 if no wagon has seats or the train has no wagons.
  return Math.max(0, bester);
}

/** Setzt jeden Reisenden in einen Wagen; die Gruppen kommen nach Wagen geteilt zurück, erste Klasse zuerst. */
export function verteileAufWagen<T extends { klasse?: Klasse; anzahl: number }>(
  wagen: readonly string[],
  belegung: readonly Readonly<JeKlasse>[],
  gruppen: readonly T[],
  amBahnsteig?: readonly boolean[],
): (T & { wagen: number })[] {
  const plaetze = wagen.map((id, i): Wagenplatz => {
    const sitze = sitzeJeWagen(id);
    // Copied, because the placing below counts up in it; a wagon without an occupancy entry starts
    // empty.
    const belegt = { ...(belegung[i] ?? leereKlassen()) };
    const rest = sitze[1] + sitze[2] + sitze[3] - belegt[1] - belegt[2] - belegt[3];
    const hatSitze = abteilPlaetze(sitzDaten(id)) > 0;
    return { sitze, belegt, frei: freieSitze(sitze, belegt), rest, hatSitze, amBahnsteig: amBahnsteig?.[i] ?? true };
  });
  const ergebnis: (T & { wagen: number })[] = [];
  for (const klasse of KLASSEN) {
    for (const gruppe of gruppen) {
      if ((gruppe.klasse ?? 3) !== klasse) continue;
      // At least one slot, so that travellers on a train without wagons are still counted, under
      // wagon 0, and do not get lost.
      const jeWagen: number[] = Array(Math.max(1, wagen.length)).fill(0);
      // One person at a time, since each one changes which wagon is best for the next. That is how
      // a group spreads evenly instead of filling one wagon.
      for (let n = 0; n < gruppe.anzahl; n++) {
        const i = waehleWagen(plaetze, klasse);
        jeWagen[i]++;
        const platz = plaetze[i];
        if (!platz) continue;
        platz.belegt[klasse]++;
        platz.rest--;
        // Recomputed by `freieSitze` rather than counted down, so the same seat rule applies here
        // as in the planning of who boards.
        platz.frei = freieSitze(platz.sitze, platz.belegt);
      }
      jeWagen.forEach((anzahl, i) => {
        if (anzahl > 0) ergebnis.push({ ...gruppe, anzahl, wagen: i });
      });
    }
  }
  return ergebnis;
}
