// Herden mit ihren Hirten, Leute bei der Feldarbeit und Hofhunde.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { rinderMix } from "../../zeichnen/natur/tiere/rinderMix.ts";
import { KEIN_SCHNEE_M, liegtSchnee } from "../../zug/schneegrenze.ts";
import { WEIDEHOEHE_M } from "../bebauung/besiedlung.ts";
import { type Feldparzelle, gleichesFeld } from "../land/felder.ts";
import { istFlur, LANDKLASSE } from "../land/landklassen.ts";
import { eines, ziehe } from "../los.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";

/**
 * Puts herds with their herders, field workers and farm dogs into one tile, all through the
 * Kachelbau passed in. treibeHerden looks for a pasture and treibeHerde scatters the animals
 * around the point found; schickeAufsFeld does the same for people. Both judge the ground with
 * feldKlasse and place through stelleAufsFeld. They share the one random sequence
 * bau.herdenZufall, so an added, dropped or reordered draw changes everything placed after it.
 * stelleHunde stays outside that sequence and draws from each house's position.
 */
interface Herdenmass {
  von: number;
  bis: number;
  /** Abstand der Tiere in m */
  abst: number;
}

/**
 * Serves for every animal name without an entry in HERDEN, which is how the cattle breeds get
 * their herd size. Sheep are sized by schafeIn instead.
 */
const RINDERHERDE: Herdenmass = { von: 6, bis: 24, abst: 13 };
const HERDEN: Readonly<Record<string, Herdenmass>> = {
  pferd: { von: 2, bis: 7, abst: 15 },
  huhn: { von: 15, bis: 40, abst: 2.5 },
  ziege: { von: 5, bis: 18, abst: 6 },
};

/** Wie viele Herden Schafe sind und wie groß: beim Bauern, beim Wanderschäfer, auf den Gütern. */
const SCHAFE = {
  schweiz: { anteil: 0.03, von: 10, bis: 35, abst: 3 },
  bauern: { anteil: 0.05, von: 10, bis: 35, abst: 3 },
  schaefer: { anteil: 0.13, von: 40, bis: 120, abst: 2.5 },
  gueter: { anteil: 0.3, von: 60, bis: 200, abst: 2.5 },
};
const SCHAEFERLAND = new Set([
  "Württemberg",
  "Hohenzollern",
  "Hessen-Nassau",
  "Hessen",
  "Thüringen",
  "Waldeck",
  "Lippe",
]);
const GUTSLAND = new Set([
  "Pommern",
  "Brandenburg",
  "Mecklenburg",
  "Provinz Sachsen",
  "Anhalt",
  "Posen",
  "Westpreußen",
  "Ostpreußen",
  "Schlesien",
  "Hannover",
  "Braunschweig",
  "Russisch-Polen",
]);

/** So nah an ihrer Kante beginnt in einer Kachel keine Herde, sonst endete sie dort wie abgeschnitten. */
const HERDE_AB_KANTE_M = 50;

/**
 * The repeated entry gives bauer two of the four places in the draw.
 */
const AUF_DEM_ACKER = ["bauer", "baeuerin", "bauer", "kind"];
const BEIM_HEUEN = ["maeher", "maeher", "baeuerin"];
const SOMMER = 1;
export const WINTER = 3;

/** Vieh und Leute, die der Schnee vom Feld holt. Gezogen wird trotzdem: Sonst stünde danach anderes anderswo. */
export function stelleAufsFeld(bau: Kachelbau, anfang: string, x: number, z: number): void {
  // Without a snow line in the options the height is not looked up and everything is placed.
  const { schneegrenzeM = KEIN_SCHNEE_M } = bau.opt;
  if (schneegrenzeM === KEIN_SCHNEE_M || !liegtSchnee(bau.hoehe(x, z), schneegrenzeM)) bau.stelleArt(anfang, x, z);
}

function schafeIn({ land, region }: Kachelbau) {
  if (land === "CH") return SCHAFE.schweiz;
  return GUTSLAND.has(region) ? SCHAFE.gueter : SCHAEFERLAND.has(region) ? SCHAFE.schaefer : SCHAFE.bauern;
}

/** Ein Feld, das an den Ort grenzt, zählt zu ihm. */
function feldKlasse(bau: Kachelbau, x: number, z: number): { klasse: number; parzelle: Feldparzelle } {
  // The test for the town uses the parcel's mx and mz, not the point itself, so points of one
  // parcel get the same answer.
  const parzelle = bau.parzelle(x, z);
  const roh = bau.klasse(x, z);
  const amOrt = istFlur(roh) && bau.imOrtsgebiet(parzelle.mx, parzelle.mz);
  return { klasse: amOrt ? LANDKLASSE.ort : bau.flurklasse(roh, parzelle), parzelle };
}

/**
 * One draw is held against stacked shares. With a sheep share of 0.05 and 500 m to the centre,
 * below 0.05 is schaf, below 0.19 pferd, below 0.31 huhn, and the rest draws once more for a
 * cattle breed. Above a slope of 0.3 only sheep and goats remain; there the sheep share triples
 * but stops at 0.6, so 0.3 gives 0.6 and not 0.9.
 */
export function waehleHerdentier(bau: Kachelbau, steigung: number, zumKern: number): string {
  const los = bau.herdenZufall();
  const schafe = schafeIn(bau).anteil;
  if (steigung > 0.3) return los < (bau.land === "CH" ? 0.35 : Math.min(0.6, 3 * schafe)) ? "schaf" : "ziege";
  const pferde = zumKern < 900 ? 0.14 : 0.03;
  const huehner = zumKern > 120 && zumKern < 600 ? 0.12 : 0;
  if (los < schafe) return "schaf";
  if (los < schafe + pferde) return "pferd";
  if (los < schafe + pferde + huehner) return "huhn";
  return ziehe(rinderMix(bau.region, WEIDEHOEHE_M), bau.herdenZufall()) ?? bau.welt.RINDER[0];
}

/**
 * Height differences over 16 m in both directions, so 0.3 means 30 cm of rise per metre.
 */
export function steigungAm({ welt: { welle } }: Kachelbau, x: number, z: number): number {
  return Math.hypot(welle(x + 8, z) - welle(x - 8, z), welle(x, z + 8) - welle(x, z - 8)) / 16;
}

function treibeHerde(bau: Kachelbau, x: number, z: number, weide: Feldparzelle, steigung: number): void {
  const { welt, herdenZufall } = bau;
  const tier = waehleHerdentier(bau, steigung, welt.kernAbstand(x, z));
  const { von, bis, abst } = tier === "schaf" ? schafeIn(bau) : (HERDEN[tier] ?? RINDERHERDE);
  // Both bounds can occur: 6 to 24 gives 19 equally wide steps.
  const zahl = von + Math.floor(herdenZufall() * (bis - von + 1));
  // The spread grows with the root of the number, which keeps the density about equal. 16 cattle
  // at 13 m reach up to 78 m sideways.
  const breit = Math.sqrt(zahl) * abst * 1.5;
  const tief = Math.sqrt(zahl) * abst * 1.15;
  for (let n = 0; n < zahl; n++) {
    // Two draws minus one lie between -1 and 1 and gather around 0, so the herd is thick in the
    // middle and thin at its rim.
    const px = x + (herdenZufall() + herdenZufall() - 1) * breit;
    const pz = z + (herdenZufall() + herdenZufall() - 1) * tief;
    const { klasse, parzelle } = feldKlasse(bau, px, pz);
    // An animal that lands outside the pasture is dropped and not drawn again, so zahl is an upper
    // limit.
    if (klasse !== LANDKLASSE.wiese || !gleichesFeld(parzelle, weide) || parzelle.rand < 2) continue;
    if (!welt.strasseNah(px, pz, -2) && bau.gleisM(px, pz) >= 12) stelleAufsFeld(bau, `tier:${tier}:`, px, pz);
  }
  const gleisM = bau.gleisM(x, z);
  // This goes by the number drawn, not by the animals that found a place.
  if (tier === "schaf" && zahl >= 40 && gleisM > 30) {
    stelleAufsFeld(bau, "mensch:bauer:", x + 0.8 * breit, z + 0.3 * tief);
    stelleAufsFeld(bau, "tier:hund:", x + 0.7 * breit, z - 0.5 * tief);
  } else if (tier !== "huhn" && herdenZufall() < 0.3 && gleisM > 40) {
    const aufDerAlp = steigung > 0.15 || (bau.opt.jahreszeit === SOMMER && welt.welle(x, z) > 900);
    stelleAufsFeld(bau, aufDerAlp ? "mensch:senn:" : "mensch:bauer:", x + 20 * (herdenZufall() - 0.5), z + 15);
  }
}

export function treibeHerden(bau: Kachelbau): void {
  const { herdenZufall } = bau;
  const mitte = () => HERDE_AB_KANTE_M + (KACHEL_M - 2 * HERDE_AB_KANTE_M) * herdenZufall();
  for (let versuch = 0; versuch < 5; versuch++) {
    const [x, z] = [bau.x0 + mitte(), bau.z0 + mitte()];
    const { klasse, parzelle } = feldKlasse(bau, x, z);
    // The draw stands last and happens only when the ground fits; moving it forward would shift
    // the sequence for all later attempts.
    if (klasse !== LANDKLASSE.wiese || parzelle.rand < 6 || bau.gleisM(x, z) < 18 || herdenZufall() > 0.6) continue;
    const steigung = steigungAm(bau, x, z);
    if (steigung <= 0.6) treibeHerde(bau, x, z, parzelle, steigung);
  }
}

export function schickeAufsFeld(bau: Kachelbau): void {
  const { herdenZufall } = bau;
  const x = bau.x0 + KACHEL_M * herdenZufall();
  const z = bau.z0 + KACHEL_M * herdenZufall();
  const { klasse, parzelle } = feldKlasse(bau, x, z);
  // One attempt per call: if the point does not fit, or in 70 % of the fitting cases, nobody is
  // sent out.
  if (!istFlur(klasse) || parzelle.rand < 8 || bau.gleisM(x, z) < 40 || herdenZufall() > 0.3) return;
  for (let zahl = 1 + Math.floor(3 * herdenZufall()); zahl > 0; zahl--) {
    const wer = eines(klasse === LANDKLASSE.acker ? AUF_DEM_ACKER : BEIM_HEUEN, herdenZufall());
    stelleAufsFeld(bau, `mensch:${wer}:`, x + 18 * (herdenZufall() - 0.5), z + 10 * (herdenZufall() - 0.5));
  }
}

export function stelleHunde(bau: Kachelbau): void {
  for (const { x, z, b, fx, fz, kern } of bau.haeuser) {
    if (kern || ortsZufall(x, z, SALZ.hofhund)() > 0.05) continue;
    const [px, pz] = [x + fx * (b / 2 + 2), z + fz * (b / 2 + 2)];
    // Placed directly and not through stelleAufsFeld, so dogs stay out in snow.
    if (bau.gleisM(px, pz) > 14) bau.stelleArt("tier:hund:", px, pz);
  }
}
