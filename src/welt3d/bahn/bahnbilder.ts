// Bilder, die zusammen an die Bahn gestellt und zusammen wieder weggenommen werden.
import { type Bildplaetze, gibBilderFrei, setzeBilder } from "../bilder/bildbuendel.ts";
import { bildNummer, bildstand } from "../bilder/bildtafel.ts";
import { schattenstand } from "../licht/schattenwerfer.ts";

const ZUR_KAMERA = 99;

export interface Bahnbild {
  name: string;
  x: number;
  y: number;
  z: number;
  ton?: number;
  dreh?: number;
}

/** Das Gleis kann vor der Liste der Bilder fertig sein. */
const warten = new Set<Bahnbilder>();

export function stelleWartendeBilder(): void {
  if (bildstand.bilderDa) for (const bilder of warten) bilder.zeige(bilder.liste);
}

/** Bilder, die stehen, bis ihr Abschnitt abgerissen wird. */
export function stelleBisZumAbriss(liste: readonly Bahnbild[], beimAbriss: (() => void)[]): void {
  if (liste.length === 0) return;
  const bilder = new Bahnbilder();
  bilder.zeige(liste);
  beimAbriss.push(() => bilder.gibFrei());
}

export class Bahnbilder {
  liste: readonly Bahnbild[] = [];
  private plaetze: Bildplaetze | undefined;

  /** Ersetzt, was bisher stand. Ein Name, den es nicht gibt, stellt nichts. */
  zeige(liste: readonly Bahnbild[]): void {
    this.gibFrei();
    this.liste = liste;
    if (!bildstand.bilderDa) {
      warten.add(this);
      return;
    }
    const listen: number[][] = [];
    const drehungen: number[][] = [];
    for (const { name, x, y, z, ton = 1, dreh = ZUR_KAMERA } of liste) {
      const nr = bildNummer(name);
      if (nr < 0) continue;
      (listen[nr] ??= []).push(x, y, z, 1, ton);
      (drehungen[nr] ??= []).push(dreh);
    }
    this.plaetze = setzeBilder(listen, drehungen);
  }

  gibFrei(): void {
    warten.delete(this);
    if (this.plaetze) gibBilderFrei(this.plaetze);
    this.plaetze = undefined;
    this.liste = [];
    schattenstand.schattenNeu = true;
  }
}
