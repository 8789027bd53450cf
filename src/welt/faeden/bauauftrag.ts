// Führt einen Auftrag für eine Kachel aus: lädt, was sie braucht, und baut sie.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { STADT_REICHT_M } from "../bebauung/ortsmass.ts";
import { GEDENKTURM } from "../bebauung/sonderstellen.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Bildangabe } from "../kachel/bildangabe.ts";
import { erzeugeKachel } from "../kachel/erzeugeKachel.ts";
import { erzeugeLandkachel, kachelweite, STUFE_GENAU } from "../land/landkachel.ts";
import type { Kasten, Weltmodell } from "../welttypen.ts";
import { quadrat } from "../zellen.ts";
import type { Bauauftrag, Fehlernachricht, Kachelauftrag, Landauftrag, Poste } from "./kachelnachrichten.ts";

const KACHEL_RAND_M = 600;
const NETZRAND_M = 1000;
/** Größere Kacheln kommen mit den fernen Höhen aus. */
const NAHES_GELAENDE_BIS_M = 12_800;
/** Eine Stadt oder eine Kuppe so weit weg ändert noch, was auf der Kachel steht. */
const UMLAND_M = STADT_REICHT_M + 3000;

export type Arbeitsweise = <T>(schritte: Generator<void, T>) => T | Promise<T>;

export interface Weltstand {
  gegend: Gegend;
  welt: Weltmodell;
  /** Ohne Angabe entsteht jede Kachel in einem Zug. */
  arbeiteAb?: Arbeitsweise;
}

export const mitRand = ([x0, z0, x1, z1]: Kasten, rand: number): Kasten => [x0 - rand, z0 - rand, x1 + rand, z1 + rand];

/** Lädt das nahe Gelände; notfalls geht es ohne weiter, was fehlt, und die Seite erfährt, wo. */
export async function ladeGelaende(gegend: Gegend, kasten: Kasten, poste: Poste, notfalls = false): Promise<void> {
  try {
    await gegend.vorbereiten(...kasten);
  } catch (fehler) {
    if (!notfalls) throw fehler;
    poste({ art: "luecke", kasten });
  }
}

async function baueLand(
  { gegend, welt, arbeiteAb = rechneDurch }: Weltstand,
  { i, j, stufe, notfalls }: Landauftrag,
  poste: Poste,
): Promise<void> {
  const weite = kachelweite(stufe);
  const kasten = quadrat(i, j, weite);
  const rand = stufe <= STUFE_GENAU ? STADT_REICHT_M : KACHEL_RAND_M;
  if (weite <= NAHES_GELAENDE_BIS_M) await ladeGelaende(gegend, mitRand(kasten, rand), poste, notfalls);
  if (stufe <= STUFE_GENAU) welt.netzVorbereiten(...mitRand(kasten, NETZRAND_M));
  const beginn = performance.now();
  const d = await arbeiteAb(erzeugeLandkachel(welt, i, j, stufe));
  poste({ art: "land", d, ms: performance.now() - beginn }, [d.ecken.buffer as ArrayBuffer]);
}

/** Wo der Denkmalturm steht, entscheidet das Gelände seiner ganzen Zelle. */
function umlandVon(welt: Weltmodell, kasten: Kasten): Kasten {
  const nah = mitRand(kasten, UMLAND_M);
  if (!welt.HAUSARTEN_URI.includes(GEDENKTURM.name)) return nah;
  const { zelleM } = GEDENKTURM;
  const zelle = quadrat(Math.floor(kasten[0] / zelleM), Math.floor(kasten[1] / zelleM), zelleM);
  return nah.map((m, k) => (k < 2 ? Math.min : Math.max)(m, zelle[k])) as Kasten;
}

async function baueKachel(
  { gegend, welt, arbeiteAb = rechneDurch }: Weltstand,
  { i, j, opt, notfalls }: Kachelauftrag,
  bilder: () => readonly Bildangabe[],
  poste: Poste,
): Promise<void> {
  const kasten = quadrat(i, j, KACHEL_M);
  await ladeGelaende(gegend, umlandVon(welt, kasten), poste, notfalls);
  welt.netzVorbereiten(...mitRand(kasten, NETZRAND_M));
  const beginn = performance.now();
  const d = await arbeiteAb(erzeugeKachel(welt, i, j, bilder(), opt));
  poste({ art: "kachel", d, ms: performance.now() - beginn }, [d.haeuser.buffer as ArrayBuffer]);
}

/** Die Bildliste gilt, wie sie nach dem Laden ist. */
export const fuehreAus = (stand: Weltstand, auftrag: Bauauftrag, bilder: () => readonly Bildangabe[], poste: Poste) =>
  auftrag.art === "land" ? baueLand(stand, auftrag, poste) : baueKachel(stand, auftrag, bilder, poste);

export const kachelDes = (auftrag: Bauauftrag): Pick<Fehlernachricht, "i" | "j" | "stufe"> =>
  auftrag.art === "land" ? { i: auftrag.i, j: auftrag.j, stufe: auftrag.stufe } : { i: auftrag.i, j: auftrag.j };
