// Bilder in die Welt stellen und wieder herausnehmen. Ein Griff bleibt gültig, auch wenn sein Bild die Klasse wechselt.
import { JE_STUECK } from "../../welt/kachel/kacheldaten.ts";
import { type Bildtafel, baumBilder, bildstand, gezeigteForm } from "./bildtafel.ts";
import { hausWachJetzt, schreibeBildDaten } from "./karte/bilddaten.ts";
import { BILD_SPUREN, type Bildklasse, bildKlassen, waehleBildklasse } from "./karte/bildklassen.ts";
import type { Instanzpool, Spurwerte } from "./karte/instanzpool.ts";
import { kontaktPool } from "./karte/kontaktschatten.ts";
import { erwarteteBildgroesse } from "./malen/schaerfe.ts";

const HOCHLADEN_JE_BILD = 120;

/** Ob das Stück gemeint ist, das hier steht und dieses Bild zeigt. */
type Ortsfrage = (x: number, y: number, z: number, bild: number) => boolean;

export class Bildbuendel {
  belegt = 0;
  /** Griff → Platz im Pool, -1 nach der Freigabe und zu Gast */
  private readonly map: number[] = [];
  private readonly freiV: number[] = [];
  /** Häuser, die noch wie eine andere Form aussehen, stehen solange in deren Bündel: Griff hier → Griff dort. */
  private readonly gaeste = new Map<number, { bei: Bildbuendel; griff: number }>();
  private readonly nummer: Spurwerte[string];

  constructor(
    readonly v: number,
    public klasse: Pick<Bildklasse, "buendel">,
  ) {
    this.nummer = { werte: [v], ab: 0, je: 0 };
  }

  setze(werte: Spurwerte, n: number): number[] {
    this.belegt += n;
    const griffe = this.klasse.buendel.setze({ ...werte, iBild: this.nummer }, n);
    for (let k = 0; k < n; k++) {
      const griff = this.freiV.pop() ?? this.map.length;
      this.map[griff] = griffe[k];
      griffe[k] = griff;
    }
    if (this.gaeste.size > 0) this.gleicheAn(griffe);
    return griffe;
  }

  frei_(griffe: Iterable<number>): void {
    const plaetze: number[] = [];
    for (const griff of griffe) {
      if (this.gaeste.has(griff)) this.kehreHeim(griff);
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

  /** Was auf diesen Plätzen steht, wie `setze` es nimmt. */
  private lies(plaetze: readonly number[]): Spurwerte {
    const { daten } = this.klasse.buendel;
    const werte: Spurwerte = {};
    for (const { name, n } of BILD_SPUREN) {
      const spur = new Float32Array(plaetze.length * n);
      for (let i = 0; i < spur.length; i++) spur[i] = daten[name][plaetze[Math.floor(i / n)] * n + (i % n)];
      werte[name] = { werte: spur, ab: 0, je: n };
    }
    return werte;
  }

  wechsle(klasse: Pick<Bildklasse, "buendel">): void {
    if (klasse === this.klasse) return;
    const plaetze = this.map.filter((platz) => platz >= 0);
    const werte = this.lies(plaetze);
    this.klasse.buendel.frei_(plaetze);
    this.klasse = klasse;
    if (plaetze.length === 0) return;
    const neue = klasse.buendel.setze(werte, plaetze.length);
    for (let griff = 0, k = 0; griff < this.map.length; griff++) if (this.map[griff] >= 0) this.map[griff] = neue[k++];
  }

  private gilt(wer: Ortsfrage, griff: number): boolean {
    const { iLage } = this.klasse.buendel.daten;
    const ab = 3 * this.map[griff];
    return ab >= 0 && wer(iLage[ab], iLage[ab + 1], iLage[ab + 2], this.v);
  }

  griffeWo(wer: Ortsfrage): number[] {
    return [...this.map.keys()].filter((griff) => this.gilt(wer, griff));
  }

  /** Diese Stücke sehen weiter aus wie das andere Bild, solange `holeHeim` sie dort lässt. */
  schickeZuGast(griffe: readonly number[], bei: Bildbuendel): void {
    if (griffe.length === 0) return;
    const plaetze = griffe.map((griff) => this.map[griff]);
    const dort = bei.setze(this.lies(plaetze), griffe.length);
    this.klasse.buendel.frei_(plaetze);
    griffe.forEach((griff, k) => {
      this.map[griff] = -1;
      this.gaeste.set(griff, { bei, griff: dort[k] });
    });
  }

  /** Baut der Ring eine Kachel neu, steht das neue Haus schon neben dem alten: Es sieht aus wie dieses. */
  private gleicheAn(neue: readonly number[]): void {
    for (const { bei, griff } of [...this.gaeste.values()]) {
      const { iLage } = bei.klasse.buendel.daten;
      const [altesX, , altesZ] = iLage.subarray(3 * bei.map[griff]);
      const amSelbenOrt: Ortsfrage = (x, _, z) => x === altesX && z === altesZ;
      this.schickeZuGast(
        neue.filter((neuer) => this.gilt(amSelbenOrt, neuer)),
        bei,
      );
    }
  }

  holeHeim(bleibt: Ortsfrage): void {
    for (const [griff, gast] of this.gaeste) if (!gast.bei.gilt(bleibt, gast.griff)) this.kehreHeim(griff);
  }

  private kehreHeim(griff: number): void {
    const { bei, griff: dort } = this.gaeste.get(griff)!;
    const werte = bei.lies([bei.map[dort]]);
    bei.frei_([dort]);
    this.gaeste.delete(griff);
    [this.map[griff]] = this.klasse.buendel.setze({ ...werte, iBild: this.nummer }, 1);
    bildstand.formenausgabe++;
  }

  get hatGaeste(): boolean {
    return this.gaeste.size > 0;
  }

  /** Als welches Bild dieses Stück dasteht, wenn nicht als sein eigenes. */
  gastgeber(griff: number): number | undefined {
    return this.gaeste.get(griff)?.bei.v;
  }
}

/** Je Bildnummer, sobald das Bild einmal gestellt wurde. */
export const buendel: (Bildbuendel | undefined)[] = [];

export const bildSteht = (nr: number): boolean => (buendel[nr]?.belegt ?? 0) > 0;

export function holeBuendel(nr: number): Bildbuendel {
  if (buendel[nr]) return buendel[nr];
  const bild = baumBilder[nr];
  bild.hausAn ??= { value: hausWachJetzt(bild) };
  bild.klasse = gezeigteForm(bild).klasse ?? waehleBildklasse(...erwarteteBildgroesse(bild));
  schreibeBildDaten(bild);
  return (buendel[nr] = new Bildbuendel(nr, bild.klasse));
}

/** Ein Haus wurde gemalt oder gab sein Bild zurück: Jede Form steht jetzt in der Klasse dessen, was sie zeigt. */
export function ordneFormen({ nr, frei, formen = [] }: Bildtafel): void {
  // Wer eben fertig wurde, kommt hinter die übrigen gemalten: Was eine Form vertritt, wechselt nicht mit jeder neuen.
  formen.sort((a, b) => Number(a.frei) - Number(b.frei));
  for (const form of formen) {
    if (frei) buendel[form.nr]?.holeHeim((_x, _y, _z, bild) => bild !== nr);
    const { klasse } = gezeigteForm(form);
    if (klasse) buendel[form.nr]?.wechsle(klasse);
  }
  if (formen.length > 0) bildstand.formenausgabe++;
}

/** Wer sie bekommt, gibt sie mit `gibBilderFrei` zurück. */
export interface Bildplaetze {
  /** je Bildnummer die Griffe */
  obj: (number[] | undefined)[];
  kontakt: number[] | null;
}

type JeBild = ArrayLike<ArrayLike<number> | null | undefined>;

/** Die Stücke eines Bildes: je Stück x, Höhe, z, Größe und Ton; dazu, wenn sie feststehen, ihre Winkel. */
export function setzeStuecke(nr: number, werte: ArrayLike<number>, drehung?: ArrayLike<number> | null): number[] {
  const n = Math.floor(werte.length / JE_STUECK);
  const spalte = (ab: number) => ({ werte, ab, je: JE_STUECK });
  const iDreh = drehung?.length === n ? { werte: drehung, ab: 0, je: 1 } : undefined;
  return holeBuendel(nr).setze({ iLage: spalte(0), iGroesse: spalte(3), iTon: spalte(4), iDreh }, n);
}

/** Je Schatten x, Höhe, z, Breite und Höhe dessen, der ihn wirft. */
export function setzeKontakte(werte: ArrayLike<number>): number[] {
  const spalte = (ab: number) => ({ werte, ab, je: JE_STUECK });
  return kontaktPool.setze({ iLage: spalte(0), iMass: spalte(3) }, Math.floor(werte.length / JE_STUECK));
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
    if (liste && liste.length >= JE_STUECK) plaetze.obj[nr] = setzeStuecke(nr, liste, drehungen?.[nr]);
  }
  if (kontakte?.length) plaetze.kontakt = setzeKontakte(kontakte);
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
