// Die beiden Männer am Kran: Einer schlägt den Mast auf dem Wagen an, beide führen ihn aufs Fundament.

import type { Vector3 } from "three";
import type { KRAN_SCHRITTE } from "../../zug/bau/elektrobau.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import type { Arbeitsschritt } from "./bewegung.ts";
import {
  type Arbeiterfigur,
  anschlagen,
  FUEHREN,
  type Haltung,
  KNIET_M,
  STEHEN,
  schrauben,
  WINKEN,
} from "./haltungen.ts";
import { type Bodenhoehe, geheWeg, ortVon, stehtBei, unterwegs, type Wegpunkt } from "./wege.ts";

export const MASTWAGEN_BODEN_M = 1.32;
const NEBEN_DEM_WAGEN_M = 1.85;
const AM_RAND_M = 0.9;

export type Kranschritt = Arbeitsschritt<(typeof KRAN_SCHRITTE)[number]["name"]>;

/** Alles im Rahmen des Kranwagens. */
export interface Kranplatz {
  /** 1, wenn der Kran nach vorn zeigt */
  l: number;
  /** wo die Männer auf dem Deck stehen */
  deckX: number;
  deckY: number;
  /** Kopf des nächsten Mastes auf dem Wagen */
  lagerkopf: Vector3;
  boden: Bodenhoehe;
}

/**
 * A foundation exactly on the axis counts to the +z side.
 */
const seiteVon = ({ z }: Vector3) => (z < 0 ? -1 : 1);
/**
 * The third value is the height of the deck; the two men stand 1.1 m apart.
 */
const ruheplatz = ({ deckX, deckY }: Kranplatz, mann: number): Wegpunkt => [deckX, mann ? -0.55 : 0.55, deckY];
const daneben = (x: number, seite: number): Wegpunkt => [x, NEBEN_DEM_WAGEN_M * seite];

/** Vom Rand des Decks hinab */
const abstieg = ({ deckX, deckY }: Kranplatz, seite: number): Wegpunkt[] => [
  [deckX, AM_RAND_M * seite, deckY],
  daneben(deckX, seite),
];

/**
 * The men stand 0.75 m to either side of the mast and 0.7 m closer to the track. For a foundation
 * at x 2.6 and z −3.25 with l 1, they are at x 1.85 and 3.35, both at z −2.55.
 */
const arbeitsplatz = ({ l }: Kranplatz, mann: number, ziel: Vector3): Wegpunkt => [
  ziel.x + (mann ? 0.75 : -0.75) * l,
  ziel.z - 0.7 * seiteVon(ziel),
];

export const ruhendeLeute = (platz: Kranplatz): Arbeiterfigur[] =>
  [0, 1].map((figur) => {
    const pos = ortVon(ruheplatz(platz, figur), platz.boden);
    // Angles count from +x towards −z, so each man looks outward over his own edge of the deck.
    return { figur, pos, blick: (figur ? 90 : -90) * GRAD, g: STEHEN, werkzeug: false };
  });

export const heimkehrendeLeute = (platz: Kranplatz, ziel: Vector3, t: number): Arbeiterfigur[] =>
  ruhendeLeute(platz).map((daheim, mann) => {
    // The descent is listed from the deck downwards, so it is reversed for climbing up. It is
    // built anew on each call, which lets reverse change it in place.
    const weg = [arbeitsplatz(platz, mann, ziel), ...abstieg(platz, seiteVon(ziel)).reverse(), ruheplatz(platz, mann)];
    const gang = geheWeg(weg, t, platz.boden);
    return gang.fertig ? daheim : unterwegs(mann, gang);
  });

/**
 * Lays out the ways of both men for one mast. For the first mast they come down from the deck, for
 * the second they start at the previous foundation, exactly where their work there ended.
 */
function wege(platz: Kranplatz, ziel: Vector3, voriges: Vector3 | undefined) {
  const seite = seiteVon(ziel);
  // The climb leads to a place 0.6 m short of the mast head, where the chain is fastened.
  const kopfX = platz.lagerkopf.x - 0.6 * platz.l;
  const aufstieg: Wegpunkt[] = [daneben(kopfX, seite), [kopfX, 0.85 * seite, MASTWAGEN_BODEN_M]];
  const vomDeck = (mann: number) => [ruheplatz(platz, mann), ...abstieg(platz, seite)];
  // If the previous foundation lies on the other side, the second man climbs onto the deck there
  // and comes down on this side. On the same side the detour is empty.
  const hinueber =
    seite === seiteVon(voriges ?? ziel) ? [] : [...abstieg(platz, -seite).reverse(), ...abstieg(platz, seite)];
  return {
    zumWagen: [
      ...(voriges ? [arbeitsplatz(platz, 0, voriges), daneben(ziel.x, seiteVon(voriges))] : vomDeck(0)),
      ...aufstieg,
    ],
    vomWagen: [...aufstieg.toReversed(), arbeitsplatz(platz, 0, ziel)],
    zumFundament: [
      ...(voriges ? [arbeitsplatz(platz, 1, voriges), ...hinueber] : vomDeck(1)),
      arbeitsplatz(platz, 1, ziel),
    ],
  };
}

interface Mastarbeit {
  schritt: Kranschritt;
  /** Sekunden, seit dieser Mast an der Reihe ist, und wann er angehoben wird */
  t: number;
  hebenAb: number;
  ziel: Vector3;
  /** das Fundament, von dem sie kommen */
  voriges: Vector3 | undefined;
  mast: { kopf: Vector3; fuss: Vector3 };
  spitze: Vector3;
}

/**
 * Picks place and pose of both men for the current step. The walks are timed from the start of the
 * mast's turn or of the lift, not from the step, so a man still under way keeps walking when the
 * step changes. He takes up the pose of the step only on arrival.
 */
export function arbeitendeLeute(
  platz: Kranplatz,
  { schritt, t, hebenAb, ziel, voriges, mast, spitze }: Mastarbeit,
): Arbeiterfigur[] {
  const { boden } = platz;
  const { zumWagen, vomWagen, zumFundament } = wege(platz, ziel, voriges);
  const imSchritt = t - schritt.ab;
  const geht = (mann: number, weg: Wegpunkt[], seit: number, siehtAuf: Vector3, dann: Haltung) => {
    const gang = geheWeg(weg, seit, boden);
    return gang.fertig ? stehtBei(mann, gang.pos, siehtAuf, dann) : unterwegs(mann, gang);
  };
  // Puts him at his place without a walk, so the ways must be finished before the steps that use
  // this; otherwise he would jump.
  const amFundament = (mann: number, g: Haltung) =>
    stehtBei(mann, ortVon(arbeitsplatz(platz, mann, ziel), boden), ziel, g);
  const kniet = (mann: number) => {
    // The shift of 1.3 s keeps the two from turning their spanners in unison.
    const figur = amFundament(mann, schrauben(imSchritt + 1.3 * mann));
    // The kneeling pose does not lower the figure by itself, so its height is taken down here.
    figur.pos.y -= KNIET_M;
    return { ...figur, werkzeug: true };
  };
  switch (schritt.name) {
    case "zumWagen":
      return [geht(0, zumWagen, t, mast.kopf, STEHEN), geht(1, zumFundament, t, spitze, STEHEN)];
    case "anschlagen":
      return [geht(0, zumWagen, t, mast.kopf, anschlagen(imSchritt)), geht(1, zumFundament, t, spitze, WINKEN)];
    case "heben":
    case "schwenken": {
      // During the lift they watch the head that rises, during the swing the foot that has to meet
      // the foundation.
      const siehtAuf = schritt.name === "heben" ? mast.kopf : mast.fuss;
      // The first man stays on the wagon until half a second after the lift begins. The count
      // starts at the lift in both steps, so his way runs on through the swing.
      const seit = t - hebenAb - 0.5;
      const erster =
        seit < 0
          ? stehtBei(0, ortVon(vomWagen[0], boden), mast.kopf, STEHEN)
          : geht(0, vomWagen, seit, siehtAuf, WINKEN);
      return [erster, geht(1, zumFundament, t, siehtAuf, WINKEN)];
    }
    case "absenken":
      return [amFundament(0, FUEHREN), amFundament(1, FUEHREN)];
    case "verschrauben":
      return [kniet(0), kniet(1)];
    case "loesen":
      return [amFundament(0, schritt.u < 0.5 ? WINKEN : STEHEN), amFundament(1, STEHEN)];
  }
}
