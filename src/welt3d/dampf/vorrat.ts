/** Eine Liste kurzlebiger Teilchen, deren Sätze wiederkehren, statt Müll zu werden. */
export class Vorrat<T> {
  /** die ältesten zuerst */
  readonly lebende: T[] = [];
  readonly #freie: T[] = [];

  constructor(readonly neu: () => T) {}

  /** Der Satz trägt noch alte Werte. */
  nimm(): T {
    const teil = this.#freie.pop() ?? this.neu();
    this.lebende.push(teil);
    return teil;
  }

  behalte(bleibt: (teil: T, nr: number) => boolean): void {
    const { lebende } = this;
    let zahl = 0;
    for (let nr = 0; nr < lebende.length; nr++) {
      if (bleibt(lebende[nr], nr)) lebende[zahl++] = lebende[nr];
      else this.#freie.push(lebende[nr]);
    }
    while (lebende.length > zahl) lebende.pop();
  }

  leere(): void {
    while (this.lebende.length > 0) this.#freie.push(this.lebende.pop()!);
  }
}

export const lebtNoch = ({ alter, leben }: { alter: number; leben: number }): boolean => alter < leben;
