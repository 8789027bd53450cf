// Baut einen Zug aus seinen Karten und stellt sie aufs Gleis.
import { Group } from "three";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import { wagenBremsen } from "../../../zeichnen/zug/wagenbremsen.ts";
import type { Wagenposten } from "../../../zeichnen/zug/wagenposten.ts";
import { legeZugMittigAus } from "../../../zeichnen/zug/zugliste.ts";
import { hatLok3d } from "../../../zug/lok/lokModelle.ts";
import { GLEISVERSATZ_EIGEN, GLEISVERSATZ_FREMD, neueGleislage, SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import { seitenParameter } from "../../seitenparameter.ts";
import { hat3dWagen } from "../../wagen/wagenbedarf.ts";
import { Bildkarte } from "../bild/bildkarte.ts";
import { Bildkupplungen } from "../bild/bildkupplungen.ts";
import { zeichnerFuer } from "../bild/zeichner.ts";
import { aufDerLinie, gleisImZug, type Zugverband } from "./zugverband.ts";

/**
 * Models are on by default; only the value "0" switches them off.
 */
const MIT_MODELLEN = seitenParameter.get("lok3d") !== "0";
/** So lange darf der Bau die Seite am Stück aufhalten. */
const AM_STUECK_MS = 8;

export interface Szenenzug extends Zugverband {
  readonly teile: readonly Bildkarte[];
  readonly gruppe: Group;
  readonly kupplungen: Bildkupplungen;
}

export const zeigtLok3d = (typ: string): boolean => MIT_MODELLEN && hatLok3d(typ);

const findeLokIndex = (fahrzeuge: Zugverband["fahrzeuge"]): number => fahrzeuge.findIndex(({ art }) => art === "lok");

/** Die erste Lok und ihr Tender; nur für sie gibt es ein Modell. */
const imGespann = ({ lokNr, fahrzeuge }: Pick<Zugverband, "lokNr" | "fahrzeuge">, nr: number): boolean =>
  nr === lokNr || (nr === lokNr + 1 && fahrzeuge[nr].art === "tender");

/**
 * Creates a card for each vehicle but paints only those for which no model is expected. The others
 * stay unpainted until ersetzeModell is called, which saves drawing pictures that a model would
 * hide.
 */
export async function baueZugbild(
  typ: string,
  posten: readonly Wagenposten[],
  eigen: boolean,
  luft?: boolean,
): Promise<Szenenzug> {
  const fahrzeuge = legeZugMittigAus(posten, typ);
  const bremsen = wagenBremsen(fahrzeuge, typ, luft);
  const lokNr = findeLokIndex(fahrzeuge);
  const teile: Bildkarte[] = [];
  let seitMs = performance.now();
  for (const [nr, platz] of fahrzeuge.entries()) {
    teile.push(new Bildkarte(typ, platz, zeichnerFuer(typ, fahrzeuge, nr, bremsen[nr])));
    const hatModell = imGespann({ lokNr, fahrzeuge }, nr) ? zeigtLok3d(typ) : hat3dWagen(platz);
    // Engine and tender depend on the engine type, the other vehicles on their own place in the
    // train.
    if (!hatModell) await teile[nr].male();
    // Work goes on until 8 ms have passed, then the timeout lets the page respond and the clock
    // restarts. With cards of 3 ms each, the pause comes after the third.
    if (performance.now() - seitMs < AM_STUECK_MS) continue;
    await new Promise((weiter) => setTimeout(weiter));
    seitMs = performance.now();
  }
  const kupplungen = new Bildkupplungen();
  return {
    eigen,
    typ,
    masse: masseFuer(typ),
    lokNr,
    fahrzeuge,
    teile,
    bremsen,
    kupplungen,
    zugMasse: teile.map(({ mass }) => mass),
    gruppe: new Group().add(kupplungen.gruppe, ...teile.map(({ mesh }) => mesh)),
    gleis: eigen ? GLEISVERSATZ_EIGEN : GLEISVERSATZ_FREMD,
    besetzung: null,
    lok3d: null,
    lokTeile: fahrzeuge.map(() => []),
    s: 0,
    richtung: 1,
    wegM: 0,
    deck: 1,
  };
}

/** Fehlt ein Modell, zeigen die Fahrzeuge ihre Seitenansicht: Nichts verschwindet. */
export async function ersetzeModell(zug: Szenenzug, was: "lok" | "wagen"): Promise<void> {
  // Comparing the two booleans splits the train: "lok" picks the engine and its tender, "wagen"
  // picks the rest.
  const karten = zug.teile.filter((_, nr) => imGespann(zug, nr) === (was === "lok"));
  for (const karte of karten) await karte.male();
  // A second loop, so that each card has its picture before the first one is taken apart. Other
  // trains skip this step.
  if (zug.eigen) for (const karte of karten) await karte.zerlege();
}

export function verwirfZug(zug: Szenenzug): void {
  for (const karte of zug.teile) karte.entsorge();
  zug.gruppe.removeFromParent();
}

/**
 * One object for the three lookups per card. gleisImZug refills it, so each h is read at once,
 * before the next call overwrites it.
 */
const lage = neueGleislage();

export function stelleKarten(zug: Szenenzug): void {
  for (const karte of zug.teile) {
    const { mesh, mitteM, laengeM, hoeheM, ay } = karte;
    const vornH = gleisImZug(zug, mitteM + laengeM / 2, lage).h;
    const hintenH = gleisImZug(zug, mitteM - laengeM / 2, lage).h;
    const { x, z, tx, tz } = gleisImZug(zug, mitteM, lage);
    // Height is the mean of the track at both ends. ay is a share of the card's height: with ay =
    // 0.1 and hoeheM = 5, the centre sits 2 m above the rail and 0.5 m of the card reaches below
    // it.
    mesh.position.set(x, (vornH + hintenH) / 2 + SCHIENENOBERKANTE + (0.5 - ay) * hoeheM, z);
    // The heading turns the card's x axis towards the train's head, by half a turn when richtung
    // is -1. The tilt follows from the end heights: 0.2 m over 20 m gives about 0.01 radians.
    mesh.rotation.set(0, Math.atan2(-tz * zug.richtung, tx * zug.richtung), Math.atan2(vornH - hintenH, laengeM));
    // In der Zeichnung liegt die Spitze links.
    mesh.scale.set(-laengeM, hoeheM, 1);
    // Cards hidden behind a model are still placed, since couplings and the engine rely on their
    // positions in the train.
    mesh.visible = !karte.ohneBild && aufDerLinie(zug, mitteM);
    // Brings the world matrix up to date now, so it already holds this frame's place before
    // rendering.
    mesh.updateMatrixWorld();
    karte.blendeEin(zug.deck);
  }
  // Couplings come last, once the cards on both sides stand in their new places.
  zug.kupplungen.stelle(zug);
}
