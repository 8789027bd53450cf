// Welche Haustypen in welches Viertel eines Ortes passen. Der Katalog nennt dafür nur Zonen, nicht die Größe des Ortes.
import { groessteBreite, type Katalogeintrag } from "./bautafel.ts";

const GROSSSTADT_AB_EINWOHNERN = 50_000;

export type Einschraenkung = (art: Katalogeintrag) => boolean;

/**
 * A type passes when its zones hold every zone asked for. With no zones asked, every() is true on
 * the empty list, so fuer() lets each type through, which GROSSSTADT.villen relies on.
 */
const fuer =
  (...gesucht: string[]): Einschraenkung =>
  ({ zonen }) =>
    gesucht.every((zone) => (zonen as readonly string[]).includes(zone));
const beides =
  (eine: Einschraenkung, andere: Einschraenkung): Einschraenkung =>
  (art) =>
    eine(art) && andere(art);

/**
 * One zone with a fitting start is enough here, unlike in fuer: industrie_leicht passes, ufer
 * alone does not.
 */
export const imHinterhof: Einschraenkung = ({ zonen }) => zonen.some((zone) => /^(stadt|industrie)/.test(zone));
export const fuersDorf: Einschraenkung = ({ zonen }) => zonen.some((zone) => zone.startsWith("dorf"));
export const inDerFlur = fuer("weiler");
export const amKai = fuer("ufer", "industrie_leicht");
const passtInDieZeile: Einschraenkung = (art) => groessteBreite(art) <= 32;
const ohneGrossstadt: Einschraenkung = ({ name, gruppe }) => gruppe !== "de_grossstadt" && name !== "eckhaus_mit_turm";

type Viertel = Record<"innenstadt" | "kern" | "rand" | "villen" | "grossbauten", Einschraenkung>;

const GROSSSTADT: Viertel = {
  innenstadt: fuer("stadt_kern", "stadt_dicht"),
  kern: fuer("stadt_kern"),
  rand: fuer("stadt_rand"),
  villen: fuer(),
  grossbauten: passtInDieZeile,
};
/**
 * Narrows the rules of GROSSSTADT, so that constant has to be initialised first; a change to a
 * zone there carries over to innenstadt, kern and rand here.
 */
const STADT: Viertel = {
  innenstadt: beides(GROSSSTADT.innenstadt, ohneGrossstadt),
  kern: beides(GROSSSTADT.kern, ohneGrossstadt),
  rand: beides(GROSSSTADT.rand, ohneGrossstadt),
  villen: ohneGrossstadt,
  grossbauten: beides(passtInDieZeile, ohneGrossstadt),
};
const KLEINSTADT: Viertel = {
  innenstadt: fuersDorf,
  kern: fuersDorf,
  rand: fuersDorf,
  villen: fuersDorf,
  grossbauten: beides(passtInDieZeile, fuersDorf),
};

/** Erfüllt kein Typ die Einschränkung, ist jeder recht; nur bei diesen steht dann keiner. */
export const STRENG = [imHinterhof, amKai, ...[GROSSSTADT, STADT, KLEINSTADT].map(({ grossbauten }) => grossbauten)];

/** `einwohner` ist 0 in Dorf und Kleinstadt. */
export function viertelVon(einwohner: number): Viertel {
  // The larger limit has to be tested first, because a big city also has more than 0 inhabitants.
  // 50,000 gives GROSSSTADT, 49,999 gives STADT and 0 gives KLEINSTADT.
  if (einwohner >= GROSSSTADT_AB_EINWOHNERN) return GROSSSTADT;
  return einwohner > 0 ? STADT : KLEINSTADT;
}
