// Stellt die Empfangsgebäude neben die Bahnsteige, jedes mit dem Namen seines Bahnhofs.
import { CanvasTexture, Group, Mesh, NoColorSpace, PlaneGeometry, type ShaderMaterial } from "three";
import type { Bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz.ts";
import type { Bauplatz } from "../gleis/bauplatz.ts";
import { SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { netzWerfer } from "../gleis/netzwerfer.ts";
import { neueLeinwand } from "../leinwand.ts";
import { lichtquellen } from "../licht/lichtkarte.ts";
import { schattenstand } from "../licht/schattenwerfer.ts";
import { naechstePauseMs } from "../modelle/wiederholung.ts";
import { meldeFehler } from "../post.ts";
import { stoffmuster } from "../vierecke.ts";
import { erzeugeBahnhofsStoff, erzeugeSchildstoff } from "./hausstoff.ts";
import { erzeugeUmrissStoffe } from "./hausumriss.ts";
import { type Bahnhofsmodell, holeBahnhofsmodell } from "./modell.ts";
import { maleNamensschild } from "./namensschild.ts";

type Baugrund = Pick<Bauplatz, "gruppe" | "beimAbriss">;

const STEIG_UEBER_PLANUM_M = SCHIENENOBERKANTE - 0.07;

/** Ein Stoff je Modell; alle Bahnhöfe gleicher Bauart teilen ihn. */
const stoffe = new WeakMap<Bahnhofsmodell, ShaderMaterial>();
const umriss = erzeugeUmrissStoffe();
const gemeldet = new Set<string>();

export const bahnhofsKoerper = new Set<Mesh>();
/** Ein Bahnhof hellt die Nacht auf wie so viele Häuser. */
const LICHTER = 6;
lichtquellen.add((zaehle) => {
  for (const { position } of bahnhofsKoerper) zaehle(position.x, position.z, LICHTER);
});

function stoffVon(modell: Bahnhofsmodell): ShaderMaterial {
  let stoff = stoffe.get(modell);
  if (!stoff) {
    stoff = erzeugeBahnhofsStoff(modell.farbfeld, modell.arten);
    stoffe.set(modell, stoff);
  }
  return stoff;
}

function baueSchild(schild: Bahnhofsmodell["schilder"][number], name: string, { beimAbriss }: Baugrund): Mesh {
  const { bild, breiteM, hoeheM } = maleNamensschild(schild, name);
  const textur = new CanvasTexture(bild);
  textur.colorSpace = NoColorSpace;
  textur.anisotropy = 8;
  beimAbriss.push(() => textur.dispose());
  const form = new PlaneGeometry(breiteM, hoeheM).applyMatrix4(schild.lage);
  return new Mesh(form, erzeugeSchildstoff(textur));
}

function baueEmpfangsgebaeude(modell: Bahnhofsmodell, platz: Bahnhofsplatz, grund: Baugrund): void {
  const haus = new Mesh(modell.koerper, stoffVon(modell));
  haus.name = "bahnhof3d:" + platz.ort;
  haus.position.set(platz.x, platz.h + STEIG_UEBER_PLANUM_M, platz.z);
  // Die Vorderseite (+z) schaut zum Gleis zurück.
  haus.rotation.y = Math.atan2(platz.tz * platz.seite, -platz.tx * platz.seite);
  haus.updateMatrix();
  haus.matrixAutoUpdate = false;
  // Neben dem Haus, nicht an ihm: Tinte und Schilder werfen keinen Schatten.
  const zeichnung = new Group().add(new Mesh(modell.huelle, umriss.huelle), new Mesh(modell.kanten, umriss.knicke));
  for (const schild of modell.schilder) zeichnung.add(baueSchild(schild, platz.ort, grund));
  zeichnung.applyMatrix4(haus.matrix);
  grund.gruppe.add(haus, zeichnung);
  netzWerfer.set(haus, true);
  bahnhofsKoerper.add(haus);
  grund.beimAbriss.push(() => bahnhofsKoerper.delete(haus));
  schattenstand.schattenNeu = true;
}

/** Ihr Modell ist noch unterwegs. */
const erwartete = new Set<Bahnhofsplatz>();

export function fehltBahnhofUm(x: number, z: number, weitM: number): boolean {
  for (const platz of erwartete) if (Math.hypot(platz.x - x, platz.z - z) < weitM) return true;
  return false;
}

/** Auch eine gestörte Verbindung kommt wieder. Niemand wartet darauf, und nach dem Abriss fragt niemand mehr. */
function versucheWieder(grund: Baugrund, platz: Bahnhofsplatz, nachMs: number): void {
  const uhr = setTimeout(() => void stelleAuf(grund, platz, nachMs), nachMs);
  grund.beimAbriss.push(() => clearTimeout(uhr));
}

async function stelleAuf(grund: Baugrund, platz: Bahnhofsplatz, gewartetMs = 0): Promise<void> {
  try {
    const modell = await holeBahnhofsmodell(platz.land, platz.groesse);
    if (!grund.gruppe.userData.entfernt) baueEmpfangsgebaeude(modell, platz, grund);
  } catch (fehler) {
    const text = fehler instanceof Error ? fehler.message : String(fehler);
    if (!gemeldet.has(text)) meldeFehler(text, "warnung");
    gemeldet.add(text);
    if (!grund.gruppe.userData.entfernt) versucheWieder(grund, platz, naechstePauseMs(gewartetMs));
  }
}

/** Kommt ein Modell erst nach dem Abriss, bleibt es weg; fehlt eines, stehen die anderen trotzdem. */
export async function setzeEmpfangsgebaeude(grund: Baugrund, plaetze: readonly Bahnhofsplatz[]): Promise<void> {
  for (const platz of plaetze) erwartete.add(platz);
  for (const platz of plaetze) {
    await stelleAuf(grund, platz);
    erwartete.delete(platz);
  }
}

/** Von jedem Stoff der Empfangsgebäude ein Stück, damit sein Shader übersetzt ist, ehe das erste steht. */
export function bahnhofsmuster(): Mesh[] {
  const leer = new CanvasTexture(neueLeinwand(1, 1));
  const flaeche = new PlaneGeometry();
  return [
    ...[erzeugeBahnhofsStoff(leer, []), erzeugeSchildstoff(leer)].map((stoff) => new Mesh(flaeche, stoff)),
    ...Object.values(umriss).map(stoffmuster),
  ];
}
