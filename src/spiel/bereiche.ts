// Jeder Bereich bringt seine Handlungen als Funktionen mit dem Spielobjekt vorn und seine eigenen Felder mit.
// Hier werden daraus die Methoden des einen Spielobjekts.
import { anzeigeMethoden } from "./anzeige";
import { auskunftFelder, auskunftMethoden } from "./auskunft";
import { ausruestungMethoden } from "./ausruestung";
import { baustellenMethoden } from "./baustellen";
import { bauwagenMethoden } from "./bauwagen";
import { bisHaltFelder, bisHaltMethoden } from "./bisHalt";
import { depotsFelder, depotsMethoden } from "./depots";
import { elektroFelder, elektroMethoden } from "./elektro";
import { elektrobauFelder, elektrobauMethoden } from "./elektrobau";
import { fahrreglerFelder, fahrreglerMethoden } from "./fahrregler";
import { genannteOrteFelder, genannteOrteMethoden } from "./genannteOrte";
import { gesellschaftslagerFelder, gesellschaftslagerMethoden } from "./gesellschaftslager";
import { grundFelder, grundMethoden } from "./grund";
import { gueterwagenMethoden } from "./gueterwagen";
import { gutschriftenMethoden } from "./gutschriften";
import { handelMethoden } from "./handel";
import { kenntnisFelder, kenntnisMethoden } from "./kenntnis";
import { lagerMethoden } from "./lager";
import { lokdepotMethoden } from "./lokdepot";
import { marktMethoden } from "./markt";
import { mitspielerFelder, mitspielerMethoden } from "./mitspieler";
import { offlineFelder, offlineMethoden } from "./offline";
import { personalMethoden } from "./personal";
import { reiseFelder, reiseMethoden } from "./reise";
import { reisendeFelder, reisendeMethoden } from "./reisende";
import { schadstellenFelder, schadstellenMethoden } from "./schadstellen";
import type { Spiel } from "./spiel";
import { streckenlageMethoden } from "./streckenlage";
import { taktFelder, taktMethoden } from "./takt";
import { tippsFelder, tippsMethoden } from "./tipps";
import { ueberweisungFelder, ueberweisungMethoden } from "./ueberweisung";
import { versorgungMethoden } from "./versorgung";
import { wacheFelder, wacheMethoden } from "./wache";
import { wagendepotMethoden } from "./wagendepot";
import { warenauftraegeFelder, warenauftraegeMethoden } from "./warenauftraege";
import { zieleFelder, zieleMethoden } from "./ziele";
import { zuginfoMethoden } from "./zuginfo";

/** Aus `f(spiel, a, b)` wird `spiel.f(a, b)`. */
type Methoden<T> = {
  [K in keyof T]: T[K] extends (spiel: Spiel, ...rest: infer A) => infer R ? (...rest: A) => R : never;
};

export interface Bereichsmethoden
  extends Methoden<typeof anzeigeMethoden>,
    Methoden<typeof auskunftMethoden>,
    Methoden<typeof ausruestungMethoden>,
    Methoden<typeof baustellenMethoden>,
    Methoden<typeof bauwagenMethoden>,
    Methoden<typeof bisHaltMethoden>,
    Methoden<typeof depotsMethoden>,
    Methoden<typeof elektroMethoden>,
    Methoden<typeof elektrobauMethoden>,
    Methoden<typeof fahrreglerMethoden>,
    Methoden<typeof genannteOrteMethoden>,
    Methoden<typeof gesellschaftslagerMethoden>,
    Methoden<typeof grundMethoden>,
    Methoden<typeof gueterwagenMethoden>,
    Methoden<typeof gutschriftenMethoden>,
    Methoden<typeof handelMethoden>,
    Methoden<typeof kenntnisMethoden>,
    Methoden<typeof lagerMethoden>,
    Methoden<typeof lokdepotMethoden>,
    Methoden<typeof marktMethoden>,
    Methoden<typeof mitspielerMethoden>,
    Methoden<typeof offlineMethoden>,
    Methoden<typeof personalMethoden>,
    Methoden<typeof reiseMethoden>,
    Methoden<typeof reisendeMethoden>,
    Methoden<typeof schadstellenMethoden>,
    Methoden<typeof streckenlageMethoden>,
    Methoden<typeof taktMethoden>,
    Methoden<typeof tippsMethoden>,
    Methoden<typeof ueberweisungMethoden>,
    Methoden<typeof versorgungMethoden>,
    Methoden<typeof wacheMethoden>,
    Methoden<typeof wagendepotMethoden>,
    Methoden<typeof warenauftraegeMethoden>,
    Methoden<typeof zieleMethoden>,
    Methoden<typeof zuginfoMethoden> {}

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
  fahrreglerMethoden,
  genannteOrteMethoden,
  gesellschaftslagerMethoden,
  grundMethoden,
  gueterwagenMethoden,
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
  tippsMethoden,
  ueberweisungMethoden,
  versorgungMethoden,
  wacheMethoden,
  wagendepotMethoden,
  warenauftraegeMethoden,
  zieleMethoden,
  zuginfoMethoden,
];

type Felder<T extends (() => object)[]> = T extends [infer K, ...infer R extends (() => object)[]]
  ? (K extends () => infer F ? F : never) & Felder<R>
  : unknown;

const FELDER = [
  auskunftFelder,
  bisHaltFelder,
  depotsFelder,
  elektroFelder,
  elektrobauFelder,
  fahrreglerFelder,
  genannteOrteFelder,
  gesellschaftslagerFelder,
  grundFelder,
  kenntnisFelder,
  mitspielerFelder,
  offlineFelder,
  reiseFelder,
  reisendeFelder,
  schadstellenFelder,
  taktFelder,
  tippsFelder,
  ueberweisungFelder,
  wacheFelder,
  warenauftraegeFelder,
  zieleFelder,
] as const;

export type Bereichsfelder = Felder<[...typeof FELDER]>;

/** Frische Felder aller Bereiche; nichts davon wird gespeichert. */
export function bereichsfelder(): Bereichsfelder {
  return Object.assign({}, ...FELDER.map((felder) => felder()));
}

export function haengeBereicheEin(objekt: object): void {
  for (const bereich of METHODEN)
    for (const [name, rufe] of Object.entries(bereich) as [string, (...alles: unknown[]) => unknown][]) {
      if (Object.hasOwn(objekt, name)) throw new Error(`Zwei Bereiche bringen „${name}“ mit.`);
      Object.defineProperty(objekt, name, {
        configurable: true,
        writable: true,
        value(this: Spiel, ...rest: unknown[]) {
          return rufe(this, ...rest);
        },
      });
    }
}
