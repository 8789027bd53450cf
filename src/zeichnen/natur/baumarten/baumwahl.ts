// Welcher Baum oder Strauch an einem Platz steht. Dieselben drei Lose geben in jedem Faden dieselbe Pflanze.
import { alsMischung, type Gewichte, type Mischung, waehleGewichtet } from "../auswahl.ts";
import { BEZUGSHOEHE_M, type Landschaftstyp, type Standort } from "../landschaft/landschaftstyp.ts";
import { liegtIn } from "../spanne.ts";
import { ARTEN, type Baumart, type Strauchart } from "./arten.ts";
import {
  BAUM_HOEHENBEREICHE,
  LANDSCHAFT_MISCHUNGEN,
  NADELBAUM_ARTEN,
  STANDORT_MISCHUNGEN,
  WALDMISCHUNGEN,
  WALDRAND_ZUSATZ,
  WUCHSFORM_GEWICHTE,
} from "./baummischungen.ts";
import {
  LANDSCHAFT_STRAEUCHER,
  STRAUCH_FORM_GEWICHTE,
  STRAUCH_FORM_GEWICHTE_OFFEN,
  STRAUCH_HOEHENBEREICHE,
  STRAUCH_MISCHUNGEN,
} from "./strauchmischungen.ts";
import { VARIANTEN, type Wuchstyp } from "./wuchsformen.ts";

/**
 * The result for trees and shrubs alike.
 */
interface Baumwahl {
  art: Baumart;
  /** Platz in `VARIANTEN` der Art */
  variante: number;
  /**
   * Height of the plant itself, unlike the `hoeheM` passed to the functions below, which is the
   * altitude of the place.
   */
  hoeheM: number;
}

/** Drei Zahlen aus [0, 1): für die Art, die Wuchsform und die Größe. */
type Lose = readonly number[];

/**
 * From here upwards an empty tree mix stays empty; below it the alpine wood fills the gap. It does
 * not cut off species by itself: arve and bergfoehre reach 2400 m and still grow above it where
 * the mix contains them.
 */
const BAUMGRENZE_M = 2300;
/** Alle Höhenbereiche enden auf einem Vielfachen davon. */
const HOEHENSTUFE_M = 50;

/**
 * For tables without a `nadelwald` row of their own, which would otherwise be read as field.
 * `baeumeAm` does not use it, because there the conifer wood has its own rule.
 */
const nadelwaldAlsWald = (standort: Standort) => (standort === "nadelwald" ? "wald" : standort);

/**
 * Returns the stored value, so that a lookup with `??` can fill a gap and go on with the new entry
 * in one expression.
 */
function merke<S, W>(gedaechtnis: Map<S, W>, schluessel: S, wert: W): W {
  gedaechtnis.set(schluessel, wert);
  return wert;
}

/** Eine Kachel fragt tausendfach nach denselben wenigen Mischungen; jede wird nur einmal gebildet. */
function gemerkt<A>(bilde: (gegend: Landschaftstyp, standort: Standort, hoeheM: number) => Mischung<A>) {
  // Nested by landscape, place and height step. Each call of `gemerkt` has its own maps, so trees
  // and shrubs do not mix. Callers share the stored mix and must not change it in place.
  const gegenden = new Map<Landschaftstyp, Map<Standort, Map<number, Mischung<A>>>>();
  // The sum of the rounded-down and rounded-up step gives even keys on a step and odd keys between
  // steps: 2200 m gives 44 + 44 = 88, 2210 and 2240 both give 44 + 45 = 89, and 2250 gives 90.
  return (gegend: Landschaftstyp, standort: Standort, hoeheM = BEZUGSHOEHE_M): Mischung<A> => {
    // Auch die Marsch unter dem Meeresspiegel ist bewachsen.
    const hoehe = Math.max(0, hoeheM);
    // Eine Höhe genau auf der Stufe liegt in beiden angrenzenden Bereichen und zählt darum für sich.
    const stufe = Math.floor(hoehe / HOEHENSTUFE_M) + Math.ceil(hoehe / HOEHENSTUFE_M);
    const standorte = gegenden.get(gegend) ?? merke(gegenden, gegend, new Map());
    const stufen = standorte.get(standort) ?? merke(standorte, standort, new Map());
    // An empty mix is not nullish, so it is remembered as well and not built again. `bilde`
    // receives the actual height, not the step, which gives the same result for the whole step
    // only while no range ends inside it.
    return stufen.get(stufe) ?? merke(stufen, stufe, bilde(gegend, standort, hoehe));
  };
}

/**
 * The three kinds of wood come from the wood table; other places look first in the landscape's own
 * rows, then in the general row for the place, and last in the general field. A landscape's own
 * field row does not stand in for its missing rows: `ufer` in the Alps reads the general `ufer`
 * row, not the alpine field.
 */
function baeumeAm(gegend: Landschaftstyp, standort: Standort): Mischung<Baumart> {
  const wald = WALDMISCHUNGEN[gegend] ?? WALDMISCHUNGEN.mittelland;
  if (standort === "wald") return alsMischung(wald);
  if (standort === "nadelwald") return alsMischung(wald).filter(([art]) => NADELBAUM_ARTEN.includes(art));
  if (standort === "waldrand") return alsMischung(wald, WALDRAND_ZUSATZ);
  return alsMischung(
    LANDSCHAFT_MISCHUNGEN[gegend]?.[standort] ?? STANDORT_MISCHUNGEN[standort] ?? STANDORT_MISCHUNGEN.feld,
  );
}

/**
 * Filters the mix of the place by altitude without rescaling the weights that remain.
 */
export const ermittleBaumMischung = gemerkt((gegend, standort, hoeheM) => {
  // A species without an entry in the height table grows at any height from 0 to 9999 m.
  const gedeiht = ([art]: readonly [Baumart, number]) => liegtIn(hoeheM, BAUM_HOEHENBEREICHE[art] ?? [0, 9999]);
  const mischung = baeumeAm(gegend, standort).filter(gedeiht);
  // For mittelland field at 2250 m all species are above their limits, but the tree line is not
  // reached, so the alpine wood takes over with laerche 22, arve 7 and bergfoehre 4. At 2300 m and
  // above the empty mix is returned, and `waehleBaum` then gives null.
  return mischung.length || hoeheM >= BAUMGRENZE_M ? mischung : baeumeAm("alpen", "wald").filter(gedeiht);
});

/**
 * Unlike the trees, shrubs are built from one general row plus the landscape's additions, and
 * there is no tree line: an empty mix is replaced by the `alp` shrubs at any height. If none of
 * those grow there either, the mix stays empty and `waehleStrauch` gives null.
 */
export const ermittleStrauchMischung = gemerkt((gegend, standort, hoeheM) => {
  const gedeiht = ([art]: readonly [Strauchart, number]) => liegtIn(hoeheM, STRAUCH_HOEHENBEREICHE[art]);
  const eigene = STRAUCH_MISCHUNGEN[nadelwaldAlsWald(standort)] ?? STRAUCH_MISCHUNGEN.feld;
  // Town and alp keep to their own row; the regional shrubs are added at the other places,
  // `nadelwald` included.
  const dazu = standort === "stadt" || standort === "alp" ? undefined : LANDSCHAFT_STRAEUCHER[gegend];
  const mischung = alsMischung(eigene, dazu).filter(gedeiht);
  return mischung.length ? mischung : alsMischung(STRAUCH_MISCHUNGEN.alp).filter(gedeiht);
});

/** Je Wuchstyp, den die Art hat, ihre Varianten dieses Typs. */
type Formengruppen = Mischung<readonly number[]>;
/**
 * The key is the weight table object itself, not its content. This works because the callers pass
 * rows from constant tables; an object newly made for each call would miss every time and make the
 * map grow.
 */
const gruppenJeGewichte = new Map<Gewichte<Wuchstyp>, Map<Baumart, Formengruppen>>();

/**
 * Turns the weights per type into weights per group of form indices. Types without a form are
 * removed before the draw, so that a lot cannot land on an empty group.
 */
function bildeFormengruppen(art: Baumart, gewichte: Gewichte<Wuchstyp>): Formengruppen {
  const vomTyp = (typ: Wuchstyp) => VARIANTEN[art].flatMap((form, variante) => (form.typ === typ ? [variante] : []));
  const gruppen = alsMischung(gewichte)
    .map(([typ, gewicht]) => [vomTyp(typ), gewicht] as const)
    .filter(([varianten]) => varianten.length);
  // If no weighted type fits, the `wald` forms become the only group. The result thus has at least
  // one entry, which `waehleVariante` relies on.
  return gruppen.length ? gruppen : [[vomTyp("wald"), 1]];
}

function waehleVariante(art: Baumart, gewichte: Gewichte<Wuchstyp>, los: number): number {
  const jeArt = gruppenJeGewichte.get(gewichte) ?? merke(gruppenJeGewichte, gewichte, new Map());
  const gruppen: Formengruppen = jeArt.get(art) ?? merke(jeArt, art, bildeFormengruppen(art, gewichte));
  // One lot decides twice. The type takes a whole stretch of lots, so using the lot unscrambled
  // inside it would favour some forms and leave others out: a type drawn by lots below 0.45 would
  // not reach its last forms. The fraction of los × 7919 spreads them again; a lot of 0.1 gives
  // 791.9, the fraction 0.9, and with four forms index 3. An empty group leads to form 0.
  const varianten = waehleGewichtet(gruppen, los)!;
  // Dasselbe Los wählt, verwürfelt, auch die Form innerhalb des Typs.
  return varianten[Math.floor(((los * 7919) % 1) * varianten.length)] ?? 0;
}

/**
 * Shared by trees and shrubs, which differ in their mix, their form table and the smallest size
 * factor. Each lot has its own task, so the same three lots with the same place give the same
 * plant.
 */
function waehlePflanze(
  arten: Mischung<Baumart>,
  typen: Gewichte<Wuchstyp>,
  kleinste: number,
  lose: Lose,
): Baumwahl | null {
  const art = waehleGewichtet(arten, lose[0]);
  // An empty mix means that nothing grows here; callers must expect null.
  if (!art) return null;
  const variante = waehleVariante(art, typen, lose[1]);
  // Species height times the form's share times a size factor that spans 0.3. For a tree of a 20 m
  // species, in a form of share 0.5 and with a lot of 0.5, this is 20 × 0.5 × (0.75 + 0.15) = 9 m.
  return { art, variante, hoeheM: ARTEN[art].hoeheM * VARIANTEN[art][variante].hoehe * (kleinste + 0.3 * lose[2]) };
}

/**
 * `hoeheM` is the altitude of the place and affects the species only; the form depends on the kind
 * of place. The size factor runs from 0.75 up to 1.05.
 */
export function waehleBaum(gegend: Landschaftstyp, standort: Standort, hoeheM: number, lose: Lose): Baumwahl | null {
  const typen = WUCHSFORM_GEWICHTE[nadelwaldAlsWald(standort)] ?? WUCHSFORM_GEWICHTE.feld;
  return waehlePflanze(ermittleBaumMischung(gegend, standort, hoeheM), typen, 0.75, lose);
}

/**
 * Field and vineyard use the form table for open land, other places the common one. Shrubs vary
 * from 0.8 up to 1.1 of the height of their form.
 */
export function waehleStrauch(gegend: Landschaftstyp, standort: Standort, hoeheM: number, lose: Lose): Baumwahl | null {
  const typen = standort === "feld" || standort === "reben" ? STRAUCH_FORM_GEWICHTE_OFFEN : STRAUCH_FORM_GEWICHTE;
  return waehlePflanze(ermittleStrauchMischung(gegend, standort, hoeheM), typen, 0.8, lose);
}
