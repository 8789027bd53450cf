// Viele kurze Zahlenreihen als ein Text, je Reihe eine Zeile. Der Browser liest ihn in einem Stück, und zerlegt wird
// nur die Zeile, nach der jemand fragt: als Listen hielten sie den Start um Zehntelsekunden auf.

const ZEILENENDE = ";";

export function packeZeilen(reihen: readonly (readonly number[])[]): string {
  return reihen.map((reihe) => reihe.join()).join(ZEILENENDE);
}

export class Zahlenzeilen {
  private zeilen: string[] | undefined;

  constructor(private readonly text: string) {}

  lies(nummer: number): number[] {
    this.zeilen ??= this.text.split(ZEILENENDE);
    const zeile = this.zeilen[nummer];
    return zeile ? zeile.split(",").map(Number) : [];
  }
}
