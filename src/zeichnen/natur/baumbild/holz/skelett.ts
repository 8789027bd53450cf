// Das Gerüst einer Pflanze, ehe es in seine Krone gepasst wird: Der Kronenansatz liegt bei 0, y zeigt nach oben,
// Winkel zählen von der Senkrechten, Dicken in Stammdicken.
import type { Zufall } from "../../../stift/typen.ts";
import { ganzzahlAus, type Spanne } from "../../spanne.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import type { Astform } from "./ast.ts";

export interface Astteil extends Astform {
  /** 0 ist der Stamm, 1 ein Stämmling oder Trieb eines Strauchs, 2 ein Hauptast, dann eins mehr je Gabel. */
  tiefe: number;
  /** einer der zwei Stämme eines Zwiesels */
  vonGabel?: boolean;
  /** Nummer des Stamms, an dem ein Hauptast sitzt */
  stamm?: number;
  /** setzt den Stamm in den Wipfel fort */
  leit?: boolean;
}

const GABELWEITE = 0.22;

class Skelett {
  readonly teile: Astteil[] = [];

  constructor(
    private readonly form: Laubbaumform,
    private readonly zufall: Zufall,
  ) {}

  private streu(weite: number): number {
    return (this.zufall() - 0.5) * weite;
  }

  private setze(x0: number, y0: number, x1: number, y1: number, d0: number, d1: number, tiefe: number): Astteil {
    const ast = { x0, y0, x1, y1, d0, d1, tiefe, bogen: 0 };
    this.teile.push(ast);
    return ast;
  }

  /** Wächst zwei Gabeln tiefer, als gemalt wird: Dort hängen die Kätzchen. */
  private wachse(x: number, y: number, richtung: number, laenge: number, dicke: number, tiefe: number): Astteil {
    const { form, zufall } = this;
    const winkel = richtung + this.streu(form.krumm);
    const ast = this.setze(
      x,
      y,
      x + Math.sin(winkel) * laenge,
      y + Math.cos(winkel) * laenge,
      dicke,
      0.6 * dicke,
      tiefe,
    );
    const fein = tiefe >= form.tiefe;
    if (tiefe >= form.tiefe + 2 || (form.kopf && fein)) return ast;
    const kinder = !fein && zufall() < 0.4 ? 3 : 2;
    for (let j = 0; j < kinder; j++) {
      const abzweig = winkel + (j / (kinder - 1) - 0.5) * form.gabel * (fein ? 0.7 : 1) + this.streu(0.2);
      this.wachse(ast.x1, ast.y1, abzweig, laenge * (fein ? 0.5 : 0.6 + 0.12 * zufall()), ast.d1, tiefe + 1);
    }
    return ast;
  }

  kopfbaum(): void {
    const { form, zufall } = this;
    this.setze(0, 0, 0, form.leit, 1.15, 1.05, 0);
    const ruten = ganzzahlAus([18, 23], zufall());
    for (let j = 0; j < ruten; j++) {
      const lage = j / (ruten - 1) - 0.5;
      this.wachse(
        0.12 * lage,
        form.leit,
        2 * lage * form.spreiz + this.streu(0.2),
        0.85 + 0.3 * zufall(),
        0.12,
        form.tiefe,
      );
    }
  }

  strauch(staemme: Spanne): void {
    const { form, zufall } = this;
    const zahl = ganzzahlAus(staemme, zufall());
    for (let j = 0; j < zahl; j++) {
      const lage = zahl > 1 ? j / (zahl - 1) - 0.5 : 0;
      const richtung = 2 * lage * form.spreiz + this.streu(0.3);
      this.wachse(0.15 * lage, 0, richtung, 0.55 + 0.35 * zufall(), 0.45 + 0.15 * zufall(), 1);
    }
  }

  baum(): void {
    const stamm = this.setze(0, 0, this.streu(0.06), this.form.leit, 1.25, 0.5, 0);
    this.hauptaeste(0);
    this.wachse(stamm.x1, stamm.y1, this.streu(0.3), 0.35, 0.5, 2).leit = true;
  }

  zwiesel(): void {
    const { leit } = this.form;
    const links = this.setze(0, -0.15, -GABELWEITE, leit, 0.95, 0.38, 1);
    const rechts = this.setze(0, -0.15, 0.9 * GABELWEITE, 0.92 * leit, 0.9, 0.36, 1);
    links.vonGabel = rechts.vonGabel = true;
    this.hauptaeste(GABELWEITE);
    this.wachse(links.x1, links.y1, -0.2, 0.32, 0.4, 2).leit = true;
    this.wachse(rechts.x1, rechts.y1, 0.2, 0.3, 0.4, 2).leit = true;
  }

  /** Abwechselnd links und rechts, unten flach und oben steil. */
  private hauptaeste(gabelweite: number): void {
    const { form, zufall } = this;
    const zahl = ganzzahlAus(form.aeste, zufall());
    for (let j = 0; j < zahl; j++) {
      const seite = j % 2 ? 1 : -1;
      const anteil = 0.12 + (0.8 * j) / zahl;
      const hoehe = form.leit * anteil;
      const richtung = seite * form.spreiz * (1 - 0.55 * anteil) * (0.8 + 0.35 * zufall());
      const laenge = 0.42 * (1 - 0.35 * hoehe) * (0.75 + (0.35 * j) / zahl);
      const ast = this.wachse(seite * gabelweite * anteil, hoehe, richtung, laenge, 0.66 - 0.04 * j, 2);
      ast.stamm = gabelweite && seite > 0 ? 1 : 0;
    }
  }
}

export function wachseSkelett(form: Laubbaumform, zufall: Zufall): Astteil[] {
  const skelett = new Skelett(form, zufall);
  if (form.kopf) skelett.kopfbaum();
  else if (form.strauch) skelett.strauch(form.strauch);
  else if (form.zwiesel) skelett.zwiesel();
  else skelett.baum();
  return skelett.teile;
}
