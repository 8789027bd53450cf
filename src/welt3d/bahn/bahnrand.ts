// Was neben dem Gleis dem Spiel folgt: Signale und Prellböcke.
import { Group } from "three";
import { prellboecke } from "../spielpost";
import { gegendDaten } from "../weltstand";
import { Prellboecke } from "./prellboecke";
import { Signale } from "./signale";

export class Bahnrand {
  readonly gruppe = new Group();
  private readonly signale = new Signale();
  private readonly boecke = new Prellboecke();

  constructor() {
    this.gruppe.add(this.signale.mesh, this.boecke.gruppe);
  }

  /**
   * Call this again whenever the train moves or the stop list changes. Both parts compare the
   * input with what they last placed, so a call with unchanged input rebuilds nothing.
   */
  plane(x: number, z: number): void {
    this.signale.plane(x, z, gegendDaten);
    this.boecke.plane(prellboecke, gegendDaten);
  }
}
