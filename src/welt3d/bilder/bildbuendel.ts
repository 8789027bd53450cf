// Bilder in die Welt stellen und wieder herausnehmen. Ein Griff bleibt gültig, auch wenn sein Bild die Klasse wechselt.
import { baumBilder } from "./bildtafel";
import { hausWachJetzt, schreibeBildDaten } from "./karte/bilddaten";
import { BILD_SPUREN, type Bildklasse, bildKlassen, waehleBildklasse } from "./karte/bildklassen";
import type { Instanzpool, Spurwerte } from "./karte/instanzpool";
import { kontaktPool } from "./karte/kontaktschatten";
import { erwarteteBildgroesse } from "./malen/schaerfe";

const JE_STUECK = 5;
const HOCHLADEN_JE_BILD = 120;

export class Bildbuendel {
  belegt = 0;
  /** Griff → Platz im Pool, -1 nach der Freigabe */
  private readonly map: number[] = [];
  private readonly freiV: number[] = [];

  constructor(
    readonly v: number,
    public klasse: Pick<Bildklasse, "buendel">,
  ) {}

  setze(werte: Spurwerte, n: number): number[] {
    this.belegt += n;
    return this.klasse.buendel.setze({ ...werte, iBild: new Float32Array(n).fill(this.v) }, n).map((platz) => {
      const griff = this.freiV.pop() ?? this.map.length;
      this.map[griff] = platz;
      return griff;
    });
  }

  frei_(griffe: Iterable<number>): void {
    const plaetze: number[] = [];
    for (const griff of griffe) {
      if (!(this.map[griff] >= 0)) continue;
      plaetze.push(this.map[griff]);
      this.map[griff] = -1;
      this.freiV.push(griff);
    }
    this.belegt -= plaetze.length;
    this.klasse.buendel.frei_(plaetze);
  }

  get anzahl(): number {
    return this.belegt;
  }

  werte(griff: number): Record<string, number[]> {
    const platz = this.map[griff];
    if (!(platz >= 0)) return {};
    const { daten } = this.klasse.buendel;
    const spuren = BILD_SPUREN.filter(({ name }) => name !== "iBild");
    return Object.fromEntries(spuren.map(({ name, n }) => [name, [...daten[name].subarray(platz * n, platz * n + n)]]));
  }

  jede(tu: (daten: Record<string, Float32Array>, platz: number) => void): void {
    for (const platz of this.map) if (platz >= 0) tu(this.klasse.buendel.daten, platz);
  }

  /** Quadrat der Meter zum nächsten Stück */
  abstand2({ x, z }: { x: number; z: number }): number {
    const { iLage } = this.klasse.buendel.daten;
    let naechstes = Infinity;
    for (const platz of this.map) {
      if (platz >= 0) naechstes = Math.min(naechstes, (iLage[3 * platz] - x) ** 2 + (iLage[3 * platz + 2] - z) ** 2);
    }
    return naechstes;
  }

  wechsle(klasse: Pick<Bildklasse, "buendel">): void {
    if (klasse === this.klasse) return;
    const alt = this.klasse.buendel;
    const plaetze = this.map.filter((platz) => platz >= 0);
    this.klasse = klasse;
    if (plaetze.length === 0) return;
    const werte: Spurwerte = {};
    for (const { name, n } of BILD_SPUREN) {
      const spur = (werte[name] = new Float32Array(plaetze.length * n));
      for (let i = 0; i < spur.length; i++) spur[i] = alt.daten[name][plaetze[Math.floor(i / n)] * n + (i % n)];
    }
    alt.frei_(plaetze);
    const neue = klasse.buendel.setze(werte, plaetze.length);
    for (let griff = 0, k = 0; griff < this.map.length; griff++) if (this.map[griff] >= 0) this.map[griff] = neue[k++];
  }
}

/** Je Bildnummer, sobald das Bild einmal gestellt wurde. */
export const buendel: (Bildbuendel | undefined)[] = [];

export const bildSteht = (nr: number): boolean => (buendel[nr]?.belegt ?? 0) > 0;

export function holeBuendel(nr: number): Bildbuendel {
  if (buendel[nr]) return buendel[nr];
  const bild = baumBilder[nr];
  bild.hausAn ??= { value: hausWachJetzt(bild) };
  bild.klasse ??= waehleBildklasse(...erwarteteBildgroesse(bild));
  schreibeBildDaten(bild);
  return (buendel[nr] = new Bildbuendel(nr, bild.klasse));
}

/** Wer sie bekommt, gibt sie mit `gibBilderFrei` zurück. */
export interface Bildplaetze {
  /** je Bildnummer die Griffe */
  obj: (number[] | undefined)[];
  kontakt: number[] | null;
}

type JeBild = ArrayLike<ArrayLike<number> | null | undefined>;

/** Zieht aus einer Liste von Fünfern die Spalten `ab` bis `ab + breite - 1`. */
function spalten(liste: ArrayLike<number>, ab: number, breite: number): Float32Array {
  const n = Math.floor(liste.length / JE_STUECK);
  const werte = new Float32Array(n * breite);
  for (let i = 0; i < n; i++) for (let k = 0; k < breite; k++) werte[i * breite + k] = liste[i * JE_STUECK + ab + k];
  return werte;
}

/**
 * `listen`: je Bildnummer x, Höhe, z, Größe und Ton jedes Stücks. `drehungen`: je Bildnummer ein Wert je Stück (Winkel,
 * 97 gespiegelt, 99 zur Kamera). `kontakte`: x, Höhe, z, Breite und Höhe jedes Bodenschattens.
 */
export function setzeBilder(
  listen: JeBild,
  drehungen?: JeBild | null,
  kontakte?: ArrayLike<number> | null,
): Bildplaetze {
  const plaetze: Bildplaetze = { obj: [], kontakt: null };
  for (let nr = 0; nr < Math.min(listen.length, baumBilder.length); nr++) {
    const liste = listen[nr];
    if (!liste || liste.length < JE_STUECK) continue;
    const n = Math.floor(liste.length / JE_STUECK);
    const iDreh = drehungen?.[nr]?.length === n ? drehungen[nr]! : undefined;
    const werte = { iLage: spalten(liste, 0, 3), iGroesse: spalten(liste, 3, 1), iTon: spalten(liste, 4, 1), iDreh };
    plaetze.obj[nr] = holeBuendel(nr).setze(werte, n);
  }
  if (kontakte?.length) {
    const iMass = spalten(kontakte, 3, 2);
    plaetze.kontakt = kontaktPool.setze({ iLage: spalten(kontakte, 0, 3), iMass }, iMass.length / 2);
  }
  return plaetze;
}

export function gibBilderFrei(plaetze: Bildplaetze): void {
  plaetze.obj.forEach((griffe, nr) => void (griffe && buendel[nr]?.frei_(griffe)));
  if (plaetze.kontakt) kontaktPool.frei_(plaetze.kontakt);
  // Die Griffe gehören bald anderen: Ein zweites Freigeben darf sie nicht mehr treffen.
  plaetze.obj = [];
  plaetze.kontakt = null;
}

const pools: Instanzpool[] = [];
let zuletztBedient = -1;

/** Reihum, bis das Maß für dieses Bild voll ist; wer nicht drankommt, behält seine Änderungen. */
export function ladePoolsHoch(): void {
  if (pools.length !== bildKlassen.size + 1) {
    pools.splice(0, pools.length, ...[...bildKlassen.values()].map((klasse) => klasse.buendel), kontaktPool);
  }
  const erster = zuletztBedient + 1;
  for (let k = 0, rest = HOCHLADEN_JE_BILD; k < pools.length && rest > 0; k++) {
    const nr = (erster + k) % pools.length;
    if (!pools[nr].offen) continue;
    rest -= pools[nr].hochladen();
    zuletztBedient = nr;
  }
}
