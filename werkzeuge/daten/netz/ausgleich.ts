// Legt die Höhen aller Linien auf einmal: so nah am Boden wie möglich, ohne verlorene Steigung und nie steiler als erlaubt.
// Die Grenze steckt in einer zweiten Reihe von Schritten, der die Höhen Runde für Runde nachgezogen werden.

/** Ein Ort, an dem Linien zusammenhängen. */
export interface Knoten {
  hoehe: number;
  soll: number;
  /** Vertrauen in `soll`; Infinity hält die Höhe fest. */
  gewicht: number;
}

/** Die Höhen eines Abschnitts; erster und letzter Wert gehören seinen Knoten. */
export interface Kette {
  von: Knoten;
  nach: Knoten;
  h: Float64Array;
  /** Spanne, in der das Gleis ohne Damm und Einschnitt liegt, und der wahrscheinlichste Wert darin */
  tief: Float32Array;
  hoch: Float32Array;
  soll: Float32Array;
  /** 0 im Tunnel und auf Brücken */
  gewicht: Float32Array;
  /** größter Höhenunterschied je Schritt */
  grenze: Float32Array;
  /** wie sehr die Linie jedes Auf und Ab scheut */
  steifheit: number;
}

const KOPPLUNG = 60;
/** Ab so vielen Metern wächst der Zug zum Boden nicht mehr: Ausreißer reißen die Linie nicht mit. */
const AUSREISSER_M = 2.5;
const IN_DER_SPANNE = 0.15;
/** Wald und Dächer heben den gemessenen Boden: Darunter zu liegen ist billiger als darüber. */
const EINSCHNITT = 0.7;
const DAMM = 1.3;

const gedaempft = (fehler: number) => 1 / Math.max(1, Math.abs(fehler) / AUSREISSER_M);

class Kettenrechnung {
  /** Schritt, den jede Kante nach Grenze und Steifheit machen soll, und was ihr daran bisher fehlte */
  private readonly ziel: Float64Array;
  private readonly rest: Float64Array;
  private readonly vor: Float64Array;
  private readonly rechts: Float64Array;

  constructor(readonly kette: Kette) {
    const reihe = () => new Float64Array(kette.h.length);
    [this.ziel, this.rest, this.vor, this.rechts] = [reihe(), reihe(), reihe(), reihe()];
  }

  begrenze(): void {
    const { h, grenze, steifheit, von, nach } = this.kette;
    h[0] = von.hoehe;
    h[h.length - 1] = nach.hoehe;
    for (let i = 0; i < h.length - 1; i++) {
      const wunsch = h[i + 1] - h[i] + this.rest[i];
      const erlaubt = Math.min(grenze[i], Math.max(-grenze[i], (wunsch * KOPPLUNG) / (KOPPLUNG + steifheit)));
      this.rest[i] = wunsch - erlaubt;
      this.ziel[i] = erlaubt - this.rest[i];
    }
  }

  /** Die inneren Höhen bei festen Enden: ein Gleichungssystem mit drei Diagonalen. */
  loese(): void {
    const { h, tief, hoch, soll, gewicht } = this.kette;
    const { ziel, vor, rechts } = this;
    const n = h.length - 1;
    vor[0] = 0;
    rechts[0] = h[0];
    for (let i = 1; i < n; i++) {
      const rand = Math.min(hoch[i], Math.max(tief[i], h[i]));
      const zumRand = h[i] === rand ? 0 : gewicht[i] * (h[i] < rand ? EINSCHNITT : DAMM) * gedaempft(h[i] - rand);
      const zumSoll = gewicht[i] * IN_DER_SPANNE * gedaempft(h[i] - soll[i]);
      const teiler = 2 + (zumRand + zumSoll) / KOPPLUNG - vor[i - 1];
      vor[i] = 1 / teiler;
      rechts[i] = ((zumRand * rand + zumSoll * soll[i]) / KOPPLUNG + ziel[i - 1] - ziel[i] + rechts[i - 1]) / teiler;
    }
    for (let i = n - 1; i > 0; i--) h[i] = rechts[i] + vor[i] * h[i + 1];
  }

  /** Die Höhe, die diese Kette ihrem Knoten vorschlägt. */
  vorschlag(amAnfang: boolean): number {
    const { h } = this.kette;
    return amAnfang ? h[1] - this.ziel[0] : h[h.length - 2] + this.ziel[h.length - 2];
  }
}

export function gleicheAus(ketten: readonly Kette[], runden: number): void {
  const rechnungen = ketten.map((kette) => new Kettenrechnung(kette));
  const enden = new Map<Knoten, [Kettenrechnung, boolean][]>();
  for (const rechnung of rechnungen) {
    const { von, nach } = rechnung.kette;
    enden.set(von, [...(enden.get(von) ?? []), [rechnung, true]]);
    enden.set(nach, [...(enden.get(nach) ?? []), [rechnung, false]]);
  }
  const freie = [...enden].filter(([knoten]) => Number.isFinite(knoten.gewicht));
  for (let runde = 0; runde < runden; runde++) {
    for (const rechnung of rechnungen) {
      rechnung.begrenze();
      rechnung.loese();
    }
    for (const [knoten, anliegend] of freie) {
      const zug = (knoten.gewicht * gedaempft(knoten.hoehe - knoten.soll)) / KOPPLUNG;
      let summe = zug * knoten.soll;
      for (const [rechnung, amAnfang] of anliegend) summe += rechnung.vorschlag(amAnfang);
      knoten.hoehe = summe / (zug + anliegend.length);
    }
  }
  for (const rechnung of rechnungen) rechnung.begrenze();
}
