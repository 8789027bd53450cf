// Stellt die Empfangsgebäude neben die Bahnsteige, jedes mit dem Namen seines Bahnhofs.
import { CanvasTexture, Group, Mesh, NoColorSpace, PlaneGeometry, type ShaderMaterial } from "three";
import { type Bahnhofsplatz, bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz";
import { ersterAbschnitt } from "../../welt/gleis/netzindex";
import { SCHIENENOBERKANTE } from "../gleis/linie";
import { netzWerfer } from "../gleis/netzwerfer";
import { lichtquellen } from "../licht/lichtkarte";
import { schattenstand } from "../licht/schattenwerfer";
import { meldeFehler } from "../post";
import { gegendDaten, weltModell3d } from "../weltstand";
import { erzeugeBahnhofsStoff, erzeugeSchildstoff } from "./hausstoff";
import { huellenstoff, knickstoff } from "./hausumriss";
import { type Bahnhofsmodell, holeBahnhofsmodell } from "./modell";
import { maleNamensschild } from "./namensschild";

const STEIG_UEBER_PLANUM_M = SCHIENENOBERKANTE - 0.07;

/** Ein Stoff je Modell; alle Bahnhöfe gleicher Bauart teilen ihn. */
const stoffe = new WeakMap<Bahnhofsmodell, ShaderMaterial>();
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

function baueSchild(schild: Bahnhofsmodell["schilder"][number], name: string, gruppe: Group): Mesh {
  const { bild, breiteM, hoeheM } = maleNamensschild(schild, name);
  const textur = new CanvasTexture(bild);
  textur.colorSpace = NoColorSpace;
  textur.anisotropy = 8;
  gruppe.addEventListener("removed", () => textur.dispose());
  const form = new PlaneGeometry(breiteM, hoeheM).applyMatrix4(schild.lage);
  return new Mesh(form, erzeugeSchildstoff(textur));
}

function baueEmpfangsgebaeude(modell: Bahnhofsmodell, platz: Bahnhofsplatz, gruppe: Group): void {
  const haus = new Mesh(modell.koerper, stoffVon(modell));
  haus.name = "bahnhof3d:" + platz.ort;
  haus.position.set(platz.x, platz.h + STEIG_UEBER_PLANUM_M, platz.z);
  // Die Vorderseite (+z) schaut zum Gleis zurück.
  haus.rotation.y = Math.atan2(platz.tz * platz.seite, -platz.tx * platz.seite);
  haus.updateMatrix();
  haus.matrixAutoUpdate = false;
  // Neben dem Haus, nicht an ihm: Tinte und Schilder werfen keinen Schatten.
  const zeichnung = new Group().add(new Mesh(modell.huelle, huellenstoff), new Mesh(modell.kanten, knickstoff));
  for (const schild of modell.schilder) zeichnung.add(baueSchild(schild, platz.ort, gruppe));
  zeichnung.applyMatrix4(haus.matrix);
  gruppe.add(haus, zeichnung);
  netzWerfer.set(haus, true);
  bahnhofsKoerper.add(haus);
  gruppe.addEventListener("removed", () => bahnhofsKoerper.delete(haus));
  schattenstand.schattenNeu = true;
}

/** Setzt die Gebäude der Bahnhöfe, die an den Enden dieses Abschnitts liegen. Kommt ein Modell zu spät, bleibt es weg. */
export async function setzeEmpfangsgebaeude(
  gruppe: Group,
  key: string | null,
  von: number,
  bis: number,
): Promise<void> {
  const gegend = gegendDaten;
  const form = key === null ? undefined : weltModell3d.netzStueck(key)?.g;
  if (!gegend || !form) return;
  for (const [ort, probe] of [
    [form.a, 0],
    [form.b, form.n],
  ] as const) {
    if (probe < von || probe > bis || ersterAbschnitt(ort) !== key) continue;
    const platz = bahnhofsplatz(gegend, ort);
    if (!platz) continue;
    try {
      const modell = await holeBahnhofsmodell(platz.land, platz.groesse);
      if (gruppe.userData.entfernt) return;
      baueEmpfangsgebaeude(modell, platz, gruppe);
    } catch (fehler) {
      const text = fehler instanceof Error ? fehler.message : String(fehler);
      if (!gemeldet.has(text)) meldeFehler(text, "warnung");
      gemeldet.add(text);
    }
  }
}
