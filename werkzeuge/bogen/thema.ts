/** Ein Bild auf dem Bogen. */
export interface Bogenbild {
  name: string;
  /** Weitere Wörter, auf die ein Filter passt, etwa der Abschnitt des Katalogs. */
  stichworte?: readonly string[];
  /** SVG-Elemente in Pixeln, der Boden bei y = 0; die Ränder misst der Bogen selbst. */
  zeichne(pxJeMeter: number): string;
}

/** Was jede Datei in `themen/` als `thema` ausführt. */
export interface Thema {
  pxJeMeter: number;
  /** `wuensche` sind die Angaben name=wert des Aufrufs. */
  bilder(wuensche: Record<string, string>): Bogenbild[] | Promise<Bogenbild[]>;
}
