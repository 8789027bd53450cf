// Was an einer Lok kommt und geht: Zahnrad, Pflug, Umbau und die Fahrgäste eines Triebwagens.
import { MathUtils, type Object3D } from "three";
import { alleKnoten, artVon, zahlAm } from "../bau/knoten.ts";
import { SCHNEEPFLUG } from "../bau/lokdatei.ts";
import { zeige } from "./stellglieder.ts";

export class Ausruestung {
  /**
   * `untenY` is the height found in the model and counts as the lowered position; `hub` is the
   * lift above it.
   */
  private readonly zahnraeder: { knoten: Object3D; untenY: number; hub: number }[];
  private readonly anbauten: Object3D[];
  private readonly gaeste: Object3D[];
  private readonly feine: number;
  private besetzung = 1;
  private fein = true;

  constructor(szene: Object3D) {
    const alle = (art: string) => alleKnoten(szene).filter((k) => artVon(k) === art);
    this.zahnraeder = alle("zahnrad").map((k) => ({ knoten: k, untenY: k.position.y, hub: zahlAm(k, "hub_m", 0) }));
    this.anbauten = alle("anbau");
    this.gaeste = alle("fahrgast");
    this.feine = this.gaeste.filter(({ userData }) => !userData.grob).length;
    this.stelle(0, false, false);
    // Called directly because besetze() would return at once: its defaults equal the starting
    // values of the fields.
    this.zeigeGaeste();
  }

  stelle(zahnrad: number, pflug: boolean, umbau: boolean): void {
    // 1 leaves the cog wheel at its modelled height, 0 lifts it by its full stroke. With a stroke
    // of 0.08 m, 0.25 lifts it by 0.06 m.
    const gehoben = 1 - MathUtils.clamp(zahnrad, 0, 1);
    for (const { knoten, untenY, hub } of this.zahnraeder) knoten.position.y = untenY + hub * gehoben;
    for (const anbau of this.anbauten) {
      const { kennung } = anbau.userData;
      // An attachment whose `kennung` is neither the plough nor "umbau" stays hidden.
      zeige(anbau, kennung === SCHNEEPFLUG ? pflug : kennung === "umbau" && umbau);
    }
  }

  /**
   * An omitted argument keeps its last value, so occupancy and level of detail can be changed
   * separately.
   */
  besetze(anteil = this.besetzung, fein = this.fein): void {
    const besetzung = MathUtils.clamp(anteil, 0, 1);
    if (besetzung === this.besetzung && fein === this.fein) return;
    this.besetzung = besetzung;
    this.fein = fein;
    this.zeigeGaeste();
  }

  private zeigeGaeste(): void {
    if (this.feine === 0) return;
    for (const gast of this.gaeste) {
      // Seats fill in order of rank: 16 seats at 0.25 give 4, so ranks 0 to 3 ride along. Without
      // `plaetze` the number of detailed figures stands in for the seats.
      const faehrtMit = zahlAm(gast, "rang", 0) < Math.round(this.besetzung * zahlAm(gast, "plaetze", this.feine));
      // The negation binds before the comparison: detailed figures show while `fein` is true,
      // coarse ones while it is false.
      zeige(gast, faehrtMit && !gast.userData.grob === this.fein);
    }
  }
}
