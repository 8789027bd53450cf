// Viele kurze Reihen ganzer Zahlen als ein Text, je Reihe eine Zeile. Zerlegt wird nur die Zeile, nach der jemand fragt:
// als Listen hielten sie den Start um Zehntelsekunden auf.

const ZEILENENDE = ";";
const ENDE = ZEILENENDE.charCodeAt(0);
const MINUS = "-".charCodeAt(0);
const NULL = "0".charCodeAt(0);
const NEUN = "9".charCodeAt(0);

/** Gelesen wird er aus den Bytes seiner Datei: Sie in Text zu wandeln, kostete den Speicher noch einmal. */
export type Zahlentext = string | Uint8Array;

export function packeZeilen(reihen: readonly (readonly number[])[]): string {
  return reihen.map((reihe) => reihe.join()).join(ZEILENENDE);
}

export class Zahlenzeilen {
  private readonly bytes: Uint8Array;
  /** wo jede Reihe beginnt, dahinter das Ende */
  private anfaenge: number[] | undefined;
  /** hier steht die nächste Zahl */
  private stelle = 0;

  constructor(text: Zahlentext) {
    this.bytes = typeof text === "string" ? new TextEncoder().encode(text) : text;
  }

  private findeAnfaenge(): number[] {
    const { bytes } = this;
    const anfaenge = [0];
    for (let k = bytes.indexOf(ENDE); k >= 0; k = bytes.indexOf(ENDE, k + 1)) anfaenge.push(k + 1);
    anfaenge.push(bytes.length + 1);
    return anfaenge;
  }

  /** und springt hinter ihr Komma */
  private liesZahl(): number {
    const { bytes } = this;
    const minus = bytes[this.stelle] === MINUS;
    if (minus) this.stelle++;
    let zahl = 0;
    for (; bytes[this.stelle] >= NULL && bytes[this.stelle] <= NEUN; this.stelle++) {
      zahl = 10 * zahl + bytes[this.stelle] - NULL;
    }
    this.stelle++;
    return minus ? -zahl : zahl;
  }

  lies(nummer: number): number[] {
    this.anfaenge ??= this.findeAnfaenge();
    const zahlen: number[] = [];
    const ende = this.anfaenge[nummer + 1] - 1;
    for (this.stelle = this.anfaenge[nummer]; this.stelle < ende; ) zahlen.push(this.liesZahl());
    return zahlen;
  }

  /**
   * Für Reihen aus Punkten, jeder als Abstand zum vorigen: je Reihe die kleinsten und die größten Werte beider Achsen.
   * Geht einmal durch den Text, ohne eine Reihe zu zerlegen.
   */
  umfasse(): Float64Array {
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
      for (this.stelle = anfaenge[reihe]; this.stelle < ende; ) {
        x += this.liesZahl();
        y += this.liesZahl();
        if (x < west) west = x;
        if (x > ost) ost = x;
        if (y < sued) sued = y;
        if (y > nord) nord = y;
      }
      kaesten[4 * reihe] = west;
      kaesten[4 * reihe + 1] = sued;
      kaesten[4 * reihe + 2] = ost;
      kaesten[4 * reihe + 3] = nord;
    }
    return kaesten;
  }
}
