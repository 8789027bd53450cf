// Viele kurze Zahlenreihen als ein Text, je Reihe eine Zeile. Der Browser liest ihn in einem Stück, und zerlegt wird
// nur die Zeile, nach der jemand fragt: als Listen hielten sie den Start um Zehntelsekunden auf.

const ZEILENENDE = ";";
const KOMMA = ",".charCodeAt(0);
const MINUS = "-".charCodeAt(0);
const NULL = "0".charCodeAt(0);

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

  /**
   * Für Reihen aus Punkten, jeder als Abstand zum vorigen: je Reihe die kleinsten und die größten Werte beider Achsen.
   * Geht einmal durch den Text, ohne eine Reihe zu zerlegen.
   */
  umfasse(): Float64Array {
    const { text } = this;
    const anfaenge = (this.anfaenge ??= this.findeAnfaenge());
    const kaesten = new Float64Array(4 * (anfaenge.length - 1));
    for (let reihe = 0; reihe < anfaenge.length - 1; reihe++) {
      const ende = anfaenge[reihe + 1] - 1;
      let x = 0;
      let y = 0;
      let west = Infinity;
      let sued = Infinity;
      let ost = -Infinity;
      let nord = -Infinity;
      for (let k = anfaenge[reihe], achse = 0; k < ende; k++, achse ^= 1) {
        const minus = text.charCodeAt(k) === MINUS;
        if (minus) k++;
        let zahl = 0;
        for (; k < ende && text.charCodeAt(k) !== KOMMA; k++) zahl = 10 * zahl + text.charCodeAt(k) - NULL;
        if (minus) zahl = -zahl;
        if (achse === 0) x += zahl;
        else {
          y += zahl;
          if (x < west) west = x;
          if (x > ost) ost = x;
          if (y < sued) sued = y;
          if (y > nord) nord = y;
        }
      }
      kaesten[4 * reihe] = west;
      kaesten[4 * reihe + 1] = sued;
      kaesten[4 * reihe + 2] = ost;
      kaesten[4 * reihe + 3] = nord;
    }
    return kaesten;
  }
}
