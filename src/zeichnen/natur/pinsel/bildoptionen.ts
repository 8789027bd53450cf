/** Was die Zeichner der Bäume, Gräser und Blumen verstehen. */
export interface Pflanzenbildoptionen {
  /** Stand im Jahr; einen unbekannten zeichnen alle wie den Sommer. */
  stufe?: string | null;
  schnee?: boolean;
  /** Gilt nur ohne `variante`, denn jede Variante hat ihre eigene. */
  saat?: number;
  variante?: number;
  /** Der Schatten am Boden unter einem Baum; von sich aus da. */
  schatten?: boolean;
}
