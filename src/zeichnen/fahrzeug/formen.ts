// Die Grundformen aller Fahrzeugbilder als SVG-Text. Zehn Einheiten sind ein Meter; x zählt von der Spitze
// nach hinten, y von der Schienenoberkante nach unten. Ein `stil` ist fertiger Attributtext aus `stile.ts`.
import { GRAD } from "../../zug/grund/kreis.ts";
import { formatiereZahl } from "../stift/svgtext.ts";

export { formatiereZahl as rundeHundertstel };

export const ZEICHEN_EINHEITEN_JE_METER = 10;

export interface Punkt {
  x: number;
  y: number;
}

export type Paar = readonly [number, number];

/** Was sich zu einem Bild reihen lässt; `false`, `null` und Fehlendes fallen weg. */
export type Bildteil = string | false | null | undefined | 0 | readonly Bildteil[];

/** Vorlage, die jede eingesetzte Zahl auf Hundertstel rundet. */
export function svg(texte: TemplateStringsArray, ...werte: (number | string)[]): string {
  let text = texte[0];
  for (let i = 0; i < werte.length; i++) {
    const wert = werte[i];
    text += (typeof wert === "number" ? formatiereZahl(wert) : wert) + texte[i + 1];
  }
  return text;
}

/** Reiht Teile von hinten nach vorn. */
export function reihe(...teile: Bildteil[]): string {
  let text = "";
  for (const teil of teile) if (teil) text += typeof teil === "string" ? teil : reihe(...teil);
  return text;
}

export function wiederhole<T>(zahl: number, mache: (nummer: number) => T): T[] {
  const liste: T[] = [];
  for (let i = 0; i < zahl; i++) liste.push(mache(i));
  return liste;
}

/** `zahl` Stellen in gleichem Abstand, die erste und die letzte auf den Enden. */
export const verteile = (von: number, bis: number, zahl: number) =>
  wiederhole(zahl, (i) => von + (bis - von) * (zahl > 1 ? i / (zahl - 1) : 0.5));

/** Nach vorn und nach hinten, für alles Spiegelgleiche. */
export const BEIDSEITS = [-1, 1] as const;

export const gruppeMit = (attribute: string, ...teile: Bildteil[]) => `<g ${attribute}>${reihe(...teile)}</g>`;

export const gruppe = (klasse: string, ...teile: Bildteil[]) => gruppeMit(`class="${klasse}"`, teile);

export const verschoben = (x: number, y: number, ...teile: Bildteil[]) =>
  gruppeMit(svg`transform="translate(${x} ${y})"`, teile);

export const gedreht = (grad: number, um: Punkt, ...teile: Bildteil[]) =>
  gruppeMit(svg`transform="rotate(${grad} ${um.x} ${um.y})"`, teile);

export function rechteck(x: number, y: number, breite: number, hoehe: number, stil: string, rund = 0): string {
  // Ein negatives Maß wäre in SVG ein Fehler.
  const masse = svg`x="${x}" y="${y}" width="${Math.max(0, breite)}" height="${Math.max(0, hoehe)}"`;
  return `<rect ${masse}${rund ? svg` rx="${rund}"` : ""} ${stil}/>`;
}

/** Ein Rechteck nach seinen Kanten. */
export const feld = (von: number, bis: number, oben: number, unten: number, stil: string, rund = 0) =>
  rechteck(von, oben, bis - von, unten - oben, stil, rund);

/** Ein Rechteck, das mittig auf x steht. */
export const mittig = (x: number, oben: number, breite: number, hoehe: number, stil: string, rund = 0) =>
  rechteck(x - breite / 2, oben, breite, hoehe, stil, rund);

export const kreis = (x: number, y: number, r: number, stil: string) =>
  svg`<circle cx="${x}" cy="${y}" r="${r}" ${stil}/>`;

export const ellipse = (x: number, y: number, rx: number, ry: number, stil: string) =>
  svg`<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" ${stil}/>`;

export const linie = (x1: number, y1: number, x2: number, y2: number, stil: string) =>
  svg`<line x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}" ${stil}/>`;

export const waagrecht = (von: number, bis: number, y: number, stil: string) => linie(von, y, bis, y, stil);

export const senkrecht = (x: number, oben: number, unten: number, stil: string) => linie(x, oben, x, unten, stil);

export const pfad = (weg: string, stil: string) => `<path d="${weg}" ${stil}/>`;

/** Eine Fläche, aus der jeder weitere Teilweg ein Loch schneidet. */
export const gelocht = (weg: string, stil: string) => pfad(weg, `${stil} fill-rule="evenodd"`);

/** Spiegelgleich zu x, oben und unten mit eigener halber Breite. */
export const trapez = (x: number, oben: number, halbOben: number, unten: number, halbUnten: number, stil: string) =>
  pfad(svg`M${x - halbOben} ${oben}H${x + halbOben}L${x + halbUnten} ${unten}H${x - halbUnten}Z`, stil);

/** Ein Rechteck, das `halb` nach beiden Seiten von x reicht. */
export const umAchse = (x: number, halb: number, oben: number, unten: number, stil: string, rund = 0) =>
  feld(x - halb, x + halb, oben, unten, stil, rund);

/**
 * Der Umriss eines Drehkörpers um die Senkrechte x. Jeder Schritt nennt Paare aus Halbmesser und Höhe: eines für
 * eine Gerade, zwei für eine quadratische, drei für eine kubische Kurve. Die zweite Hälfte ist gespiegelt.
 */
export function drehkoerper(x: number, stil: string, start: Paar, ...schritte: (readonly number[])[]): string {
  const punkte = (werte: readonly number[], seite: number) =>
    wiederhole(werte.length / 2, (i) => svg`${x + seite * werte[2 * i]} ${werte[2 * i + 1]}`);
  let hin = `M${punkte(start, -1)}`;
  let zurueck = "";
  let [letzter] = punkte(start, 1);
  for (const schritt of schritte) {
    const befehl = "LQC"[schritt.length / 2 - 1];
    const rechts = punkte(schritt, 1);
    const ende = rechts.pop()!;
    hin += befehl + punkte(schritt, -1).join(" ");
    zurueck = befehl + [...rechts.reverse(), letzter].join(" ") + zurueck;
    letzter = ende;
  }
  return pfad(`${hin}L${letzter}${zurueck}Z`, stil);
}

export const wegDurch = (punkte: readonly Paar[]) => punkte.map(([x, y], i) => svg`${i ? "L" : "M"}${x} ${y}`).join("");

export function feldweg(von: number, bis: number, oben: number, unten: number, rund = 0): string {
  if (!rund) return svg`M${von} ${oben}H${bis}V${unten}H${von}Z`;
  const r = Math.min(rund, (bis - von) / 2, (unten - oben) / 2);
  return (
    svg`M${von + r} ${oben}H${bis - r}Q${bis} ${oben} ${bis} ${oben + r}V${unten - r}Q${bis} ${unten} ${bis - r} ${unten}` +
    svg`H${von + r}Q${von} ${unten} ${von} ${unten - r}V${oben + r}Q${von} ${oben} ${von + r} ${oben}Z`
  );
}

/** Unten eckig, die beiden oberen Ecken rund. */
export const haubenweg = (von: number, bis: number, oben: number, unten: number, rund: number) =>
  svg`M${von} ${unten}V${oben + rund}Q${von} ${oben} ${von + rund} ${oben}` +
  svg`H${bis - rund}Q${bis} ${oben} ${bis} ${oben + rund}V${unten}Z`;

/** Um die runde vordere Ecke und auf dem Scheitel nach hinten. */
export const eckweg = (x: number, y: number, rund: number, bis: number) =>
  svg`M${x} ${y + rund}Q${x} ${y} ${x + rund} ${y}H${bis}`;

export const ovalweg = (x: number, y: number, rx: number, ry = rx, sinn = 1) =>
  svg`M${x - rx} ${y}A${rx} ${ry} 0 1 ${sinn} ${x + rx} ${y}A${rx} ${ry} 0 1 ${sinn} ${x - rx} ${y}Z`;

/** Kreisbogen im Uhrzeigersinn des Bildes; Winkel im Bogenmaß ab +x. */
export function bogenweg(x: number, y: number, r: number, von: number, bis: number, beginn = "M"): string {
  const gross = Math.abs(bis - von) > Math.PI ? 1 : 0;
  return (
    svg`${beginn}${x + r * Math.cos(von)} ${y + r * Math.sin(von)}` +
    svg`A${r} ${r} 0 ${gross} ${bis > von ? 1 : 0} ${x + r * Math.cos(bis)} ${y + r * Math.sin(bis)}`
  );
}

export const ringstueckweg = (x: number, y: number, innen: number, aussen: number, von: number, bis: number) =>
  `${bogenweg(x, y, innen, von, bis)}${bogenweg(x, y, aussen, bis, von, "L")}Z`;

/** Weg einer gedrehten Ellipse; der Winkel im Bogenmaß. */
export function ellipsenPfad(x: number, y: number, rx: number, ry: number, winkel: number): string {
  const dx = rx * Math.cos(winkel);
  const dy = rx * Math.sin(winkel);
  const bogen = svg`A${rx} ${ry} ${winkel / GRAD} 0 1 `;
  return svg`M${x - dx} ${y - dy}${bogen}${x + dx} ${y + dy}${bogen}${x - dx} ${y - dy}Z`;
}

export type Pfadvorlage = readonly ("Z" | readonly [string, ...Paar[]])[];

/** Setzt eine Vorlage gedreht und skaliert an den Punkt (x, y). */
export function drehePfad(vorlage: Pfadvorlage, x: number, y: number, winkel: number, massstab = 1): string {
  const cos = massstab * Math.cos(winkel);
  const sin = massstab * Math.sin(winkel);
  const setze = ([px, py]: Paar) => svg`${x + px * cos - py * sin} ${y + px * sin + py * cos}`;
  let weg = "";
  for (const befehl of vorlage) {
    if (befehl === "Z") weg += "Z";
    else {
      const [buchstabe, ...punkte] = befehl;
      weg += buchstabe + punkte.map(setze).join(" ");
    }
  }
  return weg;
}
