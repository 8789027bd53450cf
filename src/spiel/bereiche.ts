// Jeder Bereich bringt seine Handlungen als Funktionen mit dem Spielobjekt vorn und seine eigenen Felder mit.
// Hier werden daraus die Methoden des einen Spielobjekts.
import { anzeigeMethoden } from "./auskunft/anzeige";
import { auskunftFelder, auskunftMethoden } from "./auskunft/auskunft";
import { tippsFelder, tippsMethoden } from "./auskunft/tipps";
import { zuginfoMethoden } from "./auskunft/zuginfo";
import { baustellenMethoden } from "./bau/baustellen";
import { bauwagenMethoden } from "./bau/bauwagen";
import { elektroFelder, elektroMethoden } from "./bau/elektro";
import { elektrobauFelder, elektrobauMethoden } from "./bau/elektrobau";
import { schadstellenFelder, schadstellenMethoden } from "./bau/schadstellen";
import { ausruestungMethoden } from "./depot/ausruestung";
import { depotsFelder, depotsMethoden } from "./depot/depots";
import { gueterwagenMethoden } from "./depot/gueterwagen";
import { lokdepotMethoden } from "./depot/lokdepot";
import { lokfarbenMethoden } from "./depot/lokfarben";
import { wagendepotMethoden } from "./depot/wagendepot";
import { ersteSchritteMethoden } from "./ersteSchritte";
import { abfahrtspfiffFelder, abfahrtspfiffMethoden } from "./fahrt/abfahrtspfiff";
import { bisHaltFelder, bisHaltMethoden } from "./fahrt/bisHalt";
import { bisHaltFahrtMethoden } from "./fahrt/bisHaltFahrt";
import { fahrthalteMethoden } from "./fahrt/fahrthalte";
import { fuehrerstandFelder, fuehrerstandMethoden } from "./fahrt/fuehrerstand";
import { offlineFelder, offlineMethoden } from "./fahrt/offline";
import { schleppenMethoden } from "./fahrt/schleppen";
import { steuerungFelder, steuerungMethoden } from "./fahrt/steuerung";
import { talfahrtFelder, talfahrtMethoden } from "./fahrt/talfahrt";
import { versorgungMethoden } from "./fahrt/versorgung";
import { vorratshaltMethoden } from "./fahrt/vorratshalt";
import { wacheFelder, wacheMethoden } from "./fahrt/wache";
import { zugwetterFelder, zugwetterMethoden } from "./fahrt/zugwetter";
import { bausperreFelder, bausperreMethoden } from "./gesellschaft/bausperre";
import { dienstreiheFelder } from "./gesellschaft/dienstreihe";
import { gesellschaftslagerFelder, gesellschaftslagerMethoden } from "./gesellschaft/gesellschaftslager";
import { gesellschaftswissenFelder, gesellschaftswissenMethoden } from "./gesellschaft/gesellschaftswissen";
import { gutschriftenMethoden } from "./gesellschaft/gutschriften";
import { mitspielerFelder, mitspielerMethoden } from "./gesellschaft/mitspieler";
import { ueberweisungFelder, ueberweisungMethoden } from "./gesellschaft/ueberweisung";
import { gutscheinMethoden } from "./gutschein";
import { auftragswegFelder, auftragswegMethoden } from "./handel/auftragsweg";
import { handelMethoden } from "./handel/handel";
import { lagerMethoden } from "./handel/lager";
import { marktMethoden } from "./handel/markt";
import { warenauftraegeFelder, warenauftraegeMethoden } from "./handel/warenauftraege";
import { personalMethoden } from "./personal";
import { reisendeFelder, reisendeMethoden } from "./reisende/reisende";
import type { Spiel } from "./spiel";
import { taktFelder, taktMethoden } from "./takt";
import { genannteOrteFelder, genannteOrteMethoden } from "./ziele/genannteOrte";
import { kenntnisFelder, kenntnisMethoden } from "./ziele/kenntnis";
import { reiseFelder, reiseMethoden } from "./ziele/reise";
import { streckenlageMethoden } from "./ziele/streckenlage";
import { zieleMethoden } from "./ziele/ziele";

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
  zugwetterMethoden,
  zuginfoMethoden,
] as const;

/** Aus `f(spiel, a, b)` wird `spiel.f(a, b)`. */
type Methoden<T> = {
  [K in keyof T]: T[K] extends (spiel: Spiel, ...rest: infer A) => infer R ? (...rest: A) => R : never;
};

/** Macht aus „eines davon“ ein „alle zusammen“. */
type Alle<U> = (U extends unknown ? (x: Methoden<U>) => void : never) extends (x: infer I) => void ? I : never;

export type Bereichsmethoden = Alle<(typeof METHODEN)[number]>;

type Felder<T extends (() => object)[]> = T extends [infer K, ...infer R extends (() => object)[]]
  ? (K extends () => infer F ? F : never) & Felder<R>
  : unknown;

const FELDER = [
  auskunftFelder,
  bisHaltFelder,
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
