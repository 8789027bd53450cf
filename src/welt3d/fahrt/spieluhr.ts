// Die Uhr des Spiels, abgelesen auf der eigenen. Beide laufen gleich, nur seit verschiedenen Augenblicken: Die kürzeste Post
// verrät, wie weit sie auseinanderliegen. Die Uhr des Geräts taugt dazu nicht, sie geht im Schlaf weiter und wird gestellt.

export class Spieluhr {
  private versatzMs = Number.POSITIVE_INFINITY;

  /** Wann es hier war, als es beim Spiel `spielMs` war. Eben kam dessen Post an. */
  hier(spielMs: number, jetztMs: number): number {
    this.versatzMs = Math.min(this.versatzMs, jetztMs - spielMs);
    return spielMs + this.versatzMs;
  }
}
