// Wann die Laternen brennen: in der Dämmerung und im Tunnel von selbst, von Hand bis zum nächsten solchen Anlass.
import { lampenArtFuer, neuerLampenstand, schalteLampen } from "./lampenstand.ts";

const DUNKEL_UNTER = 0.49;
const HELL_AB = 0.53;

export class Lampenautomatik {
  readonly stand = neuerLampenstand();
  dunkel = false;
  /** von Hand angezündet, obwohl es hell ist */
  private gegenDenTag = false;
  /** Sie brennen am Tag, weil ein Tunnel es will, oder verlöschen danach: Draußen sieht man ihr Licht nicht. */
  nurFuerTunnel = false;
  private selbst = false;
  private lok: string | undefined;

  entscheide(lok: string, helligkeit: number, imTunnel: boolean, bereit: boolean): void {
    this.dunkel = helligkeit < (this.dunkel ? HELL_AB : DUNKEL_UNTER);
    const wunsch = (this.dunkel || imTunnel) && bereit;
    const neueLok = lok !== this.lok;
    if (neueLok || wunsch !== this.selbst) {
      this.lok = lok;
      this.selbst = wunsch;
      this.gegenDenTag = false;
      if (neueLok || wunsch !== this.stand.an) schalteLampen(this.stand, wunsch, lampenArtFuer(lok), neueLok);
    }
    if (this.dunkel || this.gegenDenTag) this.nurFuerTunnel = false;
    else if (imTunnel) this.nurFuerTunnel = true;
  }

  lampenHand(): void {
    schalteLampen(this.stand, !this.stand.an, lampenArtFuer(this.lok ?? ""));
    this.gegenDenTag = this.stand.an && !this.selbst;
  }
}
