// Räder, Stangen und Steuerung laufen nach dem Film der Datei; die Bremse legt ihre Klötze an.
import { type AnimationAction, type AnimationClip, AnimationMixer, MathUtils, type Object3D } from "three";
import { alleKnoten, artVon, zahlAm } from "../bau/knoten.ts";
import { type Drehung, drehe, neueDrehung, neuerSchub, type Schub, schiebe } from "./stellglieder.ts";

const BILDER_JE_S = 24;
const GELOEST_M = 0.04;
const LUFT_M = 0.01;

/** Je Stellung der Steuerung eine Radumdrehung, hintereinander in einem Film. */
interface Streifen {
  /**
   * Must run in falling order: mische looks for the pair around the current setting from the
   * largest value down.
   */
  stellungen: number[];
  stellung_bilder: number;
  umdrehung_bilder: number;
}

function leseStreifen({ userData }: Object3D, clips: readonly AnimationClip[]): Streifen | null {
  const { stellungen, stellung_bilder, umdrehung_bilder } = userData as Partial<Streifen>;
  // The strip form needs exactly one clip, at least two settings and frame counts other than zero.
  // Otherwise the clips run as plain films over one wheel turn.
  const ganz = clips.length === 1 && stellungen && stellungen.length > 1 && stellung_bilder && umdrehung_bilder;
  return ganz ? { stellungen, stellung_bilder, umdrehung_bilder } : null;
}

export class Laufwerk {
  private readonly mischer: AnimationMixer;
  private readonly filme: AnimationAction[];
  private readonly streifen: Streifen | null;
  private readonly dauer: number;
  private readonly bremsen: (Drehung & { winkel: number; luft: number })[];
  private readonly bremszuege: (Schub & { weg: number; luft: number })[];
  /**
   * The three starting values lie outside what drehe() and legeAn() can produce, so the first call
   * of either gets past its comparison and sets the pose.
   */
  private phase = -1;
  private steuerung = 9;
  private bremse = -1;

  constructor(szene: Object3D, clips: readonly AnimationClip[]) {
    this.mischer = new AnimationMixer(szene);
    this.streifen = leseStreifen(szene, clips);
    // The leading 0 keeps the maximum from becoming -Infinity when there are no clips.
    this.dauer = Math.max(0, ...clips.map(({ duration }) => duration));
    // The mixer hands out one action per clip and root. Two moments of the same film can be
    // blended only if the second action has a clone of the clip.
    this.filme = (this.streifen ? [clips[0], clips[0].clone()] : clips).map((clip) =>
      this.mischer.clipAction(clip).play(),
    );
    if (this.streifen) this.filme[1].weight = 0;
    // Applies the first frame before the brake nodes are read below, so their rest pose is the one
    // the film starts with.
    this.mischer.update(0);

    const mit = (art: string, zahl: string) =>
      alleKnoten(szene).filter((k) => artVon(k) === art && typeof k.userData[zahl] === "number");
    this.bremsen = mit("bremse", "anlegen_grad").map((k) => ({
      ...neueDrehung(k),
      winkel: MathUtils.degToRad(k.userData.anlegen_grad),
      luft: zahlAm(k, "luft_m", LUFT_M),
    }));
    // Needs `bremsen` to be filled already: a pull rod takes over the clearance of the first brake
    // shoe it follows and so moves in step with it.
    this.bremszuege = mit("bremszug", "weg_m").map((k) => ({
      ...neuerSchub(k),
      weg: k.userData.weg_m,
      luft: this.bremsen.find(({ knoten }) => k.userData.folgt?.includes(knoten.name))?.luft ?? LUFT_M,
    }));
  }

  drehe(umdrehungen: number, steuerung: number): void {
    // Keeps only the fraction of a turn. Rounding down also serves running backwards: -0.25
    // becomes 0.75.
    const phase = umdrehungen - Math.floor(umdrehungen);
    const lage = MathUtils.clamp(steuerung, -1, 1);
    if (Math.abs(phase - this.phase) <= 1e-5 && Math.abs(lage - this.steuerung) <= 1e-4) return;
    this.phase = phase;
    this.steuerung = lage;
    if (this.streifen) this.mische(this.streifen);
    else for (let nr = 0; nr < this.filme.length; nr++) this.filme[nr].time = phase * this.dauer;
    // A step of zero applies the times and weights just set without letting the film run on.
    this.mischer.update(0);
  }

  private mische({ stellungen, stellung_bilder, umdrehung_bilder }: Streifen): void {
    let k = 0;
    // Finds the two neighbouring settings and stops at the last pair. With settings 1, 0, -1 and a
    // value of -0.5, k becomes 1 and the share of the second film 0.5.
    while (k < stellungen.length - 2 && stellungen[k + 1] > this.steuerung) k++;
    const anteil = MathUtils.clamp((stellungen[k] - this.steuerung) / (stellungen[k] - stellungen[k + 1]), 0, 1);
    for (let nr = 0; nr < 2; nr++) {
      // Both films stand at the same wheel angle, one in the strip of setting k, the other in the
      // next, so the blend changes the valve gear's setting and not the phase.
      this.filme[nr].time = ((k + nr) * stellung_bilder + this.phase * umdrehung_bilder) / BILDER_JE_S;
      this.filme[nr].weight = nr === 0 ? 1 - anteil : anteil;
    }
  }

  legeAn(staerke: number): void {
    const bremse = MathUtils.clamp(staerke, 0, 1);
    if (Math.abs(bremse - this.bremse) <= 1e-4) return;
    this.bremse = bremse;
    // The gap shrinks from 0.04 m to 0 as the brake is applied. With a clearance of 0.01 m the
    // factor is 1 when fully applied, 0 at 0.75, which is the modelled rest, and -3 when released,
    // so the shoe swings back beyond its rest.
    const spalt = (1 - bremse) * GELOEST_M;
    for (const klotz of this.bremsen) drehe(klotz, klotz.winkel * (1 - spalt / klotz.luft));
    for (const zug of this.bremszuege) schiebe(zug, zug.weg * (1 - spalt / zug.luft));
  }
}
