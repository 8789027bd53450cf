// Das Land um den Zug eines neuen Spiels, gerechnet wie von den Workern der Seite.
import { Grunddienst } from "../../src/welt/faeden/grunddienst.ts";
import type { Grundaufgabe, Workerantwort } from "../../src/welt/faeden/kachelnachrichten.ts";
import { packeFelder } from "../../src/welt/felderpaket.ts";
import { ladeGegend } from "../../src/welt/gegend/gegend.ts";
import { kachelweite, STUFE_GENAU } from "../../src/welt/land/landkachel.ts";
import { BLOCK_M } from "../../src/welt/land/landklassen.ts";
import { baueWeltmodell } from "../../src/welt/weltmodell.ts";
import type { Kasten, Weltmodell } from "../../src/welt/welttypen.ts";
import { imBlick, jedesFeldUm } from "../../src/welt3d/boden/blickfeld.ts";
import { ERSTE_WEITEN } from "../../src/welt3d/boden/grundweiten.ts";
import { ERSTER_BODEN, waehleLand } from "../../src/welt3d/boden/kachelwahl.ts";
import { STARTGEGEND, STARTLAGE, type Startland } from "../../src/welt3d/boden/startland.ts";
import { zugort } from "../../src/welt3d/fahrt/zugort.ts";
import { STUFE3D_MALEN } from "../../src/welt3d/stufen.ts";
import { ladeNetzdaten } from "../../src/zug/daten/datenlader.ts";

/** So weit steht die Kamera vom Zug, auf welcher Seite auch immer. */
const KAMERA_M = 130;
/**
 * The train itself and a point 130 m away along each axis, because the side on which the camera
 * stands is left open.
 */
const STANDORTE = [
  [0, 0],
  [KAMERA_M, 0],
  [-KAMERA_M, 0],
  [0, KAMERA_M],
  [0, -KAMERA_M],
] as const;

/** Sie blickt über das Gleis nach Norden oder nach Osten die Strecke entlang. */
const BLICK = { vx: 0.8, vz: -0.6, halb: 1.3 };

/** Liest eine Datei des Projekts. */
type Leser = (pfad: string) => Promise<Uint8Array<ArrayBuffer>>;

/**
 * Lists the blocks around the point, then the given net keys, then the fields. Blocks and fields
 * share the grid of BLOCK_M but have their own radii in ERSTE_WEITEN.
 */
function grundUm(x: number, z: number, netz: readonly string[]): Grundaufgabe[] {
  const aufgaben: Grundaufgabe[] = [];
  jedesFeldUm({ x, z }, ERSTE_WEITEN.bloecke, BLOCK_M, (bi, bj) =>
    aufgaben.push({ art: "block", bi, bj, fern: false }),
  );
  for (const key of netz) aufgaben.push({ art: "netz", key });
  jedesFeldUm({ x, z }, ERSTE_WEITEN.felder, BLOCK_M, (bi, bj) => aufgaben.push({ art: "feld", bi, bj }));
  return aufgaben;
}

/** Der Boden, den die erste Kamera sehen kann, auf jeder Stufe. */
function bodenUm(x: number, z: number, modell: Weltmodell): Grundaufgabe[] {
  // Keyed by level and grid position, so a tile chosen from several standpoints or sight ranges is
  // computed once.
  const kacheln = new Map<string, Grundaufgabe>();
  for (const { sichtM } of Object.values(STUFE3D_MALEN)) {
    for (const [dx, dz] of STANDORTE) {
      const amGleis = (...kasten: Kasten) => modell.netzIn(...kasten).length > 0;
      const auge = { ...BLICK, x: x + dx, z: z + dz };
      for (const { stufe, i, j } of waehleLand({ ...auge, sichtM }, ERSTER_BODEN, amGleis, () => true).zeigen) {
        // Tiles above STUFE_GENAU must lie in the camera's view; those up to it stay in even when
        // they are outside the view.
        if (stufe > STUFE_GENAU && !imBlick(auge, i, j, kachelweite(stufe))) continue;
        kacheln.set(`${stufe}|${i}|${j}`, { art: "land", stufe, i, j });
      }
    }
  }
  return [...kacheln.values()];
}

export async function rechneStartland(lies: Leser, bau: string): Promise<Uint8Array> {
  // The loader asks by URL, so the part after /data/ becomes a project path: /x/data/a.json is
  // read from data/a.json.
  await ladeNetzdaten(({ pathname }) => lies(`data/${pathname.split("/data/")[1]}`));
  // Called here for the model that picks the tasks, and passed to the service as its own way to
  // load the region.
  const lade = () => ladeGegend(STARTGEGEND, (name) => lies(`oeffentlich/welt3d/netz/${name}`));
  const gegend = await lade();
  const modell = baueWeltmodell(gegend, STARTGEGEND);
  const [x, z] = zugort(modell, STARTLAGE.pos);
  const m = ERSTE_WEITEN.bloecke;
  const umkreis: Kasten = [x - m, z - m, x + m, z + m];
  // Must run before netzIn asks for the same square, which reaches m to each side of the train.
  modell.netzVorbereiten(...umkreis);
  const netz = modell.netzIn(...umkreis);

  const antworten: Workerantwort[] = [];
  const dienst = new Grunddienst((antwort) => antworten.push(antwort), lade);
  // The start message names the region, so it goes ahead of the tasks. Each one is awaited, and
  // the answers gather in antworten through the callback.
  await dienst.nimm({ art: "start", gegend: STARTGEGEND });
  for (const aufgabe of [...grundUm(x, z, netz), ...bodenUm(x, z, modell)]) await dienst.nimm(aufgabe);

  const land: Startland = { bau, schluessel: STARTGEGEND, gleise: [], grund: [], boden: [] };
  // Track is kept if its key lies in the square or belongs to a part of the region; the filter
  // below drops the rest of what the service reports.
  const gebraucht = new Set([...netz, ...(gegend.teile ?? []).map(({ key }) => key)]);
  for (const antwort of antworten) {
    // One failed task stops the whole run, so no land with gaps gets packed.
    if (antwort.art === "fehler") throw new Error(antwort.text);
    if (antwort.art === "gleise") land.gleise.push(...antwort.gleise.filter(([key]) => gebraucht.has(key)));
    if (antwort.art === "land") land.boden.push(antwort.d);
    // These go in as whole messages, while land tiles above give just their content d.
    if (antwort.art === "block" || antwort.art === "netz" || antwort.art === "feld") land.grund.push(antwort);
  }
  return packeFelder(land);
}
