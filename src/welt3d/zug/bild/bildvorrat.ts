// Was ein Umbau des Zuges nicht ändert, wird nicht noch einmal gemessen oder gemalt.

export class Bildvorrat<T> {
  private jetzt = new Map<string, T>();
  private vorher = new Map<string, T>();

  hole(schluessel: string, mache: () => T): T {
    const wert = this.jetzt.get(schluessel) ?? this.vorher.get(schluessel) ?? mache();
    this.jetzt.set(schluessel, wert);
    return wert;
  }

  vergiss(schluessel: string): void {
    this.jetzt.delete(schluessel);
    this.vorher.delete(schluessel);
  }

  /** Was auch der nächste Bau nicht braucht, verfällt. */
  altere(): void {
    this.vorher = this.jetzt;
    this.jetzt = new Map();
  }
}
