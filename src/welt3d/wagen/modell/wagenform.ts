// Was an einem Wagenmodell beweglich ist, und seine Maße.
import { type Object3D, type Quaternion, Vector3 } from "three";
import { NORMALWAGEN_M } from "../../../zug/wagen/wagenmasse.ts";
import type { Ende } from "../../zug/lok/typen.ts";
import type { Wagenmodell3d } from "./wagenmodell.ts";

export type JeEnde<T> = Record<Ende, T>;

export interface Wagenmasse3d {
  /** die beiden Achsen oder Drehzapfen, mit denen er auf dem Gleis steht */
  stuetzen: readonly [vorn: number, hinten: number];
  /**
   * Longitudinal positions, foremost first; empty for wagons without bogies.
   */
  drehgestelle: readonly number[];
  fang: JeEnde<Vector3>;
  kupplung: JeEnde<Vector3> & { laenge: number };
  radR: number;
  halbL: number;
  /** je Sitz längs, links, hoch und die Blickrichtung */
  personen: { sitze: readonly (readonly number[])[] } | null;
  mittelachseX: number | null;
  /**
   * Null unless the model has a hose node at both ends.
   */
  schlauch: (JeEnde<Vector3> & { laenge: number }) | null;
  kloetze: readonly Vector3[];
  /** So weit rückt die Ladung vor dem Bremserhaus nach vorn. */
  ladungX: number;
}

/** Ein Knoten mit seiner Ruhelage */
export interface Glied {
  /**
   * The node itself, which gets moved, while `ort` and `drehung` keep the pose it starts from.
   */
  ding: Object3D;
  ort: Vector3;
  drehung: Quaternion;
}

export interface Kupplungsglieder {
  wurzel: Glied;
  knick: Glied;
  laenge: number;
  groesse: number;
}

/** Das, was auch das ferne Modell bewegt */
export interface Gelenkmodell {
  modell: Wagenmodell3d;
  drehgestelle: Glied[];
  gelenke: (Glied & { name: string })[];
}

export interface Wagenform3d {
  name: string;
  nah: Gelenkmodell;
  fern: Gelenkmodell;
  kupplung: JeEnde<Kupplungsglieder>;
  puffer: (Glied & { ende: Ende; hub: number; richtung: Vector3 })[];
  bremsen: (Glied & { achse: Vector3; grad: number; luft: number })[];
  mittel: Glied | null;
  masse: Wagenmasse3d;
}

/**
 * Read from the model's extras through a cast without a check, hence the optional fields and the
 * defaults in `baueWagenform`.
 */
interface Massangaben {
  achsen?: readonly (readonly [x: number, r: number])[];
  laenge_m?: number;
  bremserhaus?: boolean;
}

/**
 * Distance from the middle to each support when a model has neither two bogies nor any wheel
 * nodes.
 */
const STUETZE_OHNE_RAEDER = 1.65;

/** In den Angaben der Modelle zeigt y nach links und z nach oben. */
const ausWerkzeugrahmen = ([x = 0, y = 0, z = 0]: readonly number[]) => new Vector3(x, z, -y);

/**
 * The node must be in `ruhe`, which `ladeWagenmodell` fills last. `ort` and `drehung` are the same
 * objects as in that map, not copies, so changing them in place would shift the rest pose for
 * every other user.
 */
const glied = ({ ruhe }: Wagenmodell3d, ding: Object3D): Glied => ({ ding, ...ruhe.get(ding)! });
/**
 * Reads the world matrix, so this is the position at the last matrix update, whereas `ort` is
 * relative to the parent node.
 */
const imModell = ({ ding }: Glied) => new Vector3().setFromMatrixPosition(ding.matrixWorld);

const gliederDerArt = (modell: Wagenmodell3d, art: string): Glied[] =>
  [...modell.ruhe.keys()].filter(({ userData }) => userData.art === art).map((ding) => glied(modell, ding));

/**
 * Bogies are sorted from front to back, since `laufwerk` takes the first and last as supports. The
 * suffix is cut from joint names so that a joint of the far model carries the same name as its
 * near counterpart.
 */
function gelenkmodell(modell: Wagenmodell3d): Gelenkmodell {
  return {
    modell,
    drehgestelle: gliederDerArt(modell, "drehgestell").sort((a, b) => imModell(b).x - imModell(a).x),
    gelenke: gliederDerArt(modell, "bau").map((eins) => ({
      ...eins,
      name: eins.ding.name.replace(/_fernknoten$/, ""),
    })),
  };
}

function laufwerk({ modell, drehgestelle: gestelle }: Gelenkmodell) {
  const drehgestelle = gestelle.map((gestell) => imModell(gestell).x);
  // Rounding to centimetres lets the wheels of one axle fall together in the set: 2.001, 1.999, -2
  // and -2 become the two axles 2 and -2.
  const raeder = gliederDerArt(modell, "rad").map((rad) => Math.round(imModell(rad).x * 100) / 100);
  const achsen = [...new Set(raeder)].sort((a, b) => b - a);
  // A single bogie cannot carry the wagon at two points, so the outermost axles are used then.
  const tragend = drehgestelle.length > 1 ? drehgestelle : achsen;
  return {
    drehgestelle,
    stuetzen: [tragend[0] ?? STUETZE_OHNE_RAEDER, tragend.at(-1) ?? -STUETZE_OHNE_RAEDER] as const,
    mittelachseX: drehgestelle.length === 0 && achsen.length === 3 ? achsen[1] : null,
  };
}

/**
 * Expects models that `ladeWagenmodell` has finished, with rest poses and matrices in place.
 * Couplings, buffers and hooks are required and throw when absent; hoses and `achse_b` may be
 * missing.
 */
export function baueWagenform(name: string, modell: Wagenmodell3d, fern: Wagenmodell3d): Wagenform3d {
  const suche = (knoten: string) => {
    const ding = modell.wurzel.getObjectByName(knoten);
    return ding ? glied(modell, ding) : null;
  };
  const noetig = (knoten: string) => {
    const gefunden = suche(knoten);
    if (!gefunden) throw new Error(`Wagen 3D: fehlt ${knoten} in ${name}`);
    return gefunden;
  };
  const kupplungAm = (ende: Ende): Kupplungsglieder => {
    const wurzel = noetig(`kupplung_${ende}`);
    const { userData, scale } = wurzel.ding;
    return { wurzel, knick: noetig(`kupplung_${ende}_knick`), laenge: userData.laenge_m ?? 0.9, groesse: scale.x };
  };
  const pufferAm = (ende: Ende, seite: string) => {
    const puffer = noetig(`puffer_${ende}_${seite}`);
    const { hub_m: hub = 0.105, richtung = [1, 0, 0] } = puffer.ding.userData;
    return { ...puffer, ende, hub, richtung: ausWerkzeugrahmen(richtung) };
  };
  // Levers without a numeric `anlegen_grad` are left out. The clearance falls back with `||`, so a
  // stated 0 also becomes 0.01. The default axis [0, 1, 0] turns into (0, 0, -1) in the scene's
  // frame.
  const bremsen = gliederDerArt(modell, "bremse").flatMap((hebel) => {
    const { anlegen_grad: grad, drehachse = [0, 1, 0], luft_m: luft } = hebel.ding.userData;
    return typeof grad === "number"
      ? [{ ...hebel, achse: ausWerkzeugrahmen(drehachse), grad, luft: luft || 0.01 }]
      : [];
  });

  const nah = gelenkmodell(modell);
  const kupplung = { vorn: kupplungAm("vorn"), hinten: kupplungAm("hinten") };
  const [vorn, hinten] = [suche("luftschlauch_vorn"), suche("luftschlauch_hinten")];
  // The length feeds both `halbL` and `ladungX`: a wagon with a cab that is 0.6 longer than
  // `NORMALWAGEN_M` moves its load 0.3 forward. Without a stated length the shift is 0.
  const { achsen = [], laenge_m: laenge = NORMALWAGEN_M, bremserhaus } = (modell.extras.masse ?? {}) as Massangaben;
  return {
    name,
    nah,
    fern: gelenkmodell(fern),
    kupplung,
    puffer: [pufferAm("vorn", "r"), pufferAm("vorn", "l"), pufferAm("hinten", "r"), pufferAm("hinten", "l")],
    bremsen,
    mittel: suche("achse_b"),
    masse: {
      ...laufwerk(nah),
      fang: { vorn: noetig("haken_vorn").ort, hinten: noetig("haken_hinten").ort },
      kupplung: { vorn: kupplung.vorn.wurzel.ort, hinten: kupplung.hinten.wurzel.ort, laenge: kupplung.vorn.laenge },
      radR: achsen.length > 0 ? Math.min(...achsen.map(([, r]) => r)) : 0.5,
      halbL: laenge / 2,
      personen: (modell.extras.personen as Wagenmasse3d["personen"]) ?? null,
      schlauch: vorn && hinten && { vorn: vorn.ort, hinten: hinten.ort, laenge: vorn.ding.userData.schlauch_m ?? 0.5 },
      kloetze: gliederDerArt(modell, "klotz").map(imModell),
      ladungX: bremserhaus ? (laenge - NORMALWAGEN_M) / 2 : 0,
    },
  };
}
