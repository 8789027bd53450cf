import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";

/** So viele gezielte Fragen von einem Start, dann lohnt die Antwort für alle Ziele. */
const FRAGEN_VOR_DEM_BAUM = 8;
const HOECHSTENS = 2000;
/** Ein Baum über das ganze Netz wiegt etwa ein Megabyte. */
const BAEUME_HOECHSTENS = 16;

/** Ein voller Speicher wird ganz geleert: so bleibt er klein, ohne Buch über jeden Eintrag zu führen. */
function merkeBegrenzt<T>(karte: Map<string, T>, schluessel: string, wert: T): void {
  if (karte.size >= HOECHSTENS && !karte.has(schluessel)) karte.clear();
  karte.set(schluessel, wert);
}

/**
 * Zählt die Fragen je Start. Erst beantwortet eine gezielte Suche jede Frage, nach der achten eine ganze Suche alle.
 * `B` antwortet auf jedes Ziel, `Z` nur auf eines.
 */
export class Suchspeicher<B, Z> {
  private readonly ziele = new Map<string, Z>();
  private readonly fragen = new Map<string, number>();
  // Wer seinen Baum verliert, fängt neu zu zählen an; sonst baute jede einzelne Frage einen ganzen Baum.
  private readonly baeume = new Kurzspeicher<B>(BAEUME_HOECHSTENS, (start) => this.fragen.delete(start));

  constructor() {
    beiDatenwechsel(() => {
      this.ziele.clear();
      this.fragen.clear();
      this.baeume.leere();
    });
  }

  baum(start: string): B | undefined {
    return this.baeume.hole(start);
  }

  merkeBaum(start: string, baum: B): B {
    return this.baeume.merke(start, baum);
  }

  /** Antwort auf eine Frage nach einem Ziel, aus dem Speicher oder durch eine der beiden Suchen. */
  *frage(
    start: string,
    ziel: string,
    ausBaum: (baum: B) => Z,
    suche: () => Generator<void, Z>,
    sucheAlle: () => Generator<void, B>,
  ): Generator<void, Z> {
    const baum = this.baeume.hole(start);
    if (baum !== undefined) return ausBaum(baum);
    const schluessel = start + ">" + ziel;
    const bekannt = this.ziele.get(schluessel);
    if (bekannt !== undefined) return bekannt;
    const gefragt = (this.fragen.get(start) ?? 0) + 1;
    merkeBegrenzt(this.fragen, start, gefragt);
    if (gefragt > FRAGEN_VOR_DEM_BAUM) return ausBaum(this.merkeBaum(start, yield* sucheAlle()));
    const antwort = yield* suche();
    merkeBegrenzt(this.ziele, schluessel, antwort);
    return antwort;
  }
}
