// Viele kurze Zahlenreihen als ein Text, je Reihe eine Zeile. Der Browser liest ihn in einem Stück, und zerlegt wird
// nur die Zeile, nach der jemand fragt: als Listen hielten sie den Start um Zehntelsekunden auf.

const ZEILENENDE = ";";

export function packeZeilen(reihen: readonly (readonly number[])[]): string {
  return reihen.map((reihe) => reihe.join()).join(ZEILENENDE);
}

export class Zahlenzeilen {
  /** wo jede Reihe beginnt, dahinter das Ende; zehntausend eigene Texte wögen mehr als der eine */
  private anfaenge: number[] | undefined;

  constructor(private readonly text: string) {}

  private findeAnfaenge(): number[] {
    const anfaenge = [0];
    for (let k = this.text.indexOf(ZEILENENDE); k >= 0; k = this.text.indexOf(ZEILENENDE, k + 1)) anfaenge.push(k + 1);
    anfaenge.push(this.text.length + 1);
    return anfaenge;
  }

  lies(nummer: number): number[] {
    this.anfaenge ??= this.findeAnfaenge();
    const danach = this.anfaenge[nummer + 1];
    const zeile = danach && this.text.slice(this.anfaenge[nummer], danach - 1);
    return zeile ? zeile.split(",").map(Number) : [];
  }
}
