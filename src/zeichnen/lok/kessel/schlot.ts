import { type Bildteil, gruppeMit, svg } from "../../fahrzeug/formen.ts";

export interface Schlotmasse {
  x: number;
  /** Halbmesser des Schafts */
  b: number;
  kopfY: number;
  /** Ohne Angabe steht er auf der Rauchkammer. */
  fuss?: number;
}

export const schlotgruppe = (x: number, halb: number, muendungY: number, ...teile: Bildteil[]) =>
  gruppeMit(svg`class="schlot" data-muendung="${x - halb} ${x + halb} ${muendungY}"`, teile);
