// Hält die Straßen um das Auge, in Vierteln von 1200 m: baut sie in Scheiben und neu, wenn eine Straße dazukommt.
import { Group } from "three";
import { verlaufVon } from "../../welt/strassen/strassenraster.ts";
import type { Strassenzug } from "../../welt/strassen/strassenzug.ts";
import { quadrat, zellSchluessel } from "../../welt/zellen.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { abstandZumFeld, type Blick, imBlick, jedesFeldUm } from "../boden/blickfeld.ts";
import type { Grundplan } from "../boden/grundplan.ts";
import { entsorgeObjekt } from "../entsorgen.ts";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import { weltModell3d } from "../weltstand.ts";
import { baueStrassen } from "./baueStrassen.ts";

/**
 * A quarter is 3 by 3 tiles, so streets are looked up tile by tile but built and discarded as one
 * group.
 */
const KACHELN_JE_VIERTEL = 3;
const VIERTEL_M = KACHELN_JE_VIERTEL * KACHEL_M;
/**
 * Margin between creating and dropping: a quarter is created within the radius but goes only 400 m
 * beyond it, so an eye moving back and forth at the edge does not rebuild it each time.
 */
const BLEIBT_M = 400;

interface Viertel {
  i: number;
  j: number;
  /**
   * Missing until the first build is complete; during a rebuild it still holds the old streets.
   */
  gruppe?: Group;
  veraltet: boolean;
}

/**
 * A street that runs through several tiles is listed in each of them, so the set keeps it from
 * being built twice. The counter k walks the nine tiles: k = 5 gives a = 2, b = 1. The model's G
 * must be loaded before this is called.
 */
function strassenIm({ i, j }: Viertel): Strassenzug[] {
  const nummern = new Set<number>();
  for (let k = 0; k < KACHELN_JE_VIERTEL ** 2; k++) {
    const [a, b] = [k % KACHELN_JE_VIERTEL, Math.floor(k / KACHELN_JE_VIERTEL)];
    for (const nummer of weltModell3d.strassenIn(i * KACHELN_JE_VIERTEL + a, j * KACHELN_JE_VIERTEL + b))
      nummern.add(nummer);
  }
  return [...nummern].map((nummer) => weltModell3d.G!.strassen[nummer]);
}

export class Strassenbau {
  readonly gruppe = new Group();
  /** So weit liegt alles, was im Bild ist. */
  stehtBisM = 0;
  private readonly viertel = new Map<number, Viertel>();
  private wartend: Viertel[] = [];
  private arbeit: { viertel: Viertel; schritte: Generator<void, Group> } | undefined;

  constructor(private readonly radiusM: number) {
    this.gruppe.matrixAutoUpdate = false;
  }

  neueStrassen(strassen: readonly Strassenzug[]): void {
    for (const [x, z] of strassen.flatMap(verlaufVon)) {
      // Quarters not in the map need no mark, because plane creates them as outdated.
      const viertel = this.viertel.get(zellSchluessel(Math.floor(x / VIERTEL_M), Math.floor(z / VIERTEL_M)));
      if (viertel) viertel.veraltet = true;
    }
  }

  /** Wo Straßen ein neues Gleis kreuzen, bekommen sie einen Übergang. */
  neuesGleis({ nah }: Gleiswechsel): void {
    for (const viertel of this.viertel.values())
      if (nah(quadrat(viertel.i, viertel.j, VIERTEL_M), 0)) viertel.veraltet = true;
  }

  private verwirf(schluessel: number, viertel: Viertel): void {
    if (viertel.gruppe) entsorgeObjekt(viertel.gruppe);
    // Without this, baue would finish the job and hang a group into the scene that no entry in the
    // map owns.
    if (this.arbeit?.viertel === viertel) this.arbeit = undefined;
    this.viertel.delete(schluessel);
  }

  plane(blick: Blick, grund: Pick<Grundplan, "bereit">): void {
    const abstandVon = ({ i, j }: Viertel) => abstandZumFeld(blick.x, blick.z, i, j, VIERTEL_M);
    for (const eintrag of this.viertel) if (abstandVon(eintrag[1]) > this.radiusM + BLEIBT_M) this.verwirf(...eintrag);
    // Ends up as the distance of the nearest visible quarter still open: with open ones at 900 and
    // 1500 m it is 900, with none it stays infinite. It holds until the next call of plane.
    this.stehtBisM = Infinity;
    this.wartend = [];
    jedesFeldUm(blick, this.radiusM, VIERTEL_M, (i, j, abstand) => {
      const viertel = this.viertel.get(zellSchluessel(i, j)) ?? { i, j, veraltet: true };
      this.viertel.set(zellSchluessel(i, j), viertel);
      // beginne clears the mark at the start of a build, so the running job has to be asked as
      // well.
      const offen = viertel.veraltet || this.arbeit?.viertel === viertel;
      if (offen && imBlick(blick, i, j, VIERTEL_M)) this.stehtBisM = Math.min(this.stehtBisM, abstand);
      // A quarter whose ground is not ready stays outdated and is considered again at the next
      // call.
      if (viertel.veraltet && grund.bereit(...quadrat(i, j, VIERTEL_M))) this.wartend.push(viertel);
    });
    // Farthest first, because beginne takes from the end and so gets the nearest.
    this.wartend.sort((a, b) => abstandVon(b) - abstandVon(a));
  }

  /** Tut den nächsten Schritt an einem Viertel; false, wenn keines wartet. */
  baue(): boolean {
    this.arbeit ??= this.beginne();
    if (!this.arbeit) return false;
    const { viertel, schritte } = this.arbeit;
    const schritt = schritte.next();
    if (!schritt.done) return true;
    // The old streets go only now that their replacement is complete, so the quarter is not empty
    // while the steps run.
    if (viertel.gruppe) entsorgeObjekt(viertel.gruppe);
    viertel.gruppe = schritt.value;
    this.gruppe.add(viertel.gruppe);
    this.arbeit = undefined;
    return true;
  }

  private beginne(): Strassenbau["arbeit"] {
    const viertel = this.wartend.pop();
    if (!viertel) return undefined;
    // Cleared before the streets are collected: a street or track arriving during the build sets
    // the mark again and leads to another build.
    viertel.veraltet = false;
    return { viertel, schritte: baueStrassen(strassenIm(viertel), quadrat(viertel.i, viertel.j, VIERTEL_M)) };
  }
}
