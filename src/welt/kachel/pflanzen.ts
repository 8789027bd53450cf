// Der einzelne Baum, Strauch oder Grasbüschel: welcher an einen Platz gehört und wie dicht sie dort stehen.
import type { Baumart } from "../../zeichnen/natur/baumarten/arten.ts";
import { bestimmeBaumPhase } from "../../zeichnen/natur/baumarten/baumphase.ts";
import { waehleBaum, waehleStrauch } from "../../zeichnen/natur/baumarten/baumwahl.ts";
import { VARIANTEN } from "../../zeichnen/natur/baumarten/wuchsformen.ts";
import type { Landschaftstyp, Standort } from "../../zeichnen/natur/landschaft/landschaftstyp.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { feldbewuchs, ZONENARTEN, type Zonenart } from "../../zeichnen/natur/landschaft/zonen.ts";
import { waehleBlume } from "../../zeichnen/natur/wiese/blumenwahl.ts";
import { grasStufe, waehleGras } from "../../zeichnen/natur/wiese/graeser.ts";
import type { Landschaftsart } from "../../zug/daten/netzdaten.ts";
import { istBebaut, LANDKLASSE } from "../land/landklassen.ts";
import { horstwert, NADELHOELZER, waldfleck } from "../land/wald.ts";
import { eines } from "../los.ts";
import { KREUZ } from "../zellen.ts";
import { holePflanzenHoeheM } from "./bildangabe.ts";
import { naechsteBildVariante } from "./bildwahl.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { NADELZELLEN } from "./kacheldaten.ts";

/**
 * Decides which tree, shrub or tuft belongs at a point, how large it becomes and whether it may
 * stand there, then hands the picture to bau.stelle. bewuchsArt turns land class, zone and height
 * into a Standort, on which the density from bewuchsDichte and the choice of species depend. The
 * setters draw from an ortsZufall made for their own x and z, so a skipped plant does not shift
 * the draws of its neighbours. Forest trees are also counted per cell in bau, whether or not they
 * are drawn.
 */
const SEEUFER_FREI_M = 22;
/** Auf Strand und Deich wächst im offenen Land kein Baum. */
const MEER_FREI_M = 70;
const OFFENES_LAND: ReadonlySet<Standort> = new Set(["feld", "ufer", "waldrand"]);
/**
 * After this many failed draws the point stays empty.
 */
const VERSUCHE = 4;
const DAMM_BIS_M = 12;

/** So weit vom Gleis reicht, was unten im Bild liegt. */
export const VORDERGRUND_M = 64;

/** Was in diesem Abstand vom Gleis nicht höher ist, verdeckt den Zug nicht und bleibt im Bild. */
export const unterDemBlickM = (gleisM: number) => Math.max(2.1, 0.6 + 0.1 * gleisM);

/** Am Gleis bleiben die Bäume niedrig: Eine Wand von 30 m nähme dem Bild den Himmel und dem Zug seine Größe. */
const waldmantelM = (gleisM: number) => 7 + 0.3 * gleisM;

/**
 * Enlarging a tuft stops at this height.
 */
const HORST_BIS_M = 0.9;
const WILDWUCHS = { blumen: 0.4, mass: 1 };

/** Im Vordergrund steht ein Büschel für einen ganzen Horst. */
export const horst = (blumen: number) => ({ blumen, mass: 1.9 });

/** In den dunklen Gebirgen steht Laub nur in wenigen Horsten. */
const imTann = ({ welt }: Kachelbau, x: number, z: number) => !!welt.G?.nadelwald?.(x, z) && horstwert(z, x) < 0.85;

/**
 * The order decides. Forest, vines and built-up land win over nearby water, so a wood on a lake
 * shore stays a wood. Water in turn wins over the forest edge and the zone, except that ried
 * remains ried.
 */
export function bewuchsArt(bau: Kachelbau, x: number, z: number, klasse: number, zone: string, h: number): Standort {
  if (klasse === LANDKLASSE.wald) return zone === "nadelwald" || imTann(bau, x, z) ? "nadelwald" : "wald";
  if (klasse === LANDKLASSE.reben) return "reben";
  if (istBebaut(klasse)) return bau.welt.stadtGrad(x, z) > 0.45 ? "stadt" : "dorf";
  if (KREUZ.some(([dx, dz]) => bau.wasser(x + 25 * dx, z + 25 * dz))) return zone === "ried" ? "ried" : "ufer";
  if (klasse === LANDKLASSE.saum) return "waldrand";
  if (zone === "obstgarten" || zone === "ried") return zone;
  return zone === "alm" || h >= 1600 ? "alp" : "feld";
}

/**
 * Asked only when ZONENARTEN has no entry for the zone itself; a Standort missing here counts as
 * feld_offen.
 */
const ERSATZZONE: Readonly<Partial<Record<Standort, Landschaftsart>>> = {
  stadt: "stadt_rand",
  dorf: "dorf_rand",
  alp: "alm",
  reben: "weinberg",
};

/** Wahrscheinlichkeit je Punkt des Gitters. */
export function bewuchsDichte(
  zone: string,
  standort: Standort,
  gegend: Landschaftstyp,
): { baum: number; busch: number } {
  // On a shore the zone is ignored and the shore's own entry applies.
  const eigene: Zonenart | undefined = ZONENARTEN[standort === "ufer" ? "ufer" : (zone as Landschaftsart)];
  const { laubbaum, nadelbaum, busch } = eigene ?? ZONENARTEN[ERSATZZONE[standort] ?? "feld_offen"];
  // Tree values adding up to 6 give 0.004 per grid point, before feldbewuchs scales it.
  return {
    baum: ((0.004 * (laubbaum + nadelbaum)) / 6) * feldbewuchs(gegend, zone, "baum"),
    busch: ((0.004 * busch) / 8) * feldbewuchs(gegend, zone, "busch"),
  };
}

const aufStrasseOderImFluss = (bau: Kachelbau, x: number, z: number, rand: number) =>
  bau.welt.strasseNah(x, z, rand) || bau.imFluss(x, z);

function amSeeufer({ welt }: Kachelbau, x: number, z: number, standort: Standort): boolean {
  const ufer = welt.G?.uferBei(x, z);
  if (!ufer) return false;
  // A water level at or below 0 counts as sea and keeps 70 m free, but only for the open kinds of
  // land; otherwise 22 m apply. Points in the water have a negative distance and are caught as
  // well.
  return ufer.abstand < (ufer.spiegel <= 0 && OFFENES_LAND.has(standort) ? MEER_FREI_M : SEEUFER_FREI_M);
}

/**
 * A species without jungwuchs yields -1 from the search, which becomes variant 0.
 */
const jungwuchsVon = (art: Baumart) =>
  Math.max(
    0,
    VARIANTEN[art].findIndex(({ typ }) => typ === "jungwuchs"),
  );

function zaehleWaldbaum(bau: Kachelbau, x: number, z: number, nadel: boolean): void {
  // At exactly KACHEL_M the division gives NADELZELLEN, one too many; the limit keeps the point in
  // the last cell instead of the next row. Points must not lie before the tile's corner.
  const zelle = (m: number) => Math.min(NADELZELLEN - 1, Math.floor((m * NADELZELLEN) / KACHEL_M));
  const k = zelle(z - bau.z0) * NADELZELLEN + zelle(x - bau.x0);
  bau.waldbaeume[k]++;
  if (nadel) bau.nadelbaeume[k]++;
}

/**
 * Tries up to four times to find a species with a usable picture, and places at most one plant.
 * Unless the caller sets a limit, height is capped by the distance to the track: 13 m at 20 m
 * away.
 */
export function setzeGehoelz(
  bau: Kachelbau,
  wuchs: "baum" | "strauch",
  x: number,
  z: number,
  mass: number,
  standort: Standort,
  hoechstensM = waldmantelM(bau.gleisM(x, z)),
) {
  const strauch = wuchs === "strauch";
  if (aufStrasseOderImFluss(bau, x, z, -3) || bau.amWahrzeichen(x, z, 15) || amSeeufer(bau, x, z, standort)) return;
  // Shrubs may stand in front of the station, trees may not; the forecourt stays free of both.
  if (bau.aufVorplatz(x, z) || (!strauch && bau.vorBahnhof(x, z))) return;
  const zufall = ortsZufall(x, z, SALZ.gehoelz);
  const h = bau.wuchshoehe(x, z);
  const imWald = !strauch && (standort === "wald" || standort === "nadelwald");
  const { pflanzen, varianten } = bau.bilder;
  for (let versuch = 0; versuch < VERSUCHE; versuch++) {
    // In 70 % of first attempts in a forest the species follows horstwert, which is tied to the
    // place. Later attempts draw freely, since the same value would only be offered again. The
    // third number sets both the growth phase and the height limit below.
    const lose = [imWald && versuch === 0 && zufall() < 0.7 ? horstwert(x, z) : zufall(), zufall(), zufall()];
    const wahl = (strauch ? waehleStrauch : waehleBaum)(bau.gegendBei(h), standort, h, lose);
    // If nothing grows at this site and height, further attempts are not made.
    if (!wahl) return;
    const nadel = NADELHOELZER.has(wahl.art);
    // waldfleck turns away conifers at -1 and broadleaves at 1. The last attempt is exempt, so
    // this rule alone cannot leave a gap, and 30 % of the misfits stay anyway.
    const imFalschenFleck = imWald && versuch < VERSUCHE - 1 && waldfleck(x, z) === (nadel ? -1 : 1);
    if (imFalschenFleck && zufall() > 0.3) continue;
    const phase = bestimmeBaumPhase(wahl.art, bau.opt.tag, Math.floor(lose[2] * 1e6), h + bau.klimaVersatz);
    const bild = naechsteBildVariante(pflanzen, strauch, wahl.art, wahl.variante, phase, wahl.hoeheM, varianten);
    if (!bild) continue;
    // The limit varies between 70 and 100 % so that capped trees do not end at one level. With a
    // limit of 13 m and a draw of 0.5 it is 11.05 m, and a picture 22.1 m high shrinks to at most
    // half.
    const groesse = Math.min(bild.f * mass, (hoechstensM * (0.7 + 0.3 * lose[2])) / bau.bilder.liste[bild.k].h);
    if (bau.dichteErlaubt(x, z, SALZ.baumdichte)) bau.stelle(bild.k, x, z, groesse, 0.92 + 0.12 * zufall());
    // Counted even if the density leaves the tree out, so the share of conifers does not change
    // with the density setting.
    if (imWald) zaehleWaldbaum(bau, x, z, nadel);
    return;
  }
}

/** Ein gepflanzter Baum einer bestimmten Art, der bei keiner Dichte fehlt; ohne Höhe ist er fast ausgewachsen. */
export function setzeBaum(bau: Kachelbau, art: Baumart, x: number, z: number, hoeheM?: number): void {
  if (aufStrasseOderImFluss(bau, x, z, -3) || bau.amWahrzeichen(x, z, 15)) return;
  if (bau.aufVorplatz(x, z) || bau.vorBahnhof(x, z)) return;
  const zufall = ortsZufall(x, z, SALZ.gehoelz);
  const { pflanzen, varianten, liste } = bau.bilder;
  const phase = bestimmeBaumPhase(
    art,
    bau.opt.tag,
    Math.floor(zufall() * 1e6),
    bau.wuchshoehe(x, z) + bau.klimaVersatz,
  );
  const ausgewachsen = holePflanzenHoeheM(art, 0);
  // Die schlanke Pappel nimmt dem Bild keinen Himmel; sie soll gegen ihn stehen.
  const amGleis =
    art === "pyramidenpappel" ? ausgewachsen : Math.min(0.8 * ausgewachsen, waldmantelM(bau.gleisM(x, z)));
  // A given height overrides the limit at the track and also selects the young growth below.
  // Without one, a species of 25 m standing 20 m from the track gets 13 m, the smaller of 20 and
  // 13.
  const soll = hoeheM ?? amGleis;
  const bild = naechsteBildVariante(
    pflanzen,
    false,
    art,
    hoeheM === undefined ? 0 : jungwuchsVon(art),
    phase,
    soll,
    varianten,
  );
  if (bild) bau.stelle(bild.k, x, z, (soll / liste[bild.k].h) * (0.85 + 0.15 * zufall()), 0.92 + 0.12 * zufall());
}

/**
 * Tries a flower first, then a grass suited to the site, and last any grass picture at all; only
 * if that is missing too does the spot stay bare.
 */
export function setzeBodenbewuchs(
  bau: Kachelbau,
  x: number,
  z: number,
  gleisM: number,
  klasse: number,
  wuchs = WILDWUCHS,
): void {
  if (!bau.dichteErlaubt(x, z, SALZ.grasdichte) || aufStrasseOderImFluss(bau, x, z, -3)) return;
  const { bilder, opt } = bau;
  const zufall = ortsZufall(x, z, SALZ.bueschel);
  const h = bau.wuchshoehe(x, z);
  // Close to the track the embankment decides, whatever the land class says.
  const standort = gleisM < DAMM_BIS_M ? "damm" : bewuchsArt(bau, x, z, klasse, bau.zoneAm(x, z), h);
  const saat = Math.floor(100_000 * zufall());
  // A failed draw gives false and an unsuitable site no flower; both lead on to grass.
  const blume = zufall() < wuchs.blumen && waehleBlume(standort, h, opt.tag, saat, zufall());
  let bild = blume ? bilder.wiese("blume", blume.art, zufall() < 0.7 ? 0 : 1, blume.stufe) : undefined;
  if (bild === undefined) {
    const gras = waehleGras(standort, h, zufall());
    bild = bilder.wiese("gras", gras, Math.floor(3 * zufall()), grasStufe(gras, opt.tag, h + bau.klimaVersatz, saat));
  }
  bild ??= eines(bilder.vonArt("gras"), zufall());
  if (bild === undefined) return;
  // Low tufts are enlarged up to the limit, tall ones are never shrunk. At a wanted 1.9, a picture
  // of 0.3 m gets the full 1.9, one of 0.6 m gets 1.5 and one of 1.2 m stays at 1.
  const mass = Math.max(1, Math.min(wuchs.mass, HORST_BIS_M / bilder.liste[bild].h));
  bau.stelle(bild, x, z, (0.8 + 0.4 * zufall()) * mass, 0.92 + 0.12 * zufall());
}

/**
 * One to three animals, each up to 5 m from the point along both axes. One that would stand on a
 * road is left out without a replacement.
 */
export function setzeWild(bau: Kachelbau, art: "reh" | "gaemse", x: number, z: number): void {
  const zufall = ortsZufall(x, z, SALZ.wild);
  for (let zahl = 1 + Math.floor(3 * zufall()); zahl > 0; zahl--) {
    const px = x + 10 * (zufall() - 0.5);
    const pz = z + 10 * (zufall() - 0.5);
    if (!bau.welt.strasseNah(px, pz, -2)) bau.stelleArt(`tier:${art}:`, px, pz);
  }
}
