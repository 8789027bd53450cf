import { zellSchluessel } from "./zellen.ts";

/** Ein Wert je Rasterzelle. Die Worker fahren stundenlang mit: Ist der Speicher voll, beginnt er von vorn. */
export class Zellenspeicher<T> {
  private readonly werte = new Map<number, T>();

  constructor(private readonly hoechstens: number) {}

  hole(i: number, j: number): T | undefined {
    return this.werte.get(zellSchluessel(i, j));
  }

  merke(i: number, j: number, wert: T): T {
    if (this.werte.size >= this.hoechstens) this.werte.clear();
    this.werte.set(zellSchluessel(i, j), wert);
    return wert;
  }

  leere(): void {
    this.werte.clear();
  }
}
