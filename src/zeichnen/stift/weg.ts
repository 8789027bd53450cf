import { formatiereZahl } from "./svgtext.ts";
import type { Achse, Linie, Punkt, Vieleck, Zeichenstift } from "./typen.ts";

/** Was `pfad` eines Stifts erwartet. */
export type Weg = (X: Achse, Y: Achse) => string;

/** Pfaddaten mit Punkten im Maß des Stifts: weg`M${[0, 0]} Q${[1, 2]} ${[2, 0]} Z`. */
export function weg(befehle: TemplateStringsArray, ...punkte: Punkt[]): Weg {
  return (X, Y) => punkte.reduce((text, [x, y], i) => `${text}${X(x)} ${Y(y)}${befehle[i + 1]}`, befehle[0]);
}

export function verbinde(wege: readonly Weg[]): Weg {
  return (X, Y) => wege.map((stueck) => stueck(X, Y)).join(" ");
}

/** Ein Vieleck als Weg, damit viele gleichfarbige in einen Pfad passen. */
export function ringweg(punkte: Vieleck): Weg {
  return (X, Y) => `M${punkte.map(([x, y]) => `${X(x)} ${Y(y)}`).join("L")}Z`;
}

/** Ein Oval aus vier Bögen, ein wenig eckiger als eine Ellipse. */
export function ovalweg(x: number, y: number, rx: number, ry: number): Weg {
  return (X, Y) => {
    const [links, mitte, rechts, unten, halb, oben] = [X(x - rx), X(x), X(x + rx), Y(y - ry), Y(y), Y(y + ry)];
    return (
      `M${links} ${halb}Q${links} ${oben} ${mitte} ${oben}Q${rechts} ${oben} ${rechts} ${halb}` +
      `Q${rechts} ${unten} ${mitte} ${unten}Q${links} ${unten} ${links} ${halb}Z`
    );
  };
}

/** Eine Kappe über `x0` bis `x1`, deren Griff `griff` über dem Fuß liegt; sie wird halb so hoch. */
export function kappenweg(x0: number, x1: number, y: number, griff: number): Weg {
  return weg`M${[x0, y]} Q${[(x0 + x1) / 2, y + griff]} ${[x1, y]} Z`;
}

export function dreieck(x0: number, x1: number, y: number, hoehe: number): Vieleck {
  return [
    [x0, y],
    [(x0 + x1) / 2, y + hoehe],
    [x1, y],
  ];
}

/** Um `mitte`, mit den ganzen Breiten unten und oben. */
export function trapez(mitte: number, unten: number, oben: number, y0: number, y1: number): Vieleck {
  return [
    [mitte - unten / 2, y0],
    [mitte + unten / 2, y0],
    [mitte + oben / 2, y1],
    [mitte - oben / 2, y1],
  ];
}

/** Ergänzt eine Hälfte, von unten nach oben gegeben, um ihr Spiegelbild an `mitte`. */
export function gespiegelt(haelfte: Vieleck, mitte: number): Vieleck {
  const gegenueber = haelfte.filter(([x]) => x !== mitte).map(([x, y]): Punkt => [2 * mitte - x, y]);
  return [...haelfte, ...gegenueber.reverse()];
}

export function senkrechte(stellen: readonly number[], y0: number, y1: number): Linie[] {
  return stellen.map((x) => [x, y0, x, y1]);
}

export function waagrechte(hoehen: readonly number[], x0: number, x1: number): Linie[] {
  return hoehen.map((y) => [x0, y, x1, y]);
}

export function andreaskreuz(x0: number, x1: number, y0: number, y1: number): Linie[] {
  return [
    [x0, y0, x1, y1],
    [x1, y0, x0, y1],
  ];
}

/** Die Linien von Punkt zu Punkt. */
export function linienzug(punkte: Vieleck): Linie[] {
  return punkte.slice(1).map((punkt, i) => [...punkte[i], ...punkt]);
}

/** Zieht einen Weg als Strich der Dicke `dickeM` nach, statt ihn zu füllen. */
export function zeichneKurve(stift: Zeichenstift, kurve: Weg, farbe: string, dickeM: number, runde = false): string {
  const enden = runde ? ' stroke-linecap="round"' : "";
  const strich = `stroke="${farbe}" stroke-width="${formatiereZahl(stift.px(dickeM))}"${enden}/>`;
  // Über `pfad`, weil nur der weiß, ob der Stift angehoben ist.
  return stift.pfad(kurve, "none", false).replace("/>", strich);
}
