// Jeder Bereich bringt seine Handlungen als Funktionen mit dem Spielobjekt vorn und seine eigenen Felder mit.
// Hier werden daraus die Methoden des einen Spielobjekts.
import { anzeigeMethoden } from "./auskunft/anzeige.ts";
import { auskunftFelder, auskunftMethoden } from "./auskunft/auskunft.ts";
import { tippsFelder, tippsMethoden } from "./auskunft/tipps.ts";
import { zuginfoMethoden } from "./auskunft/zuginfo.ts";
import { baustellenMethoden } from "./bau/baustellen.ts";
import { bauwagenMethoden } from "./bau/bauwagen.ts";
import { elektroFelder, elektroMethoden } from "./bau/elektro.ts";
import { elektrobauFelder, elektrobauMethoden } from "./bau/elektrobau.ts";
import { schadstellenFelder, schadstellenMethoden } from "./bau/schadstellen.ts";
import { ausruestungMethoden } from "./depot/ausruestung.ts";
import { depotsFelder, depotsMethoden } from "./depot/depots.ts";
import { gueterwagenMethoden } from "./depot/gueterwagen.ts";
import { lokdepotMethoden } from "./depot/lokdepot.ts";
import { lokfarbenMethoden } from "./depot/lokfarben.ts";
import { wagendepotMethoden } from "./depot/wagendepot.ts";
import { ersteSchritteMethoden } from "./ersteSchritte.ts";
import { abfahrtspfiffFelder, abfahrtspfiffMethoden } from "./fahrt/abfahrtspfiff.ts";
import { bisHaltFelder, bisHaltMethoden } from "./fahrt/bisHalt.ts";
import { bisHaltFahrtMethoden } from "./fahrt/bisHaltFahrt.ts";
import { fahrthalteMethoden } from "./fahrt/fahrthalte.ts";
import { fuehrerstandFelder, fuehrerstandMethoden } from "./fahrt/fuehrerstand.ts";
import { haltfahrtFelder, haltfahrtMethoden } from "./fahrt/haltfahrt.ts";
import { offlineFelder, offlineMethoden } from "./fahrt/offline.ts";
import { schleppenMethoden } from "./fahrt/schleppen.ts";
import { steuerungFelder, steuerungMethoden } from "./fahrt/steuerung.ts";
import { talfahrtFelder, talfahrtMethoden } from "./fahrt/talfahrt.ts";
import { versorgungMethoden } from "./fahrt/versorgung.ts";
import { vorratshaltMethoden } from "./fahrt/vorratshalt.ts";
import { wacheFelder, wacheMethoden } from "./fahrt/wache.ts";
import { zugwetterFelder, zugwetterMethoden } from "./fahrt/zugwetter.ts";
import { bausperreFelder, bausperreMethoden } from "./gesellschaft/bausperre.ts";
import { dienstreiheFelder } from "./gesellschaft/dienstreihe.ts";
import { gesellschaftslagerFelder, gesellschaftslagerMethoden } from "./gesellschaft/gesellschaftslager.ts";
import { gesellschaftswissenFelder, gesellschaftswissenMethoden } from "./gesellschaft/gesellschaftswissen.ts";
import { gutschriftenMethoden } from "./gesellschaft/gutschriften.ts";
import { mitspielerFelder, mitspielerMethoden } from "./gesellschaft/mitspieler.ts";
import { ueberweisungFelder, ueberweisungMethoden } from "./gesellschaft/ueberweisung.ts";
import { gutscheinMethoden } from "./gutschein.ts";
import { auftragswegFelder, auftragswegMethoden } from "./handel/auftragsweg.ts";
import { handelMethoden } from "./handel/handel.ts";
import { lagerMethoden } from "./handel/lager.ts";
import { marktMethoden } from "./handel/markt.ts";
import { warenauftraegeFelder, warenauftraegeMethoden } from "./handel/warenauftraege.ts";
import { personalMethoden } from "./personal.ts";
import { reisendeFelder, reisendeMethoden } from "./reisende/reisende.ts";
import type { Spiel } from "./spiel.ts";
import { taktFelder, taktMethoden } from "./takt.ts";
import { genannteOrteFelder, genannteOrteMethoden } from "./ziele/genannteOrte.ts";
import { heimwegFelder } from "./ziele/heimweg.ts";
import { kenntnisFelder, kenntnisMethoden } from "./ziele/kenntnis.ts";
import { reiseFelder, reiseMethoden } from "./ziele/reise.ts";
import { streckenlageMethoden } from "./ziele/streckenlage.ts";
import { zieleMethoden } from "./ziele/ziele.ts";

/**
 * A table must be listed here to reach both the game object and the type Bereichsmethoden, as both
 * are derived from this list. The order does not decide which method wins, because
 * haengeBereicheEin throws on a name that comes twice.
 */
const METHODEN = [
  anzeigeMethoden,
  auskunftMethoden,
  ausruestungMethoden,
  baustellenMethoden,
  bauwagenMethoden,
  bisHaltMethoden,
  depotsMethoden,
  elektroMethoden,
  elektrobauMethoden,
  ersteSchritteMethoden,
  steuerungMethoden,
  abfahrtspfiffMethoden,
  genannteOrteMethoden,
  gesellschaftslagerMethoden,
  fuehrerstandMethoden,
  gueterwagenMethoden,
  gutscheinMethoden,
  gutschriftenMethoden,
  handelMethoden,
  kenntnisMethoden,
  lagerMethoden,
  lokdepotMethoden,
  marktMethoden,
  mitspielerMethoden,
  offlineMethoden,
  personalMethoden,
  reiseMethoden,
  reisendeMethoden,
  schadstellenMethoden,
  streckenlageMethoden,
  taktMethoden,
  auftragswegMethoden,
  talfahrtMethoden,
  tippsMethoden,
  ueberweisungMethoden,
  versorgungMethoden,
  wacheMethoden,
  wagendepotMethoden,
  warenauftraegeMethoden,
  zieleMethoden,
  bausperreMethoden,
  lokfarbenMethoden,
  schleppenMethoden,
  gesellschaftswissenMethoden,
  fahrthalteMethoden,
  vorratshaltMethoden,
  bisHaltFahrtMethoden,
  haltfahrtMethoden,
  zugwetterMethoden,
  zuginfoMethoden,
] as const;

/** Aus `f(spiel, a, b)` wird `spiel.f(a, b)`. */
type Methoden<T> = {
  [K in keyof T]: T[K] extends (spiel: Spiel, ...rest: infer A) => infer R ? (...rest: A) => R : never;
};

/** Macht aus „eines davon“ ein „alle zusammen“. */
type Alle<U> = (U extends unknown ? (x: Methoden<U>) => void : never) extends (x: infer I) => void ? I : never;

/**
 * Indexing with number gives the union of all tables. Alle puts each one, already stripped of its
 * leading spiel parameter, into the parameter position of a function; inferring one parameter type
 * for all those functions yields their intersection. So { f(spiel, a: string): number } | {
 * g(spiel): void } ends as { f(a: string): number } & { g(): void }. An entry whose first
 * parameter cannot take a Spiel becomes never and cannot be called.
 */
export type Bereichsmethoden = Alle<(typeof METHODEN)[number]>;

/**
 * Peels one factory off the tuple, takes its return type and intersects it with the result for the
 * rest. The empty tuple ends in unknown, which changes nothing in an intersection. This works on
 * tuples only: a plain array type does not match the pattern and would give unknown for
 * everything.
 */
type Felder<T extends (() => object)[]> = T extends [infer K, ...infer R extends (() => object)[]]
  ? (K extends () => infer F ? F : never) & Felder<R>
  : unknown;

/**
 * These are factories, not finished values, so that bereichsfelder can call them anew for each
 * game. Unlike the methods, equal names are not rejected here: the later entry overwrites the
 * earlier one, so field names must differ between areas. An area may bring fields without methods,
 * as dienstreiheFelder does.
 */
const FELDER = [
  auskunftFelder,
  bisHaltFelder,
  haltfahrtFelder,
  depotsFelder,
  dienstreiheFelder,
  elektroFelder,
  elektrobauFelder,
  steuerungFelder,
  abfahrtspfiffFelder,
  genannteOrteFelder,
  gesellschaftslagerFelder,
  fuehrerstandFelder,
  kenntnisFelder,
  mitspielerFelder,
  offlineFelder,
  heimwegFelder,
  reiseFelder,
  reisendeFelder,
  schadstellenFelder,
  taktFelder,
  auftragswegFelder,
  talfahrtFelder,
  tippsFelder,
  ueberweisungFelder,
  wacheFelder,
  warenauftraegeFelder,
  zugwetterFelder,
  gesellschaftswissenFelder,
  bausperreFelder,
] as const;

/**
 * The spread turns the readonly tuple from `as const` into a mutable one, which the constraint of
 * Felder demands.
 */
export type Bereichsfelder = Felder<[...typeof FELDER]>;

/** Frische Felder aller Bereiche; nichts davon wird gespeichert. */
export function bereichsfelder(): Bereichsfelder {
  // Object.assign with spread arguments returns any, so the compiler does not compare this object
  // with Bereichsfelder; the match rests on the type and the call both reading FELDER.
  return Object.assign({}, ...FELDER.map((felder) => felder()));
}

/**
 * The game is taken from `this` at call time, so objekt may be a single game or a prototype shared
 * by several. Call it once per object: a second call finds the names already there and throws.
 */
export function haengeBereicheEin(objekt: object): void {
  for (const bereich of METHODEN)
    for (const [name, rufe] of Object.entries(bereich) as [string, (...alles: unknown[]) => unknown][]) {
      // Looks at own properties only. It therefore catches a name brought by two areas as well as
      // one that objekt already defines itself, while an inherited name is simply covered. Methods
      // attached before the throw stay attached.
      if (Object.hasOwn(objekt, name)) throw new Error(`Zwei Bereiche bringen „${name}“ mit.`);
      // Without `enumerable` the methods stay out of Object.keys and spreads, like ordinary class
      // methods. Being writable, they can be replaced by a plain assignment to the game.
      Object.defineProperty(objekt, name, {
        configurable: true,
        writable: true,
        // This has to be a method and not an arrow function, because it needs the `this` of the
        // call. Taken off the game without bind, it would pass undefined as spiel.
        value(this: Spiel, ...rest: unknown[]) {
          // rufe is the function from the table. Replacing a method on the game reaches callers
          // that go through spiel, but not functions that call each other directly within their
          // module.
          return rufe(this, ...rest);
        },
      });
    }
}
