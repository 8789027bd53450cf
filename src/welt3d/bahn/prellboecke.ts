// Prellböcke: Erdhügel, Streben, Bohle und eine Tafel, die der Zug von vorn sieht. Sie stehen, wo das Gleis eines Bahnhofs
// endet, und wo das Spiel die Fahrt mitten auf der Strecke enden lässt.
import { ExtrudeGeometry, Group, Mesh, Shape } from "three";
import { datenSchluessel } from "../../zug/netz/netz.ts";
import { endetGleisIn, neubautenHinter } from "../../zug/strecke/gleisende.ts";
import type { Bauplatz } from "../gleis/bauplatz.ts";
import { entferneGruppe } from "../gleis/buendel.ts";
import { SCHIENENMITTE_M } from "../gleis/gleisbilder.ts";
import { GLEISVERSATZ_EIGEN, GLEISVERSATZ_FREMD, gleisBei, linie, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie.ts";
import { netzWerfer } from "../gleis/netzwerfer.ts";
import { weltModell3d } from "../weltstand.ts";
import { bunteForm, bunterStoff, kasten } from "./bunteKoerper.ts";

const HOLZ = "#6b5136";
const GLEICH_M = 0.5;

/** x zeigt weiter die Strecke entlang, y zählt ab Schienenoberkante. */
function baueModell() {
  const profil = new Shape().moveTo(-0.35, -0.6).lineTo(2.6, -0.6).lineTo(2.1, 0.45).lineTo(0.05, 0.45);
  const huegel = new ExtrudeGeometry(profil, { depth: 3.4, bevelEnabled: false }).translate(0, 0, -1.7);
  return bunteForm([
    [huegel, "#6f6455"],
    ...[-SCHIENENMITTE_M, SCHIENENMITTE_M].flatMap((z) => [
      kasten([0.16, 1.3, 0.16], [0.16, 0.5, z], HOLZ),
      kasten([Math.hypot(1.6, 1), 0.14, 0.14], [0.96, 0.5, z], HOLZ, -Math.atan2(1, 1.6)),
    ]),
    kasten([0.3, 0.34, 3.1], [0, 1.05, 0], "#7a6244"),
    kasten([0.08, 0.3, 0.08], [0.05, 1.37, 0], HOLZ),
    kasten([0.03, 0.68, 1.26], [0.02, 1.83, 0], "#3a3020"),
    ...[-0.45, -0.15, 0.15, 0.45].map((z, k) =>
      kasten([0.04, 0.62, 0.3], [-0.01, 1.83, z], k % 2 ? "#c4362c" : "#f2ece0"),
    ),
  ]);
}

const PRELLBOCK_MODELL = baueModell();
PRELLBOCK_MODELL.userData.geteilt = true;

/** `richtung` -1 schaut gegen die Linie. */
function stelleBock(s: number, versatz: number, richtung: 1 | -1): Mesh {
  const { x, z, h, tx, tz } = gleisBei(s, versatz);
  const bock = new Mesh(PRELLBOCK_MODELL, bunterStoff);
  bock.position.set(x, h + SCHIENENOBERKANTE, z);
  bock.rotation.y = Math.atan2(-tz * richtung, tx * richtung);
  netzWerfer.set(bock, true);
  return bock;
}

/** Über ein Gleisende hinaus führt nur, was der Spieler dort selbst gebaut hat. */
const fuehrtHinaus = (ort: string) =>
  neubautenHinter(ort).some((neubau) => weltModell3d.netzStueck(datenSchluessel(neubau)));

/** An beiden Gleisen eines Netzstücks, das an einem Gleisende ankommt. */
export function* baueGleisenden({ key, von, bis, verdeckt, gruppe }: Bauplatz): Generator<void, void> {
  if (key === null) return;
  const { a, b } = weltModell3d.netzStueck(key)!.g;
  for (const [ort, probe, richtung] of [
    [a, 0, -1],
    [b, linie.N, 1],
  ] as const) {
    if (probe < von || probe > bis || verdeckt[probe] || !endetGleisIn(ort) || fuehrtHinaus(ort)) continue;
    for (const versatz of [GLEISVERSATZ_EIGEN, GLEISVERSATZ_FREMD]) {
      gruppe.add(stelleBock(probe * SCHRITT, versatz, richtung));
    }
    yield;
  }
}

/** Ob das Netz dort selbst einen Prellbock hat oder das Gleis hinter dem wendenden Zug weitergeht. */
function gehoertZumBahnhof(stelle: number, s: number): boolean {
  const { WENDEN, KETTE, S1 } = weltModell3d;
  const anWende = WENDEN.some(({ spielM, weitM }) => Math.abs(stelle - spielM) <= weitM + GLEICH_M);
  return anWende || (Math.abs(s - S1) <= SCHRITT && endetGleisIn(KETTE[KETTE.length - 1]));
}

export class Prellboecke {
  readonly gruppe = new Group();
  private readonly boecke = new Map<number, Mesh | null>();
  private gegend: unknown;

  /** `stellen` in Metern der Fahrt; auf einer anderen Strecke beginnt alles neu. */
  plane(stellen: readonly number[], gegend: unknown): void {
    const neu = gegend !== this.gegend;
    this.gegend = gegend;
    for (const [stelle, bock] of this.boecke) {
      if (!neu && stellen.some((m) => Math.abs(m - stelle) <= GLEICH_M)) continue;
      if (bock) entferneGruppe(bock);
      this.boecke.delete(stelle);
    }
    for (const m of stellen) {
      if ([...this.boecke.keys()].some((stelle) => Math.abs(m - stelle) <= GLEICH_M)) continue;
      this.boecke.set(m, this.baue(m));
    }
  }

  private baue(stelle: number): Mesh | null {
    const s = weltModell3d.spielZuS(stelle);
    if (!(s > 0 && s < weltModell3d.LAENGE) || gehoertZumBahnhof(stelle, s)) return null;
    const bock = stelleBock(s, GLEISVERSATZ_EIGEN, 1);
    this.gruppe.add(bock);
    return bock;
  }
}
